using Songfeng.Playtest.Commands;

namespace Songfeng.Desktop.Commands;

/// <summary>The game for those who write it.</summary>
static class AuthorCommand
{
    public static int Run(string[] words)
    {
        if (words.Length > 1)
            throw new UsageException("One id is enough.");
        PanelConsole.Place();
        return PlayCommand.Run(() => AuthorsGame.Begin(words.ElementAtOrDefault(0), Console.Error.WriteLine));
    }
}
