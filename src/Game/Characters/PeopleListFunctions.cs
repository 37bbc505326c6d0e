/*
 * Registers with a FunctionTable what scripts do with groups of people, which are lists of
 * character IDs, and with the variables that keep a person or a list. Groups that the game itself
 * holds are copied or filtered before a script gets them, so that changing the result leaves the
 * game's list alone. A list variable, in contrast, hands out its own list, and changes to that
 * reach the variable. Adding and removing go through Kept, which gives the variable a list if it
 * has none.
 */
using Songfeng.Game.Script.Functions;

namespace Songfeng.Game.Characters;

/// <summary>
/// Groups of people, and the variables that keep them. A list belongs to the run or to a variable: who changes it changes
/// it there.
/// </summary>
static class PeopleListFunctions
{
    /// <summary>
    /// Each row becomes two functions, one for the whole group and one with a condition. The
    /// delegates run at every call, so the group is as it is at that moment. A delegate may return
    /// a list that the game goes on using, as the last one does, so its result must not be changed.
    /// </summary>
    static readonly (string Name, string Tells, Func<List<int>> People)[] groups =
    [
        ("GetPlayerCharacterList", "The members of the school.", static () => People.GetPlayerChrIDList()),
        ("GetHomeCharacterList", "The members who are at home and don't lie ill.", static () => People.GetPlayerChrIDList().FindAll(IsUpAtHome)),
        ("GetTravelPlayerList", "Those who travel together, the leader among them.", static () => Map.DispatchedChrIDList),
    ];

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.CharacterGroup);
        foreach (var (name, tells, people) in groups)
        {
            // Without the copy, a script that removed somebody from the travellers would take him
            // out of the map's own list.
            table.Object($"CharacterList {name}()", tells, (in c) => Copy(c, people()));
            // Cuts the full stop off the row's text to go on with the sentence: "The members of
            // the school." becomes "The members of the school for whom the condition holds." Each
            // text must therefore end in exactly one such sign.
            table.Object($"CharacterList {name}Matching(SingleCondition condition)", $"{tells[..^1]} for whom the condition holds.",
                (in c) => c.Matching(people(), 0), gives: ContextArgType.EnumCharacter);
        }
        table.Object("CharacterList GetRegionCharacterListMatching(MapRegion region, SingleCondition condition)",
            "The people in the region for whom the condition holds, the party among them.",
            static (in c) => c.Matching(PeopleIn(c, c.Text(0)), 1), gives: ContextArgType.EnumCharacter);
        // Somebody without social data has an empty list of lovers, not a missing one.
        table.Object("CharacterList GetLoverList(Character who)", "Everybody with whom somebody is in love.",
            static (in c) => Copy(c, Ties.FindSocialData(c.Int(0))?.LoverList ?? []));

        ListFunctions.AddNumbers(table, "Character");
        // An empty or missing list is caught before the draw and gives -1, nobody.
        table.Int("Character GetRandomCharacterFromList(CharacterList people)", "Any person of the list; nobody if it is empty.",
            static (in c) => GetPeople(c, 0) is { Count: > 0 } people ? people.GetRandomValue() : -1);
        table.Bool("SingleCondition CheckCharacterListContainCharacter(CharacterList people, Character who)", "Whether the person is in the list.",
            static (in c) => GetPeople(c, 0)?.Contains(c.Int(1)) == true);
        ListFunctions.AddWalks<int>(table, "CharacterList", "ForCharacterGroupDoAction", ContextArgType.EnumCharacter,
            ContextArgType.FilterCharacter, isNoneEmpty: true);
        // Comes last because it goes over to another catalogue group.
        AddVariables(table);
    }

    /// <summary>
    /// Reading uses GetVariable and copes with null; storing uses AddVariable, whose result is
    /// written to at once.
    /// </summary>
    static void AddVariables(FunctionTable table)
    {
        table.In(FunctionCatalog.Variable);
        table.Int("Character CharacterVariableValue(CharacterVariable variable)", "The person whom the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.IntValue ?? -1);
        table.Action("Null SetCharacterVariable(CharacterVariable variable, Character who)", "The variable keeps this person from now on.",
            static (in c) => Triggers.AddVariable(c.Text(0)).IntValue = c.Int(1));
        // The variable's own list and no copy; null if it has none.
        table.Object("CharacterList CharacterListVariableValue(CharacterListVariable variable)", "The people whom the variable keeps.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.IntList);
        table.Action("Null SetCharacterListVariable(BoolValue clear, CharacterList people, CharacterListVariable variable)",
            "The variable keeps these people, besides its own, or with true, in place of them.",
            static (in c) =>
            {
                // With [3, 7] given back to its own variable and clear true, Kept would empty the
                // very list that is to be added. The array still holds 3 and 7.
                int[] people = [.. GetPeople(c, 1) ?? []]; // it may be the variable's own list
                Kept(c, 2, c.Bool(0)).AddRange(people);
            });
        table.Action("Null AddToCharacterListVariable(BoolValue clear, Character who, CharacterListVariable variable)",
            "The variable keeps this person, too, or with true, only him.",
            static (in c) =>
            {
                // Clearing comes before the look at the person, so nobody with true leaves an
                // empty list; -1 itself is not put in.
                var people = Kept(c, 2, c.Bool(0));
                if (c.Int(1) is not -1 and var who)
                    people.AddOnce(who);
            });
        table.Action("Null CharacterListVariableRemove(CharacterListVariable variable, Character who)", "The variable no longer keeps this person.",
            static (in c) => Kept(c, 0, clear: false).Remove(c.Int(1)));
        // Doesn't create a variable only to empty it. The list stays the same object, so whoever
        // got it from the variable finds it empty, too.
        table.Action("Null ClearCharacterListVariable(CharacterListVariable variable)", "The variable keeps nobody any more.",
            static (in c) => Triggers.GetVariable(c.Text(0))?.IntList?.Clear());
    }

    /// <summary>
    /// An ID without a person doesn't match the pattern and is left out.
    /// </summary>
    static bool IsUpAtHome(int id) => People.GetChrByID(id) is { IsInSchool: true, IsBedridden: false };

    /// <summary>Those who stand there; the party too, when it is there.</summary>
    static List<int> PeopleIn(in Call call, string? place)
    {
        var people = call.Context.GetIntList();
        people.AddRange(RegionKey.GetEntities(place).OfType<CharacterEntity>().Select(static person => person.TargetID));
        // The party is added person by person with AddOnce, since a member may already be among
        // those found in the region.
        if (RegionKey.Split(place) is var (map, region) && Map.IsPlayerPosition(map, region))
            Map.DispatchedChrIDList.ForEach(people.AddOnce);
        return people;
    }

    /// <summary>
    /// May be null; each caller decides what a missing list means.
    /// </summary>
    static List<int>? GetPeople(in Call call, int argument) => call.Object<List<int>>(argument);

    /// <summary>
    /// The new list comes from the call's context, so the caller may change it without touching the
    /// source.
    /// </summary>
    static List<int> Copy(in Call call, List<int> people)
    {
        var copy = call.Context.GetIntList();
        copy.AddRange(people);
        return copy;
    }

    /// <summary>The list that a variable keeps; an empty one from now on if it had none.</summary>
    static List<int> Kept(in Call call, int argument, bool clear)
    {
        // The new list is stored in the variable as well as returned, so what callers add to it is
        // kept.
        var people = Triggers.AddVariable(call.Text(argument)).IntList ??= [];
        if (clear)
            people.Clear();
        return people;
    }
}
