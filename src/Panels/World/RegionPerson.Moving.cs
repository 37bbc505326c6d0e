using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>How he comes, goes and passes his time.</summary>
partial class RegionPerson
{
    const float Below = .08f, Stroll = 160, Hurry = 480, StrideSeconds = .22f, FadeWay = 70, BeatSeconds = .65f, Weak = .5f, MomentSeconds = 9,
        SpeechSeconds = 4;
    const float ShadowLength = 1.1f;

    /// <summary>So much farther than aside somebody is who stands as far behind.</summary>
    const float Deeper = 1.8f;

    const int Beats = 14, BusyBeats = 8;

    static readonly string[] strides = ["walk", "step"];

    /// <summary>What everybody does who has no ground under his feet.</summary>
    const string Plunge = "plunge";

    Vector2 at, goal, lag;

    /// <summary>So far he gets while a name fades.</summary>
    Vector2 step;

    /// <summary>Whoever walks grows and shrinks with his way: how tall he was where it began, and how long it is.</summary>
    float tallBefore, tallThere, wayLength;

    /// <summary>With whom he has to do, and where he stood before.</summary>
    RegionPerson? opposite;
    Crowd.Spot left;

    /// <summary>So much he took to each side when he got his place.</summary>
    float room;

    float speed, spoken;
    bool isLeaving, isCarried;
    Turn turn;

    public Crowd.Spot Spot { get; private set; }

    /// <summary>The ground between his feet, from the upper left corner of the scene.</summary>
    public Vector2 At => at;

    public float Height => Spot.Height;

    /// <summary>He is there already.</summary>
    public void StandOn(Crowd.Spot spot)
    {
        Take(spot);
        at = goal;
        Settle();
        Live();
    }

    /// <summary>He is in the picture of the house, there.</summary>
    public void BeIn(SKRect picture)
    {
        IsPainted = true;
        StandOn(new(new(picture.MidX, picture.Bottom), picture.Height));
        Rect.Size = new(picture.Width, picture.Height);
    }

    /// <summary>He goes to his place, or to another one.</summary>
    public void WalkTo(Crowd.Spot spot, Crowd.Spot? from = null)
    {
        left = default;
        tallBefore = from?.Height ?? Tallness;
        at = from?.Feet ?? at;
        speed = Stroll;
        Take(spot);
        Settle();
    }

    /// <summary>The leader and whoever he has to do with meet, also if one of them has to come for it.</summary>
    public void Meet(RegionPerson other, Crowd.Spot spot)
    {
        opposite = other;
        if (spot == Spot)
            return;
        var home = left == default ? Spot : left;
        WalkTo(spot);
        left = home;
        speed = Hurry;
    }

    /// <summary>He goes back to where he was, unless he lies where he was beaten.</summary>
    public void Part()
    {
        opposite = null;
        if (left != default && IsAwake)
        {
            WalkTo(left);
            speed = Hurry;
        }
        left = default;
    }

    /// <summary>Nobody looked for a while: he is wherever he was on his way to.</summary>
    public void Stay()
    {
        Part();
        StandOn(Spot);
    }

    /// <summary>He has come with the party: at first he slides along with the scene, then he goes to his place.</summary>
    /// <param name="before">Where he stood on the screen.</param>
    /// <param name="way">How far the scene slides.</param>
    public void ComeAlong(Vector2 before, Crowd.Spot from, Vector2 way)
    {
        at = from.Feet;
        tallBefore = from.Height;
        wayLength = Vector2.Distance(at, goal);
        lag = before - at - way;
        isCarried = true;
        speed = Hurry;
        turn = new(goal.X > at.X);
        Follow(1);
        Pose(Conduct.Walk(InHand, strides[0]));
    }

    /// <param name="ahead">How much of its way the scene has before it, 1 to 0.</param>
    public void Follow(float ahead)
    {
        if (!isCarried)
            return;
        isCarried = ahead > 0;
        Settle(lag * ahead);
    }

    /// <summary>He leaves by this way.</summary>
    public void Leave(Crowd.Spot gate)
    {
        tallBefore = Tallness;
        goal = gate.Feet;
        tallThere = gate.Height;
        wayLength = Vector2.Distance(at, goal);
        speed = Stroll;
        isLeaving = true;
        isNamed = IsPainted = false;
        Circle?.Remove(this);
        Mark.Sprite = "";
        ShowName();
    }

    /// <summary>How he looks while he walks is painted before he does.</summary>
    public void PaintWalk()
    {
        float zoom = Pen.Step(Height / PersonPictures.Tall);
        foreach (string stride in strides)
            foreach (bool right in (ReadOnlySpan<bool>)[false, true])
                if (looks.Find(Conduct.Walk(InHand, stride), new(right), region) is { } picture && Pictures.Find(picture) is { } size)
                    Pictures.Get(picture, size.Width, size.Height, null, Engine.Stage.Scale * zoom);
    }

    /// <summary>He has something to say.</summary>
    public void Speak() => spoken = SpeechSeconds;

    /// <summary>Nobody tells him who is gone that the pointer has left, or that the scene has come to rest.</summary>
    protected override void OnDisable() => HasPointer = isCarried = false;

    protected override void OnUpdate()
    {
        if (isCarried)
            return;
        if (at != goal || isLeaving)
            Walk();
        else if (spoken > 0)
        {
            spoken -= Clock.UnscaledDelta;
            turn = new(turn.IsRight);
            if (work is null)
                Pose(InHand ?? "talk");
        }
        else if (Time.Running)
            Live();
    }

    /// <summary>Before all places are given anew.</summary>
    public void GiveUpPlace()
    {
        Spot = left = default;
        IsPainted = false;
        opposite = null;
        Circle?.Remove(this);
    }

    void Take(Crowd.Spot spot)
    {
        shown = "";
        Spot = spot;
        room = Aside;
        goal = spot.Feet;
        tallThere = spot.Height;
        wayLength = Vector2.Distance(at, goal);
        Rect.Size = new(spot.Height * .5f, spot.Height);
        Shadow.Rect.Size = new Vector2(ShadowLength, ShadowLength * .3f) * spot.Height;
    }

    /// <summary>How tall he is at this moment.</summary>
    float Tallness => wayLength <= 0 || at == goal ? tallThere : float.Lerp(tallThere, tallBefore, Math.Min(1, Vector2.Distance(at, goal) / wayLength));

    void Walk()
    {
        Figure.Breath = 0;
        var way = goal - at;
        float far = way.Length(), step = speed * Clock.UnscaledDelta;
        at = far <= step ? goal : at + way * (step / far);
        turn = new(way.X > 0);
        Settle();
        if (at != goal)
        {
            Pose(Conduct.Walk(InHand, strides[(int)(Clock.Now / StrideSeconds) % 2]));
            return;
        }
        if (isLeaving)
            gone(this);
        else
            Live();
    }

    /// <summary>
    /// Nobody puts away his umbrella for a word, or his lantern; but both hands are free for what he has begun, and nobody holds his umbrella
    /// before those with whom he stands.
    /// </summary>
    string? InHand => Seat?.Poses is not null ? null : Conduct.Hold(person, region) switch
    {
        Conduct.Umbrella when !IsOwn && Seat is { At.Y: > 0 } => null,
        var held => held,
    };

    /// <summary>What he does at this moment.</summary>
    void Live()
    {
        // In ranks all do what the first one does, in his beat.
        var lead = Circle is { IsDrill: true } ? Circle.People[0] : this;
        double time = attention.Time, now = time + lead.ID * 1.7;
        var seen = Circle?.FindSeen(this, time);
        if (opposite is not null && IsAwake)
        {
            Face(opposite);
            Pose(InHand ?? "stand");
        }
        else if (work is not null)
        {
            int beat = (int)(now / BeatSeconds * (person.IsHungry ? Weak : 1)) % Beats;
            // Whoever has nobody opposite looks at what stands there, for that is where he works.
            turn = new((seen is not null && seen != this ? seen.at.X : Floor.Middle) > lead.at.X);
            Pose(lead.work ?? work, isSecond: beat < BusyBeats && beat % 2 == 1);
            // He moves anyway until he rests from it.
            if (beat < BusyBeats)
                return;
        }
        else if (person.IsHuman && attention.FindSeen(this, out bool greets) is { } sight)
        {
            Face(sight);
            Pose(Seat is { Sits: true, Poses: [var sitting, ..] } ? sitting : InHand ?? (greets ? "salute" : "stand"));
        }
        else if (Seat?.Poses is { } poses)
        {
            if (seen is not null)
                Face(seen);
            Pose(poses[(int)(now / Circle!.Pastime!.Pace) % poses.Length]);
        }
        else if (seen == this)
        {
            Face(Circle!.NextTo(this));
            Pose(InHand ?? Conduct.Speak(person.ID, Circle.TurnAt(time)));
        }
        else if (seen is not null)
        {
            Face(seen);
            Pose(InHand ?? Conduct.Listen(person.ID, (int)(now / MomentSeconds)));
        }
        else
        {
            int moment = (int)(now / (MomentSeconds + person.ID % 7));
            // Whoever is alone looks at the land for a while.
            turn = new((moment * 5 + person.ID) % 3 == 0, MayTurn && Circle is { People.Count: 1 } && (moment + person.ID) % 3 > 0);
            Pose(InHand ?? Conduct.Wait(person.ID, moment));
        }
        Figure.Breathe(person.ID);
    }

    /// <summary>Nobody misses his face.</summary>
    bool MayTurn => person.IsHuman && !IsWanted;

    /// <summary>He turns to him, and shows his back if that one stands behind him.</summary>
    void Face(RegionPerson other)
    {
        var way = other.at - at;
        turn = new(way.X > 0, MayTurn && opposite is null && -way.Y * Deeper > MathF.Abs(way.X));
    }

    void Pose(string pose, bool isSecond = false)
    {
        if (Map.CurMapID == IDs.Abyss)
            (pose, isSecond) = (Plunge, (int)(Clock.Now / StrideSeconds) % 2 > 0);
        // Nobody changes hands because he turns.
        string? turned = at != goal || isCarried || turn.IsRight == Spot.HoldsRight ? null
            : pose == "stand" && looks.HasStick ? "stand-turned"
            : pose == Conduct.Lantern ? "lantern-turned"
            : null;
        bool isRight = turned is null ? turn.IsRight : !turn.IsRight;
        if (looks.Find(turned ?? pose, turn with { IsRight = isRight }, region, isSecond) is not { } picture || picture == shown)
            return;
        shown = picture;
        hasLantern = pose.StartsWith(Conduct.Lantern, StringComparison.Ordinal);
        armedRight = armed.Contains(pose) ? isRight : null;
        Tint();
        bool isOnWay = at != goal || isCarried;
        // On his way he is drawn in the few sizes for which workers paint, and where he stands in his own.
        Figure.ShowFigure(picture, isOnWay ? 1 : Height / PersonPictures.Tall);
        if (!isOnWay)
            Figure.Rect.Scale = Vector2.One;
        Figure.Rect.Position = new(0, -Height * Below);
    }

    void Settle(Vector2 aside = default)
    {
        var way = goal - at;
        step = way == default ? default : way * Math.Min(1, speed * NameFadeSeconds / way.Length());
        var place = at + aside;
        Rect.Position = Engine.Stage.Snap(new(place.X, -place.Y));
        if (at != goal || isCarried)
            Figure.Rect.Scale = new(Tallness / PersonPictures.Tall);
        // Whoever passes a signpost takes no click that is meant for it.
        body.BlocksPointer = at == goal && !isLeaving;
        Tint();
    }
}
