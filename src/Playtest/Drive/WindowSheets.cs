using System.Text;
using SkiaSharp;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Every window of the game as the school that plays sees it, four on each sheet. Why something in them is grey only the pointer hears, so
/// that is written down beside them, and so are texts that nobody can read. Those that nobody can open in this school are written to the
/// console.
/// </summary>
sealed class WindowSheets(Player player, ContactSheets sheets)
{
    const double UntilItRests = 1.2;

    /// <summary>The parts of the screen that pictures show have its shape, with some of what lies around the window.</summary>
    const float Margin = 60, Least = 1200;

    static float Width => Stage.Size.X;

    static float Height => Stage.Size.Y;

    readonly List<string> refused = [], unread = [];

    public static void Take(Player player, string name)
    {
        using var sheets = new ContactSheets(player, name, new(0, 0, Width, Height), across: 2, down: 2, width: Least);
        using var still = Time.HoldTime();
        Given.AskNothing();
        player.MoveTo(default);
        var windows = new WindowSheets(player, sheets);
        windows.TakeAll();
        player.Keep($"{name}-grey.txt", Encoding.UTF8.GetBytes(string.Join('\n', windows.refused)));
        player.Keep($"{name}-texts.txt", Encoding.UTF8.GetBytes(string.Join('\n', windows.unread)));
    }

    void TakeAll()
    {
        foreach (string page in (string[])["ChrToggle", "TipsToggle", "TraceToggle"])
        {
            UI.Open(Panel.Main)!.Container[page].Toggle.IsOn = true;
            player.Wait(UntilItRests);
            sheets.Take($"Main {page}");
        }
        foreach (var window in Window.All())
            Take(window.Name, window.Open);
    }

    void Take(string what, Func<PanelBase?> open)
    {
        // A story may have begun meanwhile, which lies over everything.
        Step.ReadToTheEnd(player);
        var before = UI.GetTopPopUp();
        PanelBase? panel = null;
        try
        {
            panel = open();
            player.Wait(UntilItRests);
        }
        catch (Exception e) when (e is not StepException)
        {
            Console.WriteLine($"{what}: {e.Message}");
        }
        if (panel is { IsOpen: true } && panel != before)
        {
            sheets.Take(what, FindSeen(panel));
            unread.AddRange(TextFaults.Find(panel.Node).Select(fault => $"{what}: {fault}"));
            refused.AddRange(FindRefused(panel.Node).Select(widget => $"{what}: {widget.Caption?.Text ?? widget.Node.Name}: {widget.Refusal}"));
        }
        else
            Console.WriteLine($"{what} doesn't open.");
        while (UI.GetTopPopUp() is { } top && top != before)
            top.Close();
        player.Wait(.5);
    }

    static IEnumerable<Selectable> FindRefused(Node node) => !node.Active ? []
        : node.Children.ToArray().SelectMany(FindRefused).Concat(node.Get<Selectable>() is { Refusal: not null } widget ? [widget] : []);

    /// <summary>The window with all that hangs on it, in the shape of the screen.</summary>
    static SKRect FindSeen(PanelBase panel)
    {
        if (panel.Container.Find("bg")?.Node is not RectNode sheet)
            return new(0, 0, Width, Height);
        var box = sheet.CanvasBox;
        // The slips at its sides hang as far out as they are wide.
        box.Inflate(Margin * 2, Margin);
        float width = Math.Clamp(Math.Max(box.Width, box.Height * Width / Height), Least, Width), height = width * Height / Width;
        return SKRect.Create(Math.Clamp(box.MidX - width / 2, 0, Width - width), Math.Clamp(box.MidY - height / 2, 0, Height - height), width, height);
    }
}
