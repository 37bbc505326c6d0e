using System.Text;

namespace Songfeng.Panels;

/// <summary>The panels' files, read when a panel is first wanted, and the classes that work with them.</summary>
public static class PanelTemplates
{
    public readonly record struct Template(RectNode Root, PanelSettings Settings);

    static PanelTemplates()
    {
        Markup.TextOf = Texts.GetText;
        Markup.ComponentOf = PartOf;
    }

    static readonly Dictionary<PanelKeyBase, Template> read = [];
    static readonly Dictionary<string, RectNode> parts = [];
    static Markup markup = ReadFrames();

    /// <summary>Panels are read anew, with their texts: authors have changed them.</summary>
    public static void Forget()
    {
        read.Clear();
        parts.Clear();
        markup = ReadFrames();
    }

    static Markup ReadFrames() => new(static frame =>
        ReadFile($"panels/frames/{frame}.xml") ?? throw new FormatException($"there is no frame '{frame}'"));

    /// <summary>A new panel of this kind, not yet initialised; null, and one line in the log, if that fails.</summary>
    public static PanelBase? Create(PanelKeyBase kind, Node parent)
    {
        try
        {
            if (!read.TryGetValue(kind, out var template))
                read[kind] = template = Read(markup, $"Panel{kind}",
                    ReadFile($"panels/Panel{kind}.xml") ?? throw new FileNotFoundException($"Panel{kind}.xml"));
            var node = template.Root.Clone(parent);
            var panel = node.Add((PanelBase)PartOf($"Panel{kind}")!);
            panel.Settings = template.Settings;
            panel.Kind = kind;
            BindAll(node, static (b, what) => Log.ErrorOnce($"line {b.Line}: {what}"));
            return panel;
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"The panel {kind} cannot be made", e);
            return null;
        }
    }

    /// <summary>A part that has a file of its own, so that a panel makes it when it first needs it.</summary>
    public static T CreatePart<T>(Node parent) where T : Component, IPanelPart, new()
    {
        string name = typeof(T).Name;
        if (!parts.TryGetValue(name, out var template))
            parts[name] = template = Read(markup, name, ReadFile($"panels/{name}.xml") ?? throw new FileNotFoundException($"{name}.xml")).Root;
        var part = template.Clone(parent).Add<T>();
        BindAll(part.Node, static (b, what) => Log.ErrorOnce($"line {b.Line}: {what}"));
        return part;
    }

    /// <summary>Panels and parts of panels are found by the names of their classes.</summary>
    public static Component? PartOf(string name) =>
        Find(name) is { } type && typeof(Component).IsAssignableFrom(type) ? (Component)Activator.CreateInstance(type)! : null;

    static Type? Find(string name) => Type.GetType($"{typeof(PanelBase).Namespace}.{name}");

    public static Template Read(Markup markup, string name, string xml)
    {
        var settings = new PanelSettings();
        var root = markup.Read(xml, name + ".xml", settings.Set);
        root.Name = name;
        root.Fill();
        return new(root, settings);
    }

    /// <summary>Gives every component that asked for parts its parts.</summary>
    public static void BindAll(Node node, Action<Bindings.Binding, string> problem)
    {
        if (node.Get<Bindings>() is { } bindings && HostOf(node) is { } host)
            bindings.Apply(host, problem);
        foreach (var child in node.Children)
            BindAll(child, problem);

        static Component? HostOf(Node node)
        {
            Component? last = null;
            foreach (var c in node.Components)
                if (c is PanelBase or IPanelPart)
                    last = c;
            return last;
        }
    }

    static string? ReadFile(string file) => Package.Read(file) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
}

/// <summary>A component inside a panel that takes parts of the file into its own fields.</summary>
public interface IPanelPart;
