/*
 * Pits two parties gathered from the same grown party against each other, and repeats this for
 * each manner of choosing place and foe until enough defeats are found. Lose plays one fight
 * through the shared Fight and gives back the reason told for a defeat, which Run sorts into the
 * columns of its table. Where a manner has a measure of its own, Command changes the moves of our
 * side; the other side is left to the game.
 */
using System.Diagnostics;

namespace Songfeng.Playtest.Commands;

/// <summary>
/// Lets equals fight, the one side in different manners, and prints how many in a hundred it wins so and which reasons are named when it
/// has lost.
/// </summary>
static class DefeatsCommand
{
    const int FightsOfAPair = 10;

    /// <summary>
    /// Headings of the table and endings of the text keys at once. The first that fits a told
    /// reason takes it, so their order counts.
    /// </summary>
    static readonly string[] reasons = ["Front", "Scattered", "Luck"];

    /// <summary>What counts when somebody chooses from where he strikes whom; null: he does as he thinks best.</summary>
    static readonly (string Name, Func<BattleEntity, HexPos, int>? Best)[] manners =
    [
        ("by themselves", null),
        ("from the front", static (foe, from) => -BattleManager.GetBackStabLevel(from, foe)),
        ("at the strongest", static (foe, from) => 10 * foe.Character.GetCurrentValue(CharacterPropertyType.HP) + BattleManager.GetBackStabLevel(from, foe)),
    ];

    public static int Run(string[] words)
    {
        int count = ManyFights.Begin(words, 500, "A number says how many defeats of each manner there are.");
        var time = Stopwatch.StartNew();
        Console.WriteLine($"| | wins | {string.Join(" | ", reasons)} | else |");
        foreach (var (name, best) in manners)
        {
            // The last slot takes the defeats that fit none of the reasons.
            var named = new int[reasons.Length + 1];
            int fights = 0;
            // Each manner starts from the same course of chance.
            GameRandom.Seed(1);
            // Defeats end this, not fights, and a pair is fought to its end: from 495 of 500 it
            // can still reach 505, so the shares are reckoned from what was found.
            while (named.Sum() < count)
            {
                var party = GrownParty.All.GetRandomValue()!;
                List<int> ours = party.Gather(), theirs = party.Gather();
                var said = Rehearsal.Foresee(new(BattleType.Compete, "", ours, theirs));
                // The forecast stays the same for a pair, so one beyond Open is not fought at all
                // and counts nowhere. A fight without a defeat adds to fights alone.
                for (int i = 0; i < FightsOfAPair && said <= Prospect.Open; i++, fights++)
                    if (Lose(new(BattleType.Compete, "", ours, theirs) { Foreseen = said }, best) is { } why)
                        named[Array.FindIndex(reasons, reason => IsFrom(why, reason)) is >= 0 and var known ? known : reasons.Length]++;
                GrownParty.Forget(ours.Concat(theirs));
            }
            int lost = named.Sum();
            // Whole numbers, cut down: 500 defeats in 1200 fights give 58 wins, and the shares may
            // add up to less than 100.
            Console.WriteLine($"| {name} | {100 * (fights - lost) / fights} | {string.Join(" | ", named.Select(times => 100 * times / lost))} |");
        }
        Console.WriteLine($"{time.Elapsed.TotalSeconds:0} s");
        return 0;
    }

    /// <summary>Somewhere there stands a number.</summary>
    static bool IsFrom(string told, string reason) => told.EndsWith(Texts.GetText("Battle.Why." + reason).Split('}')[^1], StringComparison.Ordinal);

    /// <summary>What is told of it; null if they win.</summary>
    static string? Lose(BattleData fight, Func<BattleEntity, HexPos, int>? best)
    {
        Fight.AutoBattle = best is null;
        Fight.EnterBattle(fight);
        while (Fight.StartedBattle)
        {
            Fight.Step(.1f);
            if (Fight.CurrentEntity is { State: BattleEntityState.CommandMove, IsAsked: true } own)
                Command(own, best!);
        }
        // Asked before Exit, while the lost fight is still there to be explained.
        string? why = Fight.Result == BattleResult.PlayerLose ? Fight.TellWhyLost() : null;
        Fight.Exit();
        return why;
    }

    /// <summary>The move that he would choose himself, but from another place or at somebody else.</summary>
    static void Command(BattleEntity own, Func<BattleEntity, HexPos, int> best)
    {
        Fight.AutoBattleCommand(own);
        var action = own.CurrentAction;
        if (action.TargetType != BattleActionTargetType.Specific || action.AtkMoveInfo is not { IsDamageMove: true } move)
            return;
        int near = move.GetProperty(MartialMoveProperty.CastDistanceMin), far = move.GetProperty(MartialMoveProperty.CastDistanceMax);
        // Pairs each living foe with each cell in reach from which the move can hit him. The
        // highest measure comes first, then the shortest way: from the front, level 0 gives 0 and
        // goes before level 1 with -1.
        var (foe, from) = (
            from other in Fight.Entities
            where other.IsAlive && other.Team != own.Team
            from cell in Fight.MoveScope
            let distance = (other.GridPos - cell.Position).Length
            where distance >= near && distance <= far
            orderby best(other, cell.Position) descending, (cell.Position - own.GridPos).Length
            select (other, cell.Position)).FirstOrDefault();
        // Nobody can be hit from anywhere in reach, so the game's own choice stands.
        if (foe is null)
            return;
        action.ActionPoint = from;
        action.CastPoint = foe.GridPos;
        action.Direction = (foe.GridPos - from).Direction;
        // These were met from the old place. The area is turned the new way and laid around the
        // foe, and only living foes in it are hit.
        action.Targets.Clear();
        foreach (var way in BattleGrid.GetCastArea(move))
            if (Fight.Grid.GetCell(foe.GridPos + way.Turned(action.Direction)) is { } cell && Fight.GetEntityByID(cell.BattleEntityID) is { IsAlive: true } met
                && met.Team != own.Team)
                action.Targets.Add(met);
    }
}
