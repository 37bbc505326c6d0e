using System.Numerics;
using Songfeng.Art.People;

namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <summary>One moment of somebody, painted back to front along the joints.</summary>
sealed class Person(SKCanvas c, Build build, Weapon weapon, Moment moment, SKImage head, SKImage? hood, bool looksRight)
{
    readonly Joints j = moment.Joints;
    readonly SKColor robe = build.Robe, inside = Mix(build.Robe, Quick.Ink, .34f),
        skirt = build is { Woman: true, IsLong: true } ? Mix(build.Robe, Linen, .28f) : build.Robe,
        trousers = Hex("#57504A");

    /// <summary>Half the width of chest and waist.</summary>
    readonly float chest = (build.Woman ? 11 : 12.8f) * build.Width, waist = (build.Woman ? 9 : 11) * (1 + (build.Width - 1) * 1.5f);

    public void Paint()
    {
        bool both = j.Hand2.X < j.Neck.X + 4 && j.Stowed < .5f || j.Stowed > .5f && j.Hand2.X < j.Neck.X + 8;
        if (build.LongHair)
            LongHair();
        else if (hood is not null)
            DrawHead(hood);
        if (build.Outfit.Extra is "cloak" or "straw")
            Cloak();
        if (j.Stowed > .5f)
            OnBack();
        // What is raised behind the head must not cover the face.
        bool behind = IsBehind(j.Hand1), behind2 = !both || IsBehind(j.Hand2);
        if (behind2)
            Arm(2, Mix(robe, Quick.Ink, .13f));
        if (behind)
            Armed();
        if (j.Stowed > .5f && j.Hip.Y > -24)
            Lap();
        else
        {
            Legs();
            Skirt();
        }
        Chest();
        if (build.Tail)
            Ponytail();
        DrawHead(head);
        Way();
        if (!behind2)
            Arm(2, robe);
        if (!behind)
            Armed();
    }

    bool IsBehind(Vector2 hand) => Vector2.Dot(hand - j.Neck, j.Up) > 4 && Vector2.Dot(hand - j.Neck, j.Side) > -16;

    void Armed()
    {
        if (j.Stowed <= .5f)
        {
            Weapon(j.Hand1, j.Weapon);
            if (weapon.Grip > 20 && Vector2.Distance(j.Hand1 - Joints.Towards(j.Weapon) * weapon.Grip, j.Hand2) < 4)
                Hold(j.Hand2, j.Hand2 - j.Elbow2, HandShape.Fist);
        }
        Arm(1, robe);
    }

    Vector2 Hang(Hanging what, float length, bool end = true) =>
        (end ? moment.Hang[(int)what].End : moment.Hang[(int)what].Middle) * (length / 24);

    void DrawHead(SKImage image)
    {
        c.Save();
        c.Translate(j.Neck.X, j.Neck.Y);
        c.RotateDegrees(j.Tilt);
        const float Side = Portraits.PortraitLayers.Side * Heads.Scale;
        c.DrawImage(image, SKRect.Create(-Head.NeckX * Heads.Scale, -Head.NeckY * Heads.Scale - build.Neck, Side, Side),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        c.Restore();
    }

    /// <summary>A place on the head, from the neck, turned with it.</summary>
    Vector2 OnHead(float x, float y)
    {
        var (sin, cos) = MathF.SinCos(j.Tilt * MathF.PI / 180);
        return j.Neck + new Vector2(x * cos - y * sin, x * sin + y * cos);
    }

    void LongHair()
    {
        Vector2 left = OnHead(-8, -19), right = OnHead(10, -20), middle = Hang(Hanging.Hair, 32, end: false), end = Hang(Hanging.Hair, 50);
        var tip = OnHead(3, -24) + end;
        if (j.Up.Y > -.5f)
            tip = new(right.X + 16, -6); // spread on the ground
        // The ends fall apart into two locks.
        var down = Vector2.Normalize(tip - right);
        var across = new Vector2(-down.Y, down.X);
        if (across.X > 0)
            across = -across;
        using var hair = Shape("ooooxxxoo", OnHead(1, -31), left, left + middle * .9f + new Vector2(-1, 0), tip + across * 6 - down * 10,
            tip + across * 3 + down * 3, tip - down * 6, tip - across * 4 + down * 4, right + middle * .9f + new Vector2(3, 0), right);
        Lay(c, build.Hair, hair);
        for (int i = 0; i < 3; i++)
            Stroke(c, Mix(build.Hair, SKColors.White, .25f).A(.6f), 1, right - new Vector2(i * 3 - 1, 0),
                right + middle * .9f - new Vector2(i * 4, 0), tip + new Vector2(4 - i * 4, -4));
    }

    void Ponytail()
    {
        var root = OnHead(8, -34);
        var middle = root + new Vector2(5, 2) + Hang(Hanging.Hair, 30, end: false);
        var end = root + new Vector2(4, 3) + Hang(Hanging.Hair, 44);
        using var hair = Bow(root, middle, end, 4.4f, 7, 1.6f);
        Lay(c, build.Hair, hair);
        Stroke(c, Mix(build.Hair, SKColors.White, .3f).A(.6f), 1, root + new Vector2(1, 0), middle + new Vector2(1, 0), end);
        Rod(c, build.Trim, 2.4f, root - new Vector2(2, 3), root + new Vector2(1, 3));
    }

    void Cloak()
    {
        bool straw = build.Outfit.Extra == "straw";
        var colour = straw ? Hex("#BF9F63") : build.Trim;
        Vector2 a = j.Neck - j.Side * chest * 1.1f, b = j.Neck + j.Side * chest * 1.15f;
        Vector2 swing = Hang(Hanging.Cloak, straw ? 48 : 86);
        Vector2 middle = Hang(Hanging.Cloak, straw ? 27 : 45, end: false);
        swing.Y = Math.Min(swing.Y, -Math.Max(a.Y, b.Y) - 4);
        using var cloak = Shape("xoxooxo", a, a + middle - j.Side * 6, a + swing - j.Side * 11, (a + b) / 2 + swing * 1.06f,
            b + swing + j.Side * 5, b + swing + j.Side * 12, b + middle + j.Side * 7);
        Lay(c, colour, cloak);
        for (int i = 0; i < 4; i++)
        {
            var top = Vector2.Lerp(a, b, .2f + i * .22f);
            Stroke(c, Quick.Ink.A(.4f), straw ? 1.4f : 1.1f, top, top + middle, top + swing * .94f + j.Side * (i * 5 - 8));
        }
    }

    void Weapon(Vector2 at, float towards, bool isStowed = false)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.RotateDegrees(towards);
        var down = Vector2.Transform(Hang(Hanging.Sleeve1, 1), Matrix3x2.CreateRotation(-towards * MathF.PI / 180));
        if (isStowed)
            weapon.PaintStowed(c, down);
        else
            weapon.Paint(c, down);
        c.Restore();
    }

    void OnBack()
    {
        const float Slant = 124;
        var at = j.Neck - j.Up * 13 - Joints.Towards(Slant) * (weapon.Front - weapon.Back) / 2;
        Weapon(at, Slant, isStowed: true);
    }

    /// <summary>Somebody who sits with crossed legs under his robe.</summary>
    void Lap()
    {
        float x = j.Hip.X, y = j.Hip.Y, wide = 34 + build.Width * 5;
        using (var lap = Shape("xooooooox", new(x - waist, y - 6), new(x - wide * .7f, y + 1), new(x - wide, -5), new(x - wide * .6f, 0),
            new(x, -2), new(x + wide * .6f, 0), new(x + wide, -5), new(x + wide * .7f, y + 1), new(x + waist, y - 6)))
            Lay(c, skirt, lap);
        Stroke(c, Quick.Ink.A(.5f), 1.3f, new(x - wide * .8f, -6), new(x - 4, -9), new(x + 16, -3));
        Stroke(c, Quick.Ink.A(.4f), 1.1f, new(x + wide * .75f, -7), new(x + 12, -10), new(x + 2, -8));
        Stroke(c, build.Trim, 2.2f, new(x - wide * .86f, -3.4f), new(x - wide * .55f, -1.6f), new(x - 3, -3.4f));
        Stroke(c, build.Trim, 2.2f, new(x + wide * .86f, -3.4f), new(x + wide * .55f, -1.6f), new(x + 3, -3.4f));
    }

    void Legs()
    {
        Leg(j.Hip + j.Side * 5, j.Knee2, j.Foot2, Mix(trousers, Quick.Ink, .18f));
        Leg(j.Hip - j.Side * 5, j.Knee1, j.Foot1, trousers);

        void Leg(Vector2 hip, Vector2 knee, Vector2 foot, SKColor colour)
        {
            var shin = Vector2.Normalize(foot - knee);
            // A sole lies flat on the ground; in the air the foot follows the shin.
            var toe = foot.Y > -7 && shin.Y > .25f ? new Vector2(-1, 0) : Vector2.Normalize(new Vector2(-shin.Y, shin.X) + shin * .35f);
            var heel = foot - toe * 2.5f;
            float w = 10.5f * (1 + (build.Width - 1) * .6f);
            using (var leg = Tube([hip, knee, foot], [w + 2, w, w * .72f]))
                Lay(c, colour, leg);
            Stroke(c, Linen.A(.75f), 1.6f, Vector2.Lerp(knee, foot, .55f) + Perp(shin) * 4, Vector2.Lerp(knee, foot, .62f) - Perp(shin) * 4);
            using var boot = Tube([heel - shin * 4, heel, foot + toe * 6.6f], [6.8f, 5.8f, 3.8f]);
            Lay(c, Hex("#37312C"), boot);
        }
    }

    /// <summary>One light falls on chest and arms, so that no seam shows between them.</summary>
    void Cloth(SKColor colour, params ReadOnlySpan<Piece> pieces)
    {
        using var light = Light(colour, j.Neck + lit, j.Hip - lit);
        Lay(c, light, pieces);
    }

    static readonly Vector2 lit = new(-26, -14);

    /// <summary>What would hang into the ground lies on it.</summary>
    static Vector2 OnGround(Vector2 p) => p with { Y = Math.Min(p.Y, -3) };

    static Vector2 Perp(Vector2 v) => new(-v.Y, v.X);

    void Skirt()
    {
        float hem = build.IsLong ? .94f : .7f;
        Vector2 w1 = j.Hip - j.Side * waist + j.Up * 6, w2 = j.Hip + j.Side * waist + j.Up * 6,
            l = Along(j.Knee1, j.Foot1, Bared(j.Foot1)), r = Along(j.Knee2, j.Foot2, Bared(j.Foot2));
        if (Vector2.Dot(l - r, j.Side) > 0)
            (l, r) = (r, l);
        var drag = moment.Hang[(int)Hanging.Skirt].End - new Vector2(0, 24);
        drag = new(Math.Clamp(drag.X, -22, 22), Math.Clamp(drag.Y, -6, 2));
        var down = Vector2.Normalize((l + r) / 2 - j.Hip + new Vector2(0, .01f));
        var out1 = new Vector2(-down.Y, down.X);
        if (Vector2.Dot(out1, j.Side) > 0)
            out1 = -out1;
        float spread = Vector2.Distance(l, r), wide = build.Woman ? Math.Max(10, 22 - spread / 2) : Math.Max(9, 18 - spread / 2);
        Vector2 hemL = l + out1 * wide + drag * .55f * hem, hemR = r - out1 * wide + drag * .9f * hem;
        Vector2 hemM = (l + r) / 2 + down * (4 + hem * 3) + drag * .7f * hem;
        if (hemL.Y > -1.5f) hemL.Y = -1.5f;
        if (hemR.Y > -1.5f) hemR.Y = -1.5f;
        if (hemM.Y > 0) hemM.Y = 0;
        var k1 = (w1 + hemL) / 2 + out1 * (1 + hem * 1.5f) + drag * .15f;
        var k2 = (w2 + hemR) / 2 - out1 * (1 + hem * 1.5f) + drag * .3f;

        // No knee pushes through the cloth.
        foreach (var knee in (ReadOnlySpan<Vector2>)[j.Knee1, j.Knee2])
        {
            if (Vector2.Dot(knee - k1, out1) + 5 is > 0 and var more)
                k1 += out1 * more;
            if (Vector2.Dot(k2 - knee, out1) + 5 is > 0 and var less)
                k2 -= out1 * less;
        }

        if (build is { Woman: true, IsLong: true })
        {
            using var bell = Shape("xoxoxox", w1, k1, hemL, hemM, hemR, k2, w2);
            Lay(c, skirt, bell);
            Fold(.3f, .24f);
            Fold(.5f, .5f);
            Fold(.7f, .78f);
            Border(build.Trim, hemL, hemM, hemR, 2.6f);
            return;
        }
        // Open in front: a long step shows the lining and the leg.
        float gap = Math.Clamp((spread - 34) / 130, 0, .17f);
        Vector2 s1 = Vector2.Lerp(hemL, hemR, .56f - gap) + down * 3, s2 = Vector2.Lerp(hemL, hemR, .5f + gap) + down * 2, top = j.Hip + j.Up * 6;
        if (gap > 0)
        {
            using var lining = Shape("xoxoxox", w1, k1, hemL + down * -4, hemM - down * (6 + gap * 50), hemR + down * -4, k2, w2);
            Lay(c, inside, lining);
        }
        using (var back = Shape("xxoxo", top - j.Side * 2, s2, Vector2.Lerp(s2, hemR, .5f) + down * 2, hemR, k2))
        using (var backTop = Shape("xxx", top - j.Side * 2, k2, w2))
            Lay(c, Mix(skirt, Quick.Ink, .07f), back, backTop);
        using (var front = Shape("xoxoxo", w1, k1, hemL, Vector2.Lerp(hemL, s1, .5f) + down * 2, s1, Vector2.Lerp(top + j.Side * 5, s1, .5f) + down * .5f))
        using (var frontTop = Shape("xxx", w1, top + j.Side * 5, Vector2.Lerp(top + j.Side * 5, s1, .5f)))
            Lay(c, skirt, front, frontTop);
        Fold(.28f, .26f);
        Stroke(c, Quick.Ink.A(.42f), 1.1f, Vector2.Lerp(w1, w2, .82f), (k2 + hemM) / 2, Vector2.Lerp(s2, hemR, .6f));
        Border(build.Trim, hemL, Vector2.Lerp(hemL, s1, .5f) + down * 2, s1, 2.2f);
        Border(build.Trim, s2, Vector2.Lerp(s2, hemR, .5f) + down * 2, hemR, 2.2f);
        if (build.Outfit.Extra == "armour")
            for (int i = 0; i < 2; i++)
            {
                var (a, b, d) = i == 0 ? (w1, k1, hemL) : (w2, k2, hemR);
                var inner = i == 0 ? j.Side : -j.Side;
                using var plate = Shape("xxxx", a, Vector2.Lerp(b, d, .25f), Vector2.Lerp(b, d, .25f) + inner * 13, a + inner * 9);
                Lay(c, Hex("#76706A"), plate);
                Stroke(c, Gold, 1.2f, Vector2.Lerp(a, b, .55f), Vector2.Lerp(a, b, .55f) + inner * 11);
            }
        if (build.Outfit.Extra == "apron")
        {
            using var apron = Shape("xxox", top - j.Side * 9, hemL + j.Side * 5 - down * 3, hemM - down * 1, top + j.Side * 9);
            Lay(c, Hex("#E6DAC0"), apron);
        }

        void Fold(float above, float below) => Stroke(c, Quick.Ink.A(.42f), 1.1f, Vector2.Lerp(w1, w2, above),
            Vector2.Lerp(k1, k2, (above + below) / 2), Vector2.Lerp(hemL, hemR, below) + down * 1.5f);

        // Cloth slips from a leg that kicks, not from somebody who has fallen.
        float Bared(Vector2 foot) => j.Hip.Y > -40 ? hem : hem * (1 - Math.Clamp((foot.Y - j.Hip.Y - 34) / -60, 0, .5f));

        // Down the thigh, then the shin.
        Vector2 Along(Vector2 knee, Vector2 foot, float part) =>
            part < .5f ? Vector2.Lerp(j.Hip, knee, part * 2) : Vector2.Lerp(knee, foot, part * 2 - 1);
    }

    void Border(SKColor colour, Vector2 a, Vector2 b, Vector2 d, float width)
    {
        var up = j.Up * 2.4f;
        Stroke(c, colour, width, Vector2.Lerp(a, b, .07f) + up, b + up, Vector2.Lerp(d, b, .07f) + up);
    }

    void Chest()
    {
        float belly = Math.Max(0, build.Width - 1) * 14;
        Vector2 n = j.Neck, h = j.Hip + j.Up * 6, s1 = j.Shoulder1 - j.Side * (chest - 12), s2 = j.Shoulder2 + j.Side * (chest - 12),
            w1 = h - j.Side * waist, w2 = h + j.Side * waist, m1 = (s1 + w1) / 2, m2 = (s2 + w2) / 2;
        using (var torso = Shape("oxoxxoxo", n + j.Up * 2, s1 + j.Up * 3, m1 - j.Side * (1 + belly), w1, w2, m2 + j.Side * (1 + belly * .6f),
            s2 + j.Up * 3, n + j.Up * 2 + j.Side * 4))
            Cloth(robe, torso);

        // A robe closes over the right side of the chest, whichever way its wearer looks.
        var lap = looksRight ? -j.Side : j.Side;
        var collar = build.Outfit.Extra == "border" ? build.Trim : Linen;
        Rod(c, build.Trim, 3, n - lap * 8 + j.Up * 2, h + j.Up * 20);
        Rod(c, collar, build.Outfit.Extra == "border" ? 4.6f : 3.4f, n + lap * 8 + j.Up * 2, h + j.Up * 17, h - lap * 9 + j.Up * 5);
        Extras(n, h, s1, s2, w1, w2);

        // The belt, and its ends behind the movement.
        using (var belt = Tube([w1 + j.Up, h - j.Up * 1.5f, w2 + j.Up], [5.4f, 6, 5.4f]))
            Lay(c, build.Outfit.Extra == "armour" ? Leather : build.Trim, belt);
        var knot = Moment.Anchor(j, Hanging.Sash) - j.Up * 3;
        foreach (float length in (ReadOnlySpan<float>)[30, 21])
        {
            var end = knot + Hang(Hanging.Sash, length) + j.Side * (30 - length) * .5f;
            end.Y = Math.Min(end.Y, -1);
            using var tail = Bow(knot, knot + Hang(Hanging.Sash, length * .9f, end: false) + j.Side * (30 - length) * .3f, end, 3, 3.6f, 4.2f);
            Lay(c, build.Trim, tail);
        }
        Dot(c, knot, 2.2f, build.Trim);
    }

    void Extras(Vector2 n, Vector2 h, Vector2 s1, Vector2 s2, Vector2 w1, Vector2 w2)
    {
        switch (build.Outfit.Extra)
        {
            case "fur":
                foreach (var (from, to) in (ReadOnlySpan<(Vector2, Vector2)>)[(s1 + j.Up * 2 - j.Side * 2, n - j.Side * 4 - j.Up * 8),
                    (s2 + j.Up * 2 + j.Side * 2, n + j.Side * 4 - j.Up * 8)])
                    using (var fur = Tube([from, Vector2.Lerp(from, to, .33f) + j.Up * 1.5f, Vector2.Lerp(from, to, .66f), to], [10, 9, 9, 6]))
                        Lay(c, Hex("#A98B68"), fur);
                break;
            case "straw":
                using (var cape = Shape("oxoxoxo", n + j.Up * 1, s1 + j.Up * 4 - j.Side * 4, s1 - j.Up * 8 - j.Side * 5,
                    n - j.Up * 20 - j.Side * 4, n - j.Up * 9, n - j.Up * 20 + j.Side * 7, s2 - j.Up * 8 + j.Side * 5))
                    Lay(c, Hex("#BF9F63"), cape);
                for (int i = 0; i < 7; i++)
                    Stroke(c, Quick.Ink.A(.5f), 1, n + j.Side * (i * 3.4f - 10) - j.Up * 3, n + j.Side * (i * 5 - 15) - j.Up * (12 + i % 2 * 3));
                break;
            case "cloak":
                using (var hem = Bow(s1 + j.Up * 3 - j.Side * 2, n - j.Up * 9, s2 + j.Up * 3 + j.Side * 2, 7, 6, 7))
                    Lay(c, build.Trim, hem);
                Dot(c, n - j.Up * 9, 2.2f, Gold);
                break;
            case "armour":
                using (var plate = Shape("xxxxx", s1 + j.Side * 4, s2 - j.Side * 4, w2 - j.Side * 1 + j.Up * 4, h + j.Up * 2, w1 + j.Side * 1 + j.Up * 4))
                    Lay(c, Hex("#827B73"), plate);
                for (int i = 1; i < 4; i++)
                    Stroke(c, Quick.Ink.A(.55f), 1.1f, Vector2.Lerp(s1, w1, i * .26f) + j.Side * 4, Vector2.Lerp(s2, w2, i * .26f) - j.Side * 4);
                Dot(c, n - j.Up * 15, 3.4f, Gold);
                break;
            case "vest":
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                    using (var half = Shape("xxxox", (side < 0 ? s1 : s2) + j.Up * 2, n + j.Side * side * 6, h + j.Side * side * 5 + j.Up * 2,
                        h + j.Side * side * 9 - j.Up * 5, (side < 0 ? w1 : w2) - j.Up * 5))
                        Lay(c, build.Trim, half);
                break;
            case "strap":
                Rod(c, Leather, 3.4f, s1 + j.Side * 3, w2 + j.Up * 4);
                Dot(c, Vector2.Lerp(s1, w2, .52f), 2, Gold);
                break;
            case "monk":
                using (var shawl = Shape("xoxox", s2 + j.Up * 3 + j.Side, n + j.Side * 2 - j.Up * 6, w1 + j.Up * 3, h + j.Up * 1, w2 + j.Up * 4))
                    Lay(c, Mix(build.Trim, Hex("#B4532F"), .5f), shawl);
                Stroke(c, Gold.A(.8f), 1, s2 + j.Up, n + j.Side * 6 - j.Up * 14, w1 + j.Up * 2 + j.Side * 6);
                for (int i = 0; i < 7; i++)
                    Dot(c, n + j.Side * (i * 3 - 9) - j.Up * (7 - MathF.Abs(i - 3) * 2), 1.2f, Leather);
                break;
            case "scarf":
                using (var scarf = Tube([n - j.Side * 9, n - j.Up * 4, n + j.Side * 9], [6, 8, 6]))
                using (var end = Bow(n + j.Side * 8, OnGround(n + j.Side * 9 + Hang(Hanging.Cloak, 26, end: false)),
                    OnGround(n + j.Side * 10 + Hang(Hanging.Cloak, 40)), 6, 6, 8))
                    Lay(c, Mix(build.Trim, Red, .25f), end, scarf);
                break;
            case "badge":
                Dot(c, n - j.Up * 17 + j.Side * 1, 4.6f, Linen);
                Stroke(c, build.Trim, 1.4f, n - j.Up * 15 + j.Side * -1.5f, n - j.Up * 19 + j.Side * 3.5f);
                break;
            case "collar":
                using (var cloud = Shape("oooooo", n - j.Side * 12, n - j.Side * 9 - j.Up * 8, n - j.Up * 12, n + j.Side * 9 - j.Up * 8, n + j.Side * 12, n))
                    Lay(c, build.Trim, cloud);
                Stroke(c, Gold, 1, n - j.Side * 8 - j.Up * 5, n - j.Up * 8, n + j.Side * 8 - j.Up * 5);
                break;
            case "shawl":
                using (var shawl = Bow(s1 + j.Up - j.Side * 2, n - j.Up * 14, s2 + j.Up + j.Side * 2, 5, 5.5f, 5))
                    Lay(c, Mix(build.Trim, Linen, .5f), shawl);
                break;
            case "flowers" or "quilt":
                for (int i = 0; i < 7; i++)
                {
                    var p = Vector2.Lerp(Vector2.Lerp(s1, s2, .12f + i % 3 * .34f), Vector2.Lerp(w1, w2, .12f + i % 3 * .34f), .25f + i / 3 * .3f);
                    if (build.Outfit.Extra == "flowers")
                        Spot(c, p.X, p.Y, 1.7f, Mix(build.Trim, Gold, .5f));
                    else
                        Stroke(c, Quick.Ink.A(.4f), 1, p - j.Side * 3 - j.Up * 2, p + j.Side * 3 + j.Up * 2);
                }
                break;
            case "toggle":
                for (int i = 0; i < 3; i++)
                    Rod(c, Linen, 1.4f, n - j.Up * (12 + i * 6) - j.Side * 4, n - j.Up * (12 + i * 6) + j.Side * 3);
                break;
            case "patches":
                Stroke(c, Mix(build.Trim, Linen, .2f), 5, Vector2.Lerp(s2, w2, .5f) - j.Side * 5, Vector2.Lerp(s2, w2, .75f) - j.Side * 6);
                Stroke(c, Mix(robe, Linen, .45f), 4.4f, Vector2.Lerp(s1, w1, .6f) + j.Side * 3, Vector2.Lerp(s1, w1, .75f) + j.Side * 5);
                break;
        }
    }

    void Arm(int number, SKColor colour)
    {
        var (shoulder, elbow, hand, what) = number == 1 ? (j.Shoulder1, j.Elbow1, j.Hand1, Hanging.Sleeve1) : (j.Shoulder2, j.Elbow2, j.Hand2, Hanging.Sleeve2);
        float w = (build.Woman ? 7.8f : 9) * (1 + (build.Width - 1) * .7f), hang = build.Outfit.Sleeve;
        var along = Vector2.Normalize(hand - elbow);
        var wrist = hand - along * 4.6f;
        Hold(hand + along * 1.5f, along, number == 1 || weapon.Edge < 0 || Vector2.Distance(j.Hand1, j.Hand2) < 30 ? HandShape.Fist : HandShape.Open);
        using var arm = Tube([shoulder, elbow, wrist], [w + 1, w, w * (hang < 1 ? .74f : .9f) + hang * .2f]);
        if (hang < 6)
            Cloth(colour, arm);
        else
        {
            // The opening hangs from the wrist and swings behind it.
            var below = Perp(along);
            if (below.Y + below.X * .35f < 0)
                below = -below;
            var tip = wrist + Hang(what, hang + 3) - along * 3 + below * w * .4f;
            using var cloth = Shape("oxoxo", Vector2.Lerp(elbow, wrist, .2f), wrist + along, (wrist + tip) / 2 + along * 1.5f, tip, (elbow + tip) / 2);
            Cloth(colour, cloth, arm);
            Stroke(c, build.Trim, 2, wrist + along * .4f, (wrist + tip) / 2 + along * .8f, tip + (wrist - tip) * .08f);
        }
        if (hang < 6)
            Stroke(c, build.Outfit.Extra == "armour" ? Leather : hang < 1 ? Leather : build.Trim, hang < 1 ? 5 : 3,
                wrist - along * 1.5f + Perp(along) * w * .32f, wrist - along * 1.5f - Perp(along) * w * .32f);
        Stroke(c, Quick.Ink.A(.4f), 1.1f, elbow + Perp(along) * w * .1f, elbow + along * 4 - Perp(along) * w * .3f);

        // No line between sleeve and shoulder: it is one piece of cloth.
        var inwards = Vector2.Normalize(j.Neck - j.Up * 12 - shoulder);
        using var seam = Tube([shoulder - inwards * .6f, shoulder + inwards * 3.4f], [w - .2f, w - .6f], 0);
        using var light = Light(colour, j.Neck + lit, j.Hip - lit);
        using var paint = new SKPaint { IsAntialias = true, Shader = light };
        c.DrawPath(seam.Path, paint);
    }

    void Hold(Vector2 at, Vector2 along, HandShape hand) =>
        hand.Paint(c, at.X, at.Y, MathF.Atan2(along.Y, along.X) * 180 / MathF.PI, along.X > 0 ? 1 : -1, build.Woman, build.Skin);

    /// <summary>The weapon's way through the air: thick and pale where it is, thin and clear where it was.</summary>
    void Way()
    {
        if (moment.Way.Length == 0 || weapon.Trail is not { } colour)
            return;
        var way = moment.Way;
        float there = 1 - moment.Faded;
        var tip = way[0].Tip;
        var blade = Joints.Towards(j.Weapon);
        var come = tip - way[^1].Tip;
        if (weapon.Edge < 0)
        {
            // Air before a fist.
            for (int i = 0; i < 3; i++)
            {
                var at = tip + blade * (8 + i * 7);
                var half = Perp(blade) * (9 + i * 4);
                using var wave = Bow(at - half - blade * 5, at + blade * 3, at + half - blade * 5, .4f, 4.6f - i, .4f, 0);
                Fill(c, wave.Path, Hex("#4E8C97").A((.8f - i * .2f) * there));
            }
            return;
        }
        float length = 0;
        for (int i = 1; i < way.Length; i++)
            length += Vector2.Distance(way[i].Tip, way[i - 1].Tip);
        if (length > 12 && length < come.Length() * 1.1f && MathF.Abs(Vector2.Dot(Vector2.Normalize(come), blade)) > .9f)
        {
            // A thrust leaves lines beside the blade.
            for (int i = -3; i < 4; i++)
            {
                var from = tip - blade * (4 + MathF.Abs(i) * 11 + 7 * (i & 1)) + Perp(blade) * i * 4;
                Ray(c, from - blade * (62 - MathF.Abs(i) * 9), from, 3.2f, i % 2 == 0 ? Hex("#FBF8F0").A(.95f * there) : Hex("#4E8C97").A(.8f * there));
            }
            return;
        }
        var strip = new SKPoint[way.Length * 2];
        var fade = new SKColor[way.Length * 2];
        var edge = new SKPoint[way.Length * 2];
        var rim = new SKPoint[way.Length * 2];
        for (int i = 0; i < way.Length; i++)
        {
            var (root, end) = way[i];
            float left = 1 - i / (way.Length - 1f), thick = .28f * there * MathF.Sqrt(left) * MathF.Min(1, i * .16f + .1f);
            strip[i * 2] = Point(end);
            strip[i * 2 + 1] = Point(Vector2.Lerp(end, root, .3f + .7f * left));
            fade[i * 2] = colour.A(.8f * left * there);
            fade[i * 2 + 1] = colour.A(.1f * left * there);
            edge[i] = Point(end);
            edge[^(i + 1)] = Point(Vector2.Lerp(end, root, thick));
            rim[i] = Point(Vector2.Lerp(end, root, -.05f * left));
            rim[^(i + 1)] = Point(Vector2.Lerp(end, root, thick * 1.25f));
        }
        using var wash = SKVertices.CreateCopy(SKVertexMode.TriangleStrip, strip, fade);
        using var paint = new SKPaint();
        c.DrawVertices(wash, SKBlendMode.Dst, paint);
        using var dark = Poly(rim, closed: true);
        Fill(c, dark, Hex("#2F6F78").A(.62f * there));
        using var bright = Poly(edge, closed: true);
        Fill(c, bright, Hex("#FBF8F0").A(.4f + .6f * there));
    }
}
