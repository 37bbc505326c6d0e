using SkiaSharp;
using Songfeng.Art.Portraits;
using static Songfeng.Art.Brush.Ink;
using static Songfeng.Art.Scenery.Pigments;

namespace Songfeng.Art.People;

/// <summary>
/// Whole people as they stand about: "figure_" with a pose and the name of their look, as in "figure_stand_face_m_...".
/// The body is a few brush shapes in the dyes of their clothes, the head is that of their portrait.
/// </summary>
sealed class Townsfolk : IPictureFamily
{
    public const float Width = 170, Height = 184;

    const float HeadScale = .158f, Shoulders = -79;

    static readonly SKColor boot = Hex("#2B2725"), leg = Hex("#5A544D"), linen = Hex("#F4EEE0");

    static readonly Dictionary<string, Action<Body>> poses = new()
    {
        ["stand"] = b => { b.Robe(); b.Sleeves("-13,-79 -26,-62 -10,-54", "13,-79 26,-62 9,-54"); b.Hand(-2, -55); },
        ["talk"] = b => { b.Robe(); b.Sleeves("-13,-79 -30,-70 -42,-82", "13,-79 26,-62 10,-54"); b.Hand(-44, -86); },
        ["back"] = b => { b.Sleeves("-12,-79 -25,-62 -14,-50", "12,-79 25,-62 14,-50"); b.Robe(); },
        ["work"] = b => { b.Robe(); b.Sleeves("-12,-78 -26,-64 -42,-62", "13,-78 4,-62 -28,-56"); b.Hand(-44, -62); b.Hand(-31, -56); },
        ["bowl"] = b => b.Bowl(Hex("#FDFBF3")),
        ["burnt"] = b => b.Bowl(Hex("#5A4A3E")),
        ["sword"] = b => { b.Robe(); b.Blade("-40,-74 -66,-118", 4.4f, 11); b.Sleeves("-13,-79 -28,-68 -40,-73", "13,-79 27,-64 10,-55"); b.Hand(-41, -74); },
        ["blade"] = b => { b.Robe(); b.Blade("-37,-66 -58,-86 -66,-116", 9, 8); b.Sleeves("-13,-79 -30,-70 -36,-64", "13,-79 29,-66 22,-50"); b.Hand(-37, -65); },
        ["staff"] = b =>
        {
            b.Robe();
            b.Pole("-30,4 -35,-136", Hex("#A98A5A"));
            b.Sleeves("-13,-79 -26,-68 -32,-72", "13,-79 26,-62 10,-54");
            b.Hand(-32, -73);
        },
        ["spear"] = b =>
        {
            b.Robe();
            b.Pole("-28,4 -38,-132", Wood);
            Fill(b.Canvas, "-42,-128! -45,-142 -40,-160! -34,-143 -34,-128!", InkC);
            Fill(b.Canvas, "-40,-130! -42,-142 -40,-154! -36,-143 -36,-130!", Hex("#C3CBCC"));
            for (int i = 0; i < 5; i++)
                Line(b.Canvas, [-38, -128, -43 + i * 3, -118, -46 + i * 4, -108], 3.4f, Red, .1f, .6f, i);
            b.Sleeves("-13,-79 -26,-70 -33,-74", "13,-79 27,-64 22,-48");
            b.Hand(-34, -75);
        },
        ["fists"] = b => { b.Robe(); b.Sleeves("-13,-78 -30,-68 -38,-78", "13,-78 4,-62 -18,-66"); b.Hand(-39, -80); b.Hand(-21, -67); },
        ["carry"] = b =>
        {
            b.Robe();
            Line(b.Canvas, "-58,-80 -20,-90 20,-90 58,-80", 6, InkC, .05f, .05f);
            Line(b.Canvas, "-58,-80 -20,-90 20,-90 58,-80", 3.4f, Hex("#A98A5A"), .05f, .05f);
            foreach (int side in (int[])[-1, 1])
                At(b.Canvas, side * 56, 0, 1, () =>
                {
                    Line(b.Canvas, "0,-80 -9,-34", 1.8f, InkC, 0, 0);
                    Line(b.Canvas, "0,-80 9,-34", 1.8f, InkC, 0, 0);
                    Oval(b.Canvas, 0, -35, 13, 6, Hex("#7E9A62"));
                    b.Shape("-15,-35! -12,-14! 12,-14! 15,-35!", Hex("#B79B62"));
                });
            b.Sleeves("-13,-79 -30,-72 -36,-86", "13,-79 26,-62 12,-52");
            b.Hand(-37, -88);
        },
    };

    public IEnumerable<string> Names => poses.Keys.Select((pose, i) => $"figure_{pose}_{RandomLook.Create(i, i % 2 == 0, 24 + i * 9)}");

    public PictureInfo? Find(string name) => Parse(name) is null ? null : new(Width, Height, 8);

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (pose, look) = Parse(name)!.Value;
        canvas.Scale(width / Width, height / Height);
        canvas.Translate(Width / 2, Height - 14);
        canvas.Scale(1.14f);
        Oval(canvas, 3, 0, 32, 7, InkC.A(.3f), 4);
        var body = new Body(canvas, look);
        Heads.Paint(canvas, look, HeadScale, Shoulders, behind: true);
        poses[pose](body);
        Heads.Paint(canvas, look, HeadScale, Shoulders, behind: false);
        body.Collar();
    }

    static (string Pose, Look Look)? Parse(string name)
    {
        var words = name.Split('_', 3);
        return words.Length == 3 && poses.ContainsKey(words[1]) && Look.Parse(words[2]) is { } look ? (words[1], look) : null;
    }

    /// <summary>What the poses are made of. (0, 0) is the ground between the feet.</summary>
    sealed class Body
    {
        readonly SKColor dye = Tones.Dyes[0], trim = Tones.Dyes[9], skin;
        readonly bool woman;

        public Body(SKCanvas canvas, Look look)
        {
            Canvas = canvas;
            var face = PartName.Parse(look[PortraitLayer.Face].Sprite ?? "") ?? default;
            (skin, woman) = (Tones.Skins[face.Tone].Light, face.Woman);
            if (PartName.Parse(look[PortraitLayer.Cloth].Sprite ?? "") is { } cloth)
                (dye, trim) = (Tones.Dyes[cloth.Tone], Tones.Dyes[cloth.SecondTone]);
        }

        public SKCanvas Canvas { get; }

        public void Robe()
        {
            if (!woman)
                foreach (int side in (int[])[-1, 1])
                {
                    Limb($"{side * 7},-30 {side * 8},-6", 11, leg);
                    Limb($"{side * 8 + 2},-4 {side * 8 - 8},-2", 7.5f, boot);
                }
            Shape(woman ? "-13,-56! -23,-30 -27,-2! -10,3 10,3 28,-2! 24,-30 12,-56!" : "-14,-56! -21,-34 -24,-13! -8,-8 8,-8 25,-13! 22,-34 13,-56!", woman ? Mix(dye, linen, .28f) : dye);
            for (int fold = 0; fold < 3; fold++)
                Line(Canvas, [-6 + fold * 7, -48, -9 + fold * 9, -28, -13 + fold * 13, woman ? -4 : -14], 1.9f, InkC.A(.5f), .2f, .5f, fold);
            Shape("-14,-85! -18,-68 -13,-52! 13,-52! 18,-68 14,-85! 0,-90", dye);
            Line(Canvas, "-13,-55 0,-52 13,-55", 7.4f, InkC, 0, 0);
            Line(Canvas, "-13,-55 0,-52 13,-55", 4.8f, trim, 0, 0);
            Line(Canvas, "-5,-53 -10,-38 -8,-24", 4, trim, .05f, .4f);
        }

        /// <summary>Left over right, as worn.</summary>
        public void Collar()
        {
            Line(Canvas, "-10,-86 -3,-73 4,-64", 6.2f, InkC, .1f, 0);
            Line(Canvas, "-10,-86 -3,-73 4,-64", 4.2f, trim, .1f, 0);
            Line(Canvas, "10,-86 2,-72 -9,-58", 6.6f, InkC, .1f, 0);
            Line(Canvas, "10,-86 2,-72 -9,-58", 4.4f, linen, .1f, 0);
        }

        public void Sleeves(string left, string right)
        {
            Limb(right, 12.5f, Mix(dye, InkC, .1f));
            Limb(left, 12.5f, dye);
        }

        public void Hand(float x, float y)
        {
            Spot(Canvas, x, y, 5.4f, InkC);
            Spot(Canvas, x, y, 3.9f, skin);
        }

        /// <summary>From the hand to the point.</summary>
        public void Blade(string line, float width, float hilt)
        {
            Line(Canvas, line, width + 3, InkC, .02f, .3f);
            Line(Canvas, line, width, Hex("#C9D1D2"), .02f, .3f);
            using var path = Sp(line);
            using var measure = new SKPathMeasure(path, false);
            measure.GetPositionAndTangent(8, out var guard, out var along);
            Line(Canvas, [guard.X - along.Y * hilt, guard.Y + along.X * hilt, guard.X + along.Y * hilt, guard.Y - along.X * hilt], 5, InkC, 0, 0);
            Line(Canvas, [guard.X - along.X * 16, guard.Y - along.Y * 16, guard.X, guard.Y], 5, InkC, 0, 0);
        }

        public void Pole(string line, SKColor wood)
        {
            Line(Canvas, line, 6.4f, InkC, 0, 0);
            Line(Canvas, line, 3.8f, wood, 0, 0);
        }

        /// <summary>Rice that they have cooked themselves, held out with both hands.</summary>
        public void Bowl(SKColor rice)
        {
            const float X = -43, Y = -60;
            Robe();
            Sleeves("-13,-78 -28,-62 -42,-54", "13,-78 4,-58 -28,-50");
            for (int i = 0; i < 3; i++)
                Line(Canvas, [X - 7 + i * 7, Y - 21, X - 12 + i * 8, Y - 31, X - 3 + i * 6, Y - 42], 4, Mix(rice, Hex("#FBF7EC"), .5f).A(.85f), .3f, .6f, i, .35f, 1);
            Shape(P($"{X - 13},{Y - 7}! {X - 11},{Y - 15} {X - 3},{Y - 20} {X + 5},{Y - 19} {X + 11},{Y - 14} {X + 13},{Y - 7}!"), rice);
            Shape(P($"{X - 16},{Y - 9}! {X - 11},{Y + 4} {X - 5},{Y + 8}! {X + 5},{Y + 8}! {X + 11},{Y + 4} {X + 16},{Y - 9}!"), Hex("#4E7C9C"));
            Line(Canvas, [X - 12, Y - 3, X, Y - 1, X + 12, Y - 3], 2.4f, Hex("#EDF2EE"), .05f, .05f);
            Hand(X - 9, Y + 7);
            Hand(X + 14, Y + 5);
        }

        public void Shape(string points, SKColor colour)
        {
            using var shape = Sp(points, true);
            Wash(Canvas, shape, colour, .4f, 5, .3f);
            Outline(Canvas, shape, 2.2f, InkC, 3, .5f);
        }

        void Limb(string line, float width, SKColor colour)
        {
            Line(Canvas, line, width + 3, InkC, .02f, .05f, 3, .3f);
            Line(Canvas, line, width, colour, .02f, .05f, 3, .3f);
        }
    }
}
