namespace Songfeng.Panels;

/// <summary>What the player is after, the latest first, and where it leads him. A click folds an entry up, one on a place opens the small map there.</summary>
public sealed class TraceLogUI : Component, IPanelPart
{
    const int Folded = 90;

    readonly HashSet<string> folded = [];
    ItemList mLogList = null!;
    Label NoneText = null!;
    Button FoldBtn = null!, ExpandBtn = null!;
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
        Trace[] all = [.. Trace.All];
        mLogList.Show(all, ShowTrace);
        NoneText.Node.Active = all.Length == 0;
        FoldBtn.Node.Active = ExpandBtn.Node.Active = all.Length > 1;
        FoldBtn.Click.Set(() => Fold(all.Select(static trace => trace.ID)));
        ExpandBtn.Click.Set(() => Fold([]));
    }

    void ShowTrace(TransformContainer cell, Trace trace)
    {
        bool isOpen = !folded.Contains(trace.ID);
        (cell["Name"]!.Text!.Text, cell["TimeText"]!.Text!.Text, cell["Desc"]!.Text!.Text) = (trace.Name, trace.Time, trace.Desc);
        ((RectNode)cell["Arrow"]!.Node).Rotation = isOpen ? 0 : Folded;
        cell["Told"]!.Active = isOpen && trace.Desc != "";
        cell["Places"]!.Active = isOpen;
        cell["Head"]!.SetButtonOnClick(() => Fold(isOpen ? [.. folded, trace.ID] : folded.Except([trace.ID])));
        var places = cell["Places"]!.ItemList!;
        places.Init();
        places.Show(trace.Places, static (row, place) =>
        {
            var map = MapModel.Instance.GetMapInfo(place.MapID);
            row["EntityName"]!.Text!.Text = place.Name.Length > 0 ? place.Name : LocalizationManager.Instance.FormatTextID("Trace.Place", map?.GetName(), map?.GetRegionName(place.RegionID));
            row.SetButtonOnClick(() => UIManager.Instance.OpenUnique(PanelEnum.SmallMap, place.MapID, place.RegionID));
        });
    }

    void Fold(IEnumerable<string> traces)
    {
        string[] now = [.. traces];
        folded.Clear();
        folded.UnionWith(now);
        ShowLogList();
    }
}
