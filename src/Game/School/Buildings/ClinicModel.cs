namespace Songfeng.Game.School;

public sealed class ClinicGameData
{
    /// <summary>By how bad a hurt is.</summary>
    public List<float> RecoverFactor = [];
    [Names("Text")]
    public List<int> InjuryLevelTextList = [];

    /// <summary>By how far its treatment is.</summary>
    [Names("Text")]
    public List<int> InjuryStatusTextList = [];
}

/// <summary>Where hurts and poisons are treated.</summary>
public sealed partial class ClinicModel : ModelBase<ClinicModel>
{
    public ClinicGameData GameData { get; private set; } = new();

    public override void LoadGameData() => DataManager.Instance.LoadGame<ClinicGameData>(mName, table => GameData = table);
}
