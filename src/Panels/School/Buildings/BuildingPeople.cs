namespace Songfeng.Panels;

/// <summary>Who works in a building: they stand in its room, and a note tells what each is at. Free places are rings on the floor.</summary>
public sealed class BuildingPeople : Component, IPanelPart
{
    const int LeastPlaces = 4, MostNotes = 8;

    ItemList mChrItemList = null!, Heads = null!;
    readonly List<int> workers = [];

    /// <summary>Where people go out: what more there is to tell of somebody, and what a click on his arrow does.</summary>
    public Func<int, string>? About { get; set; }
    public Action<int, RectNode>? Redirect { get; set; }

    public void Init()
    {
        mChrItemList.Init();
        Heads.Init();
    }

    public void Show(BuildingData building)
    {
        var model = building.IsFinished ? BuildingModel.Instance.GetModel(building.InfoID) : null;
        BuildingModel.Instance.GetWorkers(building.ID, Begin());
        Show(building.IsFinished ? model?.GetMaxWorkerCount(building.ID) ?? 0 : LeastPlaces,
            chrID => model?.GetDispatchName(building.ID, chrID) ?? CharacterModel.Instance.GetDispatchingNameByChrID(chrID));
    }

    /// <summary>Who clears what lies in the way.</summary>
    public void Show(ObstacleData obstacle)
    {
        var clearing = Begin();
        if (obstacle == ObstacleModel.Instance.GetCurrent())
            clearing.AddRange(CharacterModel.Instance.GetChrListBySchedule(DispatchType.Clear));
        Show(obstacle.NeedClear ? LeastPlaces : 0, CharacterModel.Instance.GetDispatchingNameByChrID);
    }

    public void UpdateProgress(int chrID, float progress)
    {
        if (workers.IndexOf(chrID) is >= 0 and var index && mChrItemList.GetItemInList(index) is { } cell)
            TransformContainer.Of(cell)["Progress"]!.Bar!.Set(progress < 1 ? progress : 0);
    }

    List<int> Begin()
    {
        workers.Clear();
        return workers;
    }

    void Show(int places, Func<int, string> says)
    {
        // Of a crowd the first stand in the room, and everybody has a face below.
        bool isCrowd = Math.Max(workers.Count, places) > MostNotes;
        int cells = isCrowd ? Math.Min(workers.Count, MostNotes) : Math.Max(workers.Count, places);
        float width = Rect.Width / Math.Max(LeastPlaces, cells);
        mChrItemList.Show(Enumerable.Range(0, cells), (cell, index) =>
        {
            ((RectNode)cell.Node).Width = width;
            bool isFree = index >= workers.Count;
            (cell["Free"]!.Active, cell["Busy"]!.Active) = (isFree, !isFree);
            if (!isFree && CharacterModel.Instance.GetChrByID(workers[index]) is { Work: { } work } member)
                Fill(cell["Busy"]!, member, work, says(member.ID), width);
            cell["Note"]!.Active = !isCrowd;
        });
        Heads.Show(isCrowd ? workers : [], (cell, chrID) =>
        {
            var member = CharacterModel.Instance.GetChrByID(chrID);
            cell["Face"]!.Image!.Sprite = CharacterImageItem.GetPicture(member, head: true);
            cell.ToolTip.Init(PanelEnum.ToolTip, $"{member?.GetGroupOrName()}　{says(chrID)}");
            cell.SetButtonOnClick(() => ShowSheet(chrID));
        });
    }

    /// <summary>Who eats or sleeps is not in the room, but his place is taken.</summary>
    void Fill(TransformContainer cell, Character member, WorkData work, string says, float width)
    {
        const float wide = 300;
        bool isHere = work.Dispatch == work.Schedule;
        cell["Figure"]!.Image!.Sprite = isHere ? CharacterImageItem.GetFigure(member, Poses.Of(work.Dispatch)) : "";
        cell["Name"]!.Text!.Text = member.GetGroupOrName();
        cell["Work"]!.Text!.Text = says;
        cell["Progress"]!.Bar!.Set(isHere && work.Progress < 1 ? work.Progress : 0);
        // Where they stand close the work comes below the name, in the place of the bar.
        cell["Progress"]!.Active = width >= wide;
        ((RectNode)cell["Work"]!.Node).PlaceAt(width < wide ? 16 : width - 232, width < wide ? 38 : 6, width < wide ? width - 58 : 190, 36);
        cell["DetailBtn"]!.SetButtonOnClick(() => ShowSheet(member.ID));
        if (About is not null)
            cell["DetailBtn"]!.ToolTip.Init(PanelEnum.ToolTip, About(member.ID));
        var arrow = cell["ChangeAreaBtn"]!;
        arrow.Active = Redirect is not null;
        arrow.SetButtonOnClick(() => Redirect?.Invoke(member.ID, (RectNode)arrow.Node));
    }

    void ShowSheet(int chrID) => UIManager.Instance.OpenUnique(PanelEnum.CharacterDetailWithList, workers.ToList(), chrID);
}
