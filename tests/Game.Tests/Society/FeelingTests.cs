using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

/// <summary>What people feel for each other, and what comes of it.</summary>
public sealed class FeelingTests : IDisposable
{
    const int Much = 80_000;

    readonly WholeGame game = new();
    static Character Leader => People.GetLeader()!;

    public FeelingTests() => WholeGame.Found(GenderType.Male, GenderType.Female, GenderType.Female);

    public void Dispose() => game.Dispose();

    [Fact]
    public void LikingAndHatredWeighOnEachOther() => Rulebook.Hold(
        ("who likes another enough is his friend", true, static () => Feel(50_000, 0).IsFriend),
        ("nobody is a friend of whom he hates", false, static () => Feel(50_000, 1).IsFriend),
        ("a little hatred spoils a little", 45_000, static () => Feel(50_000, 10).GetActualImpression()),
        ("much hatred leaves next to nothing", true, static () => Feel(50_000, 41).GetActualImpression() <= 5001),
        ("who was dear is mourned three times as much as a stranger", (1, 3), static () => (Feel(0, 0).Grief, Feel(100_000, 0).Grief)),
        ("of deadly hatred for one of the school the player is warned", true, static () =>
        {
            var hater = People.GenerateCharacter("town-0")!;
            Ties.ChangeHatred(hater.ID, Leader.ID, 49);
            int lines = Records.Lines.Count;
            Ties.ChangeHatred(hater.ID, Leader.ID, 1);
            return Records.Lines.Skip(lines).Any(line => line.Text.Contains(hater.Name));
        }),
        ("friends think less of whom one hates", 40_000, static () =>
        {
            Character hater = People.GenerateCharacter("town-0")!, friend = People.GenerateCharacter("town-0")!;
            Ties.GetSocialData(friend.ID).SetImpression(hater.ID, Much);
            Ties.GetSocialData(friend.ID).SetImpression(Leader.ID, 50_000);
            Ties.ShareHatred(hater.ID, Leader.ID, 10, []);
            return Ties.GetSocialData(friend.ID).GetImpression(Leader.ID);
        }));

    [Fact]
    public void LoveChangesWhatWasBefore()
    {
        var (first, second) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        var own = Ties.GetSocialData(Leader.ID);
        Rulebook.Hold(
            ("love ends an old hatred", 0, () =>
            {
                Ties.ChangeHatred(first.ID, Leader.ID, 30);
                Ties.OnChaseSuccess(Leader.ID, first.ID);
                return Ties.GetSocialData(first.ID).GetHatred(Leader.ID);
            }),
            ("a promise without a witness gives no papers", (true, false),
                () => (Ties.OnMarrySuccess(Leader.ID, first.ID, withoutWitness: true), own.MateFlag)),
            ("who is married marries nobody else, whoever of the two asks", (false, false, first.ID), () =>
            {
                Ties.GetSocialData(second.ID).LoverList.Add(Leader.ID);
                return (Ties.OnMarrySuccess(Leader.ID, second.ID, withoutWitness: true),
                    Ties.OnMarrySuccess(second.ID, Leader.ID, withoutWitness: true), own.MateID);
            }),
            ("a spouse minds a new love more than anything", Much - 25_000, () =>
            {
                Ties.GetSocialData(first.ID).SetImpression(Leader.ID, Much);
                Ties.OnChaseSuccess(Leader.ID, second.ID);
                return Ties.GetSocialData(first.ID).GetImpression(Leader.ID);
            }),
            ("who has parted is a stranger to the other", (0, 0, 0), () =>
            {
                Ties.OnDivorce(Leader, first);
                return (own.GetImpression(first.ID), Ties.GetSocialData(first.ID).GetImpression(Leader.ID), own.MateID);
            }),
            ("of a new love nobody hears while there is an old one", (1, 1), () =>
            {
                var (one, other) = (People.Members.ElementAt(1), Grown(GenderType.Male));
                int before = Records.Lines.Count;
                Ties.OnChaseSuccess(one.ID, other.ID);
                int told = Records.Lines.Count - before;
                Ties.OnChaseSuccess(one.ID, Grown(GenderType.Male).ID);
                return (told, Records.Lines.Count - before);
            }),
            ("but the leader hears of it if it is his own", 1, () =>
            {
                Ties.OnChaseSuccess(Leader.ID, second.ID);
                int before = Records.Lines.Count;
                Ties.OnChaseSuccess(second.ID, Grown(GenderType.Male).ID);
                return Records.Lines.Count - before;
            }),
            ("kin don't love each other so", (true, false), () =>
            {
                Character one = Grown(GenderType.Male), other = Grown(GenderType.Female);
                bool before = Ties.CanLove(one, other);
                Ties.SetRelation(one.ID, other.ID, "m", setRelateSocial: false, randomRelateImpression: false);
                return (before, Ties.CanLove(one, other));
            }),
            ("who was turned down is sad", true, () =>
            {
                Character one = Grown(GenderType.Male), other = Grown(GenderType.Female);
                Ties.Chase(one.ID, other.ID);
                return one.HaveModifier(Modifiers.GetStaticModifierID(IDs.ChaseFailed));
            }),
            ("who has lost a spouse is free, mourns him for a year and doesn't forget him", (0, true, "亡人"), () =>
            {
                Character dead = Grown(GenderType.Male), left = Grown(GenderType.Female);
                dead.Name = "亡人";
                Ties.OnMarrySuccess(dead.ID, left.ID, withoutWitness: true);
                Ties.RemoveSocialData(dead.ID, isDead: true);
                var widow = Ties.GetSocialData(left.ID);
                TestGame.SetTime(Time.NowGame + (TimeModel.DaysPerYear - 1) * 86_400.0);
                return (widow.MateID, TieModel.IsMourning(widow), widow.DeadRelativeList.Single().Name);
            }));
    }

    /// <summary>Whoever would never say yes says so as soon as he is a friend, and not every day.</summary>
    [Fact]
    public void AFriendTellsThatItIsFriendship()
    {
        var friend = GoToMarket();
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, friend);
        var suitor = friend.Character!;
        foreach (var (gender, lines) in ((GenderType, int)[])[(GenderType.Female, 0), (GenderType.Male, 1), (GenderType.Male, 0)])
        {
            suitor.Gender = gender;
            Ties.GetSocialData(suitor.ID).SetImpression(Leader.ID, Ties.GameData.MinRelativeImpression);
            int before = Told();
            friend.ChangeImpressionOfLeader(1, ignoreFactor: true);
            Assert.Equal(lines, Told() - before);
        }

        static int Told() => Records.Lines.Count;
    }

    /// <summary>Some come to beat, and only the deepest hatred wants blood.</summary>
    [Theory]
    [InlineData(79, true)]
    [InlineData(80, false)]
    public void OnlyTheDeepestHatredKills(int hatred, bool isSpared)
    {
        var avenger = GoToMarket();
        Ties.ChangeHatred(avenger.TargetID, Leader.ID, hatred);
        Assert.True(Ties.RevengePlayer(avenger, Leader.ID));
        Assert.Equal(isSpared, Map.Battle!.NoDeath);
    }

    /// <summary>Who has come once doesn't come again for ten days, though others might.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void OneAvengerRestsForTenDays(int days, bool comes)
    {
        var avenger = GoToMarket();
        Ties.ChangeHatred(avenger.TargetID, Leader.ID, 60);
        Ties.RevengePlayer(avenger, Leader.ID);
        Wait(days);
        Assert.Equal(comes, Ties.RevengePlayer(avenger, Leader.ID));
    }

    /// <summary>Whoever pays hired people more than they were promised goes on unhurt, and is talked about; else they do what they came for.</summary>
    [Theory]
    [InlineData(0, 5000, true)]
    [InlineData(1, 5000, false)]
    [InlineData(1, 1000, true)]
    public void HiredPeopleCanBePaidOff(int answer, int money, bool fights)
    {
        var avenger = GoToMarket();
        Map.DispatchedChrIDList.Add(People.GetPlayerChrIDList()[1]);
        OwnSchool.ChangePrestige(100 - OwnSchool.GetPrestige(), showMsg: false);
        Items.Money = money;
        int price = (Leader.Rank + 1) * 2000;
        Ties.SendKillers(avenger, Leader, kills: false);
        Quests.Dialogs.Dequeue().ContentMap[answer].End!.Happen();
        Scene.Frame(0);
        Assert.Equal((fights, fights ? money : money - price, fights), (Map.Battle is not null, Items.Money, OwnSchool.GetPrestige() == 100));
        Assert.NotEqual(false, Map.Battle?.NoDeath); // they were paid to beat
    }

    static ChrRelation Feel(int liking, int hatred) => new() { Impression = liking, Hatred = hatred };

    static Character Grown(GenderType gender)
    {
        var one = People.GenerateCharacter("town-0", gender: gender, age: 25)!;
        one.Characteristics.Clear();
        one.ChrClass = CharacterClass.Default;
        return one;
    }

    /// <summary>Somebody who could come for the party, some days after the founding.</summary>
    static CharacterEntity GoToMarket()
    {
        GlobalManager.Panels = new NobodyAnswers();
        Map.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !Map.IsMoving);
        Wait(3);
        return (CharacterEntity)Entities.GetEntityData("linjiang-smith")!;
    }

    static void Wait(int days) => TestGame.SetTime(Time.NowGame + days * 86_400);
}
