namespace Songfeng.Game.Society;

/// <param name="Duration">Quarters.</param>
public sealed record FestivalInfo(int ID, [property: Names("Text")] string NameID, GameDateTime StartTime, int Duration, [property: Names("Map")] string MapID, string RegionID,
    string? StartFcuntionName = null, string? EndFunctionName = null, string? TriggerFunctionName = null, string? MessageEndFunctionName = null)
{
    public string GetName() => LocalizationManager.Instance.GetText(NameID);

    /// <summary>Quarters until it is over; 0 if it isn't on.</summary>
    public int GetRemainTime()
    {
        var time = TimeModel.Instance;
        int start = time.CalcTotalQuarters(StartTime);
        return time.TotalQuarters < start ? 0 : Math.Max(0, start + Duration - time.TotalQuarters);
    }
}

public sealed class FestivalGameData
{
    public OrderedDictionary<int, FestivalInfo> FestivalInfoMap = [];

    /// <summary>For a leader who is a man, and for one who is a woman.</summary>
    public List<List<RandomItem>> QiXiGifts = [];
}

/// <summary>The festivals of the year.</summary>
public sealed partial class FestivalModel : ModelBase<FestivalModel>
{
    FestivalGameData mGameData = new();

    public override void LoadGameData() => DataManager.Instance.LoadGame<FestivalGameData>(mName, table => mGameData = table);

    public bool IsFestivalStarted(int festivalID) => mGameData.FestivalInfoMap.GetValueOrDefault(festivalID)?.GetRemainTime() > 0;

    public IEnumerable<FestivalInfo> GetCurrentFestivals() => mGameData.FestivalInfoMap.Values.Where(static festival => festival.GetRemainTime() > 0);
}
