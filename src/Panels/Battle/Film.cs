using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>A movement or an effect, picture by picture: as an author has written it, or as the painter knows it.</summary>
/// <param name="Gathers">Somebody waits for his moment before he strikes. What authors have written has a course of its own, and so have effects.</param>
sealed record Film(Movement Movement, Film.Frame[] Frames, bool Gathers = false)
{
    /// <param name="Box">What the picture covers, from the point on which it stands.</param>
    public readonly record struct Frame(string Picture, SKRect Box, SKColor Tint, string? Sound = null)
    {
        /// <summary>So far above that point are somebody's eyes; 0 if he has none.</summary>
        public float Eyes { get; init; }

        /// <summary>From there to what is foremost of him, and to the near side of his body.</summary>
        public Vector2 Tip { get; init; }
        public Vector2 Breast { get; init; }
    }

    const string Effect = "flash";

    public static readonly Film Nothing = new(default, []);

    /// <summary>How far from his feet he gets before his blow has landed, and the part of the time until then after which he is there.</summary>
    public (float Far, float Part) Reach { get; } = FindReach(Movement, Frames, Gathers);

    static (float Far, float Part) FindReach(Movement movement, Frame[] frames, bool gathers)
    {
        var (far, part) = (0f, 1f);
        for (int i = 1; i <= movement.Contact; i++)
            if (MathF.Abs(frames[i].Tip.X) is var reach && reach >= far)
                (far, part) = (reach, gathers ? 1 : (float)i / movement.Contact);
        return (far, part);
    }

    /// <param name="who">As <see cref="FighterView.Who"/> takes it.</param>
    public static Film Find(string who, string movement, bool looksRight) =>
        Skills.FindMotion(movement) is not { } written ? OfPainter(who, movement, looksRight)
        : who == Effect ? new(written.Timing, [.. FramesOf(written).Select(frame => Turned(written, frame, looksRight))])
        // Animals strike in their own way.
        : !who.Contains('_') ? OfPainter(who, "strike", looksRight)
        : OfPoses(written, who, looksRight);

    /// <summary>How an effect goes by; null if there is none of this name, as few blows leave something on whom they have met.</summary>
    public static Movement? FindEffect(string effect) => Skills.FindMotion(effect)?.Timing ?? Pictures.Source?.FindMovement(effect, Effect);

    static Film OfPainter(string who, string movement, bool looksRight) => Pictures.FindMovement(movement, who) is not { } found ? Nothing
        : new(found, [.. Enumerable.Range(0, found.Frames)
            .Select(i => new Frame($"fighter_{movement}-{i}{Side(looksRight)}_{who}", default, SKColors.White)).Select(Measured)], Gathers: who != Effect);

    static Film OfPoses(MotionInfo written, string who, bool looksRight)
    {
        string poses = string.Join('+', written.Keys.Where(static key => key.Value.Pose is not null)
            .Select(static key => $"{key.Key / MotionInfo.FramesPerPicture}{key.Value.Pose!.Replace('-', '.')}"));
        return new(written.Timing, [.. FramesOf(written).Select(frame => Measured(new(
            $"fighter_{poses}-{frame / MotionInfo.FramesPerPicture}{Side(looksRight)}@{PlaceAt(written, frame)}_{who}",
            default, TintAt(written, frame), SoundAt(written, frame))))]);
    }

    static string PlaceAt(MotionInfo written, int frame)
    {
        return $"{Part(static key => key.X)}:{Part(static key => key.Y)}:{Part(static key => key.Turn)}";

        int Part(Func<MotionKey, float?> member) => Whole(written.At(frame, member, 0));
    }

    /// <summary>What flies is mirrored with its way, and nothing else: it may bear characters.</summary>
    static Frame Turned(MotionInfo written, int frame, bool looksRight)
    {
        int side = looksRight ? -1 : 1, size = Math.Max(1, Whole(100 * written.At(frame, static key => key.Size, 1)));
        string picture = written.Keys.Last(key => key.Value.Picture is not null && (key.Key <= frame || key.Key == 0)).Value.Picture!;
        int turn = Whole(written.At(frame, static key => key.Turn, 0));
        var seen = Measured(new(written.Loops && looksRight ? $"turned_{turn}:{size}:r_{picture}" : $"turned_{side * turn}:{size}_{picture}",
            default, TintAt(written, frame), SoundAt(written, frame)));
        var box = seen.Box;
        box.Offset(side * written.At(frame, static key => key.X, 0), written.At(frame, static key => key.Y, 0));
        return seen with { Box = box };
    }

    static IEnumerable<int> FramesOf(MotionInfo written) =>
        Enumerable.Range(0, written.Timing.Frames).Select(static picture => picture * MotionInfo.FramesPerPicture);

    static SKColor TintAt(MotionInfo written, int frame)
    {
        return new(Part(static key => key.Red), Part(static key => key.Green), Part(static key => key.Blue), Part(static key => key.Alpha));

        byte Part(Func<MotionKey, float?> member) => (byte)Whole(255 * Math.Clamp(written.At(frame, member, 1), 0, 1));
    }

    static string? SoundAt(MotionInfo written, int frame) =>
        written.Keys.FirstOrDefault(key => key.Key / MotionInfo.FramesPerPicture == frame / MotionInfo.FramesPerPicture).Value?.Sound;

    static Frame Measured(Frame frame)
    {
        return Pictures.Find(frame.Picture) is not { } size ? frame : frame with
        {
            Box = SKRect.Create(size.Corner.X, size.Corner.Y, size.Width, size.Height), Eyes = -FromFeet(size.Eyes).Y,
            Tip = FromFeet(size.Tip), Breast = FromFeet(size.Breast),
        };

        Vector2 FromFeet(SKPoint point) => point == default ? default : new(size.Corner.X + point.X, size.Corner.Y + point.Y);
    }

    static string Side(bool looksRight) => looksRight ? "-r" : "";

    static int Whole(float number) => (int)MathF.Round(number);
}
