namespace Songfeng.Game.School;

/// <summary>Readers study what they have chosen, or the next thing of which the school has a book for them.</summary>
public sealed partial class ClassRoomModel
{
    /// <summary>So many minutes are one round.</summary>
    const int Round = 3;

    /// <summary>Quarters between two who read aloud.</summary>
    const int LeastPause = 3, MostPause = 6, PauseOnTheWay = 29;

    /// <summary>What an hour on the road is worth beside one at a desk.</summary>
    const float OnTheWay = .3f;

    static int? FindSeat(Character member) => Buildings.FindPlace(BuildingType.ClassRoom, member) is { } room && ChooseSubject(member) ? room : null;

    static bool ChooseSubject(Character reader)
    {
        if (reader.CanImproveKnowledgeSkill(reader.PlayerData?.KnowledgeID, needBook: true, showLog: false))
            return true;
        if (reader.GetNextReadableKnowledgeID() is not { } next)
            return false;
        reader.SetLearningKnowledgeID(next);
        return true;
    }

    /// <summary>The bar tells how near the next level is.</summary>
    static float Read(Character member, float speed)
    {
        if (Time.TotalMinutes % Round == 0)
            member.PracticeKnowledge(member.PlayerData?.KnowledgeID, Round, 1, needBook: true, setLearningKnowledgeID: true);
        return member.GetKnowledgeData(member.PlayerData?.KnowledgeID)?.PartOfLevel ?? 0;
    }

    /// <summary>Whoever stands in the room hears what the others read.</summary>
    void ReadAloud()
    {
        var rooms = Buildings.GetFinished(BuildingType.ClassRoom);
        if (rooms.Count == 0 || --UserData.ReadingMsgInterval > 0)
            return;
        UserData.ReadingMsgInterval = GameRandom.Range(LeastPause, MostPause + 1);
        foreach (var room in rooms)
        {
            if (!Map.IsPlayerPosition(room.MapID, room.RegionID))
                continue;
            var readers = People.Members
                .Where(member => member.Work is { Dispatch: DispatchType.Reading } work && work.DispatchBuildingID == room.ID).ToList();
            if (readers.Count == 0)
                continue;
            ReadAloud(readers[GameRandom.Range(0, readers.Count)]!);
        }
    }

    /// <summary>By daylight the party goes on with what each has chosen, and now and then the others hear some of it.</summary>
    static void ReadOnTheWay()
    {
        if (!Map.IsTraveling || OwnSchool.IsLastNight || Time.IsTimeToSleep)
            return;
        var readers = Map.Party.Where(static member =>
            member.CanImproveKnowledgeSkill(member.PlayerData?.KnowledgeID, needBook: true, showLog: false)).ToList();
        foreach (var reader in readers)
            reader.PracticeKnowledge(reader.PlayerData!.KnowledgeID, TimeModel.MinutesPerQuarter, OnTheWay, needBook: true, setLearningKnowledgeID: false);
        if (readers.Count > 0 && Time.TotalQuarters % PauseOnTheWay == 0 && Map.StateHere != PlaceState.Ablaze)
            GameRandom.Aside(() => ReadAloud(readers.GetRandomValue()!));
    }

    /// <summary>A book has a few lines that are worth it. Whoever has read out all of them goes on in silence.</summary>
    static void ReadAloud(Character reader)
    {
        if (Knowledge.GetKnowledgeInfoByID(reader.PlayerData?.KnowledgeID) is { } knowledge
            && knowledge.BookFor(reader.GetKnowledgeLevel(knowledge.ID)) is { ContentTexts: { Count: > 0 } lines } book
            && Texts.GetNext(book.InfoID, lines) is var line && Talks.TryHear($"{book.InfoID} {line}", TimeModel.DaysPerYear))
            Records.AddRecord(CustomColor.Teal, Texts.FormatNextLine("Study.ReadsAloud", reader.Name, knowledge.GetBookContent(book.InfoID, line)));
    }
}
