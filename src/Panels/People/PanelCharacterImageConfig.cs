namespace Songfeng.Panels;

/// <summary>Changes a face part by part. The face that was given stays as it is; who asked gets the new one.</summary>
public sealed class PanelCharacterImageConfig : PanelBase<CharacterImageConfigArgs>
{
    CharacterImageConfigUI Editor = null!;
    CharacterImageSet face = null!;
    Action<CharacterImageSet> done = null!;
    string? question;

    protected override void Init()
    {
        Editor.Init();
        Container["CloseBtn"].SetButtonOnClick(Close);
        Container["ConfirmBtn"].SetButtonOnClick(OnConfirm);
    }

    /// <summary>The face, the age of whom it belongs to, and who wants to know.</summary>
    protected override void Show(CharacterImageConfigArgs asked)
    {
        face = asked.Face.Clone();
        done = asked.Done;
        question = asked.Question;
        Editor.Show(face, asked.Age);
    }

    public override void OnConfirm()
    {
        if (question is null)
            Finish();
        else
            UI.Confirm(question, Finish);
    }

    void Finish()
    {
        Close();
        done(face);
    }
}
