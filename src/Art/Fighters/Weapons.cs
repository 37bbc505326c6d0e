using System.Numerics;

namespace Songfeng.Art.Fighters;

using static Songfeng.Art.Fighters.Quick;

/// <summary>What somebody fights with: drawn from the hand, pointing to the right of its own space.</summary>
abstract class Weapon
{
    public static readonly Dictionary<string, Weapon> All = new()
    {
        ["sword"] = new Sword(),
        ["blade"] = new Blade(),
        ["staff"] = new Staff(),
        ["spear"] = new Spear(),
        ["fists"] = new Fists(),
        ["hidden"] = new Darts(),
    };

    /// <summary>How far it reaches before and behind the hand.</summary>
    public abstract float Front { get; }

    public abstract float Back { get; }

    /// <summary>How far it reaches to the side at its tip.</summary>
    public virtual float Broad => 8;

    /// <summary>How far behind the front hand the other one holds it, when both do.</summary>
    public virtual float Grip => 9;

    /// <summary>The part of its length from which on it cuts the air.</summary>
    public virtual float Edge => .35f;

    /// <summary>The colour of its way through the air; null leaves none.</summary>
    public virtual SKColor? Trail => Brush.Ink.Hex("#BFE0E0");

    /// <summary>How broad its scabbard is; what has no edge needs none.</summary>
    public virtual float Scabbard => 0;

    /// <param name="down">Where a tassel hangs, seen from the weapon.</param>
    public abstract void Paint(SKCanvas c, Vector2 down);

    /// <summary>As one carries it on the back.</summary>
    public void PaintStowed(SKCanvas c, Vector2 down)
    {
        Paint(c, down);
        if (Scabbard == 0)
            return;
        Rod(c, Leather, Scabbard, new(9, 0), new(Front + 1, 0));
        foreach (float x in (ReadOnlySpan<float>)[10, Front - 3])
            Rod(c, Gold, Scabbard, new(x, 0), new(x + 3, 0));
    }

    sealed class Sword : Weapon
    {
        public override float Front => 62;
        public override float Back => 15;
        public override float Scabbard => 6;

        public override void Paint(SKCanvas c, Vector2 down)
        {
            using (var tassel = Bow(new(-11, 0), new Vector2(-13, 0) + down * 8, new Vector2(-13, 0) + down * 17, 2, 3.4f, 2.4f))
                Lay(c, Red, tassel);
            using (var steel = Shape("xxxxx", new(8, -2.5f), new(54, -1.9f), new(62, 0), new(54, 1.9f), new(8, 2.5f)))
                Lay(c, Steel, steel);
            Stroke(c, Brush.Ink.Hex("#8FA5A8"), .8f, new(10, .2f), new(56, .2f));
            Rod(c, Leather, 3.4f, new(-10, 0), new(5, 0));
            Rod(c, Gold, 2.6f, new(6.5f, -5), new(5.5f, 0), new(6.5f, 5));
        }
    }

    sealed class Blade : Weapon
    {
        public override float Front => 60;
        public override float Back => 17;
        public override float Broad => 18;
        public override float Scabbard => 10;

        public override void Paint(SKCanvas c, Vector2 down)
        {
            using (var cloth = Bow(new(-13, 0), new Vector2(-15, 0) + down * 8, new Vector2(-15, 0) + down * 18, 2, 4.4f, 3.4f))
                Lay(c, Red, cloth);
            using (var steel = Shape("xoxxoox", new(7, -3), new(36, -4.5f), new(60, -14), new(57, -4), new(46, 6), new(26, 6), new(7, 3.4f)))
                Lay(c, Steel, steel);
            Stroke(c, Brush.Ink.Hex("#8FA5A8"), 1, new(10, 1.6f), new(36, 1), new(54, -6));
            Rod(c, Leather, 3.8f, new(-12, 0), new(5, 0));
            Rod(c, Gold, 2.6f, new(6, -5.5f), new(6, 5.5f));
        }
    }

    sealed class Staff : Weapon
    {
        public override float Front => 62;
        public override float Back => 60;
        public override float Grip => 27;
        public override float Edge => .55f;
        public override SKColor? Trail => Brush.Ink.Hex("#EAD9B4");

        public override void Paint(SKCanvas c, Vector2 down)
        {
            Rod(c, Wood, 4, new(-58, 0), new(60, 0));
            Stroke(c, Brush.Ink.Hex("#C59A6C"), 1, new(-56, -1), new(58, -1));
            foreach (float x in (ReadOnlySpan<float>)[-52, 52])
                Rod(c, Gold, 4, new(x - 2, 0), new(x + 2, 0));
        }
    }

    sealed class Spear : Weapon
    {
        public override float Front => 82;
        public override float Back => 50;
        public override float Grip => 27;
        public override float Edge => .7f;

        public override void Paint(SKCanvas c, Vector2 down)
        {
            Rod(c, Wood, 3.4f, new(-48, 0), new(62, 0));
            using (var tuft = Bow(new(60, 0), new Vector2(59, 0) + down * 6, new Vector2(57, 0) + down * 13, 4, 7, 3))
                Lay(c, Red, tuft);
            using var steel = Shape("xoxo", new(62, 0), new(68, -5), new(82, 0), new(68, 5));
            Lay(c, Steel, steel);
            Stroke(c, Brush.Ink.Hex("#8FA5A8"), .8f, new(65, 0), new(78, 0));
        }
    }

    sealed class Fists : Weapon
    {
        public override float Front => 8;
        public override float Back => 4;
        public override float Edge => -1;
        public override SKColor? Trail => Brush.Ink.Hex("#F3E2C2");
        public override void Paint(SKCanvas c, Vector2 down) { }
    }

    /// <summary>Three darts between the fingers.</summary>
    sealed class Darts : Weapon
    {
        public override float Front => 15;
        public override float Back => 4;
        public override SKColor? Trail => null;

        public override void Paint(SKCanvas c, Vector2 down)
        {
            for (int i = -1; i < 2; i++)
                Rod(c, Steel, 1.2f, new(3, i * 1.5f), new(15 - MathF.Abs(i), i * 5));
        }
    }
}
