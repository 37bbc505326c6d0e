/*
 * Checks what outlasts a fight: story variables, weapons, experience and potential, the
 * explanation of a defeat and the lines of the chronicle. The tests build a game of their own, put
 * people into a battle with Fight.EnterBattle and mostly set its result with Fight.Over instead of
 * playing it out. Between Over and Exit they read what belongs to the ended fight, such as
 * GiveRewards, TellDefeat and Losses; what stories learn of its result is read after Exit. Fight,
 * People, Items and Records are reached by name from anywhere, so the game must stay alive until
 * the last assertion, which the using declaration sees to.
 */
using System.Text.RegularExpressions;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

/// <summary>What is left of a fight when it is over.</summary>
public sealed class AftermathTests
{
    /// <summary>
    /// Each of the three triggers adds one to a variable of its own name, so the value tells how
    /// often it ran. A variable that no trigger has set is absent rather than zero, which is why
    /// the test reads begun and fled with a fallback. The last listens only for an escape from the
    /// fight named raid.
    /// </summary>
    const string TriggerTable = """
        { "begun": { "Enable": true, "mEvents": ["PlayerEvent(StartDuel)"], "mActions": ["SetVariable('begun', SumInt(VariableValue('begun'), 1))"] },
          "joined": { "Enable": true, "mEvents": ["GenericEntityStartBattle()"], "mActions": ["SetVariable('joined', SumInt(VariableValue('joined'), 1))"] },
          "fled": { "Enable": true, "mEvents": ["BattleEvent('raid', PlayerEscape)"], "mActions": ["SetVariable('fled', SumInt(VariableValue('fled'), 1))"] } }
        """;

    /// <summary>Only the story that waits for this fight, and for this end of it, goes on.</summary>
    [Theory]
    [InlineData(BattleType.Kill, "raid", BattleResult.PlayerEscape, 1, 1)]
    [InlineData(BattleType.Compete, "raid", BattleResult.PlayerEscape, 0, 1)]
    [InlineData(BattleType.Kill, "raid", BattleResult.PlayerWin, 1, 0)]
    [InlineData(BattleType.Kill, "other", BattleResult.PlayerEscape, 1, 0)]
    public void StoriesHearOfAFight(BattleType type, string fight, BattleResult result, int begun, int fled)
    {
        // Triggers and characters are tiny tables made up for this test, while the skills are the
        // real ones from the content folder.
        string skills = File.ReadAllText(Path.Combine(WholeGame.Content(), "data/MartialSkill.json"));
        using var game = new TestGame(("data/Trigger/Triggers/all.json", TriggerTable),
            ("data/Character/ChrInfo/all.json", """{ "someone": {} }"""), ("data/MartialSkill.json", skills));
        game.Begin();
        // Each call generates another person, so three different IDs enter the fight: one on our
        // side and two on the other.
        int Someone() => People.GenerateCharacter("someone")!.ID;
        Fight.EnterBattle(new(type, TriggerModel.Scoped(fight), [Someone()], [Someone(), Someone()]));
        Fight.Over(result);
        // joined has run once for each fighter who entered, 1 + 2 = 3. fled is still missing even
        // in the rows that end with PlayerEscape: Over alone doesn't tell the story of the result,
        // only Exit does.
        Assert.Equal((3, null), (Triggers.GetVariable("joined")?.IntValue, Triggers.GetVariable("fled")));
        Fight.Exit();
        // Each later row differs from the first in one point: a fight of type Compete leaves begun
        // at 0, and a win or a fight of another name leaves fled at 0.
        Assert.Equal((begun, fled), (Triggers.GetVariable("begun")?.IntValue ?? 0, Triggers.GetVariable("fled")?.IntValue ?? 0));
    }

    /// <summary>Else it stays in the storehouse, and he finds out on the road. The same if the game is left amid the fight.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoTriesAnotherWeaponHasHisOwnAfterwards(bool isLeft)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        ItemData own = Items.Make("tiejian", 1)!, other = Items.Make("tiedao", 1)!;
        leader.EquipItem(own, equipFromList: false, reserveTakenDownItem: false);
        // The second sword has to lie in the storehouse first, since Equip is told below to take
        // it from the list.
        Items.AddInventoryItem(other, 1);
        Fight.EnterBattle(new(BattleType.Compete, "", [leader.ID], [People.GenerateCharacter("disciple")!.ID]));
        Fight.GetEntityByChrID(leader.ID)!.Equip(other, equipFromList: true, reserveTakenDownItem: true);
        Assert.Equal(other, leader.GetWeapon());
        if (isLeft)
        {
            // Saving amid the fight and loading that slot takes the place of Over and Exit, so the
            // exchange of swords has to be undone on this way too.
            TestGame.Run(Archives.SaveData(0));
            TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        }
        else
        {
            Fight.Over(BattleResult.PlayerWin);
            Fight.Exit();
        }
        // The leader is fetched anew and the swords are compared by ID, since after loading the
        // objects from before need not be the ones in play. One tiedao in the storehouse shows
        // that the borrowed sword was neither lost nor doubled.
        Assert.Equal((own.ID, 1), (People.GetLeader()!.GetWeapon()?.ID, Items.GetInventoryItemAmount("tiedao")));
    }

    /// <summary>Members of wit 60, who fight against people of these ranks.</summary>
    [Theory]
    [InlineData(BattleType.Kill, BattleResult.PlayerWin, 1, 3, 1, 3, 20, 28, 31)]
    [InlineData(BattleType.Kill, BattleResult.PlayerWin, 2, 3, 3, 1, 30, 21, 23)]
    [InlineData(BattleType.Compete, BattleResult.PlayerLose, 1, 1, 1, 3, 10, 6, 6)]
    [InlineData(BattleType.Kill, BattleResult.PlayerEscape, 1, 3, 1, 3, 0, 0, 0)]
    [InlineData(BattleType.Compete, BattleResult.PlayerWin, 1, 3, 1, 2, 0, 0, 0)]
    public void AFightTeaches(BattleType type, BattleResult result, int ours, int rank, int theirs, int theirRank, int experience,
        int leastPotential, int mostPotential)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var members = People.GetPlayerChrIDList().Take(ours).Select(id => People.GetChrByID(id)!).ToList();
        var others = Enumerable.Range(0, theirs).Select(_ => People.GenerateCharacter("disciple")!).ToList();
        Fight.EnterBattle(new(type, "", [.. members.Select(one => one.ID)], [.. others.Select(one => one.ID)]));
        // rank * 50 - 25 lies in the middle of a rank that is fifty wide: 25 for the first, 75 for
        // the second, 125 for the third.
        foreach (var one in members)
            WholeGame.Master(one, rank * 50 - 25);
        foreach (var one in others)
            WholeGame.Master(one, theirRank * 50 - 25);
        // Potential starts from zero, so what stands there after the rewards is the gain itself.
        // Experience is measured against its value before instead.
        members[0].Potential = 0;
        var wit = members[0].GetStat(CharacterPropertyType.Wit)!;
        // Factors and constants go first, then the raw part fills what the base lacks: with a base
        // of 20 it would be 40, and wit comes to 60 for whoever was generated.
        wit.ClearFactorAndConstant();
        wit.SetCurrentRawValue(60 - wit.BaseValue);
        int before = members[0].GetCurrentValue(CharacterPropertyType.Experience);
        Fight.Over(result);
        // The rewards rest on the result that Over has set and are taken before Exit. The first
        // entry is that of members[0], whose wit was set above, and the experience it names must
        // also have reached the character.
        var reward = Fight.GiveRewards()[0];
        Assert.Equal((experience, experience), (reward.Experience, members[0].GetCurrentValue(CharacterPropertyType.Experience) - before));
        Assert.InRange(members[0].Potential, leastPotential, mostPotential);
        Fight.Exit();
    }

    /// <summary>Everybody in town has a bout a day with whoever asks: only the first teaches. A story's bout and one in earnest always do.</summary>
    [Theory]
    [InlineData(BattleType.Compete, "", 0)]
    [InlineData(BattleType.Compete, "trial", 20)]
    [InlineData(BattleType.Kill, "", 20)]
    public void OneBoutADayTeaches(BattleType type, string story, int second)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.GetLeader()!;
        // The first bout outside a story earns 20 and uses up the day. What the second earns
        // depends on the row: 0 if it is of the same kind, 20 if it bears a story's name or is of
        // type Kill.
        Assert.Equal(20, Learn(BattleType.Compete, ""));
        Assert.Equal(second, Learn(type, story));
        // With the mark cleared the same fight earns 20 again, so it is HasSparred that holds the
        // lesson back, not the number of fights.
        Schedules.GetScheduleData(member.ID)!.HasSparred = false;
        Assert.Equal(20, Learn(type, story));

        int Learn(BattleType type, string story)
        {
            var other = People.GenerateCharacter("disciple")!;
            // 125 is the middle of the third rank. A new opponent of the same mastery comes each
            // time and wit is brought back to 60, so that the results can be compared.
            WholeGame.Master(other, 125);
            var wit = member.GetStat(CharacterPropertyType.Wit)!;
            wit.ClearFactorAndConstant();
            wit.SetCurrentRawValue(60 - wit.BaseValue);
            Fight.EnterBattle(new(type, story, [member.ID], [other.ID]));
            Fight.Over(BattleResult.PlayerWin);
            int experience = Fight.GiveRewards()[0].Experience;
            Fight.Exit();
            return experience;
        }
    }

    /// <summary>Whoever gives up a bout has learnt from what he has seen of it.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(.5f, .5f)]
    [InlineData(.1f, .9f)]
    public void AnHonestSurrenderTeachesToo(float left, float learnt)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        // Fights one bout under a story's name, which keeps the limit of one lesson a day from
        // touching the second call. Life is set as a share of the leader's maximum before Over, so
        // that it stands when the rewards are reckoned.
        int Learn(BattleResult result, float life)
        {
            Fight.EnterBattle(new(BattleType.Compete, "trial", [leader.ID], [People.GenerateCharacter("zhifei-3")!.ID]));
            leader.SetStatRawValue(CharacterPropertyType.HP, (int)(life * leader.GetMaxValue(CharacterPropertyType.HP)));
            Fight.Over(result);
            int experience = Fight.GiveRewards()[0].Experience;
            Fight.Exit();
            return experience;
        }
        // A defeat with no life left is the measure. Who gives up with a tenth of his life left
        // gets nine tenths of it, and with a whole life nothing. The tolerance of 1 covers
        // rounding to whole points.
        Assert.Equal(learnt * Learn(BattleResult.PlayerLose, 0), Learn(BattleResult.PlayerSurrender, left), 1f);
    }

    /// <summary>Whoever has lost reads why, also where nobody of his has come back.</summary>
    [Theory]
    [InlineData(BattleType.Kill, false)]
    [InlineData(BattleType.Invade, true)]
    public void ADefeatIsExplained(BattleType type, bool isDeadly)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Fight.EnterBattle(new(type, "", [People.LeaderChrID], [.. Enumerable.Range(0, 3).Select(static _ => People.GenerateCharacter("disciple")!.ID)]));
        Fight.Over(BattleResult.PlayerLose);
        string why = Fight.TellDefeat();
        // The leader stands alone against three, hence the numbers 1 and 3, and this reason has to
        // be the last one given.
        Assert.EndsWith(Texts.FormatTextID("Battle.Why.Outnumbered", 1, 3), why);
        // Only the row of type Invade expects word of the dead; after a fight of type Kill the
        // beaten leader lives on.
        Assert.Equal(isDeadly, why.Contains(Texts.GetText("Battle.Why.Dead")));
        Fight.Exit();
    }

    /// <summary>Whoever lives on hears what would help him, and what a smith can mend. Of the dead the school hears how it came to that.</summary>
    [Theory]
    [InlineData(BattleType.Kill, true)]
    [InlineData(BattleType.Invade, false)]
    public void NobodyTellsTheDeadWhatToWear(BattleType type, bool isTold)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Character member = People.Members.ElementAt(1), enemy = People.GenerateCharacter("disciple")!;
        WholeGame.Master(member, 25);
        WholeGame.Master(enemy, 325);
        member.EquipItem(Items.Make("tiejian", 1), equipFromList: false, reserveTakenDownItem: false);
        Items.AddInventoryItem(Items.Make("tiejian", 1)!, 1);
        // The chronicle may hold lines already, so their count is noted and only later ones are
        // read.
        int lines = Records.Lines.Count;
        Fight.EnterBattle(new(type, "", [member.ID], [enemy.ID]));
        Fight.RecordBrokenEquipment(Fight.GetEntityByChrID(member.ID)!, member.GetWeapon()!);
        // The step carries out the break that RecordBrokenEquipment has noted, so it has to run
        // while the fight is still on.
        Fight.Step(.1f);
        Fight.Over(BattleResult.PlayerLose);
        // The report of the fight is read before Exit and the chronicle after Exit and ReadOn.
        // They are joined because what is looked for may stand in either.
        string read = Fight.TellDefeat() + string.Concat(Fight.Losses);
        Fight.Exit();
        Estate.ReadOn();
        read += string.Concat(Records.Lines.Skip(lines).Select(static line => line.Text));
        Assert.Contains("气血还有", read);
        Assert.Equal((isTold, isTold), (Regex.IsMatch(read, "想少输些|想赢"), read.Contains("铁匠能修")));
    }

    /// <summary>It stands there to be struck, and who strikes it learns four times as much as from a disciple, and grows eight times as much.</summary>
    [Fact]
    public void TheWoodenManTeachesMuch()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // ToList runs the two fights here, once and in this order. Both are bouts outside a story
        // on the same day, yet the second has to teach more than the first: the daily limit
        // doesn't hold the wooden man back.
        var rewards = ((string[])["disciple", IDs.WoodenMan]).Select(kind =>
        {
            var other = People.GenerateCharacter(kind)!;
            Fight.EnterBattle(new(BattleType.Compete, "", [People.LeaderChrID], [other.ID]));
            WholeGame.Master(People.GetLeader()!, 25);
            WholeGame.Master(other, 25);
            Fight.Over(BattleResult.PlayerWin);
            var reward = Fight.GiveRewards()[0];
            Fight.Exit();
            return reward;
        }).ToList();
        Assert.Equal(4 * rewards[0].Experience, rewards[1].Experience);
        // Potential comes in whole points and the division magnifies their rounding, so any ratio
        // from 6 to 10 will do, while experience must be fourfold exactly.
        Assert.Equal(8, (float)rewards[1].Potential / rewards[0].Potential, 2f);
    }

    /// <summary>He isn't forgotten when it is over, but what he has learnt is his own.</summary>
    [Fact]
    public void AFriendWhoHelpedStandsWithTheMembers()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var friend = People.GenerateCharacter("disciple")!;
        Fight.EnterBattle(new(BattleType.Kill, "", [People.LeaderChrID, friend.ID], [People.GenerateCharacter("disciple")!.ID]));
        Fight.Over(BattleResult.PlayerWin);
        // The friend has an entry of his own after the leader, but it doesn't bring him both
        // experience and potential.
        Assert.Equal([(People.LeaderChrID, true), (friend.ID, false)],
            Fight.GiveRewards().Select(static one => (one.Member.ID, one.Experience > 0 && one.Potential > 0)));
        Fight.Exit();
    }

    /// <summary>A smith can mend what broke in the hands of a member. Strangers throw it away.</summary>
    [Fact]
    public void WhatBreaksIsKept()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Character[] fighters = [People.Members.First(static member => !member.IsLeader),
            People.GenerateCharacter("disciple")!];
        foreach (var fighter in fighters)
            fighter.EquipItem(Items.Make("tiejian", 1), equipFromList: false, reserveTakenDownItem: false);
        // The IDs are noted while the swords are in hand, since GetWeapon gives null once they
        // have broken.
        int[] swords = [.. fighters.Select(static fighter => fighter.GetWeapon()!.ID)];
        Fight.EnterBattle(new(BattleType.Kill, "", [fighters[0].ID], [fighters[1].ID]));
        foreach (var fighter in fighters)
            Fight.RecordBrokenEquipment(Fight.GetEntityByChrID(fighter.ID)!, fighter.GetWeapon()!);
        Fight.Step(.1f);
        Assert.All(fighters, static fighter => Assert.Null(fighter.GetWeapon()));
        // Here the two part: the member's sword moves to the storehouse, while the stranger's
        // can't be found by its ID any more.
        Assert.Contains(swords[0], Items.GetInventoryList(ItemType.Equipment));
        Assert.Null(Items.GetItemDataByID(swords[1]));
        Fight.Over(BattleResult.PlayerWin);
        Fight.Exit();
    }

    /// <summary>Who leaves in the middle of a fight begins it anew, with all that his people had in their hands.</summary>
    [Theory]
    [InlineData("gives up the fight")]
    [InlineData("closes the window")]
    [InlineData("loses the game")]
    public void WhatWasKnockedOutOfAHandIsNotLost(string how)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.GetLeader()!;
        member.EquipItem(Items.Make("tiejian", 1), equipFromList: false, reserveTakenDownItem: false);
        var sword = member.GetWeapon();
        Fight.EnterBattle(new(BattleType.Kill, "", [member.ID], [People.GenerateCharacter("disciple")!.ID]));
        var fighter = Fight.GetEntityByChrID(member.ID)!;
        // The state empties the hand at once and would last three rounds. No step follows, so it
        // still holds when the fight is left.
        fighter.AddModifier(fighter, "disarmed", 3, 1);
        Assert.Null(member.GetWeapon());
        // Saving alone has to put the sword back into its place, as nothing is loaded afterwards.
        // The last branch serves the row that gives up the fight.
        if (how == "closes the window")
            TestGame.Run(Archives.SaveData(0));
        else if (how == "loses the game")
            GlobalManager.Instance.EndGameImmediate();
        else
            Fight.ForceToExit();
        Assert.Equal(sword?.ID, member.EquipMap[(int)EquipmentPosition.Weapon]);
    }

    /// <summary>Whose sword has broken in a fight reads so when it is over: in its result or in the chronicle.</summary>
    [Fact]
    public void ABrokenSwordIsToldOf()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        leader.EquipItem(Items.Make("tiejian", 1), equipFromList: false, reserveTakenDownItem: false);
        var sword = leader.GetWeapon()!;
        string name = sword.GetColorlessName();
        int lines = Records.Lines.Count;
        Fight.EnterBattle(new(BattleType.Kill, "", [leader.ID], [People.GenerateCharacter("disciple")!.ID]));
        Fight.RecordBrokenEquipment(Fight.GetEntityByChrID(leader.ID)!, sword);
        Fight.Step(.1f);
        Assert.Null(leader.GetWeapon());
        Fight.Over(BattleResult.PlayerWin);
        var result = UI.Open(Panel.BattleOver)!;
        Scene.Frame(1);
        // Read walks the nodes lazily, so its texts are copied into an array before the panel is
        // closed.
        string[] read = [.. Read(result.Node)];
        UI.Close(result);
        Fight.Exit();
        Scene.Frame(.1f);
        Assert.Contains(read.Concat(Records.Lines.Skip(lines).Select(static line => line.Text)), line => line.Contains(name));

        // Walks the tree and leaves out an inactive node with everything below it, so only texts
        // that are shown count. A node without a label adds an empty string.
        static IEnumerable<string> Read(Node node) => !node.Active ? []
            : node.Children.ToArray().SelectMany(Read).Append(node.Get<Label>()?.Text ?? "");
    }
}
