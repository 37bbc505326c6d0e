using System.Numerics;
using Songfeng.Art.Fronts;

namespace Songfeng.Art.Fighters;

/// <summary>An animal, or what stands like one: "fighter_strike-3_wolf". What it has no movement for, it does in its own way.</summary>
abstract class Beast : Actor
{
    public static readonly Quadruped Horse = new(Breed.Horse);

    public static readonly Dictionary<string, Beast> All = new()
    {
        ["wolf"] = new Quadruped(Breed.Wolf),
        ["dog"] = new Quadruped(Breed.Dog),
        ["tiger"] = new Quadruped(Breed.Tiger),
        ["bear"] = new Quadruped(Breed.Bear),
        ["boar"] = new Quadruped(Breed.Boar),
        ["horse"] = Horse,
        ["snake"] = new Snake(),
        ["hawk"] = new Hawk(),
        ["donkey"] = new Grazer("donkey"),
        ["ox"] = new Grazer("ox"),
        ["deer"] = new Grazer("deer"),
        ["monkey"] = new Grazer("monkey"),
        ["dummy"] = new Doll(static c => SchoolFronts.Dummy(c, 0, 0), 1.5f),
        ["cook"] = new Doll(static c => DepthFronts.ClayCook(c, 0, 0, 1), 1.28f),
    };

    /// <summary>The movement of an animal that stands for one of people.</summary>
    protected static string Own(string movement) => movement switch
    {
        "strike2" or "special" or "throw" => "strike",
        "parry" or "dodge" or "flinch" or "flinchhigh" or "flinchlow" or "hurthigh" or "hurtlow" or "thrown" or "dread" => "hurt",
        "rest" or "breathe" or "win" or "rise" or "sit" => "idle",
        _ => movement,
    };
}

abstract class Beast<T>(Dictionary<string, Movement<T>> movements) : Beast where T : unmanaged
{
    Movement<T>? Find(string movement, int frame) =>
        movements.TryGetValue(Own(movement), out var found) && frame >= 0 && frame < found.Frames ? found : null;

    protected virtual float Size => 1;

    public override Timing? Time(string movement) => movements.GetValueOrDefault(Own(movement))?.Timing;

    public override SKRect? Box(string movement, int frame) => Find(movement, frame)?.At(frame) is { } pose ? Scaled(Box(pose), Size) : null;

    public override SKPoint Eyes(string movement, int frame)
    {
        var head = Head(Find(movement, frame)!.At(frame)) * Size;
        return new(head.X, head.Y);
    }

    public override SKPoint Tip(string movement, int frame)
    {
        var front = Front(Find(movement, frame)!.At(frame)) * Size;
        return new(front.X, front.Y);
    }

    /// <summary>What bites is met at its head.</summary>
    public override SKPoint Breast(string movement, int frame) => Tip(movement, frame);

    public override void Paint(SKCanvas canvas, string movement, int frame, bool right)
    {
        var found = Find(movement, frame)!;
        var pose = found.At(frame);
        canvas.Scale(Size);
        Paint(canvas, pose, found.Cuts && found.Landed(frame) is not null);
        var (x, width) = Shadow(pose);
        Finish(canvas, x, width, .4f);
    }

    /// <summary>At any moment between two frames, for pictures in which it takes part.</summary>
    public void Draw(SKCanvas c, string movement, float frame) => Paint(c, movements[movement].At(frame), lands: false);

    protected abstract SKRect Box(in T pose);

    /// <summary>The middle of the head, if there is more above and around it than it has.</summary>
    protected virtual Vector2 Head(in T pose) => default;

    /// <summary>What is foremost of it.</summary>
    protected abstract Vector2 Front(in T pose);

    /// <summary>Its middle and half its width.</summary>
    protected abstract (float X, float Width) Shadow(in T pose);

    protected abstract void Paint(SKCanvas c, in T pose, bool lands);
}
