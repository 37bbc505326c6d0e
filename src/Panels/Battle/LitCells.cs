using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What a lit cell says.</summary>
public enum CellLight
{
    None,
    /// <summary>He can walk there.</summary>
    Reach,
    /// <summary>He can aim there.</summary>
    Aim,
    Strike,
    Help,
}

/// <summary>The cells of the ground. Nobody sees them but whoever chooses one.</summary>
sealed class LitCells(RectNode ground)
{
    readonly Dictionary<HexPos, GroundCell> cells = [];

    public void Light(HexPos place, CellLight light)
    {
        if (!cells.TryGetValue(place, out var cell))
        {
            if (light == CellLight.None)
                return;
            cell = cells[place] = GroundCell.Add(ground, place);
        }
        cell.Light = light;
        cell.Rect.Active = light != CellLight.None;
    }

    public void DarkenAll()
    {
        foreach (var cell in cells.Values)
            cell.Rect.Active = false;
    }

    /// <summary>The player can choose something there.</summary>
    public bool AnyIn(SKRect canvasBox)
    {
        foreach (var cell in cells.Values)
            if (cell.Rect is { Active: true, CanvasBox: var box } && canvasBox.Contains(box.MidX, box.MidY))
                return true;
        return false;
    }

    /// <summary>Six corners on the ground, each where it is seen.</summary>
    sealed class GroundCell(SKPath shape) : Graphic
    {
        const float Rim = 2.4f, Inside = .955f; // neighbours don't touch

        /// <summary>Around the rim, so that it is seen on the dark ground of a night, too.</summary>
        static readonly SKColor pale = new(0x48FCF7EB);
        const float Pale = 6;

        static readonly Dictionary<CellLight, (SKColor Inside, SKColor Rim)> colours = new()
        {
            [CellLight.Reach] = (new(0x4C4F9A86), new(0xC04F9A86)), [CellLight.Aim] = (new(0x42E0B456), new(0xC0A8762A)),
            [CellLight.Strike] = (new(0x6BC9472F), new(0xE67D2A1D)), [CellLight.Help] = (new(0x6B3B6E4C), new(0xE62C5238)),
        };

        public CellLight Light { get; set => Set(ref field, value); }

        public static GroundCell Add(RectNode ground, HexPos place)
        {
            Span<SKPoint> corners = stackalloc SKPoint[6];
            for (int i = 0; i < corners.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 3);
                var fromMiddle = Inside * new Vector2(BattleField.HalfWidth / .8660254f * sin, BattleField.HalfHeight * cos);
                var corner = GroundDepth.Lay(BattleField.FlatPlaceOf(place) + fromMiddle);
                corners[i] = new(corner.X, corner.Y);
            }
            using var builder = new SKPathBuilder();
            builder.AddPoly(corners, close: true);
            var shape = builder.Detach();
            var box = shape.Bounds;
            shape.Transform(SKMatrix.CreateTranslation(-box.Left, -box.Top));
            var node = new RectNode($"Cell{place.Q}_{place.R}", ground) { Index = 0 }.PlaceAt(box.Left, box.Top, box.Width, box.Height);
            return node.Add(new GroundCell(shape) { TakesPointer = true });
        }

        protected override float Bleed => Pale;

        protected override void Draw(in Pen pen)
        {
            var (inside, rim) = colours[Light];
            pen.Canvas.Save();
            pen.Canvas.Translate(pen.Box.Left, pen.Box.Top);
            pen.Canvas.Scale(pen.Scale);
            pen.Canvas.DrawPath(shape, pen.Paint(inside));
            Outline(pen, pale, Pale);
            Outline(pen, rim, Rim);
            pen.Canvas.Restore();
        }

        void Outline(in Pen pen, SKColor colour, float width)
        {
            var line = pen.Paint(colour);
            line.Style = SKPaintStyle.Stroke;
            line.StrokeWidth = width;
            line.StrokeJoin = SKStrokeJoin.Round;
            pen.Canvas.DrawPath(shape, line);
        }
    }
}
