using System.Text.RegularExpressions;
using Songfeng.Art;

namespace Songfeng.ContentBuilder.Author;

/// <summary>Gives something another id wherever it is named.</summary>
public static partial class NamingCommands
{
    public const string Renames = "Renames.json";

    /// <summary>Crops, stories and what stands at home are painted, and their pictures are called as they are.</summary>
    static readonly (string Table, string Start, string Picture)[] painted =
    [
        ("ItemInfo/", "", "plot_"), ("QuestInfo/", "", "scene_"), ("Trigger/", "", "scene_"),
        ("EnvironmentObj/", "building-", "place_"), ("EnvironmentObj/", "obstacle-", "front_"),
    ];

    /// <summary>Also saved games find it under its new name.</summary>
    public static string? Rename(string content, string id, string newID)
    {
        var files = new AuthorsFiles(content);
        var name = new NewName(id, newID, id.Contains('/') ? null : files.PlacesWith(id) is { Count: > 0 } places ? places : null);
        if (Refuse(files, name) is { } fault)
            return fault;
        if (CodeStep.FindUse(content, id) is { } code)
            return $"the game's own code knows it by this name: {code}";
        if (!AuthorsFiles.IsID(id))
            return $"'{id}' is no id";
        if (FindPicture(files, id) is { } picture)
            return $"its picture is called so: '{picture}'";
        var others = new OtherWords(files, id);
        if (files.ChangeAll(table => name.Change(table, others.Include)) == 0)
            return $"no table knows '{id}'; '{Spelling.Nearest(id, files.IDs)}' is the nearest";
        files.Save();
        Remember(content, [name]);
        return null;
    }

    internal static string? Refuse(AuthorsFiles files, NewName name) =>
        !ID().IsMatch(name.New) || !AuthorsFiles.IsID(name.New) ? $"'{name.New}' is no id: small letters, digits and hyphens make one"
        : name.Old.Contains('/') != name.New.Contains('/') ? "a region is named with its place, 'linjiang/ferry', before and after"
        : files.Knows(new(name.New, "")) || name.New.Split('/') is [var place, var region] && files.PlacesWith(region).Contains(place)
            ? $"there is a '{name.New}' already"
        : null;

    static string? FindPicture(AuthorsFiles files, string id) =>
        (from kind in painted
         where id.StartsWith(kind.Start, StringComparison.Ordinal) && files.Has(kind.Table, id)
         let picture = kind.Picture + id[kind.Start.Length..]
         from name in (string[])[picture, picture + "_0", picture + "_1"]
         where Painter.Find(name) is not null
         select name).FirstOrDefault();

    /// <summary>Saved games count how many they know, so lines are only ever added.</summary>
    public static void Remember(string content, IEnumerable<NewName> names)
    {
        string file = Path.Combine(content, "data", Renames);
        var table = new JsonText(File.ReadAllBytes(file));
        int end = table.Root.At.End.Value - 1;
        string lines = string.Join(",\n", names.Select(static name => $"  {{ \"Old\": \"{name.Old}\", \"New\": \"{name.New}\""
            + (name.Places is null ? " }" : $", \"Places\": [\"{string.Join("\", \"", name.Places)}\"] }}")));
        int last = table.Root.Parts is [.., var part] ? part.At.End.Value : table.Root.At.Start.Value + 1;
        table.Replace(last..end, (table.Root.Parts.Count > 0 ? ",\n" : "\n") + lines + "\n");
        File.WriteAllBytes(file, table.Changed());
    }

    [GeneratedRegex("^[a-z][a-z0-9]*(-[a-z0-9]+)*(/[a-z0-9]+(-[a-z0-9]+)*)?$")]
    private static partial Regex ID();
}
