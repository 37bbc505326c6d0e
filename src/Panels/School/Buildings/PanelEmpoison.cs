namespace Songfeng.Panels;

/// <summary>A poison is put on one thing out of the storehouse, or on what members at home wear.</summary>
public sealed class PanelEmpoison : PanelBase
{
    readonly List<ItemData> poisons = [];
    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    ItemList PoisonList = null!;
    Node NoPoison = null!;
    PoisonerUI Poisoner = null!;
    ItemData? poison;

    static ItemModel Items => ItemModel.Instance;

    static LocalizationManager Texts => LocalizationManager.Instance;

    protected override void Init(object?[] args)
    {
        List.Init(Find, ShowDetail, Describe);
        PoisonList.Init(FillPoison);
        Poisoner.Init(this, static () => { });
        Container["CloseBtn"]!.SetButtonOnClick(Close);
        Container["EmpoisonBtn"]!.SetButtonOnClick(Ask);
    }

    /// <param name="args">Who does it.</param>
    protected override void Show(object?[] args)
    {
        Poisoner.Show((Character)args[0]!);
        poison = null;
        Listen(Events.Inventory.OnInventoryChanged, type =>
        {
            List.OnChanged(type);
            if (type == (int)ItemType.Medicine)
                ShowPoisons();
        });
        ShowPoisons();
        List.Open();
    }

    void Find(ItemType? type, List<ItemData> found)
    {
        if (type is null or ItemType.Equipment)
            foreach (int id in CharacterModel.Instance.GetPlayerChrIDList())
                if (CharacterModel.Instance.GetChrByID(id) is { IsInSchool: true } member)
                    found.AddRange(member.EquipMap.ToArray().Select(Items.GetItemDataByID).OfType<ItemData>());
        Items.GetInventoryItemDataListByType(type, found);
        found.RemoveAll(item => !PoisonModel.Instance.IsItemCanEmpoison(item));
    }

    /// <summary>Who wears it, and whether there is poison on it already.</summary>
    static string Describe(ItemData item) =>
        string.Join(' ', new[] { CharacterModel.Instance.GetChrByID(item.GetBaseProperty(ItemProperty.WearerID))?.Name, item.IsPoisoned() ? Texts.GetText("Poison.Marked") : null }.OfType<string>());

    void ShowDetail(ItemData? item)
    {
        Detail.Node.Active = item is not null;
        if (item?.Info is not null)
            Detail.Show(item);
        ShowButton();
    }

    void ShowPoisons()
    {
        poisons.Clear();
        Items.GetInventoryItemDataListByType(ItemType.Medicine, poisons);
        poisons.RemoveAll(item => !PoisonModel.IsPoison(item));
        if (poison is null || !poisons.Contains(poison))
            poison = poisons.FirstOrDefault();
        NoPoison.Active = poisons.Count == 0;
        PoisonList.SetDynamicTotalCount(poisons.Count);
        ShowButton();
    }

    void FillPoison(Node node, int index)
    {
        if (index >= poisons.Count)
            return;
        var (row, item) = (TransformContainer.Of(node), poisons[index]);
        row["Icon"]!.Image!.Sprite = item.Info!.Icon;
        row["Name"]!.Text!.Text = item.GetName();
        row["Level"]!.Text!.Text = Texts.FormatTextID("Poison.Skill", item.ContainPoison!.SkillLevel);
        row["Amount"]!.Text!.Text = $"×{item.Amount}";
        row["DetailBtn"]!.SetButtonOnClick(() => UIManager.Instance.OpenUniqueInLayer(PanelEnum.ItemTooltip, RunTimeLayer, item));
        row.Toggle!.SetQuietly(item == poison);
        row.SetToggleOnValueChanged(_ =>
        {
            poison = item;
            PoisonList.SetDynamicTotalCount(poisons.Count);
            ShowButton();
        });
    }

    void ShowButton() => Container["EmpoisonBtn"]!.Allow(poison is null ? "Poison.NoPoison" : List.Chosen is null ? "Poison.ChooseThing" : null);

    void Ask()
    {
        if (List.Chosen is not { } target)
            return;
        if (target.IsPoisoned())
            UIManager.Instance.Confirm(Texts.FormatTextID("Poison.AskReplace", target.GetName()), () => Apply(target));
        else
            Apply(target);
    }

    /// <summary>Of several only one takes it; the list shows that one then.</summary>
    void Apply(ItemData target)
    {
        if (poison is not null && PoisonModel.Instance.Empoison(Poisoner.Person, poison.ID, target.ID) is { } done)
            List.Choose(Items.GetItemDataByID(done.ID));
    }
}
