/*
 * Plays quests in a founded game and checks how stages follow on each other, what they bring and
 * what the player reads of them. SetQuestStage moves a quest and queues its lines in
 * Quests.Messages; whoever takes them off hands them to FinishStage, which gives the rewards and
 * may end the quest. ReadAll does so for plain lines, while the Read inside the longest test also
 * picks answers. The game's state is reached through static classes, so each test has its own
 * WholeGame, founded in the constructor and disposed of at the end.
 */
using System.Text.RegularExpressions;
using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.Stories;

public sealed partial class QuestTests : IDisposable
{
    /// <summary>Some stages come by chance.</summary>
    const int Rounds = 12;

    readonly WholeGame game = new();

    public QuestTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();
    /// <summary>What has been found out is no goal any more, however long the house for it has to wait.</summary>
    [Fact]
    public void AGoalEndsWithWhatItAskedFor()
    {
        // No lines are read here, so the way from 5 to 8 has to come from the research alone.
        Quests.SetQuestStage("first-days", 5);
        Research.CompleteAll();
        Assert.Equal(8, Quests.GetStage("first-days"));
    }

    /// <summary>Whoever has built out of turn goes on with what he lacks.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5, BuildingType.Clinic)]
    [InlineData(6, BuildingType.Clinic, BuildingType.Dispensary)]
    public void NobodyIsAskedForAHouseThatStands(int next, params BuildingType[] built)
    {
        // The workshop comes last, so whatever was built out of turn stands before it. Stage
        // numbers don't rise with the story: from 9 the quest goes to 4 if nothing else stands, to
        // 5 with a clinic, and to 6 with a dispensary as well.
        Quests.SetQuestStage("first-days", 9);
        foreach (var house in built.Append(BuildingType.Workshop))
            WholeGame.Build(house);
        Assert.Equal(next, Quests.GetStage("first-days"));
    }

    /// <summary>Who hasn't been ready in time still can be.</summary>
    [Fact]
    public void WinterAsksForNothingThatIsThere()
    {
        var saved = SaveFiles.None;
        saved.Write("Quest", new QuestUserData { QuestDataMap = { ["winter"] = new() { ID = "winter", Stage = 2 } } });
        Quests.LoadUserData(saved);
        // Wood that is already in store would count towards what winter asks for, so this stack is
        // used up first. Then 200 buns alone don't end the quest, nor do 59 pieces of wood with
        // them, but the sixtieth does.
        var wood = Items.GetThings(inBackpack: false).First(static thing => thing.InfoID == "wood");
        Items.ConsumeStack(wood.ID, wood.Amount);
        foreach (var (thing, amount, isOver) in ((string, int, bool)[])[("food-bun", 200, false), ("wood", 59, false), ("wood", 1, true)])
        {
            Items.CreateItemInInventory(thing, amount, 0, showLog: false);
            using var context = Contexts.Lend();
            // The trigger is called by hand but keeps its conditions, for they are what is tested:
            // with ignoreCondition set, the first round would no longer show that wood is lacking.
            Triggers.ExecuteIgnoreEvent("winter-made-up", showFailedMsg: false, context, ignoreCondition: false);
            Assert.Equal(isOver, Quests.IsQuestOver("winter"));
        }
    }

    /// <summary>The first new move is a goal from the street where rice is sold to the yard; whoever has learnt another needs no hint.</summary>
    [Theory]
    [InlineData("manual-qinglan-sword", 2)]
    [InlineData(null, 3)]
    public void ANewPlayerIsLedToHisFirstBook(string? bought, int end)
    {
        Entities.GetEntityData("linjiang-grocer")!.FireEvent(EntityEvent.Trade, People.LeaderChrID);
        Assert.Equal(0, Quests.GetStage("first-move"));
        // The manual has to be in the backpack before the bookseller trades. Both cases then learn
        // the same sword, so only the book makes the difference between stage 2 and stage 3.
        if (bought is not null)
            Items.CreateItemInBackpack(bought, 1, 0, showMsg: false);
        Entities.GetEntityData("linjiang-bookseller")!.FireEvent(EntityEvent.Trade, People.LeaderChrID);
        People.GetLeader()!.LearnMartialSkill("qinglan-sword", showLog: true);
        // A queued message carries the stage that it tells of, which may be null; without one the
        // quest itself is asked.
        Assert.Equal(end, Quests.Messages.LastOrDefault()?.QuestStage ?? Quests.GetStage("first-move"));
    }

    /// <summary>A story that somebody comes for begins also in a school that he has joined.</summary>
    [Theory]
    [InlineData("guest-painter", "ten-years-picture")]
    [InlineData("guest-groom", "our-debtor")]
    public void AStoryFindsItsGuestInTheSchool(string guest, string quest)
    {
        // Counted in days from the start of the test and turned into seconds below, so the clock
        // stops five days short of ten years later.
        const int tenYears = 10 * TimeModel.DaysPerYear - 5;
        TestGame.SetTime(Time.NowGame + tenYears * 86_400);
        ScriptTrial.Run("SetVariable('today', 10405)");
        ScriptTrial.Run($"CreateMapEntityWithID(GetPlayerMapRegion(), '{guest}', '{guest}')");
        Assert.True(OwnSchool.EnrollChr(guest, byTrigger: true));
        Items.AddMoney(20_000, showMsg: false);
        using var context = Contexts.Lend();
        Assert.True(Triggers.ExecuteIgnoreEvent(quest + "-begins", showFailedMsg: false, context, ignoreCondition: false));
        Assert.NotNull(Quests.GetQuestData(quest));
        // Beginning the quest must neither send the guest away nor put somebody in his place who
        // hasn't joined.
        Assert.True(Entities.GetEntityData(guest) is CharacterEntity { Character.IsJoinedSchool: true });
    }

    /// <summary>Begins each quest wherever it can begin, gives each answer, and goes to whoever goes on with it.</summary>
    [Fact]
    public void EveryStageOfEveryQuestIsReached()
    {
        // Collects from the trigger files at which stages scripts set each quest:
        // SetQuestStage('ledger', 5) gives 5 under "ledger". Quests that no script sets to a
        // number are missing here and get their beginnings from the stages themselves.
        var begun = Directory.GetFiles(Path.Combine(WholeGame.Content(), "data/Trigger/Triggers"))
            .SelectMany(file => Begins().Matches(File.ReadAllText(file)))
            .ToLookup(call => call.Groups[1].Value, call => int.Parse(call.Groups[2].Value));
        // Counts by object, so that two options with the same content are still two answers to be
        // given.
        var given = new Dictionary<QuestOption, int>(ReferenceEqualityComparer.Instance);
        var reached = new HashSet<(string, int)>();
        // Gaps are gathered and asserted once at the end, so that one failure names them all; the
        // set keeps them in order and without repeats.
        var lost = new SortedSet<string>();

        string told = ""; // a stage without lines is over at once
        EventDispatcher.AddListener(Events.TraceLog.UpdateAllTrace, () => reached.Add((told, Quests.GetStage(told))));
        foreach (var quest in Quests.QuestInfos.Values)
        {
            // The listener reads this variable when it is called, so it has to change before the
            // quest is touched. Otherwise stages would be credited to the quest before.
            told = quest.ID;
            var stages = quest.QuestStageMap;
            // All stages that an answer or a finished stage leads to; what isn't among them needs
            // a beginning of its own.
            var led = stages.Values.SelectMany(stage => (stage.Options ?? []).Select(option => option.LinkStage).Append(stage.NextStage)).ToHashSet();
            // The first ones are begun in code. What comes with a feast or a contest begins where nothing leads.
            int[] beginnings = begun.Contains(quest.ID)
                ? [0, .. begun[quest.ID]]
                : [.. stages.Keys.Where(stage => !led.Contains(stage) && stages[stage].TriggerEntityID == "")];
            // Each round starts from each beginning, up to Rounds times, or until all stages have
            // been seen. The added -1 leaves the quest unbegun, so that GoOn can take it up from
            // whoever offers its first stage.
            for (int round = 0; round < Rounds && !stages.Keys.All(stage => reached.Contains((quest.ID, stage))); round++)
                foreach (int first in beginnings.Distinct().Append(-1))
                {
                    // Without this a run would start with what the last one left behind.
                    Quests.RemoveQuest(quest.ID);
                    Quests.SetQuestStage(quest.ID, first);
                    do
                        Read();
                    while (GoOn(quest));
                }
            lost.UnionWith(stages.Keys.Where(stage => !reached.Contains((quest.ID, stage))).Select(stage => $"{quest.ID} never comes to {stage}"));
            lost.UnionWith(stages.SelectMany(stage => (stage.Value.Options ?? [])
                .Where(option => !given.ContainsKey(option))
                .Select(option => $"{quest.ID} {stage.Key}: nobody answers {option.TextID}")));
        }
        Assert.Empty(lost);

        void Read()
        {
            // Only peeks, because lines with options have to be still in the queue when Choose is
            // called. The loop relies on Choose to take them off; plain lines are dequeued below.
            while (Quests.Messages.TryPeek(out var lines))
            {
                if (lines.QuestStage is { } stage)
                    reached.Add((lines.ID!, stage));
                if (Quests.GetOptions(lines) is { Count: > 0 } options)
                {
                    // Takes the answer given least often so far, and the first of equals. With two
                    // options the counts go 0 0, 1 0, 1 1, so repeated rounds come to each branch.
                    var answer = options.MinBy(option => given.GetValueOrDefault(option))!;
                    given[answer] = given.GetValueOrDefault(answer) + 1;
                    Quests.Choose(answer);
                    continue;
                }
                Quests.Messages.Dequeue();
                Quests.FinishStage(lines);
            }
        }

        bool GoOn(QuestInfo quest)
        {
            // Looks for a stage that somebody gives and that follows on the present one. If there
            // is none, the default pair has a null Value, which the next line checks.
            var next = quest.QuestStageMap.FirstOrDefault(stage => stage.Value.TriggerEntityID != "" && stage.Value.PreStage == Quests.GetStage(quest.ID));
            if (next.Value is null || Quests.IsQuestOver(quest.ID))
                return false;
            // Somebody who isn't in the world can't go on with the quest, so the run ends here and
            // the gap is noted.
            if (Entities.GetEntityData(next.Value.TriggerEntityID) is not { } entity)
            {
                lost.Add($"{quest.ID} {next.Key}: {next.Value.TriggerEntityID} isn't there");
                return false;
            }
            // A quest not yet taken has no data and needs no place. Once it is taken, the place of
            // whoever goes on with it must be among those shown to the player; if not, that is
            // noted, but the run continues.
            if (Quests.GetQuestData(quest.ID) is { } taken
                && !Quests.GetPlaces(taken).Any(lead => lead.Place == new QuestPlace(entity.LocationID, entity.RegionID)))
                lost.Add($"{quest.ID} {taken.Stage}: nobody knows where to go");
            Quests.TakeUp(entity, quest, next.Key);
            return true;
        }
    }

    [Fact]
    public void ScriptsPointOutPlacesAndDropQuests()
    {
        // An unbegun quest answers to stage -1. The market is pointed out twice and an unknown map
        // once, to show that neither a repeat nor a wrong name adds a place.
        Calls.Expect(
            ("CheckQuestStage('ledger', -1)", "true"),
            ("SetQuestStage('ledger', 5)", "nothing"),
            ("CheckQuestProcessing('ledger')", "true"),
            ("SetQuestTracePos(true, 'linjiang/market', 'ledger')", "nothing"),
            ("SetQuestTracePos(true, 'linjiang/market', 'ledger')", "nothing"),
            ("SetQuestTracePos(true, 'nowhere/market', 'ledger')", "nothing"),
            ("SetQuestTraceEntity(true, 'dengjiao-keeper', 'ledger')", "nothing"));
        Assert.Equal(["dengjiao/pagoda", "linjiang/market"], Places());
        // Taking the market away once is enough, though it was set twice.
        Calls.Expect(("SetQuestTracePos(false, 'linjiang/market', 'ledger')", "nothing"));
        Assert.Equal(["dengjiao/pagoda"], Places());
        // Stage -1 drops the quest: it is no longer going on, but it doesn't count as over either.
        Calls.Expect(("SetQuestStage('ledger', -1)", "nothing"), ("CheckQuestProcessing('ledger')", "false"), ("CheckQuestOver('ledger')", "false"));
        Assert.DoesNotContain("ledger", Quests.Accepted.Select(quest => quest.ID));

        static IEnumerable<string> Places() =>
            Quests.GetPlaces(Quests.GetQuestData("ledger")!).Select(lead => $"{lead.Place.MapID}/{lead.Place.RegionID}").Order();
    }

    /// <summary>A sum or a number that is written down in what the player is after is true as soon as it has changed.</summary>
    [Theory]
    [InlineData("[$paid]", "两贯二百六十文")]
    [InlineData("[$paid:count]", "二千二百六十")]
    public void WhatIsPaidIsWrittenDownAtOnce(string word, string told)
    {
        // The text has to be replaced before the stage is set, so that the quest is taken with the
        // placeholder in it.
        Quests.GetQuestInfo("ledger")!.Words["5"]!.Map["Desc"] = $"{word}。";
        Calls.Expect(("SetQuestStage('ledger', 5)", "nothing"));
        var read = new List<string>();
        // Listens only from here on, so that the beginning of the quest isn't counted. Exactly one
        // update may follow: 'paid' stands in the text, 'chess' doesn't. 2260 reads as two strings
        // of a thousand and 260 coins, or with ":count" as a plain number.
        EventDispatcher.AddListener(Events.TraceLog.UpdateAllTrace, () => read.Add(Trace.All.Single(static trace => trace.ID == "ledger").Desc));
        Calls.Expect(("SetVariable('paid', 2260)", "nothing"), ("SetVariable('chess', 1)", "nothing"));
        Assert.Equal($"{told}。", Assert.Single(read));
    }

    /// <summary>Whoever a quest leads to can't be invited away from it.</summary>
    [Fact]
    public void NobodyLeavesHisQuestForTheSchool()
    {
        var digger = Entities.GetEntityData("shajing-craftsman")!;
        // WhyNot gives a reason, or null if nothing is in the way.
        Assert.NotNull(MapInteractionModel.WhyNot(GeneralInteractionType.Invite, digger));
        Quests.SetQuestStage("wedding-below", Quests.GetQuestInfo("wedding-below")!.QuestStageMap.First(static stage => stage.Value.EndStage).Key);
        // Reaching the last stage isn't enough; the quest lets go of him when its lines are
        // finished.
        Quests.FinishStage(Quests.Messages.Dequeue());
        Assert.Null(MapInteractionModel.WhyNot(GeneralInteractionType.Invite, digger));
    }

    /// <summary>They kept only how far a quest had come, and know of stages that aren't told any more.</summary>
    [Fact]
    public void QuestsOfOlderGamesGoOn()
    {
        var saved = SaveFiles.None;
        // Written in the old shape, with nothing but a stage number for each quest. Stage 51 of
        // "ledger" isn't told any more, so that quest is left out, while "old-master" stays at 81.
        saved.Write("Quest", new { Stages = new OrderedDictionary<string, int> { ["old-master"] = 81, ["ledger"] = 51 } });
        Quests.UnloadUserData();
        Quests.LoadUserData(saved);
        Quests.AfterLoadUserData();
        Assert.Equal([("old-master", 81)], Quests.Accepted.Select(quest => (quest.ID, quest.Stage)));
    }

    /// <summary>
    /// What a stage promises is there when its lines have been read, and the quest is over with the last. What that one brings home is where
    /// the workshops find it.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 2)]
    [InlineData(false, 2, 0)]
    public void AQuestBringsWhatItPromises(bool isAtHome, int inBags, int inStore)
    {
        if (!isAtHome)
        {
            Map.MoveTo("linjiang", "inn");
            // The journey takes time, and the reward goes into the bags only if the school has
            // really left home.
            TestGame.RunUntil(static () => !Map.IsMoving);
        }
        const string quest = "ledger", friend = "linjiang-smith";
        var info = Quests.GetQuestInfo(quest)!;
        // A stage that ends the quest and leads nowhere, so that no further stage can add to the
        // sums below. Its rewards are overwritten before it is set, which makes the test
        // independent of what the content promises.
        var (number, stage) = info.QuestStageMap.First(static stage => stage.Value is { EndStage: true, NextStage: < 0 });
        stage.GainPrestige = 5;
        stage.GainPotential = 7;
        // ReadAll gives no answers, so the stage mustn't ask for one.
        stage.Options = null;
        stage.RewardItemMap = new() { ["mushroom"] = 2 };
        stage.FavorMap = new() { [friend] = 3000 };
        stage.AllianceRelations = [new("zhifei", 4)];
        // Just the first two members are on the way. With the potential of all set to 0, "7 7 0 0
        // 0" shows that these two learn and the other three don't.
        Map.DispatchedChrIDList.Clear();
        Map.DispatchedChrIDList.AddRange(People.GetPlayerChrIDList().Take(2));
        foreach (var member in People.Members)
            member.Potential = 0;
        // Taken before the stage is set, because renown, relation and store needn't start at zero;
        // only the difference is checked.
        int prestige = OwnSchool.GetPrestige(), relation = OwnSchool.GetAllianceRelation("zhifei");
        int stored = Items.GetInventoryItemAmount("mushroom");
        Quests.SetQuestStage(quest, number);
        ReadAll();
        Rulebook.Hold(
            ("the last stage ends a quest", true, static () => Quests.IsQuestOver(quest)),
            ("a quest brings renown", prestige + 5, static () => OwnSchool.GetPrestige()),
            ("whoever was there has learnt by it, and nobody else", "7 7 0 0 0",
                static () => string.Join(' ', People.Members.Select(static one => one.Potential))),
            ("its reward is where it can be used", (inBags, inStore),
                () => (Items.GetBackpackItemAmount("mushroom"), Items.GetInventoryItemAmount("mushroom") - stored)),
            ("and one reads of it", true, static () => Records.Keeps(Items.ItemInfoMap["mushroom"].GetName())),
            ("who was helped likes the leader for it", 3000, static () => ((CharacterEntity)Entities.GetEntityData(friend)!).LikingForLeader),
            ("a school remembers it", relation + 4, static () => OwnSchool.GetAllianceRelation("zhifei")));
    }

    /// <summary>What won't wait stands first among what the player is after, and then what came last.</summary>
    [Fact]
    public void TheLatestIsReadFirst()
    {
        TestGame.SetTime((20 * 24 + 19) * 3600);
        Quests.SetQuestStage("old-master", 81);
        Quests.SetQuestStage("ledger", 5);
        ReadAll();
        var read = Trace.All.ToList();
        // It doesn't matter which quest stands first, only that it has a time limit. "ledger" was
        // set after "old-master" and so must come before it.
        Assert.NotEmpty(read[0].Time);
        Assert.Equal(["ledger", "old-master"], read.Select(static trace => trace.ID).Where(static id => id is "ledger" or "old-master"));
    }

    /// <summary>Those who wait for a bed do so to the evening on which their days are over, or to the next one.</summary>
    [Theory]
    [InlineData(2880, "剩三十天")]
    [InlineData(500, "剩五天")]
    [InlineData(0, "剩一天")]
    public void HowLongSomebodyWaitsIsWrittenDown(int quarters, string told)
    {
        Quests.SetQuestStage("no-bed-left", 11);
        ReadAll();
        // Set after the lines have been read, so that reading them can't replace it. With 96
        // quarters to a day, 2880 are thirty days; 500 are five days and five hours and read as
        // five. Even 0 reads as one day, never as none.
        Triggers.SetCountdownFlag("beds-wait", quarters);
        Assert.Equal(told, Trace.All.Single(static trace => trace.ID == "no-bed-left").Time);
    }

    /// <summary>Nobody offers a quest before the one that it follows on, nor a stage out of its turn, nor what is over.</summary>
    [Fact]
    public void QuestsAreOfferedInTheirTurn()
    {
        // Any quest will do whose first stage has a giver who is there. Its own trigger is then
        // removed and "dinner" put before it, so that only the order of quests decides.
        var (quest, stage) = Quests.QuestInfos.Values.SelectMany(static quest => quest.QuestStageMap.Values.Select(stage => (quest, stage)))
            .First(static offer => offer.stage.PreStage < 0 && Entities.GetEntityData(offer.stage.TriggerEntityID) is not null);
        var giver = Entities.GetEntityData(stage.TriggerEntityID)!;
        (stage.ShowTriggerID, quest.PreQuest) = (null, "dinner");
        // These checks build on each other and have to stay in this order: each one changes the
        // game for the next.
        Rulebook.Hold(
            ("a quest waits for the one before it", false, IsOffered),
            ("then it is offered", true, () =>
            {
                Quests.SetQuestStage("dinner", 3);
                Quests.Messages.Clear();
                // Marked as over by hand, as its lines were cleared and not finished.
                Quests.GetQuestData("dinner")!.IsOver = true;
                return IsOffered();
            }),
            ("who has begun isn't offered the beginning again", false, () =>
            {
                Quests.SetQuestStage(quest.ID, quest.QuestStageMap.Keys.First());
                Quests.Messages.Clear();
                return IsOffered();
            }));

        object IsOffered() => Quests.GetEntityQuestList(giver).Any(offer => offer.Quest == quest);
    }

    static void ReadAll()
    {
        // Finishing a stage may queue the lines of the next, so this goes on until nothing is
        // left.
        while (Quests.Messages.TryDequeue(out var lines))
            Quests.FinishStage(lines);
    }

    /// <summary>
    /// Matches only digits, so a script that drops a quest with -1 isn't taken for a beginning. The
    /// call has to be written with single quotes and one space after the comma, or it is missed.
    /// </summary>
    [GeneratedRegex(@"SetQuestStage\('([\w-]+)', (\d+)\)")]
    private static partial Regex Begins();
}
