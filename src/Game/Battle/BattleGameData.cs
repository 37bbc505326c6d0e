namespace Songfeng.Game.Battle;

/// <summary>What everybody can do in a fight, whatever he has learned.</summary>
public enum CommonBattleActionType
{
    Rest = 0,
    ChangeWeapon = 1,
    Surrender = 2,
    Escape = 3,
    Wait = 4,
}

public sealed class CommonBattleAction
{
    public CommonBattleActionType Type;

    /// <summary>Its name, and the sentence that tells that it is done.</summary>
    public string NameID = "", DescID = "";

    /// <summary>In turns.</summary>
    public int Cooldown;
}

/// <summary>What a way to strike does to whom it meets.</summary>
public sealed class MoveDamageTypeInfo
{
    /// <summary>Without one it leaves no wound.</summary>
    [Names("InjuryID")]
    public string? InjuryID;

    /// <summary>What comes of it instead with a weapon that has no edge; 0 if that makes no difference.</summary>
    public int Blunt;

    /// <summary>How it is told, by the part of his life that it took, the smallest first.</summary>
    public List<HurtDesc> DescList = [];
}

/// <summary>Holds below the key.</summary>
public sealed class HurtDesc
{
    public float Key;
    [Names("Text")]
    public string Value = "";
}

/// <summary>How somebody looks who has so many percent of his life, or more.</summary>
public sealed class DamageStatusInfo
{
    public int Value;

    /// <summary>What tells it of people and of beasts, in as many ways as there are lines.</summary>
    [Names("Text")]
    public string DescID = "", BeastDescID = "";
}

/// <summary>An order in which a side can fight.</summary>
public sealed class Formation
{
    /// <summary>What each of them feels, as many times as there are of them.</summary>
    [Names("ModifierInfoID")]
    public string ModifierID = "";
    public int MinChrCount;
}

public sealed class BattleGameData
{
    /// <summary>What rises over somebody who has avoided a blow.</summary>
    [Names("Text")]
    public string ParryTextID = "", DodgeTextID = "", ForceResistTextID = "";
    public int SPMax;

    /// <summary>How many the player can send into a fight.</summary>
    public int TeamMemberMaxCount = 1;
    public Dictionary<int, MoveDamageTypeInfo> MoveDamageTypeInfoMap = [];

    /// <summary>The healthiest first.</summary>
    public List<DamageStatusInfo> DamageStatusInfoList = [];

    public Dictionary<string, Formation> FormationMap = [];

    /// <summary>By type.</summary>
    public List<CommonBattleAction> CommonBattleActions = [];

    /// <summary>How a blow is parried, with a weapon or bare hands, and how one that was thrown.</summary>
    [Names("Text")]
    public List<string> WeaponParryMsg = [], UnarmedParryMsg = [], WeaponParryHiddenMsg = [], UnarmedParryHiddenMsg = [];

    /// <summary>How beasts and wooden men stop either.</summary>
    [Names("Text")]
    public List<string> BeastParryMsg = [];
    [Names("Text")]
    public List<string> DodgeMsg = [];
}
