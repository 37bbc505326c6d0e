namespace Songfeng.Panels;

/// <summary>At the card that was clicked: what is known of the place, who wants something there, and what can be done.</summary>
partial class PanelSmallMap
{
    /// <param name="WhyNot">Asked again and again while the menu is open.</param>
    readonly record struct Deed(string Text, Action Do, Func<string?>? WhyNot = null);

    ItemList Actions = null!;
    RectNode Menu = null!;
    Label MenuTitle = null!, MenuDesc = null!, MenuQuests = null!;

    /// <summary>What the menu is about.</summary>
    Spot told;

    void OpenMenu(RectNode region, Spot spot)
    {
        told = spot;
        MenuTitle.Text = NameOf(spot);
        string[] tasks = [.. Trace.To(spot.MapID, spot.RegionID).Select(static trace => trace.Desc).Where(static task => task != "")];
        MenuDesc.Text = Describe(spot, tasks);
        MenuDesc.Node.Active = MenuDesc.Text != "";
        MenuQuests.Text = string.Join('\n', tasks.Concat(FindAskers(spot).Select(static person => Texts.FormatTextID("SmallMap.Asks", person.GetName()))));
        MenuQuests.Node.Active = MenuQuests.Text != "";
        Actions.Show(FindDeeds(spot), (line, deed) =>
        {
            line["Text"].Text = deed.Text;
            line.AllowWhile(deed.WhyNot ?? (static () => null));
            line.SetButtonOnClick(() =>
            {
                Menu.Active = false;
                deed.Do();
            });
        });
        Menu.Active = true;
        Layout.ArrangeNow(Menu);
        // At the card's lower right corner, or where the window ends at its lower left one: a second click still finds the card.
        var window = ((RectNode)Menu.Parent!).CanvasBox;
        var at = region.CanvasBox;
        float right = at.Right - 20, x = right + Menu.Width + 30 <= window.Right ? right : at.Left + 20 - Menu.Width;
        float y = Math.Min(at.Bottom - 14, window.Bottom - Menu.Height - 30);
        Menu.Position = new(x - window.Left, window.Top - y);
        EventSystem.LeadInto(Menu);
    }

    /// <param name="tasks">What they say of the place already isn't said twice.</param>
    static string Describe(Spot spot, string[] tasks)
    {
        if (IsUnknown(spot))
            return Texts.GetText(!IsGoal(spot) ? "Map.Unknown" : FindNextDoor(spot) is null ? "Map.UnknownGoal" : "Map.UnknownNextDoor");
        var place = Map.GetMapInfo(spot.MapID)!;
        string? sleeper = PlaceNote.TellSleeper(spot.MapID, Map.GetRegionInfo(spot.MapID, spot.RegionID)!);
        string way = spot.MapID == Map.CurMapID ? ""
            : !Map.CanWalkTo(spot.MapID, spot.RegionID) ? PanelLocation.TellWayOver(place)
            : RoadView.TellWay(spot.MapID) + (sleeper is null ? TellWhoWillSleep(spot) : "");
        string boat = Map.GetFerry(spot.MapID, spot.RegionID) is { } ferry ? PanelLocation.TellFerry("World.Boat", NameOf(spot), ferry) : "";
        bool isVacant = StandingAt(spot).Building is { IsFinished: true, InfoID: BuildingType.House } house && OwnerOf(house) is null;
        return string.Join('\n', new[] { isVacant ? Texts.GetText("SmallMap.Empty") : "", sleeper ?? place.GetRegionDesc(spot.RegionID), boat, way }
            .Where(line => line != "" && !Array.Exists(tasks, task => task.Contains(line))));
    }

    /// <summary>The player is sent there. Where he has never been he is led as far as anybody knows the way.</summary>
    static bool IsGoal(Spot spot) => Trace.To(spot.MapID, spot.RegionID).Any();

    /// <summary>The signpost to it stands where the party is.</summary>
    static ExitInfo? FindNextDoor(Spot spot) => Map.GetCurRegionInfo() is not { } here ? null
        : here.ExitInfoList.Find(exit => exit.LocationID == spot.MapID && exit.RegionID == spot.RegionID && here.GetPassableExitInfo(exit.Direction) == exit);

    /// <summary>Whoever walks there for somebody may find his door shut.</summary>
    static string TellWhoWillSleep(Spot spot)
    {
        string[] sought = [.. Trace.To(spot.MapID, spot.RegionID).SelectMany(static trace => trace.Places).Select(static place => place.Name)];
        foreach (var person in PeopleIn(spot))
            if ((sought.Contains(person.GetName()) || FindAskers(spot).Contains(person))
                && person.Info?.FindNextHour(Map.CountMinutesTo(spot.MapID)) is { } hour)
                return Texts.FormatTextID("Map.WillSleep", person.GetName(), Texts.GetChineseHour(hour));
        return "";
    }

    static IEnumerable<CharacterEntity> PeopleIn(Spot spot) =>
        (Map.GetRegionInfo(spot.MapID, spot.RegionID)?.GetEntities() ?? []).OfType<CharacterEntity>();

    /// <summary>What can only be done here stands last: two clicks on the card do it.</summary>
    IEnumerable<Deed> FindDeeds(Spot spot)
    {
        var (building, obstacle) = StandingAt(spot);
        if (spot.MapID != mapID)
            yield return new(Texts.FormatTextID("SmallMap.Jump", Map.GetMapInfo(spot.MapID)!.GetName()), () => Refresh(new SmallMapArgs(spot.MapID)));
        if ((!IsUnknown(spot) || IsGoal(spot)) && Map.CanWalkTo(spot.MapID, spot.RegionID))
            yield return new(Texts.GetText(Map.IsHeadingFor(spot.MapID, spot.RegionID) ? "World.Stop"
                : Map.CanRideTo(spot.MapID) ? "SmallMap.Ride" : "SmallMap.Go"), () =>
            {
                Close();
                if (IsUnknown(spot) && FindNextDoor(spot) is { } way)
                    Map.TakeWay(way.Direction);
                else
                    Map.GoTo(spot.MapID, spot.RegionID, FindSought(spot));
            }, () => Map.WhyNotWalk(spot.MapID) is { } refusal ? Texts.GetText(refusal) : null);
        if (building is not null)
            yield return new(Texts.FormatTextID("SmallMap.Look", building.Info.GetName()), () => Buildings.OpenBuildingUI(building.ID));
        if (obstacle is not null)
            yield return new(Texts.FormatTextID("SmallMap.Look", NameOf(spot)), () => UI.Open(Panel.Obstacle, obstacle.EntityID));
        if (spot.MapID == Home && Buildings.IsFree(Home, spot.RegionID))
            yield return new(Texts.GetText("SmallMap.Build"), () => UI.Open(Panel.SelectBuilding, spot.RegionID),
                static () => Buildings.CanBuildAny() ? null : Texts.GetText("Build.Nothing"));
    }

    /// <summary>Whoever walks there wants to find him; empty if the place alone is meant.</summary>
    string FindSought(Spot spot) => PeopleIn(spot).FirstOrDefault(person => person.ID == sought)?.ID
        ?? Trace.To(spot.MapID, spot.RegionID).SelectMany(static trace => trace.Places)
            .FirstOrDefault(place => place.Who != "" && place.MapID == spot.MapID && place.RegionID == spot.RegionID).Who ?? "";

    /// <summary>People with something on their minds. Whom the player is told to find he has to find himself.</summary>
    static IEnumerable<CharacterEntity> FindAskers(Spot spot) => IsUnknown(spot) ? []
        : PeopleIn(spot).Where(static person => person.State == EntityState.Normal && RegionScene.MarkOf(person) == RegionScene.AskerMark
                && Errands.GetQuestDataByEntityID(person.ID) is not { Tracing: true });
}
