using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The place where a story happens, in the light of the hour: the leader with his people, and the others of whom it tells. <see cref="Seen"/> has what
/// its author says, <see cref="Moment"/> what the line does to them, <see cref="Formation"/> and <see cref="Grouping"/> where they stand and what they do,
/// <see cref="StoryCamera"/> how near one comes.
/// </summary>
public sealed class StoryScene : Component, IPanelPart
{
    /// <summary>So much larger than in a street, and the ground between the feet: seen from near, and where a picture has room for many.</summary>
    const float Close = 366 / 184f, Feet = 842, Apart = 300 / 184f, FeetApart = 762;

    /// <summary>How much of a figure's picture lies below its feet.</summary>
    const float UnderFeet = 14;

    const float Middle = 960;

    /// <summary>Whoever speaks takes half a step forward, unless it would lead into the water.</summary>
    const float Step = 20, StepSeconds = .2f;

    /// <summary>So long after a line people breathe; whoever has left the game alone finds it at rest.</summary>
    const float BreathingSeconds = 30;

    /// <summary>So much nearer than others stands whom the leader loves, and his shadow.</summary>
    const float Together = 140;

    /// <summary>Between neighbours, and at the ends of the picture.</summary>
    const float Shoulder = 150, Edge = 60;

    /// <summary>So much farther away are they and the place where the sheet may grow by three answers, and at most where it grows higher.</summary>
    const float Farther = 44, Farthest = 130;

    /// <summary>Beside each pier lies a boat, and so much lower stands whoever comes.</summary>
    const float InBoat = 30;

    /// <summary>The part of a person that nobody misses.</summary>
    const float Shins = .34f;

    /// <summary>So many guests leave room for one who looks on from behind.</summary>
    const int FewGuests = 3;

    /// <summary>So few words aren't said to everybody.</summary>
    const int FewWords = 18;

    /// <summary>Whatever stands farther back than the boards reach would hover over the water.</summary>
    const float DeepestOnDeck = 30;

    /// <summary>Where a couple bows to each other.</summary>
    static readonly float[] bowing = [815, 1105];

    Image Ground = null!, House = null!, Likeness = null!;
    Onlooker Onlooker = null!;
    Framing Near = null!;
    RectNode View = null!, Place = null!;
    ItemList Figures = null!, Portraits = null!;
    FallingWeather Falling = null!;
    readonly List<string> told = [];
    Tableau tableau = new([], static _ => default, 1, default);
    StoryCamera.View view = new(StoryCamera.Wide, default);

    /// <summary>The ground as places have it, with what stands nearest there.</summary>
    string land = "";

    /// <summary>What somebody says in a few words, or what moves whoever hears it, is between him and the leader: then nobody else is seen.</summary>
    bool isForTwo;

    /// <summary>What can be read behind people.</summary>
    List<SKRect> signs = [];

    /// <summary>Those of the school of whom the lines tell: they stand beside the leader.</summary>
    readonly HashSet<int> concerned = [];
    ContestStage? contest;
    Tween? step;
    Moment moment = new("", "", 0);
    string? story, picture, wanted;
    int asker, ahead;
    bool isAsked;
    float farther, edge, breathing;
    Seen? seen;
    StorySetting setting = StorySetting.Plain;

    bool IsWedding => picture == "scene_" + Wedding.Hall;

    /// <summary>The leader first, and who of his stands by him: others in each story, and the same as long as it lasts.</summary>
    IEnumerable<Character> Own => IsWedding ? Wedding.Couple
        : (Map.IsTraveling ? Entities.GetCompany().Select(People.GetChrByID).OfType<Character>() : People.Members.Where(Attends))
        .Where(member => member.ID != asker && !Invited.Any(one => Find(one.ID) == member))
        .OrderByDescending(static member => member.IsLeader).ThenByDescending(member => concerned.Contains(member.ID))
        .ThenByDescending(static member => Entities.IsMate(member.ID)).ThenBy(member => seen?.IsOfFirst == true ? 0 : DrawLot(member.ID))
        .Take(Math.Min(Places.Length + setting.Behind.Sum(static row => row.Length), seen?.Most ?? int.MaxValue));

    /// <summary>At home the leader always does, the others if they aren't abed; to a story about the founders only they come, also out of the woods.</summary>
    bool Attends(Character member)
    {
        if (member.IsLeader)
            return true;
        if (seen?.IsOfFirst == true)
        {
            if (!member.IsFounder)
                return false;
            if (Forests.IsOut(member.ID))
                return true;
        }
        return member is { IsInSchool: true, IsBedridden: false } && (!member.IsSleeping || seen?.IsForAll == true);
    }

    int DrawLot(int member) => Moment.Mix(member, story ?? "");

    SKColor Tint => seen?.Tint ?? RegionLook.TintOf(RegionLook.LightIn(Map.GetCurRegionInfo()));

    /// <summary>Whom the author wants to be there, whether they have joined the school or not; the leader may have gone to stand between them.</summary>
    IEnumerable<(string ID, string? Pose)> Invited => (seen?.People ?? [])
        .Where(static one => Seen.IsStranger(one.ID) || one.ID == QuestMessageData.Leader || Find(one.ID) is not null);

    /// <summary>What stands there, if people stand on it and not before it.</summary>
    PictureSize? Deck => House.Sprite is { Length: > 0 } name && Pictures.Find(name) is { Floor: > 0 } deck ? deck : null;

    /// <summary>The ground between the feet, from the upper edge.</summary>
    float Line => picture is not null ? -FeetApart
        : Deck is { } deck ? House.Rect.Position.Y - deck.Floor * House.Rect.Height / deck.Height
        : farther - Feet;

    float FigureSize => picture is not null ? Apart : Close;

    float[] Places => seen is not null && setting.Own == StorySetting.Plain.Own && told.Count == 0 && !Invited.Any() ? StorySetting.Around.Own
        : Map.IsTraveling && Entities.HasMate && setting.Own.Length > 0 ? [.. setting.Own, FindPlaceBeside(setting.Own)]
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
            StepBack(Farthest);
    }

    /// <summary>Only what an author says is seen, without a story.</summary>
    /// <param name="text">What stands beside it.</param>
    public void Show(string seen, string text = "")
    {
        Begin(null, seen);
        Tell("", text);
    }

    void Begin(string? story, string? wanted)
    {
        this.story = story;
        this.wanted = wanted;
        var region = Map.GetCurRegionInfo();
        seen = wanted is null ? null : new(ScriptTexts.Fill(wanted, null, null), story);
        picture = GetPicture(story);
        land = picture ?? seen?.Ground ?? (region is null ? "" : RegionLook.GetGround(Map.CurMapID, region));
        Ground.ChangeTo(RegionLook.Clear(land));
        setting = StorySetting.Of(story, seen);
        House.ChangeTo(picture is not null ? "" : seen?.House ?? (region is null ? "" : RegionLook.GetFront(Map.CurMapID, region.ID)));
        StepBack(Farther);
        Falling.Weather = picture is null ? seen?.Sky ?? RegionLook.SkyOver(region) : default;
        concerned.Clear();
        told.Clear();
        Figures.Init();
        Likeness.Node.Active = seen?.HasLikeness == true;
        Likeness.Sprite = PersonPictures.GetPicture(People.GetLeader());
        Portraits.Init();
        Portraits.Show(GroupPortrait.On(picture), static (cell, one) =>
        {
            cell.Image.ShowFigure(one.Who, one.Pose, one.Size);
            cell.Rect.Position = new(one.Feet.X, -one.Feet.Y - UnderFeet * one.Size);
        });
        Sounds.PlayForStory(story);
        if (story == TournamentModel.Story)
            SetStage();
        else if (contest is not null)
            contest.Node.Active = false;
    }

    /// <summary>Whoever asks stands before the leader. A question of which nobody has said where it is asked leaves the world as it is.</summary>
    public void Ask(DialogData question)
    {
        var lines = new QuestMessageData { ID = question.DialogID, Trigger = question.Trigger };
        isAsked = true;
        Node.Active = GetWanted(lines) is not null || RegionLook.GetScene(TriggerModel.Unscoped(lines.ID)) is not null;
        if (!Node.Active)
            return;
        asker = question.ChrID;
        lines.Texts.Enqueue((Entities.GetEntityByChrID(asker)?.ID ?? "", question.Content));
        Begin(lines);
        Bring(lines);
    }

    /// <summary>A high sheet hides nobody's feet.</summary>
    public void StandBehind(RectNode sheet)
    {
        if (!Node.Active)
            return;
        float top = sheet.CanvasBox.Top - (Stage.Size.Y - Place.Height) / 2;
        StepBack(Math.Clamp(Feet + Step - top, Farther, Farthest));
        edge = top;
        Arrange();
    }

    void StepBack(float way)
    {
        House.Rect.Position += new Vector2(0, way - farther);
        farther = way;
        edge = Feet + Step - way;
    }

    /// <summary>A story's own picture, unless its author has gone elsewhere with this line.</summary>
    string? GetPicture(string? story) => seen?.IsElsewhere == true ? null : seen?.Scene ?? RegionLook.GetScene(story);

    static string? GetWanted(QuestMessageData? lines) => lines is null ? null : Quests.GetSeen(lines);

    /// <summary>The next line. Who has been there stays, as long as the picture does.</summary>
    public void Bring(QuestMessageData lines)
    {
        if (GetWanted(lines) != wanted || GetPicture(TriggerModel.Unscoped(lines.ID)) != picture)
            Begin(lines);
        told.RemoveAll(static id => Find(id) is null);
        concerned.UnionWith(lines.Others.Select(static id => Find(id)?.ID ?? 0));
        ahead = lines.Texts.TakeWhile((_, i) => Quests.GetSeen(lines, i) == wanted).Count() - 1;
        // Who only speaks when something else is seen comes then.
        foreach (string id in lines.Others.Concat(lines.Texts.TakeWhile((_, i) => Quests.GetSeen(lines, i) == wanted).Select(static line => line.EntityID)))
            if (!told.Contains(id) && Find(id) is { } who && !Own.Contains(who))
                told.Add(id);
        if (lines.Texts.TryPeek(out var line))
            Tell(line.EntityID, line.Text);
    }

    void Tell(string speaker, string text)
    {
        moment = new(speaker, text, DrawLot(0), Sky);
        breathing = BreathingSeconds;
        if (contest is { Node.Active: true })
            contest.Follow(speaker);
        Arrange();
    }

    /// <summary>What one of them minds; under a roof, at a feast and where nobody is to light a lamp, nothing.</summary>
    string? Sky => picture is not null || seen is { Room: not null } or { IsUnlit: true } ? null
        : Falling.Weather switch
        {
            Weather.Rainy => "rain",
            Weather.Snow => "snow",
            _ => Ground.Sprite?.EndsWith(RegionLook.Night, StringComparison.Ordinal) == true ? "night" : null,
        };

    void Arrange()
    {
        var places = setting with { Own = moment.Speaker == QuestMessageData.Couple ? bowing : Places };
        if (Deck is null && setting == StorySetting.Plain && Others.FirstOrDefault()?.ID is { } nearest && (IsDear(nearest) || Seen.IsShadow(nearest)))
            places = places with { Others = [.. places.Others.Select(static x => x - Together)] };
        // A boatman has his boat; whoever waits for it stands on the pier.
        if (Deck is not null && seen?.Most == 0)
            places = places with { Others = [places.Others[1], .. places.Own] };
        Actor[] own = [.. Own.Select(ActOwn)], others = [.. Others];
        var things = seen?.GetThings(own.Length) ?? [];
        bool isFree = CanStandAnyhow(own, others);
        isForTwo = isFree && moment.IsSaid && others.Length == 1 && things.Count < 2 && ahead == 0
            && own.Skip(1).All(static one => one.Pose is null or Bearing.Stands)
            && (moment.Text.Length <= FewWords || moment.Mood is not (QuestModel.Calm or QuestModel.Puzzled));
        if (isForTwo)
            own = own[..Math.Min(1, own.Length)];
        if (isFree && others.Length is > 0 and <= FewGuests)
            own = Onlooker.TakeFrom(own, moment, isAsked, LightOnPeople);
        else
            Onlooker.Leave();
        signs = [.. seen?.Room is not null ? StoryCamera.FindWriting(Ground, (Place.Size - Ground.Rect.Size) / 2)
            : StoryCamera.FindWriting(House, new(House.Rect.Position.X, -House.Rect.Position.Y))];
        Compose(picture is null && Deck is null
            ? Formation.FindWays(places, moment, own.Length, others.Length, isFree, things.Count == 0, seen?.Room is not null) : [places], own, others, things);
        Figures.Show(tableau.All, (cell, one) =>
        {
            cell.Node.Name = one.ID;
            cell.Image.ShowFigure(one.Look, one.Size * FigureSize);
            cell.Image.Color = LightOnPeople;
            cell.Rect.Position = FeetOf(one);
        });
        ComeNear();
        Near.Show(picture is null ? RegionLook.NearOn(land) : null, moment, Onlooker.Side, [.. tableau.Boxes.Concat(signs).Select(view.Show)]);
        StepForward();
    }

    /// <summary>In the first of these ways in which nobody stands before what can be read, or in the one that hides least of it.</summary>
    void Compose(IEnumerable<StorySetting> ways, Actor[] own, Actor[] others, IReadOnlyList<string> things)
    {
        var stepping = (moment.Speaker, Deck is null ? Step : 0);
        int fewest = int.MaxValue;
        foreach (var way in ways)
        {
            var placed = new Grouping(way, own, others, moment).Arrange(things, seen?.Mood, farther > Farther);
            var tried = new Tableau(placed, FeetOf, FigureSize, stepping);
            int hidden = tried.CountHidden(signs);
            if (hidden < fewest)
                (tableau, fewest) = (tried, hidden);
            if (hidden == 0)
                break;
        }
        tableau.Level();
    }

    SKColor LightOnPeople => setting.Light > 0 ? new SKColor(setting.Light) : Lamplight.Before(House.Sprite, Tint);

    /// <summary>Whatever the picture is of stays in it. Ground and houses are as they were painted: what lies behind people may be soft.</summary>
    void ComeNear()
    {
        // Where one has come from far away one reads the signs.
        bool isAtHome = seen?.IsAtHome ?? Map.CurMapID == Map.GameData.HomeMapID;
        List<SKRect> all = [.. tableau.Boxes, .. isAtHome ? [] : signs];
        bool isWide = picture is not null || Deck is not null || seen?.IsView == true;
        float nearest = isWide ? StoryCamera.Wide : StoryCamera.FindNearest(moment, tableau.People, ahead, isForTwo);
        view = StoryCamera.Find(nearest, Feet + Step - farther, edge, isForTwo ? Shins : 0, all, signs, View.Width);
        View.Scale = new(view.Zoom);
        View.ScaleAtRest = 1;
        View.Position = new(view.Shift.X, -view.Shift.Y);
        Figures.Rect.ScaleAtRest = view.Zoom;
    }

    /// <summary>Nothing says who stands where: nobody sits, lies or waits for somebody who is missing, and the ground is the same everywhere.</summary>
    bool CanStandAnyhow(Actor[] own, Actor[] others) =>
        setting == StorySetting.Plain && picture is null && Deck is null && seen?.HasLikeness != true
        && !own.Concat(others).Any(static one => Grouping.IsBound(one));

    Vector2 FeetOf(Placed one)
    {
        float ground = Line + (Deck is null ? one.Up : one.X > Middle ? -InBoat : Math.Min(one.Up, DeepestOnDeck));
        return new(one.X, ground - UnderFeet * one.Size * FigureSize);
    }

    Actor ActOwn(Character member, int place) => new(
        member.IsLeader ? QuestMessageData.Leader : Entities.GetEntityByChrID(member.ID)?.ID ?? "", member,
        IsWedding ? moment.Speaker == QuestMessageData.Couple ? "bow" : "stand" : seen?.PoseOf(place) ?? (place == 0 ? setting.Pose : null),
        seen?.IsApart(place) == true, IsWedding);

    /// <summary>
    /// Whoever speaks, unless his author gives him something else to do, and who is there besides. Who drinks to a couple steps up,
    /// and who has done so makes room.
    /// </summary>
    IEnumerable<Actor> Others
    {
        get
        {
            var invited = Invited.ToList();
            return (IsWedding ? Enumerable.Reverse(told) : told).Where(id => invited.Find(one => one.ID == id).Pose is null)
                .Select(id => (ID: id, Pose: IsWedding && !Wedding.IsHost(id) ? "drink" : seen?.PoseOfAsker(isGuest: Find(id) is { Work: null })))
                .Concat(invited.Where(one => one.Pose is not null || !told.Contains(one.ID)))
                .Select(static one => new Actor(one.ID, one.ID == QuestMessageData.Leader ? People.GetLeader() : Find(one.ID), one.Pose));
        }
    }

    static bool IsDear(string id) => Find(id) is { } who && Ties.FindSocialData(People.LeaderChrID)?.Loves(who.ID) == true;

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

    /// <summary>
    /// For whoever reads all lines: how people take this one, how near one is, what everybody does, and who would have to look up to his neighbour.
    /// </summary>
    public string Describe() =>
        $"{moment.Mood} {view.Zoom:0.0} " + string.Join(", ", tableau.All.Select(static one => $"{one.ID} {one.Look.Split('_')[1]}".Trim()))
        + string.Concat(tableau.FindSmall().Select(static id => $" ! {id} is small"));

    /// <summary>Whoever reads fast is ahead of him: then his place is somebody else's before he has taken the step.</summary>
    void StepForward()
    {
        step?.Kill();
        int place = !moment.IsSaid || Deck is not null ? -1 : tableau.All.ToList().FindIndex(one => one.ID == moment.Speaker);
        if (place < 0 || Figures.GetItemInList(place) is not RectNode figure)
            return;
        step = figure.Move(FeetOf(tableau.All[place]) - new Vector2(0, Step), StepSeconds);
        step.Play();
    }

    static Character? Find(string id) => Entities.GetEntityData(id)?.GetTarget<Character>();
}
