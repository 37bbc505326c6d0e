namespace Songfeng.Panels;

/// <summary>A poison is put on one of the things that lie there, or on what somebody wears.</summary>
public sealed class PanelEmpoison : PanelBase<PoisonBench>
{
    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    PoisonListUI PoisonList = null!;
    PoisonerUI Poisoner = null!;
    PoisonBench bench = null!;

    protected override void Init()
    {
        List.Init(Find, ShowDetail, Describe, looksAtOne: true);
        PoisonList.Init(this, () => bench.FindPoisons(), ShowButton);
        Poisoner.Init(this, static () => { });
        Container["EmpoisonBtn"].SetButtonOnClick(Ask);
    }

    protected override void Show(PoisonBench place)
    {
        bench = place;
        Poisoner.Show(place);
        Listen(place.Changed, type =>
        {
            List.Refresh();
            if (type == (int)ItemType.Medicine)
                PoisonList.Show();
        });
        PoisonList.Show();
        List.Open();
    }

    /// <summary>People come and go with what they wear.</summary>
    protected internal override void KeepUp()
    {
        Poisoner.KeepUp();
        List.Refresh();
    }

    IEnumerable<ItemData> Find() => bench.FindWorn().Concat(bench.Find()).Where(Poisons.IsItemCanEmpoison);

    /// <summary>Who wears it, and whether there is poison on it already.</summary>
    static string Describe(ItemData item) =>
        string.Join(' ',
            new[] { People.GetChrByID(item.GetBaseProperty(ItemProperty.WearerID))?.Name, item.IsPoisoned() ? Texts.GetText("Poison.Marked") : null }
                .OfType<string>());

    void ShowDetail(ItemData? item)
    {
        Detail.Show(item);
        ShowButton();
    }

    void ShowButton() => Container["EmpoisonBtn"].Allow(PoisonList.Chosen is null ? "Poison.NoPoison" : !List.IsOwnChoice ? "Poison.ChooseThing" : null);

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
        if (PoisonList.Chosen is { } poison && Poisons.Empoison(bench, Poisoner.Person, poison.ID, target.ID) is { } done)
            List.Choose(done);
    }
}
