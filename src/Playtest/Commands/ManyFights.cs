namespace Songfeng.Playtest.Commands;

/// <summary>Fights that nobody watches, to be counted.</summary>
static class ManyFights
{
    /// <summary>Begins a world for them, and answers how many there are to be.</summary>
    public static int Begin(string[] words, int usual, string meaning)
    {
        int count = usual;
        if (words.Length > 1 || words.Length == 1 && (!int.TryParse(words[0], out count) || count < 1))
            throw new UsageException(meaning);
        PlaceCommand.BeginSchool(seed: 1);
        Fight.AutoBattle = true;
        return count;
    }
}
