using System.Numerics;
using Songfeng.Playtest.Bench;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Does in every window what nobody means to do: scrolls far beyond the end, drags whatever there is, searches for nonsense, presses
/// several keys at once, pulls the window into odd shapes, saves and leaves in the middle. The game has to bear it: nothing may fail,
/// no list may hide its rows, and afterwards the days go on.
/// </summary>
sealed class ClumsyPlayer(Player player, int members)
{
    const int PerWindow = 20, Remembered = 12, MostKeys = 4, FramesToSettle = 60;

    static readonly (int Width, int Height)[] shapes =
        [(1920, 1080), (1280, 720), (1024, 768), (1440, 900), (1710, 1112), (2048, 1536), (1280, 1024), (2560, 1080), (640, 360), (771, 1013)];

    static readonly string[] nonsense = ["", "剑", "一", "zz", "　", "<b>", "𠮷田", "0", "-1", "99999999999999999999", "松风松风松风松风松风松风松风松风松风松风"];

    static readonly Key[] keys = [.. Enum.GetValues<Key>().Except([Key.None])];

    readonly Queue<string> done = [];
    IEnumerator<Window> windows = Window.All().GetEnumerator();
    string? fault;

    /// <summary>A school of so many people, with plenty of all there is, bears so many steps.</summary>
    public static void Play(Player player, int members, int steps)
    {
        var clumsy = new ClumsyPlayer(player, members);
        Log.ErrorLogged += clumsy.Hear;
        Pictures.Unseen = true;
        try
        {
            clumsy.Found();
            clumsy.Use(steps);
        }
        finally
        {
            Pictures.Unseen = false;
            Log.ErrorLogged -= clumsy.Hear;
        }
    }

    void Found()
    {
        Given.Found(player);
        StartedGame.Enrol(members);
        Guides.TellNothing();
        Items.AddMoney(100_000, showMsg: false);
        foreach (var thing in Items.ItemInfoMap.Values.Where(static thing => thing.Type != ItemType.Task))
        {
            Items.CreateItemInInventory(thing.ID, 5, 0, showLog: false);
            Items.CreateItemInBackpack(thing.ID, 1, 0, showMsg: false);
        }
    }

    void Use(int steps)
    {
        (int Weight, Func<string> Do)[] habits =
        [
            (30, Click), (6, ClickAnywhere), (12, Scroll), (8, Drag), (6, Search), (8, PressKeys), (4, Wait), (2, Resize), (1, Save), (1, Close), (1, Quarrel),
        ];
        for (int step = 0; step < steps; step++)
        {
            if (step % PerWindow == 0)
            {
                Try(step, GoOn);
                Try(step, OpenNext);
            }
            Try(step, Chance.GetRandomByWeight(habits, static habit => habit.Weight).Do);
        }
        Try(steps, GoOn);
    }

    void Hear(string text, string trace)
    {
        if (trace != "")
            fault ??= text;
    }

    void Try(int step, Func<string> deed)
    {
        string what = "";
        try
        {
            what = deed();
            CheckLists();
        }
        catch (StepException) when (Host.Current.HasQuit)
        {
            Start();
            what += GoOn();
        }
        catch (Exception e) when (e is not ThreadAbortException)
        {
            fault ??= e is StepException ? e.Message : e.ToString();
        }
        finally
        {
            done.Enqueue(what);
            if (done.Count > Remembered)
                done.Dequeue();
        }
        if (fault is not null)
            throw new StepException($"{fault}\n  step {step}, after\n    {string.Join("\n    ", done)}");
    }

    string OpenNext()
    {
        if (!windows.MoveNext())
        {
            windows = Window.All().GetEnumerator();
            windows.MoveNext();
        }
        return $"open {windows.Current.Name}{(windows.Current.Open() is null ? " in vain" : "")}";
    }

    string Click()
    {
        var widget = Widgets<Selectable>().Where(static one => one.IsUsable).ToArray().GetRandomValue();
        if (widget is null)
            return "nothing to click";
        var point = Within(widget.Rect);
        Press(point, clicks: GameRandom.Range(0, 6) == 0 ? 2 : 1);
        return $"click {Name(widget)}";
    }

    string ClickAnywhere()
    {
        var point = new Vector2(GameRandom.Value, GameRandom.Value) * Stage.Size;
        var button = GameRandom.Range(0, 3) == 0 ? PointerButton.Right : PointerButton.Left;
        player.Press(point, button);
        player.Release(point, button);
        return $"click at {point}";
    }

    void Press(Vector2 point, int clicks)
    {
        player.MoveTo(point);
        for (int click = 1; click <= clicks; click++)
        {
            player.Press(point, clicks: click);
            player.Release(point, clicks: click);
        }
    }

    string Scroll()
    {
        var view = Widgets<ScrollView>().GetRandomValue();
        float way = GameRandom.Range(-200, 200);
        player.Turn(view is null ? EventSystem.Point : Within(view.Rect), way);
        player.Wait(GameRandom.Value);
        return $"wheel {(view is null ? "" : Name(view))} {way}";
    }

    string Drag()
    {
        var parts = Widgets<ScrollView>().Concat<Component>(Widgets<Selectable>()).ToArray();
        var from = parts.GetRandomValue() is { } part ? Within(part.Rect) : EventSystem.Point;
        var to = new Vector2(GameRandom.Value, GameRandom.Value) * Stage.Size;
        player.Press(from);
        player.MoveTo(Vector2.Lerp(from, to, .5f));
        player.MoveTo(to);
        // Some let go only after something else has happened.
        if (GameRandom.Range(0, 4) > 0)
            player.Release(to);
        return $"drag {from} to {to}";
    }

    string Search()
    {
        var field = Widgets<InputField>().Where(static one => one.IsUsable).ToArray().GetRandomValue();
        if (field is null)
            return "nothing to write in";
        string text = nonsense.GetRandomValue()!;
        Press(Within(field.Rect), clicks: 1);
        player.Hit(Key.A, KeyMods.Control);
        player.Write(text);
        return $"type {Name(field)} {text}";
    }

    string PressKeys()
    {
        var pressed = new Key[GameRandom.Range(1, MostKeys + 1)];
        for (int i = 0; i < pressed.Length; i++)
            Input.Push(new(InputKind.KeyDown) { Key = pressed[i] = keys.GetRandomValue(), Mods = (KeyMods)GameRandom.Range(0, 8) });
        foreach (var key in pressed)
            Input.Push(new(InputKind.KeyUp) { Key = key });
        player.Frame();
        return $"keys {string.Join(' ', pressed)}";
    }

    string Wait()
    {
        float time = GameRandom.Value * 2;
        player.Wait(time);
        return $"wait {time}";
    }

    string Resize()
    {
        var (width, height) = shapes.GetRandomValue();
        // Whoever pulls at an edge passes through all that lies between.
        (width, height) = (width + GameRandom.Range(0, 2) * GameRandom.Range(0, 100), height + GameRandom.Range(0, 2) * GameRandom.Range(0, 100));
        player.Size(width, height);
        return $"size {width} {height}";
    }

    /// <summary>Strangers want a fight, and get it.</summary>
    string Quarrel()
    {
        Given.Quarrel(GameRandom.Range(1, 4), ["dog", "bully", "wolf"]);
        player.Wait(1);
        if (Finder.Panel("MapEnemyMessage") is null)
            return "a quarrel later";
        Press(Within(Finder.Find("MapEnemyMessage/PrepareDoneBtn")), clicks: 1);
        return "fight";
    }

    static string Save()
    {
        Archives.SaveAutoData();
        return "save";
    }

    static string Close()
    {
        Host.Current.AskToClose();
        return "close";
    }

    /// <summary>Whatever has come of it, the school's days go on. Who has closed the game starts it again.</summary>
    string GoOn()
    {
        int quarter = Time.TotalQuarters;
        for (bool isLost = false; !UI.IsOpen(Panel.Main) || Time.TotalQuarters == quarter; isLost = true)
        {
            if (!UI.IsOpen(Panel.Main))
            {
                if (!isLost && Archives.FindLatest() is var (archive, slot, isAuto))
                    Given.Load(player, archive, slot, isAuto);
                else
                    Found();
                quarter = Time.TotalQuarters;
            }
            Days.LiveUntil(player, () => Time.TotalQuarters > quarter || !UI.IsOpen(Panel.Main));
        }
        return "a quarter passes";
    }

    void Start()
    {
        Host.Current = new();
        Scene.Reset();
        Resize();
        GlobalUserSettingManager.Forget();
        Scene.Load(new GameStart());
        player.Until(static () => GameStart.IsReady ? null : "the game isn't read");
    }

    /// <summary>What can be scrolled shows some of it once it has come to rest, and a list there some of its rows.</summary>
    void CheckLists()
    {
        for (int frame = 0; FindBlank() is { } blank; frame++)
        {
            if (frame == FramesToSettle)
                throw new StepException($"{Name(blank)} shows nothing of what it holds.");
            player.Frame();
        }
    }

    static Component? FindBlank() => Widgets<ScrollView>().FirstOrDefault(IsBlank) ?? (Component?)Widgets<ItemList>().FirstOrDefault(IsBlank);

    static bool IsBlank(ScrollView view) => !view.IsMoved && view.Content.Height > 0 && !IsSeen(view.Content, view.Viewport);

    /// <summary>One in a list of others may itself lie beyond what shows.</summary>
    static bool IsBlank(ItemList list) => list is { RowCount: > 0, View: { IsMoved: false }, Viewport: { } window, ContentRoot: { } content }
        && IsSeen(content, window)
        && !Enumerable.Range(0, list.Count).Any(i => IsSeen((RectNode)list.GetItemInList(i)!, window));

    static bool IsSeen(RectNode part, RectNode window) => part.CanvasBox.IntersectsWith(window.CanvasBox);

    /// <summary>All of a kind that can be seen.</summary>
    static T[] Widgets<T>() where T : Component
    {
        var found = new List<T>();
        Collect(Stage.Root);
        return [.. found];

        void Collect(Node node)
        {
            if (!node.Active || node.Get<Group>() is { Alpha: 0 })
                return;
            if (node.Get<T>() is { Enabled: true } widget)
                found.Add(widget);
            foreach (var child in node.Children)
                Collect(child);
        }
    }

    static Vector2 Within(RectNode part)
    {
        var box = part.CanvasBox;
        return new(box.Left + box.Width * GameRandom.Value, box.Top + box.Height * GameRandom.Value);
    }

    static string Name(Component part)
    {
        var panel = part.Node;
        while (panel.Parent is { } above && panel.Get<PanelBase>() is null)
            panel = above;
        return $"{panel.Name}/{part.Node.Name}";
    }
}
