namespace Songfeng.Game.School;

/// <summary>Buildings and their construction.</summary>
public sealed partial class BuildingModel : ModelBase<BuildingModel>
{
    /// <summary>What a merit of a building is called: comfort, beauty, the speed of some work.</summary>
    public static string GetPropertyName(string property) => LocalizationManager.Instance.GetText("Building" + property);
}
