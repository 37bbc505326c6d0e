namespace Songfeng.Game.Data;

public static partial class ConstText
{
    public const string AbsorbDamage = "50075";
    public const string ArmorBrokenFloatingMsg = "328";
    public const string AvoidForceDamage = "50068";
    public const string AvoidPhysicalDamage = "50067";
    public static readonly string[] BattleForceDamage = ["50028", "50029", "50030", "50031", "50032"];
    public static readonly string[] BattleForceDefence = ["50033", "50034", "50035"];
    public static readonly string[] BattleHiddenForceDefence = ["50060", "50061"];
    public const string BattleLostMPText = "50076";
    public const string BattleLostSPText = "50078";
    public const string CriticalFloatingText = "50012";
    public const string CriticalText = "50009";
    public static readonly string[] DamageTexts = ["50066", "50069", "50070", "50071", "50072", "50080", "50081"];
    public const string EquipmentBroken = "308";
    public const string EscapeFailed = "268";
    public const string EscapeNoExit = "269";
    public const string GainHPText = "50013";
    public const string GainMPText = "50014";
    public const string HealMPText = "50050";
    public const string HealText = "50003";
    public const string HiddenConsumed = "309";
    public const string HiddenUseOutFloatingMsg = "325";
    public const string InnerDamageToo = "Battle.InnerToo";
    public const string NoneDamageText = "50010";
    public const string PunchName = "1020";
    public const string PurgeBuffText = "50074";
    public const string PurgeDebuffText = "50073";
    public const string StealBuffText = "50077";
    public const string WeaponBrokenFloatingMsg = "327";
}
