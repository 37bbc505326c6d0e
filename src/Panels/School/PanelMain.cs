namespace Songfeng.Panels;

/// <summary>The frame around the running game: what the school has, what time it is, who is where.</summary>
public sealed class PanelMain : PanelBase
{
    /// <summary>What each button opens.</summary>
    static readonly (string Button, Action Open)[] buttons =
    [
        ("OptionBtn", static () => UI.Open(Panel.Option)),
        ("HelpBtn", static () => UI.Open(Panel.Help)),
        ("PointsBtn", static () => UI.Open(Panel.PointsDetail)),
    ];

    /// <summary>The tools as they lie side by side, with keys that do, too.</summary>
    static readonly (Key Key, string Button, Func<PanelBase?> Open)[] tools =
    [
        // At home everything lies in the storehouse.
        (Key.Q, "BackpackBtn", static () => UI.Open(Map.IsTraveling ? Panel.Backpack : Panel.Inventory)),
        (Key.W, "ActionBtn", static () => UI.Open(Panel.MapAction)),
        (Key.E, "ScheduleBtn", static () => UI.Open(Panel.Schedule, null)),
        (Key.R, "MartialInventoryBtn", static () => UI.Open(Panel.MartialList, null)),
        (Key.T, "SchoolMapBtn", static () => UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID))),
        (Key.Y, "MapBtn", static () => UI.Open(Panel.Location, null)),
    ];

    /// <summary>What there is no use for before the first day.</summary>
    static readonly string[] daily = ["ActionBtn", "BackpackBtn", "ScheduleBtn", "MartialInventoryBtn", "SchoolMapBtn", "ChrToggle", "TipsToggle"];

    /// <summary>What the store has of them stands at the top.</summary>
    static readonly ResourceType[] resources = [ResourceType.Money, ResourceType.Wood, ResourceType.Food, ResourceType.Stone, ResourceType.Herb];

    /// <summary>Each with a page of its name.</summary>
    static readonly string[] tabs = ["ChrToggle", "TipsToggle", "TraceToggle"];

    /// <summary>How high the sheet on the left may be, and what stands there besides its rows.</summary>
    const float Tallest = 628, Around = 84, PerMember = 68, PerTip = 62, AroundTraces = 40, Lowest = 146, BelowPages = 14;

    /// <summary>So far apart stand the characters of a school's name. Those of a longer one stand close, or its board would hide the coins.</summary>
    const float Apart = 1.24f;
    const int LongestApart = 5;

    Label SchoolName = null!;
    RectNode Sheet = null!, Pages = null!;
    ItemList Threats = null!;
    string page = tabs[0];
    CharacterListUI Members = null!;
    TraceLogUI Traces = null!;
    TimeControlBar TimeBar = null!;

    /// <summary>Of what the store has changed in this frame.</summary>
    readonly HashSet<ResourceType> changed = [];

    /// <summary>What a tool has opened last, and its key.</summary>
    (Key Key, PanelBase? Window) opened;

    /// <summary>The building that the player looked at last; there is one at a time.</summary>
    PanelKeyBase? building;

    protected override void Init()
    {
        Members.Init();
        Threats.Init();
        TimeBar.Init();
        Traces.Resized = FitSheet;
        foreach (var (button, open) in buttons)
            Container[button].SetButtonOnClick(open);
        foreach (var (key, button, open) in tools)
        {
            Container[button].SetButtonOnClick(() => opened = (key, open()));
            Container[button]["Key"].Text = key.ToString();
        }
        foreach (var type in resources)
            Container[type.ToString()].ToolTip.Init(Panel.ResourceDetail, type);
        foreach (string name in (ReadOnlySpan<string>)["Prestige", "Moral"])
            Container[name].ToolTip.Explain(Texts.GetText($"Main.Of{name}"));
        foreach (string name in (IEnumerable<string>)[.. resources.Select(static type => type.ToString()), "Prestige", "Moral"])
            Container[name].ToolTip.Spared = Container["TopBar"].Rect;
        foreach (string tab in tabs)
            Container[tab].SetOnChosen(() => Turn(tab));
    }

    protected override void OnEnable() => EventSystem.KeyDown += OnToolKey;

    protected override void OnDisable() => EventSystem.KeyDown -= OnToolKey;

    /// <summary>The key that has opened a window closes it again, and that of another tool changes to that one.</summary>
    void OnToolKey(InputEvent e)
    {
        if (Array.Find(tools, tool => tool.Key == e.Key).Button is not { } button || EventSystem.Focused is InputField || UI.IsSurprised(e.Key))
            return;
        if (UI.GetTopPopUp() is { Settings.BlockUI: true } top)
        {
            if (top != opened.Window)
                return;
            top.Close();
            if (e.Key == opened.Key)
                return;
        }
        if (!UI.IsCovered(this, out _) && Container[button].Active)
            Container[button].Press();
    }

    protected override void Show()
    {
        Members.Forget();
        // Whoever comes back finds what he was after.
        Turn(Trace.All.Any() ? "TraceToggle" : tabs[0]);
        Traces.Unfold();
        SchoolName.Text = OwnSchool.UserData.SchoolName;
        SchoolName.Pitch = SchoolName.Text.Length > LongestApart ? 1 : Apart;
        foreach (string part in (IEnumerable<string>)["Prestige", "Moral", .. resources.Select(static type => $"{type}/Value")])
            FigureOf(part).Forget();
        Listen(Events.Main.UpdateResource, type => changed.Add((ResourceType)type));
        Listen(Events.School.UpdatePrestige, UpdatePrestige);
        Listen(Events.School.UpdateMoral, UpdateMoral);
        Listen(Events.Merits.UpdateMerits, UpdateMerits);
        Listen(Events.Tips.UpdateTips, UpdateTipsCount);
        Listen(Events.TraceLog.UpdateAllTrace, UpdateTraceCount);
        Listen(Events.Main.OpenBuildingUI, OpenBuildingUI);
        Listen(Events.Character.AddPlayerChr, UpdateMemberCount);
        Listen(Events.Character.RemovePlayerChr, UpdateMemberCount);
        Refresh();
    }

    protected override void Refresh()
    {
        changed.UnionWith(resources);
        ShowResources();
        UpdatePrestige();
        UpdateMoral();
        UpdateTipsCount();
        UpdateTraceCount();
        UpdateMemberCount(0);
        UpdateMerits();
        Members.UpdateChrList();
        // What to do next is all that there is to look at then.
        if (OwnSchool.IsLastNight)
            Turn("TraceToggle");
        foreach (string button in daily)
            Container[button].Active = !OwnSchool.IsLastNight;
        TimeBar.Node.Active = !OwnSchool.IsLastNight;
        TimeBar.Show();
    }

    /// <summary>What the player is after, each with the way there.</summary>
    public void ShowTraces()
    {
        Turn("TraceToggle");
        Traces.Unfold();
    }

    protected internal override void KeepUp() => Members.KeepUp();

    void Turn(string to)
    {
        foreach (string tab in tabs)
            Container[tab].Toggle.SetQuietly(tab == to);
        Pages.GetOrAdd<TabGroup>().Switch(page = to);
        ShowThreats();
        FitSheet();
        // Somebody may have joined or left while the list of members lay below.
        Members.UpdateChrList();
    }

    /// <summary>However often something is taken and brought in a frame, it is counted once.</summary>
    protected override void OnLateUpdate() => ShowResources();

    void ShowResources()
    {
        foreach (var type in changed)
            if (type == ResourceType.Food)
                FigureOf("Food/Value").Show(KitchenModel.GetDaysOfFood(), static days => Texts.FormatTextID("Main.DaysOfFood", days));
            else if (resources.Contains(type))
                FigureOf($"{type}/Value").Show(Items.GetResourceCount(type), static amount => amount.ToString("N0"));
        changed.Clear();
    }

    CountedFigure FigureOf(string part) => Container[part].Node.GetOrAdd<CountedFigure>();

    void OpenBuildingUI(int buildingID)
    {
        if (Buildings.GetBuildingDataByID(buildingID) is not { } data)
            return;
        var panel = data.IsFinished ? Panel.Find(data.Info.Panel) : Panel.BuildingConstruction;
        if (building is { } last && last != panel)
            UI.Close(last);
        building = panel;
        if (panel is PanelKey<int> room)
            UI.Open(room, buildingID);
        else if (panel is PanelKey store)
            UI.Open(store);
    }

    void UpdatePrestige() => FigureOf("Prestige").Show(OwnSchool.GetPrestige(), static prestige => Texts.FormatTextID("Main.Prestige", prestige));

    void UpdateMoral() => FigureOf("Moral").Show(OwnSchool.Moral, static moral => Texts.FormatTextID("Main.Moral", moral));

    /// <summary>Before there is any merit, there is nothing to read about it.</summary>
    void UpdateMerits() =>
        Container["PointsBtn"].Active = PointStores.GameData.AccumulatePointInfoMap.Keys.Any(static kind => PointStores.GetAccumulatePoint(kind) > 0);

    /// <summary>What can't wait is seen from the other pages, too.</summary>
    void UpdateTipsCount()
    {
        ShowThreats();
        Count("TipsToggle", Tips.Live.Count());
        Container["TipsToggle"]["Badge"].Sprite = Tips.Live.Any(static tip => tip.Urgency == 2) ? "ui_badge" : "ui_badge_off";
    }

    /// <summary>Nobody starves because another page lies open. It comes below, where nothing moves away under the pointer.</summary>
    void ShowThreats()
    {
        Threats.Show(Tips.Live.Where(tip => tip.IsThreat && page != "TipsToggle"), NoticePage.ShowNotice);
        Pages.OffsetMin = new(Pages.OffsetMin.X, BelowPages + PerTip * Threats.Count);
    }

    void UpdateTraceCount() => Count("TraceToggle", Trace.All.Count());

    void UpdateMemberCount(int chrID)
    {
        Count("ChrToggle", People.GetPlayerChrIDList().Count);
        changed.Add(ResourceType.Food); // it lasts for another number of days
    }

    void Count(string tab, int count)
    {
        Container[tab]["Count"].Text = count.ToString();
        FitSheet();
    }

    /// <summary>Short lists leave the painting free.</summary>
    void FitSheet() => Sheet.Height = Math.Min(Tallest, PerTip * Threats.Count + page switch
    {
        "ChrToggle" => Around + PerMember * People.GetPlayerChrIDList().Count,
        "TipsToggle" => Around + PerTip * Tips.Live.Count(),
        _ => Math.Max(Lowest, AroundTraces + Traces.Height),
    });
}
