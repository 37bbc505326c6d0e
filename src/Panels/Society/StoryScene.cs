using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The place where a story happens, in the light of the hour: at the left the leader and who is with him, at the right the others of whom it tells.</summary>
public sealed class StoryScene : Component, IPanelPart
{
    /// <summary>So much larger than in a street; the ground between the feet, and how much of a picture lies below it.</summary>
    const float FigureSize = 300 / 184f, Feet = 762, Below = 24;

    /// <summary>Whoever speaks takes half a step forward.</summary>
    const float Step = 20, StepSeconds = .2f;

    static readonly float[] own = [850, 690, 530], others = [1180, 1350, 1510];

    Image Ground = null!, House = null!;
    ItemList People = null!;
    readonly List<string> told = [];
    string speaker = "";

    /// <summary>Nobody has been told of yet.</summary>
    /// <param name="story">Some have a picture of their own.</param>
    public void Begin(string? story)
    {
        var map = MapModel.Instance;
        string own = "scene_" + story;
        bool hasPicture = Pictures.Source?.Find(own) is not null;
        Ground.ChangeTo(hasPicture ? own : PanelMap.Land);
        House.ChangeTo(!hasPicture && map.GetCurRegionInfo() is { } region ? RegionLook.GetFront(map.CurMapID, region.ID) : "");
        told.Clear();
        People.Init();
    }

    /// <summary>Who has been there stays.</summary>
    public void Bring(IEnumerable<string> speakers)
    {
        told.RemoveAll(static id => Find(id) is null);
        told.AddRange(speakers.Distinct().Where(id => id != QuestMessageData.Leader && !told.Contains(id) && Find(id) is { IsJoinedSchool: false }).ToList());
        var party = MapModel.Instance.DispatchedChrIDList.Select(CharacterModel.Instance.GetChrByID).OfType<Character>().OrderByDescending(static member => member.IsLeader);
        var all = party.Zip(own, static (who, x) => (ID: who.IsLeader ? QuestMessageData.Leader : "", who, x))
            .Concat(told.Zip(others, static (id, x) => (ID: id, who: Find(id)!, x)));
        People.Show(all, static (cell, one) =>
        {
            var (id, who, x) = one;
            cell.Node.Name = id;
            var figure = cell.Image!;
            figure.ShowFigure(CharacterImageItem.FigureOf(who, "stand", looksRight: x < others[0]), FigureSize);
            figure.Color = RegionLook.Tint;
            ((RectNode)cell.Node).Position = new(x, -Feet - Below);
        });
    }

    public void Speak(string id)
    {
        Move(speaker, 0);
        Move(speaker = id, Step);
    }

    void Move(string id, float forward)
    {
        for (int i = 0; i < People.Count; i++)
            if (id != "" && People.GetItemInList(i) is RectNode figure && figure.Name == id)
                figure.Move(new Vector2(figure.Position.X, -Feet - Below - forward), StepSeconds).Play();
    }

    static Character? Find(string id) => MapEntityModel.Instance.GetEntityData(id)?.GetTarget<Character>();
}
