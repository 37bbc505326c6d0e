/*
 * Shows homecomings one at a time from a queue whose head is the one on screen. Show starts the
 * queue anew, Refresh only adds to its end, and OnConfirm removes the head and welcomes the next
 * or closes the panel.
 */
namespace Songfeng.Panels;

/// <summary>Somebody is back, tells the latest of his stories and shows what he has brought. Whoever comes meanwhile waits for his turn.</summary>
public sealed class PanelHomecoming : PanelBase<Homecoming>
{
    const int MostStories = 4;

    readonly Queue<Homecoming> waiting = [];
    ItemList Stories = null!, Finds = null!;

    protected override string OpenSound => "horse.ogg";

    protected override void Init()
    {
        Stories.Init();
        Finds.Init();
        Container["OKBtn"].SetButtonOnClick(OnConfirm);
    }

    protected override void Show(Homecoming news)
    {
        waiting.Clear();
        Refresh(news);
        // Only peeked at: the one on screen stays in the queue until it is confirmed.
        Welcome(waiting.Peek());
    }

    protected override void Refresh(Homecoming news) => waiting.Enqueue(news);

    /// <summary>
    /// Cancelling goes on to the next as well, so that nobody still waiting is skipped.
    /// </summary>
    public override void OnCancel() => OnConfirm();

    public override void OnConfirm()
    {
        // This removes the one just seen. With A shown and B waiting, the first press drops A and
        // shows B, the second closes.
        waiting.Dequeue();
        if (waiting.TryPeek(out var next))
            Welcome(next);
        else
            Close();
    }

    void Welcome(Homecoming one)
    {
        var gate = RegionLook.Gate;
        Container["Land"].Sprite = RegionLook.HomeLand;
        Container["Gate"].Sprite = RegionLook.GetGate();
        Container["Traveller"].Image.Color = Container["Animal"].Image.Color = RegionLook.TintOf(RegionLook.LightIn(gate));
        Container["Traveller"].Sprite = PersonPictures.GetFigure(one.Traveller, "wave");
        Container["Animal"].Sprite = "animal_" + one.Animal;
        Container["Name"].Text = one.Traveller.GetGroupOrName();
        Container["News"].Label.Tell(one.News);
        // Of six stories the third to the sixth are shown, in their old order.
        Stories.Show(one.Stories.Count == 0 ? [Texts.GetText("Stable.NothingToTell")] : one.Stories.TakeLast(MostStories),
            static (line, story) => line.Text = story);
        Finds.Show(one.Finds, ThingCell.ShowCarried);
        Container["Remark"].Text = one.Remark;
    }
}
