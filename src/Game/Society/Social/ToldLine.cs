namespace Songfeng.Game.Society;

/// <summary>What the chronicle has told of somebody alone, or of him and one other.</summary>
/// <param name="Time">The date as one number.</param>
/// <param name="Text">With "{0}" and "{1}" for those whom it names.</param>
/// <param name="Story">What he has lived through himself is called so.</param>
public sealed record ToldLine(int Time, string Text, string[] Names, string? Story = null)
{
    /// <summary>Shorter ones stand in many sentences.</summary>
    const int LeastWords = 4;

    static readonly char[] stops = ['，', '。', '：', '；', '！', '？', '“', '”', '《', '》'];

    /// <summary>Half a sentence of the one stands in the other, too.</summary>
    public bool IsLike(ToldLine other) =>
        Text.Split(stops).Any(words => words.Length >= LeastWords && other.Text.Contains(words, StringComparison.Ordinal));

    /// <summary>As it stands among the memories of this one, which don't begin with his name, unless it tells of what was his.</summary>
    public string Tell(string owner)
    {
        string start = $"{{{Array.IndexOf(Names, owner)}}}";
        bool isOfHim = Text.StartsWith(start, StringComparison.Ordinal) && !Text.StartsWith(start + '的', StringComparison.Ordinal);
        string told = isOfHim ? Fill(Text[start.Length..]) : TellPlainly();
        return Story is null ? told : Texts.FormatTextID("Memory.Story", Story, told);
    }

    /// <summary>As the leader hears it from somebody else.</summary>
    public string TellPlainly() => Fill(Text);

    string Fill(string text) => RecordModel.CallLeaderYou(Texts.Format(text, Names));
}
