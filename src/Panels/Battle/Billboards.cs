using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Over the head of everybody who fights: the first character of his name or his letter, what life he has left, and how soon he acts.</summary>
public sealed class Billboards : Component, IPanelPart
{
    const float Above = 8;

    /// <summary>So much of it goes with whoever fades into the ground.</summary>
    const float Fades = .5f;

    /// <summary>Whoever has less life left is in danger: his seal beats like a heart, so many times a second.</summary>
    const float Danger = .3f, Beats = 1.15f;

    /// <summary>What it covers, from the top of his head.</summary>
    static readonly SKRect board = new(-50, -24, 38, 8);

    sealed record Board(
        RectNode Root, RectNode Seal, ProgressBar Life, ProgressBar Gauge, RectNode Loss, Label Foretold, BattleEntity Entity, BattleEntityView View);

    List<Board> boards = null!;

    public BattleField Field { get; set; } = null!;

    protected override void OnCreate() => boards = [];

    public void Add(BattleEntity entity, BattleEntityView view)
    {
        var cell = Part.Of(Node.Get<ItemList>()!.InstantiateItem());
        cell["NameText"].Text = entity.Letter is { Length: > 0 } letter ? letter : TextManager.GetFirstCharacter(entity.Character.Name);
        cell["bg"].Sprite = $"cell_seal_{Math.Min(entity.Team, 1)}";
        cell["HPSlider"].Bar.FillPicture = entity.Team == 0 ? "ui_bar_green" : "ui_bar_red";
        boards.Add(new(cell.Rect, cell["bg"].Rect, cell["HPSlider"].Bar, cell["SPSlider"].Bar, cell["Loss"].Rect, cell["Foretold"].Label, entity, view));
        Foretell();
    }

    /// <summary>Who lies on the ground needs none.</summary>
    public void Remove(int entityID)
    {
        int index = boards.FindIndex(board => board.Entity.ID == entityID);
        if (index < 0)
            return;
        Node.Get<ItemList>()!.RemoveItem(boards[index].Root);
        boards.RemoveAt(index);
    }

    public void Clear()
    {
        Node.Get<ItemList>()!.Clear();
        boards.Clear();
    }

    /// <summary>What a blow would cost him, and how surely it meets.</summary>
    public void Foretell(BattleEntity target, int loss, float chance)
    {
        if (boards.Find(board => board.Entity == target) is not { } board)
            return;
        var life = target.Character.GetStat(CharacterPropertyType.HP)!;
        float now = life.CurrentValueNormalized, most = Math.Max(1, life.MaxValue);
        board.Loss.AnchorMin = new(Math.Max(0, now - loss / most), 0);
        board.Loss.AnchorMax = new(now, 1);
        (board.Loss.OffsetMin, board.Loss.OffsetMax) = (Vector2.Zero, Vector2.Zero);
        board.Foretold.Text = Texts.FormatTextID("Battle.Foretold", loss, MathF.Round(chance * 100));
        board.Loss.Active = board.Foretold.Node.Active = true;
        board.Root.Index = boards.Count - 1; // nobody's name hides it
    }

    /// <summary>Nobody aims any more.</summary>
    public void Foretell()
    {
        foreach (var board in boards)
            board.Loss.Active = board.Foretold.Node.Active = false;
    }

    /// <summary>Where it hangs on the canvas if his head is there.</summary>
    public static SKRect BoxOver(Vector2 head)
    {
        var box = board;
        box.Offset(head.X, head.Y);
        return box;
    }

    protected override void OnLateUpdate()
    {
        float beat = (float)(Clock.Now * Beats % 1), size = beat < .14f ? 1.3f : beat is > .26f and < .4f ? 1.18f : 1;
        foreach (var (root, seal, life, gauge, _, _, entity, view) in boards)
        {
            var at = Field.Camera.FromField(view.Place - new Vector2(0, view.Highest));
            root.Position = new(MathF.Round(at.X + FindAside(view, at)), -MathF.Round(at.Y) + Above);
            float left = entity.Character.GetStat(CharacterPropertyType.HP)!.CurrentValueNormalized;
            life.Set(left);
            seal.Scale = new(left < Danger ? size : 1);
            gauge.Set(entity.SpeedValue, BattleManager.FullGauge);
            root.GetOrAdd<Group>().Alpha = Math.Min(view.Solid, 1 - Fades * MathF.Round(view.Faded));
        }
    }

    /// <summary>How far to one side what hangs over somebody leaves free the face of whoever stands behind him.</summary>
    float FindAside(BattleEntityView of, Vector2 at)
    {
        const float Left = 48, Right = 38, High = 15, Most = 44;
        float aside = 0;
        foreach (var (_, _, _, _, _, _, _, other) in boards)
        {
            Vector2 face = Field.Camera.FromField(other.Face), edge = Field.Camera.FromField(other.Face + new Vector2(other.FaceSize, 0));
            float half = edge.X - face.X, toRight = face.X + half - (at.X - Left), toLeft = at.X + Right - (face.X - half);
            if (other == of || MathF.Abs(face.Y - at.Y + Above) > High + half || toRight <= 0 || toLeft <= 0)
                continue;
            float needed = toRight < toLeft ? toRight : -toLeft;
            if (MathF.Abs(needed) <= Most && MathF.Abs(needed) > MathF.Abs(aside))
                aside = needed;
        }
        return aside;
    }
}
