using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// What is read over those who fight: for each moment one number that tells what somebody has lost or regained, and one line of words.
/// </summary>
public sealed class FloatingTexts : Component, IPanelPart
{
    /// <summary>A number is seen at once, words have to be read.</summary>
    const float NumbersLast = 1.1f, WordsLast = 1.8f;

    /// <summary>So much later it has been read, and may go where there is no room left for it.</summary>
    const float Read = .6f;

    /// <summary>It goes with whom it is about, so much of the way a second.</summary>
    const float Follows = 8;

    const float Rises = 20, Fades = .35f, SameMoment = .25f;

    /// <summary>A number strikes the eye so much larger than it stays, for a moment.</summary>
    const float Strikes = 1.35f, Punch = .07f;

    /// <summary>Of a number, and so much more if it tells of a third of a life.</summary>
    const float Smallest = 26, Larger = 32, WordSize = 27;

    /// <summary>More at a time nobody reads; all of it stands in the log.</summary>
    const int MostNumbers = 3, MostWords = 3, MostLines = 4;

    /// <summary>What one looks at in a fight besides, from the left side of the window, the right one or its middle: cards and buttons.</summary>
    static readonly (float From, SKRect Box)[] cards =
        [(0, new(0, 0, 530, 232)), (1, new(-530, 0, 0, 232)), (.5f, new(-430, 0, -184, 132)), (.5f, new(184, 0, 432, 132))];

    sealed class Line(Label label)
    {
        public readonly Label Label = label;

        /// <summary>None for a number.</summary>
        public readonly List<string> Words = [];
        public BattleEntityView Over = null!;
        public int Change;
        public float Age, Size;

        /// <summary>His cell when it found its place, and how far it has followed him from there.</summary>
        public Vector2 Home, Gone;

        /// <summary>Nobody else was nearer to it then.</summary>
        public bool IsNearest;

        /// <summary>His head then, and the point of the field beside which the text stands so far away on the canvas.</summary>
        public Vector2 Head, Beside, Place;

        public float Lasts => Words.Count > 0 ? WordsLast : NumbersLast;

        public bool IsRead => Age < Lasts - Fades;

        public void FadeNow() => Age = Math.Max(Age, Lasts - Fades);
    }

    List<Line> lines = null!;
    Stack<Line> free = null!;

    public BattleField Field { get; set; } = null!;

    protected override void OnCreate()
    {
        lines = [];
        free = [];
    }

    /// <summary>Somebody has regained life, or lost some.</summary>
    /// <param name="whole">What he has when he is well: the greater the part, the louder it is told.</param>
    public void Count(BattleEntityView over, int change, int whole, bool isOurs)
    {
        var line = lines.Find(other => other.Over == over && other.Words.Count == 0 && other.Age < SameMoment && other.Change < 0 == change < 0)
            ?? Begin(over);
        line.Change += change;
        line.Size = Smallest + MathF.Round(Larger * Math.Min(1, 3f * Math.Abs(line.Change) / Math.Max(1, whole)));
        line.Label.Color = line.Change > 0 ? Inks.Malachite : isOurs ? Inks.Cinnabar : Label.Ink;
        line.Label.Text = line.Change > 0 ? $"+{line.Change}" : isOurs ? $"{line.Change}" : $"{-line.Change}";
        if (lines.Count(static one => one.Words.Count == 0 && one.IsRead) > MostNumbers)
            lines.Where(static one => one.Words.Count == 0 && one.IsRead).MinBy(static one => one.Size)!.FadeNow();
        FindRoom(line);
    }

    /// <summary>A word about somebody joins what is still being read over him.</summary>
    public void Say(BattleEntityView over, string word)
    {
        var line = lines.Find(other => other.Over == over && other.Words.Count > 0 && other.IsRead)
            ?? Begin(over);
        line.Words.Remove(word);
        if (line.Words.Count == MostWords)
            line.Words.RemoveAt(0);
        line.Words.Add(word);
        line.Age = 0;
        line.Size = WordSize;
        line.Label.Color = Label.Ink;
        line.Label.Text = string.Join(' ', line.Words);
        if (lines.Count(static one => one.Words.Count > 0 && one.IsRead) > MostLines)
            lines.Where(static one => one.Words.Count > 0 && one.IsRead).MaxBy(static one => one.Age)!.FadeNow();
        FindRoom(line);
    }

    public void Clear()
    {
        foreach (var line in lines)
            Free(line);
        lines.Clear();
    }

    Line Begin(BattleEntityView over)
    {
        var line = free.TryPop(out var used)
            ? used
            : new(new RectNode("Text", Node).PlaceAt(0, 0, 0, 0).Add(new Label { Bold = true, Halo = 9, Align = Align.Middle }));
        line.Over = over;
        line.Words.Clear();
        line.Change = 0;
        line.Age = 0;
        line.Label.Rect.Active = true;
        lines.Add(line);
        return line;
    }

    /// <summary>
    /// Over his head, wherever nothing else is being read and nobody else stands: whoever has a number over his skirt would seem to be the
    /// one who was struck. Where a crowd stands behind him it lies on his own body.
    /// </summary>
    void FindRoom(Line line)
    {
        const float Up = 20, Aside = 44, Above = 28, Low = .34f, OnHim = 70;
        const int Rows = 10, Nearer = 2, Farther = 3;
        const float Leash = 60; // whoever reads it must see for whom it is
        line.Label.Size = line.Size;
        // Where he stands or comes back to: there he is when it is read. At a great move one looks where it comes down on him.
        line.Home = line.Over.Home;
        line.Gone = default;
        line.Head = (Field.GreatMove.IsWritten ? line.Over.Place : line.Home) - new Vector2(0, line.Over.Highest);
        var half = new Vector2(line.Label.PreferredWidth / 2, line.Size * .6f);
        bool isNumber = line.Words.Count == 0, leaves = Field.Acting is { } actor && actor != line.Over
            ? line.Over.Place.X > actor.Place.X : !line.Over.LooksRight;
        float away = leaves ? 1 : -1, least = float.PositiveInfinity;
        var room = half * (isNumber ? Strikes : 1);
        for (int row = 0; row < Rows; row++)
            for (int column = isNumber ? -1 : -Nearer; column <= (isNumber ? 2 : Farther); column++)
                Try(line.Head, new(away * column * Aside, -Above - half.Y - row * Up), MathF.Abs(column) * Aside + row * Up);
        // Right above what has come down on him.
        if (Field.GreatMove.IsWritten && Field.Gathered.Contains(line.Head.X, line.Head.Y))
            for (int row = 0; row < 3; row++)
                for (int column = 0; column < 3; column++)
                    Try(line.Head with { Y = Field.Gathered.Top }, new(away * column * 3 * Aside, -room.Y - row * 2 * Up), column * Aside + row);
        else if (isNumber)
            Try(line.Over.Home - new Vector2(0, Low * line.Over.Height), default, OnHim);
        line.IsNearest = IsNearest(line);
        Put(line);

        void Try(Vector2 beside, Vector2 place, float far)
        {
            var at = Field.Camera.FromField(beside) + place;
            var box = new SKRect(at.X - room.X, at.Y - room.Y - Rises, at.X + room.X, at.Y + room.Y);
            float cost = far * far / Leash + Covers(box, line);
            if (cost >= least)
                return;
            least = cost;
            line.Beside = beside;
            line.Place = place;
        }
    }

    /// <summary>How much of what one reads or looks at would lie below a text.</summary>
    float Covers(SKRect box, Line line)
    {
        const float Rim = 6, Text = 20000, Card = 900, Board = 1500, Face = 600, Body = 500, Slim = .2f, Another = 1500;
        // What leaves the screen can't be read.
        float cost = box.Top < Rim || box.Left < Rim || box.Right > Stage.Size.X - Rim ? Text : 0;
        foreach (var other in lines)
            if (other != line)
                cost += Text * Part(SKRect.Inflate(box, WordSize, 0), BoxOf(other)); // side by side two would be read as one
        cost += Card * Cards(box);
        if (Field.GreatMove.IsWritten)
            cost += Card * Part(box, OnCanvas(Field.Gathered));
        Vector2 middle = new(box.MidX, box.MidY), own = Field.Camera.FromField(line.Head);
        cost += Board * Boards(box);
        foreach (var fighter in Field.Fighters)
            if (!fighter.IsDown && fighter != line.Over)
            {
                var head = Field.Camera.FromField(fighter.Place - new Vector2(0, fighter.Height));
                // He may be on his way back to his cell.
                foreach (var face in (ReadOnlySpan<Vector2>)[head, Field.Camera.FromField(fighter.Home - new Vector2(0, fighter.Height))])
                    cost += Face * Part(box, new(face.X - 50, face.Y - 24, face.X + 40, face.Y + 44)); // with his bar
                float feet = Field.Camera.FromField(fighter.Place).Y, wide = Slim * (feet - head.Y);
                cost += Body * Part(box, new(head.X - wide, head.Y, head.X + wide, feet));
                // Nearer to another one's head it would seem to be his, worse than if it lay on somebody.
                if (Vector2.Distance(middle, head) < Vector2.Distance(middle, own))
                    cost += Another;
            }
        return cost;
    }

    static float Cards(SKRect box)
    {
        float covered = 0;
        foreach (var (from, card) in cards)
            covered += Part(box, card with { Left = card.Left + from * Stage.Size.X, Right = card.Right + from * Stage.Size.X });
        return covered;
    }

    /// <summary>How much of what hangs over people lies there, now and when they have come back to their cells.</summary>
    float Boards(SKRect box)
    {
        float covered = 0;
        foreach (var fighter in Field.Fighters)
            if (!fighter.IsDown)
                foreach (var feet in (ReadOnlySpan<Vector2>)[fighter.Place, fighter.Home])
                    covered += Part(box, Billboards.BoxOver(Field.Camera.FromField(feet - new Vector2(0, fighter.Highest))));
        return covered;
    }

    SKRect OnCanvas(SKRect part)
    {
        Vector2 from = Field.Camera.FromField(new(part.Left, part.Top)), to = Field.Camera.FromField(new(part.Right, part.Bottom));
        return new(from.X, from.Y, to.X, to.Y);
    }

    bool IsNearest(Line line)
    {
        var middle = MiddleOf(line);
        float own = FromHead(line.Over);
        foreach (var fighter in Field.Fighters)
            if (fighter != line.Over && !fighter.IsDown && FromHead(fighter) < own)
                return false;
        return true;

        float FromHead(BattleEntityView of) => Vector2.Distance(middle, Field.Camera.FromField(of.Home - new Vector2(0, of.Height)));
    }

    /// <summary>The view has moved since, and now a card lies there, or something newer is to be read, or somebody has come whose it would seem.</summary>
    bool IsInTheWay(Line line)
    {
        const float Touches = .05f;
        var box = BoxOf(line);
        return !Field.GreatMove.IsShowing && (Cards(box) > Touches || line.Words.Count == 0 && Boards(box) > Touches)
            || line.IsNearest && !IsNearest(line)
            || lines.Exists(other => other != line && other.Age < line.Age && Part(box, BoxOf(other)) > Touches);
    }

    /// <summary>How much of the smaller one both share.</summary>
    static float Part(SKRect box, SKRect other)
    {
        float wide = Math.Min(box.Right, other.Right) - Math.Max(box.Left, other.Left);
        float high = Math.Min(box.Bottom, other.Bottom) - Math.Max(box.Top, other.Top);
        return wide > 0 && high > 0 ? wide * high / Math.Min(box.Width * box.Height, other.Width * other.Height) : 0;
    }

    Vector2 MiddleOf(Line line) => Field.Camera.FromField(line.Beside + line.Gone) + line.Place;

    SKRect BoxOf(Line line)
    {
        var middle = MiddleOf(line);
        float half = line.Label.PreferredWidth / 2, high = line.Size * .6f;
        return new(middle.X - half, middle.Y - high - Rises, middle.X + half, middle.Y + high);
    }

    protected override void OnLateUpdate()
    {
        for (int i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i];
            line.Age += Clock.UnscaledDelta;
            line.Gone = Vector2.Lerp(line.Gone, line.Over.Home - line.Home, Math.Min(1, Follows * Clock.Delta));
            if (line.Age < line.Lasts && !(line.Age > Read && IsInTheWay(line)))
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
        line.Label.Size = line.Words.Count == 0 && line.Age < Punch ? MathF.Round(line.Size * Strikes) : line.Size;
        float part = line.Age / line.Lasts, risen = Rises * part * (2 - part);
        var at = MiddleOf(line);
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
