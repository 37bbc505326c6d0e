using System.Text.RegularExpressions;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Stories;

public sealed class RecordTests
{
    /// <summary>Weather and counting leave a day quiet; what has happened is news until midnight.</summary>
    [Fact]
    public void OnlyWhatHappensIsNews()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        TestGame.Live(1);
        TestGame.LiveUntil(static () => !Records.HasNews, days: 9);
        Records.AddRecord(RecordType.Weather, "雨");
        Records.AddRecord(RecordType.System, "进账三文。");
        Assert.False(Records.HasNews);
        Records.AddRecord(RecordType.School, "田庄盖好了。");
        Assert.True(Records.HasNews);
    }

    /// <summary>What a fight brings is told below those who fell in it, and in one line with where it was found.</summary>
    [Fact]
    public void NobodyFindsAKnifeBeforeItsOwnerFalls()
    {
        using var game = new WholeGame();
        Records.TellBelow(
            static () =>
            {
                Records.AddRecord(RecordType.School, "草里有把刀。");
                RecordModel.Gain("Prestige.Falls", 3);
            },
            static () => Records.AddRecord(CustomColor.Normal, "赵一倒了。"));
        Assert.Collection(Records.Lines.TakeLast(2), static line => Assert.Equal("赵一倒了。", line.Text),
            static line => Assert.Contains("草里有把刀。" + Texts.FormatTextID("Prestige.Falls", 3), line.Text));
    }

    /// <summary>However often it happens, nobody reads the same about it twice in three seasons.</summary>
    [Fact]
    public void WhatIsOrdinaryIsToldInFreshWords()
    {
        using var game = new WholeGame();
        for (int day = 0; day < 90; day++)
        {
            RecordModel.Mention(RecordType.School, "Mine.Rare", "赵一", "琥珀");
            RecordModel.Mention(RecordType.School, "Mine.Rare", "赵一", "琥珀");
            Skip(TimeModel.MinutesPerDay);
        }
        string[] told = [.. Records.Lines.Select(static line => line.Text).Where(static line => line.Contains("赵一"))];
        Assert.Equal(told.Distinct(), told);
        Assert.InRange(told.Length, Texts.GetLines("Mine.Rare").Length - 1, Texts.GetLines("Mine.Rare").Length);
    }

    /// <summary>What is told of the leader is told to the player; people call him by his name. Who is called almost the same is somebody else.</summary>
    [Theory]
    [InlineData("卜冬练岔了一口气。", "你练岔了一口气。")]
    [InlineData("赵一陪卜冬坐着：“卜冬，吃了没有？”卜冬没吃。", "赵一陪你坐着：“卜冬，吃了没有？”你没吃。")]
    [InlineData("卜冬：卜冬是我。", "你：卜冬是我。")]
    [InlineData("卜冬暖给卜冬盛了碗饭。", "卜冬暖给你盛了碗饭。")]
    [InlineData("听松的卜冬赢了听松的卜冬暖！", "你赢了听松的卜冬暖！")]
    public void TheLeaderIsYou(string told, string read)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        People.GetLeader()!.Name = "卜冬";
        People.Members.ElementAt(1).Name = "卜冬暖";
        Records.AddRecord(RecordType.School, told);
        Assert.Contains(read, Records.Lines[^1].Text);
    }

    /// <summary>
    /// Whoever is called like something to eat is taken neither for it, nor for his school, nor for a namesake; in an older game from the moment on
    /// when it is taken up.
    /// </summary>
    [Fact]
    public void TheLeaderIsNoSteamedBun()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        var founding = new Founding();
        founding.Rename(founding.Founders[0], "馒", "头");
        founding.Found("馒头", newbieMode: false);
        Founding.BeginLife();
        People.Members.ElementAt(1).Rename("馒头");
        Check();
        People.GetLeader()!.Name = "馒头";
        People.Members.ElementAt(1).Name = "石磊";
        TestGame.Run(Archives.SaveAutoData());
        var archive = Assert.Single(Archives.ArchiveDataMap.Values);
        TestGame.Run(Archives.LoadSlot(archive.ID, archive.AutoSlots[^1].Index, auto: true));
        Check();

        static void Check()
        {
            var (leader, other) = (People.GetLeader()!, People.Members.ElementAt(1));
            Records.AddRecord(RecordType.School, $"馒头的{leader.Name}给{other.Name}两个大馒头。");
            Assert.Contains($"你给{other.Name}两个大馒头。", Records.Lines[^1].Text);
            Assert.Equal(("馒头", "头"), (leader.SeenName, OwnSchool.UserData.LeaderPersonalName));
        }
    }

    /// <summary>Whatever the game has to say of somebody of the school, it never mixes the leader's name with "you", nor says whose "you" are.</summary>
    [Fact]
    public void NoTextMixesYouWithTheLeader()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        string name = People.GetLeader()!.Name;
        string[] told = [.. Directory.EnumerateFiles(Path.Combine(WholeGame.Content(), "texts"), "*.json").SelectMany(File.ReadAllLines)
            .SelectMany(static line => line.Split(["\\n", "\""], StringSplitOptions.None)).Where(static text => text.Contains("{1}"))];
        Assert.InRange(told.Length, 500, int.MaxValue);
        Assert.All(told, text =>
        {
            string read = RecordModel.CallLeaderYou(text.Replace("{0}", "听松").Replace("{1}", name));
            Assert.DoesNotContain("听松的你", read);
            Assert.DoesNotContain(name, Regex.Replace(read, "“[^”]*|：(?!“).*", ""));
        });
    }

    /// <summary>Whoever comes back the next evening doesn't hear yesterday's words.</summary>
    [Fact]
    public void EveryLineHasItsTurnAcrossSavedGames()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        string[] ways = ["一", "二", "三"];
        string[] told = [.. ways.Select(_ =>
        {
            string line = Texts.GetNext("test", ways);
            var saved = SaveFiles.None;
            Records.SaveGame(saved);
            Records.LoadUserData(saved);
            return line;
        })];
        Assert.Equal(ways.Order(), told.Order());
    }

    /// <summary>What something has brought stands behind it, and not behind what was told an hour ago or behind the weather.</summary>
    [Fact]
    public void GainsEndTheLineThatToldOfThem()
    {
        using var game = new WholeGame();
        Records.AddRecord(CustomColor.Normal, "桥修好了。");
        OwnSchool.ChangePrestige(4, showMsg: true);
        Assert.Equal("桥修好了。声望涨了4点。", Records.Lines[^1].Text);
        string alone = RecordModel.GetLine(Records.GetTitle(RecordType.System), "声望涨了4点。");
        // Time stands, but the player does something else.
        Records.AddRecord(CustomColor.Normal, "木人桩今天赢了两场。");
        Scene.Frame(0);
        OwnSchool.ChangePrestige(4, showMsg: true);
        Assert.Equal(alone, Records.Lines[^1].Text);
        Records.AddRecord(RecordType.Weather, "雨");
        OwnSchool.ChangePrestige(4, showMsg: true);
        Skip(minutes: 1);
        OwnSchool.ChangePrestige(4, showMsg: true);
        Assert.Equal([alone, alone], Records.Lines.TakeLast(2).Select(static line => line.Text));
    }

    /// <summary>There is room for eighty lines, and the weather takes no more than one of them.</summary>
    [Fact]
    public void TheChronicleKeepsItsLastLines()
    {
        using var game = new WholeGame();
        for (int line = 0; line < 100; line++)
        {
            Records.AddRecord(RecordType.School, $"第{line}件事。");
            Records.AddRecord(RecordType.Weather, $"第{line}场雨。");
        }
        Assert.Equal((80, 1), (Records.Lines.Count, Records.Lines.Count(static line => line.Type == RecordType.Weather)));
        Assert.Contains("第99件事", Records.Lines[^2].Text);
    }

    /// <summary>Whatever kind of line it was, it reads as it was written; what says nothing is left out.</summary>
    [Fact]
    public void LinesOfAnUnknownTypeAreRead()
    {
        using var game = new WholeGame();
        var saved = SaveFiles.None;
        saved.Write("Record", new RecordUserData { MsgList = [null!, new(default, ""), new(default, "河里漂来一只鞋。", (RecordType)99)] });
        Records.LoadUserData(saved);
        Records.AddRecord(RecordType.Weather, "雨");
        string weather = RecordModel.GetLine(Records.GetTitle(RecordType.Weather), "雨");
        Assert.Equal(["河里漂来一只鞋。", weather], Records.Lines.Select(static line => line.Text));
    }

    static void Skip(int minutes) => TestGame.SetTime(Time.NowGame + minutes * 60);
}
