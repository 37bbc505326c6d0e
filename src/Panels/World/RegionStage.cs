using System.Numerics;

namespace Songfeng.Panels;

/// <summary>
/// Shows the region where the party stands. When it goes on, the scene slides away against the direction, and the next one
/// comes in behind it. What can be seen one step further is painted ahead.
/// </summary>
public sealed class RegionStage : Component
{
    const float SaySeconds = 5;

    RegionScene now = null!, other = null!, ahead = null!;
    Vector2 way;
    float slid = 1, silent;

    /// <summary>Neighbours that nobody has looked at yet.</summary>
    readonly Queue<(string MapID, RegionInfo Region)> next = new();

    /// <summary>Called with the direction of a signpost, with whoever was clicked, and when the house was.</summary>
    public void Init(Action<int> walked, Action<MapEntityData> picked, Action entered)
    {
        now = Make();
        other = Make();
        ahead = Make();

        RegionScene Make()
        {
            var scene = PanelTemplates.CreatePart<RegionScene>(Node);
            scene.Init();
            scene.Walked = walked;
            scene.Picked = picked;
            scene.Entered = entered;
            scene.Node.Active = false;
            return scene;
        }
    }

    /// <summary>False while somebody still looks at what stands where the party is now. Scripts wait for him, and so does whoever sees nothing yet.</summary>
    public bool IsReady => TimeSlice.IsEndless || !now.Node.Active || Map.GetCurRegionInfo() is not { } here || IsKnown(Map.CurMapID, here);

    static bool IsKnown(string mapID, RegionInfo region) =>
        Behind.IsKnown(RegionLook.GetFront(mapID, region.ID), RegionLook.GetGround(mapID, region));

    /// <param name="direction">Where the party went; -1 if it just is there.</param>
    public void Enter(int direction)
    {
        (now, other) = (other, now);
        now.Node.Active = true;
        other.Node.Active = direction >= 0;
        slid = direction >= 0 ? 0 : 1;
        if (direction >= 0)
        {
            var step = Map.GameData.DirectionArray[direction];
            way = new Vector2(step.X, step.Y) * ((RectNode)Node.Parent!).Size;
        }
        if (Map.GetCurRegionInfo() is { } here)
            now.Enter(Map.CurMapID, here);
        if (direction >= 0)
            now.Bring(other, direction, way);
        Slide();
        next.Clear();
        foreach (var exit in Map.GetCurRegionInfo()?.ExitInfoList ?? [])
            if (Map.GetRegionInfo(exit.LocationID, exit.RegionID) is { } region)
                next.Enqueue((exit.LocationID, region));
    }

    /// <summary>Somebody came or went, or an exit opened.</summary>
    public void ShowNow() => ShowNow(isSeen: true);

    void ShowNow(bool isSeen)
    {
        if (Map.GetCurRegionInfo() is { } region)
            now.Show(Map.CurMapID, region, isSeen);
    }

    /// <summary>In a window of another shape the floor lies elsewhere, and nobody walks through signposts to get there.</summary>
    void PlaceAnew() => ShowNow(isSeen: false);

    /// <summary>It stands over his head for a moment.</summary>
    public void Say(string entityID, string text)
    {
        if (now.Say(entityID, text))
            silent = SaySeconds;
    }

    /// <summary>He is seen among the others while the player points at him elsewhere.</summary>
    public void Point(MapEntityData entity, bool on) => now.Point(entity, on);

    /// <summary>The land alone is left.</summary>
    public void Clear() => now.Node.Active = other.Node.Active = false;

    protected override void OnEnable() => Engine.Stage.Resized += PlaceAnew;

    protected override void OnDisable() => Engine.Stage.Resized -= PlaceAnew;

    protected override void OnUpdate()
    {
        if (silent > 0 && (silent -= Clock.UnscaledDelta) <= 0)
            now.Hush();
        if (slid < 1)
        {
            slid = Math.Min(1, slid + Clock.UnscaledDelta / MapModel.StepSeconds);
            Slide();
            other.Node.Active = slid < 1;
        }
        // One in a frame, when nothing moves.
        else if (Pictures.Open == 0 && next.TryPeek(out var neighbor) && IsKnown(neighbor.MapID, neighbor.Region))
        {
            next.Dequeue();
            ahead.Enter(neighbor.MapID, neighbor.Region);
            ahead.PaintAhead();
            Pictures.Get(RegionLook.GetGround(neighbor.MapID, neighbor.Region), Backdrop.Size.X, Backdrop.Size.Y);
            if (neighbor.MapID != Map.CurMapID)
                Pictures.Get(RegionLook.GetRoad((Map.CurMapID, Map.CurRegionID), (neighbor.MapID, neighbor.Region.ID)), Backdrop.Size.X, Backdrop.Size.Y);
            if (next.Count == 0)
                PanelLocation.PaintAhead();
        }
    }

    void Slide()
    {
        float left = (1 - slid) * (1 - slid);
        var offset = Engine.Stage.Snap(way * left);
        now.Rect.Position = offset;
        now.Follow(left);
        other.Rect.Position = offset - Engine.Stage.Snap(way);
        // What is left behind doesn't lie around below the notes.
        (now.Group.Alpha, other.Group.Alpha) = (1, left);
    }
}
