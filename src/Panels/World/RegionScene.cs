using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// A region as one sees it who stands there: its house, the ways out, and everybody who is there.
/// </summary>
public sealed partial class RegionScene : Component, IPanelPart
{
    const float AboutSeconds = 9;
    const float StillSeconds = 2, Gust = .8f, FastGust = .35f;
    static readonly int[] gusts = [0, 1, 1, 0, 2, 2];
    static readonly string[] gustEndings = ["", "_gust-1", "_gust-2"];

    /// <summary>Behind the name of a house by night: its lamps are as small as people.</summary>
    const string Crowded = "_crowded";

    const float Load = 110;

    /// <summary>Beside people so tall.</summary>
    static readonly Vector2 campfire = new(340, 230);
    const float BesideCampfire = 176;

    const float BesideSign = 6;

    /// <summary>The writing on the stone with the name of a place, from its middle and from where the last ones have their feet.</summary>
    const float StoneHalf = 18, StoneAbove = 172, StoneFoot = 109;

    Image House = null!, Fire = null!, Blaze = null!;
    Button Door = null!;
    RegionThings Things = null!;
    readonly List<SKRect> signs = [], above = [];
    readonly Behind behind = new();
    readonly CrowdNames names = new();
    RegionInfo region = null!;
    bool hasLamps;
    string front = "";

    /// <summary>The same while the air stands still, and in a light wind.</summary>
    string[] blown = [];

    /// <summary>What would seem to grow out of those who were there when the party came. Nothing vanishes while one looks.</summary>
    HashSet<SKRect> missing = [];
    double entered;
    int about;

    /// <summary>Where people stand.</summary>
    public Floor Floor { get; private set; }

    public Action<int>? Walked { get; set; }
    public Action<MapEntityData>? Picked { get; set; }
    public Action? Entered { get; set; }

    public Group Group { get; private set; } = null!;

    public void Init()
    {
        Group = Node.GetOrAdd<Group>();
        Beyond.Init();
        Far.Init();
        Aside.Init();
        Near.Init();
        Things.Init(thing => Picked?.Invoke(thing));
        Door.Click.Set(() => Entered?.Invoke());
    }

    /// <summary>The region where the party is, or will be in a moment: everybody who is there stands there.</summary>
    public void Enter(string mapID, RegionInfo region)
    {
        Hush();
        while (leaving.Count > 0)
            PutAway(leaving[^1]);
        // Whoever is still there when the party comes back at once stands where he stood.
        if (crowd.Place != mapID + region.ID)
            while (standing.Count > 0)
                PutAway(standing[^1]);
        foreach (var person in standing)
            person.Stay();
        attention.Begin();
        met = null;
        about = (int)(Clock.Now / AboutSeconds);
        entered = Clock.Now;
        Show(mapID, region, isSeen: false);
    }

    /// <summary>Who has come since walks in, who has gone walks out.</summary>
    public void Show(string mapID, RegionInfo region, bool isSeen = true)
    {
        this.region = region;
        string before = front;
        front = RegionLook.GetFront(mapID, region.ID);
        Door.Node.Active = PanelMap.FindDoor(mapID, region.ID) is not null;
        var house = House.Rect.CanvasBox;
        house.Offset(-Rect.CanvasBox.Left, -Rect.CanvasBox.Top);
        string ground = RegionLook.GetGround(mapID, region);
        Floor = Floor.On(ground, front, house);
        hasLamps = RegionLook.HasLamps(front);
        Fire.Node.Active = Map.IsNapping && !Crimes.IsInPrison && !hasLamps && Time.Weather != Weather.Rainy && Map.IsPlayerPosition(mapID, region.ID);
        Blaze.Node.Active = front != "" && Map.StateOf(mapID, region.ID) == PlaceState.Ablaze;
        Blaze.Node.Get<Blaze>()!.Seize(front);
        ShowWays(mapID);
        Things.Show(region, Floor);
        FindSigns();
        var land = (Engine.Stage.Size - Backdrop.Size) / 2 - new Vector2(0, Floor.SceneTop);
        behind.Look(front, house, ground, SKRect.Create(land.X, land.Y, Backdrop.Size.X, Backdrop.Size.Y));
        bool shelters = RegionLook.SkyOver(region) == Weather.Rainy || hasLamps;
        var pastimes = Pastime.In(mapID, region);
        string place = mapID + region.ID;
        if (!crowd.Suits(place, Floor, pastimes, shelters))
            crowd = new(Floor, place, signs, behind, pastimes, shelters);
        Gather();
        bool hasChanged = FindPainted(mapID, house);
        ShowPeople(isSeen);
        if (!isSeen)
            missing = front == "" ? [] : Loose.Find(front, (thing, _) =>
                IsWorn(Loose.Place(thing, house, Pictures.Find(front)!.Value.Width)) && !painted.Values.Any(one => one.InPicture == thing));
        if (!isSeen || front != before || hasChanged)
            ShowHouse();
        if (Fire.Node.Active && Leader is { } leader)
            LayFire(leader);
    }

    void ShowHouse()
    {
        string picture = front + (hasLamps && crowd.IsFull ? Crowded : "");
        blown = [.. gustEndings.Select(gust => Pictures.Without(picture + gust, [.. missing.Union(deserted)]))];
        House.ChangeTo(blown[0]);
    }

    /// <summary>At the feet of whoever lies beside him.</summary>
    void LayFire(RegionPerson leader)
    {
        Fire.Rect.Size = Vector2.Round(campfire * Math.Min(1, leader.Height / BesideCampfire));
        Fire.Rect.Position = new(MathF.Round(leader.Spot.Feet.X - leader.Height / 2), Fire.Rect.Height - MathF.Round(leader.Spot.Feet.Y));
    }

    /// <summary>What nobody may hide: signposts, things, and the stone with the name of the place.</summary>
    void FindSigns()
    {
        signs.Clear();
        above.Clear();
        var scene = Rect.CanvasBox;
        foreach (var side in (ReadOnlySpan<Node>)[Far.Node, Aside.Node, Near.Node, Things.Node])
            foreach (var node in side.Children)
                if (node.Active)
                {
                    var box = ((RectNode)node).CanvasBox;
                    box.Offset(-scene.Left, -scene.Top);
                    signs.Add(box);
                    box.Inflate(BesideSign, 0);
                    if (side != Far.Node && side != Aside.Node)
                        above.Add(box);
                }
        if (Floor.Stone > 0)
            signs.Add(new(Floor.Stone - StoneHalf, Floor.Top - StoneAbove, Floor.Stone + StoneHalf, Floor.Top - StoneFoot));
    }

    /// <summary>Somebody has it behind his head. There is nothing odd about what is larger than anybody could carry.</summary>
    bool IsWorn(SKRect thing) => thing.Width < Load && standing.Exists(person => crowd.Wears(person, thing));

    protected override void OnUpdate()
    {
        if (speaker is not null)
            PlaceBubble(speaker);
        // When all is painted that the party sees at once, cloth and smoke begin to move.
        if (front != "" && Clock.Now - entered > StillSeconds)
            House.ChangeTo(blown[gusts[(int)(Clock.Now / (Time.Weather == Weather.Windy ? FastGust : Gust)) % gusts.Length]]);
        int moment = (int)(Clock.Now / AboutSeconds);
        if (moment == about)
            return;
        about = moment;
        // Now and then somebody who has time goes to others.
        if (Time.Running && standing.Count > 2 && standing[moment * 7 % standing.Count] is { IsAtLeisure: true } person
            && crowd.Join(person, standing) is { } spot)
        {
            person.WalkTo(spot);
            ShowThings();
        }
    }

    /// <summary>
    /// Whoever is further down at this moment is drawn before the others, also on his way; before them all who has something for the player, and
    /// before these whom he looks for.
    /// </summary>
    protected override void OnLateUpdate()
    {
        var sought = standing.Find(static person => person.HasPointer) ?? standing.Find(static person => person.IsChosen);
        for (int i = 1; i < People.Children.Length; i++)
        {
            int place = i;
            while (place > 0 && HeightOf(place - 1) < HeightOf(i))
                place--;
            People.Children[i].Index = place;
        }
        var scene = Rect.CanvasBox;
        names.Arrange(standing, leaving, above, sought, EventSystem.Point - new Vector2(scene.Left, scene.Top),
            UI.IsOpen(Panel.EntityDetail) ? Floor : null);

        float HeightOf(int i)
        {
            var node = (RectNode)People.Children[i];
            return node == sought?.Node ? float.MinValue : node.Position.Y - (node.Get<RegionPerson>() is { IsAsker: true } ? Rect.Height : 0);
        }
    }

    /// <summary>Nobody sees it yet.</summary>
    public void PaintAhead()
    {
        Paint(Node);
        foreach (var person in standing)
            if (person.IsOwn)
                person.PaintWalk();

        static void Paint(Node node)
        {
            node.Get<Image>()?.PaintAhead();
            foreach (var child in node.Children)
                if (child.Active)
                    Paint(child);
        }
    }
}
