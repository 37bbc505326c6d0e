using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

public enum WidgetState : byte
{
    Normal,
    Hover,
    Pressed,
    Disabled,
    Selected,
}

/// <summary>A picture, "" for none, and the colour of the text on it, null to leave the text as it is.</summary>
public readonly record struct StateLook(string Picture, SKColor? Text);

/// <summary>How a widget looks in each of its states.</summary>
public sealed record Style(StateLook Normal, StateLook Hover, StateLook Pressed, StateLook Disabled, StateLook Selected)
{
    /// <summary>Canvas units by which the text goes down with a pressed widget.</summary>
    public float Sink { get; init; }

    /// <summary>Canvas units by which the text rises with the picture under the pointer.</summary>
    public float Lift { get; init; }

    /// <summary>The size of a picture that stands at the left of the widget, before its text; null if it fills the widget.</summary>
    public Vector2? Box { get; init; }

    public StateLook this[WidgetState state] => state switch
    {
        WidgetState.Hover => Hover,
        WidgetState.Pressed => Pressed,
        WidgetState.Disabled => Disabled,
        WidgetState.Selected => Selected,
        _ => Normal,
    };
}

/// <summary>All styles by the names that panel files use.</summary>
public static class Styles
{
    static readonly SKColor black = new(0xFF26221E), soft = new(0xFF5C5248), cinnabar = new(0xFFA93A28),
        cinnabarDeep = new(0xFF7D2A1D), faint = new(0xFF756B5C), pale = new(0xFFF7ECD4), white = new(0xFFFDF3E0), brown = new(0xFF5A4E40);

    static readonly Dictionary<string, Style> all = new()
    {
        ["button"] = Full("ui_button", black, cinnabarDeep, black, faint, pale) with { Sink = 3 },
        ["main"] = Full("ui_main", white, white, white, cinnabarDeep, white) with { Sink = 3 },
        ["tool"] = Full("ui_tool", null, null, null, null, null),
        ["close"] = Full("ui_close", null, null, null, null, null),
        ["behind"] = Full("ui_close", null, null, null, null, null) with { Normal = new("ui_close_disabled", null) },
        ["tab"] = Full("ui_tab", brown, cinnabarDeep, cinnabarDeep, faint, cinnabarDeep),
        ["slip"] = Full("ui_slip", brown, cinnabarDeep, cinnabarDeep, faint, white),
        ["check"] = Full("ui_check", black, cinnabarDeep, black, faint, black) with { Box = new(32, 32) },
        ["switch"] = Full("ui_switch", black, cinnabarDeep, black, faint, black) with { Box = new(66, 32) },
        ["move"] = Full("ui_move", black, cinnabarDeep, cinnabarDeep, faint, black) with { Lift = 12 },
        ["stamp"] = Full("ui_stamp", soft, cinnabarDeep, cinnabarDeep, faint, white),
        ["sign"] = Full("ui_sign", black, cinnabarDeep, cinnabarDeep, faint, cinnabarDeep),
        ["farsign"] = Full("ui_farsign", black, cinnabarDeep, cinnabarDeep, faint, cinnabarDeep),
        ["input"] = Full("ui_input", null, null, null, null, null),
        ["dropdown"] = Full("ui_dropdown", black, cinnabarDeep, black, faint, black),
        ["bead"] = Full("ui_bead", null, null, null, null, null),
        ["bamboo"] = Full("ui_bamboo", null, null, null, null, null),
        ["row"] = Row(null, null),
        ["menu"] = Row(black, cinnabarDeep),
        ["words"] = new(new("", cinnabar), new("", cinnabarDeep), new("", cinnabarDeep), new("", faint), new("", cinnabar)),
        ["bare"] = new(default, default, default, default, default),
    };

    public static IEnumerable<string> Names => all.Keys;

    /// <summary>Null, and one line in the log, if there is none of this name.</summary>
    public static Style? Find(string name)
    {
        if (all.TryGetValue(name, out var style))
            return style;
        Log.ErrorOnce($"There is no style '{name}'.");
        return null;
    }

    /// <summary>A picture for every state, called after it.</summary>
    static Style Full(string picture, SKColor? normal, SKColor? hover, SKColor? pressed, SKColor? disabled, SKColor? selected) => new(
        new(picture + "_normal", normal), new(picture + "_hover", hover), new(picture + "_pressed", pressed),
        new(picture + "_disabled", disabled), new(picture + "_selected", selected));

    /// <summary>A brush stroke behind the chosen row and a weaker one under the pointer.</summary>
    static Style Row(SKColor? text, SKColor? selected) => new(
        new("", text), new("ui_row_hover", text), new("ui_row_hover", text), new("", text is null ? null : faint), new("ui_row_selected", selected));
}
