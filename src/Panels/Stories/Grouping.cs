namespace Songfeng.Panels;

/// <summary>Somebody in the picture of a story.</summary>
/// <param name="Who">Null for a stranger.</param>
/// <param name="Pose">What he does; null for whatever suits the moment.</param>
/// <param name="IsApart">None of his people does the same.</param>
sealed record Actor(string ID, Character? Who, string? Pose = null, bool IsApart = false, bool IsInRed = false)
{
    /// <summary>Without what is added to it, as in "sit-muddy".</summary>
    public string Does { get; } = Pose?.Split('-')[0] ?? "";

    public Doing Doing { get; } = Doing.Of(Pose);

    public string Paint(string pose, bool looksRight) => Seen.IsShadow(ID) ? PersonPictures.ShadowOf(People.GetLeader()!, pose, looksRight)
        : Who is null ? Seen.PaintStranger(ID, pose, looksRight)
        : IsInRed ? PersonPictures.InRed(Who, pose, looksRight)
        : PersonPictures.FigureOf(Who, pose, looksRight);
}

/// <summary>A person, an animal or a thing in its place.</summary>
/// <param name="Up">How much higher in the picture it stands than whoever is in front.</param>
/// <param name="Size">Beside whoever is in front.</param>
readonly record struct Placed(string ID, string Look, float X, float Up, float Size);

/// <summary>
/// Puts people together who have to do with each other: in two groups, every second one half a step behind his neighbours, all
/// turned to whoever is looked at. What is small is held, what is large stands behind them, and whoever lies does so in front.
/// </summary>
sealed partial class Grouping
{
    /// <summary>Half a step farther away one stands so much higher.</summary>
    const float StepUp = 30;

    // How far behind those in front something is, in half steps.

    /// <summary>The second row.</summary>
    const float NextRow = 2;

    /// <summary>What is taller than a hip: behind them, and before the next row.</summary>
    const float Tall = 1.5f;

    /// <summary>What lies at their feet.</summary>
    const float OnGround = -.5f;

    /// <summary>The same where a sheet of paper covers their feet.</summary>
    const float OnCovered = .8f;

    /// <summary>Whoever has come close to somebody isn't hidden by him.</summary>
    const float Nearer = -.1f;

    const float Middle = Stage.Middle, NextMat = 384;

    /// <summary>So far from a neighbour is the middle of whoever lies clear of him.</summary>
    const float Stretched = 224;

    /// <summary>Each in the gaps of the one before it.</summary>
    const int RowsBehind = 4;

    /// <summary>More guests than this stand in two rows, unless there is a place for each of them.</summary>
    const int InOneRow = 7;

    const string Lantern = "lantern", Pulse = "pulse";

    /// <summary>What everybody does at a table who does nothing else.</summary>
    const string AtTable = "sit";

    /// <summary>To a neighbour, and not to whoever is looked at.</summary>
    const string Aside = "aside";

    /// <summary>As wide as one is at a table.</summary>
    const float Seat = 131;

    /// <summary>Whoever does one of these in a queue needs so much room, or his neighbour has it before his belly.</summary>
    static readonly string[] holdingOut = ["bowl", Sharing];

    const float Waiting = 240;

    /// <summary>Whoever does this in a queue has turned to the next one.</summary>
    const string Sharing = "hold-ladle";

    /// <summary>Whoever does one of these turns to where nobody stands in the way of his arm, as long as that is.</summary>
    static readonly string[] aiming = ["point", Lantern];

    const float Reach = 160;

    /// <summary>Whoever does this turns to the side of the boat.</summary>
    const string Rowing = "row";

    readonly StorySetting setting;
    readonly Moment moment;
    readonly List<Standing> own, others;
    float? gap;
    int mats, swimmers;

    List<Standing>[] Sides => [own, others];

    /// <param name="Depth">In half steps.</param>
    sealed record Standing(Actor Actor, float X, float Depth);

    public Grouping(StorySetting setting, IEnumerable<Actor> own, IEnumerable<Actor> others, Moment moment)
    {
        this.setting = setting;
        this.moment = moment;
        var rest = setting.Behind.SelectMany(static (row, i) => row.Select(x => (x, (i + 1) * NextRow)));
        this.own = [.. Stand(own, [.. InFront(setting.Own), .. rest])];
        Actor[] guests = [.. others];
        int inFront = guests.Length > Math.Max(InOneRow, setting.Others.Length) ? (guests.Length + 1) / 2 : guests.Length;
        float[] gaps = [.. setting.Others.Zip(setting.Others.Skip(1), static (one, next) => (one + next) / 2)];
        var behind = Enumerable.Range(1, RowsBehind).SelectMany(row => (row % 2 == 1 ? gaps : setting.Others).Select(x => (x, row * NextRow)));
        this.others = [.. Stand(guests, [.. InFront(setting.Others).Take(inFront), .. behind])];
        if (Array.FindIndex(guests, static one => Seen.IsGap(one.ID)) is > 0 and var free && free < inFront - 1 && free < setting.Others.Length)
            gap = setting.Others[free];
        if (setting.Board is not null || setting.IsQueue)
            LineUp();
        PullTogether();
        SitDownToEat();
        foreach (var side in Sides)
            for (int i = 0; i < side.Count; i++)
                if (FindNear(side[i]) is { } other)
                    Approach(side, i, other);
                else if (mats == 1 && IsLying(side[i]))
                    side[i] = side[i] with { X = FindGap() is var (left, right) ? (left + right) / 2 : FindRoomToLie(side[i]) };

        IEnumerable<(float, float)> InFront(float[] row) => row.Select((x, i) => (x, setting.Depths[i % setting.Depths.Length]));
    }

    /// <summary>Shoulder to shoulder, in the order in which they would have stood; those of the school are the last in a queue.</summary>
    void LineUp()
    {
        float[] row = [.. setting.IsQueue ? others.Concat(own).Select(static one => one.X) : own.Concat(others).Select(static one => one.X).Order()];
        float middle = setting.IsQueue ? row.Average() : Middle;
        float step = setting.IsQueue && others.Exists(static one => holdingOut.Contains(one.Actor.Pose)) ? Waiting : Seat;
        foreach (var side in Sides)
            for (int i = 0; i < side.Count; i++)
                side[i] = side[i] with { X = middle + (Array.IndexOf(row, side[i].X) - (row.Length - 1) / 2f) * step, Depth = 0 };
    }

    /// <summary>Those of his people who would stand between him and the other one go where his back is.</summary>
    static void Approach(List<Standing> side, int who, Standing other)
    {
        var one = side[who];
        float way = MathF.Sign(one.X - other.X), last = one.Actor.Doing.Near!.Value.Apart;
        side[who] = one with { X = other.X + way * last, Depth = IsLying(other) ? OnGround : Nearer };
        if (side.Contains(other))
            return;
        foreach (var next in side.Where(next => next != side[who] && next.Depth < NextRow).OrderBy(next => (next.X - other.X) * way).ToArray())
            if ((next.X - other.X) * way < last + Seat)
                side[side.IndexOf(next)] = next with { X = other.X + way * (last += Seat) };
            else
                break;
    }

    /// <summary>With everybody else at one side, his head isn't on their feet.</summary>
    float FindRoomToLie(Standing one) =>
        FindNeighbour(one, own.Concat(others)) is { Actor.Doing.Near: null } next && MathF.Abs(one.X - next.X) < Stretched
            ? next.X + MathF.CopySign(Stretched, one.X - next.X) : one.X;

    /// <summary>To whom this one has come close.</summary>
    Standing? FindNear(Standing one) => one.Actor.Doing.Near is not var (_, to) ? null
        : to is null ? FindNeighbour(one, own)
        : own.Concat(others).FirstOrDefault(other => other != one && other.Actor.Does == to);

    IEnumerable<Standing> Stand(IEnumerable<Actor> people, (float X, float Depth)[] places)
    {
        int next = 0;
        foreach (var one in people)
        {
            if (one.Doing.Lies)
            {
                yield return new(one, Middle + (mats % 2 == 0 ? -1 : 1) * (++mats / 2) * NextMat, OnGround);
                continue;
            }
            if (next == places.Length)
                continue;
            var (x, depth) = places[next++];
            if (Seen.IsGap(one.ID))
                continue;
            if (setting.Spots.TryGetValue(one.Pose ?? "", out var spot))
                (x, depth) = spot;
            else if (one.Doing.IsInWater && swimmers < setting.Water.Length)
                (x, depth) = setting.Water[swimmers++];
            else if (depth < NextRow && (one.IsApart || one.Doing.IsLow))
                depth = 0;
            yield return new(one, x, depth);
        }
    }

    /// <summary>In the order in which they are painted.</summary>
    /// <param name="mood">In which they are, if their author says so.</param>
    /// <param name="isCovered">Nobody sees what lies on the ground.</param>
    public IEnumerable<Placed> Arrange(IReadOnlyList<string> things, string? mood, bool isCovered)
    {
        var hands = others.Concat(own).Take(isCovered ? Math.Max(1, others.Count) : 1).Select(static one => one.Actor)
            .FirstOrDefault(static one => one is { Pose: null, Who: null or { IsHuman: true } });
        string? held = hands is null ? null : things.FirstOrDefault(FitsHands);
        var left = things.ToList();
        left.Remove(held ?? "");
        left = LayDown(left);
        if (left.Find(static thing => !IsRoad(thing)) is { } first && (isCovered || !IsTrodden(first)))
            MakeRoom(first, isCovered || IsTall(first));
        between = FindBetween();
        if (left.Find(static thing => !IsTrodden(thing)) is { } middle)
            LayHandsOn(middle, isCovered ? OnCovered : OnGround);
        Standing[] people = [.. others, .. own];
        var holder = held is null ? null : people.First(one => one.Actor == hands);
        var watched = people.FirstOrDefault(IsSpeaking)
            ?? others.Find(static one => one.Actor.Pose is not null) ?? own.Find(static one => one.Actor.IsApart) ?? people.FirstOrDefault();
        mood ??= people.Select(static one => one.Actor.Doing.Mood).FirstOrDefault(static felt => felt is not null);
        string looks = setting.Stain + "-" + Quests.GameData.Moods[mood ?? setting.Mood ?? moment.Mood].Face;
        var poses = ChoosePoses(people, mood ?? moment.Mood, holder, held);
        return people.Select(one =>
            (one.Depth, Put(one.Actor.ID, one.Actor.Paint(poses[one] + looks, LooksRight(one)), one.X, one.Depth)))
            .Concat(PutThings(left, isCovered ? OnCovered : OnGround))
            .Concat(setting.Table is { } table ? [(Tall, Put("", table, Middle, Tall))] : [])
            .Concat(setting.Board is { } board ? [(OnGround, Put("", $"{board}-{people.Length}", Middle, OnGround))] : [])
            .OrderByDescending(static one => one.Depth).Select(static one => one.Item2);

        bool LooksRight(Standing one)
        {
            if (IsLying(one) && mats > 1 || setting.IsQueue)
                return setting.IsQueue && one == (Array.Find(people, static other => other.Actor.Pose == Sharing) ?? people.MinBy(static other => other.X));
            if (one.Actor.Does == Rowing)
                return one.X > Middle;
            if (one.Actor.Does == Pull)
                return true;
            bool right = one.X < ((FindOpposite(one) ?? (one == watched ? null : watched))?.X
                ?? (one.Actor.Doing is { Hand: not null } or { IsAtTable: true } ? between : Middle));
            // Whoever is looked at isn't in the way of a finger.
            Standing[] around = poses[one] == Lantern ? people : [.. people.Where(other => other != watched)];
            return aiming.Contains(poses[one]) && IsBlocked(one, right, around) && !IsBlocked(one, !right, around) ? !right : right;
        }

        Standing? FindOpposite(Standing one) => FindNear(one)
            ?? (IsLying(one) ? people.FirstOrDefault(other => FindNear(other) == one) : null)
            ?? (poses[one] == Aside ? FindNeighbour(one, people) : null)
            ?? (one.Actor.Doing.IsMutual ? people.Where(other => other != one && other.Actor.Doing.IsMutual)
                .OrderBy(other => own.Contains(other) == own.Contains(one)).FirstOrDefault() : null);
    }

    /// <summary>He has his place because of what he does: beside somebody, low or opposite of him.</summary>
    public static bool IsBound(Actor one) =>
        Seen.IsGap(one.ID) || one.Doing is { Near: not null } or { Lies: true } or { IsLow: true } or { IsMutual: true } or { IsInWater: true };

    bool IsSpeaking(Standing one) => moment.IsSaid && one.Actor.ID == moment.Speaker;

    /// <summary>At this side there is no room for his arm.</summary>
    static bool IsBlocked(Standing one, bool right, Standing[] people) => people.Any(other => (other.X - one.X) * (right ? 1 : -1) is > 0 and < Reach);

    static Standing? FindNeighbour(Standing one, IEnumerable<Standing> people) =>
        people.Where(other => other != one).MinBy(other => MathF.Abs(other.X - one.X));

    /// <summary>What everybody does: what his author says, hold what there is to hold, or what the moment makes of him.</summary>
    Dictionary<Standing, string> ChoosePoses(Standing[] people, string mood, Standing? holder, string? held)
    {
        var bearing = new Bearing(moment, mood);
        var free = people.Where(one => one != holder && one.Actor is { Pose: null or Bearing.Speaks or Bearing.Stands, IsInRed: false }).ToHashSet();
        var minds = FindWhoMinds(free, people);
        return people.OrderBy(static one => one.X).ToDictionary(static one => one, one => one == holder ? Hold(held!)
            : one == minds ? Quests.GameData.Skies[moment.Sky!]
            : free.Contains(one) ? setting.Board is null ? bearing.Choose(one.Actor, own.Contains(one)) : AtTable
            : one.Actor.Pose!);
    }

    /// <summary>
    /// One of the school has thought of the night, the rain or the cold: whoever stands farthest back, where an umbrella hides nobody, and with a
    /// lantern whoever has nobody before him who would hide it.
    /// </summary>
    Standing? FindWhoMinds(HashSet<Standing> free, Standing[] people) =>
        moment.Sky is not { } sky || !Quests.GameData.Skies.TryGetValue(sky, out string? pose) || people.Any(one => one.Actor.Does == pose) ? null
        : own.Where(one => free.Contains(one) && !IsSpeaking(one))
            .Where(one => pose != Lantern || !IsBlocked(one, right: true, people) || !IsBlocked(one, right: false, people))
            .OrderBy(one => pose == Lantern ? MathF.Abs(one.X - Middle) : -one.Depth)
            .ThenBy(static one => one.Actor.ID == QuestMessageData.Leader).FirstOrDefault();

    Placed Put(string id, string look, float x, float depth) => new(id, look, x, depth * StepUp, 1 - Math.Max(0, depth) * setting.Shrinks);

    static bool IsLying(Standing one) => one.Actor.Doing.Lies;

    /// <summary>Where that is which all of them have between them, also if both groups stand at the same side of the picture.</summary>
    float Split => gap ?? (FindSameSide() is var (one, other) ? (one + other) / 2 : Middle);

    /// <summary>Those of the two groups who stand nearest to each other, if the middle isn't between them.</summary>
    (float One, float Other)? FindSameSide()
    {
        if (own.Count == 0 || others.Count == 0 || own.Concat(others).Select(static one => one.X < Middle).Distinct().Count() > 1)
            return null;
        var (left, right) = own[0].X < others[0].X ? (own, others) : (others, own);
        float from = left.Max(static one => one.X), to = right.Min(static one => one.X);
        return from < to ? (from, to) : null;
    }

    /// <summary>Who stands nearest to it on both sides, in front.</summary>
    (float Left, float Right)? FindGap()
    {
        float[] places = [.. own.Concat(others).Where(static one => one.Depth < NextRow && !IsLying(one)).Select(static one => one.X).Order()];
        int right = Array.FindIndex(places, x => x >= Split);
        return right > 0 ? (places[right - 1], places[right]) : null;
    }
}
