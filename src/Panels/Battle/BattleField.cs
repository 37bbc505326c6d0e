using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What a lit cell says.</summary>
public enum CellLight
{
    None,
    /// <summary>He can walk there.</summary>
    Reach,
    /// <summary>He can aim there.</summary>
    Aim,
    Strike,
    Help,
}

/// <summary>
/// Where people fight: the ground, the cells that are lit on it and everybody who stands there. The player drags it and comes
/// closer with the wheel.
/// </summary>
public sealed class BattleField : Component, IPointerClick
{
    const float CellWidth = 88, RowHeight = 58, CellHeight = RowHeight * 4 / 3, HalfRows = 4, HalfColumns = 8;

    /// <summary>From one step of the camera to the next, and the last one on which a whole fight is seen.</summary>
    const float NextStep = 1.1892f, Near = 1.68f;

    static readonly Vector2 middle = new(960, 566), size = new(1920, 1080),
        boardSize = new((2 * HalfColumns + 1) * CellWidth, 2 * HalfRows * RowHeight + CellHeight);

    // Room for shaking, so that no bare paper shows.
    static readonly Vector2 margin = new(16, 9);

    /// <summary>
    /// The line of the picture that stays where it is when it grows with a window of another shape: the foot of the houses behind the
    /// board, or the floor of a stage.
    /// </summary>
    const float Horizon = 272, Floor = 682;

    /// <summary>Of what is free above and below them, so much more lies above: title and buttons hide nothing of the place behind.</summary>
    const float Lower = .32f;

    /// <summary>What the cards above and the moves below leave free for those who fight, and the ground that they have around them.</summary>
    static readonly SKRect sight = new(30, 236, 1890, 930), around = new(-1.25f * CellWidth, -150, 1.25f * CellWidth, 1.5f * RowHeight);

    Dictionary<HexPos, Image> cells = null!;
    List<BattleEntityView> fighters = null!;
    List<FighterView> effects = null!;
    RectNode field = null!, ground = null!, people = null!, air = null!;
    FallingWeather sky = null!;
    Image scene = null!, board = null!, acting = null!, target = null!;
    IDisposable? held;
    float holdLeft, pace = 1, figureSize = 1, slowness = 1, slowLeft, closerLeft;

    /// <summary>The picture of where it is fought, in this season and light: the school is defended at home, wherever the player is.</summary>
    public static string GroundOf(BattleData fight) => fight.Type switch
    {
        BattleType.Wudao => RegionLook.GetTower("battle", Map.CurRegionID),
        BattleType.Tournament => RegionLook.GetBattleground(Map.GetCurRegionInfo()?.BattleBG, ContestStage.Light),
        BattleType.Invade => RegionLook.GetBattleground(Map.GetRegionInfo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID)?.BattleBG,
            mapID: Map.GameData.HomeMapID),
        _ => RegionLook.GetBattleground(Map.GetCurRegionInfo()?.BattleBG),
    };

    public FieldCamera Camera { get; private set; } = null!;

    public GreatMove GreatMove { get; private set; } = null!;

    public HouseRow Houses { get; private set; } = null!;

    public IReadOnlyList<BattleEntityView> Fighters => fighters;

    /// <summary>The picture of the place.</summary>
    public string? Background { set => scene.ChangeTo(value); }

    /// <summary>Who fights on a stage is seen from nearby, so much larger, and without cells; others may stand on its ground.</summary>
    public float FigureSize
    {
        get => figureSize;
        set
        {
            figureSize = value;
            board.Rect.Active = value == 1;
            PlaceScene();
        }
    }

    public RectNode Ground => ground;

    /// <summary>What falls on all of them.</summary>
    public Weather Weather { set => sky.Weather = value; }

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

    /// <summary>Whose turn it is has a golden cell under his feet.</summary>
    public BattleEntityView? Acting { get; set; }

    /// <summary>Whom the player looks at has a red one.</summary>
    public BattleEntityView? Target { get; set; }

    protected override void OnCreate()
    {
        cells = [];
        fighters = [];
        effects = [];
        field = new RectNode("BattleRoot", Node).PlaceAt(0, 0, size.X, size.Y);
        scene = new RectNode("MainBG", field).PlaceAt(0, 0, size.X, size.Y).Add(new Image { Sprite = "" });
        Houses = new RectNode("Houses", field).Fill().Add<HouseRow>();
        ground = new RectNode("GridRoot", field).Fill();
        board = new RectNode("Board", ground)
            .PlaceAt(middle.X - boardSize.X / 2, middle.Y - boardSize.Y / 2, boardSize.X, boardSize.Y)
            .Add(new Image { Sprite = "cell_board" });
        acting = Mark("Acting", "cell_acting");
        target = Mark("Target", "cell_target");
        GreatMove = new RectNode("Written", field).Fill().Add<GreatMove>();
        people = new RectNode("Entities", field).Fill();
        air = new RectNode("Effects", field).Fill();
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
        Pictures.Get("cell_board", boardSize.X, boardSize.Y, null, scale);
        foreach (var (team, side) in sides.Index())
            foreach (var person in side)
                FighterView.Prepare(CharacterImageItem.GetFighter(person), looksRight: team == 0, closer);
    }

    static Vector2 SceneSize => Backdrop.Size + 2 * margin;

    /// <summary>The middle of a cell on the field, y downwards.</summary>
    public static Vector2 PlaceOf(HexPos cell) => middle + new Vector2(CellWidth * (cell.Q + cell.R * .5f), -RowHeight * cell.R);

    /// <summary>The cell whose middle is nearest to a point of the canvas; it may lie off the board.</summary>
    public HexPos CellAt(Vector2 canvasPoint)
    {
        var at = field.FromCorner(canvasPoint) - middle;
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

    public void Light(HexPos place, CellLight light)
    {
        if (!cells.TryGetValue(place, out var cell))
        {
            if (light == CellLight.None)
                return;
            cell = cells[place] = Mark($"Cell{place.Q}_{place.R}", "");
            cell.TakesPointer = true;
            cell.Rect.Index = 1; // under the marks of those who stand there
            PutMark(cell, PlaceOf(place));
        }
        cell.Sprite = light switch
        {
            CellLight.Reach => "cell_reach",
            CellLight.Aim => "cell_aim",
            CellLight.Strike => "cell_strike",
            CellLight.Help => "cell_help",
            _ => "",
        };
        cell.Rect.Active = light != CellLight.None;
    }

    public void DarkenAll()
    {
        foreach (var cell in cells.Values)
            cell.Rect.Active = false;
    }

    /// <param name="who">As <see cref="FighterView.Who"/> takes it.</param>
    public BattleEntityView Enter(int id, string who, HexPos cell, bool looksRight)
    {
        var feet = new RectNode($"Entity{id}", people).PlaceAt(0, 0, 0, 0);
        var fighter = feet.Add(new BattleEntityView { ID = id, Field = this, Who = who });
        fighters.Add(fighter);
        fighter.LooksRight = looksRight;
        fighter.StandAt(PlaceOf(cell));
        feet.Scale = new(FigureSize);
        return fighter;
    }

    public BattleEntityView? Find(int entityID) => fighters.Find(fighter => fighter.ID == entityID);

    public void Clear()
    {
        foreach (var fighter in fighters)
            fighter.Node.Destroy();
        fighters.Clear();
        Acting = null;
        Target = null;
        DarkenAll();
        foreach (var effect in effects)
            effect.Rect.Active = false;
        closerLeft = 0;
        Camera.LookAt(middle, Camera.Farthest);
        Release();
    }

    /// <summary>Something that flashes or drifts at a point of the field; null if no effect of this name was ever painted.</summary>
    /// <param name="landsIn">As <see cref="FighterView.Play"/> takes it.</param>
    public FighterView? Flash(string effect, Vector2 place, bool looksRight, float? landsIn = null)
    {
        if (Film.FindEffect(effect) is null)
            return null;
        var flash = effects.Find(static e => !e.Rect.Active);
        if (flash is null)
            effects.Add(flash = new RectNode("Effect", air).PlaceAt(0, 0, 0, 0).Add(new FighterView { Who = "flash" }));
        flash.Rect.Active = true;
        flash.Rect.Scale = new(FigureSize);
        flash.Rect.Position = place with { Y = -place.Y };
        flash.LooksRight = looksRight;
        flash.Play(effect, landsIn);
        return flash;
    }

    /// <summary>Everything stands still for a moment and the ground trembles: this one has hit home.</summary>
    /// <param name="weight">0 for a scratch, 1 for the heaviest.</param>
    public void Feel(float weight)
    {
        Camera.Shake(.12f + .2f * weight, 4 + 11 * weight);
        holdLeft = Math.Max(holdLeft, (.045f + .1f * weight) / pace);
        held ??= Clock.Stops.Take();
    }

    /// <summary>Time hardly passes for so many seconds of the player's.</summary>
    public void SlowDown(float slowness, float seconds)
    {
        this.slowness = slowness;
        slowLeft = seconds / pace;
        SetClock();
    }

    /// <summary>From as near as all who still stand can be seen, with some ground around them. Who fights on a stage is near already.</summary>
    public void LookAtAll(bool atOnce = false)
    {
        Vector2[] standing = [.. fighters.Where(static fighter => !fighter.IsDown).Select(static fighter => fighter.Home)];
        if (figureSize != 1 || standing.Length == 0)
            return;
        var (place, closer) = FindView(standing);
        if (atOnce)
            Camera.LookAt(place, closer);
        else if (closerLeft <= 0)
            Camera.GoTo(place, closer);
    }

    static (Vector2 Place, float Closer) FindView(Vector2[] standing)
    {
        var all = new SKRect(
            standing.Min(static at => at.X) + around.Left, standing.Min(static at => at.Y) + around.Top,
            standing.Max(static at => at.X) + around.Right, standing.Max(static at => at.Y) + around.Bottom);
        float room = Math.Min(sight.Width / all.Width, sight.Height / all.Height), closer = Pen.Step(Math.Clamp(room / NextStep, 1, Near));
        float free = Math.Max(0, sight.Height - all.Height * closer);
        return (new(all.MidX - (sight.MidX - size.X / 2) / closer, all.MidY - (sight.MidY - size.Y / 2 + Lower * free) / closer), closer);
    }

    /// <summary>Everybody leans forward for so many seconds.</summary>
    public void LookCloser(Vector2 place, float seconds)
    {
        if (figureSize != 1)
            return;
        Camera.GoTo(place + new Vector2(0, RowHeight), Camera.Nearest);
        closerLeft = seconds;
    }

    /// <summary>Something flies from one to the other.</summary>
    public void Throw(string effect, Vector2 from, Vector2 to, float seconds)
    {
        if (Flash(effect, from, to.X > from.X) is { } thrown)
            thrown.Rect.Move(to with { Y = -to.Y }, seconds).With(Ease.Linear).InGameTime().OnCompleted(() => thrown.Rect.Active = false);
    }

    protected override void OnUpdate()
    {
        if (held is not null && (holdLeft -= Clock.UnscaledDelta) <= 0)
            Release();
        if (slowLeft > 0 && (slowLeft -= Clock.UnscaledDelta) <= 0)
            SlowDown(1, 0);
        if (closerLeft > 0 && (closerLeft -= Clock.Delta) <= 0)
            LookAtAll();
        foreach (var effect in effects)
            if (effect.Rect.Active && effect.HasEnded)
                effect.Rect.Active = false;
    }

    protected override void OnLateUpdate()
    {
        Follow(acting, Acting);
        Follow(target, Target);
        foreach (var fighter in fighters)
            fighter.IsSheer = fighter.Hides(Acting) || fighter.Hides(Target);

        static void Follow(Image mark, BattleEntityView? who)
        {
            mark.Rect.Active = who is not null;
            if (who is not null)
                PutMark(mark, who.Place);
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
        float larger = Backdrop.Size.Y / size.Y, above = (Engine.Stage.Size.Y - size.Y) / 2,
            top = Math.Clamp((isStage ? Floor : Horizon) * (1 - larger), size.Y + above - Backdrop.Size.Y, -above);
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

    Image Mark(string name, string sprite) =>
        new RectNode(name, ground) { Active = false }.PlaceAt(0, 0, CellWidth, CellHeight).Add(new Image { Sprite = sprite });

    static void PutMark(Image mark, Vector2 place) => mark.Rect.Position = new(place.X - CellWidth / 2, -MathF.Round(place.Y - CellHeight / 2));
}
