namespace Songfeng.Panels;

/// <summary>Beside the pointer: knowledge to choose one from.</summary>
public sealed class PanelSelectKnowledge : PanelBase<SelectKnowledgeArgs>
{
    ItemList KnowledgeItemList = null!;
    List<KnowledgeSkillInfo> choice = [];
    Character? person;
    Action<string> callback = null!;

    protected override void Init() => KnowledgeItemList.Init(() => choice, FillRow);

    /// <summary>The ids, whoever's levels are to be told or null, who wants to know, and what is asked if it isn't what to learn next.</summary>
    protected override void Show(SelectKnowledgeArgs question)
    {
        choice = [.. question.Choice.Select(Knowledge.GetKnowledgeInfoByID).OfType<KnowledgeSkillInfo>()];
        person = question.Person;
        callback = question.Callback;
        Container["Title"].Text = Texts.GetText(question.Title);
        KnowledgeItemList.SetDynamicTotalCount(choice.Count, resetPos: true);
        PlaceBesidePointer(0);
        UI.AddBlocker(this, Close);
    }

    void FillRow(Part row, KnowledgeSkillInfo knowledge)
    {
        if (!IsOpen)
            return;
        row["icon"].Sprite = knowledge.Icon;
        row["Name"].Text = knowledge.GetName();
        row["Level"].Text = person is null ? "" : Knowledge.GetLevelText(person.GetKnowledgeLevel(knowledge.ID));
        row.SetButtonOnClick(() =>
        {
            Close();
            callback(knowledge.ID);
        });
    }
}
