using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The dark veil under the topmost pop-up that blocks. It can leave the message log in the light and in reach.</summary>
public sealed class UIBlocker : Component
{
    static readonly SKColor veil = new(0x851C1712);

    Cover cover = null!;
    bool showsRecord;

    public static UIBlocker Create(Node parent) => new RectNode("PopUpBlocker", parent).Fill().Add<UIBlocker>();

    protected override void OnCreate()
    {
        cover = Node.Add<Cover>();
        cover.Color = veil;
        PanelTemplates.CreatePart<VeilClock>(Node);
    }

    protected override void OnEnable() => Stage.Resized += Measure;

    protected override void OnDisable() => Stage.Resized -= Measure;

    public void Show(bool showRecord)
    {
        showsRecord = showRecord;
        Measure();
    }

    void Measure()
    {
        if (showsRecord && UI.Find(Panel.Record) is { IsOpen: true } record
            && NodeSearch.FindChildByBFS(record.Node, "RecordRoot") is RectNode log)
            cover.SetHoles(log.CanvasBox);
        else
            cover.SetHoles();
    }
}
