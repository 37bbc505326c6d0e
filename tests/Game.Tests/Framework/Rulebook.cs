namespace Songfeng.Game.Tests.Framework;

/// <summary>Rules of the game in words: whoever breaks one reads which.</summary>
static class Rulebook
{
    /// <summary>Each with what comes of it, and how one sees that. They are tried one after the other in one game.</summary>
    public static void Hold(params (string Rule, object? Expected, Func<object?> Try)[] rules)
    {
        var broken = new List<string>();
        foreach (var (rule, expected, attempt) in rules)
            try
            {
                if (attempt() is var found && !Equals(found, expected))
                    broken.Add($"{rule}: {found ?? "nothing"} instead of {expected ?? "nothing"}");
            }
            catch (Exception e)
            {
                broken.Add($"{rule}: {e.Message}");
            }
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }
}
