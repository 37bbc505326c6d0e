namespace Songfeng.Engine;

public static partial class EventSystem
{
    static readonly List<Component> choices = [];

    /// <summary>The component that gets the keys first; an <see cref="IFocus"/>.</summary>
    public static Component? Focused { get; private set; }

    /// <summary>A key that the focused component had no use for, once: whoever holds it doesn't want windows that open and close.</summary>
    public static event Action<InputEvent>? KeyDown;

    public static void Focus(Component? component)
    {
        if (component == Focused)
            return;
        var before = Focused;
        Focused = component;
        if (before is { IsDestroyed: false })
            ((IFocus)before).OnFocus(gained: false);
        if (Focused == component)
            (component as IFocus)?.OnFocus(gained: true);
    }

    static void TakeKey(in InputEvent e)
    {
        if (Focused is { IsLive: false })
            Focus(null);
        if (Focused is IFocus focus && focus.OnKey(e) || e.Kind != InputKind.KeyDown)
            return;
        if (e.Key == Key.Tab)
            FocusNext(backwards: (e.Mods & KeyMods.Shift) != 0);
        else if (!e.IsHeld)
            KeyDown?.Invoke(e);
    }

    /// <summary>On to the next component, in the order of the tree, that can be seen and reached.</summary>
    static void FocusNext(bool backwards)
    {
        choices.Clear();
        Collect(Stage.Root);
        if (choices.Count == 0)
            return;
        int at = Focused is null ? -1 : choices.IndexOf(Focused);
        int to = at < 0 ? (backwards ? choices.Count - 1 : 0) : (at + (backwards ? -1 : 1) + choices.Count) % choices.Count;
        Focus(choices[to]);

        static void Collect(Node node)
        {
            if (!node.Active)
                return;
            foreach (var c in node.Components)
                if (c is IFocus { CanFocus: true } && c.Enabled && IsReachable(c.Rect))
                    choices.Add(c);
            foreach (var child in node.Children)
                Collect(child);
        }

        static bool IsReachable(RectNode rect)
        {
            var box = rect.CanvasBox;
            return Answering(rect) == rect && Stage.Hit(new(box.MidX, box.MidY))?.Node.IsBelow(rect) == true;
        }
    }

    static void ResetKeys()
    {
        Focused = null;
        KeyDown = null;
        choices.Clear();
    }
}
