using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

public sealed class ModifierFunctionTests
{
    [Fact]
    public void StatesAreFoundCountedAndTakenAway()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var other = People.GenerateCharacter("disciple")!;
        foreach (var one in (Character[])[leader, other])
        {
            one.RemoveGroupModifier("mood");
            one.AddModifier("bleeding", Modifier.Lasting, 3);
        }
        leader.AddModifier("mood-3", Modifier.Lasting, 1);
        int mine = leader.FirstModifier("bleeding")!.ID, theirs = other.FirstModifier("bleeding")!.ID, mood = leader.FirstModifier("mood-3")!.ID;
        Calls.Expect(
            ($"GetChrModifier({leader.ID}, 'bleeding')", $"{mine}"),
            ($"GetChrModifier({leader.ID}, 'mood-1')", "-1"),
            ($"GetChrModifierList({leader.ID}, 'mood-1')", "nothing"),
            ($"GetChrGroupModifier({leader.ID}, 'mood')", $"{mood}"),
            ("CheckModifierInfoFlag('bleeding', false, Poison)", "true"),
            ("CheckModifierInfoFlag('no such state', false, Poison)", "false"),
            ($"RemoveModifierByID({leader.ID}, {theirs})", "nothing"),
            ($"ModifierStack({theirs})", "3"),
            ($"RemoveModifierWithCount({leader.ID}, 'bleeding', -2)", "nothing"),
            ($"RemoveModifierWithCount({leader.ID}, 'bleeding', 2)", "nothing"),
            ($"ModifierStack({mine})", "1"),
            ($"RemoveModifierByIDWithCount({leader.ID}, {mine}, 1)", "nothing"),
            ($"GetChrModifier({leader.ID}, 'bleeding')", "-1"),
            ($"RemoveGroupModifier({leader.ID}, 'mood')", "nothing"),
            ($"GetChrGroupModifier({leader.ID}, 'mood')", "-1"),
            ($"SetModifierCustomValue({theirs}, 'hits', 4)", "nothing"),
            ($"GetModifierCustomValue({theirs}, 'hits')", "4"));
    }

    /// <summary>The first counts whole, each further one by the ratio of its kind.</summary>
    [Theory]
    [InlineData("0", 3, 10)]
    [InlineData("0.5", 1, 10)]
    [InlineData("0.5", 3, 20)]
    [InlineData("1", 3, 30)]
    public void AStateGivesMoreTheOftenerItIsThere(string ratio, int stack, int value)
    {
        using var game = new TestGame(("data/ModifierInfo/ModifierInfo/all.json",
            $$$"""{ "happy": { "StackRatio": {{{ratio}}}, "Properties": [{ "Property": "Lucky", "Value": { "Value": "10" } }] } }"""));
        game.Begin();
        var state = new Modifier { InfoID = "happy", Stack = stack };
        state.Init();
        Assert.Equal([value], state.CacheValues);
    }

    /// <summary>Also a hidden one, wherever it is given.</summary>
    [Fact]
    public void AStateHasTriggersOfItsOwn()
    {
        using var game = new TestGame(
            ("data/ModifierInfo/ModifierInfo/all.json", """
                { "wet": { "Flags": "HideInBattle", "TriggerMap": {
                  "ModifierAdded": { "mActions": ["SetCharacterFlag(ModifierTargetChr(Modifier()), 'rained-on', 1)"] },
                  "ModifierRefresh": { "mActions": ["SetCharacterFlag(ModifierTargetChr(Modifier()), 'rained-on', 2)"] },
                  "ModifierOver": { "mActions": ["SetCharacterFlag(ModifierTargetChr(Modifier()), 'rained-on', 3)"] } } } }
                """),
            ("data/Character/ChrInfo/all.json", """{ "someone": {} }"""),
            ("data/MartialSkill.json", File.ReadAllText(Path.Combine(WholeGame.Content(), "data/MartialSkill.json"))));
        game.Begin();
        Character at = People.GenerateCharacter("someone")!, away = People.GenerateCharacter("someone")!;
        at.AddModifier("wet", 1, 1);
        Assert.Equal(1, Flag(at));
        at.AddModifier("wet", 1, 1);
        Assert.Equal(2, Flag(at));
        int later = Time.TotalMinutes + 3;
        TestGame.RunUntil(() => Time.TotalMinutes > later);
        at.UpdateModifierTime();
        Assert.Equal(3, Flag(at));
        Fight.EnterBattle(new(BattleType.Kill, "", [at.ID], [away.ID]));
        var fighter = Fight.GetEntityByChrID(at.ID)!;
        fighter.AddModifier(fighter, "wet", 3, 1);
        Assert.Equal((1, 0), (Flag(at), Flag(away)));

        static int Flag(Character who) => Triggers.GetCharacterFlagValue(who.ID, "rained-on");
    }

    [Fact]
    public void ListsOfStatesAndFightersAreWalkedThrough()
    {
        using var game = new TestGame(
            ("data/ModifierInfo/ModifierInfo/all.json", """{ "wet": { "Flags": "Stackable", "MaxStack": 9 }, "dry": { "Flags": "IsBuff" } }"""),
            ("data/Formulas/Formulas/all.json",
                """{ "stacks": { "Expression": "ModifierStack(GetBattleEntityModifier(GetFilterBattleEntity(), 'wet')) * 1.5" } }"""),
            ("data/Character/ChrInfo/all.json", """{ "someone": {} }"""),
            ("data/MartialSkill.json", File.ReadAllText(Path.Combine(WholeGame.Content(), "data/MartialSkill.json"))));
        game.Begin();
        int[] people = [.. Enumerable.Range(0, 3).Select(static _ => People.GenerateCharacter("someone")!.ID)];
        Fight.EnterBattle(new(BattleType.Kill, "", [people[0]], [people[1], people[2]]));
        Fight.Entities[0].Die(null, ignoreUndead: true);
        const string all = "GetBattleEntityListMatching(true)", nobody = "GetCacheObjWithStringKey('nobody')", states = "GetCacheObjWithStringKey('states')";
        Calls.Expect(
            ($"ForBattleEntityGroupDoAction({all}, [AddModifierInBattle(GetFilterBattleEntity(), GetFilterBattleEntity(), "
                + $"2, 'wet', 3), AddModifierInBattle(GetFilterBattleEntity(), GetFilterBattleEntity(), 1, 'dry', 3)])", "nothing"),
            ($"GetBattleEntityListAmount({all})", "3"), // also who has fallen, but nothing more befalls him
            ($"ForBattleEntityGroupCaculate({all}, 'stacks')", "6"),
            ($"AnyBattleEntityListCondition({all}, CompareValue(ModifierCount(GetEnumBattleEntity(), true), =, 1))", "true"),
            ($"AllBattleEntityListCondition({all}, CompareValue(ModifierCount(GetEnumBattleEntity(), true), =, 1))", "false"),
            ($"AllBattleEntityListCondition({nobody}, true)", "false"),
            ($"AllModifierListCondition({nobody}, false)", "true"),

            ($"CacheObjWithStringKey('states', GetCharacterModifierList({people[2]}))", "nothing"),
            ($"ForModifierGroupDoAction({states}, SetModifierCustomValue(GetFilterModifier(), 'seen', 1))", "nothing"),
            ($"AllModifierListCondition({states}, CompareValue(GetModifierCustomValue(GetEnumModifier(), 'seen'), =, 1))", "true"),
            ($"AddModifierToList(GetModifierFromListByIndex({states}, 0), {states})", "nothing"),
            ($"GetModifierListAmount({states})", "2"),
            ($"GetModifierFromListByIndex({states}, 2)", "-1"));
    }
}
