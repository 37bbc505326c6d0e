/*
 * Checks that generated mazes can be walked, told apart and left, and that nothing put into one is
 * lost. The layout tests seed the random numbers, generate a maze again and again and examine its
 * rooms, so a failure can be repeated with the same seed. The other two walk a party out to town
 * and send a filled chest through saving and loading.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class DungeonTests
{
    /// <summary>And from everywhere one finds out again.</summary>
    [Fact]
    public void EveryRoomOfAMazeCanBeReached()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        // A width above 0 marks the maps that are generated. The check below makes sure that there
        // are some, or the loops would pass without testing anything.
        var mazes = Map.GetAllMapInfos().Values.Where(map => map.DungeonWidth > 0).ToList();
        Assert.NotEmpty(mazes);
        foreach (var map in mazes)
            for (int seed = 0; seed < 1000; seed++)
            {
                GameRandom.Seed(seed);
                Map.GenerateDungeon(map.ID);
                var rooms = Map.GetMapData(map.ID)!;
                // Searches outward from the start room. Reached holds each room once, so circles
                // in the maze can't keep the queue filled.
                var reached = new HashSet<string> { map.StartRegionID };
                var next = new Queue<string>(reached);
                while (next.TryDequeue(out string? id))
                    foreach (var way in rooms.RegionDataDict[id].ExitInfoList.Where(way => way.LocationID == map.ID))
                    {
                        // Each way needs one back in the opposite direction, and opposite numbers
                        // add up to 7: a way in direction 2 must be met by one in direction 5.
                        Assert.Contains(rooms.RegionDataDict[way.RegionID].ExitInfoList, back => back.Direction == 7 - way.Direction && back.RegionID == id);
                        if (reached.Add(way.RegionID))
                            next.Enqueue(way.RegionID);
                    }
                // Fewer rooms reached than exist means that some are cut off. The message names
                // the seed with which to see it again.
                Assert.True(reached.Count == rooms.RegionDataDict.Count, $"{map.ID}, seed {seed}: {reached.Count} of {rooms.RegionDataDict.Count} rooms");
                // Connected isn't enough: each kind of room must also occur as often as the map
                // asks.
                Assert.All(map.DungeonRoomAmountMap, room => Assert.Equal(room.Value, rooms.RoomListMap[room.Key].Count));
            }
    }

    /// <summary>A sign that names the room where one stands would lead nowhere.</summary>
    [Fact]
    public void NeighboursInAMazeHaveDifferentNames()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        for (int seed = 0; seed < 100; seed++)
        {
            GameRandom.Seed(seed);
            Map.GenerateDungeon("shita-tower");
            var rooms = Map.GetMapData("shita-tower")!.RegionDataDict;
            // Rooms without a template are passed over. A way out of the maze finds no room in the
            // dictionary and gives null, which equals no template.
            Assert.All(rooms.Values, room => Assert.DoesNotContain(room.ExitInfoList,
                way => room.TemplateID is not null && rooms.GetValueOrDefault(way.RegionID)?.TemplateID == room.TemplateID));
        }
    }

    /// <summary>Whoever looks for somebody there knows where he has been.</summary>
    [Theory]
    [InlineData("jiujiao")]
    [InlineData("laoqu")]
    public void NoRoomOfASmallMazeIsLikeAnother(string maze)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        for (int seed = 0; seed < 100; seed++)
        {
            GameRandom.Seed(seed);
            Map.GenerateDungeon(maze);
            var rooms = Map.GetMapData(maze)!.RegionDataDict.Values;
            // If two rooms shared a template, the distinct ones would be fewer than the rooms.
            Assert.Equal(rooms.Count, rooms.DistinctBy(static room => room.TemplateID).Count());
        }
    }

    /// <summary>A party that is told to go to town from the last room of a maze first finds out of it, by ways that it knows.</summary>
    [Fact]
    public void TheWayToTownLeadsOutOfAMaze()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.AddFlag("way-out");
        Map.GenerateDungeon("shadi");
        // Marks each room as known, since the party is to find out by ways that it knows.
        foreach (var room in Map.GetRegions("shadi"))
            Map.SetRegionExplored("shadi", room.ID);
        Map.MoveTo("shadi", Map.GetRandomDungeonRegion("shadi", TileType.Room2)!);
        TestGame.RunUntil(static () => !Map.IsMoving);
        Map.StartNavigation("xiemaji", Map.GetMapInfo("xiemaji")!.StartRegionID);
        // Stops on the first map outside. The goal is xiemaji, but the maze has to be left through
        // shajing.
        TestGame.RunUntil(static () => Map.CurMapID != "shadi");
        Assert.Equal("shajing", Map.CurMapID);
    }

    /// <summary>
    /// A chest that comes filled takes nothing, for it would be gone with the maze. What older games let one put in comes home, once.
    /// </summary>
    [Fact]
    public void NothingIsLostInAMaze()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.GenerateDungeon("hongshi");
        var chest = (EnvironmentEntity)Entities.CreateEntityDataWithTargetID("hongshi-chest", Fixtures.GenerateEnvObjData("hongshi-chest").ID)!;
        Map.MoveEntity("hongshi", "gate", chest);
        var offered = new List<GeneralInteraction>();
        chest.GetGeneralInteractions(offered);
        Assert.Contains(offered, static deed => deed.Type == GeneralInteractionType.TakeOut);
        Assert.DoesNotContain(offered, static deed => deed.Type == GeneralInteractionType.PutIn);

        // Put in directly, because the chest no longer offers it. This is the state that an older
        // game can bring along.
        chest.BackPackList.Add(Items.Make("zhenzhi", 0)!.ID);
        SaveFiles old = SaveFiles.None, saved = SaveFiles.None;
        // Writes the chest as it is, thing included, while the other file goes through SaveGame.
        // Both must be written before the first load, which unloads the present entities.
        old.Write("MapEntity", new Dictionary<string, MapEntityData[]> { ["6"] = [chest] });
        Entities.SaveGame(saved);
        Load(saved);
        // Loading what SaveGame wrote brings nothing home, loading the older form brings one, so
        // the thing isn't handed out again after every save.
        Assert.Equal(0, Items.GetInventoryItemAmount("zhenzhi"));
        Load(old);
        Assert.Equal(1, Items.GetInventoryItemAmount("zhenzhi"));

        static void Load(SaveFiles files)
        {
            // The present entities go first, and things come home at the latest in the last step,
            // so a test must run all three before it counts.
            Entities.UnloadUserData();
            Entities.LoadUserData(files);
            Entities.AfterLoadUserData();
        }
    }
}
