namespace Songfeng.Panels;

/// <summary>How a blow of the rules becomes one that is seen.</summary>
partial class PanelBattle
{
    void Strike(Watched striker, float seconds)
    {
        var action = striker.Entity.CurrentAction;
        if (action.ActionType == BattleActionType.CommonAction || action.AtkMoveInfo is not { } move)
            return;
        var target = action.Targets.Find(target => target != striker.Entity);
        string movement = action.ActionType == BattleActionType.Martial ? "special" : move.ID % 2 == 0 ? "strike2" : "strike";
        show.Strike(striker.View, movement, seconds, IsGreat(action) ? action.AtkMartialData!.Info!.GetMovesText(move.ID, "Name") : null, target is null ? null : all[target.ID].View);
        foreach (var met in action.Targets)
            if (met != striker.Entity)
                show.Throw(striker.View, all[met.ID].View, seconds);
    }

    void Meet(Watched met)
    {
        var striker = all.Values.FirstOrDefault(other => other != met && other.Entity.CurrentAction.InUse && other.Entity.CurrentAction.Targets.Contains(met.Entity));
        if (striker is null)
            return;
        var action = striker.Entity.CurrentAction;
        switch (met.State)
        {
            case BattleEntityState.Dodge:
                show.Dodge(striker.View, met.View);
                break;
            case BattleEntityState.Parry:
                show.Parry(striker.View, met.View);
                break;
            default:
                var life = met.Entity.mChr.GetStat(CharacterPropertyType.HP)!;
                show.Hit(striker.View, met.View, (float)(met.Life - life.CurrentValue) / Math.Max(1, life.MaxValue), IsGreat(action) ? action.AtkMartialData!.ID.Split('-')[0] : null);
                break;
        }
    }

    /// <summary>What costs wrath is worth leaning forward for.</summary>
    static bool IsGreat(BattleAction action) => action.ActionType == BattleActionType.Martial && action.AtkMoveInfo?.GetProperty(MartialMoveProperty.SPCost) is not (null or 0);
}
