namespace Songfeng.Panels;

/// <summary>Gives a school some of what it lacks. What that does to the feelings between both is told before.</summary>
public sealed class PanelAllianceGiftGiving : PanelHowMany
{
    const float FigureSize = 1.45f;

    Image Receiver = null!;
    AllianceInfo school = null!;
    ItemInfo wanted = null!;
    Action given = null!;

    /// <param name="args">The school, which lacks something, and what follows a gift.</param>
    protected override void Show(object?[] args)
    {
        (school, given) = ((AllianceInfo)args[0]!, (Action)args[1]!);
        (wanted, int amount) = AllianceModel.Instance.GetDemand(school.ID)!.Value;
        int stock = ItemModel.Instance.GetInventoryItemAmount(wanted.ID, exceptPoisonedItem: true);
        DemandText.Text = Texts.FormatTextID("Demand.Wants", school.GetName(), ItemModel.Instance.GetItemNameWithUnitByInfo(wanted, amount));
        StockText.Text = Texts.FormatTextID("Present.Stock", stock);
        Quality.Sprite = ItemModel.Instance.GetQualityInfo(wanted.Grade).Sprite;
        Icon.Sprite = wanted.Icon;
        var home = MapModel.Instance.GetMapInfo(school.FamilyMapID!)!;
        Ground.Sprite = RegionLook.GetGround(home.ID, MapModel.Instance.GetRegionInfo(home.ID, home.StartRegionID)!);
        House.Sprite = RegionLook.GetFront(home.ID, home.StartRegionID);
        Receiver.Node.Active = AllianceModel.Instance.FindLeader(school)?.Character is not null;
        if (AllianceModel.Instance.FindLeader(school)?.Character is { } leader)
            Receiver.ShowFigure(leader, "bow", FigureSize);
        Ask(Math.Min(stock, amount));
    }

    public override void OnConfirm()
    {
        int amount = Amount;
        UIManager.Instance.Confirm(Describe(AllianceModel.Instance.Weigh(school, amount)), () =>
        {
            if (!AllianceModel.Instance.Give(school, wanted, amount))
                UIManager.Instance.ShowFloating(Texts.GetText("Present.Missed"));
            given();
            Close();
        });
    }

    string Describe(Present present)
    {
        var (rules, bounds) = (AllianceModel.Instance, AllianceModel.Instance.GameData.FriendinessInterval);
        int now = SchoolModel.Instance.GetAllianceRelation(school.ID), then = Math.Clamp(now + present.Worth, bounds[0], bounds[1]);
        string asked = Texts.FormatTextID("Present.Ask", school.GetName(), rules.GetRelationInfo(now).GetName(), now, rules.GetRelationInfo(then).GetName(), then);
        if (present.IsFromNobody)
            asked += "\n" + Texts.GetText("Present.Unknown");
        if (present.IsFromEnemy)
            asked += "\n" + Texts.GetText("Present.Enemies");
        return asked;
    }
}
