/*
 * Checks the functions that scripts call on a battle, along with some rules of the battle that the
 * same fighters can show. Calls.Expect evaluates a call written as text and compares its result,
 * also as text; the tests then look at the battle's own objects to see that the call took hold.
 * The fighters come from Fighter with fixed round values, from which the expected numbers can be
 * worked out by hand. The calls in one test build on each other, so their order matters.
 */
using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;
using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Game.Tests.Battle;

/// <summary>
/// xUnit makes a new instance for each test case, so constructor and Dispose surround a single row
/// and no state of a battle passes to the next.
/// </summary>
public sealed class BattleFunctionTests : IDisposable
{
    /// <summary>
    /// Ours and Theirs are looked up again in each call and mean whoever of team 0 or team 1 has
    /// least life at that moment; with several on a side the answer can change. Nobody gives no
    /// fighter here, since no action is going on that would have a target.
    /// </summary>
    const string Ours = "GetMinPropertyEntity(0, HP)", Theirs = "GetMinPropertyEntity(1, HP)", Nobody = "TargetBattleEntity()";

    /// <summary>
    /// The game must be built before the next field asks for Fight, and initializers run in the
    /// order in which they are written.
    /// </summary>
    readonly WholeGame game = new();
    readonly BattleManager battle = Fight;

    public BattleFunctionTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    [Fact]
    public void FightersAreAskedAndHurt()
    {
        BeginFight(1, 1);
        // The flag false turns a check round: it holds if the two are not team mates. Harm is a
        // share of the full 500 also after the first hit. The first 50 come from Ours, the next 25
        // from nobody, so the harm from A to B stays at 50 while the harm received is 75. Poison
        // adds 5, which leaves 420, and a recovery of -20 leaves 400, or 0.8. A loss of 2.2 MP is
        // rounded up to 3.
        Calls.Expect(
            ($"CheckBattleEntityTeamMate({Ours}, false, {Ours})", "false"),
            ($"CheckBattleEntityTeamMate({Ours}, false, {Theirs})", "true"),
            ($"CheckBattleEntityDistance({Nobody}, {Ours}, <, 3)", "true"),
            ($"CheckCounter({Nobody}, false, {Ours})", "true"),
            ("CheckBattleResultCrit(false)", "true"),
            // A tenth of 500: all of it, half of it behind armour, a tenth of it where poison hardly works.
            ($"DoHPDamageToEntity({Ours}, {Theirs}, 10.0, true, Special, 'bruise')", "nothing"),
            ($"GetBattleEntityDamage_AtoB({Ours}, {Theirs})", "50"),
            ($"DoHPDamageToEntity({Nobody}, {Theirs}, 10.0, true, WaiGong, 'bruise')", "nothing"),
            ($"GetBattleEntityRecievedDamage({Theirs})", "75"),
            ($"DoHPDamageToEntity({Ours}, {Theirs}, 10.0, true, Poison)", "nothing"),
            ($"GetBattleEntityProperty({Theirs}, HP)", "420"),
            ($"RecoverEntityHP({Theirs}, -20.0, false)", "nothing"),
            ($"BattleEntityHPRatio({Theirs})", "0.8"),
            ($"MPDamageEntity({Theirs}, 2.2, false)", "nothing"),
            ($"GetBattleEntityProperty({Theirs}, MP)", "497"),
            ($"KillBattleEntity({Theirs})", "nothing"),
            (Theirs, "nothing"));
    }

    [Fact]
    public void AStateHurtsSpreadsAndIsCured()
    {
        BeginFight(1, 3);
        // Both constants are scripts, not results: the first finds the poison on the weakest
        // enemy, the second counts the fighters who are poisoned when it is evaluated.
        const string poison = $"GetBattleEntityModifier({Theirs}, 'poisoned')";
        const string poisoned = "GetBattleEntityListAmount(GetBattleEntityListMatching(CheckBattleEntityHasPoison(GetEnumBattleEntity(), true)))";
        var patient = battle.GetLowest(1, HP)!;
        patient.Character.ChangeStatRawValue(HP, -100); // so that it is always he who has least
        // The patient has 400 left, but harm is reckoned from the full 500: half is 250, a tenth
        // of that 25, and 375 remain. Of 95 MP a tenth is 9.5, which costs 10. Infecting 1 reaches
        // one more fighter, and -1 the rest. After the cure two others are still poisoned, and the
        // patient keeps only his bleeding until PurgeDebuff with -1 takes that too.
        Calls.Expect(
            ($"AddModifierInBattle({Ours}, {Theirs}, 1, 'wall', 3)", "nothing"),
            ($"AddModifierInBattle({Ours}, {Theirs}, 2, 'bleeding', 3)", "nothing"),
            ($"AddModifierInBattle({Ours}, {Theirs}, 2, 'poisoned', 3)", "nothing"),
            // Half of it behind armour, and of that a tenth, since it is poison whatever it looks like.
            ($"DoModifierDamage({poison}, {Theirs}, 100.0, WaiGong, true)", "nothing"),
            ($"GetBattleEntityProperty({Theirs}, HP)", "375"),
            ($"DoModifierMPDamage({poison}, {Theirs}, 95.0, false)", "nothing"),
            ($"GetBattleEntityProperty({Theirs}, MP)", "490"),

            ($"InfectPoison({Ours}, {Theirs}, 1)", "nothing"),
            (poisoned, "2"),
            ($"InfectPoison({Ours}, {Theirs}, -1)", "nothing"),
            (poisoned, "3"),
            ($"ModifierStack({poison})", "2"),

            ($"PurgeModifier({Theirs}, GetBattleEntityModifier({Theirs}, 'wall'), '')", "nothing"),
            ($"DispelPoison({Theirs}, 1, '')", "nothing"),
            (poisoned, "2"),
            ($"ModifierCount({Theirs}, false)", "1"),
            ($"PurgeDebuff({Theirs}, -1, '')", "nothing"),
            ($"ModifierCount({Theirs}, false)", "0"),
            ($"CompareValue(GetBattleEntityModifier({Theirs}, 'wall'), >, 0)", "true"));
    }

    /// <summary>What was chosen counts as done, and what takes its place goes to the same people.</summary>
    [Fact]
    public void MovesAreChangedAndHeldBack()
    {
        BeginFight(1, 1);
        var us = battle.GetLowest(0, HP)!;
        var moves = Skills.GetAllMartialSkillInfos().Values.SelectMany(static skill => skill.MovesInfoMap.Values);
        var meant = Find(BattleActionTargetType.Specific);
        var other = Find(BattleActionTargetType.Self);
        // The cooldown and the price are noted before anything changes them, as the assertions
        // below are reckoned from them.
        int turns = meant.GetProperty(MartialMoveProperty.CDTime), price = us.GetFinalMPCost(new(meant.SkillID), meant);
        us.Character.LearnMartialSkill(other.SkillID, showLog: false);
        us.CurrentAction.AtkMoveInfo = meant;
        us.CurrentAction.Targets.Add(us);
        // This exchange is refused because the action isn't aimed as the other move needs it. Once
        // TargetType is Self it succeeds and puts the first move on its full cooldown, though it
        // was never performed.
        us.ReplaceMove(other);
        Assert.Same(meant, us.CurrentAction.AtkMoveInfo);
        us.CurrentAction.TargetType = BattleActionTargetType.Self;
        us.ReplaceMove(other);
        Assert.Equal((other, turns), (us.CurrentAction.AtkMoveInfo, us.GetMartialMoveCD(meant)));

        // Setting the cooldown to 0 with = gives the move's own time, not none. From there + 2
        // adds to it, = 1 sets it to 1, and - 1 brings it to 0.
        foreach (var (how, amount, left) in ((string, int, int)[])[("=", 0, turns), ("+", 2, turns + 2), ("=", 1, 1), ("-", 1, 0)])
        {
            Calls.Expect(($"SetMoveCooldown({Ours}, '{meant.Path}', {how}, {amount})", "nothing"));
            Assert.Equal(left, us.GetMartialMoveCD(meant));
        }
        Calls.Expect(($"SetMartialMoveExtraMPCost({Ours}, '{meant.Path}', 6.5)", "nothing"), ($"SetMoveActive(false, {Ours}, '{other.Path}')", "nothing"));
        // The extra price of 6.5 is rounded up to 7.
        Assert.Equal(price + 7, us.GetFinalMPCost(new(meant.SkillID), meant));
        Assert.False(us.CanPerformMove(new(other.SkillID), other));

        // Only moves with a cooldown will do, since the test has to see it being set.
        MartialMoveInfo Find(BattleActionTargetType whom) =>
            moves.First(move => move.GetProperty(MartialMoveProperty.CDTime) > 0 && move.GetProperty(MartialMoveProperty.TargetType) == (int)whom);
    }

    [Fact]
    public void WhoIsToldToStrikesBackAndRests()
    {
        BeginFight(1, 1);
        var us = battle.GetLowest(0, HP)!;
        var them = battle.GetLowest(1, HP)!;
        Calls.Expect(($"CounterAttack({Ours}, {Theirs})", "nothing"));
        // A step of no length is enough to turn the order into an action under way.
        battle.Step(0);
        Assert.Equal((BattleEntityState.PreAct, them), (us.State, us.CurrentAction.Targets.Single()));
        TestGame.Repeat(() => battle.Step(.05f), until: () => us.IsResting && them.IsResting);
        // The exchange of blows has cost the other no turn, and the action is free for the next
        // one.
        Assert.Equal((0, false), (them.CurrentTurn, us.CurrentAction.InUse));
    }

    /// <summary>Four who stand together, then three, then too few.</summary>
    [Fact]
    public void AFormationHoldsAsLongAsEnoughStand()
    {
        // The formation is chosen before the fight, so that it is there when the four enter.
        Calls.Expect(("SetZhenFa(1, 'wall')", "nothing"));
        BeginFight(1, 4);
        var last = battle.Entities[3];
        foreach (int stack in (int[])[4, 3, 0])
        {
            // Exactly one state in the list counts, anything else is taken as 0. One enemy falls
            // after each check, so the third check finds two standing, too few for the formation.
            Assert.Equal(stack, last.Character.ModifierIDMap["wall"] is [var state] ? Modifiers.GetModifier(state)!.Stack : 0);
            battle.GetLowest(1, HP)!.Die(null, ignoreUndead: true);
            battle.Step(0);
        }
    }

    /// <summary>Robbers crowd together at the first word of a fight, and it helps them from the first blow on.</summary>
    [Theory]
    [InlineData(3, 3)]
    [InlineData(2, 0)]
    public void WhoFormsUpAsTheFightBeginsStandsInFormation(int robbers, int stack)
    {
        battle.EnterBattle(new(BattleType.Kill, "", [Fighter()], [.. Enumerable.Range(0, robbers).Select(static _ => People.GenerateCharacter("bandit")!.ID)]));
        // No step has run yet, so the stack must come from EnterBattle itself. Three robbers give
        // 3; two give none, and the state may be missing from the map altogether.
        Assert.All(battle.Entities.Where(static one => one.Team == 1), robber =>
            Assert.Equal(stack, robber.Character.ModifierIDMap.GetValueOrDefault("wedge") is [var state] ? Modifiers.GetModifier(state)!.Stack : 0));
    }

    /// <summary>Strangers have a bottle with them, members take the best that is to be had again, and nobody drinks while he still feels it.</summary>
    [Theory]
    [InlineData(false, "", 15)]
    [InlineData(true, "", 0)]
    [InlineData(true, "wine-rice", 3)]
    [InlineData(true, "wine-rice wine-old", 8)]
    [InlineData(true, "wine-pine wine-rice", 3)]
    public void WhoLeansOnWallsDrinksFirst(bool isMember, string store, int drunk)
    {
        // Two bottles of each wine are laid in. The one that should be drunk is named last in the
        // row, which the final assertion relies on.
        foreach (string wine in store.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Items.CreateItemInInventory(wine, 2, 0, showLog: false);
        var drinker = People.GetChrByID(Fighter())!;
        if (isMember)
            People.AddPlayerChr(drinker);
        // He has to fight with bare hands for the fist skill to be the one in use.
        drinker.UnEquipItem(drinker.GetWeapon());
        drinker.LearnMartialSkill("zuixiaoyao", showLog: false);
        drinker.EquipMartialSkill(MartialSkillType.Fist, "zuixiaoyao");
        battle.EnterBattle(new(BattleType.Compete, "", [Fighter()], [drinker.ID]));
        battle.AutoBattle = true;
        TestGame.Repeat(() => battle.Step(.05f), until: () => battle.Entities[0].CurrentTurn == 2);
        Assert.Equal(drunk, drinker.FirstModifier("eot-hanchang")?.Stack ?? 0);
        // One of two bottles is left though the fight went on to a second turn, so he didn't drink
        // again while the first still worked.
        if (store.Length > 0)
            Assert.Equal(1, Items.GetInventoryItemAmount(store.Split(' ')[^1]));
    }

    /// <summary>
    /// Two disciples are put on the map, one as assistant and one as enemy. With the chosen fighter
    /// the assistant makes two players, and with IsAlone he is left out.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void AFriendJoinsUnlessOnlySomeAreMeant(bool isAlone, int expected)
    {
        var people = new List<MapEntityData>();
        Entities.CreateEntityData("disciple", 2, people);
        Entities.SetAssistant(people[0].ID, true);
        Assert.True(Map.SetBattle(new() { Players = [Fighter()], Enemies = [people[1].ID], IsAlone = isAlone }));
        Assert.Equal(expected, Map.Battle!.Players.Count);
    }

    void BeginFight(int ours, int theirs) => battle.EnterBattle(new(BattleType.Kill, "", [.. Enumerable.Range(0, ours).Select(_ => Fighter())],
        [.. Enumerable.Range(0, theirs).Select(_ => Fighter())]));

    /// <summary>
    /// Makes a disciple whose values don't depend on how he was generated. Def 1000 halves a blow,
    /// PoisonResist 900 lets a tenth of poison through, and HPRecover 0 keeps life from coming back
    /// between two calls.
    /// </summary>
    static int Fighter()
    {
        var person = People.GenerateCharacter("disciple")!;
        foreach (var (property, value) in ((CharacterPropertyType, int)[])
        [
            (HP, 500), (MP, 500), (Def, 1000), (PoisonResist, 900), (ReceiveDamage, 100), (HPRecover, 0),
        ])
        {
            var stat = person.GetStat(property)!;
            stat.ClearFactorAndConstant();
            // HP and MP have a maximum beside the current value, and the base counts towards the
            // maximum only. The others get their base taken off the raw part, so that the sum is
            // the value in the list.
            if (property is HP or MP)
                stat.SetMaxValueRaw(value - stat.BaseValue);
            stat.SetCurrentRawValue(property is HP or MP ? value : value - stat.BaseValue);
        }
        return person.ID;
    }
}
