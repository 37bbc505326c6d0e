using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// A great move that comes from far: horses at a gallop, in at one side and out at the other, over whoever is in their way. Who has let
/// them out leaps on the first as it passes him, and off again behind the one for whom they are.
/// </summary>
sealed class Herd : Component
{
    /// <param name="Coat">The effect that is seen.</param>
    /// <param name="Late">So many seconds after the first.</param>
    /// <param name="Before">So much nearer to whoever watches than the one for whom they are.</param>
    readonly record struct Horse(string Coat, float Late, float Before);

    /// <summary>Whose great move it is.</summary>
    public const string School = "lu";

    const float Speed = 800;

    /// <summary>Nobody sees them until so many seconds before the blow lands: by then everybody has leant forward.</summary>
    const float Seen = .98f;

    const float Trembles = 5;

    /// <summary>It lands when the lance of the first is there; then they are over him.</summary>
    const float Lance = 212;

    /// <summary>He leaps on them, is on their back at least so long before it lands and so long after it, and leaps off.</summary>
    const float Mounts = .16f, Before = .1f, After = .2f, Dismounts = .26f;

    /// <summary>From the middle of the saddled horse backwards to whoever sits there.</summary>
    const float Seat = 14;

    /// <summary>The ground ends there, and so much farther a horse can't be seen any more.</summary>
    const float Width = 1920, Beyond = 300;

    /// <summary>From far away to near by. Most come by before the one for whom they are: he is under them.</summary>
    static readonly Horse[] horses =
    [
        new("black", .34f, -84), new("dun", .12f, -72), new("bay", .5f, -60), new("grey", .24f, -46), new("bay", .1f, -32), new("dun", .42f, -18),
        new("black", .2f, -8), new("saddled", 0, 2), new("grey", .38f, 7), new("bay", .18f, 13), new("dun", .48f, 19), new("black", .3f, 25),
    ];

    static readonly int first = Array.FindIndex(horses, static horse => horse.Late == 0);

    FighterView[] running = [];
    FighterView? rider;
    BattleEntityView? actor;
    Vector2 target, leapsFrom;
    float time, landsAt, mountedAt, speed, ahead;
    bool rides;

    public required BattleField Field { get; init; }

    protected override void OnCreate() => Enabled = false;

    /// <summary>They are on their way, and will be there in so many seconds.</summary>
    public void Set(BattleEntityView actor, BattleEntityView target, float seconds)
    {
        Clear();
        this.actor = actor;
        this.target = target.Place;
        bool looksRight = target.Place.X == actor.Place.X ? actor.LooksRight : target.Place.X > actor.Place.X;
        ahead = looksRight ? 1 : -1;
        // On a stage all of the ground is seen.
        speed = Field.FigureSize == 1 ? Speed : ((looksRight ? target.Place.X : Width - target.Place.X) + Beyond) / Seen;
        time = 0;
        landsAt = seconds;
        mountedAt = landsAt - Math.Max(Before, (MathF.Abs(target.Place.X - actor.Place.X) - Lance) / speed);
        rider ??= Field.LetThrough("Rider", actor.Who, before: true);
        if (running.Length == 0)
            running = [.. horses.Select(horse => Field.LetThrough("Horse", "flash", horse.Before > 0))];
        foreach (var (horse, view) in horses.Zip(running))
        {
            view.LooksRight = looksRight;
            view.Play(horse.Coat);
        }
        rider.Who = actor.Who;
        rider.LooksRight = looksRight;
        Enabled = true;
    }

    public void Clear()
    {
        Enabled = false;
        foreach (var horse in running)
            horse.Rect.Active = false;
        Ride(rides: false);
        actor = null;
    }

    protected override void OnUpdate()
    {
        // The ground trembles before anything is seen.
        if (time < landsAt - Seen && (time + Clock.Delta) >= landsAt - Seen)
            Field.Camera.Shake(Seen, Trembles);
        time += Clock.Delta;
        bool isAny = time < landsAt;
        for (int i = 0; i < horses.Length; i++)
        {
            var at = PlaceOf(horses[i]);
            bool isSeen = time > landsAt - Seen && at.X > -Beyond && at.X < Width + Beyond;
            isAny |= isSeen;
            running[i].Rect.Active = isSeen;
            if (isSeen)
                Put(running[i], at);
        }
        MoveRider();
        if (!isAny)
            Clear();
    }

    Vector2 PlaceOf(in Horse horse)
    {
        float size = Field.SizeAt(target);
        return target + new Vector2(ahead * ((time - landsAt - horse.Late) * speed - Lance * size), horse.Before * size);
    }

    void MoveRider()
    {
        float on = (time - mountedAt) / Mounts + 1, off = (time - landsAt - After) / Dismounts;
        // As long as he sits there, and no longer, his leg is painted with the horse.
        string horse = on >= 1 && off <= 0 ? "ridden" : horses[first].Coat;
        if (!running[first].Plays(horse))
            running[first].Play(horse);
        if (rides != (on > 0 && off < 1))
            Ride(!rides);
        if (!rides)
            return;
        var saddle = PlaceOf(horses[first]) - new Vector2(ahead * Seat, 0);
        Put(rider!, Vector2.Lerp(off > 0 ? actor!.Home : leapsFrom, saddle, Math.Clamp(Math.Min(on, 1 - off), 0, 1)));
    }

    /// <summary>Meanwhile he is nowhere else.</summary>
    void Ride(bool rides)
    {
        this.rides = rides;
        rider?.Rect.Active = rides;
        if (rides)
        {
            leapsFrom = actor!.Place;
            rider!.Play(IDs.OnHorseback, landsAt - time);
        }
        foreach (var seen in (ReadOnlySpan<RectNode?>)[actor?.Rect, actor?.Shadow.Rect])
            seen?.GetOrAdd<Group>().Alpha = rides ? 0 : 1;
    }

    void Put(FighterView view, Vector2 place)
    {
        view.Rect.Position = new(MathF.Round(place.X), -MathF.Round(place.Y));
        view.Rect.Scale = new(Field.SizeAt(place));
    }
}
