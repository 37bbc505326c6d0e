/*
 * Sets each grown party against two of a kind from the mazes and prints one row for each kind, one
 * column for each party's day. Shares are cut to whole numbers: 2 wins of 3 give 66.
 */
namespace Songfeng.Playtest.Commands;

partial class DuelsCommand
{
    /// <summary>Who waits in the mazes, two at once.</summary>
    static readonly string[] below = ["inn-squatter", "mine-thief", "offering-thief", "tomb-cook", "wreck-diver"];

    static void FightBelow(int count)
    {
        Console.WriteLine($"\n| two at once | day {string.Join(" | ", GrownParty.All.Select(static party => party.Day))} |");
        foreach (string kind in below)
            Console.WriteLine(
                $"| {kind} | {string.Join(" | ", GrownParty.All.Select(party => 100 * Enumerable.Range(0, count).Count(_ => Beats(party, kind)) / count))} |");
    }

    static bool Beats(GrownParty party, string kind) => GrownParty.WinsOnce(party.Gather(), [Make(kind).ID, Make(kind).ID]);
}
