using Songfeng.Art;
using Songfeng.Art.Fighters;
using Songfeng.Art.Portraits;
using Songfeng.Panels;

namespace Songfeng.ContentBuilder;

/// <summary>Checks that movements and effects can be shown, at the line of the key where they can't: else somebody vanishes in the middle of a fight.</summary>
sealed class MotionStep(Build build, MotionInfo motion)
{
    /// <summary>Nobody waits longer for a blow.</summary>
    const int Longest = 120;

    static readonly string anybody = RandomLook.Create(1, woman: false, 20).ToString();

    /// <summary>All whose pictures a key can name, by the names of these: "fighter_strike-5_...".</summary>
    static readonly HashSet<string> movements =
        [.. Painter.Names.Where(static name => name.StartsWith("fighter_", StringComparison.Ordinal)).Select(static name => name.Split('_', '-')[1])];

    public static void Run(Build build)
    {
        foreach (var motion in Skills.Motions.Values)
            new MotionStep(build, motion).Check();
    }

    void Check()
    {
        if (FightShow.Weapons.Any(weapon => FindPose(motion.ID, weapon) is not null) || Timing.Of(motion.ID, "flash") is not null)
            Problem("the painter has something of this name already");
        if (motion.Keys.Count < 2)
        {
            Problem("it needs a key for its beginning and one for its end");
            return;
        }
        int before = -MotionInfo.FramesPerPicture;
        foreach (var (frame, key) in motion.Keys)
        {
            if (frame < before)
                Problem($"it stands behind {before}: frames go upwards", frame);
            else if (frame / MotionInfo.FramesPerPicture == before / MotionInfo.FramesPerPicture)
                Problem($"it is one picture with {before}: one is painted for every {MotionInfo.FramesPerPicture}", frame);
            before = frame;
            if (motion.IsEffect)
                CheckEffect(frame, key);
            else
                CheckMovement(frame, key);
        }
        if (before > Longest)
            Problem($"nothing takes longer than {Longest} frames", before);
        var (start, first) = motion.Keys.First();
        if (start != 0 || (first.Pose ?? first.Picture) is null)
            Problem("it begins at frame 0, with a Pose or a Picture", start);
        if (motion.IsEffect)
            return;
        if (motion.Keys.Last().Value.Pose is null)
            Problem("its end needs a Pose", before);
        int[] blows = [.. motion.Keys.Where(static key => key.Value.Event == MotionInfo.Lands).Select(static key => key.Key)];
        if (blows.Length != 1)
            Problem($"one key needs the Event \"{MotionInfo.Lands}\"; {blows.Length} have it");
        else if (blows[0] < MotionInfo.FramesPerPicture)
            Problem("nobody sees a blow coming that lands at once", blows[0]);
        if (motion.Loops)
            Problem("only effects loop: they fly");
    }

    void CheckEffect(int frame, MotionKey key)
    {
        if (key.Pose is not null)
            Problem("an effect is made of pictures, and has no Pose", frame);
        if (key.Event == MotionInfo.Lands)
            Problem("an effect has no blow: it begins with one", frame);
        if (key.Picture is { } picture && !NamesStep.IsPicture(picture) && Painter.Find(picture) is null)
            Problem($"nobody can paint '{picture}'; '{Spelling.Nearest(picture, Painter.Names)}' is the nearest", frame);
    }

    void CheckMovement(int frame, MotionKey key)
    {
        if (key.Size is not null)
            Problem("people keep their Size", frame);
        if (key.Pose is not { } pose)
            return;
        string name = pose.Split('-')[0];
        foreach (string weapon in FightShow.Weapons)
            if (FindPose(name, weapon) is not { } known)
            {
                Problem(Spelling.Correct("movement", name, movements), frame);
                break;
            }
            else if (pose.Split('-') is not [_, var picture] || !int.TryParse(picture, out int number) || number < 0 || number >= known.Frames)
            {
                Problem($"'{name}' with {weapon} has pictures {name}-0 to {name}-{known.Frames - 1}, and no '{pose}'", frame);
                break;
            }
    }

    static Timing? FindPose(string movement, string weapon) => Timing.Of(movement, $"{weapon}_{anybody}");

    void Problem(string what, int? frame = null) =>
        build.AddProblem("Martial/Motions", frame is null ? motion.ID : $"{motion.ID}.{nameof(MotionInfo.Keys)}.{frame}", what);
}
