using System.Numerics;

namespace Songfeng.Panels;

/// <summary>What rises over the heads of those who fight: numbers, and words like "parried".</summary>
public sealed class FloatingTexts : Component, IPanelPart
{
    /// <summary>A number is seen at once, words have to be read.</summary>
    const float NumbersLast = 1.1f, WordsLast = 1.8f;

    const float Rises = 46, Apart = 44, Fades = .35f, Punch = .07f, SameMoment = .3f, LineHeight = 1.05f;

    sealed class Line(Label label)
    {
        public readonly Label Label = label;
        public BattleEntityView Over = null!;
        public float Age, Size;
        public Vector2 Struck, Place;
        public bool Beside;

        public float Lasts => Beside ? WordsLast : NumbersLast;
    }

    List<Line> lines = null!;
    Stack<Line> free = null!;

    public BattleField Field { get; set; } = null!;

    protected override void OnCreate()
    {
        lines = [];
        free = [];
    }

    /// <param name="size">A heavy blow speaks louder.</param>
    /// <param name="beside">At the height of the chest, behind him, instead of over his head.</param>
    public void Add(BattleEntityView over, string text, float size, bool beside = false)
    {
        // Those of one moment make room for each other; a word is said once.
        float taken = 0;
        foreach (var other in lines)
            if (other.Over == over && other.Beside == beside && other.Age < SameMoment)
            {
                if (beside && other.Label.Text == text)
                    return;
                taken += other.Size * LineHeight;
            }
        var line = free.TryPop(out var used)
            ? used
            : new(new RectNode("Text", Node).PlaceAt(0, 0, 0, 0).Add(new Label { Bold = true, Halo = 9, Align = Align.Middle }));
        line.Over = over;
        line.Struck = over.Place;
        line.Age = 0;
        line.Size = size;
        line.Beside = beside;
        // Two who fight each other stand close: each has his numbers on his side.
        line.Place = beside ? new(over.LooksRight ? -70 : 70, -over.Height * .65f + taken) : new(over.LooksRight ? -Apart : Apart, -over.Height - 44 - taken);
        line.Label.Text = text;
        line.Label.Color = Label.Ink;
        line.Label.Rect.Active = true;
        lines.Add(line);
        Put(line);
    }

    public void Clear()
    {
        foreach (var line in lines)
            Free(line);
        lines.Clear();
    }

    protected override void OnLateUpdate()
    {
        for (int i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i];
            line.Age += Clock.UnscaledDelta;
            if (line.Age < line.Lasts)
            {
                Put(line);
                continue;
            }
            Free(line);
            lines.RemoveAt(i);
        }
    }

    void Put(Line line)
    {
        // It strikes the eye larger than it stays.
        line.Label.Size = line.Age < Punch ? MathF.Round(line.Size * 1.35f) : line.Size;
        float part = line.Age / line.Lasts, risen = Rises * part * (2 - part);
        var at = Field.Camera.FromField(line.Struck) + line.Place;
        line.Label.Rect.Position = new(MathF.Round(at.X), -MathF.Round(at.Y - risen));
        float alpha = Math.Clamp((line.Lasts - line.Age) / Fades, 0, 1);
        line.Label.Rect.GetOrAdd<Group>().Alpha = MathF.Round(alpha * 8) / 8;
    }

    void Free(Line line)
    {
        line.Label.Rect.Active = false;
        free.Push(line);
    }
}
