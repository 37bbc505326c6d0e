using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// Which works each member may be sent to. A click stamps or clears a square, dragging over squares gives all of them the
/// state of the first, the other button sends somebody to this work alone, or back to what he did before, a heading puts
/// those who know the work best on top, or gives everybody the same hours. The leader does what he likes, and his row says where.
/// </summary>
public sealed class PanelSchedule : PanelBase<DispatchType?>
{
    const int MostHours = 12;
    const float Pale = .78f;

    /// <summary>The level from which on a stamp can't be deeper.</summary>
    const float Master = 250;

    static readonly SKColor ink = new(0xFF8F6A50);

    /// <summary>What everybody does for himself each day, and for how long.</summary>
    sealed record DailyHours(string Name, Func<ScheduleData, int> Get, Action<ScheduleData, int> Set);

    static readonly DailyHours[] dailyHours =
    [
        new("TrainTime", static timetable => timetable.TrainTime, static (timetable, hours) => timetable.TrainTime = hours),
        new("ZazenTime", static timetable => timetable.ZazenTime, static (timetable, hours) => timetable.ZazenTime = hours),
    ];

    ItemList TitleItemList = null!, ChrItemList = null!;
    Label Nobody = null!, Missing = null!;
    PeopleSearch Search = null!;

    /// <summary>Everybody, and those whose names the player looks for.</summary>
    readonly List<Character> members = [];
    List<Character> shown = [];
    DispatchType sortedBy;

    /// <summary>The work that the player asks for: its column is marked.</summary>
    DispatchType about;

    /// <summary>What dragging gives to the squares that it touches.</summary>
    bool stamps;

    static List<DispatchType> Works => Schedules.GameData.ScheduleTypeList;

    protected override string OpenSound => "paper.ogg";

    protected override void Init()
    {
        TitleItemList.Init();
        TitleItemList.Show(Works, (cell, work) =>
        {
            cell["TitleText"].Text = Schedules.GetName(work);
            cell.ToolTip.Explain(Texts.GetText($"Schedule.About.{work}"));
            cell.SetButtonOnClick(() => SortBy(sortedBy == work ? DispatchType.None : work));
        });
        ChrItemList.Init(() => shown, FillMember);
        Search.Init(() => ShowPeople(fromStart: true));
        foreach (var hours in dailyHours)
        {
            Container[hours.Name + "All"].SetButtonOnClick(() => SetForAll(hours));
            Container[hours.Name + "All"].ToolTip.Explain(Texts.GetText("Schedule.ForAll"));
        }
    }

    protected override void Show(DispatchType? work)
    {
        Guides.TryGuide(GuideType.Schedule);
        Listen(Events.Character.AddPlayerChr, _ => Sort());
        Listen(Events.Character.RemovePlayerChr, _ => Sort());
        Search.Forget();
        // Wherever he comes from, everybody stands where he stood the last time.
        sortedBy = DispatchType.None;
        about = work ?? DispatchType.None;
        Sort();
    }

    /// <summary>Whoever works learns, and rooms are built.</summary>
    protected internal override void KeepUp()
    {
        ShowPeople();
        ShowMissing();
    }

    void SortBy(DispatchType work)
    {
        sortedBy = about = work;
        Sort();
    }

    void Sort()
    {
        members.Clear();
        members.AddRange(People.Members.Where(static member => !member.IsLeader));
        if (People.GetDispatchInfo(sortedBy).RequiredKnowledge is { Length: > 0 } knowledge)
            members.Sort((a, b) => b.GetKnowledgeLevel(knowledge).CompareTo(a.GetKnowledgeLevel(knowledge)));
        if (members.Count > 0 && People.GetLeader() is { } leader)
            members.Insert(0, leader);
        for (int i = 0; i < Works.Count; i++)
            TitleItemList.Row(i)["Chosen"].Active = Works[i] == about;
        ShowPeople(fromStart: true);
        ShowMissing();
    }

    void ShowPeople(bool fromStart = false)
    {
        shown = Search.Find(members);
        Nobody.Node.Active = shown.Count == 0;
        Nobody.Text = Texts.GetText(members.Count == 0 ? "Schedule.Nobody" : "Things.NotFound");
        ChrItemList.SetDynamicTotalCount(shown.Count, fromStart);
    }

    /// <summary>
    /// What has to be built before somebody can do what he is told. All are told to heal from their first day, long before
    /// there is a clinic.
    /// </summary>
    void ShowMissing()
    {
        var missing = Works.Except([.. ScheduleModel.Own, DispatchType.MedicalCare]).Where(Schedules.IsOnAnyTimetable).GroupBy(ScheduleModel.GetRoom)
            .Where(static place => place.Key is { } room && Buildings.GetAvailableBuilding(room.ID) is null)
            .Select(static place => Texts.FormatTextID(Buildings.GetBuildingCount(place.Key!.ID) > 0 ? "Schedule.BeingBuilt" : "Schedule.Needs",
                string.Join('、', place.Select(Schedules.GetName)), place.Key.GetName()));
        Tips.Evaluate();
        var deserted = Tips.Live.Where(static tip => tip.Type is TipType.ForestUnDispatch or TipType.MineUnDispatch)
            .Select(static tip => tip.GetText() + '。');
        // About the work that the player asks for, or else about a site that waits.
        string? rival = Schedules.TellRival(about)
            ?? (Tips.Live.Any(static tip => tip.Type == TipType.ConstructionUnDispatch) ? Schedules.TellRival(DispatchType.Build) : null)
            ?? (Research.CurResearchID is not null ? Schedules.TellRival(DispatchType.Technology) : null);
        Missing.Text = rival + string.Concat(deserted)
            + (string.Join('；', missing) is { Length: > 0 } all ? Texts.FormatTextID("Schedule.Missing", all) : "");
    }

    void FillMember(Part row, Character member)
    {
        row["Head"].Sprite = PersonPictures.GetPicture(member, head: true);
        row["ChrNameText"].Text = member.GetGroupOrName();
        row["DetailBtn"].SetButtonOnClick(() => UI.Open(Panel.CharacterDetailWithList, new(members.ConvertAll(static one => one.ID), member.ID)));
        foreach (string part in (ReadOnlySpan<string>)["ScheduleItemList", "TrainTimeBtn", "ZazenTimeBtn"])
            row[part].Active = !member.IsLeader;
        row["Leader"].Active = member.IsLeader;
        if (member.IsLeader || Schedules.GetScheduleData(member.ID) is not { } timetable)
            return;
        var squares = row["ScheduleItemList"];
        if (squares.ItemList.Count == 0)
        {
            squares.ItemList.Init();
            squares.SetOnBeginDrag((_, e) => stamps = At(e.Point) is { } first && !first.IsOn);
            squares.SetOnDrag((_, e) =>
            {
                if (At(e.Point) is { } touched && touched.IsUsable)
                    touched.IsOn = stamps;
            });
        }
        squares.ItemList.Show(Works, (cell, work) =>
        {
            FillSquare(cell["Toggle"], member, timetable, work);
            var pointer = UIEnterExitListener.Get(cell["Toggle"].Node);
            pointer.Entered = (_, _) => Point(row, Works.IndexOf(work), on: true);
            pointer.Left = (_, _) => Point(row, Works.IndexOf(work), on: false);
        });
        foreach (var hours in dailyHours)
        {
            row[hours.Name].Text = Texts.FormatTextID("Schedule.Hours", hours.Get(timetable));
            row[hours.Name + "Btn"].SetButtonOnClick(() => AskForHours(hours, hours.Get(timetable), "", chosen => hours.Set(timetable, chosen)));
        }
    }

    /// <summary>The column and the row that cross under the pointer.</summary>
    void Point(Part row, int column, bool on) => row["Pointed"].Active = TitleItemList.Row(column)["Pointed"].Active = on;

    void FillSquare(Part square, Character member, ScheduleData timetable, DispatchType work)
    {
        string? refusal = !member.CanWork(work) ? Texts.FormatTextID("Schedule.Banned", member.Name)
            : ScheduleModel.Own.Contains(work) && !HasRoom(work) ? Texts.FormatTextID("Schedule.NoRoom", ScheduleModel.GetRoom(work)!.GetName())
            : null;
        string? knowledge = People.GetDispatchInfo(work).RequiredKnowledge;
        int liking = string.IsNullOrEmpty(knowledge) ? 1 : member.GetKnowledgeFavorFlag(knowledge);
        square["Level"].Text = refusal is not null ? ""
            : string.IsNullOrEmpty(knowledge) ? Texts.GetText("Schedule.Can")
            : member.GetKnowledgeLevel(knowledge).ToString();
        square["Star"].Active = refusal is null && liking != 1;
        square["Star"].Sprite = liking == 2 ? "star_new" : "star_crossed";
        // Whoever shall work where nothing stands yet does so only on paper.
        square.CanvasGroup.Alpha = refusal is null && !HasRoom(work) ? Pale : 1;
        square.AllowSaying(refusal);
        square.Toggle.SetQuietly(refusal is null && timetable.IsOn(work));
        // The better somebody is at it, the deeper the stamp.
        float depth = string.IsNullOrEmpty(knowledge) ? .5f : Math.Min(1, MathF.Sqrt(member.GetKnowledgeLevel(knowledge) / Master));
        square["Depth"].Image.Color = ink.WithAlpha((byte)(255 * depth));
        square["Depth"].Active = square.Toggle.IsOn;
        square.SetToggleOnValueChanged(on =>
        {
            timetable.Set(work, on);
            square["Depth"].Active = on;
            ShowMissing();
        });
        bool canBeOnly = refusal is null && !ScheduleModel.Own.Contains(work);
        square.SetOnRightClick(canBeOnly ? (_, _) => DoOnly(timetable, work) : null);
        string? otherButton = !canBeOnly ? null : timetable.IsOnly(work) ? "Schedule.Back" : "Schedule.Only";
        string? busy = Schedules.FindRivalOfYesterday(member, work) is { } rival
            ? Texts.FormatTextID("Schedule.AllDay", member.Name, People.GetDispatchNameByType(rival)) : null;
        square.ToolTip.Explain(string.Join('\n', Explain(member, knowledge, liking, otherButton).Prepend(busy).OfType<string>()));
    }

    static bool HasRoom(DispatchType work) => ScheduleModel.GetRoom(work) is not { } room || Buildings.GetAvailableBuilding(room.ID) is not null;

    void DoOnly(ScheduleData timetable, DispatchType only)
    {
        timetable.DoOnly(only);
        ShowPeople();
        ShowMissing();
    }

    /// <summary>What the number is, and the star, and what the other button does.</summary>
    static IEnumerable<string> Explain(Character member, string? knowledge, int liking, string? otherButton)
    {
        if (Knowledge.GetKnowledgeInfoByID(knowledge) is { } skill)
        {
            yield return Texts.FormatTextID("Schedule.Level", skill.GetName(), member.GetKnowledgeLevel(skill.ID));
            if (liking != 1)
                yield return Texts.FormatTextID(liking == 2 ? "Schedule.Likes" : "Schedule.Hates", member.Name);
        }
        if (otherButton is not null)
            yield return Texts.FormatTextID(otherButton, member.Name);
    }

    void AskForHours(DailyHours hours, int now, string whose, Action<int> set) =>
        UI.Open(Panel.EditAmount, new(now, 0, MostHours, 1, whose + Texts.GetText("Schedule." + hours.Name), chosen =>
        {
            set(chosen);
            ShowPeople();
        }));

    /// <summary>What most of them do is what it begins with.</summary>
    void SetForAll(DailyHours hours)
    {
        var timetables = members.Where(static member => !member.IsLeader).Select(static member => Schedules.GetScheduleData(member.ID)).OfType<ScheduleData>();
        if (timetables.GroupBy(hours.Get).MaxBy(static alike => alike.Count()) is { } usual)
            AskForHours(hours, usual.Key, Texts.GetText("Schedule.Everybody"), chosen =>
            {
                foreach (var timetable in timetables)
                    hours.Set(timetable, chosen);
            });
    }

    /// <summary>The square at a point of the screen.</summary>
    Toggle? At(Vector2 point)
    {
        for (int i = 0; i < ChrItemList.Count; i++)
            if (ChrItemList.GetItemInList(i) is RectNode row && row.Contains(point)
                && Part.Of(row)["ScheduleItemList"] is { Active: true, ItemList: var squares })
                for (int work = 0; work < squares.Count; work++)
                    if (squares.GetItemInList(work) is RectNode square && square.Contains(point))
                        return Part.Of(square)["Toggle"].Toggle;
        return null;
    }
}
