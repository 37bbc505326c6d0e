using System.Collections.Concurrent;
using System.Numerics;
using Songfeng.Art.People;
using Songfeng.Art.Portraits;

namespace Songfeng.Art.Fighters;

/// <summary>
/// Whoever and whatever moves in a battle, one frame a picture: "fighter_" with movement and frame, then who it is.
/// "fighter_strike-3_sword_" and a <see cref="Look"/> is a person, "strike-3-r" looks right. The picture stands on the ground
/// between the feet. "strike-3@20:-40:90" has left them, 20 back and 40 up, and turned by 90 degrees.
/// </summary>
sealed class FighterPictures : IPictureFamily
{
    /// <summary>All with the sword, for whoever puts a movement together, and each with some other weapon.</summary>
    public IEnumerable<string> Names =>
    [
        .. Movements.Names.SelectMany(static movement =>
            Enumerable.Range(0, Movements.Find("sword", movement)!.Frames).Select(frame => $"fighter_{movement}-{frame}_sword_{swordsman}")),
        .. Movements.Names.Select((movement, i) =>
            $"fighter_{movement}-2_{Weapon.All.Keys.ElementAt(i % Weapon.All.Count)}_{RandomLook.Create(i, i % 2 == 0, 20 + i * 3)}"),
        // A somersault that ends with a blow.
        .. Enumerable.Range(0, 7).Select(static i => $"fighter_0dodge.4+3special.6+6strike.5-{i}@{-5 * i}:{i * (i - 6) * 4}:{-60 * i}_sword_{swordsman}"),
        .. Beast.All.Keys.Select(beast => $"fighter_idle-0_{beast}"),
        .. Flash.Names.Select(static effect => $"fighter_{effect}-{Flash.All.Time(effect)!.Value.Frames / 2}_flash"),
    ];

    static readonly string swordsman = RandomLook.Create(1, woman: false, 20).ToString();

    public PictureInfo? Find(string name)
    {
        if (Parse(name) is not var (actor, movement, frame, right) || actor.Box(movement, frame) is not { } box)
            return null;
        if (right)
            box = new(-box.Right, box.Top, -box.Left, box.Bottom);
        return new(box.Width, box.Height, Corner: box.Location, Eyes: FromCorner(actor.Eyes(movement, frame)),
            Tip: FromCorner(actor.Tip(movement, frame)), Breast: FromCorner(actor.Breast(movement, frame)));

        SKPoint FromCorner(SKPoint point) => point == default ? default : new SKPoint(right ? -point.X : point.X, point.Y) - box.Location;
    }

    public void Paint(SKCanvas canvas, string name, float width, float height)
    {
        var (actor, movement, frame, right) = Parse(name)!.Value;
        var box = actor.Box(movement, frame)!.Value;
        canvas.Scale(width / box.Width, height / box.Height);
        canvas.Translate(right ? box.Right : -box.Left, -box.Top);
        if (right)
            canvas.Scale(-1, 1);
        actor.Paint(canvas, movement, frame, right);
    }

    static (Actor Actor, string Movement, int Frame, bool Right)? Parse(string name) =>
        name.Split('_', 3) is [_, var moment, var who] && moment.Split('@') is [var picture, .. var place]
        && picture.Split('-') is [var movement, var number, .. var side] && int.TryParse(number, out int frame) && Actor.Find(who) is { } actor
            ? (place is [var apart] ? actor.At(Placing.Parse(apart)) : actor, movement, frame, side is ["r"])
            : null;
}

/// <summary>Where a whole body has got to, from the pose in which it stands on the ground.</summary>
/// <param name="Turn">In degrees around the hips.</param>
readonly record struct Placing(float X, float Y, float Turn)
{
    /// <param name="text">"20:-40:90"</param>
    public static Placing Parse(string text) =>
        text.Split(':') is [var x, var y, var turn]
        && int.TryParse(x, out int right) && int.TryParse(y, out int down) && int.TryParse(turn, out int degrees)
            ? new(right, down, degrees)
            : default;

    public SKMatrix Around(Vector2 hip) => SKMatrix.CreateRotationDegrees(Turn, hip.X, hip.Y).PostConcat(SKMatrix.CreateTranslation(X, Y));
}

/// <summary>What a battle must know of a movement or effect to play it.</summary>
/// <param name="Contact">The frame at which a blow lands or is felt; -1 where none is.</param>
public readonly record struct Timing(int Frames, float Seconds, int Contact, bool Loops)
{
    /// <param name="who">What follows the movement in a picture's name: weapon and look, an animal, or "flash".</param>
    public static Timing? Of(string movement, string who) => Actor.Find(who)?.Time(movement);
}

/// <summary>Somebody who can be painted in any frame of his movements.</summary>
abstract class Actor
{
    const int Most = 60; // each keeps up to two megabytes of heads
    static readonly ConcurrentDictionary<string, Actor?> known = [];

    public static Actor? Find(string who)
    {
        if (known.Count > Most)
            known.Clear();
        return who == "flash" ? Flash.All : Beast.All.GetValueOrDefault(who) ?? known.GetOrAdd(who, static who =>
            who.Split('_', 2) is [var weapon, var look] && Weapon.All.TryGetValue(weapon, out var held) && Look.Parse(look) is { } parts
                ? new PersonActor(weapon, held, parts)
                : null);
    }

    public abstract Timing? Time(string movement);

    /// <summary>The same one, away from where he stands. What goes on four legs stays on the ground.</summary>
    public virtual Actor At(Placing place) => this;

    /// <summary>What a frame covers, from the ground between the feet; null when there is no such frame.</summary>
    public abstract SKRect? Box(string movement, int frame);

    /// <summary>Those of a person or of what goes on four legs, from the ground between the feet.</summary>
    public virtual SKPoint Eyes(string movement, int frame) => default;

    /// <summary>What is foremost of somebody who strikes: the point of his weapon, a hand, a foot, teeth.</summary>
    public virtual SKPoint Tip(string movement, int frame) => default;

    /// <summary>The near side of his body, for whoever stands before him.</summary>
    public virtual SKPoint Breast(string movement, int frame) => default;

    /// <summary>Looking left; <paramref name="right"/> tells that the canvas is mirrored.</summary>
    public abstract void Paint(SKCanvas canvas, string movement, int frame, bool right);

    protected static SKRect Scaled(SKRect box, float by) =>
        new(MathF.Floor(box.Left * by), MathF.Floor(box.Top * by), MathF.Ceiling(box.Right * by), MathF.Ceiling(box.Bottom * by));

    /// <summary>Paper shows through everything alike, so it comes last, and the shadow below.</summary>
    protected static void Finish(SKCanvas c, float shadowX, float shadowWidth, float strength)
    {
        // It hangs on the feet, so that it rests from frame to frame; on whole pixels, because sampling between them takes four times as long.
        var feet = c.TotalMatrix.MapPoint(0, 0);
        c.Save();
        c.ResetMatrix();
        using (var paper = Ink.PaperTex.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat,
            SKMatrix.CreateTranslation(MathF.Round(feet.X), MathF.Round(feet.Y))))
        using (var paint = new SKPaint { Shader = paper, BlendMode = SKBlendMode.SrcATop, Color = SKColors.White.A(.5f) })
            c.DrawPaint(paint);
        c.Restore();
        using var shade = SKShader.CreateRadialGradient(default, 1, [Quick.Ink.A(strength), Quick.Ink.A(strength * .7f), Quick.Ink.A(0)],
            [0, .5f, 1], SKShaderTileMode.Clamp, SKMatrix.CreateScaleTranslation(shadowWidth, shadowWidth * .22f, shadowX, 0));
        using var under = new SKPaint { IsAntialias = true, Shader = shade, BlendMode = SKBlendMode.DstOver };
        c.DrawOval(shadowX, 0, shadowWidth, shadowWidth * .22f, under);
    }
}

sealed class PersonActor(string weaponName, Weapon weapon, Look look) : Actor
{
    static readonly ConcurrentDictionary<(string, string, float), Moment[]?> moments = [];
    readonly Build build = new(look);
    readonly ConcurrentDictionary<(Feeling, bool), Lazy<SKImage>> heads = [];
    Placing place;

    Moment? Find(string movement, int frame)
    {
        var all = moments.GetOrAdd((weaponName, movement, build.Stoop),
            key => Movements.Find(key.Item1, key.Item2) is { } found ? Moment.Of(found, weapon, build.Stoop) : null);
        return all is not null && frame >= 0 && frame < all.Length ? all[frame] : null;
    }

    public override Timing? Time(string movement) => Movements.Find(weaponName, movement)?.Timing;

    public override Actor At(Placing place)
    {
        var moved = (PersonActor)MemberwiseClone(); // with the same heads, which take longest
        moved.place = place;
        return moved;
    }

    public override SKRect? Box(string movement, int frame)
    {
        if (Find(movement, frame) is not { } moment)
            return null;
        var box = moment.Box(weapon, build);
        if (place != default)
        {
            const float Shadow = 62;
            box = place.Around(moment.Joints.Hip).MapRect(box);
            box.Union(new(moment.Joints.Hip.X + place.X - Shadow, -Shadow * .22f, moment.Joints.Hip.X + place.X + Shadow, Shadow * .22f));
        }
        return Scaled(box, build.Tall);
    }

    public override SKPoint Eyes(string movement, int frame)
    {
        var j = Find(movement, frame)!.Joints;
        return Placed(j, j.Neck + Joints.Towards(j.Tilt - 90) * (build.Neck + Heads.Eyes));
    }

    public override SKPoint Tip(string movement, int frame)
    {
        var moment = Find(movement, frame)!;
        return Placed(moment.Joints, moment.Tip(weapon));
    }

    public override SKPoint Breast(string movement, int frame)
    {
        const float Deep = 20, Half = 12, Hilt = 12;
        var j = Find(movement, frame)!.Joints;
        // Whoever parries is met at what he holds out.
        return Placed(j, movement == "parry" && frame > 0
            ? j.Hand1 + Joints.Towards(j.Weapon) * Hilt : j.Neck - j.Up * Deep - j.Side * Half * build.Width);
    }

    SKPoint Placed(in Joints j, Vector2 point) =>
        SKMatrix.CreateScale(build.Tall, build.Tall).PreConcat(place.Around(j.Hip)).MapPoint(point.X, point.Y);

    public override void Paint(SKCanvas c, string movement, int frame, bool right)
    {
        var moment = Find(movement, frame)!;
        c.Scale(build.Tall);
        (movement, frame) = SpeltMovement.At(movement, frame);
        var feeling = movement switch
        {
            "strike" or "strike2" or "special" or "throw" when frame is > 2 and < 12 => Feeling.Fierce,
            "parry" when frame == 2 => Feeling.Fierce,
            "parry" when frame is > 2 and < 8 => Feeling.Hurt,
            "flinch" or "flinchhigh" or "flinchlow" when frame is > 0 and < 10 => Feeling.Hurt,
            "hurt" or "hurthigh" or "hurtlow" or "thrown" or "fall" when frame is > 0 and < 8 => Feeling.Agonized,
            "hurt" or "hurthigh" or "hurtlow" or "thrown" or "fall" when frame is > 0 and < 15 => Feeling.Hurt,
            "dread" => Feeling.Afraid,
            "lie" or "rise" => Feeling.Hurt,
            "rest" or "breathe" => Feeling.Asleep,
            "win" => Feeling.Kind,
            _ => Feeling.None,
        };
        bool hood = look[PortraitLayer.BackHair].Sprite is not null && !build.LongHair && !build.Tail;
        var j = moment.Joints;
        var way = place.Around(j.Hip);
        c.Save();
        c.Concat(way);
        new Person(c, build, weapon, moment, Image(feeling, behind: false), hood ? Image(Feeling.None, behind: true) : null, right).Paint();
        c.Restore();
        // The shadow stays on the ground, whatever becomes of him.
        SKPoint neck = Moved(j.Neck), hip = Moved(j.Hip), foot1 = Moved(j.Foot1), foot2 = Moved(j.Foot2);
        bool lies = neck.Y - hip.Y > -.5f * Vector2.Distance(j.Neck, j.Hip);
        float height = Math.Max(0, -Math.Max(neck.Y, Math.Max(foot1.Y, foot2.Y)) - 6);
        float middle = lies ? (neck.X + foot1.X) / 2 : (hip.X + (foot1.X + foot2.X) / 2) / 2;
        Finish(c, middle, (lies ? 60 : 30 + MathF.Abs(foot1.X - foot2.X) * .22f) * (1 - Math.Min(.5f, height / 100)), .42f);

        SKPoint Moved(Vector2 joint) => way.MapPoint(joint.X, joint.Y);
    }

    SKImage Image(Feeling feeling, bool behind) => heads.GetOrAdd((feeling, behind), key => new(() => Head.Paint(look, key.Item1, key.Item2))).Value;
}
