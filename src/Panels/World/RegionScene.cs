using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// A region as one sees it who stands there: its house, the ways out, and everybody who is there.
/// </summary>
public sealed partial class RegionScene : Component, IPanelPart
{
    /// <summary>The middle of each signpost by direction; opposite ones add up to 7. Those to the south are so far before the first row.</summary>
    static readonly Vector2[] posts = [new(590, 240), new(960, 218), new(1330, 240), new(496, 344), new(1424, 344), new(500, 80), new(742, 84), new(968, 80)];

    /// <summary>The foot of what lies behind each far signpost, by direction.</summary>
    static readonly Vector2[] beyond = [new(560, 430), new(960, 380), new(1360, 430), new(440, 500), new(1480, 500)];

    /// <summary>Degrees against the clock from upwards.</summary>
    static readonly float[] arrows = [45, 0, -45, 90, -90, 135, 180, -135];

    /// <summary>Where people come from and go to, by direction: at the ends of the last row, or from so far before the first.</summary>
    static readonly float[] gates = [610, 960, 1310, 400, 1520, 500, 742, 968];

    const int West = 3, SouthWest = 5;

    /// <summary>Whoever has just come is seen when he stands there.</summary>
    const float ArrivalSeconds = .8f;
    const float AboutSeconds = 9;

    /// <summary>One in so many may look for another place by himself.</summary>
    const int Few = 4;

    const float StillSeconds = 2, Gust = .8f, FastGust = .35f;
    static readonly int[] gusts = [0, 1, 1, 0, 2, 2];
    static readonly string[] gustEndings = ["", "_gust-1", "_gust-2"];

    /// <summary>Behind the name of a house by night: its lamps are as small as people.</summary>
    const string Crowded = "_crowded";

    const float Load = 110;

    /// <summary>Beside people so tall.</summary>
    static readonly Vector2 campfire = new(340, 230);
    const float BesideCampfire = 176;

    const float PostRoom = 66, ArrowRoom = 24, PartyApart = 46, FromSouth = 158, BesideSign = 6;

    /// <summary>The writing on the stone with the name of a place, from its middle and from where the last ones have their feet.</summary>
    const float StoneHalf = 18, StoneAbove = 172, StoneFoot = 109;

    /// <summary>What the lists at both sides leave free.</summary>
    const float Left = 410, Right = 1510;

    /// <summary>Somebody or something has more to tell.</summary>
    public const string AskerMark = "mark_quest";

    ItemList Beyond = null!, Far = null!, Aside = null!, Near = null!;
    Image House = null!, Fire = null!, Blaze = null!;
    Button Door = null!;
    RectNode People = null!;
    RegionThings Things = null!;
    readonly List<MapEntityData> here = [];

    /// <summary>The seals of all who are here.</summary>
    readonly Dictionary<MapEntityData, string> marks = [];
    readonly List<RegionPerson> standing = [], leaving = [];
    readonly Stack<RegionPerson> free = [];
    readonly List<RegionPerson> coming = [];
    readonly List<SKRect> signs = [], above = [];
    readonly Behind behind = new();
    readonly List<Image> things = [];
    readonly CrowdNames names = new();
    readonly Attention attention = new();
    RegionInfo region = null!;
    Crowd crowd = new(default, "", [], new(), [], isSheltered: false);
    int wayOut;
    bool hasLamps;
    RegionPerson? met;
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
        // Next door something may be built, or come down.
        ShowNeighbors(mapID, region);
        Door.Node.Active = PanelMap.FindDoor(mapID, region.ID) is not null;
        var house = House.Rect.CanvasBox;
        house.Offset(-Rect.CanvasBox.Left, -Rect.CanvasBox.Top);
        string ground = RegionLook.GetGround(mapID, region);
        Floor = Floor.On(ground, front, house);
        hasLamps = RegionLook.HasLamps(front);
        Fire.Node.Active = Map.IsNapping && !Crimes.IsInPrison && !hasLamps && Time.Weather != Weather.Rainy && Map.IsPlayerPosition(mapID, region.ID);
        Blaze.Node.Active = Map.StateOf(mapID, region.ID) == PlaceState.Ablaze;
        wayOut = Map.GetDirectionOut(mapID, region);
        var exits = Enumerable.Range(0, posts.Length).Select(region.GetPassableExitInfo).OfType<ExitInfo>()
            .ToLookup(exit => exit.Direction < West ? Far : exit.Direction < SouthWest ? Aside : Near);
        foreach (var side in (ReadOnlySpan<ItemList>)[Far, Aside, Near])
            side.Show(exits[side], ShowWay);
        Things.Show(region, Floor);
        FindSigns();
        behind.Look(front, house, ground, SKRect.Create((Engine.Stage.Size.X - Backdrop.Size.X) / 2, (Engine.Stage.Size.Y - Backdrop.Size.Y) / 2,
            Backdrop.Size.X, Backdrop.Size.Y));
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
        {
            string picture = front + (hasLamps && crowd.IsFull ? Crowded : "");
            blown = [.. gustEndings.Select(gust => Pictures.Without(picture + gust, [.. missing.Union(deserted)]))];
            House.ChangeTo(blown[0]);
        }
        // At the feet of whoever lies beside the leader.
        if (Fire.Node.Active && Leader is { } leader)
        {
            Fire.Rect.Size = Vector2.Round(campfire * Math.Min(1, leader.Height / BesideCampfire));
            Fire.Rect.Position = new(MathF.Round(leader.Spot.Feet.X - leader.Height / 2), Fire.Rect.Height - MathF.Round(leader.Spot.Feet.Y));
        }
    }

    RegionPerson? Leader => standing.Find(static person => person.Entity.TargetID == Models.People.LeaderChrID);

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

    void ShowNeighbors(string mapID, RegionInfo region) =>
        Beyond.Show(region.ExitInfoList.Where(exit => exit.Direction < beyond.Length && exit.IsActive(Map.MapFlags)), (cell, exit) =>
        {
            cell.Image.ChangeTo(RegionLook.GetNeighbor(mapID, region, exit));
            cell["Smoke"].Active = cell.Image.Sprite != "" && Map.StateOf(exit.LocationID, exit.RegionID) == PlaceState.Ablaze;
            cell.Rect.Position = beyond[exit.Direction] with { Y = -beyond[exit.Direction].Y };
        });

    /// <summary>The party comes from where it stood in the other scene.</summary>
    /// <param name="way">How far this one slides, y upwards.</param>
    public void Bring(RegionScene before, int direction, Vector2 way)
    {
        int arriving = 0;
        var gate = GateTo(gates.Length - 1 - direction);
        foreach (var person in standing)
            if (IsOwn(person.Entity) && before.standing.Find(other => other.Entity == person.Entity) is { } same)
            {
                var aside = new Vector2((arriving % 2 == 0 ? arriving : -arriving - 1) / 2 * PartyApart, arriving % 3 * 9);
                person.ComeAlong(same.At, gate with { Feet = gate.Feet + aside }, new(way.X, -way.Y));
                arriving++;
                before.PutAway(same);
            }
        if (Leader is { } leader)
            attention.Draw(leader, ArrivalSeconds, isArrival: true);
    }

    /// <summary>Also who leaves as soon as he has come.</summary>
    /// <param name="ahead">How much of its way the scene has before it, 1 to 0.</param>
    public void Follow(float ahead)
    {
        foreach (var person in standing)
            person.Follow(ahead);
        foreach (var person in leaving)
            person.Follow(ahead);
    }

    /// <summary>In the list of who is here the player points at him.</summary>
    public void Point(MapEntityData entity, bool on) => standing.Find(person => person.Entity == entity)?.Point(on);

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

    /// <summary>The leader goes to whoever the player has clicked, and back afterwards.</summary>
    void Meet()
    {
        var chosen = standing.Find(static person => person.IsChosen);
        if (chosen == met)
            return;
        met?.Part();
        met = chosen;
        if (Leader is not { } leader)
            return;
        leader.Part();
        if (met is { IsOwn: false, IsAwake: true } && leader.IsAwake && crowd.Meet(met, leader, standing) is var (host, guest))
        {
            met.Meet(leader, host);
            leader.Meet(met, guest);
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

    void ShowWay(Part cell, ExitInfo exit)
    {
        string name = NameWay(exit);
        bool east = exit.Direction is 2 or 4 or 7;
        var post = cell.Rect;
        float wide = name.Length * Letter + PostRoom;
        var at = posts[exit.Direction];
        post.Position = new(Math.Clamp(at.X, Left + wide / 2, Right - wide / 2), -at.Y - (exit.Direction < SouthWest ? 0 : Floor.Foot));
        post.Size = new(wide, post.Height);
        var text = cell["Text"];
        text.Text = name;
        text.Rect.Fill(east ? 0 : Letter, 0, east ? Letter : 0, 0);
        var arrow = cell["Arrow"].Rect;
        (arrow.AnchorMin, arrow.AnchorMax) = (new(0, .5f), new(0, .5f));
        arrow.Position = new(east ? post.Width - ArrowRoom : ArrowRoom, 0);
        arrow.Rotation = arrows[exit.Points ?? exit.Direction];
        cell["Lamp"].Active = exit.Direction == wayOut;
        cell.SetButtonOnClick(() => Walked?.Invoke(exit.Direction));
    }

    /// <summary>
    /// Another location by its name, unless one only gets to a corner of it. Of a room in a maze that nobody has been to, one knows what is
    /// heard and seen from here.
    /// </summary>
    static string NameWay(ExitInfo exit)
    {
        if (exit.LocationID != Map.CurMapID && !Map.IsApart(exit.LocationID, exit.RegionID))
            return Map.GetMapInfo(exit.LocationID)?.GetName() ?? "";
        if (exit.LocationID != Map.CurMapID || Map.DungeonDoor is null || Map.IsRegionExplored(exit.LocationID, exit.RegionID))
            return Map.GetMapInfo(exit.LocationID)?.GetRegionName(exit.RegionID) ?? "";
        var there = Map.GetRegionInfo(exit.LocationID, exit.RegionID)?.GetEntities().ToList() ?? [];
        return Texts.GetText(there.Exists(static entity => entity is CharacterEntity) ? "Dungeon.Noise" : there.Count > 0 ? "Dungeon.Gleam" : "Dungeon.Dark");
    }

    /// <summary>The party first, then who has something for it, whom the leader loves, whom one may want, and strangers. Who sleeps is in his house.</summary>
    void Gather()
    {
        here.Clear();
        foreach (var one in region.GetEntities())
            if (one is CharacterEntity { State: not (EntityState.Hide or EntityState.Dead) } entity
                && !IsOwn(entity)
                && !Conduct.IsAbed(entity))
                here.Add(entity);
        foreach (int id in Map.DispatchedChrIDList)
            if (Entities.GetEntityByChrID(id) is { } member && !Conduct.IsAbed(member))
                here.Add(member);
        foreach (string id in Entities.Followers)
            if (Entities.GetEntityData(id) is CharacterEntity follower && !Conduct.IsAbed(follower))
                here.Add(follower);
        marks.Clear();
        foreach (var entity in here)
            marks[entity] = MarkOf(entity);
        here.Sort((a, b) => Rank(a) != Rank(b) ? Rank(a) - Rank(b) : Entities.SortEntityList(a.ID, b.ID));
        if (here.Count > Crowd.Most)
            here.RemoveRange(Crowd.Most, here.Count - Crowd.Most);

        int Rank(MapEntityData entity) => IsOwn(entity) ? 0
            : marks[entity] == AskerMark ? 1
            : Ties.FindSocialData(Models.People.LeaderChrID)?.Loves(entity.TargetID) == true ? 2
            : marks[entity] != "" ? 3 : 4;
    }

    void ShowPeople(bool isSeen)
    {
        foreach (var gone in standing.Where(person => !here.Contains(person.Entity)).ToList())
            if (isSeen)
                SendAway(gone);
            else
                PutAway(gone);
        coming.Clear();
        for (int i = 0; i < here.Count; i++)
        {
            var entity = here[i];
            var person = standing.Find(other => other.Entity == entity);
            // Whoever comes back before he is out of sight turns round.
            var returning = person is null ? leaving.Find(other => other.Entity == entity) : null;
            if (person is null)
            {
                standing.Add(person = returning ?? Take());
                leaving.Remove(person);
                person.GiveUpPlace();
                if (returning is null)
                    coming.Add(person);
            }
            string mark = marks[entity];
            bool isOwn = IsOwn(entity);
            person.Show(entity, region, mark == "" ? "" : "icon_" + mark, isOwn,
                isNamed: here.Count <= Crowd.MostNamed || mark != "" || isOwn || entity.GetTarget<Character>() is { IsJoinedSchool: true },
                hasLamps || Fire.Node.Active);
            if (painted.TryGetValue(entity, out var animal))
                person.BeIn(animal.Here);
            else if (person.IsPainted)
                person.GiveUpPlace();
        }
        int walking = here.Count - painted.Count;
        int cramped = standing.Count(static person => person.IsCramped);
        // Nobody grows while others are still on their way out; and when practice begins, all take up their positions.
        if ((crowd.Fits(walking) || leaving.Count > 0 && crowd.Has(walking)) && cramped * Few <= standing.Count)
        {
            foreach (var person in standing)
                if (person.IsCramped)
                    person.GiveUpPlace();
            foreach (var person in standing)
                if (!person.IsPainted && (person.Spot == default || crowd.IsInTheWay(person)))
                    Stand(person, crowd.Find(person, standing));
        }
        else
        {
            var walkers = standing.FindAll(static person => !person.IsPainted);
            foreach (var person in walkers)
                person.GiveUpPlace();
            // Whoever was talking meets again from there.
            met = null;
            walkers.Sort((a, b) => here.IndexOf(a.Entity) - here.IndexOf(b.Entity));
            crowd.Arrange(walkers, Stand);
        }
        // Nobody lies on another.
        foreach (var person in standing)
            if (person.Lies && standing.Exists(other => other != person && other.Lies && person.LiesOn(other)))
                person.SitUp();
        ShowThings();
        if (isSeen)
            Meet();

        void Stand(RegionPerson person, Crowd.Spot spot)
        {
            if (!isSeen)
                person.StandOn(spot);
            else
                person.WalkTo(spot, coming.Contains(person) ? GateNear(spot.Feet, person.Entity.LocationID, person.Entity.RegionID) : null);
        }
    }

    /// <summary>What people have between them stands there as long as they do.</summary>
    void ShowThings()
    {
        int shown = 0;
        foreach (var person in standing)
            if (person.Circle is { Pastime: { Thing: { } thing } pastime, Thing: var spot } circle && circle.People[0] == person)
            {
                if (shown == things.Count)
                    things.Add(new RectNode("Between", People).PlaceAt(0, 0, 0, 0).Add(new Image()));
                var image = things[shown++];
                image.Node.Active = true;
                image.Color = pastime.Glows ? SKColors.White : RegionLook.Tint;
                image.ShowFigure(thing, spot.Height / PersonPictures.Tall);
                image.Rect.Pivot = new(.5f, 0);
                image.Rect.Position = new(spot.Feet.X, -spot.Feet.Y);
            }
        for (int i = shown; i < things.Count; i++)
            things[i].Node.Active = false;
    }

    /// <summary>By the way to where he is now, or by the nearest one, also if he leaves the world. Who fell is just gone.</summary>
    void SendAway(RegionPerson person)
    {
        if (speaker == person)
            Hush();
        if (!person.Entity.WalksOff && (person.Entity.State == EntityState.Dead || person.Entity.GetTarget<Character>() is null))
            PutAway(person);
        else
        {
            standing.Remove(person);
            leaving.Add(person);
            person.Leave(GateNear(person.At, person.Entity.LocationID, person.Entity.RegionID));
        }
    }

    Crowd.Spot GateNear(Vector2 place, string mapID, string regionID)
    {
        var nearest = GateTo(gates.Length - 2);
        float least = float.MaxValue;
        foreach (var exit in region.ExitInfoList)
        {
            var gate = GateTo(exit.Direction);
            float far = exit.LocationID == mapID && exit.RegionID == regionID ? 0 : Vector2.Distance(gate.Feet, place);
            if (far < least)
            {
                least = far;
                nearest = gate;
            }
        }
        return nearest;
    }

    Crowd.Spot GateTo(int direction)
    {
        float y = direction < SouthWest ? Floor.Top : Floor.Foot + FromSouth;
        return new(new(gates[direction], y), crowd.HeightAt(y));
    }

    RegionPerson Take()
    {
        if (!free.TryPop(out var person))
        {
            person = PanelTemplates.CreatePart<RegionPerson>(People);
            person.Init(entity => Picked?.Invoke(entity), LetGo, attention);
        }
        person.Node.Active = true;
        return person;
    }

    /// <summary>He is out of sight. When he was the last, there is more room for those who stay.</summary>
    void LetGo(RegionPerson person)
    {
        PutAway(person);
        if (leaving.Count == 0)
            ShowPeople(isSeen: true);
    }

    void PutAway(RegionPerson person)
    {
        standing.Remove(person);
        leaving.Remove(person);
        person.GiveUpPlace();
        person.Node.Active = false;
        free.Push(person);
    }

    static bool IsOwn(MapEntityData entity) => Map.DispatchedChrIDList.Contains(entity.TargetID) || Entities.IsFollower(entity.ID);

    /// <summary>The seal over somebody's head or beside a thing in the list, without "icon_".</summary>
    public static string MarkOf(MapEntityData entity) => entity is CharacterEntity { IsHostile: true } ? "mark_enemy"
        : MapEntityModel.HasBusiness(entity) ? AskerMark
        : entity is not CharacterEntity person ? ""
        : Shops.GetShopInfo(person.InfoID) is not null ? "mark_shop"
        : person.Character is { IsJoinedSchool: true, IsHungry: true } ? "state_hungry"
        : "";
}
