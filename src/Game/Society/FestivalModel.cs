namespace Songfeng.Game.Society;

public sealed class FestivalGameData
{
    public OrderedDictionary<int, FestivalInfo> FestivalInfoMap = [];

    /// <summary>For a leader who is a man, and for one who is a woman.</summary>
    public List<List<RandomItem>> QiXiGifts = [];
}

/// <summary>One that is on.</summary>
public sealed class FestivalData
{
    /// <summary>The party has seen it this year.</summary>
    public bool Triggered;

    /// <summary>How often it had been there when the festival began.</summary>
    public int Before;
}

public sealed class FestivalUserData
{
    public OrderedDictionary<int, FestivalData> FestivalDataMap = [];
}

/// <summary>The festivals of the year: people talk of them, and whoever is there when it gets dark has something to tell.</summary>
public sealed partial class FestivalModel : Model<FestivalModel, FestivalGameData, FestivalUserData>
{
    public new FestivalUserData UserData => base.UserData;

    const string Seen = "festival seen";

    /// <summary>The evening of the third year is stage 3, its answers lead to 31, 32 and 33.</summary>
    const int StagesPerYear = 10;

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, OnQuarterChanged);
        StoryEnd.Register(Seen, OnMessageEnd);
    }

    public bool IsFestivalStarted(int festivalID) => GameData.FestivalInfoMap.GetValueOrDefault(festivalID)?.GetRemainTime() > 0;

    public IEnumerable<FestivalInfo> GetCurrentFestivals() => GameData.FestivalInfoMap.Values.Where(static festival => festival.GetRemainTime() > 0);

    /// <summary>Those that are on, and those to which one can still get in time.</summary>
    public IEnumerable<FestivalInfo> GetFestivalsTalkedOf() => GameData.FestivalInfoMap.Values.Where(static festival => festival.IsTalkedOf);

    public bool IsStory(string questID) => GameData.FestivalInfoMap.Values.Any(festival => festival.Story == questID);

    /// <summary>How often the party had been there when it began this year.</summary>
    public int GetYearsBefore(string? story) => GameData.FestivalInfoMap.Values.FirstOrDefault(festival => festival.Story == story) is { } festival
        ? UserData.FestivalDataMap.GetValueOrDefault(festival.ID)?.Before ?? 0
        : 0;

    public bool IsSeen(FestivalInfo festival) => UserData.FestivalDataMap.GetValueOrDefault(festival.ID)?.Triggered == true;

    /// <summary>Null where nobody celebrates.</summary>
    public FestivalInfo? GetFestivalAt(string mapID, string regionID)
    {
        foreach (var festival in GameData.FestivalInfoMap.Values)
            if (festival.MapID == mapID && festival.RegionID == regionID && festival.GetRemainTime() > 0)
                return festival;
        return null;
    }

    /// <summary>Where and for how much longer; empty on all other days.</summary>
    public string GetCurrentFestivalText() => string.Join('\n', GetCurrentFestivals().Select(static festival =>
        Texts.FormatTextID("Festival.Now", festival.GetName(), TimeModel.GetTimeLeft(festival.GetRemainTime()),
            Map.GetMapInfo(festival.MapID)?.GetName(), Map.GetMapInfo(festival.MapID)?.GetRegionName(festival.RegionID))));

    /// <summary>The party has come somewhere. If it is too early or too late, it can sit down and wait.</summary>
    public void Arrive(string mapID, string regionID)
    {
        if (GetFestivalAt(mapID, regionID) is { IsItsHour: false } festival && !IsSeen(festival))
            OfferSeat(festival);
        TriggerFestivalEvent();
    }

    static void OfferSeat(FestivalInfo festival)
    {
        string told = Texts.FormatTextID(festival.IsOverForToday ? "Festival.Late" : "Festival.Early", festival.GetName(), festival.GetText("When"));
        int wait = festival.GetTimeToNextHour();
        if (wait >= festival.GetRemainTime())
        {
            Records.AddRecord(RecordType.Travel, told);
            return;
        }
        Quests.Ask(new()
        {
            DialogID = "festival", Title = festival.GetName(), Content = told, Weighs = "",
            ContentMap =
            {
                [0] = new()
                {
                    Text = Texts.GetText("Festival.SitDown"), Terms = new(TimeModel.GetTimeLeft(wait), null),
                    Action = () => Time.PassUntil(festival.FirstHour),
                },
                [1] = DialogAnswer.Later("Festival.GoOn"),
            },
        });
    }

    /// <summary>The party is somewhere. Whatever is celebrated there, it sees one festival at a time, and each once a year.</summary>
    void TriggerFestivalEvent()
    {
        if (Map.IsAtPeace
            && GetCurrentFestivals().FirstOrDefault(festival => festival.IsItsHour
                && UserData.FestivalDataMap.GetValueOrDefault(festival.ID) is { Triggered: false }
                && Map.IsPlayerPosition(festival.MapID, festival.RegionID)) is { } festival)
            OnFestivalTrigger(festival);
    }

    void OnQuarterChanged()
    {
        foreach (var festival in GameData.FestivalInfoMap.Values)
        {
            bool isOn = festival.GetRemainTime() > 0;
            if (isOn && UserData.FestivalDataMap.TryAdd(festival.ID, new() { Before = Math.Max(0, Quests.GetStage(festival.Story)) / StagesPerYear }))
                Records.Announce(RecordType.Rumor, festival.TellNext("Start"));
            else if (!isOn && UserData.FestivalDataMap.Remove(festival.ID))
                TellEnd(festival);
            else if (!festival.IsTalkedOf || Time.TotalQuarters % TimeModel.QuartersPerDoubleHour > 0)
                continue;
            // By now it may be talked of, and where it is.
            if (festival.IsTalkedOf)
                Map.HearOf(festival.MapID);
            EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
        }
        TriggerFestivalEvent();
    }

    /// <summary>Nobody has to drop anything for it, and on a quiet day nobody talks of it.</summary>
    static void TellEnd(FestivalInfo festival)
    {
        if (!Triggers.IsQuietDay)
            Records.AddRecord(RecordType.Rumor, festival.TellNext("End"));
    }

}
