using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The whole land on one scroll: to look, to set out from home, to take a coach where one stops, and else to walk on. What
/// nobody in the school has heard of is bare paper.
/// </summary>
public sealed class PanelLocation : PanelBase<MapEntityData?>
{
    /// <summary>By rank: a hamlet, a school, a city. Width of the picture, size of the name.</summary>
    static readonly (float Width, float Text)[] ranks = [(70, 22), (96, 24), (128, 28)];

    const float Tall = 12 / 19f, Pale = .35f, PartyAbove = 62, Middle = Stage.Middle;

    static readonly SKColor road = new(0xC87A5C3C);

    static readonly Vector2 cloudSize = new(220, 168);

    /// <summary>Where clouds hang that bring what the season brings: over no place and no name.</summary>
    static readonly Vector2[] clouds = [new(1580, 60), new(152, 56), new(520, 680), new(100, 740)];

    /// <summary>On the note beside the map there is room for so many.</summary>
    const int MostNames = 5;

    /// <summary>
    /// How high that note is and may become before it hides places, and from where to where the way there stands: a long one smaller, and a
    /// very long one in place of what the place looks like.
    /// </summary>
    const float NoteHeight = 356, MostGrowth = 12, RouteTop = 166, LongRouteTop = 80, RouteFoot = 278, RouteSize = 24, LongRouteSize = 22;

    /// <summary>Clouds drift so far and back in a minute; new land shows within a second.</summary>
    const float Drift = 10, DriftSeconds = 60, FindSeconds = 1;

    ItemList LocationList = null!, Sky = null!;
    Image Land = null!, Unseen = null!, Faded = null!;
    Node Roads = null!, Way = null!, Signs = null!, Nowhere = null!;
    RectNode Party = null!, Legend = null!, Chosen = null!;
    InputField SearchInput = null!;
    WorldRoads roads = null!, way = null!;
    MapInfo? chosen;
    float drifted;

    /// <summary>A coachman has opened the map: where he doesn't go is pale.</summary>
    bool rides;

    /// <summary>By location: friends of the leader, and whoever falls upon travellers.</summary>
    ILookup<string, Character> friends = null!, foes = null!;

    /// <summary>The locations to which something leads that the player is after.</summary>
    HashSet<string> tasks = [];

    /// <summary>By location: whoever stands where the player has been before.</summary>
    ILookup<string, CharacterEntity> acquainted = null!;

    /// <summary>Whoever is inside something stands where its door is; null where nobody could say.</summary>
    static MapInfo? Here => Map.GetCurLocation() is { PosX: > 0 } here ? here
        : Map.GetMapInfo(Map.DungeonDoor?.LocationID ?? Crimes.PrisonTown);

    static string Ground => "world" + RegionLook.InSeason;

    /// <summary>Bare paper around the places that nobody has heard of.</summary>
    static string Bare => string.Concat(Map.GetAllMapInfos().Values
        .Where(place => place.IsShow && !Map.IsMapKnown(place))
        .Select(place => $"_{place.PosX}-{place.PosY}")) is { Length: > 0 } points
        ? "world_unseen" + points : "";

    /// <summary>Whoever opens the map doesn't wait for the painter.</summary>
    public static void PaintAhead()
    {
        foreach (string picture in (ReadOnlySpan<string>)[Ground, Bare, "world_scroll"])
            if (picture != "")
                Pictures.Get(picture, Engine.Stage.Reference.X, Engine.Stage.Reference.Y);
        foreach (var place in Known)
        {
            var (width, height, _) = Measure(place);
            Pictures.Get(RegionLook.GetPlace(place), width, height);
        }
        Pictures.Get("world_" + Cloud, cloudSize.X, cloudSize.Y);
    }

    /// <summary>What the map tells of, from the north to the south.</summary>
    static IEnumerable<MapInfo> Known => Map.GetAllMapInfos().Values.Where(place => place.IsShow && Map.IsMapKnown(place)).OrderBy(place => place.PosY);

    static string Cloud => Time.Weather switch { Weather.Rainy => "rain", Weather.Snow => "snow", _ => "cloud" };

    static (float Width, float Height, float Text) Measure(MapInfo place)
    {
        var (width, text) = ranks[place.ID == Map.GameData.HomeMapID || place.MapType == MapInfoType.City ? 2 : place.MapType == MapInfoType.Alliance ? 1 : 0];
        return (width, MathF.Round(width * Tall), text);
    }

    protected override string OpenSound => "paper.ogg";

    protected override void Init()
    {
        LocationList.Init();
        Sky.Init();
        roads = Roads.Add(new WorldRoads { Color = road });
        way = Way.Add(new WorldRoads { Color = Inks.Cinnabar, Thick = 1.5f });
        Container["LookBtn"].SetButtonOnClick(Look);
        Container["GoBtn"].SetButtonOnClick(Go);
        SearchInput.ValueChanged.Add(_ => ShowPlaces());
    }

    protected override void Refresh(MapEntityData? driver) => Show(driver);

    protected override void Show(MapEntityData? driver)
    {
        rides = driver is not null;
        SearchInput.SetQuietly("");
        Land.Sprite = Ground;
        ShowFound(Bare);
        Sky.Show(clouds, static (cell, _) => cell.Sprite = "world_" + Cloud);
        PlaceClouds();
        roads.Lines = [.. from place in Known
            from neighbor in place.NeighborMap.Keys let other = Map.GetMapInfo(neighbor) where other is { IsShow: true }
                && (string.CompareOrdinal(place.ID, other.ID) < 0 || !Map.IsMapKnown(other))
            select (Spot(place), Spot(other))];
        Container["Head"].Sprite = PersonPictures.GetPicture(People.GetLeader(), head: true);
        Party.Active = Here is not null;
        if (Here is { } here)
        {
            Party.AnchorMin = new(0, 1);
            Party.AnchorMax = new(0, 1);
            Party.Position = new(here.PosX, -here.PosY + PartyAbove);
        }
        var own = Ties.GetSocialData(People.LeaderChrID);
        var people = Entities.GetAllEntityDataMap().Values
            .OfType<CharacterEntity>().Where(static person => person.State == EntityState.Normal).ToList();
        acquainted = people.Where(static person => Map.IsRegionExplored(person.LocationID, person.RegionID)).ToLookup(static person => person.LocationID);
        people.RemoveAll(static person => person.Character?.IsJoinedSchool != false);
        friends = people.Where(person => own.IsFriend(person.TargetID)).ToLookup(static friend => friend.LocationID, static friend => friend.Character!);
        foes = Perils.Find();
        Choose(null);
    }

    /// <summary>What has been found since the map was last open paints itself.</summary>
    void ShowFound(string bare)
    {
        string? before = Unseen.Sprite;
        Unseen.Sprite = bare;
        Faded.Sprite = before == bare ? "" : before;
        var paper = Container["Faded"].CanvasGroup;
        paper.Alpha = 1;
        paper.Fade(0, FindSeconds).OnCompleted(() => Faded.Sprite = "");
    }

    protected override void OnUpdate()
    {
        float now = MathF.Round(Drift * MathF.Sin((float)(Clock.Now % DriftSeconds) / DriftSeconds * MathF.Tau));
        if (!IsOpen || now == drifted)
            return;
        drifted = now;
        PlaceClouds();
    }

    void PlaceClouds()
    {
        for (int i = 0; i < clouds.Length; i++)
            Sky.Row(i).Rect.Position = new(clouds[i].X + drifted, -clouds[i].Y);
    }

    static Vector2 Spot(MapInfo place) => new(place.PosX, place.PosY - 8);

    void Choose(MapInfo? place)
    {
        if (place is not null && chosen == place)
        {
            Look();
            return;
        }
        chosen = place;
        ShowPlaces();
        var path = new List<string>();
        if (place is not null)
            Map.GetMapPath(Map.CurMapID, place.ID, path);
        if (path.Count == 1 && Map.FindWayRound(place!.StartRegionID) is { } round)
            path.AddRange([round.TargetMapID, place.ID]);
        var stops = path.Select(id => Map.GetMapInfo(id)!).Where(static stop => stop.IsShow).Select(Spot).ToList();
        way.Lines = [.. stops.Zip(stops.Skip(1)).Where(static line => line.First != line.Second)];
        Chosen.Active = place is not null;
        if (place is not null)
            ShowNote(place, path);
    }

    void ShowPlaces()
    {
        tasks = [.. Trace.All.SelectMany(static trace => trace.Places).Select(static lead => lead.MapID)];
        Signs.Active = Known.Any(IsLookedFor);
        Nowhere.Active = !Signs.Active;
        LocationList.Show(Known, ShowPlace);
    }

    void ShowPlace(Part cell, MapInfo place)
    {
        bool isHome = place.ID == Map.GameData.HomeMapID;
        var (width, height, size) = Measure(place);
        var spot = cell.Rect;
        spot.Position = new(place.PosX, -place.PosY);
        spot.Size = new(width, height);
        cell["Ring"].Active = place == chosen;
        cell["Picture"].Sprite = RegionLook.GetPlace(place);
        string word = place.GetName();
        var name = cell["LocationName"].Label;
        name.Text = word;
        name.Size = size;
        name.Color = place == chosen ? Inks.Cinnabar : Label.Ink;
        cell["Mark"].Sprite = isHome ? "icon_mark_family"
            : tasks.Contains(place.ID) ? "icon_mark_quest"
            : Perils.AreGreat(foes[place.ID]) ? "icon_mark_enemy"
            : friends.Contains(place.ID) ? "icon_mark_friend"
            : place.MapType == MapInfoType.City ? "icon_mark_city"
            : "";
        cell["Mark"].Rect.Position = new(word.Length * size / 2 + 20, -32);
        cell.CanvasGroup.Alpha = IsLookedFor(place) && (!rides || place.ID == Map.CurMapID || Map.GetFare(place.ID) is not null) ? 1 : Pale;
        cell.SetButtonOnClick(() => Choose(place));
    }

    /// <summary>At first all places are.</summary>
    bool IsLookedFor(MapInfo place) => place.GetName().Contains(SearchInput.Text) || FindPeople(place).Any() || FindSpots(place).Any();

    /// <summary>Those who are looked for.</summary>
    IEnumerable<CharacterEntity> FindPeople(MapInfo place) =>
        SearchInput.Text == "" ? [] : acquainted[place.ID].Where(person => person.IsCalled(SearchInput.Text));

    /// <summary>The streets and shops that are looked for.</summary>
    IEnumerable<RegionInfo> FindSpots(MapInfo place) => SearchInput.Text == "" ? [] : Map.GetRegions(place.ID).Where(spot =>
        spot.IsShownOnMap && Map.IsRegionExplored(place.ID, spot.ID) && place.GetRegionName(spot.ID).Contains(SearchInput.Text));

    /// <summary>In the lower corner that is farther from the place; the legend takes the other.</summary>
    void ShowNote(MapInfo place, List<string> path)
    {
        bool isRight = place.PosX < Middle;
        Stand(Chosen, isRight);
        Stand(Legend, !isRight);
        var own = People.Members.Where(member => Entities.GetEntityByChrID(member.ID)?.LocationID == place.ID);
        Container["Name"].Text = place.GetName();
        Container["Ruler"].Text = Texts.GetText(place.ID == Map.GameData.HomeMapID ? "World.Home" : $"World.{place.MapType}");
        Container["Desc"].Text = place.GetViewDesc();
        string[] told =
        [
            TellRoute(place, path), List("World.FoundSpot", FindSpots(place).Select(spot => place.GetRegionName(spot.ID))),
            List("World.Found", FindPeople(place).Select(static person => person.GetName())),
            List("World.Own", own.Select(static member => member.Name)), List("World.Friends", friends[place.ID].Select(static friend => friend.Name)),
            List("World.Foes", foes[place.ID].Select(Perils.NameKind)),
        ];
        TellAll(string.Join('\n', told.Where(static line => line != "")));
        Container["GoBtn"].Caption = Texts.GetText(NameDeparture(place));
        Container["GoBtn"].Allow(WhyNotGo(place, path));

        static string List(string textID, IEnumerable<string> names)
        {
            string[] all = [.. names.Distinct()];
            string told = string.Join('、', all.Take(MostNames));
            return all.Length == 0 ? "" : Texts.FormatTextID(textID, all.Length > MostNames ? Texts.FormatTextID("World.Many", told, all.Length) : told);
        }

        static void Stand(RectNode note, bool isRight)
        {
            float aside = Math.Abs(note.Position.X), side = isRight ? 1 : 0;
            note.AnchorMin = new(side, 0);
            note.AnchorMax = new(side, 0);
            note.Pivot = new(side, 0);
            note.Position = new(isRight ? -aside : aside, note.Position.Y);
        }
    }

    /// <summary>All of it can be read, and none of it is too small.</summary>
    void TellAll(string words)
    {
        var route = Container["Route"].Label;
        route.Text = words;
        route.Size = RouteSize;
        if (route.PreferredHeight > RouteFoot - RouteTop)
            route.Size = LongRouteSize;
        bool isLong = route.PreferredHeight > RouteFoot - RouteTop + MostGrowth;
        Container["Desc"].Active = Container["Line"].Active = !isLong;
        float top = isLong ? LongRouteTop : RouteTop, height = Math.Max(route.PreferredHeight, RouteFoot - top);
        route.Rect.Position = route.Rect.Position with { Y = -top };
        route.Rect.Height = height;
        Chosen.Height = NoteHeight + top + height - RouteFoot;
    }

    static string NoRoad => Crimes.IsInPrison ? "World.Locked" : "World.NoRoad";

    static bool CanWalk(MapInfo place, List<string> path) => Map.CanTravelTo(place.ID) || path.Count > 1;

    /// <summary>Over which places one gets there, what it costs or how long it takes, and whether a boat is nearer.</summary>
    static string TellRoute(MapInfo place, List<string> path)
    {
        string over = string.Join('、', path.Skip(1).SkipLast(1).Select(id => Map.GetMapInfo(id)!.GetName()));
        bool isPastHome = path.IndexOf(Map.GameData.HomeMapID) > 0 && place.ID != Map.GameData.HomeMapID;
        string route = path.Count == 0 ? Texts.GetText(NoRoad)
            : path.Count == 1 ? Texts.GetText("World.YouAreHere")
            : over == "" ? Texts.GetText("World.Next")
            : Texts.FormatTextID(isPastHome ? "World.PastHome" : "World.Over", over);
        if (Map.GetFare(place.ID) is { } fare)
            return route + Texts.FormatTextID(fare == 0 ? "World.FreeRide" : Map.IsCoachBoat ? "World.BoatFare" : "World.Fare", Items.GetMoneyText(fare));
        if (CanWalk(place, path))
            route += RoadView.TellWay(place.ID);
        return Map.CanRideTo(place.ID) ? route : route + TellShortcut(place, path.Count == 0 ? "World.Boat" : "World.BoatIsNearer");
    }

    /// <summary>To which no road leads from here.</summary>
    public static string TellWayOver(MapInfo place) => Texts.GetText(NoRoad) + TellShortcut(place, "World.Boat");

    static string TellShortcut(MapInfo place, string key) =>
        Map.FindShortcut(place.ID) is var (quay, ferry) ? TellFerry(key, quay.GetName(), ferry) : "";

    /// <summary>Who goes where, and for how much.</summary>
    public static string TellFerry(string key, string who, FerryInfo ferry) => Texts.FormatTextID(key, who, Map.GetMapInfo(ferry.LocationID)!.GetName(),
        ferry.Cost == 0 ? Texts.GetText("World.BoatFree") : Items.GetMoneyText(ferry.Cost));

    /// <summary>What the button says.</summary>
    static string NameDeparture(MapInfo place) => Map.GetFare(place.ID) is not null ? Map.IsCoachBoat ? "Deed.Ship" : "World.Ride"
        : Map.CanTravelTo(place.ID) ? "World.SetOut"
        : Map.IsHeadingFor(place.ID, place.StartRegionID) ? "World.Stop"
        : "World.Walk";

    static string? WhyNotGo(MapInfo place, List<string> path) => Map.GetFare(place.ID) is not null ? null
        : CanWalk(place, path) ? Map.WhyNotWalk(place.ID)
        : path.Count == 0 ? NoRoad
        : "World.YouAreHere";

    void Look()
    {
        if (chosen is not { } place)
            return;
        Close();
        string? found = FindSpots(place).FirstOrDefault()?.ID ?? FindPeople(place).FirstOrDefault()?.RegionID;
        UI.Open(Panel.SmallMap, found is null ? new(place.ID) : new(place.ID, found, SearchInput.Text));
    }

    void Go()
    {
        if (chosen is not { } place)
            return;
        if (Map.GetFare(place.ID) is { } fare)
        {
            UI.Confirm(fare == 0
                ? Texts.FormatTextID("World.AskFree", place.GetName())
                : Texts.FormatTextID(Map.IsCoachBoat ? "Boat.Ask" : "Coach.Ask", Items.GetMoneyText(fare), place.GetName()),
                () =>
                {
                    if (Map.TakeCoach(place.ID))
                        Close();
                });
            return;
        }
        Close();
        if (Map.CanTravelTo(place.ID))
            Map.TravelTo(place.ID);
        else
            Map.GoTo(place.ID, place.StartRegionID);
    }
}
