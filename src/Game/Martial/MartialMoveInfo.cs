namespace Songfeng.Game.Martial;

/// <summary>A move of a skill.</summary>
public sealed partial class MartialMoveInfo
{
    public int ID;

    /// <summary>The skill that it belongs to, and what scripts call it: "qinglan-sword/3".</summary>
    public string SkillID { get; private set; } = "";
    public string Path { get; private set; } = "";

    public MartialSkillType SkillType;
    public MartialMoveType MovesType;
    public MoveEffectType MoveEffectType = MoveEffectType.Common;

    /// <summary>How many bottlenecks lie before it.</summary>
    public int RequiredChoke;

    /// <summary>Which hurt it leaves.</summary>
    public int DamageType;
    public Dictionary<MartialMoveProperty, int> Properties = [];
    public PerformInfo? PerformInfo;

    /// <summary>Where it strikes; anywhere if empty.</summary>
    public List<int> BodyParts = [];

    /// <summary>What makes it strong in the hands of one and weak in those of another.</summary>
    public CharacterPropertyType ImpactProperty = CharacterPropertyType.None;

    /// <summary>Higher ones are chosen first, negative ones never.</summary>
    public int Priority;

    /// <summary>Moves that follow at once.</summary>
    public List<int>? SubMoveList;
    public bool HideInBattle, UseOnce, HideDetail;

    /// <summary>
    /// What is seen and heard where its name tells of it: a movement of people in a fight, what flies or flashes where it lands,
    /// and the sound of it. Where nothing is said, it is struck as all with this weapon.
    /// </summary>
    public string? Movement, Flash, Sound;

    public int GetProperty(MartialMoveProperty property) => Properties.GetValueOrDefault(property);

    public bool CheckEffectType(MoveEffectType flags) => (MoveEffectType & flags) == flags;

    public bool IsDamageMove => (MoveEffectType & (MoveEffectType.Common | MoveEffectType.Special)) != 0;

    internal void BelongTo(string skillID)
    {
        SkillID = skillID;
        Path = $"{skillID}/{ID}";
    }

    /// <summary>The state that a passive move gives after so many bottlenecks: that of the highest one reached.</summary>
    public string GetPassiveModifierID(int chokePoint)
    {
        string id = "";
        int highest = -1;
        foreach (var given in PerformInfo?.PerformModifiers ?? [])
            if (given.ChokeRequirement > highest && given.ChokeRequirement <= chokePoint)
            {
                id = given.ModifierID;
                highest = given.ChokeRequirement;
            }
        return id;
    }
}
