using System.Text.RegularExpressions;

namespace Songfeng.Game.Data;

/// <summary>
/// Something is called otherwise since an author gave it another id: a thing, a person, a story, or a region of a place,
/// "linjiang/ferry". One id is spelt the same in all tables, so it is enough to look for the word.
/// </summary>
public sealed record NewName(string Old, string New)
{
    readonly Regex word = new($@"(?<![\w-]){Regex.Escape(Old)}(?![\w-])");

    public bool IsIn(string text) => word.IsMatch(text);

    /// <summary>The text with the new name in it.</summary>
    public string In(string text) => word.Replace(text, New);

    /// <summary>Changes all places where a text or a key means it.</summary>
    public void Change(JsonText table)
    {
        foreach (var part in table.Root.All)
        {
            if (IsIn(part.Key))
                table.Replace(part.KeyAt, In(table[part.KeyAt]));
            if (part.Text is { } text && IsIn(text))
                table.Replace(part.At, In(table[part.At]));
        }
        if (Old.Split('/') is [var place, var region] && New.Split('/') is [var newPlace, var newRegion])
            ChangeRegion(table, (place, region), (newPlace, newRegion));
    }

    /// <summary>Most tables name a region and its place side by side, and what lies in a place under its name.</summary>
    static void ChangeRegion(JsonText table, (string Place, string Name) old, (string Place, string Name) now)
    {
        foreach (var part in table.Root.All)
        {
            if (part.Key == old.Name && IsBelow(part.Around, old.Place))
                table.Replace(part.KeyAt, $"\"{now.Name}\"");
            if (part.Text != old.Name)
                continue;
            if (part.Around?.Parts.Find(beside => beside != part && beside.Text == old.Place) is { } place)
            {
                table.Replace(part.At, $"\"{now.Name}\"");
                if (now.Place != old.Place)
                    table.Replace(place.At, $"\"{now.Place}\"");
            }
            else if (part.Around?.Parts.Exists(static beside => beside.Key is "LocationID" or "MapID") != true && IsBelow(part.Around, old.Place))
                table.Replace(part.At, $"\"{now.Name}\"");
        }
    }

    static bool IsBelow(JsonPart? part, string place) => part is not null && (part.Key == place || IsBelow(part.Around, place));
}
