using System.Reflection;
using System.Text;
using System.Xml;
using System.Xml.Linq;
using Songfeng.Panels;

namespace Songfeng.ContentBuilder;

/// <summary>Makes every panel from its file as the game would: elements, pictures, texts and the fields of its class must all be there.</summary>
public static class PanelStep
{
    public static void Run(Build build)
    {
        Pictures.Source = new Measures();
        var markup = new Markup(frame => build.Read($"panels/frames/{frame}.xml"));
        var names = new HashSet<string>();
        var asked = new AskedParts(build);
        bool areMade = true;
        foreach (string file in build.Files("panels", "*.xml"))
        {
            string xml = build.Read(file), name = Path.GetFileNameWithoutExtension(file);
            bool isFrame = file.StartsWith("panels/frames/", StringComparison.Ordinal);
            // Folders are for people: the game finds a panel by its name.
            build.Pack(isFrame ? file : $"panels/{name}.xml", Encoding.UTF8.GetBytes(xml));
            if (isFrame)
                continue;
            if (!names.Add(name))
                build.Problems.Add(file, null, "there is another panel of this name");
            Log.ErrorLogged += Report;
            try
            {
                Check(markup, name, xml, (line, what) => build.Problems.Add(file, line, what), node => asked.LookInto(node, file));
                FindCopied(build, file, xml);
            }
            catch (Exception e) when (e is MarkupException or IOException)
            {
                build.Problems.Add(Path.GetDirectoryName(file)!, null, e.Message);
                areMade = false;
            }
            Log.ErrorLogged -= Report;

            void Report(string text, string trace) => build.Problems.Add(file, null, text);
        }
        // What a broken file has nobody can tell.
        if (areMade)
            asked.Report();
    }

    static void Check(Markup markup, string name, string xml, Action<int, string> problem, Action<Node> lookInto)
    {
        var node = PanelTemplates.Read(markup, name, xml).Root.Clone();
        if (PanelTemplates.PartOf(name) is { } worker and (PanelBase or IPanelPart))
        {
            if (worker is PanelBase panel)
                CheckKind(name["Panel".Length..], panel, problem);
            node.Add(worker);
            PanelTemplates.BindAll(node, (binding, what) => problem(binding.Line, what));
            FindUnbound(node, problem);
            lookInto(node);
        }
        else
            problem(1, "no class works with this file");
        node.Destroy();
    }

    /// <summary>Tells of a button that says the same as one beside it, or lies on it, as it does where a line was copied.</summary>
    static void FindCopied(Build build, string file, string xml)
    {
        foreach (var around in XDocument.Parse(xml, LoadOptions.SetLineInfo).Descendants())
        {
            // What a question mark tells, its place says.
            Tell(button => (string?)button.Attribute("text") is { Length: > 0 } and not "？" and var text ? text : null, "says the same as");
            Tell(button => (string?)button.Attribute("at") is { } at ? $"{button.Attribute("corner")} {at}" : null, "lies exactly on");

            void Tell(Func<XElement, string?> read, string what)
            {
                foreach (var alike in around.Elements("button").Where(button => read(button) is not null).GroupBy(read))
                    foreach (var again in alike.Skip(1))
                        if ((string?)again.Attribute("name") is var name && ((IXmlLineInfo)again).LineNumber is var line
                            && !Build.IsMeant(Encoding.UTF8.GetBytes(xml), line, $"{name}"))
                            build.Problems.Add(file, line, $"the button {name} {what} {(string?)alike.First().Attribute("name")} beside it", canWait: true);
            }
        }
    }

    /// <summary>Whoever opens it says what its class wants to hear.</summary>
    static void CheckKind(string name, PanelBase panel, Action<int, string> problem)
    {
        if (Panels.Panel.Find(name) is not { } kind)
            problem(1, $"Panel has no line for {name}");
        else if (kind.Needs != panel.Needs)
            problem(1, $"Panel{name} is told {panel.Needs?.Name ?? "nothing"}, but Panel.{name} says {kind.Needs?.Name ?? "nothing"}");
    }

    /// <summary>Fields with a capital are filled by the file, so none may be left bare.</summary>
    static void FindUnbound(Node node, Action<int, string> problem)
    {
        foreach (var part in node.Components)
            if (part is PanelBase or IPanelPart)
                foreach (var field in part.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic))
                    if (char.IsUpper(field.Name[0]) && field.GetValue(part) is null
                        && (field.FieldType.IsAssignableTo(typeof(Node)) || field.FieldType.IsAssignableTo(typeof(Component))))
                        problem(1, $"nothing is bound to {part.GetType().Name}.{field.Name}");
        foreach (var child in node.Children)
            FindUnbound(child, problem);
    }
}
