using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Somebody on the field of a battle. Whatever he does, he comes back to his cell and his guard by himself.</summary>
public sealed class BattleEntityView : Component
{
    const float WalkPace = .1f, Thrust = 26, Halt = .05f;

    FighterView figure = null!;
    Vector2 home, from, to;
    float passed, length, halted;
    bool returns, walks, fallen;

    public required int ID { get; init; }

    public required BattleField Field { get; init; }

    public required string Who { get; init; }

    public FighterView Figure => figure;

    /// <summary>Where his feet are now, on the field with y downwards.</summary>
    public Vector2 Place { get; private set; }

    public bool LooksRight { get => figure.LooksRight; set => figure.LooksRight = value; }

    float Ahead => LooksRight ? 1 : -1;

    protected override void OnCreate()
    {
        figure = Node.Add(new FighterView { Who = Who });
        figure.Play("idle");
    }

    /// <summary>His cell from now on; he is there at once.</summary>
    public void StandAt(Vector2 place)
    {
        (home, length, walks) = (place, 0, false);
        Put(place);
        Field.Order(this);
    }

    /// <summary>One step of a way, to the next cell. Where no other follows, he halts.</summary>
    public void StepTo(Vector2 place)
    {
        if (!walks)
            figure.Play("walk");
        (home, walks) = (place, true);
        Glide(place, WalkPace, comesBack: false);
        Field.Order(this);
    }

    /// <summary>He leans into a blow, with one step forward.</summary>
    public void Strike(string movement)
    {
        figure.Play(movement);
        Glide(home + new Vector2(Thrust * Ahead, 0), .25f, comesBack: true);
    }

    /// <summary>He is struck, parries or steps aside, and is pushed back by so much.</summary>
    public void React(string movement, float push)
    {
        if (fallen)
            return;
        figure.Play(movement);
        Glide(home - new Vector2(push * Ahead, 0), .12f, comesBack: true);
    }

    public void Fall()
    {
        if (fallen)
            return;
        fallen = true;
        figure.Play("fall");
    }

    /// <summary>Goes on with something until told otherwise: "rest", "win", "lie".</summary>
    public void Keep(string movement) => figure.Play(movement);

    protected override void OnUpdate()
    {
        if (walks && length == 0 && (halted += Clock.Delta) > Halt)
        {
            walks = false;
            figure.Play("idle");
        }
        if (length > 0)
        {
            passed += Clock.Delta;
            float part = Math.Min(1, passed / length);
            // Off with a start, and gently to rest; a walk goes on evenly.
            Put(Vector2.Lerp(from, to, walks ? part : part * (2 - part)));
            if (part >= 1)
                Arrive();
        }
        if (figure.HasEnded)
            figure.Play(fallen ? "lie" : "idle");
    }

    void Arrive()
    {
        (length, halted) = (0, 0);
        if (returns && !walks)
            Glide(home, .28f, comesBack: false);
    }

    void Glide(Vector2 place, float seconds, bool comesBack) => (from, to, passed, length, returns) = (Place, place, 0, seconds, comesBack);

    void Put(Vector2 place)
    {
        Place = place;
        Rect.Position = new(MathF.Round(place.X), -MathF.Round(place.Y));
    }
}
