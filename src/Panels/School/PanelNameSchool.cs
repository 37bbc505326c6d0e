namespace Songfeng.Panels;

/// <summary>The board over the gate is written: what the school is called, and how hard its first years are.</summary>
public sealed class PanelNameSchool : PanelBase<Action<string, bool>>
{
    InputField SchoolNameInput = null!;
    Toggle NormalToggle = null!, NewbieToggle = null!;
    Label Refusal = null!, DifficultyText = null!;
    Action<string, bool> found = null!;

    protected override void Init()
    {
        SchoolNameInput.ValueChanged.Set(_ => CheckName());
        SchoolNameInput.EndEdit.Set(written =>
        {
            if (SchoolNameInput.WasCancelled)
                Close();
            else
                Tidy(written);
        });
        NewbieToggle.ValueChanged.Set(_ => TellDifficulty());
        Container["CancelBtn"].SetButtonOnClick(Close);
        Container["ConfirmBtn"].SetButtonOnClick(() =>
        {
            Close();
            found(SchoolNameInput.Text, NewbieToggle.IsOn);
        });
        Listen(Events.UnloadUserData, () => SchoolNameInput.Text = ""); // the next school is another one
    }

    protected override void Show(Action<string, bool> found)
    {
        this.found = found;
        if (SchoolNameInput.Text == "")
            SchoolNameInput.Text = Founding.UsualName;
        NormalToggle.IsOn = true;
        TellDifficulty();
        CheckName();
        // Whoever begins to type means the name.
        SchoolNameInput.Focus();
    }

    void TellDifficulty() => DifficultyText.Text = Texts.GetText(NewbieToggle.IsOn ? "Founding.Newbie" : "Founding.Normal");

    /// <summary>The field shows what will stand on the board.</summary>
    void Tidy(string written)
    {
        if (!string.IsNullOrWhiteSpace(written))
            SchoolNameInput.Text = Founding.NameSchool(written);
    }

    /// <summary>What speaks against it is told under the field.</summary>
    void CheckName()
    {
        string? refusal = string.IsNullOrWhiteSpace(SchoolNameInput.Text) ? "Founding.NoName"
            : Alliances.IsNameTaken(Founding.Clean(SchoolNameInput.Text)) ? "Founding.NameTaken"
            : null;
        Refusal.Text = refusal is null ? "" : Texts.GetText(refusal);
        Container["ConfirmBtn"].Allow(refusal);
    }
}
