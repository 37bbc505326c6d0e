using System.Text;

namespace Songfeng.Game.Ui;

/// <summary>The panels' files, read when a panel is first wanted, and the classes that work with them.</summary>
public static class PanelTemplates
{
    public readonly record struct Template(RectNode Root, PanelSettings Settings);

    static readonly Dictionary<PanelEnum, Template> read = [];
    static readonly Markup markup = new(static frame => ReadFile($"panels/frames/{frame}.xml") ?? throw new FormatException($"there is no frame '{frame}'"));

    /// <summary>The class of each kind. A kind without one cannot be opened.</summary>
    public static Dictionary<PanelEnum, Func<PanelBase>> Classes { get; } = [];

    /// <summary>A new panel of this kind, not yet initialised; null, and one line in the log, if there is none.</summary>
    public static PanelBase? Create(PanelEnum kind, Node parent)
    {
        if (!Classes.TryGetValue(kind, out var make))
        {
            Log.ErrorOnce($"Nothing can open the panel {kind} yet.");
            return null;
        }
        try
        {
            if (!read.TryGetValue(kind, out var template))
                read[kind] = template = Read(markup, $"Panel{kind}", ReadFile($"panels/Panel{kind}.xml") ?? throw new FileNotFoundException($"Panel{kind}.xml"));
            var node = template.Root.Clone(parent);
            var panel = node.Add(make());
            (panel.Settings, panel.panelEnum) = (template.Settings, kind);
            BindAll(node, static (b, what) => Log.ErrorOnce($"line {b.Line}: {what}"));
            return panel;
        }
        catch (Exception e)
        {
            Log.ErrorOnce($"The panel {kind} cannot be made", e);
            return null;
        }
    }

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
