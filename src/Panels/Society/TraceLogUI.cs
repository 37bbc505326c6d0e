namespace Songfeng.Panels;

/// <summary>What the player is after, the latest first, and where it leads him. A click folds an entry up, one on a place opens the small map there.</summary>
public sealed class TraceLogUI : Component, IPanelPart
{
    /// <param name="Time">How long there is time for it; empty for ever.</param>
    sealed record Trace(string ID, string Name, string Desc, string Time, IEnumerable<(string Name, string MapID, string RegionID)> Places);

    const int Folded = -90;

    readonly HashSet<string> folded = [];
    ItemList mLogList = null!;
    Label NoneText = null!;
    Listening? heard;

    protected override void OnEnable()
    {
        heard = new Listening().To(Events.TraceLog.UpdateAllTrace, ShowLogList).To(Events.Time.UpdateQuarter, ShowLogList);
        ShowLogList();
    }

    protected override void OnDisable() => heard?.End();

    void ShowLogList()
    {
        if (mLogList is null)
            return;
        mLogList.Init();
        mLogList.Show(Quests().Concat(Errands()), ShowTrace);
        NoneText.Node.Active = mLogList.Count == 0;
    }

    static IEnumerable<Trace> Quests() =>
        from taken in QuestModel.Instance.Stages.Reverse()
        let quest = QuestModel.Instance.GetQuestInfo(taken.Key)
        where quest is not null
        select new Trace(taken.Key, quest.GetName(), ScriptTexts.Fill(quest.GetStageDesc(taken.Value), null, null), "", []);

    static IEnumerable<Trace> Errands() =>
        from errand in RandomQuestModel.Instance.Quests.Reverse()
        where errand.Tracing
        select new Trace($"errand {errand.ID}", RandomQuestModel.GetTraceTitle(errand), RandomQuestModel.GetTraceDesc(errand), RandomQuestModel.GetTimeText(errand), RandomQuestModel.GetTracePlaces(errand));

    void ShowTrace(TransformContainer cell, Trace trace)
    {
        bool isOpen = !folded.Contains(trace.ID);
        (cell["Name"]!.Text!.Text, cell["TimeText"]!.Text!.Text, cell["Desc"]!.Text!.Text) = (trace.Name, trace.Time, trace.Desc);
        ((RectNode)cell["Arrow"]!.Node).Rotation = isOpen ? 0 : Folded;
        cell["Told"]!.Active = isOpen;
        cell["Places"]!.Active = isOpen;
        cell["Head"]!.SetButtonOnClick(() =>
        {
            if (!folded.Remove(trace.ID))
                folded.Add(trace.ID);
            ShowLogList();
        });
        var places = cell["Places"]!.ItemList!;
        places.Init();
        places.Show(trace.Places, static (row, place) =>
        {
            var map = MapModel.Instance.GetMapInfo(place.MapID);
            row["EntityName"]!.Text!.Text = place.Name.Length > 0 ? place.Name : LocalizationManager.Instance.FormatTextID("Trace.Place", map?.GetName(), map?.GetRegionName(place.RegionID));
            row.SetButtonOnClick(() => UIManager.Instance.OpenUnique(PanelEnum.SmallMap, place.MapID));
        });
    }
}
