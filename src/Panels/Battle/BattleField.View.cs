using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>From where the player looks at a fight, and how time goes by for him.</summary>
partial class BattleField
{
    /// <summary>From one step of the camera to the next, and the last one on which a whole fight is seen.</summary>
    const float NextStep = 1.1892f, Near = 1.68f;

    /// <summary>Of what is free above and below them, so much more lies above: title and buttons hide nothing of the place behind.</summary>
    const float Lower = .32f;

    /// <summary>What the cards above and the moves below leave free for those who fight, and the ground that they have around them.</summary>
    static readonly SKRect sight = new(30, 236, 1890, 930), around = new(-1.25f * CellWidth, -150, 1.25f * CellWidth, 1.5f * RowHeight);

    /// <summary>So far above the feet of two whoever leans forward looks: below them there is a name to be read, and high above something gathers.</summary>
    const float AboveFeet = 32;

    /// <summary>Where a name begins.</summary>
    const float BelowFeet = 2, Sky = 40;

    /// <summary>How much of the way towards a blow.</summary>
    const float Lean = .3f;

    /// <summary>On both sides of the two whom one sees last, and so long one is nearer to them: until he lies.</summary>
    const float BesideLast = 300, UntilHeLies = 1.1f;

    /// <summary>How long everything stands still at the heaviest blows.</summary>
    const float Breathless = .11f;

    /// <summary>How much nearer one is for the moment of the heaviest blows, of one just below them and of a scratch, and how long.</summary>
    const float Closest = 1.5f, Closer = 1.24f, Close = 1.1f, Glance = .6f, ShortGlance = .24f;

    /// <summary>So far from whoever is struck towards the other one lies the middle of the view then, but never farther, and so high.</summary>
    const float TowardsActor = .35f, Farthest = 60, Breast = 84;

    (Vector2 Place, float Closer) view;

    /// <summary>The ground trembles: this one has hit home. The heaviest stop everything for a moment.</summary>
    /// <param name="weight">0 for a scratch, 1 for the heaviest.</param>
    public void Feel(float weight)
    {
        Camera.Shake(.16f + .16f * weight, 6 + 9 * weight);
        if (weight < 1)
            return;
        holdLeft = Breathless / pace;
        held ??= Clock.Stops.Take();
    }

    /// <summary>For the moment of a blow one is nearer to those two, the heavier the nearer. On a stage others fight on.</summary>
    /// <param name="weight">As <see cref="Feel"/> takes it.</param>
    public void GlanceAt(BattleEntityView actor, BattleEntityView struck, float weight)
    {
        if (figureSize != 1)
            return;
        bool isHeaviest = weight >= 1;
        float nearer = isHeaviest ? Closest : float.Lerp(Close, Closer, weight);
        float towards = Math.Min(TowardsActor, Farthest / Math.Max(1, Vector2.Distance(struck.Place, actor.Place)));
        Camera.Glance(Vector2.Lerp(struck.Place, actor.Place, towards) - new Vector2(0, Breast * struck.Size), nearer,
            isHeaviest ? Glance : ShortGlance);
    }

    /// <summary>Time hardly passes for so many seconds of the player's.</summary>
    public void SlowDown(float slowness, float seconds)
    {
        this.slowness = slowness;
        slowLeft = seconds / pace;
        SetClock();
    }

    /// <summary>From as near as all who still stand can be seen, with some ground around them. Who fights on a stage is near already.</summary>
    /// <param name="asked">The player decides what he does: wherever the field has been pulled, this one is seen.</param>
    public void LookAtAll(bool atOnce = false, BattleEntityView? asked = null)
    {
        Vector2[] standing = [.. fighters.Where(static fighter => !fighter.IsDown).Select(static fighter => fighter.Home)];
        if (figureSize != 1 || isOver || standing.Length == 0)
            return;
        var (place, closer) = FindView(standing);
        view = (place, closer);
        if (atOnce)
            Camera.LookAt(place, closer);
        else if (closerLeft <= 0)
            Camera.GoTo(place, closer, isLost: asked is not null && !(IsInSight(asked.Face) && IsInSight(asked.Home)));
    }

    /// <summary>Neither beside the screen nor below what lies at its edges.</summary>
    bool IsInSight(Vector2 place)
    {
        var at = Camera.FromField(place);
        var room = Camera.Rect.Size - size;
        return at.X > sight.Left && at.X < sight.Right + room.X && at.Y > sight.Top && at.Y < sight.Bottom + room.Y;
    }

    /// <summary>Whoever watches leans a little towards a blow, until the next turn.</summary>
    public void LeanTo(Vector2 place)
    {
        if (figureSize == 1 && closerLeft <= 0 && !isOver)
            Camera.GoTo(Vector2.Lerp(view.Place, place, Lean), view.Closer);
    }

    static (Vector2 Place, float Closer) FindView(Vector2[] standing)
    {
        var all = new SKRect(
            standing.Min(static at => at.X) + around.Left, standing.Min(static at => at.Y) + around.Top,
            standing.Max(static at => at.X) + around.Right, standing.Max(static at => at.Y) + around.Bottom);
        float room = Math.Min(sight.Width / all.Width, sight.Height / all.Height), closer = Pen.Step(Math.Clamp(room / NextStep, 1, Near));
        float free = Math.Max(0, sight.Height - all.Height * closer);
        return (new(all.MidX - (sight.MidX - size.X / 2) / closer, all.MidY - (sight.MidY - size.Y / 2 + Lower * free) / closer), closer);
    }

    /// <summary>A name at the feet of those whom it concerns; on a stage, where other things are read below them, in the sky.</summary>
    public void Write(string name, Vector2 middle, float seconds) =>
        GreatMove.Write(name, figureSize == 1 ? middle + new Vector2(0, BelowFeet) : middle with { Y = Sky }, seconds);

    /// <summary>Everybody leans forward for so many seconds; below them there is room for what is written.</summary>
    public void LookCloser(Vector2 place, float seconds)
    {
        if (figureSize != 1)
            return;
        Camera.GoTo(place - new Vector2(0, AboveFeet), Camera.Nearest);
        closerLeft = seconds;
    }

    /// <summary>Everything stops. Nothing is left to be seen but whoever falls last, on bare paper, and who has beaten him.</summary>
    /// <param name="slowness">Time passes so slowly then, for so many seconds of the player's.</param>
    public void ShowLast(BattleEntityView fallen, float slowness, float seconds)
    {
        if (isOver)
            return;
        Feel(1);
        SlowDown(slowness, seconds);
        // On a stage others fight on.
        if (figureSize != 1)
            return;
        isOver = true;
        // Poison has no face, and whoever threw something may stand far off.
        var winner = Acting is { IsDown: false } actor && actor != fallen ? actor
            : fighters.Where(other => !other.IsDown && other != fallen).MinBy(other => Vector2.Distance(other.Home, fallen.Home)) ?? fallen;
        float room = size.X - 2 * BesideLast, apart = MathF.Abs(winner.Home.X - fallen.Home.X);
        var middle = (winner.Home + fallen.Home) / 2 - new Vector2(0, RowHeight);
        Camera.GoTo(middle, Math.Min(Camera.Nearest, room / Math.Max(1, apart)));
        Camera.Glance(middle, Closer, UntilHeLies / pace);
        GreatMove.Stay();
    }
}
