using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

public sealed class PoisonTests
{
    /// <summary>Only what two of them do comes of it, the better ingredients first and then the stronger effect.</summary>
    [Theory]
    [InlineData("datura scorpion", "")]
    [InlineData("datura laughcap", "doze blur")]
    [InlineData("datura laughcap toad", "giggle blur doze")]
    [InlineData("snake-gall puffer-liver centipede", "gut black numb soft")]
    public void APoisonIsWhatItsIngredientsHaveInCommon(string ingredients, string effects)
    {
        using var game = new WholeGame();
        Assert.Equal(effects, string.Join(' ', Poisons.Mix(ingredients.Split(' ').Select(id => Items.ItemInfoMap[id]), 40).Select(shared => shared.Effect.ID)));
    }

    /// <summary>What is on a blade goes over to whom it meets, until nothing is left.</summary>
    [Fact]
    public void ABladeLosesItsPoison()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var sword = Items.Make("tiejian", 0)!;
        var (poisoner, struck) = (People.LeaderChrID, People.Members.ElementAt(1));
        sword.ContainPoison = new() { EmpoisonChrID = poisoner, RemainTimes = 2, Effects = [new("soft", 1)] };
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => sword.HitWithPoison(poisoner, struck)));
        Assert.Single(struck.PoisonList);
    }

    /// <summary>In a fight each waits for its moment, and none for what another does.</summary>
    [Fact]
    public void PoisonsWaitForTheirMoments()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var victim = People.GetLeader()!;
        foreach (string effect in (ReadOnlySpan<string>)["pepper", "hiccup", "retch"])
            victim.AddPoison(-1, new PoisonEffectData(effect, 1));
        Fight.EnterBattle(new(BattleType.Compete, "", [victim.ID], [People.GenerateCharacter("disciple")!.ID]));
        foreach (var pool in (ReadOnlySpan<CharacterPropertyType>)[CharacterPropertyType.HP, CharacterPropertyType.MP])
            victim.SetStatRawValue(pool, victim.GetMaxValue(pool) / 2);
        var fighter = Fight.GetEntityByChrID(victim.ID)!;
        Assert.Equal("pepper", After(() => fighter.ReduceMP(1, showMsg: false)));
        Assert.Equal("hiccup", After(() => fighter.RestoreMP(1, showMsg: false)));
        Assert.Equal("retch", After(() => fighter.RestoreHP(1, showMsg: false)));

        string After(Action change)
        {
            var poisons = victim.PoisonList.Select(static id => Poisons.GetPoison(id)!).ToList();
            var before = poisons.ConvertAll(static poison => poison.Progress);
            change();
            return string.Join(' ', poisons.Where((poison, i) => poison.Progress > before[i]).Select(static poison => poison.EffectID));
        }
    }

    /// <summary>To look at what a poisoned one could wear costs him nothing.</summary>
    [Fact]
    public void WhatAPoisonTakesIsTakenOnce()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var victim = People.Members.ElementAt(1);
        int well = victim.GetMaxValue(CharacterPropertyType.HP);
        victim.AddPoison(-1, new PoisonEffectData("gut", 1));
        int ill = victim.GetMaxValue(CharacterPropertyType.HP);
        Assert.True(ill < well);
        _ = new Fitting(victim, []);
        Assert.Equal(ill, victim.GetMaxValue(CharacterPropertyType.HP));
    }

    /// <summary>A doctor stops it in time, not every poison kills, and some people take none.</summary>
    [Theory]
    [InlineData("gut", "", true)]
    [InlineData("gut", "treated", false)]
    [InlineData("gut", "treated, and poisoned again", true)]
    [InlineData("gut", "proof", false)]
    [InlineData("soft", "", false)]
    public void WhoDiesOfPoison(string effect, string what, bool dies)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var victim = People.Members.ElementAt(1);
        if (what == "proof")
            victim.AddModifier("kuye-force-2", Modifier.Lasting, 1);
        Take();
        foreach (int id in victim.PoisonList)
            Poisons.GetPoison(id)!.Progress = InjuryData.MostProgress - 1;
        if (what.StartsWith("treated"))
            victim.BeTreated(1, left: 1);
        if (what.EndsWith("again"))
            Take();
        int until = Time.TotalQuarters + Poisons.GameData.UpdateTime + 1;
        TestGame.RunUntil(() => Time.TotalQuarters >= until);
        Assert.Equal(dies, victim.IsGone);

        void Take() => victim.AddPoison(-1, new MixedPoison { Effects = [new(effect, 1)] }, 1);
    }

    /// <summary>A weak body drives out little of it in a minute, and what doctors have found out makes more of that little.</summary>
    [Fact]
    public void WhoeverLiesInBedGetsRidOfStrongPoisonFaster()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var victim = People.Members.ElementAt(1);
        var vigour = victim.GetStat(CharacterPropertyType.Vigour)!;
        vigour.ClearFactorAndConstant();
        vigour.SetCurrentRawValue(5 - vigour.BaseValue);
        victim.AddPoison(-1, new PoisonEffectData("soft", 1));
        var poison = Poisons.GetPoison(victim.PoisonList[0])!;
        poison.Status = InjuryStatus.Treated;
        float before = Heal();
        Research.CompleteAll();
        Assert.Equal(Research.GetValue(IDs.RecoverySpeed), Heal() / before, .1f);

        int Heal()
        {
            const int most = InjuryData.MostProgress - 1;
            poison.Progress = most;
            int until = Time.TotalMinutes + 100;
            TestGame.RunUntil(() => Time.TotalMinutes >= until);
            Assert.Equal(DispatchType.Lying, victim.Work!.Dispatch);
            return most - poison.Progress;
        }
    }

    /// <summary>A simple antidote is enough for one poison.</summary>
    [Fact]
    public void TheWorstPoisonIsTreatedFirst()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var victim = People.GetLeader()!;
        foreach (string effect in (string[])["soft", "numb", "itch"])
            victim.AddPoison(-1, new PoisonEffectData(effect, 1));
        var poisons = victim.PoisonList.ConvertAll(static id => Poisons.GetPoison(id)!);
        poisons.ForEach(static poison => poison.Progress = poison.EffectID == "numb" ? 40_000 : 30_000);
        victim.ApplyItemEffect(Items.Make("med-antidote", 0)!, showMsg: false);
        Assert.Equal([30_000, 28_000, 30_000], poisons.Select(static poison => poison.Progress));
    }

    /// <summary>Half of it, if it withstands half.</summary>
    [Fact]
    public void AStrongBodySlowsPoison()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        int[] spread = [.. ((int[])[0, 500]).Select((resistance, i) =>
        {
            var victim = People.Members.ElementAt(i);
            var body = victim.GetStat(CharacterPropertyType.PoisonResist)!;
            body.ClearFactorAndConstant();
            body.SetCurrentRawValue(resistance - body.BaseValue);
            victim.AddPoison(-1, new PoisonEffectData("soft", 1));
            return Poisons.GetPoison(victim.PoisonList[0])!.Progress;
        })];
        Assert.Equal(spread[0], 2 * spread[1]);
    }

    /// <summary>
    /// Whoever will die of it is named before all other notices, and the player is told a day before the end, once, whatever he is at. That
    /// day doesn't fly by.
    /// </summary>
    [Fact]
    public void NobodyDiesOfPoisonUnannounced()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var victim = People.GetChrByID(People.GetPlayerChrIDList()[1])!;
        victim.AddPoison(-1, new PoisonEffectData("gut", 1));
        Poisons.GetPoison(victim.PoisonList[0])!.Progress = 60_000;
        Tips.Evaluate();
        Assert.StartsWith(victim.Name, Tips.Live.First().GetText());

        var player = new Reader();
        GlobalManager.Panels = player;
        var slowed = new List<int>();
        EventDispatcher.AddListener(Events.Main.SetTime, _ => slowed.Add(Time.TotalQuarters));
        TestGame.LiveUntil(() => victim.IsGone, days: 9);
        int[] told = [.. player.Read.Where(line => line.Text.Contains(victim.Name)).Select(static line => line.Quarter)];
        Assert.Equal(2, told.Length);
        Assert.InRange(told[1] - told[0], TimeModel.QuartersPerDay - 8, TimeModel.QuartersPerDay);
        Assert.Contains(told[0], slowed);
    }

    /// <summary>Mixing tells what the ingredients do. One bun of many takes the poison; nobody eats it by himself, and an antidote helps whoever did.</summary>
    [Fact]
    public void APoisonIsMixedPutIntoFoodAndCured()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var maker = People.GetLeader()!;
        maker.ChangeKnowledgeSkillLevel("poison", 120, ValueAlterMode.Set);
        Items.CreateItemInInventory("datura", 1, 0, showLog: false);
        Items.CreateItemInInventory("laughcap", 2, 0, showLog: false);
        Items.CreateItemInInventory("med-antidote-3", 1, 0, showLog: false);
        ItemInfo[] ingredients = [Items.ItemInfoMap["datura"], Items.ItemInfoMap["laughcap"]];
        var found = new List<(ItemInfo, PoisonEffect)>();
        maker.SetStatRawValue(CharacterPropertyType.Stamina, 4999);
        Assert.Null(Poisons.MakePoison(PoisonBench.AtHome, maker, ingredients, found)); // too tired
        maker.SetStatRawValue(CharacterPropertyType.Stamina, maker.GetMaxValue(CharacterPropertyType.Stamina));
        var poison = Poisons.MakePoison(PoisonBench.AtHome, maker, ingredients, found)!;
        Assert.Equal((0, 1, 4), (Items.GetInventoryItemAmount("datura"), Items.GetInventoryItemAmount("laughcap"), found.Count));
        Assert.Null(Poisons.MakePoison(PoisonBench.AtHome, maker, ingredients, found));
        Assert.Equal(1, Items.GetInventoryItemAmount("laughcap"));

        int buns = Items.GetInventoryItemAmount("food-bun");
        maker.ChangeKnowledgeSkillLevel("poison", 80, ValueAlterMode.Set);
        var bun = Poisons.Empoison(PoisonBench.AtHome, maker, poison.ID, First("food-bun").ID)!;
        Assert.Equal((buns, buns - 1), (Items.GetInventoryItemAmount("food-bun"), Items.GetInventoryItemAmount("food-bun", exceptPoisonedItem: true)));
        Assert.Equal((80, 9, 1), (bun.ContainPoison!.SkillLevel, bun.ContainPoison.RemainTimes, bun.Amount));
        Assert.Null(Items.GetItemDataByID(poison.ID));
        Assert.NotEqual(bun, maker.ChooseFood(fromBackpack: false));

        Assert.True(maker.UseItem(bun, triggerEvent: false, showMsg: false));
        Assert.Equal(2, maker.PoisonList.Count);
        Assert.True(maker.UseItem(First("med-antidote-3"), triggerEvent: false, showMsg: false));
        Assert.Empty(maker.PoisonList);

        static ItemData First(string kind) =>
            Items.GetInventoryList(Items.ItemInfoMap[kind].Type).Select(Items.GetItemDataByID).First(item => item!.InfoID == kind)!;
    }

    /// <summary>Whoever has poisoned a bun is shown it, also when it lies with the one before.</summary>
    [Fact]
    public void TheSecondBunLiesWithTheFirst()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var maker = People.GetLeader()!;
        maker.ChangeKnowledgeSkillLevel("poison", 120, ValueAlterMode.Set);
        foreach (string herb in (string[])["datura", "laughcap"])
            Items.CreateItemInInventory(herb, 2, 0, showLog: false);
        for (int buns = 1; buns <= 2; buns++)
        {
            var poison = Poisons.MakePoison(PoisonBench.AtHome, maker, [Items.ItemInfoMap["datura"], Items.ItemInfoMap["laughcap"]], [])!;
            var plain = Items.GetThings(inBackpack: false).First(static thing => thing.InfoID == "food-bun" && !thing.IsPoisoned());
            var done = Poisons.Empoison(PoisonBench.AtHome, maker, poison.ID, plain.ID)!;
            Assert.Equal(buns, Items.GetItemDataByID(done.ID)?.Amount);
        }
    }

    sealed class Reader : PanelHost
    {
        public List<(string Text, int Quarter)> Read { get; } = [];

        public override void Ask(string content, bool canRefuse, Action<bool> answer) => Read.Add((content, Time.TotalQuarters));
    }
}
