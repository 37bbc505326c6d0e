namespace Songfeng.Game.Characters;

/// <summary>What a season of practice has brought.</summary>
partial class CharacterModel
{
    const int MostTold = 3;

    /// <summary>From this rank on others learn from him.</summary>
    const int OutOfSchool = 5;

    /// <summary>
    /// The chronicle tells it of the leader, of whoever has gained most, and of one who has become a master of a higher rank; then all begin to
    /// count anew. Newcomers do so on their first day.
    /// </summary>
    void LookBack()
    {
        bool isOver = Time.GameDateTime.Days == 1;
        if (isOver)
        {
            TellGrowth("Growth.Leader", GetLeader());
            TellGrowth("Growth.Best", Pupils.MaxBy(static pupil => pupil.FindGrowth().Sum(static gain => gain.More)));
            if (Pupils.Where(static pupil => pupil.Rank >= OutOfSchool && pupil.PlayerData!.AtSeasonBegin is { Rank: var before } && before < pupil.Rank)
                .MaxBy(static pupil => pupil.Rank) is { } master)
                Records.AddRecordAfterwards(RecordType.School, Texts.FormatNextLine("Growth.Master", master.Name, Skills.GetSkillRankName(master.Rank)));
        }
        foreach (var member in Members)
            if (isOver || member.PlayerData!.AtSeasonBegin is null)
                member.PlayerData!.AtSeasonBegin = member.GetShape();
    }

    IEnumerable<Character> Pupils => Members.Where(static member => !member.IsLeader);

    static void TellGrowth(string textID, Character? who)
    {
        if (who?.FindGrowth().Take(MostTold).ToList() is { Count: > 0 } growth)
            Records.AddRecordAfterwards(RecordType.System, Texts.FormatNextLine(textID, Character.TellGrowth(growth), who.Name));
    }
}
