using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The place where a story happens, in the light of the hour: at the left the leader and who is with him, at the right the others of whom it tells.</summary>
public sealed class StoryScene : Component, IPanelPart
{
    /// <summary>So much larger than in a street; the ground between the feet, and how much of a picture lies below it.</summary>
    const float FigureSize = 300 / 184f, Feet = 762, Below = 24, Middle = 960;

    /// <summary>Whoever speaks takes half a step forward.</summary>
    const float Step = 20, StepSeconds = .2f;

    /// <summary>Where the leader stands and who is with him, where the others, and what light falls on them; none is that of the hour.</summary>
    readonly record struct Setting(float[] Own, float[] Others, uint Light = 0, string Pose = "stand");

    static readonly Setting plain = new([850, 690, 530], [1180, 1350, 1510]);

    /// <summary>For stories with a picture of their own.</summary>
    static readonly Dictionary<string, Setting> settings = new()
    {
        ["black-water"] = new([770, 620, 480], [1290, 1440, 1600], 0xFFB9A9A4, "sit"),
        ["shadows"] = new([350, 210, 90], [1560, 1700, 1830], 0xFFFFF0DC),
        ["lanterns"] = new([420, 560, 310], [1380, 1520, 1640], 0xFFC6BEDC),
        ["tide"] = new([560, 430, 310], [1400, 1540, 1670], 0xFFB6B2D2),
        ["stars"] = new([1520, 1670, 1800], [280, 420, 140], 0xFFAEB8E2),
    };

    Image Ground = null!, House = null!;
    ItemList People = null!;
    readonly List<string> told = [];
    string speaker = "";
    Setting setting = plain;

    /// <summary>Nobody has been told of yet.</summary>
    /// <param name="story">Some have a picture of their own.</param>
    public void Begin(string? story)
    {
        var map = MapModel.Instance;
        string picture = "scene_" + story;
        bool hasPicture = Pictures.Source?.Find(picture) is not null;
        Ground.ChangeTo(hasPicture ? picture : PanelMap.Land);
        setting = settings.GetValueOrDefault(story ?? "", plain);
        House.ChangeTo(hasPicture ? "" : story?.StartsWith("gate-", StringComparison.Ordinal) == true ? "front_gate" + RegionLook.Light
            : map.GetCurRegionInfo() is { } region ? RegionLook.GetFront(map.CurMapID, region.ID) : "");
        told.Clear();
        People.Init();
    }

    /// <summary>Who has been there stays.</summary>
    public void Bring(IEnumerable<string> speakers)
    {
        told.RemoveAll(static id => Find(id) is null);
        told.AddRange(speakers.Distinct().Where(id => id != QuestMessageData.Leader && !told.Contains(id) && Find(id) is { IsJoinedSchool: false }).ToList());
        var near = MapModel.Instance.IsTraveling ? MapModel.Instance.Party
            : CharacterModel.Instance.GetPlayerChrIDList().Select(CharacterModel.Instance.GetChrByID).OfType<Character>().Where(static member => member is { IsLeader: true } or { IsInSchool: true, IsSleeping: false });
        var party = near.OrderByDescending(static member => member.IsLeader);
        var all = party.Zip(setting.Own, static (who, x) => (ID: who.IsLeader ? QuestMessageData.Leader : "", who, x))
            .Concat(told.Zip(setting.Others, static (id, x) => (ID: id, who: Find(id)!, x)));
        People.Show(all, (cell, one) =>
        {
            var (id, who, x) = one;
            cell.Node.Name = id;
            var figure = cell.Image!;
            figure.ShowFigure(CharacterImageItem.FigureOf(who, id == QuestMessageData.Leader ? setting.Pose : "stand", looksRight: x < Middle), FigureSize);
            figure.Color = setting.Light > 0 ? new SKColor(setting.Light) : RegionLook.Tint;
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
