using Songfeng.Panels;

namespace Songfeng.Desktop.Commands;

/// <summary>The game for those who write it.</summary>
static class AuthorCommand
{
    public static int Run(string[] words) => words.Length > 1
        ? throw new UsageException("One id is enough.")
        : PlayCommand.Run(() => AuthorsGame.Begin(words.ElementAtOrDefault(0)));
}
