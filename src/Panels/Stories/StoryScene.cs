using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The place where a story happens, in the light of the hour: at the left the leader and who is with him, at the right
/// the others of whom it tells.
/// </summary>
public sealed class StoryScene : Component, IPanelPart
{
    /// <summary>So much larger than in a street, and the ground between the feet: seen from near, and where a picture has room for many.</summary>
    const float Close = 366 / 184f, Feet = 842, Apart = 300 / 184f, FeetApart = 762;

    /// <summary>How much of a figure's picture lies below its feet.</summary>
    const float UnderFeet = 14;

    const float Middle = 960;

    /// <summary>Whoever speaks takes half a step forward.</summary>
    const float Step = 20, StepSeconds = .2f;

    /// <summary>So long after a line people breathe; whoever has left the game alone finds it at rest.</summary>
    const float BreathingSeconds = 30;

    /// <summary>Where the leader stands and who is with him, where the others, and what light falls on them; none is that of the hour.</summary>
    /// <param name="Mood">An ending of their poses: how all of them look.</param>
    readonly record struct Setting(float[] Own, float[] Others, uint Light = 0, string? Pose = null, string Mood = "");

    /// <summary>Nobody frowns at a feast.</summary>
    const string Glad = "-glad";

    static readonly Setting plain = new([850, 670, 490], [1180, 1360, 1540, 1700, 1840]);

    /// <summary>Those of the school stand around what there is to see, if nobody else is there.</summary>
    static readonly float[] among = [850, 1180, 670, 1360, 490];

    /// <summary>So much nearer than others stands whom the leader loves.</summary>
    const float Together = 140;

    /// <summary>Animals and things stand between the two, then at their sides; so large is a thing, and so much nearer it stands.</summary>
    const float Between = 1015, Shoulder = 150, ThingsApart = 150, ThingSize = 104, Nearer = 14, Slim = 100, Edge = 60;

    /// <summary>So much farther away they stand where the sheet may grow by three answers, and at most where it grows higher: behind it are walls.</summary>
    const float Farther = 44, Farthest = 130;

    /// <summary>Everybody who is at home.</summary>
    static readonly float[] yard = [800, 640, 1110, 1260, 1400], guests = [1540, 1660];

    /// <summary>For stories with a picture of their own.</summary>
    static readonly Dictionary<string, Setting> settings = new()
    {
        ["newgame0"] = new([870, 700, 530, 360, 190], plain.Others),
        ["black-water"] = new([770, 620, 480], [1290, 1440, 1600], 0xFFB9A9A4, "sit"),
        ["shadows"] = new([350, 210, 90], [1560, 1700, 1830], 0xFFFFF0DC),
        ["lanterns"] = new([420, 560, 310], [1380, 1520, 1640], 0xFFC6BEDC, Mood: Glad),
        ["tide"] = new([560, 430, 310], [1400, 1540, 1670], 0xFFB6B2D2, Mood: Glad),
        ["stars"] = new([1110, 1250, 1390], [1540, 1680, 1810], 0xFFAEB8E2),
        ["keeper-night"] = new([750, 610, 470], [1150, 1300, 1450], 0xFFC2C4DE),
        ["ask-first-bowl"] = new(yard, guests, 0xFFF4DCCC, "bowl", Glad),
        ["pot-lid"] = new(yard, guests, 0xFFC2C2E0, "bowl"),
        ["dinner"] = new(yard, [940, .. guests], 0xFFC2C2E0, "bowl", Glad), // for the sixth stool a place is free in the middle
        ["last-dinner"] = new([850, 670, 490, 1360, 310, 1540, 130], [1180], Mood: Glad), // as many as the picture holds beside the pot
        ["new-year"] = new(yard, guests, 0xFFFFEEE0, Mood: Glad),
        ["ten-years"] = new(yard, guests, 0xFFFFFFFF, Mood: Glad),
        [Wedding.Hall] = new([880, 1040], [1262, 660], 0xFFFFEEDC, Mood: Glad),
        [Wedding.Night] = new([], []),
    };

    /// <summary>Where a couple bows to each other.</summary>
    static readonly float[] bowing = [815, 1105];

    Image Ground = null!, House = null!, Likeness = null!;
    RectNode Place = null!;
    ItemList Figures = null!, Portraits = null!;
    FallingWeather Falling = null!;
    readonly List<string> told = [];

    /// <summary>Those of the school of whom the lines tell: they stand beside the leader.</summary>
    readonly HashSet<int> concerned = [];
    ContestStage? contest;
    string speaker = "";
    string? picture, wanted;
    int asker;
    float farther, breathing;
    bool isAtGate;
    Seen? seen;
    Setting setting = plain;

    bool IsWedding => picture == "scene_" + Wedding.Hall;

    bool IsOnTheWay => Map.IsTraveling && !isAtGate;

    /// <summary>The leader first, and who of his stands by him.</summary>
    IEnumerable<Character> Own => IsWedding ? Wedding.Couple
        : (IsOnTheWay ? Entities.GetCompany().Select(People.GetChrByID).OfType<Character>()
            : People.GetPlayerChrIDList()
                .Select(People.GetChrByID)
                .OfType<Character>()
                .Where(member => member.IsLeader && !Map.IsTraveling
                    || member is { IsInSchool: true, IsBedridden: false } && (!member.IsSleeping || seen?.IsForAll == true)))
        .Where(member => member.ID != asker)
        .OrderByDescending(static member => member.IsLeader).ThenByDescending(member => concerned.Contains(member.ID))
        .ThenByDescending(static member => Entities.IsMate(member.ID))
        .Take(Math.Min(Places.Length, seen?.Most ?? int.MaxValue));

    /// <summary>Where it happens if its author says nothing else. What is told of the gate is seen there, wherever the leader is.</summary>
    (string MapID, RegionInfo? Region) Spot => isAtGate ? (Map.GameData.HomeMapID, RegionLook.Gate) : (Map.CurMapID, Map.GetCurRegionInfo());

    SKColor Tint => seen?.Tint ?? RegionLook.TintOf(RegionLook.LightIn(Spot.Region));

    /// <summary>Whom the author wants to be there, as far as they can be.</summary>
    IEnumerable<(string ID, string Pose)> Invited => (seen?.People ?? [])
        .Where(static one => Seen.IsStranger(one.ID) || Find(one.ID) is { IsInSchool: false })
        .Select(one => (one.ID, one.Pose ?? (Find(one.ID) is { } who ? PoseOf(one.ID, who) : "stand")));

    /// <summary>The ground between the feet, from the upper edge.</summary>
    float Line => picture is not null ? -FeetApart : farther - Feet;

    float FigureSize => picture is not null ? Apart : Close;

    float Below => UnderFeet * FigureSize;

    float[] Places => seen is not null && setting.Own == plain.Own && told.Count == 0 && !Invited.Any() ? among
        : IsOnTheWay && Entities.HasMate && setting.Own.Length > 0 ? [.. setting.Own, FindPlaceBeside(setting.Own)]
        : setting.Own;

    /// <summary>For a companion: at the outer end of the row, or at its inner one where the picture ends.</summary>
    static float FindPlaceBeside(float[] row)
    {
        var (outer, inner, step) = row[0] < Middle ? (row.Min(), row.Max(), -Shoulder) : (row.Max(), row.Min(), Shoulder);
        return outer + step is > Edge and < Middle * 2 - Edge and var x ? x : inner - step;
    }

    /// <summary>What was to be seen beside a line is over.</summary>
    public event Action? TurnsPage;

    /// <summary>Nobody has been told of yet.</summary>
    /// <param name="lines">Some stories have a picture of their own, of others their author has said what is seen.</param>
    public void Begin(QuestMessageData? lines)
    {
        Begin(TriggerModel.Unscoped(lines?.ID), GetWanted(lines));
        // Where a choice is coming, nobody has to step back for it.
        if (lines is not null && Quests.GetOptions(lines).Count > 0)
            farther = Farthest;
    }

    /// <summary>Only what an author says is seen, without a story.</summary>
    public void Show(string seen)
    {
        Begin(null, seen);
        Arrange();
    }

    void Begin(string? story, string? wanted)
    {
        this.wanted = wanted;
        isAtGate = story?.StartsWith("gate-", StringComparison.Ordinal) == true;
        var (mapID, region) = Spot;
        seen = wanted is null ? null : new(wanted, story);
        picture = GetPicture(story);
        Ground.ChangeTo(picture ?? seen?.Ground ?? (region is null ? "" : RegionLook.GetGround(mapID, region)));
        setting = settings.GetValueOrDefault(story ?? "", plain);
        // Who feasts elsewhere feasts all the same.
        if (seen?.IsElsewhere == true && RegionLook.GetScene(story) is not null)
            setting = plain with { Mood = setting.Mood };
        farther = Farther;
        House.ChangeTo(picture is not null ? "" : seen?.House ?? (region is null ? "" : RegionLook.GetFront(mapID, region.ID)));
        Falling.Weather = picture is null ? seen?.Sky ?? RegionLook.SkyOver(region) : default;
        told.Clear();
        Figures.Init();
        Likeness.Node.Active = seen?.HasLikeness == true;
        Likeness.Sprite = CharacterImageItem.GetPicture(People.GetLeader());
        Portraits.Init();
        Portraits.Show(GroupPortrait.On(picture), static (cell, one) =>
        {
            cell.Image.ShowFigure(one.Who, one.Pose, one.Size);
            ((RectNode)cell.Node).Position = new(one.Feet.X, -one.Feet.Y - UnderFeet * one.Size);
        });
        Sounds.PlayForStory(story);
        if (story == MartialCompeteModel.Story)
            SetStage();
        else if (contest is not null)
            contest.Node.Active = false;
    }

    /// <summary>Whoever asks stands before the leader. A question of which nobody has said where it is asked leaves the world as it is.</summary>
    public void Ask(DialogData question)
    {
        var lines = new QuestMessageData { ID = question.DialogID, Trigger = question.Trigger };
        Node.Active = GetWanted(lines) is not null || RegionLook.GetScene(TriggerModel.Unscoped(lines.ID)) is not null;
        if (!Node.Active)
            return;
        asker = question.ChrID;
        if (Entities.GetEntityByChrID(asker) is { } who)
            lines.Texts.Enqueue((who.ID, question.Content));
        Begin(lines);
        Bring(lines);
    }

    /// <summary>A high sheet hides nobody's feet.</summary>
    public void StandBehind(RectNode sheet)
    {
        if (!Node.Active)
            return;
        farther = Math.Clamp(Feet + Nearer - (sheet.CanvasBox.Top - Place.CanvasBox.Top), Farther, Farthest);
        Arrange();
    }

    /// <summary>A story's own picture, unless its author has gone elsewhere with this line.</summary>
    string? GetPicture(string? story) => seen?.IsElsewhere == true ? null : RegionLook.GetScene(story);

    static string? GetWanted(QuestMessageData? lines) => lines is null ? null : Quests.GetSeen(lines);

    /// <summary>Who has been there stays, as long as the picture does.</summary>
    public void Bring(QuestMessageData lines)
    {
        if (GetWanted(lines) != wanted || GetPicture(TriggerModel.Unscoped(lines.ID)) != picture)
            Begin(lines);
        told.RemoveAll(static id => Find(id) is null);
        concerned.Clear();
        concerned.UnionWith(lines.Others.Select(static id => Find(id)?.ID ?? 0));
        // Who only speaks when something else is seen comes then.
        foreach (string id in lines.Others.Concat(lines.Texts.TakeWhile((_, i) => Quests.GetSeen(lines, i) == wanted).Select(static line => line.EntityID)))
            if (!told.Contains(id) && Find(id) is { } who && !Own.Contains(who))
                told.Add(id);
        Arrange();
    }

    void Arrange()
    {
        var people = Own.Zip(speaker == QuestMessageData.Couple ? bowing : Places)
            .Select((one, i) => (ID: IdOf(one.First), X: one.Second, Look: PaintOwn(one.First, i, looksRight: one.Second < Middle)))
            .Concat(Others.Zip(setting.Others, (one, x) => (one.ID, X: x + Aside, Look: PaintOther(one.ID, one.Pose, looksRight: x < Middle)))).ToList();
        Figures.Show(people.Concat(PutThings(people.Select(static one => one.X))), (cell, one) =>
        {
            bool isThing = Seen.IsThing(one.Look);
            cell.Node.Name = one.ID;
            cell.Image.ShowFigure(one.Look, isThing && Pictures.Find(one.Look) is { } size ? ThingSize / size.Height : FigureSize);
            cell.Image.Color = setting.Light > 0 ? new SKColor(setting.Light) : Lamplight.Before(House.Sprite, Tint);
            ((RectNode)cell.Node).Position = new(one.X, Line - (isThing ? Nearer : Below));
        });
    }

    static string IdOf(Character member) => member.IsLeader ? QuestMessageData.Leader : "";

    string PaintOwn(Character who, int place, bool looksRight) => IsWedding
        ? CharacterImageItem.InRed(who, (speaker == QuestMessageData.Couple ? "bow" : "stand") + setting.Mood, looksRight)
        : CharacterImageItem.FigureOf(who, (seen?.PoseOf(place) ?? (place == 0 ? setting.Pose : null) ?? PoseOf(IdOf(who), who)) + setting.Mood, looksRight);

    string PaintOther(string id, string pose, bool looksRight) =>
        Find(id) is { } who ? CharacterImageItem.FigureOf(who, pose + setting.Mood, looksRight) : Seen.PaintStranger(id, pose + setting.Mood, looksRight);

    /// <summary>Whom the author has asked in, and whoever speaks. Who drinks to a couple steps up, and who has done so makes room.</summary>
    IEnumerable<(string ID, string Pose)> Others => Invited.Concat((IsWedding ? Enumerable.Reverse(told) : told).Where(id => !Invited.Any(one => one.ID == id))
        .Select(id => (id, IsWedding && !Wedding.IsHost(id) ? "drink" : seen?.AskerPose ?? PoseOf(id, Find(id)!))));

    /// <summary>Of whom nobody has said what he does: who speaks moves his hands, the others listen, each in his way.</summary>
    string PoseOf(string id, Character who) => id != "" && id == speaker ? "talk" : who.ID % 3 == 1 ? "back" : "stand";

    /// <summary>So much farther stand the others where a horse needs room, and nearer if the first of them is whom the leader loves.</summary>
    float Aside => seen?.Things is [var first, ..]
        ? !Seen.IsThing(first) && Pictures.Find(first) is { } wide ? Math.Max(0, wide.Width * FigureSize / 2 - Slim) : 0
        : setting.Others == plain.Others && IsDear(Others.FirstOrDefault().ID) ? -Together : 0;

    static bool IsDear(string? id) => id is not null && Find(id) is { } who && Ties.FindSocialData(People.LeaderChrID)?.Loves(who.ID) == true;

    /// <summary>The first between the leader and the others, the next ones by turns at both ends.</summary>
    IEnumerable<(string ID, float X, string Look)> PutThings(IEnumerable<float> people)
    {
        float right = people.Append(Between).Max(), left = people.Append(Between).Min();
        foreach (var (i, thing) in (seen?.Things ?? []).Index())
            if ((i == 0 ? Between : i % 2 == 1 ? right += ThingsApart : left -= ThingsApart) is > Edge and < Middle * 2 - Edge and var x)
                yield return ("", x, thing);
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

    protected override void OnUpdate()
    {
        if (breathing <= 0)
            return;
        breathing -= Clock.UnscaledDelta;
        for (int i = 0; i < Figures.Count; i++)
            Figures.GetItemInList(i)!.Get<Image>()!.Breathe(i);
    }

    public void Speak(string id)
    {
        breathing = BreathingSeconds;
        bool isNext = speaker != id;
        if (contest is { Node.Active: true })
            contest.Follow(id);
        Move(speaker, 0);
        speaker = id;
        if (isNext)
            Arrange();
        Move(speaker, Step);
    }

    void Move(string id, float forward)
    {
        for (int i = 0; i < Figures.Count; i++)
            if (id != "" && Figures.GetItemInList(i) is RectNode figure && figure.Name == id)
                figure.Move(new Vector2(figure.Position.X, Line - Below - forward), StepSeconds).Play();
    }

    static Character? Find(string id) => Entities.GetEntityData(id)?.GetTarget<Character>();
}
