namespace Songfeng.Panels;

/// <summary>Who works in a building: they stand in its room, and a note tells what each is at. Free places are rings on the floor.</summary>
public sealed class BuildingPeople : Component, IPanelPart
{
    const int LeastPlaces = 4;

    ItemList mChrItemList = null!;
    readonly List<int> workers = [];

    public void Init() => mChrItemList.Init();

    public void Show(BuildingData building)
    {
        workers.Clear();
        BuildingModel.Instance.GetWorkers(building.ID, workers);
        int places = building.IsFinished ? BuildingModel.Instance.GetModel(building.InfoID)?.GetMaxWorkerCount(building.ID) ?? 0 : LeastPlaces;
        int cells = Math.Max(workers.Count, places);
        float width = Rect.Width / Math.Max(LeastPlaces, cells);
        mChrItemList.Show(Enumerable.Range(0, cells), (cell, index) =>
        {
            ((RectNode)cell.Node).Width = width;
            bool isFree = index >= workers.Count;
            (cell["Free"]!.Active, cell["Busy"]!.Active) = (isFree, !isFree);
            if (!isFree && CharacterModel.Instance.GetChrByID(workers[index]) is { Work: { } work } member)
                Fill(cell["Busy"]!, building, member, work);
        });
    }

    public void UpdateProgress(int chrID, float progress)
    {
        if (workers.IndexOf(chrID) is >= 0 and var index && mChrItemList.GetItemInList(index) is { } cell)
            TransformContainer.Of(cell)["Progress"]!.Bar!.Set(progress < 1 ? progress : 0);
    }

    /// <summary>Who eats or sleeps is not in the room, but his place is taken.</summary>
    void Fill(TransformContainer cell, BuildingData building, Character member, WorkData work)
    {
        bool isHere = work.DispatchBuildingID == building.ID;
        cell["Figure"]!.Image!.Sprite = isHere ? CharacterImageItem.GetFigure(member, Poses.Of(work.Dispatch)) : "";
        cell["Name"]!.Text!.Text = member.GetGroupOrName();
        cell["Work"]!.Text!.Text = building.IsFinished && BuildingModel.Instance.GetModel(building.InfoID) is { } model
            ? model.GetDispatchName(building.ID, member.ID) : CharacterModel.Instance.GetDispatchingNameByChrID(member.ID);
        cell["Progress"]!.Bar!.Set(isHere && work.Progress < 1 ? work.Progress : 0);
        cell["DetailBtn"]!.SetButtonOnClick(() => UIManager.Instance.OpenUnique(PanelEnum.CharacterDetailWithList, workers.ToList(), member.ID));
    }
}
