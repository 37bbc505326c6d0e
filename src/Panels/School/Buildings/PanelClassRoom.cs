/*
 * Draws two lists for a building: the books waiting to be written and the subjects the school has
 * collected, with who reads them. Init wires the lists and the two add buttons; Fill subscribes to
 * events and draws both lists. ShowWorks and ShowShelf read the game's state afresh and keep no
 * copy, so either may run at any time. Adding goes through a picker whose callback hands the
 * choice to ClassRooms, and a click on a card opens a menu or the details of a subject.
 */
namespace Songfeng.Panels;

/// <summary>The study: the books that masters are to write, and what there is to read.</summary>
public sealed class PanelClassRoom : PanelBuilding
{
    /// <summary>What the cover of a book about each kind of skill looks like.</summary>
    static readonly Dictionary<MartialSkillType, string> covers = new()
    {
        [MartialSkillType.Force] = "inner", [MartialSkillType.Dodge] = "light", [MartialSkillType.Parry] = "secret", [MartialSkillType.Fist] = "fist",
        [MartialSkillType.Sword] = "sword", [MartialSkillType.Blade] = "blade", [MartialSkillType.Staff] = "staff", [MartialSkillType.Hidden] = "hidden",
    };

    ItemList WorkItemList = null!, Shelf = null!;
    Node NoWork = null!, NoBooks = null!;

    protected override void Init()
    {
        base.Init();
        WorkItemList.Init();
        Shelf.Init();
        Container["AddRecordBtn"].SetButtonOnClick(() => Add(MartialWriteType.Record));
        Container["AddSummaryBtn"].SetButtonOnClick(() => Add(MartialWriteType.Summary));
    }

    protected override void Fill()
    {
        Listen(Events.ClassRoom.OnUpdateWorkList, _ => ShowWorks());
        Listen(Events.Character.UpdateProgress, (_, _) => ShowWorks());
        // The shelf names its readers by their dispatch, so this event has to renew it along with
        // the works.
        Listen(Events.Character.UpdateDispatch, _ =>
        {
            ShowWorks();
            ShowShelf();
        });
        // The function yields null while there is something to write, otherwise the text that says
        // why the button is shut.
        foreach (var (button, type, nothing) in (ReadOnlySpan<(string, MartialWriteType, string)>)
            [("AddRecordBtn", MartialWriteType.Record, "Write.NothingToRecord"), ("AddSummaryBtn", MartialWriteType.Summary, "Write.NothingToSummarize")])
            Container[button].AllowWhile(() => ClassRoomModel.GetWritable(type).Count == 0 ? Texts.GetText(nothing) : null);
        ShowWorks();
        ShowShelf();
    }

    void Add(MartialWriteType type)
    {
        // Copied now, so that the books go to the building the picker was opened for, whatever the
        // panel shows when the choice comes back.
        int building = Building.ID;
        OpenAbove(Panel.MartialList, new()
        {
            MartialIDList = ClassRoomModel.GetWritable(type),
            MaxCount = int.MaxValue,
            Callback = chosen => chosen.ForEach(skill => ClassRooms.AddWork(building, skill, type)),
        });
    }

    void ShowWorks()
    {
        var works = ClassRooms.GetWorkList(Building.ID);
        NoWork.Active = works.Count == 0;
        WorkItemList.Show(works, (card, work) =>
        {
            var skill = Skills.GetSkillInfoByID(work.MartialID)!;
            string name = skill.GetName();
            // The first type picks the cover and the first two characters of the name the rest: a
            // sword skill "ABC" gives "icon_book_sword-AB". A first type without an entry in
            // covers throws, so a new kind of skill needs one.
            card["Icon"].Sprite = $"icon_book_{covers[skill.TypeList[0]]}-{(name.Length > 2 ? name[..2] : name)}";
            card["Name"].Text = skill.GetColorName();
            // A reason takes the whole line.
            card["TypeText"].Text = ClassRoomModel.WhyNobodyWrites(work) ?? Texts.GetText($"Study.{work.WriteType}") + "　" + StateOf(work);
            card["ProgressSlider"].Bar.Set(work.Progress / WriteData.Whole);
            card.SetButtonOnClick(() => UI.Open(Panel.ClassRoomMenu, new(Building.ID, work, card.Rect)));
        });
    }

    /// <summary>
    /// A set worker decides before progress does. Without one, any progress above 0 means the book
    /// was laid down, and 0 that it still waits.
    /// </summary>
    static string StateOf(WriteData work) =>
        work.WorkerChrID is { } writer ? Texts.FormatTextID("Study.Writing", People.GetChrByID(writer)?.GetGroupOrName())
        : Texts.GetText(work.Progress > 0 ? "Study.LaidDown" : "Study.Waits");

    /// <summary>What the school has books about, and who reads them. A click tells how far they lead.</summary>
    void ShowShelf()
    {
        var subjects = Knowledge.CollectedKnowledge.Select(id => Knowledge.GetKnowledgeInfoByID(id)!).ToList();
        NoBooks.Active = subjects.Count == 0;
        Shelf.Show(subjects, (card, subject) =>
        {
            card["Icon"].Sprite = subject.Icon;
            card["Name"].Text = subject.GetName();
            // Someone without PlayerData compares as null and drops out.
            var readers = People.GetChrListBySchedule(DispatchType.Reading).Select(id => People.GetChrByID(id)!)
                .Where(reader => reader.PlayerData?.KnowledgeID == subject.ID).ToList();
            // Both texts get the same arguments: with three readers the crowd text is given the
            // first one's name and 3.
            card["Reader"].Text = readers.Count == 0 ? Texts.GetText("Study.Unread")
                : Texts.FormatTextID(readers.Count == 1 ? "Study.Reading" : "Study.Crowd", readers[0].GetGroupOrName(), readers.Count);
            card.SetButtonOnClick(() => OpenAbove(Panel.KnowledgeInfo, new(subject, null)));
        });
    }
}
