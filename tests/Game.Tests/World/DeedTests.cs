/*
 * Checks the deeds a player can do to others: which are refused and why, what is asked beforehand,
 * and what they leave behind in liking, guilt, strength and company. The constructor founds a game
 * and brings the party to the inn, and most tests then fetch somebody with Bring and act through
 * Do. Panel hosts answer for the user, from Willing to the nested Daring and Thief, and a test
 * that needs other answers replaces the host before it acts. Several tests give a list of cases to
 * Rulebook.Hold, and these share one game, so a case can depend on what an earlier one has left.
 */
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Tests.Framework.WholeGame;

namespace Songfeng.Game.Tests.World;

/// <summary>What speaks against something that the player could do, and what comes of it.</summary>
public sealed class DeedTests : IDisposable
{
    readonly WholeGame game = new();
    static Character Leader => People.GetLeader()!;

    public DeedTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = new Willing();
        Map.MoveTo("linjiang", "inn");
        // MoveTo only sets the party going. Without waiting, the tests would begin on the road
        // instead of at the inn.
        TestGame.RunUntil(static () => !Map.IsMoving);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A new SpecialInteraction names no states, and then Normal is accepted and Comatose is not.
    /// </summary>
    [Fact]
    public void WhatSaysNothingOfStatesIsOfferedByTheHealthy() =>
        Assert.Equal([true, false], ((EntityState[])[EntityState.Normal, EntityState.Comatose]).Select(new SpecialInteraction().IsAvailable));

    /// <summary>
    /// The cases build on each other: the companion, the room and the coming fight stay for those
    /// that follow. Moving a case can change which reason is given first.
    /// </summary>
    [Fact]
    public void WhatCannotBeDoneSaysWhy()
    {
        var stranger = Bring("town-0");
        var dog = Entities.GetEntityData("linjiang-dog")!;
        var member = Entities.GetEntityByChrID(People.GetPlayerChrIDList()[1])!;
        Rulebook.Hold(
            ("a beast has no pockets to pick", Say("Steal.Animal", dog), () => WhyNot(GeneralInteractionType.Steal, dog)),
            ("nobody pays a doctor where nobody is ill", Say("Doctor.NobodyIll", stranger), () => WhyNot(GeneralInteractionType.Treat, stranger)),
            ("nor where all wounds have been looked at", Say("Doctor.AllTreated", stranger), () =>
            {
                // The wound makes somebody ill, so that the reason changes from nobody being ill
                // to everybody having been treated.
                People.GetLeader()!.AddInjury("bruise", 30_000);
                foreach (var wound in People.GetLeader()!.InjuryMap.Values)
                    wound.Status = InjuryStatus.Treated;
                return WhyNot(GeneralInteractionType.Treat, stranger);
            }),
            ("who can't pay a service isn't served", "钱不够，要六十文。", () =>
            {
                Items.Money = 0;
                return WhyNot(GeneralInteractionType.ListenToMusic, stranger);
            }),
            ("nobody picks the pockets of who goes with him", Say("Steal.FromOwn", stranger), () =>
            {
                // From here on the stranger is the companion, which the next case needs in order
                // to refuse a second one.
                Entities.SetMate(stranger.ID);
                return WhyNot(GeneralInteractionType.Steal, stranger);
            }),
            ("the leader has one companion at a time", Say("Companion.HasOne", member), () => WhyNot(GeneralInteractionType.InviteMate, member)),
            ("who sleeps is left alone", Say("Deed.SleepsTight", member), () =>
            {
                // Not set back, as no later case deals with this member.
                member.Character!.Work!.Dispatch = DispatchType.Sleeping;
                return WhyNot(GeneralInteractionType.Talk, member);
            }),
            ("no stranger gets up at night to spar", Say("Deed.SleepsTight", stranger), () =>
            {
                // Woken again before returning, or the later cases would hear of his sleep instead
                // of their own reasons.
                stranger.Mind!.SwitchStatus(AIStatus.Sleeping);
                string? why = WhyNot(GeneralInteractionType.Compete, stranger);
                stranger.Mind.SwitchStatus(AIStatus.Normal);
                return why;
            }),
            ("a sleeping leader does nothing", Say("Deed.Asleep", stranger), () =>
            {
                // The leader's own sleep must end with this case too, since it would stand in the
                // way of the deeds after it.
                var before = Leader.Work!.Dispatch;
                Leader.Work.Dispatch = DispatchType.Sleeping;
                string? why = WhyNot(GeneralInteractionType.Talk, stranger);
                Leader.Work.Dispatch = before;
                return why;
            }),
            ("nobody spends his night in a taproom", Say("Night.NotHere", stranger), () => WhyNot(GeneralInteractionType.SpendNight, stranger)),
            ("nobody strikes anybody where fights are forbidden", Say("Hit.Forbidden", stranger), () =>
            {
                // The party stays in the inn's room for the next cases. There the night is refused
                // for the hour and no longer for the place.
                Map.TakeRoom();
                TestGame.RunUntil(static () => !Map.IsMoving);
                return WhyNot(GeneralInteractionType.Hit, stranger);
            }),
            ("nor does he spar there", Say("Spar.Forbidden", stranger), () => WhyNot(GeneralInteractionType.Compete, stranger)),
            ("a night begins in the evening", Say("Night.StillDay", stranger), () => WhyNot(GeneralInteractionType.SpendNight, stranger)),
            ("with a fight before him nobody does anything else", Say("Deed.NotNow", stranger), () =>
            {
                // Leaves a fight waiting, which stops other deeds, so this case has to come last.
                stranger.CompetePlayer(Leader.ID);
                return WhyNot(GeneralInteractionType.Talk, stranger);
            }));
    }

    /// <summary>Whoever asks for a bout again and again finds other words each time, and in the end none.</summary>
    [Fact]
    public void NoBoutBeginsLikeAnother()
    {
        var other = Bring("town-0");
        other.SetTemporaryValue(EntityTempValue.CompeteFlag, 1); // he says no, so that one can ask on
        var asked = new List<string>();
        // Counts the leader's words alone, recognised by their beginning. Answers and other
        // messages would spoil the count of 20.
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, text) =>
        {
            if (text.StartsWith(Texts.GetText("Word.You"), StringComparison.Ordinal))
                asked.Add(text);
        });
        for (int i = 0; i < 20; i++)
            Do(GeneralInteractionType.Compete, other);
        Assert.Equal(20, asked.Count);
        // The bow is the one line that may come again. The groups of more than one must be exactly
        // this line, so all other words were used once, and the bow at least twice.
        string bow = Texts.ReplaceParam(Texts.GetText("Spar.Bow"), "ENTITY", other.GetName());
        Assert.Equal([bow], asked.GroupBy(static words => words).Where(static alike => alike.Count() > 1).Select(static alike => alike.Key));
    }

    /// <summary>Beasts have something to say, too, but don't know who needs somebody.</summary>
    [Theory]
    [InlineData("dog", false)]
    [InlineData("town-0", true)]
    public void OnlyPeopleTellWhereToGo(string asked, bool knows)
    {
        var panels = new SpyPanels();
        GlobalManager.Panels = panels;
        // Somebody must need help first, or even a townsman would have nothing to tell and the
        // test would prove nothing.
        Assert.NotNull(Errands.GenerateQuestData("leaking-roof"));
        Do(GeneralInteractionType.Ask, Bring(asked));
        Assert.Equal(knows, panels.Opened.Contains(Panel.Errand));
    }

    /// <summary>Also where it doesn't come to a fight.</summary>
    [Fact]
    public void WhoIsStruckDoesNotForgetIt()
    {
        var struck = Bring("town-0");
        Do(GeneralInteractionType.Hit, struck);
        // Hatred must be exactly the amount set for hitting, so a blow that counted twice would
        // fail here.
        Assert.Equal(Entities.GameData.HatredForHitting, Ties.GetSocialData(struck.TargetID).GetHatred(Leader.ID));
    }

    /// <summary>Nobody owns a wolf; a constable only looks on.</summary>
    [Theory]
    [InlineData("wolf", false)]
    [InlineData("town-0", true)]
    public void TheLawIsForPeople(string victim, bool isCrime)
    {
        // The witness has to be there before the blow falls.
        Bring("constable");
        Do(GeneralInteractionType.Hit, Bring(victim));
        // One flag serves for both halves: striking a townsman gives guilt and no battle, striking
        // a wolf gives a battle and no guilt.
        Assert.Equal((isCrime, isCrime), (Leader.GetCurrentValue(CharacterPropertyType.Criminal) > 0, Map.Battle is null));
    }

    /// <summary>Afterwards nobody can take it back. Whoever stands by him counts.</summary>
    [Fact]
    public void WhoWantsToStrikeHearsFirstHowItWouldGo()
    {
        var panels = new SpyPanels();
        GlobalManager.Panels = panels;
        // Stands by as a second opponent, which makes the odds in the question one against two.
        Bring("zhifei-1");
        Do(GeneralInteractionType.Hit, Bring("zhifei-2"));
        Assert.Contains("一个对两个，", panels.Question);
        // The question is still open, so no fight may have begun.
        Assert.Null(Map.Battle);

        var fallen = Bring("town-0");
        // He lies unconscious before the blow. That he is still Comatose afterwards shows that
        // asking comes before striking.
        fallen.Faint(byTrigger: false);
        Do(GeneralInteractionType.Hit, fallen);
        Assert.Equal((Texts.GetText("Hit.AskCivilian"), EntityState.Comatose), (panels.Question, fallen.State));
    }

    /// <summary>
    /// What a defeat costs is told before the blow as when they face each other. By the blow a school becomes an enemy, and at home it only
    /// throws out its enemies; who resists a constable goes to prison.
    /// </summary>
    [Theory]
    [InlineData("linjiang/citygate-north", "manshan-0", "Encounter.Last")]
    [InlineData("zhifei/library", "zhifei-2", "Encounter.Bruises")]
    [InlineData("zhifei/library", "manshan-0", "Encounter.Last")]
    [InlineData("linjiang/citygate-north", "bully", "Encounter.Purse")]
    [InlineData("linjiang/citygate-north", "wolf", "Encounter.Bruises")]
    [InlineData("linjiang/citygate-north", "constable", "Encounter.Prison")]
    [InlineData("linjiang/citygate-north", "town-0", "Encounter.Prison", "constable")]
    [InlineData("shadi/gate", "wolf", "Encounter.Door")]
    public void TheQuestionBeforeABlowTellsWhatItCosts(string place, string struck, string cost, string? near = null)
    {
        // Needed by the row that plays at the gate of this maze. The other rows merely carry it
        // along.
        Map.GenerateDungeon("shadi");
        Map.MoveTo(place.Split('/')[0], place.Split('/')[1]);
        TestGame.RunUntil(static () => !Map.IsMoving);
        var answered = new Daring();
        GlobalManager.Panels = answered;
        // The onlooker must arrive before the blow, as his presence turns the cost into prison.
        if (near is not null)
            Bring(near);

        Do(GeneralInteractionType.Hit, Bring(struck));
        // A waiting dialog means that the law steps in. Resisting the one who speaks leads to the
        // fight that the rest of the test examines.
        bool isArrested = Quests.Dialogs.Count > 0;
        if (isArrested)
            Crimes.ResistArrest((CharacterEntity)Entities.GetEntityByChrID(Quests.Dialogs.Dequeue().ChrID)!);
        // Daring learns of the fight when a panel is opened with it, which can be some time after
        // the blow.
        TestGame.RunUntil(() => answered.Fight is not null);
        // The odds appear in the panel with a delay, so the text is read only once it contains
        // them.
        var picture = UI.Open(Panel.MapEnemyMessage, answered.Fight!)!.Container["Odds"];
        TestGame.RunUntil(() => picture.Text.Contains("个对"));

        // The last two lines of the question are the odds and the cost. In the panel the cost is
        // the last line as well, but the odds may be spread over several lines before it.
        string[] before = answered.Question.Split('\n')[^2..], after = picture.Text.Split('\n');
        Assert.Equal((cost, before[^1]), (answered.Fight!.Stakes, after[^1]));
        // The panel's lines are joined with the full stop that the question uses: "A", "B" and the
        // cost give "A。B", which must begin with the question's odds. After resisting arrest the
        // opponent can be another than the one struck, so the odds are left out.
        if (!isArrested)
            Assert.StartsWith(before[0], string.Join('。', after[..^1]), StringComparison.Ordinal);
    }

    [Fact]
    public void EveningsAreForFriends()
    {
        // Hours times 3600 give seconds. It has to be evening, since by day these deeds are
        // refused.
        TestGame.SetTime(TimeModel.Evening * 3600);
        Time.StartTime();
        // One host serves all cases, so his liking grows from case to case. After the first it is
        // 10,000, too little for chess, and so nothing is paid in the third.
        var host = Bring("town-2");
        Rulebook.Hold(
            ("who drinks with somebody is liked the better for it", 10_000, () => Spend(GeneralInteractionType.DrinkToMusic).Liking),
            ("an evening out cheers for a day", true, static () => Leader.HaveModifier(Modifiers.GetStaticModifierID(IDs.EveningOut))),
            ("a night over chess is for good friends", 0, () => Spend(GeneralInteractionType.PlayChess).Paid),
            ("it takes its strength", 20_000, () =>
            {
                // Raised by hand to make him a good friend, after which the same deed goes through
                // and costs 20,000 strength.
                Ties.GetSocialData(host.TargetID).SetImpression(Leader.ID, 50_000);
                return Spend(GeneralInteractionType.PlayChess).Tired;
            }),
            ("both remember it", true, () => new[] { host.TargetID, Leader.ID }
                .All(static id => Ties.GetSocialData(id).Records.Exists(static memory => memory.Text == Memories.PlayedAllNight))),
            ("and lasts until dawn", TimeModel.Dawn, static () =>
            {
                // One frame lets the night pass before the hour is read.
                Scene.Frame(.1f);
                return Time.GameDateTime.Hours;
            }));

        (int Liking, int Paid, int Tired) Spend(GeneralInteractionType what)
        {
            // Money and strength are refilled for each deed, so the differences belong to this one
            // alone: 60,000 less the 40,000 that remain gives 20,000.
            const int money = 1000, strength = 60_000;
            Items.Money = money;
            Leader.SetStatRawValue(CharacterPropertyType.Stamina, strength);
            Do(what, host);
            return (host.LikingForLeader, money - Items.Money, strength - Leader.GetCurrentValue(CharacterPropertyType.Stamina));
        }
    }

    /// <summary>
    /// A liking of 50,000 is just enough to stay and 49,999 isn't, while a hatred of 25 drives him
    /// away even at 100,000.
    /// </summary>
    [Fact]
    public void ACompanionComesAlongAsLongAsHeLikes() => Rulebook.Hold(
        ("a companion stays with whom he likes", true, static () => Stays(50_000, 0)),
        ("he leaves whom he likes no more", false, static () => Stays(49_999, 0)),
        ("he leaves whom he hates, whatever he thought of him", false, static () => Stays(100_000, 25)),
        ("a companion fights beside the party", true, static () => Entities.GetAssistants().Contains(Invite(Bring("town-1")))),
        ("nobody but the leader sends him away", true, static () =>
        {
            // Taking him off the followers directly must have no effect, so he is still one
            // afterwards.
            var companion = Invite(Bring("town-1"));
            Entities.SetFollower(companion.ID, false);
            return Entities.IsFollower(companion.ID);
        }),
        ("who has an inn goes back to it when they part", ("linjiang", "restaurant"), static () =>
        {
            // He is moved away from his restaurant first, otherwise his being there after the
            // parting would prove nothing.
            var keeper = Invite((CharacterEntity)Entities.GetEntityData("linjiang-croupier")!);
            Map.MoveEntity("linjiang", "inn", keeper);
            Entities.UnsetMate();
            return (keeper.LocationID, keeper.RegionID);
        }),
        ("who joins the school is no companion any more, and stays", (false, false), static () =>
        {
            var companion = Invite(Bring("town-1"));
            // Set by hand so that its removal on joining can be seen. Left in place, it would go
            // on marking him as somebody who is there for a time.
            companion.SetTemporaryValue(EntityTempValue.DestructTime, 0);
            OwnSchool.EnrollChr(companion.ID, byTrigger: true);
            return (Entities.HasMate, companion.TempValues.ContainsKey(EntityTempValue.DestructTime));
        }));

    /// <summary>Whoever gets away with something has it, and gets better at it; who is caught has it on his record.</summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(0, 1, 0)]
    public void AThiefLearnsOrIsCaught(float chance, int guilt, int loot)
    {
        // Starting from level 1 makes any progress visible below.
        Leader.ChangeKnowledgeSkillLevel(IDs.Stealing, 1, ValueAlterMode.Set);
        var skill = Leader.GetKnowledgeData(IDs.Stealing)!;
        var victim = Bring("town-0");
        var thing = Items.Make("mushroom", 0)!;
        victim.Character!.AddBackpackItem(thing.ID);
        GlobalManager.Panels = new Thief(thing, chance);
        Do(GeneralInteractionType.Steal, victim);
        // A chance of 1 brings the mushroom and no guilt, a chance of 0 brings guilt and no
        // mushroom.
        Assert.Equal((guilt, loot), (Leader.GetCurrentValue(CharacterPropertyType.Criminal), Items.GetBackpackItemAmount("mushroom")));
        // Either sign will do, because a new level can leave the experience at 0. Success and
        // failure both have to teach something.
        Assert.True(skill.Exp > 0 || skill.Lvl > 1);
    }

    /// <summary>Whoever loads the game and does something else first steals no better: that day it is to be, or it isn't.</summary>
    [Fact]
    public void LoadingTheGameTurnsNoLuck()
    {
        Leader.ChangeKnowledgeSkillLevel(IDs.Stealing, 1, ValueAlterMode.Set);
        var skill = Leader.GetKnowledgeData(IDs.Stealing)!;
        int moral = Leader.GetCurrentValue(CharacterPropertyType.Moral);
        // Collects the different outcomes, 1 for a theft that worked and 0 for one that failed.
        // After eight rounds there may be just one of them.
        var ends = new HashSet<int>();
        for (int meanwhile = 0; meanwhile < 8; meanwhile++)
        {
            // Another seed each round acts like something else having been done after loading. An
            // outcome drawn from the common chance would differ between rounds.
            GameRandom.Seed(meanwhile);
            (skill.Lvl, skill.Exp) = (1, 0);
            // Skill and morals go back to their first values, so that no round begins with what an
            // earlier theft has changed.
            Leader.SetStatRawValue(CharacterPropertyType.Moral, moral);
            var victim = Bring("town-0");
            var thing = Items.Make("mushroom", 0)!;
            victim.Character!.AddBackpackItem(thing.ID);
            GlobalManager.Panels = new Thief(thing, .5f);
            // Loot from earlier rounds stays in the backpack, so only the difference tells how
            // this theft ended.
            int before = Items.GetBackpackItemAmount("mushroom");
            Do(GeneralInteractionType.Steal, victim);
            ends.Add(Items.GetBackpackItemAmount("mushroom") - before);
        }
        Assert.Single(ends);
    }

    /// <summary>Whoever sees one of his own school struck thinks much less of the leader.</summary>
    [Fact]
    public void ASchoolStandsByItsPeople()
    {
        // He must be present as a witness. His opinion starts at 30,000 and loses 10,000 when his
        // fellow is struck.
        var fellow = Bring("zhifei-1");
        Ties.GetSocialData(fellow.TargetID).SetImpression(Leader.ID, 30_000);
        Do(GeneralInteractionType.Hit, Bring("zhifei-2"));
        Assert.Equal(20_000, Ties.GetSocialData(fellow.TargetID).GetImpression(Leader.ID));
    }

    /// <summary>Who has closed his forge to come along opens it again when he can't bear the leader any more.</summary>
    [Fact]
    public void ASmithGoesBackToHisForge()
    {
        var smith = Invite((CharacterEntity)Entities.GetEntityData("linjiang-smith")!);
        // Remembered while he is still at home, because the move below changes his region.
        string forge = smith.RegionID;
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, smith);
        var opinion = Ties.GetSocialData(smith.TargetID).GetOrAddRelation(Leader.ID);
        (opinion.Impression, opinion.Hatred) = (100_000, 25);
        // Here the world runs by itself for up to a day, unlike in Stays, so this also shows that
        // he comes to the decision without being pushed.
        TestGame.LiveUntil(() => !Entities.IsMate(smith.TargetID), days: 1);
        Assert.Equal(("linjiang", forge), (smith.LocationID, smith.RegionID));
    }

    /// <summary>
    /// Builds the expected refusal from the same text and name as the game, so the tests compare
    /// the reason and not its wording.
    /// </summary>
    static string Say(string key, MapEntityData who) => Texts.FormatTextID(key, who.GetName());

    static string? WhyNot(GeneralInteractionType deed, MapEntityData who) => MapInteractionModel.WhyNot(deed, who);

    /// <summary>
    /// The target has to be set first, since GeneralInteraction is told only the deed.
    /// </summary>
    static void Do(GeneralInteractionType deed, MapEntityData who)
    {
        Map.InteractingEntity = who;
        Interactions.GeneralInteraction(deed);
    }

    /// <summary>
    /// Runs his plan for leaving a single time instead of waiting for him to think of it, so the
    /// result depends on the two numbers alone.
    /// </summary>
    static bool Stays(int liking, int hatred)
    {
        var companion = Invite(Bring("town-1"));
        var opinion = Ties.GetSocialData(companion.TargetID).GetOrAddRelation(Leader.ID);
        (opinion.Impression, opinion.Hatred) = (liking, hatred);
        Thinkers.Plan(companion.Mind!, "LeaveCompany").Tick();
        return Entities.IsMate(companion.TargetID);
    }

    /// <summary>
    /// Parts with the previous companion first, since there is room for one. That lets several
    /// cases in a row invite somebody.
    /// </summary>
    static CharacterEntity Invite(CharacterEntity who)
    {
        Entities.UnsetMate();
        Entities.SetMate(who.ID);
        return who;
    }

    /// <summary>Says yes, and sees against whom it is.</summary>
    sealed class Daring : NobodyAnswers
    {
        public string Question { get; private set; } = "";
        /// <summary>
        /// Stays null until a panel is opened with a battle, which is what the tests wait for.
        /// </summary>
        public BattleData? Fight { get; private set; }

        public override void Ask(string content, bool canRefuse, Action<bool> answer)
        {
            // Stored before answering, because the yes runs the deed at once and may open panels
            // before it returns.
            Question = content;
            answer(true);
        }

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            // Panels opened with something else keep the fight already seen instead of clearing
            // it.
            Fight = what as BattleData ?? Fight;
            return base.Open(panel, what);
        }
    }

    /// <summary>Reaches for this thing, and is as lucky as that.</summary>
    sealed class Thief(ItemData thing, float chance) : PanelHost
    {
        /// <summary>
        /// Calls back at once for both steps of a theft: it reaches for the given thing with the
        /// given chance, and lets the progress panel finish without delay. Other panels just count
        /// as opened.
        /// </summary>
        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (what is SelectStolenItemArgs bag)
                bag.Reach(new(Leader, bag.Victim.ID, thing, chance, IsWorn: false));
            (what as InteractionProgressArgs)?.FinishCallback?.Invoke();
            return true;
        }
    }
}
