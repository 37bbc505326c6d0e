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
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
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

    /// <summary>An hour of work doesn't go with one key.</summary>
    public override void OnCancel()
    {
        if (face.PartDict.SequenceEqual(asked.Face.PartDict))
            Close();
        else
            UI.Confirm(Texts.GetText("Face.Drop"), Close);
    }

    void Finish()
    {
        Close();
        asked.Done(face);
    }
}
