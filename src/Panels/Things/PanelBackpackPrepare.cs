namespace Songfeng.Panels;

/// <summary>Packing for a journey: the storehouse left, the bags right, and between them who has to carry it all.</summary>
public sealed class PanelBackpackPrepare : PanelBase<List<int>>
{
    ThingListUI List = null!;
    ItemList BackpackList = null!;
    LoadBar Load = null!;
    MoveMenu Menu = null!;
    Image Carrier = null!;
    List<Image> Seen = null!;
    Node TooMuch = null!, Baskets = null!, NothingPacked = null!;
    List<ItemData> packed = [];
    List<int> party = [];

    protected override void Init()
    {
        List.Init(Find, item =>
        {
            if (item is not null)
                Menu.Open(item, item.Amount, ("Things.PackSome", "Things.PackAll"), Items.MoveItemToBackpack, fitting: CountFitting(item));
        }, dearestFirst: true);
        BackpackList.Init(() => packed, FillPacked);
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
        Menu.Init(() => List.Choose(null));
    }

    /// <summary>Who is going. It is their load that counts, not that of those who are on the road.</summary>
    protected override void Show(List<int> travellers)
    {
        party = [.. travellers];
        Container["Land"].Sprite = "scene_home" + RegionLook.InSeason;
        Menu.Close();
        List.Open();
    }

    int Strength => party.Sum(static id => People.GetChrByID(id)?.GetCurrentValue(CharacterPropertyType.MaxLoad) ?? 0);

    /// <summary>So many more of it can be carried.</summary>
    int CountFitting(ItemData item) => (Strength - Items.CurrentBackpackLoad) / Math.Max(1, item.GetPracticalWeight());

    public override void OnCancel()
    {
        if (!Menu.Close())
            Close();
    }

    /// <summary>Of the storehouse one sees the kind that is chosen; of the bags always all that is in them.</summary>
    List<ItemData> Find()
    {
        packed = Items.GetThings(inBackpack: true);
        BackpackList.SetDynamicTotalCount(packed.Count);
        NothingPacked.Active = packed.Count == 0;
        ShowLoad();
        return Items.GetThings(inBackpack: false);
    }

    void FillPacked(Part cell, ItemData item)
    {
        cell.ShowThing(item);
        cell.SetButtonOnClick(() => Menu.Open(item, item.Amount, ("Things.TakeSome", "Things.TakeAll"), Items.MoveItemToInventory));
    }

    /// <summary>What was packed last looks out of the baskets. They stand on the ground when they are too heavy.</summary>
    void ShowLoad()
    {
        int load = Items.CurrentBackpackLoad, most = Strength;
        Load.Show(load, most);
        TooMuch.Active = Baskets.Active = load > most;
        if (People.GetChrByID(party.LastOrDefault()) is { } carrier && PersonPictures.GetLook(carrier) is { } look)
            Carrier.Sprite = $"figure_{(load > most ? "think" : "carry")}_{look}";
        var latest = packed.OrderByDescending(static item => item.ID).Take(Seen.Count).ToList();
        for (int i = 0; i < Seen.Count; i++)
            Seen[i].Sprite = i < latest.Count ? latest[i].Info?.Icon : "";
    }
}
