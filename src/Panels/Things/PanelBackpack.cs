namespace Songfeng.Panels;

/// <summary>What the party carries, and how heavy it is for them.</summary>
public sealed class PanelBackpack : PanelThings
{
    LoadBar Load = null!;
    Node AtHome = null!;

    protected override bool IsStorehouse => false;

    protected override List<ItemData> Find()
    {
        Load.Show(Items.CurrentBackpackLoad, Items.MaxBackpackLoad);
        return base.Find();
    }

    protected override void Init()
    {
        base.Init();
        OnChosen("UseBtn", Use);
        Container["PackBtn"].SetButtonOnClick(() => OpenAbove(Panel.BackpackPrepare, Map.DispatchedChrIDList));
        Container["ToInventory"].SetButtonOnClick(() =>
        {
            Close();
            UI.Open(Panel.Inventory);
        });
    }

    protected override void Show()
    {
        base.Show();
        AtHome.Active = !Map.IsTraveling;
    }

    protected override void ShowActions(ItemData item, ItemInfo info)
    {
        ShowButton("UseBtn", info.CheckAttributes(ItemInfoAttributes.Useable));
        Container["UseBtn"].AllowWhile(() => IsForLeader(info) ? People.GetLeader()?.WhyNotUse(info) : null);
    }

    static bool IsForLeader(ItemInfo info) => info.CheckAttributes(ItemInfoAttributes.OnlyLeaderUse) || Map.DispatchedChrIDList.Count < 2;

    void Use(ItemData item)
    {
        if (IsForLeader(item.Info!))
            UsedBy(People.GetLeader());
        else
            OpenAbove(Panel.SelectCharacter, new()
            {
                ChrIDList = Map.DispatchedChrIDList,
                Refusal = person => person.WhyNotUse(item.Info!) is null ? null
                    : Texts.GetText(item.Info!.TreatableInjuries is null ? "Pick.NotForHim" : "Pick.NothingToTreat"),
                ExtraTextFunc = item.Info!.TreatableInjuries is null ? null : DescribeWounds,
                Rating = item.Info.TreatableInjuries is null ? null : person => person.GetTreatable(item.Info).Sum(static wound => wound.Progress),
                Callback = chosen => UsedBy(People.GetChrByID(chosen[0])),
            });

        string DescribeWounds(Character person) =>
            string.Join('、', person.GetTreatable(item.Info!).Select(static wound => wound.GetBrief()));

        void UsedBy(Character? person)
        {
            if (person is not null)
                Serving.Give(person, item);
        }
    }
}
