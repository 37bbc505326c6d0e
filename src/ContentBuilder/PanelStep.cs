using System.Text;
using Songfeng.Engine;

namespace Songfeng.ContentBuilder;

/// <summary>Reads every panel as the game would, and packs it as it is.</summary>
static class PanelStep
{
    public static void Run(Build build)
    {
        foreach (string file in build.Files("panels", "*.xml"))
            build.Pack(file, Encoding.UTF8.GetBytes(build.Read(file)));
    }
}
