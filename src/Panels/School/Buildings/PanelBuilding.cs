namespace Songfeng.Panels;

/// <summary>
/// The panel of a building. Its file puts its own pages into the frame "building"; people, log and furniture come with
/// it. A panel that shows more of its building does so in <see cref="Fill"/>.
/// </summary>
public abstract class PanelBuilding : PanelBase<int>
{
    ItemList Slips = null!, Offers = null!;
    Node Pages = null!;
    Image Room = null!;
    Label TitleText = null!, Himself = null!;
    protected BuildingPeople Workers = null!;
    PanelDecoration Furniture = null!;
    PanelBuildingRecord Records = null!;
    readonly List<Node> shown = [];

    protected BuildingData Building { get; private set; } = null!;

    protected override string OpenSound => "door.ogg";

    /// <summary>What the building has of its own. Called when the panel opens, and when it turns to another building.</summary>
    protected virtual void Fill() { }

    /// <summary>Whoever comes in wants to do something: after the introduction comes what there is to do, if that isn't only to read the log.</summary>
    protected virtual string? FirstPage => shown is [_, var work, ..] && work != Records.Node ? work.Name : null;

    /// <summary>The key of what its slip says.</summary>
    protected virtual string NameOf(Node page) => page.Name;

    /// <summary>Another page is open now.</summary>
    protected virtual void OnTurned(Node page) { }

    protected override void Init()
    {
        Slips.Init();
        Offers.Init();
        Furniture.Init();
        Records.Init();
        Workers.Init();
    }

    protected override void Show(int buildingID)
    {
        Building = Buildings.GetBuildingDataByID(buildingID)!;
        var info = Building.Info;
        var about = Container["SummaryRoot"];
        var house = BuildingModel.GetEntity(Building) as EnvironmentEntity;
        about["Written"].Sprite = "written_" + (house?.Object?.GetName() ?? info.GetName());
        about["DescText"].Text = house?.GetDesc() is { Length: > 0 } now ? now : Texts.GetText(info.DescID);
        about["SummaryText"].Text = Texts.GetText(info.SummaryID);
        TitleText.Text = Building.GetName();
        ShowDeeds();
        ShowRoom();
        Furniture.Show(Building);
        Records.Show(Building);
        ShowSlips();
        Fill();
        Listen(Events.Character.UpdateDispatch, _ => Workers.Show(Building));
        Listen(Events.Character.UpdateProgress, Workers.UpdateProgress);
        Listen(Events.Building.AddRecord, (id, _) =>
        {
            if (id != Building.ID)
                return;
            Records.Show(Building);
            // The first line makes the page.
            if (!shown.Contains(Records.Node))
                ShowSlips();
        });
        Listen(Events.Inventory.OnInventoryChanged, type =>
        {
            if (type == (int)ItemType.Decoration)
                Furniture.Show(Building);
        });
    }

    /// <summary>The player has gone on to another building of the kind.</summary>
    protected override void Refresh(int buildingID)
    {
        if (buildingID == Building.ID)
            return;
        StopListening();
        Show(buildingID);
    }

    protected internal override void KeepUp()
    {
        ShowDeeds();
        Workers.Show(Building);
    }

    /// <summary>As it is at this hour.</summary>
    protected void ShowRoom() => Room.ChangeTo(HomeSite.GetRoom(Building) + HomeSite.FireIn(Building) + RegionLook.Outside);

    /// <summary>What the leader can do here himself, if he is at home.</summary>
    void ShowDeeds()
    {
        var deeds = new List<string>();
        if (!Map.IsTraveling)
            BuildingModel.GetEntity(Building)?.GetSpecialInteractions(deeds);
        Offers.Show(deeds.Select(id => Interactions.GetSpecialInteraction(id)!), (cell, deed) =>
        {
            var house = BuildingModel.GetEntity(Building)!;
            cell["Text"].Text = deed.Name;
            cell.ToolTip.Explain(deed.GetHint());
            cell.AllowWhile(() => deed.WhyNot(house));
            cell.SetButtonOnClick(() => Interactions.DoSpecialInteraction(deed, house));
        });
        Himself.Node.Active = deeds.Count > 0;
    }

    /// <summary>Where nobody works nothing is written down.</summary>
    bool KeepsLog =>
        Building.RecordList.Count > 0 || Buildings.GetModel(Building.InfoID) is { KeepsLog: true } model && model.GetMaxWorkerCount(Building.ID) > 0;

    void ShowSlips()
    {
        shown.Clear();
        foreach (var page in Pages.Children)
            if (page == Furniture.Node ? Buildings.GetMaxItemAmount(Building.InfoID) > 0 : page != Records.Node || KeepsLog)
                shown.Add(page);
        var open = shown.Find(page => page.Name == (Building.OpenPage ?? FirstPage)) ?? shown[0];
        Slips.Node.Active = shown.Count > 1;
        Slips.Show(shown, (slip, page) =>
        {
            slip["Text"].Text = Texts.GetText(NameOf(page));
            slip.Toggle.SetQuietly(page == open);
            slip.SetOnChosen(() =>
            {
                Building.OpenPage = page.Name;
                Turn(page);
            });
        });
        Turn(open);
    }

    void Turn(Node page)
    {
        foreach (var other in Pages.Children)
            other.Active = other == page;
        // The log only tells what people have done.
        Workers.HidesFree = page == Records.Node;
        Workers.Show(Building);
        OnTurned(page);
    }
}
