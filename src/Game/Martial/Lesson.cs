namespace Songfeng.Game.Martial;

/// <summary>A member explains to others what he knows. It costs him nothing, and them potential.</summary>
public sealed class Lesson(Character teacher, KnowledgeSkillInfo knowledge)
{
    public const int MostPupils = 5;
    const int MostLevels = 10, LeastRank = 2;

    public static bool CanTeach(Character teacher, KnowledgeSkillInfo knowledge) =>
        teacher.IsJoinedSchool && knowledge.MaxTeachLevel > 0 && teacher.GetKnowledgeData(knowledge.ID)?.Rank >= LeastRank;

    /// <summary>Those about him who are awake and can still learn something from him.</summary>
    public List<int> GetPupils() =>
        [.. About().Where(id => id != teacher.ID && People.GetChrByID(id) is { Work: not null, IsSleeping: false, Potential: >= 1 } pupil
            && pupil.CanImproveKnowledgeSkill(knowledge.ID, needBook: false, showLog: false) && LevelsFor(pupil) > 0)];

    public void Teach(IEnumerable<int> pupils)
    {
        foreach (int id in pupils)
            if (People.GetChrByID(id) is { } pupil && pupil.ConsultKnowledge(knowledge.ID, LevelsFor(pupil)) is > 0 and var spent)
                RecordModel.Say(RecordType.System, "Consult.PupilLearned", pupil.Name, spent, knowledge.GetName(), pupil.GetKnowledgeLevel(knowledge.ID));
    }

    /// <summary>Nobody learns more than his teacher knows, or can tell.</summary>
    int LevelsFor(Character pupil) =>
        Math.Min(MostLevels, Math.Min(teacher.GetKnowledgeLevel(knowledge.ID), knowledge.MaxTeachLevel) - pupil.GetKnowledgeLevel(knowledge.ID));

    List<int> About() => teacher.IsInSchool ? People.GetDispatchableChrList(leaderForbid: false)
        : teacher.IsTraveling ? Map.DispatchedChrIDList
        : [];
}
