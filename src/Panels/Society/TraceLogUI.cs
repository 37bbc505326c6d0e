namespace Songfeng.Panels;

/// <summary>The page of quests on the main screen, the latest first. A click folds one up.</summary>
public sealed class TraceLogUI : Component, IPanelPart
{
    ItemList mLogList = null!;
    Label NoneText = null!;
    Listening? heard;

    protected override void OnEnable()
    {
        heard = new Listening().To(Events.TraceLog.UpdateAllTrace, ShowLogList);
        ShowLogList();
    }

    protected override void OnDisable() => heard?.End();

    void ShowLogList()
    {
        if (mLogList is null)
            return;
        mLogList.Init();
        mLogList.Show(QuestModel.Instance.Stages.Reverse(), (cell, taken) =>
        {
            var quest = QuestModel.Instance.GetQuestInfo(taken.Key);
            cell["Name"]!.Text!.Text = quest?.GetName() ?? "";
            var desc = cell["Desc"]!;
            desc.Text!.Text = ScriptTexts.Fill(quest?.GetStageDesc(taken.Value) ?? "", null, null);
            desc.Active = true;
            cell["Fold"]!.SetButtonOnClick(() => desc.Active = !desc.Active);
        });
        NoneText.Node.Active = mLogList.Count == 0;
    }
}
