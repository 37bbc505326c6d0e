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
        ("Fixture/", "building-", "place_"), ("Fixture/", "obstacle-", "front_"),
    ];

    /// <summary>Also saved games find it under its new name. What belongs to a question or a quest and is called after it goes along.</summary>
    public static string? Rename(string content, string id, string newID)
    {
        var files = new AuthorsFiles(content);
        var name = new NewName(id, newID);
        if (Refuse(files, name, files.Knows(new(newID, ""))) is { } fault)
            return fault;
        if (CodeStep.FindUse(content, id) is { } code)
            return $"the game's own code knows it by this name: {code}";
        if (!AuthorsFiles.IsID(id))
            return $"'{id}' is no id";
        NewName[] names = [name, .. files.Entries(id).Any(static told => IsStory(told.Entry)) ? new OwnTriggers(files, name).CalledAfter(files) : []];
        if (names.Select(one => FindPicture(files, one.Old)).FirstOrDefault(static found => found is not null) is { } picture)
            return $"its picture is called so: '{picture}'";
        names = [.. names.Select(one => one with { Places = FindPlaces(files, one.Old) }).Where(one => Change(files, one))];
        if (names.Length == 0)
            return $"no table knows '{id}'; '{Spelling.Nearest(id, files.IDs)}' is the nearest";
        files.Save();
        Remember(content, names);
        return null;
    }

    /// <summary>Null if no region is called so.</summary>
    static IReadOnlyList<string>? FindPlaces(AuthorsFiles files, string id) =>
        !id.Contains('/') && files.PlacesWith(id) is { Count: > 0 } places ? places : null;

    /// <summary>False if no table means it by this word.</summary>
    static bool Change(AuthorsFiles files, NewName name)
    {
        // A region with its place is never anything else.
        var others = name.Old.Contains('/') ? null : new OtherWords(files, name);
        return files.ChangeAll(table =>
        {
            others?.ChangeSeen(table);
            name.Change(table, others is null ? null : others.Include);
        }) > 0;
    }

    static bool IsStory(JsonPart entry) => entry["mActions"] is not null || entry["QuestStageMap"] is not null;

    internal static string? Refuse(AuthorsFiles files, NewName name, bool isTaken) =>
        !ID().IsMatch(name.New) || !AuthorsFiles.IsID(name.New) ? $"'{name.New}' is no id: small letters, digits and hyphens make one"
        : name.Old.Contains('/') != name.New.Contains('/') ? "a region is named with its place, 'linjiang/ferry', before and after"
        : isTaken || name.New.Split('/') is [var place, var region] && files.PlacesWith(region).Contains(place)
            ? files.WhyTaken(name.New)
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
        var table = new JsonText(PlainData.ReadFile(file));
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
