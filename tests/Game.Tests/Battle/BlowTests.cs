/*
 * Checks single blows and the states, wounds and gear that bear on them, mostly by comparing one
 * blow with another under changed conditions. The constructor sets two fighters against four with
 * nearly neutral values and far more life than a usual blow takes, and keeps one of each side as
 * striker and target. Set changes one value of a fighter, Strike lands a blow that can't miss and
 * returns the life it took, and tests that need a special move fill striker.CurrentAction and call
 * Blow.Land or Blow.Foretell themselves. Each test case has its own game, so changes to the shared
 * tables of skills, states and triggers don't reach the next.
 */
using System.Text.RegularExpressions;
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Game.Tests.Battle;

public sealed class BlowTests : IDisposable
{
    readonly WholeGame game = new();
    readonly BattleManager battle = Fight;
    /// <summary>
    /// Entities belong to one battle: whoever leaves it and enters another, as HeavyHurtsStay does,
    /// must fetch them anew.
    /// </summary>
    readonly BattleEntity striker, target;

    public BlowTests()
    {
        WholeGame.Begin();
        battle.AutoBattle = true;
        battle.EnterBattle(new(BattleType.Kill, "", [Fighter(), Fighter()], [Fighter(), Fighter(), Fighter(), Fighter()]));
        striker = battle.Entities.First(static entity => entity.Team == 0);
        // The target has to be the first of team 1 as well, since Strike aims at the first of that
        // team but measures the life of this one.
        target = battle.GetEntityByID(1)!;
    }

    public void Dispose() => game.Dispose();

    /// <summary>What makes a blow heavier or lighter, beside one between equals.</summary>
    [Theory]
    [InlineData("so much better in force", 1.2f)]
    [InlineData("so much worse in force", .9f)]
    [InlineData("half armoured", .5f)]
    [InlineData("half armoured, and it hardly counts", .6667f)]
    [InlineData("dissolves a fifth", .8f)]
    [InlineData("would dissolve a fifth, but has no force left", 1)]
    [InlineData("four at once", .55f)]
    [InlineData("takes half of everything", .5f)]
    [InlineData("has the skill that overcomes the other's", 1.15f)]
    [InlineData("finds a gap", 1.7f)]
    [InlineData("strikes somebody two ranks higher", .88f)]
    public void ABlowWeighsWhatBothMakeOfIt(string what, float expected)
    {
        // Equal mastery on both sides makes the first blow the measure for the row, and the later
        // ones are divided by it.
        WholeGame.Master(striker.Character, 25);
        WholeGame.Master(target.Character, 25);
        float usual = Strike();
        // The words of a row choose what is changed, by how they begin or end, so rewording a row
        // can silently switch off its condition. Mastery 125 against 25 is the third rank against
        // the first.
        if (what.EndsWith("higher"))
            WholeGame.Master(target.Character, 125);
        // The table is keyed by the features of both skills. A factor of .15 is an addition, so
        // the blow weighs 1.15 times the usual.
        if (what.StartsWith("has the skill"))
            Skills.GameData.MartialFeatureList[striker.Character.GetAtkMartialSkill()!.Info!.Feature].DamageFactorMap
                = new() { [target.Character.GetAtkMartialSkill()!.Info!.Feature] = .15f };
        if (what == "finds a gap")
        {
            Set(target, AntiCritHitChance, 0);
            Set(striker, CritHitChance, 100);
            Set(striker, CritHitDamage, 170);
        }
        if (what.EndsWith("better in force"))
            Set(striker, ForceAttainment, 150);
        if (what.EndsWith("worse in force"))
            Set(target, ForceAttainment, 150);
        // This also covers the row where armour hardly counts; there Strike adds IgnoreDefence,
        // and two thirds get through instead of half.
        if (what.StartsWith("half"))
            Set(target, Def, 1000);
        // Both rows about dissolving come here. In the second all force is taken from the target
        // just below, so the same value of 20 softens nothing.
        if (what.Contains("dissolve"))
            Set(target, Huajin, 20);
        if (what.EndsWith("left"))
            target.ReduceMP(target.Character.GetCurrentValue(MP), showMsg: false);
        if (what.StartsWith("takes"))
            Set(target, ReceiveDamage, 50);
        // Read after the force may have been drained, so that only what the blow itself uses up
        // shows below.
        int force = target.Character.GetCurrentValue(MP);
        // Face to face hardly any gap is missed, but one in twelve is.
        float now = Enumerable.Range(0, what == "finds a gap" ? 5 : 1)
            .Max(_ => Strike(hardlyCounts: what.EndsWith("counts"), targets: what.StartsWith("four") ? 4 : 1));
        // The best of five blows counts for the gap: if one in twelve misses it, all five do so
        // about once in 250,000 runs. The other rows strike once.
        Assert.Equal(expected, now / usual, .02f);
        // Dissolving is paid for with the target's force, and only the row where it works may cost
        // him any.
        Assert.Equal(what == "dissolves a fifth", target.Character.GetCurrentValue(MP) < force);
    }

    /// <summary>What the player is told while he aims is what thousands of blows come to on average.</summary>
    [Theory]
    [InlineData("a usual blow", 1)]
    [InlineData("a usual blow without force", 1)]
    [InlineData("a great move on three", 3)]
    [InlineData("a move that nothing softens", 1)]
    public void ABlowIsForetold(string what, int targets)
    {
        const int blows = 4000;
        // A fixed seed makes the average the same in each run, so the narrow range below can't
        // fail by chance.
        GameRandom.Seed(5);
        foreach (var (property, value) in ((CharacterPropertyType, int)[])
        [
            (DodgeChance, 300), (ParryChance, 250), (ForceResistance, 400), (Def, 400), (ForceDef, 200), (Huajin, 20), (ReceiveDamage, 80),
        ])
            Set(target, property, value);
        Set(striker, ForceAttainment, 60);
        var action = striker.CurrentAction;
        var move = new MartialMoveInfo
        {
            ID = 99, SkillType = MartialSkillType.Fist, Properties = { [MartialMoveProperty.AtkFactor] = 4000, [MartialMoveProperty.ForceFactor] = 3000 },
        };
        // Without PerformInfo the two usual rows get the normal treatment of a blow. The others
        // name their checks and factors themselves.
        if (!what.StartsWith("a usual"))
            move.PerformInfo = new()
            {
                HitCheckType = HitCheckType.Dodge | HitCheckType.Parry, PhysicalFactor = new() { Value = "2" }, ForceFactor = new() { Value = "1" },
            };
        if (what.EndsWith("softens"))
            move.MoveEffectType = MoveEffectType.Special;
        action.Reset();
        action.AtkMartialData = striker.Character.GetAtkMartialMove().Skill;
        action.AtkMoveInfo = move;
        // With three targets a blow weighs less on each of them. Only the one target is struck
        // below, so the others are there for their number.
        action.Targets.AddRange(battle.Entities.Where(static entity => entity.Team == 1).Take(targets));
        int force = what.EndsWith("without force") ? 0 : 1_000_000;
        striker.Character.SetStatRawValue(MP, force);
        var (damage, chance) = Blow.Foretell(striker, target, targets);
        double taken = 0;
        // Life and force are filled up before each blow. Otherwise the target would weaken or
        // fall, and dissolving or striking with force would end when the force runs out.
        for (int i = 0; i < blows; i++)
        {
            striker.Character.SetStatRawValue(MP, force);
            target.Character.SetStatRawValue(HP, 1_000_000);
            target.Character.SetStatRawValue(MP, 1_000_000);
            Blow.Land(striker, target);
            taken += 1_000_000 - target.Character.GetCurrentValue(HP);
        }
        // The foretold harm counts only if the blow lands, so it is weighed by its chance: 1000 at
        // a chance of .5 stands for 500 a blow. The average may differ by five in a hundred.
        Assert.InRange(damage * chance / (taken / blows), .95, 1.05);
    }

    /// <summary>Twice as much luck, and every blow that would be evaded has a second chance.</summary>
    [Fact]
    public void WhoHasMoreLuckTriesTwice()
    {
        Set(target, DodgeChance, 500);
        Set(striker, HitChance, 0);
        // With so much PoZhao parrying no longer matters, and the chance is that of not being
        // evaded.
        Set(striker, PoZhao, 1000);
        var action = striker.CurrentAction;
        action.AtkMartialData = striker.Character.GetAtkMartialMove().Skill;
        action.AtkMoveInfo = new() { SkillType = MartialSkillType.Fist, Properties = { [MartialMoveProperty.AtkFactor] = 100 } };
        // The place from which he strikes is fixed, so that both chances differ by luck alone.
        action.ActionPoint = target.GridPos + HexPos.Step(BattleGridDirection.Left);
        float[] chances = [.. ((int[])[50, 100]).Select(luck =>
        {
            Set(striker, Lucky, luck);
            return Blow.Foretell(striker, target, 1).Chance;
        })];
        // With a second try a blow fails only if both fail: a chance of .5 becomes 1 - .5 * .5 =
        // .75.
        Assert.Equal(1 - MathF.Pow(1 - chances[0], 2), chances[1], .001f);
    }

    /// <summary>However unlucky he is otherwise.</summary>
    [Fact]
    public void FromBehindABlowFindsAGapNowAndThen()
    {
        Set(target, AntiCritHitChance, 0);
        Set(striker, CritHitChance, 0);
        Set(striker, CritHitDamage, 200);
        // Face to face and with no chance of a gap, this blow is a plain one and serves as the
        // measure.
        target.TurnFaceTo(striker.GridPos);
        float usual = Strike();
        // One of the two directions turns his back to the striker. Taking the smaller and the
        // larger count spares the test from knowing which. He is turned before each blow, in case
        // the last one has moved him.
        int[] gaps = [.. ((BattleGridDirection[])[BattleGridDirection.Left, BattleGridDirection.Right]).Select(looksTo => Enumerable.Range(0, 400).Count(_ =>
        {
            target.TurnFaceTo(looksTo);
            // A gap doubles the blow, so half as much again separates the two kinds clearly.
            return Strike() > 1.5f * usual;
        }))];
        Assert.Equal(0, gaps.Min());
        // The range is wide, 5 to 100 of 400, because the blows are thrown without a seed.
        Assert.InRange(gaps.Max(), 5, 100);
    }

    /// <summary>
    /// With DamageReturn at 30 the striker loses three tenths of what his blow took. Both losses
    /// are read from life itself.
    /// </summary>
    [Fact]
    public void ThornsGiveBackAShareOfABlow()
    {
        Set(target, DamageReturn, 30);
        int before = striker.Character.GetCurrentValue(HP);
        float blow = Strike();
        Assert.Equal(.3f, (before - striker.Character.GetCurrentValue(HP)) / blow, .02f);
    }

    /// <summary>A state that a move brings comes with the blow, not past it.</summary>
    [Fact]
    public void NothingClingsToWhoHasEvaded()
    {
        // About half of the blows should be evaded, so that both outcomes turn up among the fifty.
        Set(target, DodgeChance, 500);
        Set(striker, HitChance, 0);
        var action = striker.CurrentAction;
        action.Reset();
        action.AtkMartialData = striker.Character.GetAtkMartialMove().Skill;
        action.AtkMoveInfo = new()
        {
            SkillType = MartialSkillType.Fist,
            PerformInfo = new()
            {
                HitCheckType = HitCheckType.Dodge,
                PerformModifiers = [new() { ModifierID = "slowed", TargetFlag = true, Duration = new() { Value = "3" }, Stack = new() { Value = "1" } }],
            },
        };
        action.Targets.Add(target);
        // The set keeps each combination once. Evaded and slowed, or struck and not slowed, would
        // add a third entry.
        var seen = new HashSet<(bool IsEvaded, bool IsSlowed)>();
        for (int i = 0; i < 50; i++)
        {
            Blow.Land(striker, target);
            seen.Add((striker.GetResultData(target.ID).Has(BattleActionResult.Dodge), target.Character.HaveModifier("slowed")));
            // The state is taken off after each blow, or a blow that landed would make the next
            // evasion look slowed.
            target.Character.RemoveModifier("slowed");
        }
        Assert.Equal([(false, true), (true, false)], seen.Order());
    }

    /// <summary>
    /// The blade is poisoned before it is put into the hand, and one blow that can't miss has to
    /// leave poison in the target.
    /// </summary>
    [Fact]
    public void APoisonedBladePoisons()
    {
        var sword = Items.Make("tiejian", 1)!;
        sword.ContainPoison = new() { EmpoisonChrID = striker.Character.ID, RemainTimes = 5, Effects = [new("soft", 1)] };
        striker.Character.EquipItem(sword, equipFromList: false, reserveTakenDownItem: false);
        Strike();
        Assert.NotEmpty(target.Character.PoisonList);
    }

    /// <summary>Each harm is one number, and what doesn't come from a blow stands in words beside it.</summary>
    [Theory]
    [InlineData(BattleDamageType.WaiGong, "-")]
    [InlineData(BattleDamageType.Return, "反伤 ")]
    [InlineData(BattleDamageType.Fanzhen, "反震 ")]
    [InlineData(BattleDamageType.Poison, "毒发 ")]
    public void HarmTellsWhereItComesFrom(BattleDamageType type, string before)
    {
        var seen = new List<string>();
        // Words are compared without their markup, and the change of life is written as a signed
        // number. Both go into one list, so a harm reported twice, in words and as a number, would
        // fail.
        EventDispatcher.AddListener(Events.Battle.Shout, (_, word) => seen.Add(System.Text.RegularExpressions.Regex.Replace(word, "<[^>]*>", "")));
        EventDispatcher.AddListener(Events.Battle.ChangeLife, (_, change) => seen.Add($"{change}"));
        int taken = target.ReceiveDamage(striker, 40, type, null);
        Assert.Equal([$"{before}{taken}"], seen);
    }

    /// <summary>Two masters could go on for ever.</summary>
    [Fact]
    public void FromTheEleventhTurnOnEverythingHurtsMore()
    {
        // No striker is given, so the growth must come from the course of the fight and not from a
        // fighter's values.
        int Hurt() => target.ReceiveDamage(null, 1000, BattleDamageType.WaiGong, null);
        int usual = Hurt();
        // The constructor has set AutoBattle, so the fight runs by itself until the target's turn
        // count has passed eleven.
        TestGame.Repeat(() => battle.Step(5), until: () => target.CurrentTurn > 11);
        Assert.InRange(Hurt(), usual * 1.3f, usual * 3f);
    }

    /// <summary>The player walks first and aims then, so he is told what it comes to from there.</summary>
    [Fact]
    public void BehindSomebodyMoreIsForetold()
    {
        Set(target, DodgeChance, 600);
        Set(striker, PoZhao, 1000); // only evading depends on where he stands
        var action = striker.CurrentAction;
        action.AtkMartialData = striker.Character.GetAtkMartialMove().Skill;
        action.AtkMoveInfo = new() { SkillType = MartialSkillType.Fist, Properties = { [MartialMoveProperty.AtkFactor] = 100 } };
        // The striker himself isn't moved. Foretell judges by ActionPoint, first on the target's
        // left and then on his right, which is behind him as he stands at the outset.
        action.ActionPoint = target.GridPos + HexPos.Step(BattleGridDirection.Left);
        float before = Blow.Foretell(striker, target, 1).Chance;
        action.ActionPoint = target.GridPos + HexPos.Step(BattleGridDirection.Right);
        // The chance is a share of 1, so the back is worth thirty in a hundred here.
        Assert.Equal(.3f, Blow.Foretell(striker, target, 1).Chance - before, .001f);
    }

    /// <summary>Else those who can heal do nothing else from the first fall on.</summary>
    [Theory]
    [InlineData("is hurt", true)]
    [InlineData("has fallen", false)]
    [InlineData("has an old wound", false)]
    public void OnlyWhoCanBeHealedIsHealed(string what, bool expected)
    {
        var comrade = battle.Entities.Last(static entity => entity.Team == 0);
        // Healing is made his only move, so the number of usable moves tells whether anybody is
        // worth healing.
        striker.ActiveMoves.Clear();
        striker.ActiveMoves.Add((striker.Character.GetAtkMartialMove().Skill!, new() { MoveEffectType = MoveEffectType.Heal }));
        // An old wound lowers the most that life can reach, and what is missing above that isn't
        // to be healed by a move.
        if (what == "has an old wound")
            comrade.Character.GetStat(HP)!.ChangeEffectiveMaxFactor(-20);
        else
            comrade.ReceiveDamage(null, what == "is hurt" ? 1000 : 1e6f, BattleDamageType.Special, null);
        var usable = new List<(MartialSkillData, MartialMoveInfo)>();
        striker.GetUsableMoves(usable);
        Assert.Equal(expected, usable.Count == 1);
    }

    /// <summary>
    /// The move is the same in both rows and asks for a cut; the weapon in hand decides what
    /// becomes of it.
    /// </summary>
    [Theory]
    [InlineData("tiejian", "cut")]
    [InlineData("sword-wood", "bruise")]
    public void WoodCutsNobody(string sword, string wound)
    {
        var action = striker.CurrentAction;
        striker.Character.EquipItem(Items.Make(sword, 1), equipFromList: false, reserveTakenDownItem: false);
        action.AtkMartialData = striker.Character.GetAtkMartialMove().Skill;
        action.AtkMoveInfo = new() { SkillType = MartialSkillType.Sword, DamageType = 1, Properties = { [MartialMoveProperty.AtkFactor] = 9000 } };
        action.Targets.Add(target);
        // Not each blow need leave a wound, so up to twenty are struck, stopping at the first. The
        // heavy factor makes one likely.
        for (int blow = 0; blow < 20 && target.TakenDamageMap.Count == 0; blow++)
            Blow.Land(striker, target);
        // Inner injuries come from force and not from the edge, so they are left out of the
        // comparison.
        Assert.Equal([wound], target.TakenDamageMap.Keys.Where(static injury => injury != Injuries.GameData.InnerInjuryID));
    }

    /// <summary>A blade may give back some of what it takes, and a coat may soften some of the blows.</summary>
    [Theory]
    [InlineData("gaizi", "drink")]
    [InlineData("cloth-night", "plate")]
    public void TraitsOfGearActByThemselves(string kind, string trait)
    {
        GameRandom.Seed(5);
        ItemData item;
        // Traits are drawn at random, so items are made until one has the wanted trait. An item
        // without a list counts as lacking it, and the seed keeps the search the same in each run.
        do
            item = Items.Make(kind, 4)!;
        while (item.RandomPropertyList?.Exists(had => had.ID == trait) != true);
        (trait == "drink" ? striker : target).Character.EquipItem(item, equipFromList: false, reserveTakenDownItem: false);
        // With one point of life any gain shows.
        striker.Character.SetStatRawValue(HP, 1);
        float[] taken = [.. Enumerable.Range(0, 100).Select(_ => Strike())];
        // Each trait may do only its own work: the blade lets life rise above 1, the coat makes
        // some blows less than seven tenths of the heaviest, and neither does the other.
        Assert.Equal((trait == "drink", trait == "plate"), (striker.Character.GetCurrentValue(HP) > 1, taken.Min() < taken.Max() * .7f));
    }

    /// <summary>Blows make both sides angry, unless somebody has lost his breath.</summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("silenced", false)]
    public void WrathGrowsWithBlows(string? state, bool grows)
    {
        foreach (var fighter in (ReadOnlySpan<BattleEntity>)[striker, target])
        {
            // Both begin with no wrath, so whatever they have afterwards comes from the blows.
            fighter.ReduceSP(int.MaxValue);
            if (state is not null)
                fighter.AddModifier(target, state, 9, 1);
        }
        var (skill, move) = (striker.Character.GetAtkMartialMove().Skill!, new MartialMoveInfo { Properties = { [MartialMoveProperty.SPCost] = 1 } });
        // The move costs one point of SP and can't be used yet, in either row.
        Assert.NotNull(striker.WhyNot(skill, move));
        for (int blow = 0; blow < 50; blow++)
            Strike();
        Assert.Equal((grows, grows), (striker.SP > 0, target.SP > 0));
        // Once wrath has grown nothing stands in the way. Who is silenced is told that the move is
        // sealed, not that he lacks wrath.
        Assert.Equal(grows ? null : "Move.Sealed", striker.WhyNot(skill, move));
    }

    /// <summary>
    /// The scope still holds one place, his own, so it isn't empty for who can't walk.
    /// </summary>
    [Fact]
    public void WhoeverIsRootedStaysWhereHeIs()
    {
        striker.AddModifier(target, "rooted", 9, 1);
        battle.UpdateMoveScope(striker);
        Assert.Equal(striker.GridPos, Assert.Single(battle.MoveScope).Position);
    }

    /// <summary>Then the cotton is everywhere.</summary>
    [Fact]
    public void PaddingStopsOneBlow()
    {
        target.AddModifier(target, "padded", 9, 1);
        // The state was given for nine rounds, yet the first blow uses it up: the second takes
        // life again.
        Assert.Equal([true, false], Enumerable.Range(0, 2).Select(_ => Strike() == 0));
    }

    /// <summary>Whoever has mastered his breath spends less of it on the same move.</summary>
    [Fact]
    public void SkilledForceLastsLonger()
    {
        striker.Character.TrainAll(300);
        // The moves are prepared anew after training, before their cost is asked.
        striker.PrepareMoves();
        var move = new MartialMoveInfo { Properties = { [MartialMoveProperty.MPCost] = 10 } };
        int[] costs = [.. ((int[])[0, 300]).Select(mastery =>
        {
            Set(striker, ForceAttainment, mastery);
            return striker.GetFinalMPCost(striker.Character.GetAtkMartialMove().Skill!, move);
        })];
        // The practised one pays less, but at least 1: mastery doesn't make a move free.
        Assert.InRange(costs[1], 1, costs[0] - 1);
    }

    /// <summary>Seen from the target, who looks to the right.</summary>
    [Theory]
    [InlineData(-1, 0, 2)]
    [InlineData(1, 0, -2)]
    [InlineData(0, -1, 1)]
    [InlineData(0, 1, -1)]
    public void FromBehindItIsEasier(int q, int r, int expected)
    {
        striker.TurnFaceTo(BattleGridDirection.Right);
        // The striker plays the one who is attacked here. The place to his left, straight behind
        // him, gives 2, the one in front -2, and the slanting neighbours 1 and -1.
        Assert.Equal(expected, BattleManager.GetBackStabLevel(striker.GridPos + new HexPos(q, r), striker));
    }

    /// <summary>Nobody strikes back at somebody whom his weapon doesn't reach.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(-1, false)]
    public void OnlyWhoIsNearEnoughIsStruckBack(int more, bool canCounter)
    {
        int distance = (striker.GridPos - target.GridPos).Length;
        // The reach is written into the target's own move. Equal to the distance is near enough,
        // and one less is too short.
        target.Character.GetAtkMartialMove().Move!.Properties[MartialMoveProperty.CounterDistanceMax] = distance + more;
        Assert.Equal(canCounter, target.CanCounter(striker));
    }

    /// <summary>
    /// The state stops a deadly harm at one point of life and doesn't give life back, so after it
    /// is gone a harm of 1 is enough. The one who dealt it is kept as Murderer, and Revive brings
    /// the fallen back with one point again.
    /// </summary>
    [Fact]
    public void WhoCannotFallStaysAtOneUntilThatHasPassed()
    {
        target.AddModifier(target, "buff-undead", 1, 1);
        target.ReceiveDamage(striker, 1e6f, BattleDamageType.Special, null);
        Assert.Equal((true, 1), (target.IsAlive, target.Character.GetCurrentValue(HP)));
        target.Character.RemoveModifier("buff-undead");
        target.ReceiveDamage(striker, 1, BattleDamageType.Special, null);
        Assert.Equal((false, striker), (target.IsAlive, target.Murderer));
        target.Revive();
        Assert.Equal((true, 1), (target.IsAlive, target.Character.GetCurrentValue(HP)));
    }

    /// <summary>A scratch heals by itself; what took a fifth of a life stays, and friends leave nothing.</summary>
    [Theory]
    [InlineData(BattleType.Kill, .09f, 0, 0)]
    [InlineData(BattleType.Kill, .2f, 0, 20000)]
    [InlineData(BattleType.Kill, .2f, 100, 10000)]
    [InlineData(BattleType.Compete, .2f, 0, 0)]
    [InlineData(BattleType.Tournament, .2f, 0, 0)]
    public void HeavyHurtsStay(BattleType type, float part, int toughness, int expected)
    {
        // The fight of the constructor is left and the same two people meet in one of the row's
        // type. New entities are made for it, which is why hurt is fetched and target isn't used.
        battle.Exit();
        battle.EnterBattle(new(type, "", [striker.Character.ID], [target.Character.ID]));
        var hurt = battle.GetEntityByID(1)!;
        Set(hurt, DamageReduce, toughness);
        // The wound that belongs to blows of damage type 0, so that ReceiveDamage has an injury to
        // put the harm down to.
        string wound = Battles.GetMoveDamageTypeInfo(0)!.InjuryID!;
        hurt.Character.AddPoison(-1, new PoisonEffectData("soft", 1));
        hurt.ReceiveDamage(null, part * hurt.Character.GetMaxValue(HP), BattleDamageType.Special, wound);
        battle.Exit();
        int left = hurt.Character.InjuryMap.GetValueOrDefault(wound)?.Progress ?? 0;
        // A whole life corresponds to 100,000, so a fifth gives 20,000, and toughness 100 halves
        // that. One more or less is left to rounding; nine in a hundred leaves no entry, which
        // counts as 0.
        Assert.InRange(left, expected - 1, expected + 1);
        Assert.Equal(type == BattleType.Kill, hurt.Character.PoisonList.Count > 0);
        // Whoever leaves the fight is healed as far as his wounds allow: life stands at the
        // lowered maximum, not the full one.
        Assert.Equal(hurt.Character.GetStat(HP)!.EffectiveMaxValue, hurt.Character.GetCurrentValue(HP));
    }

    /// <summary>Its author may have taken out the only one that it had.</summary>
    [Fact]
    public void AWayToStrikeMayLeaveNoWound()
    {
        // Strike uses damage type 0, whose entry now names no injury. The harm must still be done,
        // with nothing noted as a wound.
        Battles.GameData.MoveDamageTypeInfoMap[0] = new();
        Assert.True(Strike() > 0);
        Assert.Empty(target.TakenDamageMap);
    }

    /// <summary>Else the player reads of venom in somebody who takes none.</summary>
    [Theory]
    [InlineData("", "poisoned", true)]
    [InlineData("kuye-force-2", "poisoned", false)]
    [InlineData("kuye-force-2", "bleeding", true)]
    [InlineData("manshan-force-0", "taunted", false)]
    public void ABlowBringsNoStateToWhoIsProofAgainstIt(string proof, string state, bool expected)
    {
        if (proof != "")
            target.AddModifier(target, proof, Modifier.Lasting, 1);
        // The blow leaves an action of type Martial and its outcome with the striker, which the
        // effect asks for in RequireAction. Without it the condition couldn't hold in any row.
        Strike();
        var effect = new AttackEffect { EffectType = AttackEffectType.AddModifier, ModifierID = state, RequireAction = [BattleActionType.Martial] };
        // Proof against one state isn't proof against another: the same kuye-force-2 keeps off
        // poisoned and lets bleeding through.
        Assert.Equal(expected, effect.CheckCondition(striker, target, choke: 0));
    }

    /// <summary>Else the player reads of venom that somebody has shaken off, and nobody had any.</summary>
    [Theory]
    [InlineData(AttackEffectType.PurgeSelfDebuff, "", false)]
    [InlineData(AttackEffectType.PurgeSelfDebuff, "poisoned", true)]
    [InlineData(AttackEffectType.PurgeBuff, "poisoned", false)]
    public void NobodyIsRidOfWhatHeDoesNotHave(AttackEffectType type, string state, bool expected)
    {
        // Both fighters get the state, so the rows differ only in what the effect looks for.
        // Poison can be shaken off as a harm, but it is no blessing that PurgeBuff could take.
        if (state != "")
            foreach (var fighter in (BattleEntity[])[striker, target])
                fighter.AddModifier(striker, state, 2, 1);
        Strike();
        Assert.Equal(expected, new AttackEffect { EffectType = type, RequireAction = [BattleActionType.Martial] }.CheckCondition(striker, target, choke: 0));
    }

    /// <summary>What a state does when its owner strikes can wait until it is strong enough.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void AStateKnowsHowStrongItIs(int stack, bool acts)
    {
        // Modifier() in the condition has to mean the state whose effect is being weighed, here
        // hot with the stack of the row.
        Triggers.Add(new() { ID = "twice", Enable = true, Conditions = [ScriptText.ReadCall("CompareValue(ModifierStack(Modifier()), >=, 2)")] });
        Modifiers.GetModifierInfoByID("hot")!.AttackEffectList =
        [
            new() { EffectType = AttackEffectType.ReduceMP, ConditionTrigger = "twice", RequireAction = [BattleActionType.Martial], EffectValue = new(500) },
        ];
        striker.AddModifier(striker, "hot", 2, stack);
        int before = target.Character.GetCurrentValue(MP);
        Strike();
        // At a stack of 1 the condition fails and no force is lost; at 2 the whole 500 are.
        Assert.Equal(acts ? 500 : 0, before - target.Character.GetCurrentValue(MP));
    }

    /// <summary>A wound can bleed by the blow that has torn it, and what comes about with it can ask for that blow.</summary>
    [Theory]
    [InlineData("a move", 0)]
    [InlineData("a move", 3)]
    [InlineData("an effect", 0)]
    [InlineData("an effect", 3)]
    public void AWoundKnowsTheBlow(string from, int rounds)
    {
        // The formula kinder is replaced by one that only returns Damage(), and bleeding takes its
        // harm over time from it. Without a blow to refer to it would have no harm to give.
        ScriptText.ReadFormula("Damage()", Formulas.GetFormula("kinder")!);
        Modifiers.GetModifierInfoByID("bleeding")!.EffectOverTimes = [new() { Value = new() { Type = VariableValueType.Formula, Value = "kinder" } }];
        Triggers.Add(new()
        {
            ID = "torn", Events = [ScriptText.ReadCall("ModifierAdded('bleeding')")],
            Actions = [ScriptText.ReadCall("SetModifierCustomValue(Modifier(), 'blow', Damage())")],
        });
        // The trigger was added without being enabled, so it is switched on here before the wound
        // can come.
        Triggers.SetTriggerState("torn", enable: true);
        Modifiers.GetModifierInfoByID("hot")!.AttackEffectList =
        [
            new()
            {
                EffectType = AttackEffectType.AddModifier, ModifierID = "bleeding", RequireAction = [BattleActionType.Martial], EffectValue = new(rounds),
            },
        ];
        // The wound comes on one of two ways, through the effect of a state on the striker or with
        // the move itself. Both must already know the harm when they add it.
        if (from == "an effect")
            striker.AddModifier(striker, "hot", 2, 1);
        Strike(brings: from == "a move" ? new() { ModifierID = "bleeding", TargetFlag = true, Duration = new(rounds) } : null);
        var wound = target.Character.FirstModifier("bleeding")!;
        // The value over time shows that the formula saw the blow, the custom value that the
        // trigger did. Both hold also for a wound given with 0 rounds.
        Assert.Equal((true, true), (wound.ValuesOverTime![0] > 0, wound.GetCustomValue("blow") > 0));
    }

    /// <summary>Force doubles what a move does to the other, but not what nothing softens either.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void ASheetPromisesWhatAMoveDoes(int id)
    {
        var skill = Skills.GetSkillInfoByID("qinglan-bowls")!;
        var (learned, move) = (new MartialSkillData(skill.ID, MartialSkillData.MaxLevel), skill.GetMoveInfo(id)!);
        // He learns the skill at its highest level, and the same learned skill is used for the
        // action, so text and blow speak of one strength.
        striker.Character.MartialSkills.Add(skill.ID, learned);
        // Evading, parrying and resisting are overcome, so that the harm told isn't cut down by
        // the target's defence.
        foreach (var way in (CharacterPropertyType[])[HitChance, PoZhao, ForcePenetration])
            Set(striker, way, 1000);
        // Picks the numbers that stand before a harm in the move's description and adds them up.
        // The dot in the pattern accepts either kind of harm, so a move that does both is counted
        // whole.
        double told = Regex.Matches(move.GetDesc(skill, striker.Character), @"(\d+)</color>点.功伤害").Sum(static harm => int.Parse(harm.Groups[1].Value));
        var action = striker.CurrentAction;
        action.Reset();
        action.ActionType = BattleActionType.Martial;
        action.AtkMartialData = learned;
        action.AtkMoveInfo = move;
        action.Targets.Add(target);
        Blow.Land(striker, target);
        // Fighter has left the target with exactly 1,000,000 life, so the difference is the harm
        // of this one blow. The wide range leaves room for the scatter of a single blow.
        Assert.InRange((1_000_000 - target.Character.GetCurrentValue(HP)) / told, .7, 1.4);
    }

    /// <summary>A state that counts for each who brings it is new by each of them, and renewed only by the same.</summary>
    [Fact]
    public void WhatSomebodyElseBringsIsNew()
    {
        // The state isn't named but found by its flag, so the test holds for whichever comes first
        // in the table.
        var state = Modifiers.ModifierInfoMap.Values.First(static info => info.HasFlag(ModifierFlags.AllowDifferentCaster));
        foreach (string what in (string[])["ModifierAdded", "ModifierRefresh"])
            Triggers.Add(new()
            {
                ID = what, Enable = true, Events = [ScriptText.ReadCall($"{what}('{state.ID}')")],
                Actions = [ScriptText.ReadCall($"SetVariable('{what}', SumInt(VariableValue('{what}'), 1))")],
            });
        Triggers.AfterLoadUserData();
        // The first two casters each bring a state of their own, which makes two additions. The
        // striker's second time meets his own and only renews it.
        foreach (var caster in (BattleEntity[])[striker, battle.Entities[^1], striker])
            target.AddModifier(caster, state.ID, 3, 1);
        Assert.Equal((2, 1), (Triggers.GetVariable("ModifierAdded")!.IntValue, Triggers.GetVariable("ModifierRefresh")!.IntValue));
    }

    /// <summary>Each that may act once does, also where an author has given two of them one number.</summary>
    [Fact]
    public void WhatActsOnceIsCountedByItself()
    {
        CombatEffectTriggerType[] moments = [CombatEffectTriggerType.BeforeDamaged, CombatEffectTriggerType.AfterDamaged];
        // Both effects bear the number 1 but act at different moments, so a count kept by that
        // number alone would let one use up the turn of the other.
        Modifiers.GetModifierInfoByID("hot")!.DefenceEffectList = [.. moments.Select(static when => new DefenceEffect
        {
            ID = 1, Name = $"{when}", EffectType = DefenceEffectType.DoDamage, TriggerType = when, TriggerCount = 1, EffectValue = new(40),
        })];
        target.AddModifier(target, "hot", 9, 1);
        int before = striker.Character.GetCurrentValue(HP);
        // The losses are summed from the start: the first blow costs 40 + 40, and the second adds
        // nothing, since each effect may act once.
        Assert.Equal([80, 80], Enumerable.Range(0, 2).Select(_ =>
        {
            Strike();
            return before - striker.Character.GetCurrentValue(HP);
        }));
    }

    /// <summary>Counted in the turns of whoever is in it.</summary>
    [Fact]
    public void StatesPassWithTheTurns()
    {
        target.AddModifier(striker, "lost", 2, 1);
        int turn = target.CurrentTurn;
        TestGame.Repeat(() => battle.Step(.1f), until: () => !target.Character.HaveModifier("lost"));
        // Two rounds are two turns of the target who bears the state, not of the striker who
        // brought it.
        Assert.Equal(turn + 2, target.CurrentTurn);
    }

    /// <summary>Also if it is one whose times add up.</summary>
    [Theory]
    [InlineData(3, 5)]
    [InlineData(Modifier.Lasting, Modifier.Lasting)]
    public void AStateThatComesToStayStays(int rounds, int expected)
    {
        // With this flag times are added, 2 + 3 = 5. Lasting is no number to add to: it replaces
        // what was left.
        Modifiers.GetModifierInfoByID("lost")!.Flags |= ModifierFlags.DurationStack;
        target.AddModifier(striker, "lost", 2, 1);
        target.AddModifier(striker, "lost", rounds, 1);
        Assert.Equal(expected, target.Character.FirstModifier("lost")!.Duration);
    }

    /// <summary>A blow may also have worn it out: what flies off doesn't break.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatWasKnockedOutOfAHandIsPickedUpAgain(bool isWornOut)
    {
        target.Character.EquipItem(Items.Make("tiejian", 1), equipFromList: false, reserveTakenDownItem: false);
        var sword = target.Character.GetWeapon()!;
        // The break is only noted here and would be carried out in a step. The state that disarms
        // him comes first.
        if (isWornOut)
        {
            sword.SetProperty(ItemProperty.Durability, 0);
            battle.RecordBrokenEquipment(target, sword);
        }
        target.AddModifier(striker, "disarmed", 1, 1);
        Assert.Null(target.Character.GetWeapon());
        TestGame.Repeat(() => battle.Step(.1f), until: () => !target.Character.HaveModifier("disarmed"));
        // One more step after the state has passed gives a break that was still noted the time to
        // happen.
        battle.Step(.1f);
        Assert.Equal((sword, false), (target.Character.GetWeapon(), sword.IsBroken));
    }

    /// <summary>Whoever has been enraged sees nobody but who has done it.</summary>
    [Fact]
    public void TheEnragedStrikesOnlyWhoHasEnragedHim()
    {
        int aims = 0;
        // The fight runs until an enemy stands beside the striker, so that there is somebody he
        // can reach.
        TestGame.Repeat(() => battle.Step(1), until: () => battle.Entities.Any(other => other.Team == 1 && (other.GridPos - striker.GridPos).Length == 1));
        // Each enemy enrages him in turn, with the action and the state cleared in between. The
        // list is copied so that a command can't disturb the loop.
        foreach (var other in battle.Entities.Where(static entity => entity.Team == 1).ToList())
        {
            striker.CurrentAction.Reset();
            striker.AddModifier(other, "taunted", 9, 1);
            battle.AutoBattleCommand(striker);
            Assert.All(striker.CurrentAction.Targets, aimed => Assert.Equal(other, aimed));
            aims += striker.CurrentAction.Targets.Count;
            striker.Character.RemoveModifier("taunted");
        }
        // Assert.All passes on an empty list, so the aims are counted: at least one command must
        // really have chosen a target.
        Assert.NotEqual(0, aims);
    }

    /// <summary>
    /// Being enraged narrows whom he chooses, but a move that goes to all chooses nobody, so the
    /// whole other team is still met.
    /// </summary>
    [Fact]
    public void AMoveForAllMeetsAllWhoeverHasEnragedHim()
    {
        striker.AddModifier(target, "taunted", 9, 1);
        striker.ActiveMoves.Clear();
        striker.ActiveMoves.Add((striker.Character.GetAtkMartialSkill()!,
            new() { PerformInfo = new(), Properties = { [MartialMoveProperty.TargetType] = (int)BattleActionTargetType.All } }));
        battle.AutoBattleCommand(striker);
        Assert.Equal(battle.Entities.Where(static entity => entity.Team == 1), striker.CurrentAction.Targets);
    }

    /// <summary>
    /// The state was given for nine rounds and ends with the death of who brought it, at the next
    /// step.
    /// </summary>
    [Fact]
    public void WhoHasFallenEnragesNobodyAnyMore()
    {
        striker.AddModifier(target, "taunted", 9, 1);
        target.Die(striker, ignoreUndead: true);
        battle.Step(.1f);
        Assert.False(striker.Character.HaveModifier("taunted"));
    }

    /// <summary>A wooden sword leaves no cut, and a wooden man doesn't bleed.</summary>
    [Theory]
    [InlineData("tiejian", GenderType.Male, true)]
    [InlineData("sword-wood", GenderType.Male, false)]
    [InlineData("tiejian", GenderType.Robot, false)]
    public void OnlyAnEdgeOnFleshCuts(string weapon, GenderType other, bool cuts)
    {
        string told = "";
        EventDispatcher.AddListener(Events.Battle.AddRecord, text => told += text);
        target.Character.Gender = other;
        striker.Character.EquipItem(Items.Make(weapon, 0), equipFromList: false, reserveTakenDownItem: false);
        // The skill basic-sword is named so that its own texts for move 1 are used, among which
        // the cut is looked for.
        Strike(sword: "basic-sword");
        // The record has names in place of the bracketed words, so a line can't be found whole. It
        // is split at them and its longest remaining piece is looked for: of a line like
        // a[Defender]bcd that would be bcd.
        Assert.Equal(cuts, Array.Exists(Skills.GetSkillInfoByID("basic-sword")!.GetMovesText(1, "HitDesc").Split('\n'),
            line => told.Contains(Regex.Split(line, @"\[\w+\]").MaxBy(static part => part.Length)!)));
    }

    /// <summary>Who has parried and is hurt all the same reads why, unless the skill tells it itself or nothing was parried.</summary>
    [Theory]
    [InlineData("a fist", "Battle.InnerPassed")]
    [InlineData("a dart", "Battle.DartPassed")]
    [InlineData("a fist on wood", null)]
    [InlineData("a fist on somebody padded against fists", null)]
    [InlineData("a sword whose skill has words for it", null)]
    public void ForceBehindAParryIsTold(string what, string? expected)
    {
        string told = "";
        EventDispatcher.AddListener(Events.Battle.AddRecord, text => told += text);
        bool isPadded = what.Contains("padded"), isSword = what.Contains("sword");
        if (what.EndsWith("wood"))
            target.Character.Gender = GenderType.Robot;
        GameRandom.Seed(5);
        striker.Character.EquipItem(Items.Make("tiejian", 0), equipFromList: false, reserveTakenDownItem: false);
        // Padded or not, force has to pass: either nothing is parried and the padding stops the
        // fist, or nearly everything is parried. ForceResistance 0 lets the inner harm through in
        // both.
        Set(striker, PoZhao, isPadded ? 1000 : 0);
        Set(target, ParryChance, isPadded ? 0 : 1000);
        Set(target, ForceResistance, 0);
        var action = striker.CurrentAction;
        for (int blow = 0; blow < 20; blow++)
        {
            // A blow uses the padding up, so it is renewed before each one.
            if (isPadded)
                target.AddModifier(target, "padded", 9, 1);
            action.Reset();
            action.AtkMartialData = isSword ? new("basic-sword") : striker.Character.GetAtkMartialMove().Skill;
            // Move 1 of basic-sword has words of its own, while 99 stands for a move that has
            // none. The row with the dart differs only in its skill type.
            action.AtkMoveInfo = new()
            {
                ID = isSword ? 1 : 99, DamageType = isSword ? 1 : 0, SkillType = what == "a dart" ? MartialSkillType.Hidden : MartialSkillType.Fist,
                Properties = { [MartialMoveProperty.AtkFactor] = 100, [MartialMoveProperty.ForceFactor] = 100 },
            };
            action.Targets.Add(target);
            Blow.Land(striker, target);
        }
        // Inner harm must be told in every row, else a missing explanation would prove nothing.
        Assert.Contains("内伤", told);
        // Collects the keys of which some line was told, with the target's name put in. The result
        // must be exactly the expected key, or none.
        Assert.Equal(expected is null ? [] : [expected], ((string[])["Battle.InnerPassed", "Battle.DartPassed"])
            .Where(key => Array.Exists(Texts.GetLines(key), line => told.Contains(line.Replace("[Defender]", target.Name)))));
    }

    /// <summary>One blow that cannot miss; how much life it took.</summary>
    float Strike(bool hardlyCounts = false, int targets = 1, string? sword = null, PerformModifierInfo? brings = null)
    {
        // The action is reset and filled anew, so nothing of an earlier move remains. PerformInfo
        // names no HitCheckType, which is why the blow is neither evaded nor parried.
        var action = striker.CurrentAction;
        action.Reset();
        action.ActionType = BattleActionType.Martial;
        action.AtkMartialData = sword is null ? striker.Character.GetAtkMartialMove().Skill : new(sword);
        action.AtkMoveInfo = new MartialMoveInfo
        {
            ID = sword is null ? 99 : 1, DamageType = sword is null ? 0 : 1,
            SkillType = MartialSkillType.Fist, BodyParts = [3], Properties = { [MartialMoveProperty.AtkFactor] = 100 },
            PerformInfo = new()
            {
                PhysicalFactor = new() { Value = "1000" }, PerformEffects = hardlyCounts ? [new() { EffectType = PerformEffect.IgnoreDefence }] : [],
                PerformModifiers = brings is null ? [] : [brings],
            },
        };
        // More targets only make the blow lighter for each: it is landed on target alone.
        action.Targets.AddRange(battle.Entities.Where(static entity => entity.Team == 1).Take(targets));
        // Life is filled up first, so the difference at the end is the harm of this blow and
        // repeated calls can be compared. Whoever watches the target's life across calls must know
        // that it is reset here.
        target.Character.SetStatRawValue(HP, target.Character.GetMaxValue(HP));
        Blow.Land(striker, target);
        return target.Character.GetMaxValue(HP) - target.Character.GetCurrentValue(HP);
    }

    static int Fighter()
    {
        // The values are neutral: no armour, no returned harm, no difference in force. Tests
        // change single ones, so a changed value here shifts the measure of many.
        var person = People.GenerateCharacter("disciple")!;
        foreach (var (property, value) in ((CharacterPropertyType, int)[])
        [
            (HP, 1_000_000), (MP, 1_000_000), (AntiCritHitChance, 100), (Def, 0), (ForceAttainment, 0), (DamageReturn, 0), (Lucky, 50),
        ])
            Set(person, property, value);
        // Set gives HP and MP only a new maximum, so the current values have to be set separately,
        // after it.
        person.SetStatRawValue(HP, 1_000_000);
        person.SetStatRawValue(MP, 1_000_000);
        return person.ID;
    }

    static void Set(BattleEntity who, CharacterPropertyType property, int value) => Set(who.Character, property, value);

    /// <summary>
    /// Makes the value come out as given, whatever the person brought along: a wanted 1000 with a
    /// base of 200 needs a raw part of 800. For HP and MP it is the raw maximum instead, without
    /// taking off the base, and the current value isn't set.
    /// </summary>
    static void Set(Character who, CharacterPropertyType property, int value)
    {
        var stat = who.GetStat(property)!;
        stat.ClearFactorAndConstant();
        if (property is HP or MP)
            stat.SetMaxValueRaw(value);
        else
            stat.SetCurrentRawValue(value - stat.BaseValue);
    }
}
