namespace Songfeng.Game.School;

/// <summary>
/// The forge. Time stands while somebody plays it, so nothing here goes on by itself: the player chooses a smith, a weapon
/// and how much coal, lights the fire, and then each blow counts.
/// </summary>
public sealed partial class SmithyModel : Model<SmithyModel, SmithyGameData, SmithyUserData>, IBuildingModel
{
    const float LearntFromFailure = .05f, LearntFromValue = 44;

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.Smithy, this);
        EventDispatcher.AddListener(Events.GameUpdate, () =>
        {
            if (UserData.Interrupted is not { } smithy)
                return;
            UserData.Interrupted = null;
            GlobalManager.Panels.Open(Panel.Forge, smithy);
        });
    }

    /// <summary>A forging that was saved goes on where it was; one of a weapon that nobody knows any more can't.</summary>
    public override void AfterLoadUserData()
    {
        foreach (var smithy in UserData.SmithyDataMap.Values)
        {
            if (smithy.Smith?.Work is null)
                OnDiscipleQuitSchool(smithy.ChrID);
            if (smithy is { RecipeID: not null, Product: null })
                Leave(smithy);
        }
        UserData.Interrupted = UserData.SmithyDataMap.Values.FirstOrDefault(static smithy => smithy.Fired);
    }

    /// <summary>Of a finished smithy.</summary>
    public SmithyData GetSmithyData(int buildingID)
    {
        if (!UserData.SmithyDataMap.TryGetValue(buildingID, out var smithy))
            UserData.SmithyDataMap.Add(buildingID, smithy = new() { ID = buildingID });
        return smithy;
    }

    /// <summary>False, and the player is told, for who thinks himself too good for it.</summary>
    public bool ScheduleChr(SmithyData smithy, int chrID)
    {
        if (People.GetChrByID(chrID) is not { } smith)
            return false;
        if (!smith.CanWork(DispatchType.Smith))
        {
            GlobalManager.Panels.Tell(Texts.FormatTextID("Smithy.Unskilled", smith.Name));
            return false;
        }
        smithy.ChrID = chrID;
        return true;
    }

    /// <summary>The leader takes over what lies in the fire.</summary>
    public void OnDiscipleQuitSchool(int chrID)
    {
        foreach (var smithy in UserData.SmithyDataMap.Values)
            if (smithy.ChrID == chrID)
                smithy.ChrID = smithy.Fired ? People.LeaderChrID : SmithyData.Nobody;
    }

    /// <summary>Everybody goes home, and coal that was not lit goes back into store.</summary>
    public void Leave(SmithyData smithy)
    {
        if (!smithy.Fired)
            Items.CreateItemInInventory(Mines.GameData.CoalInfoID, GetCoal(smithy), 0, showLog: false);
        smithy.ChrID = SmithyData.Nobody;
        smithy.Reset();
    }

    /// <summary>With a full furnace and the bellows.</summary>
    public float HottestTemperature => GameData.CoalTemperature * GameData.MaxCoal * GameData.MaxTemperatureRatio;

    /// <summary>Pieces of coal in the furnace.</summary>
    public int GetCoal(SmithyData smithy) => smithy.BaseTemperature / GameData.CoalTemperature;

    public static int GetLevel(Character? smith) =>
        smith?.GetKnowledgeLevel(People.GetDispatchInfo(DispatchType.Smith).RequiredKnowledge) ?? 0;

    static T ByLevel<T>(List<T> table, Character? smith) => table[Math.Min(GetLevel(smith) / KnowledgeSkillData.LevelsPerStep, table.Count - 1)];
}
