/*
 * Ticks single AI tasks by hand and checks what each does to money, bags, feelings and memories.
 * Every test starts its own game, lets Settle put people at the inn, and sets the few values that
 * the task is to be judged by. Plan turns a task's name into a behaviour for one person, and Tick
 * then runs it in the test's own time. What counts is the difference between before and after, so
 * the starting values must be in place before the first tick.
 */
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Tests.World.Thinkers;

namespace Songfeng.Game.Tests.World;

public sealed class LuckAndGiftTests
{
    /// <summary>Sooner or later everything happens to somebody who has something to lose, and each time it is as he remembers it.</summary>
    [Fact]
    public void ThingsHappenToPeople()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var me = Settle("town-0");
        var self = me.AIChr;
        int enemy = Settle("town-1").AIChr.ID;
        var encounter = Plan(me, "Encounter");
        var told = new HashSet<string>();
        // Which encounter comes is left open, so many turns are played, each from renewed
        // conditions, until all kinds have been seen.
        for (int turn = 0; turn < 300; turn++)
        {
            // ToArray makes a copy, because removing items while walking through the backpack
            // itself would break the loop.
            foreach (int id in self.Backpack.ToArray())
                self.RemoveBackpackItem(id);
            self.ClearInjuries();
            me.AIEntity.AddMoney(5000);
            self.SetStatRawValue(CharacterPropertyType.Moral, -50);
            me.Social.GetOrAddRelation(enemy).Hatred = 80;
            // A fresh sword each turn gives the road something to spoil, and its durability goes
            // into the sum taken next.
            self.EquipItem(Items.Make("tiejian", 0), equipFromList: false, reserveTakenDownItem: false);
            int wears = Wholeness();
            me.Social.Records.Clear();
            // With 0 the first tick must leave no memory; with 1 on later turns an encounter may
            // come.
            me.Social.SetTime(SocialTimeEnum.NextEncounter, turn == 0 ? 0 : 1);
            encounter.Tick();
            if (turn == 0)
                Assert.Empty(me.Social.Records);
            // Turns that leave no memory, or more than one, are passed over, for only a single one
            // can be matched with its effect.
            if (me.Social.Records is not [var memory])
                continue;
            told.Add(memory.Text);
            // Each memory is held against what was set above: hatred, for one, must have gone from
            // 80 to 40. A text that isn't listed fails.
            Assert.True(memory.Text switch
            {
                Memories.FoundByRoad => self.Backpack.Count == 2,
                Memories.LostByRoad => me.AIEntity.GetMoney() is >= 2500 and <= 4000,
                Memories.SpoiltByRoad => Wholeness() < wears,
                Memories.HadAccident or Memories.FellIll => self.InjuryMap.Count == 1,
                Memories.DidGood => self.GetCurrentValue(CharacterPropertyType.Moral) > -50,
                Memories.LetGo => me.Social.GetHatred(enemy) == 40,
                _ => false,
            }, memory.Tell());
            Assert.True(Time.TotalMinutes < me.Social.GetTime(SocialTimeEnum.NextEncounter));
        }
        // The set keeps each text once, so 7 means that all the memories named in the switch have
        // occurred.
        Assert.Equal(7, told.Count);

        int Wholeness()
        {
            int sum = 0;
            foreach (var worn in self.WornItems)
                sum += worn.GetBaseProperty(ItemProperty.Durability);
            return sum;
        }
    }

    /// <summary>
    /// Who likes one of the party brings something that he can afford, pays for it, and doesn't come again tomorrow.
    /// Before strangers and in a fight nobody unpacks presents. Those for members at home lie in the storehouse.
    /// </summary>
    [Theory]
    [InlineData(100_000, 2000, 1, false)]
    [InlineData(100_000, 2000, 1, true)]
    [InlineData(40_000, 2000, 0, false)]
    [InlineData(100_000, 400, 0, false)]
    public void FriendsBringPresents(int liking, int purse, int presents, bool isAtHome)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        GlobalManager.Panels = new NobodyAnswers();
        var leader = People.GetLeader()!;
        if (!isAtHome)
            Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(() => (isAtHome || MindModel.CanChasePlayer) && Time.GameDateTime.Hours > 7);
        Triggers.RemoveCountdownFlag("asked");
        Triggers.RemoveCountdownFlag("quiet");
        var me = Settle("town-0");
        // Whatever he was made with goes first, since the last check compares his money with the
        // purse alone.
        me.AIEntity.CostMoney(int.MaxValue);
        me.AIEntity.AddMoney(purse);
        me.Social.SetImpression(leader.ID, liking);
        int before = CountThings();
        var gift = Plan(me, "GiftPlayer");
        gift.Tick();
        int brought = CountThings();
        gift.Tick();
        Assert.True(brought == CountThings(), "Whoever has brought a present comes with the next at once.");
        // A present brought on the road also opens one dialog, one brought home opens none.
        Assert.Equal((presents, isAtHome ? 0 : presents), (CountThings() - before, Quests.Dialogs.Count));
        Assert.Equal(presents > 0, me.AIEntity.GetMoney() < purse);

        // Amounts are summed, not stacks, so a present that joins an existing stack still counts.
        int CountThings() => Items.GetThings(inBackpack: !isAtHome).Sum(static thing => thing.Amount);
    }

    /// <summary>Who likes another brings him something, and is liked for it.</summary>
    [Fact]
    public void PresentsMakeFriends()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var friend = Settle("town-0");
        var me = Settle("town-1");
        me.AIEntity.AddMoney(2000);
        me.Social.SetImpression(friend.AIChr.ID, 30_000);
        friend.Social.SetImpression(me.AIChr.ID, 5000);
        int things = friend.AIChr.Backpack.Count;
        Plan(me, "Gift").Tick();
        // The friend's liking rises by 10,000, from 5000 to 15,000, for one gift.
        Assert.Equal((things + 1, 15_000), (friend.AIChr.Backpack.Count, friend.Social.GetImpression(me.AIChr.ID)));
    }

    /// <summary>Once, by somebody who has people behind him.</summary>
    [Fact]
    public void WhoShowsHisMovesIsTipped()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var performer = Settle("town-0");
        var me = Settle("town-1");
        int had = performer.AIEntity.GetMoney();
        me.AIEntity.AddMoney(1000);
        var tip = Plan(me, "GiveTip");
        performer.SwitchStatus(AIStatus.PerformMartial);
        tip.Tick();
        // He belongs to no school yet, so this tick must cost him nothing, and had still holds for
        // the range below.
        Assert.Equal(had, performer.AIEntity.GetMoney());
        me.AIChr.Alliance = Alliances.GetSchools().First().ID;
        tip.Tick();
        tip.Tick();
        Assert.InRange(performer.AIEntity.GetMoney(), had + 10, had + 30);
    }
}
