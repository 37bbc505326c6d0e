namespace Songfeng.Panels;

/// <summary>Stands on the veil while time goes on behind what the player reads; the clock itself is covered then.</summary>
public sealed class VeilClock : Component, IPanelPart
{
    Label Hour = null!;
    (int Quarter, int Speed, bool IsHeld) shown = (-1, 0, false);

    protected override void OnUpdate()
    {
        var now = (Time.TotalQuarters, Time.PlayerTimeScale, Time.TimeStop > 0);
        if (now == shown)
            return;
        shown = now;
        Hour.Text = Time.TimeStop > 0 ? "" : Time.PlayerTimeScale == 0 ? Texts.GetText("Main.Speed0") : Time.GetChineseTime();
    }
}
