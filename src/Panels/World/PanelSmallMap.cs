using System.Numerics;

namespace Songfeng.Panels;

/// <summary>A location. With a region this stands in the middle, else the party. Whom somebody looks for is looked for here, too.</summary>
/// <param name="Who">The player is led to him.</param>
public sealed record SmallMapArgs(string Map, string? Region = null, string Wanted = "", string Who = "");

/// <summary>
/// One location as a whole. A click on a region tells what can be done there; at home one builds, clears and moves houses
/// from here.
/// </summary>
public sealed partial class PanelSmallMap : PanelBase<SmallMapArgs>
{
    /// <summary>Those that are on the map are explained above it, in this order.</summary>
    static readonly (string Name, string Text)[] marks =
    [
        ("here", "SmallMap.Here"), ("quest", "SmallMap.Quest"), ("exit", "SmallMap.Leaves"), ("boat", "SmallMap.Boat"), ("coach", "SmallMap.Coach"),
        ("shop", "SmallMap.Shop"), (Closed, "SmallMap.Closed"), ("site", "SmallMap.Site"), ("build", "SmallMap.Building"), ("empty", "SmallMap.Empty"),
        ("leader", "SmallMap.Leader"), ("blocked", "SmallMap.Obstacle"),
    ];

    const string Closed = "closed";

    /// <summary>What isn't looked for is so pale.</summary>
    const float Pale = .4f;

    const float WayWidth = 8;

    ItemList RegionList = null!, WayList = null!, Legend = null!;
    ScrollView ScrollRect = null!;
    RectNode Window = null!, Land = null!;
    InputField SearchInput = null!;
    Image Ground = null!;
    Label TitleText = null!, MoveTitle = null!, Answer = null!;
    string mapID = "", sought = "";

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
        sought = place.Who;
        SearchInput.SetQuietly(place.Wanted);
        Listen(Events.Map.UpdateCurrentRegions, DrawChanged);
        Listen(Events.House.UpdateHouseInfo, id =>
        {
            if (Buildings.GetBuildingDataByID(id) is { } house)
                DrawChanged(house.MapID, house.RegionID);
        });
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
        // Neither the first row nor the last is cut.
        corner.Y = MathF.Round(corner.Y / row) is > 0 and var above ? above * row + BelowNames : 0;
        corner = Vector2.Clamp(corner, default, Vector2.Max(Land.Size - view, default));
        ScrollRect.Content.Position = new(-corner.X, corner.Y);
        // Whoever was led here wants to go there.
        if (opensMenu)
            OpenMenu(RegionList.Row(spot).Rect, spots[spot]);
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

    /// <summary>Whoever reads about another place goes on doing so.</summary>
    void DrawChanged(string place, string region) => Draw(keepsMenu: (place, region) != (told.MapID, told.RegionID));

    void Draw(bool keepsMenu = false)
    {
        var map = Map.GetMapInfo(mapID)!;
        Menu.Active &= keepsMenu;
        Container["MoveBtn"].Active = mapID == Home && moving is null;
        Container["CancelBtn"].Active = moving is not null;
        Container["ShopBtn"].Active = Container["MoveBtn"].Active;
        Container["ShopBtn"].Allow(PanelSelectShop.GetHouses().Count > 0 ? null : "SmallMap.NoHouse");
        SearchInput.Node.Active = moving is null;
        MoveTitle.Text = moving is null ? "" : Texts.GetText(moved is null ? "SmallMap.What" : "SmallMap.Where");
        TitleText.Text = map.GetName();
        Explore(map);
        Spread();
        MarkSpots();
        LayGround(map);
        WayList.Show(ways, (cell, way) =>
        {
            var line = cell.Rect;
            var along = way.To - way.From;
            line.Position = new((way.From.X + way.To.X) / 2, -(way.From.Y + way.To.Y) / 2);
            line.Size = new(along.Length(), WayWidth * zoom);
            cell.Image.Color = RegionLook.Trodden;
            line.Rotation = -MathF.Atan2(along.Y, along.X) * 180 / MathF.PI;
        });
        RegionList.Show(spots, ShowRegion);
        Answer.Text = moving is null ? TellWhereElse() : "";
        Legend.Show(moving is null && Answer.Text == "" ? marks.Where(mark => spots.Exists(spot => IsMarked(spot, mark.Name))) : [], static (sign, mark) =>
        {
            sign["Mark"].Sprite = "icon_mark_" + mark.Name;
            sign["Text"].Text = Texts.GetText(mark.Text);
        });
    }

    void MarkSpots()
    {
        var tasks = Trace.All.SelectMany(static trace => trace.Places).ToLookup(static lead => (lead.MapID, lead.RegionID));
        for (int i = 0; i < spots.Count; i++)
            spots[i] = spots[i] with { Mark = FindMark(spots[i], tasks) };
    }

    void ShowRegion(Part cell, Spot spot)
    {
        var (building, obstacle) = StandingAt(spot);
        string name = NameOf(spot);
        bool isExit = spot.MapID != mapID, isHere = IsHere(spot);
        cell.Rect.PlaceAt(spot.At.X, spot.At.Y, card.X, card.Y);
        cell.Rect.Scale = new(zoom);
        var owner = OwnerOf(building);
        // His head stands beside it: among forty houses his name is enough.
        cell["Name"].Text = isExit ? Texts.FormatTextID("SmallMap.Exit", Map.GetMapInfo(spot.MapID)?.GetName()) : owner?.Name ?? name;
        NameOnlyWhenWanted(cell, moving is null && SearchInput.Text == "" && !isHere && mapID == Home && obstacle is not null);
        cell["Name"].Label.Color = isHere || spot.RegionID == moved ? Inks.Cinnabar : isExit ? Inks.Indigo : Label.Ink;
        cell["Picture"].Sprite = IsUnknown(spot) ? "place_unknown" + RegionLook.Light
            : RegionLook.GetSite(spot.MapID, isExit ? Map.GetMapInfo(spot.MapID)!.MapCenterID : spot.RegionID);
        cell["Ring"].Sprite = isHere ? "ui_feet" : "";
        cell["Owner"].Sprite = PersonPictures.GetPicture(owner, head: true);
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

    /// <summary>
    /// What the cards can't show: that nothing here is called so, or where the one member is whom the player means. His house has his name,
    /// whether he is at home or not.
    /// </summary>
    string TellWhereElse()
    {
        var meant = SearchInput.Text == "" ? [] : People.Members.Select(static member => Entities.GetEntityByChrID(member.ID)).OfType<CharacterEntity>()
            .Where(member => member.IsCalled(SearchInput.Text)).Take(2).ToArray();
        if (meant is not [{ Character: { } member } absent] || absent.LocationID == mapID)
            return spots.Exists(IsLookedFor) ? "" : Texts.GetText("Map.Nowhere");
        return Entities.GetPlaceName(member.ID) is { Length: > 0 } place ? Texts.FormatTextID("SmallMap.IsAt", member.Name, place)
            : Texts.FormatTextID("SmallMap.IsOut", member.Name, People.GetDispatchingNameByChrID(member.ID));
    }

    /// <summary>Rubble is rubble.</summary>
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

    string FindMark(Spot spot, ILookup<(string, string), Lead> tasks)
    {
        var (building, obstacle) = StandingAt(spot);
        bool isExit = spot.MapID != mapID;
        // Whoever is sent to a shop would stand before its shutters now, but not before somebody who is up and about there.
        bool isClosed = building is null && FindService(spot) == Closed;
        return !isExit && (tasks[(spot.MapID, spot.RegionID)].Any(lead => !isClosed || IsAwake(lead.Who)) || FindAskers(spot).Any()) ? "quest"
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
            OpenMenu(cell.Rect, spot);
        else if (moved is null || moved == spot.RegionID)
        {
            moved = moved is null ? spot.RegionID : null;
            Draw();
        }
        else
            Buildings.MoveBuilding(moved, spot.RegionID, () => moved = null);
    }

    static bool IsAwake(string who) => Entities.GetEntityData(who) is { State: EntityState.Normal };

    /// <summary>Somebody of this name stands there now.</summary>
    static bool IsThere(Spot spot, string name) => !IsUnknown(spot) && Map.GetRegionInfo(spot.MapID, spot.RegionID)?.GetEntities()
        .Any(entity => entity is CharacterEntity { State: EntityState.Normal } person && person.IsCalled(name)) == true;

    /// <summary>Nobody has been there yet, and nobody knows the way.</summary>
    static bool IsUnknown(Spot spot) => !Map.IsRegionExplored(spot.MapID, spot.RegionID);

    /// <summary>What strangers look for in a town: its seal without "icon_mark_", or "".</summary>
    static string FindService(Spot spot)
    {
        if (IsUnknown(spot) || Map.GetRegionInfo(spot.MapID, spot.RegionID) is not { } region)
            return "";
        var there = region.GetEntities().OfType<CharacterEntity>().ToList();
        return there.Exists(static driver => driver.Info?.HaveFunctionValue(EntityFunctionType.CartDriver) == true) ? "coach"
            : there.Exists(static boatman => Map.GetFerry(boatman) is not null && boatman.Info?.HaveFunctionValue(EntityFunctionType.BoatMan) == true) ? "boat"
            : region.RegionShopType == ShopType.None ? ""
            : there.Exists(static keeper => keeper.State == EntityState.Normal && Shops.GetShopInfo(keeper.InfoID) is not null) ? "shop" : Closed;
    }

    static bool IsHere(Spot spot) => Map.IsPlayerPosition(spot.MapID, spot.RegionID);

    static (BuildingData? Building, ObstacleData? Obstacle) StandingAt(Spot spot) =>
        (Buildings.GetBuildingByRegionID(spot.MapID, spot.RegionID), Obstacles.GetObstacleByRegionID(spot.MapID, spot.RegionID));

    static string NameOf(Spot spot) =>
        IsUnknown(spot) ? Map.GetMapInfo(spot.MapID)?.DungeonWidth > 0 ? Map.NameUnseen(spot.MapID, spot.RegionID) : Texts.GetText("SmallMap.Unknown")
        : Map.GetMapInfo(spot.MapID)?.GetRegionName(spot.RegionID) ?? "";
}
