using System.Numerics;

namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <summary>How an animal on four legs holds itself; lengths in parts of its legs, so that one table serves all of them.</summary>
/// <param name="Rise">Of the body above its usual height.</param>
/// <param name="Pitch">Degrees by which the front is raised.</param>
/// <param name="Head">Degrees by which the head is raised.</param>
/// <param name="Front1">How far the near front foot stands ahead of its place; then the far one and both behind.</param>
/// <param name="Side">1: it lies on its side.</param>
readonly record struct Stance(
    float X, float Rise, float Pitch, float Head, float Jaw, float Tail,
    float Front1, float Front2, float Hind1, float Hind2, float Up1 = 0, float Up2 = 0, float Up3 = 0, float Up4 = 0, float Side = 0);

/// <summary>What one kind of animal looks like.</summary>
sealed record Breed(float Length, float Leg, float Chest, float Waist, float Neck, float NeckUp, SKColor Coat, SKColor Pale, string Kind, float Size = 1)
{
    public static readonly Breed
        Wolf = new(50, 34, 15, 10, 21, 34, Hex("#80868A"), Hex("#DCDAD0"), "wolf", 1.12f),
        Dog = new(41, 28, 13, 9, 17, 44, Portraits.Beasts.Ginger, Hex("#F0DEC0"), "dog"),
        Tiger = new(64, 36, 19, 15, 20, 22, Hex("#D7933F"), Hex("#F6EBD6"), "tiger", 1.2f),
        Bear = new(58, 34, 25, 23, 20, 14, Hex("#5E4636"), Hex("#B89068"), "bear", 1.26f),
        Boar = new(50, 24, 20, 16, 17, -4, Hex("#6A5648"), Hex("#9C8470"), "boar", 1.14f),
        Horse = new(66, 58, 20, 17, 38, 52, Hex("#8A5C3E"), Hex("#F2E7D4"), "horse", 1.06f);
}

sealed class Quadruped(Breed breed) : Beast<Stance>(Movements(breed))
{
    static Dictionary<string, Movement<Stance>> Movements(Breed breed)
    {
        Stance stand = new(0, 0, 0, 0, 0, 0, 0, .22f, 0, -.25f), down = new(.2f, -.6f, 0, -34, .1f, -30, 1.3f, 1.5f, -1.2f, -1, Side: 1);
        Key<Stance>[] blow = breed.Kind switch
        {
            // Up on the hind legs, then both paws and all the weight.
            "bear" =>
            [
                (4, new(.1f, .5f, 58, -30, .6f, 0, .5f, .3f, .3f, -.1f, 2.1f, 1.7f)), (5, new(.1f, .55f, 62, -34, 1, 0, .3f, .3f, .3f, -.1f, 2.4f, 1.9f)),
                new(7, new(-.5f, .1f, 14, -6, 1, 0, 1.1f, .7f, .1f, -.2f, .7f), Lands: true),
                (9, new(-.55f, .05f, 10, -10, 1, 0, 1.1f, .7f, .1f, -.2f, .6f)), (13, stand),
            ],
            // Head down, a run, tusks up.
            "boar" =>
            [
                (3, new(.5f, -.12f, -8, -22, 0, 20, .5f, .2f, .3f, -.2f)), (4, new(.6f, -.14f, -9, -24, 0, 20, -.3f, .3f, .3f, -.2f, .3f)),
                new(6, new(-1.3f, .1f, 12, 34, .5f, 40, .6f, .2f, -.7f, -.5f, .4f, .5f), Lands: true),
                (8, new(-1.3f, .06f, 8, 30, .5f, 30, .5f, .2f, -.5f, -.3f, .1f, .2f)), (12, stand),
            ],
            // Up, and down with both hooves.
            "horse" =>
            [
                (4, new(.1f, .1f, 34, 6, .4f, 20, .7f, .5f, .3f, 0, .9f, .7f)), new(6, new(-.3f, 0, 4, -10, .5f, 30, .8f, .5f, .1f, -.2f), Lands: true),
                (8, new(-.3f, -.04f, 0, -14, .3f, 20, .8f, .5f, .1f, -.2f)), (12, stand),
            ],
            // Down on the haunches, a leap, teeth.
            _ =>
            [
                (3, new(.5f, -.3f, -9, 4, .2f, -16, .5f, .7f, .3f, .1f)), (4, new(.5f, -.34f, -10, 8, .3f, -16, .5f, .7f, .3f, .1f)),
                (6, new(-.6f, .7f, 22, 8, 1, 24, 1.4f, 1, -.8f, -1, 1.3f, 1, .6f, .5f)),
                new(7, new(-1.2f, .35f, 2, -6, 1, 30, 1.5f, 1.2f, -.7f, -.9f, .8f, .5f, .5f, .4f), Lands: true),
                (9, new(-1.1f, -.1f, -8, -8, .3f, 16, .7f, .5f, .3f, 0)), (12, stand),
            ],
        };
        return new()
        {
            ["idle"] = Movement.Loop<Stance>(0, 5, (0, stand), (4, stand with { Rise = -.05f, Head = -4, Tail = 12 }), (8, stand)),
            ["walk"] = Movement.Loop<Stance>(0, 12, (0, new(0, 0, 0, -4, 0, 6, .6f, -.5f, -.5f, .5f)),
                (2, new(0, .06f, 1, -2, 0, 10, 0, 0, 0, 0, 0, .35f, .35f)), (4, new(0, 0, 0, -4, 0, 6, -.5f, .6f, .5f, -.5f)),
                (6, new(0, .06f, 1, -2, 0, 2, 0, 0, 0, 0, .35f, 0, 0, .35f)), (8, new(0, 0, 0, -4, 0, 6, .6f, -.5f, -.5f, .5f))),
            ["run"] = Movement.Loop<Stance>(0, 14, (0, new(0, .12f, 6, 4, 0, 40, 1, .7f, .5f, .2f, .5f, .6f, .1f, .2f)),
                (2, new(0, 0, -4, -4, 0, 30, .3f, -.1f, .9f, .6f, 0, .1f, .4f, .5f)), (4, new(0, .1f, -6, 0, 0, 44, -.7f, -.4f, -.3f, -.7f, .2f, .4f, 0, 0)),
                (6, new(0, .12f, 6, 4, 0, 40, 1, .7f, .5f, .2f, .5f, .6f, .1f, .2f))),
            ["strike"] = Movement.Once<Stance>([(0, stand), .. blow]) with { Cuts = true },
            ["hurt"] = Movement.Once<Stance>((0, stand), new(1, new(.5f, -.16f, 10, 30, .9f, -40, .9f, .6f, -.1f, -.4f, .3f), Lands: true),
                (3, new(.6f, -.2f, 8, 24, .7f, -44, .8f, .6f, -.1f, -.4f)), (7, stand)),
            ["fall"] = Movement.Once<Stance>((0, stand), new(1, new(.4f, -.1f, 12, 34, 1, -30, .9f, .6f, 0, -.3f, .4f), Lands: true),
                (4, new(.4f, -.35f, -12, -10, .5f, -30, .6f, .8f, .2f, 0)), new(7, down with { Rise = -.52f, Up1 = .4f, Up3 = .3f }, Lands: true), (9, down)),
            ["lie"] = Movement.Loop<Stance>(0, 3, (0, down), (3, down with { Rise = -.56f }), (6, down)),
        };
    }

    protected override float Size => breed.Size;

    readonly float size = breed.Leg;

    (Vector2 Shoulder, Vector2 Hip, Vector2 Ahead, Vector2 Up, Vector2 Skull, float Face) Frame(in Stance p)
    {
        var ahead = Joints.Towards(180 + p.Pitch);
        Vector2 up = new(-ahead.Y, ahead.X), middle = new(p.X * size, -(size + breed.Waist * .5f) * (1 + p.Rise * (p.Side > 0 ? 1 : .7f)));
        if (up.Y > 0)
            up = -up;
        // Who rears stands on the hind legs.
        middle.Y -= MathF.Max(0, MathF.Sin(p.Pitch * MathF.PI / 180)) * breed.Length * .35f;
        Vector2 shoulder = middle + ahead * breed.Length / 2, hip = middle - ahead * breed.Length / 2;
        var skull = shoulder + Joints.Towards(180 + p.Pitch * .5f + breed.NeckUp + p.Head * .7f) * breed.Neck + up * breed.Chest * .3f;
        skull.Y = Math.Min(skull.Y, -10);
        return (shoulder, hip, ahead, up, skull, p.Pitch * .4f + p.Head);
    }

    protected override SKRect Box(in Stance p)
    {
        var (shoulder, hip, ahead, _, skull, _) = Frame(p);
        float more = breed.Chest + 19, raised = Math.Max(0, p.Tail) * .4f;
        var box = SKRect.Create(shoulder.X - more, shoulder.Y - more, more * 2, more * 2);
        box.Union(SKRect.Create(hip.X - more, hip.Y - more - raised, more * 2 + size, more * 2 + raised));
        box.Union(SKRect.Create(skull.X - 50, skull.Y - 38, 86, 68));
        box.Union(SKRect.Create(Math.Min(shoulder.X, hip.X) - 20 - size, -20, breed.Length + 40 + size * 2, 30));
        box.Union(SKRect.Create(shoulder.X - size * 1.7f, shoulder.Y - 14, 20, 20));
        return new(MathF.Floor(box.Left), MathF.Floor(box.Top), MathF.Ceiling(box.Right), 22);
    }

    protected override Vector2 Head(in Stance p) => Frame(p).Skull;

    protected override Vector2 Front(in Stance p)
    {
        const float Muzzle = 28, Paw = 18, Stretched = 1.18f;
        var (shoulder, _, _, _, skull, _) = Frame(p);
        var muzzle = skull - new Vector2(Muzzle, 0);
        var paw = new Vector2(shoulder.X - Math.Min(Stretched, p.Front1) * size - Paw, -p.Up1 * size);
        return paw.X < muzzle.X ? paw : muzzle;
    }

    protected override (float X, float Width) Shadow(in Stance p) => (p.X * size, breed.Length * .85f);

    protected override void Paint(SKCanvas c, in Stance p, bool lands)
    {
        var (shoulder, hip, ahead, up, skull, face) = Frame(p);
        SKColor coat = breed.Coat, far = Mix(coat, Quick.Ink, .3f);
        float thick = breed.Kind is "bear" ? 15 : breed.Kind is "tiger" ? 12 : 8.5f;

        Tail(c, hip - ahead * breed.Waist * .9f + up * breed.Waist * .5f, p.Tail);
        Leg(c, hip + ahead * 3, p.Hind2, p.Up4, hind: true, far, thick);
        Leg(c, shoulder + ahead * 4, p.Front2, p.Up2, hind: false, far, thick);

        var belly = (shoulder + hip) / 2;
        float chest = breed.Chest, waist = breed.Waist;
        using var light = Light(coat, shoulder + up * chest - ahead * 4, hip - up * waist * 1.6f);
        SKPath trunk;
        using (var neck = Tube([shoulder + up * chest * .2f, skull + new Vector2(3, 2)], [chest * 1.75f, breed.Kind is "bear" or "boar" ? 25 : 17]))
        using (var body = Shape("oooooooo", shoulder + up * chest, belly + up * (waist + chest) * (breed.Kind == "boar" ? .56f : .46f),
            hip + up * waist * 1.06f, hip - ahead * waist * 1.05f, hip - up * waist * .9f,
            belly - up * waist * (breed.Kind is "bear" or "boar" ? 1.05f : .8f), shoulder - up * chest * .95f, shoulder + ahead * chest * .95f))
        {
            Lay(c, light, body, neck);
            trunk = new(body.Path);
        }

        Marks(c, shoulder, hip, ahead, up, skull);
        Leg(c, hip, p.Hind1, p.Up3, hind: true, coat, thick, light);
        Leg(c, shoulder, p.Front1, p.Up1, hind: false, coat, thick, light);
        // A thigh grows out of the trunk without a line.
        using (trunk)
        {
            c.Save();
            c.ClipPath(trunk, SKClipOperation.Intersect, antialias: true);
            using var paint = new SKPaint { IsAntialias = true, Shader = light };
            c.DrawCircle(hip.X - ahead.X * 1, hip.Y + waist * .1f - 2, thick * 1.12f, paint);
            c.DrawCircle(shoulder.X, shoulder.Y + waist * .1f - 2, thick * .94f, paint);
            c.Restore();
        }

        c.Save();
        c.Translate(skull.X, skull.Y);
        c.RotateDegrees(face);
        Head(c, p.Jaw, p.Side > .5f);
        c.Restore();
        if (lands)
            Claws(c, breed.Kind is "bear" or "tiger" or "horse" ? shoulder + ahead * (size + 14) : skull + new Vector2(-26, 0));
    }

    /// <summary>Three white strokes where paw or teeth have come down.</summary>
    static void Claws(SKCanvas c, Vector2 at)
    {
        for (int i = -1; i < 2; i++)
        {
            var from = at + new Vector2(6 + i * 8, -26 + MathF.Abs(i) * 4);
            using var cut = Bow(from, from + new Vector2(-9, 20), from + new Vector2(-6, 46 - MathF.Abs(i) * 8), .3f, 4.6f, .3f, 2);
            Fill(c, cut.Around!, Hex("#2F6F78").A(.5f));
            Fill(c, cut.Path, SKColors.White.A(.92f));
        }
    }

    void Leg(SKCanvas c, Vector2 from, float ahead, float lift, bool hind, SKColor colour, float thick, SKShader? light = null)
    {
        var foot = new Vector2(from.X + (hind ? 4 : 0) - ahead * size, -3.5f - lift * size);
        float upper = size * .62f + 3, lower = size * .56f;
        var start = from + new Vector2(0, breed.Waist * .25f);
        var (knee, end) = Joints.Limb(start, foot, upper, lower, hind ? -1 : -.45f);
        using (var leg = Tube([start, knee, end], [thick * (hind ? 2 : 1.6f), thick * .95f, thick * .72f]))
        using (var paw = Tube([end, end + new Vector2(-thick * .55f, 1)], [thick * .8f, thick * .72f]))
        {
            if (light is null)
                Lay(c, colour, leg, paw);
            else
                Lay(c, light, leg, paw);
        }
        if (breed.Kind is "boar" or "horse")
            Stroke(c, Quick.Ink, 3.4f, end + new Vector2(1, 1.4f), end + new Vector2(-6, 1.6f));
        else
            for (int i = 0; i < 2; i++)
                Stroke(c, Quick.Ink.A(.7f), 1, end + new Vector2(-thick * (.45f + i * .3f), 0), end + new Vector2(-thick * (.5f + i * .3f), 3));
    }

    void Tail(SKCanvas c, Vector2 root, float lift)
    {
        switch (breed.Kind)
        {
            case "wolf":
                using (var tail = Bow(root, root + Joints.Towards(62 - lift) * 15, root + Joints.Towards(74 - lift * 1.4f) * 34, 7, 12, 3))
                    Lay(c, breed.Coat, tail);
                break;
            case "dog":
                using (var tail = Bow(root, root + Joints.Towards(-50 - lift) * 13, root + Joints.Towards(-96 - lift * 1.6f) * 17, 6, 8, 5))
                    Lay(c, breed.Coat, tail);
                break;
            case "tiger":
                using (var tail = Bow(root, root + Joints.Towards(50 - lift) * 24, root + Joints.Towards(14 - lift * 1.6f) * 46, 7, 6, 7))
                    Lay(c, breed.Coat, tail);
                for (int i = 0; i < 3; i++)
                    Dot(c, Vector2.Lerp(root + Joints.Towards(50 - lift) * 24, root + Joints.Towards(14 - lift * 1.6f) * 46, .3f + i * .33f),
                        2, Hex("#33241C"));
                break;
            case "horse":
                using (var tail = Bow(root, root + Joints.Towards(40 - lift) * 20, root + Joints.Towards(66 - lift * 1.2f) * 46, 6, 12, 3))
                    Lay(c, Hex("#3A2A22"), tail);
                break;
            case "boar":
                Rod(c, breed.Coat, 2, root, root + new Vector2(8, 2 - lift * .1f), root + new Vector2(7, 10 - lift * .2f));
                break;
        }
    }

    void Marks(SKCanvas c, Vector2 shoulder, Vector2 hip, Vector2 ahead, Vector2 up, Vector2 skull)
    {
        switch (breed.Kind)
        {
            case "tiger":
                for (int i = 0; i < 7; i++)
                {
                    var top = Vector2.Lerp(shoulder + up * breed.Chest * .96f, hip + up * breed.Waist * .98f, i / 6f);
                    using var stripe = Bow(top, top - up * 9 - ahead * 4, top - up * (17 + i % 2 * 6) + ahead * 1, 4, 3.6f, .4f, 0);
                    Fill(c, stripe.Path, Hex("#33241C"));
                }
                break;
            case "wolf" or "dog":
                Stroke(c, breed.Pale.A(.75f), 6, shoulder + ahead * breed.Chest * .5f - up * 6, shoulder - up * breed.Chest * .66f,
                    (shoulder + hip) / 2 - up * breed.Waist * .5f);
                for (int i = 0; i < 5; i++)
                {
                    var at = Vector2.Lerp(skull + new Vector2(9, -2), shoulder + up * breed.Chest - ahead * 10, i / 4f);
                    Stroke(c, Quick.Ink.A(.55f), 1.3f, at, at - ahead * 6 - up * 2);
                }
                if (breed.Kind == "dog")
                    Rod(c, Red, 3.4f, skull + new Vector2(0, 12), skull + new Vector2(8, 10), skull + new Vector2(14, 2));
                break;
            case "horse":
                using (var mane = Bow(skull + new Vector2(5, -9), Vector2.Lerp(skull, shoulder, .5f) + up * 8 - ahead * 10,
                    shoulder + up * breed.Chest - ahead * 6, 6, 12, 4))
                    Lay(c, Hex("#3A2A22"), mane);
                break;
            case "bear" or "boar":
                for (int i = 0; i < 9; i++)
                {
                    var at = Vector2.Lerp(skull + new Vector2(8, -12), hip + up * breed.Waist, i / 8f)
                        + up * (breed.Kind == "boar" ? 4 * MathF.Sin(i * .39f) : -5);
                    Stroke(c, Quick.Ink.A(breed.Kind == "boar" ? .95f : .4f), breed.Kind == "boar" ? 2.6f : 1.4f, at,
                        at - ahead * 7 + up * (breed.Kind == "boar" ? 5 : -3));
                }
                break;
        }
    }

    /// <summary>Looking left; (0, 0) is the middle of the skull.</summary>
    void Head(SKCanvas c, float jaw, bool asleep)
    {
        var coat = breed.Coat;
        var pale = breed.Pale;
        switch (breed.Kind)
        {
            case "wolf" or "dog":
                bool dog = breed.Kind == "dog";
                if (!dog)
                    using (var ear = Shape("xox", new(1, -7), new(7, -18), new(10, -5)))
                        Lay(c, Mix(coat, Quick.Ink, .25f), ear);
                Jaw(c, jaw, pale, -23, 5);
                using (var head = Shape("ooxooxoo", new(4, -11), new(-6, -9), new(-12, -3), new(-24, -1), new(-25, 4), new(-12, 7), new(-2, 12), new(11, 8)))
                using (var cheek = Shape("xoxo", new(-4, 5), new(2, 15), new(12, 12), new(8, 2)))
                    Lay(c, coat, head, cheek);
                using (var muzzle = Shape("oxxo", new(-22, 3), new(-10, 1), new(0, 9), new(-12, 7)))
                    Fill(c, muzzle.Path, pale);
                using (var ear = dog ? Shape("xoox", new(2, -9), new(10, -12), new(13, 4), new(6, 2)) : Shape("xox", new(-2, -9), new(3, -20), new(9, -8)))
                    Lay(c, dog ? Mix(coat, Quick.Ink, .3f) : coat, ear);
                Oval(c, -24.5f, 0, 2.8f, 2.4f, Quick.Ink);
                Eye(c, -6, -3, dog ? Hex("#4A2C1A") : Hex("#E0B040"), asleep);
                break;
            case "tiger":
                Jaw(c, jaw, pale, -19, 8);
                using (var ear = Shape("xoox", new(-2, -12), new(0, -21), new(8, -20), new(9, -10)))
                    Lay(c, coat, ear);
                using (var head = Shape("oooooooo", new(3, -15), new(-9, -12), new(-15, -4), new(-22, 1), new(-20, 8), new(-8, 12), new(4, 15), new(14, 2)))
                    Lay(c, coat, head);
                using (var muzzle = Shape("oooo", new(-21, 1), new(-10, 0), new(-6, 10), new(-18, 9)))
                    Fill(c, muzzle.Path, pale);
                Oval(c, -21, -.5f, 3.2f, 2.4f, Hex("#8E4A44"));
                foreach (var (a, b) in (ReadOnlySpan<(Vector2, Vector2)>)
                [
                    (new(-2, -14), new(-5, -8)), (new(4, -14), new(2, -7)), (new(12, -4), new(5, -2)), (new(12, 3), new(4, 4)), (new(9, 10), new(2, 9)),
                ])
                    Stroke(c, Hex("#33241C"), 2.6f, a, b);
                Eye(c, -9, -4, Hex("#E0C050"), asleep);
                break;
            case "bear":
                Jaw(c, jaw, pale, -20, 8);
                using (var ear = Shape("xoox", new(3, -13), new(4, -22), new(12, -21), new(13, -11)))
                    Lay(c, coat, ear);
                using (var head = Shape("oooooooo", new(3, -16), new(-9, -12), new(-14, -3), new(-22, 0), new(-22, 8), new(-8, 13), new(5, 17), new(16, 3)))
                    Lay(c, coat, head);
                using (var muzzle = Shape("oooo", new(-22, 1), new(-12, -1), new(-9, 9), new(-20, 8)))
                    Fill(c, muzzle.Path, pale);
                Oval(c, -22, 1, 3.4f, 2.8f, Quick.Ink);
                Eye(c, -9, -4, Hex("#3A2318"), asleep);
                break;
            case "horse":
                using (var ear = Shape("xox", new(0, -8), new(3, -19), new(8, -7)))
                    Lay(c, coat, ear);
                using (var head = Shape("oooooooo", new(3, -10), new(-8, -5), new(-24, 9), new(-29, 17), new(-23, 22), new(-10, 16), new(3, 11), new(11, 2)))
                    Lay(c, coat, head);
                Stroke(c, pale, 3, new(-6, -3), new(-16, 6), new(-22, 11));
                Spot(c, -25.5f, 16, 1.5f, Quick.Ink);
                Stroke(c, Red, 2, new(-12, 1), new(-13, 8), new(-9, 15));
                Eye(c, -4, -1, Hex("#3A2318"), asleep);
                break;
            default:
                Jaw(c, jaw, coat, -27, 6);
                using (var head = Shape("ooxxooo", new(6, -14), new(-8, -8), new(-30, 1), new(-29, 9), new(-12, 11), new(2, 14), new(14, 2)))
                    Lay(c, coat, head);
                using (var snout = Shape("oooo", new(-32, 0), new(-28, 0), new(-27, 10), new(-31, 10)))
                    Lay(c, Hex("#B08478"), snout);
                using (var tusk = Bow(new(-19, 10), new(-25, 8), new(-25, -3), 4.4f, 3.6f, .6f))
                    Lay(c, Linen, tusk);
                using (var ear = Shape("xox", new(3, -11), new(9, -24), new(13, -8)))
                    Lay(c, Mix(coat, Quick.Ink, .2f), ear);
                Eye(c, -8, -3, Hex("#B8482E"), asleep);
                break;
        }
    }

    /// <param name="x">Where the muzzle ends.</param>
    static void Jaw(SKCanvas c, float open, SKColor colour, float x, float chin)
    {
        if (open < .05f)
            return;
        c.Save();
        c.Translate(-2, 6);
        c.RotateDegrees(-30 * open);
        using (var jaw = Shape("xoox", new(0, -2), new(x + 4, 1), new(x + 6, 5), new(2, chin)))
            Lay(c, colour, jaw);
        c.Restore();
        using (var throat = Shape("xxx", new(2, 4), new(x + 3, 4), new(x * .8f + 3, 5 + 9 * open)))
            Fill(c, throat.Path, Hex("#7A2A22"));
        for (int i = 0; i < 3; i++)
            using (var tooth = Shape("xxx", new(x + 4 + i * 4, 4), new(x + 7 + i * 4, 4), new(x + 5 + i * 4, 8)))
                Fill(c, tooth.Path, Linen);
    }

    static void Eye(SKCanvas c, float x, float y, SKColor iris, bool asleep)
    {
        if (asleep)
        {
            Stroke(c, Quick.Ink, 1.6f, new(x - 3, y), new(x, y + 1.4f), new(x + 3, y));
            return;
        }
        Oval(c, x, y, 3.2f, 2.6f, Quick.Ink);
        Oval(c, x - .4f, y, 2, 1.9f, iris);
        Spot(c, x - .8f, y, .9f, Quick.Ink);
        Stroke(c, Quick.Ink, 1.6f, new(x - 4, y - 1), new(x + 3.6f, y - 3.4f));
    }
}
