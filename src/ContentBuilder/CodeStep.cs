using System.Reflection;
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>Checks what code names in the tables: it has to be there, and all of it has to stand in the list of <see cref="IDs"/>.</summary>
static partial class CodeStep
{
    const string List = "../src/Game/Data/IDs.cs";

    static readonly (string Name, string Kind, string ID)[] named =
    [
        .. from constant in typeof(IDs).GetFields()
        select (constant.Name, constant.GetCustomAttribute<NamesAttribute>()!.Kind, (string)constant.GetValue(null)!),
    ];

    public static void Run(Build build)
    {
        foreach (var (name, kind, id) in named)
            if (Known.WhyNot(kind, id) is { } fault)
                build.Problems.Add(List, LineOf(build.Sources, name), fault);
        var ids = Known.Entries.SelectMany(static table => table.Entries).Select(static entry => entry.ID).ToHashSet();
        foreach (var file in build.Sources.Where(static file => file.Path != List && file.Path.Split('/')[2] is "Game" or "Panels"))
            foreach (Match found in OfSeveralWords().Matches(file.Code))
                if (ids.Contains(found.Value))
                    build.Problems.Add(file.Path, file.LineOf(found.Index), $"'{found.Value}' belongs into {List[3..]}, or an author calls it otherwise");
    }

    public static bool Names(string id) => Array.Exists(named, one => one.ID == id);

    /// <summary>Where the game's own code names this; null if it doesn't.</summary>
    public static string? FindUse(string content, string id)
    {
        if (Array.Find(named, one => one.ID == id) is not { Name: { } name })
            return null;
        var use = new Regex($@"\b{nameof(IDs)}\.{name}\b");
        foreach (var file in Source.ReadAll(Path.Combine(content, "..", "src")))
            if (use.Match(file.Code) is { Success: true, Index: var at })
                return $"{file.Path["../".Length..]}:{file.LineOf(at)}";
        return $"{nameof(IDs)}.{name}";
    }

    static int? LineOf(IReadOnlyList<Source> sources, string name) =>
        sources.FirstOrDefault(static file => file.Path == List) is { } list ? list.LineOf(Regex.Match(list.Code, $@"\b{name} = ").Index) : null;

    /// <summary>What is written so can hardly be anything but an id. Pictures are looked up by stories, too.</summary>
    [GeneratedRegex("""//.*|(?<=[\s(,[]")[a-z0-9]+(?:[-_][a-z0-9]+)+(?="(?!\]))""")]
    private static partial Regex OfSeveralWords();
}
