/*
 * Checks how the nature, skills, age, work and wounds of a school's people play out in a running
 * game. The constructor founds a school and picks its second member; a test then puts him, or
 * others beside him, into a known state, triggers an update by a direct call or a broadcast event,
 * and reads the outcome. Now recalculates the stats before it reads one, and Dig gives the member
 * a mine to work in. People, Items and the other models are reached statically, so they belong to
 * whichever game is running, and Dispose ends that game after each case.
 */
using Songfeng.Game.Tests.Framework;
using static Songfeng.Game.Characters.CharacterPropertyType;

namespace Songfeng.Game.Tests.Characters;

/// <summary>What becomes of somebody by what he is like, and by what he does in the school.</summary>
public sealed class MemberTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no case sees what another did to
    /// the school.
    /// </summary>
    readonly WholeGame game = new();
    readonly Character member;

    public MemberTests()
    {
        // Field initialisers run before this body, so the game is already there when the school is
        // founded.
        WholeGame.Found();
        // The first member is the leader, whom several rules here leave out, hence the second.
        member = People.Members.ElementAt(1);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Beside somebody of another nature.</summary>
    [Fact]
    public void EveryNatureHasItsOwnWayToFight()
    {
        (ChrNature, CharacterPropertyType, int)[] rows =
        [
            (ChrNature.Frank, DamageReturn, 5), (ChrNature.Sinister, CritHitChance, 5), (ChrNature.Cunning, HitChance, 50),
            (ChrNature.Cruel, CritHitDamage, 30), (ChrNature.Honest, CounterAttack, 5),
        ];
        // Each measured row holds the property under its own nature minus the same property under
        // another one. Frank is the yardstick, and Frank himself is held against Honest. Cunning,
        // for example, must give 50 more HitChance than Frank does.
        Assert.Equal(rows, rows.Select(row =>
            (row.Item1, row.Item2, Value(row.Item1, row.Item2) - Value(row.Item1 == ChrNature.Frank ? ChrNature.Honest : ChrNature.Frank, row.Item2))));

        int Value(ChrNature nature, CharacterPropertyType property)
        {
            member.Nature = nature;
            return Now(property);
        }
    }

    [Fact]
    public void WhoHasMasteredSomethingIsMoreThanBefore()
    {
        // 499 and 500 lie one step apart, so a gain in Vigour can only come from that last step.
        WholeGame.Master(member, 499);
        member.ChangeKnowledgeSkillLevel(People.GameData.LiterateID, 0, ValueAlterMode.Set);
        var (body, wit) = (Now(Vigour), Now(Wit));
        WholeGame.Master(member, 500);
        Assert.True(Now(Vigour) > body, "A mastered breath makes a stronger body.");
        member.ChangeKnowledgeSkillLevel(People.GameData.LiterateID, 500, ValueAlterMode.Set);
        Assert.True(Now(Wit) > wit, "Who has read much understands more.");
    }

    [Fact]
    public void LifeEbbsAfterFifty()
    {
        int[] life = [.. ((int[])[30, 50, 70, 90]).Select(age =>
        {
            member.Age = age;
            // Called only to recalculate the stats for the new age; the current value is dropped
            // and the maximum is read afterwards.
            Now(HP);
            return member.GetMaxValue(HP);
        })];
        // Of the four ages, fifty must be the peak: more life than at thirty, then less at seventy
        // and less again at ninety.
        Assert.True(life[0] < life[1] && life[1] > life[2] && life[2] > life[3], string.Join(' ', life));
    }

    [Fact]
    public void MastersJoinOnlyASchoolThatIsKnown()
    {
        var master = People.GenerateCharacter("disciple")!;
        Assert.Equal([0, 500, 1000], ((int[])[6, 7, 8]).Select(rank =>
        {
            // Aims halfway between two multiples of fifty: ranks 6, 7 and 8 give 275, 325 and 375,
            // well away from the edges.
            WholeGame.Master(master, rank * 50 - 25);
            // Taking off what he asks for himself leaves only the surcharge, which must be 0, 500
            // and 1000 for the three ranks.
            return master.GetEnrollPrestige() - master.GetCurrentValue(RequiredPrestige);
        }));
    }

    [Fact]
    public void NobodyIsAMasterWithoutBreath()
    {
        WholeGame.Master(member, 400);
        int rank = member.Rank;
        // The level is written straight into the skill, so the rank has to be worked out again by
        // the next call before it is compared.
        member.MartialSkills["basic-force"].Lvl = 1;
        member.UpdateMartialRank();
        Assert.True(member.Rank < rank);
    }

    [Fact]
    public void AMerchantsSonDigsInNoMine()
    {
        // A past drawn by chance could forbid the mine as well. With none left the first check
        // passes, which leaves the merchant family as the only cause of the refusal.
        member.CharacterSettings.Clear();
        Assert.True(member.CanWork(DispatchType.Mine));
        member.CharacterSettings.Add(new(ChrSettingType.Family, "merchant"));
        Assert.False(member.CanWork(DispatchType.Mine));
    }

    /// <summary>
    /// Whoever has to dig takes a pickaxe out of the store, or has it from a fellow who does something else; not from the leader. If there
    /// is none, he is slow.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, null)]
    [InlineData(0, 2)]
    [InlineData(0, 0)]
    public void WorkWantsItsTool(int tools, int? bearer)
    {
        const string tool = "tool-pickaxe";
        // Everybody's hands are emptied first, so the only tools about are those the case hands
        // out.
        foreach (var one in People.Members)
            one.UnEquipItem(one.GetEquipItem(EquipmentPosition.Tool));
        if (bearer is { } has)
            People.Members.ElementAt(has).EquipItem(Items.Make(tool, 0), equipFromList: false, reserveTakenDownItem: false);
        // Takes out as many as the store holds, so that it afterwards has exactly the number given
        // by the case.
        Items.ConsumeInventoryItemByInfoID(tool, Items.GetInventoryItemAmount(tool), exceptPoisoned: false);
        Items.CreateItemInInventory(tool, tools, 0, showLog: false);
        Dig();
        EventDispatcher.Broadcast(Events.GameUpdate);
        // Bearer 0 is the leader, whose tool is not taken, and a comparison with null is false. So
        // (0, 2) finds a pickaxe, while (0, 0) and (0, null) don't.
        bool finds = tools == 1 || bearer > 0;
        Assert.Equal((finds ? tool : null, !finds), (member.GetEquipItem(EquipmentPosition.Tool)?.InfoID, member.HaveModifier("no-tool")));
    }

    /// <summary>Stories ask for a quiet day when somebody is needed in one piece.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WorkHurtsNowAndThenButNotOnAQuietDay(bool isQuiet)
    {
        // This is the game's own list and not a copy, so raising each entry changes what the
        // update below reckons with. One quarter of an hour is then enough to bring the bruise.
        var chances = Knowledge.GetSchoolKnowledgeInfo("mining")!.InjuredChance;
        for (int i = 0; i < chances.Count; i++)
            chances[i] = 10_000;
        // Has to be set before the broadcast, since that is when the wound would come.
        if (isQuiet)
            Triggers.SetCountdownFlag(IDs.Quiet, 10);
        Dig();
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
        Assert.Equal(!isQuiet, member.InjuryMap.ContainsKey("bruise"));
    }

    /// <summary>Whoever joins the school forgives its leader everything, and whoever was sent away thinks nothing of him any more.</summary>
    [Fact]
    public void JoiningAndLeavingChangeWhatSomebodyThinksOfTheLeader()
    {
        var stranger = People.GenerateCharacter("disciple")!;
        var ties = Ties.GetSocialData(stranger.ID);
        ties.GetOrAddRelation(People.LeaderChrID).Hatred = 90;
        People.AddPlayerChr(stranger);
        Assert.Equal(0, ties.GetHatred(People.LeaderChrID));
        // Set only after he has joined, so that the zero at the end is the work of the dismissal.
        ties.SetImpression(People.LeaderChrID, 5000);
        People.Dismiss(stranger);
        Assert.Equal(0, ties.GetImpression(People.LeaderChrID));
    }

    /// <summary>When the player looks for somebody to do some work: then who knows it best.</summary>
    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(false, 101, true)]
    [InlineData(false, 1, false)]
    public void WhoLikesTheWorkStandsFirst(bool likesIt, int skill, bool isFirst)
    {
        var people = People.Members.ToList();
        // Without traits and pasts, and with equal skill, nobody has an advantage but the one the
        // case gives.
        foreach (var one in people)
        {
            one.Characteristics.Clear();
            one.CharacterSettings.Clear();
            one.ChangeKnowledgeSkillLevel("medicine", 100, ValueAlterMode.Set);
        }
        // He is last in the list, so only the ordering can bring him to the front: by 101 against
        // 100, or by his liking even with a skill of 1.
        people[^1].ChangeKnowledgeSkillLevel("medicine", skill, ValueAlterMode.Set);
        if (likesIt)
            people[^1].Characteristics.Add(People.Characteristics.First(static trait => trait.Value.FavorKnowledge == "medicine").Key);
        var choice = new SelectCharacterArgs { Callback = static _ => { }, Work = DispatchType.MedicalCare };
        Assert.Equal(isFirst, choice.GetCandidates().First().Person == people[^1]);
    }

    /// <summary>The best are chosen already for the gate, but for the leader.</summary>
    [Fact]
    public void TheLeaderIsNeverProposedForTheGate()
    {
        var question = SchoolModel.AskForDefenders(static _ => { });
        // The order of the proposal doesn't matter, so it is sorted by ID; the comparison relies
        // on Members running by ID already.
        Assert.Equal(People.Members.Where(static member => !member.IsLeader),
            question.Propose(question.GetCandidates()).Select(static candidate => candidate.Person).OrderBy(static member => member.ID));
    }

    /// <summary>The best of all is sent to his death if nobody looks how he is.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(90_000, false)]
    public void WhoeverIsBadlyHurtIsNotTheFirstForTheGate(int wound, bool isFirst)
    {
        // Makes all alike in talents, skills and empty hands, then trains the member to 80 and the
        // others to 40, so that he is the best unless his wound counts. Training comes after
        // Imitate, which would otherwise level the difference again.
        foreach (var one in People.Members)
        {
            one.SetTalents([15, 15, 15, 15]);
            one.UnEquipItem(one.GetWeapon());
            one.Imitate(member);
            one.TrainAll(one == member ? 80 : 40);
        }
        member.AddInjury("cut", wound);
        var question = SchoolModel.AskForDefenders(static _ => { });
        Assert.Equal(isFirst, question.GetCandidates().First(static one => !one.Person.IsLeader).Person == member);
    }

    [Fact]
    public void AWorseStateOfAKindDoesNotTakeThePlaceOfABetter()
    {
        // The middle one comes first, so both ways are tried: rest-1 must not push out rest-2, but
        // rest-3 must.
        foreach (string rest in (string[])["rest-2", "rest-1", "rest-3"])
            member.AddModifier(rest, 60, 1);
        Assert.Equal(["rest-3"], ((string[])["rest-1", "rest-2", "rest-3"]).Where(member.HaveModifier));
        member.AddModifier("rest-1", 60, 1);
        Assert.False(member.HaveModifier("rest-1"));
    }

    [Fact]
    public void NobodyGathersMorePotentialThanHeCanHold()
    {
        member.AddPotential(1e9f);
        Assert.Equal(People.GameData.MaxPotential, member.Potential);
    }

    [Fact]
    public void AtBedtimeEvenTheFreshGoToBed()
    {
        Dig();
        var saved = SaveFiles.None;
        // The clock counts seconds: hours times 60, plus 30 minutes, times 60. That is half an
        // hour past bedtime; were Bedtime 22, it would be 81,000.
        saved.Write(Time.FileStem, new TimeUserData { GameNow = (TimeModel.Bedtime * 60 + 30) * 60 });
        Time.LoadUserData(saved);
        // With full stamina tiredness can't be what sends him to bed, only the hour.
        member.SetStatRawValue(Stamina, member.GetMaxValue(Stamina));
        EventDispatcher.Broadcast(Events.GameUpdate);
        Assert.Equal(DispatchType.Sleeping, member.Work!.Dispatch);
    }

    [Fact]
    public void NobodyGathersMoreBreathThanHeCanHold()
    {
        Channels.SetZhenqi(member.ID, 1e9f);
        Assert.Equal(People.GameData.MaxZhenqi, Channels.GetChannelRootData(member.ID)!.Zhenqi);
    }

    [Fact]
    public void OnlyMenBecomeMonks()
    {
        foreach (var gender in (GenderType[])[GenderType.Male, GenderType.Female])
        {
            member.Gender = gender;
            member.Tonsure(true);
            Assert.Equal(gender == GenderType.Male, member.ChrClass == CharacterClass.Bonze);
            // Undone at once, so that the man's tonsure isn't carried over into the woman's turn.
            member.Tonsure(false);
        }
    }

    [Fact]
    public void WhoHasHadEnoughOfWorkRestsUntilHeLikesItAgain()
    {
        Dig();
        var work = member.Work!;
        int enough = People.GetConstantValue(PlayerConstantProperty.StressHighThreshold);
        // The order matters, as each step starts from the state the last one left. At half the
        // threshold he still rests because he was resting already; only at 0 does he go back.
        bool[] rests = [.. ((int[])[enough, enough / 2, 0]).Select(stress =>
        {
            member.SetStatRawValue(Stress, stress);
            EventDispatcher.Broadcast(Events.GameUpdate);
            return work.OffWork;
        })];
        Assert.Equal([true, true, false], rests);
    }

    [Fact]
    public void NobodyWandersOffWithHisBowl()
    {
        member.Work!.OffWork = true;
        People.DispatchChr(member.ID, DispatchType.Dining, Buildings.GetAvailableBuilding(BuildingType.Kitchen)!.Value);
        var eater = Entities.GetEntityByChrID(member.ID)!;
        string table = eater.RegionID;
        // Minds act group by group, so it takes many turns for his to come round again and again.
        // Looking after each one also catches him if he leaves and returns.
        for (int turn = 0; turn < 500; turn++)
        {
            Minds.ActNextGroup();
            Assert.Equal(table, eater.RegionID);
        }
    }

    /// <summary>Minute by minute.</summary>
    [Fact]
    public void WhoStrikesNoMoreForgetsWhyHeDid()
    {
        // High enough to have room to fall; the test asks only that one update lowers it, not by
        // how much.
        member.PlayerData!.RebelValue = 1000;
        EventDispatcher.Broadcast(Events.GameUpdate);
        Assert.True(member.PlayerData.RebelValue < 1000);
    }

    /// <summary>
    /// Puts the member to work in a newly built mine. His timetable is emptied first so that the
    /// mine is all it holds, and the dispatch is set directly at the end, so he counts as a miner
    /// at once without waiting for an update. Callers then broadcast the event they want to test.
    /// </summary>
    void Dig()
    {
        int shed = WholeGame.Build(BuildingType.Mine);
        member.CharacterSettings.Clear(); // else he may think himself too good for it
        var timetable = Schedules.GetScheduleData(member.ID)!;
        timetable.On.Clear();
        timetable.Set(DispatchType.Mine, true);
        Schedules.ScheduleChr(member.ID, DispatchType.Mine, shed);
        OwnSchool.GetWorkData(member.ID)!.Dispatch = DispatchType.Mine;
    }

    /// <summary>
    /// Stats may be stale after a change to nature, age or skill, so they are recalculated before
    /// the value is read.
    /// </summary>
    int Now(CharacterPropertyType property)
    {
        CharacterStatUtility.UpdateAllStat(member);
        return member.GetCurrentValue(property);
    }
}
