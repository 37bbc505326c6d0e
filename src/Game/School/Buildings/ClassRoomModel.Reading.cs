namespace Songfeng.Game.School;

/// <summary>Readers study what they have chosen, or the next thing of which the school has a book for them.</summary>
public sealed partial class ClassRoomModel
{
    /// <summary>So many minutes are one round.</summary>
    const int Round = 3;

    /// <summary>Quarters between two who read aloud.</summary>
    const int LeastPause = 3, MostPause = 6;

    static int? FindSeat(Character member)
    {
        foreach (var room in BuildingModel.Instance.GetFinished(BuildingType.ClassRoom))
            if (BuildingModel.Instance.HasPlace(room.ID, member) && ChooseSubject(member))
                return room.ID;
        return null;
    }

    static bool ChooseSubject(Character reader)
    {
        if (reader.CanImproveKnowledgeSkill(reader.playerData?.KnowledgeID, needBook: true, showLog: false))
            return true;
        if (reader.GetNextReadableKnowledgeID() is not { } next)
            return false;
        reader.SetLearningKnowledgeID(next);
        return true;
    }

    /// <summary>The bar tells how near the next level is.</summary>
    static float Read(Character member, float speed)
    {
        if (TimeModel.Instance.TotalMinutes % Round == 0)
            member.PracticeKnowledge(member.playerData?.KnowledgeID, Round, 1, needBook: true, setLearningKnowledgeID: true);
        return member.GetKnowledgeData(member.playerData?.KnowledgeID)?.PartOfLevel ?? 0;
    }

    /// <summary>Whoever stands in the room hears what the others read.</summary>
    void ReadAloud()
    {
        var rooms = BuildingModel.Instance.GetFinished(BuildingType.ClassRoom);
        if (rooms.Count == 0 || --mUserData.ReadingMsgInterval > 0)
            return;
        mUserData.ReadingMsgInterval = GameRandom.Range(LeastPause, MostPause + 1);
        foreach (var room in rooms)
        {
            if (!MapModel.Instance.IsPlayerPosition(room.MapID, room.RegionID))
                continue;
            var readers = CharacterModel.Instance.GetPlayerChrIDList().Select(CharacterModel.Instance.GetChrByID)
                .Where(member => member?.Work is { Dispatch: DispatchType.Reading } work && work.DispatchBuildingID == room.ID).ToList();
            if (readers.Count == 0)
                continue;
            var reader = readers[GameRandom.Range(0, readers.Count)]!;
            if (KnowledgeModel.Instance.GetKnowledgeInfoByID(reader.playerData?.KnowledgeID) is { } knowledge
                && knowledge.BookFor(reader.GetKnowledgeLevel(knowledge.ID)) is { ContentTexts: { Count: > 0 } lines } book)
                RecordModel.Instance.AddRecord(CustomColor.Teal, LocalizationManager.Instance.Format(
                    LocalizationManager.Instance.GetLines("Study.ReadsAloud").GetRandomValue()!, reader.Name,
                    knowledge.GetBookContent(book.InfoID, lines[GameRandom.Range(0, lines.Count)])));
        }
    }
}
