namespace Songfeng.Game.World;

/// <summary>How somebody on the land faints and dies.</summary>
partial class CharacterEntity
{
    const int FaintQuarters = 48;

    /// <summary>Falls and lies there for half a day. A story that makes him faint also wakes him.</summary>
    public void Faint(bool byTrigger)
    {
        State = EntityState.Comatose;
        Refresh();
        if (byTrigger)
            return;
        int later = Time.TotalQuarters + FaintQuarters;
        SetTemporaryValue(EntityTempValue.WakeUpTime, later);
        TempValues.TryAdd(EntityTempValue.BeHitTime, later);
        SetTemporaryValue(EntityTempValue.BeHitCount, TempValues.GetValueOrDefault(EntityTempValue.BeHitCount) + 1);
        if (IsBesideParty)
            Tell(Words(Info?.GetFaintDesc(), "Faint.Human", "Faint.Animal", "Faint.Machine"));
        FireEvent(EntityEvent.Faint, People.LeaderChrID);
    }

    /// <summary>Leaves remains with all that he had.</summary>
    public override void Die(bool killByPlayer)
    {
        if (Entities.IsLeaving(ID) || Character is null)
            return;
        State = EntityState.Dead;
        CheckToReset();
        foreach (var pool in Info?.ItemPools ?? [])
            if (pool.CreateWhenDie)
                pool.GenerateItem(GetBackpackList()!);
        Map.MoveEntity(LocationID, RegionID, Entities.CreateCorpseEntity(this));
        EventDispatcher.Broadcast(Events.Map.ShowEntity, ID, false);
        if (killByPlayer)
        {
            if (IsBesideParty)
                Tell(Words(Info?.GetDieDesc(), "Death.Human", "Death.Animal", "Death.Machine"));
            if (Character.IsHuman)
                WeighOnParty(JudgeDeath(Character.GetCurrentValue(CharacterPropertyType.Moral)));
            FireEvent(EntityEvent.KilledByPlayer, People.LeaderChrID);
            Challenges.Shame(this, People.GetLeader(), "Challenge.Killed");
        }
        Bounties.CheckBounty(this);
        EventDispatcher.Broadcast(Events.MapEntity.Died, this);
    }

    /// <summary>Whoever rids the world of a villain is the better for it, and the worse for a good man's death.</summary>
    static int JudgeDeath(int moral) => moral switch
    {
        0 => 0,
        < -60 => (-moral - 60) / 20 + 5,
        < -30 => (-moral - 30) / 15 + 3,
        <= -10 => -moral / 10,
        < 0 => 1,
        < 10 => -1,
        <= 60 => -moral / 10,
        _ => (60 - moral) / 20 - 5,
    };

    static void WeighOnParty(int change)
    {
        if (change == 0)
            return;
        var party = Map.Party.ToList();
        foreach (var member in party)
            member.ChangeStatRawValue(CharacterPropertyType.Moral, change);
        if (party is [var alone])
            RecordModel.Gain(change > 0 ? "Moral.OneRises" : "Moral.OneFalls", alone.Name, Math.Abs(change));
        else
            RecordModel.Gain(change > 0 ? "Moral.AllRise" : "Moral.AllFall", Math.Abs(change));
    }

    /// <summary>Those of one kind who fall together have a line each, if their author has written several.</summary>
    string Words(string? own, string ofPeople, string ofAnimals, string ofRobots) => own is { Length: > 0 } ? Texts.GetNext(own, own.Split('\n'))
        : Texts.FormatNextLine(Character?.Gender switch { GenderType.Animal => ofAnimals, GenderType.Robot => ofRobots, _ => ofPeople });
}
