namespace Songfeng.Game.School;

/// <summary>What happens to travellers.</summary>
public sealed partial class StableModel
{
    /// <summary>Something happens, and everybody hears of it; he himself remembers it.</summary>
    void Happen(Character member, StableWorkData trip)
    {
        var (story, alliance) = FindStory(member, trip);
        var context = ContextModel.Instance.GetContext();
        context.SetIntArg(ContextArgType.TriggerPlayer, member.ID);
        context.SetObjectArg(ContextArgType.TriggerStableAlliance, alliance);
        string told = FormatMsg(story?.Desc ?? LocalizationManager.Instance.GetText("1251"), member, trip.AreaID, alliance, context);
        RecordModel.Instance.AddRecord(RecordType.Stable, told);
        Note(told);
        SocialContactModel.Instance.AddRecord(member.ID, "Stable.Memory", told);
        trip.Stories.Add(told);
        if (story is not null)
        {
            mUserData.ToldList.Remove(story.Desc);
            mUserData.ToldList.Add(story.Desc);
        }
        if (story?.ResultTrigger is { } result)
            TriggerModel.Instance.ExecuteAction(result, context);
        ContextModel.Instance.Recycle(context);
    }

    /// <summary>Of what can happen to him here, something that is new, or else what hasn't been told for longest; and who of another school has a part in it.</summary>
    (StableEvent? Story, string? Alliance) FindStory(Character member, StableWorkData trip)
    {
        var group = GameData.StableEvents.GetRandomValue()?.ToList() ?? [];
        group.RandomSort();
        foreach (var story in group.OrderBy(story => mUserData.ToldList.IndexOf(story.Desc)))
            if (CanHappen(story, member, trip))
            {
                string? alliance = story.ChooseAlliance ? Chance.GetRandomByWeight(GameData.AreaInfoMap[trip.AreaID].AllianceWeightMap.Where(known => IsMeant(story, known.Key))) : null;
                if (!story.ChooseAlliance || alliance is not null)
                    return (story, alliance);
            }
        return default;
    }

    static bool CanHappen(StableEvent story, Character member, StableWorkData trip) =>
        (story.LocationRequirements.Count == 0 || story.LocationRequirements.Contains(trip.AreaID))
        && story.PropertyRequirements.TrueForAll(needed => needed.Check(member)) && story.KnowledgeRequirements.TrueForAll(needed => needed.Check(member))
        && story.RankRequirement?.Check(member.rank) != false && story.MoneyRequirement?.Check(trip.Wallet) != false
        && story.GenderRequirements.Matches(member.Gender) && story.NatureRequirements.Matches(member.Nature);

    static bool IsMeant(StableEvent story, string alliance) =>
        story.RelationRequirement?.Check(AllianceModel.Instance.GetRelationInfo(SchoolModel.Instance.GetAllianceRelation(alliance) ?? 0).Level) != false;

    /// <summary>The words that only travellers need; all others are known to every script.</summary>
    static string FormatMsg(string text, Character member, string mapID, string? allianceID, Context context)
    {
        var texts = LocalizationManager.Instance;
        foreach (var (word, name) in (ReadOnlySpan<(string, string?)>)
            [("NAME", member.Name), ("MAP", MapModel.Instance.GetMapInfo(mapID)?.GetName()), ("Alliance", AllianceModel.Instance.GetAllianceInfo(allianceID)?.GetName())])
            text = texts.ReplaceParam(text, word, name ?? "");
        return ScriptTexts.Fill(text, context);
    }
}
