using Songfeng.Art.Fighters;
using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>
/// Somebody in a pose: a few brush shapes in the dyes of their clothes, with the head of their portrait. (0, 0) is the ground below them;
/// who stands has the waist at y -54, the shoulders at -79 and the mouth at -94.
/// </summary>
sealed class Body
{
    const float HeadScale = .158f, Shoulders = -79, Waist = -54;

    static readonly SKColor boot = Hex("#2B2725"), trousers = Hex("#5A544D"), linen = Hex("#F4EEE0"), mud = Hex("#3F3B36");

    readonly Look look;
    readonly Pose pose;
    readonly Build build;
    readonly string cut;
    readonly float wide, tall;
    readonly bool looksRight, isMuddy;

    SKMatrix ground;

    public Body(SKCanvas canvas, Look look, Pose pose, bool looksRight)
    {
        Canvas = canvas;
        this.pose = pose;
        build = new(look);
        this.looksRight = looksRight;
        wide = 1 + (build.Width - 1) * .7f;
        tall = 1 + (build.Tall - 1) * 1.3f;
        var face = PartName.Parse(look[PortraitLayer.Face].Sprite ?? "");
        Old = face is { Age: Ageing.Old };
        isMuddy = face is { Extra: Faces.Mud };
        cut = PartName.Parse(look[PortraitLayer.Cloth].Sprite ?? "")?.Style ?? "";
        this.look = pose.Asleep ? Asleep(look, pose.Lean > 60) : look;
    }

    public SKCanvas Canvas { get; }

    public bool Old { get; }

    public void Paint()
    {
        var c = Canvas;
        c.Scale(looksRight ? -1 : 1, tall);
        ground = c.TotalMatrix;
        Oval(c, 3, 0, 32, 7, InkC.A(.3f), 4);
        if (pose.Away)
        {
            PaintBack();
            return;
        }
        pose.Behind?.Invoke(this);
        Upper(() => Head(behind: true));
        Broad(pose.X, () => (pose.Legs ?? Stand)(this));
        Upper(() =>
        {
            Broad(0, Chest);
            pose.Arms(this);
            Head(behind: false);
            // Nobody closes his robe over the other side because he turns.
            if (looksRight)
                c.Scale(-1, 1);
            Broad(0, Collar);
        });
        pose.Held?.Invoke(this);
    }

    /// <summary>What they hold is beyond them, what is behind them comes last.</summary>
    void PaintBack()
    {
        pose.Held?.Invoke(this);
        Upper(() => pose.Arms(this));
        Broad(pose.X, () => (pose.Legs ?? Stand)(this));
        Upper(() =>
        {
            Broad(0, Chest);
            Line(Canvas, "-10,-85 0,-83 10,-85", 6.4f, InkC, .05f, .05f);
            Line(Canvas, "-10,-85 0,-83 10,-85", 4.2f, build.Trim, .05f, .05f);
            OnNeck(() => Heads.PaintBack(Canvas, look, HeadScale, Shoulders));
        });
        pose.Behind?.Invoke(this);
    }

    /// <summary>As wide as they are; what they hold stays as it is.</summary>
    void Broad(float x, Action draw)
    {
        Canvas.Save();
        Canvas.Translate(x, 0);
        Canvas.Scale(wide, 1);
        Canvas.Translate(-x, 0);
        draw();
        Canvas.Restore();
    }

    /// <summary>Draws what bends with the upper body; places are those of somebody who stands straight.</summary>
    public void Upper(Action draw)
    {
        Canvas.Save();
        Canvas.Translate(pose.X, Waist + pose.Down);
        Canvas.RotateDegrees(-pose.Lean - (pose.Lean is > -10 and < 30 ? build.Stoop : 0));
        Canvas.Translate(0, -Waist);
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

    void Head(bool behind) => OnNeck(() => Heads.Paint(Canvas, look, HeadScale, Shoulders, behind));

    void OnNeck(Action draw)
    {
        Canvas.Save();
        Canvas.Translate(0, Shoulders);
        Canvas.RotateDegrees(-pose.Nod);
        Canvas.Scale(pose.Averted ? -1 : 1, 1 / tall);
        Canvas.Translate(0, -Shoulders);
        draw();
        Canvas.Restore();
    }

    /// <summary>The same person with closed eyes; in bed also without a hat.</summary>
    static Look Asleep(Look look, bool inBed)
    {
        var asleep = new Look();
        foreach (var layer in PortraitLayers.Order)
        {
            asleep[layer] = look[layer];
            if (PartName.Parse(look[layer].Sprite ?? "") is not { } name)
                continue;
            if (layer is PortraitLayer.LEye or PortraitLayer.REye && name.Style is not ("blind" or "patch"))
                asleep[layer] = look[layer] with { Sprite = (name with { Style = "smile" }).ToString() };
            bool hair = layer is PortraitLayer.ForeHair or PortraitLayer.MiddleHair or PortraitLayer.BackHair;
            if (inBed && hair && name.Style is "hat" or "fur" or "veil" or "official")
                asleep[layer] = layer == PortraitLayer.ForeHair ? new((name with { Style = name.Woman ? "bun" : "knot" }).ToString()) : default;
        }
        return asleep;
    }

    static void Stand(Body b)
    {
        if (b.Long)
        {
            b.Feet(9, -1);
            b.Skirt("-13,-56! -23,-30 -26,-3! -10,2 10,2 27,-3! 24,-30 12,-56!", -48, -5);
            return;
        }
        foreach (int side in (int[])[-1, 1])
            b.Limb($"{side * 7},-30 {side * 8},-6", 11, trousers);
        b.Feet(8, -3);
        b.Skirt("-14,-56! -21,-34 -24,-13! -8,-8 8,-8 25,-13! 22,-34 13,-56!", -48, -14);
    }

    /// <summary>On the way, with this foot ahead: 1 the near one, -1 the far one.</summary>
    public void Stride(int ahead)
    {
        if (Long)
        {
            Limb(P($"{-14 * ahead + 2},-2 {-14 * ahead - 8},-1"), 7.5f, boot);
            Limb(P($"{13 * ahead + 4},-3 {13 * ahead - 6},-3"), 7.5f, boot);
            Skirt(ahead > 0 ? "-13,-56! -26,-30 -32,-5! -12,1 8,-2 24,-6! 23,-30 12,-56!" : "-13,-56! -23,-30 -25,-6! -8,-1 12,2 33,-4! 26,-30 12,-56!",
                -48, -6);
            return;
        }
        Limb("4,-32 16,-20 20,-7", 11, Mix(trousers, InkC, ahead > 0 ? .2f : 0));
        Limb("22,-5 14,-2", 7.5f, boot);
        Limb("-4,-32 -14,-20 -16,-6", 11, Mix(trousers, InkC, ahead > 0 ? 0 : .2f));
        Limb("-14,-4 -25,-3", 7.5f, boot);
        Skirt("-14,-56! -24,-34 -29,-15! -10,-9 8,-10 28,-15! 23,-34 13,-56!", -48, -15);
    }

    /// <summary>On something knee-high; the waist is 20 lower.</summary>
    public void Sit()
    {
        Feet(10, -2);
        if (!Long)
            foreach (int side in (int[])[-1, 1])
                Limb($"{side * 12},-18 {side * 11},-6", 11, trousers);
        Skirt(Long
            ? "-13,-36! -27,-30 -31,-14 -28,-3! -8,1 10,1 29,-3! 31,-14 26,-30 12,-36!"
            : "-13,-36! -27,-31 -31,-18 -26,-11! -3,-9 3,-9 26,-11! 31,-18 26,-31 12,-36!",
            -28, -12);
        Line(Canvas, "-27,-27 -16,-31 -6,-27", 1.9f, InkC.A(.5f), .2f, .5f);
        Line(Canvas, "27,-27 16,-31 6,-27", 1.9f, InkC.A(.5f), .2f, .5f);
    }

    /// <summary>With crossed legs; the waist is 38 lower.</summary>
    public void Cross()
    {
        Skirt("-13,-19! -32,-14 -44,-4 -30,3 0,2 30,3 44,-4 32,-14 12,-19!", -14, -1);
        Line(Canvas, "-38,-4 -14,-8 8,-1", 2, InkC.A(.6f), .2f, .4f);
        Line(Canvas, "38,-4 16,-8 2,-5", 2, InkC.A(.6f), .2f, .4f);
    }

    /// <summary>On the heels, or crouching; the waist is 28 lower.</summary>
    public void Kneel()
    {
        Limb("14,-6 28,-2", 9, boot);
        Skirt("-13,-29! -29,-20 -32,-4 -22,2! 16,3! 29,-3 24,-18 12,-29!", -22, -2);
        Line(Canvas, "-28,-8 -12,-14 8,-6", 2, InkC.A(.55f), .2f, .4f);
    }

    /// <summary>On the soles, with the knees drawn up; the waist is 30 lower.</summary>
    public void Squat()
    {
        Feet(13, -1);
        Skirt("-12,-26! -22,-34 -33,-29 -33,-12 -27,-4! -6,-5 6,-5 27,-4! 34,-12 33,-29 22,-34 12,-26!", -22, -5);
        Line(Canvas, "-31,-25 -22,-30 -14,-22 -12,-8", 2, InkC.A(.55f), .2f, .4f);
        Line(Canvas, "31,-25 22,-30 14,-22 12,-8", 2, InkC.A(.55f), .2f, .4f);
    }

    /// <summary>On the bare ground, the legs somewhere ahead; the waist is 38 lower.</summary>
    public void Sprawl()
    {
        Limb("-52,-5 -58,-13", 8, boot);
        Limb("-30,0 -42,-2", 8, boot);
        Skirt("-13,-17! -30,-19 -48,-13 -53,-2! -34,3 4,3 28,2! 28,-9 12,-17!", -13, 0);
        Line(Canvas, "-46,-8 -24,-12 0,-8", 2, InkC.A(.55f), .2f, .4f);
    }

    /// <summary>Feet apart, knees bent; the waist is 8 lower.</summary>
    public void Lunge()
    {
        Limb("-8,-42 -28,-30 -27,-7", 12, trousers);
        Limb("8,-42 22,-24 34,-6", 12, trousers);
        Limb("-26,-4 -37,-2", 8, boot);
        Limb("35,-4 26,-2", 8, boot);
        Skirt("-14,-48! -28,-34 -33,-20! -10,-22 0,-16! 14,-18 28,-12! 24,-30 13,-48!", -40, -20);
    }

    bool Long => build.Woman && cut is not ("armour" or "strap" or "straw") || cut is "dao" or "official" or "round" or "parallel" or "monk" or "collar";

    void Feet(float apart, float y)
    {
        foreach (int side in (int[])[-1, 1])
            Limb(P($"{side * apart + 2},{y - 1} {side * apart - 8},{y + 1}"), 7.5f, boot);
    }

    void Skirt(string points, float top, float hem)
    {
        Shape(points, build.Woman ? Mix(build.Robe, linen, .28f) : build.Robe);
        for (int fold = 0; fold < 3; fold++)
            Line(Canvas, [-6 + fold * 7, top, -9 + fold * 9, (top + hem) / 2, -13 + fold * 13, hem], 1.9f, InkC.A(.5f), .2f, .5f, fold);
        if (cut == "apron" && !pose.Away)
            Shape(P($"-9,{top - 6}! 9,{top - 6}! 13,{hem - 4}! -13,{hem - 4}!"), linen);
        using var skirt = Sp(points, closed: true);
        Canvas.Save();
        Canvas.ClipPath(skirt, SKClipOperation.Intersect, antialias: true);
        switch (cut)
        {
            case "border" or "lady" or "official" or "collar" or "dao" or "brocade": // a broad hem
                Line(Canvas, [-50, hem - 3, 0, hem + 2, 50, hem - 3], 9, build.Trim, 0, 0);
                Line(Canvas, [-50, hem - 9, 0, hem - 4, 50, hem - 9], 1.8f, InkC.A(.7f), 0, 0);
                break;
            case "rough" or "rags": // patches
                Shape(P($"-16,{hem - 16}! -5,{hem - 18}! -4,{hem - 7}! -15,{hem - 6}!"), build.Trim, 1.4f);
                break;
            case "quilt":
                for (int i = -4; i < 6; i++)
                {
                    Line(Canvas, [i * 11, top, i * 11 - 26, hem], 1.3f, InkC.A(.42f), 0, 0);
                    Line(Canvas, [i * 11 - 16, top, i * 11 + 10, hem], 1.3f, InkC.A(.42f), 0, 0);
                }
                break;
            case "pelt": // stripes
                for (int i = 0; i < 4; i++)
                    Line(Canvas, [-30, top + 8 + i * 8, -18, top + 12 + i * 8, -10, top + 9 + i * 8], 3.2f, InkC.A(.7f), .4f, .6f, i);
                break;
        }
        if (cut == "brocade")
            for (int i = 0; i < 9; i++)
                Spot(Canvas, -18 + i % 3 * 17 + i / 3 * 4, top + 9 + i / 3 * 10, 2.5f, Mix(build.Trim, linen, .4f));
        if (isMuddy)
            for (int i = 0; i < 26; i++)
            {
                float low = MathF.Sqrt(Hash(i * 3 + 1));
                Oval(Canvas, 64 * Hash(i * 7) - 32, top + (hem - top) * low, 1.5f + 5 * low * Hash(i), 1.2f + 3 * low * Hash(i + 4), mud.A(.78f), .6f);
            }
        Canvas.Restore();
    }

    void Chest()
    {
        Shape("-14,-85! -18,-68 -13,-52! 13,-52! 18,-68 14,-85! 0,-90", build.Robe);
        switch (cut)
        {
            case "armour":
                for (int row = 0; row < 3; row++)
                    for (int i = 0; i < 4; i++)
                        Shape(P(
                            $"{-14 + i * 7},{-76 + row * 7}! {-7.6f + i * 7},{-76 + row * 7}! {-7.6f + i * 7},{-69 + row * 7}! {-14 + i * 7},{-69 + row * 7}!"),
                            Hex("#8E979A"), 1.2f);
                break;
            case "monk":
                Line(Canvas, "13,-84 2,-68 -14,-56", 13, InkC, 0, 0);
                Line(Canvas, "13,-84 2,-68 -14,-56", 10, Red, 0, 0);
                break;
            case "fur" or "pelt":
                for (int i = 0; i < 9; i++)
                    Line(Canvas, [-15 + i * 3.8f, -84, -17 + i * 4.2f, -75], 6, Mix(Hex("#8C6A4C"), linen, Hash(i) * .5f), .2f, .6f, i);
                break;
        }
        Line(Canvas, "-13,-55 0,-52 13,-55", 7.4f, InkC, 0, 0);
        Line(Canvas, "-13,-55 0,-52 13,-55", 4.8f, build.Trim, 0, 0);
        if (pose is { Down: < 10, Away: false })
            Line(Canvas, "-5,-53 -10,-38 -8,-24", 4, build.Trim, .05f, .4f);
    }

    /// <summary>Left over right, as worn; or what this cut has instead.</summary>
    void Collar()
    {
        switch (cut)
        {
            case "round" or "official":
                Line(Canvas, "-10,-85 0,-79 10,-85", 6, InkC, .05f, .05f);
                Line(Canvas, "-10,-85 0,-79 10,-85", 3.8f, build.Trim, .05f, .05f);
                if (cut == "official")
                    Shape("-9,-75! 9,-75! 9,-59! -9,-59!", build.Trim, 1.6f);
                else
                    Line(Canvas, "7,-81 10,-68 9,-57", 1.8f, InkC.A(.7f), 0, .2f);
                return;
            case "stand" or "toggle":
                Line(Canvas, "-8,-86 0,-83 8,-86", 6.5f, InkC, .05f, .05f);
                Line(Canvas, "-8,-86 0,-83 8,-86", 4, build.Trim, .05f, .05f);
                Line(Canvas, "0,-82 0,-56", 2, InkC.A(.8f), 0, 0);
                for (int i = 0; i < 3; i++)
                    Line(Canvas, [-6, -76 + i * 8, 6, -76 + i * 8], 3, build.Trim, .2f, .2f);
                return;
            case "parallel" or "lady" or "collar":
                foreach (int side in (int[])[-1, 1])
                {
                    Line(Canvas, [side * 9, -86, side * 6, -70, side * 6, -56], 6.2f, InkC, .1f, 0);
                    Line(Canvas, [side * 9, -86, side * 6, -70, side * 6, -56], 4, build.Trim, .1f, 0);
                }
                if (cut != "parallel") // a shawl that lies on the arms
                {
                    Line(Canvas, "-12,-84 -27,-74 -33,-56 -30,-34 -35,-16", 6.5f, InkC.A(.8f), .1f, .5f);
                    Line(Canvas, "-12,-84 -27,-74 -33,-56 -30,-34 -35,-16", 4.6f, Mix(build.Trim, linen, .45f), .1f, .5f);
                    Line(Canvas, "12,-84 27,-74 33,-56 31,-34 35,-18", 6.5f, InkC.A(.8f), .1f, .5f);
                    Line(Canvas, "12,-84 27,-74 33,-56 31,-34 35,-18", 4.6f, Mix(build.Trim, linen, .45f), .1f, .5f);
                }
                return;
        }
        Lapels();
        switch (cut)
        {
            case "straw": // a cape of straw over shoulders and arms
                for (int row = 0; row < 2; row++)
                    for (int i = 0; i < 21; i++)
                    {
                        float t = i / 10f - 1, x = t * 13, low = (row == 0 ? -50 : -64) - 6 * t * t + 4 * Hash(i + row * 9);
                        if (MathF.Abs(t) < .16f && row == 0)
                            continue;
                        Line(Canvas, [x, -84 + 3 * MathF.Abs(t), x * 1.9f, -72, t * 33, low], 5.4f, InkC.A(.75f), .1f, .5f, i);
                        Line(Canvas, [x, -84 + 3 * MathF.Abs(t), x * 1.9f, -72, t * 33, low], 3.8f,
                            Mix(Hex("#C9A85C"), i % 2 == 0 ? linen : Hex("#7A5B2C"), .28f), .1f, .5f, i);
                    }
                break;
            case "cloak":
                Shape("-11,-86! -24,-80 -33,-62 -36,-40! -27,-44 -20,-41! -16,-60 -6,-80!", build.Trim, 2);
                Shape("11,-86! 24,-80 33,-62 36,-40! 27,-44 20,-41! 16,-60 6,-80!", build.Trim, 2);
                Spot(Canvas, 0, -81, 3.4f, InkC);
                Spot(Canvas, 0, -81, 2.2f, Hex("#C29A4B"));
                break;
            case "fur" or "pelt":
                for (int i = 0; i < 13; i++)
                {
                    float t = i / 6f - 1;
                    Line(Canvas, [t * 12, -85 + 2 * t * t, t * 21, -77 + 7 * t * t], 7.5f, InkC.A(.7f), .2f, .6f, i);
                    Line(Canvas, [t * 12, -85 + 2 * t * t, t * 21, -77 + 7 * t * t], 5.6f, Mix(Hex("#8C6A4C"), linen, Hash(i) * .55f), .2f, .6f, i);
                }
                break;
            case "scarf":
                Line(Canvas, "-11,-84 0,-78 12,-84", 11, InkC, .1f, .1f);
                Line(Canvas, "-11,-84 0,-78 12,-84", 8.4f, build.Trim, .1f, .1f);
                Line(Canvas, "8,-80 14,-66 10,-50", 9, InkC, .1f, .2f);
                Line(Canvas, "8,-80 14,-66 10,-50", 6.6f, build.Trim, .1f, .2f);
                break;
            case "guard" or "armour":
                foreach (int side in (int[])[-1, 1])
                    Shape(P($"{side * 10},-86! {side * 23},-82 {side * 27},-70! {side * 18},-68 {side * 12},-74!"),
                        cut == "guard" ? Hex("#7A4A33") : Hex("#8E979A"), 2);
                break;
            case "strap": // a bag on a strap
                Line(Canvas, "12,-84 -2,-66 -17,-50", 5.4f, InkC, 0, 0);
                Line(Canvas, "12,-84 -2,-66 -17,-50", 3.4f, Hex("#8A5A38"), 0, 0);
                Shape("-27,-52! -13,-54! -11,-38 -26,-36!", Hex("#9A6B42"), 1.9f);
                break;
        }
    }

    void Lapels()
    {
        Line(Canvas, "-10,-86 -3,-73 4,-64", 6.2f, InkC, .1f, 0);
        Line(Canvas, "-10,-86 -3,-73 4,-64", 4.2f, build.Trim, .1f, 0);
        Line(Canvas, "10,-86 2,-72 -9,-58", 6.6f, InkC, .1f, 0);
        Line(Canvas, "10,-86 2,-72 -9,-58", 4.4f, linen, .1f, 0);
    }

    public SKColor Robe => build.Robe;

    /// <summary>Under a vest one sees the shirt.</summary>
    public SKColor Sleeve => cut == "vest" ? Mix(linen, build.Trim, .14f) : build.Robe;

    /// <summary>From the shoulders, (-13, -79) and (13, -79), to the wrists.</summary>
    public void Sleeves(string left, string right)
    {
        float width = cut is "official" or "dao" or "lady" ? 15.5f : 12.5f;
        Limb(right, width, Mix(Sleeve, InkC, .1f));
        Limb(left, width, Sleeve);
    }

    public void Hand(float x, float y)
    {
        Spot(Canvas, x, y, 5.4f, InkC);
        Spot(Canvas, x, y, 3.9f, isMuddy ? Mix(build.Skin, mud, .7f) : build.Skin);
    }

    public void Shape(string points, SKColor colour, float line = 2.2f)
    {
        using var shape = Sp(points, closed: true);
        Wash(Canvas, shape, colour, .4f, 5, .3f);
        Outline(Canvas, shape, line, InkC, 3, .5f);
    }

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
        Line(Canvas, line, width + 3, InkC, .02f, .3f);
        Line(Canvas, line, width, Hex("#C9D1D2"), .02f, .3f);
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
