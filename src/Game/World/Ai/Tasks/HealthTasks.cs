namespace Songfeng.Game.World;

/// <summary>Wounds, illnesses and poisons.</summary>
static class HealthTasks
{
    public static void Add(BehaviourTasks<Mind> tasks)
    {
        tasks.Add("TakeMedicine", TakeMedicine);
        tasks.Add("NeedsTreatment", static me => me.AIChr.NeedTreat());
        tasks.Add("Heal", Heal);
    }

    /// <summary>It treats something that he has.</summary>
    public static bool Helps(Character who, ItemInfo medicine)
    {
        foreach (var treatable in medicine.TreatableInjuries?.InjuryList ?? [])
            if (who.InjuryMap.ContainsKey(treatable.InjuryID))
                return true;
        return medicine.TreatablePoison is not null && who.PoisonList.Count > 0;
    }

    static bool TakeMedicine(Mind me) =>
        (me.AIChr.InjuryMap.Count > 0 || me.AIChr.PoisonList.Count > 0) && MealTasks.UseUp(me, static (me, kind) => Helps(me.AIChr, kind), "Lives.Medicine");

    /// <summary>By whoever there is for it; the doctors of his own people are better, and free. Whoever can't pay goes as he came.</summary>
    static bool Heal(Mind me)
    {
        const int ownDoctor = 500, least = 200, most = 301;
        bool isAtHome = PlaceTasks.IsAtHome(me);
        int fee = isAtHome ? 0 : Injuries.GameData.SeeDoctorCost;
        if (!me.AIChr.NeedTreat() || me.AIEntity.GetMoney() < fee)
            return false;
        int effect = Clinics.CalcTreatEffect(isAtHome ? ownDoctor : GameRandom.Range(least, most), Clinics.GameData.MedicineEffectValueMap.GetAt(0).Key);
        me.AIChr.BeTreated(effect, left: .5f);
        me.AIEntity.CostMoney(fee);
        me.RememberHere(Memories.SawDoctor);
        return true;
    }
}
