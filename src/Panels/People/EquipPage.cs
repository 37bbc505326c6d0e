namespace Songfeng.Panels;

/// <summary>What somebody wears, and what lies ready to be worn instead.</summary>
public sealed class EquipPage : SheetPage
{
    const float FigureSize = 2.76f;

    static readonly string[] places = ["weapon", "body", "special", "armor", "tool"];

    readonly List<ItemData> spare = [];
    ItemList EquipmentItemList = null!, OptionalEquipmentItemList = null!;
    ItemDetailUI EquippedItemUI = null!, SelectedEquipUI = null!;
    Label NameText = null!, PlaceText = null!;
    InputField EquipSearchInput = null!;
    Image Dressed = null!;
    EquipmentPosition position;
    int chosenID;

    protected internal override void Init()
    {
        EquipmentItemList.Init();
        OptionalEquipmentItemList.Init(() => spare, FillSpare);
        EquipSearchInput.ValueChanged.Add(_ => RefreshNow());
    }

    protected override void Hear(Listening events) => events
        .To(Events.Character.OnEquipChanged, Changed)
        .To(Events.Inventory.OnInventoryChanged, ThingsChanged)
        .To(Events.Inventory.OnBackpackChanged, ThingsChanged);

    protected internal override void Forget() => EquipSearchInput.SetQuietly("");

    /// <summary>What he lacks for his work comes before what he fights with.</summary>
    protected override void Begin()
    {
        position = TipsModel.LacksTool(Person) ? EquipmentPosition.Tool : EquipmentPosition.Weapon;
        chosenID = 0;
        OptionalEquipmentItemList.ResetContentPosition();
    }

    protected override void Refresh()
    {
        NameText.Text = Person.Name;
        Container["Room"].Sprite = "room_" + HomeSite.AsItIs(HomeSite.Hall) + RegionLook.Outside;
        Dressed.ShowFigure(Person, PersonPictures.GetStance(Person), FigureSize);
        EquipmentItemList.Show(Enum.GetValues<EquipmentPosition>(), FillPlace);
        ShowWeight();
        FindSpare();
        PlaceText.Text = Texts.FormatTextID(!Person.IsJoinedSchool ? "Wear.Theirs"
            : IsAway ? "Wear.Away"
            : Person.IsInSchool ? "Wear.InStorehouse"
            : "Wear.InBags",
            Items.GetEquipmentPositionName(position));
        EquipSearchInput.Node.Active = Person.IsJoinedSchool;
        Container["Nothing"].Active = spare.Count == 0 && Person.IsJoinedSchool;
        OptionalEquipmentItemList.SetDynamicTotalCount(spare.Count);
        EquippedItemUI.Show(Person.GetEquipItem(position), isBrief: true);
        SelectedEquipUI.Show(spare.Find(item => item.ID == chosenID), isBrief: true);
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
        place["Toggle"].SetToggleOnValueChanged(_ =>
        {
            Begin();
            position = at;
            RefreshNow();
        });
        place["UnequipBtn"].Active = worn is not null;
        place["UnequipBtn"].Allow(NotPrepared ?? (IsAway ? "Wear.Unreachable" : null));
        place["UnequipBtn"].SetButtonOnClick(() => TakeOff(at));
    }

    void ShowWeight()
    {
        int worn = Person.TotalEquipWeight, most = Person.GetCurrentValue(CharacterPropertyType.EquipLoad);
        var bar = Container["EquipWeight"];
        bar.Bar.FillPicture = worn > most ? "ui_bar_red" : "ui_bar_ochre";
        bar.Bar.Set(Math.Min(worn, most), most);
        bar["Numbers"].Text = $"{worn:N0}/{most:N0}";
    }

    /// <summary>At home the storehouse has it, on the way the bags of the party. What serves him best comes first.</summary>
    void FindSpare()
    {
        spare.Clear();
        foreach (var item in Person.IsInSchool || Person.IsTraveling ? Items.GetThings(inBackpack: !Person.IsInSchool, ItemType.Equipment) : [])
            if (Items.GetEquipmentTypeInfo(item.Info!.GetProperty(ItemProperty.EquipType))?.EquipPos == (int)position
                && item.GetColorlessName().Contains(EquipSearchInput.Text, StringComparison.Ordinal))
                spare.Add(item);
        var ordered = spare.OrderBy(item => WhyNotWear(item) is not null).ThenByDescending(item => FindSkill(item)?.Lvl ?? 0)
            .ThenByDescending(static item => item.GetGainOver(null)).ToList();
        spare.Clear();
        spare.AddRange(ordered);
        if (!spare.Exists(item => item.ID == chosenID))
            chosenID = spare.FirstOrDefault()?.ID ?? 0;
    }

    void FillSpare(Part row, ItemData item)
    {
        row.ShowThing(item);
        ShowSkill(row, item);
        row["Better"].Text = item.CompareWith(Person.GetEquipItem(position));
        row.Toggle.SetQuietly(item.ID == chosenID);
        row.SetToggleOnValueChanged(_ =>
        {
            chosenID = item.ID;
            RefreshNow();
        });
        row.SetOnClick((_, e) =>
        {
            if (e.Clicks == 2)
                row["EquipBtn"].Press();
        });
        row["EquipBtn"].Allow(NotPrepared ?? WhyNotWear(item));
        row["EquipBtn"].SetButtonOnClick(() =>
        {
            // It may have gone while the list stood there.
            if (Items.GetItemDataByID(item.ID) is not null)
                Person.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
        });
    }

    string? WhyNotWear(ItemData item) => !item.Info!.GenderFlag.Matches(Person.Gender) ? "Wear.WrongGender"
        : item.GetFinalProperty(ItemProperty.Durability) == 0 ? "Wear.Broken"
        : null;

    /// <summary>What he fights with it by, if it is a weapon.</summary>
    MartialSkillData? FindSkill(ItemData item) => position == EquipmentPosition.Weapon
        ? Person.GetMartialSkillByType(Skills.GetTypeByWeaponType(item.Info!.GetProperty(ItemProperty.EquipType)), getDefault: true)
        : null;

    /// <summary>Below a weapon stands how well he fights with it: that counts for more than the iron.</summary>
    void ShowSkill(Part row, ItemData item)
    {
        var skill = FindSkill(item);
        row["Skill"].Text = skill is null ? "" : $"{skill.Info!.GetName()}　{Skills.GetLevelText(skill.Lvl)}";
        row["Name"].Rect.PlaceAt(94, skill is null ? 16 : 2, 260, 46);
    }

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
