using Songfeng.Desktop.Commands;
using Songfeng.Desktop.Window;
using Songfeng.Playtest;
using Songfeng.Playtest.Commands;

namespace Songfeng.Desktop;

static class Program
{
    static readonly Command[] commands =
    [
        new("play", "", "the game in its window; also without any word", PlayCommand.Run),
        new("author", "[ID]", "takes up the last saved game, right before the place, person, thing, skill or quest of this id", AuthorCommand.Run),
        new("start", "", "shows the title and its menu, and how many milliseconds and compiled methods that took", StartCommand.Run),
        .. Command.All,
    ];

    static int Main(string[] words)
    {
        // Macs add a word of their own to the first start of what was downloaded.
        words = Array.FindAll(words, static word => !word.StartsWith("-psn_", StringComparison.Ordinal));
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
        IPlayWindow.Open = static () => new GameWindow(new(1920, 1080));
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
