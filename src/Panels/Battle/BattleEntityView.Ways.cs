using System.Numerics;

namespace Songfeng.Panels;

/// <summary>How he gets from cell to cell, to whom he strikes and back, and where a blow throws him.</summary>
partial class BattleEntityView
{
    const float Thrust = 26, Back = .28f, Recoil = .14f, Reels = .2f;

    /// <summary>So long whoever has struck looks after the other one before he goes back.</summary>
    const float FollowThrough = .14f;

    /// <summary>Whoever has been struck stands so far before the others in his row, and whoever strikes before him: nobody hides a blow.</summary>
    const float Before = 1;

    /// <summary>Where somebody else stands already, one strikes from so far before him.</summary>
    const float BeforeOthers = 24;

    /// <summary>Whoever is thrown back comes so near to those behind him.</summary>
    const float Jostled = 34;

    /// <summary>So far he draws back before a blow, and somebody who is thrown back so far raises dust.</summary>
    const float DrawnBack = 30, Dusty = 34;

    /// <summary>Whoever hides somebody goes at most so far aside, and so much a second; then this part of both their widths lies between them.</summary>
    const float MostAside = 46, StepAside = 190, Between = .8f;

    /// <summary>So far before somebody who lies there already another one falls.</summary>
    const float Body = 34;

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
    float passed, still, aside;
    Action? loosed;
    string? swing;
    float swingIn;

    /// <summary>Where he stands as his blow lands, until he is in his cell again; at other times that.</summary>
    Vector2 Post => strikesFrom ?? Home;
    Vector2? strikesFrom;
    BattleEntityView? meets;

    /// <summary>His cell from now on; he is there at once.</summary>
    public void StandAt(Vector2 place)
    {
        Halt();
        Home = place;
        Put(place);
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

    /// <summary>
    /// He draws back, waits, and is there all at once, on one line with whom it is for: what he strikes with just meets the other's body.
    /// </summary>
    /// <param name="leaves">
    /// 1, or the part of the time after which something leaves his hand and flies: then he stays where he is, unless his arm needs more room.
    /// </param>
    public void Strike(string movement, float landsIn, BattleEntityView? target, float leaves = 1)
    {
        Halt();
        var (far, part) = Figure.ReachOf(movement);
        var there = Home + new Vector2(Thrust * Size * Ahead, 0);
        if (target is not null)
        {
            bool flies = leaves < 1;
            float near = target.Home.X - (far + MathF.Abs(target.Figure.Breast.X)) * (flies ? Size : target.Size) * Ahead;
            if (!flies)
                there = new(near, target.Home.Y + (IsTaken(near, target) ? BeforeOthers * target.Size : 2 * Before));
            else if (near * Ahead < there.X * Ahead)
                there.X = near;
            meets = flies ? null : target;
        }
        strikesFrom = there;
        Figure.Play(movement, landsIn * leaves, isAwaited: meets is not null);
        float stretched = landsIn * leaves * part;
        var drawnBack = there with { X = Math.Min(Home.X * Ahead, there.X * Ahead) * Ahead - DrawnBack * Size * Ahead };
        way.Enqueue(new(drawnBack, stretched * FighterView.DrawnBack, Gait.Glide));
        way.Enqueue(new(drawnBack, stretched * (FighterView.BreaksLoose - FighterView.DrawnBack), Gait.Glide));
        way.Enqueue(new(there, stretched * (1 - FighterView.BreaksLoose), Gait.Lunge));
        way.Enqueue(new(there, landsIn - stretched + FollowThrough, Gait.Glide));
        way.Enqueue(new(Home, Back, Gait.Glide));
        SetOff();
    }

    /// <summary>Somebody else stands there, or between there and whom his blow is for.</summary>
    bool IsTaken(float x, BattleEntityView target) => Field.Fighters.Any(other =>
        other != this && !other.IsDown && IsInRow(other, target)
        && (other.Home.X - x) * Ahead > -BodyWidth * target.Size && (target.Home.X - other.Home.X) * Ahead > 0);

    static bool IsInRow(BattleEntityView one, BattleEntityView other) => MathF.Abs(one.Home.Y - other.Home.Y) < Before;

    /// <summary>How far he can be thrown back before he meets somebody.</summary>
    float RoomBehind(float push)
    {
        foreach (var other in Field.Fighters)
            if (other != this && !other.IsDown && IsInRow(other, this) && (Home.X - other.Home.X) * Ahead is > 0 and var apart)
                push = Math.Min(push, Math.Max(0, apart - Jostled * Size));
        return push;
    }

    /// <summary>His weapon will be heard on its way in so many seconds.</summary>
    public void Swing(string sound, float seconds) => (swing, swingIn) = (sound, seconds);

    /// <summary>Happens when the arm of his blow is stretched.</summary>
    public void Loose(Action what) => loosed += what;

    /// <summary>His blow has landed, perhaps before he was there, and for so many seconds he stands still.</summary>
    /// <param name="rebounds">It has been held off, and throws him back, too.</param>
    public void Land(float stands, bool rebounds = false)
    {
        while (leg is { } now && (now.Gait == Gait.Lunge || way.Any(static next => next.Gait == Gait.Lunge)))
        {
            Put(now.To);
            Arrive();
        }
        // The other one may still reel from the last blow.
        if (meets is { } other)
            Put(from = at + new Vector2(other.Place.X - other.Home.X, 0));
        meets = null;
        Figure.Land(still = stands, rebounds);
        if (!rebounds)
            return;
        way.Clear();
        way.Enqueue(new(Home, Back, Gait.Glide));
        SetOff();
    }

    /// <summary>He is struck, parries, steps aside, or does something for himself.</summary>
    /// <param name="push">So far he is pushed back.</param>
    /// <param name="stands">Before, he stands still for so many seconds.</param>
    public void React(string movement, float push, float stands = 0)
    {
        if (IsDown)
            return;
        Halt();
        float met = Figure.Breast.X;
        Figure.Play(movement);
        Figure.Land(still = stands);
        // However he takes it, it has met him there.
        if (stands > 0)
            Put(new(at.X + (met - Figure.Breast.X) * Size, Math.Max(at.Y, Home.Y + Before)));
        var thrown = Home + new Vector2(-RoomBehind(push * Size) * Ahead, stands > 0 ? Before : 0);
        way.Enqueue(new(thrown, Recoil, stands > 0 ? Gait.Slide : Gait.Glide));
        // Back at once, he would only seem to nod; and he gets up where he has come down.
        if (stands > 0)
            way.Enqueue(new(thrown, Math.Max(Reels, Figure.Left - Recoil - Back), Gait.Glide));
        way.Enqueue(new(Home, Back, Gait.Glide));
        SetOff();
    }

    /// <summary>Where he has been thrown.</summary>
    public void Fall()
    {
        way.Clear();
        if (leg is { Gait: not Gait.Slide })
            leg = null;
        // Cheek to cheek two would seem to be asleep.
        var before = Home;
        while (Field.Fighters.FirstOrDefault(other => other != this && other.IsDown && Vector2.Distance(other.Home, Home) < 1) is { } lying)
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
            strikesFrom = null;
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
    }

    /// <summary>A blow may come before his last step is seen: he belongs where he was going.</summary>
    void Halt()
    {
        still = 0;
        var last = way.LastOrDefault(static next => next.Gait == Gait.Walk);
        way.Clear();
        leg = null;
        loosed = null;
        swing = null;
        strikesFrom = null;
        meets = null;
        if (last.Seconds <= 0)
            return;
        Home = last.To;
    }

    void Put(Vector2 place)
    {
        bool changesRow = place.Y != at.Y;
        at = place;
        if (changesRow)
            Field.Order(this);
        Rect.Position = Shadow.Rect.Position = new(MathF.Round(Place.X), -MathF.Round(place.Y));
        Rect.Scale = Shadow.Rect.Scale = new(Size);
    }
}
