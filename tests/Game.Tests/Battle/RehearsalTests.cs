/*
 * Compares what is foretold before a fight with what comes of it, and checks the advice given to
 * those who would lose. A BattleData describes the fight; Rehearsal holds it many times in advance
 * and sums up who won, how narrowly and with what wounds, while Remedy looks for what would help.
 * Several tests then hold the same fight in earnest through Fight, and one makes sure that
 * rehearsing leaves saved state, chance and time untouched. People's levels, talents and gear are
 * set before the rehearsal, since it starts from how they are at that moment.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

public sealed class RehearsalTests : IDisposable
{
    readonly WholeGame game = new();

    public RehearsalTests() => WholeGame.Begin();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// What is said before fights is what comes of them: against packs, against those who heal themselves or fight with poison, and
    /// with swords that won't last.
    /// </summary>
    [Fact]
    public void FightsEndAsForeseen()
    {
        // Five kinds of pairing with 100 draws and three bouts each give 1500 results.
        const int pairings = 100, bouts = 3;
        // Each prospect gets its list beforehand. Each also has to come up at least once, because
        // the average of an empty list throws.
        var won = Enum.GetValues<Prospect>().ToDictionary(static said => said, static _ => new List<int>());
        Fight.AutoBattle = true;
        foreach (var (foe, ours, theirs, wear) in ((string, int, int, int)[])
            [("wolf", 2, 4, 0), ("disciple", 3, 2, 0), ("manshan-2", 1, 1, 0), ("kuye-2", 1, 1, 0), ("zhifei-2", 1, 1, 1)])
            for (int i = 0; i < pairings; i++)
            {
                var fight = new BattleData(BattleType.Compete, "", Gather("zhifei-1", ours, wear), Gather(foe, theirs, 0));
                // Foretold once for each pairing, and then the same fight is held three times and
                // entered under what was said.
                var said = Rehearsal.Foresee(fight);
                for (int bout = 0; bout < bouts; bout++)
                {
                    Fight.EnterBattle(fight);
                    TestGame.Repeat(() => Fight.Step(1), until: () => !Fight.StartedBattle);
                    // With 100 for a win and 0 for anything else the average is the share of wins
                    // in percent.
                    won[said].Add(Fight.Result == BattleResult.PlayerWin ? 100 : 0);
                    Fight.Exit();
                }
            }
        var told = won.Select(static said => $"{said.Key} {said.Value.Average():0} ({said.Value.Count})");
        TestContext.Current.TestOutputHelper!.WriteLine(string.Join(", ", told));
        // The ranges meet at their ends, so 65 would pass both as Likely and as Open. What is
        // checked is that each word keeps to its own part of the scale.
        foreach (var (said, least, most) in ((Prospect, int, int)[])
            [(Prospect.Sure, 95, 100), (Prospect.Likely, 65, 95), (Prospect.Open, 35, 65), (Prospect.Unlikely, 5, 35), (Prospect.Hopeless, 0, 5)])
            Assert.InRange(won[said].Average(), least, most);

        static List<int> Gather(string kind, int count, int wear) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            var one = People.GenerateCharacter(kind)!;
            // Beasts are left as they were generated; people get levels far enough apart that all
            // kinds of prospects turn up.
            if (one.IsHuman)
                one.TrainAll(GameRandom.Range(5, 120));
            // Wear is only a switch: above zero the weapon gets so little durability left that it
            // may break during the fight. The kind has to carry one.
            if (wear > 0)
                one.GetWeapon()!.SetProperty(ItemProperty.Durability, GameRandom.Range(1, 6));
            return one.ID;
        })];
    }

    /// <summary>Where people die, what is called sure is so: of thousands of fights hardly one is lost.</summary>
    [Fact]
    public void NobodyFallsWhereVictoryIsSure()
    {
        // The fights are checked with another luck than they were rehearsed with; with the same
        // one the check would only repeat the rehearsal.
        const int more = 100, otherLuck = 1000;
        int narrow = 0, lostNarrowly = 0, sure = 0, lost = 0;
        for (int level = 40; level < 200; level++)
        {
            var fight = new BattleData(BattleType.Invade, "", [Train("zhifei-2", level)], [Train("manshan-2", 40)]);
            var rehearsal = new Rehearsal(fight).HoldAll();
            // Won is a share, so only those who won each rehearsed bout go on. Among them, those
            // called sure are compared with those who won but are not called so.
            if (rehearsal.Won < 1)
                continue;
            // Rounded because the share is a float: 1 - .99 times 100 may come out just below 1
            // and would be cut to 0.
            int beaten = (int)MathF.Round(more * (1 - new Rehearsal(fight, luck: otherLuck).Hold(more).Won));
            if (rehearsal.Prospect == Prospect.Sure)
                (sure, lost) = (sure + more, lost + beaten);
            else
                (narrow, lostNarrowly) = (narrow + more, lostNarrowly + beaten);
        }
        TestContext.Current.TestOutputHelper!.WriteLine($"sure: {lost} of {sure} lost; won each time, but narrowly: {lostNarrowly} of {narrow}");
        // At most one in two thousand. The division is whole, so 6000 sure fights may lose 3, and
        // fewer than 2000 may lose none.
        Assert.InRange(lost, 0, sure / 2000);
        // Without any sure fights the limit above would be met by having tested nothing.
        Assert.NotEqual(0, sure);

        static int Train(string kind, int level)
        {
            var one = People.GenerateCharacter(kind)!;
            one.TrainAll(level);
            return one.ID;
        }
    }

    /// <summary>Broken swords, poison, formations, medicine: afterwards everything is as it was, chance too.</summary>
    [Fact]
    public void TheWorldNoticesNothing()
    {
        // A story may wait for anybody to get into any state, and fighters get into many.
        foreach (string state in Modifiers.ModifierInfoMap.Keys)
            Triggers.Add(new()
            {
                ID = $"told of {state}", Enable = true, Events = [ScriptText.ReadCall($"ModifierAdded('{state}')")],
                Actions = [ScriptText.ReadCall("ModifySchoolPrestige(+, 3, true)"), ScriptText.ReadCall("DelayTrigger(3, 'first-noon')")],
            });
        WholeGame.Found();
        List<int> ours = [.. People.GetPlayerChrIDList()], theirs = [.. Enumerable.Range(0, 4).Select(static _ => People.GenerateCharacter("bandit")!.ID)];
        foreach (int id in ours.Concat(theirs))
            if (People.GetChrByID(id)!.GetWeapon() is { } weapon)
            {
                // Nearly worn out and poisoned for three more uses, so that a rehearsal would
                // leave plain traces if it worked on the real weapons.
                weapon.SetProperty(ItemProperty.Durability, 2);
                weapon.ContainPoison = new() { EmpoisonChrID = ours[0], RemainTimes = 3, Effects = [new("soft", 1)] };
            }
        Items.CreateItemInInventory("med-strong", 2, 0, showLog: false);
        int medicine = Items.GetInventoryList(ItemType.Medicine)[^1];
        // Seeded just before the state is saved, so that the place in the row of random numbers is
        // known.
        GameRandom.Seed(8);
        var before = Save();
        int stops = Time.TimeStop;

        var fight = new BattleData(BattleType.Kill, "", ours, theirs);
        // The medicine is given as who takes it and which item he takes. The item lies in the
        // school's stock, so using it up would show in the save.
        Rehearsal.Foresee(fight, new Dictionary<int, int> { [ours[0]] = medicine });
        Remedy.Tell(fight);

        Assert.Equal(before, Save());
        // Draws one number and then compares it with the first after the same seed. They agree
        // only if rehearsal and remedy have left the row where it was.
        int drawn = GameRandom.Range(0, int.MaxValue);
        GameRandom.Seed(8);
        Assert.Equal(GameRandom.Range(0, int.MaxValue), drawn);
        Assert.Equal(stops, Time.TimeStop);

        // Each model writes its state as it would for a saved game, and the fingerprints are
        // compared under their names, so a difference shows where it lies.
        static SortedDictionary<string, string> Save()
        {
            var saved = new SaveFiles();
            foreach (var model in GlobalManager.ModelList)
                model.SaveGame(saved);
            return saved.Fingerprints();
        }
    }

    /// <summary>Whoever loses ten of ten hears how near he has come, and whoever wins them what it costs.</summary>
    [Theory]
    [InlineData(1, false, "Encounter.Odds")]
    [InlineData(.4f, false, "Encounter.Halfway")]
    [InlineData(.1f, false, "Encounter.Nearly")]
    [InlineData(.2f, true, "Encounter.Dearly")]
    public void WhatIsLeftTellsHowNearItWas(float lifeOfBetter, bool isOurs, string words)
    {
        var (better, dying) = (People.GenerateCharacter("zhifei-4")!, People.GenerateCharacter("disciple")!);
        better.SetStatRawValue(CharacterPropertyType.HP, (int)(lifeOfBetter * better.GetMaxValue(CharacterPropertyType.HP)));
        // One point of life settles who wins, so only the other's life decides which words are
        // chosen.
        dying.SetStatRawValue(CharacterPropertyType.HP, 1);
        int prospect = (int)(isOurs ? Prospect.Sure : Prospect.Hopeless);
        // One person stands on each side, and the line has a place for both amounts.
        string one = Texts.GetChineseAmount(1);
        Assert.Equal(Texts.FormatLine(words, prospect, one, one),
            Rehearsal.Tell(new(BattleType.Compete, "", [isOurs ? better.ID : dying.ID], [isOurs ? dying.ID : better.ID])));
    }

    /// <summary>As many as one hears of before carry wounds home, and nobody does from a friendly bout.</summary>
    [Theory]
    [InlineData(BattleType.Kill, 400, 0)]
    [InlineData(BattleType.Kill, 30, 1)]
    [InlineData(BattleType.Compete, 30, 0)]
    public void WoundsAreForetold(BattleType type, int level, int wounded)
    {
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // Talents and characteristics are evened out, so that the level alone decides whether he
        // is wounded.
        leader.SetTalents([15, 15, 15, 15]);
        leader.Characteristics.Clear();
        leader.TrainAll(level);
        var wolf = People.GenerateCharacter("wolf")!;
        var fight = new BattleData(type, "", [leader.ID], [wolf.ID]);
        Assert.Equal(wounded, new Rehearsal(fight).HoldAll().Wounded);
        // The line with the price has to appear exactly when somebody is expected to be wounded,
        // and with the same number.
        Assert.Equal(wounded > 0, Rehearsal.Tell(fight).Contains(Texts.FormatLine("Encounter.Price", 0, wounded, 0), StringComparison.Ordinal));
        const int bouts = 10;
        int hurt = 0;
        Fight.AutoBattle = true;
        for (int i = 0; i < bouts; i++)
        {
            // Old injuries go before each bout, so that each is counted by itself and nobody
            // enters weakened by the last.
            wolf.ClearInjuries();
            leader.ClearInjuries();
            Fight.EnterBattle(fight);
            TestGame.Repeat(() => Fight.Step(1), until: () => !Fight.StartedBattle);
            Fight.Exit();
            hurt += leader.InjuryMap.Count > 0 ? 1 : 0;
        }
        // One foretold has to come true in at least 7 of 10 bouts; none foretold still allows up
        // to 3, as chance has its part.
        Assert.InRange(hurt, wounded * bouts * .7, wounded == 0 ? bouts * .3 : bouts);
    }

    /// <summary>Whoever fights best when he has drunk counts on the wine that the school has, and leaves it there.</summary>
    [Fact]
    public void NobodyCountsOnWineThatIsNotThere()
    {
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var other = People.GenerateCharacter("zhifei-1")!;
        foreach (var one in (ReadOnlySpan<Character>)[leader, other])
        {
            one.SetTalents([15, 15, 15, 15]);
            one.Characteristics.Clear();
            // Both are made equal masters first; then only the leader gets the drunken steps and
            // goes without a weapon.
            WholeGame.Master(one, 200);
        }
        leader.ChangeMartialSkillLevel(IDs.DrunkenSteps, 200, ValueAlterMode.Set);
        leader.EquipMartialSkill(MartialSkillType.Fist, IDs.DrunkenSteps);
        leader.UnEquipItem(leader.GetWeapon());
        // The lead is compared and not the prospect, since wine may shift the fight by less than a
        // whole step of the scale.
        float Try() => new Rehearsal(new(BattleType.Kill, "", [leader.ID], [other.ID])).Hold(200).Lead;
        float sober = Try();
        // The only thing that changes between the two tries, so a better lead can come from
        // nothing else.
        Items.CreateItemInInventory("wine-old", 9, 0, showLog: false);
        Assert.InRange(Try(), sober + .01f, 1);
        // All nine are still there: the rehearsal counts on them without drinking them.
        Assert.Equal(9, Items.GetInventoryItemAmount("wine-old"));
    }

    /// <summary>
    /// A swordsman without a sword wants none of the books that others would be told of, and against three at once a friend, if one can fight.
    /// Whoever would lose all the same isn't promised anything.
    /// </summary>
    [Fact]
    public void WhoeverWouldLoseHearsWhatHelps()
    {
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // Asked before he is trained, when nothing would make him win and the advice can only
        // promise a smaller defeat.
        Assert.StartsWith("想少输些，先", Against(1), StringComparison.Ordinal);
        leader.LearnMartialSkill("trade-return", showLog: false);
        leader.SetTalents([40, 40, 40, 40]);
        leader.TrainAll(600);
        leader.UnEquipItem(leader.GetWeapon());
        // The sword lies in the stock but not in his hand, so wearing it is the advice that leads
        // to victory.
        Items.CreateItemInInventory("saoye", 1, 4, showLog: false);
        Assert.Equal("想赢，" + Texts.FormatTextID("Remedy.Wear", "", Items.ItemInfoMap["saoye"].GetName()), Against(1));
        // Nobody at home is strong enough yet. After the last member has been trained below, the
        // same question gets the other answer, so the order of these lines matters.
        Assert.DoesNotContain(Texts.GetText("Remedy.OneMore"), Against(3), StringComparison.Ordinal);
        People.Members.Last().TrainAll(600);
        Assert.EndsWith(Texts.GetText("Remedy.OneMore"), Against(3), StringComparison.Ordinal);

        // New opponents are generated for each question, so none is left over from the one before.
        string? Against(int count) => Remedy.Tell(new(BattleType.Compete, "", [leader.ID],
            [.. Enumerable.Range(0, count).Select(static _ => People.GenerateCharacter("zhifei-4")!.ID)]));
    }

    /// <summary>
    /// Whoever wants the name of the school practises as much as it does, and for the three who usually come; for a friendly bout nobody does.
    /// </summary>
    [Theory]
    [InlineData(BattleType.Kill, 1, "多带几个人")]
    [InlineData(BattleType.Kill, 3, "多带一个人")]
    [InlineData(BattleType.Compete, 1, "先练一季")]
    public void NoSeasonHelpsAgainstWhoeverIsPrepared(BattleType type, int party, string told)
    {
        WholeGame.Found();
        // The whole school and the rival start at the same level, so the number who come along
        // decides. One is told to bring several more, three to bring one more; a friendly bout
        // gets the advice to practise for a season.
        foreach (var member in People.Members)
            member.TrainAll(60);
        var rival = WholeGame.Bring("road-rival");
        rival.Character!.TrainAll(60);
        Assert.Contains(told, Remedy.Tell(new(type, "", [.. People.GetPlayerChrIDList().Take(party)], [rival.TargetID])), StringComparison.Ordinal);
    }

    /// <summary>There only somebody else can still go who is at home, and with the leader everything would be at stake.</summary>
    [Theory]
    [InlineData(BattleType.Kill, true)]
    [InlineData(BattleType.Invade, false)]
    public void NobodyIsToldToTakeTheLeaderToTheGate(BattleType type, bool isTold)
    {
        WholeGame.Found();
        People.GetLeader()!.TrainAll(600);
        // The leader is left out of the party, so he is the one who could still be added.
        int[] others = [.. People.Members.Where(static member => !member.IsLeader).Select(static member => member.ID)];
        // One more than ours, and of a strong kind, so that there is a reason to ask for another
        // fighter.
        int[] enemies = [.. Enumerable.Range(0, others.Length + 1).Select(static _ => People.GenerateCharacter("zhifei-4")!.ID)];
        string? told = Remedy.Tell(new(type, "", [.. others], [.. enemies]));
        // No advice at all counts as not being told either, since null compared with true is
        // false.
        Assert.Equal(isTold, told?.EndsWith(Texts.GetText("Remedy.OneMore"), StringComparison.Ordinal) == true);
    }

    /// <summary>Whoever has hardly any life left hopes for his medicine.</summary>
    [Fact]
    public void MedicineCounts()
    {
        var (tired, other) = (People.GenerateCharacter("disciple")!, People.GenerateCharacter("disciple")!);
        // With a single point of life he can win only if the rehearsal lets him take the medicine.
        // The fight is the same both times, so the medicine makes the whole difference.
        tired.SetStatRawValue(CharacterPropertyType.HP, 1);
        var fight = new BattleData(BattleType.Kill, "", [tired.ID], [other.ID]);
        Assert.Equal(Prospect.Hopeless, Rehearsal.Foresee(fight));
        Assert.NotEqual(Prospect.Hopeless, Rehearsal.Foresee(fight, new Dictionary<int, int> { [tired.ID] = Items.Make("med-hp-2", 0)!.ID }));
    }
}
