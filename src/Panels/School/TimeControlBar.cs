namespace Songfeng.Panels;

/// <summary>The day, the hour and the weather, and how fast they go. Space stops and goes on; 1, 2 and 3 choose.</summary>
public sealed class TimeControlBar : Component, IPanelPart
{
    const int Fast = 2;

    static readonly int[] speeds = [0, 1, 5];

    ItemList SpeedList = null!;
    Image WeatherIcon = null!;
    Label WeatherText = null!, DateText = null!, HourText = null!;
    Listening? heard;
    int before = 1;

    public void Init()
    {
        TransformContainer.Of(Node)["DateBtn"]!.SetButtonOnClick(static () => UIManager.Instance.OpenUnique(PanelEnum.Date));
        SpeedList.Init();
        for (int i = 0; i < speeds.Length; i++)
        {
            int choice = i;
            var cell = TransformContainer.Of(SpeedList.InstantiateItem());
            cell["Text"]!.Text!.Text = LocalizationManager.Instance.GetText($"Main.Speed{i}");
            cell.Toggle!.Group = SpeedList.Node.GetAbove<ToggleGroup>();
            cell.SetToggleOnValueChanged(on =>
            {
                if (on)
                    Choose(choice);
            });
        }
    }

    public void Show()
    {
        SetTime(Math.Max(0, Array.IndexOf(speeds, TimeModel.Instance.PlayerTimeScale)));
        UpdateTime();
    }

    protected override void OnEnable()
    {
        heard = new Listening().To(Events.Main.UpdateTime, UpdateTime).To(Events.Main.SetTime, SetTime);
        EventSystem.KeyDown += OnKey;
    }

    protected override void OnDisable()
    {
        heard?.End();
        EventSystem.KeyDown -= OnKey;
    }

    void SetTime(int choice)
    {
        TransformContainer.Of(SpeedList.GetItemInList(choice)!).Toggle!.SetQuietly(true);
        Choose(choice);
    }

    void Choose(int choice)
    {
        TimeModel.Instance.PlayerTimeScale = speeds[choice];
        if (choice > 0)
            before = choice;
        if (choice == Fast)
            GuideModel.Instance.Knows(GuideType.Fast);
    }

    void OnKey(InputEvent e)
    {
        if (TimeModel.Instance.TimeStop > 0 || EventSystem.Focused is InputField || UIManager.Instance.IsSurprised(e.Key))
            return;
        if (e.Key is >= Key.D1 and <= Key.D3)
            SetTime(e.Key - Key.D1);
        else if (e.Key == Key.Space)
            SetTime(TimeModel.Instance.PlayerTimeScale == 0 ? before : 0);
    }

    void UpdateTime()
    {
        var time = TimeModel.Instance;
        DateText.Text = time.GetShortChineseDate();
        HourText.Text = time.GetChineseTime();
        WeatherText.Text = time.GetWeatherName();
        WeatherIcon.ChangeTo(time.Weather == Weather.Sunny && RegionLook.Light == RegionLook.Night ? "icon_time_night" : $"icon_weather_{time.Weather.ToString().ToLowerInvariant()}");
    }
}
