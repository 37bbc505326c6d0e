using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

public sealed class LifeTests
{
    [Fact]
    public void ANewYearMakesPeopleOlder()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var person = CharacterModel.Instance.GenerateCharacter("peddler")!;
        CharacterModel.Instance.AddPlayerChr(person);
        MapEntityModel.Instance.SettleMembers();
        ItemModel.Instance.CreateItemInInventory("food-bun", 900, 0, false);
        int age = person.Age, year = TimeModel.Instance.GameDateTime.Years;
        TimeModel.Instance.PlayerTimeScale = 5;
        while (TimeModel.Instance.GameDateTime.Years == year)
            Scene.Frame(.1f);
        Assert.Equal(age + 1, person.Age);
    }

    [Fact]
    public void PeopleRecoverInALoadedGameAsBefore()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        int id = CharacterModel.Instance.GenerateCharacter("peddler")!.ID;
        Assert.True(Recovers());

        TestGame.Run(ArchiveModel.Instance.SaveData(0));
        TestGame.Run(ArchiveModel.Instance.LoadSlot(ArchiveModel.Instance.mCurArchiveData!.ID, 0, auto: false));
        Assert.True(Recovers());

        bool Recovers()
        {
            var life = CharacterModel.Instance.GetChrByID(id)!.GetStat(CharacterPropertyType.HP)!;
            life.SetCurrentRawValue(1);
            for (int i = 0; i < 50; i++)
                Scene.Frame(.1f);
            return life.CurrentValue > 1;
        }
    }

    /// <summary>There was nothing in the pots at bedtime; now there is.</summary>
    [Fact]
    public void NobodySleepsThroughHunger()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var sleeper = CharacterModel.Instance.GetChrByID(CharacterModel.Instance.GetPlayerChrIDList()[1])!;
        CharacterModel.Instance.DispatchChr(sleeper.ID, DispatchType.Sleeping, HouseModel.Instance.GetHouseByChrID(sleeper.ID)!.Value);
        sleeper.GetStat(CharacterPropertyType.Stamina)!.SetCurrentRawValue(20_000);
        sleeper.GetStat(CharacterPropertyType.Hunger)!.SetCurrentRawValue(5_000);
        for (int minute = 0; minute < 30; minute++)
            Scene.Frame(.25f);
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
        var member = CharacterModel.Instance.GenerateCharacter("peddler")!;
        CharacterModel.Instance.AddPlayerChr(member);
        var kind = ItemModel.Instance.ItemInfoMap.Values.First(kind => kind.PoisonEffects?.Count > 1);
        ItemModel.Instance.CreateItemInInventory(kind.ID, 2, 0, false);
        for (int i = 0; i < 2; i++)
        {
            var herb = ItemModel.Instance.GetInventoryList(kind.Type).Select(ItemModel.Instance.GetItemDataByID).First(item => item!.InfoID == kind.ID);
            Assert.True(member.UseItem(herb, false, true, true));
        }
        Assert.Equal(kind.PoisonEffects![0].EffectID, PoisonModel.Instance.GetPoison(Assert.Single(member.PoisonList))!.EffectID);
        Assert.Contains(PoisonModel.Instance.GetPoisonEffect(kind.PoisonEffects[0].EffectID)!.GetName(), Assert.Single(panels.Messages));
        Assert.Equal(0, ItemModel.Instance.GetInventoryItemAmount(kind.ID));
    }
}
