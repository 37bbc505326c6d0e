namespace Songfeng.Game.Ui;

/// <summary>Lets the player write a text, and takes none that nobody should read.</summary>
public sealed class PanelEditString : PanelBase
{
    InputField InputField = null!;
    EditStringArgs mArgs = null!;

    protected override void Init(object?[] args)
    {
        Container["ConfirmBtn"]!.SetButtonOnClick(Take);
        Container["CancelBtn"]!.SetButtonOnClick(Close);
    }

    protected override void Show(object?[] args)
    {
        mArgs = (EditStringArgs)args[0]!;
        (InputField.Limit, InputField.Lines) = (mArgs.CharacterLimit, mArgs.LineType);
        InputField.SetQuietly(mArgs.Value);
        Container["Title"]!.Text!.Text = mArgs.Title;
    }

    public override void OnConfirm()
    {
        if (!InputField.IsFocused)
            Take();
    }

    void Take()
    {
        if (TextFilterManager.ApplyFilter(InputField.Text, out _))
        {
            InputField.SetQuietly("");
            UIManager.Instance.OpenUnique(PanelEnum.Prompt, new PromptData
            {
                Content = LocalizationManager.Instance.GetText("BannedWord"),
                Buttons = PromptButton.Yes,
                YesText = LocalizationManager.Instance.GetText(ConstText.Confirm),
            });
            return;
        }
        string text = mArgs.TrimSpace ? InputField.Text.Replace(" ", "") : InputField.Text;
        Close();
        mArgs.ConfirmAction(text);
    }
}
