namespace Songfeng.Playtest.Drive;

/// <summary>Somebody who wants what the game has named this morning. What is a matter of money or of patience others see to.</summary>
static class Wisher
{
    /// <summary>What he has been told to make for something new.</summary>
    static readonly HashSet<string> materials = [];

    /// <summary>What he does about each kind at home, and where it leads him.</summary>
    static readonly Dictionary<string, Action<Aim>> atHome = new()
    {
        ["Room"] = Build,
        ["Bed"] = Build,
        ["Research"] = static aim =>
        {
            Research.StartResearch(Research.ResearchInfos[aim.What]);
            Research.SetCurResearch(Research.ResearchInfos[aim.What]);
        },
        ["Material"] = static aim => materials.Add(aim.What),
        ["Gift"] = static aim =>
        {
            if (Alliances.GetDemand(aim.What) is var (thing, amount))
                Alliances.Give(Alliances.GetAllianceInfo(aim.What)!, thing, amount);
        },
        ["Skill"] = static aim => People.GetLeader()!.LearnMartialSkill(aim.What, showLog: true),
    }, onTheRoad = new()
    {
        ["Place"] = static _ => { },
        ["Wanted"] = static aim => Find(aim)?.FireEvent(EntityEvent.Hit, People.LeaderChrID),
        ["Rival"] = static aim => Find(aim)?.CompetePlayer(People.LeaderChrID),
        ["Challenger"] = static aim => Find(aim)?.CompetePlayer(People.LeaderChrID),
        ["Master"] = static aim => Find(aim)?.CompetePlayer(People.LeaderChrID),
        ["Guest"] = static aim => OwnSchool.EnrollChr(aim.What, byTrigger: false),
        // The last one may lie in the bags, or has been sold on the way.
        ["Friend"] = static aim =>
        {
            var things = Items.GetThings(inBackpack: false).Concat(Items.GetThings(inBackpack: true));
            if (things.FirstOrDefault(thing => aim.Words.Contains(thing.GetColorlessName())) is { } present)
                Find(aim)?.OnGivenItem(present, 1);
        },
        ["Favour"] = static aim =>
        {
            if (Find(aim)?.Character is { } keeper)
                Alliances.BuyGoods(keeper, Alliances.GetAllianceInfo(keeper.Alliance)!.GoodsInfoList.Find(goods => goods.ItemInfoID == aim.What)!);
        },
    };

    /// <summary>So much of each as long as nobody has begun to think about it.</summary>
    public static IEnumerable<KeyValuePair<string, int>> FindNeeds() =>
        materials.Select(static thing => KeyValuePair.Create(thing, Research.CountWanted(thing)));

    public static void Morning()
    {
        if (AimModel.Instance is { IsReached: false, Aim: { } aim, Kind.Name: var kind } && aim.Price <= Items.Money && !Map.IsTraveling)
            atHome.GetValueOrDefault(kind)?.Invoke(aim);
    }

    public static void GoOut(Journey journey)
    {
        Earner.FetchReward(journey);
        if (AimModel.Instance is { IsReached: false, Aim: { } aim, Kind.Name: var kind } && onTheRoad.TryGetValue(kind, out var deed)
            && AimModel.Instance.Tell()?.Places is [{ MapID: var map, RegionID: var region }, ..] && journey.GoTo(map, region))
        {
            deed(aim);
            journey.LiveUntil(static () => Map.Battle is null);
        }
    }

    static void Build(Aim aim) => Buildings.AddBuilding(Enum.Parse<BuildingType>(aim.What), Map.GameData.HomeMapID, Buildings.FreeSite!);

    static CharacterEntity? Find(Aim aim) => Entities.GetEntityData(aim.Where) as CharacterEntity;
}
