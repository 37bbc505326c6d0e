using System.Globalization;
using System.Numerics;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// What a script can say. A place is "Panel", "Panel/Name" or "Panel/Path/Name"; "Name[2]" is the third inside. "@2" is
/// the name of the second in the school, "@foe" the place of the first opponent, "@word" what was noted under this word.
/// </summary>
sealed record Step(string Name, string Words, string Does, Action<Player, string[]> Do)
{
    /// <summary>Chance decides what some places show, and a script wants to know it again.</summary>
    public static Dictionary<string, string> Noted { get; } = [];

    public static readonly Step[] All =
    [
        new("seed", "N", "another course of chance, the same each time", (_, w) => GameRandom.Seed(Whole(w[0]))),
        new("size", "WIDTH HEIGHT", "pixels of the screen, also in the middle of the game", (p, w) => p.Size(Whole(w[0]), Whole(w[1]))),
        new("start", "", "the game, until the menu of its title can be used", (p, _) =>
        {
            Scene.Load(new GameStart());
            p.Until(() => GameStart.IsReady ? null : "the game isn't read");
            if (GlobalManager.HasError)
                throw new StepException("The game could not be read.");
        }),
        new("open", "PANEL [WORDS]", "a panel by its name, which is told these words", (_, w) => Open(w)),
        new("click", "PLACE [TEXT]", "on a widget, or on the text inside it; * stands for anything", (p, w) => Click(p, () => Place(w))),
        new("rightclick", "PLACE [TEXT]", "the same with the other button", (p, w) => Click(p, () => Place(w), PointerButton.Right)),
        new("doubleclick", "PLACE [TEXT]", "twice, as quickly as people do", (p, w) =>
        {
            Click(p, () => Place(w));
            p.Press(EventSystem.Point, clicks: 2);
            p.Release(EventSystem.Point, clicks: 2);
        }),
        new("link", "PLACE TARGET", "a click on the link of a text that leads there", (p, w) => FollowLink(p, Finder.Find(w[0]), w[1])),
        new("at", "X Y [BUTTON]", "a click on this pixel of the picture; with None the pointer only goes there", (p, w) => At(p, w)),
        new("type", "PLACE TEXT", "into a field, in place of what it holds", (p, w) =>
        {
            Click(p, Finder.Find(w[0]));
            if (EventSystem.Focused is not InputField)
                throw new StepException($"'{w[0]}' takes no text.");
            p.Hit(Key.A, KeyMods.Control);
            p.Write(Rest(w));
        }),
        new("key", "[Control+]KEY", "Escape, Enter, A ...", (p, w) => Hit(p, w[0].Split('+'))),
        new("tab", "PLACE [TEXT]", "until this widget is marked", (p, w) => TabTo(p, () => Place(w))),
        new("move", "PLACE [TEXT]", "the pointer onto a widget", (p, w) => p.PointAt(() => Place(w))),
        new("press", "PLACE [TEXT]", "and hold", (p, w) => p.Press(p.PointAt(() => Place(w)))),
        new("release", "", "what is held", (p, _) => p.Release(EventSystem.Point)),
        new("drag", "PLACE X Y", "so many units to the right and down", (p, w) => Drag(p, Finder.Find(w[0]), new(Number(w[1]), Number(w[2])))),
        new("wheel", "PLACE STEPS", "up, or down if below 0", (p, w) => p.Turn(p.PointAt(Finder.Find(w[0])), Number(w[1]))),
        new("wait", "SECONDS", "of frame time", (p, w) => p.Wait(Number(w[0]))),
        new("until", "PLACE [TEXT]", "can be seen, with this text; or: until closed PANEL", (p, w) => p.Until(() => Missing(w))),
        new("expect", "PLACE [TEXT]", "the same at once; or: expect open PANEL, expect closed PANEL", (_, w) =>
        {
            if (Missing(w) is { } what)
                throw new StepException(what);
        }),
        new("note", "WORD PLACE", "what it shows is called @WORD from here on", (_, w) => Noted[w[0]] = Finder.Text(Finder.Find(w[1]))),
        new("answer", "TEXT", "a story is read to its question, gets this answer, and is read to its end", (p, w) => Answer(p, string.Join(' ', w))),
        new("read", "[TEXT]", "a story is read to its end, or to this line",
            (p, w) => Read(p, () => Missing(w.Length == 0 ? ["closed", "QuestMessage"] : ["QuestMessage", .. w]))),
        new("shot", "FILE", "a picture of the screen", (p, w) => p.Shoot(w[0])),
        new("film", "NAME N", "N pictures of the screen in a folder of this name, a tenth of a second apart", (p, w) => Film(p, w[0], Whole(w[1]))),
        .. Given.Steps,
    ];

    public int Least => Words.Split(' ', StringSplitOptions.RemoveEmptyEntries).Count(w => !w.EndsWith(']'));

    static RectNode Place(string[] words)
    {
        var place = Finder.Find(words[0]);
        return words.Length == 1 ? place
            : Finder.Showing(place, Rest(words)) as RectNode ?? throw new StepException($"'{words[0]}' doesn't show '{Rest(words)}' but {Finder.Texts(place)}");
    }

    public static string? Missing(string[] words)
    {
        if (words is ["closed", var closed])
            return Finder.Panel(closed) is null ? null : $"'{closed}' is open.";
        try
        {
            var place = Place(words is ["open", ..] ? words[1..] : words);
            return place.IsLive ? null : $"'{words[0]}' is hidden.";
        }
        catch (StepException e)
        {
            return e.Message;
        }
    }

    static void Open(string[] words)
    {
        try
        {
            UI.Open(words[0], Rest(words));
        }
        catch (ArgumentException e)
        {
            throw new StepException(e.Message);
        }
    }

    static void Click(Player player, Node node) => Click(player, () => node);

    static void Click(Player player, Func<Node> find, PointerButton button = PointerButton.Left)
    {
        var point = player.PointAt(find);
        player.Press(point, button);
        player.Release(point, button);
    }

    static void FollowLink(Player player, RectNode place, string target)
    {
        const int step = 4;
        player.PointAt(place);
        var (label, box) = (place.Get<Label>() ?? throw new StepException($"'{place}' is no text."), place.CanvasBox);
        for (float y = box.Top; y < box.Bottom; y += step)
            for (float x = box.Left; x < box.Right; x += step)
                if (label.LinkAt(new(x, y))?.Target == target)
                {
                    player.MoveTo(new(x, y));
                    player.Press(new(x, y));
                    player.Release(new(x, y));
                    return;
                }
        throw new StepException($"No link in '{place}' leads to '{target}'.");
    }

    static void At(Player player, string[] words)
    {
        var point = new Vector2(Number(words[0]), Number(words[1])) / Stage.Scale;
        player.MoveTo(point);
        if (words is [_, _, "None"])
            return;
        var button = words.Length < 3 ? PointerButton.Left
            : Enum.TryParse<PointerButton>(words[2], out var known) ? known : throw new StepException($"There is no button '{words[2]}'.");
        player.Press(point, button);
        player.Release(point, button);
    }

    static void Film(Player player, string name, int pictures)
    {
        const float apart = .1f;
        for (int i = 0; i < pictures; i++)
        {
            player.Shoot($"{name}/{i:00}.png");
            player.Wait(apart);
        }
    }

    static void Answer(Player player, string answer)
    {
        player.Until(() => Missing(["QuestMessage"]));
        Read(player, () => Missing(["QuestMessage/Options", answer]));
        Click(player, Place(["QuestMessage/Options", answer]));
        Read(player, () => Missing(["closed", "QuestMessage"]));
    }

    public static void ReadToTheEnd(Player player) => Read(player, static () => Missing(["closed", "QuestMessage"]));

    static void Read(Player player, Func<string?> missing)
    {
        const int mostLines = 40;
        for (int line = 0; line < mostLines; line++)
        {
            player.Wait(.5);
            if (missing() is null)
                return;
            player.Hit(Key.Enter);
        }
        throw new StepException(missing() ?? "The story has no end.");
    }

    static void Drag(Player player, Node node, Vector2 way)
    {
        const int parts = 8;
        var from = player.PointAt(node);
        player.Press(from);
        for (int i = 1; i <= parts; i++)
            player.MoveTo(from + way * i / parts);
        player.Release(from + way);
    }

    static void Hit(Player player, string[] keys)
    {
        var mods = KeyMods.None;
        foreach (string mod in keys[..^1])
            mods |= Enum.TryParse<KeyMods>(mod, out var known) ? known : throw new StepException($"There is no '{mod}' to hold.");
        string name = keys[^1].Length == 1 && char.IsDigit(keys[^1][0]) ? "D" + keys[^1] : keys[^1];
        player.Hit(Enum.TryParse<Key>(name, out var key) ? key : throw new StepException($"There is no key '{name}'."), mods);
    }

    static void TabTo(Player player, Func<Node> find)
    {
        const int most = 400;
        for (int i = 0; i < most; i++, player.Hit(Key.Tab))
            if (EventSystem.IsLed && EventSystem.Focused?.Node is { } marked && (marked.IsBelow(find()) || find().IsBelow(marked)))
                return;
        throw new StepException($"Tab doesn't come to '{find()}'.");
    }

    static string Rest(string[] words) => string.Join(' ', words[1..]);

    public static int Whole(string word) => int.TryParse(word, out int n) ? n : throw new StepException($"'{word}' is no whole number.");

    /// <summary>One of the words that the game has for it.</summary>
    public static T One<T>(string word) where T : struct, Enum =>
        Enum.TryParse<T>(word, out var known) ? known : throw new StepException($"'{word}' is none of {string.Join(", ", Enum.GetNames<T>())}.");

    static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float n) ? n : throw new StepException($"'{word}' is no number.");
}
