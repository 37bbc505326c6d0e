namespace Songfeng.Panels;

/// <summary>Beside the pointer: knowledge to choose one from.</summary>
public sealed class PanelSelectKnowledge : PanelBase<SelectKnowledgeArgs>
{
    /// <summary>So many can be seen at once, and from one to the next it is so far.</summary>
    const int Rows = 5;
    const float Apart = 66;

    ItemList KnowledgeItemList = null!;
    RectNode Root = null!;
    float tallest;
    List<KnowledgeSkillInfo> choice = [];
    Character? person;
    Action<string> callback = null!;

    protected override void Init()
    {
        tallest = Root.Height;
        KnowledgeItemList.Init(() => choice, FillRow);
    }

    /// <summary>The ids, whoever's levels are to be told or null, who wants to know, and what is asked if it isn't what to learn next.</summary>
    protected override void Show(SelectKnowledgeArgs question)
    {
        choice = [.. question.Choice.Select(Knowledge.GetKnowledgeInfoByID).OfType<KnowledgeSkillInfo>()];
        person = question.Person;
        callback = question.Callback;
        Container["Title"].Text = Texts.GetText(question.Title);
        Root.Height = tallest - Math.Max(0, Rows - choice.Count) * Apart;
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
