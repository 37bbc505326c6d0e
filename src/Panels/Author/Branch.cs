namespace Songfeng.Panels;

/// <summary>Something that an author has written, and what follows from it.</summary>
/// <param name="Where">File and line.</param>
/// <param name="Tell">Lets it happen, and answers what there is to read; null if it is seen in the game. Without it, it happens with the one above.</param>
/// <param name="Head">Says it while what follows stands below.</param>
sealed record Branch(string Text, string Head, Func<string?> Where, Func<string?>? Tell, IReadOnlyList<Branch> Next)
{
    public bool IsOpen { get; set; } = true;
}
