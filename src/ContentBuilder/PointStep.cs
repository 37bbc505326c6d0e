namespace Songfeng.ContentBuilder;

/// <summary>Checks that points can be split as their tables say: the game gives way where they can't, and nobody would notice.</summary>
static class PointStep
{
    public static void Run(Build build)
    {
        var school = OwnSchool.GameData;
        int talents = People.GameData.TalentPropertyList.Count;
        int[] parts = [talents, Knowledge.GameData.SchoolKnowledgeIDList.Count, (int)MartialSkillType.Count];
        for (int type = 0; type < school.PointInfoTable.Count; type++)
            for (int level = 0; level < school.PointInfoTable[type].Count; level++)
                Check(school.PointInfoTable[type][level], parts[type], "School", $"PointInfoTable[{type}][{level}]");
        foreach (var (name, set) in new[] { (nameof(school.LeaderPointsSet), school.LeaderPointsSet),
            (nameof(school.DisciplePointsSet), school.DisciplePointsSet) })
            for (int type = 0; type < set.Count; type++)
                Check(set[type], parts[type], "School", $"{name}[{type}]");
        foreach (var (id, person) in People.GetAllChrInfoMap())
            if (person.Preset is { RandomProperty: true, PropertyPoint: var points })
                Check(points, talents, "Character/ChrInfo", $"{id}.Preset.PropertyPoint");

        void Check(CharacterPointInfo points, int count, string table, string where)
        {
            if (points.Min * count > points.Amount || points.Max * count < points.Amount)
                build.AddProblem(table, where, $"{count} parts from {points.Min} to {points.Max} can't make up {points.Amount}");
        }
    }
}
