using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Somebody or something that moves on the battlefield, a picture a frame. Its node is a point: the ground between the feet.
/// </summary>
public sealed class FighterView : Graphic
{
    public const string Idle = "idle";

    /// <summary>So high is the picture of somebody in guard.</summary>
    public const float Tall = 161;

    /// <summary>Of the time until a blow lands: he has drawn back, and he breaks loose. In between he stands still.</summary>
    public const float DrawnBack = .3f, BreaksLoose = .76f;

    /// <summary>He is drawn back so many pictures before the blow lands.</summary>
    const int Gathered = 2;

    /// <summary>So long he waits for whom he strikes to feel it, before he goes on alone.</summary>
    const float Patience = .15f;

    /// <summary>How often one sees him behind himself where he flies past, and how much of him.</summary>
    const int Traces = 2;
    const float Trace = .3f;

    static readonly SKColorFilter pale = SKColorFilter.CreateBlendMode(new(0xE0FFFDF4), SKBlendMode.SrcATop);

    readonly Dictionary<(string, bool), Film> films = [];
    string who = "", playing = "";
    Film film = Film.Nothing;
    Picture? last;
    SKRect lastBox;
    SKColor lastTint;
    float time, landsIn, waited, still;
    int reached;
    (Haze? Into, float Depth) faded;
    bool looksRight, isPale, isAwaited, rebounds;
    Vector2 behind;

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

    /// <summary>White with pain, for a moment.</summary>
    public bool IsPale { get => isPale; set => Set(ref isPale, value); }

    /// <summary>How far he has gone into the haze: 0 not at all, 1 altogether.</summary>
    internal (Haze? Into, float Depth) Faded { set => Set(ref faded, value); }

    /// <summary>From him to where he was a moment ago, if he is so quick that one sees him there still.</summary>
    public Vector2 Behind { get => behind; set => Set(ref behind, value); }

    /// <summary>What he throws on the ground.</summary>
    public CastShadow? Shadow { get; set; }

    Film.Frame Now => film.Frames[reached % film.Frames.Length];

    float PictureLasts => film.Movement.Seconds / film.Frames.Length;

    float ContactTime => film.Movement.Contact * PictureLasts;

    public bool IsIdle => Plays(Idle);

    public bool Plays(string movement) => playing == movement;

    /// <summary>How high they are above the ground just now; 0 if there are none.</summary>
    public float Eyes => film.Frames.Length == 0 ? 0 : Now.Eyes;

    /// <summary>From his feet to what is foremost of him just now.</summary>
    public Vector2 Tip => film.Frames.Length == 0 ? default : Now.Tip;

    /// <summary>From his feet to the near side of his body, where a blow meets him just now.</summary>
    public Vector2 Breast => film.Frames.Length == 0 ? default : Now.Breast;

    /// <summary>How long his movement goes on.</summary>
    public float Left => film.Movement.Seconds - time;

    public bool HasEnded => !film.Movement.Loops && (rebounds ? time <= 0 : time >= film.Movement.Seconds);

    /// <summary>Begins a movement, one that the painter knows or that an author has written. One that doesn't loop stays at its last picture.</summary>
    /// <param name="landsIn">A blow lands after so many seconds, whatever it takes by itself; from there on it goes its own way.</param>
    /// <param name="isAwaited">Somebody feels it then, and until <see cref="Land"/> tells so it hasn't met him.</param>
    public void Play(string movement, float? landsIn = null, bool isAwaited = false)
    {
        this.isAwaited = isAwaited;
        rebounds = false;
        playing = movement;
        time = waited = still = 0;
        reached = 0;
        Load();
        this.landsIn = film.Movement.Contact > 0 ? landsIn ?? 0 : 0;
        if (film.Frames.Length > 0)
            Reach(0);
    }

    /// <summary>The blow has landed, perhaps a picture before it was due. For so many seconds nothing moves then.</summary>
    /// <param name="rebounds">It has met something hard, and goes back where it has come from.</param>
    public void Land(float still, bool rebounds = false)
    {
        this.rebounds = rebounds && film.Gathers;
        if (film.Movement.Contact > reached)
            Show(ContactTime);
        landsIn = 0;
        this.still = still;
    }

    /// <summary>How far from his feet the blow of a movement gets, and when: 1 is as it lands, an author may have it felt only later.</summary>
    public (float Far, float Part) ReachOf(string movement) => FilmOf(movement).Reach;

    /// <summary>Lets workers paint a movement before it is played. All of somebody's moves at once would keep them from everything else.</summary>
    public void Prepare(string movement) => Prepare(FilmOf(movement), Rect.ZoomAtRest);

    /// <summary>The same for the guard of somebody who comes only later.</summary>
    public static void Prepare(string who, bool looksRight, float zoom) => Prepare(Film.Find(who, Idle, looksRight), zoom);

    protected override void OnUpdate()
    {
        if (film.Frames.Length == 0)
            return;
        float passed = Clock.Delta;
        if (still > 0)
        {
            still -= passed;
            if (still > 0)
                return;
            passed = -still;
            still = 0;
        }
        if (landsIn <= 0)
            Show(rebounds ? Math.Max(0, time - passed) : time + passed);
        else if ((waited += passed) < landsIn)
            Show(Approach(waited / landsIn));
        else if (isAwaited && waited < landsIn + Patience)
            Show(ContactTime - PictureLasts / 2);
        else
        {
            Show(ContactTime + waited - landsIn);
            landsIn = 0;
        }
    }

    /// <summary>He draws back, waits for his moment, and strikes.</summary>
    /// <param name="part">Of the time until it lands.</param>
    float Approach(float part)
    {
        if (!film.Gathers)
            return ContactTime * part;
        float drawnBack = Math.Max(0, ContactTime - Gathered * PictureLasts);
        return part < DrawnBack ? drawnBack * part / DrawnBack
            : part < BreaksLoose ? drawnBack
            : float.Lerp(drawnBack, ContactTime, (part - BreaksLoose) / (1 - BreaksLoose));
    }

    void Show(float time)
    {
        this.time = time;
        int next = PictureAt(time);
        if (next == reached)
            return;
        // A slow frame of the game passes several pictures; what happens at them happens all the same.
        while (reached < next)
            Reach(reached + 1);
        reached = next;
        ChangedWithShadow();
    }

    /// <summary>Counted on while it loops.</summary>
    int PictureAt(float time)
    {
        if (film.Frames.Length == 0)
            return 0;
        int picture = (int)(time / PictureLasts + .001f);
        return film.Movement.Loops ? picture : Math.Min(picture, film.Frames.Length - 1);
    }

    void Reach(int picture)
    {
        reached = picture;
        if (Now.Sound is { } sound)
            Sounds.PlayAudio(sound);
    }

    // The frame that comes, and the one that stays until it is painted.
    protected override SKRect Extent
    {
        get
        {
            var box = Covered;
            if (behind == Vector2.Zero)
                return box;
            var before = box;
            before.Offset(behind.X, behind.Y);
            return SKRect.Union(box, before);
        }
    }

    /// <summary>Of the ground and the air around his feet.</summary>
    internal SKRect Covered => film.Frames.Length == 0 ? SKRect.Empty : last is null ? Now.Box : SKRect.Union(Now.Box, lastBox);

    /// <summary>The picture of this moment, or the last one until that is painted; null before there is any.</summary>
    /// <param name="asker">It is drawn again when the picture is there.</param>
    internal Picture? Ask(Graphic asker, float detail, out SKRect box)
    {
        if (film.Frames.Length > 0)
        {
            var (name, covered, tint, _) = Now;
            var picture = Pictures.Get(name, covered.Width, covered.Height, asker, detail);
            if (picture.Image is not null)
            {
                last = picture;
                lastBox = covered;
                lastTint = tint;
            }
        }
        box = lastBox;
        return last?.Use() is null ? null : last;
    }

    protected override void KeepPictures() => last?.Use();

    protected override void Draw(in Pen pen)
    {
        if (Ask(this, pen.Detail, out var box) is not { Image: { } image } picture)
            return;
        var tint = Through(Color, lastTint);
        if (behind != Vector2.Zero)
            for (int i = Traces; i > 0; i--)
                Put(pen, picture, image, box, behind * i / Traces, tint.WithAlpha((byte)(tint.Alpha * Trace / i)));
        if (faded is not { Into: { } haze, Depth: > 0 and var depth })
            Put(pen, picture, image, box, default, tint);
        else
        {
            if (depth < 1)
                Put(pen, picture, image, box, default, tint);
            Put(pen, picture, haze.Cover(image), box, default, tint.WithAlpha((byte)(tint.Alpha * depth)));
        }
        if (isPale)
            Whiten(pen, picture, image, box);
    }

    static void Put(in Pen pen, Picture picture, SKImage image, SKRect box, Vector2 aside, SKColor tint) => pen.Image(image,
        pen.Box.Left + MathF.Round((box.Left + aside.X) * pen.Scale), pen.Box.Top + MathF.Round((box.Top + aside.Y) * pen.Scale), tint, picture.Scale);

    static void Whiten(in Pen pen, Picture picture, SKImage image, SKRect box)
    {
        float shrink = pen.Scale / picture.Scale;
        var paint = pen.Paint(SKColors.White);
        paint.ColorFilter = pale;
        pen.Canvas.DrawImage(image, SKRect.Create(pen.Box.Left + MathF.Round(box.Left * pen.Scale), pen.Box.Top + MathF.Round(box.Top * pen.Scale),
            image.Width * shrink, image.Height * shrink), SKSamplingOptions.Default, paint);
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
        ChangedWithShadow();
    }

    void ChangedWithShadow()
    {
        Changed();
        Shadow?.Changed();
    }

    Film FilmOf(string movement) =>
        films.TryGetValue((movement, looksRight), out var known) ? known : films[(movement, looksRight)] = Film.Find(who, movement, looksRight);

    static void Prepare(Film film, float zoom)
    {
        foreach (var (picture, box, _, _) in film.Frames)
            Pictures.Get(picture, box.Width, box.Height, null, Stage.Scale * Pen.Step(zoom));
    }
}
