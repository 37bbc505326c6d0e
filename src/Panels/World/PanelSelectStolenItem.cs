namespace Songfeng.Panels;

/// <summary>The player picks what shall change hands, and whose hands they are. It stays open as long as nobody is caught.</summary>
public sealed class PanelSelectStolenItem : PanelBase<SelectStolenItemArgs>
{
    const float GapAboveRisk = 12;

    ThingListUI List = null!;
    ItemDetailUI Detail = null!;
    PartyHandsUI Hands = null!;
    CharacterEntity victim = null!;
    Action<Theft> reach = static _ => { };

    protected override void Init()
    {
        List.Init(Find, ShowDetail, looksAtOne: true);
        Hands.Init(static member => member.Name, () =>
        {
            List.Refresh(); // masters also reach what he wears
            ShowDetail(List.Chosen);
        });
        Container["StealBtn"].SetButtonOnClick(OnConfirm);
        Container["StealBtn"].WaitForChoice(() => List.IsOwnChoice);
    }

    protected override void Show(SelectStolenItemArgs theft)
    {
        (victim, reach) = theft;
        Hands.Show();
        Listen(Events.SelectStolenItem.RefreshItemList, List.Refresh);
        List.Open();
    }

    public override void OnConfirm()
    {
        if (List.Chosen is { } item)
            reach(new(Hands.Person, victim.ID, item, MapInteractionModel.GetStealingChance(Hands.Person, victim, item),
                IsWorn: !victim.GetBackpackList()!.Contains(item.ID)));
    }

    IEnumerable<ItemData> Find() => MapInteractionModel.GetStealable(Hands.Person, victim);

    /// <summary>It stands between what is told of the thing and the chance, and takes no room if there is nothing to say.</summary>
    void ShowRisk(string told)
    {
        var risk = Container["Risk"];
        risk.Text = told;
        risk.Rect.Height = told == "" ? 0 : risk.Label.PreferredHeight;
        var above = Container["InfoRoot"].Rect;
        above.OffsetMin = above.OffsetMin with { Y = risk.Rect.OffsetMax.Y + GapAboveRisk };
    }

    void ShowDetail(ItemData? item)
    {
        Detail.Show(item);
        if (item?.Info is null)
            return;
        Container["Rate"].Text = Texts.FormatTextID("Steal.Chance", MathF.Round(100 * MapInteractionModel.GetStealingChance(Hands.Person, victim, item)),
            MapInteractionModel.Guilt);
        ShowRisk(MapInteractionModel.ForetellAnger(victim));
    }
}
