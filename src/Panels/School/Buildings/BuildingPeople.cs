using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// Who works in a building: they stand in its room, and a note tells what each is at. Another one says how many there is room for, and
/// is a ring on the floor while one points at it.
/// </summary>
public sealed class BuildingPeople : Component, IPanelPart
{
    const int LeastPlaces = 4, MostNotes = 8, Countless = 20;
    const float BetweenHeads = 6, HalfStep = 30;

    /// <summary>Where heads are closer than this, names stand upright below smaller ones.</summary>
    const float NameAcross = 56, SmallHead = 30, Letter = 22;

    /// <summary>A note narrower than this has room for what matters most.</summary>
    const float WideNote = 300;

    ItemList ChrItemList = null!, Heads = null!;
    readonly List<int> workers = [];

    /// <summary>Who is at each place of the room, from the left; null where it is free.</summary>
    int?[] places = [];

    /// <summary>Where people go out: the place where somebody is, what he has with him, and what a click on his arrow does.</summary>
    public (Func<int, string> Place, Func<int, string> Bag, Action<int, RectNode> Redirect)? Outside { get; set; }

    /// <summary>What is said of the places that are free.</summary>
    string freePlaces = "";

    /// <summary>The player has said that nobody comes here, and that is written where there is room.</summary>
    public bool IsClosed { get; set; }

    /// <summary>Where it isn't about work nobody is looked for.</summary>
    public bool HidesFree { get; set; }

    /// <summary>Places at which a bed stands, and how far whoever lies there has to be moved to be in it.</summary>
    public Dictionary<int, Vector2> Beds { get; } = [];

    public void Init()
    {
        ChrItemList.Init();
        Heads.Init();
        freePlaces = Part.Of(ChrItemList.Template!)["Room"].Text;
    }

    public void Show(BuildingData building)
    {
        var model = building.IsFinished ? Buildings.GetModel(building.InfoID) : null;
        Buildings.GetWorkers(building.ID, Begin());
        Show(building.IsFinished ? model?.GetMaxWorkerCount(building.ID) ?? 0 : building == Buildings.GetCurrentSite() ? LeastPlaces : 0,
            building.IsFinished ? building.Info.Work : DispatchType.Build,
            chrID => model?.GetDispatchName(building.ID, chrID) ?? People.GetDispatchingNameByChrID(chrID));
    }

    /// <summary>Who clears what lies in the way.</summary>
    public void Show(ObstacleData obstacle)
    {
        var clearing = Begin();
        bool isCurrent = obstacle == Obstacles.GetCurrent();
        if (isCurrent)
            clearing.AddRange(People.GetChrListBySchedule(DispatchType.Clear));
        Show(isCurrent ? LeastPlaces : 0, DispatchType.Clear, People.GetDispatchingNameByChrID);
    }

    public void UpdateProgress(int chrID, float progress)
    {
        if (Array.IndexOf(places, chrID) is >= 0 and var index && ChrItemList.GetItemInList(index) is { } cell && OwnSchool.GetWorkData(chrID) is { } work)
            Part.Of(cell)["Progress"].Bar.Set(GetDone(work));
    }

    /// <summary>How far his work here is. A meal or a night elsewhere doesn't count, nor what is done.</summary>
    static float GetDone(WorkData work) => work.Dispatch == work.Schedule && work.Progress < 1 ? work.Progress : 0;

    List<int> Begin()
    {
        workers.Clear();
        return workers;
    }

    /// <param name="missing">A click on a free place asks in the timetable who could do this.</param>
    void Show(int room, DispatchType? missing, Func<int, string> says)
    {
        // Of a crowd the first stand in the room, and everybody has a face below. Few have room to move, with a place left for the next.
        bool isCrowd = workers.Count > MostNotes;
        places = new int?[isCrowd ? MostNotes : Math.Max(workers.Count, Math.Min(room, Math.Max(LeastPlaces, workers.Count + 1)))];
        TakePlaces();
        float width = Rect.Width / Math.Max(LeastPlaces, places.Length);
        int next = HidesFree ? -1 : Array.IndexOf(places, null), left = room - workers.Count;
        string invitation = Texts.Format(freePlaces, left > Countless ? Texts.GetText("Building.Countless") : Texts.GetChineseAmount(left));
        ChrItemList.Show(Enumerable.Range(0, places.Length), (cell, index) =>
        {
            cell.Rect.Width = width;
            cell["Free"].Active = index == next;
            cell["Busy"].Active = places[index] is not null;
            var free = cell["Free"];
            free.Allow(missing is null ? "Building.ByThemselves" : null);
            free["Room"].Active = !IsClosed;
            free["Room"].Text = invitation;
            free["Closed"].Active = IsClosed;
            bool hasButton = free["SendBtn"].Active = missing is not null && !IsClosed && width >= WideNote;
            free["Room"].Rect.Fill(24, 236, hasButton ? 84 : 24, 6);
            free.SetButtonOnClick(() => UI.Open(Panel.Schedule, missing));
            free["SendBtn"].SetButtonOnClick(() => UI.Open(Panel.Schedule, missing));
            var pointer = UIEnterExitListener.Get(free.Node);
            pointer.Entered = (_, _) => free["Ring"].Active = true;
            pointer.Left = (_, _) => free["Ring"].Active = false;
            if (missing is { } wanted)
                free.ToolTip.Explain(Schedules.WhyNobody(wanted) ?? Texts.GetText("Building.WhoCan"));
            if (places[index] is { } chrID && People.GetChrByID(chrID) is { Work: { } work } member)
            {
                bool isInBed = work.Dispatch == DispatchType.Lying;
                string pose = Poses.Of(member, work.Dispatch, index);
                var (paired, isBehind) = isInBed ? (pose, false) : Poses.InPairs(pose, index);
                Fill(cell["Busy"], member, paired, work, says(member.ID), width);
                var moved = isInBed ? Beds.GetValueOrDefault(index) : new(0, isBehind ? -HalfStep : 0);
                cell["Figure"].Rect.Fill(moved.X, moved.Y, -moved.X, -moved.Y);
            }
            cell["Note"].Active = !isCrowd;
        });
        // One row has room for all: below it the page begins.
        float each = Math.Min(Heads.Template!.Width, Heads.Rect.Width / Math.Max(1, workers.Count) - BetweenHeads);
        bool isUpright = each < NameAcross;
        float head = isUpright ? Math.Min(each, SmallHead) : each;
        Heads.Node.Get<Grid>()!.Cell = new(each, Heads.Template.Height);
        Heads.Show(isCrowd ? workers : [], (cell, chrID) =>
        {
            var member = People.GetChrByID(chrID);
            cell["Face"].Sprite = PersonPictures.GetPicture(member, head: true);
            cell["Face"].Rect.Size = new(head);
            cell["Name"].Rect.Fill(0, head, 0, 0);
            cell["Name"].Label.Vertical = isUpright;
            string name = cell["Name"].Text = member?.GetGroupOrName() ?? "";
            cell["Name"].Label.Size = Math.Min(Letter, (isUpright ? Heads.Template!.Height - head : each) / Math.Max(1, name.TrimEnd(Character.Unseen).Length));
            cell.ToolTip.Explain($"{member?.GetGroupOrName()}　{says(chrID)}");
            cell.SetButtonOnClick(() => ShowSheet(chrID));
        });
    }

    /// <summary>
    /// The sick lie in the beds as long as there are some. Everybody else stands from the left on, and beside a bed
    /// only if all other places are taken.
    /// </summary>
    void TakePlaces()
    {
        var order = Enumerable.Range(0, places.Length).OrderBy(Beds.ContainsKey).ToList();
        foreach (int id in workers.Take(places.Length))
        {
            bool isSick = OwnSchool.GetWorkData(id)?.Dispatch == DispatchType.Lying;
            int place = isSick ? order.FindIndex(Beds.ContainsKey) : 0;
            places[order[Math.Max(0, place)]] = id;
            order.RemoveAt(Math.Max(0, place));
        }
    }

    /// <summary>Who eats or sleeps elsewhere is not in the room, but his place is taken.</summary>
    void Fill(Part cell, Character member, string pose, WorkData work, string says, float width)
    {
        bool isHere = work.DispatchBuildingID == work.ScheduleBuildingID, isWide = width >= WideNote;
        cell["Figure"].Sprite = isHere ? PersonPictures.GetFigure(member, pose) : "";
        cell["Name"].Text = member.GetGroupOrName();
        cell["Work"].Text = says;
        cell["Progress"].Bar.Set(GetDone(work));
        cell["DetailBtn"].SetButtonOnClick(() => ShowSheet(member.ID));
        // Where they stand close or are out the work comes below the name, in the place of the bar.
        bool hasBar = cell["Progress"].Active = isWide && Outside is null;
        cell["Work"].Label.Align = hasBar ? Align.Right : Align.Left;
        cell["Work"].Rect.PlaceAt(hasBar ? width - 232 : 16, hasBar ? 6 : 38, hasBar ? 190 : width - (Outside is null ? 58 : 100), 36);
        cell["Place"].Active = isWide && Outside is not null;
        cell["ChangeAreaBtn"].Active = Outside is not null;
        if (Outside is not { } outside)
            return;
        cell["Place"].Text = outside.Place(member.ID);
        cell["DetailBtn"].ToolTip.Explain(outside.Place(member.ID) + outside.Bag(member.ID));
        var arrow = cell["ChangeAreaBtn"];
        arrow.Rect.PlaceAt(width - 28 - 46, 40, 38, 32);
        arrow.SetButtonOnClick(() => outside.Redirect(member.ID, arrow.Rect));
    }

    void ShowSheet(int chrID) => UI.Open(Panel.CharacterDetailWithList, new(workers.ToList(), chrID));
}
