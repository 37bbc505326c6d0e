namespace Songfeng.Panels;

/// <summary>A sheet that becomes higher with what stands in its room, as far as the screen allows.</summary>
sealed class GrowingSheet(RectNode sheet, RectNode room)
{
    const float Most = 940;

    readonly float least = sheet.Height, around = sheet.Height - room.Height;

    /// <summary>What the scroll view in the room holds decides; what is too much for the screen can be scrolled to.</summary>
    public void Fit(ScrollView view)
    {
        Layout.SettleNow(room);
        Fit(view.Content.Height);
        view.VerticalPosition = 1;
    }

    public void Fit(RectNode contents)
    {
        Layout.SettleNow(room);
        Fit(contents.Height);
    }

    void Fit(float wanted) => sheet.Height = Math.Clamp(around + wanted, least, Most);
}
