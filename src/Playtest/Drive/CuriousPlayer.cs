using System.Numerics;
using SkiaSharp;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Opens every window and chooses whatever there is to choose in it: tabs, headings, rows and what stands in them. Nothing may fail, each text
/// can be read, and nothing lies under something else. What goes wrong is told with the window, the tab and what was clicked there.
/// </summary>
sealed class CuriousPlayer(Player player)
{
    /// <summary>In one window. Lists may be long, and their rows are alike.</summary>
    const int MostClicks = 200;

    const int Clicked = -1;
    const double UntilItIsThere = .4, UntilItIsFilled = .2;

    /// <summary>Each with where it was first met: it may show after every click.</summary>
    readonly OrderedDictionary<string, string> faults = [];
    string? error;

    /// <summary>The school needs all that windows are about.</summary>
    public static void Play(Player player)
    {
        var curious = new CuriousPlayer(player);
        using var still = Time.HoldTime();
        Given.AskNothing();
        Pictures.Unseen = true;
        Log.ErrorLogged += curious.Hear;
        try
        {
            foreach (var window in Window.All().Prepend(new("Main", static () => UI.Open(Panel.Main))))
                if (!curious.TryExploring(window))
                    break;
        }
        finally
        {
            Log.ErrorLogged -= curious.Hear;
            Pictures.Unseen = false;
        }
        if (curious.faults.Count > 0)
            throw new StepException(string.Join("\n  ", curious.faults.Select(static fault => $"{fault.Value}: {fault.Key}")));
    }

    void Hear(string text, string trace)
    {
        if (trace != "")
            error ??= text;
    }

    /// <summary>False if nothing goes on after it.</summary>
    bool TryExploring(Window window)
    {
        try
        {
            Explore(window);
            return true;
        }
        catch (StepException e)
        {
            faults.TryAdd(e.Message, window.Name);
            return false;
        }
    }

    void Explore(Window window)
    {
        // A story may have begun meanwhile, which lies over everything.
        Step.ReadToTheEnd(player);
        var before = UI.GetTopPopUp();
        var panel = Open(window);
        var met = new Dictionary<string, int>();
        bool turned = false;
        for (int click = 0; click < MostClicks && panel is not null && FindNext(panel, met, click, turned) is { } widget; click++)
        {
            turned = IsTab(widget);
            string what = $"{window.Name}: {Describe(panel, widget)}";
            Choose(widget, what);
            CloseAbove(panel, what);
            Look(panel, what, hasMenu: true);
            if (!panel.IsOpen)
                panel = Open(window);
        }
        CloseAbove(before, window.Name);

        void CloseAbove(PanelBase? below, string what)
        {
            while (UI.GetTopPopUp() is { } top && top != below && top != before)
            {
                Look(top, $"{what}: {top.Node.Name}", hasMenu: true);
                top.Close();
                player.Frame();
            }
        }
    }

    PanelBase? Open(Window window)
    {
        PanelBase? panel = null;
        try
        {
            panel = window.Open();
            player.Wait(UntilItIsThere);
        }
        catch (Exception e) when (e is not StepException)
        {
            error ??= e.Message;
        }
        Look(panel, window.Name, hasMenu: false);
        if (panel is { IsOpen: true })
            return panel;
        faults.TryAdd($"'{window.Name}' doesn't open", window.Name);
        return null;
    }

    void Choose(Selectable widget, string what)
    {
        try
        {
            // A click beside a menu puts it away, and may be meant for what lies there.
            if (FindCover(widget) is not null)
                Click(Middle(widget));
            if (widget.IsLive && FindCover(widget) is null)
                Click(player.PointAt(widget.Node));
        }
        catch (StepException e)
        {
            faults.TryAdd(e.Message, what);
        }
    }

    void Click(Vector2 point)
    {
        player.Press(point);
        player.Release(point);
        player.Wait(UntilItIsFilled);
    }

    /// <param name="hasMenu">A click may have opened one, which lies over the rest until the next click.</param>
    void Look(PanelBase? panel, string what, bool hasMenu)
    {
        if (error is not null)
            faults.TryAdd(error, what);
        error = null;
        if (panel is not { IsOpen: true })
            return;
        foreach (string fault in TextFaults.Find(panel.Node, hasMenu))
            faults.TryAdd(fault, what);
        foreach (var widget in FindWidgets(panel))
            if (FindCover(widget) is { } cover && cover.IsBelow(panel.Node) && !(hasMenu && IsMenu(cover, widget.Node)))
                faults.TryAdd($"{Name(widget)} lies under {cover}", what);
    }

    /// <summary>What the last click has brought into sight comes first: a tab is looked through before the next one is chosen.</summary>
    /// <param name="met">By which click each came into sight.</param>
    /// <param name="turned">The last click was on a tab, and all but the others belongs to it.</param>
    static Selectable? FindNext(PanelBase panel, Dictionary<string, int> met, int click, bool turned)
    {
        var free = new List<(Selectable Widget, string Path)>();
        foreach (var widget in FindWidgets(panel))
        {
            string path = FindPath(panel, widget);
            if (!met.TryGetValue(path, out int since) || since != Clicked && turned && !IsTab(widget))
                met[path] = click;
            if (met[path] != Clicked && (FindCover(widget) is not { } cover || IsShield(cover)))
                free.Add((widget, path));
        }
        if (free.Count == 0)
            return null;
        var next = free.MaxBy(one => met[one.Path]);
        met[next.Path] = Clicked;
        return next.Widget;
    }

    static IEnumerable<Selectable> FindWidgets(PanelBase panel) => FindWidgets(panel.Node, SKRect.Create(Stage.Size.X, Stage.Size.Y), isInList: false);

    /// <summary>Tabs, ticks, and everything in a list. Other buttons do something.</summary>
    static IEnumerable<Selectable> FindWidgets(Node node, SKRect view, bool isInList)
    {
        if (!node.Active || node.Get<Group>() is { Alpha: < 1 })
            yield break;
        if (node is RectNode rect && node.Get<Clip>() is { Enabled: true })
            view = SKRect.Intersect(view, rect.CanvasBox);
        if (node.Get<Selectable>() is { Enabled: true, IsUsable: true } widget && (isInList || widget is Toggle or Dropdown)
            && Middle(widget) is var middle && view.Contains(middle.X, middle.Y))
            yield return widget;
        isInList |= node.Get<ItemList>() is not null;
        foreach (var child in node.Children.ToArray())
            foreach (var found in FindWidgets(child, view, isInList))
                yield return found;
    }

    /// <summary>Of several only one is chosen.</summary>
    static bool IsTab(Selectable widget) => widget is Toggle { Group: not null };

    static Vector2 Middle(Selectable widget) => new(widget.Rect.CanvasBox.MidX, widget.Rect.CanvasBox.MidY);

    static Node? FindCover(Selectable widget) =>
        Stage.Hit(Middle(widget))?.Node is { } hit && !hit.IsBelow(widget.Node) && !widget.Node.IsBelow(hit) ? hit : null;

    /// <summary>It fills the screen behind a menu, and waits for a click anywhere.</summary>
    static bool IsShield(Node cover) => ((RectNode)cover).CanvasBox is var box && box.Width >= Stage.Size.X && box.Height >= Stage.Size.Y;

    /// <summary>It lies on a sheet of its own.</summary>
    static bool IsMenu(Node cover, Node covered)
    {
        if (IsShield(cover))
            return true;
        for (var node = cover; !covered.IsBelow(node); node = node.Parent!)
            if (TextFaults.IsSheet(node) || node.Children.ToArray().Any(TextFaults.IsSheet))
                return true;
        return false;
    }

    /// <summary>
    /// The same for the same thing, in whatever row it stands now. Ticks in the lists of many rows are alike, and those of one are enough.
    /// </summary>
    static string FindPath(PanelBase panel, Selectable widget)
    {
        string path = "";
        Node? row = null;
        bool isNested = false;
        for (var node = widget.Node; node != panel.Node; node = node.Parent!)
        {
            bool isRow = node.Parent!.Get<ItemList>() is not null || node.Parent.Parent?.Parent?.Get<ItemList>() is not null;
            isNested |= isRow && row is not null;
            row ??= isRow ? node : null;
            path = $"{(isRow && row != node ? node.Name.TrimEnd([.. "0123456789"]) : node.Name)}/{path}";
        }
        return row is null || isNested && widget is Toggle { Group: null } || Finder.Showing(row, "?*") is not { } name ? path
            : $"{path.Replace(row.Name, "")}{Finder.Text(name)}";
    }

    /// <summary>What is chosen already, above all the tab, and then this.</summary>
    static string Describe(PanelBase panel, Selectable widget) => string.Join(" > ", FindWidgets(panel)
        .Where(one => one is Toggle { IsOn: true, Group: not null } && one != widget).Append(widget).Select(Name));

    static string Name(Selectable widget) => $"{widget.Node.Name} {Finder.Texts(widget.Node)}";
}
