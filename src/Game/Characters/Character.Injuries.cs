/*
 * Keeps what ails a person and what it does to him: hurts lie in InjuryMap under their ID, while
 * PoisonList holds only the IDs of poisons that are looked up in Poisons. A hurt comes in through
 * AddInjury, shrinks through RecoverInjury or BeTreated and leaves through RemoveInjury; a poison
 * comes in through TakeDose and leaves through RemovePoisonByIndex. Whenever the progress of a
 * hurt changes here, its effect is updated right after, so that the two stay in step. Progress
 * that reaches zero removes nothing by itself: the caller has to do that.
 */
namespace Songfeng.Game.Characters;

/// <summary>The wounds, illnesses and poisons of a person.</summary>
public sealed partial class Character
{
    /// <summary>
    /// The share of the progress that is left after a treatment: 50 becomes 37, as the fraction is
    /// cut off.
    /// </summary>
    const float LeftByDoctor = .75f;

    /// <summary>
    /// One entry for each kind of hurt, so a second blow of the same kind adds to the first. The
    /// order lets it be emptied by index.
    /// </summary>
    public OrderedDictionary<string, InjuryData> InjuryMap { get; } = [];

    /// <summary>
    /// An ID may have no poison behind it any more, so whoever walks the list has to expect null
    /// from Poisons.GetPoison.
    /// </summary>
    public List<int> PoisonList { get; private set; } = [];

    public InjuryData? GetInjuryData(string? injuryID) => string.IsNullOrEmpty(injuryID) ? null : InjuryMap.GetValueOrDefault(injuryID);

    /// <summary>A new hurt, or an old one that grows worse and has to be treated again.</summary>
    public void AddInjury(string injuryID, int progress)
    {
        // An unknown ID changes nothing at all.
        if (Injuries.GetInjuryInfoByID(injuryID) is not { } info)
            return;
        if (InjuryMap.TryGetValue(injuryID, out var injury))
        {
            // Back to untreated, since BeTreated passes over whatever has been treated already.
            if (injury.Status == InjuryStatus.Treated)
            {
                injury.Status = InjuryStatus.Untreated;
                injury.TreatEffect = 0;
            }
            // An old hurt only grows, up to MostProgress; the event, the state and the guide below
            // belong to new ones.
            injury.Progress = Math.Min(injury.Progress + progress, InjuryData.MostProgress);
            injury.UpdateEffect(this);
            return;
        }
        IsSteady = false;
        InjuryMap.Add(injuryID, injury = new() { ID = injuryID, Progress = Math.Min(progress, InjuryData.MostProgress) });
        injury.UpdateEffect(this);
        EventDispatcher.Broadcast(Events.Character.AddInjury, ID, injury);
        // Strangers carry the hurt and its effect, but neither the state nor the guide.
        if (!IsJoinedSchool)
            return;
        AddStaticModifier(info.StateKey);
        Guides.GuideLater(GuideType.Hurt);
    }

    /// <summary>
    /// Lessens a hurt but leaves it in the map even at 0. Whoever wants it gone calls RemoveInjury,
    /// as Treat does when the medicine covers all the progress.
    /// </summary>
    public void RecoverInjury(string injuryID, int progress)
    {
        if (!InjuryMap.TryGetValue(injuryID, out var injury))
            return;
        injury.Progress = Math.Max(0, injury.Progress - progress);
        injury.UpdateEffect(this);
    }

    public void RemoveInjury(string injuryID)
    {
        // Taken out of the map first, so that HasInjury no longer counts it when
        // LeaveStatesOfHurts asks.
        if (!InjuryMap.Remove(injuryID, out var injury))
            return;
        injury.RemoveEffect(this);
        EventDispatcher.Broadcast(Events.Character.RemoveInjury, ID, injuryID);
        LeaveStatesOfHurts();
        if (IsJoinedSchool && !OwnSchool.IsAnybodyHurt)
            Guides.NoLonger(GuideType.Hurt);
    }

    /// <summary>
    /// Vigour and the clinic's bonus for his work both go into the hurt's own reckoning; for
    /// poisons the bonus is multiplied in afterwards.
    /// </summary>
    public int GetInjuryRecoverSpeed(InjuryData injury) =>
        injury.GetRecoverSpeed(GetCurrentValue(CharacterPropertyType.Vigour), ClinicModel.GetRecoverBonus(Work));

    /// <summary>He has more than a scratch, and nobody has seen to it.</summary>
    public bool IsBadlyHurt => NeedTreat(leastLevel: 1);

    /// <param name="leastLevel">What is less bad, see <see cref="InjuryData.LevelOf"/>, doesn't count.</param>
    public bool NeedTreat(int leastLevel = 0)
    {
        // One untreated ailment of that level is enough. With the default of 0 the level hardly
        // sifts, while IsBadlyHurt asks for 1.
        foreach (var injury in InjuryMap.Values)
            if (injury.Status == InjuryStatus.Untreated && injury.GetLevel() >= leastLevel)
                return true;
        foreach (int id in PoisonList)
            if (Poisons.GetPoison(id) is { Status: InjuryStatus.Untreated } poison && poison.GetLevel() >= leastLevel)
                return true;
        return false;
    }

    /// <summary>All that he has, poison first.</summary>
    public string TellAilments() => string.Join('、', PoisonList.Select(Poisons.GetPoison).OfType<Poison>()
        .Select(static poison => InjuryData.Describe(poison.Effect?.GetName(), poison.Progress))
        .Concat(InjuryMap.Values.Select(static hurt => hurt.GetBrief())));

    /// <summary>How urgently he needs a doctor: before all others whoever dies without one, the soonest first.</summary>
    public int GetUrgency() => PoisonList.Min(static id => Poisons.GetPoison(id)?.QuartersLeft) is { } left ? int.MaxValue - left
        : InjuryMap.Values.Sum(static hurt => hurt.Progress) + PoisonList.Sum(static id => Poisons.GetPoison(id)?.Progress ?? 0);

    /// <summary>A doctor looks at all that nobody has looked at yet. Only a part of it is left at once, and that heals faster.</summary>
    public void BeTreated(int effect, float left = LeftByDoctor)
    {
        // A second visit does nothing to the same hurts, because they are marked as treated; only
        // AddInjury opens one again.
        foreach (var injury in InjuryMap.Values)
            if (injury.Status == InjuryStatus.Untreated)
            {
                injury.Status = InjuryStatus.Treated;
                injury.TreatEffect = effect;
                // Rounded down, so a progress of 1 becomes 0, and the hurt still stays in the map.
                injury.Progress = (int)(injury.Progress * left);
                injury.UpdateEffect(this);
            }
        foreach (int id in PoisonList)
            if (Poisons.GetPoison(id) is { Status: InjuryStatus.Untreated } poison)
            {
                poison.Status = InjuryStatus.Treated;
                poison.TreatEffect = effect;
                poison.Progress = (int)(poison.Progress * left);
                poison.UpdateEffectValue();
            }
    }

    public void ClearInjuries()
    {
        // Backwards, because each removal shifts what comes after it. Illnesses go too, unlike in
        // Recover.
        for (int i = InjuryMap.Count - 1; i >= 0; i--)
            RemoveInjury(InjuryMap.GetAt(i).Key);
    }

    /// <summary>Whole again. Illnesses remain.</summary>
    public void Recover(bool clearInjuryAndPoison, bool refreshEquipment)
    {
        if (clearInjuryAndPoison)
        {
            // A hurt without Info isn't known to be an illness, so it is removed as well.
            for (int i = InjuryMap.Count - 1; i >= 0; i--)
                if (InjuryMap.GetAt(i).Value.Info?.Type != InjuryType.Disease)
                    RemoveInjury(InjuryMap.GetAt(i).Key);
            for (int i = PoisonList.Count - 1; i >= 0; i--)
                RemovePoisonByIndex(i);
        }
        if (refreshEquipment && !IsJoinedSchool)
            RefreshEquipment(showMsg: false);
        // Filled last, so that the maximum is read after hurts, poisons and equipment have been
        // dealt with.
        FillPool(CharacterPropertyType.HP);
        FillPool(CharacterPropertyType.MP);
    }

    /// <summary>False if nothing can poison him.</summary>
    public bool AddPoison(int poisonerID, MixedPoison mixedPoison, float factor)
    {
        if (HasState(ModifierState.AvoidPoison))
            return false;
        // All doses find their place before any progress rises. If two of them go into the same
        // poison, it stands here twice and is increased twice.
        using var touched = ListPool<Poison>.Lend();
        foreach (var dose in mixedPoison.Effects)
            touched.Add(TakeDose(poisonerID, dose, mixedPoison.SkillLevel));
        foreach (var poison in touched)
            poison.IncreaseProgress(factor);
        return true;
    }

    /// <summary>
    /// A single effect, as from tasting something: it counts with skill level 0 and a factor of 1.
    /// </summary>
    public bool AddPoison(int poisonerID, PoisonEffectData effectData)
    {
        if (HasState(ModifierState.AvoidPoison))
            return false;
        TakeDose(poisonerID, effectData, 0).IncreaseProgress(1);
        return true;
    }

    public void RemovePoisonByIndex(int index)
    {
        // As an unsigned number, -1 is larger than any count, so this one test also catches
        // negative indexes. RemovePoisonByID relies on it when IndexOf finds nothing.
        if ((uint)index >= PoisonList.Count)
            return;
        int id = PoisonList[index];
        // Out of the list before the lookup, so that an ID without a poison disappears too.
        PoisonList.RemoveAt(index);
        if (Poisons.GetPoison(id) is not { } poison)
            return;
        // The effect is taken back while the poison is still registered; only then does Poisons
        // drop it.
        poison.RemoveEffect();
        Poisons.RemovePoison(id);
        EventDispatcher.Broadcast(Events.Character.RemovePoison, ID, id);
    }

    public void RemovePoisonByID(int poisonID) => RemovePoisonByIndex(PoisonList.IndexOf(poisonID));

    public float GetPoisonRecoverSpeed(Poison poison) =>
        poison.GetRecoverSpeed(GetCurrentValue(CharacterPropertyType.Vigour)) * ClinicModel.GetRecoverBonus(Work);

    /// <summary>True when it is cured.</summary>
    public bool RecoverPoison(Poison poison, int progress)
    {
        // Below 1 it counts as cured, but it is neither removed nor updated here: the caller must
        // do the removing when he gets true. From 5, a progress of 4 leaves 1 and it goes on.
        poison.Progress -= progress;
        if (poison.Progress < 1)
            return true;
        poison.UpdateEffectValue();
        return false;
    }

    /// <summary>
    /// Works out all hurts anew. The effect values have to be cleared before UpdateEffect, so that
    /// it doesn't build on those held until now.
    /// </summary>
    internal void ApplyAllInjuries()
    {
        foreach (var injury in InjuryMap.Values)
        {
            injury.ClearEffectValues();
            injury.UpdateEffect(this);
        }
    }

    /// <summary>
    /// Applies each poison again and drops IDs that lead nowhere; backwards, so that RemoveAt
    /// doesn't make it skip one.
    /// </summary>
    internal void ApplyAllPoisons()
    {
        for (int i = PoisonList.Count - 1; i >= 0; i--)
            if (Poisons.GetPoison(PoisonList[i]) is { } poison)
                poison.ApplyEffectProperty(this);
            else
                PoisonList.RemoveAt(i);
    }

    /// <summary>
    /// Sets the current value to the maximum of this moment; without such a stat nothing happens.
    /// </summary>
    internal void FillPool(CharacterPropertyType property) => GetStat(property)?.SetCurrentRawValue(GetMaxValue(property));

    /// <summary>The part of a poison that his body doesn't keep off.</summary>
    internal float PoisonSuffered => 1 - .001f * GetCurrentValue(CharacterPropertyType.PoisonResist);

    /// <summary>A dose of what is in the body already makes that stronger or weaker; else it is a poison of its own.</summary>
    Poison TakeDose(int poisonerID, PoisonEffectData dose, int skillLevel)
    {
        // The first poison that takes the dose in wins. There is then no new entry and no event,
        // and the caller raises the progress of the old one.
        foreach (int id in PoisonList)
            if (Poisons.GetPoison(id) is { } known && known.TryCoverPoison(dose, skillLevel))
                return known;
        var poison = Poisons.GeneratePoison(dose.EffectID);
        IsSteady = false;
        PoisonList.Add(poison.ID);
        poison.PowerFactor = dose.Factor;
        poison.SkillLevel = skillLevel;
        poison.PoisonerID = poisonerID;
        poison.TargetID = ID;
        // His resistance at this moment counts: 300 lets 1 - .3 = .7 of it through.
        poison.EffectFactor = PoisonSuffered;
        // Sent once the poison's fields are filled in, but before the caller has raised its
        // progress.
        EventDispatcher.Broadcast(Events.Character.AddPoison, ID, poison);
        return poison;
    }

    /// <summary>Whoever has no wound left isn't wounded, nor ill without an illness.</summary>
    void LeaveStatesOfHurts()
    {
        // The state lasts as long as another hurt of the same type is left, so one healed wound of
        // two changes nothing.
        if (!HasInjury(InjuryType.Injury))
            RemoveStaticModifier(IDs.Injured);
        if (!HasInjury(InjuryType.Disease))
            RemoveStaticModifier(IDs.Ill);
    }

    /// <summary>
    /// Goes by the type in Info, whatever the progress; poisons don't count.
    /// </summary>
    internal bool HasInjury(InjuryType type)
    {
        foreach (var injury in InjuryMap.Values)
            if (injury.Info?.Type == type)
                return true;
        return false;
    }
}
