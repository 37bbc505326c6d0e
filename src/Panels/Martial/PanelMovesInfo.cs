using System.Numerics;

namespace Songfeng.Panels;

/// <summary>In a fight, while the pointer rests on the slip of a move: what it costs, what it does and how far it goes.</summary>
public sealed class PanelMovesInfo : PanelBase
{
    Label MoveNameText = null!, MartialNameText = null!, MoveDescText = null!, TargetText = null!, AreaText = null!, DistanceText = null!;
    Image Reach = null!;

    protected override void Init(object?[] args) { }

    /// <summary>Who performs it, the skill, the move, the inner force that it costs him now, and where its lower left corner lies.</summary>
    protected override void Show(object?[] args)
    {
        var (person, skill, move) = ((Character)args[0]!, (MartialSkillInfo)args[1]!, (MartialMoveInfo)args[2]!);
        MoveNameText.Text = skill.GetMovesText(move.ID, "Name");
        MartialNameText.Text = skill.GetColorName();
        MoveDescText.Text = move.GetDesc(skill, person);
        Tell("MPText", (int)args[3]!, "Move.Force", "Move.Effortless");
        Tell("SPText", move.GetProperty(MartialMoveProperty.SPCost), "Move.Spirit", "Move.Effortless");
        Tell("CDText", move.GetProperty(MartialMoveProperty.CDTime), "Move.Cooldown", "Move.AnyTime");
        Container["UseOnceRoot"].Active = move.UseOnce;
        Container["AreaRoot"].Active = move.IsAimed;
        TargetText.Node.Active = !move.IsAimed;
        TargetText.Text = move.GetTargetName();
        if (move.IsAimed)
            (Reach.Sprite, AreaText.Text, DistanceText.Text) = (move.GetReachPicture(), move.GetAreaText(), move.GetDistanceText());
        SetRootPositionAccordingToPosition((Vector2)args[4]!, 0, 0);

        void Tell(string chip, int cost, string some, string none) =>
            Container[chip]["Text"].Text.Text = cost > 0 ? Texts.FormatTextID(some, cost) : Texts.GetText(none);
    }
}
