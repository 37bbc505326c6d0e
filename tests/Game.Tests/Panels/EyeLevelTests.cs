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
                faults.AddRange(FindShorter(scene.Node).Select(fault => $"{place.ID} {region.ID}: {fault}"));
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
            faults.AddRange(FindShorter(scene.Node).Select(fault => $"{lines.ID} {seen}: {fault}"));
        }
        Assert.Empty(faults);
    }

    static IEnumerable<QuestMessageData> Lines => Triggers.GetAllTriggers().Where(static trigger => trigger.Seen is not null)
        .Select(static trigger => new QuestMessageData { ID = trigger.ID, Trigger = trigger.ID })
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

    static IEnumerable<Node> Seen(Node node) => node.Active ? node.Children.ToArray().SelectMany(Seen).Append(node) : [];
}
