namespace Songfeng.Game.World;

[Flags]
public enum EntityProperty
{
    /// <summary>Comes back a while after it was used up or has died.</summary>
    ResetOnDeath = 1,

    /// <summary>Walks about.</summary>
    Moveable = 2,
    NoAcceptItem = 4,
    NoActiveAttack = 8,
    BountyBoard = 16,

    /// <summary>Talking and gifts win no favour.</summary>
    NoContact = 32,
    Bully = 64,
    NoAttack = 128,
    NoCompete = 256,

    /// <summary>Is as new at regular times.</summary>
    CycleReset = 512,

    /// <summary>Dies where others faint.</summary>
    NoFaint = 1024,
    NoStealing = 2048,
    HaveAI = 4096,

    /// <summary>Stands for a building of the school, or for what lies in the way of one.</summary>
    SchoolBuilding = 8192,
    Obstacle = 16384,

    /// <summary>Leaves whom it has defeated to his wounds.</summary>
    Spares = 32768,

    /// <summary>After a fight he looks for another road, whoever has won it.</summary>
    MovesOn = 65536,

    /// <summary>Has heard of the party and practised for it.</summary>
    Rival = 131072,
}

/// <summary>What somebody or something is for; each brings its interactions.</summary>
public enum EntityFunctionType
{
    Banker = 1, CartDriver, BoatMan, Doctor, Musician, Smith, InnWaiter, WellInformedSource, AllianceShop, Beautician, Container,
    Resource, Switchable, Locked, PoisonTool, Entrance,
}

/// <summary>What all who stand on the land as the same person, animal, thing have in common.</summary>
public sealed class MapEntityInfo : TableEntry
{
    const int AlwaysLikely = 100, QuartersPerHour = 4, HalfDay = 12 * QuartersPerHour;

    public MapEntityType Type;

    /// <summary>The person, the kind of thing or of object that it shows; of the same id if none is given.</summary>
    public string? TargetID;
    public EntityProperty Property;

    /// <summary>The money that he wants of each traveller whom he lets pass.</summary>
    public int Toll;

    /// <summary>Whoever waits by the road for the school's name.</summary>
    public Contest? Contest;

    /// <summary>As whom he stands by the same road once more, some weeks after the party has beaten him.</summary>
    [Names("MapEntityInfo")]
    public string? ReturnsAs;

    /// <summary>Quarters until it is as new.</summary>
    public int ResetInterval;

    /// <summary>Whatever stands here, it has that function.</summary>
    public Dictionary<EntityFunctionType, bool>? EntityFunctionMap;
    [Names("SpecialInteraction")]
    public List<string>? SpecialInteractions;
    public List<ItemPool>? ItemPools;

    /// <summary>What one can ask here.</summary>
    public List<InquiryData>? InquiryList;

    /// <summary>When it is here; none means always.</summary>
    public List<TimeTable>? TimeTableList;

    /// <summary>It comes and goes by its hours, or is as new at regular times.</summary>
    public bool ChangesWithTime => TimeTableList is { Count: > 0 } || HaveProperty(EntityProperty.CycleReset);

    public bool HaveProperty(EntityProperty flags) => (Property & flags) == flags;

    /// <summary>Somebody whom stories can count on: nobody kills him, or he returns.</summary>
    public bool IsNeverLost => Type == MapEntityType.Character && (Property & (EntityProperty.NoAttack | EntityProperty.ResetOnDeath)) != 0;

    public bool HaveFunctionValue(EntityFunctionType function) => EntityFunctionMap?.ContainsKey(function) == true;

    /// <summary>At which hours he is to be met, if that is less than half of each day; else nothing.</summary>
    public string GetShortHours(string name) =>
        TimeTableList is [{ Probability: AlwaysLikely, Duration: < HalfDay, DateTime: { Months: 0, Days: 0, Hours: var from } } day]
            ? Texts.FormatTextID("Errand.Hours", name, Texts.GetChineseHour(from), Texts.GetChineseHour((from + day.Duration / QuartersPerHour) % 24))
            : "";

    /// <summary>From which hour on he is to be met again, if he isn't so many minutes from now; else null, as where nobody can know.</summary>
    public int? FindNextHour(int minutes)
    {
        if (TimeTableList is not [{ Probability: AlwaysLikely, DateTime: { Months: 0, Days: 0, Hours: var from } } day])
            return null;
        const int quartersPerDay = 2 * HalfDay;
        int then = Time.TotalQuarters + minutes / (60 / QuartersPerHour), open = (then - from * QuartersPerHour) % quartersPerDay;
        return (open + quartersPerDay) % quartersPerDay < day.Duration ? null : from;
    }

    public string GetAppearDesc() => Words.GetText("AppearDesc");

    public string GetDisappearDesc() => Words.GetText("DisappearDesc");

    public string GetFaintDesc() => Words.GetText("FaintDesc");

    public string GetDieDesc() => Words.GetText("DieDesc");

    public string GetAwakeDesc() => Words.GetText("AwakeDesc");

    /// <summary>Whether it can be seen at this hour; chance decides once for each time that it may be here.</summary>
    public void UpdateAppearStatus(MapEntityData entity)
    {
        if (entity.TryGetTempValue(EntityTempValue.ShowFlag, out int forced) && forced is 0 or 1)
        {
            entity.State = forced == 1 ? EntityState.Hide : EntityState.Normal;
            return;
        }
        if (TimeTableList is not { Count: > 0 } || entity is CharacterEntity { IsOneOfUs: true })
        {
            entity.State = EntityState.Normal;
            return;
        }
        int now = Time.TotalQuarters;
        foreach (var hours in TimeTableList)
        {
            int start = Time.CalcLastQuarters(hours.DateTime), end = start + hours.Duration;
            if (now < start || now >= end)
                continue;
            if (hours.Probability >= AlwaysLikely)
                entity.State = EntityState.Normal;
            else if (entity.LastCheckTime < start || entity.LastCheckTime >= end)
            {
                entity.LastCheckTime = now;
                entity.State = GameRandom.Range(0, 100) < hours.Probability ? EntityState.Normal : EntityState.Hide;
            }
            // It was here, or nobody could have taken or killed it.
            else if (entity.State != EntityState.Hide)
                entity.State = EntityState.Normal;
            return;
        }
        entity.State = EntityState.Hide;
    }
}

/// <summary>A question that somebody answers.</summary>
public sealed record InquiryData(string Question, List<string>? Answers = null, [property: Names("Trigger")] string? TriggerID = null);
