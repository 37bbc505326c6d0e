namespace Songfeng.Panels;

/// <summary>
/// The bounds count steps, a step is worth <paramref name="Multiple"/>, and the callback gets the amount. The extra text tells
/// something about an amount, such as its price. Whoever cancels reads what hasn't come about.
/// </summary>
public sealed record EditAmountArgs(int CurValue, int MinValue, int MaxValue, int Multiple, string Title, Action<int> Callback,
    Func<int, string?>? ExtraTextFunc = null, string? Dropped = null);

/// <summary>Lets the player choose a whole number between two bounds: he writes it, or comes to it with keys, wheel, bead or buttons.</summary>
public sealed class PanelEditAmount : PanelBase<EditAmountArgs>, IScroll
{
    /// <summary>A button that is held goes on by itself after so many seconds, and then steps as often as this.</summary>
    const float Patience = .4f, Beat = .05f;

    static readonly Dictionary<Key, int> ways = new()
    {
        [Key.Left] = -1, [Key.Down] = -1, [Key.Right] = 1, [Key.Up] = 1, [Key.PageDown] = -10, [Key.PageUp] = 10,
        [Key.Home] = int.MinValue, [Key.End] = int.MaxValue,
    };

    Slider Slider = null!;
    Button AddBtn = null!, MinusBtn = null!;
    Label TitleText = null!, AmountText = null!, ExtraText = null!;

    /// <summary>What the player is writing, digit by digit; null as soon as he changes the amount otherwise.</summary>
    long? written;

    float held, turned;

    /// <summary>Steps that the held button has made by itself.</summary>
    int repeated;

    // What was asked when it opened: the next question doesn't change this one.
    EditAmountArgs asked = null!;

    int Amount => (int)Slider.Value * asked.Multiple;

    protected override void Init()
    {
        AddBtn.Click.Set(() => StepOnce(1));
        MinusBtn.Click.Set(() => StepOnce(-1));
        Container["CancelBtn"].SetButtonOnClick(OnCancel);
        Container["ConfirmBtn"].SetButtonOnClick(OnConfirmBtn);
    }

    protected override void Show(EditAmountArgs question)
    {
        asked = question;
        turned = 0;
        TitleText.Text = asked.Title;
        Slider.ValueChanged.Clear();
        (Slider.Min, Slider.Max) = (asked.MinValue, asked.MaxValue);
        Slider.SetQuietly(asked.CurValue);
        Slider.ValueChanged.Set(OnSliderValueChanged);
        OnSliderValueChanged(Slider.Value);
    }

    public override void OnKey(Key key)
    {
        if (key is >= Key.D0 and <= Key.D9)
            Write((written ?? 0) * 10 + (key - Key.D0));
        else if (key == Key.Backspace)
            Write((written ?? Amount) / 10);
        else if (ways.TryGetValue(key, out int way))
            Slider.Value += way;
    }

    public void OnScroll(in PointerEvent e)
    {
        turned += e.Wheel.Y;
        Slider.Value += (int)turned;
        turned -= (int)turned;
    }

    protected override void OnUpdate()
    {
        int way = AddBtn.IsHeld ? 1 : MinusBtn.IsHeld ? -1 : 0;
        held = way == 0 ? 0 : held + Clock.UnscaledDelta;
        if (way == 0)
            repeated = 0;
        for (; held > Patience + repeated * Beat; repeated++)
            Slider.Value += way;
    }

    /// <summary>Whoever lets go of a button that went on by itself has what he wanted.</summary>
    void StepOnce(int way)
    {
        if (repeated == 0)
            Slider.Value += way;
    }

    /// <summary>What is still too little stays as it is written, for more digits may come.</summary>
    void Write(long amount)
    {
        amount = Math.Min(amount, (long)asked.MaxValue * asked.Multiple);
        Slider.Value = amount / asked.Multiple;
        written = amount;
    }

    void OnSliderValueChanged(float value)
    {
        written = null;
        AmountText.Text = Amount.ToString("N0");
        ExtraText.Text = asked.ExtraTextFunc?.Invoke(Amount) ?? Texts.GetText("Amount.Hint");
        Container["AddBtn"].AllowSaying(value < asked.MaxValue ? null : Texts.FormatTextID("Amount.Most", asked.MaxValue * asked.Multiple));
        Container["MinusBtn"].AllowSaying(value > asked.MinValue ? null : Texts.FormatTextID("Amount.Least", asked.MinValue * asked.Multiple));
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
