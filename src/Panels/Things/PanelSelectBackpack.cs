namespace Songfeng.Panels;

/// <summary>Something out of the party's bags, or out of the storehouse, for whoever asked.</summary>
public sealed class PanelSelectBackpack : PanelBase<SelectItemArgs>
{
    /// <summary>Money goes by strings of a hundred, and at most a thousand of them.</summary>
    const int Coins = 100, MostStrings = 1000;

    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    Label MoneyText = null!;
    SelectItemArgs asked = null!;

    protected override void Init()
    {
        List.Init(Find, ShowDetail, looksAtOne: true);
        Container["CloseBtn"].SetButtonOnClick(Close);
        Container["SelectBtn"].SetButtonOnClick(OnConfirm);
        Container["SelectMoneyBtn"].SetButtonOnClick(AskForMoney);
    }

    protected override void Refresh(SelectItemArgs question) => Show(question);

    protected override void Show(SelectItemArgs question)
    {
        asked = question;
        Container["Title"].Text = Texts.GetText(asked.Title ?? (asked.FromInventory ? "Things.Storehouse" : "Things.Backpack"));
        Container["SelectBtn"].Caption = Texts.GetText(asked.ConfirmText ?? "Things.ThisOne");
        Container["Money"].Active = asked.MoneyCallback is not null;
        MoneyText.Text = Texts.FormatTextID("Things.Purse", Items.GetMoneyText(Items.Money));
        Listen(asked.FromInventory ? Events.Inventory.OnInventoryChanged : Events.Inventory.OnBackpackChanged, List.OnChanged);
        List.Open();
    }

    public override void OnConfirm()
    {
        if (List.Chosen is not { } item)
            return;
        if (item.Amount < 2)
            Answer(item.ID, 1);
        else
            AskForAmount(1, item.Amount, 1, "Things.HowMany", amount => Answer(item.ID, amount));
    }

    void Find(ItemType? type, List<ItemData> found)
    {
        if (asked.FromInventory)
            Items.GetInventoryItemDataListByType(type, found);
        else
            Items.GetBackpackItemDataListByType(type, found);
        if (asked.Filter is { } filter)
            found.RemoveAll(item => !filter(item));
    }

    void ShowDetail(ItemData? item)
    {
        Detail.Node.Active = item is not null;
        if (item?.Info is not null)
            Detail.Show(item);
    }

    /// <summary>While the player thought about the amount, some of it may have gone.</summary>
    void Answer(int itemID, int amount)
    {
        if (!IsOpen || Items.GetItemDataByID(itemID) is not { } item)
            return;
        Close();
        asked.Callback(item, Math.Min(amount, item.Amount));
    }

    void AskForMoney()
    {
        int strings = Math.Min(Items.Money / Coins, MostStrings);
        if (strings == 0)
            UI.ShowFloating(Texts.FormatTextID("Things.TooPoor", Coins));
        else
            AskForAmount(1, strings, Coins, "Things.HowMuch", amount =>
            {
                if (!IsOpen || Items.Money < amount)
                    return;
                Close();
                asked.MoneyCallback!(amount);
            });
    }

    static void AskForAmount(int least, int most, int multiple, string title, Action<int> answer)
    {
        UI.Open(Panel.EditAmount, new(least, least, most, multiple, Texts.GetText(title), answer));
    }
}
