namespace Songfeng.Art.Controls;

/// <summary>The states of a widget, as its picture's name ends.</summary>
enum State
{
    Normal,
    Hover,
    Pressed,
    Disabled,
    Selected,
}

/// <summary>
/// Frames and controls of the interface: "ui_" and what they are. Text is written over them by the widgets. Most are
/// painted at the size of their widget; ragged edges follow from that size, so a widget always looks the same.
/// </summary>
sealed class ControlPictures : IPictureFamily
{
    /// <summary>Paints a rectangle; the seed decides how the brush trembles.</summary>
    delegate void Brushed(SKCanvas c, SKRect r, int seed);

    readonly record struct Entry(PictureInfo Info, Brushed Draw);

    readonly Dictionary<string, Entry> all = [];

    public static ControlPictures Pictures { get; } = new();

    ControlPictures()
    {
        AnySize("panel", 44, Sheets.Panel);
        AnySize("board", 20, Sheets.Board);
        AnySize("note", 20, Sheets.Note);
        AnySize("log", 20, Sheets.Note);
        AnySize("tail", 4, Sheets.Tail);
        AnySize("menu", 20, Sheets.Note);
        AnySize("tooltip", 34, Sheets.Tooltip);
        AnySize("topbar", 14, Sheets.TopBar);
        AnySize("clock", 20, Sheets.Clock);
        AnySize("cord", 4, Buttons.Cord);
        AnySize("radar", 4, Charts.Radar);
        AnySize("head", 4, static (c, r, seed) => Marks.HeadFrame(c, r, seed, on: false));
        AnySize("head_selected", 4, static (c, r, seed) => Marks.HeadFrame(c, r, seed, on: true));
        AnySize("underline", 4, Marks.Underline);
        AnySize("divider", 4, Marks.Divider);
        AnySize("heading", 2, Marks.Heading);
        AnySize("row_hover", 2, Marks.RowHover);
        AnySize("row_selected", 2, Marks.RowSelected);

        States("button", 14, Buttons.Plain);
        States("main", 14, Buttons.Main);
        States("tab", 4, Buttons.Tab);
        States("slip", 12, Buttons.Slip);
        States("move", 20, Buttons.Move);
        States("sign", 32, Buttons.Sign);
        States("farsign", 32, Buttons.FarSign);
        States("tool", 104, 104, 20, Buttons.Tool);
        States("close", 56, 56, 4, Buttons.Close);
        States("check", 32, 32, 14, Fields.Check);
        States("stamp", 2, Fields.Stamp);
        States("switch", 66, 32, 4, Fields.Switch);
        States("input", 4, Fields.Input);
        States("dropdown", 14, Fields.Dropdown);
        States("bead", 34, 34, 4, Fields.Bead);
        States("bamboo", 4, Fields.Bamboo);

        AnySize("scroll_track", 2, Fields.ScrollTrack);
        AnySize("slider_track", 6, Fields.SliderTrack);
        AnySize("slider_fill", 6, Fields.SliderFill);
        AnySize("bar", 3, Bars.Track);
        foreach (var (name, color) in Bars.Colours)
            AnySize("bar_" + name, 0, (c, r, _) => Bars.Fill(c, r, color));
        AnySize("brushbar", 2, Bars.BrushTrack);
        AnySize("brushbar_fill", 2, Bars.BrushFill);

        for (int quality = 0; quality < Brush.Palette.Quality.Length; quality++)
        {
            int q = quality;
            AnySize($"slot_{q}", 4, (c, r, seed) => Marks.Slot(c, r, seed, q));
        }
        AnySize("slot_selected", 6, Marks.SlotSelected);
        AnySize("portrait", 12, Marks.PortraitFrame);
        foreach (var (name, color) in Marks.ChipColours)
            AnySize("chip_" + name, 3, (c, r, seed) => Marks.Chip(c, r, seed, color));
        AnySize("seal", 2, Marks.Seal);
        AnySize("planks", 34, Boards.Planks);
        AnySize("bill", 16, Boards.Bill);
        AnySize("felt", 24, Boards.Felt);
        Fixed("scale_stand", 120, 300, 20, Scales.Stand);
        Fixed("scale_beam", 400, 44, 12, Scales.Beam);
        Fixed("scale_pan", 210, 240, 16, Scales.Pan);
        AnySize("feet", 4, Marks.Feet);
        AnySize("tag", 8, Tags.Plain);
        AnySize("tag_locked", 8, Tags.Locked);
        AnySize("tag_known", 8, Tags.Known);
        AnySize("tag_progress", 0, Tags.Progress);
        AnySize("tag_ring", 14, Tags.Ring);
        AnySize("forge_track", 4, ForgeMarks.Track);
        AnySize("forge_ticks", 6, ForgeMarks.Ticks);
        AnySize("forge_next", 16, ForgeMarks.Next);
        AnySize("forge_heat", 4, ForgeMarks.HeatScale);
        Fixed("badge", 28, 28, 1, static (c, r, _) => Marks.Badge(c, r, on: true));
        Fixed("badge_off", 28, 28, 1, static (c, r, _) => Marks.Badge(c, r, on: false));
        Fixed("arrow", 24, 24, 2, Marks.Arrow);
    }

    public IEnumerable<string> Names => all.Keys;

    public PictureInfo? Find(string name) => all.TryGetValue(name, out var entry) ? entry.Info : null;

    public void Paint(SKCanvas canvas, string name, float width, float height) =>
        all[name].Draw(canvas, new(0, 0, width, height), (int)(width * 7 + height * 13) % 97 + 1);

    void AnySize(string name, float bleed, Brushed draw) => all.Add("ui_" + name, new(new(0, 0, bleed, AnySize: true), draw));

    void Fixed(string name, float width, float height, float bleed, Brushed draw) =>
        all.Add("ui_" + name, new(new(width, height, bleed), draw));

    void States(string name, float bleed, Action<SKCanvas, SKRect, int, State> draw)
    {
        foreach (var state in Enum.GetValues<State>())
            AnySize($"{name}_{state.ToString().ToLowerInvariant()}", bleed, (c, r, seed) => draw(c, r, seed, state));
    }

    void States(string name, float width, float height, float bleed, Action<SKCanvas, SKRect, int, State> draw)
    {
        foreach (var state in Enum.GetValues<State>())
            Fixed($"{name}_{state.ToString().ToLowerInvariant()}", width, height, bleed, (c, r, seed) => draw(c, r, seed, state));
    }
}
