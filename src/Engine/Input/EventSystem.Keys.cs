using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

public static partial class EventSystem
{
    static readonly List<Component> choices = [];

    /// <summary>In which sheet a key has chosen something last.</summary>
    static Node? ledIn;

    /// <summary>It is only being filled or laid out: of what stands in it then the nearest to this place is chosen, or the first.</summary>
    static (Node In, Vector2? Near)? sought;

    /// <summary>The component that gets the keys first; an <see cref="IFocus"/>.</summary>
    public static Component? Focused { get; private set; }

    /// <summary>What lies in front of all else: there keys begin to choose.</summary>
    public static Node? Front { get; set; }

    /// <summary>Keys have chosen it, and the hand hasn't touched the pointer since: it is marked.</summary>
    public static bool IsLed { get; private set; }

    /// <summary>
    /// A key that the focused component had no use for, once: whoever holds it doesn't want windows that open and close. Those that choose
    /// go on as long as they are held.
    /// </summary>
    public static event Action<InputEvent>? KeyDown;

    public static void Focus(Component? component)
    {
        if (component == Focused)
            return;
        var before = Focused;
        Focused = component;
        if (before is { IsDestroyed: false })
            Guard.Call(static focus => focus.OnFocus(gained: false), (IFocus)before);
        if (Focused == component && component is IFocus now)
            Guard.Call(static focus => focus.OnFocus(gained: true), now);
    }

    /// <summary>
    /// Chooses with keys: an arrow what lies next in its direction, the others turn the pages of a list. What is chosen so looks and
    /// explains itself as if the pointer had come there.
    /// </summary>
    public static void Lead(Key key)
    {
        switch (key)
        {
            case Key.Left:
                LeadTowards(-Vector2.UnitX);
                break;
            case Key.Right:
                LeadTowards(Vector2.UnitX);
                break;
            case Key.Up:
                LeadTowards(-Vector2.UnitY);
                break;
            case Key.Down:
                LeadTowards(Vector2.UnitY);
                break;
            case Key.PageUp or Key.PageDown or Key.Home or Key.End:
                Turn(key);
                break;
        }
    }

    /// <summary>The same for a component that has places of its own to choose from.</summary>
    public static void LeadTo(Component component, Vector2 point)
    {
        Focus(component);
        FocusMark.Show();
        ledIn = Find<ISheet>(component.Node);
        if (!presses.Any(static press => press.Held))
            Move(point);
        IsLed = true;
    }

    /// <summary>A menu has opened beside what was chosen: whoever uses keys is in it at once.</summary>
    public static void LeadInto(Node menu)
    {
        if (IsLed)
            sought = (menu, null);
    }

    static void TakeKey(in InputEvent e)
    {
        // The key that has opened a window is let go while that still fades in, and takes the keys from no text that is written there.
        if (Focused is { IsLive: false } || IsLed && Focused is { } led && !(e.Kind == InputKind.KeyUp && led is InputField) && !IsInFront(led))
            Focus(null);
        // With Control a key is for a text that is being written, or for the system, which changes the input method so.
        bool isCommand = (e.Mods & KeyMods.Control) != 0;
        if (Focused is IFocus focus && (!isCommand || focus is InputField) && focus.OnKey(e) || isCommand || e.Kind != InputKind.KeyDown)
            return;
        if (e.Key == Key.Tab)
            LeadOn(backwards: (e.Mods & KeyMods.Shift) != 0);
        else if (!e.IsHeld || e.Key is Key.Left or Key.Right or Key.Up or Key.Down or Key.PageUp or Key.PageDown)
            Guard.Call(KeyDown, e);
    }

    /// <summary>On to the next component, in the order of the tree, that can be seen and reached.</summary>
    static void LeadOn(bool backwards)
    {
        FindChoices();
        int at = Focused is null ? -1 : choices.IndexOf(Focused);
        if (at < 0)
            LeadIn();
        else
            LeadTo(choices[(at + (backwards ? -1 : 1) + choices.Count) % choices.Count]);
    }

    /// <summary>Of all that lies in this direction the nearest; what is aside counts as farther away.</summary>
    static void LeadTowards(Vector2 way)
    {
        const float aside = 3, slightly = .1f;
        FindChoices();
        if (Focused is not { } from || !choices.Contains(from))
        {
            LeadIn();
            return;
        }
        var start = PlaceOf(from);
        if (choices.Where(choice => choice != from && Along(PlaceOf(choice)) > 1).MinBy(choice => Cost(PlaceOf(choice))) is { } nearest)
            LeadTo(nearest);

        float Along(SKRect box) => Vector2.Dot(Middle(box) - Middle(start), way);

        float Cost(SKRect box)
        {
            float between = way.X != 0
                ? Math.Max(0, Math.Max(box.Top - start.Bottom, start.Top - box.Bottom))
                : Math.Max(0, Math.Max(box.Left - start.Right, start.Left - box.Right));
            var apart = Middle(box) - Middle(start);
            return Along(box) + aside * between + slightly * MathF.Abs(way.X != 0 ? apart.Y : apart.X);
        }
    }

    /// <summary>To the first that lies in front. In a sheet where keys have been before, they go on from there.</summary>
    static void LeadIn()
    {
        var inFront = choices.FindAll(static choice => Front is not { IsLive: true } front || choice.Node.IsBelow(front));
        if (inFront.Count == 0)
            inFront = choices;
        if (inFront.Count == 0)
            return;
        bool isBack = IsLed && ledIn is { IsLive: true } && inFront.Exists(static choice => choice.Node.IsBelow(ledIn!));
        // What closes a sheet stands first in it, and is wanted last.
        LeadTo(isBack ? inFront.MinBy(static choice => Vector2.Distance(Middle(PlaceOf(choice)), Point))!
            : inFront.Find(static choice => (choice as Selectable)?.Style != Styles.Find("close")) ?? inFront[0]);
    }

    static void LeadTo(Component choice)
    {
        if (choice.Node.GetAbove<ScrollView>() is { } view && !Holds(view.Viewport.CanvasBox, choice.Rect.CanvasBox))
            view.Reveal(choice.Rect);
        LeadTo(choice, Middle(PlaceOf(choice)));
    }

    /// <summary>
    /// By a page or to an end of the list in which something is chosen, or of the first one in front. The mark stays where it is on the screen.
    /// </summary>
    static void Turn(Key key)
    {
        FindChoices();
        var from = Focused ?? choices.Find(static choice => ViewOf(choice) is not null && (Front is not { IsLive: true } front || choice.Node.IsBelow(front)));
        if (from is null || ViewOf(from) is not { } view)
            return;
        var box = view.Viewport.CanvasBox;
        var place = Focused is { } focused ? Middle(PlaceOf(focused)) : new(box.Left, box.Top);
        if (key is Key.Home or Key.End)
            view.VerticalPosition = key == Key.Home ? 1 : 0;
        else
            view.TurnPage(key == Key.PageUp ? -1 : 1);
        if (key is Key.Home or Key.PageUp && view.VerticalPosition == 1)
            place.Y = box.Top;
        else if (view.IsAtEnd)
            place.Y = box.Bottom;
        sought = (view.Node, place);
    }

    static void LeadInto(Node part, Vector2? near)
    {
        sought = null;
        FindChoices();
        var there = choices.FindAll(choice => choice.Node.IsBelow(part));
        if (there.Count > 0)
            LeadTo(near is { } place ? there.MinBy(choice => Vector2.Distance(Middle(PlaceOf(choice)), place))! : there[0]);
    }

    static ScrollView? ViewOf(Component part) => part.Node.GetAbove<ScrollView>();

    static void FindChoices()
    {
        choices.Clear();
        Collect(Stage.Root);

        static void Collect(Node node)
        {
            if (!node.Active)
                return;
            foreach (var c in node.Components)
                if (c is IFocus { CanFocus: true } && c.Enabled && IsInFront(c))
                    choices.Add(c);
            foreach (var child in node.Children)
                Collect(child);
        }
    }

    /// <summary>It can be seen, or its list can be turned to it.</summary>
    static bool IsInFront(Component c)
    {
        var place = PlaceOf(c);
        // What fills the screen only catches clicks.
        if (Answering(c.Node) != c.Node || place.Width >= Stage.Size.X)
            return false;
        if (ViewOf(c) is { } view && !Contains(view.Viewport.CanvasBox, Middle(place)))
            return view.Content.CanvasBox.IntersectsWith(place) && IsSeen(view.Viewport, Middle(view.Viewport.CanvasBox));
        return IsSeen(c.Rect, Middle(place));

        static bool IsSeen(RectNode rect, Vector2 point) => Stage.Hit(point)?.Node.IsBelow(rect) == true;
    }

    /// <summary>Where the mark is; nothing while the hand uses the pointer.</summary>
    internal static SKRect Marked => IsLed && Focused is { IsLive: true } led ? PlaceOf(led) : default;

    static SKRect PlaceOf(Component c) => ((IFocus)c).Place ?? c.Rect.CanvasBox;

    static Vector2 Middle(SKRect box) => new(box.MidX, box.MidY);

    static bool Contains(SKRect box, Vector2 point) => box.Contains(point.X, point.Y);

    static bool Holds(SKRect box, SKRect other) => other.Top >= box.Top - 1 && other.Bottom <= box.Bottom + 1;

    static void ResetKeys()
    {
        Focused = null;
        Front = ledIn = null;
        sought = null;
        IsLed = false;
        KeyDown = null;
        choices.Clear();
    }
}
