using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The place where a story happens. <see cref="Seen"/> has what its author says, <see cref="Surroundings"/> what is there, <see cref="Cast"/> who is,
/// <see cref="Moment"/> what the line does to them, <see cref="Formation"/> and <see cref="Grouping"/> where they stand and what they do, and
/// <see cref="StoryCamera"/> how near one comes.
/// </summary>
public sealed partial class StoryScene : Component, IPanelPart
{
    /// <summary>Whoever speaks takes half a step forward, unless it would lead into the water.</summary>
    const float Step = 20, StepSeconds = .2f;

    /// <summary>So long after a line people breathe; whoever has left the game alone finds it at rest.</summary>
    const float BreathingSeconds = 30;

    /// <summary>So much farther away are they and the place where the sheet may grow by three answers, and at most where it grows higher.</summary>
    const float Farther = 44, Farthest = 130;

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

    /// <summary>What can be read behind people.</summary>
    List<SKRect> signs = [];

    ContestStage? contest;
    Tween? step;
    Moment moment = new("", "", 0);
    string? wanted;
    int ahead;
    bool isAsked, isFeast, isSettled, isOutcome;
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
        cast.Asker = lines?.Asker ?? 0;
        isSettled = Triggers.GetTrigger(lines?.Trigger)?.SeenAfter is not null;
        isOutcome = lines?.IsWritten == true;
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
        var lines = new QuestMessageData { ID = question.DialogID, Trigger = question.Trigger, Asker = question.ChrID };
        isAsked = true;
        lines.Texts.Enqueue(new(Entities.GetEntityByChrID(question.ChrID)?.ID ?? "", question.Content, question.Seen));
        Node.Active = GetWanted(lines) is not null || RegionLook.GetScene(TriggerModel.Unscoped(lines.ID)) is not null;
        if (!Node.Active)
            return;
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
        StoryLine[] here = [.. lines.Texts.TakeWhile((_, i) => Quests.GetSeen(lines, i) == wanted)];
        ahead = here.Length - 1;
        cast.Bring(lines.Others, here);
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
}
