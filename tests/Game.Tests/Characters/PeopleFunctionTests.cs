/*
 * Runs script functions about people as text and compares what they return, also as text. Each
 * test founds a school, puts real IDs into the calls and hands Calls.Expect a list of pairs: the
 * call and its expected result, with "nothing" for calls that only change something. The rows of a
 * list build on each other, so their order is part of the test. An ID of -1 stands for nobody.
 */
using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.Characters;

public sealed class PeopleFunctionTests
{
    [Fact]
    public void WalksThroughListsStandInEachOther()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int leader = People.LeaderChrID;
        // The inner list counts those who are not leader, which must be 4 beside the one leader.
        // If the inner walk left its last person behind, the outer question would be put to the
        // wrong one and the leader would not be found.
        Calls.Expect(
            ("GetPlayerCharacterListMatching(IsPlayerLeader(GetEnumCharacter(), true))", $"[{leader}]"),
            // The inner walk is over for each of the outer one, who is then asked himself.
            ("GetPlayerCharacterListMatching(MultipleAndCondition([CompareValue(GetCharacterListAmount("
                + "GetPlayerCharacterListMatching(IsPlayerLeader(GetEnumCharacter(), false))), =, 4), "
                + "IsPlayerLeader(GetEnumCharacter(), true)]))", $"[{leader}]"),
            ("GetCharacterListAmount(GetPlayerCharacterListMatching(false))", "0"));
    }

    [Fact]
    public void ListsAreKeptAndWhoIsWhereCounts()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var members = People.GetPlayerChrIDList();
        int first = members[0];
        int second = members[1];
        // Regions are named by map and region with a slash between; the last row adds a further
        // part, for a place where nobody stands.
        string here = $"{Map.CurMapID}/{Map.CurRegionID}";
        // Adding the first guest twice leaves him there once, and setting the list from itself
        // must not lose anybody. Adding nobody with true leaves it empty, which the next two rows
        // prove: Any is false even for a condition that is always true, and All is true even for
        // one that is always false.
        Calls.Expect(
            ("CharacterVariableValue('nobody-yet')", "-1"),
            ($"AddToCharacterListVariable(false, {first}, 'guests')", "nothing"),
            ($"AddToCharacterListVariable(false, {first}, 'guests')", "nothing"),
            ($"AddCharacter({second}, CharacterListVariableValue('guests'))", "nothing"),
            ("CharacterListVariableValue('guests')", $"[{first}, {second}]"),
            ("SetCharacterListVariable(true, CharacterListVariableValue('guests'), 'guests')", "nothing"),
            ("GetCharacterFromListByIndex(CharacterListVariableValue('guests'), 1)", $"{second}"),
            ("GetCharacterFromListByIndex(CharacterListVariableValue('guests'), 2)", "-1"),
            ("AddToCharacterListVariable(true, -1, 'guests')", "nothing"),
            ("AnyCharacterListCondition(CharacterListVariableValue('guests'), true)", "false"),
            ("AllCharacterListCondition(CharacterListVariableValue('guests'), false)", "true"),
            ($"CreateMapEntityWithID('{here}', 'stranger', 'disciple')", "nothing"),
            ($"CheckCharacterListContainCharacter(GetRegionCharacterListMatching('{here}', "
                + $"IsPlayer(GetEnumCharacter(), false)), GetCharacterFromEntityData('stranger'))", "true"),
            ($"GetRegionCharacterListMatching('{here}/0', true)", "[]"));
    }

    [Fact]
    public void PeopleChangeWithinTheirBounds()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var members = People.GetPlayerChrIDList();
        int one = members[0];
        int other = members[1];
        string skill = Skills.GetBasicMartialSkillID(MartialSkillType.Fist);
        // Only men can be tonsured, so his gender is fixed before the rows that shave him.
        People.GetChrByID(other)!.Gender = GenderType.Male;
        // Values stop at their bounds: an age less 100 ends at 18, a potential of 12.9 is cut to
        // 12, and an impression of -5 becomes 0. Of the two changes to Stamina only the addition
        // counts, so its maximum ends at 100500 and not at 5. After imitating, the pupil rises
        // from 30 to 35 while the one he learned from stays at 30, so the two must not share a
        // skill object.
        Calls.Expect(
            // Only once has he hair to lose.
            ($"IsMonk({other}, false)", "true"),
            ($"SetCharacterTonsure({other}, true)", "nothing"),
            ($"IsMonk({other}, false)", "false"),

            // Nobody is not kind, but he is neither a woman nor none.
            ("CheckCharacterNature(-1, false, Honest)", "true"),
            ("CheckGender(-1, Female, false)", "false"),
            ($"CheckSpecificCharacterMartialSkill(-1, '{skill}', <, 5)", "false"),

            ($"ModifySpecificCharacterAge({one}, -, 100)", "nothing"),
            ($"GetCharacterAge({one})", "18"),
            ($"SetCharacterPotential({one}, =, 12.9)", "nothing"),
            ($"GetCharacterPotential({one})", "12"),
            ($"ChangeImpress({one}, {other}, =, -5)", "nothing"),
            ($"GetImpression({one}, {other})", "0"),

            // What a pool can hold grows for good, and is never simply so much.
            ($"ModifySpecificCharacterAttribute({one}, Stamina, +, 500)", "nothing"),
            ($"ModifySpecificCharacterAttribute({one}, Stamina, =, 5)", "nothing"),
            ($"GetCharacterPropertyMax({one}, Stamina)", "100500"),

            // Who has learned from another goes on by himself.
            ($"ModifySpecificCharacterMartial({one}, '{skill}', =, 30)", "nothing"),
            ($"ImitateCharacter({other}, {one})", "nothing"),
            ($"ImitateCharacter({one}, {one})", "nothing"),
            ($"ModifySpecificCharacterMartial({other}, '{skill}', +, 5)", "nothing"),
            ($"CheckSpecificCharacterMartialSkill({one}, '{skill}', =, 30)", "true"),
            ($"CheckSpecificCharacterMartialSkill({other}, '{skill}', =, 35)", "true"));
    }
}
