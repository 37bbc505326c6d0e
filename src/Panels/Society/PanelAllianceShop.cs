/*
 * Trades a school's goods for the favour it owes, each piece also needing a certain relation. Show
 * takes the keeper, whose alliance decides the goods, and Choose draws the list, the detail and
 * the state of the exchange button for one piece. Clicks on cells and a finished purchase lead
 * back to Choose, so favour, relation and refusals are read anew each time.
 */
namespace Songfeng.Panels;

/// <summary>A school gives some of its things for favours that it owes, the best only to friends.</summary>
public sealed class PanelAllianceShop : PanelBase<CharacterEntity>
{
    ItemList GoodItemList = null!;
    Label TitleText = null!, KeeperName = null!, Words = null!, FavorText = null!, RelationText = null!;
    Image Ground = null!, House = null!, Keeper = null!;
    Node Detail = null!;
    Character Character = null!;
    /// <summary>
    /// currentGoods is what the detail shows; ownChoice is what the player clicked himself, null
    /// after opening although the first piece is shown already.
    /// </summary>
    AllianceGoodsInfo? currentGoods, ownChoice;
    int Relation => OwnSchool.GetAllianceRelation(Character.Alliance);

    protected override void Init()
    {
        GoodItemList.Init();
        Container["ExchangeBtn"].SetButtonOnClick(OnConfirm);
        // The preselected piece does not count as a choice: the two fields differ until a cell is
        // clicked.
        Container["ExchangeBtn"].WaitForChoice(() => ownChoice == currentGoods);
    }

    protected override void Show(CharacterEntity keeper)
    {
        Character = keeper.Character!;
        TitleText.Text = Alliances.GetAllianceInfo(Character.Alliance)!.GetName();
        KeeperName.Text = Character.Name;
        Ground.Sprite = PanelMap.Land;
        House.Sprite = RegionLook.GetFacade(keeper.LocationID, keeper.RegionID);
        Keeper.Sprite = PersonPictures.FigureOf(Character, "talk");
        Words.Text = Texts.GetText("Barter.Greets");
        ownChoice = null;
        Choose(Goods.FirstOrDefault());
    }

    IEnumerable<AllianceGoodsInfo> Goods => Alliances.GetAllianceInfo(Character.Alliance)!.GoodsInfoList;

    void Choose(AllianceGoodsInfo? goods)
    {
        currentGoods = goods;
        int favour = Alliances.GetOwnFavor(Character.Alliance);
        FavorText.Text = favour.ToString("N0");
        RelationText.Text = Relation.ToString();
        // The whole list is drawn again on each choice, since the ring depends on the chosen piece
        // and the price colour on the favour left.
        GoodItemList.Show(Goods, (cell, offered) =>
        {
            var item = Items.ItemInfoMap[offered.ItemInfoID];
            cell.ShowThing(item);
            cell["Price"].Text = offered.Price.ToString("N0");
            cell["Price"].Label.Color = offered.Price > favour ? Inks.Cinnabar : Inks.Ochre;
            cell["Relation"].Text = Relation < offered.RelationValue ? Texts.FormatTextID("Barter.Needs", offered.RelationValue) : "";
            cell["Mark"].Active = item.CheckCollected();
            cell["Ring"].Active = offered == goods;
            cell.ToolTip.Init(Panel.ItemTooltip, new(item));
            // ownChoice is assigned before Choose runs, which sets currentGoods to the same piece,
            // so both agree afterwards.
            cell.SetButtonOnClick(() => Choose(ownChoice = offered));
        });
        Detail.Active = goods is not null;
        if (goods is null)
            return;
        var chosen = Items.ItemInfoMap[goods.ItemInfoID];
        var detail = Part.Of(Detail);
        detail.ShowThing(chosen);
        detail["Kind"].Text = chosen.GetKindText();
        detail["Desc"].Text = chosen.GetDesc();
        // Trust is tested before favour, so whoever lacks both hears of trust. With relation 20,
        // 30 needed and too little favour, the answer is NoTrust; null means no refusal.
        Container["ExchangeBtn"].AllowSaying(Relation < goods.RelationValue
            ? Texts.FormatTextID("Barter.NoTrust", chosen.GetName(), goods.RelationValue, Relation)
            : favour < goods.Price ? Texts.GetText("Barter.NoFavour")
            : null);
    }

    public override void OnConfirm()
    {
        if (currentGoods is { } goods)
            UI.Confirm(Texts.FormatTextID("Barter.Ask", Character.Name, Items.ItemInfoMap[goods.ItemInfoID].GetName(), goods.Price), () =>
            {
                Alliances.BuyGoods(Character, goods);
                // Shows the same piece again with the favour that is left, which may now be too
                // little for a second one.
                Choose(goods);
            });
    }
}
