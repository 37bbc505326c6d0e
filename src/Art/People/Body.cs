using Songfeng.Art.Fighters;
using Songfeng.Art.Portraits;
using Songfeng.Art.Portraits.Hair;

namespace Songfeng.Art.People;

/// <summary>
/// Somebody in a pose: a few brush shapes in the dyes of their clothes, with the head of their portrait. (0, 0) is the ground below them,
/// and their <see cref="Stance"/> tells how high the waist is. <see cref="Upper"/> has places of its own, wherever that may be: the belt at
/// y -54, the shoulders at -79, the chin at -90, the mouth at -95, the eyes at -103, the crown at -118; half a head is 9 wide.
/// </summary>
sealed partial class Body
{
    const float Outlined = 1.3f;

    static readonly SKColor boot = Hex("#2B2725"), trousers = Hex("#5A544D"), linen = Hex("#F4EEE0"), mud = Hex("#3F3B36"), leather = Hex("#7A4A33");

    readonly Look look;
    readonly Pose pose;
    readonly Build build;
    readonly Posture posture;
    readonly string cut;
    readonly float wide;
    readonly bool looksRight;

    SKMatrix ground;

    public Body(SKCanvas canvas, Look look, Pose pose, bool looksRight)
    {
        Canvas = canvas;
        this.pose = pose;
        build = new(look);
        this.looksRight = looksRight;
        wide = 1 + (build.Width - 1) * (IsStout ? 1.25f : .7f);
        posture = new(pose, build);
        var face = PartName.Parse(look[PortraitLayer.Face].Sprite ?? "");
        Old = face is { Age: Ageing.Old };
        IsMuddy = face is { Extra: Faces.Mud };
        cut = PartName.Parse(look[PortraitLayer.Cloth].Sprite ?? "")?.Style ?? "";
        this.look = Feelings.Show(pose.IsAbed || pose.Lean > 60 && !IsTied(look) ? Bareheaded(look) : look, pose.Feels);
    }

    public SKCanvas Canvas { get; }

    public bool Old { get; }

    public bool IsMuddy { get; }

    public void Paint()
    {
        var c = Canvas;
        c.Scale(looksRight ? -build.Tall : build.Tall, build.Tall);
        ground = c.TotalMatrix;
        if (!pose.Aloft)
            Oval(c, 3, 0, pose.Lean > 60 ? 78 : 32, 7, InkC.A(.3f), 4);
        pose.Under?.Invoke(this);
        if (pose.Away)
        {
            PaintBack();
            return;
        }
        pose.Behind?.Invoke(this);
        c.Save();
        c.ClipRect(new(-200, -400, 200, 9)); // no shawl hangs through the water
        Paint(behind: true);
        Broad(pose.X, () => pose.Legs.Paint(this));
        Upper(() =>
        {
            Broad(0, Chest);
            pose.Arms(this);
            Paint(behind: false);
            // Nobody closes his robe over the other side because he turns.
            if (looksRight)
                c.Scale(-1, 1);
            Broad(0, Collar);
        });
        c.Restore();
        pose.Held?.Invoke(this);
    }

    /// <summary>What they hold is beyond them, what is behind them comes last.</summary>
    void PaintBack()
    {
        pose.Held?.Invoke(this);
        Upper(() => pose.Arms(this));
        Broad(pose.X, () => (pose.Legs.Back ?? pose.Legs.Paint)(this));
        Upper(() =>
        {
            Broad(0, Chest);
            Broad(0, Mantle);
            Head(() => Heads.PaintNape(Canvas, look, Heads.Scale, Posture.Shoulders - build.Neck));
            Beam(Canvas, "-10,-85 0,-83 10,-85", 6.4f, 4.2f, build.Trim, .05f, .05f); // the neck ends in it, and hair falls over it
            Head(() => Heads.PaintHairBehind(Canvas, look, Heads.Scale, Posture.Shoulders - build.Neck));
        });
        pose.Behind?.Invoke(this);
    }

    /// <summary>Around this middle, as wide as they are; what they hold stays as it is.</summary>
    void Broad(float x, Action draw)
    {
        Canvas.Save();
        Canvas.Translate(x, 0);
        Canvas.Scale(wide, 1);
        draw();
        Canvas.Restore();
    }

    /// <summary>Draws what bends with the upper body; places are those of somebody who stands straight.</summary>
    public void Upper(Action draw)
    {
        Canvas.Save();
        Canvas.SetMatrix(ground.PreConcat(posture.Upper));
        draw();
        Canvas.Restore();
    }

    /// <summary>Draws what stands on the ground, though it belongs to the arms.</summary>
    public void Ground(Action draw)
    {
        Canvas.Save();
        Canvas.SetMatrix(ground);
        draw();
        Canvas.Restore();
    }

    void Paint(bool behind) => Head(() => Heads.Paint(Canvas, look, Heads.Scale, Posture.Shoulders - build.Neck, behind));

    /// <summary>Draws what nods with the head: a hat, a cloth before the mouth. Places are those of <see cref="Upper"/>.</summary>
    public void Head(Action draw)
    {
        Canvas.Save();
        Canvas.SetMatrix(ground.PreConcat(posture.Head));
        draw();
        Canvas.Restore();
    }

    /// <summary>Where they will be painted, from the ground below.</summary>
    public SKPoint Eyes => looksRight ? new(-posture.Eyes.X, posture.Eyes.Y) : posture.Eyes;

    static bool IsTied(Look look) => PartName.Parse(look[PortraitLayer.ForeHair].Sprite ?? "") is { Style: "scarf" or "wrap" or "kerchief" };

    /// <summary>Nobody wears a hat or a scarf in bed.</summary>
    public static Look Bareheaded(Look look)
    {
        if (PartName.Parse(look[PortraitLayer.ForeHair].Sprite ?? "") is not
            { Style: "hat" or "cap" or "fur" or "veil" or "official" or "scarf" or "wrap" or "hood" or "kerchief" } hat)
            return look;
        var bare = Under(hat with { Style = hat.Woman ? "bun" : "knot" }, look);
        bare[PortraitLayer.MiddleHair] = bare[PortraitLayer.BackHair] = default;
        return bare;
    }

    /// <summary>In a hat of straw that keeps off the rain; what hangs down of their hair is seen below it.</summary>
    public static Look Hatted(Look look) => PartName.Parse(look[PortraitLayer.ForeHair].Sprite ?? "") is { Style: not "hat" } hair
        ? Under(hair with { Style = "hat", Extra = hair.Style == HairBrush.Bald ? hair.Style : "" }, Bareheaded(look)) : look;

    bool IsUnderHat => PartName.Parse(look[PortraitLayer.ForeHair].Sprite ?? "") is { Style: "hat" };

    static Look Under(PartName hair, Look look)
    {
        var combed = new Look();
        foreach (var layer in PortraitLayers.Order)
            combed[layer] = look[layer];
        combed[PortraitLayer.ForeHair] = new(hair.ToString());
        return combed;
    }

    public SKColor Skin => build.Skin;

    public SKColor Robe => IsMuddy ? Mix(build.Robe, mud, .55f) : build.Robe;

    /// <summary>Oiled, and dyed to go with the clothes: of ten umbrellas in the rain not all are red.</summary>
    public SKColor Paper => Mix(Hex("#CF8A4A"), build.Trim, .6f);

    public void Shape(string points, SKColor colour, float line = Outlined)
    {
        using var shape = Sp(points, closed: true);
        Dye(shape, colour);
        Contour(Canvas, shape, line, Edge(colour), Light);
    }

    void Dye(SKPath shape, SKColor colour) => Wash(Canvas, shape, colour, .45f, 6, .3f, light: new(Light.X * 3, Light.Y * 3));

    /// <summary>Ink that has taken a little of what it runs around.</summary>
    static SKColor Edge(SKColor colour) => Mix(InkC, colour, .14f);

    SKPoint Light => LightOn(Canvas);

    /// <summary>A long round thing of even width: sleeves, legs, poles.</summary>
    public void Limb(string line, float width, SKColor colour)
    {
        Line(Canvas, line, width + 3, InkC, .02f, .05f, 3, .3f);
        Line(Canvas, line, width, colour, .02f, .05f, 3, .3f);
    }

    public void Pole(string line, SKColor? wood = null) => Limb(line, 3.6f, wood ?? Hex("#A98A5A"));

    /// <summary>From the hand to the point.</summary>
    public void Blade(string line, float width, float hilt)
    {
        Beam(Canvas, line, width + 3, width, Hex("#C9D1D2"), .02f, .3f);
        using var path = Sp(line);
        using var measure = new SKPathMeasure(path, forceClosed: false);
        measure.GetPositionAndTangent(8, out var guard, out var along);
        Line(Canvas, [guard.X - along.Y * hilt, guard.Y + along.X * hilt, guard.X + along.Y * hilt, guard.Y - along.X * hilt], 5, InkC, 0, 0);
        Line(Canvas, [guard.X - along.X * 16, guard.Y - along.Y * 16, guard.X, guard.Y], 5, InkC, 0, 0);
    }

    public void Steam(float x, float y, SKColor colour)
    {
        for (int i = 0; i < 3; i++)
            Line(Canvas, [x - 7 + i * 7, y, x - 12 + i * 8, y - 10, x - 3 + i * 6, y - 21], 4, colour.A(.85f), .3f, .6f, i, .35f, 1);
    }
}
