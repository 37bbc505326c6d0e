using System.Numerics;

namespace Songfeng.Panels;

/// <summary>What flashes, flies and is raised there, and what feet leave.</summary>
partial class BattleField
{
    /// <summary>The dust of a step, beside that of a fall.</summary>
    const float OfStep = .55f;

    /// <summary>So high above the ground what flies is painted.</summary>
    const float HeightOfFlight = 66;

    /// <summary>Somebody has gone from there to here.</summary>
    internal void Tread(Vector2 from, Vector2 to, bool isAnimal)
    {
        tracks.Step(Vector2.Lerp(from, to, .5f), isAnimal);
        tracks.Step(to, isAnimal);
        if (tracks.Surface != Surface.Hard)
            RaiseDust(from, to.X > from.X, OfStep);
    }

    /// <summary>Somebody has been thrown back on his heels.</summary>
    internal void Scrape(Vector2 from, Vector2 to) => tracks.Slide(from, to);

    /// <summary>Something that flashes or drifts at a point of the field; null if no effect of this name was ever painted.</summary>
    /// <param name="landsIn">As <see cref="FighterView.Play"/> takes it.</param>
    public FighterView? Flash(string effect, Vector2 place, bool looksRight, float? landsIn = null) => Play(air, effect, place, looksRight, 1, landsIn);

    /// <summary>What feet and bodies raise, dust or water. It lies below everybody, or that of the far row would hang on the hands of the near one.</summary>
    public void RaiseDust(Vector2 place, bool looksRight, float size = 1) => Play(dust, isWet ? "puddle" : "dust", place, looksRight, size);

    /// <summary>Somebody who only comes by, in front of everybody or behind.</summary>
    internal FighterView LetThrough(string name, string who, bool before) => Point(name, before ? air : dust).Add(new FighterView { Who = who });

    FighterView? Play(RectNode layer, string effect, Vector2 place, bool looksRight, float size, float? landsIn = null)
    {
        if (Film.FindEffect(effect) is null)
            return null;
        var flash = effects.Find(e => !e.Rect.Active && e.Node.Parent == layer);
        if (flash is null)
            effects.Add(flash = Point("Effect", layer).Add(new FighterView { Who = "flash" }));
        flash.Rect.Active = true;
        flash.Rect.Scale = new(size * SizeAt(place));
        flash.Rect.Position = place with { Y = -place.Y };
        flash.LooksRight = looksRight;
        flash.Play(effect, landsIn);
        return flash;
    }

    /// <summary>Something flies from the hand of one to the breast of the other.</summary>
    public void Throw(string effect, BattleEntityView actor, BattleEntityView target, float seconds)
    {
        Vector2 from = Below(actor, actor.Figure.Tip), to = Below(target, target.Figure.Breast);
        if (Flash(effect, from, to.X > from.X) is { } thrown)
            thrown.Rect.Move(to with { Y = -to.Y }, seconds).With(Ease.Linear).InGameTime().OnCompleted(() => thrown.Rect.Active = false);

        // What has no hands throws from where it stands.
        static Vector2 Below(BattleEntityView who, Vector2 point) =>
            who.Place + (point == default ? default : point + new Vector2(0, HeightOfFlight)) * who.Size;
    }
}
