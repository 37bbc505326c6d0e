using Songfeng.Playtest.Commands;

namespace Songfeng.Desktop.Commands;

/// <summary>The game for those who write it.</summary>
static class AuthorCommand
{
    public static int Run(string[] words)
    {
        if (words.Length > 1)
            throw new UsageException("One id is enough.");
        return PlayCommand.Run(new AuthorsGame { ID = words.ElementAtOrDefault(0) });
    }
}
