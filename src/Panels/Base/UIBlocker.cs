using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The dark veil under the topmost pop-up that blocks.</summary>
public sealed class UIBlocker : Component
{
    static readonly SKColor veil = new(0x851C1712);

    public static UIBlocker Create(Node parent) => new RectNode("PopUpBlocker", parent).Fill().Add<UIBlocker>();

    protected override void OnCreate()
    {
        Node.Add<Cover>().Color = veil;
        PanelTemplates.CreatePart<VeilClock>(Node);
    }
}
