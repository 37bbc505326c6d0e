using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// Who performs it, the skill, the move, the inner force that it costs him now, what speaks against it, and where the lower left
/// corner of the panel lies.
/// </summary>
public sealed record MovesInfoArgs(Character Person, MartialSkillInfo Skill, MartialMoveInfo Move, int Force, string? WhyNot, Vector2 Corner);

/// <summary>In a fight, while the pointer rests on the slip of a move: what it costs, what it does and how far it goes.</summary>
public sealed class PanelMovesInfo : PanelBase<MovesInfoArgs>
{
    Label MoveNameText = null!, MartialNameText = null!, MoveDescText = null!, TargetText = null!, RefusalText = null!, AreaText = null!, DistanceText = null!;
    Image Reach = null!;

    protected override void Show(MovesInfoArgs about)
    {
        var (person, skill, move, force, whyNot, corner) = about;
        MoveNameText.Text = skill.GetMovesText(move.ID, "Name");
        MartialNameText.Text = skill.GetColorName();
        MoveDescText.Text = move.GetDesc(skill, person);
        Tell("MPText", force, "Move.Force", "Move.Effortless");
        Tell("SPText", move.GetProperty(MartialMoveProperty.SPCost), "Move.Spirit", "Move.Effortless");
        Tell("CDText", move.GetProperty(MartialMoveProperty.CDTime), "Move.Cooldown", "Move.AnyTime");
        Container["UseOnceRoot"].Active = move.UseOnce;
        RefusalText.Node.Active = whyNot is not null;
        RefusalText.Text = whyNot is null ? "" : Texts.GetText(whyNot);
        Container["AreaRoot"].Active = move.IsAimed;
        TargetText.Node.Active = !move.IsAimed;
        TargetText.Text = move.GetTargetName();
        if (move.IsAimed)
        {
            Reach.Sprite = move.GetReachPicture();
            AreaText.Text = move.GetAreaText();
            DistanceText.Text = move.GetDistanceText();
        }
        PlaceCorner(corner, 0, 0);

        void Tell(string chip, int cost, string some, string none) =>
            Container[chip]["Text"].Text = cost > 0 ? Texts.FormatTextID(some, cost) : Texts.GetText(none);
    }
}
