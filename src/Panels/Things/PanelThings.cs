namespace Songfeng.Panels;

/// <summary>A place where the school keeps things: the list at the left, at the right the one that is looked at and what can be done with it.</summary>
public abstract class PanelThings : PanelBase
{
    protected ThingListUI List = null!;
    ItemDetailUI Detail = null!;

    /// <summary>Whether it is the storehouse, and not the party's bags.</summary>
    protected abstract bool IsStorehouse { get; }

    /// <summary>Everything that lies there.</summary>
    protected virtual List<ItemData> Find() => Items.GetThings(inBackpack: !IsStorehouse);

    /// <summary>The buttons that not every thing has.</summary>
    protected virtual void ShowActions(ItemData item, ItemInfo info) { }

    protected virtual Func<ItemData, string>? Describe => null;

    protected override void Init()
    {
        List.Init(Find, ShowDetail, Describe, looksAtOne: true);
        OnChosen("ReadBtn", item => Items.Read(item));
        OnChosen("ComposeBtn", Compose);
        OnChosen("WearBtn", Wear);
        OnChosen("DestroyBtn", AskToDestroy);
    }

    protected override void Show() => List.Open();

    /// <summary>A click on a button does something with the chosen thing, if it is still there.</summary>
    protected void OnChosen(string button, Action<ItemData> action) => Container[button].SetButtonOnClick(() =>
    {
        if (List.Chosen is { Info: not null } item)
            action(item);
    });

    protected void ShowButton(string button, bool isThere) => Container[button].Active = isThere;

    void ShowDetail(ItemData? item)
    {
        Detail.Show(item);
        if (item?.Info is not { } info)
            return;
        ShowButton("ReadBtn", !string.IsNullOrEmpty(item.GetReadableContent()));
        ShowButton("ComposeBtn", info.CheckAttributes(ItemInfoAttributes.Composable));
        Container["ComposeBtn"].AllowSaying(Items.GetComposeLack(info, IsStorehouse));
        var gainer = FindGainer(item);
        ShowButton("WearBtn", gainer is not null);
        Container["WearBtn"]["Text"].Text = Texts.FormatTextID("Things.Wear", gainer?.Name);
        ShowActions(item, info);
    }

    /// <summary>Of those who can get at it now, who would be best off with it.</summary>
    Character? FindGainer(ItemData item) => ItemDetail.FindGainers(item).Select(static each => each.Who)
        .FirstOrDefault(who => Map.IsTraveling ? who.IsTraveling && !IsStorehouse : who.IsInSchool);

    void Wear(ItemData item)
    {
        if (FindGainer(item) is not { } gainer)
            return;
        // At home everybody dresses out of the storehouse.
        if (!IsStorehouse && gainer.IsInSchool)
            Items.MoveItemToInventory(item, 1);
        gainer.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
        UI.ShowFloating(Texts.FormatTextID("Things.Worn", gainer.Name, item.GetName()));
    }

    /// <summary>What has come of it is said here, for the chronicle lies behind the window.</summary>
    void Compose(ItemData item)
    {
        string made = Items.GameData.ComposeInfoMap.GetValueOrDefault(item.InfoID)?.ProductID ?? "";
        if (Items.ComposeItem(item.ID, IsStorehouse))
            UI.ShowFloating(Texts.FormatTextID("Compose.Made", Items.ItemInfoMap[made].GetName()));
    }

    /// <summary>All of the stack, however large it is when the answer comes.</summary>
    void AskToDestroy(ItemData item) =>
        UI.Confirm(Texts.GetText(item.Info!.Type == ItemType.Task ? "Things.DestroyToken" : "Things.AskDestroy"), () =>
            Items.ConsumeStack(item.ID, item.Amount, showMsg: !IsStorehouse));
}
