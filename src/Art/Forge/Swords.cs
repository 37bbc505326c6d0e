namespace Songfeng.Art.Forge;

using static Songfeng.Art.Brush.Palette;

/// <summary>A sword to be looked at: "sword_bronze_开饭" is the one of that icon, with its name cut into the blade.</summary>
sealed class Swords : IPictureFamily
{
    public const float Width = 1300, Height = 440;

    const float Slant = 6, Axis = 120, Tip = 30, Guard = 905, Pommel = 1158;

    readonly record struct Kind(SKColor Blade, SKColor Metal, SKColor Grip, SKColor Cord, SKColor Tassel);

    static readonly Dictionary<string, Kind> kinds = new()
    {
        ["iron"] = new(Hex("#A3ABAD"), Hex("#5E676B"), Hex("#5B3A2C"), Hex("#8A6B4C"), Hex("#6E7A80")),
        ["bronze"] = new(Hex("#BFC3B4"), Hex("#A5803E"), Hex("#5B3A2C"), Hex("#B58A54"), Hex("#A9402E")),
        ["steel"] = new(Hex("#C6D0D2"), Hex("#C9A04A"), Hex("#4A2C22"), Hex("#A9402E"), Hex("#A9402E")),
        ["jade"] = new(Hex("#DCE8E2"), Hex("#8FB79A"), Hex("#3F6B58"), Hex("#C9D8C6"), Hex("#3F6B58")),
        ["dragon"] = new(Hex("#DEE3EA"), Hex("#C9A04A"), Hex("#7D2A1D"), Hex("#E0B95E"), Hex("#C9A04A")),
    };

    public IEnumerable<string> Names => kinds.Keys.Select(kind => "sword_" + kind);

    public PictureInfo? Find(string name) => name.Split('_', 3) is [_, var kind, ..] && kinds.ContainsKey(kind) ? new(Width, Height, 20) : null;

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var words = name.Split('_', 3);
        canvas.Scale(width / Width, height / Height);
        canvas.Translate(0, 128);
        canvas.RotateDegrees(-Slant);
        Draw(canvas, kinds[words[1]], words.Length > 2 ? Letters.Split(words[2]) : []);
    }

    static void Draw(SKCanvas c, Kind k, string[] name)
    {
        Oval(c, 560, Axis + 74, 540, 13, SKColors.Black.A(.26f), 9);
        Tassel(c, k.Tassel);

        using var blade = Sp(P($"{Tip},{Axis}! {Tip + 50},{Axis - 15} {Tip + 104},{Axis - 25}! {Guard},")
            + P($"{Axis - 29}! {Guard},{Axis + 29}! {Tip + 104},{Axis + 25}! {Tip + 50},{Axis + 15}"), closed: true);
        c.Save();
        c.ClipPath(blade, SKClipOperation.Intersect, antialias: true);
        using (var light = SKShader.CreateLinearGradient(new(0, Axis - 30), new(0, Axis + 30),
                   [Mix(k.Blade, SKColors.White, .72f), Mix(k.Blade, SKColors.White, .2f), k.Blade, Mix(k.Blade, InkC, .42f),
                       Mix(k.Blade, InkC, .2f), Mix(k.Blade, SKColors.White, .5f)], [0f, .16f, .49f, .51f, .86f, 1f], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { Shader = light })
            c.DrawPaint(paint);
        for (int i = 0; i < 46; i++) // where the iron was folded
            foreach (int side in (int[])[-1, 1])
            {
                float x = Tip + 60 + i * 19.5f, y = Axis + side * (7 + 5 * Hash(i * 3 + side + 1));
                Line(c, [x, y, x + 9, y + side * 6, x + 22, y + side * 2, x + 33, y + side * 7], 1.7f, InkC.A(.24f), .3f, .4f, i);
            }
        for (int i = 0; i < 3; i++) // light runs along it
            Fill(c, P($"{250 + i * 230},{Axis - 40}! {292 + i * 230},{Axis - 40}! {252 + i * 230},{Axis + 40}! {210 + i * 230},{Axis + 40}!"),
                SKColors.White.A(.3f - .06f * i), 9);
        c.Restore();
        Line(c, [Tip + 8, Axis, 470, Axis, Guard, Axis], 2.6f, InkC.A(.7f), .1f, 0);
        Outline(c, blade, 4, InkC, 4, .5f);
        for (int i = 0; i < name.Length; i++)
            At(c, Guard - 46 - i * 40, Axis, 1, () =>
            {
                Letters.Write(c, name[i], 0, 12.5f, 34, SKColors.White.A(.6f), SKTextAlign.Center, bold: true);
                Letters.Write(c, name[i], 0, 11.5f, 34, Hex("#3A2A22").A(.9f), SKTextAlign.Center, bold: true);
            }, 1, 90);

        // Grip with its cord, guard, pommel.
        Shape(c, P($"{Guard + 44},{Axis - 18}! {Guard + 130},{Axis - 22} {Pommel},{Axis - 17}! ")
            + P($"{Pommel},{Axis + 17}! {Guard + 130},{Axis + 22} {Guard + 44},{Axis + 18}!"), k.Grip);
        for (int i = 0; i < 9; i++)
        {
            float x = Guard + 56 + i * 21;
            Line(c, [x, Axis - 19, x + 21, Axis + 19], 7, InkC, 0, 0);
            Line(c, [x + 21, Axis - 19, x, Axis + 19], 7, InkC, 0, 0);
            Line(c, [x, Axis - 19, x + 21, Axis + 19], 4.4f, k.Cord, 0, 0);
            Line(c, [x + 21, Axis - 19, x, Axis + 19], 4.4f, Mix(k.Cord, SKColors.White, .15f), 0, 0);
        }
        Shape(c, P($"{Guard - 10},{Axis - 25}! {Guard - 26},{Axis - 56} {Guard + 4},{Axis - 62} {Guard + 26},{Axis - 44} ")
            + P($"{Guard + 48},{Axis - 26} {Guard + 44},{Axis} {Guard + 48},{Axis + 26} {Guard + 26},{Axis + 44} ")
            + P($"{Guard + 4},{Axis + 62} {Guard - 26},{Axis + 56} {Guard - 10},{Axis + 25}! {Guard + 4},{Axis}"), k.Metal);
        Line(c, P($"{Guard + 6},{Axis - 50} {Guard + 22},{Axis - 26} {Guard + 28},{Axis} {Guard + 22},{Axis + 26} {Guard + 6},{Axis + 50}"),
            4, Mix(k.Metal, SKColors.White, .6f), .3f, .3f);
        Spot(c, Guard + 14, Axis, 9, InkC);
        Spot(c, Guard + 14, Axis, 6.5f, Cinnabar);
        Shape(c, P($"{Pommel - 4},{Axis - 21}! {Pommel + 22},{Axis - 30} {Pommel + 46},{Axis} {Pommel + 22},{Axis + 30} {Pommel - 4},{Axis + 21}!"), k.Metal);
        Line(c, P($"{Pommel + 8},{Axis - 18} {Pommel + 26},{Axis - 14} {Pommel + 34},{Axis}"), 4, Mix(k.Metal, SKColors.White, .6f), .3f, .4f);
    }

    static void Tassel(SKCanvas c, SKColor colour)
    {
        Beam(c, P($"{Pommel + 40},{Axis} {Pommel + 74},{Axis + 22} {Pommel + 60},{Axis + 66}"), 8, 5, colour, 0, .1f);
        for (int i = 0; i < 13; i++)
        {
            float spread = (i - 6) * 4.6f;
            Line(c, [Pommel + 60 + spread * .3f, Axis + 78, Pommel + 56 + spread, Axis + 130, Pommel + 50 + spread * 1.3f, Axis + 186 + 12 * Hash(i)],
                7, Mix(colour, i % 2 == 0 ? InkC : SKColors.White, .14f), .1f, .6f, i);
        }
        Spot(c, Pommel + 60, Axis + 72, 15, InkC);
        Spot(c, Pommel + 60, Axis + 72, 11.6f, Hex("#8FB79A"));
        Spot(c, Pommel + 56, Axis + 68, 3.4f, SKColors.White.A(.8f));
    }

    static void Shape(SKCanvas c, string points, SKColor colour)
    {
        using var p = Sp(points, closed: true);
        Wash(c, p, colour, .5f, 10);
        Outline(c, p, 4, InkC, 3, .5f);
    }
}
