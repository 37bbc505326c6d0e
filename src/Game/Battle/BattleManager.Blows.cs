namespace Songfeng.Game.Battle;

/// <summary>What blows ask of the whole fight.</summary>
public sealed partial class BattleManager
{
    readonly List<(BattleEntity Owner, ItemData Item)> broken = [];

    readonly List<string> losses = [];

    /// <summary>What the school reads afterwards of things that its people have lost or have to have mended. Nobody speaks of things among the dead.</summary>
    public IReadOnlyList<string> Losses => HaveFallen ? [] : losses;

    /// <summary>Who was hurt last, and where the sentence about it ends.</summary>
    (BattleEntity? Who, int End) hurt;

    /// <summary>How far behind somebody a place lies: 2 is straight behind him, -2 straight before his eyes.</summary>
    public static int GetBackStabLevel(HexPos from, BattleEntity target)
    {
        var direction = (target.GridPos - from).Direction;
        int level = direction is BattleGridDirection.Left or BattleGridDirection.Right ? 2 : 1;
        return BattleModel.GetForwardByDirection(direction) == target.Forward ? level : -level;
    }

    /// <summary>The comrade who has most of his life left; null if nobody else stands.</summary>
    public BattleEntity? GetHealthiest(int team, BattleEntity except)
    {
        BattleEntity? best = null;
        foreach (var entity in entities)
            if (entity.Team == team && entity.IsAlive && entity != except
                && (best is null || entity.Character.GetCurrentValue(CharacterPropertyType.HP) > best.Character.GetCurrentValue(CharacterPropertyType.HP)))
                best = entity;
        return best;
    }

    /// <summary>Of those who stand on a side, who has least of something; of equals the first.</summary>
    public BattleEntity? GetLowest(int team, CharacterPropertyType property)
    {
        BattleEntity? lowest = null;
        foreach (var entity in entities)
            if (entity.Team == team
                && entity.IsAlive
                && (lowest is null || entity.Character.GetCurrentValue(property) < lowest.Character.GetCurrentValue(property)))
                lowest = entity;
        return lowest;
    }

    /// <summary>He strikes with what he holds: which move it is, is drawn.</summary>
    public static void FetchEntityAttackMartial(BattleEntity entity)
    {
        var action = entity.CurrentAction;
        var type = entity.Character.GetAtkMartialSkillType();
        action.AtkMartialData = entity.Character.GetMartialSkillByType(type, getDefault: true);
        action.AtkMoveInfo = action.AtkMartialData?.GetRandomNormalMove(type);
    }

    /// <summary>Outer and inner hurt of one blow make one sentence.</summary>
    public void TellDamage(BattleDamageType type, BattleEntity? attacker, BattleEntity defender, int damage)
    {
        const string stop = "。\n";
        if (type == BattleDamageType.NeiGong && hurt == (defender, told.Length))
        {
            told.Length -= stop.Length;
            told.Append(Texts.FormatTextID("Battle.InnerToo", damage)).Append('\n');
        }
        else
            Tell(Texts.GetText($"Battle.Hurt{type}"), attacker, defender, damage);
        hurt = type == BattleDamageType.WaiGong ? (defender, told.Length) : default;
    }

    internal static void Fire(CustomFunctionType type, BattleEntity trigger, BattleEntity? caster = null, BattleEntity? target = null,
        BattleActionResultData? result = null)
    {
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerBattleEntity, trigger);
        context.SetObjectArg(ContextArgType.CasterBattleEntity, caster);
        context.SetObjectArg(ContextArgType.DamageBattleEntity, caster);
        context.SetObjectArg(ContextArgType.TargetBattleEntity, target);
        context.SetObjectArg(ContextArgType.MurdererBattleEntity, trigger.Murderer);
        context.SetObjectArg(ContextArgType.BattleActionResult, result);
        Triggers.TriggerEvent(type, context);
    }

    /// <summary>What somebody wears or holds can bear no more than this from now on.</summary>
    internal void Wear(BattleEntity owner, ItemData item, int left)
    {
        item.SetProperty(ItemProperty.Durability, left);
        if (left == 0)
            RecordBrokenEquipment(owner, item);
    }

    /// <summary>He goes on with it until the blow is over.</summary>
    public void RecordBrokenEquipment(BattleEntity owner, ItemData item)
    {
        if (broken.Contains((owner, item)))
            return;
        item.SetProperty(ItemProperty.WearerID, owner.Character.ID);
        broken.Add((owner, item));
    }

    /// <summary>What flies out of a hand holds together, however worn it is.</summary>
    internal void Spare(ItemData weapon)
    {
        if (broken.RemoveAll(loss => loss.Item == weapon) > 0)
            weapon.SetProperty(ItemProperty.Durability, 1);
    }

    void TakeOffBroken()
    {
        foreach (var (owner, item) in broken)
        {
            bool isThrown = item.IsThrown, isWeapon = owner.Character.GetWeapon() == item;
            string line = Texts.FormatTextID(isThrown ? "Battle.DartsUsedUp" : "Battle.GearBroke", owner.Character.Name, item.GetWholeName());
            Tell(line, owner, owner);
            EventDispatcher.Broadcast(Events.Battle.Shout, owner.ID, Texts.GetText(
                isThrown ? "Battle.NoDarts" : isWeapon ? "Battle.WeaponBroke" : "Battle.ArmourBroke"));
            owner.Unequip(item);
            if (owner.Character.IsJoinedSchool)
            {
                item.SetProperty(ItemProperty.BrokenBy, owner.Character.ID); // a smith can mend it
                owner.Character.PutAway(item);
                losses.Add(line);
            }
            else
                item.Release();
        }
        if (broken.Count > 0)
            EndParagraph();
        broken.Clear();
    }
}
