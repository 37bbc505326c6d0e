namespace Songfeng.Panels;

/// <summary>One thing that is to be made: how, how many, and what has become of it or why it waits.</summary>
public readonly record struct QueueCard(RecipeInfo Recipe, string? Picture, string Name, string Plan, string Amount, string State, bool Warns);

/// <summary>What is to be made in a building, as cards; below them what else could be made there.</summary>
public sealed class BuildingQueue : Component, IPanelPart
{
    const int MostPossible = 8;

    ItemList ProductList = null!, Possible = null!;
    ScrollView Scroll = null!;
    Button AddBtn = null!;
    Action<int, RectNode> choose = null!;
    Action<RecipeInfo> plan = null!;

    /// <param name="choose">A card was clicked: its place in the queue, and where a menu can open.</param>
    /// <param name="plan">One more of the recipes is wanted.</param>
    public void Init(Action add, Action<int, RectNode> choose, Action<RecipeInfo> plan)
    {
        ProductList.Init();
        Possible.Init();
        this.plan = plan;
        AddBtn.Click.Set(add);
        this.choose = choose;
    }

    public void Show(int buildingID, IReadOnlyList<QueueCard> cards) => ProductList.Show(Enumerable.Range(0, cards.Count), (cell, index) =>
    {
        var card = cards[index];
        cell["Icon"].Sprite = card.Picture;
        cell["ProductName"].Text = card.Name;
        cell["PlanType"].Text = card.Plan;
        cell["MaxAmount"].Text = card.Amount;
        cell["State"].Text = card.State;
        cell["State"].Label.Color = card.Warns ? Inks.Cinnabar : Inks.Soft;
        cell["Warning"].Active = card.Warns;
        cell.ToolTip.Init(Panel.RecipeDetail, new(card.Recipe, buildingID));
        cell.SetButtonOnClick(() => choose(index, cell.Rect));
    });

    /// <summary>What has just been ordered stands at the end, and may be out of sight.</summary>
    public void Reveal(int index)
    {
        Layout.SettleNow(Scroll.Content);
        Scroll.Reveal(ProductList.Row(index).Rect);
    }

    /// <summary>What there is enough for comes first.</summary>
    public void Suggest(int buildingID, IEnumerable<RecipeInfo> recipes) =>
        Possible.Show(recipes.OrderBy(recipe => ProduceModel.GetLacks(recipe, buildingID).Any()).Take(MostPossible), (cell, recipe) =>
        {
            cell.ShowRecipe(recipe, PanelProduce.TellLacks(recipe, buildingID));
            cell.ToolTip.Init(Panel.RecipeDetail, new(recipe, buildingID));
            cell.SetButtonOnClick(() => plan(recipe));
        });
}
