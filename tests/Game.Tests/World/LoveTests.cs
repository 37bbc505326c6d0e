using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class LoveTests
{
    /// <summary>
    /// A month on a land where people like each other: they find each other, marry and quarrel, and at no time does
    /// anybody have two spouses, or one who doesn't know of it.
    /// </summary>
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
                var person = People.GetChrByID(data.ChrID)!;
                Assert.True(data.MateID == 0 || Social(data.MateID).MateID == data.ChrID, $"{person.Name} is married to somebody who isn't.");
                foreach (int loved in data.LoverList.Append(data.MateID).Where(id => id > 0))
                {
                    var other = People.GetChrByID(loved)!;
                    Assert.True(person is { IsHuman: true, Age: >= Character.AdultAge } && other is { IsHuman: true, Age: >= Character.AdultAge },
                        $"{person.Name} and {other.Name}");
                    Assert.True(loved == data.MateID || Social(loved).LoverList.Contains(data.ChrID), $"{person.Name} loves {other.Name} alone.");
                    Assert.False(data.DeclinedSet.Contains(loved), $"{person.Name} and {other.Name} had said no.");
                }
                foreach (var known in data.RelationMap.Values)
                    known.Impression += 20_000;
            }
        }
        Assert.Empty(new[] { Memories.FoundLove, Memories.WasDeclined, Memories.Married, Memories.Quarrelled }.Except(told));
    }

    /// <summary>Talking brings people together, but not in a morning, however handsome one is and well they go together.</summary>
    [Fact]
    public void AHeartIsNotWonInAMorning()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        leader.Nature = ChrNature.Honest;
        leader.SetStatRawValue(CharacterPropertyType.Appearance, 100);
        foreach (int id in People.GetPlayerChrIDList().Where(static id => id != People.LeaderChrID))
        {
            People.GetChrByID(id)!.Nature = ChrNature.Frank;
            People.GetChrByID(id)!.Characteristics.Clear(); // some warm to everybody
            Social(id).RelationMap.Remove(leader.ID);
            for (int talk = 0; talk < 20; talk++)
                Entities.GetEntityByChrID(id)!.OnTalk(leader);
            Assert.InRange(Social(id).GetImpression(leader.ID), 1, Ties.GameData.ChaseAgreeImpressionMin - 1);
        }
    }

    /// <summary>There is room for thirty memories. A wedding isn't pushed out by later chats, and no chat is told like the last.</summary>
    [Fact]
    public void ALifeIsRememberedLongerThanSmallTalk()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int one = People.GetPlayerChrIDList()[1];
        Ties.AddRecord(one, Memories.Married, "柳三");
        for (int i = 0; i < 100; i++)
            Ties.AddRecord(one, Memories.Talked, "", "", $"过客{i}");
        var memories = Ties.GetSocialData(one).Records;
        Assert.Equal(Ties.GameData.MaxRecordCount, memories.Count);
        Assert.Equal([Memories.FoundedSchool, Memories.Married, Memories.Talked], memories.Take(3).Select(static memory => memory.Text));
        Assert.Contains("过客99", memories[^1].Args!);
        Assert.Distinct(memories[2..].Select(static memory => memory.Tell().Replace(memory.Args![^1], "")));
    }

    /// <summary>Whoever of the two has said it: a no holds both ways, also when they have forgotten each other and met again in a loaded game.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANoIsForGood(bool leaderSaysIt)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var made = new List<MapEntityData>();
        while (made is not [.., CharacterEntity { Character: var last }] || last!.Gender == leader.Gender)
            Entities.CreateEntityData("town-2", 1, made);
        int other = made[^1].GetTarget<Character>()!.ID;
        Map.MoveEntity("linjiang", "inn", made[^1]);
        Meet();
        Assert.True(CanBeAsked(other, leader.ID) && CanBeAsked(leader.ID, other));

        if (leaderSaysIt)
            new StoryEnd("love-declined", other).Happen();
        else
        {
            People.GetChrByID(other)!.Gen = 8; // far above a beginner
            Assert.False(Ties.Chase(leader.ID, other));
        }
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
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

        static bool CanBeAsked(int who, int by) => Ties.CanBeWooed(People.GetChrByID(who)!, People.GetChrByID(by)!);
    }

    /// <summary>A no is for life, so whoever needs only a few more weeks isn't asked yet; and one is told what is missing.</summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(-1, false, true)]
    [InlineData(-15, false, true)]
    [InlineData(-16, true, true)]
    public void WhoIsNotSureYetIsNotAskedYet(int chance, bool canBeAsked, bool isSomethingMissing)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female);
        var (leader, loved) = (People.GetLeader()!, People.Members.ElementAt(1));
        loved.Characteristics.Clear();
        loved.SetStatRawValue(CharacterPropertyType.Appearance, 100);
        leader.SetStatRawValue(CharacterPropertyType.Appearance, 0); // or else his looks alone are enough
        Social(loved.ID).SetImpression(leader.ID, 0);
        Social(loved.ID).SetImpression(leader.ID, (chance - Ties.WeighCourtship(leader, loved)) * 1000);
        Assert.Equal(chance, Ties.WeighCourtship(leader, loved));
        var asked = new Asked();
        GlobalManager.Panels = asked;
        Map.InteractingEntity = Entities.GetEntityByChrID(loved.ID);
        Interactions.GeneralInteraction(GeneralInteractionType.Chase);
        Assert.Equal((canBeAsked, isSomethingMissing), (asked.Question.Contains("问不问"), (asked.Question + asked.Told).Contains("吃过的饭")));
    }

    /// <summary>
    /// Who is only just won thinks it over, and answers some days later; who was won long ago answers at once. In the meantime he isn't asked
    /// again, and if he thinks less of the leader by then, it is a no.
    /// </summary>
    [Theory]
    [InlineData(20, false, true)]
    [InlineData(10, true, true)]
    [InlineData(10, true, false)]
    public void WhoIsJustWonTakesHisTime(int chance, bool takesTime, bool isStillWon)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female);
        var (leader, loved) = (People.GetLeader()!, People.Members.ElementAt(1));
        loved.Characteristics.Clear();
        Win(chance);
        Ties.Confess(leader, loved);
        Assert.Equal((takesTime, !takesTime), (Ties.IsThinking(loved), Social(leader.ID).Loves(loved.ID)));
        if (!takesTime)
            return;
        if (!isStillWon)
            loved.Gen = 8; // far above a beginner
        TestGame.Live(8, .05f);
        Assert.Equal((isStillWon, !isStillWon), (Social(leader.ID).Loves(loved.ID), Social(leader.ID).DeclinedSet.Contains(loved.ID)));

        void Win(int chance)
        {
            loved.SetStatRawValue(CharacterPropertyType.Appearance, 100);
            leader.SetStatRawValue(CharacterPropertyType.Appearance, 0); // not by his looks: such love soon ends
            Social(loved.ID).SetImpression(leader.ID, 0);
            Social(loved.ID).SetImpression(leader.ID, (chance - Ties.WeighCourtship(leader, loved)) * 1000);
        }
    }

    /// <summary>Nobody hears the same words of love within three years, nor sees the same sign of it within two; and an answer is always found.</summary>
    [Fact]
    public void LoveFindsNewWords()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (one, other) = (People.GetLeader()!, People.Members.ElementAt(1));
        var heard = new Dictionary<string, int>();
        for (int day = 0; day < 6 * TimeModel.DaysPerYear; day += 40)
        {
            TestGame.SetTime(day * 86_400.0 + 12 * 3600);
            foreach (string topic in (string[])["woo", "accept", "sign"])
            {
                string words = Talks.ChooseForTwo(topic, other, one);
                Assert.False(words == "" && topic != "sign", $"Nobody has an answer on day {day}.");
                if (heard.TryGetValue(words, out int last) && words != "" && topic == "sign")
                    Assert.True(day - last > 2 * TimeModel.DaysPerYear, $"{day - last} days: {words}");
                heard[words] = day;
            }
        }
        Assert.DoesNotContain(heard.Keys, static words => words.Contains('['));
    }

    /// <summary>Neither he who has said no nor he who was refused speaks of it to the other again, however they are called by now.</summary>
    [Theory]
    [InlineData(Memories.Declined, false)]
    [InlineData(Memories.WasDeclined, false)]
    [InlineData(Memories.Divorced, false)]
    [InlineData(Memories.WonSparring, true)]
    public void WhatIsOverIsNotBroughtUp(string memory, bool isTold)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var other = Entities.GetEntityByChrID(People.GetPlayerChrIDList()[1])!;
        Social(other.TargetID).Records.Clear();
        Ties.AddRecord(other.TargetID, memory, leader.Name);
        leader.Rename("宇文青山");
        string told = Social(other.TargetID).Records.Single().Tell(leader);
        for (int talk = 0; talk < 6; talk++) // a greeting, and each of the five things that he can tell
            other.OnTalk(leader);
        Assert.Equal(isTold, Records.Keeps(told));
    }

    /// <summary>Monks, kin and the faithful who have somebody already are won by nobody, however much they like him, and don't look as if.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("monk", false)]
    [InlineData("kin", false)]
    [InlineData("faithful", false)]
    public void SomeHeartsAreClosed(string why, bool isWon)
    {
        const int blood = 1_000_000;
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female, GenderType.Male);
        var (leader, loved) = (People.GetLeader()!, People.Members.ElementAt(1));
        loved.Characteristics.Clear();
        if (why == "monk")
            loved.ChrClass = CharacterClass.Bonze;
        if (why == "faithful")
            loved.Characteristics.Add(why);
        if (why == "kin")
            foreach (int id in (ReadOnlySpan<int>)[leader.ID, loved.ID])
                Social(id).BloodSet.Add(blood);
        Ties.OnChaseSuccess(People.Members.ElementAt(2).ID, loved.ID);
        Social(loved.ID).SetImpression(leader.ID, ChrRelation.MostImpression);
        Assert.Equal(isWon, Ties.CanBeWooed(loved, leader) && Ties.WeighCourtship(leader, loved) >= 0);
        Ties.Chase(leader.ID, loved.ID);
        Assert.Equal(isWon, Social(leader.ID).LoverList.Contains(loved.ID));
    }

    /// <summary>A lover keeps most from looking at others, a wedding only some.</summary>
    [Theory]
    [InlineData(false, false, 100)]
    [InlineData(true, false, 80)]
    [InlineData(false, true, 40)]
    [InlineData(true, true, 20)]
    public void WhoHasSomebodyCourtsLess(bool isMarried, bool hasLover, int percent)
    {
        const int tries = 1000, off = 5;
        using var game = new WholeGame();
        WholeGame.Found();
        var (who, other) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        who.Characteristics.Clear();
        who.Nature = ChrNature.Cruel;
        Social(who.ID).MateID = isMarried ? People.LeaderChrID : 0;
        if (hasLover)
            Social(who.ID).LoverList.Add(other.ID);
        Assert.InRange(100 * Enumerable.Range(0, tries).Count(_ => Ties.CheckWooCommonCondition(who)) / tries, percent - off, percent + off);
    }

    /// <summary>Ten years between two count, and so does whether one is good and the other isn't.</summary>
    [Theory]
    [InlineData(9, 20, 0)]
    [InlineData(10, 20, -10)]
    [InlineData(0, -20, -50)]
    public void LikeSeeksLike(int years, int moral, int change)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (leader, loved) = (People.GetLeader()!, People.Members.ElementAt(1));
        leader.SetStatRawValue(CharacterPropertyType.Moral, 20);
        int alike = Weigh(0, 20);
        Assert.Equal(change, Weigh(years, moral) - alike);

        int Weigh(int years, int moral)
        {
            loved.Age = leader.Age + years;
            loved.SetStatRawValue(CharacterPropertyType.Moral, moral);
            return Ties.WeighCourtship(leader, loved);
        }
    }

    /// <summary>
    /// A lover who mourns can be asked, and says that it has time; so does one who isn't sure yet, before the witness. After a no nobody is told
    /// to wait.
    /// </summary>
    [Fact]
    public void WhoCannotMarryYetSaysSo()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var made = new List<MapEntityData>();
        while (made is not [.., CharacterEntity { Character: { } last }] || !Ties.CanLove(last, leader))
            Entities.CreateEntityData("town-2", 1, made);
        var lover = (CharacterEntity)made[^1];
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, lover);
        Ties.OnChaseSuccess(leader.ID, lover.TargetID);
        var witness = Entities.GetEntityData("oucheng-matchmaker")!;
        Social(lover.TargetID).SetImpression(leader.ID, Ties.GameData.MarryAgreeImpressionMin - 1);
        Wedding.CallWitness(witness, leader);
        Assert.True(Records.Keeps("再处些日子"));
        Assert.Contains("好感再深些", MapInteractionModel.WhyNot(GeneralInteractionType.Marry, lover));

        Social(lover.TargetID).SetImpression(leader.ID, 100_000);
        Social(lover.TargetID).SetTime(SocialTimeEnum.Mourning, Time.TotalMinutes + TimeModel.MinutesPerDay);
        var offered = new List<GeneralInteraction>();
        lover.GetGeneralInteractions(offered);
        Assert.Contains(offered, static deed => deed.Type == GeneralInteractionType.Marry);
        Map.InteractingEntity = lover;
        Interactions.GeneralInteraction(GeneralInteractionType.Marry);
        Wedding.CallWitness(witness, leader);
        Assert.Equal(2, Records.Lines.Count(static line => line.Text.Contains("戴着孝")));

        Social(lover.TargetID).DeclinedSet.Add(leader.ID);
        Social(leader.ID).DeclinedSet.Add(lover.TargetID);
        Wedding.CallWitness(witness, leader);
        Assert.True(Records.Keeps("说过一回，没成"));
        Assert.Contains("没成", MapInteractionModel.WhyNot(GeneralInteractionType.Marry, lover));
    }

    /// <summary>Whoever is left or bereft carries it for days; one sees it and sits down beside him, and one day it is over.</summary>
    [Theory]
    [InlineData("parted", 2)]
    [InlineData("divorced", 2)]
    [InlineData("friend-died", 11)]
    public void SorrowIsSeenAndPasses(string state, int days)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var sad = Thinkers.Settle("town-2").AIChr;
        var friend = Thinkers.Settle("town-1");
        Character loved;
        do
            loved = Thinkers.Settle("town-2").AIChr;
        while (!Ties.CanLove(sad, loved));
        Ties.OnChaseSuccess(loved.ID, sad.ID);
        var comfort = Thinkers.Plan(friend, "Comfort");
        comfort.Tick();
        Assert.Empty(friend.Social.Records);

        if (state == "parted")
            Ties.OnBreakup(loved, sad);
        else
        {
            Assert.True(Ties.OnMarrySuccess(loved.ID, sad.ID, withoutWitness: true));
            if (state == "divorced")
                Ties.OnDivorce(loved, sad);
            else
                Ties.RemoveSocialData(loved.ID, isDead: true);
        }
        Assert.True(sad.HaveModifier(state));
        comfort.Tick();
        Assert.Contains(Social(sad.ID).Records, memory => memory.Text == Memories.WasComforted && memory.Args!.Contains(friend.AIChr.Name));
        TestGame.Live(days, .05f);
        Assert.False(sad.HaveModifier(state));
    }

    /// <summary>Members are left by letter while they are at home, and the school hears of it. On the road nobody finds them from afar.</summary>
    [Theory]
    [InlineData(DispatchType.Train, false, true)]
    [InlineData(DispatchType.Train, true, true)]
    [InlineData(DispatchType.StableTravel, false, false)]
    [InlineData(DispatchType.Travel, false, false)]
    public void MembersAreLeftFromAfar(DispatchType work, bool isMarried, bool isLeft)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.Members.ElementAt(1);
        Mind lover;
        do
            lover = Thinkers.Settle("town-2");
        while (!Ties.CanLove(member, lover.AIChr));
        Ties.OnChaseSuccess(lover.AIChr.ID, member.ID);
        if (isMarried)
            Assert.True(Ties.OnMarrySuccess(lover.AIChr.ID, member.ID, withoutWitness: true));
        lover.Social.SetImpression(member.ID, 10_000);
        (member.Work!.Dispatch, member.Work.Schedule) = (work, work);
        string place = lover.AIEntity.RegionID;
        int told = Heard();

        Thinkers.Plan(lover, isMarried ? "Divorce" : "Breakup").Tick();

        Assert.Equal(isLeft, Social(member.ID) is { LoverList: [], MateID: 0 });
        Assert.Equal((isLeft ? told + 1 : told, place), (Heard(), lover.AIEntity.RegionID));

        int Heard() => Records.Lines.Count(line => line.Text.Contains(lover.AIChr.Name));
    }

    /// <summary>
    /// Whoever is fond of the leader says so, and later proposes. Who is accepted is the only one, whatever else has
    /// been promised meanwhile.
    /// </summary>
    [Fact]
    public void TheLeaderIsAskedAndMarriesOnce()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Female, GenderType.Male, GenderType.Male, GenderType.Male, GenderType.Male); // some may leave
        GlobalManager.Panels = new BusyPanels();
        foreach (var member in People.Members)
            member.Characteristics.Clear(); // the fickle don't stay until they propose
        int leader = People.LeaderChrID;
        var told = new List<string>();
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, text) => told.Add(text));
        Assert.Contains(Wait("love-"), question => question.StartsWith("love-"));
        Assert.Contains(Wait("proposal-"), question => question.StartsWith("proposal-"));
        int spouse = Social(leader).MateID;
        Assert.Equal(leader, Social(spouse).MateID);
        Assert.All([leader, spouse], static id => Assert.True(People.GetChrByID(id)!.HaveModifier(Modifiers.GetStaticModifierID(IDs.Newlywed))));
        foreach (int member in People.UserData.PlayerChrIDList.ToArray())
            new StoryEnd("proposal-accepted", member).Happen();
        Assert.Equal(spouse, Social(leader).MateID);
        string answer = Texts.FormatTextID("Love.YouSay", People.GetChrByID(spouse)!.Name, "");
        Assert.Equal(2, told.Count(line => line.Contains(answer[..^1]))); // to his love, and to his proposal
        // Whom he has left meanwhile he can't have any more.
        Ties.OnDivorce(People.GetLeader()!, People.GetChrByID(spouse)!);
        new StoryEnd("proposal-accepted", spouse).Happen();
        Assert.Equal(0, Social(leader).MateID);

        // The player says yes to everything.
        List<string> Wait(string what)
        {
            var heard = new List<string>();
            for (int day = 0; day < 60 && !heard.Exists(question => question.StartsWith(what)); day++)
            {
                foreach (int member in People.UserData.PlayerChrIDList.Where(id => id != leader))
                {
                    Social(member).SetImpression(leader, ChrRelation.MostImpression);
                    Triggers.SetCharacterFlag(member, IDs.HasWaited, 1);
                }
                Social(leader).SetTime(SocialTimeEnum.NextWooLeader, 0);
                TestGame.Live(1, .05f);
                while (Quests.Dialogs.TryDequeue(out var question))
                {
                    heard.Add(question.DialogID);
                    question.ContentMap.Values.FirstOrDefault()?.End?.Happen();
                }
            }
            return heard;
        }
    }

    /// <summary>One tells the leader of love when people sit together, has been seen waiting for it, and belongs to nobody else.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("at dawn", false)]
    [InlineData("unseen", false)]
    [InlineData("married", false)]
    [InlineData("to a widow", false)]
    public void LoveIsToldAtItsTime(string how, bool isTold)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Female, GenderType.Male, GenderType.Female, GenderType.Male);
        var (leader, suitor) = (People.GetLeader()!, People.Members.ElementAt(1));
        suitor.Characteristics.Clear();
        if (how == "married")
            Assert.True(Ties.OnMarrySuccess(suitor.ID, People.Members.ElementAt(2).ID, withoutWitness: true));
        if (how == "to a widow")
        {
            int dead = People.Members.ElementAt(3).ID;
            Assert.True(Ties.OnMarrySuccess(leader.ID, dead, withoutWitness: true));
            People.RemoveChr(dead, isDead: true);
            // Another death a season later doesn't end it.
            TestGame.SetTime(30 * 86_400);
            People.RemoveChr(People.Members.ElementAt(2).ID, isDead: true);
        }
        Social(suitor.ID).SetImpression(leader.ID, ChrRelation.MostImpression);
        if (how != "unseen")
            Triggers.SetCharacterFlag(suitor.ID, IDs.HasWaited, 1);
        TestGame.SetTime((100 * 24 + (how == "at dawn" ? 5 : 12)) * 3600);
        Thinkers.Plan(Minds.GetMind(Entities.GetEntityByChrID(suitor.ID)!.ID)!, "WooLeader").Tick();
        Assert.Equal(isTold, Ties.IsLeaderAsked);
    }

    /// <summary>Whoever has come to the school or for an errand stays when the leader loves him or takes him along.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void WhoeverBelongsToTheLeaderStays(bool isOnErrand, bool isCompanion)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (var school in Alliances.GetSchools())
            OwnSchool.ChangeAllianceRelationValue(school.ID, -20, ValueAlterMode.Set, showMsg: false);
        var errand = isOnErrand ? Errands.GenerateQuestData("narrow-road") : null;
        if (errand is null)
            TestGame.Live(2);
        var dear = errand is null ? Entities.GetEntityByChrID(OwnSchool.GetEnrollList()[0])! : (CharacterEntity)errand.GetEntity(0)!;
        if (isCompanion)
            Entities.SetMate(dear.ID);
        else
        {
            People.GetLeader()!.Gender = dear.Character!.Gender == GenderType.Male ? GenderType.Female : GenderType.Male;
            Ties.OnChaseSuccess(People.LeaderChrID, dear.TargetID);
        }

        if (errand is null)
            OwnSchool.Decline(dear.TargetID);
        else
            Errands.RemoveQuest(errand.ID);
        Scene.Frame(.1f);

        Assert.Same(dear, Entities.GetEntityByChrID(dear.TargetID));
        Assert.Equal(EntityState.Normal, dear.State);
        Assert.Equal(errand?.AllianceIDList[0] ?? Alliances.GameData.IdleManAllianceID, dear.Character!.Alliance);
    }

    /// <summary>A clan finds a husband or a wife for its grown children, but not for who loves somebody already.</summary>
    [Fact]
    public void NoClanPartsLovers()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.RunUntil(static () => Alliances.GetRandomEntityIDs("lu").Count >= 30);
        var clan = Alliances.GetRandomEntityIDs("lu").Select(Entities.GetEntityData).OfType<CharacterEntity>().ToList();
        var grown = clan.FindAll(static one => Social(one.TargetID).MateID == 0);
        foreach (var child in grown)
        {
            People.GetLeader()!.Gender = child.Character!.Gender == GenderType.Male ? GenderType.Female : GenderType.Male;
            Ties.OnChaseSuccess(People.LeaderChrID, child.TargetID);
            Social(child.TargetID).SetImpression(People.LeaderChrID, ChrRelation.MostImpression); // or else it may be over before the clan asks
        }
        foreach (var elder in clan.Take(clan.Count - 29))
            Entities.DestructEntityImmediate(elder, isDead: false);

        TestGame.RunUntil(static () => Alliances.GetRandomEntityIDs("lu").Count >= 30);

        Assert.All(grown, static child => Assert.Equal(0, Social(child.TargetID).MateID));
    }

    /// <summary>
    /// Who closes the game in the midst of his banquet has it from the beginning, and pays once; when it is over all go
    /// home and leave presents, and there is no second one. Whoever is awaited for an errand stays where he is.
    /// </summary>
    [Fact]
    public void ABanquetIsPaidOnce()
    {
        using var game = new WholeGame();
        var (leader, spouse) = MarryLeader();
        var strangers = new List<MapEntityData>();
        Entities.CreateEntityData("town-2", 3, strangers);
        foreach (var stranger in strangers)
        {
            stranger.SetOriginLocation("oucheng", "inn");
            Map.MoveEntity("linjiang", "inn", stranger);
            Social(stranger.TargetID).SetImpression(leader.ID, ChrRelation.MostImpression);
        }
        Errands.GenerateQuestData("old-grudge", strangers[1].ID, strangers[2].ID);
        Items.AddMoney(30_000, showMsg: false);
        int before = Items.Money;
        Order();
        int lines = Quests.Messages.Sum(told => told.Texts.Count);
        Quests.Messages.Peek().Texts.Dequeue();

        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(lines, Quests.Messages.Sum(told => told.Texts.Count));
        while (Quests.Messages.Count + Quests.Dialogs.Count > 0)
            if (Quests.Messages.TryDequeue(out var told))
                told.Callback?.Invoke();
            else
                Quests.Dialogs.Dequeue().ContentMap.Values.FirstOrDefault()?.Action?.Invoke();
        var guest = Entities.GetEntityData(strangers[0].ID)!;
        Assert.Equal("oucheng", guest.LocationID);
        Assert.All(strangers.Skip(1), static awaited => Assert.Equal("linjiang", Entities.GetEntityData(awaited.ID)!.LocationID));
        Assert.Contains(guest.ID, Map.GetRegionInfo(guest.LocationID, guest.RegionID)!.EntityIDList);
        Order();
        Assert.Equal((before - 12_000, 0), (Items.Money, Quests.Messages.Count));

        // In each present there is something, and a few coins.
        var things = Items.GetThings(inBackpack: true);
        int bags = things.Sum(static thing => thing.Amount);
        var present = things.First(static thing => thing.InfoID == "wedding-gift");
        People.GetLeader()!.UseItem(present, triggerEvent: true, showMsg: false);
        things = Items.GetThings(inBackpack: true);
        Assert.Equal(bags, things.Sum(static thing => thing.Amount));
        Assert.InRange(Items.Money, before - 12_000 + 30, before - 12_000 + 60);

        // What all the others bring is one sum.
        int written = Records.Lines.Count;
        Items.AddUp(() => Assert.InRange(things.Count(static thing => thing.InfoID == "wedding-gift"
            && People.GetLeader()!.UseItem(thing, triggerEvent: true, showMsg: false)), 2, 40));
        Assert.Equal(written + 1, Records.Lines.Count);

        void Order()
        {
            var host = Entities.GetEntityData("home-boatman")!;
            Map.MoveEntity(Map.CurMapID, Map.CurRegionID, Entities.GetEntityByChrID(spouse));
            Wedding.OrderBanquet(host, People.GetLeader()!);
        }
    }

    [Fact]
    public void AWeddingIsOfferedToWhoLovesSomebody()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female);
        Assert.Empty(Offered());
        Ties.OnChaseSuccess(People.LeaderChrID, People.Members.First(static member => Ties.CanLove(member, People.GetLeader()!)).ID);
        Assert.Equal(["witness", "banquet"], Offered());

        static List<string> Offered()
        {
            List<string> offered = [];
            Entities.GetEntityData("home-boatman")!.GetSpecialInteractions(offered);
            return offered;
        }
    }

    /// <summary>Even a constable who knows the leader's face has only come to drink to the couple.</summary>
    [Fact]
    public void NobodyIsArrestedAtHisWedding()
    {
        using var game = new WholeGame();
        var (leader, spouse) = MarryLeader();
        var guard = new List<MapEntityData>();
        Entities.CreateEntityData("constable", 1, guard);
        Map.MoveEntity("linjiang", "inn", guard[0]);
        Social(guard[0].TargetID).SetImpression(leader.ID, ChrRelation.MostImpression);
        leader.SetStatRawValue(CharacterPropertyType.Criminal, 1);
        Items.AddMoney(30_000, showMsg: false);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, Entities.GetEntityByChrID(spouse));
        Wedding.OrderBanquet(Entities.GetEntityData("home-boatman")!, leader);
        bool hasCome = false;
        while (Quests.Messages.TryDequeue(out var told))
        {
            told.Callback?.Invoke();
            TestGame.RunUntil(static () => !Map.IsMoving);
            hasCome |= Map.IsPlayerPosition(guard[0].LocationID, guard[0].RegionID);
        }
        Assert.True(hasCome);
        Assert.Empty(Quests.Dialogs);
    }

    /// <summary>The couple eats with its guests. When the last have gone it is night, and nobody takes off his shoes the morning after.</summary>
    [Fact]
    public void ABanquetLastsUntilNight()
    {
        using var game = new WholeGame();
        var (leader, spouse) = MarryLeader();
        Character[] couple = [leader, People.GetChrByID(spouse)!];
        Map.MoveTo("oucheng", "bridge");
        TestGame.RunUntil(static () => !Map.IsMoving);
        TestGame.SetTime(TimeModel.Morning * 3600);
        Time.StartTime();
        foreach (var one in couple)
            one.SetStatRawValue(CharacterPropertyType.Hunger, 0);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, Entities.GetEntityByChrID(spouse));
        Items.AddMoney(30_000, showMsg: false);
        Wedding.OrderBanquet(Entities.GetEntityData("oucheng-matchmaker")!, leader);
        while (Quests.Messages.TryDequeue(out var told))
        {
            Scene.Frame(.1f);
            if (told.ID == Wedding.Night)
            {
                Assert.Equal(PartOfDay.Night, Time.PartOfDay);
                Assert.All(couple, static one => Assert.True(one.GetCurrentValue(CharacterPropertyType.Hunger) > 0));
            }
            told.Callback?.Invoke();
        }
        TestGame.RunUntil(static () => !Map.IsMoving);
        Assert.Equal(TimeModel.Morning, Time.GameDateTime.Hours);
        Assert.False(Records.Keeps(Texts.GetText("Rest.Enter")));
    }

    /// <summary>Who dies before the night is over leaves no present. The others do, and go home.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    public void ADeathCostsOnlyOnePresent(int left)
    {
        using var game = new WholeGame();
        var (leader, spouse) = MarryLeader();
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, Entities.GetEntityByChrID(spouse));
        Items.AddMoney(30_000, showMsg: false);
        Wedding.OrderBanquet(Entities.GetEntityData("home-boatman")!, leader);
        List<string> guests = [];
        while (Quests.Messages.TryDequeue(out var told))
        {
            if (told.ID == Wedding.Night)
            {
                guests.AddRange(Ties.BanquetGuests);
                foreach (string dead in guests.SkipLast(left))
                    Entities.DestructEntityImmediate(dead, isDead: true);
            }
            told.Callback?.Invoke();
        }
        Assert.Equal(3, guests.Count);
        Assert.Equal(left, Items.GetThings(inBackpack: true).Count(static thing => thing.InfoID == "wedding-gift"));
        Assert.Equal(left > 0, Records.Keeps(Texts.FormatTextID("Wedding.Gifts", left)));
        Assert.All(guests.TakeLast(left), static guest => Assert.Equal(Map.GameData.HomeMapID, Entities.GetEntityData(guest)!.LocationID));
    }

    /// <summary>Whoever sits beside the leader while others play for him thinks less of him, still less after a whole night, and one knows before.</summary>
    [Theory]
    [InlineData(GeneralInteractionType.ListenToMusic, true, 80_000, 10)]
    [InlineData(GeneralInteractionType.PlayChess, true, 80_000, 50)]
    [InlineData(GeneralInteractionType.PlayChess, true, 30_000, 30)]
    [InlineData(GeneralInteractionType.PlayChess, false, 80_000, 0)]
    public void ASpouseMindsOtherCompany(GeneralInteractionType evening, bool isThere, int liking, int lost)
    {
        using var game = new WholeGame();
        var (leader, spouse) = MarryLeader();
        Social(spouse).SetImpression(leader.ID, liking);
        TestGame.SetTime(TimeModel.Evening * 3600);
        Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(static () => !Map.IsMoving);
        if (isThere)
            Map.MoveEntity(Map.CurMapID, Map.CurRegionID, Entities.GetEntityByChrID(spouse)!);
        var host = Thinkers.Settle("town-2").AIEntity;
        Social(host.TargetID).SetImpression(leader.ID, 60_000);
        Items.AddMoney(1000, showMsg: false);
        int before = Items.Money;
        leader.SetStatRawValue(CharacterPropertyType.Stamina, leader.GetMaxValue(CharacterPropertyType.Stamina));
        Map.InteractingEntity = host;
        Interactions.GeneralInteraction(evening);
        string warning = $"{People.GetChrByID(spouse)!.Name}就在边上，好感要少{lost}%。";
        Assert.Equal(lost > 0, ((BusyPanels)GlobalManager.Panels).Question.StartsWith(warning, StringComparison.Ordinal));
        Assert.Equal((liking - lost * ChrRelation.Percent, before - Interactions.GetGeneralInteraction(evening)!.Cost),
            (Social(spouse).GetImpression(leader.ID), Items.Money));
    }

    /// <summary>A night is for two who are fond of each other and not too tired, and begins when it is dark. Both wake at dawn, and closer.</summary>
    [Theory]
    [InlineData(50_000, 20_000, TimeModel.Evening, true)]
    [InlineData(49_999, 20_000, TimeModel.Evening, false)]
    [InlineData(50_000, 19_999, TimeModel.Evening, false)]
    [InlineData(50_000, 20_000, TimeModel.Evening - 1, false)]
    public void ANightIsForTwoWhoWantIt(int liking, int strength, int hour, bool isSpent)
    {
        using var game = new WholeGame();
        var (leader, spouse) = MarryLeader();
        TestGame.SetTime(hour * 3600);
        Time.StartTime();
        Social(spouse).SetImpression(leader.ID, liking);
        leader.SetStatRawValue(CharacterPropertyType.Stamina, 40_000);
        People.GetChrByID(spouse)!.SetStatRawValue(CharacterPropertyType.Stamina, strength);
        Quests.Messages.Clear();
        Map.InteractingEntity = Entities.GetEntityByChrID(spouse);
        Interactions.GeneralInteraction(GeneralInteractionType.SpendNight);
        if (Quests.Messages.TryDequeue(out var told))
            told.Callback!();
        Assert.Equal((isSpent ? liking + 8000 : liking, isSpent ? 20_000 : 40_000),
            (Social(spouse).GetImpression(leader.ID), leader.GetCurrentValue(CharacterPropertyType.Stamina)));
        Scene.Frame(.1f);
        Assert.Equal(isSpent ? TimeModel.Dawn : hour, Time.GameDateTime.Hours);
    }

    /// <summary>Whoever has left his boat for a night or a wedding is back with it in the morning, unless he goes with the leader.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void ANightCostsNoFerry(bool isWedding, bool isCompanion)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Female);
        GlobalManager.Panels = new BusyPanels();
        var leader = People.GetLeader()!;
        var boatman = (CharacterEntity)Entities.GetEntityData("home-boatman")!;
        Ties.OnMarrySuccess(leader.ID, boatman.TargetID, withoutWitness: false);
        Social(boatman.TargetID).SetImpression(leader.ID, ChrRelation.MostImpression); // else he soon leaves his companion
        TestGame.SetTime(TimeModel.Evening * 3600);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, boatman);
        if (isCompanion)
            Entities.SetMate(boatman.ID);
        Time.StartTime();
        Quests.Messages.Clear();
        Items.AddMoney(30_000, showMsg: false);
        Map.InteractingEntity = boatman;
        if (isWedding)
            Wedding.OrderBanquet(Entities.GetEntityData("oucheng-matchmaker")!, leader);
        else
            Interactions.GeneralInteraction(GeneralInteractionType.SpendNight);
        while (Quests.Messages.TryDequeue(out var told))
        {
            TestGame.RunUntil(static () => !Map.IsMoving);
            told.Callback?.Invoke();
        }
        TestGame.RunUntil(static () => !Map.IsMoving);
        Assert.Equal((!isCompanion, isCompanion), (boatman.IsWhereItBelongs, boatman.IsBesideParty));
        Assert.DoesNotContain(Records.Lines, line => line.Text == $"{boatman.GetName()}走了。");
    }

    /// <summary>What members say to the leader whoever has married him says, too.</summary>
    [Fact]
    public void NobodyCallsHisSpouseByHerOffice()
    {
        using var game = new WholeGame();
        var (leader, spouse) = MarryLeader();
        string office = Texts.GetText("Title.LeaderAlone");
        Assert.DoesNotContain(Talks.GameData.Lines.Where(static line => line.Say != "among" && line.Names("who=player"))
            .Select(line => ScriptTexts.Fill(line.Text, People.GetChrByID(spouse), leader)), said => said.StartsWith(office, StringComparison.Ordinal));
    }

    /// <summary>Whoever has only promised himself signs before a witness first. Until then it is a trace to follow, and nobody lays a table.</summary>
    [Fact]
    public void NoBanquetWithoutPapers()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female);
        GlobalManager.Panels = new BusyPanels();
        var leader = People.GetLeader()!;
        var spouse = People.Members.ElementAt(1);
        Assert.True(Ties.OnMarrySuccess(leader.ID, spouse.ID, withoutWitness: true));
        Items.Money = 30_000;
        var host = Entities.GetEntityData("home-boatman")!;
        Quests.Messages.Clear();
        Wedding.OrderBanquet(host, leader);
        Assert.Equal((30_000, 0, true), (Items.Money, Quests.Messages.Count, Trace.All.Any(static trace => trace.ID == "wedding")));

        Wedding.CallWitness(host, leader);
        Quests.Messages.Dequeue().Callback!();
        Assert.Equal((1, false), (Items.GetBackpackItemAmount("marriage-contract"), Trace.All.Any(static trace => trace.ID == "wedding")));
        Items.Money = 11_999;
        Wedding.OrderBanquet(host, leader);
        Assert.Equal((11_999, null), (Items.Money, Ties.Banquet));
        Items.Money = 12_000;
        Wedding.OrderBanquet(host, leader);
        Assert.Equal((0, host.ID), (Items.Money, Ties.Banquet));
    }

    /// <summary>The player agrees to everything, and what takes a moment is over at once.</summary>
    sealed class BusyPanels : NobodyAnswers
    {
        public string Question { get; private set; } = "";

        public override void Ask(string content, bool canRefuse, Action<bool> answer)
        {
            Question = content;
            answer(true);
        }

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            (what as InteractionProgressArgs)?.FinishCallback?.Invoke();
            return base.Open(panel, what);
        }
    }

    /// <summary>A new school whose leader is married to one of it.</summary>
    static (Character Leader, int Spouse) MarryLeader()
    {
        WholeGame.Found(GenderType.Male, GenderType.Female);
        GlobalManager.Panels = new BusyPanels();
        var leader = People.GetLeader()!;
        int spouse = People.UserData.PlayerChrIDList.First(id => Ties.CanLove(People.GetChrByID(id)!, leader));
        Ties.OnMarrySuccess(leader.ID, spouse, withoutWitness: false);
        Social(spouse).SetImpression(leader.ID, ChrRelation.MostImpression); // who doesn't care leaves on the same day
        return (leader, spouse);
    }

    static ChrSocialData Social(int id) => Ties.GetSocialData(id);

    static ChrSocialData[] Everybody() =>
        [.. Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().Where(who => who.HaveAI).Select(who => Social(who.TargetID))];

    /// <summary>
    /// Whoever gives his heart to a second one, or to somebody married, is told whom that hurts, before and after; and the other remembers it.
    /// </summary>
    [Fact]
    public void ALoveThatHurtsAnotherSaysSo()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Male);
        var (leader, husband) = (People.GetLeader()!, People.Members.ElementAt(1));
        var suitors = new List<MapEntityData>();
        while (suitors.Count(Suits) < 2)
            Entities.CreateEntityData("town-2", 1, suitors);
        var both = suitors.Where(Suits).Cast<CharacterEntity>().ToList();
        foreach (var one in both)
        {
            Map.MoveEntity(Map.CurMapID, Map.CurRegionID, one);
            Social(one.TargetID).SetImpression(leader.ID, 90_000);
        }
        string first = both[0].Character!.Name;
        var asked = new Asked();
        GlobalManager.Panels = asked;
        Assert.True(Ties.OnMarrySuccess(husband.ID, both[0].TargetID, withoutWitness: false));
        Map.InteractingEntity = both[0];
        Interactions.GeneralInteraction(GeneralInteractionType.Chase);
        Assert.Contains($"{first}的丈夫{husband.Name}", asked.Question);
        Ties.OnChaseSuccess(leader.ID, both[0].TargetID);

        Map.InteractingEntity = both[1];
        Interactions.GeneralInteraction(GeneralInteractionType.Chase);
        int liked = Social(both[0].TargetID).GetImpression(leader.ID);
        Ties.OnChaseSuccess(leader.ID, both[1].TargetID);
        Assert.Contains($"\n{first}要是", asked.Question);
        Assert.Equal(Memories.HadToShare, Social(both[0].TargetID).Records[^1].Text);
        Assert.True(Social(both[0].TargetID).GetImpression(leader.ID) < liked);

        TestGame.Live(2, .05f); // not in the same minute
        Assert.Contains(Texts.GetLines("Love.Hurts"), way => Records.Keeps(Texts.Format(way, first)));

        Assert.StartsWith(first, MapInteractionModel.GetHint(Interactions.GetGeneralInteraction(GeneralInteractionType.Marry)!, both[1]));
        Ties.OnMarrySuccess(leader.ID, both[1].TargetID, withoutWitness: false);
        Assert.True(both[0].Character!.HaveModifier(Modifiers.GetStaticModifierID(IDs.Heartbroken)));

        bool Suits(MapEntityData one) => one is CharacterEntity { Character: { } person } && person.Gender != leader.Gender && Ties.CanLove(leader, person);
    }

    sealed class Asked : PanelHost
    {
        public string Question { get; private set; } = "";

        public string Told { get; private set; } = "";

        public override void Ask(string content, bool canRefuse, Action<bool> answer)
        {
            if (canRefuse)
                Question += content;
            else
                Told += content;
        }
    }
}
