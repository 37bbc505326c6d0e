using System.Xml;
using System.Xml.Linq;

namespace Songfeng.Engine;

/// <summary>
/// Reads nodes from XML. An element's name says which widget it is, its attributes say where it lies and how it looks.
/// <c>&lt;use frame="..."&gt;</c> puts in a shared piece: <c>{name}</c> stands for an attribute of the use, and what the
/// use holds comes where the piece says <c>&lt;slot/&gt;</c>.
/// </summary>
public sealed class Markup(Func<string, string> readFrame)
{
    readonly Dictionary<string, (XElement Root, string File)> frames = [];

    /// <summary>Every element by its name.</summary>
    public static Dictionary<string, Element> Elements { get; } = new(WidgetElements.All) { ["node"] = new BareElement() };

    /// <summary>Makes the components that belong to no widget, by the name that the attribute "component" gives them.</summary>
    public static Func<string, Component?> ComponentOf { get; set; } = static _ => null;

    /// <summary>What texts that begin with "@" stand for.</summary>
    public static Func<string, string> TextOf { get; set; } = static key => key;

    public static string Text(string value) => value.StartsWith('@') ? TextOf(value[1..]) : value;

    /// <summary>A template of the whole file. <paramref name="rootAttribute"/> sees the root's attributes that no node has.</summary>
    public RectNode Read(string xml, string file, Func<string, string, bool>? rootAttribute = null)
    {
        var root = Parse(xml, file);
        var template = (RectNode)new RectNode((string?)root.Attribute("name") ?? root.Name.LocalName).AsTemplate();
        var reader = new Reader(this, file);
        reader.Fill(template, root, template.Add<Bindings>(), rootAttribute);
        return template;
    }

    static XElement Parse(string xml, string file)
    {
        try
        {
            return XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e)
        {
            throw new MarkupException(file, e.LineNumber, e.Message);
        }
    }

    (XElement Root, string File) Frame(string name)
    {
        if (!frames.TryGetValue(name, out var frame))
            frames[name] = frame = (Parse(readFrame(name), name + ".xml"), name + ".xml");
        return frame;
    }

    /// <summary>A rectangle that only holds others.</summary>
    sealed class BareElement : Element
    {
        public override Component? Create(RectNode node) => null;

        public override bool Set(Component? widget, string attribute, string value) => false;
    }

    /// <summary>One file, or one use of a frame with the attributes and children that it was given.</summary>
    sealed class Reader(Markup markup, string file, XElement? use = null, Reader? user = null)
    {
        public void Fill(RectNode node, XElement xml, Bindings host, Func<string, string, bool>? rootAttribute = null)
        {
            Placement.Begin(node);
            var element = rootAttribute is null || Elements.ContainsKey(xml.Name.LocalName)
                ? Elements.GetValueOrDefault(xml.Name.LocalName) ?? throw Wrong(xml, $"there is no element '{xml.Name.LocalName}'")
                : Elements["node"];
            var widget = element.Create(node);
            var inner = host;
            foreach (var attribute in xml.Attributes())
                Set(node, element, widget, attribute, host, ref inner, rootAttribute);
            AddChildren(node, xml, inner);
            element.Complete(widget);
        }

        void Set(RectNode node, Element element, Component? widget, XAttribute attribute, Bindings host, ref Bindings inner,
            Func<string, string, bool>? rootAttribute)
        {
            string name = attribute.Name.LocalName, value = WithArguments(attribute);
            try
            {
                switch (name)
                {
                    case "name":
                        node.Name = value;
                        break;
                    case "bind":
                        foreach (var field in value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                            host.Add(new(field, node, null, ((IXmlLineInfo)attribute).LineNumber));
                        break;
                    case "component":
                        foreach (var kind in value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                            node.Add(ComponentOf(kind) ?? throw new FormatException($"there is no component '{kind}'"));
                        // What lies below is bound to this component from here on.
                        inner = node.Get<Bindings>() ?? node.Add<Bindings>();
                        break;
                    default:
                        if (!element.Set(widget, name, value) && !Placement.Set(node, name, value) && rootAttribute?.Invoke(name, value) != true)
                            throw new FormatException($"<{attribute.Parent!.Name.LocalName}> has no attribute '{name}'");
                        break;
                }
            }
            catch (FormatException e)
            {
                throw Wrong(attribute, e.Message);
            }
        }

        void AddChildren(RectNode parent, XElement xml, Bindings host)
        {
            foreach (var child in xml.Elements())
                switch (child.Name.LocalName)
                {
                    case "slot":
                        user?.AddChildren(parent, use!, host);
                        break;
                    case "value":
                        host.Add(new(Required(child, "field"), null, Required(child, "is"), ((IXmlLineInfo)child).LineNumber));
                        break;
                    case "use":
                        var (root, name) = markup.Frame(Required(child, "frame"));
                        new Reader(markup, name, child, this).AddChildren(parent, root, host);
                        break;
                    default:
                        Fill(new RectNode(child.Name.LocalName, parent), child, host);
                        break;
                }
        }

        string Required(XElement xml, string attribute) =>
            xml.Attribute(attribute) is { } found ? WithArguments(found) : throw Wrong(xml, $"<{xml.Name.LocalName}> needs '{attribute}'");

        /// <summary>Puts the arguments of the use in place of their names; "{name|otherwise}" may be left out by the use.</summary>
        string WithArguments(XAttribute attribute)
        {
            string text = attribute.Value;
            if (use is null)
                return text;
            for (int open; (open = text.IndexOf('{')) >= 0;)
            {
                int close = text.IndexOf('}', open);
                if (close < 0)
                    throw Wrong(attribute, "a brace is not closed");
                var name = text[(open + 1)..close].Split('|', 2);
                string value = use.Attribute(name[0]) is { } given ? user!.WithArguments(given)
                    : name.Length > 1 ? name[1]
                    : throw Wrong(use, $"the frame needs '{name[0]}'", user!.FileName);
                text = text[..open] + value + text[(close + 1)..];
            }
            return text;
        }

        string FileName => file;

        MarkupException Wrong(XObject at, string what, string? inFile = null) => new(inFile ?? file, at, what);
    }
}
