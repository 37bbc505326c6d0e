using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Somebody or something that moves on the battlefield, a picture a frame. Its node is a point: the ground between the feet.
/// </summary>
public sealed class FighterView : Graphic
{
    sealed record Film(Movement Movement, (string Picture, SKRect Box)[] Frames);

    static readonly Film nothing = new(default, []);

    readonly Dictionary<(string, bool), Film> films = [];
    string who = "", playing = "";
    Film film = nothing;
    Picture? last;
    SKRect lastBox;
    float time, pace = 1;
    int frame;
    bool looksRight;

    /// <summary>The end of the pictures' names: weapon and look ("sword_..."), an animal ("wolf"), or "flash" for an effect.</summary>
    public required string Who
    {
        get => who;
        set
        {
            who = value;
            films.Clear();
            Load();
        }
    }

    public bool LooksRight
    {
        get => looksRight;
        set
        {
            looksRight = value;
            Load();
        }
    }

    public bool HasEnded => !film.Movement.Loops && time >= film.Movement.Seconds;

    /// <summary>The blow lands, or is felt.</summary>
    public event Action? Landed;

    /// <summary>Begins a movement. One that doesn't loop stays at its last picture.</summary>
    /// <param name="landsIn">A blow lands after so many seconds, whatever it takes by itself; from there on it goes its own way.</param>
    public void Play(string movement, float? landsIn = null)
    {
        playing = movement;
        time = 0;
        frame = 0;
        pace = 1;
        Load();
        if (landsIn is > 0 and var wanted && film.Movement is { Contact: > 0 } known)
            pace = known.Seconds * known.Contact / known.Frames / wanted;
    }

    /// <summary>Lets workers paint a movement before it is played: when a turn begins, not when the blow falls.</summary>
    public void Prepare(string movement) => Prepare(FilmOf(movement), Rect.Zoom);

    /// <summary>The same for somebody who comes only later.</summary>
    public static void Prepare(string who, string movement, bool looksRight) => Prepare(Find(who, movement, looksRight), 1);

    protected override void OnUpdate()
    {
        var (movement, frames) = film;
        if (frames.Length == 0)
            return;
        time += Clock.Delta * pace;
        int before = frame, next = (int)(time / movement.Seconds * frames.Length);
        frame = movement.Loops ? next % frames.Length : Math.Min(next, frames.Length - 1);
        if (frame == before)
            return;
        Changed();
        if (before >= movement.Contact || frame < movement.Contact)
            return;
        pace = 1;
        Landed?.Invoke();
    }

    // The frame that comes, and the one that stays until it is painted.
    protected override SKRect Extent =>
        film.Frames.Length == 0 ? SKRect.Empty : last is null ? film.Frames[frame].Box : SKRect.Union(film.Frames[frame].Box, lastBox);

    protected override void Draw(in Pen pen)
    {
        if (film.Frames.Length == 0)
            return;
        var (name, box) = film.Frames[frame];
        var picture = Pictures.Get(name, box.Width, box.Height, this, pen.Detail);
        if (picture.Image is not null)
        {
            last = picture;
            lastBox = box;
        }
        if (last?.Image is { } image)
            pen.Image(image, pen.Box.Left + MathF.Round(lastBox.Left * pen.Scale), pen.Box.Top + MathF.Round(lastBox.Top * pen.Scale), Color, last.Scale);
    }

    void Load()
    {
        if (playing == "")
            return;
        film = FilmOf(playing);
        frame = Math.Clamp(frame, 0, Math.Max(0, film.Frames.Length - 1));
        Changed();
    }

    Film FilmOf(string movement) =>
        films.TryGetValue((movement, looksRight), out var known) ? known : films[(movement, looksRight)] = Find(who, movement, looksRight);

    static void Prepare(Film film, float zoom)
    {
        foreach (var (picture, box) in film.Frames)
            Pictures.Get(picture, box.Width, box.Height, null, Stage.Scale * Pen.Step(zoom));
    }

    static Film Find(string who, string movement, bool looksRight)
    {
        if (Pictures.FindMovement(movement, who) is not { } found)
            return nothing;
        string side = looksRight ? "-r" : "";
        return new(found,
        [
            .. Enumerable.Range(0, found.Frames).Select(i => $"fighter_{movement}-{i}{side}_{who}").Select(picture =>
                (picture, Pictures.Find(picture) is { } size ? SKRect.Create(size.Corner.X, size.Corner.Y, size.Width, size.Height) : SKRect.Empty)),
        ]);
    }
}
