namespace Songfeng.Playtest.Bench;

/// <summary>The slowest page of somebody's sheet, from the click to the whole picture, when all have been seen before.</summary>
sealed class OpenedSheet() : Figure("sheet.open", "ms", 16)
{
    const int Openings = 15;

    public override double Measure()
    {
        using var sheet = new Sheet();
        sheet.TurnAll();
        return Sheet.Pages.Max(page => Median(Enumerable.Range(0, Openings).Select(_ =>
        {
            sheet.Turn(page == Sheet.Pages[0] ? Sheet.Pages[1] : Sheet.Pages[0]);
            return sheet.Turn(page);
        })));
    }
}

/// <summary>The same for pages that nobody has looked at yet.</summary>
sealed class FirstOpenedSheet() : Figure("sheet.open.first", "ms", 60)
{
    public override double Measure()
    {
        using var sheet = new Sheet();
        return Math.Max(sheet.OpeningTime, sheet.TurnAll().Max());
    }
}

/// <summary>The longest frame while time runs fast behind the open sheet, whatever page it shows.</summary>
sealed class LiveSheet() : Figure("sheet.live", "ms", 8)
{
    const int WarmUp = 120, Frames = 600;

    public override double Measure()
    {
        using var sheet = new Sheet();
        sheet.TurnAll();
        Time.PlayerTimeScale = 5;
        return Sheet.Pages.Max(page =>
        {
            sheet.Turn(page);
            return StartedGame.Watch(Frames, WarmUp).Max();
        });
    }
}

/// <summary>The sheet of the leader of a new school.</summary>
sealed class Sheet : IDisposable
{
    public static readonly string[] Pages = ["Basic", "Martial", "Knowledge", "Equip", "Prop", "Contact", "Channel"];

    readonly StartedGame game = new(Shown.InMemory);
    readonly PanelBase panel;

    public Sheet()
    {
        game.Begin();
        UI.CloseAll();
        StartedGame.Found();
        StartedGame.AskNobody();
        game.Paint();
        double start = OwnTime.Now;
        panel = UI.Open(Panel.CharacterDetailWithList, new(People.GetPlayerChrIDList(), People.LeaderChrID))!;
        OpeningTime = Finish(start);
    }

    public double OpeningTime { get; }

    public double[] TurnAll() => [.. Pages.Select(Turn)];

    /// <summary>Milliseconds until the page is painted.</summary>
    public double Turn(string page)
    {
        double start = OwnTime.Now;
        panel.Container[$"Slips/{page}"].Toggle.IsOn = true;
        return Finish(start);
    }

    public void Dispose() => game.Dispose();

    static double Finish(double start)
    {
        do
            Scene.Frame(1 / 60f);
        while (Pictures.AreMissing);
        return OwnTime.Now - start;
    }
}
