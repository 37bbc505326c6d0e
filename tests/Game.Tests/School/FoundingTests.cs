using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public class FoundingTests
{
    /// <summary>Whoever leaves before the first day finds the same five again, and hears on from where he was.</summary>
    [Fact]
    public void TheFiveAreKeptFromTheFoundingOn()
    {
        using var game = new WholeGame();
        var told = new Told();
        GlobalManager.Panels = told;
        TestGame.Run(Archives.LoadOnStart());
        var founding = new Founding();
        founding.Found("听松", newbieMode: false);
        var names = founding.Founders.Select(founder => founder.FullName).ToList();

        Leave();
        told.GoOn!();
        Assert.Equal(("initialmap0", true, 1), (Map.CurMapID, OwnSchool.IsLastNight, Quests.Messages.Count));
        Records.AddRecord(CustomColor.Normal, "雪");

        Scene.Frame(1);
        Map.MoveTo("initialmap0", "bridge");
        Leave();
        Assert.Equal(("initialmap0", "bridge", false), (Map.CurMapID, Map.CurRegionID, Time.Running));

        Founding.TellOfMorning();
        Leave();
        told.GoOn!();
        Assert.Equal((Map.GameData.HomeMapID, false, true), (Map.CurMapID, OwnSchool.IsLastNight, Time.Running));
        // The chronicle tells of no winter before the first spring: that night was in the year before.
        var quarters = Records.Lines.Select(static line => line.Quarter).ToList();
        Assert.InRange(quarters[0], -TimeModel.QuartersPerDay, -1);
        Assert.Equal(quarters.Order(), quarters);

        void Leave()
        {
            TestGame.Run(Archives.SaveAutoData());
            var archive = Assert.Single(Archives.ArchiveDataMap.Values);
            TestGame.Run(Archives.LoadSlot(archive.ID, archive.AutoSlots[^1].Index, auto: true));
            Assert.Equal(names, People.GetPlayerChrIDList().Select(id => People.GetChrByID(id)!.Name));
        }
    }

    /// <summary>Some die in town on their first day. Their five, and what those have lived through, are still there.</summary>
    [Fact]
    public void TheFirstMorningIsSavedAtOnce()
    {
        using var game = new WholeGame();
        var told = new Told();
        GlobalManager.Panels = told;
        TestGame.Run(Archives.LoadOnStart());
        new Founding().Found("听松", newbieMode: false);
        Founding.TellOfMorning();
        told.GoOn!();
        TestGame.RunUntil(() => Archives.CurArchiveData!.AutoSlots.Count > 0);
    }

    /// <summary>The player has thought about the name, and nobody about a drawn one.</summary>
    [Fact]
    public void AWrittenNameStaysWhoeverBearsIt()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        var founding = new Founding();
        var (named, drawn) = (founding.Founders[0], founding.Founders[1]);
        string before = drawn.FullName;
        founding.Rename(named, "沈", "听雨");
        founding.Rename(drawn, drawn.Surname, drawn.PersonalName);
        foreach (var founder in (ReadOnlySpan<Founder>)[named, drawn])
            founding.ChangeGender(founder, founder.Character.Gender == GenderType.Male ? GenderType.Female : GenderType.Male);
        Assert.Equal("沈听雨", named.FullName);
        Assert.NotEqual(before, drawn.FullName);
    }

    /// <summary>By these figures the player chooses whom he keeps. Only reading gives its wit on the first day.</summary>
    [Fact]
    public void FoundersAreAsTheyWereShown()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        var founding = new Founding();
        var talents = People.GameData.TalentPropertyList.Where(static talent => talent != CharacterPropertyType.Wit).ToList();
        var known = Knowledge.GameData.SchoolKnowledgeIDList;
        var shown = founding.Founders.Select(one => talents.Select(one.Talent).Concat(known.Select(one.KnowledgeLevel)).ToArray()).ToArray();
        founding.Found("听松", newbieMode: false);
        Assert.Equal(shown, founding.Founders.Select(static one => one.Character)
            .Select(one => talents.Select(one.GetCurrentValue).Concat(known.Select(one.GetKnowledgeLevel)).ToArray()));
    }

    /// <summary>Who is still on his way up the mountain isn't told of an empty rice jar.</summary>
    [Fact]
    public void TheLastNightHasNoNotices()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        new Founding().Found("听松", newbieMode: false);
        Tips.Evaluate();
        Assert.Empty(Tips.Live);
        Founding.BeginLife();
        Tips.Evaluate();
        Assert.NotEmpty(Tips.Live);
    }

    /// <summary>What is written down and told on the last night lies before the first day, not at the end of its year.</summary>
    [Fact]
    public void TheLastNightIsYesterday()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        new Founding().Found("听松", newbieMode: false);
        Time.BeginLastNight();
        Assert.Equal("除夕", Time.GetShortChineseDate());
        int night = Time.GameDateTime.Date;
        Records.Wear("雪");
        Founding.BeginLife();
        Assert.True(night < Time.GameDateTime.Date);
        Assert.Equal((true, false), (Records.HaveRested("雪", days: 1), Records.HaveRested("雪", days: 2)));
    }

    /// <summary>Five are offered when a game begins. Who begins it otherwise has five others, and only those.</summary>
    [Fact]
    public void WhoWasOnlyOfferedIsNotInTheWorld()
    {
        using var game = new WholeGame();
        TestGame.Run(Archives.LoadOnStart());
        Assert.True(UI.IsOpen(Panel.CreateSchool));
        AuthorsGame.Found();
        Assert.Equal(People.GetPlayerChrIDList(), People.UserData.ChrMap.Values.Where(who => who.PlayerData is not null).Select(who => who.ID));
    }

    /// <summary>Nobody founds a school first and reads then what his five have brought along.</summary>
    [Fact]
    public void WhatAFamilyGivesIsReadBeforeItIsChosen()
    {
        using var game = new WholeGame();
        TestGame.Run(Archives.LoadOnStart());
        var family = People.UserData.ChrMap.Values.First(static who => who.PlayerData is not null).CharacterSettings[0].Setting!;
        string told = UI.Find(Panel.CreateSchool)!.Container["Setting"]["Desc"].Text;

        Assert.NotEmpty(family.TellGifts());
        Assert.All(family.TellGifts(), gift => Assert.Contains(gift.Name, told));
    }

    /// <summary>Remembers what comes after the lines that are told.</summary>
    sealed class Told : PanelHost
    {
        public Action? GoOn;

        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (what is PrologueArgs story)
                GoOn = story.GoOn;
            return true;
        }
    }

    /// <summary>The player reads them one after the other, and a joke told twice is none.</summary>
    [Fact]
    public void WhoAsksToBeTakenInHasAStoryOfHisOwn()
    {
        using var game = new WholeGame();
        GlobalManager.Panels = new();
        var founding = new Founding();
        foreach (var founder in founding.Founders)
            founding.Reroll(founder);
        founding.Found("听松", newbieMode: false);
        for (int i = 0; i < 6; i++)
            People.HearPast(People.GenerateCharacter(People.GameData.PlayerChrInfoID, OwnSchool.GameData.DisciplePointsSet)!);

        var stories = People.UserData.ChrMap.Values.Where(person => person.PlayerData is not null).SelectMany(person => person.CharacterSettings).ToList();
        Assert.Equal(2 * (Founding.Count + 6), stories.Count);
        Assert.Equal(stories.Count, stories.Distinct().Count());
    }
}
