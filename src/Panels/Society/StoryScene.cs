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

    /// <summary>Everybody who is at home.</summary>
    static readonly float[] yard = [800, 640, 1110, 1260, 1400], guests = [1540, 1660];

    /// <summary>For stories with a picture of their own.</summary>
    static readonly Dictionary<string, Setting> settings = new()
    {
        ["newgame0"] = new([850, 710, 570, 430, 290], plain.Others),
        ["black-water"] = new([770, 620, 480], [1290, 1440, 1600], 0xFFB9A9A4, "sit"),
        ["shadows"] = new([350, 210, 90], [1560, 1700, 1830], 0xFFFFF0DC),
        ["lanterns"] = new([420, 560, 310], [1380, 1520, 1640], 0xFFC6BEDC),
        ["tide"] = new([560, 430, 310], [1400, 1540, 1670], 0xFFB6B2D2),
        ["stars"] = new([1520, 1670, 1800], [280, 420, 140], 0xFFAEB8E2),
        ["keeper-night"] = new([750, 610, 470], [1150, 1300, 1450], 0xFFC2C4DE),
        ["ask-first-bowl"] = new(yard, guests, 0xFFF4DCCC, "bowl"),
        ["pot-lid"] = new(yard, guests, 0xFFC2C2E0, "bowl"),
        ["dinner"] = new(yard, guests, 0xFFC2C2E0, "bowl"),
        ["new-year"] = new(yard, guests, 0xFFFFEEE0),
        [Wedding.Hall] = new([880, 1040], [1340, 590], 0xFFFFEEDC),
        [Wedding.Night] = new([], []),
    };

    /// <summary>Where a couple bows to each other.</summary>
    static readonly float[] bowing = [815, 1105];

    Image Ground = null!, House = null!;
    ItemList People = null!;
    FallingWeather Falling = null!;
    readonly List<string> told = [];
    ContestStage? contest;
    string speaker = "";
    string? picture;
    Setting setting = plain;

    bool IsWedding => picture == "scene_" + Wedding.Hall;

    /// <summary>The leader first, and who of his stands by him.</summary>
    IEnumerable<Character> Own => IsWedding ? Wedding.Couple
        : (MapModel.Instance.IsTraveling ? MapModel.Instance.Party
            : CharacterModel.Instance.GetPlayerChrIDList().Select(CharacterModel.Instance.GetChrByID).OfType<Character>().Where(static member => member is { IsLeader: true } or { IsInSchool: true, IsSleeping: false }))
        .OrderByDescending(static member => member.IsLeader).Take(setting.Own.Length);

    /// <summary>What was to be seen beside a line is over.</summary>
    public event Action? TurnsPage;

    /// <summary>Nobody has been told of yet.</summary>
    /// <param name="story">Some have a picture of their own.</param>
    public void Begin(string? story)
    {
        var map = MapModel.Instance;
        picture = RegionLook.GetScene(story);
        Ground.ChangeTo(picture ?? PanelMap.Land);
        setting = settings.GetValueOrDefault(story ?? "", plain);
        House.ChangeTo(picture is not null ? "" : story?.StartsWith("gate-", StringComparison.Ordinal) == true ? "front_gate" + RegionLook.Light
            : map.GetCurRegionInfo() is { } region ? RegionLook.GetFront(map.CurMapID, region.ID) : "");
        Falling.Weather = picture is null ? RegionLook.Sky : default;
        told.Clear();
        People.Init();
        AudioManager.Instance.PlayForStory(story);
        if (story == MartialCompeteModel.Story)
            SetStage();
        else if (contest is not null)
            contest.Node.Active = false;
    }

    /// <summary>Who has been there stays, as long as the picture does.</summary>
    public void Bring(QuestMessageData lines)
    {
        string? story = TriggerModel.Unscoped(lines.ID);
        if (RegionLook.GetScene(story) != picture)
            Begin(story);
        told.RemoveAll(static id => Find(id) is null);
        foreach (string id in lines.Others.Concat(lines.Texts.Select(static line => line.EntityID)))
            if (!told.Contains(id) && Find(id) is { } who && !Own.Contains(who))
                told.Add(id);
        Arrange();
    }

    void Arrange()
    {
        bool bow = speaker == QuestMessageData.Couple;
        var own = Own.Zip(bow ? bowing : setting.Own, (who, x) => (ID: who.IsLeader ? QuestMessageData.Leader : "", x, Look: IsWedding ? CharacterImageItem.InRed(who, bow ? "bow" : "stand", looksRight: x < Middle)
            : CharacterImageItem.FigureOf(who, who.IsLeader ? setting.Pose : "stand", looksRight: x < Middle)));
        // Who drinks to the couple steps up, and who has done so makes room.
        var others = (IsWedding ? Enumerable.Reverse(told) : told)
            .Zip(setting.Others, (id, x) => (id, x, CharacterImageItem.FigureOf(Find(id)!, IsWedding && !Wedding.IsHost(id) ? "drink" : "stand", looksRight: x < Middle)));
        People.Show(own.Concat(others), (cell, one) =>
        {
            var (id, x, look) = one;
            cell.Node.Name = id;
            cell.Image!.ShowFigure(look, FigureSize);
            cell.Image!.Color = setting.Light > 0 ? new SKColor(setting.Light) : RegionLook.Tint;
            ((RectNode)cell.Node).Position = new(x, -Feet - Below);
        });
    }

    void SetStage()
    {
        if (contest is null)
        {
            contest = PanelTemplates.CreatePart<ContestStage>(Node);
            contest.Decided += () => TurnsPage?.Invoke();
        }
        contest.Node.Active = true;
        contest.Begin();
    }

    public void Speak(string id)
    {
        bool rises = speaker == QuestMessageData.Couple;
        if (contest is { Node.Active: true })
            contest.Follow(id);
        Move(speaker, 0);
        speaker = id;
        if (rises || id == QuestMessageData.Couple)
            Arrange();
        Move(speaker, Step);
    }

    void Move(string id, float forward)
    {
        for (int i = 0; i < People.Count; i++)
            if (id != "" && People.GetItemInList(i) is RectNode figure && figure.Name == id)
                figure.Move(new Vector2(figure.Position.X, -Feet - Below - forward), StepSeconds).Play();
    }

    static Character? Find(string id) => MapEntityModel.Instance.GetEntityData(id)?.GetTarget<Character>();
}
