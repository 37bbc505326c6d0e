namespace Songfeng.Game.Stories;

/// <summary>One thing that the player is after, whatever kind it is of, and where it leads him.</summary>
/// <param name="Step">How far it has come. Its words can change without that: people move about.</param>
/// <param name="Time">How long there is time for it; empty for ever.</param>
public sealed record Trace(string ID, int Step, string Name, string Desc, string Time, IReadOnlyList<Lead> Places)
{
    /// <summary>Two things about the same person are one place to go to.</summary>
    public IReadOnlyList<Lead> Places { get; } = [.. Places.Distinct()];

    /// <summary>Things that somebody waits for, and of which the school has too few.</summary>
    public IReadOnlyList<ItemInfo> Lacking { get; private init; } = [];

    /// <summary>So many coins it takes.</summary>
    public int Price { get; init; }

    /// <summary>So many quarters of an hour there are for it; null if it can wait.</summary>
    public int? Left { get; init; }

    /// <summary>Below 1 if there are enough.</summary>
    public int MissingCoins => Price - Items.Money;

    /// <summary>What else is missing for it.</summary>
    public IReadOnlyList<(ItemInfo Thing, int Amount)> MissingThings { get; private init; } = [];

    /// <summary>It can be begun now, if there is the money: one only has to go there, or to build it.</summary>
    public bool IsAtHand => MissingThings.Count == 0 && Lacking.Count == 0 && (Places.Count > 0 || !IsDone);

    /// <summary>What it wanted to be built has at least been begun. Everything else is done when the next step comes.</summary>
    public bool IsDone => !FindUnbuilt(ID, Step).Any();

    /// <summary>What won't wait, then what could be begun today, then the latest first.</summary>
    public static IEnumerable<Trace> All =>
        FromAims()
            .Concat(FromQuests())
            .Concat(FromErrands())
            .Concat(FromBounties())
            .Concat(FromFestivals())
            .Concat(FromTournament())
            .Concat(FromWedding())
            .OrderBy(static trace => trace.Time.Length == 0);

    public static IEnumerable<Trace> To(string mapID, string regionID) =>
        All.Where(trace => trace.Places.Any(place => place.MapID == mapID && place.RegionID == regionID));

    static IEnumerable<Trace> FromAims() => AimModel.Instance.Tell() is { } aim ? [aim] : [];

    /// <summary>A stage without words goes on by itself some day: until then there is nothing to do.</summary>
    static IEnumerable<Trace> FromQuests() =>
        from taken in Quests.Accepted.Reverse()
        where !Festivals.IsStory(taken.ID)
        let quest = Quests.GetQuestInfo(taken.ID)!
        let desc = GetDesc(taken)
        where desc.Length > 0
        let until = quest.QuestStageMap.GetValueOrDefault(taken.Stage)?.Until
        let time = until is null ? "" : GetTimeLeft(Math.Max(TimeModel.QuartersPerDay, Triggers.GetCountdownValue(until)))
        let places = Quests.GetPlaces(taken).Select(static lead => lead.Entity is { } who ? Lead.To(who) : new("", lead.Place.MapID, lead.Place.RegionID))
        let unbuilt = FindUnbuilt(taken.ID, taken.Stage).Select(static type => Buildings.GetBuildingInfoByID(type)!).MinBy(static house => house.Cost)
        select new Trace(taken.ID, taken.Stage, quest.GetName(), desc, time, [.. places])
        {
            Price = unbuilt?.Cost ?? 0,
            MissingThings = [.. Items.FindMissing(unbuilt?.MaterialMap ?? [], money: 0).Select(static missing => (missing.Thing!, missing.Amount))],
        };

    static IEnumerable<BuildingType> FindUnbuilt(string quest, int stage) => FindBuilds(quest, stage)
        .Where(static each => Buildings.GetBuildingCount(each.Key) < each.Value).Select(static each => each.Key);

    /// <summary>Each building that it asks for, and how many of them.</summary>
    static IEnumerable<KeyValuePair<BuildingType, int>> FindBuilds(string quest, int stage) =>
        (Quests.GetQuestInfo(quest)?.QuestStageMap.GetValueOrDefault(stage)?.Builds ?? []).CountBy(static type => type);

    /// <summary>Of several buildings that it asks for, it names those that nobody has begun yet; when all have been, those that aren't finished.</summary>
    /// <remarks>Whoever asked for them hears of it when the party is at home.</remarks>
    static string GetDesc(QuestData quest)
    {
        var info = Quests.GetQuestInfo(quest.ID)!;
        string desc = ScriptTexts.Fill(info.GetStageDesc(quest.Stage), null, null);
        var asked = FindBuilds(quest.ID, quest.Stage).ToList();
        string unbuilt = Name(FindUnbuilt(quest.ID, quest.Stage));
        if (unbuilt.Length > 0)
            return asked.Count > 1 ? desc + Texts.FormatTextID("Trace.Unbuilt", unbuilt) : desc;
        string unfinished = Name(asked.Where(static each => Buildings.GetFinished(each.Key).Count < each.Value).Select(static each => each.Key));
        return unfinished.Length > 0 ? desc + Texts.FormatTextID("Trace.BeingBuilt", unfinished)
            : asked.Count > 0 ? desc + Texts.FormatTextID(Map.IsTraveling ? "Trace.BuiltAtHome" : "Trace.Built", Name(asked.Select(static each => each.Key)))
            : desc;

        static string Name(IEnumerable<BuildingType> buildings) =>
            string.Join('、', buildings.Select(static type => Buildings.GetBuildingInfoByID(type)!.GetName()));
    }

    static IEnumerable<Trace> FromErrands() =>
        from errand in Errands.Running.Reverse()
        where errand.Tracing
        select new Trace($"errand {errand.ID}", errand.TraceStage, ErrandModel.GetTraceTitle(errand), ErrandModel.GetTraceDesc(errand),
            ErrandModel.GetTimeText(errand), [.. ErrandModel.GetTracePlaces(errand)])
        {
            Lacking = [.. Errands.FindLacking(errand)],
            Left = errand.RemainTime,
        };

    /// <summary>Money that waits stands before those who are still to be caught.</summary>
    static IEnumerable<Trace> FromBounties()
    {
        if (Bounties.HasReward)
            yield return new("reward", 0, Texts.GetText("Bounty.Reward"), Bounties.TellReward(), "", [.. Find([Bounties.KeeperID])]);
        foreach (var bounty in Bounties.Followed.Reverse())
            yield return new($"wanted {bounty.ID}", 0, Texts.FormatTextID("Bounty.Trace", bounty.TargetName), Bounties.GetDesc(bounty),
                GetTimeLeft(bounty.RemainTime), [new("", bounty.MapID, bounty.RegionID)]) { Left = bounty.RemainTime };
    }

    static IEnumerable<Trace> FromTournament()
    {
        if (Tournament.IsOpen && RegionKey.Split(Tournament.GameData.ArenaID) is var (map, region))
            yield return new("tournament", 0, Texts.GetText("Tournament.Trace"), Texts.GetText("Tournament.Way"),
                GetTimeLeft(Tournament.RemainTime), [new("", map, region)]) { Left = Tournament.RemainTime };
    }

    static string GetTimeLeft(int quarters) => Texts.FormatTextID("Errand.Left", TimeModel.GetTimeLeft(quarters));

    /// <summary>Whoever has said yes to the leader has no papers yet.</summary>
    static IEnumerable<Trace> FromWedding()
    {
        if (Ties.IsOnlyPromised && People.GetChrByID(Ties.GetSocialData(People.LeaderChrID).MateID) is { } spouse)
            yield return new("wedding", 0, Texts.GetText("Wedding.Trace"), Texts.FormatTextID("Wedding.NeedsPapers", spouse.Name), "",
                [.. Find(Ties.GameData.WeddingInfoMap.Keys)]);
    }

    static IEnumerable<Lead> Find(IEnumerable<string> people) =>
        people.Select(Entities.GetEntityData)
            .OfType<MapEntityData>()
            .Where(static one => !one.CheckState(EntityState.Dead))
            .Select(Lead.To);

    /// <summary>Whoever has been there reads how it went on, and isn't sent there again.</summary>
    static IEnumerable<Trace> FromFestivals() =>
        from festival in Festivals.GetFestivalsTalkedOf()
        let seen = Festivals.IsSeen(festival) ? Quests.GetQuestData(festival.Story) : null
        let wait = festival.GetTimeToOpening()
        let time = seen is not null
            ? ""
            : wait > 0 ? Texts.FormatTextID("Festival.Soon", festival.TellWait())
            : Texts.FormatTextID("Errand.Left", TimeModel.GetTimeLeft(festival.GetRemainTime()))
        select new Trace($"festival {festival.ID}", seen?.Stage ?? 0, Texts.FormatTextID("Festival.Trace", festival.GetName()),
            seen is null ? festival.GetText("When") : GetDesc(seen), time, seen is null ? [new("", festival.MapID, festival.RegionID)] : []);
}
