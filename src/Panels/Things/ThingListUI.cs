namespace Songfeng.Panels;

/// <summary>What lies in one place: by kind, found by name, in an order of the player's choice. One thing can be chosen.</summary>
public sealed class ThingListUI : Component, IPanelPart
{
    /// <summary>Ways to put things in order, the highest first; without one they lie as they do in the storehouse.</summary>
    static readonly (string Name, Func<ItemData, long>? Of)[] orders =
    [
        ("Things.ByKind", null), ("Things.ByValue", item => item.GetPracticalValue()), ("Things.ByAmount", item => item.Amount),
        ("Things.ByWeight", item => item.GetPracticalWeight() * (long)item.Amount),
    ];

    readonly List<ItemData> found = [], shown = [];

    /// <summary>Things that are alike, by the one that stands in the list for all of them.</summary>
    Dictionary<ItemData, List<ItemData>> alike = [];
    readonly ItemFilter filter = new();
    ItemList Kinds = null!, Things = null!;
    InputField PropSearchInput = null!;
    Label CountText = null!;
    Node None = null!, FilterBtn = null!, KindSlips = null!;
    Dropdown Order = null!;
    Func<IEnumerable<ItemData>> source = null!;
    Action<ItemData?> choose = null!;
    Func<ItemData, string>? describe;
    Action? doubleClicked;
    KeptChoice<int> order = null!;
    Listening? heard;
    bool looksAtOne, usesUp;
    ItemType? kind;
    int chosenID, ownChoice;
    bool hasChanged;

    /// <summary>
    /// What the player had chosen is gone, or nothing here is what he came for. The next click would else be for something that he hasn't looked at.
    /// </summary>
    bool isUpToPlayer;

    /// <summary>Null as soon as it is gone.</summary>
    public ItemData? Chosen => Items.GetItemDataByID(chosenID);

    /// <summary>It, and all else that lies there and is like it; none if nothing is chosen.</summary>
    public List<ItemData> ChosenAlike => Chosen is not { } item ? [] : alike.GetValueOrDefault(item) ?? [item];

    /// <summary>The player has chosen it, and not only found it chosen.</summary>
    public bool IsOwnChoice => ownChoice != 0 && ownChoice == chosenID;

    /// <param name="source">All things that lie there.</param>
    /// <param name="choose">Hears which thing was chosen, and null when it is gone or was put back.</param>
    /// <param name="describe">A second line for each thing.</param>
    /// <param name="looksAtOne">As long as there is anything one of them is chosen, at first the uppermost.</param>
    /// <param name="usesUp">Things are eaten and opened here, see <see cref="FindNext"/>.</param>
    /// <param name="doubleClicked">Follows the choice of a thing that was clicked twice.</param>
    public void Init(Func<IEnumerable<ItemData>> source, Action<ItemData?> choose, Func<ItemData, string>? describe = null, bool looksAtOne = false,
        bool usesUp = false, Action? doubleClicked = null)
    {
        this.source = source;
        this.choose = choose;
        this.describe = describe;
        this.looksAtOne = looksAtOne;
        this.usesUp = usesUp;
        this.doubleClicked = doubleClicked;
        Things.Init(() => shown, FillCell);
        Kinds.Init();
        Kinds.Show(Items.SortedItemTypes.Select(type => (ItemTypeInfo?)type).Prepend(null), (slip, type) =>
        {
            slip["Text"].Text = type?.GetName() ?? Texts.GetText("Word.All");
            slip.SetOnChosen(() => ShowKind((ItemType?)type?.ID));
        });
        PropSearchInput.ValueChanged.Add(_ => Fill(fromStart: true));
        Part.Of(FilterBtn).SetButtonOnClick(() => UI.Open(Panel.ItemFilter, new(filter, found, () => Fill(fromStart: true))));
        order = KeptChoice.Always(Node.GetAbove<PanelBase>()!.Kind.Name + "Order", usual: 0);
        Order.SetOptions(orders.Select(order => Texts.GetText(order.Name)));
        Order.SetQuietly(order.Value);
        Order.ValueChanged.Add(chosen =>
        {
            order.Value = chosen;
            Fill(fromStart: true);
        });
    }

    /// <summary>Everything, as if nothing had been chosen yet.</summary>
    public void Open()
    {
        ForgetSearch();
        OpenForAnother();
    }

    /// <summary>The same for somebody else: what is looked for stays.</summary>
    public void OpenForAnother()
    {
        chosenID = ownChoice = 0;
        isUpToPlayer = false;
        filter.Reset();
        Kinds.Row(0).Toggle.SetQuietly(true);
        ShowKind(null);
    }

    /// <summary>What lies there with all kinds of it together, where that isn't everything.</summary>
    public void NameAll(string textID) => Kinds.Row(0)["Text"].Text = Texts.GetText(textID);

    /// <summary>In what order things lie there, where that isn't by kind.</summary>
    public void NameUsualOrder(string textID) => Order.SetOptions(orders.Select((order, place) => Texts.GetText(place == 0 ? textID : order.Name)));

    public void ForgetSearch() => PropSearchInput.SetQuietly("");

    /// <summary>Something has come or gone. However much that is, the list is made anew once a frame.</summary>
    public void Refresh() => hasChanged = true;

    public void Choose(ItemData? item)
    {
        chosenID = item?.ID ?? 0;
        Things.SetDynamicTotalCount(shown.Count);
        choose(item);
    }

    public void ChooseNothing()
    {
        isUpToPlayer = true;
        Choose(null);
    }

    protected override void OnEnable() => heard = new Listening()
        .To(Events.Inventory.OnInventoryChanged, _ => Refresh())
        .To(Events.Inventory.OnBackpackChanged, _ => Refresh());

    protected override void OnDisable() => heard?.End();

    protected override void OnUpdate()
    {
        // A window too low for all kinds holds so few things that one sees them all.
        var last = Kinds.Row(Kinds.Count - 1).Rect;
        KindSlips.Active = last.Height - last.Position.Y <= Kinds.Rect.Height;
        if (hasChanged)
            Fill(fromStart: false);
    }

    void ShowKind(ItemType? type)
    {
        kind = type;
        Fill(fromStart: true);
    }

    void Fill(bool fromStart)
    {
        hasChanged = false;
        var last = fromStart ? null : shown.Find(item => item.ID == chosenID);
        List<ItemData> behind = [.. shown.SkipWhile(item => item != last).Skip(1)];
        found.Clear();
        shown.Clear();
        found.AddRange(source());
        foreach (var (i, type) in Items.SortedItemTypes.Select(static type => (ItemType)type.ID).Index())
            Kinds.Row(i + 1).Allow(type == kind || found.Exists(item => item.Info!.Type == type) ? null : "Things.None");
        found.RemoveAll(item => kind is not null && item.Info!.Type != kind);
        string wanted = PropSearchInput.Text;
        foreach (var item in found)
            if (filter.Admits(item) && (item.GetColorlessName().Contains(wanted, StringComparison.Ordinal) || IsOfKind(item, wanted)))
                shown.Add(item);
        var groups = new List<List<ItemData>>();
        ItemModel.GroupAlike(shown.Where(IsFree), groups);
        alike = groups.ToDictionary(static group => group.MaxBy(static item => item.Amount)!);
        shown.RemoveAll(item => IsFree(item) && !alike.ContainsKey(item));
        if (orders[Order.Value].Of is { } order)
            shown.Sort((a, b) => order(b).CompareTo(order(a)) is not 0 and var difference ? difference : a.ID.CompareTo(b.ID));
        CountText.Text = Texts.FormatTextID(filter.IsOpen ? "Things.Count" : "Things.Some", shown.Count);
        None.Active = shown.Count == 0;
        Part.Of(None).Text = Texts.GetText(found.Count > 0 ? "Things.NotFound" : "Things.None");
        Things.SetDynamicTotalCount(shown.Count, fromStart);
        // Whoever has used one of several goes on with the others, wherever the list puts them.
        var same = shown.Find(item => item.ID == chosenID || alike.GetValueOrDefault(item)?.Exists(other => other.ID == chosenID) == true);
        if (same is not null && IsOwnChoice)
            ownChoice = same.ID;
        var next = behind.Find(shown.Contains);
        if (usesUp)
            next = FindNext(last, next, shown);
        isUpToPlayer |= looksAtOne && same is null && Chosen is null && (IsOwnChoice || usesUp && last is not null && next is null);
        Choose(same ?? (isUpToPlayer ? null : next ?? (looksAtOne ? shown.FirstOrDefault() : null)));
    }

    /// <summary>
    /// What takes the place of one that is gone. Of what is eaten or opened only more of the same does, or the next click would swallow
    /// something else; books are still shelved one after the other.
    /// </summary>
    public static ItemData? FindNext(ItemData? last, ItemData? next, IEnumerable<ItemData> there)
    {
        return IsUsed(last) || IsUsed(next) ? there.FirstOrDefault(item => item.InfoID == last?.InfoID) : next;

        static bool IsUsed(ItemData? item) => item?.Info?.CheckAttributes(ItemInfoAttributes.Useable) == true;
    }

    /// <summary>Who looks for wine finds all that is drunk for pleasure, whatever it is called.</summary>
    static bool IsOfKind(ItemData item, string wanted) =>
        Items.GetSubItemTypeInfo(item.Info!.SubType)?.GetName().Contains(wanted, StringComparison.Ordinal) == true;

    /// <summary>What somebody wears is his own.</summary>
    static bool IsFree(ItemData item) => item.GetBaseProperty(ItemProperty.WearerID) <= 0;

    void FillCell(Part cell, ItemData item)
    {
        cell.ShowThings(alike.GetValueOrDefault(item) ?? [item]);
        if (describe is not null)
            cell["Info"].Text = describe(item);
        cell.Toggle.SetQuietly(item.ID == chosenID);
        cell.SetToggleOnValueChanged(on =>
        {
            ownChoice = item.ID;
            isUpToPlayer = false;
            bool isMeant = doubleClicked is not null && EventSystem.IsDoubleClick;
            Choose(on || looksAtOne || isMeant ? item : null);
            if (isMeant)
                doubleClicked!();
        });
    }
}
