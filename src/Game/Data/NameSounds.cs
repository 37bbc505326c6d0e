namespace Songfeng.Game.Data;

/// <summary>How names are read aloud. Two characters that are harmless on paper may be an insult to the ear.</summary>
public sealed class NameSounds(NameData names)
{
    const string Unknown = "?";

    readonly Dictionary<char, string> sounds = names.Sounds.SelectMany(static row => row.Value.Select(letter => (letter, row.Key))).ToDictionary();

    /// <summary>Each as it would stand in a name that is written down by ear.</summary>
    readonly string[] misheard = [.. names.Misheard.Select(static word => $" {word} ")];

    /// <summary>Of all characters that names are made of those of which nobody knows how they are read.</summary>
    public IEnumerable<char> Unread => names.SurNameList.Concat(names.NameMap.Values.SelectMany(static given => given)).Concat(names.MonkNameList)
        .Concat(names.MonkGenerationNameMap.Values).SelectMany(static name => name).Distinct().Where(letter => !sounds.ContainsKey(letter));

    public bool IsMisheard(string name)
    {
        string heard = $" {string.Join(' ', name.Select(letter => sounds.GetValueOrDefault(letter, Unknown)))} ";
        return Array.Exists(misheard, word => heard.Contains(word, StringComparison.Ordinal))
            || names.Misheard.Exists(word => name.Contains(word, StringComparison.Ordinal));
    }
}
