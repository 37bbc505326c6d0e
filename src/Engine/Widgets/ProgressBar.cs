namespace Songfeng.Engine;

/// <summary>A bar that fills from the left. Parts: "Fill", and a label if the numbers are to be read.</summary>
public sealed class ProgressBar : Component
{
    float value, most = 1;
    Image? fill;
    Label? numbers;

    /// <summary>The part of the bar that is full, 0 to 1.</summary>
    public float Part => most > 0 ? Math.Clamp(value / most, 0, 1) : 0;

    /// <summary>The picture of the full part.</summary>
    public string? FillPicture
    {
        get => fill?.Sprite;
        set
        {
            Build();
            fill!.Sprite = value;
        }
    }

    /// <summary>Looks like a stroke that the brush has not finished, for work in progress.</summary>
    public void MakeBrushed()
    {
        Build();
        ((Image)Node.Graphic!).Sprite = "ui_brushbar";
        fill!.Sprite = "ui_brushbar_fill";
        fill.Grows = true;
    }

    public void Set(float value, float most = 1)
    {
        if (this.value == value && this.most == most)
            return;
        this.value = value;
        this.most = most;
        Show();
    }

    public void Build()
    {
        if (Node.Get<Graphic>() is null)
            Node.Add(new Image { Sprite = "ui_bar" });
        fill ??= (Node.Find("Fill") ?? new RectNode("Fill", Node) { Index = 0 }.Fill()).GetOrAdd<Image>();
        fill.Sprite ??= "ui_bar_fill";
        numbers ??= Node.GetBelow<Label>();
    }

    protected internal override void OnCreate()
    {
        Build();
        Show();
    }

    protected internal override void OnCopied(CopyMap map)
    {
        fill = map.Of(fill);
        numbers = map.Of(numbers);
    }

    void Show()
    {
        if (fill is not null)
            fill.Fill = Part;
        numbers?.Write($"{value:N0}/{most:N0}");
    }
}
