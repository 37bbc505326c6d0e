using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The slips and buttons of a turn.</summary>
partial class PanelBattle
{
    const float MovesWidth = 580, MoveWidth = 74, MoveGap = 20;

    void ShowCommand(BattleEntity entity)
    {
        var moves = entity.ActiveMoves;
        // Many slips overlap.
        float gap = Math.Min(MoveGap, (MovesWidth - MoveWidth * moves.Count) / Math.Max(1, moves.Count - 1));
        MoveItemList.Node.Get<BoxLayout>()!.Spacing = new(gap);
        var attack = Container["AttackAction"].Rect;
        attack.Position = attack.Position with { X = MoveItemList.Rect.Position.X + MovesWidth - moves.Count * (MoveWidth + gap) - MoveWidth + gap - MoveGap };
        MoveItemList.Show(moves, (slip, choice) =>
        {
            var (skill, move) = choice;
            int wait = entity.GetMartialMoveCD(move);
            slip["NameText"].Text = skill.Info!.GetMovesText(move.ID, "Name");
            slip["Wait"].Active = wait > 0;
            slip["CD"].Text = wait.ToString();
            string? refusal = entity.WhyNot(skill, move);
            slip.Allow(refusal);
            slip.SetButtonOnClick(() => turn.Choose(skill, move));
            slip.SetOnPointerEnter((_, _) => EventSystem.TellWhenAsked(slip.Node, () =>
            {
                // Over the log, for on the field he looks for whom to strike.
                var box = MsgScrollRect.Rect.CanvasBox;
                UI.Open(Panel.MovesInfo, new(entity.Character, skill.Info, move, entity.GetFinalMPCost(skill, move), refusal,
                    new Vector2(box.Left, box.Bottom)))?.LetPointerThrough();
            }));
            slip.SetOnPointerExit((_, _) => UI.Close(Panel.MovesInfo));
        });
        CommonActionUIList.Show(Battles.GameData.CommonBattleActions.Where(IsOffered), (button, action) =>
        {
            button["NameText"].Text = Texts.GetText(action.NameID.ToString());
            button.AllowSaying(WhyNot(entity, action));
            button.ToolTip.Spared = CommonActionUIList.Rect;
            button.ToolTip.Explain(() => Explain(entity, action));
            button.SetButtonOnClick(() =>
            {
                if (action.Type == CommonBattleActionType.ChangeWeapon)
                    UI.Open(Panel.SelectBattleWeapon, new(entity, () => turn.Do(action)));
                else
                    turn.Do(action);
            });
        });
        turn.Begin(entity);
    }

    /// <summary>What lies open shows, and what can be taken back.</summary>
    void ShowChoice()
    {
        ShowMoves();
        CancelGO.Active = turn.CanCancel;
        AimHint.Active = turn.IsAiming;
        Field.CanFocus = turn.IsChoosing || turn.IsAiming;
        Field.LeadFrom(turn.Pointed, atOnce: turn.IsAiming);
        if (turn.IsAiming)
            Part.Of(AimHint).Text = Texts.GetText(turn.HasTarget ? "Battle.AimHint" : "Battle.NobodyInReach");
        if (turn.IsChoosing)
        {
            if (acting?.Moved == true)
                Guides.TryGuide(GuideType.Turn);
            return;
        }
        UI.Close(Panel.MovesInfo);
    }

    /// <summary>They lie where the name of a great move may still be read.</summary>
    void ShowMoves() => CommandRoot.Active = turn.IsChoosing && !Field.GreatMove.IsWritten;

    /// <summary>A bout ends with a word; from a fight one runs.</summary>
    static bool IsOffered(CommonBattleAction action) => action.Type switch
    {
        CommonBattleActionType.Surrender => Fight.BattleData!.IsFriendly,
        CommonBattleActionType.Escape => Fight.BattleData!.Type == BattleType.Kill,
        _ => true,
    };

    static string? WhyNot(BattleEntity entity, CommonBattleAction action) => action.Type switch
    {
        CommonBattleActionType.Rest when entity.GetCommonActionCD(action.Type) is > 0 and var wait => Texts.FormatTextID("Battle.OutOfBreath", wait),
        CommonBattleActionType.ChangeWeapon when entity.GetCommonActionCD(action.Type) > 0 => Texts.GetText("Battle.JustChanged"),
        CommonBattleActionType.ChangeWeapon when !entity.Character.IsJoinedSchool => Texts.GetText("Battle.OwnWeapon"),
        CommonBattleActionType.ChangeWeapon when entity.Character.HasState(ModifierState.Disarm) => Texts.GetText("Battle.Disarmed"),
        CommonBattleActionType.Surrender or CommonBattleActionType.Escape when !Fight.BattleData!.HasWayOut => Texts.GetText("Battle.NoWayOut"),
        _ => null,
    };

    static string Explain(BattleEntity entity, CommonBattleAction action)
    {
        string key = $"Battle.{action.Type}.Desc";
        return action.Type switch
        {
            CommonBattleActionType.Rest => Texts.FormatTextID(key, entity.RestGain.Life, entity.RestGain.Force, action.Cooldown)
                + (entity.IsHeldBack ? Texts.GetText("Battle.Rest.HeldBack") : ""),
            CommonBattleActionType.Escape => Texts.FormatTextID(key, MathF.Round(entity.EscapeChance * 100)),
            _ => Texts.GetText(key),
        };
    }
}
