namespace Songfeng.Panels;

/// <summary>How a blow of the rules becomes one that is seen.</summary>
partial class PanelBattle
{
    void Strike(Watched striker, float seconds)
    {
        var action = striker.Entity.CurrentAction;
        if (action.ActionType == BattleActionType.CommonAction || action.AtkMoveInfo is not { } move)
            return;
        if (!move.IsDamageMove && action.Targets.TrueForAll(target => target.Team == striker.Entity.Team))
        {
            FightShow.Gather(striker.View, move.Movement);
            return;
        }
        var target = action.Targets.Find(target => target != striker.Entity);
        string movement = move.Movement ?? (action.ActionType == BattleActionType.Martial ? "special" : move.ID % 2 == 0 ? "strike2" : "strike");
        show.Strike(striker.View, movement, seconds, target is null ? null : all[target.ID].View, move);
        if (action.IsGreat)
            show.Announce(striker.View, action.AtkMartialData!.Info!.GetMovesText(move.ID, "Name"), action.AtkMartialData.ID.Split('-')[0],
                seconds, all[(target ?? striker.Entity).ID].View);
        foreach (var met in action.Targets)
            if (met != striker.Entity)
            {
                show.Throw(striker.View, all[met.ID].View, seconds, move);
                if (action.IsGreat && met.Team != striker.Entity.Team)
                    FightShow.Frighten(all[met.ID].View);
            }
    }

    void Meet(Watched met)
    {
        var striker = all.Values.FirstOrDefault(other =>
            other != met && other.Entity.CurrentAction.InUse && other.Entity.CurrentAction.Targets.Contains(met.Entity));
        if (striker is null)
            return;
        var action = striker.Entity.CurrentAction;
        var life = met.Entity.Character.GetStat(CharacterPropertyType.HP)!;
        float share = (float)(met.Life - life.CurrentValue) / Math.Max(1, life.MaxValue);
        switch (met.Entity.State)
        {
            case BattleEntityState.Dodge:
                show.Dodge(striker.View, met.View);
                break;
            // Whoever falls all the same falls from the blow, and a great one throws also whom it finds on his guard.
            case BattleEntityState.Parry when met.Entity.IsAlive && !action.IsGreat:
                show.Parry(striker.View, met.View, share);
                break;
            default:
                show.Hit(striker.View, met.View, share, action.IsGreat, action.AtkMoveInfo,
                    met.Entity.IsAlive ? End.None : IsLast(met.Entity) ? End.OfFight : End.OfOne);
                break;
        }
    }

    /// <summary>What does somebody good is seen when it is done.</summary>
    void Soothe(Watched healer)
    {
        var action = healer.Entity.CurrentAction;
        if (action.CommonAction?.Type == CommonBattleActionType.Rest && healer.Entity.HasRested)
        {
            FightShow.Gather(healer.View);
            show.Heal(healer.View);
        }
        foreach (var target in action.Targets)
            if (action.GetResult(target.ID).TargetEffectType == BattleActionEffectType.Good)
                show.Heal(all[target.ID].View);
    }
}
