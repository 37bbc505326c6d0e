namespace Songfeng.Panels;

/// <summary>What a knowledge is good for and which books tell of it.</summary>
public sealed class PanelKnowledgeInfo : PanelBase
{
    Label NameText = null!, TeachLevelText = null!, DescText = null!, PrerequisiteText = null!, BookText = null!;

    protected override void Init(object?[] args)
    {
        Container["CloseBtn"]!.SetButtonOnClick(Close);
    }

    protected override void Show(object?[] args)
    {
        var knowledge = (KnowledgeSkillInfo)args[0]!;
        var texts = LocalizationManager.Instance;
        NameText.Text = knowledge.GetName();
        TeachLevelText.Text = knowledge.MaxTeachLevel > 0 ? texts.FormatTextID("Sheet.TeachLimit", knowledge.MaxTeachLevel) : texts.GetText("Sheet.CannotTeach");
        DescText.Text = knowledge.GetDesc();
        Tell(PrerequisiteText, knowledge.GetRequirementsText());
        Tell(BookText, knowledge.GetBookText());
        SetRootPositionAccordingToMousePosition(0);
        UIManager.Instance.AddBlocker(this, Close);
    }

    static void Tell(Label label, string text) => (label.Node.Parent!.Active, label.Text) = (text.Length > 0, text);
}
