namespace Songfeng.Panels;

/// <summary>How much is carried, and how much could be. Too much is red.</summary>
public sealed class LoadBar : Component, IPanelPart
{
    Label CurrentLoad = null!, MaxLoad = null!;
    ProgressBar Bar = null!;

    public void Show(int load, int most)
    {
        bool isTooMuch = load > most;
        CurrentLoad.Text = load.ToString("N0");
        MaxLoad.Text = $"/ {most:N0}";
        CurrentLoad.Color = isTooMuch ? Inks.Cinnabar : Label.Ink;
        Bar.FillPicture = isTooMuch ? "ui_bar_red" : "ui_bar_ochre";
        Bar.Set(Math.Min(1, (float)load / Math.Max(1, most)));
    }
}
