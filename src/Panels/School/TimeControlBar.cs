namespace Songfeng.Panels;

/// <summary>
/// The day, the hour and the weather, and how fast they go. Space stops and goes on; 1, 2 and 3 choose. Whoever wants to see what is
/// painted behind the board drags it down, as far as the chronicle.
/// </summary>
public sealed class TimeControlBar : Component, IPanelPart, IDrag
{
    const int Fast = 2;

    /// <summary>What stands at the foot of the screen.</summary>
    const float Foot = 300;

    static readonly int[] speeds = [0, 1, 5];

    ItemList SpeedList = null!;
    Image WeatherIcon = null!;
    Label WeatherText = null!, DateText = null!, HourText = null!;
    Listening? heard;
    int before = 1;

    /// <summary>Where the board hangs by itself, and where it hung when the player took hold of it.</summary>
    float home, taken;

    public void Init()
    {
        home = Rect.Position.Y;
        Part.Of(Node)["DateBtn"].SetButtonOnClick(static () => UI.Open(Panel.Date));
        SpeedList.Init();
        for (int i = 0; i < speeds.Length; i++)
        {
            int choice = i;
            var cell = SpeedList.AddRow();
            cell["Text"].Text = Texts.GetText($"Main.Speed{i}");
            cell.Toggle.Group = SpeedList.Node.GetAbove<ToggleGroup>();
            cell.SetOnChosen(() =>
            {
                Map.KeepPace();
                Choose(choice);
            });
        }
    }

    public void Show()
    {
        SetTime(Math.Max(0, Array.IndexOf(speeds, Time.PlayerTimeScale)));
        UpdateTime();
    }

    public void OnBeginDrag(in PointerEvent e) => taken = Rect.Position.Y;

    public void OnDrag(in PointerEvent e) => Hang(taken + e.PressPoint.Y - e.Point.Y);

    /// <summary>In a window that is hardly higher than its frame there is no way down.</summary>
    void Hang(float y) => Rect.Position = Rect.Position with { Y = MathF.Round(Math.Min(home, Math.Max(y, Foot + Rect.Height - Engine.Stage.Size.Y))) };

    /// <summary>The window may be lower now.</summary>
    void HangAgain() => Hang(Rect.Position.Y);

    protected override void OnEnable()
    {
        Engine.Stage.Resized += HangAgain;
        heard = new Listening().To(Events.Main.UpdateTime, UpdateTime).To(Events.Main.UpdateWeather, UpdateTime).To(Events.Main.SetTime, SetTime);
        EventSystem.KeyDown += OnKey;
    }

    protected override void OnDisable()
    {
        heard?.End();
        Engine.Stage.Resized -= HangAgain;
        EventSystem.KeyDown -= OnKey;
    }

    void SetTime(int choice)
    {
        SpeedList.Row(choice).Toggle.SetQuietly(true);
        Choose(choice);
    }

    void Choose(int choice)
    {
        Time.PlayerTimeScale = speeds[choice];
        if (choice > 0)
            before = choice;
        if (choice == Fast)
            Guides.Knows(GuideType.Fast);
    }

    void OnKey(InputEvent e)
    {
        if (Time.TimeStop > 0 || EventSystem.Focused is InputField || UI.IsSurprised(e.Key) || UI.IsOneTooMany(e.Key))
            return;
        if (e.Key is >= Key.D1 and <= Key.D3)
        {
            Map.KeepPace();
            SetTime(e.Key - Key.D1);
        }
        else if (e.Key == Key.Space)
            SetTime(Time.PlayerTimeScale == 0 ? before : 0);
    }

    void UpdateTime()
    {
        DateText.Text = Time.GetShortChineseDate();
        HourText.Text = Time.GetChineseTime();
        // Rain below is snow on the highest peaks.
        var weather = RegionLook.Sky == Weather.Snow ? Weather.Snow : Time.Weather;
        WeatherText.Text = Time.GetWeatherName(weather);
        WeatherIcon.ChangeTo(weather == Weather.Sunny && Time.IsNight ? $"icon_time_night_{Time.Moon}" : GetPicture(weather));
    }

    public static string GetPicture(Weather weather) => $"icon_weather_{weather.ToString().ToLowerInvariant()}";
}
