/*
 * Lists what the estates of one town still offer and sells them. Show remembers the town and calls
 * UpdateGoodList, which fills a cell for each estate not yet owned, with Describe supplying name,
 * picture and contents. A confirmed purchase calls UpdateGoodList again, so that the purse, the
 * list and the reasons against buying all follow the money that is left.
 */
namespace Songfeng.Panels;

/// <summary>Land and houses that one can buy in a town. A click buys, after a question.</summary>
public sealed class PanelRegionShop : PanelBase<string>
{
    ItemList GoodItemList = null!;
    Label Title = null!, Purse = null!;
    Node None = null!;
    ScrollView List = null!;
    GrowingSheet sheet = null!;
    /// <summary>
    /// Set by Show before the list is filled; Describe compares with it to tell estates in this
    /// town from those elsewhere.
    /// </summary>
    string curMapID = "";

    protected override void Init()
    {
        GoodItemList.Init();
        sheet = new(Container["bg"].Rect, List.Rect);
    }

    protected override void Show(string town)
    {
        curMapID = town;
        Title.Text = Texts.FormatTextID("Region.Title", NameOf(curMapID));
        UpdateGoodList();
    }

    void UpdateGoodList()
    {
        Purse.Text = Texts.FormatTextID("Things.Purse", Items.GetMoneyText(Items.Money));
        // Made into a list because it is both counted and shown.
        var offered = Estates.GetShopRegionList(curMapID).Where(static region => !Estates.IsOwned(region.ID)).ToList();
        None.Active = offered.Count == 0;
        GoodItemList.Show(offered, (cell, region) =>
        {
            var (name, front, holds) = Describe(region);
            cell["Picture"].Sprite = RegionLook.BuiltAt(region.MapID, front);
            cell["Type"].Text = TypeOf(region);
            cell["Name"].Text = name;
            cell["Price"].Text = Items.GetMoneyText(region.Price);
            cell["Price"].Label.Color = Items.Money > region.Price ? Inks.Ochre : Inks.Cinnabar;
            // Null in holds means an ordinary plot, which gets the count of passers-by; woods and
            // mines get the detail with its tooltip instead.
            cell["PedestrianVolume"].Text = holds is null ? TellPassing(region) : "";
            cell["TypeDetail"].Active = holds is not null;
            cell["TypeDetail"].ToolTip.Explain(holds);
            cell.AllowSaying(EstateModel.WhyTooDear(region));
            // Only put before the question: a stable can be bought without any ManPower.
            string warning = region.Type == EstateType.Stable && Stables.Books.ManPower == 0 ? Texts.GetText("Region.NoHorses") : "";
            cell.SetButtonOnClick(() => UI.Confirm(
                warning + Texts.FormatTextID("Region.AskBuy", Items.GetMoneyText(region.Price), name, TypeOf(region)), () =>
                {
                    Estates.BuyRegion(region.ID);
                    // The bought estate drops out, and the others are weighed against the smaller
                    // purse.
                    UpdateGoodList();
                }));
        });
        sheet.Fit(List);
    }

    /// <summary>What it is called, how it looks, and what woods or a mine hold.</summary>
    (string Name, string Front, string? Holds) Describe(EstateInfo region)
    {
        // Woods are tested before a mine, and both before the ordinary plot. A kind of object that
        // occurs in two groups of the ObjectMap gets two lines, for the amounts aren't added up.
        if (region.ForestAreaID is { } woods)
        {
            var forest = Forests.Areas[woods];
            return (forest.GetName(), "front_" + forest.Front, Tell(forest.ObjectMap.SelectMany(static things => things)
                .Select(static thing => (Forests.Objects[thing.Key].GetName(), thing.Value, TellProducts(Forests.Objects[thing.Key])))));
        }
        if (region.MineAreaID is { } pit)
        {
            var mine = Mines.GameData.AreaInfoMap[pit];
            return (mine.GetName(), "front_" + mine.Front, Tell(mine.OreMap.Select(static ore => (Items.ItemInfoMap[ore.Key].GetName(), ore.Value, ""))));
        }
        // In this town the quarter's name tells plots apart; an estate on another map goes by the
        // name of that map. A type without a building of its own in RegionBuildingTypeMap gets the
        // carriage picture.
        return (region.MapID == curMapID ? Map.GetMapInfo(region.MapID)!.GetRegionName(region.RegionID) : NameOf(region.MapID),
            Estates.GameData.RegionBuildingTypeMap.TryGetValue(region.Type, out var house)
                ? Buildings.GetBuildingInfoByID(house)!.GetPicture("front")
                : "front_carriage", null);
    }

    /// <summary>Where something is sold it counts as well what they have on them.</summary>
    static string TellPassing(EstateInfo region) => region.Type == EstateType.Stable
        ? Texts.FormatTextID("Region.Passing", region.PedestrianVolume)
        : Texts.FormatTextID("Region.Customers", region.PedestrianVolume, Texts.GetText($"Town.Purse{region.ConsumptionLevel}"));

    /// <summary>
    /// One line for each thing. The blank before an empty Brings is trimmed, so an ore with amount
    /// 5 ends in the 5. No things give "", not null, and so still count as contents.
    /// </summary>
    static string Tell(IEnumerable<(string Name, int Amount, string Brings)> things) =>
        string.Join('\n', things.Select(static thing => $"{thing.Name}　{thing.Amount}　{thing.Brings}".TrimEnd('　')));

    /// <summary>Nobody sees by an old peach tree that it gives planks.</summary>
    static string TellProducts(ForestObjectInfo thing) =>
        string.Join('、', thing.ProductList.Select(static product => Items.ItemInfoMap[product.ItemInfoID].GetName()).Distinct());

    /// <summary>
    /// The map has to exist; an unknown ID fails here.
    /// </summary>
    static string NameOf(string mapID) => Map.GetMapInfo(mapID)!.GetName();

    /// <summary>
    /// The name of the enum value is part of the text's key: a stable reads "Region.Stable".
    /// </summary>
    static string TypeOf(EstateInfo region) => Texts.GetText($"Region.{region.Type}");
}
