/*
 * Asks how many hands to hire or dismiss, and hands the number to Agencies once it is confirmed.
 * Show keeps the building and the direction, sets the texts and gives Ask the upper limit.
 * ShowAmount and OnConfirm later read those two fields together with Amount.
 */
namespace Songfeng.Panels;

/// <summary>The building, and whether they come.</summary>
public sealed record EscortManpowerArgs(int Building, bool IsHiring);

/// <summary>Hires hands for the escort agency, or lets some of them go.</summary>
public sealed class PanelEscortManpower : PanelHowMany<EscortManpowerArgs>
{
    /// <summary>
    /// May not exceed the length of the poses below, which are picked by index without starting
    /// over.
    /// </summary>
    const int MostHands = 4;

    static readonly string[] comes = ["load", "stand", "carry", "staff"];

    ItemList Hands = null!;
    int buildingID;
    bool isHiring;

    protected override void Init()
    {
        base.Init();
        Hands.Init();
    }

    protected override void Show(EscortManpowerArgs agreed)
    {
        (buildingID, isHiring) = agreed;
        var agency = Agencies.GetEscortAgencyData(buildingID);
        TitleText.Text = Texts.GetText(isHiring ? "Escort.Hire" : "Escort.Dismiss");
        DemandText.Text = Texts.GetText(isHiring ? "Escort.AtTheDoor" : "Escort.WhoGoes");
        StockText.Text = isHiring ? Texts.FormatTextID("Escort.Stock", agency.TotalManPower, agency.FreeManPower)
            : Texts.FormatTextID("Escort.Free", agency.FreeManPower);
        Container["ConfirmBtn"].Caption = Texts.GetText(isHiring ? "Escort.Come" : "Escort.Go");
        Ground.Sprite = RegionLook.BuiltAt(Map.GameData.HomeMapID, "scene_home", RegionLook.InSeason);
        House.Sprite = HomeSite.PlanOf(Buildings.GetBuildingInfoByID(BuildingType.EscortAgency)!, "front");
        Icon.Sprite = "icon_rope";
        // Hiring is bounded by free places and by money: with 3 places left and money for 5 the
        // limit is 3. Those on the road can't be dismissed.
        Ask(isHiring
            ? Math.Min(Agencies.GameData.MaxManPower - agency.TotalManPower, Items.Money / Agencies.GameData.BaseManPowerPrice)
            : agency.FreeManPower);
    }

    protected override void ShowAmount()
    {
        base.ShowAmount();
        // At most four figures stand for the amount; the text below reckons with all of it.
        Hands.Show(Agencies.GameData.HandLooks.Take(Math.Min(Amount, MostHands)).Index(),
            (cell, hand) => cell["Figure"].Sprite = $"figure_{(isHiring ? comes[hand.Index] : "wave")}_{hand.Item}");
        InfoText.Text = !isHiring
            ? Texts.FormatTextID("Work.HiredForGood", Amount * Agencies.GameData.BaseManPowerPrice)
            : Texts.FormatTextID("Escort.Price", Amount * Agencies.GameData.BaseManPowerPrice, Amount * Agencies.GameData.MaintenanceCost);
    }

    public override void OnConfirm()
    {
        // Read before closing, so that the order doesn't depend on what Close leaves of it.
        int amount = Amount;
        Close();
        if (isHiring)
            Agencies.PurchaseManPower(buildingID, amount);
        else
            Agencies.FireManPower(buildingID, amount);
    }
}
