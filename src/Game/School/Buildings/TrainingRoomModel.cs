namespace Songfeng.Game.School;

public sealed class TrainingRoomUserData
{
    /// <summary>The martial arts about which somebody wrote down what one has to mind.</summary>
    public HashSet<string> CollectedSummaryMap = [];
}

/// <summary>Where members practise: each the skill that he has chosen, or the next one that he can get better at.</summary>
public sealed class TrainingRoomModel : Model<TrainingRoomModel, TrainingRoomUserData>, IBuildingModel
{
    /// <summary>So many minutes are one round.</summary>
    const int Round = 3;
    const float WithSummary = 2;

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.TrainingRoom, this);
        Schedules.AddHandler(new(DispatchType.Train) { FindPlace = FindRoom, Work = Train });
    }

    public bool HasCollectSummary(string? martialID) => martialID is not null && UserData.CollectedSummaryMap.Contains(martialID);

    /// <summary>False when the school has it.</summary>
    public bool CollectSummary(string martialID) => UserData.CollectedSummaryMap.Add(martialID);

    /// <summary>Who practises with it at hand gets on faster, wherever he is.</summary>
    public float GetSummaryFactor(string martialID) => HasCollectSummary(martialID) ? WithSummary : 1;

    /// <summary>Under the open sky there is room for everybody.</summary>
    public int GetMaxWorkerCount(int buildingID) => int.MaxValue;

    public bool KeepsLog => false;

    public string GetDispatchName(int buildingID, int chrID)
    {
        if (OwnSchool.GetWorkData(chrID)?.Dispatch != DispatchType.Train)
            return People.GetDispatchingNameByChrID(chrID);
        var skill = Skills.GetSkillInfoByID(People.GetChrByID(chrID)?.PlayerData?.TrainingMartialID);
        return skill is null ? Texts.GetText("Idle.NoSkill") : skill.GetColorName();
    }

    static int? FindRoom(Character member) =>
        !member.IsHungry && Buildings.FindPlace(BuildingType.TrainingRoom, member) is { } room && Choose(member) ? room : null;

    static bool Choose(Character member)
    {
        if (member.PlayerData?.TrainingMartialID is not { } chosen || !member.CanImproveMartialSkill(chosen))
            member.SetTrainingMartialID(member.GetNextTrainMartialID());
        return member.PlayerData?.TrainingMartialID is not null;
    }

    /// <summary>The bar tells how near the next level is.</summary>
    static float Train(Character member, float speed)
    {
        if (Time.TotalMinutes % Round == 0)
            member.Practice(Round);
        return member.GetMartialSkillDataByID(member.PlayerData?.TrainingMartialID)?.PartOfLevel ?? 0;
    }
}
