using System.Text.Json.Serialization;

namespace Songfeng.Game.Characters;

/// <summary>A poison in somebody's body.</summary>
public sealed record Poison
{
    PoisonEffect? effect;

    public int ID { get; init; }
    public string EffectID { get; init; } = "";

    /// <summary>How strong the last dose was, and how much this body makes of it.</summary>
    public float PowerFactor { get; set; }
    public float EffectFactor { get; set; }
    public InjuryStatus Status { get; set; }
    public int TreatEffect { get; set; }
    public int Progress { get; set; }
    public int SkillLevel { get; set; }
    public int PoisonerID { get; set; }
    public int TargetID { get; set; }

    /// <summary>The quarter in which it acts next.</summary>
    public int UpdateQuarter { get; set; }

    /// <summary>What it takes at present.</summary>
    public int EffectValue { get; set; }

    /// <summary>The player has been told that it will soon be too late.</summary>
    public bool IsToldOf { get; set; }

    [JsonIgnore]
    public PoisonEffect? Effect => effect ??= Poisons.GetPoisonEffect(EffectID);

    Character? Target => People.GetChrByID(TargetID);

    public int GetLevel() => InjuryData.LevelOf(Progress);

    public string GetLevelText() => Texts.GetText($"Poison.Depth{GetLevel()}");

    public string GetStatusText() => Texts.GetText(Clinics.GameData.InjuryStatusTextList[(int)Status]);

    /// <summary>How long somebody lives with it whom nobody treats; null if it doesn't kill.</summary>
    [JsonIgnore]
    public int? QuartersLeft => Status == InjuryStatus.Untreated && Effect is { Deadly: true } kind && Target is { } target
        && GetGrowth(target, kind, SpreadByItself) is > 0 and var growth
            ? UpdateQuarter - Time.TotalQuarters + (InjuryData.MostProgress - 1 - Progress) / growth * Poisons.GameData.UpdateTime
            : null;

    float SpreadByItself => 1 + .002f * SkillLevel;

    /// <summary>Acts and spreads, now or at a moment of a fight. True when it is over: there is nobody or nothing left to act on.</summary>
    public bool TakeEffect(PoisonTriggerType moment = PoisonTriggerType.None)
    {
        var entity = Entities.GetEntityByChrID(TargetID);
        if (Target is not { } target || Effect is not { } kind || entity?.State == EntityState.Dead)
            return true;
        // What costs force must not set itself off again.
        if (moment != PoisonTriggerType.None && moment != kind.TriggerType
            || kind is { Type: PoisonEffectType.ReduceMP, TriggerType: PoisonTriggerType.OnCostMP })
            return false;
        Apply(target, kind, 1);
        var fighter = Fight.GetEntityByChrID(TargetID);
        string seen = Texts.FormatTextID("Poison.Acts", target.Name, kind.GetName(), kind.Words.GetText("EffectDesc"));
        if (fighter is not null)
            Fight.Tell(seen, fighter, fighter);
        else if (!target.IsJoinedSchool)
            Minds.GetMind(entity?.ID)?.TellLine(seen);
        if (fighter is not null)
            Harm(fighter, kind, (int)MathF.Ceiling(EffectValue * target.PoisonSuffered));
        Spread(target, kind, SpreadByItself);
        if (Progress < InjuryData.MostProgress || !kind.Deadly)
            return false;
        if (fighter is not null)
        {
            bool wasAlive = fighter.IsAlive;
            fighter.Die(Fight.GetEntityByChrID(PoisonerID), ignoreUndead: false);
            if (wasAlive && !fighter.IsAlive)
                Fight.Tell(kind.GetDeathDesc(target), fighter, fighter);
            return false;
        }
        PoisonModel.Kill(target, kind);
        return true;
    }

    /// <summary>Another dose. What was treated has to be treated again.</summary>
    public void IncreaseProgress(float factor)
    {
        if (Target is not { } target || Effect is not { } kind)
            return;
        Status = InjuryStatus.Untreated;
        TreatEffect = 0;
        IsToldOf = false;
        if (Spread(target, kind, (1 + .004f * SkillLevel) * 2 * factor))
            UpdateEffectValue();
    }

    public void UpdateEffectValue()
    {
        if (Target is { } target && Effect is { } kind)
            Apply(target, kind, target.PoisonSuffered);
    }

    /// <summary>From nothing, when all values of this body have been cleared: it may be the double of whoever has the poison.</summary>
    public void ApplyEffectProperty(Character body)
    {
        if (Effect is not { Type: PoisonEffectType.None } kind)
            return;
        EffectValue = 0;
        ChangeProperty(body, kind, updateRelateProperty: false);
    }

    public void RemoveEffect()
    {
        if (Target is { } target && Effect is { Type: PoisonEffectType.None } kind)
            CharacterStatUtility.SetProperty(target, kind.EffectProperty, EffectValue, SetPropertiesAction.UnUse, updateRelateProperty: true);
    }

    /// <summary>A dose of the same kind takes its place, even a weaker one.</summary>
    public bool TryCoverPoison(PoisonEffectData newEffectData, int skillLevel)
    {
        if (EffectID != newEffectData.EffectID || Effect is null)
            return false;
        SkillLevel = skillLevel;
        PowerFactor = newEffectData.Factor;
        return true;
    }

    public int GetRecoverSpeed(int vigour)
    {
        float speed = (1 - .001f * SkillLevel) * vigour * Clinics.GameData.RecoverFactor[GetLevel()];
        return (int)MathF.Ceiling(TreatEffect >= 1 ? speed * (1.5f + .01f * TreatEffect) : speed);
    }

    void Apply(Character target, PoisonEffect kind, float resistance)
    {
        if (kind.Type == PoisonEffectType.None)
            ChangeProperty(target, kind, updateRelateProperty: true);
        else
            EffectValue = (int)MathF.Ceiling(Strength(kind) * kind.BaseEffectValue * resistance);
    }

    void Harm(BattleEntity fighter, PoisonEffect kind, int value)
    {
        switch (kind.Type)
        {
            case PoisonEffectType.Damage:
                fighter.ReceiveDamage(Fight.GetEntityByChrID(PoisonerID), value, BattleDamageType.Poison, Poisons.GameData.PoisonInjuryID);
                break;
            case PoisonEffectType.ReduceMP:
                fighter.ReduceMP(value, showMsg: true);
                break;
            case PoisonEffectType.ReduceSP:
                fighter.ReduceSP(value);
                break;
        }
    }

    void ChangeProperty(Character target, PoisonEffect kind, bool updateRelateProperty)
    {
        int now = kind.CalcChange(Strength(kind), EffectFactor);
        CharacterStatUtility.SetProperty(target, kind.EffectProperty, now - EffectValue, SetPropertiesAction.Use, updateRelateProperty);
        EffectValue = now;
    }

    bool Spread(Character target, PoisonEffect kind, float factor)
    {
        int growth = Math.Clamp(GetGrowth(target, kind, factor), 0, InjuryData.MostProgress - Progress);
        Progress += growth;
        Fight.GetEntityByChrID(TargetID)?.RecordPoison(ID, growth);
        return growth > 0;
    }

    static int GetGrowth(Character target, PoisonEffect kind, float factor) => (int)MathF.Ceiling(target.PoisonSuffered * kind.AddProgress * factor);

    float Strength(PoisonEffect kind) => kind.CalcEnhanceFactor(SkillLevel, Progress) * PowerFactor;
}
