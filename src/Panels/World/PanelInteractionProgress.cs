/*
 * Plays a deed out over its duration in equal parts: Show resets the count, OnUpdate reports each
 * part that has passed, then closes the panel and ends the deed.
 */
namespace Songfeng.Panels;

/// <summary>A bar that fills while somebody does something that takes a moment. Nobody can hurry it.</summary>
public sealed class PanelInteractionProgress : PanelBase<InteractionProgressArgs>
{
    Label Text = null!;
    ProgressBar Slider = null!;
    InteractionProgressArgs asked = null!;
    float elapsed;
    /// <summary>
    /// The part that ends next, counted from 1; beyond asked.Step the deed is done.
    /// </summary>
    int step;

    protected override void Show(InteractionProgressArgs deed)
    {
        asked = deed;
        elapsed = 0;
        step = 1;
        Slider.Set(0);
        Text.Text = "";
        Listen(Events.InteractionProgress.UpdateText, Tell);
        if (asked.Texts.Count > 0)
            Tell(asked.Texts[0]);
    }

    public override void OnCancel() { }

    /// <summary>However long a frame lasts, no part is left out.</summary>
    protected override void OnUpdate()
    {
        if (!IsOpen)
            return;
        elapsed += Clock.Delta;
        float part = asked.Duration / asked.Step;
        // With Duration 6 and Step 3 a part is 2, so a frame that brings elapsed to 4.5 runs steps
        // 1 and 2.
        for (; step <= asked.Step && elapsed >= part * step; step++)
        {
            // Show has told text 0 already, and there may be fewer texts than steps.
            if (step < asked.Texts.Count)
                Tell(asked.Texts[step]);
            asked.StepCallback?.Invoke(step);
        }
        Slider.Set(Math.Min(1, elapsed / asked.Duration));
        if (step <= asked.Step)
            return;
        // Closed before the callback, or it would shut this panel if the callback opened it again.
        Close();
        UI.FinishDeed();
        asked.FinishCallback?.Invoke();
    }

    void Tell(string text)
    {
        Text.Tell(text);
        Records.AddRecord(CustomColor.Normal, text);
    }
}
