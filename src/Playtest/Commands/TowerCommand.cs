using System.Diagnostics;

namespace Songfeng.Playtest.Commands;

/// <summary>Sends three of a school that has grown as usual up the tower, again and again, and prints how many in a hundred cushions they win.</summary>
static class TowerCommand
{
    static readonly int[] floors = [.. Enumerable.Range(1, 15)];

    public static int Run(string[] words)
    {
        int count = ManyFights.Begin(words, 50, "A number says how often they sit down on each floor.");
        var time = Stopwatch.StartNew();
        Console.WriteLine($"| day | floor {string.Join(" | ", floors)} |");
        foreach (var party in GrownParty.All)
            Console.WriteLine($"| {party.Day} | {string.Join(" | ", floors.Select(floor => $"{100 * Wins(floor, party, count):0}"))} |");
        Console.WriteLine($"{time.Elapsed.TotalSeconds:0} s");
        return 0;
    }

    static double Wins(int floor, GrownParty party, int count)
    {
        int wins = 0, fought = 0;
        while (fought < count)
        {
            var ours = party.Gather();
            foreach (var wave in Enter(floor).Take(count - fought))
            {
                wins += GrownParty.Wins(ours, wave) ? 1 : 0;
                fought++;
            }
            GrownParty.Forget(ours);
            Leave();
        }
        return (double)wins / count;
    }

    /// <summary>The people on each cushion of a floor, whose rule holds until it is left.</summary>
    internal static List<List<int>> Enter(int floor)
    {
        Tower.GenerateStage(floor - 1);
        Triggers.AddVariable("floor").StringValue = Map.GetMapData(Tower.GameData.MapID)!.Name;
        return [.. Entities.GetMapEntities(Tower.GameData.MapID)
            .OfType<CharacterEntity>()
            .GroupBy(static shade => shade.RegionID)
            .Select(static wave => wave.Select(static shade => shade.TargetID).ToList())];
    }

    internal static void Leave()
    {
        foreach (var left in Entities.GetMapEntities(Tower.GameData.MapID).ToList())
            Entities.DestructEntityImmediate(left, isDead: false);
        Triggers.AddVariable("floor").StringValue = "";
    }
}
