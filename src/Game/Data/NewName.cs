using System.Text.RegularExpressions;

namespace Songfeng.Game.Data;

/// <summary>
/// Something is called otherwise since an author gave it another id: a thing, a person, a story, or a region of a place,
/// "linjiang/ferry". One id is spelt the same in all tables, so it is enough to look for the word.
/// </summary>
/// <param name="Places">They have a region of this name, which keeps it.</param>
/// <param name="File">Only this part of a saved game means it by the old word, like a number that elsewhere counts something.</param>
public sealed record NewName(string Old, string New, IReadOnlyList<string>? Places = null, string? File = null)
{
    /// <summary>What is called "well" is neither the region "home/well" nor what one hears in "well.ogg".</summary>
    readonly Regex word = new($@"(?<![\w/-]){Regex.Escape(Old)}(?![\w-]|\.ogg|\.png)");

    public bool IsIn(string text) => word.IsMatch(text);

    /// <summary>The text with the new name in it.</summary>
    public string In(string text) => word.Replace(text, New);

    /// <summary>Changes all places where a text or a key means it.</summary>
    /// <param name="isOther">Whether the text of this part, or its key, means something else by the same word.</param>
    public void Change(JsonText table, Func<JsonPart, bool, bool>? isOther = null)
    {
        foreach (var part in table.Root.All)
        {
            if (IsIn(part.Key) && !IsRegion(part, isKey: true) && isOther?.Invoke(part, true) != true)
                table.Replace(part.KeyAt, In(table[part.KeyAt]));
            if (part.Text is { } text && IsIn(text) && !IsRegion(part, isKey: false) && isOther?.Invoke(part, false) != true)
                table.Replace(part.At, In(table[part.At]));
        }
        if (Old.Split('/') is [var oldPlace, var region] && New.Split('/') is [var newPlace, var newRegion])
            ChangeRegion(table, (oldPlace, region), (newPlace, newRegion));
    }

    /// <summary>Whether this part, or its key, is a region that keeps its name.</summary>
    public bool IsRegion(JsonPart part, bool isKey) =>
        Places?.Any(place => isKey ? RegionInTable.IsKey(part, place) : RegionInTable.IsText(part, place, out _)) == true;

    static void ChangeRegion(JsonText table, (string Place, string Name) old, (string Place, string Name) now)
    {
        foreach (var part in table.Root.All)
        {
            if (part.Key == old.Name && RegionInTable.IsKey(part, old.Place))
                table.Replace(part.KeyAt, $"\"{now.Name}\"");
            if (part.Text != old.Name || !RegionInTable.IsText(part, old.Place, out var place))
                continue;
            table.Replace(part.At, $"\"{now.Name}\"");
            if (place is not null && now.Place != old.Place)
                table.Replace(place.At, $"\"{now.Place}\"");
        }
    }
}
