namespace Songfeng.Game.Data;

/// <summary>Sorts ids and names as people do: "item_2" before "item_10".</summary>
public sealed class NaturalOrder : IComparer<string?>
{
    public static NaturalOrder Comparer { get; } = new();

    public int Compare(string? x, string? y)
    {
        (x, y) = (x ?? "", y ?? "");
        int i = 0, j = 0;
        for (; i < x.Length && j < y.Length; i++, j++)
        {
            int order = char.IsDigit(x[i]) && char.IsDigit(y[j]) ? CompareNumbers(x, ref i, y, ref j)
                : Rank(x, i) - Rank(y, j) is not 0 and var byKind ? byKind
                : x[i] - y[j];
            if (order != 0)
                return order;
        }
        return (i < x.Length).CompareTo(j < y.Length);
    }

    /// <summary>Texts that begin with a sign come first; further on, signs stand between digits and letters.</summary>
    static int Rank(string text, int at) => char.IsDigit(text[at]) ? 1 : char.IsLetter(text[at]) ? 3 : at == 0 ? 0 : 2;

    /// <summary>Digit by digit, for they may be longer than any number. Leaves the positions on the last digits.</summary>
    static int CompareNumbers(string x, ref int i, string y, ref int j)
    {
        ReadOnlySpan<char> a = Digits(x, i), b = Digits(y, j), a0 = a.TrimStart('0'), b0 = b.TrimStart('0');
        i += a.Length - 1;
        j += b.Length - 1;
        return a0.Length != b0.Length ? a0.Length - b0.Length
            : a0.SequenceCompareTo(b0) is not 0 and var order ? order
            : b.Length - a.Length;
    }

    static ReadOnlySpan<char> Digits(string text, int start)
    {
        int end = start;
        while (end < text.Length && char.IsDigit(text[end]))
            end++;
        return text.AsSpan(start, end - start);
    }
}
