using System.Text;
using Songfeng.Art;
using Songfeng.Engine;
using Songfeng.Game.Ui;

namespace Songfeng.ContentBuilder;

/// <summary>Makes every panel from its file as the game would: elements, pictures, texts and the fields of its class must all be there.</summary>
static class PanelStep
{
    public static void Run(Build build)
    {
        Pictures.Source = new Measures();
        var markup = new Markup(frame => build.Read($"panels/frames/{frame}.xml"));
        foreach (string file in build.Files("panels", "*.xml"))
        {
            string xml = build.Read(file);
            build.Pack(file, Encoding.UTF8.GetBytes(xml));
            if (file.StartsWith("panels/frames/", StringComparison.Ordinal))
                continue;
            Log.ErrorLogged += Report;
            try
            {
                Check(markup, Path.GetFileNameWithoutExtension(file), xml, (line, what) => build.Problems.Add(file, line, what));
            }
            catch (Exception e) when (e is MarkupException or IOException)
            {
                build.Problems.Add(Path.GetDirectoryName(file)!, null, e.Message);
            }
            Log.ErrorLogged -= Report;

            void Report(string text, string trace) => build.Problems.Add(file, null, text);
        }
    }

    static void Check(Markup markup, string name, string xml, Action<int, string> problem)
    {
        var node = PanelTemplates.Read(markup, name, xml).Root.Clone();
        if (Enum.TryParse<PanelEnum>(name["Panel".Length..], out var kind) && PanelTemplates.ClassOf(kind) is { } type)
        {
            node.Add((PanelBase)Activator.CreateInstance(type)!);
            PanelTemplates.BindAll(node, (binding, what) => problem(binding.Line, what));
        }
        else
            problem(1, "no class works with this panel");
        node.Destroy();
    }

    /// <summary>Knows all pictures and paints none.</summary>
    sealed class Measures : IPictureSource
    {
        public IEnumerable<string> Names => Painter.Names;

        public PictureSize? Find(string name) =>
            Painter.Find(name) is { } i ? new(i.Width, i.Height, i.Bleed, i.AnySize) : null;

        public SkiaSharp.SKImage Paint(string name, float width, float height, float scale) => throw new NotSupportedException();
    }
}
