using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Somebody or something that moves on the battlefield, a picture a frame. Its node is a point: the ground between the feet.
/// </summary>
public sealed class FighterView : Graphic
{
    public const string Idle = "idle";

    readonly Dictionary<(string, bool), Film> films = [];
    string who = "", playing = "";
    Film film = Film.Nothing;
    Picture? last;
    SKRect lastBox;
    SKColor lastTint;
    float time, pace = 1;
    int reached;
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

    Film.Frame Now => film.Frames[reached % film.Frames.Length];

    public bool IsIdle => playing == Idle;

    public bool HasEnded => !film.Movement.Loops && time >= film.Movement.Seconds;

    /// <summary>Begins a movement, one that the painter knows or that an author has written. One that doesn't loop stays at its last picture.</summary>
    /// <param name="landsIn">A blow lands after so many seconds, whatever it takes by itself; from there on it goes its own way.</param>
    public void Play(string movement, float? landsIn = null)
    {
        playing = movement;
        time = 0;
        reached = 0;
        pace = 1;
        Load();
        if (landsIn is > 0 and var wanted && film.Movement is { Contact: > 0 } known)
            pace = known.Seconds * known.Contact / known.Frames / wanted;
        if (film.Frames.Length > 0)
            Reach(0);
    }

    /// <summary>Lets workers paint a movement before it is played. All of somebody's moves at once would keep them from everything else.</summary>
    public void Prepare(string movement) => Prepare(FilmOf(movement), Rect.ZoomAtRest);

    /// <summary>The same for the guard of somebody who comes only later.</summary>
    public static void Prepare(string who, bool looksRight, float zoom) => Prepare(Film.Find(who, Idle, looksRight), zoom);

    protected override void OnUpdate()
    {
        if (film.Frames.Length == 0)
            return;
        time += Clock.Delta * pace;
        int next = PictureAt(time);
        if (next == reached)
            return;
        // A slow frame of the game passes several pictures; what happens at them happens all the same.
        while (reached < next)
            Reach(reached + 1);
        Changed();
    }

    /// <summary>Counted on while it loops.</summary>
    int PictureAt(float time)
    {
        if (film.Frames.Length == 0)
            return 0;
        int picture = (int)(time / film.Movement.Seconds * film.Frames.Length);
        return film.Movement.Loops ? picture : Math.Min(picture, film.Frames.Length - 1);
    }

    void Reach(int picture)
    {
        reached = picture;
        if (Now.Sound is { } sound)
            Sounds.PlayAudio(sound);
        if (picture == film.Movement.Contact)
            pace = 1;
    }

    // The frame that comes, and the one that stays until it is painted.
    protected override SKRect Extent =>
        film.Frames.Length == 0 ? SKRect.Empty : last is null ? Now.Box : SKRect.Union(Now.Box, lastBox);

    protected override void KeepPictures() => last?.Use();

    protected override void Draw(in Pen pen)
    {
        if (film.Frames.Length == 0)
            return;
        var (name, box, tint, _) = Now;
        var picture = Pictures.Get(name, box.Width, box.Height, this, pen.Detail);
        if (picture.Image is not null)
        {
            last = picture;
            lastBox = box;
            lastTint = tint;
        }
        if (last?.Use() is { } image)
            pen.Image(image, pen.Box.Left + MathF.Round(lastBox.Left * pen.Scale), pen.Box.Top + MathF.Round(lastBox.Top * pen.Scale),
                Through(Color, lastTint), last.Scale);
    }

    static SKColor Through(SKColor light, SKColor tint) => tint == SKColors.White ? light : new(
        (byte)(light.Red * tint.Red / 255), (byte)(light.Green * tint.Green / 255), (byte)(light.Blue * tint.Blue / 255),
        (byte)(light.Alpha * tint.Alpha / 255));

    void Load()
    {
        if (playing == "")
            return;
        film = FilmOf(playing);
        reached = PictureAt(time);
        Changed();
    }

    Film FilmOf(string movement) =>
        films.TryGetValue((movement, looksRight), out var known) ? known : films[(movement, looksRight)] = Film.Find(who, movement, looksRight);

    static void Prepare(Film film, float zoom)
    {
        foreach (var (picture, box, _, _) in film.Frames)
            Pictures.Get(picture, box.Width, box.Height, null, Stage.Scale * Pen.Step(zoom));
    }
}
