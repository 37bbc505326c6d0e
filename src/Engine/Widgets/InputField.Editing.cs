using System.Numerics;

namespace Songfeng.Engine;

public sealed partial class InputField
{
    int caret, anchor;

    void SelectAll() => Select(0, text.Length);

    public override void OnPointerDown(in PointerEvent e)
    {
        base.OnPointerDown(e);
        // What is being composed isn't in the text yet, so there is no place in it.
        if (e.Button != PointerButton.Left || !IsUsable || composing != "")
            return;
        Focus();
        if (e.Clicks > 1)
            SelectAll();
        else
            MoveTo(IndexAt(e.Point), select: false);
    }

    /// <summary>Nothing more than the press did; but the click must not reach what lies around.</summary>
    public void OnPointerClick(in PointerEvent e) { }

    public void OnDrag(in PointerEvent e)
    {
        if (IsFocused && composing == "")
            MoveTo(IndexAt(e.Point), select: true);
    }

    public override bool OnKey(in InputEvent e)
    {
        if (!IsUsable)
            return false;
        switch (e.Kind)
        {
            case InputKind.Text:
                composing = "";
                Insert(e.Text ?? "");
                return true;
            case InputKind.Composition:
                if (composing == "" && !string.IsNullOrEmpty(e.Text))
                    Insert("");
                composing = e.Text ?? "";
                ShowText();
                return true;
            case InputKind.KeyDown when composing != "":
                return true;
            case InputKind.KeyDown:
                bool shift = (e.Mods & KeyMods.Shift) != 0;
                return (e.Mods & KeyMods.Control) != 0 ? OnCommand(e.Key, shift) : OnEditKey(e.Key, shift);
            default:
                return false;
        }
    }

    bool OnEditKey(Key key, bool shift)
    {
        switch (key)
        {
            case Key.Left:
                MoveTo(caret != anchor && !shift ? Math.Min(caret, anchor) : Step(caret, -1), shift);
                return true;
            case Key.Right:
                MoveTo(caret != anchor && !shift ? Math.Max(caret, anchor) : Step(caret, 1), shift);
                return true;
            case Key.Up or Key.Down when lines != FieldLines.Single:
                var box = shown!.Arrangement.CaretAt(caret);
                MoveTo(shown.Arrangement.IndexAt(new(box.Left, key == Key.Up ? box.Top - 1 : box.Bottom + 1)), shift);
                return true;
            // Whoever has come here with keys goes on with them.
            case Key.Up or Key.Down when EventSystem.IsLed:
                return false;
            case Key.Home or Key.Up:
                MoveTo(0, shift);
                return true;
            case Key.End or Key.Down:
                MoveTo(text.Length, shift);
                return true;
            case Key.Backspace or Key.Delete:
                if (caret == anchor)
                    caret = Step(caret, key == Key.Delete ? 1 : -1);
                Insert("");
                return true;
            case Key.Enter when lines == FieldLines.Multi:
                Insert("\n");
                return true;
            case Key.Enter:
                Submit.Raise(text);
                if (IsFocused)
                    EventSystem.Focus(null);
                return true;
            case Key.Escape:
                Set(before, notify: true);
                WasCancelled = true;
                EventSystem.Focus(null);
                return true;
            default:
                // What writes something comes as text besides, and must not be a short cut of the game.
                return key != Key.Tab && key >= Key.Space;
        }
    }

    bool OnCommand(Key key, bool shift)
    {
        string chosen = text[Math.Min(caret, anchor)..Math.Max(caret, anchor)];
        switch (key)
        {
            case Key.A:
                SelectAll();
                return true;
            case Key.C or Key.X:
                if (chosen == "")
                    return true;
                Host.Current.Clipboard = chosen;
                if (key == Key.X)
                    Insert("");
                return true;
            case Key.V:
                Insert(Host.Current.Clipboard);
                return true;
            // Small keyboards have no other key for the beginning and the end.
            case Key.Left or Key.Right:
                return OnEditKey(key == Key.Left ? Key.Home : Key.End, shift);
            default:
                return false;
        }
    }

    /// <summary>Puts this in the place of what is selected.</summary>
    void Insert(string piece)
    {
        int from = Math.Min(caret, anchor), to = Math.Max(caret, anchor);
        int room = limit > 0 ? limit - (text.Length - (to - from)) : 0;
        piece = limit > 0 && room <= 0 ? "" : Allowed(piece, room);
        string now = string.Concat(text.AsSpan(0, from), piece, text.AsSpan(to));
        caret = anchor = from + piece.Length;
        bool changes = now != text;
        text = now;
        ShowText();
        if (changes)
            ValueChanged.Raise(text);
    }

    void Select(int from, int to)
    {
        anchor = from;
        caret = to;
        ShowText();
    }

    void MoveTo(int at, bool select)
    {
        caret = at;
        if (!select)
            anchor = at;
        ShowCaret();
    }

    int IndexAt(Vector2 canvasPoint) => shown!.Arrangement.IndexAt(shown.Rect.FromCorner(canvasPoint));

    /// <summary>One character on; a rare one takes two places.</summary>
    int Step(int at, int way)
    {
        at = Math.Clamp(at + way, 0, text.Length);
        return at > 0 && at < text.Length && char.IsLowSurrogate(text[at]) ? at + way : at;
    }
}
