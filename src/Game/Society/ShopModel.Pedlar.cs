namespace Songfeng.Game.Society;

/// <summary>A pedlar climbs the hill every few days, the larger the school the better provided. He trades with the leader, and comes when he is back.</summary>
partial class ShopModel
{
    /// <summary>In quarters: his first way up, how long he rests in the yard, and by how much he is early or late for a free day.</summary>
    const int FirstVisit = 192, Rest = 16, Leeway = 192;
    const int FirstLevel = 1;

    void LateUpdateQuarter()
    {
        int now = Time.TotalQuarters;
        // In the first days he is awaited, and who closed the game before his nose finds him there again.
        bool isBack = UserData.IsPedlarAtGate;
        int leeway = isBack || now < 2 * FirstVisit ? 0 : Leeway;
        if (now < UserData.NextTravelShop - leeway || !Time.AreDoorsOpen || !Time.Running || !GlobalManager.Panels.CanInterrupt
            || Map.Battle is not null || !Map.IsLeaderIn || !isBack && Triggers.CheckCountdownFlag(IDs.Asked)
            || leeway > 0 && !Triggers.MayVisit(UserData.NextTravelShop + leeway))
            return;
        Triggers.SetCountdownFlag(IDs.Pedlar, TriggerModel.Peace);
        UserData.NextTravelShop = now + GameRandom.Range(GameData.TravelShopIntervalMin, GameData.TravelShopIntervalMax + 1);
        if (People.GetDispatchableChrList(leaderForbid: false).Count == 0)
            Records.Announce(RecordType.School, Texts.GetText("Pedlar.NobodyFree"));
        else
        {
            UserData.IsPedlarAtGate = true;
            GlobalManager.Panels.Ask(Texts.FormatNextLine("Pedlar.Comes"), canRefuse: true, LetIn);
        }
    }

    /// <summary>Whoever comes up next has a use for it.</summary>
    public bool IsBoughtByPedlar(ItemData item) => GetShopInfo(NextPedlar) is { PurchasePlayerItem: true } info && GetPurchaseRatio(info, item) > 0;

    string NextPedlar => GameData.TravelShopIDs[Math.Clamp(OwnSchool.GetSchoolLevel() - FirstLevel, 0, GameData.TravelShopIDs.Count - 1)];

    void LetIn(bool isWelcome)
    {
        UserData.IsPedlarAtGate = false;
        if (!isWelcome)
        {
            RecordModel.Say(RecordType.School, "Pedlar.Leaves");
            return;
        }
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(NextPedlar, 1, made);
        foreach (var pedlar in made)
        {
            Map.MoveEntity(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID, pedlar);
            pedlar.SetTemporaryValue(EntityTempValue.DestructTime, Time.TotalQuarters + Rest);
            BringStaple(pedlar);
            GlobalManager.Panels.Open(Panel.Trade, pedlar.ID);
        }
    }

    /// <summary>He has counted the bowls. Whoever can't have more fields buys at his own gate what they don't bring, until he comes again.</summary>
    void BringStaple(MapEntityData pedlar)
    {
        float days = (float)GameData.TravelShopIntervalMax / TimeModel.QuartersPerDay, each = KitchenModel.CountRationsOf(GameData.PedlarsStaple);
        int amount = each == 0 ? 0 : (int)MathF.Ceiling(FarmModel.CountUnfed() * days / each);
        if (amount == 0 || GetShopData(pedlar.ID) is not { } shop)
            return;
        var made = new List<ItemData>();
        Items.GenerateItemDataFromInfo(GameData.PedlarsStaple, made, amount, 0);
        foreach (var sack in made)
            Items.Insert(shop.GoodsList, sack);
    }
}
