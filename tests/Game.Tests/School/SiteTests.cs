/*
 * Checks what may be built, how houses change places, who sleeps where and what a building's log
 * keeps, all on a whole game. xUnit makes a new instance for each test, so the constructor founds
 * a school anew and Dispose closes the game afterwards. The tests work through static classes such
 * as Buildings and Houses, which is why the game has to exist before them. Questions to the player
 * go to a spy, and a test that moves a house must answer there before it looks at the result.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

/// <summary>What can be built, where it stands, and who lives there.</summary>
public sealed class SiteTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the game is there when Found() is
    /// called.
    /// </summary>
    readonly WholeGame game = new();
    readonly SpyPanels player = new();

    public SiteTests()
    {
        WholeGame.Found();
        GlobalManager.Panels = player;
    }

    public void Dispose() => game.Dispose();

    /// <summary>Each of these is told to whoever wants to build it.</summary>
    [Fact]
    public void APharmacyWantsAClinicAndKnowHowAndOneIsEnough()
    {
        // Materials and money are laid in before the first count, so only the clinic and the
        // know-how are lacking: 2, then 1, then 0.
        var pharmacy = Buildings.GetBuildingInfoByID(BuildingType.Dispensary)!;
        foreach (var (material, amount) in pharmacy.MaterialMap)
            Items.CreateItemInInventory(material, 2 * amount, 0, showLog: false);
        Items.Money = 2 * pharmacy.Cost;
        Assert.Equal(2, CountLacks());
        WholeGame.Build(BuildingType.Clinic);
        Assert.Equal(1, CountLacks());
        Research.CompleteAll();
        Assert.Equal(0, CountLacks());
        WholeGame.Build(BuildingType.Dispensary);
        Assert.True(Buildings.HasEnough(pharmacy), "A second one is of no use.");
        // Asks anew at each call, so every count sees what was built or learnt just before it.
        int CountLacks() => Buildings.FindLacks(pharmacy).Count();
    }

    /// <summary>There is no bed between four posts yet. Games that were kept with the words of the house lose them.</summary>
    [Fact]
    public void ASiteTellsOfPosts()
    {
        Items.CreateItemInInventory("wood", 100, 0, showLog: false);
        var house = Buildings.AddBuilding(BuildingType.House, Map.GameData.HomeMapID, Buildings.FreeSite!)!;
        // Puts the words of the house on the site by hand. Saving and loading has to drop them, so
        // that the site tells its default text again.
        Site().CustomDefaultDesc = Texts.GetText(house.Info.DescID);
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(Site().Text("DefaultDesc"), Site().GetDesc());

        // Looks the entity up by its ID each time, because after loading an object fetched earlier
        // would not show what was loaded.
        FixtureData Site() => Entities.GetEntityData(house.EntityID)!.GetTarget<FixtureData>()!;
    }

    [Fact]
    public void MovingAHouseIsPaidForAndTheGateStays()
    {
        var kitchen = Buildings.GetFinished(BuildingType.Kitchen)[0];
        string before = kitchen.RegionID, site = Buildings.FreeSite!;
        // One coin too few: the first move is answered with yes and still changes nothing. With
        // one coin more the price is met exactly, and 0 is left.
        Items.Money = Buildings.GameData.MoveCost - 1;
        Move();
        Assert.Equal(before, kitchen.RegionID);
        Items.Money++;
        Move();
        Assert.Equal((site, 0), (kitchen.RegionID, Items.Money));
        Assert.False(Buildings.CanMove(Buildings.GetFinished(BuildingType.Gate)[0].RegionID), "The gate stays where the road ends.");

        // The answer has to follow the call, since the move waits for it. The kitchen's region is
        // read at each call, as a move changes it.
        void Move()
        {
            Buildings.MoveBuilding(kitchen.RegionID, site, static () => { });
            player.Answer(true);
        }
    }

    /// <summary>What has been done on it isn't lost, and it is built on where it stands now.</summary>
    [Fact]
    public void ASiteMakesRoomForAHouse()
    {
        foreach (string thing in (string[])["wood", "stone"])
            Items.CreateItemInInventory(thing, 100, 0, showLog: false);
        var kitchen = Buildings.GetFinished(BuildingType.Kitchen)[0];
        var site = Buildings.AddBuilding(BuildingType.House, Map.GameData.HomeMapID, Buildings.FreeSite!)!;
        // Some progress that is neither none nor all, so that its loss would show after the move.
        site.BuildProgress = 10;
        // Copies both places before the move. Afterwards the same pair read in the opposite order
        // must be equal to it, which proves that the two were exchanged.
        string[] before = [kitchen.RegionID, site.RegionID];
        Items.Money = Buildings.GameData.MoveCost;
        Buildings.MoveBuilding(kitchen.RegionID, site.RegionID, static () => { });
        player.Answer(true);
        Assert.Equal([site.RegionID, kitchen.RegionID], before);
        // The site's entity has to move along with its building data, or the two would name
        // different regions.
        Assert.Equal((site.RegionID, 10), (Entities.GetEntityData(site.EntityID)!.RegionID, site.BuildProgress));
        Assert.False(Buildings.CanMove(site.RegionID), "Nobody carries away what isn't finished.");
    }

    /// <summary>Something to sit on is there from the first day; a cook buys his rolling pin himself, and makes no noodles without one.</summary>
    [Fact]
    public void SomeWorkWantsItsFurniture()
    {
        Assert.True(Buildings.HasDecoration(WholeGame.Build(BuildingType.QuietRoom), "deco-cushion"), "A quiet room comes with its cushion.");
        int kitchen = Buildings.GetAvailableBuilding(BuildingType.Kitchen)!.Value;
        // Exactly one needed decoration, so that adding a single thing is enough to turn the
        // answer from false to true.
        var noodles = Recipes.GameData.RecipeInfoMap.Values.First(static dish => dish.RecipeType == RecipeType.Cooking && dish.RelyDecorations.Count == 1);
        // What is held back as seed comes on top of the amount. The materials therefore suffice,
        // and only the missing tool can make the first check fail.
        foreach (var (thing, amount) in noodles.Materials)
            Items.CreateItemInInventory(thing, amount + Farms.GetSeedReserve(thing), 0, showLog: false);
        Assert.False(ProduceModel.HasAllFor(kitchen, noodles));
        Items.CreateItemInInventory(noodles.RelyDecorations[0], 1, 0, showLog: false);
        // Takes the first decoration in store, which must be the one just made.
        Assert.True(Buildings.AddDecorationItem(kitchen, Items.GetInventoryList(ItemType.Decoration)[0]));
        Assert.True(ProduceModel.HasAllFor(kitchen, noodles));
    }

    [Fact]
    public void WhoHasWaitedLongestForABedGetsTheNextOneAndNobodyHasTwo()
    {
        int[] members = [.. People.GetPlayerChrIDList()];
        // Two members lose their beds, members[2] before members[3], so the new house goes to
        // members[2].
        foreach (int member in members[2..4])
            Houses.SetHouseOwner(Houses.GetHouseByChrID(member)!.Value, null);
        int house = WholeGame.Build(BuildingType.House);
        Assert.Equal(members[2], Houses.GetOwner(house));
        int old = Houses.GetHouseByChrID(members[1])!.Value;
        // Giving members[1] the new house empties his old one and puts members[2] out again. When
        // members[1] leaves, the bed falls to members[2], though members[3] had lost his as well.
        Houses.SetHouseOwner(house, members[1]);
        Assert.Equal((members[1], null, null), (Houses.GetOwner(house), Houses.GetOwner(old), Houses.GetHouseByChrID(members[2])));
        People.OnDiscipleQuit(People.GetChrByID(members[1])!, DiscipleQuitType.Dismissal);
        Assert.Equal(members[2], Houses.GetOwner(house));
    }

    /// <summary>Nobody reads more than twenty lines, or one of them again and again.</summary>
    [Fact]
    public void ALogIsShort()
    {
        int hall = Buildings.GetAvailableBuilding(BuildingType.MainHall)!.Value;
        for (int line = 0; line < 30; line++)
            Buildings.AddRecord(hall, $"第{line}行");
        for (int i = 0; i < 2; i++)
            Buildings.AddRecord(hall, "第29行");
        var log = Buildings.GetBuildingDataByID(hall)!.RecordList;
        Assert.Equal(20, log.Count);
        Assert.EndsWith("第10行", log[0]);
        Assert.EndsWith("第29行　×3", log[^1]);
    }
}
