namespace Songfeng.Game.Tests.Framework;

/// <summary>Saved games know words of enumerations by their numbers, and some by their names: neither may change.</summary>
public sealed class SavedWordsTests
{
    /// <summary>Each line is an enumeration, a number, and the word that saved games mean with it.</summary>
    const string List = "tests/Game.Tests/Framework/saved-words.txt";

    [Fact]
    public void NoneHasMoved()
    {
        string list = Path.Combine(WholeGame.Content(), "..", List);
        string[] then = File.ReadAllLines(list);
        var kinds = typeof(IModel).Assembly.GetTypes().Where(static type => type.IsEnum).ToLookup(static type => type.Name);
        string[] now = [.. then.Select(static line => line.Split(' ')[0]).Distinct().SelectMany(name => kinds.Contains(name)
            ? kinds[name].SelectMany(static kind => Enum.GetNames(kind).Select(word => $"{kind.Name} {Enum.Parse(kind, word):D} {word}"))
            : ArgumentType.WordsOf(name).Select((sign, number) => $"{name} {number} {sign}"))];
        // How many there are stands behind the last one, and in no saved game.
        now = [.. now.Where(static line => !line.EndsWith(" Count", StringComparison.Ordinal))];
        string[] moved = [.. then.Except(now)];
        if (moved.Length > 0)
            Assert.Fail($"""
                Saved games would take one word for another. These have moved, or are called otherwise:
                {string.Join('\n', moved)}
                New words go behind all others. This test then adds them to {List}, which goes in with them.
                """);
        if (now.Length > then.Length)
            File.WriteAllLines(list, now);
    }
}
