/*
 * Registers what scripts can do with lists: count, pick, search, add, remove and empty. Add serves
 * plain lists of numbers and texts, while AddNumbers and AddTexts build a family of functions for
 * a named type by way of the generic AddListOf. AddWalks adds conditions and actions that go
 * through a list. The functions work on the List object that the argument yields, so a change is
 * seen by whoever holds the same list, and the functions for counting, picking and changing accept
 * that there is no list.
 */
namespace Songfeng.Game.Script.Functions;

/// <summary>Lists of numbers and texts. A list belongs to the run or to a variable: who changes it changes it there.</summary>
static class ListFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Int);
        table.Int("Amount GetValueListAmount(ValueList list)", "How many numbers are in the list.", static (in c) => c.Object<List<int>>(0)?.Count ?? 0);
        // A place outside the list, below 0 too, gives 0, and so does a missing list. The answer
        // alone doesn't tell that from a 0 that is kept in the list.
        table.Int("Value GetValueFromListByIndex(ValueList list, Value index)", "The number at this place of the list, counted from 0.", static (in c) =>
            c.Object<List<int>>(0)?.ElementAtOrDefault(c.Int(1)) ?? 0);
        table.Bool("SingleCondition ValueIsInValueList(ValueList list, Value value)", "Whether the number is in the list.",
            static (in c) => c.Object<List<int>>(0)?.Contains(c.Int(1)) == true);
        // The number comes first and the list second, hence Object at 1 and Int at 0. The same
        // number can go in more than once, other than in the lists of AddListOf.
        table.Action("Null AddIntValue(Value value, ValueList list)", "Puts a number into the list.", static (in c) => c.Object<List<int>>(1)?.Add(c.Int(0)));
        // Only the first match goes: from 5, 7, 5, removing 5 leaves 7, 5.
        table.Action("Null RemoveIntValue(Value value, ValueList list)", "Takes a number out of the list.",
            static (in c) => c.Object<List<int>>(1)?.Remove(c.Int(0)));
        table.Action("Null ClearIntValueList(ValueList list)", "Empties the list.", static (in c) => c.Object<List<int>>(0)?.Clear());

        table.In(FunctionCatalog.String);
        table.Int("Amount GetStringListAmount(StringList list)", "How many texts are in the list.", static (in c) => c.Object<List<string>>(0)?.Count ?? 0);
        // ElementAtOrDefault yields null for a place outside the list, which becomes an empty text
        // here.
        table.Text("StringValue GetStringValueFromListByIndex(StringList list, Value index)", "The text at this place of the list, counted from 0.",
            static (in c) => c.Object<List<string>>(0)?.ElementAtOrDefault(c.Int(1)) ?? "");
        table.Bool("SingleCondition StringIsInStringList(StringList list, ListedText value)", "Whether the text is in the list.",
            static (in c) => c.Object<List<string>>(0)?.Contains(c.Text(1)!) == true);
        table.Action("Null AddStringValue(new ListedText value, StringList list)", "Puts a text into the list.",
            static (in c) => c.Object<List<string>>(1)?.Add(c.Text(0)!));
        table.Action("Null RemoveStringValue(ListedText value, StringList list)", "Takes a text out of the list.",
            static (in c) => c.Object<List<string>>(1)?.Remove(c.Text(0)!));
        table.Action("Null ClearStringList(StringList list)", "Empties the list.", static (in c) => c.Object<List<string>>(0)?.Clear());
    }

    /// <summary>What every list of one type can do, of people, things or states, by their numbers. None is in it twice.</summary>
    internal static void AddNumbers(FunctionTable table, string name, string? add = null, string? remove = null, Predicate<int>? exists = null) =>
        AddListOf(table, name, name, name + "List", add, remove, -1, static value => value.IntValue, static number => number, exists);

    /// <summary>The same for what goes by a text.</summary>
    internal static void AddTexts(FunctionTable table, string name, string one, string? remove = null, string? none = null, string? list = null)
    {
        // A caller can give the list type a name of its own. It then stands as the parameter type,
        // while the function names are still made from name.
        list ??= name + "List";
        AddListOf(table, name, one, list, null, remove, none, static value => value.StringValue, static text => text);
        // A text that is null is in no list; the test ends there, before the list is asked for.
        table.Bool($"SingleCondition {name}IsIn{name}List({one} one, {list} list)", "Whether it is in the list.",
            static (in c) => c.Text(0) is { } one && c.Object<List<string>>(1)?.Contains(one) == true);
    }

    /// <summary>
    /// Questions that scripts ask of everybody in a list, and what they do to each. Some lists that there aren't are
    /// like empty ones: what is asked of all holds.
    /// </summary>
    internal static void AddWalks<T>(FunctionTable table, string list, string doForEach, ContextArgType asked, ContextArgType acting, bool isNoneEmpty = false)
    {
        // Without a list the answer is isNoneEmpty, false unless the caller says otherwise. The
        // conditions start at parameter 1, and gives names the context argument under which they
        // find the one that is asked about.
        table.Bool($"SingleCondition All{list}Condition({list} all, SingleCondition conditions...)",
            "Whether all conditions hold for everybody or everything in the list.",
            (in c) => c.Object<List<T>>(0) is { } all ? c.AllMatch(all, 1) : isNoneEmpty, gives: asked);
        table.Bool($"SingleCondition Any{list}Condition({list} all, SingleCondition conditions...)",
            "Whether all conditions hold for anybody or anything in the list.",
            (in c) => c.AnyMatches(c.Object<List<T>>(0), 1), gives: asked);
        // Announces acting rather than asked, so actions can find the current one under another
        // context argument than conditions do.
        table.Action($"Null {doForEach}({list} all, Null actions...)", "Does all of this with each one in the list.",
            (in c) => c.DoForEach(c.Object<List<T>>(0), 1), gives: acting);
    }

    /// <summary>
    /// Writes the functions that numbers and texts share. read takes the value out of an argument
    /// and answer wraps it again, so the code between needs to know nothing of T. As T is
    /// unconstrained, T? is a plain int for numbers; that is why AddNumbers hands over -1 as none
    /// instead of null.
    /// </summary>
    static void AddListOf<T>(FunctionTable table, string name, string type, string list, string? add, string? remove, T? none,
        Func<FunctionReturnData, T?> read, Func<T?, FunctionReturnData> answer, Predicate<T>? exists = null)
    {
        table.Int($"Value Get{name}ListAmount({list} list)", "How many are in the list.", static (in c) => c.Object<List<T>>(0)?.Count ?? 0);
        // The cast covers both ends with one comparison: -1 becomes 4294967295, which is never
        // below Count. Whatever lies outside, or has no list, is answered with none.
        table.Any($"{type} Get{name}FromListByIndex({list} list, Value index)", "The one at this place of the list, counted from 0.", (in c) =>
            answer(c.Object<List<T>>(0) is { } all && c.Int(1) is var i && (uint)i < all.Count ? all[i] : none));
        table.Action($"Null {add ?? "Add" + name}({type} one, {list} list)", "Puts one into the list, if it isn't there yet.", (in c) =>
        {
            // Without exists the call yields null, which differs from false, so the value goes in.
            // Only a plain false from exists keeps it out. A null text stops at the first test.
            if (read(c.Arg(0)) is { } one && exists?.Invoke(one) != false)
                c.Object<List<T>>(1)?.AddOnce(one);
        });
        table.Action($"Null Add{name}List({list} more, {list} list)", "Puts all of the first list into the second.", static (in c) =>
        {
            // The last test compares the objects, not what is in them. It keeps a list from being
            // walked and added to at once, as ForEach throws when its list changes on the way.
            if (c.Object<List<T>>(0) is { } more && c.Object<List<T>>(1) is { } all && more != all)
                more.ForEach(all.AddOnce);
        });
        table.Action($"Null {remove ?? "Remove" + name}({type} one, {list} list)", "Takes one out of the list.", (in c) =>
        {
            if (read(c.Arg(0)) is { } one)
                c.Object<List<T>>(1)?.Remove(one);
        });
        table.Action($"Null Clear{name}List({list} list)", "Empties the list.", static (in c) => c.Object<List<T>>(0)?.Clear());
    }
}
