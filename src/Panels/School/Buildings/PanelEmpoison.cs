namespace Songfeng.Panels;

/// <summary>A poison is put on one thing out of the storehouse, or on what members at home wear.</summary>
public sealed class PanelEmpoison : PanelBase<Character>
{
    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    PoisonListUI PoisonList = null!;
    PoisonerUI Poisoner = null!;
    protected override void Init()
    {
        List.Init(Find, ShowDetail, Describe);
        PoisonList.Init(this, GetPoisons, ShowButton);
        Poisoner.Init(this, static () => { });
        Container["CloseBtn"].SetButtonOnClick(Close);
        Container["EmpoisonBtn"].SetButtonOnClick(Ask);
    }

    protected override void Show(Character poisoner)
    {
        Poisoner.Show(poisoner);
        Listen(Events.Inventory.OnInventoryChanged, type =>
        {
            List.OnChanged(type);
            if (type == (int)ItemType.Medicine)
                PoisonList.Show();
        });
        PoisonList.Show();
        List.Open();
    }

    static IEnumerable<ItemData> GetPoisons()
    {
        var stored = new List<ItemData>();
        Items.GetInventoryItemDataListByType(ItemType.Medicine, stored);
        return stored.Where(PoisonModel.IsPoison);
    }

    void Find(ItemType? type, List<ItemData> found)
    {
        if (type is null or ItemType.Equipment)
            foreach (int id in People.GetPlayerChrIDList())
                if (People.GetChrByID(id) is { IsInSchool: true } member)
                    found.AddRange(member.EquipMap.ToArray().Select(Items.GetItemDataByID).OfType<ItemData>());
        Items.GetInventoryItemDataListByType(type, found);
        found.RemoveAll(item => !Poisons.IsItemCanEmpoison(item));
    }

    /// <summary>Who wears it, and whether there is poison on it already.</summary>
    static string Describe(ItemData item) =>
        string.Join(' ',
            new[] { People.GetChrByID(item.GetBaseProperty(ItemProperty.WearerID))?.Name, item.IsPoisoned() ? Texts.GetText("Poison.Marked") : null }
                .OfType<string>());

    void ShowDetail(ItemData? item)
    {
        Detail.Node.Active = item is not null;
        if (item?.Info is not null)
            Detail.Show(item);
        ShowButton();
    }

    void ShowButton() => Container["EmpoisonBtn"].Allow(PoisonList.Chosen is null ? "Poison.NoPoison" : List.Chosen is null ? "Poison.ChooseThing" : null);

    void Ask()
    {
        if (List.Chosen is not { } target)
            return;
        if (target.IsPoisoned())
            UI.Confirm(Texts.FormatTextID("Poison.AskReplace", target.GetName()), () => Apply(target));
        else
            Apply(target);
    }

    /// <summary>Of several only one takes it; the list shows that one then.</summary>
    void Apply(ItemData target)
    {
        if (PoisonList.Chosen is { } poison && Poisons.Empoison(Poisoner.Person, poison.ID, target.ID) is { } done)
            List.Choose(Items.GetItemDataByID(done.ID));
    }
}
