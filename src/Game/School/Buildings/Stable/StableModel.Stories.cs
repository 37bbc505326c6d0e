namespace Songfeng.Game.School;

/// <summary>What happens to travellers.</summary>
public sealed partial class StableModel
{
    /// <summary>Something happens, and everybody hears of it; he himself remembers it.</summary>
    void Happen(Character member, StableWorkData trip)
    {
        var story = FindStory(member, trip);
        string? alliance = story?.ChooseAlliance == true ? Chance.GetRandomByWeight(GetAlliances(story, trip.AreaID)) : null;
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.TriggerPlayer, member.ID);
        context.SetObjectArg(ContextArgType.TriggerStableAlliance, alliance);
        string told = FormatMsg(story?.Desc ?? Texts.GetText("Stable.NothingHappened"), member, trip.AreaID, alliance, context);
        Records.AddRecord(RecordType.Stable, told);
        Note(told);
        Ties.AddRecord(member.ID, "Stable.Memory", told);
        trip.Stories.Add(told);
        if (story is not null)
        {
            UserData.ToldList.Remove(story.Desc);
            UserData.ToldList.Add(story.Desc);
        }
        if (story?.ResultTrigger is { } result && Triggers.CheckCondition(result, showFailedMsg: false, context))
            Triggers.ExecuteAction(result, context);
    }

    /// <summary>Each group has as much to say as the others, however long it is.</summary>
    StableEvent? FindStory(Character member, StableWorkData trip) =>
        GetFreshest(GameData.StableEvents.Select(group => GetFreshest(group.Where(story => CanHappen(story, member, trip)))).OfType<StableEvent>());

    /// <summary>Something new, or else what hasn't been told for longest.</summary>
    StableEvent? GetFreshest(IEnumerable<StableEvent> stories) =>
        stories.OrderBy(story => UserData.ToldList.IndexOf(story.Desc)).ThenBy(static _ => GameRandom.Value).FirstOrDefault();

    bool CanHappen(StableEvent story, Character member, StableWorkData trip) =>
        (story.LocationRequirements.Count == 0 || story.LocationRequirements.Contains(trip.AreaID))
        && story.PropertyRequirements.TrueForAll(needed => needed.Check(member)) && story.KnowledgeRequirements.TrueForAll(needed => needed.Check(member))
        && story.RankRequirement?.Check(member.Rank) != false && story.MoneyRequirement?.Check(trip.Wallet) != false
        && story.GenderRequirements.Matches(member.Gender) && story.NatureRequirements.Matches(member.Nature)
        && (!story.ChooseAlliance || GetAlliances(story, trip.AreaID).Any());

    /// <summary>The schools whose people are there and can have a part in it, and how common they are.</summary>
    IEnumerable<KeyValuePair<string, int>> GetAlliances(StableEvent story, string areaID) => GameData.AreaInfoMap[areaID].AllianceWeightMap.Where(known =>
        story.RelationRequirement?.Check(Alliances.GetRelationInfo(OwnSchool.GetAllianceRelation(known.Key)).Level) != false);

    /// <summary>The words that only travellers need; all others are known to every script.</summary>
    static string FormatMsg(string text, Character member, string mapID, string? allianceID, Context context)
    {
        foreach (var (word, name) in (ReadOnlySpan<(string, string?)>)
            [("NAME", member.Name), ("MAP", Map.GetMapInfo(mapID)?.GetName()), ("Alliance", Alliances.GetAllianceInfo(allianceID)?.GetName())])
            text = Texts.ReplaceParam(text, word, name ?? "");
        return ScriptTexts.Fill(text, context);
    }
}
