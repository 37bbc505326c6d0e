using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The name under his feet, and the mark before it: where they stand, and when they are seen.</summary>
partial class RegionPerson
{
    const float NameFadeSeconds = .2f, NameRow = 28, BelowFeet = 34, Toes = 8, MarkRoom = 34, FarAway = 10_000, NameAir = 6;

    /// <summary>Of a name nobody misses so much at its edge.</summary>
    const float Touched = 4;

    Label Name = null!;
    Group nameGroup = null!;
    string name = "";
    bool isNamed;

    /// <summary>In units, as far to both sides as to that of his mark; 0 if none stands under him.</summary>
    public float NameWidth => isNamed ? Name.PreferredWidth + (Mark.Sprite == "" ? 0 : 2 * MarkRoom) : 0;

    public bool IsNameWanted => Name.Text.Length > 0;

    /// <summary>The least stays where names meet.</summary>
    public float NameRank { get; private set; }

    /// <param name="pointer">From the upper left corner of the scene.</param>
    public void RankName(Vector2 pointer) =>
        NameRank = (HasPointer ? 0 : IsChosen ? 1 : IsAsker ? 2 : IsOwn ? 3 : Mark.Sprite != "" ? 4 : 5) + Vector2.Distance(at, pointer) / FarAway;

    /// <summary>So far beside the middle his name would stand.</summary>
    public float NameAside { get; set; }

    /// <summary>So far above its usual place, below his feet.</summary>
    public float NameRise { get; set; }

    float NameTop => at.Y - NameRise;

    /// <summary>By the shorter way.</summary>
    public void SlideNameFrom(SKRect other)
    {
        var name = NameBox;
        NameAside += name.MidX < other.MidX ? MathF.Floor(other.Left - name.Right) : MathF.Ceiling(other.Right - name.Left);
    }

    /// <summary>Where his name would stand, from the upper left corner of the scene, with air beside it: two names aren't one word.</summary>
    public SKRect NameBox => new(NameLeft - NameAir, NameTop, NameRight + NameAir, NameTop + NameRow);

    /// <summary>He stands before him, with his feet in the other's name, or will do so before it could fade.</summary>
    public bool HidesName(RegionPerson behind)
    {
        var next = at + step - behind.step;
        return behind != this
            && Math.Min(at.Y, next.Y) - Height * (Rise + Above) < behind.NameTop + NameRow && Math.Max(at.Y, next.Y) > behind.NameTop + Toes
            && Math.Max(at.X, next.X) + Height * ReachTo(right: true) > behind.NameLeft + Touched
            && Math.Min(at.X, next.X) - Height * ReachTo(right: false) < behind.NameRight - Touched;
    }

    float ReachTo(bool right) => armedRight == right ? Aside : Math.Min(Aside, Shoulder);

    /// <summary>The mark stands before the name: over his head it would seem to belong to whoever stands behind him.</summary>
    float NameLeft => at.X + NameAside - Name.PreferredWidth / 2 - (Mark.Sprite == "" ? 0 : MarkRoom);

    float NameRight => at.X + NameAside + Name.PreferredWidth / 2;

    public void FadeName(bool isSeen)
    {
        float step = Clock.UnscaledDelta / NameFadeSeconds;
        nameGroup.Alpha = Math.Clamp(nameGroup.Alpha + (isSeen ? step : -step), 0, 1);
        nameGroup.BlocksPointer = isSeen;
        // One that can't be read yet needn't walk there.
        float now = Name.Rect.Position.X, most = nameGroup.Alpha < .5f ? FarAway : step * MarkRoom;
        var place = new Vector2(now + Math.Clamp(NameAside - now, -most, most), MathF.Round(NameRise) - BelowFeet);
        if (isSeen && Name.Rect.Position != place)
            Name.Rect.Position = place;
        PlaceMark();
    }

    /// <summary>Before the name; as it fades the mark takes its place.</summary>
    void PlaceMark()
    {
        float x = MathF.Round((Name.Rect.Position.X - (Name.PreferredWidth + MarkRoom) / 2) * nameGroup.Alpha);
        var place = new Vector2(x, Name.Rect.Position.Y + 1);
        if (Mark.Rect.Position != place)
            Mark.Rect.Position = place;
    }

    void ShowName()
    {
        Name.Text = isNamed || HasPointer && !isLeaving ? name : "";
        PlaceMark();
    }
}
