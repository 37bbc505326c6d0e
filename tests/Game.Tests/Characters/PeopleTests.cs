using System.Text.Json;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

public sealed class PeopleTests
{
    /// <summary>What is cut for women hangs in no man's wardrobe.</summary>
    [Fact]
    public void MenWearNoSkirts()
    {
        using var game = new WholeGame();
        Assert.DoesNotContain(People.GetAllChrInfoMap().Values.SelectMany(static one => one.Preset?.ClothMap?.GetValueOrDefault(GenderType.Male) ?? []),
            static coat => Items.ItemInfoMap[coat].ClothSpName!.StartsWith("cloth_f_", StringComparison.Ordinal));
    }

    /// <summary>Whatever somebody suffers, puts on or is like counts fully at once, and without it he is the same again.</summary>
    [Fact]
    public void WhatIsTakenOffLeavesNoTrace()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var person = People.GenerateCharacter("idle-swordsman")!;
        CharacterStatUtility.UpdateAllStat(person);
        person.Recover(clearInjuryAndPoison: true, refreshEquipment: false);
        string before = Values(person);
        foreach (string state in Modifiers.ModifierInfoMap.Keys)
            Check(state, () => person.AddModifier(state, 100, 2), () => person.RemoveModifier(state));
        foreach (string injury in Injuries.InjuryInfoMap.Keys)
            Check(injury, () => person.AddInjury(injury, 50_000), () => person.RemoveInjury(injury));
        foreach (string trait in People.Characteristics.Keys.Except(person.Characteristics))
            Check(trait, () => person.Characteristics.Add(trait), () => person.Characteristics.Remove(trait), atOnce: false);
        foreach (var kind in Items.ItemInfoMap.Values.Where(kind => kind.Type == ItemType.Equipment))
        {
            var item = Items.Make(kind.ID, 3)!;
            var type = Items.GetEquipmentTypeInfo(kind.GetProperty(ItemProperty.EquipType));
            if (type is not null && person.GetEquipItem((EquipmentPosition)type.EquipPos) is null)
                Check(kind.ID, () => person.EquipItem(item, equipFromList: false, reserveTakenDownItem: true), () => person.UnEquipItem(item));
        }

        void Check(string what, Action on, Action off, bool atOnce = true)
        {
            on();
            string with = Values(person);
            bool held = person.HaveModifier(what);
            CharacterStatUtility.UpdateAllStat(person);
            // Some states go by themselves when there is no reason for them.
            if (atOnce && person.HaveModifier(what) == held)
                Assert.True(with == Values(person), $"{what} did not count at once:\n{with}\n{Values(person)}");
            off();
            CharacterStatUtility.UpdateAllStat(person);
            person.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
            Assert.True(before == Values(person), $"{what} left something behind:\n{before}\n{Values(person)}");
        }
    }

    /// <summary>The worse a wound, the less life one can have; as it heals, that comes back.</summary>
    [Fact]
    public void AWoundWeakens()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var person = People.GenerateCharacter("idle-swordsman")!;
        var life = person.GetStat(CharacterPropertyType.HP)!;
        int whole = life.EffectiveMaxValue, hurt = Suffer(20_000), worse = Suffer(60_000);
        person.RecoverInjury("cut", 60_000);
        Assert.True(worse < hurt && hurt < whole, $"{whole}, {hurt}, {worse}");
        Assert.Equal(hurt, life.EffectiveMaxValue);

        int Suffer(int progress)
        {
            person.AddInjury("cut", progress);
            return life.EffectiveMaxValue;
        }
    }

    /// <summary>Whoever founds a school or asks to join it may have learnt any trade, not always the same few.</summary>
    [Fact]
    public void EachTradeIsKnownToSomebody()
    {
        const int people = 500;
        using var game = new WholeGame();
        WholeGame.Found();
        var person = People.GenerateCharacter("disciple")!;
        var known = new Dictionary<string, int>();
        for (int i = 0; i < people; i++)
        {
            person.SpendPoints(OwnSchool.GetPointSet(CharacterPointType.Knowledge, 0));
            foreach (string trade in person.KnowledgeSkills.Keys)
                known[trade] = known.GetValueOrDefault(trade) + 1;
        }
        Assert.DoesNotContain(Knowledge.GameData.SchoolKnowledgeIDList, trade => known.GetValueOrDefault(trade) < people / 10);
    }

    /// <summary>He says a word, the chronicle names him, and it takes no more renown than there is. Whoever is alone then hears that, too.</summary>
    [Theory]
    [InlineData(200, 20)]
    [InlineData(6, 6)]
    [InlineData(0, 0)]
    public void WhoeverIsSentAwaySaysAWord(int renown, int lost)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        OwnSchool.ChangePrestige(renown, showMsg: false);
        var member = People.GetChrByID(People.GetPlayerChrIDList()[1])!;
        int friend = People.GetPlayerChrIDList()[2], other = People.GetPlayerChrIDList()[3];
        Ties.GetSocialData(friend).SetImpression(member.ID, ChrRelation.MostImpression);
        Ties.GetSocialData(other).SetImpression(member.ID, 0);
        string farewell = People.Dismiss(member);
        Assert.True(Misses(friend), "A friend misses him.");
        Assert.False(Misses(other));
        Assert.True(People.GetChrByID(other)!.HaveModifier(Modifiers.GetStaticModifierID(IDs.Panicky)), "He wonders who is next.");
        string told = Records.Lines[^1].Text;
        Assert.Equal((true, true, lost > 0), (farewell.Contains(member.Name), told.Contains(farewell), told.Contains($"声望跌了{lost}点")));
        Assert.Equal(renown - lost, OwnSchool.GetPrestige());
        while (People.GetPlayerChrIDList() is [_, var next, ..])
            People.Dismiss(People.GetChrByID(next)!);
        Assert.Contains(Texts.GetText("Dismiss.Alone"), Records.Lines[^1].Text);

        static bool Misses(int id) => People.GetChrByID(id)!.HaveModifier("friend-left");
    }

    /// <summary>Nobody of twenty has folds beside the mouth or lips that are worn thin, and nobody of fifty is as smooth as a child.</summary>
    [Theory]
    [InlineData(21, "0")]
    [InlineData(50, "1")]
    public void FacesAreAsOldAsWhoeverWearsThem(int years, string folds)
    {
        using var game = new WholeGame();
        Assert.All(Enumerable.Range(0, 200).Select(i => CharacterImageSet.GetRandom(i % 2 == 0 ? GenderType.Male : GenderType.Female, years)), face =>
        {
            Assert.Equal(folds, Path.GetFileNameWithoutExtension(face.GetSP(CharacterImagePartType.Face)!).Split('_')[^1]);
            Assert.DoesNotContain("_old_", face.GetSP(CharacterImagePartType.Mouth));
        });
    }

    /// <summary>A member who has learned to read has more wit, and is the better for it in all that wit is good for.</summary>
    [Fact]
    public void WitFromReadingCountsAtOnce()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var reader = People.GetLeader()!;
        foreach (int level in (int[])[500, 0])
        {
            reader.ChangeKnowledgeSkillLevel(People.GameData.LiterateID, level, ValueAlterMode.Set);
            string atOnce = Values(reader);
            CharacterStatUtility.UpdateAllStat(reader);
            Assert.Equal(Values(reader), atOnce);
        }
    }

    /// <summary>Whoever is hired for somebody has learned in a school, holds the weapon for it, and is about as good as his target.</summary>
    [Theory]
    [InlineData(1, 8)]
    [InlineData(5, 8)]
    [InlineData(5, 2)]
    public void AHiredKillerFightsAsASchoolDoes(int generation, int most)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var target = People.GenerateCharacter(Alliances.DrawMember(generation)!.ID)!;
        int rank = Math.Min(target.Rank, most);
        HashSet<string> skills = [];
        for (int i = 0; i < 30; i++)
        {
            var killer = People.GenerateCharacter("hired-killer")!;
            People.InitKiller(killer, target, most);
            var skill = killer.GetAtkMartialSkill()!;
            Assert.False(skill.Info!.IsBasic || skill.ID == "wander-beans", $"{killer.GetWeaponName()} and {skill.ID} are no school's.");
            Assert.InRange(killer.Rank, rank - 1, rank + 1);
            skills.Add(skill.ID);
        }
        Assert.InRange(skills.Count, 4, 30);
    }

    /// <summary>Nobody likes and hates the same thing.</summary>
    [Fact]
    public void TraitsThatContradictEachOtherNeverMeet()
    {
        using var game = new WholeGame();
        var traits = People.Characteristics;
        foreach (var (id, trait) in traits)
            foreach (var (other, against) in traits)
                if (trait.FavorItemType >= 0 && trait.FavorItemType == against.HateItemType
                    || trait.FavorKnowledge is { } liked && liked == against.HateKnowledge)
                    Assert.True(trait.MutexList.Contains(other) || against.MutexList.Contains(id), $"{trait.Name}, {against.Name}");
    }

    /// <summary>No template, no table, no saved game and no change makes a human who is not grown up.</summary>
    [Fact]
    public void EveryHumanIsGrownUp()
    {
        using var game = new WholeGame();
        foreach (var kind in People.GetAllChrInfoMap().Values)
        {
            kind.Age = 7;
            if (kind.Preset is { } preset)
                (preset.MinAge, preset.MaxAge) = (3, 9);
            Grown(People.GenerateCharacter(kind.ID)!, kind.ID);
        }
        foreach (var founder in new Founding().Founders)
            Grown(founder.Character, "founder");
        var person = People.GenerateCharacter("peddler")!;
        person.Age = 5;
        Grown(person, "changed");
        string text = JsonSerializer.Serialize(person).Replace($"\"6\":{person.Age}", "\"6\":9");
        Assert.Contains("\"6\":9", text);
        Grown(JsonSerializer.Deserialize<Character>(text)!, "saved");
        var cub = new Character(9999, "peddler") { Gender = GenderType.Animal, Age = 2 };
        Assert.Equal(2, cub.Age);
        cub.Gender = GenderType.Female;
        Grown(cub, "an animal that becomes human");

        static void Grown(Character someone, string road) => Assert.True(!someone.IsHuman || someone.Age >= 18, $"{road}: {someone.Age}");
    }

    /// <summary>Guests who come again are known by their faces, also when they have become stronger meanwhile.</summary>
    [Fact]
    public void WhoComesAgainLooksTheSame()
    {
        using var game = new WholeGame();
        Assert.Equal(Look("guest-painter"), Look("guest-painter"));
        Assert.Equal(Look("shuomo-carrier"), Look("shuomo-carrier-3"));
        Assert.NotEqual(Look("guest-painter"), Look("shuomo-carrier"));
        Assert.Contains("leye_m_shut", Look("linjiang-doctor")); // his author has said so

        static string Look(string kind) =>
            string.Join(' ', People.GetChrImage(People.GenerateCharacter(kind)!.ID).PartDict.Values.Select(static part => part.SPName));
    }

    /// <summary>The five differ in what one sees from afar, from each other and from the cook next door, whoever they are.</summary>
    [Fact]
    public void NoFounderIsTakenForAnother()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        string cook = HairOf(People.GetChrImage(Entities.GetEntityData("yangtangpu-cook")!.TargetID));
        for (int seed = 0; seed < 20; seed++)
        {
            GameRandom.Seed(seed);
            var founding = new Founding();
            Assert.Distinct(founding.Founders.Select(static founder => HairOf(founder.Face)).Append(cook));
            founding.GiveUp();
        }
    }

    /// <summary>Whoever would look like one of the school wears something else, and not always the same.</summary>
    [Theory]
    [InlineData(GenderType.Male)]
    [InlineData(GenderType.Female)]
    public void NoHairdoIsWornByAll(GenderType gender)
    {
        const int all = 600;
        const float most = .14f; // there are eleven
        using var game = new WholeGame();
        WholeGame.Found();
        var worn = Enumerable.Range(0, all).Select(_ => HairOf(People.GetChrImage(People.GenerateCharacter("peddler", gender: gender)!.ID)))
            .CountBy(static hair => hair);
        Assert.All(worn, static style => Assert.InRange(style.Value, 1, (int)(all * most)));
    }

    static string HairOf(CharacterImageSet face) => string.Join('_', face.GetSP(CharacterImagePartType.ForeHair)!.Split('_').Take(3));

    /// <summary>The tables have changed since the game was saved.</summary>
    [Fact]
    public void PeopleOfAnOldGameFitTheTablesOfToday()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var person = People.GenerateCharacter("peddler")!;
        var stranger = new Character(People.UserData.NextChrID++, "nobody knows");
        People.UserData.ChrMap.Add(stranger.ID, stranger);
        int loose = Modifiers.GenerateModifier("mood-1").ID, gone = Modifiers.GenerateModifier("gone").ID;
        person.Gen = 12;
        person.ModifierIDMap["gone"] = [gone];
        person.Characteristics.Clear();
        person.Characteristics.Add("gone");
        person.CharacterSettings[0] = new(ChrSettingType.Family, "gone");
        Items.RemoveItem(person.GetEquip(EquipmentPosition.Body));
        person.Gender = GenderType.Animal;
        person.Age = 9;

        People.AfterLoadUserData();

        Assert.True(person is { IsHuman: true, Age: >= Character.AdultAge });
        Assert.Null(People.GetChrByID(stranger.ID));
        Assert.Equal(8, person.Gen);
        Assert.Null(Modifiers.GetModifier(loose));
        Assert.Null(Modifiers.GetModifier(gone));
        Assert.DoesNotContain("gone", person.ModifierIDMap.Keys);
        Assert.All(person.Characteristics, trait => Assert.NotNull(People.GetCharacteristic(trait)));
        Assert.NotEmpty(person.Characteristics);
        Assert.NotNull(person.CharacterSettings[0].Setting);
        Assert.Equal(-1, person.GetEquip(EquipmentPosition.Body));
    }

    /// <summary>What somebody has learned last he trains, unless the player has told him something else.</summary>
    [Theory]
    [InlineData(false, "wander-brawl")]
    [InlineData(true, "basic-force")]
    public void WhatIsNewIsTrained(bool isToldByPlayer, string trained)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        leader.SetTrainingMartialID("basic-force", isToldByPlayer);
        leader.LearnMartialSkill("wander-brawl", showLog: false);
        Assert.Equal(trained, leader.GetTrainingMartialID());
    }

    /// <summary>Whoever is left alone practises what he fights with, and what lags behind first; what he was told to, he does.</summary>
    [Theory]
    [InlineData("tiejian", "wander-brawl qinglan-sword", false, "basic-force", "basic-dodge", "basic-parry", "basic-sword", "qinglan-sword")]
    [InlineData(null, "qinglan-sword wander-brawl", false, "basic-force", "basic-dodge", "basic-parry", "basic-fist", "wander-brawl")]
    [InlineData("tiejian", "wander-brawl qinglan-sword", true, "basic-force")]
    public void WhatThePlayerChoseIsTrainedElseWhatIsFoughtWith(string? weapon, string learned, bool isTold, params string[] trained)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var leader = People.GetLeader()!;
        leader.TrainAll(20);
        leader.UnEquipItem(leader.GetWeapon());
        leader.EquipItem(Items.Make(weapon, quality: 0), equipFromList: false, reserveTakenDownItem: false);
        leader.SetTrainingMartialID("basic-force", isTold);
        foreach (string skill in learned.Split(' '))
            leader.LearnMartialSkill(skill, showLog: false);
        var before = leader.MartialSkills.ToDictionary(static skill => skill.Key, static skill => skill.Value.Lvl);

        for (int i = 0; i < 1000; i++)
            leader.Practice(10);

        Assert.Equal(trained.Order(), leader.MartialSkills.Where(skill => skill.Value.Lvl > before[skill.Key]).Select(static skill => skill.Key).Order());
        Assert.InRange(trained.Max(Level) - trained.Min(Level), 0, 1);

        int Level(string skill) => leader.MartialSkills[skill].Lvl;
    }

    static string Values(Character person) => string.Join(' ', Enum.GetValues<CharacterPropertyType>()
        .Select(property => $"{property}={person.GetCurrentValue(property)}/{person.GetMaxValue(property)}"));
}
