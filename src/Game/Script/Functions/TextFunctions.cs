/*
 * Registers functions that fetch, join, replace and format texts, or turn numbers into them. Those
 * for FormatText1 to FormatText3 share Format, which differs only by the count of parts. Wording
 * comes from Texts and Scenes, and variables from Triggers.
 */
using System.Globalization;

namespace Songfeng.Game.Script.Functions;

static class TextFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.String);
        // A null or empty key gives an empty text without a look into Texts.
        table.Text("StringValue GetGameText(StringValue id)", "The text with this key.",
            static (in c) => c.Text(0) is { Length: > 0 } id ? Texts.GetText(id) : "");
        // Needs a run that has its trigger under CurTrigger, as the name is looked up for that
        // trigger.
        table.Text("StringValue GetTriggerText(LanguageText name)",
            "The text of the running trigger with this name; if it has several lines, the next. An answer has the one that goes with its question.",
            static (in c) => Scenes.Tell(c.Context.GetObjectArg<Trigger>(ContextArgType.CurTrigger)!, c.Text(0)));
        table.Text("StringValue Concat(StringValue a, StringValue b)", "Both texts in one.", static (in c) => c.Text(0) + c.Text(1));
        table.Text("StringValue ConvertNumberToChinese(Value number)", "The amount in Chinese words.", static (in c) => Texts.GetChineseAmount(c.Int(0)));
        // The search is by character code, and a null new text takes the old one out. The old text
        // must not be empty, since Replace throws then.
        table.Text("StringValue GetReplaceText(StringValue text, StringValue old, StringValue new)", "The text with something new in place of something old.",
            static (in c) =>
                c.Text(0)!.Replace(c.Text(1)!, c.Text(2), StringComparison.Ordinal));
        table.Text("StringValue FormatText1(StringValue format, StringValue a)", "The text with this in place of {0}.", static (in c) => Format(c, 1));
        table.Text("StringValue FormatText2(StringValue format, StringValue a, StringValue b)", "The text with these in place of {0} and {1}.",
            static (in c) => Format(c, 2));
        table.Text("StringValue FormatText3(StringValue format, StringValue a, StringValue b, StringValue c)",
            "The text with these in place of {0}, {1} and {2}.",
            static (in c) => Format(c, 3));
        table.Text("StringValue IntToString(Value number)", "The number in digits.", static (in c) => c.Int(0).ToString(CultureInfo.InvariantCulture));
        // A variable that isn't there gives an empty text, not "0".
        table.Text("StringValue VariableToString(IntVariable variable)", "The number that the variable keeps, in digits.", static (in c) =>
            Triggers.GetVariable(c.Text(0))?.IntValue.ToString(CultureInfo.InvariantCulture) ?? "");
    }

    /// <summary>
    /// Argument 0 is the format, so part i comes from argument i + 1: with count 2, arguments 1 and
    /// 2 fill {0} and {1}. A null or empty format gives null before the parts are read.
    /// </summary>
    static string? Format(in Call call, int count)
    {
        if (call.Text(0) is not { Length: > 0 } format)
            return null;
        var parts = new object?[count];
        for (int i = 0; i < count; i++)
            parts[i] = call.Text(i + 1);
        return Texts.Format(format, parts);
    }
}
