namespace Songfeng.Panels;

/// <summary>The day and the time of day to the minute, and what is celebrated, beside the pointer, until the next click.</summary>
public sealed class PanelDate : PanelBase
{
    Label TimeText = null!, FestivalText = null!;

    protected override void Init() => Node.Add<Button>().Click.Add(OnCancel);

    protected override void Show()
    {
        KeepUp();
        PlaceBesidePointer(0);
    }

    protected internal override void KeepUp()
    {
        var now = TimeSpan.FromSeconds(Time.NowGame);
        TimeText.Text = $"{Time.GetShortChineseDate()} {now.Hours}:{now.Minutes:00}";
        FestivalText.Text = Festivals.GetCurrentFestivalText();
        FestivalText.Node.Active = FestivalText.Text != "";
    }
}
