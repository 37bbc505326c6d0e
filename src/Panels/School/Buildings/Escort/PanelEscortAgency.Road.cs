/*
 * Lists the orders under way and moves each cart along its road. ShowAgency calls ShowStarted,
 * which builds the rows and ends in ShowProgress; each game update then calls ShowProgress alone
 * to move what is there. Rows and orders are matched by position only, so the list must be rebuilt
 * whenever StartedOrderMap changes.
 */
namespace Songfeng.Panels;

/// <summary>Those on the road: a donkey and who leads it walk from the gate to their goal, and send word of what has happened.</summary>
public sealed partial class PanelEscortAgency
{
    const float RoadLength = 616, Row = 112, RowWithStory = 146;

    /// <summary>How long a step takes.</summary>
    const int StepMinutes = 5;

    ItemList StartedOrderList = null!;

    void ShowStarted()
    {
        Container["NobodyOut"].Active = Agency.StartedOrderMap.Count == 0;
        StartedOrderList.Show(Agency.StartedOrderMap.Values, (cell, order) =>
        {
            var leader = People.GetChrByID(order.ChrID)!;
            ShowOrder(cell, order);
            cell.Rect.Height = order.TriggeredDescID is null ? Row : RowWithStory;
            cell["Head"].Sprite = PersonPictures.GetPicture(leader, head: true);
            cell["Leader"].Text = leader.GetGroupOrName();
            // The list of leaders is gathered at the click, so it holds those who are out at that
            // moment.
            cell["DetailBtn"].SetButtonOnClick(() =>
                UI.Open(Panel.CharacterDetailWithList, new(Agency.StartedOrderMap.Values.Select(static each => each.ChrID).ToList(), leader.ID)));
            cell["OrderDesc"].Text = Texts.FormatTextID("Escort.Carries", Agencies.GetCargo(order).Name, Map.GetMapInfo(order.LocationID)!.GetName());
            cell["Days"].Text = Texts.FormatTextID("Escort.Days", EscortAgencyModel.GetDays(order));
            cell["Story"].Text = order.TriggeredDescID is { } story ? Texts.GetText(story) : "";
        });
        ShowProgress();
    }

    void ShowProgress()
    {
        // Two pictures take turns: with whole minutes, 10 to 14 give 2 and "walk", 15 to 19 give 3
        // and "step".
        string step = Time.TotalMinutes / StepMinutes % 2 == 0 ? "walk" : "step";
        for (int i = 0; i < Agency.StartedOrderMap.Count; i++)
        {
            var order = Agency.StartedOrderMap.GetAt(i).Value;
            var cell = StartedOrderList.Row(i);
            cell["Way"].Bar.Set(order.Progress);
            var cart = cell["Cart"].Rect;
            // Only X moves, and the height set in the layout stays. At a progress of 0.5 the cart
            // stands at 308.
            cart.Position = cart.Position with { X = RoadLength * order.Progress };
            cell["Walker"].Sprite = PersonPictures.FigureOf(People.GetChrByID(order.ChrID)!, step, looksRight: true);
            cell["SpentTime"].Text = Texts.FormatTextID("Escort.Spent", EscortAgencyModel.GetDaysGone(order));
        }
    }
}
