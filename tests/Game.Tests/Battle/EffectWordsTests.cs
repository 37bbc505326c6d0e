/*
 * Checks the texts that fights and effects give to the reader: that no placeholder is left, that
 * repeated lines are dropped, and that each type of effect has words of its own. Descriptions are
 * gathered from the loaded game data, while the telling of a fight is tested by passing lines to
 * Fight and listening for the records it sends out. The tests create a whole game where they need
 * data, and change its texts only while that game lasts.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

public sealed class EffectWordsTests
{
    /// <summary>Authors write the state and its time as words in brackets, which nobody should ever read.</summary>
    [Fact]
    public void WhateverActsByItselfIsToldInWholeSentences()
    {
        using var game = new WholeGame();
        // Items, skills, states and random traits each keep their effects in their own table, so
        // all four are read into one list.
        string[] lines =
        [
            .. Items.ItemInfoMap.Values.SelectMany(kind => CombatEffect.Describe(kind.AttackEffectList, kind.DefenceEffectList)),
            .. Skills.GetAllMartialSkillInfos().Values.SelectMany(skill => CombatEffect.Describe(skill.AttackEffectList, skill.DefenceEffectList)),
            .. Modifiers.ModifierInfoMap.Values.SelectMany(state => CombatEffect.Describe(state.AttackEffectList, state.DefenceEffectList)),
            .. Items.GameData.RandomPropertyMap.Values.Select(trait => trait.GetDesc(1)),
        ];
        Assert.NotEmpty(lines);
        // A bracket left over is a placeholder that nobody filled, and a colon at the end is a
        // name with no explanation behind it.
        Assert.DoesNotContain(lines, line => line.Contains('[') || line.EndsWith('：') || line.Contains("0回合"));
    }

    [Fact]
    public void WhatWaitsForABottleneckIsGreyUntilThen()
    {
        using var game = new WholeGame();
        List<AttackEffect> later = [new() { Name = "先苦", Desc = "苦", RequiredLevel = 2 }];
        // Level 1 is below the required 2 and gets a colour tag; level 2 itself already counts as
        // reached.
        Assert.StartsWith("<color", CombatEffect.Describe(later, null, 1).Single());
        Assert.DoesNotContain("<color", CombatEffect.Describe(later, null, 2).Single());
    }

    /// <summary>What softens outer and inner hurt does so twice; and no fight begins with what was left to say of another.</summary>
    [Fact]
    public void NobodyReadsTheSameTwiceOfOneBlow()
    {
        using var game = new WholeGame();
        var read = new List<string>();
        EventDispatcher.AddListener(Events.Battle.AddRecord, read.Add);
        // A plain line is told once in a paragraph, but one with a value is told each time,
        // because each value is a separate hurt. Of these four lines three remain, with 5 filled
        // in for the placeholder.
        foreach (string line in (string[])["他把棍子一横。", "他受了[VALUE]点伤。", "他把棍子一横。", "他受了[VALUE]点伤。"])
            Fight.Tell(line, null, null, line.Contains("VALUE") ? 5 : 0);
        Fight.EndParagraph();
        // Told in a new paragraph and then cut off by the exit. The EndParagraph after it must
        // find nothing to send, so read still holds a single record.
        Fight.Tell("他把棍子一横。", null, null);
        Fight.ForceToExit();
        Fight.EndParagraph();
        Assert.Equal(["他把棍子一横。\n他受了5点伤。\n他受了5点伤。"], read);
    }

    [Fact]
    public void TheSameBlowIsToldOnceInASeason()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var told = new List<bool>();
        Tell();
        Tell();
        // The clock is moved on by a season, counted in seconds of 86,400 to the day, after which
        // the same line is fresh again.
        TestGame.SetTime(TimeModel.DaysPerSeason * 86_400);
        Tell();
        Assert.Equal([true, false, true], told);

        void Tell() => told.Add(Fight.TellFresh("他把棍子一横。", null, null));
    }

    [Fact]
    public void EveryTypeOfEffectSaysWhatItDoes()
    {
        // The difference lists the values without an entry, so a failure names them. Whoever adds
        // a value to one of these enums has to add its entry to the table too.
        Assert.Equal([], Enum.GetValues<AttackEffectType>().Except(AttackEffect.Kinds.Keys));
        Assert.Equal([], Enum.GetValues<DefenceEffectType>().Except(DefenceEffect.Kinds.Keys));
        Assert.Equal([], Enum.GetValues<PerformEffect>().Except(Blow.Effects.Keys));
    }

    /// <summary>A place, a state and a move that is four blows.</summary>
    [Fact]
    public void WordsInBracketsAreFilledWhereverTheyStand()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        var town = Map.GetMapInfo("linjiang")!;
        // The text is replaced in the loaded data, so the name has to be asked for through
        // GetRegionName, which fills in the school.
        town.Words["smithy"]!.Map["Name"] = "[School]的炉子";
        Assert.Equal($"{OwnSchool.UserData.SchoolName}的炉子", town.GetRegionName("smithy"));

        leader.AddModifier("hungry", 60, 1);
        var hunger = leader.FirstModifier("hungry")!;
        hunger.Info!.Words.Map["Desc"] = "[NAME]的肚子响了，[IT]装没听见。";
        Assert.Equal($"{leader.Name}的肚子响了，{leader.GetPersonalPronoun()}装没听见。", hunger.GetDesc());

        var laundry = Skills.GetSkillInfoByID("trade-laundry")!;
        string told = laundry.GetMoveInfo(3)!.GetDesc(laundry, leader);
        // A dot does not match a line break in .NET, so each of the four blows must have its own
        // line, in this order, and name its outer harm there.
        Assert.Matches("泡：.*外功.*\n搓：.*外功.*\n拧：.*外功.*\n晾：.*外功", told);
        Assert.DoesNotContain("[", told);
    }

    [Fact]
    public void AStateTellsHowMuchATurnCosts()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        leader.AddModifier("bleeding", 3, 2);
        var wound = Modifiers.GetModifier(leader.ModifierIDMap["bleeding"][0])!;
        // Six hundredths of his greatest life, rounded up: with 1010 that is 60.6, told as 61.
        Assert.Equal($"每回合气血减{MathF.Ceiling(leader.GetMaxValue(CharacterPropertyType.HP) * .06f)}", wound.TellOverTime().Single());
    }
}
