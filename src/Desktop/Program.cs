using Songfeng.Desktop.Commands;
using Songfeng.Desktop.Window;

namespace Songfeng.Desktop;

static class Program
{
    static readonly Command[] commands =
    [
        new("play", "", "the game in its window; also without any word", PlayCommand.Run),
        new("author", "[ID]", "takes up the last saved game, right before the place, person, thing, skill or quest of this id", AuthorCommand.Run),
        new("drive", "FILE|- [--out DIR] [--window]", "plays a script and takes pictures; - takes its steps as they are typed", DriveCommand.Run),
        new("bench", "[NAME]", "measures what the game promises", BenchCommand.Run),
        new("methods", "FILE SCRIPT...", "plays scripts and writes down which methods a release should compile", MethodsCommand.Run),
        new("item", "[ID]", "what a player reads about a thing", ReadCommand.Item),
        new("skill", "[ID]", "what a player reads about a martial skill", ReadCommand.Skill),
        new("place", "[ID]", "who and what stands in a place", PlaceCommand.Run),
        new("duel", "SEED WHO WHO", "a fight between two people, told", DuelCommand.Run),
        new("duels", "[COUNT]", "who wins against whom, school by school", DuelsCommand.Run),
        new("forecast", "[COUNT]", "how many fights of each kind are won after each word that foretells them", ForecastCommand.Run),
        new("tower", "[COUNT]", "how many cushions a growing school wins there", TowerCommand.Run),
        new("tournament", "[COUNT]", "how often the leader wins there, year by year", TournamentCommand.Run),
        new("follow", "SEED [ID|all DAYS]", "somebody's days on the land, told like a diary, or how all of them fare", FollowCommand.Run),
        new("towns", "", "what land and houses in towns earn", TownsCommand.Run),
        new("year", "SEED [YEARS] [MANNER] [--keep DIR] [--from DIR]",
            "a year or more as most people would play them, what they were like, and which quests came; keeps the game of each season, "
                + "or goes on from one", YearCommand.Run),
        new("lines", "SEED [YEARS] [MANNER]", "the same line by line, each with its hour, weather, place and people", YearCommand.Read),
        new("month", "SEED", "the first month of somebody who does only what he is told, and whether he has food and money", YearCommand.Month),
        new("hour", "SEED", "the first hour of somebody who has never played, and when he meets what", YearCommand.Hour),
        new("person", "SEED [COUNT]", "who chance makes of it", PersonCommand.Run),
    ];

    static int Main(string[] words)
    {
        string name = words.Length == 0 ? "play" : words[0];
        if (name is "-h" or "--help" or "help")
        {
            Console.WriteLine(Help());
            return 0;
        }
        if (Array.Find(commands, c => c.Name == name) is not { } command)
        {
            Console.Error.WriteLine($"There is no command '{name}'.\n{Help()}");
            return 2;
        }
        try
        {
            return command.Run(words.Length == 0 ? words : words[1..]);
        }
        catch (UsageException e)
        {
            Console.Error.WriteLine($"{e.Message}\nsongfeng {command.Name} {command.Words}");
            return 2;
        }
        catch (NoWindowException e)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        catch (Exception e)
        {
            Log.Error("The program failed", e);
            Console.Error.WriteLine(e);
            // Who starts the game by its icon sees no terminal.
            if (command.Run == PlayCommand.Run)
                WindowHost.ShowBox($"游戏出了岔子，只能到此为止。\n\n{e.GetBaseException().Message}\n\n详情记在 {UserFolder.At("logs")}");
            return 1;
        }
        finally
        {
            Log.Close();
        }
    }

    static string Help()
    {
        int widest = commands.Max(static c => $"{c.Name} {c.Words}".Length);
        return string.Join('\n', commands.Select(c => $"songfeng {$"{c.Name} {c.Words}".PadRight(widest)}  {c.Does}"));
    }
}

/// <summary>A first word of the command line, the words that may follow, and what answers it with an exit code.</summary>
sealed record Command(string Name, string Words, string Does, Func<string[], int> Run);

/// <summary>The words of the command line make no sense.</summary>
sealed class UsageException(string message) : Exception(message);
