using System.Diagnostics;

namespace Songfeng.Desktop.Commands;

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
        var tower = WudaoModel.Instance;
        int wins = 0, fought = 0;
        while (fought < count)
        {
            tower.GenerateStage(floor - 1);
            TriggerModel.Instance.AddVariable("floor").StringValue = MapModel.Instance.GetMapData(tower.GameData.MapID)!.Name;
            var ours = party.Gather();
            var cushions = MapEntityModel.Instance.GetMapEntities(tower.GameData.MapID).OfType<CharacterEntity>().GroupBy(static shade => shade.RegionID).Select(static wave => wave.Select(static shade => shade.TargetID).ToList()).ToList();
            foreach (var wave in cushions.Take(count - fought))
            {
                wins += GrownParty.Wins(ours, wave) ? 1 : 0;
                fought++;
            }
            foreach (int id in ours)
                CharacterModel.Instance.RemoveChr(id, false);
            foreach (var left in MapEntityModel.Instance.GetMapEntities(tower.GameData.MapID).ToList())
                MapEntityModel.Instance.DestructEntityImmediate(left, isDead: false);
        }
        return (double)wins / count;
    }
}
