using System.Text.Json.Serialization;

namespace Songfeng.Game.World;

/// <summary>What one sees somebody do.</summary>
public enum AIStatus
{
    Normal, Sleeping, Training, Zazen, Gamble, Working, Confession, PerformMartial,
}

/// <summary>What somebody is in the mood for.</summary>
public enum AIInteractionType
{
    Social, Grow, Shopping, Entertainment, DoGood, DoEvil,
}

/// <summary>
/// The mind of somebody who lives by a will of his own: what his tasks hand to each other, and where he is in his tree. It
/// is saved while he is in the midst of something.
/// </summary>
public sealed class Mind
{
    public const int BagHolds = 10;
    const int DaysBetweenTelling = 3;

    Behaviour<Mind>? behaviour;
    Character? character;
    ChrSocialData? social;

    /// <summary>The party has read how the scene began that he is in.</summary>
    bool isSceneTold;

    /// <summary>Where the last decision sends him.</summary>
    public string TargetMapID = "", TargetRegionID = "";

    /// <summary>Whom he is on his way to.</summary>
    public string TargetEntityID = "";

    /// <summary>What he has decided to practise.</summary>
    public string TargetMartialID = "";
    public AIInteractionType InteractionType;

    /// <summary>Of what he is at: since when it counts, and until when it lasts.</summary>
    public int StartTime, EndTime;

    /// <summary>The task in which he was saved, and the way to it.</summary>
    public string? Doing;
    public int[] Path = [];

    [JsonInclude]
    public AIStatus Status { get; private set; }

    [JsonIgnore]
    public EntityAIType AIType { get; private set; }

    [JsonIgnore]
    public CharacterEntity AIEntity { get; private set; } = null!;

    /// <summary>Every task asks for these two, so they are looked up once; somebody new may take his place.</summary>
    [JsonIgnore]
    public Character AIChr => character?.ID == AIEntity.TargetID ? character : character = AIEntity.Character!;

    [JsonIgnore]
    public ChrSocialData Social => social?.ChrID == AIEntity.TargetID ? social : social = Ties.GetSocialData(AIEntity.TargetID);

    /// <summary>The task that he is in the midst of; null between two.</summary>
    [JsonIgnore]
    public string? Activity => behaviour?.Doing;

    /// <summary>In which of the ten groups he acts.</summary>
    [JsonIgnore]
    public int UpdateID { get; private set; }

    /// <summary>The way that he walks, and the next step of it.</summary>
    [JsonIgnore]
    public List<NavigationStep> NavigationList { get; } = [];

    [JsonIgnore]
    public int CurNavigationStep { get; set; }

    /// <summary>The party sees him, or somebody hears of all he does.</summary>
    [JsonIgnore]
    public bool IsNoticed => IsWatched || IsSeen;

    /// <summary>Nothing more goes into his bag, and something may fall out.</summary>
    [JsonIgnore]
    public bool HasFullBag => AIChr.Backpack.Count > BagHolds;

    /// <summary>Among the wicked nobody keeps count of his deeds: they get neither better by good ones nor worse by bad ones.</summary>
    [JsonIgnore]
    public bool HasConscience => !Alliances.IsWicked(AIChr);

    /// <summary>He has done wrong, and is sorry for it.</summary>
    [JsonIgnore]
    public bool HasBadConscience => HasConscience && AIChr.GetCurrentValue(CharacterPropertyType.Moral) < 0;

    /// <summary>Where it burns nobody looks at anything else.</summary>
    bool IsSeen => !Map.IsOnRoad && AIEntity.IsBesideParty && Map.StateHere != PlaceState.Ablaze;

    /// <summary>Somebody wants to hear of all he does, wherever he is.</summary>
    [JsonIgnore]
    public bool IsWatched { get; set; }

    public void SwitchStatus(AIStatus status)
    {
        if (Status == status)
            return;
        Status = status;
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, AIEntity.ID);
    }

    /// <summary>He sets about something that lasts so long.</summary>
    /// <returns>True, as a task that begins.</returns>
    public bool SetAbout(AIStatus status, int minutes)
    {
        (StartTime, EndTime) = (Time.TotalMinutes, Time.TotalMinutes + minutes);
        SwitchStatus(status);
        return true;
    }

    /// <summary>He remembers it.</summary>
    public void Remember(string textID, params ReadOnlySpan<string> args) => Social.AddRecord(textID, args);

    /// <summary>He remembers where it was, too.</summary>
    public void RememberHere(string textID, params ReadOnlySpan<string> args) => AIEntity.RememberHere(textID, args);

    /// <summary>
    /// A line for the party, if it is there, and for whoever watches him. Chance isn't asked: who looks on must not change
    /// what happens.
    /// </summary>
    /// <returns>Whether the party noticed.</returns>
    public bool Tell(string textID, params ReadOnlySpan<object?> args)
    {
        if (!IsNoticed)
            return false;
        string[] ways = Texts.GetLines(textID);
        string words = Texts.GetNext(textID, ways);
        string line = Texts.Format(words, args);
        return TellLine(line, ways.Length > 1 ? words : line);
    }

    /// <summary>How a scene goes on. Half of one is a riddle, so it is told if its beginning was, and in words that needn't have rested.</summary>
    public void TellOn(string textID, params ReadOnlySpan<object?> args)
    {
        if (IsNoticed)
            Write(Texts.FormatNextLine(textID, args), isSceneTold);
    }

    /// <summary>What all do at the same hour: whoever was first stands for the others, or the chronicle would tell nothing else.</summary>
    public void TellFirst(string textID, params ReadOnlySpan<object?> args)
    {
        if ((IsWatched || Records.HaveRested(textID, days: 1)) && Tell(textID, args))
            Records.Wear(textID, days: 1);
    }

    /// <summary>What fills the days of who never leaves his place: else the chronicle of a party that stays with him would tell little else.</summary>
    public void TellNowAndThen(string textID, params ReadOnlySpan<object?> args)
    {
        if ((IsWatched || !IsToldOf) && Tell(textID, args))
            MarkAsTold();
    }

    /// <summary>The chronicle has had something of his days lately.</summary>
    [JsonIgnore]
    public bool IsToldOf => !Records.HaveRested(OfHisDays, DaysBetweenTelling);

    public void MarkAsTold() => Records.Wear(OfHisDays, DaysBetweenTelling);

    string OfHisDays => $"days of {AIEntity.ID}";

    /// <summary>The same with a line that is written out already.</summary>
    /// <param name="words">What must have rested: how it is said of anybody, or the line itself if there is only one way to say it.</param>
    public bool TellLine(string line, string? words = null)
    {
        isSceneTold = IsSeen && !MindModel.IsHomeQuiet && Records.HaveRested(words ?? line) && Minds.Notices(AIEntity.ID)
            && Records.Wear(words ?? line);
        Write(line, isSceneTold);
        return isSceneTold;
    }

    void Write(string line, bool isTold)
    {
        if (isTold)
            Records.AddRecord(CustomColor.Normal, line);
        if (IsWatched)
            EventDispatcher.Broadcast(Events.MapEntity.Watched, AIEntity.ID, line);
    }

    /// <summary>He has had enough of company and pleasures for a while.</summary>
    public void RestFromOthers() => RestFor(Habits.GameData.InteractionCDTime);

    /// <summary>Somebody talks to him, and he hears him out.</summary>
    public void Listen()
    {
        const int minutes = 60;
        if (Social.GetTime(SocialTimeEnum.NextInteraction) < Time.TotalMinutes + minutes)
            RestFor(minutes);
    }

    void RestFor(int minutes) => Social.SetTime(SocialTimeEnum.NextInteraction, Time.TotalMinutes + minutes);

    internal void Begin(CharacterEntity entity, EntityAIType type, int updateID)
    {
        AIEntity = entity;
        AIType = type;
        UpdateID = updateID;
        behaviour = new(Habits.GetTree(type), this);
        if (Doing is not null)
            behaviour.Resume(Path, Doing);
        // Older games keep people who were called out of their sleep and never wake up.
        if (Activity == "Sleep" && Status != AIStatus.Sleeping)
            behaviour.Restart();
        if (Activity is null)
            Status = AIStatus.Normal;
    }

    internal void Tick() => behaviour!.Tick();

    /// <summary>He leaves off what he does.</summary>
    internal void Restart()
    {
        behaviour!.Restart();
        SwitchStatus(AIStatus.Normal);
    }

    /// <summary>False if he is in the midst of nothing.</summary>
    internal bool PrepareToSave()
    {
        Doing = Activity;
        Path = behaviour!.GetPath();
        return Doing is not null;
    }
}
