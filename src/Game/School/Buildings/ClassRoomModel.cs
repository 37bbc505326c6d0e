/*
 * Keeps for each classroom an ordered list of books to be written, and sends members there to
 * write or to read. For writers, FindDesk looks for a room with a fitting book, Write claims it
 * and adds work until Finish hands it to the school, and LayDown gives the claim back when the
 * writer stops. The claim is the WorkerChrID of the work, and the order of the list decides which
 * free book is taken next. Reading keeps no such claim; its handler and the two quarterly
 * listeners let members study and sometimes read aloud.
 */
namespace Songfeng.Game.School;

/// <summary>Where masters write down what they can do, and everybody reads what the school has collected.</summary>
public sealed partial class ClassRoomModel : Model<ClassRoomModel, ClassRoomUserData>, IBuildingModel
{
    const int LeastLiteracy = 50;

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.ClassRoom, this);
        // Writing needs an End because a writer holds a claim that would keep others from his
        // book. A reader holds none.
        Schedules.AddHandler(new(DispatchType.Writing) { FindPlace = FindDesk, Work = Write, End = LayDown });
        Schedules.AddHandler(new(DispatchType.Reading) { FindPlace = FindSeat, Work = Read });
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, ReadAloud);
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, ReadOnTheWay);
    }

    /// <summary>Nobody writes about what nobody can learn any more.</summary>
    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        // GetDispatchName and Finish take it for granted that the skill exists, so works without
        // one must go before either is called.
        foreach (var works in UserData.WorkListMap.Values)
            works.RemoveAll(work => Skills.GetSkillInfoByID(work.MartialID) is null);
    }

    /// <summary>Whoever finds no stool reads on the floor.</summary>
    public int GetMaxWorkerCount(int buildingID) => int.MaxValue;

    public string GetDispatchName(int buildingID, int chrID)
    {
        var person = People.GetChrByID(chrID);
        // The text key is built from the name of the enum member, Study.WriteRecord or
        // Study.WriteSummary, so a renamed member needs a text under its new key. A person who
        // isn't found gets the last case.
        return person?.Work?.Dispatch switch
        {
            DispatchType.Writing => GetWorkList(buildingID).Find(work => work.WorkerChrID == chrID) is { } book
                ? Texts.FormatTextID($"Study.Write{book.WriteType}", Skills.GetSkillInfoByID(book.MartialID)!.GetName())
                : Texts.GetText("Idle.NothingToWrite"),
            DispatchType.Reading => Texts.FormatTextID("Study.Learning", Knowledge.GetKnowledgeInfoByID(person.PlayerData?.KnowledgeID)?.GetName()),
            _ => People.GetDispatchingNameByChrID(chrID),
        };
    }

    /// <summary>What is to be written there, the first before the others.</summary>
    public List<WriteData> GetWorkList(int buildingID) =>
        UserData.WorkListMap.TryGetValue(buildingID, out var works) ? works : UserData.WorkListMap[buildingID] = [];

    /// <summary>What masters of the school, or only this one, could write that it doesn't have yet.</summary>
    public static List<string> GetWritable(MartialWriteType type, Character? master = null) =>
        [.. People.GetPlayerChrIDList().Where(id => master is null || id == master.ID).SelectMany(static id => People.GetChrByID(id)!.MartialSkills.Values)
            .Where(skill => skill is { Lvl: >= MartialSkillData.MaxLevel, Info: { ForbidWrite: false, IsBasic: false } } && IsWanted(skill.ID, type))
            .Select(skill => skill.ID).Distinct()];

    /// <summary>Nobody writes the same book twice.</summary>
    public void AddWork(int buildingID, string martialID, MartialWriteType type)
    {
        var works = GetWorkList(buildingID);
        if (works.Exists(work => work.MartialID == martialID && work.WriteType == type))
            return;
        works.Add(new() { MartialID = martialID, WriteType = type });
        EventDispatcher.Broadcast(Events.ClassRoom.OnUpdateWorkList, buildingID);
    }

    /// <summary>Somebody writes it now, whoever has been at it.</summary>
    public void TakeUp(int buildingID, string martialID, MartialWriteType type, Character writer)
    {
        // AddWork leaves a book alone that is listed already, so after it there is one in any case
        // and Find can't return null. Setting the writer takes the book from whoever had it.
        AddWork(buildingID, martialID, type);
        GetWorkList(buildingID).Find(work => work.MartialID == martialID && work.WriteType == type)!.WorkerChrID = writer.ID;
    }

    /// <summary>It is not written after all.</summary>
    public void RemoveWork(int buildingID, WriteData work)
    {
        if (GetWorkList(buildingID).Remove(work))
            EventDispatcher.Broadcast(Events.ClassRoom.OnUpdateWorkList, buildingID);
    }

    /// <summary>It is written before the others. Somebody who can lays his own book down for it.</summary>
    public void WorkTop(int buildingID, WriteData work)
    {
        var works = GetWorkList(buildingID);
        if (!works.Remove(work))
            return;
        works.Insert(0, work);
        // If nobody is at the book, the first writer who could do it loses his claim on another,
        // whose progress stays. From [A by 7, B free], moving B up gives [B, A] with both free,
        // and at his next Write member 7 finds B first.
        if (work.WorkerChrID is null && works.Find(other => other.WorkerChrID is { } writer && CanWrite(People.GetChrByID(writer)!, work)) is { } later)
            later.WorkerChrID = null;
        EventDispatcher.Broadcast(Events.ClassRoom.OnUpdateWorkList, buildingID);
    }

    /// <summary>
    /// A summary is wanted just when the school has the record of the same art but not yet its
    /// summary.
    /// </summary>
    static bool IsWanted(string martialID, MartialWriteType type) => type == MartialWriteType.Record
        ? !Skills.HasCollectMartial(martialID)
        : Skills.HasCollectMartial(martialID) && !TrainingRooms.HasCollectSummary(martialID);

    public static bool IsLiterate(Character member) => member.GetKnowledgeLevel(People.GameData.LiterateID) >= LeastLiteracy;

    /// <summary>
    /// For somebody who doesn't know the art at all the level is null, and the comparison is then
    /// false.
    /// </summary>
    static bool CanWrite(Character member, WriteData work) =>
        IsLiterate(member) && member.GetMartialSkillDataByID(work.MartialID)?.Lvl >= MartialSkillData.MaxLevel;

    /// <summary>What keeps everybody from writing it, in words; null if somebody is at it or will come to it.</summary>
    public static string? WhyNobodyWrites(WriteData work)
    {
        if (work.WorkerChrID is not null)
            return null;
        var masters = People.GetPlayerChrIDList().Select(static id => People.GetChrByID(id)!)
            .Where(member => member.GetMartialSkillDataByID(work.MartialID)?.Lvl >= MartialSkillData.MaxLevel).ToList();
        if (masters.Count == 0)
            return Texts.GetText("Study.NoMaster");
        if (!masters.Exists(IsLiterate))
            return Texts.FormatTextID("Study.CannotWrite", masters[0].GetGroupOrName(), LeastLiteracy);
        // The check before has found a literate master, so at least one is left. The order matters
        // below: a single one who is the leader gets his own text whatever the timetable says,
        // while among several, one with writing on his timetable is enough for null.
        masters.RemoveAll(static master => !IsLiterate(master));
        return masters is [{ IsLeader: true }] ? Texts.GetText("Study.ForLeader")
            : masters.Exists(static master => Schedules.GetScheduleData(master.ID)?.IsOn(DispatchType.Writing) == true) ? null
            : Texts.GetText("Study.NotOnTimetable");
    }

    static int? FindDesk(Character member) =>
        Buildings.FindPlace(BuildingType.ClassRoom, member, static (room, who) => Instance.FindWork(room, who) is not null);

    /// <summary>What he is writing, or the first book that waits for somebody like him.</summary>
    WriteData? FindWork(int buildingID, Character member)
    {
        // His own book wins even if a free one stands before it: from [A free, B his] he gets B.
        // Without one he gets the first free book that he can write.
        WriteData? next = null;
        foreach (var work in GetWorkList(buildingID))
            if (work.WorkerChrID == member.ID)
                return work;
            else if (next is null && work.WorkerChrID is null && CanWrite(member, work))
                next = work;
        return next;
    }

    float Write(Character member, float speed)
    {
        int buildingID = member.Work!.DispatchBuildingID;
        if (FindWork(buildingID, member) is not { } work)
            return 0;
        // Unlike in the cellar, the call that claims a book already works on it. The broadcast is
        // needed because what he is said to be doing changes with the claim.
        if (work.WorkerChrID is null)
        {
            work.WorkerChrID = member.ID;
            EventDispatcher.Broadcast(Events.Character.UpdateDispatch, member.ID);
        }
        member.LearnFromWork(DispatchType.Writing);
        work.Progress += speed;
        if (work.Progress < WriteData.Whole)
            return work.Progress / WriteData.Whole;
        // The book leaves the list before Finish and the broadcast, so whoever listens sees the
        // list without it. With a speed of 1, a progress of 99.5 becomes 100.5 and ends here.
        GetWorkList(buildingID).Remove(work);
        Finish(buildingID, member, work);
        EventDispatcher.Broadcast(Events.ClassRoom.OnUpdateWorkList, buildingID);
        return 1;
    }

    /// <summary>The pages stay where they are, for him or another.</summary>
    void LayDown(Character member)
    {
        foreach (var (buildingID, works) in UserData.WorkListMap)
            if (works.Find(work => work.WorkerChrID == member.ID) is { } work)
            {
                // Progress isn't touched, so whoever claims the book next goes on from there.
                work.WorkerChrID = null;
                EventDispatcher.Broadcast(Events.ClassRoom.OnUpdateWorkList, buildingID);
            }
    }

    /// <summary>The school learns from it at once. A book that it has already becomes a thing to sell or to give.</summary>
    static void Finish(int buildingID, Character writer, WriteData work)
    {
        var skill = Skills.GetSkillInfoByID(work.MartialID)!;
        bool isRecord = work.WriteType == MartialWriteType.Record;
        string done = Texts.FormatTextID(isRecord ? "Study.RecordDone" : "Study.SummaryDone", skill.GetColorName());
        string name = Texts.FormatTextID(isRecord ? "Study.RecordName" : "Study.SummaryName", skill.GetColorName());
        Records.AddRecord(RecordType.School, done);
        Buildings.AddRecord(buildingID, $"{writer.Name}：{done}");
        // The call both collects the book and answers whether that was new to the school. If it
        // was, no item is made.
        if (isRecord ? Skills.CollectMartialSkill(skill.ID) : TrainingRooms.CollectSummary(skill.ID))
        {
            RecordModel.Say(RecordType.System, "Collect.Done", name);
            return;
        }
        var book = Items.Make(isRecord ? IDs.WrittenRecord : IDs.WrittenSummary, 0)!;
        // Such books share one item for records and one for summaries, so the art, the name and
        // the description have to be kept with the single book.
        book.SelfMadeData = new()
        {
            RelateMartialID = skill.ID, CustomName = name,
            CustomDesc = Texts.FormatTextID(isRecord ? "Study.RecordDesc" : "Study.SummaryDesc", skill.GetName()),
        };
        Items.AddInventoryItem(book, 1);
    }
}
