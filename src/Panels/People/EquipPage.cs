using static Songfeng.Game.Characters.Outfitting;

namespace Songfeng.Panels;

/// <summary>
/// What somebody wears, and all that lies ready to be worn instead; a click on a place leaves only what belongs there. Of strangers the
/// list tells what they wear.
/// </summary>
public sealed class EquipPage : SheetPage
{
    const float FigureSize = 2.76f;
    const int MostChanges = 2, MostRounds = 20;

    static readonly string[] places = ["weapon", "body", "special", "armor", "tool"];

    readonly List<List<ItemData>> spare = [];
    ItemList EquipmentItemList = null!, OptionalEquipmentItemList = null!;
    Label NameText = null!, PlaceText = null!;
    InputField EquipSearchInput = null!;
    Image Dressed = null!;
    Fitting fitting = null!;

    /// <summary>What everybody at home would put on; null once there is something else, or somebody wears something else or falls asleep.</summary>
    Dictionary<Character, List<ItemData>>? dealt;

    /// <summary>Null: all places.</summary>
    EquipmentPosition? position;

    protected internal override void Init()
    {
        EquipmentItemList.Init();
        OptionalEquipmentItemList.Init(() => spare, FillSpare);
        EquipSearchInput.ValueChanged.Add(_ => RefreshNow());
        Container["BestBtn"].SetButtonOnClick(WearBest);
        Container["TogetherBtn"].SetButtonOnClick(DressTogether);
    }

    protected override void Hear(Listening events) => events
        .To(Events.Character.OnEquipChanged, Changed)
        .To(Events.Character.OnEquipChanged, _ => dealt = null)
        .To(Events.Character.UpdateDispatch, id => dealt = People.GetChrByID(id)?.IsSleeping == true ? null : dealt)
        .To(Events.Inventory.OnInventoryChanged, ThingsChanged)
        .To(Events.Inventory.OnInventoryChanged, type => dealt = (ItemType)type == ItemType.Equipment ? null : dealt)
        .To(Events.Inventory.OnBackpackChanged, ThingsChanged);

    protected internal override void Forget()
    {
        EquipSearchInput.SetQuietly("");
        dealt = null;
    }

    /// <summary>What he lacks for his work comes before all else but a weapon when somebody is on his way to the gate.</summary>
    protected override void Begin() => Turn(OwnSchool.IsThreatened && Person.LacksWeapon ? EquipmentPosition.Weapon
        : TipsModel.LacksTool(Person) ? EquipmentPosition.Tool : null);

    void Turn(EquipmentPosition? to)
    {
        position = to;
        OptionalEquipmentItemList.ResetContentPosition();
    }

    protected override void Refresh()
    {
        NameText.Text = Person.Name;
        Container["Room"].Sprite = "room_" + HomeSite.AsItIs(HomeSite.Hall) + RegionLook.Outside;
        Dressed.ShowFigure(Person, PersonPictures.GetStance(Person), FigureSize);
        EquipmentItemList.Show(Enum.GetValues<EquipmentPosition>(), FillPlace);
        ShowWeight();
        fitting = new(Person, Person.IsJoinedSchool ? FindThere() : []);
        FindSpare();
        PlaceText.Text = !Person.IsJoinedSchool ? Texts.GetText("Wear.OnThem") : Texts.FormatTextID(IsAway ? "Wear.Away"
            : Person.IsInSchool ? "Wear.InStorehouse"
            : "Wear.InBags",
            position is { } place ? Items.GetEquipmentPositionName(place) : Texts.GetText("Wear.Everything"));
        EquipSearchInput.Node.Active = Person.IsJoinedSchool;
        Container["Nothing"].Active = spare.Count == 0;
        Container["Lacks"].Text = !Person.IsJoinedSchool ? ""
            : TipsModel.FindMissingTools(Person.ID).FirstOrDefault() is { } tool ? Texts.FormatTextID("Wear.Lacks", ItemDetail.TellSource(tool))
            : TellMissingWeapon(Person) ?? "";
        OptionalEquipmentItemList.SetDynamicTotalCount(spare.Count);
        Container["BestBtn"].Active = Container["TogetherBtn"].Active = Person.IsJoinedSchool;
        Container["BestBtn"].Allow(NotPrepared ?? (IsAway ? "Wear.Unreachable" : FindBest().Any() ? null : "Wear.NothingBetter"));
        if (Person.IsJoinedSchool)
            Container["TogetherBtn"].AllowSaying(Say(NotManaged ?? Together.WhyNobody(IsDealt, "Wear.Everybody.Nobody")));
    }

    void FillPlace(Part place, EquipmentPosition at)
    {
        var worn = Person.GetEquipItem(at);
        if (worn is not null)
            place.ShowThing(worn);
        else
        {
            place["Quality"].Sprite = "ui_slot_0";
            place["Icon"].Sprite = "icon_slot_" + places[(int)at];
            place["Name"].Text = Items.GetEquipmentPositionName(at);
            place["Amount"].Text = "";
        }
        place["Toggle"].Toggle.SetQuietly(at == position);
        Explain(place["Toggle"], worn);
        place["Toggle"].SetToggleOnValueChanged(on =>
        {
            Turn(on ? at : null);
            RefreshNow();
        });
        place["UnequipBtn"].Active = worn is not null && Person.IsJoinedSchool;
        place["UnequipBtn"].Allow(NotPrepared ?? (IsAway ? "Wear.Unreachable" : null));
        place["UnequipBtn"].SetButtonOnClick(() => TakeOff(at));
    }

    /// <summary>All about it stands beside the list, whose figures it must not hide.</summary>
    void Explain(Part place, ItemData? item)
    {
        place.ToolTip.Spared = OptionalEquipmentItemList.Rect;
        if (item is null)
            place.ToolTip.UnInit();
        else
            place.ToolTip.Init(Panel.ItemTooltip, new(item.Info, item, For: Person));
    }

    /// <summary>Nobody weighs what strangers wear.</summary>
    void ShowWeight()
    {
        int worn = Person.IsJoinedSchool ? Person.TotalEquipWeight : 0, most = Person.GetCurrentValue(CharacterPropertyType.EquipLoad);
        var bar = Container["EquipWeight"];
        bar.Bar.FillPicture = worn > most ? "ui_bar_red" : "ui_bar_ochre";
        bar.Bar.Set(Math.Min(worn, most), most);
        bar["Numbers"].Text = $"{(Person.IsJoinedSchool ? worn.ToString("N0") : "-")}/{most:N0}";
        Container["Weight"].ToolTip.Spared = Container["Weight"].Rect;
        Container["Weight"].ToolTip.Init(Panel.PropertyDetail, new(Person, CharacterPropertyType.EquipLoad));
    }

    /// <summary>At home the storehouse has it, on the way the bags of the party.</summary>
    IEnumerable<ItemData> FindThere() =>
        (!Person.IsJoinedSchool ? Person.EquipMap.ToArray().Select(Items.GetItemDataByID).OfType<ItemData>()
            : Person.IsInSchool || Person.IsTraveling ? Items.GetThings(inBackpack: !Person.IsInSchool, ItemType.Equipment)
            : [])
        .Where(static item => PlaceOf(item) is not null);

    /// <summary>What makes him better off comes first.</summary>
    void FindSpare() => ItemModel.GroupAlike(
        FindThere().Where(item => position is null || position == PlaceOf(item))
            .Where(item => item.GetColorlessName().Contains(EquipSearchInput.Text, StringComparison.Ordinal))
            .OrderBy(item => WhyNotWear(item) is not null).ThenByDescending(fitting.IsBetter).ThenBy(PlaceOf).ThenByDescending(fitting.GetGain),
        spare);

    void FillSpare(Part row, List<ItemData> alike)
    {
        var item = alike[0];
        row.ShowThings(alike);
        row["About"].Text = Describe(item);
        row["Better"].Text = string.Join('\n',
            (Person.IsJoinedSchool ? fitting[item].Select(static change => change.Tell()) : item.TellGains()).Take(MostChanges));
        Explain(row, item);
        row.SetOnClick((_, e) =>
        {
            if (e.Clicks == 2)
                row["EquipBtn"].Press();
        });
        row["EquipBtn"].Active = Person.IsJoinedSchool;
        row["EquipBtn"].Allow(NotPrepared ?? WhyNotWear(item));
        row["EquipBtn"].SetButtonOnClick(() => Wear(item));
    }

    void Wear(ItemData item)
    {
        // It may have gone while the list stood there.
        if (Items.GetItemDataByID(item.ID) is not null)
            Person.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
    }

    IEnumerable<ItemData> FindBest() => Outfitting.FindBest(Person, FindThere(), fitting);

    void WearBest()
    {
        string worn = string.Join('、', Dress(Person, FindBest()).Select(static item => item.GetColorlessName()));
        UI.ShowFloating(Texts.FormatTextID("Things.Worn", Person.Name, worn));
    }

    bool IsDealt(Character member) => (dealt ??= Outfitting.Deal(People.Members.Where(static one => one.IsInSchool))).ContainsKey(member);

    /// <summary>What one has taken off may be better than what another wears, so it is dealt out as long as somebody gains.</summary>
    void DressTogether() => Together.Ask("Wear.Everybody.Ask",
        member => IsDealt(member) ? string.Join('、', dealt![member].Select(static item => item.GetColorlessName())) : null,
        static _ => Texts.GetText("Wear.Everybody.Content"),
        () =>
        {
            var dressed = new HashSet<Character>();
            for (int round = 0; round < MostRounds && Together.FindAble(IsDealt).ToList() is { Count: > 0 } able; round++)
            {
                var now = dealt!;
                foreach (var member in able)
                    Dress(member, now[member]);
                dressed.UnionWith(able);
                dealt = null;
            }
            string told = Texts.FormatTextID("Wear.Everybody.Done", dressed.Count);
            UI.ShowFloating(told);
            Records.AddRecord(CustomColor.Normal, told);
            RefreshNow();
        });

    string? WhyNotWear(ItemData item) => Outfitting.WhyNotWear(Person, item);

    /// <summary>Below a weapon stands how well he fights with it: that counts for more than the iron. Else what tells it from its like.</summary>
    string Describe(ItemData item) => Outfitting.FindSkill(Person, item) is { } skill ? $"{skill.Info!.GetName()}　{Skills.GetLevelText(skill.Lvl)}"
        : Person.IsJoinedSchool && ItemDetail.Traits(item) is { Length: > 0 } traits ? traits.Replace("·", "").Replace('\n', '　')
        : item.Info!.GetKindText();

    void TakeOff(EquipmentPosition from)
    {
        if (Person.GetEquipItem(from) is not { } item || IsAway)
            return;
        Person.UnEquipItem(item);
        if (Person.IsInSchool)
            Items.AddInventoryItem(item, 1);
        else
            Items.AddBackpackItem(item, 1, showMsg: false);
    }
}
