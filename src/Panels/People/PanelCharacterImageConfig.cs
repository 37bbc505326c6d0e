namespace Songfeng.Panels;

/// <summary>Changes a face part by part. The face that was given stays as it is; who asked gets the new one.</summary>
public sealed class PanelCharacterImageConfig : PanelBase<CharacterImageConfigArgs>
{
    CharacterImageConfigUI Editor = null!;
    CharacterImageConfigArgs asked = null!;
    CharacterImageSet face = null!;

    protected override void Init()
    {
        Editor.Init();
        Container["ResetBtn"].SetButtonOnClick(Begin);
        Container["ConfirmBtn"].SetButtonOnClick(OnConfirm);
    }

    /// <summary>The face, the age of whom it belongs to, and who wants to know.</summary>
    protected override void Show(CharacterImageConfigArgs args)
    {
        asked = args;
        Begin();
    }

    void Begin()
    {
        face = asked.Face.Clone();
        Editor.Show(face, asked.Age);
    }

    public override void OnConfirm()
    {
        if (asked.Question is null)
            Finish();
        else
            UI.Confirm(asked.Question, Finish);
    }

    void Finish()
    {
        Close();
        asked.Done(face);
    }
}
