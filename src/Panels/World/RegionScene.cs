using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// A region as one sees it who stands there. Few people stand large in one row, many small in several; whom the player knows
/// or may want stands in front.
/// </summary>
public sealed class RegionScene : Component, IPanelPart
{
    /// <summary>The middle of each signpost by direction; opposite ones add up to 7.</summary>
    static readonly Vector2[] posts = [new(590, 240), new(960, 218), new(1330, 240), new(496, 344), new(1424, 344), new(500, 728), new(742, 734), new(968, 728)];

    /// <summary>Degrees against the clock from upwards.</summary>
    static readonly float[] arrows = [45, 0, -45, 90, -90, 135, 180, -135];

    /// <summary>Up to so many people: rows, and how tall somebody is.</summary>
    static readonly (int Most, int Rows, float Height)[] crowds = [(4, 1, 216), (7, 1, 190), (14, 2, 166), (24, 2, 138), (33, 3, 124), (Most, 4, 112)];

    /// <summary>What people do who have nothing to do.</summary>
    static readonly string[] poses = ["stand", "talk", "stand", "salute", "carry", "stand", "back", "point"];

    const int Most = 40, MostNamed = 14, PerRow = 14;
    const float Left = 440, Right = 1480, Back = 532, Front = 664, Single = 626, Tall = 184, Letter = 26, BubbleRow = 34, BubbleEdge = 36, BubbleAbove = 6, PostRoom = 66, ArrowRoom = 24;

    static readonly SKColor own = new(0xFF1F6B6B), cinnabar = new(0xFFA93A28), moonlight = new(0xFFB9C0E2), duskLight = new(0xFFF0DCCB);

    ItemList Far = null!, Near = null!, People = null!;
    Image House = null!;
    RectNode Bubble = null!;
    Label Words = null!;
    readonly List<MapEntityData> standing = [];

    public Action<int>? Walked { get; set; }
    public Action<MapEntityData>? Picked { get; set; }

    public void Init()
    {
        Far.Init();
        Near.Init();
        People.Init();
    }

    /// <summary>The region where the party is, or will be in a moment.</summary>
    public void Show(string mapID, RegionInfo region)
    {
        House.ChangeTo(RegionLook.GetFront(mapID, region.ID));
        var exits = Enumerable.Range(0, posts.Length).Select(region.GetPassableExitInfo).OfType<ExitInfo>().ToLookup(exit => exit.Direction < 3);
        Far.Show(exits[true], ShowWay);
        Near.Show(exits[false], ShowWay);
        Gather(region);
        int place = 0;
        People.Show(standing, (cell, entity) => ShowPerson(cell, entity, place++));
    }

    /// <summary>False if he isn't to be seen.</summary>
    public bool Say(string entityID, string text)
    {
        int speaker = standing.FindIndex(entity => entity.ID == entityID);
        if (speaker < 0)
            return false;
        var spot = (RectNode)People.GetItemInList(speaker)!;
        Words.Text = text;
        int rows = (text.Length + PerRow - 1) / PerRow;
        Bubble.Size = new(Math.Min(text.Length, PerRow) * Letter + BubbleEdge, rows * BubbleRow + BubbleEdge / 2);
        float aside = Bubble.Width / 2;
        Bubble.Position = new(Math.Clamp(spot.Position.X, Left + aside, Right - aside), spot.Position.Y + spot.Height + BubbleAbove);
        return Bubble.Active = true;
    }

    public void Hush() => Bubble.Active = false;

    /// <summary>Nobody sees it yet.</summary>
    public void PaintAhead()
    {
        Paint(Node);

        static void Paint(Node node)
        {
            node.Get<Image>()?.PaintAhead();
            foreach (var child in node.Children)
                if (child.Active)
                    Paint(child);
        }
    }

    void ShowWay(TransformContainer cell, ExitInfo exit)
    {
        string name = MapModel.Instance.GetMapInfo(exit.LocationID)?.GetRegionName(exit.RegionID) ?? "";
        if (exit.LocationID != MapModel.Instance.CurMapID)
            name = MapModel.Instance.GetMapInfo(exit.LocationID)?.GetName() ?? name;
        bool east = exit.Direction is 2 or 4 or 7;
        var post = (RectNode)cell.Node;
        (post.Position, post.Size) = (new(posts[exit.Direction].X, -posts[exit.Direction].Y), new(name.Length * Letter + PostRoom, post.Height));
        var text = cell["Text"]!;
        text.Text!.Text = name;
        ((RectNode)text.Node).Fill(east ? 0 : Letter, 0, east ? Letter : 0, 0);
        var arrow = (RectNode)cell["Arrow"]!.Node;
        (arrow.AnchorMin, arrow.AnchorMax) = (new(0, .5f), new(0, .5f));
        (arrow.Position, arrow.Rotation) = (new(east ? post.Width - ArrowRoom : ArrowRoom, 0), arrows[exit.Direction]);
        cell.SetButtonOnClick(() => Walked?.Invoke(exit.Direction));
    }

    /// <summary>Strangers first, then whom one may want, then the party.</summary>
    void Gather(RegionInfo region)
    {
        var land = MapEntityModel.Instance;
        standing.Clear();
        foreach (string id in region.EntityIDList)
            if (land.GetEntityData(id) is CharacterEntity { State: not (EntityState.Hide or EntityState.Dead) } entity && !IsOwn(entity))
                standing.Add(entity);
        foreach (int id in MapModel.Instance.DispatchedChrIDList)
            if (land.GetEntityByChrID(id) is { } member)
                standing.Add(member);
        foreach (string id in land.Followers)
            if (land.GetEntityData(id) is CharacterEntity follower)
                standing.Add(follower);
        standing.Sort((a, b) => Rank(a) != Rank(b) ? Rank(a) - Rank(b) : land.SortEntityList(a.ID, b.ID));
        if (standing.Count > Most)
            standing.RemoveRange(0, standing.Count - Most);

        static int Rank(MapEntityData entity) => IsOwn(entity) ? 2 : MarkOf(entity) != "" ? 1 : 0;
    }

    static bool IsOwn(MapEntityData entity) => MapModel.Instance.DispatchedChrIDList.Contains(entity.TargetID) || MapEntityModel.Instance.IsFollower(entity.ID);

    /// <summary>The seal over somebody's head, without "icon_".</summary>
    public static string MarkOf(MapEntityData entity) => entity is not CharacterEntity person ? ""
        : person.ActiveAttack ? "mark_enemy"
        : ShopModel.Instance.GetShopInfo(person.InfoID) is not null ? "mark_shop"
        : "";

    void ShowPerson(TransformContainer cell, MapEntityData entity, int place)
    {
        int count = standing.Count;
        var (_, rows, height) = crowds.First(crowd => count <= crowd.Most);
        int inRow = (count + rows - 1) / rows, row = place / inRow, here = Math.Min(inRow, count - row * inRow);
        float gap = Math.Min((Right - Left) / Math.Max(1, inRow - .4f), height * 1.25f), back = rows > 2 ? Back - 22 : Back, sway = MathF.Sin(place * 2.4f);
        float x = (Left + Right) / 2 + (place % inRow - (here - 1) / 2f + (rows == 1 ? 0 : row % 2 * .5f - .25f) + sway * .06f) * gap,
            y = sway * 7 + (rows == 1 ? Single : back + (Front - back) * row / (rows - 1f));
        height *= 1 + .05f * row;

        var spot = (RectNode)cell.Node;
        (spot.Position, spot.Size) = (new(x, -y), new(height * .5f, height));
        var person = entity.GetTarget<Character>()!;
        var figure = cell["Figure"]!.Image!;
        figure.ShowFigure(person, PoseOf(entity, person), height / Tall);
        figure.Color = RegionLook.Light switch { "_night" => moonlight, "_dusk" => duskLight, _ => SKColors.White };
        figure.Rect.Position = new(0, -height * .08f);
        string mark = MarkOf(entity);
        cell["Mark"]!.Image!.Sprite = mark == "" ? "" : "icon_" + mark;
        var name = cell["Name"]!.Text!;
        bool isOwn = IsOwn(entity), isChosen = entity == MapModel.Instance.InteractingEntity;
        cell["Ring"]!.Active = isChosen;
        (name.Text, name.Color) = (count <= MostNamed || mark != "" || isOwn || isChosen ? person.GetGroupOrName() : "", isChosen ? cinnabar : isOwn ? own : Label.Ink);
        cell.SetButtonOnClick(() => Picked?.Invoke(entity));
    }

    static string PoseOf(MapEntityData entity, Character person) => entity.CheckState(EntityState.Comatose) ? "sick"
        : person.Work is { Dispatch: not (DispatchType.None or DispatchType.Travel) } work ? Poses.Of(work.Dispatch)
        : poses[person.ID % poses.Length];
}
