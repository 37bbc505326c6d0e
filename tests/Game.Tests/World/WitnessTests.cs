using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Tests.Framework.WholeGame;

namespace Songfeng.Game.Tests.World;

public sealed class WitnessTests
{
    /// <summary>
    /// A guard arrests who strikes a townsman, and fights whoever doesn't come along; bystanders think less of the
    /// leader, and a school never forgives the first blow. What a guard has seen is worse, and most of all if one resists.
    /// </summary>
    [Theory]
    [InlineData("linjiang-grocer", true, 5, 7)]
    [InlineData("zhifei-2", false, -50, 0)]
    public void WhoSeesAnAttackTakesSides(string struck, bool isGuarded, int relation, int guilt)
    {
        using var game = Arrive();
        OwnSchool.ChangeAllianceRelationValue("zhifei", 5, ValueAlterMode.Set, showMsg: false);
        var victim = Bring(struck);
        var guard = Bring("linjiang-guard");
        var stranger = Bring("idle-scholar");
        int leader = People.LeaderChrID;
        Ties.ChangeImpression(stranger.TargetID, leader, 5000);
        GlobalManager.Panels = new AlwaysYes();

        Strike(victim);
        if (isGuarded)
        {
            Assert.Null(Map.Battle);
            Crimes.ResistArrest(guard);
        }

        Assert.Equal(isGuarded, Map.Battle!.Enemies.Contains(guard.ID));
        Assert.Equal(3000, Ties.GetSocialData(stranger.TargetID).GetImpression(leader));
        Assert.Equal(relation, OwnSchool.GetAllianceRelation("zhifei"));
        Assert.Equal(guilt, People.GetLeader()!.GetCurrentValue(CharacterPropertyType.Criminal));
    }

    /// <summary>Schools stand by their own and by their friends. Townspeople leave it to the guards, and nobody stands by a traitor.</summary>
    [Theory]
    [InlineData("zhoushan-2", "zhoushan-0", false, true)]
    [InlineData("zhoushan-2", "niansidu-0", false, true)]
    [InlineData("niansidu-2", "zhoushan-0", false, true)]
    [InlineData("zhoushan-2", "niansidu-0", true, false)]
    [InlineData("zhoushan-2", "manshan-0", false, false)]
    [InlineData("zhoushan-2", "sanfen-0", false, false)]
    [InlineData("linjiang-grocer", "linjiang-doctor", false, false)]
    [InlineData("linjiang-grocer", "linjiang-guard", false, true)]
    public void FriendsStandByWhoeverIsAttacked(string attacked, string near, bool isTraitor, bool fights)
    {
        using var game = Arrive();
        var victim = Bring(attacked);
        var other = Bring(near);
        if (isTraitor)
            Alliances.EntityBetray(victim);

        victim.FightPlayer();

        Assert.Equal(fights, Map.Battle!.Enemies.Contains(other.ID));
    }

    /// <summary>Whoever sees his own killed never forgets it, and tells the rest of the kin.</summary>
    [Theory]
    [InlineData("inn", 0)]
    [InlineData("citygate-north", 30)]
    public void ADeathIsToldByWhoeverSawIt(string placeOfSon, int hatred)
    {
        using var game = Arrive();
        var victim = Bring("linjiang-grocer");
        var son = Bring("idle-scholar");
        var daughter = Bring("idle-scholar");
        foreach (var child in (ReadOnlySpan<CharacterEntity>)[son, daughter])
            Ties.SetRelation(child.TargetID, victim.TargetID, "f", setRelateSocial: false, randomRelateImpression: false);
        Map.MoveEntity("linjiang", placeOfSon, son);
        Map.MoveEntity("linjiang", "inn", daughter);
        victim.Faint(byTrigger: false);

        Strike(victim);

        Assert.Equal(EntityState.Dead, victim.State);
        Assert.Null(Map.Battle);
        Assert.Equal((hatred, hatred), (HatredOf(son), HatredOf(daughter)));

        static int HatredOf(CharacterEntity who) => Ties.GetSocialData(who.TargetID).GetHatred(People.LeaderChrID);
    }

    /// <summary>A good man's death weighs on the party, and a villain's is a good deed.</summary>
    [Theory]
    [InlineData(61, -5)]
    [InlineData(60, -6)]
    [InlineData(0, 0)]
    [InlineData(-9, 1)]
    [InlineData(-45, 4)]
    [InlineData(-100, 7)]
    public void WhoeverIsKilledIsOnTheLeadersMind(int moral, int change)
    {
        using var game = Arrive();
        var victim = Bring("linjiang-grocer");
        var leader = People.GetLeader()!;
        victim.Character!.SetStatRawValue(CharacterPropertyType.Moral, moral);
        victim.Faint(byTrigger: false);
        int before = leader.GetCurrentValue(CharacterPropertyType.Moral);

        Strike(victim);

        Assert.Equal(change, leader.GetCurrentValue(CharacterPropertyType.Moral) - before);
    }

    [Fact]
    public void TheThirdTimeNobodyOnlyWarnsAThief()
    {
        using var game = Arrive();
        var victim = Bring("idle-scholar");
        var purse = Items.Make("coin", 0)!;
        victim.GetBackpackList()!.Add(purse.ID);
        GlobalManager.Panels = new Thief(purse);
        var fights = new List<(bool IsTold, bool Comes)>();
        for (int i = 0; i < 3; i++)
        {
            bool isTold = MapInteractionModel.ForetellAnger(victim) != "";
            Map.InteractingEntity = victim;
            Interactions.GeneralInteraction(GeneralInteractionType.Steal);
            fights.Add((isTold, Map.Battle is not null));
        }
        Assert.Equal([(false, false), (false, false), (true, true)], fights);
    }

    /// <summary>Whom a constable stands by has no need to fight for his purse, a guest from abroad thinks it beneath him, and who lies there can't.</summary>
    [Fact]
    public void NoFightIsForetoldThatWouldNotCome()
    {
        using var game = Arrive();
        Challenges.CreateChallenger(Challenges.Kinds[0]);
        var guest = Challenges.Challenger!;
        var grocer = Bring("linjiang-grocer");
        var scholar = Bring("idle-scholar");
        foreach (var victim in (ReadOnlySpan<CharacterEntity>)[guest, grocer, scholar])
            victim.SetTemporaryValue(EntityTempValue.StolenTimes, 2);
        Assert.Equal((false, true, true), (IsTold(guest), IsTold(grocer), IsTold(scholar)));

        Bring("linjiang-guard");
        scholar.Faint(byTrigger: false);
        Assert.Equal((false, false), (IsTold(grocer), IsTold(scholar)));

        static bool IsTold(CharacterEntity victim) => MapInteractionModel.ForetellAnger(victim) != "";
    }

    /// <summary>Stealing costs anybody some of his good name, and who is honest thinks of it all day.</summary>
    [Theory]
    [InlineData(ChrNature.Honest, true)]
    [InlineData(ChrNature.Frank, true)]
    [InlineData(ChrNature.Cunning, false)]
    public void TheHonestRegretATheft(ChrNature nature, bool regrets)
    {
        using var game = Arrive();
        var thief = People.GetLeader()!;
        thief.Nature = nature;
        int before = thief.GetCurrentValue(CharacterPropertyType.Moral);
        var victim = Bring("idle-scholar");
        GlobalManager.Panels = new Thief(Items.Make("coin", 0)!);
        Map.InteractingEntity = victim;
        Interactions.GeneralInteraction(GeneralInteractionType.Steal);
        Assert.Equal((before - 5, regrets),
            (thief.GetCurrentValue(CharacterPropertyType.Moral), thief.HaveModifier(Modifiers.GetStaticModifierID(IDs.StealSad))));
    }

    /// <summary>Each who looks on makes it harder, but for a master, who also takes what somebody wears. Whoever has fainted notices nothing.</summary>
    [Fact]
    public void AThiefWantsNobodyToLookOn()
    {
        using var game = Arrive();
        var thief = People.GetLeader()!;
        var victim = Bring("idle-scholar");
        var purse = Items.Make("coin", 0)!;
        float alone = Chance();
        int worth = purse.GetFinalProperty(ItemProperty.Value);
        purse.SetProperty(ItemProperty.Value, 1000 * worth);
        Assert.True(Chance() < alone); // everybody has an eye on what is dear
        purse.SetProperty(ItemProperty.Value, worth);
        Bring("idle-scholar");
        Assert.True(Chance() < alone);
        Assert.False(ReachesCoat());
        thief.ChangeKnowledgeSkillLevel(IDs.Stealing, KnowledgeSkillData.MaxLevel, ValueAlterMode.Set);
        float master = Chance();
        Bring("idle-scholar");
        Assert.Equal((master, true), (Chance(), ReachesCoat()));
        victim.Faint(byTrigger: false);
        Assert.Equal(1, Chance());

        float Chance() => MapInteractionModel.GetStealingChance(thief, victim, purse);

        bool ReachesCoat() => MapInteractionModel.GetStealable(thief, victim).Contains(victim.Character!.GetCloth());
    }

    /// <summary>Whoever was beaten by the party knows who has been at his things since, and tells it once. Else it may have been anybody.</summary>
    [Theory]
    [InlineData(true, 20, 2)]
    [InlineData(false, 0, 0)]
    public void WhoIsRobbedAfterAFightKnowsByWhom(bool wasBeaten, int hatred, int guilt)
    {
        using var game = Arrive();
        var guard = Bring("constable");
        if (wasBeaten)
            Talks.RememberDefeat(guard.TargetID);
        guard.Faint(byTrigger: false);
        foreach (var thing in new[] { guard.Character!.GetWeapon()!, guard.Character.GetCloth()! })
        {
            GlobalManager.Panels = new Thief(thing, chance: 2, isWorn: true);
            Map.InteractingEntity = guard;
            Interactions.GeneralInteraction(GeneralInteractionType.Steal);
        }
        Assert.Equal((null, hatred, guilt), (guard.Character.GetCloth(), Ties.GetSocialData(guard.TargetID).GetHatred(People.LeaderChrID),
            People.GetLeader()!.GetCurrentValue(CharacterPropertyType.Criminal)));
    }

    /// <summary>A constable who lies asleep at the inn knows nobody's face.</summary>
    [Theory]
    [InlineData(AIStatus.Normal, true)]
    [InlineData(AIStatus.Sleeping, false)]
    public void OnlyWhoIsAwakeArrests(AIStatus status, bool arrests)
    {
        using var game = Arrive();
        var guard = Bring("constable");
        guard.Mind!.SwitchStatus(status);
        Crimes.AddCriminalValue(1, People.LeaderChrID);

        Assert.Equal(arrests, Crimes.CheckFoundCriminal(guard));
    }

    static WholeGame Arrive()
    {
        var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "citygate-north");
        TestGame.RunUntil(static () => !Map.IsMoving);
        return game;
    }

    static void Strike(CharacterEntity victim)
    {
        GlobalManager.Panels = new Willing();
        Map.InteractingEntity = victim;
        Interactions.GeneralInteraction(GeneralInteractionType.Hit);
    }

    /// <summary>Reaches for this thing, and is caught each time if he has no chance.</summary>
    sealed class Thief(ItemData thing, float chance = 0, bool isWorn = false) : PanelHost
    {
        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (what is SelectStolenItemArgs bag)
                bag.Reach(new(People.GetLeader()!, bag.Victim.ID, thing, chance, isWorn));
            (what as InteractionProgressArgs)?.FinishCallback?.Invoke();
            return true;
        }
    }

    sealed class AlwaysYes : PanelHost
    {
        public override void Ask(string content, bool canRefuse, Action<bool> answer) => answer(true);
    }
}
