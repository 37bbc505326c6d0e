/*
 * Registers with a FunctionTable the questions that scripts put about people. Questions that need
 * only the person stand as rows in two tables, which Add turns into entries in a loop; it writes
 * out one by one those that take more arguments or find the person another way. Every lambda reads
 * its arguments by their place in the signature text, counted from 0, so the two must be changed
 * together. Where a person is needed, Person looks him up by ID, and each entry settles for itself
 * what it answers when there is nobody.
 */
namespace Songfeng.Game.Characters;

/// <summary>What scripts ask about somebody.</summary>
static class PeopleFunctions
{
    /// <summary>
    /// Of gets a person who has been found already, so no row has to think of nobody. All rows
    /// answer with the script type Value, which is why none names a type. Somebody without channel
    /// data has 0 true qi.
    /// </summary>
    static readonly (string Name, string Tells, Func<Character, int> Of)[] numbers =
    [
        ("GetCharacterAge", "How old somebody is.", static who => who.Age),
        ("GetCharacterGeneration", "The generation to which somebody belongs in his faction.", static who => who.Gen),
        ("GetCharacterPotential", "How much potential somebody has.", static who => (int)who.Potential),
        ("GetCharacterRank", "The rank that somebody has for his skills.", static who => who.Rank),
        ("GetCharacterZhenqi", "How much true qi somebody has.", static who => (int)(Channels.GetChannelRootData(who.ID)?.Zhenqi ?? 0)),
    ];

    /// <summary>
    /// Type becomes the first word of the signature, because these texts are of different script
    /// types.
    /// </summary>
    static readonly (string Type, string Name, string Tells, Func<Character, string> Of)[] texts =
    [
        ("StringValue", "GetCharacterName", "What somebody is called.", static who => who.Name),
        ("CharacterInfoID", "GetCharacterInfoID", "What kind of person somebody is.", static who => who.InfoID),
        ("Family", "GetCharacterAlliance", "The faction to which somebody belongs.", static who => who.Alliance),
    ];

    /// <summary>The person that an argument names; null for nobody.</summary>
    public static Character? Person(this in Call call, int argument) => People.GetChrByID(call.Int(argument));

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Character);
        // The lambda keeps the row's own delegate and so can't be static. Nobody counts as 0,
        // which a script can't tell from a person whose number really is 0.
        foreach (var (name, tells, of) in numbers)
            table.Int($"Value {name}(Character who)", tells, (in c) => c.Person(0) is { } who ? of(who) : 0);
        foreach (var (type, name, tells, of) in texts)
            table.Text($"{type} {name}(Character who)", tells, (in c) => c.Person(0) is { } who ? of(who) : "");
        table.Int("Value GetCharacterKnowledgeLevel(Character who, KnowledgeID knowledge)", "How far somebody has come with a knowledge.",
            static (in c) => c.Person(0)?.GetKnowledgeLevel(c.Text(1)) ?? 0);
        // The property comes from the script as a number and is cast as it is, so the numbers of
        // CharacterPropertyType are part of what scripts rely on: renumbering them changes what is
        // read.
        table.Int("Value GetCharacterProperty(Character who, ChrProperty property)", "A property of somebody as it is now.",
            static (in c) => c.Person(0)?.GetCurrentValue((CharacterPropertyType)c.Int(1)) ?? 0);
        table.Int("Value GetCharacterPropertyMax(Character who, ChrProperty property)", "The most that a property of somebody can be.",
            static (in c) => c.Person(0)?.GetMaxValue((CharacterPropertyType)c.Int(1)) ?? 0);
        // Goes by the bare ID and doesn't look the person up first.
        table.Int("Value GetCharacterFlag(Character who, CharacterFlag flag)",
            "The number that is kept for a person under the name of this flag; 0 if there is none.",
            static (in c) => Triggers.GetCharacterFlagValue(c.Int(0), c.Text(1)));
        // People go back to scripts as IDs, with -1 for nobody, since 0 isn't used for that here.
        table.Int("Character GetBattleEntityChr(BattleEntity who)", "The person who is this fighter.", static (in c) => c.Fighter(0)?.Character.ID ?? -1);
        // Hands on the ID that the state has noted, without looking up whether there is such a
        // person.
        table.Int("Character ModifierCasterChr(Modifier state)", "The person who has brought the state.", static (in c) => c.State(0)?.CasterID ?? -1);
        table.Int("Character ModifierTargetChr(Modifier state)", "The person who is in the state.", static (in c) => c.State(0)?.OwnerID ?? -1);

        // The state stands between the two people, so they are arguments 0 and 2. Comparing the
        // outcome with the state turns the question round: 5 and 7 with false is false == false,
        // so true; 5 and 5 with false is not. Only IDs are compared, so nobody is the same as
        // nobody.
        table.Bool("SingleCondition CheckCharacter(Character one, BoolValue state, Character other)",
            "Whether both are the same person, or with false, are not.",
            static (in c) => (c.Int(0) == c.Int(2)) == c.Bool(1));
        // Here the state comes last, unlike in CheckCharacter.
        table.Bool("SingleCondition CheckCharacterInfo(CharacterInfoID one, CharacterInfoID other, BoolValue state)",
            "Whether both are the same kind of person, or with false, are not.",
            static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckInBattle(Character who)", "Whether somebody is fighting.",
            static (in c) => Fight.GetEntityByChrID(c.Int(0)) is not null);
        // Compare wants the operator last, though the script gives it before the value; hence 3
        // before 2. Nobody fails every comparison: "less than 5" is false for him, though
        // GetCharacterProperty would give 0.
        table.Bool("SingleCondition CheckSpecificCharacterAttribute(Character who, ChrProperty property, ComparisonOperator how, Value value)",
            "Whether somebody has more, less or so much of a property.",
            static (in c) =>
                c.Person(0) is { } who && Comparing.Compare(who.GetCurrentValue((CharacterPropertyType)c.Int(1)), c.Int(3), (CompareType)c.Int(2)));
        // Find stops at the first setting of type Family, so only that one counts.
        table.Bool("SingleCondition CheckChrFamilyBackground(Character who, FamilyBackground background)", "Whether somebody comes from such a family.",
            static (in c) =>
                c.Person(0)?.CharacterSettings.Find(static known => known.Type == ChrSettingType.Family)?.ID == c.Text(1));
        // Searches with a newly made setting, which works only as long as settings are equal by
        // their values and not by reference.
        table.Bool("SingleCondition CheckChrsetting(Character who, CharacterExperience experience)", "Whether somebody has been through this.", static (in c) =>
            c.Person(0)?.CharacterSettings.Contains(new(ChrSettingType.Experience, c.Text(1) ?? "")) == true);

        // Nobody is no leader, no member and not kind.
        table.Bool("SingleCondition IsPlayer(Character who, BoolValue state)", "Whether somebody belongs to the school, or with false, does not.",
            static (in c) => (c.Person(0)?.IsJoinedSchool == true) == c.Bool(1));
        // "== true" makes a missing person a plain false before the state is compared. Asked with
        // false, nobody therefore gives false == false, which is true.
        table.Bool("SingleCondition IsPlayerLeader(Character who, BoolValue state)", "Whether somebody is the leader, or with false, is not.",
            static (in c) => (c.Person(0)?.IsLeader == true) == c.Bool(1));
        table.Bool("SingleCondition IsMonk(Character who, BoolValue state)", "Whether somebody has shaved his head for a temple, or with false, has not.",
            static (in c) => (c.Person(0)?.ChrClass == CharacterClass.Bonze) == c.Bool(1));
        // For nobody the nature is null, which equals no number, so he too passes when asked with
        // false.
        table.Bool("SingleCondition CheckCharacterNature(Character who, BoolValue state, Nature nature)",
            "Whether somebody is of this nature, or with false, is not.",
            static (in c) => ((int?)c.Person(0)?.Nature == c.Int(2)) == c.Bool(1));

        // But he isn't a woman, and isn't none either.
        table.Bool("SingleCondition CheckGender(Character who, Gender gender, BoolValue state)",
            "Whether somebody is a man or a woman as asked, or with false, is not.",
            static (in c) => c.Person(0) is { } who && ((int)who.Gender == c.Int(1)) == c.Bool(2));
        // The test for a person stands outside the comparison with the state, so nobody gives
        // false whichever state is asked for. Moving it inside would let him pass with false.
        table.Bool("SingleCondition CompareCharacterFamily(Character who, Family alliance, BoolValue state)",
            "Whether somebody belongs to this faction, or with false, does not.",
            static (in c) => c.Person(0) is { } who && (who.Alliance == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckCharacterBetray(Character who)", "Whether somebody has broken with his faction.",
            static (in c) => c.Person(0)?.Betrayed == true);
        // Nobody is neither at home nor away: both states give false.
        table.Bool("SingleCondition CheckCharacterInSchool(Character who, BoolValue state)",
            "Whether somebody is at home in the school, or with false, is away.",
            static (in c) => c.Person(0) is { } who && who.IsInSchool == c.Bool(1));
        // Somebody without Work gives false for both states, just like nobody; asking with false
        // finds only those who have Work of another kind.
        table.Bool("SingleCondition CheckCharacterDispatch(Character who, DispatchType work, BoolValue state)",
            "Whether a member is at this work, or with false, is not.",
            static (in c) => c.Person(0)?.Work is { } work && ((int)work.Dispatch == c.Int(1)) == c.Bool(2));
        // Reads Schedule where CheckCharacterDispatch reads Dispatch; the two can be asked apart,
        // with the same numbers for the work.
        table.Bool("SingleCondition CheckCharacterSchedule(Character who, DispatchType work, BoolValue state)",
            "Whether a member's timetable now says this, or with false, something else.",
            static (in c) => c.Person(0)?.Work is { } work && ((int)work.Schedule == c.Int(1)) == c.Bool(2));
    }
}
