using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The building, what is to be made there, and its card.</summary>
public sealed record ProduceMenuArgs(int Building, PendingProduct Product, RectNode Card);

/// <summary>What can be done with something that is to be made: a menu at its card.</summary>
public sealed class PanelProduceMenu : PanelBase<ProduceMenuArgs>
{
    /// <summary>So far the menu lies over the corner of the card, and the choice of plans over the menu.</summary>
    const float Over = 20;

    RectNode PlanRoot = null!;
    PendingProduct product = null!;
    int buildingID;

    List<PendingProduct> Queue => Produce.GetProduceData(buildingID).ProductList;

    protected override void Init()
    {
        Container["TopBtn"].SetButtonOnClick(() => Change(() =>
        {
            Queue.Remove(product);
            Queue.Insert(0, product);
        }));
        Container["ChangePlanBtn"].SetButtonOnClick(() => PlanRoot.Active = !PlanRoot.Active);
        foreach (var plan in Enum.GetValues<ProducePlanType>())
            Container[plan.ToString()].SetButtonOnClick(() => Change(() => product.PlanType = plan));
        Container["ChangeAmountBtn"].SetButtonOnClick(ChangeAmount);
        Container["DetailBtn"].SetButtonOnClick(() =>
        {
            Close();
            UI.Open(Panel.ItemTooltip, new(Items.ItemInfoMap[product.Recipe.ItemInfoID]));
        });
        Container["RemoveBtn"].SetButtonOnClick(() => Change(() => Queue.Remove(product)));
    }

    protected override void Show(ProduceMenuArgs menu)
    {
        buildingID = menu.Building;
        product = menu.Product;
        PlanRoot.Active = false;
        Container["TopBtn"].Active = Queue.IndexOf(product) > 0;
        Container["ChangeAmountBtn"].Active = product.PlanType != ProducePlanType.Repeat;
        var card = menu.Card.CanvasBox;
        PlaceCorner(new Vector2(card.Right - Over, card.Bottom - Over), 1, 1);
        var lines = ((RectNode)PlanRoot.Parent!).CanvasBox;
        bool fits = lines.Right - Over + PlanRoot.Width <= Stage.Size.X;
        PlanRoot.Position = new(fits ? lines.Width - Over : Over - PlanRoot.Width, PlanRoot.Position.Y);
    }

    /// <summary>The world goes on while the menu is open: what is on the list no more stays gone.</summary>
    void Change(Action change)
    {
        Close();
        if (!Queue.Contains(product))
            return;
        change();
        EventDispatcher.Broadcast(Events.Produce.UpdateProductList, buildingID);
    }

    void ChangeAmount()
    {
        Close();
        UI.Open(Panel.EditAmount, new(Math.Max(1, product.PlannedAmount), 1, ProduceModel.MostPlanned, 1,
            PanelProduce.AskAmount(product.Recipe), amount => Change(() => product.PlannedAmount = amount),
            PanelProduce.TellMade(product.Recipe, product.PlanType)));
    }
}
