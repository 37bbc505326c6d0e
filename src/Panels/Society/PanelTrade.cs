using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Buying and selling: the party's bags left, the shelf right, and between them a balance that shows who still owes what.</summary>
public sealed class PanelTrade : PanelBase<string>
{
    /// <summary>How far the beam leans at most, in degrees, and half its length.</summary>
    const float MostLean = 7, Arm = 196, LeanTime = .3f;

    /// <summary>Where one trades without a counter, by the first word of the region; and how much of the keeper one sees.</summary>
    static readonly HashSet<string> outside = ["market", "road", "street", "ferry"];
    const float AboveCounter = 214, WholePicture = 300;

    const string Thanks = "Trade.Bye", Regrets = "Trade.Left", Purchases = "Trade.Sold";

    /// <summary>What those say who have no shop and no door.</summary>
    static readonly Dictionary<string, string> onTheRoad = new()
    {
        [Thanks] = "Trade.ByeOnTheRoad", [Regrets] = "Trade.LeftOnTheRoad", [Purchases] = "Trade.SoldOnTheRoad",
    };

    TradeSide Own = null!, Shop = null!;
    MoveMenu Menu = null!;
    Label ShopName = null!, KeeperName = null!, Says = null!, Favour = null!, Balance = null!;
    Image Keeper = null!, Beam = null!, Room = null!, Land = null!, House = null!;
    RectNode Behind = null!;
    ShopData shop = null!;
    Deal deal = null!;
    CharacterEntity? keeper;
    string greeting = "";
    string goodbye = Regrets;
    bool isAtHome, sells;

    /// <summary>The player himself has put something on the balance, or nothing lies there.</summary>
    bool hasChosen;
    float lean;

    protected override void Init()
    {
        Own.Init(() => Items.GetThings(inBackpack: !isAtHome).Where(static item => item.Info!.CheckAttributes(ItemInfoAttributes.Salable)),
            alike => ShowMenu(alike, deal.Given), Weigh, LayAll);
        Shop.Init(() => shop.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>(),
            alike => ShowMenu(alike, deal.Taken), Weigh, LayAll);
        Menu.Init(asks: true);
        Container["CancelTradeBtn"].SetButtonOnClick(PutBack);
        Container["ConfirmTradeBtn"].SetButtonOnClick(Agree);
        Container["ConfirmTradeBtn"].WaitForChoice(() => hasChosen, "Trade.LookFirst");
    }

    protected override void Show(string entityID)
    {
        if (Entities.GetEntityData(entityID) is not CharacterEntity { Character: { } keeper } entity
            || Shops.GetShopInfo(entity.InfoID) is not { } info || Shops.GetShopData(entity.ID) is not { } found)
        {
            Close();
            return;
        }
        this.keeper = entity;
        goodbye = Regrets;
        sells = false;
        isAtHome = entity.LocationID == Map.GameData.HomeMapID;
        shop = found;
        deal = new(info, found, isAtHome) { Keeper = entity };
        Container["Own"]["HeadingText"].Text = Texts.GetText(isAtHome ? "Things.Storehouse" : "Things.Backpack");
        KeeperName.Text = keeper.Name;
        ShowPlace(entity, info);
        Keeper.Sprite = PersonPictures.GetLook(keeper) is { } look ? "figure_talk_" + look : "";
        int liking = Ties.FindSocialData(keeper.ID)?.GetImpression(People.LeaderChrID) ?? 0;
        Favour.Text = Texts.FormatTextID("Trade.Favour", liking / ChrRelation.Percent, (int)(deal.ContactFactor * 100));
        Container["Favour"].ToolTip.Explain(Texts.FormatTextID("Trade.Bargaining",
            deal.Talker?.Name, Knowledge.GetKnowledgeInfoByID(IDs.Contact)?.GetName(), deal.Talker?.GetKnowledgeLevel(IDs.Contact)));
        greeting = Texts.FormatNextLine(entity.PlaceAround is PlaceState.BurntDown or PlaceState.Rebuilding
            ? "Trade.InRuins.Says" : $"Trade.{info.Type}.Says");
        Menu.Close();
        Own.Open(deal.Given, deal.Talker is { } talker ? PersonPictures.FigureOf(talker, "talk", looksRight: true) : "");
        Shop.Open(deal.Taken, RegionLook.GetSite(entity.LocationID, entity.RegionID), sells: true);
        var business = Shops.TakeBusiness(entity.ID);
        hasChosen = business is null or { IsSold: true };
        if (business is { IsSold: true })
            greeting = Texts.FormatTextID("Trade.Wants", business.Thing.GetName());
        else if (business is not null)
            Lay(business);
        FillBoth();
    }

    /// <summary>What he has brought for the player lies on the balance already, if that can be paid. Of his own things nobody lays out any but he.</summary>
    void Lay(Business business)
    {
        List<ItemData> alike = [.. shop.GoodsList.Select(Items.GetItemDataByID).OfType<ItemData>().Where(item => item.Info == business.Thing)];
        if (alike.Count == 0)
            return;
        deal.Taken.Add(alike, business.Amount);
        if (deal.Refusal is not null)
            deal.Taken.Clear();
    }

    /// <summary>
    /// In a shop there is a counter between the two, and its own name over it; whoever sells in a market or at a gate stands before it.
    /// </summary>
    void ShowPlace(CharacterEntity keeper, ShopInfo info)
    {
        bool isOutside = isAtHome || outside.Contains(keeper.RegionID.Split('-')[0]);
        ShopName.Text = isOutside || Map.GetMapInfo(keeper.LocationID) is not { } town
            ? Texts.GetText($"Trade.{info.Type}")
            : town.GetRegionName(keeper.RegionID);
        Room.Node.Active = !isOutside;
        Land.Node.Active = isOutside;
        Behind.Height = isOutside ? WholePicture : AboveCounter;
        Keeper.Color = isOutside ? RegionLook.Tint : SKColors.White;
        if (!isOutside || Map.GetRegionInfo(keeper.LocationID, keeper.RegionID) is not { } region)
            return;
        Land.Sprite = RegionLook.GetGround(keeper.LocationID, region);
        House.Sprite = RegionLook.GetFacade(keeper.LocationID, region.ID);
    }

    /// <summary>Whoever buys, only sells, or just looks hears a word about it, as long as the keepers have new ones.</summary>
    protected override void Hide()
    {
        if (keeper is not null)
        {
            string own = $"{goodbye}.{keeper.InfoID}";
            string words = Texts.FormatNextLine(Texts.ContainsText(own) ? own : Land.Node.Active ? onTheRoad[goodbye] : goodbye);
            if (Records.Wear(words))
                keeper.Say(words);
        }
        EventDispatcher.Broadcast(Events.EntityDetail.HeardGoodbye);
    }

    public override void OnCancel()
    {
        if (!Menu.Close())
            Close();
    }

    void LayAll(DealPan pan, List<List<ItemData>> things)
    {
        hasChosen = true;
        sells |= pan == deal.Given;
        long before = pan.Value;
        deal.LayAll(pan, things);
        if (pan.Value == before)
            UI.ShowFloating(Texts.GetText(pan == deal.Given ? "Trade.NothingToGive" : "Trade.NothingToTake"));
    }

    void FillBoth()
    {
        Own.Fill();
        Shop.Fill();
        Weigh();
    }

    /// <summary>Says what is owed, and why it can't be if it can't.</summary>
    void Weigh()
    {
        sells |= !deal.Given.IsEmpty;
        long balance = deal.Balance, given = deal.Given.Value, taken = deal.Taken.Value;
        Own.Tell(isAtHome ? Texts.FormatTextID("Things.Purse", Items.GetMoneyText(Items.Money))
            : Texts.FormatTextID("Trade.Purse", Items.CurrentBackpackLoad, Items.MaxBackpackLoad, Items.GetMoneyText(Items.Money)),
            "Trade.Given", Money(given));
        string till = Texts.FormatTextID("Trade.Till", Items.GetMoneyText(shop.CurrentMoney));
        if (Shops.GetTimeToFullTill(keeper!) is { } wait)
            till = Texts.FormatTextID("Trade.FullAgain", till, TimeModel.GetRoughDuration(wait));
        Shop.Tell(till, "Trade.Taken", Money(taken));
        Balance.Text = Texts.FormatTextID(balance < 0 ? "Trade.Pay" : "Trade.Get", Money(Math.Abs(balance)));
        string? refusal = deal.Refusal;
        Says.Text = (refusal ?? Remark) is { } remark ? Texts.GetText(remark) : greeting;
        string? nothing = deal.Given.IsEmpty && deal.Taken.IsEmpty ? "Trade.NothingYet" : null;
        Container["CancelTradeBtn"].Allow(nothing);
        Container["ConfirmTradeBtn"].Allow(deal.Waived > 0 ? null : refusal ?? nothing);
        Tweens.To(() => lean, Lean, (float)balance / Math.Max(1, Math.Max(given, taken)), LeanTime, Node).Play();
    }

    /// <summary>What the keeper has to say about things that he could buy; null for nothing, and to those who only want to buy.</summary>
    string? Remark => deal.IsOddOffer ? "Trade.Odd" : sells && deal.IsTillEmptyFor(Own.Left) ? "Trade.TillEmpty" : null;

    static string Money(long money) => Items.GetMoneyText((int)Math.Min(money, int.MaxValue));

    /// <summary>-1 when the taken goods are worth most, 1 when the given ones are.</summary>
    void Lean(float weight)
    {
        lean = weight;
        Beam.Rect.Rotation = weight * MostLean;
        float higher = MathF.Sin(weight * MostLean * MathF.PI / 180) * Arm;
        Own.Hang(-higher);
        Shop.Hang(higher);
    }

    void ShowMenu(List<ItemData> alike, DealPan pan)
    {
        var item = alike[0];
        if (!pan.Accepts(item))
        {
            Says.Text = Texts.GetText("Trade.OnlySells");
            return;
        }
        int left = pan.CountLeft(alike);
        Menu.Open(item, left, pan == deal.Taken ? ("Trade.BuySome", "Trade.BuyAll") : ("Trade.SellSome", "Trade.SellAll"), (_, amount) =>
        {
            hasChosen = true;
            pan.Add(alike, amount);
            (pan == deal.Taken ? Shop : Own).Fill();
            Weigh();
        }, amount => Money((long)amount * pan.GetPrice(item)));
    }

    void PutBack()
    {
        deal.Given.Clear();
        deal.Taken.Clear();
        FillBoth();
    }

    /// <summary>Nobody gives away something good by a slip of the hand.</summary>
    void Agree()
    {
        if (deal.Squandered is not { } thing)
        {
            AskToWaive();
            return;
        }
        var buyer = Shops.FindBuyers(thing, ShopModel.Market).FirstOrDefault();
        UI.Confirm(Texts.FormatTextID(buyer.Place is null ? "Trade.GivenAway" : "Trade.WorthMore", thing.GetColorlessName(),
            Money(deal.Given.GetPrice(thing)), buyer.Place, Money(buyer.Price)), AskToWaive);
    }

    /// <summary>What is worth more than the till holds can be sold for all that is in it.</summary>
    void AskToWaive()
    {
        if (deal.Waived is > 0 and var rest)
            UI.Confirm(Texts.FormatTextID("Trade.AskToWaive", Money(deal.Balance - rest), Money(rest)), () => Shake(waives: true));
        else
            Shake(waives: false);
    }

    void Shake(bool waives)
    {
        long balance = deal.Balance;
        bool buys = !deal.Taken.IsEmpty;
        if (!deal.Close(waives))
            return;
        goodbye = buys || goodbye == Thanks ? Thanks : Purchases;
        if (balance != 0)
            Sounds.PlayAudio(balance > 0 ? "coins.ogg" : "pay.ogg");
        FillBoth();
        if (Remark is null)
            Says.Text = Texts.FormatNextLine("Trade.Thanks");
    }
}
