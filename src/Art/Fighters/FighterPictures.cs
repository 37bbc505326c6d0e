using System.Collections.Concurrent;
using Songfeng.Art.Portraits;

namespace Songfeng.Art.Fighters;

/// <summary>
/// Whoever and whatever moves in a battle, one frame a picture: "fighter_" with movement and frame, then who it is.
/// "fighter_strike-3_sword_" and a <see cref="Look"/> is a person, "strike-3-r" looks right. The picture stands on the ground
/// between the feet.
/// </summary>
sealed class FighterPictures : IPictureFamily
{
    public IEnumerable<string> Names =>
    [
        .. Movements.Names.Select((movement, i) =>
            $"fighter_{movement}-2_{Weapon.All.Keys.ElementAt(i % Weapon.All.Count)}_{RandomLook.Create(i, i % 2 == 0, 20 + i * 3)}"),
        .. Beast.All.Keys.Select(beast => $"fighter_idle-0_{beast}"),
        .. Flash.Names.Select(effect => $"fighter_{effect}-2_flash"),
    ];

    public PictureInfo? Find(string name)
    {
        if (Parse(name) is not var (actor, movement, frame, right) || actor.Box(movement, frame) is not { } box)
            return null;
        if (right)
            box = new(-box.Right, box.Top, -box.Left, box.Bottom);
        return new(box.Width, box.Height, Corner: box.Location);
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
        name.Split('_', 3) is [_, var moment, var who] && moment.Split('-') is [var movement, var number, .. var side]
        && int.TryParse(number, out int frame) && Actor.Find(who) is { } actor ? (actor, movement, frame, side is ["r"]) : null;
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
    const int Most = 60; // each keeps up to a megabyte of heads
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

    /// <summary>What a frame covers, from the ground between the feet; null when there is no such frame.</summary>
    public abstract SKRect? Box(string movement, int frame);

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
    readonly ConcurrentDictionary<(Mood, bool), Lazy<SKImage>> heads = [];

    Moment? Find(string movement, int frame)
    {
        var all = moments.GetOrAdd((weaponName, movement, build.Stoop),
            key => Movements.Find(key.Item1, key.Item2) is { } found ? Moment.Of(found, weapon, build.Stoop) : null);
        return all is not null && frame >= 0 && frame < all.Length ? all[frame] : null;
    }

    public override Timing? Time(string movement) => Movements.Find(weaponName, movement)?.Timing;

    public override SKRect? Box(string movement, int frame)
    {
        return Find(movement, frame) is { } moment ? Scaled(moment.Box(weapon, build), build.Tall) : null;
    }

    public override void Paint(SKCanvas c, string movement, int frame, bool right)
    {
        var moment = Find(movement, frame)!;
        c.Scale(build.Tall);
        var mood = movement switch
        {
            "strike" or "strike2" or "special" or "throw" or "parry" when frame is > 2 and < 12 => Mood.Fierce,
            "hurt" or "hurthigh" or "hurtlow" when frame is > 0 and < 6 => Mood.Pain,
            "fall" when frame > 0 => Mood.Pain,
            "lie" or "rest" => Mood.Closed,
            "rise" when frame < 3 => Mood.Closed,
            "win" => Mood.Glad,
            _ => Mood.Calm,
        };
        bool hood = look[PortraitLayer.BackHair].Sprite is not null && !build.LongHair && !build.Tail;
        new Person(c, build, weapon, moment, Image(mood, behind: false), hood ? Image(Mood.Calm, behind: true) : null, right).Paint();
        var j = moment.Joints;
        float height = Math.Max(0, -Math.Max(j.Foot1.Y, j.Foot2.Y) - 6);
        float middle = j.Up.Y > -.5f ? (j.Neck.X + j.Foot1.X) / 2 : (j.Hip.X + (j.Foot1.X + j.Foot2.X) / 2) / 2;
        Finish(c, middle, (j.Up.Y > -.5f ? 60 : 30 + MathF.Abs(j.Foot1.X - j.Foot2.X) * .22f) * (1 - Math.Min(.5f, height / 100)), .42f);
    }

    SKImage Image(Mood mood, bool behind) => heads.GetOrAdd((mood, behind), key => new(() => Head.Paint(look, key.Item1, key.Item2))).Value;
}
