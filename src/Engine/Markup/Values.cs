/*
 * Turns attribute text into numbers, flags, colours and enum values, and throws FormatException
 * for text it refuses, which Markup turns into a MarkupException with file and line and
 * Bindings.Apply reports as a problem.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Songfeng.Engine;

/// <summary>Reads the values of attributes.</summary>
public static class Values
{
    /// <summary>
    /// The invariant culture makes "1.5" read alike on every system; "1,5" is refused.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw new FormatException($"'{text}' is no number");

    public static bool Flag(string text) => text switch
    {
        "true" => true,
        "false" => false,
        _ => throw new FormatException($"'{text}' is neither true nor false"),
    };

    /// <summary>So many numbers with blanks between them.</summary>
    public static float[] Numbers(string text, int count)
    {
        // Empty parts are dropped before counting, so several blanks between two numbers still
        // make two parts.
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length == count
            ? Array.ConvertAll(parts, Number)
            : throw new FormatException($"'{text}' should be {count} numbers");
    }

    public static Vector2 Pair(string text)
    {
        var n = Numbers(text, 2);
        return new(n[0], n[1]);
    }

    public static SKColor Color(string text) =>
        SKColor.TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour");

    /// <summary>
    /// TryParse also takes numbers, so the digit check refuses "2"; it runs second because text[0]
    /// would fail on empty text.
    /// </summary>
    public static T Name<T>(string text) where T : struct, Enum =>
        Enum.TryParse<T>(text, ignoreCase: true, out var value) && !char.IsDigit(text[0])
            ? value
            : throw new FormatException($"'{text}' is none of: {string.Join(", ", Enum.GetNames<T>())}");
}
