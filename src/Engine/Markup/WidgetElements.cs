/*
 * Maps the element names of the markup to the engine's widgets and their attributes; Markup copies
 * the table into its own and adds "node". For one element the reader calls Create, which adds the
 * widget and runs the prepare step, then the setters in the order of the attributes, then reads
 * the children, and last runs the complete step. Defaults such as a slider's style therefore
 * belong in prepare, and whatever needs finished attributes or children belongs in complete. The
 * Element objects are shared by all nodes of their kind, so the setters work only on the widget
 * handed to them.
 */
using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>The elements of the engine's own widgets.</summary>
static class WidgetElements
{
    /// <summary>
    /// A widget's own attributes are tried before those of Placement and hide them: "size" on a
    /// text sets the label's size, not the rectangle's, and "fill" on a bar names a picture instead
    /// of stretching it. Such a rectangle can still get its size from "at" with four numbers, as in
    /// "10 20 300 40". The image settles its missing sprite only on completion, because the choice
    /// depends on the colour, and "sprite" and "color" may come in either order.
    /// </summary>
    public static readonly Dictionary<string, Element> All = new()
    {
        ["image"] = new Element<Image>(complete: static i => i.Sprite ??= i.Color == SKColors.White ? "" : null)
        {
            { "sprite", static (i, v) => i.Sprite = v },
            { "color", static (i, v) => i.Color = Values.Color(v) },
            { "pointer", static (i, v) => i.TakesPointer = Values.Flag(v) },
            {
                "backdrop", static (i, v) =>
                {
                    // "false" adds nothing, but any other word than the two flags still stops the
                    // reading with an error.
                    if (Values.Flag(v))
                        i.Node.Add<Backdrop>();
                }
            },
        },
        ["text"] = new Element<Label>
        {
            { "text", static (l, v) => l.Text = Markup.Text(v) },
            { "size", static (l, v) => l.Size = Values.Number(v) },
            { "bold", static (l, v) => l.Bold = Values.Flag(v) },
            { "color", static (l, v) => l.Color = Values.Color(v) },
            { "align", static (l, v) => l.Align = Values.Name<Align>(v) },
            { "wrap", static (l, v) => l.Wrap = Values.Flag(v) },
            { "overflow", static (l, v) => l.Overflow = Values.Name<Overflow>(v) },
            { "vertical", static (l, v) => l.Vertical = Values.Flag(v) },
            { "line-height", static (l, v) => l.LineHeight = Values.Number(v) },
            { "pitch", static (l, v) => l.Pitch = Values.Number(v) },
            { "spread", static (l, v) => l.Spread = Values.Flag(v) },
            { "halo", static (l, v) => l.Halo = Values.Number(v) },
            { "halo-color", static (l, v) => l.HaloColor = Values.Color(v) },
            { "rich", static (l, v) => l.Rich = Values.Flag(v) },
            { "pointer", static (l, v) => l.TakesPointer = Values.Flag(v) },
        },
        ["button"] = new Element<Button>(complete: static b => b.Build())
        {
            { "style", SetStyle },
            { "text", SetCaption },
            { "text-size", static (b, v) => CaptionOf(b).Size = Values.Number(v) },
            { "refusal", static (b, v) => b.Refusal = v.Length > 0 ? Markup.Text(v) : null },
            { "scene", ChangeScene },
        },
        ["toggle"] = new Element<Toggle>(complete: CompleteToggle)
        {
            { "style", SetStyle },
            { "text", SetCaption },
            { "text-size", static (t, v) => CaptionOf(t).Size = Values.Number(v) },
            { "on", static (t, v) => t.SetQuietly(Values.Flag(v)) },
        },
        // The toggles inside, however deep, shut each other off.
        ["toggles"] = new Element<ToggleGroup> { { "allow-off", static (g, v) => g.AllowOff = Values.Flag(v) } },
        ["slider"] = new Element<Slider>(static s => s.Style = Styles.Find("bead"), static s => s.Build())
        {
            { "min", static (s, v) => s.Min = Values.Number(v) },
            { "max", static (s, v) => s.Max = Values.Number(v) },
            { "whole", static (s, v) => s.WholeNumbers = Values.Flag(v) },
            { "value", static (s, v) => s.SetQuietly(Values.Number(v)) },
        },
        ["dropdown"] = new Element<Dropdown>(static d => d.Style = Styles.Find("dropdown"), static d => d.Build())
        {
            { "style", SetStyle },
            { "options", static (d, v) => d.SetOptions(v.Split('|').Select(Markup.Text)) },
        },
        ["input"] = new Element<InputField>(static i => i.Style = Styles.Find("input"), static i => i.Build())
        {
            { "limit", static (i, v) => i.Limit = (int)Values.Number(v) },
            { "lines", static (i, v) => i.Lines = Values.Name<FieldLines>(v) },
            { "placeholder", static (i, v) => i.Placeholder = Markup.Text(v) },
            { "clear", static (i, v) => i.CanClear = Values.Flag(v) },
        },
        ["bar"] = new Element<ProgressBar>(complete: static b => b.Build())
        {
            { "fill", static (b, v) => b.FillPicture = v },
            { "value", static (b, v) => b.Set(Values.Number(v)) },
            {
                "brushed", static (b, v) =>
                {
                    // Only "true" does anything here, and it does so before Build, which waits for
                    // the complete step.
                    if (Values.Flag(v))
                        b.MakeBrushed();
                }
            },
        },
        ["radar"] = new Element<Radar>
        {
            { "values", static (r, v) => r.Values = Values.Numbers(v, v.Split(' ').Length) },
            { "most", static (r, v) => r.Most = Values.Number(v) },
        },
        // What it holds stands below each other and may be as high as it likes.
        ["scroll"] = new Element<ScrollView>(complete: CompleteScroll)
        {
            { "horizontal", static (s, v) => s.Horizontal = Values.Flag(v) },
            { "vertical", static (s, v) => s.Vertical = Values.Flag(v) },
        },
        // A list of any length: the first child is the cell, of which only those that show exist.
        ["list"] = new Element<ItemList>(static l => l.Node.Add<ScrollView>(), CompleteList)
        {
            { "spacing", static (l, v) => l.Spacing = v.Contains(' ') ? Values.Pair(v) : new Vector2(Values.Number(v)) },
            { "padding", static (l, v) => l.Padding = Edges(v) },
            { "columns", static (l, v) => l.CellsInLine = (int)Values.Number(v) },
        },
        ["row"] = Box<Row>().With("stretch", static (r, v) => r.Stretch = Values.Flag(v)),
        ["column"] = Box<Column>().With("stretch", static (c, v) => c.Stretch = Values.Flag(v)),
        ["grid"] = Box<Grid>()
            .With("cell", static (g, v) => g.Cell = Values.Pair(v))
            .With("columns", static (g, v) => g.Columns = (int)Values.Number(v)),
    };

    /// <summary>
    /// Makes a new Element at each call, so what With adds for a row does not turn up on a column
    /// or grid. A blank in "spacing" decides how it is read: "8" gives 8 both across and down, "8
    /// 4" gives 8 across and 4 down.
    /// </summary>
    static Element<T> Box<T>() where T : BoxLayout, new() => new()
    {
        { "spacing", static (b, v) => b.Spacing = v.Contains(' ') ? Values.Pair(v) : new Vector2(Values.Number(v)) },
        { "padding", static (b, v) => b.Padding = Edges(v) },
        { "align", static (b, v) => b.Align = Values.Name<Align>(v) },
    };

    /// <summary>One number for all four sides, or: left top right bottom.</summary>
    static Edges Edges(string text) =>
        text.Contains(' ') && Values.Numbers(text, 4) is var n ? new(n[0], n[1], n[2], n[3]) : new(Values.Number(text));

    /// <summary>
    /// Find gives null for an unknown name, and the exception lets the reader name file and line.
    /// For a dropdown this replaces the style set in its prepare step, since attributes are read
    /// later.
    /// </summary>
    static void SetStyle(Selectable widget, string name) =>
        widget.Style = Styles.Find(name) ?? throw new FormatException($"there is no style '{name}'");

    /// <summary>
    /// The label is made on demand, when widget.Caption is null, so a widget with neither "text"
    /// nor "text-size" gets none from here. Text beginning with "@" is looked up through
    /// Markup.TextOf.
    /// </summary>
    static void SetCaption(Selectable widget, string text) => CaptionOf(widget).Text = Markup.Text(text);

    /// <summary>The text on a button is a child "Text", where code looks for it.</summary>
    static Label CaptionOf(Selectable widget) => widget.Caption
        ?? new RectNode("Text", widget.Node).Fill().Add(new Label { Size = 28, Bold = true, Align = Align.Middle });

    /// <summary>A click leads into the scene of this name.</summary>
    static void ChangeScene(Button button, string name)
    {
        // Asks for the component once merely to test the name, so that a misspelt scene fails
        // while the file is read and not at the first click.
        if (Markup.ComponentOf(name) is not SceneStart)
            throw new FormatException($"there is no scene '{name}'");
        // ComponentOf is asked again at every click instead of keeping the result of the test
        // above. The cast relies on it still giving a SceneStart for this name by then.
        button.Click.AddLasting(() => Scene.GoTo((SceneStart)Markup.ComponentOf(name)!));
    }

    /// <summary>
    /// Joins the toggle to its group. The group is already there although its own element is not
    /// complete yet, because a node gets its widget and attributes before its children are read.
    /// "on" has been applied earlier, before Group is set here.
    /// </summary>
    static void CompleteToggle(Toggle toggle)
    {
        toggle.Build();
        toggle.Group = toggle.Node.GetAbove<ToggleGroup>();
    }

    static void CompleteScroll(ScrollView view)
    {
        // Copied before Build, so that the list holds only the children from the file and not
        // nodes that Build may add, and so that the loop below does not walk a collection that
        // SetParent changes.
        var held = view.Node.Children.ToArray();
        view.Build();
        var column = view.Content.GetOrAdd<Column>();
        // Stretch and FitsWidth are set as opposites: with horizontal="true" the content grows as
        // wide as what it holds and the column does not stretch; with "false" it is the other way
        // round. "horizontal" has been read by now, so its final value counts.
        column.Stretch = !view.Horizontal;
        view.Content.GetOrAdd<Fitter>().FitsWidth = view.Horizontal;
        foreach (var child in held)
            child.SetParent(view.Content);
    }

    /// <summary>
    /// Does for a list what CompleteScroll does for a scroll, but adds no Column or Fitter to the
    /// content.
    /// </summary>
    static void CompleteList(ItemList list)
    {
        // Taken before Build for the same reason as in CompleteScroll: only the children from the
        // file, the cell first among them, are to move.
        var held = list.Node.Children.ToArray();
        // Never null here, because the prepare step of "list" has put a ScrollView on the same
        // node. It has to be built before its Content can take the children.
        list.View = list.Node.Get<ScrollView>()!;
        list.View.Build();
        foreach (var child in held)
            child.SetParent(list.View.Content);
    }
}
