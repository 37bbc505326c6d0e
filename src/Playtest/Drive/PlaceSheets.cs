using SkiaSharp;

namespace Songfeng.Playtest.Drive;

/// <summary>Every region of the land with so many people in it, as the party would see it, many on each sheet.</summary>
static class PlaceSheets
{
    const int Few = 8, Wide = 1440;

    /// <summary>What the notes at its sides leave free of a scene.</summary>
    static readonly SKRect seen = new(400, 170, 1520, 909);

    /// <param name="name">The files are called so and numbered; each picture bears the ids of its place.</param>
    /// <param name="which">How the ids begin of what is wanted, the place before the region; all if empty.</param>
    public static void Take(Player player, string name, int count, string which) => Take(player, name, count,
        [.. FindRegions(which)]);

    /// <summary>The same of all rooms that are let.</summary>
    public static void TakeRooms(Player player, string name, int count, string which) => Take(player, name, count,
        [.. FindRegions(which).Where(static one => one.There.GetEntities().Any(static who => who.Info?.HaveFunctionValue(EntityFunctionType.InnWaiter) == true))
            .Select(static one => (one.Place, Map.OpenRoom(one.Place, one.There)))]);

    static IEnumerable<(string Place, RegionInfo There)> FindRegions(string which) =>
        Everywhere.Where(one => $"{one.Place} {one.There.ID}".StartsWith(which, StringComparison.Ordinal));

    static IEnumerable<(string Place, RegionInfo There)> Everywhere =>
        from place in Map.GetAllMapInfos().Values
        from region in place.RegionDataDict.Keys
        let there = Map.GetRegionInfo(place.ID, region)
        where there is not null
        select (place.ID, there);

    static void Take(Player player, string name, int count, (string Place, RegionInfo There)[] wanted)
    {
        var people = Gather(count);
        var root = new RectNode("Places", Stage.Root).Fill();
        var ground = new RectNode("Ground", root).Add(new Image());
        ground.Node.Add(new Backdrop());
        var scene = PanelTemplates.CreatePart<RegionScene>(new RectNode("View", root).Fill());
        scene.Init();
        foreach (var (place, there) in Everywhere)
            Map.SetRegionExplored(place, there.ID);
        // Of a few one wants to see faces.
        int across = wanted.Length > Few ? 5 : 2;
        using (var sheets = new ContactSheets(player, name, seen, across, down: 6, width: Wide / across))
            foreach (var (place, there) in wanted)
            {
                foreach (var one in people)
                    Map.MoveEntity(place, there.ID, one);
                ground.Sprite = RegionLook.GetGround(place, there);
                scene.Enter(place, there);
                player.Wait(.4);
                sheets.Take($"{place} {there.ID}");
            }
        root.Destroy();
    }

    /// <summary>The leader and strangers. Whoever else is about on the land is hidden, but for animals, which belong to their places.</summary>
    static List<MapEntityData> Gather(int count)
    {
        foreach (var place in Map.GetAllMapInfos().Values)
            foreach (var one in Entities.GetMapEntities(place.ID).OfType<CharacterEntity>().Where(static one => one.Character?.IsHuman != false))
                one.State = EntityState.Hide;
        var people = new List<MapEntityData> { Entities.GetEntityByChrID(People.LeaderChrID)! };
        people[0].State = EntityState.Normal;
        Entities.CreateEntityData("town-0", count - 1, people);
        return people;
    }
}
