namespace Songfeng.Panels;

/// <summary>How many shall it be? Whom it concerns waits before a house. Its file uses the frame "how-many".</summary>
public abstract class PanelHowMany : PanelBase
{
    protected Image Ground = null!, House = null!, Quality = null!, Icon = null!;
    protected Label TitleText = null!, DemandText = null!, StockText = null!, InfoText = null!;
    Label ValueText = null!;
    Slider mSlider = null!;
    protected int Amount => (int)mSlider.Value;

    protected override void Init(object?[] args)
    {
        mSlider.ValueChanged.Set(_ => ShowAmount());
        Container["AddBtn"]!.SetButtonOnClick(() => mSlider.Value++);
        Container["MinusBtn"]!.SetButtonOnClick(() => mSlider.Value--);
        Container["ConfirmBtn"]!.SetButtonOnClick(OnConfirm);
        Container["CancelBtn"]!.SetButtonOnClick(OnCancel);
    }

    /// <summary>Begins with one.</summary>
    protected void Ask(int most)
    {
        mSlider.Max = most;
        mSlider.SetQuietly(1);
        ShowAmount();
    }

    /// <summary>The player thinks of another amount.</summary>
    protected virtual void ShowAmount()
    {
        ValueText.Text = Amount.ToString("N0");
        Container["AddBtn"]!.Active = mSlider.Value < mSlider.Max;
        Container["MinusBtn"]!.Active = mSlider.Value > mSlider.Min;
    }
}
