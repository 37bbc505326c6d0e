namespace Songfeng.Panels;

/// <summary>What people do who are about, for all to see.</summary>
static class Conduct
{
    /// <summary>Of those who live by a will of their own. Not everybody who works carries the same.</summary>
    static readonly Dictionary<AIStatus, string[]> pastimes = new()
    {
        [AIStatus.Training] = ["spar", "fists"], [AIStatus.Zazen] = ["meditate"], [AIStatus.Gamble] = ["sit"],
        [AIStatus.Working] = ["load", "carry", "sweep"], [AIStatus.Confession] = ["kneel"], [AIStatus.PerformMartial] = ["spear"],
    };

    /// <summary>Of a party that has no room for the night, in its order and the companion last: the leader keeps watch.</summary>
    static readonly string[] nightOutside = ["blanket", "sleep", "sleep", "crouch", "blanket"];

    /// <summary>Where it burns, and where it has burnt. There are more basins than buckets.</summary>
    static readonly string[] atFire = ["carry-water", "basin", "basin"], inRuins = ["load", "sweep", "hammer", "spade", "carry"];

    /// <summary>Poses with a weapon, in which everybody has his own.</summary>
    static readonly HashSet<string> weapons = ["sword", "blade", "staff", "spear"];

    static readonly HashSet<string> practice = ["spar", "spar-2", "step", "fists", "sword", "blade", "staff", "spear", "point"];

    /// <summary>One after the other, without haste.</summary>
    static readonly string[] waiting = ["stand", "back", "stand", "salute", "stand", "drink", "back", "stand"];

    /// <summary>While somebody else speaks, and while it is their turn.</summary>
    static readonly string[] listening = ["stand", "fold", "sleeves", "stand", "chin", "hip", "back", "hark", "stand", "lean"],
        speaking = ["talk", "tell", "talk", "count", "insist"];

    /// <summary>Half a step by what somebody holds. All who walk ask for theirs in every frame, so each is put together once.</summary>
    static readonly Dictionary<(string Held, string Half), string> strides = [];

    /// <summary>At night one of so many has no lantern of his own.</summary>
    const int Lanterns = 3;

    /// <summary>In the rain one of so many has an umbrella, or nobody would see the others for all the paper.</summary>
    const int Umbrellas = 4;

    public const string Umbrella = "umbrella", Lantern = "lantern";

    /// <summary>Whoever has been beaten lies where he fell, without a mat.</summary>
    public const string Fallen = "lie";

    /// <summary>In a hat of straw, and in a cape.</summary>
    const string Hatted = "-hatted", Warm = "-warm";

    /// <summary>What nobody does in rain or snow, and what he does instead; he may have to wait until it stops.</summary>
    static readonly Dictionary<string, string?> dry = new()
    {
        ["meditate"] = "fists", ["sleep"] = "blanket", ["read"] = null, ["study"] = null, ["write"] = null, ["sew"] = null, ["zither"] = null, ["sit"] = null,
        ["kneel"] = null,
    };

    /// <summary>
    /// The work at which somebody is, for the school or by his trade; null if he just stands about. Whoever sweeps in winter finds snow, and nobody
    /// lies down in it.
    /// </summary>
    public static string? FindWork(MapEntityData entity, Character person, RegionInfo? region) => FindPose(entity, person) switch
    {
        "sweep" when RegionLook.SnowOn(region) != "" => "sweep-snow",
        "sleep" when RegionLook.SnowOn(region) != "" => "blanket",
        { } work when IsFallenOn(region) && dry.TryGetValue(work, out string? instead) => instead,
        var work => work,
    };

    /// <summary>With rain or snow.</summary>
    static bool IsFallenOn(RegionInfo? region) => RegionLook.SkyOver(region) is Weather.Rainy or Weather.Snow && Map.CurMapID != IDs.Abyss;

    static string? FindPose(MapEntityData entity, Character person)
    {
        if (entity.CheckState(EntityState.Comatose))
            return Fallen;
        // Also who has come with the leader, and he himself.
        if (person.IsHuman && Map.StateOf(entity.LocationID, entity.RegionID) == PlaceState.Ablaze)
            return atFire[person.ID % atFire.Length];
        if (person.IsSleeping || IsInOwnRoom(person))
            return "sleep";
        if (Map.IsNapping && Entities.GetCompany().ToList().IndexOf(person.ID) is >= 0 and var place)
            return nightOutside[place % nightOutside.Length];
        if (person.IsJoinedSchool)
            return person.Work is { Dispatch: not (DispatchType.None or DispatchType.Travel) } work && !IsStrolling(person)
                ? Poses.Of(person, work.Dispatch)
                : null;
        var status = StatusOf(entity);
        if (status == AIStatus.Normal && person.IsHuman && !Time.IsNight && HasBurnt(entity) && !Entities.IsFollower(entity.ID))
            return inRuins[person.ID % inRuins.Length];
        var poses = People.GameData.TradePoses;
        string? trade = person.InfoID.Split('-').Select(word => poses.GetValueOrDefault(word)).FirstOrDefault(static pose => pose is not null);
        // Who has learned nothing lends a hand wherever one is wanted.
        if (status == AIStatus.Working && (poses.GetValueOrDefault(person.InfoID) ?? trade) is { } job)
            return job;
        string? pose = pastimes.TryGetValue(status, out string[]? ways) ? ways[person.ID % ways.Length] : trade;
        return pose is not null && weapons.Contains(pose) ? PersonPictures.GetStance(person) : pose;
    }

    /// <summary>It is better with somebody opposite.</summary>
    public static bool IsPractice(string? work) => work is not null && practice.Contains(work);

    /// <summary>The leader walks about while he should be at work. Practising he can do anywhere.</summary>
    public static bool IsStrolling(Character person) =>
        person is { IsLeader: true, Work: { Dispatch: not (DispatchType.None or DispatchType.Travel or DispatchType.Train) } work }
        && Entities.GetEntityByChrID(person.ID) is { } entity
        && Buildings.GetBuildingByRegionID(entity.LocationID, entity.RegionID)?.ID != work.DispatchBuildingID;

    /// <summary>
    /// Then he is in his house, or behind the inn. So is whoever is ill; a doctor has his patients before the clinic, but in the rain.
    /// </summary>
    public static bool IsAbed(CharacterEntity entity) => SleepsInBed(entity.Character) && !IsInOwnRoom(entity.Character)
        || entity.Character is { Work: { Dispatch: DispatchType.Lying, DispatchBuildingID: not WorkData.Nowhere and var bed } }
            && (IsFallenOn(Map.GetCurRegionInfo()) || Buildings.GetBuildingDataByID(bed)?.InfoID != BuildingType.Clinic)
        || StatusOf(entity) == AIStatus.Sleeping && !entity.FightsFire && !HasBurnt(entity);

    /// <summary>The party has taken one for the night, and one sees it lie there.</summary>
    static bool IsInOwnRoom(Character? person) => Map.IsAbed && person is not null && IsInParty(person);

    /// <summary>There is no house.</summary>
    static bool HasBurnt(MapEntityData entity) => Map.StateOf(entity.LocationID, entity.RegionID) is PlaceState.BurntDown or PlaceState.Rebuilding;

    /// <summary>A member without a bed lies down where he stands. Whoever has come home with the leader goes to bed when he does.</summary>
    public static bool SleepsInBed(Character? member) => member is { IsSleeping: true, Work.DispatchBuildingID: not WorkData.Nowhere }
        || member is not null && (Map.IsAbed || !Map.IsTraveling && People.GetLeader()?.IsSleeping == true) && IsInParty(member);

    /// <summary>Or somebody whom it takes along.</summary>
    static bool IsInParty(Character person) => Map.DispatchedChrIDList.Contains(person.ID)
        || person.IsHuman && Entities.GetEntityByChrID(person.ID) is { } entity && Entities.IsFollower(entity.ID);

    static AIStatus StatusOf(MapEntityData entity) => Minds.GetMind(entity.ID)?.Status ?? AIStatus.Normal;

    public static string Listen(int person, int moment) => listening[(person * 3 + moment) % listening.Length];

    public static string Speak(int person, int turn) => speaking[(person + turn) % speaking.Length];

    /// <summary>What somebody does who has nothing to do.</summary>
    public static string Wait(int person, int moment) => waiting[(person + moment) % waiting.Length];

    /// <summary>
    /// The pose of whoever holds something all the time; null for free hands. Indoors and below the land nobody needs an umbrella or a lantern.
    /// </summary>
    public static string? Hold(Character person, RegionInfo? region) => Map.CurMapID == IDs.Abyss ? "wave"
        : !RegionLook.IsInTheOpen(region) ? null
        : Time.Weather == Weather.Rainy ? person.IsLeader || person.ID % Umbrellas == 0 ? Umbrella : null
        : Time.IsNight && person.ID % Lanterns != 0 ? Lantern
        : null;

    /// <summary>Half a step, with what he holds: nobody puts it away to walk.</summary>
    public static string Walk(string? held, string half)
    {
        if (held is null)
            return half;
        if (!strides.TryGetValue((held, half), out string? stride))
            strides[(held, half)] = stride = $"{held}-{half}";
        return stride;
    }

    /// <summary>
    /// Nobody stands or works in rain or snow with nothing over his head, or where snow lies in nothing but his robe: the ending of his pose.
    /// </summary>
    public static string Cover(string pose, RegionInfo? region) =>
        (RegionLook.SnowOn(region) != "", IsFallenOn(region) && !pose.StartsWith(Umbrella, StringComparison.Ordinal)) switch
    {
        (true, true) => Warm + Hatted,
        (true, false) => Warm,
        (false, true) => Hatted,
        _ => "",
    };
}
