using System.Numerics;

namespace Songfeng.Engine;

/// <summary>A bead on a line that stands for a number. Parts: "Fill", "Handle".</summary>
public sealed class Slider : Selectable, IDrag
{
    const float HandleSize = 34;

    float min, max = 1, value;
    bool whole;
    RectNode? fill, handle;

    public Signal<float> ValueChanged { get; private set; } = new();

    public float Value { get => value; set => Set(value, notify: true); }

    /// <summary>Moving a bound takes the value along.</summary>
    public float Min
    {
        get => min;
        set
        {
            min = value;
            Set(this.value, notify: true);
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Set(this.value, notify: true);
        }
    }

    public bool WholeNumbers
    {
        get => whole;
        set
        {
            whole = value;
            Set(this.value, notify: true);
        }
    }

    public void SetQuietly(float value) => Set(value, notify: false);

    public override void Build()
    {
        base.Build();
        if (Node.Graphic is Image { Sprite: "" } track)
            track.Sprite = "ui_slider_track";
        if (Node.Find("Fill") is null)
            new RectNode("Fill", Node).Fill().Add(new Image { Sprite = "ui_slider_fill" });
        if (Node.Find("Handle") is null)
            new RectNode("Handle", Node) { SizeDelta = new(HandleSize) }.Add<Image>().TakesPointer = true; // also where it stands out at the ends
        fill = Node.Find("Fill") as RectNode;
        handle = Node.Find("Handle") as RectNode;
        Place();
    }

    public override void OnPointerDown(in PointerEvent e)
    {
        base.OnPointerDown(e);
        Follow(e);
    }

    public void OnDrag(in PointerEvent e) => Follow(e);

    public override bool OnKey(in InputEvent e)
    {
        int way = e is not { Kind: InputKind.KeyDown } ? 0 : e.Key == Key.Left ? -1 : e.Key == Key.Right ? 1 : 0;
        if (way == 0 || !IsUsable)
            return false;
        Value += way * (whole ? 1 : (max - min) / 20);
        return true;
    }

    protected override Image? Picture => handle?.Graphic as Image;

    protected internal override void OnCopied(CopyMap map)
    {
        ValueChanged = ValueChanged.Copy(map);
        fill = map.Of(fill);
        handle = map.Of(handle);
    }

    void Follow(in PointerEvent e)
    {
        if (e.Button != PointerButton.Left || !IsUsable || Rect.Width <= 0)
            return;
        Value = min + Math.Clamp(Rect.FromCorner(e.Point).X / Rect.Width, 0, 1) * (max - min);
    }

    void Set(float wanted, bool notify)
    {
        wanted = Math.Clamp(whole ? MathF.Round(wanted) : wanted, min, Math.Max(min, max));
        if (value == wanted)
        {
            Place();
            return;
        }
        value = wanted;
        Place();
        if (notify)
            ValueChanged.Raise(value);
    }

    void Place()
    {
        float part = max > min ? (value - min) / (max - min) : 0;
        if (fill?.Graphic is Image image)
            image.Fill = part;
        if (handle is not null)
            handle.AnchorMin = handle.AnchorMax = new Vector2(part, .5f);
    }
}
