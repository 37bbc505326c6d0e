using Songfeng.Game.Characters;
using Songfeng.Game.Script;
using Songfeng.Game.Society;

namespace Songfeng.Game.World;

/// <summary>What happens when somebody and the party come together, and how he falls.</summary>
partial class CharacterEntity
{
    const int FaintQuarters = 48;

    /// <summary>Stories come first; then who is hostile.</summary>
    public override void MeetPlayer()
    {
        if (Character is not { IsJoinedSchool: false } character)
            return;
        FireEvent(EntityEvent.MeatPlayer, CharacterModel.Instance.LeaderChrID);
        if (ActiveAttack && State == EntityState.Normal && !TempValues.ContainsKey(EntityTempValue.TollPaid) && Info?.HaveProperty(EntityProperty.NoActiveAttack) != true)
            FallUponParty(character);
    }

    /// <summary>Falls and lies there for half a day. A story that makes him faint also wakes him.</summary>
    public void Faint(bool byTrigger)
    {
        State = EntityState.Comatose;
        Refresh();
        if (byTrigger)
            return;
        int later = TimeModel.Instance.TotalQuarters + FaintQuarters;
        SetTemporaryValue(EntityTempValue.WakeUpTime, later);
        TempValues.TryAdd(EntityTempValue.BeHitTime, later);
        SetTemporaryValue(EntityTempValue.BeHitCount, TempValues.GetValueOrDefault(EntityTempValue.BeHitCount) + 1);
        if (IsBesideParty)
            Tell(Words(Info?.GetFaintDesc(), ConstText.ComatoseDesc, ConstText.AnimalComatoseDesc, ConstText.RobotFaintText));
        FireEvent(EntityEvent.Faint, CharacterModel.Instance.LeaderChrID);
    }

    /// <summary>Leaves remains with all that he had.</summary>
    public override void Die(bool killByPlayer)
    {
        if (MapEntityModel.Instance.IsLeaving(ID) || Character is null)
            return;
        State = EntityState.Dead;
        CheckToReset();
        foreach (var pool in Info?.ItemPools ?? [])
            if (pool.CreateWhenDie)
                pool.GenerateItem(GetBackpackList(false)!);
        MapModel.Instance.MoveEntity(LocationID, RegionID, MapEntityModel.Instance.CreateCorpseEntity(this));
        EventDispatcher.Broadcast(Events.Map.ShowEntity, ID, false);
        if (!killByPlayer)
            return;
        if (IsBesideParty)
            Tell(Words(Info?.GetDieDesc(), ConstText.DeathDesc, ConstText.AnimalDeathDesc, ConstText.RobotDeathText));
        FireEvent(EntityEvent.KilledByPlayer, CharacterModel.Instance.LeaderChrID);
    }

    string Words(string? own, string ofPeople, string ofAnimals, string ofRobots) => own is { Length: > 0 } ? own
        : LocalizationManager.Instance.GetText(Character?.Gender switch { GenderType.Animal => ofAnimals, GenderType.Robot => ofRobots, _ => ofPeople });
}
