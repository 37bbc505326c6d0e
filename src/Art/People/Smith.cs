using System.Globalization;
using Songfeng.Art.Forge;
using Songfeng.Art.Portraits;

namespace Songfeng.Art.People;

/// <summary>
/// Somebody behind the anvil, down to the belt: "smith_up_6_" and the name of their look. They have their own face and dyes,
/// rolled up sleeves and an apron; the number is the heat of the iron that lights them from below.
/// </summary>
sealed class Smith : IPictureFamily
{
    public const float Width = 720, Height = 640;

    /// <summary>The hammer meets the iron so far to the left of the middle.</summary>
    public const float Reach = 150;

    const float HeadScale = .45f, Shoulders = -250;

    static readonly SKColor leather = Hex("#7A4A30"), steel = Hex("#6E7174");

    static readonly string[] poses = ["up", "down", "rest"];

    public IEnumerable<string> Names => poses.Select((pose, i) => $"smith_{pose}_{i * 4}_{RandomLook.Create(i, i % 2 == 0, 24 + i * 9)}");

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height, 10);

    static (string Pose, int Heat, Look Look)? Parse(string name)
    {
        var words = name.Split('_', 4);
        return words.Length == 4
            && poses.Contains(words[1])
            && int.TryParse(words[2], CultureInfo.InvariantCulture, out int heat)
            && Look.Parse(words[3]) is { } look
            ? (words[1], heat, look) : null;
    }

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (pose, heat, look) = Parse(name)!.Value;
        canvas.Scale(width / Width, height / Height);
        canvas.Translate(Width / 2, Height);
        var box = new SKRect(-Width / 2, -Height, Width / 2, 0);
        float warm = heat / (float)Heat.Steps;
        canvas.SaveLayer(box, null);
        Draw();
        // The glow from below, which keeps to the figure.
        using (var light = SKShader.CreateRadialGradient(new(-140, 0), 620,
            [Heat.Colour(.5f + warm * .45f).A(.5f + .5f * warm), Hex("#FF9A42").A(.35f + .45f * warm), Hex("#6A3A22").A(.3f), Hex("#1C1410").A(.6f)],
            [0f, .38f, .72f, 1f], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = light, BlendMode = SKBlendMode.SoftLight })
            canvas.DrawRect(box, paint);
        using (var keep = new SKPaint { BlendMode = SKBlendMode.DstIn })
            canvas.SaveLayer(box, keep);
        Draw();
        canvas.Restore();
        canvas.Restore();

        void Draw()
        {
            canvas.Save();
            canvas.RotateDegrees(pose == "down" ? -7 : pose == "up" ? 2 : 0); // into the blow
            new Body(canvas, look).Draw(pose);
            canvas.Restore();
        }
    }

    sealed class Body
    {
        readonly SKCanvas c;
        readonly Look look;
        readonly SKColor dye = Tones.Dyes[0], trim = Tones.Dyes[9], skin;
        readonly float broad;

        public Body(SKCanvas canvas, Look look)
        {
            c = canvas;
            this.look = look;
            var face = PartName.Parse(look[PortraitLayer.Face].Sprite ?? "") ?? default;
            skin = Tones.Skins[face.Tone].Light;
            broad = face.Woman ? .86f : 1;
            if (PartName.Parse(look[PortraitLayer.Cloth].Sprite ?? "") is { } cloth)
            {
                dye = Tones.Dyes[cloth.Tone];
                trim = Tones.Dyes[cloth.SecondTone];
            }
        }

        public void Draw(string pose)
        {
            Head(behind: true);
            float s = 98 * broad;
            Torso();
            Head(behind: false);
            var (elbow1, hand1, elbow2, hand2, haft, head) = holds[pose];
            Arm(new(s, -215), elbow1, hand1);
            Arm(new(-s, -215), elbow2, hand2);
            Hammer(haft.X, haft.Y, head.X, head.Y);
            // A hand that rests on his belt lies level.
            float turn = MathF.Atan2(head.Y - haft.Y, head.X - haft.X) * 180 / MathF.PI;
            At(c, hand1.X, hand1.Y, .55f + .5f * broad, Fist, 1, pose == "rest" ? 0 : turn + 180);
            At(c, hand2.X, hand2.Y, .55f + .5f * broad, Fist, 1, turn + 180);
        }

        /// <summary>Where his arms and the hammer are: elbow and hand at the right, then at the left, the end of the haft and the head.</summary>
        static readonly Dictionary<string, (SKPoint, SKPoint, SKPoint, SKPoint, SKPoint, SKPoint)> holds = new()
        {
            ["up"] = (new(158, -318), new(60, -456), new(-186, -326), new(-62, -487), new(78, -452), new(-196, -520)),
            ["down"] = (new(150, -128), new(42, -187), new(-112, -96), new(-14, -169), new(82, -200), new(16 - Reach, -132)),
            ["rest"] = (new(150, -120), new(70, -40), new(-170, -126), new(-196, -62), new(-196, -30), new(-196, -262)),
        };

        void Torso()
        {
            float s = 108 * broad;
            Shape(P($"{-s * .62f},0! {-s * .82f},-90 {-s},-190 {-s * .86f},-232 -44,-256! 44,-256! {s * .86f},-232 {s},-190 {s * .82f},-90 {s * .62f},0!"),
                dye);
            foreach (var fold in (string[])["-70,-150 -60,-110 -62,-70", "74,-160 64,-118 66,-80", "-84,-196 -70,-180 -66,-160"])
                Line(c, fold, 4, InkC.A(.4f), .2f, .6f);
            // The collar, left over right, then the apron with its straps.
            Beam(c, "-37,-264 -16,-214 14,-182", 16, 11.5f, trim, .05f, 0);
            Beam(c, "37,-264 11,-208 -36,-166", 17, 12.5f, Hex("#EFE6D2"), .05f, 0);
            Beam(c, "-44,-168 -62,-214 -58,-250", 15, 10, leather, 0, 0);
            Beam(c, "44,-168 62,-214 58,-250", 15, 10, leather, 0, 0);
            Shape("-52,-172! 0,-164 52,-172! 60,-96 74,0! -74,0! -60,-96", leather);
            Line(c, "-44,-156 0,-149 44,-156", 3, Hex("#D9B27C").A(.8f), 0, 0);
            foreach (var burn in (string[])["-30,-110 -22,-104", "18,-84 30,-80", "-8,-60 2,-56"])
                Line(c, burn, 7, InkC.A(.35f), .3f, .5f);
            Beam(c, "-72,-44 0,-36 72,-44", 22, 16, Mix(leather, InkC, .35f), 0, 0);
        }

        /// <summary>From the shoulder over the elbow to the hand; the sleeve is rolled up above the elbow.</summary>
        void Arm(SKPoint shoulder, SKPoint elbow, SKPoint hand)
        {
            float w = 25 * (.4f + .6f * broad);
            using var arm = Curve(shoulder.X, shoulder.Y, elbow.X, elbow.Y, hand.X, hand.Y);
            Limb(arm, .25f, 1, w * .94f, w * .62f, skin);
            Limb(arm, 0, .36f, w * 1.2f, w * 1.16f, dye);
            Limb(arm, .3f, .38f, w * 1.24f, w * 1.24f, Mix(dye, SKColors.White, .22f));
        }

        /// <summary>A part of an arm, so broad to each side where it begins and where it ends; both ends are round.</summary>
        void Limb(SKPath arm, float from, float to, float begins, float ends, SKColor colour)
        {
            ReadOnlySpan<(float At, float Width)> parts = [(0, .62f), (.07f, .9f), (.2f, 1), (.4f, 1), (.6f, 1), (.8f, 1), (.94f, .94f), (1, .7f)];
            using var measure = new SKPathMeasure(arm, forceClosed: false);
            var edge = new SKPoint[2 * parts.Length];
            for (int i = 0; i < parts.Length; i++)
            {
                var (t, width) = parts[i];
                float half = (begins + (ends - begins) * t) * width;
                measure.GetPositionAndTangent((from + (to - from) * t) * measure.Length, out var at, out var along);
                edge[i] = new(at.X + along.Y * half, at.Y - along.X * half);
                edge[^(i + 1)] = new(at.X - along.Y * half, at.Y + along.X * half);
            }
            using var limb = Spline(edge, null, closed: true);
            Wash(c, limb, colour, .4f, 12, .3f);
            Outline(c, limb, 4.6f, InkC, 3, .4f);
        }

        /// <summary>Four fingers around a haft that lies level, and the thumb over them.</summary>
        void Fist()
        {
            Shape("-23,-9 -17,-17 -6,-19 7,-19 18,-16 24,-8 23,6 15,15 -2,17 -16,15 -23,6", skin);
            foreach (string gap in (string[])["-11,-18 -9,-6 -11,5", "1,-19 3,-6 1,6", "12,-17 14,-6 12,5"])
                Line(c, gap, 3, InkC.A(.75f), .1f, .5f);
            Shape("-21,9 -10,4 6,4 13,8 8,14 -8,17 -18,17", skin);
        }

        /// <summary>From the end of the haft to the head.</summary>
        void Hammer(float x0, float y0, float x1, float y1)
        {
            Beam(c, [x0, y0, x1, y1], 16, 10.5f, Hex("#B98A58"), 0, 0);
            float turn = MathF.Atan2(y1 - y0, x1 - x0) * 180 / MathF.PI;
            At(c, x1, y1, 1, () =>
            {
                Shape("-27,-48! 27,-48! 25,-22 22,0 25,24 30,50! -30,50! -25,24 -22,0 -25,-22", steel);
                Line(c, "-16,-40 -14,0 -18,42", 6, SKColors.White.A(.45f), .2f, .4f);
                Line(c, "-27,42 0,44 28,42", 3, InkC.A(.7f), 0, 0);
            }, 1, turn + 180);
        }

        void Head(bool behind) => Heads.Paint(c, look, HeadScale, Shoulders, behind);

        void Shape(string points, SKColor colour)
        {
            using var shape = Sp(points, closed: true);
            Wash(c, shape, colour, .4f, 16, .32f);
            Outline(c, shape, 5, InkC, 3, .5f);
        }
    }
}
