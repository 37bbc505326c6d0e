namespace Songfeng.Game.Script;

[Flags]
public enum ModifierFlags
{
    Stackable = 2,
    IsBuff = 4,

    /// <summary>Its time is counted in the turns of a fight.</summary>
    UseInBattle = 16,
    AllowDifferentCaster = 32,
    DurationStack = 64,

    /// <summary>It comes from a skill in use and stays as long as that.</summary>
    MartialActive = 128,
    HideInBattle = 256,
    Purgeable = 512,
    Poison = 4096,
    CannotAvoid = 8192,
    RemoveOnCasterDie = 16384,
}

/// <summary>What somebody can or cannot do while a state lasts.</summary>
[Flags]
public enum ModifierState
{
    Disarm = 1, Silenced = 2, CannotDodge = 4, CannotParry = 8, Invulnerable = 16, IgnoreDefence = 32, AvoidCrit = 64, CannotCounter = 128,
    BurstSeam = 256, CannotForceResist = 512, Stop = 1024, AvoidCounter = 2048, BalanceDamage = 4096, AvoidPhysicalDamage = 8192,
    AvoidForceDamage = 16384, Taunt = 32768, Undead = 65536, CannotCrit = 131072, AvoidDebuff = 262144, AvoidBuff = 524288,
    NotGainSP = 1048576, AvoidPoison = 2097152, MustEscape = 4194304,

    /// <summary>No inner force dissolves his hits.</summary>
    Toujin = 8388608,

    CannotMove = 16777216, InfiniteCounterDistance = 33554432, AvoidDamageReturn = 67108864,
}

/// <summary>A kind of state: a mood, a blessing, an ache.</summary>
public sealed class ModifierInfo : TableEntry
{
    public string TextureName = "";
    public List<AdditionalProperty> Properties = [];
    public ModifierFlags Flags;
    public ModifierState ContainState;
    [Names("ModifierInfoID")]
    public List<string> AvoidModifierList = [];

    /// <summary>How often it adds up, and what each further time adds.</summary>
    public int MaxStack = 1;
    public float StackRatio;

    /// <summary>The higher acts first.</summary>
    public int Priority;

    /// <summary>The number of fights that it outlasts.</summary>
    public int EffectCount;

    /// <summary>What it does by itself in a fight, at each turn, and whenever its owner strikes or is struck.</summary>
    public List<EffectOverTime>? EffectOverTimes;
    public List<AttackEffect>? AttackEffectList;
    public List<DefenceEffect>? DefenceEffectList;

    /// <summary>How many of its stacks every blow takes that hurts; -1 is all.</summary>
    public int DamageRemoveCount;

    /// <summary>What comes about when this happens to somebody through it; the texts of each stand under the same word.</summary>
    public Dictionary<StateEvent, Trigger>? TriggerMap;

    /// <summary>Of a group only the highest level stays.</summary>
    public string? GroupID;
    public int GroupLevel;

    /// <summary>The name as it stands out in a sentence.</summary>
    public string GetColorName() => $"<color=#ff00a5>{GetName()}</color>";

    public bool HasFlag(ModifierFlags flag) => (Flags & flag) == flag;

    public bool HasState(ModifierState modifierState) => (ContainState & modifierState) == modifierState;

    /// <summary>Behind the line that has just told that somebody feels it, unless the player has read it this week.</summary>
    public void TellWhatItDoes()
    {
        if (Talks.TryHear("does " + ID))
            RecordModel.Gain("State.Does", string.Join('，', Properties.Select(static property => property.GetDetail())));
    }

    /// <summary>What it does and for how long, as a thing that gives it tells.</summary>
    public string GetPropertyDesc(string desc, int duration) => string.Join('\n', Properties
        .Where(property => property.Value.Type == VariableValueType.Value)
        .Select(property => property.GetDetail())
        .Prepend(desc)
        .Prepend(HasFlag(ModifierFlags.UseInBattle) ? Texts.GetText("State.ForOneFight")
            : duration < 1 ? Texts.GetText("State.WhenUsed")
            : Texts.FormatTextID("GainsForTime", duration))
        .Where(line => line.Length > 0));
}
