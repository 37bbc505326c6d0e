namespace Songfeng.Panels;

/// <summary>How many shall it be? Whom it concerns waits before a house. Its file uses the frame "how-many".</summary>
public abstract class PanelHowMany<T> : PanelBase<T>
{
    protected Image Ground = null!, House = null!, Quality = null!, Icon = null!;
    protected Label TitleText = null!, DemandText = null!, StockText = null!, InfoText = null!;
    Label ValueText = null!;
    Slider Slider = null!;
    protected int Amount => (int)Slider.Value;

    protected override void Init()
    {
        Slider.ValueChanged.Set(_ => ShowAmount());
        Container["AddBtn"].SetButtonOnClick(() => Slider.Value++);
        Container["MinusBtn"].SetButtonOnClick(() => Slider.Value--);
        Container["ConfirmBtn"].SetButtonOnClick(OnConfirm);
        Container["CancelBtn"].SetButtonOnClick(OnCancel);
    }

    protected void Ask(int most, int proposed = 1)
    {
        Slider.Max = most;
        Slider.SetQuietly(proposed);
        ShowAmount();
    }

    /// <summary>The player thinks of another amount.</summary>
    protected virtual void ShowAmount()
    {
        ValueText.Text = Amount.ToString("N0");
        Container["AddBtn"].AllowSaying(Slider.Value < Slider.Max ? null : Texts.FormatTextID("Amount.Most", Slider.Max));
        Container["MinusBtn"].AllowSaying(Slider.Value > Slider.Min ? null : Texts.FormatTextID("Amount.Least", Slider.Min));
    }
}
