namespace Songfeng.Game.Data;

public static partial class ConstText
{
    public const string AvailableHoleText = "878";
    public const string AvailableTimes = "9";
    public const string CollectedMartialExists = "316";
    public const string CollectedRecipeExists = "299";
    public const string CollectedSummaryExists = "306";
    public const string CollectMsg = "484";
    public const string ComposeFail = "724";
    public const string ComposeSuccess = "723";
    public const string DestroyItemConfirm = "520";
    public const string EquipBroken = "729";
    public const string EquipmentNotMatchGender = "691";
    public const string ItemGenderRequirement = "807";
    public const string KnowledgeNameText = "623";
    public const string MartialNameText = "575";
    public const string NoMatchInjury = "644";
    public const string NotEnoughLevelToUsePaper = "599";
    public const string NotNeedToUsePaper = "600";
    public const string PaperExp = "598";
    public const string PaperLevel = "566";
    public const string PaperNameText = "560";
    public const string ReadPaperMsg = "601";
    public const string RecipeNameText = "588";
    public const string RequiredLvli = "86";
    public const string UseCountUpToLimit = "348";
    public const string UseNotMatchGender = "266";
}
