using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

/// <summary>What is told holds at the moment at which it is told.</summary>
public sealed class MomentTests : IDisposable
{
    readonly WholeGame game = new();

    public MomentTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    /// <summary>A story for this hour waits for the player's window to close, and the hour waits with it.</summary>
    [Fact]
    public void TimeStandsWhileAStoryWaits()
    {
        var window = new OpenWindow();
        GlobalManager.Panels = window;
        Time.PlayerTimeScale = 5;
        Quests.Tell(null, "", "天还没亮透，山门外有响动。", null);
        int told = Time.TotalMinutes;
        Pass();
        Assert.Equal(told, Time.TotalMinutes);
        window.IsOpen = false;
        Pass();
        Assert.NotEqual(told, Time.TotalMinutes);

        static void Pass()
        {
            for (int i = 0; i < 20; i++)
                Scene.Frame(.1f);
        }
    }

    /// <summary>New Year names who has died, by the name that he bore last, and the founders each year; of ten years one knows who is where.</summary>
    [Fact]
    public void NewYearDeniesNobody()
    {
        ScriptTrial.Run("ExecuteTrigger('first-five')");
        ScriptTrial.Run("ExecuteTrigger('new-year')");
        Assert.Contains("一个没多，一个没少", Tell("look-back"));
        var (fallen, sentAway) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        fallen.Rename("宇文小刀");
        sentAway.Rename("司徒青青");
        Assert.Contains("宇文小刀，在。", Tell("ten-years-counted"));
        People.RemoveChr(fallen.ID, isDead: true);
        People.Dismiss(sentAway);
        Assert.Contains("宇文小刀", Tell("look-back"));
        TestGame.SetTime(Time.NowGame + 2 * TimeModel.DaysPerYear * 86_400);
        Assert.Contains("宇文小刀", Tell("look-back"));
        string roll = Tell("ten-years-counted");
        Assert.Contains("宇文小刀，碗在。", roll);
        Assert.Contains("司徒青青，在山下。", roll);

        static string Tell(string trigger)
        {
            Quests.Messages.Clear();
            ScriptTrial.Run($"ExecuteTrigger('{trigger}')");
            return string.Concat(Quests.Messages.SelectMany(static told => told.Texts).Select(static line => line.Text));
        }
    }

    [Fact]
    public void WhatIsAskedAgainIsAskedInOtherWords()
    {
        GlobalManager.Panels = new NobodyAnswers();
        ScriptTrial.Run("SetCharacterVariable('asker', GetLeader())");
        var heard = new List<string>();
        string next;
        while (!heard.Contains(next = Ask()))
            heard.Add(next);
        Assert.True(heard.Count > 1);
        Assert.Equal(heard[0], next);

        static string Ask()
        {
            Quests.Dialogs.Clear();
            ScriptTrial.Run("ExecuteTrigger('ask-chop')");
            return Quests.Dialogs.Single().Content;
        }
    }

    [Fact]
    public void WhatATriggerAddsToAStoryIsSeenAsItSays()
    {
        Quests.Tell("feast", "", "锅盖盖着。", "pot-lid");
        Quests.Tell("feast", "", "锅盖掀开了。", "pot-lid-turned");
        var story = Quests.Messages.Last();
        Assert.Contains("big-pot", Quests.GetSeen(story));
        Assert.Contains("lid-note", Quests.GetSeen(story, 1));
    }

    /// <summary>A line that names the hour finds it, though the clock stands for the story; nobody goes back for one.</summary>
    [Fact]
    public void TheDayGoesOnToTheHourOfALine()
    {
        using var story = Time.HoldTime();
        int today = Time.Today;
        foreach (var (hour, expected) in new[] { (14, 14), (20, 20), (14, 20), (25, 25), (26, 26), (25, 26) })
        {
            Time.GoOnUntil(hour);
            Scene.Frame(.1f);
            Assert.Equal(expected, (Time.Today - today) * 24 + Time.GameDateTime.Hours);
        }
    }

    /// <summary>Whatever is due, no notice is nailed up and nobody stands on a stage at night.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(9, true)]
    public void NewsComesByDay(int hour, bool comes)
    {
        SetHour(hour);
        EventDispatcher.BroadcastToEach(Events.Time.UpdateQuarter);
        Assert.Equal(comes, Records.Lines.Any(static line => line.Type == RecordType.Rumor));
    }

    /// <summary>A guest whose time is over in the evening isn't sent out into the night.</summary>
    [Theory]
    [InlineData(23, true)]
    [InlineData(24 + 5, false)]
    public void GuestsStayTheNight(int hour, bool isThere)
    {
        SetHour(9);
        ScriptTrial.Run("ExecuteTrigger('guest-healer')");
        SetHour(hour);
        Entities.GetEntityData("guest-healer")!.Scan();
        Scene.Frame(0);
        Assert.Equal(isThere, Entities.GetEntityData("guest-healer") is not null);
    }

    static void SetHour(int hour) => TestGame.SetTime((50 * 24 + hour) * 3600);

    /// <summary>It sat there, now it lies, and is still one dog.</summary>
    [Fact]
    public void AnAnswerChangesWhatIsSeen() =>
        Assert.Equal("home/3, dawn, all stand, dog-lying", Scenes.FindSeenAfter(Triggers.GetTrigger("yellow-dog-waits"), 3));

    /// <summary>Friends who fell together don't mourn each other; who is left mourns one who has died alone, and nobody jokes in the house.</summary>
    [Fact]
    public void OnlyTheLivingMourn()
    {
        int[] members = [.. People.GetPlayerChrIDList().Where(id => id != People.LeaderChrID)];
        foreach (int one in members)
            foreach (int other in members)
                if (one != other)
                    Ties.GetSocialData(one).SetImpression(other, ChrRelation.MostImpression);
        string[] names = [.. members.Select(id => People.GetChrByID(id)!.Name)];
        Die(members[0], members[1]);
        Assert.DoesNotContain(Records.Lines, line => line.Text.Contains($"{names[0]}没了") || line.Text.Contains($"{names[1]}没了"));
        Die(members[2]);
        Assert.Contains(names[3], Assert.Single(Records.Lines, line => line.Text.Contains($"{names[2]}没了")).Text);
        while (Talks.Choose(Entities.GetEntityByChrID(members[3])!, "among") is { } line)
            Assert.Contains("after=mourning", line.Conditions.SelectMany(static words => words));

        static void Die(params int[] fallen)
        {
            foreach (int id in fallen)
                Entities.DestructEntityImmediate(Entities.GetEntityByChrID(id)!, isDead: true);
            Scene.Frame(.1f);
        }
    }

    /// <summary>Nobody asks how to celebrate the last evening of the year when somebody has just died.</summary>
    [Fact]
    public void TheLastDinnerKnowsWhoIsMissing()
    {
        TestGame.SetTime((2 * TimeModel.DaysPerYear - 1) * 86_400.0 + 18 * 3600);
        var fallen = People.Members.ElementAt(1);
        People.RemoveChr(fallen.ID, isDead: true);
        ScriptTrial.Run("ExecuteTrigger('last-evening')");
        Assert.Contains(fallen.Name, Records.Lines[^1].Text);
    }

    /// <summary>In older games the leader's list lacks who wasn't his friend. If anybody remembers how he fell, he stands there, and once.</summary>
    [Fact]
    public void WhomOneRemembersAllRemember()
    {
        Ties.AddRecord(People.Members.ElementAt(2).ID, Memories.FellAtGate, "旧人");
        Ties.AddRecord(People.Members.ElementAt(2).ID, Memories.Died, "路人");
        Ties.AfterLoadUserData();
        Ties.AfterLoadUserData();
        Assert.Equal(["旧人"], Ties.Fallen.Select(static dead => dead.Name));
    }

    /// <summary>What will have come of an answer in some days isn't told about somebody who has gone meanwhile.</summary>
    [Fact]
    public void NothingComesOfWhoHasGone()
    {
        var members = People.GetPlayerChrIDList().Select(id => People.GetChrByID(id)!).ToArray();
        members[^2].Name = members[^1].Name + "暖";
        foreach (var member in members[^2..])
            Records.AnnounceLater(2, RecordType.School, $"{member.Name}讲了三晚的潮。");
        People.OnDiscipleQuit(members[^1], DiscipleQuitType.Dismissal);
        TestGame.Live(1);
        Assert.False(Records.Keeps("讲了三晚")); // not before it has come
        TestGame.Live(2);
        Assert.Equal((true, false), (Records.Keeps($"{members[^2].Name}讲了三晚"), Records.Keeps($"{members[^1].Name}讲了三晚")));
    }

    /// <summary>
    /// What was answered at home isn't told of whoever is away, but when he is back, also in a loaded game; what it brings comes on its day, and
    /// once. On the way one hears of one's companions.
    /// </summary>
    [Theory]
    [InlineData("home", "0", false)]
    [InlineData("linjiang", "inn", true)]
    public void WhatComesOfItWaitsForWhomItNames(string map, string region, bool isToldAway)
    {
        Map.MoveTo(map, region);
        TestGame.RunUntil(static () => !Map.IsMoving);
        int member = People.GetPlayerChrIDList()[1], tables = Items.GetInventoryItemAmount("deco-table");
        string news = $"{People.GetChrByID(member)!.Name}讲了三晚的潮。";
        Records.AnnounceLater(1, RecordType.School, news).Brings.Add(new("deco-table", 1, 0, IsTold: false));
        Schedules.ScheduleChr(member, DispatchType.Travel, WorkData.Nowhere);
        TestGame.Live(2);
        Assert.Equal((isToldAway, tables + 1), (Records.Keeps(news), Items.GetInventoryItemAmount("deco-table")));

        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Schedules.UnScheduleChr(member);
        TestGame.Live(1);
        Assert.Equal((true, tables + 1), (Records.Keeps(news), Items.GetInventoryItemAmount("deco-table")));
    }

    /// <summary>The player works in it.</summary>
    sealed class OpenWindow : PanelHost
    {
        public bool IsOpen { get; set; } = true;

        public override bool IsPlayerBusy => IsOpen;

        public override bool CanInterrupt => !IsOpen;
    }
}
