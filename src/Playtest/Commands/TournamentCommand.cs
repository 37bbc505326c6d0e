namespace Songfeng.Playtest.Commands;

/// <summary>Lets the leader of a school that has grown as usual meet the guests of the tournament, and prints how many bouts in a hundred he wins.</summary>
static class TournamentCommand
{
    static readonly int[] generations = [0, 1, 2, 3];

    public static int Run(string[] words)
    {
        int count = ManyFights.Begin(words, 200, "A number says how often he meets each of them.");
        Console.WriteLine($"| day | generation {string.Join(" | ", generations)} |");
        foreach (var party in GrownParty.All)
        {
            var won = generations.Select(generation => 100f * Enumerable.Range(0, count).Count(_ => Wins(party, generation)) / count);
            Console.WriteLine($"| {party.Day} | {string.Join(" | ", won.Select(static share => $"{share:0}"))} |");
        }
        return 0;
    }

    static bool Wins(GrownParty party, int generation)
    {
        var school = Alliances.GetSchools().ToList().GetRandomValue()!;
        return GrownParty.WinsOnce([party.MakeLeader()], [People.GenerateCharacter(school.MemberPrestigeList[generation].TemplateID!)!.ID]);
    }
}
