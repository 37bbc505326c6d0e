using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>A location. With a region this stands in the middle, else the party. Whom somebody looks for is looked for here, too.</summary>
public sealed record SmallMapArgs(string Map, string? Region = null, string Wanted = "");

/// <summary>
/// One location as a whole. A click on a region tells what can be done there; at home one builds, clears and moves houses
/// from here.
/// </summary>
public sealed class PanelSmallMap : PanelBase<SmallMapArgs>
{
    /// <summary>From one card to the next.</summary>
    static readonly Vector2 step = new(185, 105);

    /// <summary>On the painted ground of the estate.</summary>
    static readonly Vector2 yard = new(960, 480);

    const float Margin = 60, Wide = 160, Narrow = 136, WayWidth = 8, Pale = .4f;

    /// <summary>A small place is seen from nearer, in a window that is only as high as it has to be for its menus.</summary>
    const float Near = 1.5f, Lowest = 420;

    /// <summary>So far to the west of the yard nothing stands at first but trees.</summary>
    const float Slopes = 600;

    /// <summary>Of what lies under a place, so much may be cut off above.</summary>
    const float Peaks = 120;

    /// <summary>Those that are on the map are explained above it, in this order.</summary>
    static readonly (string Name, string Text)[] marks =
    [
        ("here", "SmallMap.Here"), ("quest", "SmallMap.Quest"), ("exit", "SmallMap.Leaves"), ("boat", "SmallMap.Boat"), ("coach", "SmallMap.Coach"),
        ("shop", "SmallMap.Shop"), ("closed", "SmallMap.Closed"), ("site", "SmallMap.Site"), ("build", "SmallMap.Building"), ("empty", "SmallMap.Empty"),
        ("leader", "SmallMap.Leader"), ("blocked", "SmallMap.Obstacle"),
    ];

    static readonly SKColor blue = new(0xFF2F5573);

    /// <summary>A region on the map; one of another location is an exit.</summary>
    /// <param name="Mark">Its seal without "icon_mark_", or "".</param>
    readonly record struct Spot(string MapID, string RegionID, Vector2 At, string Mark = "");

    ItemList RegionList = null!, WayList = null!, Actions = null!, Legend = null!;
    ScrollView ScrollRect = null!;
    RectNode Window = null!, Land = null!, Menu = null!;
    InputField SearchInput = null!;
    Image Ground = null!;
    Node Nowhere = null!;
    Label TitleText = null!, MenuTitle = null!, MenuDesc = null!, MenuQuests = null!, MoveTitle = null!;
    readonly List<Spot> spots = [];
    readonly List<(Vector2 From, Vector2 To)> ways = [];
    string mapID = "";
    Vector2 most;
    float zoom = 1, tallest;

    /// <summary>Those of a wide place are narrower and stand closer, so that nothing lies out of sight at its sides.</summary>
    Vector2 card = new(Wide, 80);

    /// <summary>While houses are moved time stands; null while nothing is moved.</summary>
    IDisposable? moving;
    string? moved;

    static string Home => Map.GameData.HomeMapID;

    protected override void Init()
    {
        tallest = Window.Height;
        most = ScrollRect.Viewport.Size;
        // However high it is, its title stays where it was.
        Window.Position += new Vector2(0, tallest * (1 - Window.Pivot.Y));
        Window.Pivot = Window.Pivot with { Y = 1 };
        RegionList.Init();
        WayList.Init();
        Actions.Init();
        Legend.Init();
        Container["CloseBtn"].SetButtonOnClick(Close);
        Container["MoveBtn"].SetButtonOnClick(() => Move(true));
        Container["CancelBtn"].SetButtonOnClick(() => Move(false));
        Container["MapOverViewBtn"].SetButtonOnClick(() =>
        {
            Close();
            UI.Open(Panel.Location, null);
        });
        Container["ShopBtn"].SetButtonOnClick(() => UI.Open(Panel.SelectShop, new(Container["ShopBtn"].Rect, PanelSelectShop.GetHouses())));
        SearchInput.ValueChanged.Add(_ => Draw());
        Part.Of(ScrollRect.Viewport).SetOnClick((_, _) => Menu.Active = false);
    }

    protected override void Show(SmallMapArgs place)
    {
        mapID = place.Map;
        SearchInput.SetQuietly(place.Wanted);
        Listen(Events.Map.UpdateCurrentRegions, (_, _) => Draw());
        Listen(Events.House.UpdateHouseInfo, _ => Draw());
        Listen(Events.Obstacle.UpdateObstacle, _ => Draw());
        Move(false);
        int here = spots.FindIndex(spot => place.Region is { } region ? spot == spot with { MapID = mapID, RegionID = region } : IsHere(spot));
        StartRoutine(Center(Math.Max(here, 0), opensMenu: here >= 0 && place.Region is not null));
    }

    protected override void Refresh(SmallMapArgs place)
    {
        StopListening();
        Show(place);
    }

    /// <summary>Whoever reads about a place goes on doing so.</summary>
    protected internal override void KeepUp()
    {
        if (!Menu.Active)
            Draw();
    }

    protected override void Hide() => Move(false);

    public override void OnCancel()
    {
        if (Menu.Active)
            Menu.Active = false;
        else if (moving is not null)
            Move(false);
        else
            Close();
    }

    /// <summary>The middle of the place stands in the middle of the window, if what is looked for, or the party, is well in sight then.</summary>
    IEnumerator<Wait> Center(int spot, bool opensMenu)
    {
        yield return Wait.FrameEnd;
        var wanted = spots[spot].At;
        var view = ScrollRect.Viewport.Size;
        var corner = Vector2.Clamp(spots[0].At + card * zoom / 2 - view / 2, wanted + (card + step) * zoom - view, wanted - step * zoom);
        corner = Vector2.Clamp(corner, default, Vector2.Max(Land.Size - view, default));
        ScrollRect.Content.Position = new(-corner.X, corner.Y);
        // Whoever was led here wants to go there.
        if (opensMenu)
            OpenMenu((RectNode)RegionList.Row(spot).Node, spots[spot]);
    }

    void Move(bool on)
    {
        moved = null;
        if (on)
            moving ??= Time.HoldTime();
        else
        {
            moving?.Dispose();
            moving = null;
        }
        if (IsOpen)
            Draw();
    }

    void Draw()
    {
        var map = Map.GetMapInfo(mapID)!;
        Menu.Active = false;
        Container["MoveBtn"].Active = mapID == Home && moving is null;
        Container["CancelBtn"].Active = moving is not null;
        Container["ShopBtn"].Active = Container["MoveBtn"].Active;
        Container["ShopBtn"].Allow(PanelSelectShop.GetHouses().Count > 0 ? null : "SmallMap.NoHouse");
        SearchInput.Node.Active = moving is null;
        MoveTitle.Text = moving is null ? "" : Texts.GetText(moved is null ? "SmallMap.What" : "SmallMap.Where");
        TitleText.Text = map.GetName();
        Survey(map);
        MarkSpots();
        LayGround(map);
        WayList.Show(ways, (cell, way) =>
        {
            var line = (RectNode)cell.Node;
            var along = way.To - way.From;
            line.Position = new((way.From.X + way.To.X) / 2, -(way.From.Y + way.To.Y) / 2);
            line.Size = new(along.Length(), WayWidth * zoom);
            cell.Image.Color = RegionLook.Trodden;
            line.Rotation = -MathF.Atan2(along.Y, along.X) * 180 / MathF.PI;
        });
        RegionList.Show(spots, ShowRegion);
        Nowhere.Active = moving is null && !spots.Exists(IsLookedFor);
        Legend.Show(moving is null && !Nowhere.Active ? marks.Where(mark => spots.Exists(spot => IsMarked(spot, mark.Name))) : [], static (sign, mark) =>
        {
            sign["Mark"].Sprite = "icon_mark_" + mark.Name;
            sign["Text"].Text = Texts.GetText(mark.Text);
        });
    }

    void MarkSpots()
    {
        var tasks = Trace.All.SelectMany(static trace => trace.Places).Select(static lead => (lead.MapID, lead.RegionID)).ToHashSet();
        for (int i = 0; i < spots.Count; i++)
            spots[i] = spots[i] with { Mark = FindMark(spots[i], tasks) };
    }

    /// <summary>What lies under the houses moves with them. At home it is painted for them, around the yard.</summary>
    void LayGround(MapInfo map)
    {
        bool isHome = mapID == Home;
        Ground.Sprite = RegionLook.GetCountry(map, isWide: spots.Exists(spot => spot.At.X < spots[0].At.X - Slopes));
        var middle = isHome ? spots[0].At + card / 2 : Land.Size / 2;
        var size = Stage.Reference * (isHome ? 1 : Math.Max(1, Math.Max(Land.Width / Stage.Reference.X, Land.Height / Stage.Reference.Y)));
        var corner = middle - (isHome ? yard : size / 2);
        if (!isHome) // the feet of the mountains are seen in the lowest window, too
            corner.Y = Math.Max(corner.Y, -Peaks);
        Ground.Rect.Size = size;
        Ground.Rect.Position = new(corner.X, -corner.Y);
    }

    /// <summary>
    /// Where everything lies: from the middle of the location along its ways. Exits lead to places that are not walked
    /// on from, and nobody knows what lies behind the next room of a maze.
    /// </summary>
    void Survey(MapInfo map)
    {
        spots.Clear();
        ways.Clear();
        var known = new Dictionary<(string, string), Vector2> { [(mapID, map.MapCenterID)] = default };
        spots.Add(new(mapID, map.MapCenterID, default));
        for (int i = 0; i < spots.Count; i++)
        {
            var spot = spots[i];
            if (spot.MapID != mapID || map.DungeonWidth > 0 && IsUnknown(spot))
                continue;
            foreach (var exit in Map.GetRegionInfo(mapID, spot.RegionID)!.ExitInfoList)
            {
                if (!exit.IsActive(Map.MapFlags) || Map.GetRegionInfo(exit.LocationID, exit.RegionID) is not { IsShownOnMap: true })
                    continue;
                var direction = Map.GameData.DirectionArray[exit.Direction];
                if (!known.TryGetValue((exit.LocationID, exit.RegionID), out var at))
                {
                    known.Add((exit.LocationID, exit.RegionID), at = spot.At + new Vector2(direction.X, -direction.Y));
                    spots.Add(new(exit.LocationID, exit.RegionID, at));
                }
                ways.Add((spot.At, at));
            }
        }
        var (near, far) = spots.Aggregate((Near: Vector2.Zero, Far: Vector2.Zero),
            (box, spot) => (Vector2.Min(box.Near, spot.At), Vector2.Max(box.Far, spot.At)));
        var way = step with { X = Math.Clamp((most.X - Wide - Margin) / Math.Max(1, far.X - near.X), Narrow, step.X) };
        card.X = Math.Min(Wide, way.X);
        var size = (far - near) * way + card;
        var large = size * Near + new Vector2(Margin);
        zoom = mapID != Home && large.X <= most.X && large.Y <= most.Y ? Near : 1;
        size = size * zoom + new Vector2(Margin);
        Window.Height = tallest - most.Y + Math.Clamp(size.Y, Lowest, most.Y);
        // It lies in the middle of the window.
        Land.Size = Vector2.Max(size, ScrollRect.Viewport.Size);
        way *= zoom;
        var corner = near * way - new Vector2(Margin / 2) - (Land.Size - size) / 2;
        for (int i = 0; i < spots.Count; i++)
            spots[i] = spots[i] with { At = spots[i].At * way - corner };
        for (int i = 0; i < ways.Count; i++)
            ways[i] = (ways[i].From * way - corner + card * zoom / 2, ways[i].To * way - corner + card * zoom / 2);
    }

    void ShowRegion(Part cell, Spot spot)
    {
        var (building, obstacle) = StandingAt(spot);
        string name = NameOf(spot);
        bool isExit = spot.MapID != mapID, isHere = IsHere(spot);
        ((RectNode)cell.Node).PlaceAt(spot.At.X, spot.At.Y, card.X, card.Y);
        ((RectNode)cell.Node).Scale = new(zoom);
        cell["Name"].Text = isExit ? Texts.FormatTextID("SmallMap.Exit", Map.GetMapInfo(spot.MapID)?.GetName()) : name;
        NameOnlyWhenWanted(cell, moving is null && SearchInput.Text == "" && !isHere && mapID == Home && SpeaksForItself(building, obstacle));
        cell["Name"].Label.Color = isHere || spot.RegionID == moved ? Inks.Cinnabar : isExit ? blue : Label.Ink;
        cell["Picture"].Sprite = IsUnknown(spot) ? "place_unknown" + RegionLook.Light
            : RegionLook.GetSite(spot.MapID, isExit ? Map.GetMapInfo(spot.MapID)!.MapCenterID : spot.RegionID);
        cell["Ring"].Sprite = isHere ? "ui_feet" : "";
        cell["Owner"].Sprite = CharacterImageItem.GetPicture(OwnerOf(building), head: true);
        cell["Mark"].Sprite = spot.Mark == "" ? "" : "icon_mark_" + spot.Mark;
        bool isWanted = moving is null ? IsLookedFor(spot)
            : !isExit && (moved is null ? Buildings.CanMove(spot.RegionID) : spot.RegionID == moved || Buildings.CanMoveTo(spot.RegionID));
        cell.CanvasGroup.Alpha = isWanted ? 1 : Pale;
        cell.Allow(moving is null || isWanted ? null : moved is null ? "SmallMap.Stays" : "SmallMap.NoSite");
        cell.SetButtonOnClick(() => Click(cell, spot));
    }

    /// <summary>It has what the player has written, or somebody of this name stands there. At first everything is looked for.</summary>
    bool IsLookedFor(Spot spot) =>
        SearchInput.Text == "" || NameOf(spot).Contains(SearchInput.Text) || IsThere(spot, SearchInput.Text);

    /// <summary>Whoever lives there looks out, and rubble is rubble. With all their names one wouldn't see the village.</summary>
    static bool SpeaksForItself(BuildingData? building, ObstacleData? obstacle) => OwnerOf(building) is not null || obstacle is not null;

    static void NameOnlyWhenWanted(Part cell, bool isQuiet)
    {
        var name = cell["Name"];
        name.Active = !isQuiet || EventSystem.IsOver(cell.Node);
        var pointer = UIEnterExitListener.Get(cell.Node);
        pointer.Entered = (_, _) => name.Active = true;
        pointer.Left = (_, _) => name.Active = !isQuiet;
    }

    static Character? OwnerOf(BuildingData? building) =>
        building is { InfoID: BuildingType.House } && Houses.GetOwner(building.ID) is { } id ? People.GetChrByID(id) : null;

    /// <summary>The flag of a free site is painted with it.</summary>
    static bool IsMarked(Spot spot, string mark) => mark == "site" ? spot.MapID == Home && Buildings.IsFree(Home, spot.RegionID) : spot.Mark == mark;

    string FindMark(Spot spot, HashSet<(string, string)> tasks)
    {
        var (building, obstacle) = StandingAt(spot);
        bool isExit = spot.MapID != mapID;
        return !isExit && (tasks.Contains((spot.MapID, spot.RegionID)) || FindAskers(spot).Any()) ? "quest"
            : IsHere(spot) ? "here"
            : isExit ? "exit"
            : obstacle is { NeedClear: true } ? "blocked"
            : building is null ? FindService(spot)
            : !building.IsFinished ? "build"
            : building.InfoID != BuildingType.House ? ""
            : OwnerOf(building) is not { } owner ? "empty"
            : owner.IsLeader ? "leader"
            : "";
    }

    void Click(Part cell, Spot spot)
    {
        if (moving is null && Menu.Active && Actions.Count > 0 && EventSystem.IsDoubleClick)
            // The first click has opened it. What can only be done here stands last.
            Actions.Row(Actions.Count - 1).Press();
        else if (moving is null)
            OpenMenu((RectNode)cell.Node, spot);
        else if (moved is null || moved == spot.RegionID)
        {
            moved = moved is null ? spot.RegionID : null;
            Draw();
        }
        else
            Buildings.MoveBuilding(moved, spot.RegionID, () => moved = null);
    }

    void OpenMenu(RectNode region, Spot spot)
    {
        var (building, obstacle) = StandingAt(spot);
        var map = Map.GetMapInfo(spot.MapID)!;
        MenuTitle.Text = NameOf(spot);
        MenuDesc.Text = IsUnknown(spot) ? Texts.GetText("Map.Unknown")
            : PanelMap.TellSleeper(spot.MapID, Map.GetRegionInfo(spot.MapID, spot.RegionID)!) ?? map.GetRegionDesc(spot.RegionID);
        MenuQuests.Text = string.Join('\n', Trace.To(spot.MapID, spot.RegionID).Select(static trace => trace.Desc).Where(static task => task != "")
            .Concat(FindAskers(spot).Select(static person => Texts.FormatTextID("SmallMap.Asks", person.GetName()))));
        MenuQuests.Node.Active = MenuQuests.Text != "";
        var actions = new List<(string Text, Action Do, Func<string?>? WhyNot)>();
        if (spot.MapID != mapID)
            actions.Add((Texts.FormatTextID("SmallMap.Jump", map.GetName()), () => Refresh(new SmallMapArgs(spot.MapID)), null));
        if (!IsUnknown(spot) && Map.CanWalkTo(spot.MapID, spot.RegionID))
        {
            if (spot.MapID != Map.CurMapID && RoadView.TellWay(spot.MapID) is { Length: > 0 } way)
                MenuDesc.Text += '\n' + way;
            actions.Add((Texts.GetText(Map.IsHeadingFor(spot.MapID, spot.RegionID) ? "World.Stop" : "SmallMap.Go"), () =>
            {
                Close();
                Map.GoTo(spot.MapID, spot.RegionID);
            }, () => Map.WhyNotWalk(spot.MapID) is { } refusal ? Texts.GetText(refusal) : null));
        }
        if (building is not null)
            actions.Add((Texts.FormatTextID("SmallMap.Look", building.Info.GetName()), () => Buildings.OpenBuildingUI(building.ID), null));
        if (obstacle is not null)
            actions.Add((Texts.FormatTextID("SmallMap.Look", MenuTitle.Text), () => UI.Open(Panel.Obstacle, obstacle.EntityID), null));
        if (spot.MapID == Home && Buildings.IsFree(Home, spot.RegionID))
            actions.Add((Texts.GetText("SmallMap.Build"), () => UI.Open(Panel.SelectBuilding, spot.RegionID), null));
        Actions.Show(actions, (line, action) =>
        {
            line["Text"].Text = action.Text;
            line.AllowWhile(action.WhyNot ?? (static () => null));
            line.SetButtonOnClick(() =>
            {
                Menu.Active = false;
                action.Do();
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
    }

    /// <summary>Somebody of this name stands there now.</summary>
    static bool IsThere(Spot spot, string name) => !IsUnknown(spot) && Map.GetRegionInfo(spot.MapID, spot.RegionID)?.EntityIDList
        .Exists(id => Entities.GetEntityData(id) is CharacterEntity { State: EntityState.Normal } person && person.GetName().Contains(name)) == true;

    /// <summary>People with something on their minds. Whom the player is told to find he has to find himself.</summary>
    static IEnumerable<CharacterEntity> FindAskers(Spot spot) => IsUnknown(spot) ? []
        : (Map.GetRegionInfo(spot.MapID, spot.RegionID)?.EntityIDList ?? []).Select(Entities.GetEntityData).OfType<CharacterEntity>()
            .Where(static person => person.State == EntityState.Normal && RegionScene.MarkOf(person) == RegionScene.AskerMark
                && Errands.GetQuestDataByEntityID(person.ID) is not { Tracing: true });

    /// <summary>Nobody has been there yet, and nobody knows the way.</summary>
    static bool IsUnknown(Spot spot) => !Map.IsRegionExplored(spot.MapID, spot.RegionID);

    /// <summary>What strangers look for in a town: its seal without "icon_mark_", or "".</summary>
    static string FindService(Spot spot)
    {
        if (IsUnknown(spot) || Map.GetRegionInfo(spot.MapID, spot.RegionID) is not { } region)
            return "";
        var there = region.EntityIDList.Select(Entities.GetEntityData).OfType<CharacterEntity>().ToList();
        return there.Exists(static driver => driver.Info?.HaveFunctionValue(EntityFunctionType.CartDriver) == true) ? "coach"
            : there.Exists(static boatman => Map.GetFerry(boatman) is not null && boatman.Info?.HaveFunctionValue(EntityFunctionType.BoatMan) == true) ? "boat"
            : region.RegionShopType == ShopType.None ? ""
            : there.Exists(static keeper => keeper.State == EntityState.Normal && Shops.GetShopInfo(keeper.InfoID) is not null) ? "shop" : "closed";
    }

    static bool IsHere(Spot spot) => spot.RegionID is not null && Map.IsPlayerPosition(spot.MapID, spot.RegionID);

    static (BuildingData? Building, ObstacleData? Obstacle) StandingAt(Spot spot) =>
        (Buildings.GetBuildingByRegionID(spot.MapID, spot.RegionID), Obstacles.GetObstacleByRegionID(spot.MapID, spot.RegionID));

    static string NameOf(Spot spot) =>
        IsUnknown(spot) ? Texts.GetText(Map.GetMapInfo(spot.MapID)?.DungeonWidth > 0 ? "Dungeon.Dark" : "SmallMap.Unknown")
        : Map.GetMapInfo(spot.MapID)?.GetRegionName(spot.RegionID) ?? "";
}
