/*
 * Opens each folder given as a played game and prints the records of its main halls, then a sheet
 * for every member. The printing happens in the callback given to PlayedYear.Begin, while the game
 * is still open.
 */
using Songfeng.Playtest.Bench;
using Songfeng.Playtest.Drive;

namespace Songfeng.Playtest.Commands;

/// <summary>Prints what the sheets of a kept school tell of its people, and the log of its hall.</summary>
static class LifeCommand
{
    public static int Run(string[] words)
    {
        foreach (string folder in words is [] ? throw new UsageException("It wants a folder that 'songfeng year' has kept.") : words)
        {
            // A folder without a played game ends the whole run, though the sheets of those before
            // it are already printed. Each game is disposed before the next is opened.
            using var game = new StartedGame(Shown.Nowhere,
                StartedGame.FindPlayed(folder) ?? throw new UsageException($"Nobody has played in '{folder}'."));
            PlayedYear.Begin(1, Manner.All[0], _ =>
            {
                Console.WriteLine($"=== {folder}");
                foreach (string line in Buildings.GetFinished(BuildingType.MainHall).SelectMany(static hall => hall.RecordList))
                    Console.WriteLine(ReadCommand.Plain(line));
                foreach (var member in People.Members)
                    Print(member);
            });
        }
        return 0;
    }

    static void Print(Character member)
    {
        Console.WriteLine($"\n{member.Name}，{member.Age}，{Skills.GetSkillRankName(member.Rank)}，{Character.TellGrowth(member.FindGrowth())}");
        // "!" marks a skill in which the member is stuck, and "~" one at its choke point; if both
        // hold, only "!" is shown.
        Console.WriteLine(string.Join(' ', member.MartialSkills.Values.Select(skill =>
            $"{skill.Info?.GetName()}{skill.Lvl}{(member.IsStuck(skill) ? "!" : skill.ReachedChokePoint() ? "~" : "")}")));
        foreach (var (time, text) in Ties.TellLife(member))
            Console.WriteLine(ReadCommand.Plain($"{Time.ConvertToShortChineseDate(time)}，{text}"));
    }
}
