using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>Everybody is grown, and is seen to be: whoever stands as near as his neighbour looks him in the eye.</summary>
public sealed class EyeLevelTests : IDisposable
{
    /// <summary>Shares of somebody's height: half a head, and how far to his side and before him a neighbour stands at most.</summary>
    const float HalfHead = 15.5f / PersonPictures.Tall, Aside = .95f, Before = .3f;

    readonly WholeGame game = new();

    public EyeLevelTests()
    {
        WholeGame.Found();
        Pictures.Source = new Paintings();
    }

    public void Dispose()
    {
        Pictures.Source = null;
        game.Dispose();
    }

    [Fact]
    public void InEveryPlace()
    {
        const int count = 9;
        var scene = PanelTemplates.CreatePart<RegionScene>(Stage.Root);
        scene.Init();
        var people = new List<MapEntityData>();
        Entities.CreateEntityData("town-0", count, people);
        foreach (var one in people)
            Entities.SetFollower(one.ID, true);
        var faults = new List<string>();
        foreach (var place in Map.GetAllMapInfos().Values)
            foreach (var region in place.RegionDataDict.Values)
            {
                scene.Enter(place.ID, region);
                faults.AddRange(FindShorter(scene.Node).Concat(FindSmall(scene.Node)).Select(fault => $"{place.ID} {region.ID}: {fault}"));
            }
        Assert.Empty(faults);
    }

    /// <summary>Also at festivals, and where something is asked.</summary>
    [Fact]
    public void InEveryStory()
    {
        var scene = UI.Open(Panel.QuestMessage)!.Node.GetBelow<StoryScene>()!;
        var faults = new List<string>();
        foreach (var lines in Lines)
        {
            scene.Begin(lines);
            scene.Bring(lines);
            string? seen = lines.Texts.Count > 0 ? lines.Texts.Peek().Seen : null;
            // Where a crowd is painted far away, whoever is there is as small as they are.
            var small = RegionLook.GetScene(TriggerModel.Unscoped(lines.ID)) is null ? FindSmall(scene.Node) : [];
            faults.AddRange(FindShorter(scene.Node).Concat(small).Select(fault => $"{lines.ID} {seen}: {fault}"));
        }
        Assert.Empty(faults);
    }

    static IEnumerable<QuestMessageData> Lines => Triggers.GetAllTriggers().Where(static trigger => trigger.Seen is not null)
        .SelectMany(static trigger => trigger.Seen!.Split('\n'), static (trigger, seen) => Tell(trigger.ID, new("", "", seen)))
        .Concat(
            from quest in Quests.QuestInfos.Values
            from stage in quest.QuestStageMap
            from line in stage.Value.MessageList
            where line.Seen is not null
            select Tell(quest.ID, new(line.EntityID, "", line.Seen)));

    static QuestMessageData Tell(string id, StoryLine line)
    {
        var lines = new QuestMessageData { ID = id };
        lines.Texts.Enqueue(line);
        return lines;
    }

    static IEnumerable<string> FindShorter(Node scene)
    {
        var standing = (
            from node in Seen(scene)
            let name = node.Get<Image>()?.Sprite ?? ""
            where name.StartsWith("figure_", StringComparison.Ordinal)
            let size = Pictures.Find(name)!.Value
            where size.Stands
            let box = ((RectNode)node).CanvasBox
            select (Pose: name.Split('_')[1], Box: box, Tall: (size.Height - size.Eyes.Y) * box.Height / size.Height)).ToList();
        return from one in standing
            from other in standing
            let size = other.Box.Height
            let nearer = (one.Box.Bottom - other.Box.Bottom) / size
            where MathF.Abs(one.Box.MidX - other.Box.MidX) < size * Aside && nearer is > -.02f and < Before && other.Tall - one.Tall > size * HalfHead
            select $"{one.Pose} at {one.Box.MidX:0} is {other.Tall - one.Tall:0} shorter than {other.Pose} at {other.Box.MidX:0}";
    }

    /// <summary>However far behind he stands, in the last row, on stairs or in the sea: a child would be no smaller beside the nearest of them.</summary>
    static IEnumerable<string> FindSmall(Node scene)
    {
        const float child = .65f;
        var people = (
            from node in Seen(scene)
            where node.Parent?.Name == "People"
            let name = node.Get<Image>()?.Sprite ?? ""
            where name.StartsWith("figure_", StringComparison.Ordinal)
            select (Pose: name.Split('_')[1], Size: ((RectNode)node).CanvasBox.Height / Pictures.Find(name)!.Value.Height)).ToList();
        float largest = people.Select(static one => one.Size).DefaultIfEmpty().Max();
        return people.Where(one => one.Size < largest * child).Select(one => $"{one.Pose} has {one.Size / largest:P0} of the size of the nearest");
    }

    static IEnumerable<Node> Seen(Node node) => node.Active ? node.Children.ToArray().SelectMany(Seen).Append(node) : [];
}
