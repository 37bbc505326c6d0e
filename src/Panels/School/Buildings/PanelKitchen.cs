namespace Songfeng.Panels;

/// <summary>The kitchen: what is cooked, and how much of it is kept.</summary>
public sealed class PanelKitchen : PanelProduce
{
    /// <summary>So many dishes are named.</summary>
    const int Named = 3;

    Label Ready = null!;

    /// <summary>What is in the pots counts more than the list: before anybody goes hungry, cooks make what nobody has ordered.</summary>
    protected override void ShowQueue()
    {
        base.ShowQueue();
        var dishes = KitchenModel.FindMeals().GroupBy(static meal => meal.Info!.GetName())
            .Select(static dish => (Name: dish.Key, Amount: dish.Sum(static meal => meal.Amount)))
            .OrderByDescending(static dish => dish.Amount).ToList();
        Ready.Text = dishes.Count == 0 ? Texts.GetText("Kitchen.Empty")
            : Texts.FormatTextID(dishes.Count > Named ? "Kitchen.Plenty" : "Kitchen.Ready",
                string.Join('、', dishes.Take(Named).Select(static dish => $"{dish.Name}{dish.Amount}")));
    }
}
