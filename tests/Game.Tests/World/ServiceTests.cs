/*
 * Asks people of the game world for a deed and checks what it costs and what it brings. The
 * constructor founds a game and takes the party to the inn of linjiang; a test then sets money,
 * liking or health and hands the deed and the person to Do. Do goes through the same static Map
 * and Interactions that the tests read afterwards, so the outcome is found in Items, Map, Ties or
 * the character himself. Deeds that move the party need TestGame.RunUntil before the place is
 * read.
 */
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Tests.Framework.WholeGame;

namespace Songfeng.Game.Tests.World;

/// <summary>What people do for the party, for money or because they like it.</summary>
public sealed class ServiceTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each row of a theory, so no row sees the money or ties of
    /// another. The initializer runs before the constructor body, which needs the game.
    /// </summary>
    readonly WholeGame game = new();

    public ServiceTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = new Willing();
        Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(static () => !Map.IsMoving);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Who has the money has a room, and no longer the money.</summary>
    [Theory]
    [InlineData(100, 0)]
    [InlineData(99, 99)]
    public void ARoomIsPaid(int money, int left)
    {
        // The price is 100. With 100 the purse ends at 0, and 100 > 0 expects a rest room; with 99
        // nothing is taken, and 99 > 99 expects none.
        Items.Money = money;
        Do(GeneralInteractionType.Lodging, Entities.GetMapEntities("linjiang", EntityFunctionType.InnWaiter).First());
        TestGame.RunUntil(static () => !Map.IsMoving);
        Assert.Equal((left, money > left), (Items.Money, Map.GetCurRegionInfo()!.CheckAttributes(RegionAttributes.RestRoom)));
    }

    /// <summary>Strangers teach nothing, friends more the better they know the leader, and nobody what he doesn't know himself.</summary>
    [Theory]
    [InlineData(19_999, 200, 0, 0)]
    [InlineData(20_000, 200, 0, 10)]
    [InlineData(20_000, 200, 95, 100)]
    [InlineData(20_000, 200, 100, 100)]
    [InlineData(30_000, 200, 100, 110)]
    [InlineData(80_000, 200, 195, 200)]
    [InlineData(80_000, 200, 200, 200)]
    [InlineData(100_000, 500, 300, 300)]
    public void FriendsTeachWhatTheyKnow(int liking, int knows, int before, int after)
    {
        const string subject = "literacy";
        var teacher = Bring("town-0");
        var leader = People.GetLeader()!;
        // With the other skills gone, the teacher knows this subject alone, at exactly the level
        // of the row.
        teacher.Character!.KnowledgeSkills.Clear();
        teacher.Character.ChangeKnowledgeSkillLevel(subject, knows, ValueAlterMode.Set);
        leader.ChangeKnowledgeSkillLevel(subject, before, ValueAlterMode.Set);
        leader.Potential = 10_000;
        // The liking is the teacher's for the leader, not the other way round. From 20,000 on a
        // lesson gives up to 10 levels, but liking sets a ceiling: at 20,000 it turns 95 into 100
        // and leaves 100 alone, while 30,000 allows 110. At 80,000 the teacher's own 200 stops 195
        // after 5.
        Ties.GetSocialData(teacher.TargetID).SetImpression(leader.ID, liking);
        Do(GeneralInteractionType.Consult, teacher);
        Assert.Equal(after, leader.GetKnowledgeLevel(subject));
    }

    /// <summary>Basics are asked of a beginner, and not of whoever knows some of it already.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(50, 60)]
    public void OnlyABeginnerIsAskedForBasics(int before, int after)
    {
        // Literacy now asks for 500 in medicine. At 0 the leader learns nothing for want of it; at
        // 50 the same teacher gives the usual 10. The other test does the rest of the setup and
        // the check.
        Knowledge.GetKnowledgeInfoByID("literacy")!.PrerequisiteMap = new() { [PrerequisiteType.KnowledgeLevel] = new() { DataMap = { ["medicine"] = 500 } } };
        FriendsTeachWhatTheyKnow(80_000, 200, before, after);
    }

    /// <summary>One friendly bout a day is enough for anybody, and who is poisoned or has never learnt to fight has none.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("has fought today", false)]
    [InlineData("is poisoned", false)]
    [InlineData("can't fight", false)]
    public void SomeDeclineABout(string why, bool accepts)
    {
        var other = Bring("zhifei-2");
        if (why == "has fought today")
            other.SetTemporaryValue(EntityTempValue.CompeteFlag, 1);
        if (why == "is poisoned")
            other.Character!.AddPoison(People.LeaderChrID, new PoisonEffectData("doze", 1));
        // The keys are copied first, so that the loop doesn't run over the collection it removes
        // from.
        if (why == "can't fight")
            foreach (string skill in other.Character!.MartialSkills.Keys.ToArray())
                other.Character.RemoveMartialSkill(skill);
        Do(GeneralInteractionType.Compete, other);
        Assert.Equal(accepts, Map.Battle is not null);
    }

    [Fact]
    public void WhoServesIsPaid() => Rulebook.Hold(
        ("a doctor is paid, and whoever was hurt is treated", (20, false), static () =>
        {
            // The injury is what makes the treatment due; the doctor then takes 80 of the 100.
            People.GetLeader()!.AddInjury("bruise", 40_000);
            Items.Money = 100;
            Do(GeneralInteractionType.Treat, Bring("doctor"));
            return (Items.Money, People.GetLeader()!.NeedTreat());
        }),
        ("where nobody is ill a doctor takes nothing", 100, static () =>
        {
            Items.Money = 100;
            Do(GeneralInteractionType.Treat, Bring("doctor"));
            return Items.Money;
        }),
        ("another face has its price, and one looks as it does", (200, true), static () =>
        {
            var leader = People.GetLeader()!;
            // Starting from 0 leaves room for the looks to improve. The barber takes 800 of the
            // 1000.
            leader.SetStatRawValue(CharacterPropertyType.Appearance, 0);
            Items.Money = 1000;
            int before = leader.GetStat(CharacterPropertyType.Appearance)!.Value;
            var barber = Bring("sankeliu-barber");
            barber.ForceShow(true);
            Do(GeneralInteractionType.PlasticSurgery, barber);
            return (Items.Money, leader.GetStat(CharacterPropertyType.Appearance)!.Value > before);
        }),
        ("a boatman is paid", ("home", 5), static () => Cross(20)),
        ("who can't pay him is taken along all the same", ("home", 1), static () => Cross(1)));

    /// <summary>
    /// Waits twice, since both the walk to the ferry and the crossing take game time. The fare is
    /// 15: 20 leaves 5, while 1 is too little and stays untouched.
    /// </summary>
    static (string Place, int Money) Cross(int money)
    {
        Map.MoveTo("linjiang", "ferry");
        TestGame.RunUntil(static () => !Map.IsMoving);
        Items.Money = money;
        Do(GeneralInteractionType.Ship, Bring("town-0"));
        TestGame.RunUntil(static () => !Map.IsMoving);
        return (Map.CurMapID, Items.Money);
    }

    /// <summary>Who was struck down can be woken, but not a second time on the same day.</summary>
    [Theory]
    [InlineData(1, EntityState.Normal)]
    [InlineData(2, EntityState.Comatose)]
    public void WhoWasBeatenTwiceLiesStill(int times, EntityState state)
    {
        var beaten = Bring("town-0");
        // The blows fall with no waking between them, so it is their number alone that decides
        // whether the one WakeUp helps.
        for (; times > 0; times--)
            beaten.Faint(byTrigger: false);
        Do(GeneralInteractionType.WakeUp, beaten);
        Assert.Equal(state, beaten.State);
    }

    /// <summary>A grudge can be paid off, and costs more the deeper it is and the higher he stands who bears it.</summary>
    [Theory]
    [InlineData(10, 1, 600)]
    [InlineData(20, 1, 1000)]
    [InlineData(20, 3, 1400)]
    public void AGrudgeHasItsPrice(int hatred, int rank, int price)
    {
        var hater = Bring("town-0");
        hater.Character!.Gen = rank;
        Ties.ChangeHatred(hater.TargetID, People.LeaderChrID, hatred);
        // He gets exactly the price, so a purse of 0 proves the sum. At rank 1, ten more hatred
        // costs 400 more; at hatred 20, two more ranks cost another 400.
        Items.Money = price;
        Do(GeneralInteractionType.DissolveHatred, hater);
        // The deed itself only queues a dialog; the action of its first content pays and ends the
        // grudge.
        Quests.Dialogs.Dequeue().ContentMap[0].Action!();
        Assert.Equal((0, 0), (Items.Money, Ties.GetSocialData(hater.TargetID).GetHatred(People.LeaderChrID)));
    }

    /// <summary>
    /// The person must be set first, because GeneralInteraction is told the deed but not with whom.
    /// </summary>
    static void Do(GeneralInteractionType deed, MapEntityData who)
    {
        Map.InteractingEntity = who;
        Interactions.GeneralInteraction(deed);
    }
}
