namespace Songfeng.Panels;

/// <summary>Asks the player one question after the other, in the order in which they came.</summary>
public sealed class PanelPrompt : PanelBase<PromptData>
{
    const float FadeTime = .2f;
    const int SecondsToAnswer = 15;

    readonly Queue<PromptData> dataQueue = [];
    readonly Dictionary<PromptButton, Part> buttons = [];
    Group CanvasGroup = null!;
    Label TitleText = null!, ContentText = null!, CountdownText = null!;
    ScrollView Words = null!;
    GrowingSheet sheet = null!;
    Tween? fade;
    PromptButton answer;
    bool canClick, endGame;
    int countDown;
    float duration;

    /// <summary>What the player has answered is being done: it is his own deed like any press.</summary>
    internal static bool IsAnswering { get; private set; }

    /// <summary>This question is on the screen, or waits for those before it.</summary>
    public bool IsToAsk(string content) => dataQueue.Any(question => question.Content == content);

    protected override void Init()
    {
        sheet = new(Container["bg"].Rect, Words.Rect);
        foreach (var button in Enum.GetValues<PromptButton>())
        {
            buttons[button] = Container[$"{button}Btn"];
            buttons[button].SetButtonOnClick(() => Answer(button));
        }
    }

    protected override void Show(PromptData question)
    {
        endGame = false;
        countDown = 0;
        Listen(Events.UnloadUserData, UnLoadUserData);
        fade = CanvasGroup.Fade(1, FadeTime).OnCompleted(BeginToWait);
        fade.Rewound += Finish;
        CanvasGroup.Alpha = 0;
        dataQueue.Enqueue(question);
        // One of its answers may lie over the button that was pressed for it. Whoever answers one after the other is where he wants to be.
        if (question.Buttons != PromptButton.Yes && !IsAnswering)
            EventSystem.Surprise(EventSystem.Patience);
        Ask(dataQueue.Peek());
    }

    protected override void Refresh(PromptData question) => dataQueue.Enqueue(question);

    protected override void Hide()
    {
        dataQueue.Clear();
        fade?.Kill();
    }

    public override void OnConfirm() => Answer(PromptButton.Yes);

    /// <summary>The most negative answer that there is.</summary>
    public override void OnCancel() =>
        Answer(buttons[PromptButton.Cancel].Active ? PromptButton.Cancel : buttons[PromptButton.No].Active ? PromptButton.No : PromptButton.Yes);

    protected override void OnUpdate()
    {
        if (countDown <= 0 || (duration += Clock.Delta) < 1)
            return;
        duration = 0;
        CountdownText.Text = (--countDown).ToString();
        if (countDown == 0)
            OnCancel();
    }

    void Ask(PromptData data)
    {
        TitleText.Text = Texts.GetText(data.Buttons == PromptButton.Yes ? "NoticeTitle" : "PromptTitle");
        var (question, yes, no) = data.Read();
        ContentText.Tell(question);
        sheet.Fit(Words);
        Offer(PromptButton.Yes, yes, "Word.Yes");
        Offer(PromptButton.No, no, "Word.No");
        Offer(PromptButton.Cancel, data.CancelText, "Word.Cancel");
        CountdownText.Text = "";
        canClick = false;
        fade!.PlayForward();

        void Offer(PromptButton button, string? text, string otherwise)
        {
            buttons[button].Active = data.Buttons.HasFlag(button);
            buttons[button].Caption = text ?? Texts.GetText(otherwise);
        }
    }

    void BeginToWait()
    {
        canClick = true;
        countDown = GlobalUserSettingManager.Setting.AutoCancelPrompt ? SecondsToAnswer : 0;
        duration = 0;
        CountdownText.Text = countDown > 0 ? countDown.ToString() : "";
    }

    void Answer(PromptButton button)
    {
        if (!canClick)
            return;
        answer = button;
        canClick = false;
        countDown = 0;
        fade!.PlayBackward();
    }

    void Finish()
    {
        UI.ReadOn(Key.None);
        var asked = dataQueue.Dequeue();
        bool wasLast = dataQueue.Count == 0;
        // What the answer sets off finds the panel closed and time running again.
        if (wasLast)
            Close();
        if (answer != PromptButton.Cancel)
        {
            IsAnswering = true;
            try
            {
                asked.Callback?.Invoke(answer == PromptButton.Yes);
            }
            finally
            {
                IsAnswering = false;
            }
        }
        // The answer may have closed everything.
        if (wasLast || !IsOpen)
            return;
        if (endGame)
            Close();
        else
            Ask(dataQueue.Peek());
    }

    void UnLoadUserData() => endGame = true;
}
