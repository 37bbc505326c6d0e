namespace Songfeng.Panels;

/// <summary>Lets the player write a text, and takes none that nobody should read.</summary>
public sealed class PanelEditString : PanelBase<EditStringArgs>
{
    const float OneLine = 62, SomeLines = 112;

    InputField InputField = null!;
    EditStringArgs asked = null!;

    protected override void Init()
    {
        Container["ConfirmBtn"].SetButtonOnClick(Take);
        InputField.Submit.Add(_ => Take());
        InputField.EndEdit.Add(_ =>
        {
            if (InputField.WasCancelled)
                Close();
        });
        Container["CancelBtn"].SetButtonOnClick(Close);
    }

    protected override void Show(EditStringArgs question)
    {
        asked = question;
        InputField.Limit = asked.CharacterLimit;
        InputField.Lines = asked.LineType;
        InputField.Rect.Height = asked.LineType == FieldLines.Single ? OneLine : SomeLines;
        InputField.SetQuietly(asked.Value);
        Container["Title"].Text = asked.Title;
        // There is nothing else to do here than to write.
        InputField.Focus();
    }

    public override void OnConfirm()
    {
        if (!InputField.IsFocused)
            Take();
    }

    void Take()
    {
        // First the spaces, also the wide ones: none shall hide a word.
        string text = asked.TrimSpace ? string.Concat(InputField.Text.Where(c => !char.IsWhiteSpace(c))) : InputField.Text;
        bool isBanned = false;
        text = string.Join('\n', text.Split('\n').Select(line =>
        {
            isBanned |= TextFilterManager.ApplyFilter(line, out string clean);
            return clean;
        }));
        if (isBanned)
        {
            // What he has written stays, so that he can mend it.
            UI.Open(Panel.Prompt, new()
            {
                Content = Texts.GetText("BannedWord"),
                Buttons = PromptButton.Yes,
                YesText = Texts.GetText("Word.Confirm"),
            });
            return;
        }
        Close();
        Sounds.PlayAudio("brush.ogg");
        asked.ConfirmAction(text);
    }
}
