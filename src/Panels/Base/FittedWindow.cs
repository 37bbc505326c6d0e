using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// Makes a window as high as what it holds. Its lists and sheets, which take most of its height, stretch with it; what stands
/// at its foot stays there, all else keeps its place below the title. While it is open it only grows, so that nothing comes
/// up under the pointer.
/// </summary>
sealed class FittedWindow(float least) : Component
{
    /// <summary>Parts of the full height: what is higher stretches, and what begins lower belongs to the foot.</summary>
    const float Tall = .66f, Foot = .75f;

    /// <summary>Frames are painted for each size, so there are few of them.</summary>
    const float Step = 48;

    readonly List<ScrollView> views = [];
    float most;
    bool isNew;

    protected override void OnCreate()
    {
        most = Rect.Height;
        Rect.Position += new Vector2(0, most * (1 - Rect.Pivot.Y));
        Rect.Pivot = Rect.Pivot with { Y = 1 };
        Hang(Rect);
        Collect(Rect);
    }

    protected override void OnEnable()
    {
        isNew = true;
        Rect.Height = most;
    }

    protected override void OnLateUpdate()
    {
        if (isNew)
            Layout.SettleNow(Rect);
        float wanted = Math.Min(most, least + MathF.Ceiling((Measure() - least) / Step) * Step);
        if (isNew || wanted > Rect.Height)
            Rect.Height = wanted;
        isNew = false;
    }

    /// <summary>So high the window has to be for all that its lists and sheets hold.</summary>
    float Measure()
    {
        float wanted = least;
        foreach (var view in views)
            if (view.IsLive)
                wanted = Math.Max(wanted, Rect.Height + view.Content.Height - view.Viewport.Height);
        return wanted;
    }

    void Collect(RectNode around)
    {
        foreach (var child in around.Children)
            if (child is RectNode part && StretchesIn(part, around))
            {
                if (part.Get<ScrollView>() is { Vertical: true } view)
                    views.Add(view);
                else
                    Collect(part);
            }
    }

    static bool StretchesIn(RectNode part, RectNode around) =>
        part.AnchorMin.Y != part.AnchorMax.Y || around.Get<BoxLayout>() is not null && part.Get<LayoutElement>() is { Weight: > 0 };

    /// <summary>Parts that fill the window only hold others.</summary>
    void Hang(RectNode around)
    {
        foreach (var child in around.Children)
            if (child is RectNode part)
            {
                float top = part.CanvasBox.Top - Rect.CanvasBox.Top, height = part.Height;
                if (height < most && part.AnchorMin.Y == 1)
                {
                    if (height > most * Tall)
                    {
                        part.AnchorMin = part.AnchorMin with { Y = 0 };
                        part.Height = height;
                    }
                    else if (top > most * Foot)
                    {
                        part.AnchorMin = part.AnchorMax = part.AnchorMin with { Y = 0 };
                        part.Position += new Vector2(0, most);
                    }
                }
                else if (part.Height == most)
                    Hang(part);
            }
    }
}
