/*
 * Lists gear that can take stones or give them up, keeps one piece in hand and draws its holes.
 * The field takesOut decides which gear SmithyModel returns. Turn, changes of equipment in the
 * inventory and KeepUp all go through ShowGear, which renews the list, settles the selection and
 * ends in ShowSelected. A click on a cell changes only the selection and leaves the list as it is.
 */
namespace Songfeng.Panels;

/// <summary>The smithy: the way to the anvil, and gear that wants mending or stones.</summary>
public sealed class PanelSmithy : PanelBuilding
{
    const int Holes = 3;

    ItemList SmithyItemList = null!, EnchaseItemList = null!;
    RepairList Repairs = null!;
    Node EnchaseRoot = null!;
    List<ItemData> gear = [];
    ItemData? selected;
    bool takesOut;

    protected override void Init()
    {
        base.Init();
        Repairs.Init(onTheWay: false);
        // Handed over as a function because ShowGear puts a new list into the field; a reference
        // taken here would go on showing the old one.
        SmithyItemList.Init(() => gear, FillGear);
        EnchaseItemList.Init();
        Container["ForgeBtn"].SetButtonOnClick(() => UI.Open(Panel.Forge, Smithies.GetSmithyData(Building.ID)));
        // The toggle stands on for setting stones, so takesOut is its opposite.
        Container["EnchaseToggle"].SetToggleOnValueChanged(on => Turn(!on));
        Container["ReforgeBtn"].SetButtonOnClick(AskToReforge);
    }

    protected override void Fill()
    {
        Container["EnchaseToggle"].Toggle.IsOn = true;
        // Called as well as setting the toggle, so the page is filled even if the toggle already
        // stood on and reports no change.
        Turn(takesOut: false);
        Listen(Events.Inventory.OnInventoryChanged, type =>
        {
            if (type != (int)ItemType.Equipment)
                return;
            ShowGear();
            Repairs.Show();
        });
    }

    /// <summary>Whoever comes in mostly wants to forge.</summary>
    protected override string? FirstPage => null;

    /// <summary>On the other pages something else is done, but the anvil stays in reach.</summary>
    protected override void OnTurned(Node page)
    {
        Repairs.Show();
        // The forge button has the main style only on the summary page; elsewhere it steps back to
        // a plain one.
        Container["ForgeBtn"].Button.Style = Styles.Find(page.Name == "SummaryRoot" ? "main" : "button");
    }

    /// <summary>Gear wears and breaks while the panel is open.</summary>
    protected internal override void KeepUp()
    {
        base.KeepUp();
        ShowGear();
        Repairs.Show();
    }

    /// <summary>To setting stones, or to taking them out.</summary>
    void Turn(bool takesOut)
    {
        this.takesOut = takesOut;
        // Without this ShowGear would carry the piece over into a list it may not belong to. Now
        // it takes the first of the new one.
        selected = null;
        ShowGear();
    }

    /// <summary>What the player has in hand keeps its place, also when its last hole is filled or its last stone is gone.</summary>
    void ShowGear()
    {
        // Has to be found before the next line replaces the list.
        int place = selected is null ? 0 : gear.IndexOf(selected);
        gear = SmithyModel.GetRefinable(takesOut);
        // A piece that no longer exists gives way to the first in the list, or to null if the list
        // is empty. One that exists but has dropped out is put back: if it stood third (place 2)
        // and four others remain, it is third again. The clamp covers a shorter list, where place
        // 4 among two becomes 2, the end.
        if (selected is null || Items.GetItemDataByID(selected.ID) is null)
            selected = gear.FirstOrDefault();
        else if (!gear.Contains(selected))
            gear.Insert(Math.Clamp(place, 0, gear.Count), selected);
        SmithyItemList.SetDynamicTotalCount(gear.Count);
        Container["SmithyRoot/Nothing"].Active = gear.Count == 0;
        Container["SmithyRoot/Nothing/Why"].Text = Texts.GetText(takesOut ? "Enchase.NoStones" : "Enchase.NoHoles");
        ShowSelected();
    }

    void FillGear(Part cell, ItemData item)
    {
        int stones = item.EnchaseList?.Count ?? 0;
        cell.ShowThing(item);
        cell["Wearer"].Text = People.GetChrByID(item.GetBaseProperty(ItemProperty.WearerID))?.Name ?? "";
        cell["Enchase"].Text = stones > 0
            ? Texts.FormatTextID("Enchase.Refined", stones).In(Inks.Teal)
            : Texts.GetText("Enchase.Plain").In(Inks.Ochre);
        // Set quietly, as the handler below refreshes the list and so leads back to this cell.
        cell.Toggle.SetQuietly(item == selected);
        cell.SetToggleOnValueChanged(_ =>
        {
            selected = item;
            // Refreshes the cells, so that the toggle of the piece chosen before goes off.
            SmithyItemList.SetDynamicTotalCount(gear.Count);
            ShowSelected();
        });
    }

    void ShowSelected()
    {
        EnchaseRoot.Active = selected is not null;
        if (selected is not { } item)
            return;
        var note = Part.Of(EnchaseRoot);
        var stones = item.EnchaseList ?? [];
        int free = item.GetAvailableHoleCount();
        note["Icon"].Sprite = item.Info!.Icon;
        note["Icon"].ToolTip.Init(Panel.ItemTooltip, new(item));
        note["ItemName"].Text = item.GetName();
        note["About"].Text = ItemDetail.Summary(item);
        note["ReforgeBtn"].Active = stones.Count > 0;
        // Where the material comes from, added only below a reason why reforging isn't possible.
        string source = '\n' + ItemDetail.TellSource(Smithies.ReforgeMaterial);
        // Somebody may be making just what is missing.
        note["ReforgeBtn"].AllowWhile(() => WhyNotReforge(item) is { } lack ? lack + source : null);
        // Stones come first, then free holes, and the rest is invisible and can't be clicked. With
        // one stone and one free hole, place 0 shows the stone, 1 the mark and 2 nothing.
        EnchaseItemList.Show(Enumerable.Range(0, Holes), (hole, i) =>
        {
            var stone = i < stones.Count ? Items.ItemInfoMap.GetValueOrDefault(stones[i]) : null;
            bool isFree = i >= stones.Count && i < stones.Count + free;
            bool isThere = hole.CanvasGroup.BlocksPointer = isFree || stone is not null;
            hole.CanvasGroup.Alpha = isThere ? 1 : 0;
            hole["Slot"].Sprite = $"ui_slot_{stone?.Grade ?? 0}";
            hole["Stone"].Sprite = stone?.Icon ?? "";
            hole["mark"].Active = isFree;
            hole["name"].Text = stone?.GetName() ?? (isFree ? Texts.GetText("Enchase.Hole") : "");
            hole["gives"].Text = stone is null ? "" : string.Join('\n', ItemDetail.Gives(stone));
            // Allow gets the reason against it, or null. A filled hole is refused as taken, a free
            // one only if there is no stone to set.
            hole.Allow(!isFree ? "Enchase.Taken" : SmithyModel.GetStones().Any() ? null : "Enchase.Nothing");
            hole.SetButtonOnClick(() => UI.Open(Panel.Enchase, new(item, ShowSelected)));
        });
    }

    static string? WhyNotReforge(ItemData item)
    {
        // Null means it can be done. Having exactly the cost suffices: 3 wanted and 3 there gives
        // null.
        int cost = Smithies.GetReforgeCost(item);
        return Items.GetInventoryItemAmount(Smithies.GameData.ReforgeMaterialID) >= cost ? null
            : Texts.FormatTextID("Enchase.LacksMaterial", cost, Smithies.ReforgeMaterial.GetColorlessName());
    }

    void AskToReforge()
    {
        // The piece is held from here on, so the answer concerns the one that was asked about even
        // if the selection changes meanwhile.
        if (selected is not { } item)
            return;
        UI.Confirm(Texts.FormatTextID("Enchase.AskReforge", Smithies.GetReforgeCost(item), Smithies.ReforgeMaterial.GetColorlessName()),
            () => Smithies.Reforge(item));
    }
}
