using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Somebody on the field of a battle. Whatever he does, he comes back to his cell and his guard by himself.</summary>
public sealed class BattleEntityView : Component
{
    const float Thrust = 26, MostRoom = 110, Farthest = 230, Aside = .5f, Back = .28f, Recoil = .14f, Reels = .2f, BodyWidth = 52, Ground = 10000;

    /// <summary>What hangs over somebody is so far above his eyes, those of an animal, or above everything.</summary>
    const float AboveEyes = 30, AboveMuzzle = 16, AboveAll = 8, Usual = 150;

    const float HalfFace = 15;

    /// <summary>So far he draws back before a blow, and somebody who is thrown back so far raises dust.</summary>
    const float DrawnBack = 20, Dusty = 34;

    /// <summary>Whoever hides somebody goes at most so far aside, and so much a second; then this part of both their widths lies between them.</summary>
    const float MostAside = 46, StepAside = 190, Between = .8f;

    /// <summary>So far before somebody who lies there already another one falls.</summary>
    const float Body = 34;

    /// <summary>Whoever has been felled falls as the blow throws him back.</summary>
    public const string Falling = "fall";

    /// <summary>How long he is white with pain.</summary>
    const float Pale = .07f;

    enum Gait
    {
        /// <summary>Evenly, from cell to cell.</summary>
        Walk,
        /// <summary>Off with a start, and gently to rest.</summary>
        Glide,
        /// <summary>Faster and faster.</summary>
        Lunge,
        /// <summary>On his heels.</summary>
        Slide,
    }

    readonly record struct Leg(Vector2 To, float Seconds, Gait Gait);

    readonly Queue<Leg> way = [];
    Leg? leg;
    Vector2 from;
    Vector2 at;
    float passed, still, paleLeft, aside;
    bool hasWon;
    Action? loosed;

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

    public CastShadow Shadow { get; private set; } = null!;

    /// <summary>From his feet to where his name hangs, and how broad he is without his weapon.</summary>
    public float Height => tall * Size;
    public float Width => broad * Size;
    float tall, broad;

    /// <summary>The same from where he has jumped to.</summary>
    public float Highest => Math.Max(tall, Figure.Eyes is > 0 and var eyes ? eyes + AboveHead : 0) * Size;

    /// <summary>Between his eyes while he stands in his cell, and how far his face reaches from there.</summary>
    public Vector2 Face => Home + new Vector2(LooksRight ? -eyes.X : eyes.X, eyes.Y) * Size;
    public float FaceSize => HalfFace * Size;
    Vector2 eyes;

    /// <summary>How much larger he is seen than he was painted.</summary>
    public float Size => Field.SizeAt(Place);

    public bool IsDown { get; private set; }

    /// <summary>What the player aims would meet him.</summary>
    public bool IsAimedAt { get; set; }

    /// <summary>Where his feet are now, on the field with y downwards.</summary>
    public Vector2 Place => at + new Vector2(aside, 0);

    /// <summary>The middle of his cell.</summary>
    public Vector2 Home { get; private set; }

    /// <summary>Who has more stands before those with less; the fallen lie under all feet, and nobody hides a blow.</summary>
    public float Depth => IsDown ? Home.Y - Ground : IsStriking ? Home.Y + Ground : Home.Y;

    /// <summary>From when he draws back until he is in his cell again.</summary>
    bool IsStriking
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Field.Order(this);
        }
    }

    public bool LooksRight { get => Figure.LooksRight; set => Figure.LooksRight = value; }

    bool IsAnimal => !Who.Contains('_');

    float Ahead => LooksRight ? 1 : -1;

    float AboveHead => IsAnimal ? AboveMuzzle : AboveEyes;

    protected override void OnCreate()
    {
        Figure = Node.Add(new FighterView { Who = Who });
        Figure.Play(FighterView.Idle);
        Shadow = Figure.Shadow = Field.Lay(Figure);
        var size = Pictures.Find($"fighter_idle-0_{Who}");
        tall = size switch
        {
            { Eyes.Y: > 0 and var eyes, Corner.Y: var top } => AboveHead - top - eyes,
            { Corner.Y: var top } => AboveAll - top,
            _ => Usual,
        };
        eyes = size is { Eyes: var seen, Corner: var corner } && seen != default ? new(corner.X + seen.X, corner.Y + seen.Y) : default;
        // What goes on four legs is longer than it is high.
        broad = size is { } body && body.Width > body.Height ? body.Width * .8f : BodyWidth;
    }

    /// <summary>His cell from now on; he is there at once.</summary>
    public void StandAt(Vector2 place)
    {
        Halt();
        Home = place;
        Put(place);
        Field.Order(this);
    }

    public void Walk(IEnumerable<HexPos> cells, float secondsPerCell)
    {
        foreach (var cell in cells)
            way.Enqueue(new(BattleField.PlaceOf(cell), secondsPerCell, Gait.Walk));
        if (way.Count == 0)
            return;
        Figure.Play("walk");
        if (leg is not { Gait: Gait.Walk })
            SetOff();
    }

    /// <summary>He draws back, waits, and is there all at once. Whoever it is for may stand far off, or so near that the weapon needs more room.</summary>
    /// <param name="reach">How far the weapon gets.</param>
    public void Strike(string movement, float landsIn, Vector2? target, float reach)
    {
        Halt();
        IsStriking = true;
        Figure.Play(movement, landsIn);
        var towards = target is { } there ? there - Home : new((Thrust + reach) * Ahead, 0);
        float ahead = Math.Clamp(towards.X * Ahead - reach, -MostRoom, Farthest);
        var drawnBack = at + new Vector2((Math.Min(0, ahead) - DrawnBack * Size) * Ahead, 0);
        way.Enqueue(new(drawnBack, landsIn * FighterView.DrawnBack, Gait.Glide));
        way.Enqueue(new(drawnBack, landsIn * (FighterView.BreaksLoose - FighterView.DrawnBack), Gait.Glide));
        way.Enqueue(new(Home + new Vector2(ahead * Ahead, towards.Y * Aside),
            landsIn * (1 - FighterView.BreaksLoose), Gait.Lunge));
        way.Enqueue(new(Home, Back, Gait.Glide));
        SetOff();
    }

    /// <summary>Happens when the arm of his blow is stretched.</summary>
    public void Loose(Action what) => loosed += what;

    /// <summary>His blow has landed, perhaps before he was there, and for so many seconds he stands still.</summary>
    public void Land(float stands)
    {
        while (leg is { } now && (now.Gait == Gait.Lunge || way.Any(static next => next.Gait == Gait.Lunge)))
        {
            Put(now.To);
            Arrive();
        }
        Figure.Land(still = stands);
    }

    /// <summary>He is struck, parries, steps aside, or does something for himself.</summary>
    /// <param name="push">So far he is pushed back.</param>
    /// <param name="stands">Before, he stands still for so many seconds.</param>
    public void React(string movement, float push, float stands = 0)
    {
        if (IsDown)
            return;
        Halt();
        Figure.Play(movement);
        Figure.Land(still = stands);
        var thrown = Home - new Vector2(push * Ahead * Size, 0);
        way.Enqueue(new(thrown, Recoil, stands > 0 ? Gait.Slide : Gait.Glide));
        // Back at once, he would only seem to nod.
        if (stands > 0)
            way.Enqueue(new(thrown, Reels, Gait.Glide));
        way.Enqueue(new(Home, Back, Gait.Glide));
        SetOff();
    }

    /// <summary>He has won, and stays so.</summary>
    public void Bow()
    {
        hasWon = true;
        Figure.Play("win");
    }

    /// <summary>He feels it.</summary>
    public void Wince()
    {
        Figure.IsPale = true;
        paleLeft = Pale;
    }

    /// <summary>Where he has been thrown.</summary>
    public void Fall()
    {
        way.Clear();
        if (leg is { Gait: not Gait.Slide })
            leg = null;
        // Cheek to cheek two would seem to be asleep.
        var before = Home;
        while (Field.Fighters.FirstOrDefault(other => other.IsDown && Vector2.Distance(other.Home, Home) < 1) is { } lying)
        {
            LooksRight = !lying.LooksRight;
            Home += new Vector2(0, Body * Size);
        }
        if (Home != before)
        {
            way.Enqueue(new((leg?.To ?? at) + Home - before, Recoil, Gait.Glide));
            if (leg is null)
                SetOff();
        }
        IsDown = true;
        if (!Figure.Plays(Falling))
            Figure.Play(Falling);
        Field.Order(this);
    }

    /// <summary>How much one wants to see him: most of all if he is about to be struck.</summary>
    int Matters => IsAimedAt ? 2 : this == Field.Acting || this == Field.Target || this == Field.Struck ? 1 : 0;

    /// <summary>He stands close before somebody who matters more, and does nothing that one should see himself.</summary>
    bool IsInTheWayOf(BattleEntityView other) =>
        other.Matters > Matters && !IsDown && Figure.IsIdle
        && Home.Y > other.Home.Y && Home.Y - other.Home.Y < other.Height * .6f && MathF.Abs(Home.X - other.Home.X) < (Width + other.Width) / 2;

    /// <summary>He steps aside as long as he hides any of them.</summary>
    public void MakeRoomFor(List<BattleEntityView> others)
    {
        float goal = 0;
        foreach (var other in others)
            if (IsInTheWayOf(other))
            {
                float apart = Home.X - other.Home.X, missing = Math.Clamp((Width + other.Width) * Between - MathF.Abs(apart), 0, MostAside);
                if (missing > MathF.Abs(goal))
                    goal = MathF.CopySign(missing, apart);
            }
        if (goal == aside)
            return;
        aside += Math.Clamp(goal - aside, -StepAside * Clock.UnscaledDelta, StepAside * Clock.UnscaledDelta);
        Put(at);
    }

    protected override void OnUpdate()
    {
        if (paleLeft > 0 && (paleLeft -= Clock.UnscaledDelta) <= 0)
            Figure.IsPale = false;
        var before = at;
        Move(Clock.Delta);
        Figure.Behind = leg is { Gait: Gait.Lunge } && Vector2.Distance(before, at) > DrawnBack ? (before - at) / Size : default;
        if (Figure.HasEnded && !hasWon)
            Figure.Play(IsDown ? "lie" : FighterView.Idle);
    }

    void Move(float seconds)
    {
        if (still > 0)
        {
            still -= seconds;
            if (still > 0)
                return;
            seconds = -still;
        }
        // A slow frame of the game may pass several cells.
        while (leg is { } now)
        {
            passed += seconds;
            if (passed < now.Seconds)
            {
                float part = passed / now.Seconds;
                Put(Vector2.Lerp(from, now.To, now.Gait switch { Gait.Walk => part, Gait.Lunge => part * part, _ => part * (2 - part) }));
                return;
            }
            seconds = passed - now.Seconds;
            Put(now.To);
            Arrive();
        }
    }

    void Arrive()
    {
        var done = leg!.Value;
        if (done.Gait == Gait.Walk)
            Field.Tread(from, done.To, IsAnimal);
        else if (done.Gait == Gait.Slide)
            Field.Scrape(from, done.To);
        else if (done.Gait == Gait.Lunge)
        {
            loosed?.Invoke();
            loosed = null;
        }
        SetOff();
        if (leg is null && done.Gait == Gait.Walk)
            Figure.Play(FighterView.Idle);
    }

    /// <summary>On the next part of his way, if there is any.</summary>
    void SetOff()
    {
        from = at;
        passed = 0;
        if (!way.TryDequeue(out var next))
        {
            leg = null;
            IsStriking = false;
            return;
        }
        leg = next;
        if (next.Gait == Gait.Slide && Vector2.Distance(next.To, at) > Dusty)
            Field.RaiseDust(Place, LooksRight);
        if (next.Gait != Gait.Walk)
            return;
        Home = next.To;
        if (Home.X != at.X)
            LooksRight = Home.X > at.X;
        Field.Order(this);
    }

    /// <summary>A blow may come before his last step is seen: he belongs where he was going.</summary>
    void Halt()
    {
        still = 0;
        var last = way.LastOrDefault(static next => next.Gait == Gait.Walk);
        way.Clear();
        leg = null;
        loosed = null;
        IsStriking = false;
        if (last.Seconds <= 0)
            return;
        Home = last.To;
        Field.Order(this);
    }

    void Put(Vector2 place)
    {
        at = place;
        Rect.Position = Shadow.Rect.Position = new(MathF.Round(Place.X), -MathF.Round(place.Y));
        Rect.Scale = Shadow.Rect.Scale = new(Size);
    }
}
