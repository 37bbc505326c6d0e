namespace Songfeng.Game.Ui;

/// <summary>The land around the school, in the light of the season and the hour.</summary>
public sealed class PanelMap : PanelBase
{
    const string Home = "home";

    Image Ground = null!;
    Node Sky = null!;
    FallingWeather weather = null!;

    protected override void Init(object?[] args) => weather = Sky.Add(new FallingWeather());

    protected override void Show(object?[] args)
    {
        EventDispatcher.AddListener(Events.Main.UpdateTime, UpdateLook);
        UpdateLook();
    }

    protected override void Hide() => EventDispatcher.RemoveListener(Events.Main.UpdateTime, UpdateLook);

    void UpdateLook()
    {
        Ground.ChangeTo(Land);
        Node.GetBelow<HomeValley>()!.Light(night: Land.EndsWith("_night", StringComparison.Ordinal));
        weather.Weather = TimeModel.Instance.Weather;
    }

    /// <summary>The picture of the home valley at this hour.</summary>
    public static string Land
    {
        get
        {
            string season = TimeModel.Instance.Season.ToString().ToLowerInvariant();
            string light = TimeModel.Instance.GameDateTime.Hours switch { >= 5 and < 7 => "_dawn", >= 7 and < 17 => "", >= 17 and < 20 => "_dusk", _ => "_night" };
            return $"scene_{Home}_{season}{light}";
        }
    }
}
