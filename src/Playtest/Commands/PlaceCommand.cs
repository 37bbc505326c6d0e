namespace Songfeng.Playtest.Commands;

/// <summary>Prints who and what stands in a place on the first morning, region by region.</summary>
static class PlaceCommand
{
    public static int Run(string[] words)
    {
        if (words.Length > 1)
            throw new UsageException("One place is enough.");
        BeginSchool(seed: 1);
        var places = Map.GetAllMapInfos();
        if (words is not [var id])
        {
            foreach (var place in places.Values)
                Console.WriteLine($"{place.ID}\t{place.GetName()}\t{place.RegionDataDict.Count}\t{Entities.GetMapEntities(place.ID).Count()}");
            return 0;
        }
        if (!places.TryGetValue(id, out var wanted))
        {
            Console.Error.WriteLine($"There is no '{id}'. Without an id, all are listed.");
            return 1;
        }
        foreach (var region in wanted.RegionDataDict.Values)
        {
            Console.WriteLine($"{wanted.GetRegionName(region.ID)}（{region.ID}）");
            foreach (var there in region.GetEntities())
                Console.WriteLine($"    {ReadCommand.Plain(there.GetFullName())}\t{there.InfoID}\t"
                    + $"{there.State}\t{ReadCommand.Plain(there.GetDesc()).Replace('\n', ' ')}");
        }
        return 0;
    }

    /// <summary>A new school on its first day, without a screen and without anybody who answers questions.</summary>
    internal static void BeginSchool(int seed)
    {
        // How quick the machine is must not show, and nobody wants to find this school among his own.
        TimeSlice.Length = TimeSpan.MaxValue;
        ReadCommand.Start();
        GlobalUserSettingManager.Setting.AutoSave = false;
        GlobalManager.Panels = new();
        GameRandom.Seed(seed);
        for (var loading = Archives.LoadOnStart(); !loading.IsDone;)
            Scene.Frame(.1f);
        new Founding().Found("松风", newbieMode: false);
        Founding.BeginLife();
    }
}
