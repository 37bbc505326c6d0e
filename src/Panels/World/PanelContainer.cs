namespace Songfeng.Panels;

/// <summary>What lies in a chest, a boat or somebody's bags. A click takes it, as far as the party can carry it.</summary>
public sealed class PanelContainer : PanelBase<MapEntityData>
{
    Label Title = null!;
    ItemList ItemList = null!;
    LoadBar Load = null!;
    readonly List<ItemData> inside = [];
    MapEntityData? chest;

    protected override void Init()
    {
        ItemList.Init(() => inside, FillCell);
        Container["PickAllBtn"].SetButtonOnClick(OnConfirm);
    }

    protected override void Show(MapEntityData container)
    {
        chest = container;
        Title.Text = chest.GetName();
        Listen(Events.Map.ShowEntity, (id, isHere) =>
        {
            if (id == chest.ID && !isHere)
                Close();
        });
        Listen(Events.Map.RefreshEntityItem, id =>
        {
            if (id == chest.ID)
                ShowItems();
        });
        ShowItems();
    }

    public override void OnConfirm() => chest?.TakeOutAll();

    /// <summary>Whoever has emptied it looks no longer into it.</summary>
    void ShowItems()
    {
        inside.Clear();
        inside.AddRange((chest?.GetBackpackList() ?? []).Select(Items.GetItemDataByID).OfType<ItemData>());
        if (inside.Count == 0)
        {
            Close();
            return;
        }
        ItemList.SetDynamicTotalCount(inside.Count);
        Container["PickAllBtn"].Allow(inside.Exists(static item => MapEntityData.CountPortable(item) > 0) ? null : "Things.PackFull");
        Load.Show(Items.CurrentBackpackLoad, Items.MaxBackpackLoad);
    }

    void FillCell(Part cell, ItemData item)
    {
        cell.ShowThing(item);
        cell.ToolTip.Init(Panel.ItemTooltip, new(item));
        cell.Allow(MapEntityData.CountPortable(item) < 1 ? "Things.PackFull" : null);
        cell.SetButtonOnClick(() => chest?.TakeOut(item));
    }
}
