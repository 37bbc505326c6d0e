using System.IO.Enumeration;
using System.Text.RegularExpressions;

namespace Songfeng.Playtest.Drive;

/// <summary>Finds what a script names, and says what was there instead.</summary>
static partial class Finder
{
    const int MostNames = 80;

    /// <summary>The open panel, the last one opened if there are several.</summary>
    public static Node? Panel(string name) => OpenPanels().LastOrDefault(p => p.Name == "Panel" + name);

    /// <summary>
    /// "Panel/Name" or "Panel/Path/Name" as the panel's code looks for it: first the parts that are bound to a field,
    /// then the nearest node of that name. "Name[2]" is the third node inside.
    /// </summary>
    public static RectNode Find(string path)
    {
        int cut = path.IndexOf('/');
        string panel = cut < 0 ? path : path[..cut];
        var found = Panel(panel) ?? throw new StepException($"'{panel}' is not open. Open: {List(OpenPanels().Select(p => p.Name[5..]))}");
        if (cut < 0)
            return (RectNode)found;
        foreach (string part in Parts().Split(path[(cut + 1)..]).Where(p => p.Trim('/') != ""))
        {
            var inside = found;
            found = int.TryParse(part, out int index)
                ? index < inside.Children.Length ? inside.Children[index] : null
                : Bound(inside, part.Trim('/')) ?? NodeSearch.FindChildByBFS(inside, part.Trim('/'));
            if (found is null)
                throw new StepException($"There is no '{part.Trim('/')}' in '{inside.Name}'. It holds: {Contents(inside)}");
        }
        return found as RectNode ?? throw new StepException($"'{path}' has no place on the screen.");
    }

    /// <summary>The nearest label inside with this text; "*" stands for anything.</summary>
    public static Node? Showing(Node inside, string text) =>
        Nodes(inside).FirstOrDefault(n => FileSystemName.MatchesSimpleExpression(text, Text(n), ignoreCase: false));

    /// <summary>All that can be used, those with words first.</summary>
    public static Node[] Buttons(Node inside, bool lastFirst = false)
    {
        var buttons = Nodes(inside).Where(n => n.Get<Button>() is { IsUsable: true });
        return [.. (lastFirst ? buttons.Reverse() : buttons).OrderBy(n => Nodes(n).All(part => Text(part) == ""))];
    }

    /// <summary>What can be chosen of a list, in its order. A row that was scrolled halfway out can't be clicked.</summary>
    public static Node[] Choices(Node inside) => [.. Nodes(inside).Where(static n => n.Get<Toggle>() is { IsUsable: true } toggle && IsSeen(toggle.Rect))];

    static bool IsSeen(RectNode part) => Stage.Hit(new(part.CanvasBox.MidX, part.CanvasBox.MidY))?.Node.IsBelow(part) == true;

    public static string Texts(Node inside) =>
        List(Nodes(inside).Select(Text).Where(t => t != "").Select(t => $"'{t}'"));

    public static string Text(Node node) =>
        node.Get<Label>() is not { IsLive: true } label ? "" : label.Rich ? Tags().Replace(label.Text, "") : label.Text;

    static Node? Bound(Node inside, string field)
    {
        if (inside.Get<Bindings>() is { } bindings)
            foreach (var binding in bindings.All)
                if (binding.Field == field)
                    return binding.Target;
        return null;
    }

    static IEnumerable<Node> OpenPanels() => Nodes(Stage.Root).Where(n => n.Get<PanelBase>() is { IsOpen: true });

    static string Contents(Node node) => List(Nodes(node).Skip(1).Select(n => n.Name).Distinct());

    static string List(IEnumerable<string> names)
    {
        string[] first = [.. names.Take(MostNames + 1)];
        return first.Length == 0 ? "nothing" : string.Join(", ", first.Take(MostNames)) + (first.Length > MostNames ? ", ..." : "");
    }

    /// <summary>The node and all live ones below it, nearest first.</summary>
    static IEnumerable<Node> Nodes(Node top)
    {
        var row = new Queue<Node>([top]);
        while (row.TryDequeue(out var node))
        {
            if (!node.IsLive)
                continue;
            yield return node;
            foreach (var child in node.Children.ToArray())
                row.Enqueue(child);
        }
    }

    [GeneratedRegex(@"\[(\d+)\]")]
    private static partial Regex Parts();

    [GeneratedRegex("<[^<>]*>")]
    private static partial Regex Tags();
}
