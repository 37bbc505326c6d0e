/*
 * Shows the decorations placed in a building, chips with the properties it gains, and the stored
 * decorations that could be added. Show is the entry: it remembers the building, fills the places,
 * then calls ShowGiven for the chips and ShowStored for the storehouse. Searching and choosing run
 * ShowStored alone, which ends in Look, the note on the selected thing. The add and remove buttons
 * just call Buildings; the places and chips are redrawn by the next Show.
 */
namespace Songfeng.Panels;

/// <summary>What stands in a building and does it good, and what the storehouse has for it.</summary>
public sealed class PanelDecoration : Component, IPanelPart
{
    const float CountSeconds = .6f;

    /// <summary>
    /// Its length sizes told and before, which are indexed by the enum's number, so the values of
    /// BuildingProperty have to run from 0 without gaps.
    /// </summary>
    static readonly BuildingProperty[] properties = Enum.GetValues<BuildingProperty>();

    ItemList DecorationItemList = null!, OptionalItemList = null!, BuildingPropertyItemList = null!;
    InputField SearchInput = null!;
    Label NothingStored = null!;
    Node ItemUI = null!;
    /// <summary>
    /// One inner list for each row: things that are alike, of which the first stands for all.
    /// </summary>
    readonly List<List<ItemData>> stored = [];
    BuildingData building = null!;

    /// <summary>What has a chip, in their order.</summary>
    readonly List<BuildingProperty> given = [];

    /// <summary>By property: what its chip says, and what it said when it began to count.</summary>
    readonly int[] told = new int[properties.Length], before = new int[properties.Length];
    /// <summary>
    /// Kept so that the next ShowGiven can stop a count that is still running.
    /// </summary>
    Tween? counting;

    /// <summary>The thing that is looked at; it may have gone meanwhile.</summary>
    int selected;

    public void Init()
    {
        DecorationItemList.Init();
        BuildingPropertyItemList.Init();
        OptionalItemList.Init(() => stored, FillStored);
        SearchInput.ValueChanged.Add(_ => ShowStored());
    }

    public void Show(BuildingData building)
    {
        // Has to be compared before the field is overwritten. On the first Show the field is null,
        // so the building counts as another one.
        bool isOther = this.building != building;
        this.building = building;
        // If more things stand there than the building has room for, they still get cells: room
        // for 3 and 4 things gives 4.
        int places = Math.Max(Buildings.GetMaxItemAmount(building.InfoID), building.DecorationList.Count);
        DecorationItemList.Show(Enumerable.Range(0, places), (cell, index) =>
        {
            // A place past the end of the list and an ID that finds no item both show as empty.
            var item = index < building.DecorationList.Count ? Items.GetItemDataByID(building.DecorationList[index]) : null;
            cell["EmptyRoot"].Active = item is null;
            cell["ItemRoot"].Active = item is not null;
            if (item is null)
                return;
            var thing = cell["ItemRoot"];
            FillThing(thing, item);
            thing["Gives"].Text = Gives(item);
            thing.SetButtonOnClick(() => Choose(item.ID));
            // The index is looked up at the click, since the list may have shifted after the cell
            // was drawn.
            thing["RemoveBtn"].SetButtonOnClick(() => Buildings.RemoveDecorationItem(building.ID, building.DecorationList.IndexOf(item.ID)));
        });
        ShowGiven(isOther);
        ShowStored();
    }

    /// <summary>Chips count from what they said before; those of another building say at once what it has.</summary>
    void ShowGiven(bool isOther)
    {
        given.Clear();
        foreach (var property in properties)
        {
            // A property that doesn't count in this kind of building is taken as 0 and so gets no
            // chip.
            int value = BuildingModel.Counts(property, building.InfoID) ? building.GetProperty(property) : 0;
            if (value != 0)
                given.Add(property);
            // A property that falls to 0 is reset, so that its chip counts up from 0 when it
            // returns.
            if (isOther || value == 0)
                told[(int)property] = value;
        }
        BuildingPropertyItemList.Show(given, (cell, property) =>
        {
            cell["BuildingLabel"].Text = BuildingModel.GetPropertyName(property);
            Tell(cell, property, told[(int)property]);
        });
        // told holds what the chips say at this moment, even in the middle of a count. A chip
        // stopped at 7 on its way from 5 to 9 goes on from 7 if the value is now 12. The old count
        // is killed because it would go on writing to the same chips.
        told.CopyTo(before, 0);
        counting?.Kill();
        counting = Tweens.To(static () => 0, Count, 1, CountSeconds, Node);
    }

    void Count(float part)
    {
        for (int i = 0; i < given.Count; i++)
        {
            // From 10 to 20, a part of .3 gives 13. The target is read from the building at each
            // step, and a chip whose rounded number hasn't changed isn't written again.
            int property = (int)given[i], now = (int)MathF.Round(float.Lerp(before[property], building.GetProperty(given[i]), part));
            if (now == told[property])
                continue;
            told[property] = now;
            Tell(BuildingPropertyItemList.Row(i), given[i], now);
        }
    }

    static void Tell(Part chip, BuildingProperty property, int value) =>
        chip["BuildingPropertyText"].Text = BuildingModel.GetPropertyText(property, value);

    /// <summary>The best first.</summary>
    void ShowStored()
    {
        var there = Items.GetThings(inBackpack: false, ItemType.Decoration);
        SearchInput.Node.Active = there.Count > 0;
        // Things that do something in this building come before the others, and within both the
        // more valuable first.
        ItemModel.GroupAlike(there.Where(item => item.GetColorlessName().Contains(SearchInput.Text, StringComparison.Ordinal))
            .OrderByDescending(DoesGood).ThenByDescending(static item => item.GetPracticalValue()), stored);
        // The selection moves only when its item no longer exists. One that the search hides, or
        // that stands in the building, stays selected though no row is marked.
        if (Items.GetItemDataByID(selected) is null && stored.Count > 0)
            selected = stored[0][0].ID;
        OptionalItemList.SetDynamicTotalCount(stored.Count);
        NothingStored.Node.Active = stored.Count == 0;
        Look();
    }

    void Choose(int itemID)
    {
        selected = itemID;
        ShowStored();
    }

    void FillStored(Part cell, List<ItemData> alike)
    {
        var item = alike[0];
        FillThing(cell, item);
        cell["Gives"].Text = Gives(item);
        cell["Amount"].Text = $"×{alike.Sum(static one => one.Amount)}";
        // Set quietly, because a change would call Choose and so start redrawing the list while it
        // is being filled.
        cell.Toggle.SetQuietly(alike.Exists(one => one.ID == selected));
        cell.SetToggleOnValueChanged(_ => Choose(item.ID));
        // Null opens the button; otherwise the text ID gives the reason why it is shut.
        cell["AddBtn"].Allow(Buildings.CanTake(building, item.Info!) ? null : "Building.Full");
        cell["AddBtn"].SetButtonOnClick(() => Buildings.AddDecorationItem(building.ID, item.ID));
    }

    void Look()
    {
        var item = Items.GetItemDataByID(selected);
        ItemUI.Active = item is not null;
        if (item is null)
            return;
        var note = Part.Of(ItemUI);
        FillThing(note, item);
        note["Value"].Text = item.Info!.CheckAttributes(ItemInfoAttributes.Salable) ? Items.GetMoneyText(item.GetPracticalValue()) : "";
        note["Desc"].Text = item.GetDesc();
        note["Gives"].Text = Gives(item);
        // Only the first property, in enum order, that the item raises and that counts here has
        // its limit told.
        note["Limit"].Text = properties.Where(property => item.GetBuildingProperty(property) > 0 && BuildingModel.Counts(property, building.InfoID))
            .Select(BuildingModel.TellLimit).FirstOrDefault("");
    }

    static void FillThing(Part cell, ItemData item)
    {
        cell["Quality"].Sprite = $"ui_slot_{item.GetBaseProperty(ItemProperty.Quality)}";
        cell["Icon"].Sprite = item.Info!.Icon;
        cell["Name"].Text = item.GetColorlessName();
    }

    /// <summary>
    /// An item without building properties yields null, which compares as false, so it sorts
    /// behind.
    /// </summary>
    bool DoesGood(ItemData item) => item.Info!.BuildingProperties?.Keys.Any(given => BuildingModel.Counts(given, building.InfoID)) == true;

    /// <summary>What it does in this room. Some things are kept for no use.</summary>
    string Gives(ItemData item) => string.Join('　', (item.Info!.BuildingProperties ?? [])
        .Where(given => BuildingModel.Counts(given.Key, building.InfoID))
        .Select(given => BuildingModel.TellProperty(given.Key, item.GetBuildingProperty(given.Key)))
        .DefaultIfEmpty(item.Info!.BuildingProperties is null ? "" : Texts.GetText("Building.GivesNothing")));
}
