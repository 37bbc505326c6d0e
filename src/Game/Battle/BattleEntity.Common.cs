namespace Songfeng.Game.Battle;

/// <summary>What everybody can do, whatever he has learned.</summary>
partial class BattleEntity
{
    BattleEntityState Settle(CommonBattleAction action)
    {
        var (battle, texts) = (BattleManager.Instance, LocalizationManager.Instance);
        switch (action.Type)
        {
            case CommonBattleActionType.Rest:
                if (!Moved || Lacks(CharacterPropertyType.HP) > 0 || Lacks(CharacterPropertyType.MP) > 0)
                    battle.Tell(texts.Format(action.DescID, mChr.Name), this, this);
                float ease = Moved ? .5f : 1;
                RestoreHP((int)MathF.Ceiling((mChr.GetMaxValue(CharacterPropertyType.HP) * .03f + 100) * ease), true);
                RestoreMP((int)MathF.Ceiling((mChr.GetMaxValue(CharacterPropertyType.MP) * .08f + 100) * ease), true);
                break;
            case CommonBattleActionType.ChangeWeapon:
                battle.Tell(texts.Format(action.DescID, mChr.Name, mChr.GetWeapon()?.GetName() ?? "空手"), this, this);
                break;
            case CommonBattleActionType.Surrender:
                battle.Tell(texts.Format(action.DescID, mChr.Name), this, this);
                return Leave(BattleResult.PlayerSurrender);
            case CommonBattleActionType.Escape:
                battle.Tell(texts.Format(action.DescID, mChr.Name), this, this);
                if (FindWayOut() is not { } obstacle)
                    return Leave(BattleResult.PlayerEscape);
                battle.Tell(obstacle, this, this);
                EventDispatcher.Broadcast(Events.Battle.AddHurt0, ID, "逃跑失败");
                break;
        }
        return BattleEntityState.Action;
    }

    static BattleEntityState Leave(BattleResult result)
    {
        BattleManager.Instance.EndParagraph();
        BattleManager.Instance.Over(result);
        return BattleEntityState.Idle;
    }

    /// <summary>He has to slip past every opponent. Null if he gets away, else what keeps him.</summary>
    string? FindWayOut()
    {
        var (battle, texts) = (BattleManager.Instance, LocalizationManager.Instance);
        if (battle.GetEntityCount(Team) != 1 || !mChr.HasState(ModifierState.MustEscape))
        {
            int dodge = mChr.GetCurrentValue(CharacterPropertyType.DodgeChance);
            foreach (var other in battle.Entities)
                if (other.Team != Team && GameRandom.Range(0, dodge + other.mChr.GetCurrentValue(CharacterPropertyType.DodgeChance) + 1) >= dodge)
                    return texts.ReplaceParam(texts.GetText(ConstText.EscapeFailed), "ENTITY", other.mChr.Name);
        }
        return battle.mBattleData!.HasWayOut ? null : texts.GetText(ConstText.EscapeNoExit);
    }
}
