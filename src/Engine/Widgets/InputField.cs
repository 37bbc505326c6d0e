using System.Text;
using SkiaSharp;

namespace Songfeng.Engine;

public enum FieldLines : byte
{
    /// <summary>Enter ends the edit.</summary>
    Single,
    /// <summary>Long texts wrap, Enter ends the edit.</summary>
    WrappedSubmit,
    /// <summary>Enter begins a new line.</summary>
    Multi,
}

/// <summary>Takes a text from the player. Parts: "Text Area/Text", "Text Area/Placeholder".</summary>
public sealed partial class InputField : Selectable, IPointerClick, IDrag
{
    static readonly SKColor hint = new(0xFF756B5C);

    string text = "", before = "", composing = "";
    int limit;
    FieldLines lines;
    Label? shown, placeholder;
    FieldMarks? marks;
    Button? clear;

    /// <summary>At every change, by the player or by code.</summary>
    public Signal<string> ValueChanged { get; private set; } = new();

    /// <summary>The player is done, by Enter, Esc or a click elsewhere.</summary>
    public Signal<string> EndEdit { get; private set; } = new();

    /// <summary>The player pressed Enter; comes before <see cref="EndEdit"/>.</summary>
    public Signal<string> Submit { get; private set; } = new();

    public string Text { get => text; set => Set(value, notify: true); }

    /// <summary>The most characters that it takes; 0 for any number.</summary>
    public int Limit
    {
        get => limit;
        set
        {
            limit = value;
            Set(text, notify: true);
        }
    }

    public FieldLines Lines
    {
        get => lines;
        set
        {
            lines = value;
            Build();
        }
    }

    /// <summary>Shown while there is no text.</summary>
    public string Placeholder
    {
        get => placeholder?.Text ?? "";
        set
        {
            Build();
            placeholder!.Text = value;
        }
    }

    /// <summary>Whether a cross at its end empties it. Part: "ClearBtn".</summary>
    public bool CanClear { get; set; }

    public bool IsFocused => EventSystem.Focused == this;

    /// <summary>The last edit ended with Esc, and the text is again what it was before.</summary>
    public bool WasCancelled { get; private set; }

    public override bool CanFocus => IsUsable;

    public override Cursor Cursor => IsUsable ? Cursor.Text : Cursor.Arrow;

    public void SetQuietly(string value) => Set(value, notify: false);

    public void Focus() => EventSystem.Focus(this);

    public override void Build()
    {
        base.Build();
        bool single = lines == FieldLines.Single;
        var area = Node.Find("Text Area") as RectNode ?? new RectNode("Text Area", Node).Fill(16, single ? 0 : 10, 16, single ? 0 : 10);
        area.GetOrAdd<Clip>();
        marks = (area.Find("Marks") ?? new RectNode("Marks", area).Fill()).GetOrAdd<FieldMarks>();
        marks.Field = this;
        placeholder = Part("Placeholder");
        shown = Part("Text");
        if (CanClear && clear is null)
            MakeClearButton(area);

        Label Part(string name)
        {
            var label = area.Find(name)?.Get<Label>();
            if (label is null)
            {
                label = new RectNode(name, area).Fill().Add<Label>();
                label.Color = name == "Text" ? Label.Ink : hint;
            }
            label.Rich = false;
            label.Wrap = !single;
            label.Align = single ? Align.Left : Align.UpperLeft;
            return label;
        }
    }

    void MakeClearButton(RectNode area)
    {
        area.Fill(16, area.OffsetMin.Y, 48, area.OffsetMin.Y);
        var node = new RectNode("ClearBtn", Node) { AnchorMin = new(1, .5f), AnchorMax = new(1, .5f), Pivot = new(1, .5f) };
        node.Position = new(-8, 0);
        node.SizeDelta = new(36);
        new RectNode("Icon", node).Fill(8, 8, 8, 8).Add(new Image { Sprite = "icon_cross" });
        clear = node.Add<Button>();
        clear.Click.AddLasting(Empty);
    }

    /// <summary>To write anew, or to see everything that a search had hidden.</summary>
    void Empty() => Text = "";

    public override void OnFocus(bool gained)
    {
        base.OnFocus(gained);
        composing = "";
        if (gained)
        {
            before = text;
            WasCancelled = false;
            SelectAll();
            return;
        }
        Host.Current.Caret = null;
        caret = 0;
        anchor = 0;
        ShowText();
        EndEdit.Raise(text);
    }

    protected override bool IsChosen => IsFocused;

    protected internal override void OnCopied(CopyMap map)
    {
        ValueChanged = ValueChanged.Copy(map);
        EndEdit = EndEdit.Copy(map);
        Submit = Submit.Copy(map);
        shown = map.Of(shown);
        placeholder = map.Of(placeholder);
        marks = map.Of(marks);
        clear = map.Of(clear);
    }

    protected internal override void OnCreate()
    {
        base.OnCreate();
        ShowText();
    }

    void Set(string? value, bool notify)
    {
        value = Allowed(value ?? "", limit);
        if (text == value)
            return;
        text = value;
        caret = Math.Min(caret, text.Length);
        anchor = Math.Min(anchor, text.Length);
        ShowText();
        if (notify)
            ValueChanged.Raise(text);
    }

    /// <summary>Without what this field cannot hold, and no longer than the limit.</summary>
    string Allowed(string value, int most)
    {
        if (value.AsSpan().IndexOfAny('\r', '\t') >= 0 || lines != FieldLines.Multi && value.Contains('\n'))
        {
            var clean = new StringBuilder(value).Replace("\r", "").Replace('\t', ' ');
            value = (lines == FieldLines.Multi ? clean : clean.Replace('\n', ' ')).ToString();
        }
        if (most <= 0 || value.Length <= most)
            return value;
        return value[..(char.IsHighSurrogate(value[most - 1]) ? most - 1 : most)];
    }

    /// <summary>The text with what is still being composed at the caret.</summary>
    void ShowText()
    {
        if (shown is null)
            return;
        shown.Text = composing == "" ? text : text.Insert(caret, composing);
        placeholder!.Node.Active = shown.Text == "";
        if (clear is not null)
            clear.Node.Active = text != "";
        ShowCaret();
    }

    /// <summary>Moves the text so that the caret shows, and tells the input method where it is.</summary>
    void ShowCaret()
    {
        if (shown is not { IsLive: true })
            return;
        var area = (RectNode)shown.Node.Parent!;
        var place = shown.Rect;
        var box = IsFocused ? shown.Arrangement.CaretAt(caret + composing.Length) : default;
        float left = place.OffsetMin.X, down = -place.OffsetMax.Y;
        if (lines == FieldLines.Single)
            left = IsFocused ? Math.Clamp(left, -box.Left, Math.Max(-box.Left, Math.Min(0, area.Width - 3 - box.Left))) : 0;
        else
            down = IsFocused ? Math.Clamp(down, Math.Min(0, -box.Top), Math.Max(-box.Top, area.Height - box.Bottom)) : 0;
        (place.OffsetMin, place.OffsetMax) = (new(left, -down), new(left, -down));
        marks!.Restart();
        if (!IsFocused)
            return;
        box.Offset(place.CanvasBox.Left, place.CanvasBox.Top);
        Host.Current.Caret = box;
    }

    /// <summary>Caret, selection and the line under what is being composed.</summary>
    sealed class FieldMarks : Graphic
    {
        const float Blink = .53f, CaretWidth = 2;

        static readonly SKColor selection = new(0x4CC9552F), caretColor = new(0xFFA93A28);

        float time;
        bool caretShows;

        public InputField Field { get; set; } = null!;

        public void Restart()
        {
            time = 0;
            caretShows = true;
            Changed();
        }

        protected internal override void OnCopied(CopyMap map) => Field = map.Of(Field);

        protected internal override void OnUpdate()
        {
            if (!Field.IsFocused || (time += Clock.UnscaledDelta) < Blink)
                return;
            time = 0;
            caretShows = !caretShows;
            Changed();
        }

        protected internal override void Draw(in Pen pen)
        {
            if (!Field.IsFocused)
                return;
            var text = Field.shown!;
            var shift = text.Rect.CanvasBox.Location - Rect.CanvasBox.Location;
            int from = Math.Min(Field.caret, Field.anchor), to = Math.Max(Field.caret, Field.anchor), composed = Field.composing.Length;
            if (composed > 0)
                Mark(pen, text, shift, Field.caret, Field.caret + composed, caretColor, underline: true);
            else if (from < to)
                Mark(pen, text, shift, from, to, selection, underline: false);
            if (!caretShows)
                return;
            var box = text.Arrangement.CaretAt(Field.caret + composed);
            float inset = box.Height * .14f;
            Fill(pen, new(box.Left + shift.X, box.Top + shift.Y + inset, box.Left + shift.X + CaretWidth, box.Bottom + shift.Y - inset), caretColor);
        }

        static void Mark(in Pen pen, Label text, SKPoint shift, int from, int to, SKColor color, bool underline)
        {
            foreach (ref readonly var line in text.Arrangement.Lines)
            {
                int first = Math.Max(from, line.At), end = Math.Min(to, line.EndAt);
                if (first >= end)
                    continue;
                float left = text.Arrangement.CaretAt(first).Left, right = text.Arrangement.EndOf(end, line);
                var box = new SKRect(left, line.Top + line.Height * .1f, right, line.Top + line.Height * .9f);
                if (underline)
                    box.Top = box.Bottom - 2;
                box.Offset(shift);
                Fill(pen, box, color);
            }
        }

        static void Fill(in Pen pen, SKRect box, SKColor color)
        {
            float left = pen.Box.Left + MathF.Round(box.Left * pen.Scale), top = pen.Box.Top + MathF.Round(box.Top * pen.Scale);
            float width = MathF.Max(1, MathF.Round(box.Width * pen.Scale)), height = MathF.Max(1, MathF.Round(box.Height * pen.Scale));
            pen.Canvas.DrawRect(SKRect.Create(left, top, width, height), pen.Paint(color));
        }
    }
}
