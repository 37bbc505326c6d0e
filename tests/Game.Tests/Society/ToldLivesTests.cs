using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Society;

/// <summary>What stands among somebody's memories.</summary>
public sealed class ToldLivesTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Character one, other, third;

    public ToldLivesTests()
    {
        WholeGame.Found();
        one = People.Members.ElementAt(1);
        other = People.Members.ElementAt(2);
        third = People.Members.ElementAt(3);
    }

    public void Dispose() => game.Dispose();

    /// <summary>It begins without his own name, if that can be left out; what is told of many is nobody's, nor is an answer without its question.</summary>
    [Fact]
    public void WhatTheChronicleTellsOfOneOrTwoIsTheirs()
    {
        Tell($"{one.Name}教了五天。头一天教的是下马。");
        Tell($"{one.Name}的斧头断了。");
        Tell($"那晚的面是{one.Name}和{other.Name}揉的，揉到天亮。");
        Tell($"{one.Name}、{other.Name}、{third.Name}说没事，说的时候鼻子不通。");
        Tell($"{one.Name}教他慢。");
        Tell($"{one.Name}说行，上坟的好带。");
        string both = $"那晚的面是{one.Name}和{other.Name}揉的，揉到天亮。";
        Assert.Equal(["教了五天。头一天教的是下马。", $"{one.Name}的斧头断了。", both], Life(one)[1..]);
        Assert.Equal([both], Life(other)[1..]);
    }

    [Fact]
    public void WhatYouHaveDoneIsYours()
    {
        Tell($"你守了一夜。贼没来，{one.Name}来了三趟，说：“你也睡。”");
        Tell("寨里抽签，根根都是你们。");
        Assert.Equal([$"守了一夜。贼没来，{one.Name}来了三趟，说：“你也睡。”"], Life(People.GetLeader()!)[1..]);
        Assert.Equal([$"你守了一夜。贼没来，{one.Name}来了三趟，说：“你也睡。”"], Life(one)[1..]);
    }

    /// <summary>Half a sentence is enough to know it again. What has once been read in a life stays there.</summary>
    [Fact]
    public void NoTwoLivesHaveTheSameWords()
    {
        Tell($"{one.Name}的锄头用到头了，柄留下来顶门。");
        Tell($"{other.Name}的药镰用到头了，柄留下来顶门。");
        Assert.Equal((2, 1), (Life(one).Length, Life(other).Length));
        Tell($"{one.Name}站得太稳，鸟停在了头上。");
        Tell($"{other.Name}的铁镐用到头了，柄留下来顶门。");
        Assert.Equal([$"{one.Name}的锄头用到头了，柄留下来顶门。", "站得太稳，鸟停在了头上。"], Life(one)[1..]);
        Assert.Empty(Life(other)[1..]);
    }

    /// <summary>Of an actor, or of whom the leader loves, something is told every few days.</summary>
    [Fact]
    public void ABusyYearLeavesRoomForTheOthers()
    {
        Tell($"{one.Name}守了三夜。狼也守了三夜。");
        for (int day = 0; day < 40; day++)
        {
            TestGame.SetTime((TimeModel.DaysPerYear + day) * 86_400.0);
            Tell($"{one.Name}数到{day + 1000}，忘了。");
        }
        Assert.Equal("守了三夜。狼也守了三夜。", Life(one)[1]);
        Assert.Equal("数到1039，忘了。", Life(one)[^1]);
        Assert.InRange(Life(one).Length, 5, 15);
    }

    /// <summary>Also in a loaded game, and under a new name. What came of an answer is told there without the question.</summary>
    [Fact]
    public void ALifeIsKept()
    {
        Records.AnnounceLater(1, RecordType.School, $"晚饭有木头味，{one.Name}睡得很香。", "三个洞两个盆");
        TestGame.Live(2);
        Assert.Contains(Records.Lines, line => line.Text.Contains("“三个洞两个盆”") && line.Text.Contains($"晚饭有木头味，{one.Name}睡得很香。"));
        var saved = SaveFiles.None;
        Ties.SaveGame(saved);
        Ties.LoadUserData(saved);
        Ties.Rename(one.Name, "净云");
        Assert.Contains("晚饭有木头味，净云睡得很香。", Life(one));
    }

    /// <summary>However often it has come in between, and however much of it an older game has kept.</summary>
    [Fact]
    public void TheFirstAndTheLastTimeHaveWordsOfTheirOwn()
    {
        var memories = Ties.GetSocialData(one.ID).Records;
        memories.AddRange(Enumerable.Range(0, 4).Select(static day => new SocialRecord(day, Memories.LostDuel, ["谁"], Turn: day)));
        for (int bout = 0; bout < 30; bout++)
        {
            Ties.AddRecord(one.ID, Memories.LostDuel, $"{bout}");
            var told = memories.FindAll(static memory => memory.Text == Memories.LostDuel);
            Assert.Equal((2, 2), (told.Count, told.Select(static memory => memory.Words).Distinct().Count()));
        }
    }

    /// <summary>In a full school nobody comes before somebody has gone.</summary>
    [Fact]
    public void ANewcomerBeginsAsNobodyElseDoes()
    {
        List<Character> joined = [one, other, third];
        joined.ForEach(Join);
        for (int i = 0; i < 60; i++)
        {
            var next = joined[i * 2 % 3];
            Ties.GetSocialData(next.ID).Records.Clear();
            Join(next);
            Assert.Equal(3, joined.Select(static who => Ties.GetSocialData(who.ID).Recall(Memories.JoinedSchool)!.Words).Distinct().Count());
        }

        static void Join(Character who) => Ties.AddRecord(who.ID, Memories.JoinedSchool, "松风");
    }

    /// <summary>Of many gates he remembers the first and the latest, and of all his talk the last three.</summary>
    [Fact]
    public void SmallTalkIsLittleOfALife()
    {
        for (int i = 0; i < 9; i++)
            Ties.AddRecord(one.ID, Memories.HeldGate, $"第{i}拨人");
        for (int i = 0; i < 40; i++)
            Ties.AddRecord(one.ID, Memories.Talked, "", "", $"过客{i:00}");
        string life = string.Join('\n', Life(one));
        Assert.Equal(["第0拨人", "第8拨人", "过客37", "过客38", "过客39"],
            Enumerable.Range(0, 9).Select(static i => $"第{i}拨人").Concat(Enumerable.Range(0, 40).Select(static i => $"过客{i:00}")).Where(life.Contains));
    }

    /// <summary>The leader has its last words, who was with him others, and who stayed at home none. The hall keeps how it ended.</summary>
    [Fact]
    public void WhoWasThereTellsAStoryInWordsOfHisOwn()
    {
        Map.DispatchedChrIDList.Clear();
        Map.DispatchedChrIDList.AddRange([one.ID, People.LeaderChrID]);
        Read("no-hat", 1);
        Read("no-hat", 12);
        const string end = "没戴帽子的草人。站到腿麻，麻雀在你胳膊上歇过脚。他说，这就算收下你了。";
        Assert.Equal([end], Life(People.GetLeader()!)[1..]);
        Assert.Equal(["没戴帽子的草人。坡上的草人都戴着帽子，就差末一个。他眨了一下眼。"], Life(one)[1..]);
        Assert.Empty(Life(other)[1..]);
        Assert.EndsWith(end, Buildings.GetFinished(BuildingType.MainHall)[0].RecordList[^1]);

        static void Read(string quest, int stage)
        {
            Quests.SetQuestStage(quest, stage);
            for (; Quests.Messages.TryPeek(out var lines); Quests.FinishStage(Quests.Messages.Dequeue()))
                for (; lines.Texts.Count > 0; lines.Texts.Dequeue())
                    Quests.OnLineTold(lines);
        }
    }

    /// <summary>Whoever talks to him again and again on a day hears it then, and once.</summary>
    [Fact]
    public void WhoWasThereSpeaksOfItAYearLater()
    {
        const string line = "山上来了个数星星的，数到一半，天亮了。";
        Ties.GetSocialData(one.ID).StoryList.Add(new(Time.GameDateTime.Date, line, [], "数星星"));
        var said = new List<string>();
        EventDispatcher.AddListener(Events.Map.AddMessage, (_, text) => said.Add(text));
        Assert.Equal((0, 1, 1), (TalkOn(30), TalkOn(TimeModel.DaysPerYear + 1), TalkOn(TimeModel.DaysPerYear + 2)));

        int TalkOn(int day)
        {
            TestGame.SetTime((day + .5) * 86_400);
            var speaker = Entities.GetEntityByChrID(one.ID)!;
            speaker.SetTemporaryValue(EntityTempValue.TalkTimes, 0);
            for (int talk = 0; talk < 6; talk++)
                speaker.OnTalk(People.GetLeader()!);
            return said.Count(text => text.Contains(line));
        }
    }

    /// <summary>Of what went on for years its last chapter is left, and room for all else.</summary>
    [Fact]
    public void ALongLifeKeepsItsGreatDays()
    {
        for (int day = 0; day < 80; day++)
        {
            TestGame.SetTime(day * 86_400.0);
            Ties.LiveThrough(day % 4 == 0 ? $"第{day}桩" : "三千贯", $"那天数到了第{day}个，停下来，喝了一口水。");
        }
        string life = string.Join('\n', Life(People.GetLeader()!));
        Assert.All(Enumerable.Range(0, 20), each => Assert.Contains($"第{4 * each}桩", life));
        Assert.Contains("三千贯。那天数到了第79个，停下来，喝了一口水。", life);
        Assert.DoesNotContain("数到了第3个", life);
    }

    static void Tell(string news) => Records.AddRecord(RecordType.School, news);

    static string[] Life(Character who) => [.. Ties.TellLife(who).Select(static line => line.Text)];
}
