using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Somebody who is where the party is: he comes and goes on foot, works, turns, talks with who stands beside him. All of it
/// follows from the clock, so that nothing has to be remembered, and the chance of the game stays untouched.
/// </summary>
public sealed partial class RegionPerson : Component, IPanelPart
{
    /// <summary>So much room somebody takes to each side, in shares of his height: on his feet, with what he holds, and on the ground.</summary>
    const float Shoulder = .2f, Armed = .42f, Holding = .34f, Lying = .42f;

    /// <summary>Its paper begins at his crown.</summary>
    const float Paper = .2f;

    /// <summary>Who only takes so much more stays where he is.</summary>
    const float Spare = .1f;

    /// <summary>So high is whoever lies there, and part of an animal's picture is bare.</summary>
    const float Low = .36f, Bare = .88f;

    /// <summary>
    /// Where it is that somebody ends in something thin, in shares of his height from the ground between his feet: on a head before him it would seem to
    /// grow there. What he holds is east of him, or west with the other hand.
    /// </summary>
    static readonly SKRect stick = new(.17f, -.6f, .23f, 0), lantern = new(.24f, -.66f, .4f, -.42f), legs = new(-.32f, -.2f, .32f, .08f),
        feet = new(-.08f, -.04f, .08f, .04f);

    /// <summary>What they hold stands out on the side to which they look.</summary>
    static readonly HashSet<string> armed = ["sword", "blade", "spear", "staff", "umbrella", Conduct.Lantern, "torch", "chop", "pick", "hoe", "aim"];
    static readonly SKColor own = Inks.Teal;

    Image Figure = null!, Shadow = null!, Ring = null!, Mark = null!;
    Button Body = null!;
    Group body = null!;

    readonly Looks looks = new();

    Action<RegionPerson> gone = null!;
    Attention attention = null!;
    Character person = null!;
    RegionInfo region = null!;
    SKColor light;
    string? work;
    string shown = "";
    float aside, rise;
    bool isNight, hasLamps, hasLantern;

    /// <summary>To which side a weapon or the like stands out; null if he has none in his hand.</summary>
    bool? armedRight;

    public MapEntityData Entity { get; private set; } = null!;

    /// <summary>With whom he stands together; null while he has no place.</summary>
    public Circle? Circle { get; set; }

    /// <summary>His place in it; null if he came later, or what they did there is over.</summary>
    public Seat? Seat
    {
        get;
        set
        {
            field = value;
            Above = ReachOfUmbrella;
        }
    }

    public int ID => person.ID;

    public char? Hue => looks.Hue;

    /// <summary>An animal that belongs to the picture of the house: it has no other figure, and stays there.</summary>
    public bool IsPainted
    {
        get;
        private set => Figure.Node.Active = Shadow.Node.Active = !(field = value);
    }

    /// <summary>Of the party.</summary>
    public bool IsOwn { get; private set; }

    public bool IsMember => person.IsJoinedSchool;

    /// <summary>He has something for the player: nobody stands before him, his mark or his name.</summary>
    public bool IsAsker => Mark.Sprite == "icon_" + RegionScene.AskerMark;

    /// <summary>The player looks for him: he is of the party, or has something to sell, to say or to ask for.</summary>
    public bool IsWanted => IsOwn || Mark.Sprite != "";

    /// <summary>He is at nothing: others may stand with him and talk.</summary>
    public bool HasTime => work is null && person.IsHuman && !isLeaving;

    public bool Practises => Conduct.IsPractice(work) && person.IsHuman;

    /// <summary>People come to him for what he has: a trader, or a cook at his pot.</summary>
    public bool Serves => person.IsHuman && (Mark.Sprite == "icon_mark_shop" || work is "stir" or "ladle");

    /// <summary>He has his place, and could say something.</summary>
    public bool CanTalk => person.IsHuman && at == goal && !isLeaving && (work is null || Serves);

    /// <summary>He can go where he likes, and the player wants nothing of him.</summary>
    public bool IsAtLeisure => HasTime && CanTalk && !IsOwn && !IsChosen && !HasPointer && opposite is null && Mark.Sprite == "";

    /// <summary>He would leave his work for a word.</summary>
    public bool IsAwake => work is not ("sleep" or "sick" or Conduct.Fallen or "blanket" or "crouch");

    /// <summary>On the ground, and takes more room than whoever stands.</summary>
    public bool Lies => work is "sleep" or Conduct.Fallen;

    /// <summary>So much room he takes to each side, in shares of his height.</summary>
    public float Aside => Math.Max(aside, Seat?.Aside ?? 0);

    /// <summary>He has begun with something for which there is no room where he stands. Whoever falls does so where he is.</summary>
    public bool IsCramped => Spot != default && Aside > room + Spare && work != Conduct.Fallen;

    /// <summary>So high he is beside somebody who stands.</summary>
    public float Rise => Seat?.Rise * rise ?? rise;

    /// <summary>What may be on nobody's head before him.</summary>
    public SKRect Thin => Seat is { Aside: > 0 } ? legs
        : !looks.HasFigure ? new(-aside, legs.Top, aside, feet.Bottom)
        : work is not null || Seat is { Sits: true } ? feet
        : InHand == Conduct.Lantern ? lantern
        : looks.HasStick && InHand is null ? stick
        : feet;

    /// <summary>So much higher reaches his umbrella.</summary>
    public float Above { get; private set; }

    float ReachOfUmbrella => work is null && InHand == Conduct.Umbrella ? Paper : 0;

    /// <summary>He has his place already, and the other wants to stand beside him.</summary>
    public bool IsBelovedOf(MapEntityData other) => Ties.FindSocialData(person.ID) is { } ties
        && (ties.Loves(other.TargetID) || ties.GetRelation(other.TargetID)?.IsCloseFriend == true);

    public void Init(Action<MapEntityData> picked, Action<RegionPerson> gone, Attention attention)
    {
        Rect.PlaceAt(0, 0, 0, 0).Pivot = new(.5f, 0);
        Body.Click.Set(() => picked(Entity));
        var pointer = UIEnterExitListener.Get(Body.Node);
        pointer.Entered = (_, _) => Point(true);
        pointer.Left = (_, _) => Point(false);
        Name.TakesPointer = true;
        nameGroup = Name.Node.GetOrAdd<Group>();
        body = Body.Node.GetOrAdd<Group>();
        this.gone = gone;
        this.attention = attention;
    }

    /// <param name="region">Where he is.</param>
    /// <param name="isNamed">Also while nobody points at him.</param>
    /// <param name="hasLamps">They burn before the house.</param>
    public void Show(MapEntityData entity, RegionInfo region, string mark, bool isOwn, bool isNamed, bool hasLamps)
    {
        bool isChosen = entity == Map.InteractingEntity;
        Entity = entity;
        this.region = region;
        person = entity.GetTarget<Character>()!;
        isLeaving = false;
        IsOwn = isOwn;
        if (looks.Take(person))
        {
            shown = "";
            // Whoever leaves the world is forgotten at once, and has yet to walk off.
            foreach (string stride in strides)
                foreach (bool right in (ReadOnlySpan<bool>)[false, true])
                    looks.Find(stride, new(right), region);
        }
        work = Conduct.FindWork(entity, person, region);
        light = PersonPictures.TintOf(person, RegionLook.Tint);
        isNight = Time.IsNight && !person.IsShade;
        this.hasLamps = hasLamps;
        Shadow.Sprite = person.IsShade || Map.CurMapID == IDs.Abyss ? "" : RegionLook.Shadow;
        Mark.Sprite = mark;
        Ring.Node.Active = isChosen;
        Name.Color = isChosen ? Inks.Cinnabar : isOwn ? own : Label.Ink;
        name = person.GetGroupOrName();
        this.isNamed = isNamed || isChosen;
        ShowName();
        Measure();
        Tint();
    }

    /// <summary>An animal is as wide as its picture.</summary>
    void Measure()
    {
        if (!looks.HasFigure && Pictures.Find(looks.Standing) is { } size)
        {
            float scale = Math.Min(1, PersonPictures.Tall / size.Height) / PersonPictures.Tall;
            (aside, rise) = (size.Width * scale / 2 * Bare, size.Height * scale * Bare);
        }
        else
            (aside, rise) = Lies ? (Lying, Low) : (Practises || work is not null && armed.Contains(work) ? Armed : InHand is not null ? Holding : Shoulder, 1);
        Above = ReachOfUmbrella;
    }

    public bool LiesOn(RegionPerson other) => MathF.Abs(Spot.Feet.X - other.Spot.Feet.X) < (Aside + other.Aside) * Height
        && MathF.Abs(Spot.Feet.Y - other.Spot.Feet.Y) < Height * Low / 2;

    /// <summary>He sleeps sitting, for there is no room beside him.</summary>
    public void SitUp()
    {
        if (work == Conduct.Fallen)
            return;
        work = "blanket";
        if (at == goal && !isCarried)
            Live();
    }

    /// <summary>The player looks at him, here or in the list.</summary>
    public bool HasPointer { get; private set; }

    /// <summary>The player has to do with him.</summary>
    public bool IsChosen => Ring.Node.Active;

    public void Point(bool on)
    {
        HasPointer = on;
        ShowName();
    }

    /// <summary>In the light of the hour; who leaves fades at the end of his way.</summary>
    void Tint()
    {
        var seen = isNight ? Lamplight.On(light, hasLamps ? at : null, hasLantern || Circle is { Pastime.Glows: true }) : light;
        Figure.Color = seen.WithAlpha((byte)(seen.Alpha * (isLeaving ? Math.Min(1, Vector2.Distance(at, goal) / FadeWay) : 1)));
    }
}
