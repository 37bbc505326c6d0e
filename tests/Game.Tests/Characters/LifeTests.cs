/*
 * Lets a whole game live on for minutes, days or up to a new year and checks what becomes of its
 * people: age, health, hunger, sadness, mourning, meals, poison and leaving the school. A test
 * usually pushes one value to the brink, runs the clock with `TestGame.RunUntil` or `Scene.Frame`,
 * and then reads the character, the records or the tips. Where the effect comes at once, as with
 * treatment or a meal called off, no time is run.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

public sealed class LifeTests
{
    [Fact]
    public void ANewYearMakesPeopleOlder()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var person = People.GenerateCharacter("peddler")!;
        People.AddPlayerChr(person);
        Entities.SettleMembers();
        // Up to 130 days may pass, so 900 buns, nearly seven a day, are laid in against
        // starvation.
        Items.CreateItemInInventory("food-bun", 900, 0, showLog: false);
        int age = person.Age, year = Time.GameDateTime.Years;
        TestGame.LiveUntil(() => Time.GameDateTime.Years > year, days: 130);
        Assert.Equal(age + 1, person.Age);
    }

    [Fact]
    public void PeopleRecoverInALoadedGameAsBefore()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        // Just the ID is kept: after loading, `Recovers` must find the loaded game's character
        // rather than test the old object.
        int id = People.GenerateCharacter("peddler")!.ID;
        Assert.True(Recovers());

        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.True(Recovers());

        bool Recovers()
        {
            var life = People.GetChrByID(id)!.GetStat(CharacterPropertyType.HP)!;
            life.SetCurrentRawValue(1);
            for (int i = 0; i < 50; i++)
                Scene.Frame(.1f);
            return life.CurrentValue > 1;
        }
    }

    /// <summary>Whoever has been too sad to work for days leaves, and speaks ill of the school; who is in good spirits forgets about it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyStaysSadForEver(bool isSad)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        // Gives the school prestige to lose, so that the slander can show as a drop.
        OwnSchool.ChangePrestige(1000, showMsg: false);
        int prestige = OwnSchool.GetPrestige();
        var member = People.Members.First(static one => !one.IsLeader);
        // Five short of the limit at which people quit: sadness can carry him over it within the
        // 20 minutes, and without it he must stay.
        member.PlayerData!.RebelValue = People.GameData.QuitSchoolRebel - 5;
        if (isSad)
            WholeGame.Dishearten(member);
        int until = Time.TotalMinutes + 20;
        TestGame.RunUntil(() => Time.TotalMinutes >= until);
        Assert.Equal((!isSad, isSad), (member.IsJoinedSchool, OwnSchool.GetPrestige() < prestige));
    }

    /// <summary>
    /// Whoever can't go on says so days before he leaves, and the notice names what weighs on him; a jar of wine brings him back to work.
    /// </summary>
    [Fact]
    public void WhoeverStrikesCanBeCheeredUp()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.Members.First(static one => !one.IsLeader);
        WholeGame.Dishearten(member);
        TestGame.RunUntil(() => member.Work!.Schedule == DispatchType.Strike);
        int struck = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes > struck + 30);
        // The line must appear once in the half hour, and give the reason for the strike, here
        // that his marriage ended (和离了), with the three days' notice.
        Assert.Single(Records.Lines, line => line.Text.Contains($"{member.Name}把手里的活放下了：和离了。三天里"));
        // Brings `Tips.Live` up to date here, so the check needn't wait for the game to do so.
        Tips.Evaluate();
        Assert.Equal([member.ID], Tips.Live.Single(static tip => tip is { Type: TipType.ChrStrike, Urgency: 2 }).ChrIDList);

        Items.CreateItemInInventory("wine-rice", 1, 0, showLog: false);
        var wine = Items.GetThings(inBackpack: false).First(static thing => thing.InfoID == "wine-rice");
        Assert.True(member.IsCheeredBy(wine.Info!) && member.UseItem(wine, triggerEvent: true, showMsg: true));
        TestGame.RunUntil(() => Time.TotalMinutes > struck + 120);
        Assert.NotEqual(DispatchType.Strike, member.Work!.Schedule);
        Assert.InRange(member.PlayerData!.RebelValue, 0, 60);
    }

    /// <summary>Whoever has lost a friend goes on working, but worse, until the leader thinks of him.</summary>
    [Fact]
    public void WhoeverMournsWorksAndIsConsoled()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (gone, mourner) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        // The bond is set to its maximum on the mourner's side, so that the death is sure to count
        // as a friend's.
        Ties.GetSocialData(mourner.ID).SetImpression(gone.ID, ChrRelation.MostImpression);
        var work = new List<int> { mourner.GetCurrentValue(CharacterPropertyType.WorkEfficiency) };
        People.RemoveChr(gone.ID, isDead: true);
        Pass(30);
        // Death and departure are separate griefs; a dead friend must not also count as one who
        // left.
        Assert.Equal(("friend-died", false), (mourner.FindWorry()!.ID, mourner.HaveModifier("friend-left")));
        Assert.NotEqual(DispatchType.Strike, mourner.Work!.Schedule);

        Items.CreateItemInInventory("wine-rice", 1, 0, showLog: false);
        Assert.True(mourner.UseItem(Items.GetThings(inBackpack: false).First(static thing => thing.InfoID == "wine-rice"), triggerEvent: true, showMsg: true));
        // Wine eases the grief without ending it: two stacks are left.
        Assert.Equal(2, mourner.FirstModifier("friend-died")!.Stack);
        Pass(30);
        // `work` holds the efficiency before the death, half an hour after it, and half an hour
        // after the wine. The last lies between the other two: better than in fresh grief, but not
        // as before.
        Assert.True(work[0] > work[2] && work[2] > work[1], string.Join(' ', work));

        void Pass(int minutes)
        {
            int until = Time.TotalMinutes + minutes;
            TestGame.RunUntil(() => Time.TotalMinutes > until);
            work.Add(mourner.GetCurrentValue(CharacterPropertyType.WorkEfficiency));
        }
    }

    /// <summary>After a great loss several go in the same minute; the player reads of it once.</summary>
    [Fact]
    public void WhoLeaveTogetherLeaveOneNote()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Character[] sad = [.. People.Members.Where(static one => !one.IsLeader).Take(2)];
        foreach (var member in sad)
        {
            member.PlayerData!.RebelValue = People.GameData.QuitSchoolRebel - 5;
            WholeGame.Dishearten(member);
        }
        var told = new List<string>();
        // Collects the text of each record as it is added, from before the clock runs, so that no
        // farewell is missed.
        EventDispatcher.AddListener(Events.Record.AddRecord, (_, _, text) => told.Add(text));
        int until = Time.TotalMinutes + 20;
        TestGame.RunUntil(() => Time.TotalMinutes >= until);
        Assert.DoesNotContain(sad, static member => member.IsJoinedSchool);
        // Exactly one text may name both; two notes with one name each would fail.
        Assert.Single(told, text => Array.TrueForAll(sad, member => text.Contains(member.Name)));
    }

    /// <summary>A wound that was seen to is smaller and heals quicker, until the next blow opens it; an illness takes its time.</summary>
    [Fact]
    public void ADoctorHelpsUntilTheNextBlow()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var patient = People.GetLeader()!;
        patient.AddInjury("cold", 20_000);
        patient.AddInjury("cut", 40_000);
        var wound = patient.GetInjuryData("cut")!;
        int byItself = patient.GetInjuryRecoverSpeed(wound);
        patient.BeTreated(50);
        // Treatment at 50 takes 10,000 off the cut, from 40,000 to 30,000. The cold is still
        // there, yet he no longer needs a doctor.
        Assert.Equal((30_000, false), (wound.Progress, patient.NeedTreat()));
        Assert.True(patient.GetInjuryRecoverSpeed(wound) > 2 * byItself);
        // Even a blow of 1 undoes the treatment: the cut heals at its old speed and needs a doctor
        // again.
        patient.AddInjury("cut", 1);
        Assert.Equal((byItself, true), (patient.GetInjuryRecoverSpeed(wound), patient.NeedTreat()));
        patient.Recover(clearInjuryAndPoison: true, refreshEquipment: false);
        Assert.Equal("cold", Assert.Single(patient.InjuryMap).Key);
    }

    /// <summary>Somebody whom only a story has led has no will of his own, and would stand in the yard for ever.</summary>
    [Fact]
    public void WhoeverIsDismissedGoesAway()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var guests = new List<MapEntityData>();
        Entities.CreateEntityData("guest-firehand", 1, guests);
        // He is placed on the current map and enrolled as a story would do it, then checked to be
        // at home, so that the last check proves a departure.
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, guests[0]);
        OwnSchool.EnrollChr(guests[0].ID, byTrigger: true);
        Assert.Equal(Map.GameData.HomeMapID, guests[0].LocationID);
        People.OnDiscipleQuit(((CharacterEntity)guests[0]).Character!, DiscipleQuitType.Dismissal);
        Assert.NotEqual(Map.GameData.HomeMapID, guests[0].LocationID);
    }

    /// <summary>When the bags are empty, the player hears of each who starves, not only of the first.</summary>
    [Fact]
    public void EverybodyWhoStarvesOnTheWayIsNamed()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var party = People.GetPlayerChrIDList().Select(static id => People.GetChrByID(id)!).ToArray();
        // All set out before anybody starves, so the whole party is on the road when the first
        // goes hungry.
        foreach (var member in party)
            Schedules.ScheduleChr(member.ID, DispatchType.Travel, WorkData.Nowhere);
        foreach (var member in party)
            member.ChangeStatRawValue(CharacterPropertyType.Hunger, -100_000);
        // Records may address the leader otherwise than by name, so each name goes through
        // `CallLeaderYou` before the search.
        Assert.All(party, static member =>
            Assert.Contains(Records.Lines, line => line.Type == RecordType.Travel && line.Text.Contains(RecordModel.CallLeaderYou(member.Name))));
    }

    [Fact]
    public void WhoHasHadNoBreakfastBearsItWorse()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.Members.ElementAt(1);
        // Copied to an array first, since removing things while walking the store could break the
        // enumeration.
        foreach (var thing in Items.GetThings(inBackpack: false).ToArray())
            Items.RemoveItem(thing.ID); // nor can anybody cook before he gets up
        member.ChangeStatRawValue(CharacterPropertyType.Hunger, -100_000);
        TestGame.RunUntil(static () => Time.GameDateTime.Hours > 7);
        Assert.True(member.HaveModifier(Modifiers.GetStaticModifierID(IDs.Starved)));
    }

    /// <summary>Whoever is called from the table hasn't eaten: what stood before him is in the pot again.</summary>
    [Fact]
    public void AMealThatNobodyAteIsKept()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var eater = People.Members.ElementAt(1);
        int meals = KitchenModel.CountMeals();
        // The portion leaves the pots when he is sent to the table, not when he eats; that is why
        // calling him away has to give it back.
        Kitchens.DispatchChrDining(eater, KitchenModel.FindMeals().First());
        Assert.Equal(meals - 1, KitchenModel.CountMeals());
        Schedules.ScheduleChr(eater.ID, DispatchType.Travel, WorkData.Nowhere);
        Assert.Equal(meals, KitchenModel.CountMeals());
    }

    /// <summary>Only what is cheap can make somebody ill.</summary>
    [Theory]
    [InlineData("food-noodles", true)]
    [InlineData("food-crab", false)]
    public void GoodFoodIsWholesome(string dish, bool isRisky)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var eater = People.GetLeader()!;
        (Kitchens.GameData.PoisoningProbability, Kitchens.GameData.PoisoningFoodValue) = (1, 10);
        // A poisoning probability of 1 leaves nothing to chance, so the outcome hangs on the
        // dish's value against the limit of 10: noodles fall on the risky side, crab doesn't.
        Kitchens.Digest(eater, Items.ItemInfoMap[dish]);
        Assert.Equal(isRisky, eater.InjuryMap.ContainsKey(Kitchens.GameData.PoisoningInjuryID));
    }

    /// <summary>There was nothing in the pots at bedtime; now there is.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodySleepsThroughHunger(bool isLeader)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var sleeper = People.Members.First(member => member.IsLeader == isLeader);
        People.DispatchChr(sleeper.ID, DispatchType.Sleeping, Houses.GetHouseByChrID(sleeper.ID)!.Value);
        sleeper.GetStat(CharacterPropertyType.Stamina)!.SetCurrentRawValue(20_000);
        sleeper.GetStat(CharacterPropertyType.Hunger)!.SetCurrentRawValue(5_000);
        for (int minute = 0; minute < 30; minute++)
            Scene.Frame(.25f);
        // Hunger counts down towards starvation: rising from 5,000 past 20,000 means that he got
        // up and ate.
        Assert.True(sleeper.GetCurrentValue(CharacterPropertyType.Hunger) > 20_000);
    }

    /// <summary>Whoever knows little of poisons learns one thing at a time from them, and only once.</summary>
    [Fact]
    public void TastingAPoisonTellsWhatItDoes()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var panels = new SpyPanels();
        GlobalManager.Panels = panels;
        var member = People.GenerateCharacter("peddler")!;
        People.AddPlayerChr(member);
        // More than one effect is needed: with a single one, learning all at once would look the
        // same as learning the first.
        var kind = Items.ItemInfoMap.Values.First(kind => kind.PoisonEffects?.Count > 1);
        Items.CreateItemInInventory(kind.ID, 2, 0, showLog: false);
        for (int i = 0; i < 2; i++)
        {
            // Looked up anew each round, because the herb of the round before has been used up.
            var herb = Items.GetInventoryList(kind.Type).Select(Items.GetItemDataByID).First(item => item!.InfoID == kind.ID);
            Assert.True(member.UseItem(herb, triggerEvent: false, showMsg: true));
        }
        // Two tastings teach the first effect alone and bring one message: the second tells
        // nothing new.
        Assert.Equal(kind.PoisonEffects![0].EffectID, Poisons.GetPoison(Assert.Single(member.PoisonList))!.EffectID);
        Assert.Contains(Poisons.GetPoisonEffect(kind.PoisonEffects[0].EffectID)!.GetName(), Assert.Single(panels.Messages));
        Assert.Equal(0, Items.GetInventoryItemAmount(kind.ID));
    }
}
