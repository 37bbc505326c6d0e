namespace Songfeng.Panels;

/// <summary>
/// What the player is after, what won't wait first, and where it leads him. A click folds an entry up, one on a place opens the
/// small map there. What has been done is crossed out before the next step stands alone.
/// </summary>
public sealed class TraceLogUI : Component, IPanelPart
{
    const int Folded = 90;

    const float LineWidth = 292, LineTime = .3f, ReadTime = 2, Indent = 8, UnderButtons = 54;

    /// <summary>
    /// A heading is so high with the time beside its name. Where there isn't so much room for both, the name somewhat smaller, the time stands below it.
    /// </summary>
    const float HeadHeight = 42, HighHead = 70, HeadRoom = 282, Smaller = 22 / 26f;

    readonly HashSet<string> folded = [];

    /// <summary>What stood here last, and what of it is crossed out, by entry.</summary>
    readonly Dictionary<string, Trace> told = [];
    readonly Dictionary<string, string> done = [];

    /// <summary>Where things come from, looked up once a day.</summary>
    readonly Dictionary<ItemInfo, string> sources = [];
    int lookedUp = -1;

    /// <summary>Where coins come from, looked up whenever there are more or fewer.</summary>
    (int Missing, string Words) way;
    ItemList LogList = null!;
    Label NoneText = null!;
    Button FoldBtn = null!, ExpandBtn = null!;
    ScrollView LogScroll = null!;
    Listening? heard;

    /// <summary>Of all that stands here.</summary>
    public float Height { get; private set; }

    /// <summary>Hears that it has become higher or lower.</summary>
    public Action? Resized { get; set; }

    protected override void OnEnable()
    {
        // It may be another game.
        told.Clear();
        done.Clear();
        sources.Clear();
        way = default;
        // Somebody reads how much time there is.
        heard = new Listening().To(Events.TraceLog.UpdateAllTrace, ShowLogList).To(Events.Time.LateUpdateQuarter, ShowLogList);
        ShowLogList();
    }

    protected override void OnDisable() => heard?.End();

    protected override void OnLateUpdate()
    {
        float now = LogScroll.Content.Height + (FoldBtn.Node.Active ? UnderButtons : 0);
        if (now == Height)
            return;
        Height = now;
        Resized?.Invoke();
    }

    public void Unfold() => folded.Clear();

    void ShowLogList()
    {
        if (LogList is null)
            return;
        LogList.Init();
        Trace[] all = [.. Trace.All];
        LogList.Show(all, ShowTrace);
        NoneText.Node.Active = all.Length == 0;
        FoldBtn.Node.Active = ExpandBtn.Node.Active = all.Length > 1;
        LogScroll.Rect.Fill(left: Indent, top: all.Length > 1 ? UnderButtons : 0);
        FoldBtn.Click.Set(() => Fold(all.Select(static trace => trace.ID)));
        ExpandBtn.Click.Set(() => Fold([]));
    }

    void ShowTrace(Part cell, Trace trace)
    {
        bool isOpen = !folded.Contains(trace.ID);
        cell["Name"].Text = trace.Name;
        cell["TimeText"].Text = trace.Time;
        bool isLong = trace.Time != "" && cell["Name"].Label.PreferredWidth * Smaller + cell["TimeText"].Label.PreferredWidth > HeadRoom;
        cell["TimeText"].Active = !isLong;
        cell["TimeBelow"].Text = isLong ? trace.Time : "";
        cell["Head"].Rect.Height = isLong ? HighHead : HeadHeight;
        cell["Desc"].Text = trace.Desc + string.Concat(trace.Lacking.Select(TellSource))
            + TellMissing(trace.MissingThings)
            + TellWay(trace.MissingCoins) + TellLateness(trace);
        cell["Arrow"].Rect.Rotation = isOpen ? 0 : Folded;
        CrossOut(cell, trace, isOpen);
        cell["Told"].Active = isOpen && trace.Desc != "";
        cell["Places"].Active = isOpen;
        cell["Head"].SetButtonOnClick(() => Fold(isOpen ? [.. folded, trace.ID] : folded.Except([trace.ID])));
        var places = cell["Places"].ItemList;
        places.Init();
        places.Show(trace.Places, static (row, place) =>
        {
            var map = Map.GetMapInfo(place.MapID);
            string? region = map?.GetRegionName(place.RegionID);
            // Of whoever is near one reads the house, of others the town.
            row["EntityName"].Text = place.Name.Length > 0
                ? Texts.FormatTextID("Trace.Place", place.Name, place.MapID == Map.CurMapID ? region : map?.GetName())
                : Texts.FormatTextID("Trace.Place", map?.GetName(), region);
            row.SetButtonOnClick(() => place.Follow());
        });
    }

    /// <summary>Whoever would come too late, however soon he sets out, needn't.</summary>
    static string TellLateness(Trace trace)
    {
        if (trace is not { Left: { } left, Places.Count: > 0 })
            return "";
        string nearest = trace.Places.Select(static place => place.MapID).MinBy(Map.CountMinutesTo)!;
        return left * TimeModel.MinutesPerQuarter >= Map.CountMinutesTo(nearest) || Map.CanRideTo(nearest)
            ? "" : '\n' + Texts.FormatTextID("Trace.TooFar", RoadView.TellLength(nearest));
    }

    string TellMissing(IReadOnlyList<(ItemInfo Thing, int Amount)> things) => things.Count == 0 ? ""
        : '\n' + Texts.FormatTextID("Trace.MissingThings",
            string.Join('、', things.Select(static missing => Items.GetItemNameWithUnitByInfo(missing.Thing, missing.Amount)))) + TellSource(things[0].Thing);

    /// <summary>Nobody has to guess where what is wanted is to be had.</summary>
    string TellSource(ItemInfo thing)
    {
        if (lookedUp != Time.Today)
            sources.Clear();
        lookedUp = Time.Today;
        if (!sources.TryGetValue(thing, out string? known))
            sources[thing] = known = ItemDetail.TellSource(thing);
        return known == "" ? "" : '\n' + known;
    }

    string TellWay(int missing)
    {
        if (missing <= 0)
            return "";
        if (way.Missing != missing)
            way = (missing, '\n' + Texts.FormatTextID("Trace.MissingCoins", missing, MoneyAdvice.TellBest()));
        return way.Words;
    }

    void CrossOut(Part cell, Trace trace, bool isOpen)
    {
        var line = cell["Line"].Rect;
        if (told.TryGetValue(trace.ID, out var before) && before.Step != trace.Step && before.Desc != trace.Desc && before.Desc != "" && before.IsDone)
        {
            done[trace.ID] = before.Desc;
            line.Width = 0;
            Tweens.To(() => line.Width, width => line.Width = width, LineWidth, LineTime, line).OnCompleted(() => StartRoutine(Forget(trace.ID)));
        }
        told[trace.ID] = trace;
        cell["Done"].Active = isOpen && done.ContainsKey(trace.ID);
        cell["Old"].Text = done.GetValueOrDefault(trace.ID, "");
    }

    IEnumerator<Wait> Forget(string trace)
    {
        yield return Wait.Seconds(ReadTime);
        done.Remove(trace);
        ShowLogList();
    }

    void Fold(IEnumerable<string> traces)
    {
        string[] now = [.. traces];
        folded.Clear();
        folded.UnionWith(now);
        ShowLogList();
    }
}
