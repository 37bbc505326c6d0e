namespace Songfeng.Panels;

/// <summary>The poisons that there are somewhere. As long as there are any, one of them is chosen.</summary>
public sealed class PoisonListUI : Component, IPanelPart
{
    readonly List<ItemData> poisons = [];
    ItemList PoisonList = null!;
    Node NoPoison = null!;
    Func<IEnumerable<ItemData>> source = null!;
    Action changed = null!;
    PanelBase panel = null!;
    ItemData? ownChoice;

    public ItemData? Chosen { get; private set; }

    /// <summary>The player has chosen it, and not only found it chosen.</summary>
    public bool IsOwnChoice => ownChoice is not null && ownChoice == Chosen;

    /// <param name="changed">Hears when there is another choice.</param>
    public void Init(PanelBase panel, Func<IEnumerable<ItemData>> source, Action changed)
    {
        this.panel = panel;
        this.source = source;
        this.changed = changed;
        PoisonList.Init(() => poisons, Fill);
    }

    /// <summary>For another use of them: nothing of it has been chosen yet.</summary>
    public void Open()
    {
        ownChoice = null;
        Show();
    }

    public void Show()
    {
        poisons.Clear();
        poisons.AddRange(source());
        NoPoison.Active = poisons.Count == 0;
        Choose(Chosen is not null && poisons.Contains(Chosen) ? Chosen : poisons.FirstOrDefault());
    }

    void Choose(ItemData? poison)
    {
        Chosen = poison;
        PoisonList.SetDynamicTotalCount(poisons.Count);
        changed();
    }

    void Fill(Part row, ItemData item)
    {
        row["Icon"].Sprite = item.Info!.Icon;
        row["Name"].Text = item.GetName();
        row["Does"].Text = string.Join('　', ItemDetail.Does(item.ContainPoison!));
        row["Amount"].Text = $"×{item.Amount}";
        row["DetailBtn"].SetButtonOnClick(() => panel.OpenAbove(Panel.ItemTooltip, new(item)));
        row.Toggle.SetQuietly(item == Chosen);
        row.SetToggleOnValueChanged(_ => Choose(ownChoice = item));
    }
}
