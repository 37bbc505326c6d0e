using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Somebody on the field of a battle. Whatever he does, he comes back to his cell and his guard by himself.</summary>
public sealed class BattleEntityView : Component
{
    const float Thrust = 26, Farthest = 230, Aside = .5f, Back = .28f, Tallest = 140, BodyWidth = 52, Ground = 10000;

    /// <summary>What is left of somebody who is seen through, and how much of him comes or goes in a second.</summary>
    const float Sheer = .5f, Fading = 2.5f;

    readonly Queue<Vector2> way = [];
    Vector2 from, to;
    float passed, length, perStep, shown = 1;
    bool returns;

    public required int ID { get; init; }

    public required BattleField Field { get; init; }

    /// <summary>As <see cref="FighterView.Who"/> takes it.</summary>
    public required string Who
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Figure is not null)
                Figure.Who = value;
        }
    }

    public FighterView Figure { get; private set; } = null!;

    /// <summary>From his feet to where his name hangs, and how broad he is without his weapon.</summary>
    public float Height { get; private set; }
    public float Width { get; private set; }

    public bool IsDown { get; private set; }

    /// <summary>One sees through him whom he hides.</summary>
    public bool IsSheer { get; set; }

    /// <summary>Where his feet are now, on the field with y downwards.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>The middle of his cell.</summary>
    public Vector2 Home { get; private set; }

    /// <summary>Who has more stands before those with less; the fallen lie under all feet.</summary>
    public float Depth => IsDown ? Home.Y - Ground : Home.Y;

    public bool LooksRight { get => Figure.LooksRight; set => Figure.LooksRight = value; }

    float Ahead => LooksRight ? 1 : -1;

    protected override void OnCreate()
    {
        Figure = Node.Add(new FighterView { Who = Who });
        Figure.Play(FighterView.Idle);
        var size = Pictures.Find($"fighter_idle-0_{Who}");
        Height = size is { Corner.Y: var top } ? Math.Min(-top + 8, Tallest) : Tallest;
        // What goes on four legs is longer than it is high.
        Width = size is { } body && body.Width > body.Height ? body.Width * .8f : BodyWidth;
    }

    /// <summary>His cell from now on; he is there at once.</summary>
    public void StandAt(Vector2 place)
    {
        way.Clear();
        Home = place;
        length = 0;
        Put(place);
        Field.Order(this);
    }

    public void Walk(IEnumerable<HexPos> cells, float secondsPerCell)
    {
        foreach (var cell in cells)
            way.Enqueue(BattleField.PlaceOf(cell));
        perStep = secondsPerCell;
        if (way.Count == 0)
            return;
        Figure.Play("walk");
        Step();
    }

    /// <summary>He leans into a blow. Whoever it is for may stand far off, or so near that there is no room for the weapon.</summary>
    /// <param name="reach">How far the weapon gets.</param>
    public void Strike(string movement, float landsIn, Vector2? target, float reach)
    {
        EndWalk();
        Figure.Play(movement, landsIn);
        var way = target is { } there ? there - Home : new((Thrust + reach) * Ahead, 0);
        Glide(Home + new Vector2(Math.Clamp(way.X * Ahead - reach, -Thrust, Farthest) * Ahead, way.Y * Aside), landsIn, comesBack: true);
    }

    /// <summary>He is struck, parries or steps aside, and is pushed back by so much.</summary>
    public void React(string movement, float push)
    {
        if (IsDown)
            return;
        EndWalk();
        Figure.Play(movement);
        Glide(Home - new Vector2(push * Ahead, 0), .12f, comesBack: true);
    }

    public void Fall()
    {
        IsDown = true;
        Figure.Play("fall");
        Field.Order(this);
    }

    /// <summary>He stands close before him, and does nothing that one should see himself.</summary>
    public bool Hides(BattleEntityView? other) =>
        other is not null && this != Field.Acting && this != Field.Target && !IsDown && Figure.IsIdle
        && Home.Y > other.Home.Y && Home.Y - other.Home.Y < other.Height * .6f && MathF.Abs(Home.X - other.Home.X) < (Width + other.Width) / 2;

    protected override void OnUpdate()
    {
        float goal = IsSheer ? Sheer : 1;
        if (goal != shown)
        {
            shown += Math.Clamp(goal - shown, -Fading * Clock.UnscaledDelta, Fading * Clock.UnscaledDelta);
            Figure.Color = Figure.Color.WithAlpha((byte)(shown * 255));
        }
        if (length > 0)
        {
            passed += Clock.Delta;
            float part = Math.Min(1, passed / length);
            // Off with a start, and gently to rest; a walk goes on evenly.
            Put(Vector2.Lerp(from, to, perStep > 0 ? part : part * (2 - part)));
            if (part >= 1)
                Arrive();
        }
        if (Figure.HasEnded)
            Figure.Play(IsDown ? "lie" : FighterView.Idle);
    }

    void Arrive()
    {
        length = 0;
        if (way.Count > 0)
            Step();
        else if (perStep > 0)
        {
            perStep = 0;
            Figure.Play(FighterView.Idle);
        }
        else if (returns)
            Glide(Home, Back, comesBack: false);
    }

    void Step()
    {
        Home = way.Dequeue();
        if (Home.X != Place.X)
            LooksRight = Home.X > Place.X;
        Glide(Home, perStep, comesBack: false);
        Field.Order(this);
    }

    /// <summary>A blow may come before his last step is seen: he belongs where he was going.</summary>
    void EndWalk()
    {
        perStep = 0;
        if (way.Count == 0)
            return;
        Home = way.Last();
        way.Clear();
        Field.Order(this);
    }

    void Glide(Vector2 place, float seconds, bool comesBack)
    {
        from = Place;
        to = place;
        passed = 0;
        length = seconds;
        returns = comesBack;
    }

    void Put(Vector2 place)
    {
        Place = place;
        Rect.Position = new(MathF.Round(place.X), -MathF.Round(place.Y));
    }
}
