/*
 * Fills the backpack with 500 stacks, opens the trade panel, and takes the median of twenty
 * offers, each a click and one frame. Cancelling and painting come after the time is taken, so
 * they prepare the next sample without counting in this one.
 */
using Songfeng.Playtest.Drive;

namespace Songfeng.Playtest.Bench;

/// <summary>Somebody offers five hundred stacks with one click: until the frame stands that shows them on the balance.</summary>
sealed class OfferedAll() : Figure("trade.all", "ms", 16)
{
    const int Stacks = 500, Offers = 20;

    public override double Measure()
    {
        using var game = new StartedGame();
        game.Begin();
        UI.CloseAll();
        new Founding().Found("松风", newbieMode: false);
        Founding.BeginLife();
        for (int i = 0; i < Stacks; i++)
            Items.CreateItemInBackpack("songsheng", 1, 0, showMsg: false);
        UI.Open(Panel.Trade, "linjiang-smith");
        game.Paint();
        return Median(Enumerable.Range(0, Offers).Select(_ =>
        {
            double start = OwnTime.Now;
            Click("Trade/Own/AllBtn");
            Scene.Frame(1 / 60f);
            double time = OwnTime.Now - start;
            Click("Trade/CancelTradeBtn");
            game.Paint();
            return time;
        }));
    }

    /// <summary>
    /// Raises the button's own event, so no pointer input is played.
    /// </summary>
    static void Click(string button) => Finder.Find(button).Get<Button>()!.Click.Raise();
}
