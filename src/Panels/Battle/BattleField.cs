using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Where people fight: the ground, the cells that are lit on it, what feet have left there, and everybody who stands on it. The player
/// drags it and comes closer with the wheel.
/// </summary>
public sealed partial class BattleField : Component, IPointerClick
{
    const float CellWidth = 88, RowHeight = 58;

    /// <summary>Of a cell of the board, before it is laid on the ground.</summary>
    public const float HalfWidth = CellWidth / 2, HalfHeight = RowHeight * 2 / 3;

    /// <summary>A ring at somebody's feet.</summary>
    const float RingWidth = 104, RingHeight = 40;

    static readonly Vector2 size = new(1920, 1080);

    // Room for shaking, so that no bare paper shows.
    static readonly Vector2 margin = new(16, 9);

    /// <summary>
    /// The line of the picture that stays where it is when it grows with a window of another shape: the foot of the houses behind the
    /// board, or the floor of a stage.
    /// </summary>
    const float Horizon = 272, Floor = 682, LeastAbove = 60;

    /// <summary>So soon everybody is gone when all is over.</summary>
    const float Leaves = .25f;

    /// <summary>So long one sees whoever has been struck, whoever stands before him.</summary>
    const float Remembered = 1;

    LitCells cells = null!;
    Tracks tracks = null!;
    List<BattleEntityView> fighters = null!;
    List<FighterView> effects = null!;
    RectNode field = null!, ground = null!, shadows = null!, dust = null!, people = null!, air = null!;
    Herd herd = null!;
    FallingWeather sky = null!;
    Image scene = null!, acting = null!, target = null!;
    IDisposable? held;
    Sun sun;
    Haze? haze;
    float holdLeft, pace = 1, figureSize = 1, slowness = 1, slowLeft, closerLeft, struckLeft;
    bool isOver, isWet;

    /// <summary>The picture of where it is fought, in this season and light: the school is defended at home, wherever the player is.</summary>
    public static string GroundOf(BattleData fight) => fight.Type switch
    {
        BattleType.Tower => RegionLook.GetTower("battle", Map.CurRegionID),
        BattleType.Tournament => RegionLook.GetBattleground(Map.GetCurRegionInfo()?.BattleBG, ContestStage.Light),
        BattleType.Invade => RegionLook.GetBattleground(Map.GetRegionInfo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID)?.BattleBG,
            mapID: Map.GameData.HomeMapID),
        _ => RegionLook.GetBattleground(Map.GetCurRegionInfo()?.BattleBG),
    };

    public FieldCamera Camera { get; private set; } = null!;

    public GreatMove GreatMove { get; private set; } = null!;

    public HouseRow Houses { get; private set; } = null!;

    public IReadOnlyList<BattleEntityView> Fighters => fighters;

    /// <summary>The picture of the place. It tells how the light falls there, and what feet leave.</summary>
    public string? Background
    {
        set
        {
            scene.ChangeTo(value);
            haze = null;
            (tracks.Surface, sun) = Footing.Of(value ?? "");
            foreach (var fighter in fighters)
                fighter.Shadow.Sun = sun;
        }
    }

    /// <summary>What those fade into who only stand there; null until one sees the ground.</summary>
    internal Haze? Haze => haze ??= scene.ColorAt(.5f, .6f) is { } ground ? new(ground) : null;

    /// <summary>Who fights on a stage is seen from nearby, everybody so much larger; others may stand on its ground.</summary>
    public float FigureSize
    {
        get => figureSize;
        set
        {
            figureSize = value;
            PlaceScene();
        }
    }

    public RectNode Ground => ground;

    /// <summary>What falls on all of them.</summary>
    public Weather Weather
    {
        set
        {
            sky.Weather = value;
            isWet = value == Weather.Rainy;
        }
    }

    /// <summary>The player has clicked on this point of the canvas.</summary>
    public event Action<Vector2>? Clicked;

    /// <summary>How fast the fight goes by: 1 as the rules count it, 6 for whoever has seen enough.</summary>
    public float Pace
    {
        get => pace;
        set
        {
            pace = value;
            SetClock();
        }
    }

    /// <summary>Whose turn it is has a golden ring at his feet.</summary>
    public BattleEntityView? Acting { get; set; }

    /// <summary>Whom the player looks at has a red one.</summary>
    public BattleEntityView? Target { get; set; }

    /// <summary>Whom a blow is for, until a moment after it.</summary>
    public BattleEntityView? Struck { get; private set; }

    /// <summary>Whose blow it is.</summary>
    public BattleEntityView? Striker { get; private set; }

    /// <summary>There is nothing else to be looked at: nobody has begun his turn since.</summary>
    public bool IsBlowSeen => Struck is not null && (Acting is null || Acting == Striker || Acting == Struck);

    protected override void OnCreate()
    {
        fighters = [];
        effects = [];
        field = new RectNode("BattleRoot", Node).PlaceAt(0, 0, size.X, size.Y);
        scene = new RectNode("MainBG", field).PlaceAt(0, 0, size.X, size.Y).Add(new Image { Sprite = "" });
        Houses = new RectNode("Houses", field).Fill().Add<HouseRow>();
        ground = new RectNode("GridRoot", field).Fill();
        tracks = new(new RectNode("Tracks", ground).Fill());
        cells = new(new RectNode("Cells", ground).Fill());
        acting = Ring("Acting", "cell_acting");
        target = Ring("Target", "cell_target");
        GreatMove = new RectNode("Written", field).Fill().Add<GreatMove>();
        shadows = new RectNode("Shadows", field).Fill();
        dust = new RectNode("Dust", field).Fill();
        people = new RectNode("Entities", field).Fill();
        air = new RectNode("Effects", field).Fill();
        herd = dust.Add(new Herd { Field = this });
        sky = new RectNode("Weather", Node).Fill().Add(new FallingWeather());
        Camera = Node.Add(new FieldCamera { Field = field, Farthest = 1 });
        Rect.TakePointer();
    }

    /// <summary>While the player still looks at something else, workers paint what he will see first.</summary>
    public static void PaintAhead(BattleData fight, IEnumerable<Character> ours, IEnumerable<Character> theirs)
    {
        Character[][] sides = [[.. ours], [.. theirs]];
        float closer = FindView([.. sides.SelectMany(static (side, team) => BattlePlaces.Of(team).Take(side.Length)).Select(PlaceOf)]).Closer,
            scale = Engine.Stage.Scale * closer;
        Pictures.Get(GroundOf(fight), SceneSize.X, SceneSize.Y, null, scale);
        HouseRow.PaintAhead(fight, scale);
        foreach (var (team, side) in sides.Index())
            foreach (var person in side)
                FighterView.Prepare(PersonPictures.GetFighter(person), looksRight: team == 0, closer * GroundDepth.Nearest);
    }

    static Vector2 SceneSize => Backdrop.Size + 2 * margin;

    /// <summary>The middle of a cell on the field, y downwards.</summary>
    public static Vector2 PlaceOf(HexPos cell) => GroundDepth.Lay(FlatPlaceOf(cell));

    /// <summary>The same on the flat board, from its middle.</summary>
    public static Vector2 FlatPlaceOf(HexPos cell) => new(CellWidth * (cell.Q + cell.R * .5f), -RowHeight * cell.R);

    /// <summary>How large somebody is seen whose feet are there.</summary>
    public float SizeAt(Vector2 place) => figureSize == 1 ? GroundDepth.SizeAt(place.Y) : figureSize;

    /// <summary>The cell whose middle is nearest to a point of the canvas; it may lie off the board.</summary>
    public HexPos CellAt(Vector2 canvasPoint)
    {
        var at = GroundDepth.Flatten(field.FromCorner(canvasPoint));
        float row = -at.Y / RowHeight, column = at.X / CellWidth - row / 2, third = -column - row;
        float r = MathF.Round(row), c = MathF.Round(column), t = MathF.Round(third);
        // Of the three ways to count, the one that was rounded most follows from the others.
        if (MathF.Abs(c - column) > MathF.Abs(r - row) && MathF.Abs(c - column) > MathF.Abs(t - third))
            c = -r - t;
        else if (MathF.Abs(r - row) > MathF.Abs(t - third))
            r = -c - t;
        return new((int)c, (int)r);
    }

    /// <summary>Where a point of the canvas lies, seen from the middle of a cell, y downwards.</summary>
    public Vector2 FromMiddle(Vector2 canvasPoint, HexPos cell) => field.FromCorner(canvasPoint) - PlaceOf(cell);

    /// <summary>Who stands at a point of the canvas; in a crowd the one in front, or the first of those who are meant.</summary>
    public BattleEntityView? FighterAt(Vector2 canvasPoint, Func<BattleEntityView, bool>? isMeant = null)
    {
        var at = field.FromCorner(canvasPoint);
        BattleEntityView? found = null;
        foreach (var fighter in fighters)
            if (!fighter.IsDown
                && MathF.Abs(at.X - fighter.Place.X) < fighter.Width / 2
                && at.Y < fighter.Place.Y
                && at.Y > fighter.Place.Y - fighter.Height
                && (found is null || fighter.Place.Y > found.Place.Y)
                && isMeant?.Invoke(fighter) != false)
                found = fighter;
        return found;
    }

    public void OnPointerClick(in PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
            Clicked?.Invoke(e.Point);
    }

    public void Light(HexPos place, CellLight light) => cells.Light(place, light);

    public void DarkenAll() => cells.DarkenAll();

    public bool IsAnyLitIn(SKRect canvasBox) => cells.AnyIn(canvasBox);

    /// <summary>The player chooses among those who stand there.</summary>
    public bool IsChosenFrom { get; private set; }

    /// <summary>What each of them is to him from now on.</summary>
    public void LetChoose(Func<BattleEntityView, Meant> isMeant)
    {
        IsChosenFrom = true;
        foreach (var fighter in fighters)
            fighter.Meant = isMeant(fighter);
    }

    public void HasChosen()
    {
        IsChosenFrom = false;
        foreach (var fighter in fighters)
            fighter.Meant = Meant.No;
    }

    /// <param name="who">As <see cref="FighterView.Who"/> takes it.</param>
    public BattleEntityView Enter(int id, string who, HexPos cell, bool looksRight)
    {
        var fighter = Point($"Entity{id}", people).Add(new BattleEntityView { ID = id, Field = this, Who = who });
        fighters.Add(fighter);
        fighter.LooksRight = looksRight;
        fighter.StandAt(PlaceOf(cell));
        return fighter;
    }

    /// <summary>In so many seconds he will be struck.</summary>
    public void Watch(BattleEntityView striker, BattleEntityView? struck, float seconds)
    {
        Striker = striker;
        Struck = struck;
        struckLeft = seconds + Remembered;
    }

    /// <summary>What somebody throws on the ground; it lies below everybody.</summary>
    internal CastShadow Lay(FighterView figure) => Point("Shadow", shadows).Add(new CastShadow { Of = figure, Sun = sun });

    /// <summary>Nobody looks at it any more: what lies before it has a picture of its own.</summary>
    public void Leave()
    {
        GreatMove.Stay();
        foreach (var layer in (ReadOnlySpan<RectNode>)[shadows, dust, people, air])
            layer.GetOrAdd<Group>().Fade(0, Leaves);
    }

    public BattleEntityView? Find(int entityID) => fighters.Find(fighter => fighter.ID == entityID);

    public void Clear()
    {
        foreach (var fighter in fighters)
        {
            fighter.Node.Destroy();
            fighter.Shadow.Node.Destroy();
        }
        fighters.Clear();
        Acting = Target = Striker = Struck = null;
        IsChosenFrom = false;
        DarkenAll();
        tracks.Clear();
        foreach (var effect in effects)
            effect.Rect.Active = false;
        closerLeft = gatherLeft = 0;
        isOver = false;
        GreatMove.Clear();
        herd.Clear();
        foreach (var layer in (ReadOnlySpan<RectNode>)[shadows, dust, people, air])
            layer.GetOrAdd<Group>().Alpha = 1;
        Camera.LookAt(GroundDepth.Middle, Camera.Farthest);
        Release();
    }

    protected override void OnUpdate()
    {
        if (held is not null && (holdLeft -= Clock.UnscaledDelta) <= 0)
            Release();
        if (slowLeft > 0 && (slowLeft -= Clock.UnscaledDelta) <= 0)
            SlowDown(1, 0);
        if (struckLeft > 0 && (struckLeft -= Clock.Delta) <= 0)
            Striker = Struck = null;
        if (closerLeft > 0 && (closerLeft -= Clock.Delta) <= 0)
            LookAtAll();
        foreach (var effect in effects)
            if (effect.Rect.Active && effect.HasEnded)
                effect.Rect.Active = false;
    }

    protected override void OnLateUpdate()
    {
        FollowTarget();
        Follow(acting, Acting);
        Follow(target, Target);
        foreach (var fighter in fighters)
            fighter.MakeRoomFor(fighters);

        static void Follow(Image mark, BattleEntityView? who)
        {
            mark.Rect.Active = who is not null;
            if (who is null)
                return;
            mark.Rect.Position = new(who.Place.X, -who.Place.Y);
            mark.Rect.Scale = new(who.Size);
        }
    }

    protected override void OnEnable()
    {
        SetClock();
        Engine.Stage.Resized += PlaceScene;
        PlaceScene();
    }

    protected override void OnDisable()
    {
        Engine.Stage.Resized -= PlaceScene;
        Release();
        slowness = Clock.Scale = 1;
    }

    /// <summary>Who stands lower on the screen stands in front.</summary>
    internal void Order(BattleEntityView fighter)
    {
        int before = 0;
        foreach (var other in fighters)
            if (other != fighter && (other.Depth, other.ID).CompareTo((fighter.Depth, fighter.ID)) < 0)
                before++;
        fighter.Node.Index = before;
    }

    /// <summary>It covers the window, whatever its shape, though the field doesn't. Who sits on the ground of a stage stays in his chair.</summary>
    void PlaceScene()
    {
        bool isStage = figureSize != 1;
        // In a tall window the board hangs where its houses stand on the foot of the painted wall; up to some height half is free above it.
        float larger = Backdrop.Size.Y / size.Y, free = Engine.Stage.Size.Y - size.Y;
        float above = isStage ? free / 2 : Math.Min(free / 2, Math.Max(LeastAbove, Horizon * (larger - 1)));
        Camera.Above = free > 0 ? above / free : .5f;
        // In the tallest windows both ends leave but one place, and by a rounding none.
        float top = Math.Min(-above, Math.Max((isStage ? Floor : Horizon) * (1 - larger), size.Y + free - above - Backdrop.Size.Y));
        var corner = Vector2.Round(new((size.X - Backdrop.Size.X) / 2, top));
        scene.Rect.PlaceAt(corner.X - margin.X, corner.Y - margin.Y, SceneSize.X, SceneSize.Y);
        ground.PlaceAt(isStage ? corner.X : 0, isStage ? corner.Y : 0, size.X, size.Y).Scale = new(isStage ? larger : 1);
    }

    void Release()
    {
        held?.Dispose();
        held = null;
        holdLeft = 0;
    }

    void SetClock() => Clock.Scale = pace * slowness;

    /// <summary>All who stand on the ground are painted for the nearest row, so that nobody has to be painted anew on his way.</summary>
    RectNode Point(string name, RectNode layer) =>
        new RectNode(name, layer) { ScaleAtRest = figureSize == 1 ? GroundDepth.Nearest : 0 }.PlaceAt(0, 0, 0, 0);

    Image Ring(string name, string sprite)
    {
        var ring = new RectNode(name, ground) { Active = false, ScaleAtRest = GroundDepth.Nearest }.PlaceAt(0, 0, RingWidth, RingHeight);
        ring.Pivot = new(.5f);
        return ring.Add(new Image { Sprite = sprite });
    }
}
