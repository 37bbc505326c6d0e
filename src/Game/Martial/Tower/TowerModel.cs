namespace Songfeng.Game.Martial;

/// <summary>The tower that is climbed floor by floor. Each visit takes a key, and no floor is ever the same.</summary>
public sealed partial class TowerModel : Model<TowerModel, TowerGameData, TowerUserData>
{
    /// <summary>Every so many floors somebody keeps the stairs, and from there on one may begin the next time.</summary>
    const int FloorsPerBand = 5;

    /// <summary>The floor on which the party is, from 0; -1 while nobody is inside.</summary>
    public int CurrentStage => UserData.CurrentStage;

    public bool IsStageOn => CurrentStage >= 0;

    public int FinishedCountInCurrentStage => UserData.FinishedCountInCurrentStage;

    /// <summary>Everything grows from band to band: what one finds, and what it costs to be careless.</summary>
    int Band => CurrentStage / FloorsPerBand;
    public override void InitModel() => StoryEnd.Register(TopReached, (_, _) => FinishTower());

    public TowerStageInfo GetStageInfo(int stage) => GameData.TowerStageInfos[Math.Clamp(stage, 0, GameData.TowerStageInfos.Count - 1)];

    public TowerEnemyInfo GetEnemyInfo(int index) => GameData.TowerEnemyInfos[index < 0 || index >= GameData.TowerEnemyInfos.Count ? ^1 : index];

    string? GetWeaponID(int equipType, int level) => GameData.WeaponMap.GetValueOrDefault(equipType)?.ElementAtOrDefault(level);

    void GainPoints(int points)
    {
        UserData.Points += points;
        PointStores.SetAccumulatePoint(GameData.PointID, points, ValueAlterMode.Increase, showMsg: true);
    }
}
