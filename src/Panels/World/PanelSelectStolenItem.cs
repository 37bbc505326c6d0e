namespace Songfeng.Panels;

/// <summary>The player picks what shall change hands, and whose hands they are. It stays open as long as nobody is caught.</summary>
public sealed class PanelSelectStolenItem : PanelBase
{
    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    ItemList Thieves = null!;
    CharacterEntity victim = null!;
    Character thief = null!;
    Action<Theft> reach = static _ => { };

    protected override void Init(object?[] args)
    {
        List.Init(Find, ShowDetail, looksAtOne: true);
        Thieves.Init();
        Container["CloseBtn"]!.SetButtonOnClick(Close);
        Container["StealBtn"]!.SetButtonOnClick(OnConfirm);
    }

    /// <summary>Words: who stands there, and who hears of every theft.</summary>
    protected override void Show(object?[] args)
    {
        (victim, reach) = ((CharacterEntity)args[0]!, (Action<Theft>)args[1]!);
        var party = MapModel.Instance.Party.ToList();
        thief = party[0];
        Thieves.Show(party, (slip, member) =>
        {
            slip["Text"]!.Text!.Text = member.Name;
            slip.Toggle!.SetQuietly(member == thief);
            slip.SetToggleOnValueChanged(on =>
            {
                if (!on)
                    return;
                thief = member;
                List.OnChanged((int)ItemType.Equipment); // masters also reach what he wears
                ShowDetail(List.Chosen);
            });
        });
        Listen(Events.SelectStolenItem.RefreshItemList, () => List.Open());
        List.Open();
    }

    public override void OnConfirm()
    {
        if (List.Chosen is { } item)
            reach(new(thief, victim.ID, item, MapInteractionModel.GetStealingChance(thief, victim, item), IsWorn: !victim.GetBackpackList(true)!.Contains(item.ID)));
    }

    void Find(ItemType? type, List<ItemData> found) => found.AddRange(MapInteractionModel.GetStealable(thief, victim).Where(item => type is null || item.Info!.Type == type));

    void ShowDetail(ItemData? item)
    {
        Detail.Node.Active = item is not null;
        if (item?.Info is null)
            return;
        Detail.Show(item);
        Container["Rate"]!.Text!.Text = LocalizationManager.Instance.FormatTextID("Steal.Chance", MathF.Round(100 * MapInteractionModel.GetStealingChance(thief, victim, item)));
    }
}
