namespace Songfeng.Panels;

/// <summary>What the party carries, and how heavy it is for them.</summary>
public sealed class PanelBackpack : PanelThings
{
    LoadBar Load = null!;
    Node AtHome = null!;

    protected override bool IsStorehouse => false;

    protected override void Find(ItemType? type, List<ItemData> found)
    {
        ItemModel.Instance.GetBackpackItemDataListByType(type, found);
        Load.Show(ItemModel.Instance.CurrentBackpackLoad, ItemModel.Instance.MaxBackpackLoad);
    }

    protected override void Init(object?[] args)
    {
        base.Init(args);
        OnChosen("UseBtn", Use);
        Container["PackBtn"]!.SetButtonOnClick(() => UIManager.Instance.OpenUniqueInLayer(PanelEnum.BackpackPrepare, RunTimeLayer, MapModel.Instance.DispatchedChrIDList));
        Container["ToInventory"]!.SetButtonOnClick(() =>
        {
            Close();
            UIManager.Instance.OpenUnique(PanelEnum.Inventory);
        });
    }

    protected override void Show(object?[] args)
    {
        base.Show(args);
        AtHome.Active = !MapModel.Instance.IsTraveling;
    }

    protected override void ShowActions(ItemData item, ItemInfo info) => ShowButton("UseBtn", info.CheckAttributes(ItemInfoAttributes.Useable));

    void Use(ItemData item)
    {
        if (item.Info!.CheckAttributes(ItemInfoAttributes.OnlyLeaderUse) || MapModel.Instance.DispatchedChrIDList.Count < 2)
            UsedBy(CharacterModel.Instance.GetLeader());
        else
            UIManager.Instance.OpenUniqueInLayer(PanelEnum.SelectCharacter, RunTimeLayer, new SelectCharacterArgs
            {
                ChrIDList = MapModel.Instance.DispatchedChrIDList,
                Refusal = person => person.WhyNotPaper(item.Info) is null ? null : LocalizationManager.Instance.GetText("Pick.NotForHim"),
                ExtraTextFunc = item.Info.TreatableInjuries is null ? null : DescribeWounds,
                Rating = item.Info.TreatableInjuries is null ? null : person => person.GetTreatable(item.Info).Sum(static wound => wound.Progress),
                Callback = chosen => UsedBy(CharacterModel.Instance.GetChrByID(chosen[0])),
            });

        string DescribeWounds(Character person) =>
            string.Join('、', person.GetTreatable(item.Info!).Select(static wound => $"{wound.Info!.GetName()} {100 * wound.Progress / InjuryData.MostProgress}%")) is { Length: > 0 } wounds
                ? wounds : LocalizationManager.Instance.GetText("Pick.NothingToTreat");

        void UsedBy(Character? person) => person?.UseItem(ItemModel.Instance.GetItemDataByID(item.ID), triggerEvent: true, showMsg: true, useFromInventory: false);
    }
}
