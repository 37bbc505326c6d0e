using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Somebody who is where the party is: he comes and goes on foot, works, turns, talks with who stands beside him. All of it
/// follows from the clock, so that nothing has to be remembered, and the chance of the game stays untouched.
/// </summary>
public sealed class RegionPerson : Component, IPanelPart
{
    const float Below = .08f, Stroll = 160, Hurry = 480, StrideSeconds = .22f, FadeWay = 70, BeatSeconds = .65f, Weak = .5f, MomentSeconds = 9,
        ChatSeconds = 2.6f, SpeechSeconds = 4;
    const float NameFadeSeconds = .2f, NameRow = 28, MarkRoom = 34, ShoulderShare = .2f, ArmedShare = .42f, FarAway = 10_000;
    const int Beats = 14, BusyBeats = 8, Chats = 11, BusyChats = 6;

    static readonly string[] strides = ["walk", "step"];

    /// <summary>What everybody does who has no ground under his feet.</summary>
    const string Plunge = "plunge";

    /// <summary>What they hold stands out on the side to which they look.</summary>
    static readonly HashSet<string> armed = ["sword", "blade", "spear", "staff", "umbrella", "lantern", "torch", "chop", "pick", "hoe", "aim"];
    static readonly SKColor own = Inks.Teal;

    Image Figure = null!, Ring = null!, Mark = null!;
    Label Name = null!;
    Button Body = null!;
    Group nameGroup = null!, body = null!;

    /// <summary>Each only once, for their names are long.</summary>
    readonly Dictionary<(string Pose, bool IsSecond, bool LooksRight), string> pictures = [];

    Action<RegionPerson> left = null!;
    Character person = null!;
    RegionPerson? partner;
    Vector2 at, goal, lag;
    SKColor light;
    string? work;
    string look = "", shown = "", name = "";
    float speed, spoken;
    bool looksRight, isNamed, isOwn, isLeaving, isCarried, isNight, hasLamps, hasLantern, isArmed;

    public MapEntityData Entity { get; private set; } = null!;

    public Crowd.Spot Spot { get; private set; }

    /// <summary>The ground between his feet, from the upper left corner of the scene.</summary>
    public Vector2 At => at;

    public float Height => Spot.Height;

    /// <summary>That of his clothes; neighbours should differ in it.</summary>
    public char? Hue { get; private set; }

    /// <summary>Somebody beside him could have a word with him, or a bout if he practises too.</summary>
    public bool IsFree => (work is null || Practises) && person.IsHuman && partner is null && !isLeaving;

    public bool Practises => Conduct.IsPractice(work);

    /// <summary>On the ground, and takes more room than whoever stands.</summary>
    public bool Lies => work == "sleep";

    /// <summary>He has his place already, and the other wants to stand beside him.</summary>
    public bool IsBelovedOf(MapEntityData other) => Spot != default && Ties.FindSocialData(person.ID) is { } ties
        && (ties.Loves(other.TargetID) || ties.GetRelation(other.TargetID)?.IsCloseFriend == true);

    public void Init(Action<MapEntityData> picked, Action<RegionPerson> left)
    {
        Rect.PlaceAt(0, 0, 0, 0).Pivot = new(.5f, 0);
        Body.Click.Set(() => picked(Entity));
        var pointer = UIEnterExitListener.Get(Body.Node);
        pointer.Entered = (_, _) => Point(true);
        pointer.Left = (_, _) => Point(false);
        Name.TakesPointer = true;
        nameGroup = Name.Node.GetOrAdd<Group>();
        body = Body.Node.GetOrAdd<Group>();
        this.left = left;
    }

    /// <param name="isNamed">Also while nobody points at him.</param>
    /// <param name="hasLamps">They burn before the house.</param>
    public void Show(MapEntityData entity, string mark, bool isOwn, bool isNamed, bool hasLamps)
    {
        bool isChosen = entity == Map.InteractingEntity;
        Entity = entity;
        person = entity.GetTarget<Character>()!;
        partner = null;
        isLeaving = false;
        this.isOwn = isOwn;
        string seen = PersonPictures.GetLook(person) ?? PersonPictures.FigureOf(person, "stand");
        if (look != seen)
        {
            look = seen;
            pictures.Clear();
            pictures[("stand", false, false)] = PersonPictures.FigureOf(person, "stand");
            shown = "";
            Hue = PersonPictures.HueOf(seen);
            // Whoever leaves the world is forgotten at once, and has yet to walk off.
            foreach (string stride in strides)
                foreach (bool right in (ReadOnlySpan<bool>)[false, true])
                    pictures[(stride, false, right)] = PersonPictures.FigureOf(person, stride, right);
        }
        work = Conduct.FindWork(entity, person);
        light = PersonPictures.TintOf(person, RegionLook.Tint);
        isNight = Time.IsNight && !person.IsShade;
        this.hasLamps = hasLamps;
        Mark.Sprite = mark;
        Ring.Node.Active = isChosen;
        Name.Color = isChosen ? Inks.Cinnabar : isOwn ? own : Label.Ink;
        name = person.GetGroupOrName();
        this.isNamed = isNamed || isChosen;
        ShowName();
        Tint();
    }

    /// <summary>He is there already.</summary>
    public void StandOn(Crowd.Spot spot)
    {
        Take(spot);
        at = goal;
        Settle();
        Live();
    }

    /// <summary>He goes to his place, or to another one.</summary>
    public void WalkTo(Crowd.Spot spot, Vector2? from = null)
    {
        at = from ?? at;
        speed = Stroll;
        Take(spot);
        Settle();
    }

    /// <summary>He has come with the party: at first he slides along with the scene, then he goes to his place.</summary>
    /// <param name="before">Where he stood on the screen.</param>
    /// <param name="way">How far the scene slides.</param>
    public void ComeAlong(Vector2 before, Vector2 from, Vector2 way)
    {
        at = from;
        lag = before - from - way;
        isCarried = true;
        speed = Hurry;
        looksRight = goal.X > from.X;
        Follow(1);
        Pose("walk");
    }

    /// <param name="ahead">How much of its way the scene has before it, 1 to 0.</param>
    public void Follow(float ahead)
    {
        if (!isCarried)
            return;
        isCarried = ahead > 0;
        Settle(lag * ahead);
    }

    /// <summary>He leaves by this way.</summary>
    public void Leave(Vector2 gate)
    {
        goal = gate;
        speed = Stroll;
        isLeaving = true;
        isNamed = false;
        partner = null;
        Mark.Sprite = "";
        ShowName();
    }

    /// <summary>They have a word with each other now and then, or practise against each other.</summary>
    public static void Pair(RegionPerson one, RegionPerson other)
    {
        one.partner = other;
        other.partner = one;
    }

    /// <summary>He sleeps sitting, for there is no room beside him.</summary>
    public void SitUp()
    {
        work = "blanket";
        if (at == goal && !isCarried)
            Live();
    }

    /// <summary>The player looks at him, here or in the list.</summary>
    public bool HasPointer { get; private set; }

    /// <summary>The player has to do with him.</summary>
    public bool IsChosen => Ring.Node.Active;

    public bool IsNameWanted => Name.Text.Length > 0;

    /// <summary>The least stays where names meet.</summary>
    public float NameRank { get; private set; }

    /// <param name="pointer">From the upper left corner of the scene.</param>
    public void RankName(Vector2 pointer) =>
        NameRank = (HasPointer ? 0 : IsChosen ? 1 : isOwn ? 2 : Mark.Sprite != "" ? 3 : 4) + Vector2.Distance(at, pointer) / FarAway;

    public bool IsNameOver(RegionPerson other) =>
        MathF.Abs(at.Y - other.at.Y) < NameRow && NameLeft < other.NameRight && other.NameLeft < NameRight;

    /// <summary>He stands a row before him, over the other's name.</summary>
    public bool HidesName(RegionPerson behind) => at.Y - Height < behind.at.Y + NameRow && at.Y > behind.at.Y + NameRow
        && at.X + Height * ReachTo(right: true) > behind.NameLeft && at.X - Height * ReachTo(right: false) < behind.NameRight;

    float ReachTo(bool right) => isArmed && looksRight == right ? ArmedShare : ShoulderShare;

    /// <summary>The mark stands before the name: over his head it would seem to belong to whoever stands behind him.</summary>
    float NameLeft => at.X - Name.PreferredWidth / 2 - (Mark.Sprite == "" ? 0 : MarkRoom);

    float NameRight => at.X + Name.PreferredWidth / 2;

    public void FadeName(bool isSeen)
    {
        float step = Clock.UnscaledDelta / NameFadeSeconds;
        nameGroup.Alpha = Math.Clamp(nameGroup.Alpha + (isSeen ? step : -step), 0, 1);
        nameGroup.BlocksPointer = isSeen;
        PlaceMark();
    }

    /// <summary>Before the name; as it fades the mark takes its place.</summary>
    void PlaceMark()
    {
        float x = -MathF.Round((Name.PreferredWidth + MarkRoom) / 2 * nameGroup.Alpha);
        if (Mark.Rect.Position.X != x)
            Mark.Rect.Position = Mark.Rect.Position with { X = x };
    }

    /// <summary>He has something to say.</summary>
    public void Speak() => spoken = SpeechSeconds;

    /// <summary>Nobody tells him who is gone that the pointer has left, or that the scene has come to rest.</summary>
    protected override void OnDisable() => HasPointer = isCarried = false;

    protected override void OnUpdate()
    {
        if (isCarried)
            return;
        if (at != goal || isLeaving)
            Walk();
        else if (spoken > 0)
        {
            spoken -= Clock.UnscaledDelta;
            if (work is null)
                Pose("talk");
        }
        else if (Time.Running)
            Live();
    }

    /// <summary>Before all places are given anew.</summary>
    public void GiveUpPlace() => Spot = default;

    void Take(Crowd.Spot spot)
    {
        shown = "";
        Spot = spot;
        goal = spot.Feet;
        Rect.Size = new(spot.Height * .5f, spot.Height);
    }

    void Walk()
    {
        Figure.Breath = 0;
        var way = goal - at;
        float far = way.Length(), step = speed * Clock.UnscaledDelta;
        at = far <= step ? goal : at + way * (step / far);
        looksRight = way.X > 0;
        Pose(strides[(int)(Clock.Now / StrideSeconds) % 2]);
        Settle();
        if (at != goal)
            return;
        if (isLeaving)
            left(this);
        else
            Live();
    }

    /// <summary>What he does at this moment.</summary>
    void Live()
    {
        double now = Clock.Now + person.ID * 1.7;
        if (work is not null)
        {
            int beat = (int)(now / BeatSeconds * (person.IsHungry ? Weak : 1)) % Beats;
            // Whoever has nobody opposite looks at what stands there, for that is where he works.
            looksRight = (partner is { isLeaving: false } opposite ? opposite.at.X : Crowd.Middle) > at.X;
            Pose(work, isSecond: beat < BusyBeats && beat % 2 == 1);
            // He moves anyway until he rests from it.
            if (beat < BusyBeats)
                return;
        }
        else if (partner is { isLeaving: false } other && other.at == other.goal && ChatOf(other) is < BusyChats and var chat)
        {
            looksRight = other.at.X > at.X;
            Pose(chat % 2 == 0 == person.ID > other.person.ID ? "talk" : "stand");
        }
        else
        {
            int moment = (int)(now / (MomentSeconds + person.ID % 7));
            looksRight = (moment * 5 + person.ID) % 3 == 0;
            Pose(Conduct.Wait(person.ID, moment));
        }
        Figure.Breathe(person.ID);
    }

    int ChatOf(RegionPerson other) => (int)((Clock.Now + (person.ID + other.person.ID) * 3.1) / ChatSeconds) % Chats;

    void Pose(string pose, bool isSecond = false)
    {
        if (Map.CurMapID == IDs.Abyss)
            (pose, isSecond) = (Plunge, (int)(Clock.Now / StrideSeconds) % 2 > 0);
        if (!pictures.TryGetValue((pose, isSecond, looksRight), out string? picture))
        {
            // He has left the world this moment, and nobody knows his face any more.
            if (People.GetChrByID(person.ID) is null)
                return;
            pictures[(pose, isSecond, looksRight)] = picture = PersonPictures.FigureOf(person, isSecond ? pose + "-2" : pose, looksRight);
        }
        if (picture == shown)
            return;
        shown = picture;
        hasLantern = pose == "lantern";
        isArmed = armed.Contains(pose);
        Tint();
        Figure.ShowFigure(picture, Height / PersonPictures.Tall);
        Figure.Rect.Position = new(0, -Height * Below);
    }

    public void Point(bool on)
    {
        HasPointer = on;
        ShowName();
    }

    void ShowName()
    {
        Name.Text = isNamed || HasPointer && !isLeaving ? name : "";
        PlaceMark();
    }

    /// <summary>In the light of the hour; who leaves fades at the end of his way.</summary>
    void Tint()
    {
        var seen = isNight ? Lamplight.On(light, hasLamps ? at : null, hasLantern) : light;
        Figure.Color = seen.WithAlpha((byte)(seen.Alpha * (isLeaving ? Math.Min(1, Vector2.Distance(at, goal) / FadeWay) : 1)));
    }

    void Settle(Vector2 aside = default)
    {
        var place = at + aside;
        Rect.Position = Engine.Stage.Snap(new(place.X, -place.Y));
        // Whoever passes a signpost takes no click that is meant for it.
        body.BlocksPointer = at == goal && !isLeaving;
        Tint();
    }
}
