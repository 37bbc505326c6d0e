using System.Text.RegularExpressions;
using Songfeng.Panels;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks the parts that panels ask for by name, as in row["NameText"]: what a class names must be in its file, or in a
/// frame of it. A class that several panels share may name what only some of them have.
/// </summary>
sealed partial class AskedParts
{
    readonly Build build;
    readonly ILookup<string, Part> parts;

    /// <summary>The names of all parts there are, for cells that are filled by a class without a panel.</summary>
    readonly HashSet<string> names = [];

    public AskedParts(Build build)
    {
        this.build = build;
        parts = build.Sources.Where(file => file.Path.StartsWith("../src/Panels/", StringComparison.Ordinal)).SelectMany(FindIn).ToLookup(part => part.Class);
    }

    sealed record Part(string Class, string Name, Source File, int At)
    {
        /// <summary>The panels in which it was looked for.</summary>
        public HashSet<string> Panels { get; } = [];
        public bool IsThere { get; set; }
    }

    static IEnumerable<Part> FindIn(Source file)
    {
        string name = "";
        foreach (Match found in ClassOrPart().Matches(file.Code))
            if (found.Groups["class"].Success)
                name = found.Groups["class"].Value;
            else
                yield return new(name, found.Groups["part"].Value, file, found.Index);
    }

    /// <summary>Looks into a panel that has been made from this file.</summary>
    public void LookInto(Node node, string panel)
    {
        names.Add(node.Name);
        foreach (var component in node.Components)
            for (var type = component.GetType(); type?.Assembly == typeof(PanelBase).Assembly; type = type.BaseType)
                foreach (var part in parts[type.Name.Split('`')[0]])
                {
                    part.Panels.Add(panel);
                    part.IsThere = part.IsThere || NodeSearch.FindChildByBFS(node, part.Name) is not null;
                }
        foreach (var child in node.Children)
            LookInto(child, panel);
    }

    /// <summary>Tells what was in none of the panels. What it is called now is most like it, and nobody asks for it.</summary>
    public void Report()
    {
        var missing = parts.SelectMany(parts => parts).Where(part => !part.IsThere && (part.Panels.Count > 0 || !names.Contains(part.Name))).ToList();
        if (missing.Count == 0)
            return;
        var asked = parts.SelectMany(parts => parts).Select(part => part.Name).ToHashSet();
        foreach (var part in missing)
        {
            var files = FindHomes(part).ToList();
            var idle = files.SelectMany(file => Named().Matches(build.Read(file)).Select(name => (File: file, name.Index, Name: name.Value)))
                .Where(one => !asked.Contains(one.Name)).ToList();
            string? nearest = Spelling.Nearest(part.Name, idle.Select(one => one.Name));
            var (where, at, _) = idle.Find(one => one.Name == nearest);
            where ??= files[0];
            build.Problems.Add(where, Source.LineOf(build.Read(where), at),
                $"there is no part '{part.Name}', for which {part.File.Name}:{part.File.LineOf(part.At)} asks"
                    + (nearest is null ? "" : $"; '{nearest}' is the nearest"));
        }
    }

    /// <summary>All files that it may stand in: those that are in each of its panels.</summary>
    IEnumerable<string> FindHomes(Part part) =>
        part.Panels.Count == 0 ? build.Files("panels", "*.xml")
        : part.Panels.Select(WithFrames).Aggregate((all, others) => all.Intersect(others)).DefaultIfEmpty(part.Panels.First());

    IEnumerable<string> WithFrames(string panel) =>
        Used().Matches(build.Read(panel)).SelectMany(use => WithFrames($"panels/frames/{use.Value}.xml")).Prepend(panel).Distinct();

    [GeneratedRegex("""^\w[\w ]*\b(?:class|struct|record) (?<class>\w+)|(?<=[\w)\]!])\["(?<part>[^"{}]+)"\](?!\?)""", RegexOptions.Multiline)]
    private static partial Regex ClassOrPart();

    [GeneratedRegex("""(?<= name=")[^"{}]+""")]
    private static partial Regex Named();

    [GeneratedRegex("""(?<=<use frame=")[^"{}]+""")]
    private static partial Regex Used();
}
