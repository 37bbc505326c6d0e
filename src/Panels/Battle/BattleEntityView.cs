using System.Numerics;

namespace Songfeng.Panels;

/// <summary>What somebody is to the player who chooses.</summary>
public enum Meant
{
    No,
    /// <summary>He may choose him.</summary>
    Perhaps,
    /// <summary>What he aims would meet him.</summary>
    Yes,
}

/// <summary>Somebody on the field of a battle. Whatever he does, he comes back to his cell and his guard by himself.</summary>
public sealed partial class BattleEntityView : Component
{
    const float BodyWidth = 52, Ground = 10000;

    /// <summary>What hangs over somebody is so far above his eyes, those of an animal, or above everything.</summary>
    const float AboveEyes = 30, AboveMuzzle = 16, AboveAll = 8, Usual = 150;

    const float HalfFace = 15;

    /// <summary>So much is left of whoever hides somebody from the player, and so fast he clears, of all of him a second.</summary>
    const float Sheer = .4f, SheerInTurn = .75f, Clears = 4;

    /// <summary>Whoever stands nearer to a blow than this and has no part in it fades into the ground, and so fast.</summary>
    const float Crowded = 190, Fades = 6;

    /// <summary>Whoever has been felled falls as the blow throws him back.</summary>
    public const string Falling = "fall";

    /// <summary>How long he is white with pain.</summary>
    const float Pale = .07f;

    float paleLeft;
    bool hasWon;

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

    /// <summary>Where the last blow has met him.</summary>
    public BlowMark Mark { get; private set; } = null!;

    /// <summary>What has flown into him.</summary>
    public BlowMark Stuck { get; private set; } = null!;

    /// <summary>How hard it was.</summary>
    public BlowMark Burst { get; private set; } = null!;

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

    /// <summary>What he is to the player who chooses.</summary>
    public Meant Meant { get; set; }

    /// <summary>1, or less while he would hide somebody from the player who chooses.</summary>
    public float Solid { get; private set; } = 1;

    /// <summary>0, or up to 1 while others close by are to be looked at.</summary>
    public float Faded { get; private set; }

    /// <summary>Where his feet are now, on the field with y downwards.</summary>
    public Vector2 Place => at + new Vector2(aside, 0);

    /// <summary>The middle of his cell.</summary>
    public Vector2 Home { get; private set; }

    /// <summary>Who has more stands before those with less; the fallen lie under all feet.</summary>
    public float Depth => IsDown ? at.Y - Ground : at.Y;

    public bool LooksRight { get => Figure.LooksRight; set => Figure.LooksRight = value; }

    bool IsAnimal => !Who.Contains('_');

    float Ahead => LooksRight ? 1 : -1;

    float AboveHead => IsAnimal ? AboveMuzzle : AboveEyes;

    protected override void OnCreate()
    {
        Figure = Node.Add(new FighterView { Who = Who });
        Figure.Play(FighterView.Idle);
        Shadow = Figure.Shadow = Field.Lay(Figure);
        Stuck = AddMark("Stuck");
        Burst = AddMark("Burst");
        Mark = AddMark("Mark");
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

    BlowMark AddMark(string name) => new RectNode(name, Node) { ScaleAtRest = 1 }.PlaceAt(0, 0, 0, 0).Add(new BlowMark { On = Figure });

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

    /// <summary>How much one wants to see him: most of all if he is about to be struck.</summary>
    int Matters => Meant != Meant.No ? 1 + (int)Meant : this == Field.Acting || this == Field.Struck || this == Field.Striker ? 1 : 0;

    /// <summary>He stands close before somebody who matters more, and does nothing that one should see himself.</summary>
    bool IsInTheWayOf(BattleEntityView other) =>
        other.Matters > Matters && !IsDown && Figure.IsIdle
        && Home.Y > other.Post.Y && Home.Y - other.Post.Y < Height * .6f && MathF.Abs(Home.X - other.Post.X) < (Width + other.Width) / 2;

    /// <summary>As long as he hides any of them he steps aside, or stays where the player chooses; there and in a blow one sees through him.</summary>
    public void MakeRoomFor(List<BattleEntityView> others)
    {
        float goal = 0;
        bool staysPut = Field.IsChosenFrom, hides = false;
        foreach (var other in others)
        {
            if (!IsInTheWayOf(other))
                continue;
            hides = true;
            float apart = Home.X - other.Post.X, missing = Math.Clamp((Width + other.Width) * Between - MathF.Abs(apart), 0, MostAside);
            if (!staysPut && missing > MathF.Abs(goal))
                goal = MathF.CopySign(missing, apart);
        }
        BeSheer(hides && (staysPut || Field.IsBlowSeen));
        Fade(!staysPut && Matters == 0 && Figure.IsIdle && Field.IsBlowSeen && (IsNear(Field.Struck!) || IsNear(Field.Striker!)));
        if (goal == aside)
            return;
        aside += Math.Clamp(goal - aside, -StepAside * Clock.UnscaledDelta, StepAside * Clock.UnscaledDelta);
        Put(at);
    }

    bool IsNear(BattleEntityView other) => Vector2.Distance(Home, other.Post) < Crowded * Size;

    void Fade(bool isBystander)
    {
        float goal = isBystander ? 1 : 0;
        if (goal == Faded)
            return;
        Faded += Math.Clamp(goal - Faded, -Fades * Clock.UnscaledDelta, Fades * Clock.UnscaledDelta);
        Figure.Faded = (Field.Haze, Haze.Step(Faded));
    }

    void BeSheer(bool isSheer)
    {
        // Whose turn it is is no ghost among the others.
        float goal = !isSheer ? 1 : this == Field.Acting ? SheerInTurn : Sheer;
        if (goal == Solid)
            return;
        Solid += Math.Clamp(goal - Solid, -Clears * Clock.UnscaledDelta, Clears * Clock.UnscaledDelta);
        Node.GetOrAdd<Group>().Alpha = Shadow.Node.GetOrAdd<Group>().Alpha = Solid;
    }

    protected override void OnUpdate()
    {
        if (paleLeft > 0 && (paleLeft -= Clock.UnscaledDelta) <= 0)
            Figure.IsPale = false;
        if (swing is not null && (swingIn -= Clock.Delta) <= 0)
        {
            Sounds.PlayAudio(swing);
            swing = null;
        }
        var before = at;
        Move(Clock.Delta);
        Figure.Behind = leg is { Gait: Gait.Lunge } && Vector2.Distance(before, at) > DrawnBack ? (before - at) / Size : default;
        if (Figure.HasEnded && !hasWon)
            Figure.Play(IsDown ? "lie" : FighterView.Idle);
    }
}
