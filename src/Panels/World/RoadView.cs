namespace Songfeng.Panels;

/// <summary>
/// The party on foot between two places, until it is there: what it has left falls behind, and what it walks to comes nearer.
/// A click anywhere, and it is there.
/// </summary>
public sealed class RoadView : Component, IPanelPart
{
    /// <summary>On a way of so many minutes one wants to eat.</summary>
    const int HungryAfter = 240;

    const float Tall = 250, Apart = 166, Feet = 640, Sway = 18, Middle = Stage.Middle, StrideSeconds = .24f, FadeSeconds = .25f;

    /// <summary>So far the land moves past the party, and the party over the screen. At both ends it has the houses beside it.</summary>
    const float Passed = 900, Gone = 240, Beside = 300;

    Button Hurry = null!;
    Image Land = null!, Behind = null!, Ahead = null!;
    ItemList Party = null!;
    FallingWeather Falling = null!;
    Label Where = null!;
    Group group = null!;
    Tween? fading;

    /// <summary>Each who walks, with one foot forward and with the other.</summary>
    readonly List<(RectNode Place, Image Figure, string Left, string Right)> walkers = [];

    float walked;
    string light = "";
    bool looksRight, isLeaving;

    public void Init()
    {
        group = Node.GetOrAdd<Group>();
        Party.Init();
        Hurry.Click.Set(static () => Map.HurryOn());
    }

    /// <summary>How long the party is on its way to this location, and past whom; nothing if it only has to step out.</summary>
    public static string TellWay(string mapID) => Map.CanRideTo(mapID) ? Texts.GetText("World.OnHorse")
        : Map.CountMinutesTo(mapID) == 0 ? ""
        : Texts.FormatTextID("World.OnFoot", TellLength(mapID)) + Perils.TellOnTheWay(mapID) + TellHunger(mapID);

    /// <summary>At home it is asked what to pack. Elsewhere whoever has nothing left reads where he stands that he could buy something.</summary>
    static string TellHunger(string mapID)
    {
        bool isFedThere = mapID == Map.GameData.HomeMapID || Map.IsCookedIn(mapID);
        if (!Map.IsTraveling || KitchenModel.CountPackedMeals() > 0 || isFedThere && Map.CountMinutesTo(mapID) < HungryAfter)
            return "";
        string shops = Map.GetCurLocation() is { } here
            ? string.Join('、', Shops.FindSellers(KitchenModel.IsFood, here, now: true).Where(static seller => seller.IsAlwaysThere)
                .Select(static seller => seller.Place).Distinct().Take(2))
            : "";
        return shops == "" ? Texts.GetText("World.NoMeals") : Texts.FormatTextID("World.BuyMeals", shops);
    }

    /// <summary>As one says it: in double hours and halves of them.</summary>
    public static string TellLength(string mapID)
    {
        int halves = Map.CountMinutesTo(mapID) / MapModel.RoadMinutes;
        return Texts.FormatLine("World.Hours", halves == 1 ? 0 : halves % 2 + 1, Texts.GetChineseAmount(halves / 2));
    }

    /// <summary>From where it was last to where it is said to be.</summary>
    public void Walk()
    {
        var (last, next) = (Map.LastPosition, Map.GetCurLocation()!);
        looksRight = next.PosX > Map.GetMapInfo(last.MapID)!.PosX;
        Where.Text = Texts.FormatTextID("Road.To", next.GetName());
        Look();
        walked = 0;
        isLeaving = false;
        // The next road may begin before the last one has faded.
        fading?.Kill();
        group.BlocksPointer = true;
        group.Alpha = 1;
        Node.Active = true;
        Stride();
    }

    /// <summary>At this hour, and in this weather: a road is long.</summary>
    void Look()
    {
        light = RegionLook.Light;
        var (last, next) = (Map.LastPosition, Map.GetCurLocation()!);
        Land.Sprite = RegionLook.GetRoad(last, (next.ID, Map.CurRegionID));
        Behind.Sprite = FindFront(last.MapID, last.RegionID);
        Ahead.Sprite = FindFront(next.ID, Map.CurRegionID);
        Falling.Weather = Time.Weather;
        walkers.Clear();
        var followers = Entities.Followers.Select(static id => Entities.GetEntityData(id)?.GetTarget<Character>()).OfType<Character>();
        Party.Show(Map.Walkers.Concat(followers), (cell, one) =>
        {
            var figure = cell["Figure"].Image;
            figure.Color = PersonPictures.TintOf(one, RegionLook.Tint);
            walkers.Add((cell.Rect, figure, StrideOf(one, "walk"), StrideOf(one, "step")));
        });

        string StrideOf(Character one, string half)
        {
            string pose = Conduct.Walk(Conduct.Hold(one, Map.GetCurRegionInfo()), half);
            return PersonPictures.FigureOf(one, pose + Conduct.Cover(pose, Map.GetCurRegionInfo()), looksRight);
        }
    }

    /// <summary>Wherever at home the leader was, or will be, the road begins and ends at the gate.</summary>
    static string FindFront(string mapID, string regionID) =>
        mapID == Map.GameData.HomeMapID ? RegionLook.GetGate() : RegionLook.GetFacade(mapID, regionID);

    protected override void OnUpdate()
    {
        if (isLeaving)
            return;
        if (light != RegionLook.Light)
            Look();
        walked += Clock.UnscaledDelta;
        Stride();
        if (Map.IsOnRoad)
            return;
        isLeaving = true;
        group.BlocksPointer = false;
        fading = group.Fade(0, FadeSeconds).OnCompleted(() => Node.Active = false);
    }

    /// <summary>The leader goes first. Nobody keeps step with the one before him.</summary>
    void Stride()
    {
        float part = Math.Min(1, walked / MapModel.RoadSeconds), first = Gone * (part - .5f) + (walkers.Count - 1) / 2f * Apart;
        Put(Behind.Rect, -Beside - Passed * part, Behind.Rect.Position.Y);
        Put(Ahead.Rect, Beside + Passed * (1 - part), Ahead.Rect.Position.Y);
        for (int i = 0; i < walkers.Count; i++)
        {
            var (place, figure, left, right) = walkers[i];
            figure.ShowFigure((int)(walked / StrideSeconds + i * .5f) % 2 == 0 ? left : right, Tall / PersonPictures.Tall);
            Put(place, first - i * Apart, -(Feet + i % 2 * Sway));
        }

        void Put(RectNode node, float forward, float y) => node.Position = Engine.Stage.Snap(new(Middle + (looksRight ? forward : -forward), y));
    }
}
