using System.Numerics;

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
/// closer with the wheel. Cells are told by column and row as the rules count them, rows upwards.
/// </summary>
public sealed class BattleField : Component
{
    const float CellWidth = 88, RowHeight = 58, CellHeight = RowHeight * 4 / 3, HalfRows = 4, HalfColumns = 8;

    /// <summary>How high a body is; its name and its numbers hang above it.</summary>
    public const float BodyHeight = 140;

    static readonly Vector2 middle = new(960, 566), size = new(1920, 1080);

    Dictionary<(int, int), Image> cells = null!;
    List<BattleEntityView> fighters = null!;
    List<FighterView> effects = null!;
    RectNode field = null!, ground = null!, people = null!, air = null!;
    Image scene = null!, acting = null!, target = null!;
    IDisposable? held;
    float holdLeft;

    public FieldCamera Camera { get; private set; } = null!;

    public GreatMove GreatMove { get; private set; } = null!;

    public IReadOnlyList<BattleEntityView> Fighters => fighters;

    /// <summary>The picture of the place.</summary>
    public string? Background { set => scene.ChangeTo(value); }

    /// <summary>Whose turn it is has a golden cell under his feet.</summary>
    public BattleEntityView? Acting { get; set; }

    /// <summary>Whom the player looks at has a red one.</summary>
    public BattleEntityView? Target { get; set; }

    protected override void OnCreate()
    {
        (cells, fighters, effects) = ([], [], []);
        field = new RectNode("BattleRoot", Node).PlaceAt(0, 0, size.X, size.Y);
        // A little larger, so that no bare paper shows when the field shakes.
        scene = new RectNode("MainBG", field).Fill(-16, -9, -16, -9).Add(new Image { Sprite = "" });
        ground = new RectNode("GridRoot", field).Fill();
        var board = new Vector2((2 * HalfColumns + 1) * CellWidth, 2 * HalfRows * RowHeight + CellHeight);
        new RectNode("Board", ground).PlaceAt(middle.X - board.X / 2, middle.Y - board.Y / 2, board.X, board.Y).Add(new Image { Sprite = "cell_board" });
        (acting, target) = (Mark("Acting", "cell_acting"), Mark("Target", "cell_target"));
        GreatMove = new RectNode("Written", field).Fill().Add<GreatMove>();
        people = new RectNode("Entities", field).Fill();
        air = new RectNode("Effects", field).Fill();
        Camera = Node.Add(new FieldCamera { Field = field, Farthest = 1 });
        Rect.TakePointer();
    }

    /// <summary>The middle of a cell on the field, y downwards.</summary>
    public static Vector2 PlaceOf(int column, int row) => middle + new Vector2(CellWidth * (column + row * .5f), -RowHeight * row);

    /// <summary>The cell whose middle is nearest to a point of the canvas; it may lie off the board.</summary>
    public (int Column, int Row) CellAt(Vector2 canvasPoint)
    {
        var at = field.FromCorner(canvasPoint) - middle;
        float row = -at.Y / RowHeight, column = at.X / CellWidth - row / 2, third = -column - row;
        float r = MathF.Round(row), c = MathF.Round(column), t = MathF.Round(third);
        // Of the three ways to count, the one that was rounded most follows from the others.
        if (MathF.Abs(c - column) > MathF.Abs(r - row) && MathF.Abs(c - column) > MathF.Abs(t - third))
            c = -r - t;
        else if (MathF.Abs(r - row) > MathF.Abs(t - third))
            r = -c - t;
        return ((int)c, (int)r);
    }

    public void Light(int column, int row, CellLight light)
    {
        if (!cells.TryGetValue((column, row), out var cell))
        {
            if (light == CellLight.None)
                return;
            cell = cells[(column, row)] = Mark($"Cell{column}_{row}", "");
            cell.Rect.Index = 1; // under the marks of those who stand there
            PutMark(cell, PlaceOf(column, row));
        }
        cell.Sprite = light switch { CellLight.Reach => "cell_reach", CellLight.Aim => "cell_aim", CellLight.Strike => "cell_strike", CellLight.Help => "cell_help", _ => "" };
        cell.Rect.Active = light != CellLight.None;
    }

    public void DarkenAll()
    {
        foreach (var cell in cells.Values)
            cell.Rect.Active = false;
    }

    /// <param name="who">As <see cref="FighterView.Who"/> takes it.</param>
    public BattleEntityView Enter(int id, string who, int column, int row, bool looksRight)
    {
        var feet = new RectNode($"Entity{id}", people).PlaceAt(0, 0, 0, 0);
        var fighter = feet.Add(new BattleEntityView { ID = id, Field = this, Who = who });
        fighters.Add(fighter);
        fighter.LooksRight = looksRight;
        fighter.StandAt(PlaceOf(column, row));
        return fighter;
    }

    public void Clear()
    {
        foreach (var fighter in fighters)
            fighter.Node.Destroy();
        fighters.Clear();
        (Acting, Target) = (null, null);
        DarkenAll();
        foreach (var effect in effects)
            effect.Rect.Active = false;
        Release();
    }

    /// <summary>Something that flashes or drifts at a point of the field; null if no effect of this name was ever painted.</summary>
    public FighterView? Flash(string effect, Vector2 place, bool looksRight)
    {
        if (Pictures.FindMovement(effect, "flash") is null)
            return null;
        var flash = effects.Find(static e => !e.Rect.Active);
        if (flash is null)
            effects.Add(flash = new RectNode("Effect", air).PlaceAt(0, 0, 0, 0).Add(new FighterView { Who = "flash" }));
        flash.Rect.Active = true;
        flash.Rect.Position = place with { Y = -place.Y };
        flash.LooksRight = looksRight;
        flash.Play(effect);
        return flash;
    }

    /// <summary>Everything stands still for a moment and the ground trembles: this one has hit home.</summary>
    /// <param name="weight">0 for a scratch, 1 for the heaviest.</param>
    public void Feel(float weight)
    {
        Camera.Shake(.12f + .2f * weight, 4 + 11 * weight);
        holdLeft = .045f + .1f * weight;
        held ??= Clock.Stops.Take();
    }

    protected override void OnUpdate()
    {
        if (held is not null && (holdLeft -= Clock.UnscaledDelta) <= 0)
            Release();
        foreach (var effect in effects)
            if (effect.Rect.Active && effect.HasEnded)
                effect.Rect.Active = false;
    }

    protected override void OnLateUpdate()
    {
        Follow(acting, Acting);
        Follow(target, Target);

        static void Follow(Image mark, BattleEntityView? who)
        {
            mark.Rect.Active = who is not null;
            if (who is not null)
                PutMark(mark, who.Place);
        }
    }

    protected override void OnDisable() => Release();

    /// <summary>Who stands lower on the screen stands in front.</summary>
    internal void Order(BattleEntityView fighter)
    {
        int before = 0;
        foreach (var other in fighters)
            if (other != fighter && (other.Place.Y < fighter.Place.Y || other.Place.Y == fighter.Place.Y && other.ID < fighter.ID))
                before++;
        fighter.Node.Index = before;
    }

    void Release()
    {
        held?.Dispose();
        held = null;
    }

    Image Mark(string name, string sprite) => new RectNode(name, ground) { Active = false }.PlaceAt(0, 0, CellWidth, CellHeight).Add(new Image { Sprite = sprite });

    static void PutMark(Image mark, Vector2 place) => mark.Rect.Position = new(place.X - CellWidth / 2, -MathF.Round(place.Y - CellHeight / 2));
}
