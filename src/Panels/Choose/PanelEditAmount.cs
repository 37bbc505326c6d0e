namespace Songfeng.Panels;

/// <summary>
/// The bounds count steps, a step is worth <paramref name="Multiple"/>, and the callback gets the amount. The extra text tells
/// something about an amount, such as its price. Whoever cancels reads what hasn't come about.
/// </summary>
public sealed record EditAmountArgs(int CurValue, int MinValue, int MaxValue, int Multiple, string Title, Action<int> Callback,
    Func<int, string>? ExtraTextFunc = null, string? Dropped = null);

/// <summary>Lets the player choose a whole number between two bounds, step by step.</summary>
public sealed class PanelEditAmount : PanelBase<EditAmountArgs>
{
    Slider Slider = null!;
    Label TitleText = null!, AmountText = null!, ExtraText = null!;

    // What was asked when it opened: the next question doesn't change this one.
    EditAmountArgs asked = null!;

    int Amount => (int)Slider.Value * asked.Multiple;

    protected override void Init()
    {
        Container["AddBtn"].SetButtonOnClick(() => Slider.Value++);
        Container["MinusBtn"].SetButtonOnClick(() => Slider.Value--);
        Container["CancelBtn"].SetButtonOnClick(OnCancel);
        Container["ConfirmBtn"].SetButtonOnClick(OnConfirmBtn);
    }

    protected override void Show(EditAmountArgs question)
    {
        asked = question;
        TitleText.Text = asked.Title;
        Slider.ValueChanged.Clear();
        (Slider.Min, Slider.Max) = (asked.MinValue, asked.MaxValue);
        Slider.SetQuietly(asked.CurValue);
        Slider.ValueChanged.Set(OnSliderValueChanged);
        OnSliderValueChanged(Slider.Value);
    }

    void OnSliderValueChanged(float value)
    {
        AmountText.Text = Amount.ToString("N0");
        ExtraText.Text = asked.ExtraTextFunc?.Invoke(Amount) ?? "";
        Container["AddBtn"].Active = value < asked.MaxValue;
        Container["MinusBtn"].Active = value > asked.MinValue;
    }

    public override void OnConfirm() => OnConfirmBtn();

    public override void OnCancel()
    {
        Close();
        if (asked.Dropped is { } text)
            UI.ShowFloating(text);
    }

    void OnConfirmBtn()
    {
        int amount = Amount;
        Close();
        asked.Callback(amount);
    }
}
