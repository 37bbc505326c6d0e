namespace Songfeng.Game.Battle;

/// <summary>A fight, from the first look to the last blow.</summary>
public sealed partial class BattleManager : SingletonComponent<BattleManager>
{
    const float FullGauge = 100;

    /// <summary>How much of his gauge somebody fills in a second; when it is full he acts.</summary>
    static float GaugeSpeed(Character character) => character.GetCurrentValue(CharacterPropertyType.AtkSpeed) / 34f + 100;
}
