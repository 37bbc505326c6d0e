namespace Songfeng.Game.School;

/// <summary>Where members practise: each the skill that he has chosen, or the next one that he can get better at.</summary>
public sealed partial class TrainingRoomModel : ModelBase<TrainingRoomModel>, IBuildingModel
{
    const int Places = 8;

    /// <summary>So many minutes are one round.</summary>
    const float Round = 3;

    public override void InitModel()
    {
        BuildingModel.Instance.AddModel(BuildingType.TrainingRoom, this);
        ScheduleModel.Instance.AddHandler(new(DispatchType.Train) { FindPlace = FindRoom, Work = Train });
    }

    public int GetMaxWorkerCount(int buildingID) => Places;

    public string GetDispatchName(int buildingID, int chrID)
    {
        if (SchoolModel.Instance.GetWorkData(chrID)?.Dispatch != DispatchType.Train)
            return CharacterModel.Instance.GetDispatchingNameByChrID(chrID);
        var skill = MartialSkillModel.Instance.GetSkillInfoByID(CharacterModel.Instance.GetChrByID(chrID)?.playerData?.mTrainingMartialID);
        return skill is null ? LocalizationManager.Instance.GetText("40340") : LocalizationManager.Instance.FormatTextID("40339", skill.GetName());
    }

    static int? FindRoom(Character member)
    {
        foreach (var room in BuildingModel.Instance.GetFinished(BuildingType.TrainingRoom))
            if (BuildingModel.Instance.HasPlace(room.ID, member) && Choose(member))
                return room.ID;
        return null;
    }

    static bool Choose(Character member)
    {
        if (member.playerData?.mTrainingMartialID is not { } chosen || !member.CanImproveMartialSkill(chosen, false))
            member.SetTrainingMartialID(member.GetNextTrainMartialID());
        return member.playerData?.mTrainingMartialID is not null;
    }

    static float Train(Character member, float speed)
    {
        float done = member.Work!.Progress + 1 / Round;
        if (done < .999f)
            return done;
        member.Practice(Round);
        return 0;
    }
}
