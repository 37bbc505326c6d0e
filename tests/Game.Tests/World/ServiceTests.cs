using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

/// <summary>What people do for the party, for money or because they like it.</summary>
public sealed class ServiceTests : IDisposable
{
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
        teacher.Character!.KnowledgeSkills.Clear();
        teacher.Character.ChangeKnowledgeSkillLevel(subject, knows, ValueAlterMode.Set);
        leader.ChangeKnowledgeSkillLevel(subject, before, ValueAlterMode.Set);
        leader.Potential = 10_000;
        Ties.GetSocialData(teacher.TargetID).SetImpression(leader.ID, liking);
        Do(GeneralInteractionType.Consult, teacher);
        Assert.Equal(after, leader.GetKnowledgeLevel(subject));
    }

    /// <summary>One friendly bout a day is enough for anybody.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodySparsTwiceADay(bool hasFought)
    {
        var other = Bring("zhifei-2");
        if (hasFought)
            other.SetTemporaryValue(EntityTempValue.CompeteFlag, 1);
        Do(GeneralInteractionType.Compete, other);
        Assert.Equal(!hasFought, Map.Battle is not null);
    }

    /// <summary>Who was struck down can be woken, but not a second time on the same day.</summary>
    [Theory]
    [InlineData(1, EntityState.Normal)]
    [InlineData(2, EntityState.Comatose)]
    public void WhoWasBeatenTwiceLiesStill(int times, EntityState state)
    {
        var beaten = Bring("town-0");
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
        Items.Money = price;
        Do(GeneralInteractionType.DissolveHatred, hater);
        Quests.Dialogs.Dequeue().ContentMap[0].Action!();
        Assert.Equal((0, 0), (Items.Money, Ties.GetSocialData(hater.TargetID).GetHatred(People.LeaderChrID)));
    }

    static void Do(GeneralInteractionType deed, MapEntityData who)
    {
        Map.InteractingEntity = who;
        Deeds.GeneralInteraction(deed);
    }

    static CharacterEntity Bring(string kind)
    {
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(kind, 1, made);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, made[0]);
        return (CharacterEntity)made[0];
    }

    /// <summary>Agrees to everything, takes the first subject, and waits for what takes time.</summary>
    sealed class Willing : NobodyAnswers
    {
        public override void Ask(string content, bool canRefuse, Action<bool> answer) => answer(true);

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (what is SelectKnowledgeArgs subjects)
                subjects.Callback(subjects.Choice[0]);
            (what as InteractionProgressArgs)?.FinishCallback?.Invoke();
            return base.Open(panel, what);
        }
    }
}
