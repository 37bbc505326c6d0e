namespace Songfeng.Panels;

/// <summary>The land around the school, in the light of the season and the hour.</summary>
public sealed class PanelMap : PanelBase
{
    /// <summary>The word that turns the open map into a still.</summary>
    public const string AsInk = "ink";

    Image Ground = null!;
    Node Sky = null!;
    FallingWeather weather = null!;
    HomeValley valley = null!;

    protected override void Init(object?[] args) => (weather, valley) = (Sky.Add(new FallingWeather()), Node.GetBelow<HomeValley>()!);

    protected override void Show(object?[] args)
    {
        Listen(Events.Main.UpdateTime, UpdateLook);
        valley.Node.Active = true;
        UpdateLook();
    }

    /// <summary>When the school is no more, the land alone is left, in ink.</summary>
    protected override void Refresh(object?[] args)
    {
        if (args is not [AsInk])
            return;
        StopListening();
        UIManager.Instance.CloseUnique(PanelEnum.Main);
        UIManager.Instance.CloseUnique(PanelEnum.Record);
        Ground.ChangeTo("ink_" + Land);
        valley.Node.Active = false;
        weather.Weather = default;
    }

    void UpdateLook()
    {
        string land = Land;
        Ground.ChangeTo(land);
        valley.Light(night: land.EndsWith("_night", StringComparison.Ordinal));
        weather.Weather = TimeModel.Instance.Weather;
    }

    /// <summary>The picture of the home valley at this hour.</summary>
    public static string Land
    {
        get
        {
            string season = TimeModel.Instance.Season.ToString().ToLowerInvariant();
            string light = TimeModel.Instance.GameDateTime.Hours switch { >= 5 and < 7 => "_dawn", >= 7 and < 17 => "", >= 17 and < 20 => "_dusk", _ => "_night" };
            return $"scene_{MapModel.Instance.GameData.HomeMapID}_{season}{light}";
        }
    }
}
