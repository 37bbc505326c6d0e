namespace Songfeng.Panels;

/// <summary>The frame around the running game: what the school has, what time it is, who is where.</summary>
public sealed class PanelMain : PanelBase
{
    /// <summary>What each button opens.</summary>
    static readonly (string Button, PanelEnum Panel)[] buttons =
    [
        ("OptionBtn", PanelEnum.Option), ("HelpBtn", PanelEnum.Help), ("PointsBtn", PanelEnum.PointsDetail), ("BackpackBtn", PanelEnum.Backpack),
        ("ActionBtn", PanelEnum.MapAction), ("ScheduleBtn", PanelEnum.Schedule), ("MartialInventoryBtn", PanelEnum.MartialList),
        ("MapBtn", PanelEnum.Location),
    ];

    /// <summary>What there is no use for before the first day.</summary>
    static readonly string[] daily = ["ActionBtn", "BackpackBtn", "ScheduleBtn", "MartialInventoryBtn", "SchoolMapBtn"];

    /// <summary>How high the sheet on the left may be, and what stands there besides its rows.</summary>
    const float Tallest = 628, Around = 84, PerMember = 68, PerTip = 62;

    Label SchoolName = null!, PrestigeText = null!, MoralText = null!;
    RectNode Sheet = null!;
    Node Pages = null!;
    string page = "ChrToggle";
    CharacterListUI members = null!;
    TimeControlBar clock = null!;

    /// <summary>The building that the player looked at last; there is one at a time.</summary>
    PanelEnum? building;

    protected override void Init(object?[] args)
    {
        members = Node.GetBelow<CharacterListUI>()!;
        clock = Node.GetBelow<TimeControlBar>()!;
        members.Init();
        clock.Init();
        foreach (var (button, panel) in buttons)
            Container[button]!.SetButtonOnClick(() => UI.OpenUnique(panel));
        Container["SchoolMapBtn"]!.SetButtonOnClick(() => UI.OpenUnique(PanelEnum.SmallMap, Map.GameData.HomeMapID));
        for (var type = ResourceType.Money; type <= ResourceType.Herb; type++)
            Container[type.ToString()]!.ToolTip.Init(PanelEnum.ResourceDetail, type);
        foreach (string name in (ReadOnlySpan<string>)["Prestige", "Moral"])
            Container[name]!.ToolTip.Init(PanelEnum.ToolTip, Texts.GetText($"Main.Of{name}"));
        foreach (string tab in (ReadOnlySpan<string>)["ChrToggle", "TipsToggle", "TraceToggle"])
            Container[tab]!.SetToggleOnValueChanged(on =>
            {
                if (!on)
                    return;
                Pages.GetOrAdd<TabGroup>().Switch(page = tab);
                FitSheet();
                // Somebody may have joined or left while the list of members lay below.
                members.UpdateChrList();
            });
    }

    protected override void Show(object?[] args)
    {
        SchoolName.Text = OwnSchool.UserData.SchoolName;
        Listen(Events.Main.UpdateResource, UpdateResource);
        Listen(Events.School.UpdatePrestige, UpdatePrestige);
        Listen(Events.School.UpdateMoral, UpdateMoral);
        Listen(Events.Tips.UpdateTips, UpdateTipsCount);
        Listen(Events.TraceLog.UpdateAllTrace, UpdateTraceCount);
        Listen(Events.Main.OpenBuildingUI, OpenBuildingUI);
        Listen(Events.Character.AddPlayerChr, UpdateMemberCount);
        Listen(Events.Character.RemovePlayerChr, UpdateMemberCount);
        Refresh(args);
    }

    protected override void Refresh(object?[] args)
    {
        for (var type = ResourceType.Money; type <= ResourceType.Herb; type++)
            UpdateResource((int)type);
        UpdatePrestige();
        UpdateMoral();
        UpdateTipsCount();
        UpdateTraceCount();
        UpdateMemberCount(0);
        // Before there is any merit, there is nothing to read about it.
        Container["PointsBtn"]!.Active = MeritStores.GameData.AccumulatePointInfoMap.Keys.Any(static kind => MeritStores.GetAccumulatePoint(kind) > 0);
        members.UpdateChrList();
        foreach (string button in daily)
            Container[button]!.Active = !OwnSchool.IsLastNight;
        clock.Node.Active = !OwnSchool.IsLastNight;
        // What to do next is the first thing to look at.
        if (OwnSchool.IsLastNight)
            Container["TraceToggle"]!.Toggle!.IsOn = true;
        clock.Show();
    }

    void UpdateResource(int resourceType)
    {
        var type = (ResourceType)resourceType;
        if (Container[type.ToString()] is { } field)
            field["Value"]!.Text!.Text = (type == ResourceType.Food ? KitchenModel.CountMeals() + KitchenModel.CountCookable() : Items.GetResourceCount(type)).ToString("N0");
    }

    void OpenBuildingUI(int buildingID)
    {
        if (Buildings.GetBuildingDataByID(buildingID) is not { } data)
            return;
        var panel = data.IsFinished ? data.Info.Panel : PanelEnum.BuildingConstruction;
        if (building is { } last && last != panel)
            UI.CloseUnique(last);
        building = panel;
        UI.OpenUnique(panel, buildingID);
    }

    void UpdatePrestige() => PrestigeText.Text = Texts.FormatTextID("Main.Prestige", OwnSchool.GetPrestige());

    void UpdateMoral() => MoralText.Text = Texts.FormatTextID("Main.Moral", OwnSchool.Moral);

    /// <summary>What can't wait is seen from the other pages, too.</summary>
    void UpdateTipsCount()
    {
        Count("TipsToggle", Notices.Live.Count());
        Container["TipsToggle"]!["Badge"]!.Image!.Sprite = Notices.Live.Any(static tip => tip.Urgency == 2) ? "ui_badge" : "ui_badge_off";
    }

    void UpdateTraceCount() => Count("TraceToggle", Trace.All.Count());

    void UpdateMemberCount(int chrID) => Count("ChrToggle", People.GetPlayerChrIDList().Count);

    void Count(string tab, int count)
    {
        Container[tab]!["Count"]!.Text!.Text = count.ToString();
        FitSheet();
    }

    /// <summary>Short lists leave the painting free. Traces unfold, so they have all the room.</summary>
    void FitSheet() => Sheet.Height = Math.Min(Tallest, page switch
    {
        "ChrToggle" => Around + PerMember * People.GetPlayerChrIDList().Count,
        "TipsToggle" => Around + PerTip * Notices.Live.Count(),
        _ => Tallest,
    });
}
