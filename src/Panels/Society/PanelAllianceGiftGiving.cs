/*
 * Hands a school part of what it currently demands, once the player has seen what that does to the
 * relation. Show reads demand and stock, fills the panel and passes Ask a highest and a starting
 * count; ShowAmount then judges the count in hand. OnConfirm puts the weighed effect into a
 * question, and only a yes gives the things, runs the caller's action and closes.
 */
namespace Songfeng.Panels;

/// <summary>The school, which lacks something, and what follows a gift.</summary>
public sealed record AllianceGiftGivingArgs(AllianceInfo School, Action Given);

/// <summary>Gives a school some of what it lacks. What that does to the feelings between both is told before.</summary>
public sealed class PanelAllianceGiftGiving : PanelHowMany<AllianceGiftGivingArgs>
{
    const float FigureSize = 1.25f;

    Image Receiver = null!;
    AllianceInfo school = null!;
    ItemInfo wanted = null!;
    Action given = null!;

    protected override void Show(AllianceGiftGivingArgs gift)
    {
        (school, given) = gift;
        // Others may have brought it meanwhile.
        if (Alliances.GetDemand(school.ID) is not { } demand)
        {
            Close();
            return;
        }
        (wanted, int amount) = demand;
        int stock = Items.GetInventoryItemAmount(wanted.ID, exceptPoisonedItem: true);
        DemandText.Text = Texts.FormatTextID("Demand.Wants", school.GetName(), Items.GetItemNameWithUnitByInfo(wanted, amount));
        StockText.Text = Texts.FormatTextID("Present.Stock", stock);
        Quality.Sprite = Items.GetQualityInfo(wanted.Grade).Sprite;
        Icon.Sprite = wanted.Icon;
        var home = Map.GetMapInfo(school.FamilyMapID!)!;
        Ground.Sprite = RegionLook.GetGround(home.ID, Map.GetRegionInfo(home.ID, home.StartRegionID)!);
        House.Sprite = RegionLook.GetFront(home.ID, home.StartRegionID);
        Receiver.Node.Active = Alliances.FindLeader(school)?.Character is not null;
        if (Alliances.FindLeader(school)?.Character is { } leader)
            Receiver.ShowFigure(leader, "bow", FigureSize);
        // With 3 in stock and 5 wanted the most is 3. The second number is the smallest count that
        // weighs above 0, or the most itself if none does; with no stock the range is empty and
        // both are 0.
        int most = Math.Min(stock, amount);
        Ask(most, Enumerable.Range(1, most).FirstOrDefault(IsWorthIt, most));
    }

    /// <summary>For a single herb nobody thinks better of anybody.</summary>
    bool IsWorthIt(int count) => Alliances.Weigh(school, count).Worth > 0;

    protected override void ShowAmount()
    {
        base.ShowAmount();
        Container["ConfirmBtn"].Allow(IsWorthIt(Amount) ? null : "Present.TooLittle");
    }

    public override void OnConfirm()
    {
        // Kept in a local, so that the count weighed in the question is the one given after the
        // yes.
        int amount = Amount;
        UI.Confirm(Describe(Alliances.Weigh(school, amount)), () =>
        {
            // A failed gift only adds a message; the caller's action and the closing follow either
            // way.
            if (!Alliances.Give(school, wanted, amount))
                UI.ShowFloating(Texts.GetText("Present.Missed"));
            given();
            Close();
        });
    }

    string Describe(Present present)
    {
        var bounds = Alliances.GameData.FriendlinessInterval;
        // Clamped to the bounds: at 95 of 100 a worth of 10 leads to 100. At the bound already,
        // both values are equal and the other question is asked.
        int now = OwnSchool.GetAllianceRelation(school.ID), then = Math.Clamp(now + present.Worth, bounds[0], bounds[1]);
        string asked = Texts.FormatTextID(then == now ? "Present.AskFriends" : "Present.Ask", school.GetName(), Alliances.GetRelationInfo(now).GetName(), now,
            Alliances.GetRelationInfo(then).GetName(), then, present.Worth);
        if (present.IsFromNobody)
            asked += "\n" + Texts.GetText("Present.Unknown");
        if (present.IsFromEnemy)
            asked += "\n" + Texts.GetText("Present.Enemies");
        return asked;
    }
}
