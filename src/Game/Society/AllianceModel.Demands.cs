namespace Songfeng.Game.Society;

/// <summary>What a gift is worth to a school. It counts half from somebody whom nobody knows, and half from an enemy.</summary>
public readonly record struct Present(int Worth, bool IsFromNobody, bool IsFromEnemy);

/// <summary>Each of the great schools lacks something. It remembers who brings it, and gives its own things for such favours.</summary>
partial class AllianceModel
{
    const int FirstWait = 160, WellKnown = 10;

    /// <summary>By the grade of what is given.</summary>
    static readonly float[] gradeFactors = [1, 1, 1.05f, 1.15f, 1.3f];

    void UpdateDemands()
    {
        int now = Time.TotalQuarters;
        foreach (var school in GetSchools())
        {
            var data = GetAllianceData(school.ID);
            bool isNew = data.NextDemandTime == 0;
            if (now < data.NextDemandTime || !isNew && !Time.AreDoorsOpen)
                continue;
            data.NextDemandTime = now + GameRandom.Range(GameData.DemandUpdateIntervalMin, GameData.DemandUpdateIntervalMax);
            if (Demand(data) is not { } wanted)
                continue;
            if (isNew)
                // they don't all ask on one day
                data.NextDemandTime += TimeModel.QuartersPerDoubleHour * GameRandom.Range(0, FirstWait / TimeModel.QuartersPerDoubleHour);
            else if (OwnSchool.GetAllianceRelation(school.ID) != 0 && !Triggers.IsQuietDay)
                RecordModel.Mention(RecordType.Rumor, "Demand.Rumour", school.GetName(), Items.GetItemNameWithUnitByInfo(wanted, data.DemandItemAmount));
        }
    }

    ItemInfo? Demand(AllianceData data)
    {
        var type = GameData.DemandItemTypes.GetRandomValue();
        var wanted = Items.ItemInfoMap.Values.Where(item =>
            item.SubType == type
            && item.CheckAttributes(ItemInfoAttributes.AllianceDemand)
            && item.GetProperty(ItemProperty.Value) >= GameData.DemandMinPrice).ToList().GetRandomValue();
        if (wanted is null)
            return null;
        int worth = GameRandom.Range(GameData.DemandValueMin, GameData.DemandValueMax), price = wanted.GetProperty(ItemProperty.Value);
        data.DemandItemInfoID = wanted.ID;
        data.DemandItemAmount = (worth + price - 1) / price;
        return wanted;
    }

    /// <summary>What a school lacks and how much of it; null if it has all.</summary>
    public (ItemInfo Item, int Amount)? GetDemand(string allianceID) =>
        GetAllianceData(allianceID) is { DemandItemAmount: > 0 } data && Items.TryGetItemInfo(data.DemandItemInfoID, out var item)
            ? (item, data.DemandItemAmount)
            : null;

    public int GetPresentBonus(ItemInfo item, int amount) =>
        (int)MathF.Round(gradeFactors[item.Grade] * (GameData.GiftRelationRate * item.GetProperty(ItemProperty.Value) * amount));

    public Present Weigh(AllianceInfo school, int amount)
    {
        if (GetDemand(school.ID) is not var (item, _))
            return default;
        bool isFromNobody = OwnSchool.GetPrestige() * WellKnown < school.Prestige, isFromEnemy = OwnSchool.GetAllianceRelation(school.ID) < 0;
        return new((int)MathF.Ceiling((isFromNobody ? .5f : 1) * (isFromEnemy ? .5f : 1) * GetPresentBonus(item, amount)), isFromNobody, isFromEnemy);
    }

    /// <summary>False if it has been eaten or sold meanwhile, or isn't wanted any more.</summary>
    public bool Give(AllianceInfo school, ItemInfo item, int amount)
    {
        if (GetDemand(school.ID) is not { } demand
            || demand.Item != item
            || amount > demand.Amount
            || Items.GetInventoryItemAmount(item.ID, exceptPoisonedItem: true) < amount)
            return false;
        int worth = Weigh(school, amount).Worth;
        Items.ConsumeInventoryItemByInfoID(item.ID, amount, exceptPoisoned: true);
        GetAllianceData(school.ID).DemandItemAmount -= amount;
        OwnSchool.ChangeAllianceRelationValue(school.ID, worth, ValueAlterMode.Increase, showMsg: true);
        ChangeAllianceOwnFavor(school.ID, worth, ValueAlterMode.Increase, showMsg: true);
        return true;
    }

    /// <summary>It owes this school so much, and thinks enough of it.</summary>
    public bool IsOwed(AllianceInfo school, AllianceGoodsInfo goods) =>
        GetOwnFavor(school.ID) >= goods.Price && OwnSchool.GetAllianceRelation(school.ID) >= goods.RelationValue;

    /// <summary>One of the school's people hands it over for favours that are owed. False if there are too few.</summary>
    public bool BuyGoods(Character keeper, AllianceGoodsInfo goods)
    {
        if (GetAllianceInfo(keeper.Alliance) is not { } school || !Items.TryGetItemInfo(goods.ItemInfoID, out var item)
            || !IsOwed(school, goods))
            return false;
        Items.CreateItemInBackpack(item.ID, 1, 0, showMsg: false);
        foreach (string line in (ReadOnlySpan<string>)["Barter.Finds", "Barter.Hands"])
            Records.AddRecord(CustomColor.Normal, ScriptTexts.Fill(Texts.FormatNextLine(line, keeper.Name, item.GetName()), keeper, People.GetLeader()));
        ChangeAllianceOwnFavor(school.ID, goods.Price, ValueAlterMode.Decrease, showMsg: true);
        return true;
    }
}
