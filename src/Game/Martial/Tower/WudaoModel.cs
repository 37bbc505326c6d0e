namespace Songfeng.Game.Martial;

/// <summary>The tower that is climbed floor by floor. Each visit takes a key, and no floor is ever the same.</summary>
public sealed partial class WudaoModel : Model<WudaoModel, WudaoGameData, WudaoUserData>
{
    /// <summary>Every so many floors somebody keeps the stairs, and from there on one may begin the next time.</summary>
    const int FloorsPerBand = 5;

    public WudaoModel() => FileStem = "WudaoTower";

    /// <summary>The floor on which the party is, from 0; -1 while nobody is inside.</summary>
    public int CurrentStage => UserData.CurrentStage;

    public bool IsStageOn => CurrentStage >= 0;

    public int FinishedCountInCurrentStage => UserData.FinishedCountInCurrentStage;

    /// <summary>Everything grows from band to band: what one finds, and what it costs to be careless.</summary>
    int Band => CurrentStage / FloorsPerBand;
    public override void InitModel() => StoryEnd.Register(TopReached, (_, _) => FinishTower());

    public WudaoStageInfo GetStageInfo(int stage) => GameData.WudaoStageInfos[Math.Clamp(stage, 0, GameData.WudaoStageInfos.Count - 1)];

    public WudaoEnemyInfo GetEnemyInfo(int index) => GameData.WudaoEnemyInfos[index < 0 || index >= GameData.WudaoEnemyInfos.Count ? ^1 : index];

    string? GetWeaponID(int equipType, int level) => GameData.WeaponMap.GetValueOrDefault(equipType)?.ElementAtOrDefault(level);

    void GainPoints(int points)
    {
        UserData.Points += points;
        MeritStores.SetAccumulatePoint(GameData.PointID, points, ValueAlterMode.Increase, showMsg: true);
    }
}
