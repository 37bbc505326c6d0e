namespace Songfeng.Engine;

/// <summary>What a layout should know of one rectangle. Negative numbers leave the matter to the rectangle.</summary>
public sealed class LayoutElement : Component
{
    float width = -1, height = -1, minWidth, minHeight, weight;
    bool ignored;

    public float Width { get => width; set => Set(ref width, value); }

    public float Height { get => height; set => Set(ref height, value); }

    public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }

    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }

    /// <summary>Its share of the room that a row or column has left.</summary>
    public float Weight { get => weight; set => Set(ref weight, value); }

    /// <summary>The layout around it leaves it where it is.</summary>
    public bool Ignored
    {
        get => ignored;
        set
        {
            ignored = value;
            Ask();
        }
    }

    void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        Ask();
    }

    void Ask()
    {
        if (Node is RectNode { IsTemplate: false } rect)
            Layout.Ask(rect);
    }
}
