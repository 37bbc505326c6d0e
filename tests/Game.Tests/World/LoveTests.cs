using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class LoveTests
{
    /// <summary>A month on a land where people like each other: they find each other, marry and quarrel, and at no time does anybody have two spouses, or one who doesn't know of it.</summary>
    [Fact]
    public void CouplesAreCouples()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var told = new HashSet<string>();
        EventDispatcher.AddListener(Events.Character.AddContactRecord, (_, memory) => told.Add(memory.Text));
        for (int week = 0; week < 5; week++)
        {
            TestGame.Live(6, .05f);
            foreach (var data in Everybody())
            {
                var person = CharacterModel.Instance.GetChrByID(data.ChrID)!;
                Assert.True(data.MateID == 0 || Social(data.MateID).MateID == data.ChrID, $"{person.Name} is married to somebody who isn't.");
                foreach (int loved in data.LoverList.Append(data.MateID).Where(id => id > 0))
                {
                    var other = CharacterModel.Instance.GetChrByID(loved)!;
                    Assert.True(person is { IsHuman: true, Age: >= Character.AdultAge } && other is { IsHuman: true, Age: >= Character.AdultAge }, $"{person.Name} and {other.Name}");
                    Assert.True(loved == data.MateID || Social(loved).LoverList.Contains(data.ChrID), $"{person.Name} loves {other.Name} alone.");
                    Assert.False(data.DeclinedSet.Contains(loved), $"{person.Name} and {other.Name} had said no.");
                }
                foreach (var known in data.RelationMap.Values)
                    known.Impression += 20_000;
            }
        }
        Assert.Empty(new[] { Memories.FoundLove, Memories.WasDeclined, Memories.Married, Memories.Quarrelled }.Except(told));
    }

    /// <summary>Whoever of the two has said it: a no holds both ways, also when they have forgotten each other and met again in a loaded game.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANoIsForGood(bool leaderSaysIt)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = CharacterModel.Instance.GetLeader()!;
        var made = new List<MapEntityData>();
        while (made is not [.., CharacterEntity { Character: var last }] || last!.Gender == leader.Gender)
            MapEntityModel.Instance.CreateEntityData("town-2", 1, made);
        int other = made[^1].GetTarget<Character>()!.ID;
        MapModel.Instance.MoveEntity("linjiang", "inn", made[^1]);
        Meet();
        Assert.True(CanBeAsked(other, leader.ID) && CanBeAsked(leader.ID, other));

        if (leaderSaysIt)
            new StoryEnd("love-declined", other).Happen();
        else
        {
            CharacterModel.Instance.GetChrByID(other)!.Gen = 8; // far above a beginner
            Assert.False(SocialContactModel.Instance.Chase(leader.ID, other));
        }
        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Meet();
        Assert.False(CanBeAsked(other, leader.ID) || CanBeAsked(leader.ID, other));

        void Meet()
        {
            foreach (var (one, two) in new[] { (other, leader.ID), (leader.ID, other) })
            {
                Social(one).RelationMap.Remove(two);
                Social(one).SetImpression(two, 60_000);
            }
        }

        static bool CanBeAsked(int who, int by) => SocialContactModel.Instance.CanBeWooed(CharacterModel.Instance.GetChrByID(who)!, CharacterModel.Instance.GetChrByID(by)!);
    }

    /// <summary>Whoever is left or bereft carries it for days; one sees it and sits down beside him, and one day it is over.</summary>
    [Theory]
    [InlineData("parted", 4)]
    [InlineData("divorced", 4)]
    [InlineData("friend-died", 11)]
    public void SorrowIsSeenAndPasses(string state, int days)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var (sad, friend, society) = (Minds.Settle("town-2").AIChr, Minds.Settle("town-1"), SocialContactModel.Instance);
        Character loved;
        do
            loved = Minds.Settle("town-2").AIChr;
        while (!society.CanLove(sad, loved));
        society.OnChaseSuccess(loved.ID, sad.ID);
        var comfort = Minds.Plan(friend, "Comfort");
        comfort.Tick();
        Assert.Empty(friend.Social.Records);

        if (state == "parted")
            society.OnBreakup(loved, sad);
        else
        {
            Assert.True(society.OnMarrySuccess(loved.ID, sad.ID, withoutWitness: true));
            if (state == "divorced")
                society.OnDivorce(loved, sad);
            else
                society.RemoveSocialData(loved.ID, isDead: true);
        }
        Assert.True(sad.HaveModifier(state));
        comfort.Tick();
        Assert.Contains(Social(sad.ID).Records, memory => memory.Text == Memories.WasComforted && memory.Args!.Contains(friend.AIChr.Name));
        TestGame.Live(days, .05f);
        Assert.False(sad.HaveModifier(state));
    }

    /// <summary>Whoever is fond of the leader says so, and later proposes. Who is accepted is the only one, whatever else has been promised meanwhile.</summary>
    [Fact]
    public void TheLeaderIsAskedAndMarriesOnce()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        GlobalManager.Panels = new BusyPanels();
        int leader = CharacterModel.Instance.LeaderChrID;
        CharacterModel.Instance.GetLeader()!.Gender = GenderType.Female; // the only other woman may leave
        Assert.Contains(Wait("love-"), question => question.StartsWith("love-"));
        Assert.Contains(Wait("proposal-"), question => question.StartsWith("proposal-"));
        int spouse = Social(leader).MateID;
        Assert.Equal(leader, Social(spouse).MateID);
        foreach (int member in CharacterModel.Instance.UserData.PlayerChrIDList.ToArray())
            new StoryEnd("proposal-accepted", member).Happen();
        Assert.Equal(spouse, Social(leader).MateID);

        // The player says yes to everything.
        List<string> Wait(string what)
        {
            var heard = new List<string>();
            for (int day = 0; day < 60 && !heard.Exists(question => question.StartsWith(what)); day++)
            {
                foreach (int member in CharacterModel.Instance.UserData.PlayerChrIDList.Where(id => id != leader))
                    Social(member).SetImpression(leader, ChrRelation.MostImpression);
                Social(leader).SetTime(SocialTimeEnum.NextWooLeader, 0);
                TestGame.Live(1, .05f);
                while (QuestModel.Instance.Dialogs.TryDequeue(out var question))
                {
                    heard.Add(question.DialogID);
                    question.ContentMap.Values.FirstOrDefault()?.End?.Happen();
                }
            }
            return heard;
        }
    }

    /// <summary>Who closes the game in the midst of his banquet has it from the beginning, and pays once; when it is over all go home and leave presents, and there is no second one.</summary>
    [Fact]
    public void ABanquetIsPaidOnce()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        GlobalManager.Panels = new BusyPanels();
        var leader = CharacterModel.Instance.GetLeader()!;
        int spouse = CharacterModel.Instance.UserData.PlayerChrIDList.First(id => SocialContactModel.Instance.CanLove(CharacterModel.Instance.GetChrByID(id)!, leader));
        SocialContactModel.Instance.OnMarrySuccess(leader.ID, spouse, withoutWitness: false);
        var strangers = new List<MapEntityData>();
        MapEntityModel.Instance.CreateEntityData("town-2", 1, strangers);
        MapModel.Instance.MoveEntity("linjiang", "inn", strangers[0]);
        Social(strangers[0].TargetID).SetImpression(leader.ID, ChrRelation.MostImpression);
        ItemModel.Instance.AddMoney(30_000, false);
        int before = ItemModel.Instance.Money;
        Order();
        int lines = QuestModel.Instance.Messages.Sum(told => told.Texts.Count);
        QuestModel.Instance.Messages.Peek().Texts.Dequeue();

        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.Equal(lines, QuestModel.Instance.Messages.Sum(told => told.Texts.Count));
        while (QuestModel.Instance.Messages.Count + QuestModel.Instance.Dialogs.Count > 0)
            if (QuestModel.Instance.Messages.TryDequeue(out var told))
                told.Callback?.Invoke();
            else
                QuestModel.Instance.Dialogs.Dequeue().ContentMap.Values.FirstOrDefault()?.Action?.Invoke();
        var guest = MapEntityModel.Instance.GetEntityData(strangers[0].ID)!;
        Assert.NotEqual("home", guest.LocationID);
        Assert.Contains(guest.ID, MapModel.Instance.GetRegionInfo(guest.LocationID, guest.RegionID)!.EntityIDList);
        Order();
        Assert.Equal((before - 12_000, 0), (ItemModel.Instance.Money, QuestModel.Instance.Messages.Count));

        // In each present there is something, and a few coins.
        var things = new List<ItemData>();
        ItemModel.Instance.GetBackpackItemDataListByType(null, things);
        var (bags, present) = (things.Sum(static thing => thing.Amount), things.First(static thing => thing.InfoID == "wedding-gift"));
        CharacterModel.Instance.GetLeader()!.UseItem(present, triggerEvent: true, showMsg: false, useFromInventory: false);
        things.Clear();
        ItemModel.Instance.GetBackpackItemDataListByType(null, things);
        Assert.Equal(bags, things.Sum(static thing => thing.Amount));
        Assert.InRange(ItemModel.Instance.Money, before - 12_000 + 30, before - 12_000 + 60);

        void Order()
        {
            var host = MapEntityModel.Instance.GetEntityData("home-boatman")!;
            MapModel.Instance.MoveEntity(MapModel.Instance.CurMapID, MapModel.Instance.CurRegionID, MapEntityModel.Instance.GetEntityByChrID(spouse));
            Wedding.OrderBanquet(host, CharacterModel.Instance.GetLeader()!);
        }
    }

    /// <summary>Questions wait, and what the game asks is wanted.</summary>
    sealed class BusyPanels : PanelHost
    {
        public override bool CanInterrupt => false;

        public override void Ask(string content, bool canRefuse, Action<bool> answer) => answer(true);
    }

    static ChrSocialData Social(int id) => SocialContactModel.Instance.GetSocialData(id);

    static ChrSocialData[] Everybody() => [.. MapEntityModel.Instance.GetAllEntityDataMap().Values.OfType<CharacterEntity>().Where(who => who.HaveAI).Select(who => Social(who.TargetID))];
}
