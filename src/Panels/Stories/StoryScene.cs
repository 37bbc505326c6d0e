using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The place where a story happens. <see cref="Seen"/> has what its author says, <see cref="Surroundings"/> what is there, <see cref="Cast"/> who is,
/// <see cref="Moment"/> what the line does to them, <see cref="Formation"/> and <see cref="Grouping"/> where they stand and what they do, and
/// <see cref="StoryCamera"/> how near one comes.
/// </summary>
public sealed class StoryScene : Component, IPanelPart
{
    /// <summary>Whoever speaks takes half a step forward, unless it would lead into the water.</summary>
    const float Step = 20, StepSeconds = .2f;

    /// <summary>So long after a line people breathe; whoever has left the game alone finds it at rest.</summary>
    const float BreathingSeconds = 30;

    /// <summary>So much nearer than others stands whom the leader loves, and his shadow.</summary>
    const float Together = 140;

    /// <summary>So much farther away are they and the place where the sheet may grow by three answers, and at most where it grows higher.</summary>
    const float Farther = 44, Farthest = 130;

    /// <summary>The part of a person that nobody misses.</summary>
    const float Shins = .34f;

    /// <summary>At a feast a board beside those whom it is about has larger letters than this.</summary>
    const float FarSign = 30;

    /// <summary>So many guests leave room for one who looks on from behind.</summary>
    const int FewGuests = 3;

    /// <summary>So few words aren't said to everybody.</summary>
    const int FewWords = 18;

    /// <summary>Where a couple bows to each other.</summary>
    static readonly float[] bowing = [815, 1105];

    Image Ground = null!, House = null!, Likeness = null!;
    Onlooker Onlooker = null!;
    Framing Near = null!;
    RectNode View = null!, Place = null!;
    ItemList Figures = null!, Portraits = null!;
    FallingWeather Falling = null!;
    readonly Cast cast = new();
    Surroundings around = null!;
    Tableau tableau = new([], default, default);
    StoryCamera.View view = new(StoryCamera.Wide, default);

    /// <summary>What somebody says in a few words, or what moves whoever hears it, is between him and the leader: then nobody else is seen.</summary>
    bool isForTwo;

    /// <summary>At a feast what the last line tells is seen from near, and the leader is the one who sees it.</summary>
    bool isForThem;

    /// <summary>What can be read behind people.</summary>
    List<SKRect> signs = [];

    ContestStage? contest;
    Tween? step;
    Moment moment = new("", "", 0);
    string? wanted;
    int ahead;
    bool isAsked, isFeast;
    float farther, edge, breathing;
    Seen? seen;
    StorySetting setting = StorySetting.Plain;

    StoryGround Floor => around.Floor;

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
        this.wanted = wanted;
        isFeast = Festivals.IsStory(story ?? "");
        seen = wanted is null ? null : new(ScriptTexts.Fill(wanted, null, null), story);
        setting = StorySetting.Of(story, seen);
        around ??= new(Ground, House, Falling);
        around.Show(GetPicture(story), seen, setting);
        StepBack(Farther);
        cast.Begin(story, seen, setting, isWedding: around.Picture == "scene_" + Wedding.Hall);
        Figures.Init();
        Likeness.Node.Active = seen?.HasLikeness == true;
        Likeness.Sprite = PersonPictures.GetPicture(People.GetLeader());
        Portraits.Init();
        Portraits.Show(GroupPortrait.On(around.Picture), static (cell, one) =>
        {
            cell.Image.ShowFigure(one.Who, one.Pose, one.Size);
            cell.Rect.Position = new(one.Feet.X, -one.Feet.Y - StoryGround.UnderFeet * one.Size);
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
        lines.Texts.Enqueue(new(Entities.GetEntityByChrID(question.ChrID)?.ID ?? "", question.Content, question.Seen));
        Node.Active = GetWanted(lines) is not null || RegionLook.GetScene(TriggerModel.Unscoped(lines.ID)) is not null;
        if (!Node.Active)
            return;
        cast.Asker = question.ChrID;
        Begin(lines);
        Bring(lines);
    }

    /// <summary>A high sheet hides nobody's feet.</summary>
    public void StandBehind(RectNode sheet)
    {
        if (!Node.Active)
            return;
        float top = sheet.CanvasBox.Top - (Stage.Size.Y - Place.Height) / 2;
        StepBack(Math.Clamp(StoryGround.Feet + Step - top, Farther, Farthest));
        edge = top;
        Arrange();
    }

    void StepBack(float way)
    {
        around.StepBack(way);
        farther = way;
        edge = StoryGround.Feet + Step - way;
    }

    /// <summary>A story's own picture, unless its author has gone elsewhere with this line.</summary>
    string? GetPicture(string? story) => seen?.IsElsewhere == true ? null : seen?.Scene ?? RegionLook.GetScene(story);

    static string? GetWanted(QuestMessageData? lines) => lines is null ? null : Quests.GetSeen(lines);

    /// <summary>The next line. Who has been there stays, as long as the picture does.</summary>
    public void Bring(QuestMessageData lines)
    {
        if (GetWanted(lines) != wanted || GetPicture(TriggerModel.Unscoped(lines.ID)) != around?.Picture)
            Begin(lines);
        string[] speakers = [.. lines.Texts.TakeWhile((_, i) => Quests.GetSeen(lines, i) == wanted).Select(static line => line.EntityID)];
        ahead = speakers.Length - 1;
        cast.Bring(lines.Others, speakers);
        if (lines.Texts.TryPeek(out var line))
            Tell(line.EntityID, line.Text);
    }

    void Tell(string speaker, string text)
    {
        moment = new(speaker, text, cast.DrawLot(0), around.Sky);
        breathing = BreathingSeconds;
        if (contest is { Node.Active: true })
            contest.Follow(speaker);
        Arrange();
    }

    void Arrange()
    {
        Actor[] own = [.. cast.ActOwn(moment)], others = [.. cast.ActOthers()];
        var things = seen?.GetThings(own.Length) ?? [];
        bool isFree = CanStandAnyhow(own, others);
        isForTwo = isFree && moment.IsSaid && others.Length == 1 && things.Count < 2 && ahead == 0
            && own.Skip(1).All(static one => one.Pose is null or Bearing.Stands)
            && (moment.Text.Length <= FewWords || moment.Mood is not (QuestModel.Calm or QuestModel.Puzzled));
        if (isForTwo)
            own = own[..Math.Min(1, own.Length)];
        isForThem = isFeast && around.Picture is not null && ahead == 0 && others.Length is > 0 and < 3 && things.Count < 2
            && own.All(one => one.Pose is null || one.Pose == setting.Pose) && moment.Speaker != QuestMessageData.Leader;
        if (isForThem)
            own = [];
        if (isFree && others.Length is > 0 and <= FewGuests)
            own = Onlooker.TakeFrom(own, moment, isAsked, around.Light);
        else
            Onlooker.Leave();
        signs = [.. around.FindWriting(Place.Size)];
        var places = FindPlaces(others);
        bool isTight = around.Picture is not null || Floor.IsOnDeck;
        Compose(
            from company in FindCompanies(own)
            from way in Formation.FindWays(places, moment, company.Length, others.Length, isFree, things.Count == 0, isTight ? null : around.IsFlat)
            select (way, company), others, things);
        Figures.Show(tableau.All, (cell, one) =>
        {
            cell.Node.Name = one.ID;
            cell.Image.ShowFigure(one.Look, one.Size * Floor.Size);
            cell.Image.Color = around.Light;
            cell.Rect.Position = Floor.FeetOf(one);
        });
        ComeNear();
        Onlooker.Stand([.. signs.Select(view.Show)]);
        around.Paint(tableau, Onlooker.Head is { } head ? view.Find(head) : null, Place.Size);
        // Where nobody is, one has come for the land.
        Near.Show(tableau.All.Count == 0 ? null : around.Near, moment, Onlooker.Side, [.. tableau.Bodies.Concat(signs).Select(view.Show)]);
        StepForward();
    }

    /// <summary>Where the story has places for all of them.</summary>
    StorySetting FindPlaces(Actor[] others)
    {
        var places = setting with { Own = moment.Speaker == QuestMessageData.Couple ? bowing : cast.Places };
        // A boatman has his boat; whoever waits for it stands on the pier.
        if (Floor.IsOnDeck)
            return seen?.Most == 0 ? places with { Others = [places.Others[1], .. places.Own] } : places;
        return setting == StorySetting.Plain && others.FirstOrDefault() is { } nearest && (IsDear(nearest) || Seen.IsShadow(nearest.ID))
            ? places with { Others = [.. places.Others.Select(static x => x - Together)] } : places;
    }

    /// <summary>All of the school who are there, and then without those who only look on, the last first. Nobody misses them unless he counts.</summary>
    IEnumerable<Actor[]> FindCompanies(Actor[] own)
    {
        yield return own;
        while (seen?.IsCounted != true && own is [_, .., { Pose: null or Bearing.Stands, IsInRed: false } last] && last.ID != moment.Speaker)
            yield return own = own[..^1];
    }

    /// <summary>
    /// In the first of these ways in which nobody stands before what can be read, or in the one that hides least of it; then whoever still does
    /// steps aside.
    /// </summary>
    void Compose(IEnumerable<(StorySetting Setting, Actor[] Own)> ways, Actor[] others, IReadOnlyList<string> things)
    {
        var stepping = (moment.Speaker, Floor.IsOnDeck ? 0 : Step);
        int fewest = int.MaxValue;
        (StorySetting Setting, Actor[] Own) best = (setting, []);
        foreach (var way in ways)
            if (HidesNothing(way))
                return;
        for (int place = 0; place < best.Own.Length + others.Length; place++)
            foreach (var way in Formation.FindStepsAside(best.Setting, best.Own.Length, others.Length, place))
                if (HidesNothing((way, best.Own)))
                    return;

        bool HidesNothing((StorySetting Setting, Actor[] Own) way)
        {
            var placed = new Grouping(way.Setting, way.Own, others, moment).Arrange(things, seen?.Mood, farther > Farther);
            var tried = new Tableau(placed, Floor, stepping);
            tried.Level();
            int hidden = tried.CountHidden(signs);
            if (hidden < fewest)
            {
                tableau = tried;
                fewest = hidden;
                best = way;
            }
            return hidden == 0;
        }
    }

    /// <summary>Whatever the picture is of stays in it. Ground and houses are as they were painted: what lies behind people may be soft.</summary>
    void ComeNear()
    {
        // Where one has come from far away one reads the signs.
        bool isAtHome = seen?.IsAtHome ?? Map.CurMapID == Map.GameData.HomeMapID;
        List<SKRect> all = [.. tableau.Boxes, .. isAtHome || isForThem ? [] : signs];
        float nearest = isForThem ? StoryCamera.Near
            : around.IsView ? StoryCamera.Wide
            : StoryCamera.FindNearest(moment, tableau.People, ahead, isForTwo, setting.Board is not null);
        // What lies there does so at their feet.
        float hidden = isForTwo && tableau.All.All(static one => one.ID != "") ? Shins : 0;
        // Nobody reads the boards of far houses then.
        List<SKRect> whole = isForThem ? [.. signs.Where(static sign => sign.Height > FarSign)] : [.. signs, .. around.FindAnimals(Place.Size)];
        view = StoryCamera.Find(nearest, StoryGround.Feet + Step - farther, edge, hidden, all, whole, View.Width);
        View.Scale = new(view.Zoom);
        View.ScaleAtRest = 1;
        View.Position = new(view.Shift.X, -view.Shift.Y);
        Figures.Rect.ScaleAtRest = view.Zoom;
    }

    /// <summary>Nothing says who stands where: nobody sits, lies or waits for somebody who is missing, and the ground is the same everywhere.</summary>
    bool CanStandAnyhow(Actor[] own, Actor[] others) =>
        setting == StorySetting.Plain && around.Picture is null && !Floor.IsOnDeck && seen?.HasLikeness != true
        && !own.Concat(others).Any(static one => Grouping.IsBound(one));

    static bool IsDear(Actor one) => one.Who is { } who && Ties.FindSocialData(People.LeaderChrID)?.Loves(who.ID) == true;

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
    /// For whoever reads all lines: how people take this one, how near one is, whether past something, what everybody does,
    /// and what is wrong with it.
    /// </summary>
    public string Describe() =>
        $"{moment.Mood} {view.Zoom:0.0} {(Near.Node.Active ? "framed " : "")}"
        + string.Join(", ", tableau.All.Select(static one => $"{one.ID} {one.Look.Split('_')[1]}".Trim()))
        + string.Concat(tableau.FindSmall().Select(static id => $" ! {id} is small"))
        + (tableau.CountHidden(signs) is > 0 and var hidden ? $" ? {hidden} signs are hidden" : "");

    /// <summary>Whoever reads fast is ahead of him: then his place is somebody else's before he has taken the step.</summary>
    void StepForward()
    {
        step?.Kill();
        int place = !moment.IsSaid || Floor.IsOnDeck ? -1
            : tableau.All.ToList().FindIndex(one => one.ID == moment.Speaker && Pictures.Find(one.Look)?.Stands == true);
        if (place < 0 || Figures.GetItemInList(place) is not RectNode figure)
            return;
        step = figure.Move(Floor.FeetOf(tableau.All[place]) - new Vector2(0, Step), StepSeconds);
    }
}
