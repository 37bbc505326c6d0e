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

    /// <summary>Whoever looks on stands so near, beside the sheet, and his feet are so far below the screen.</summary>
    const float OnlookerSize = 4.68f, BesideSheet = 812, BelowScreen = 110;

    /// <summary>Of a person in a street.</summary>
    const float HalfHead = 15, Half = 22;

    /// <summary>So high above the ground are the eyes of the shortest.</summary>
    const float EyeLevel = 130;

    /// <summary>The part of a person that nobody misses.</summary>
    const float Shins = .34f;

    /// <summary>Nearer than this one compares them.</summary>
    const float Neighbours = 175;

    /// <summary>So many guests leave room for one who looks on from behind, in one question of so many and in one other line.</summary>
    const int FewGuests = 3, Questions = 4, Lines = 10;

    /// <summary>One in so many pictures is seen past something.</summary>
    const int Framed = 3;

    /// <summary>More than these are a crowd.</summary>
    const int Crowd = 7;

    /// <summary>So few words aren't said to everybody.</summary>
    const int FewWords = 14;

    /// <summary>Whatever stands farther back than the boards reach would hover over the water.</summary>
    const float DeepestOnDeck = 30;

    /// <summary>Where a couple bows to each other.</summary>
    static readonly float[] bowing = [815, 1105];

    Image Ground = null!, House = null!, Likeness = null!, Onlooker = null!, Near = null!;
    RectNode View = null!, Place = null!;
    ItemList Figures = null!, Portraits = null!;
    FallingWeather Falling = null!;
    readonly List<string> told = [];
    List<Placed> placed = [];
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
        if (story == MartialCompeteModel.Story)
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
            && (moment.Text.Length <= FewWords || moment.Mood is not (QuestModel.Calm or QuestModel.Puzzled));
        if (isForTwo)
            own = own[..Math.Min(1, own.Length)];
        own = LookOn(own, isFree && others.Length <= FewGuests);
        signs = [.. FindWriting(House, new(House.Rect.Position.X, -House.Rect.Position.Y)), .. FindWriting(Ground, (Place.Size - Ground.Rect.Size) / 2)];
        int fewest = int.MaxValue;
        foreach (var way in picture is null && Deck is null
            ? Formation.FindWays(places, moment, own.Length, others.Length, isFree, things.Count == 0, seen?.Room is not null) : [places])
        {
            var tried = new Grouping(way, own, others, moment).Arrange(things, seen?.Mood, farther > Farther).ToList();
            int hidden = signs.Count(sign => tried.Exists(one => IsBefore(one, sign)));
            if (hidden < fewest)
                (placed, fewest) = (tried, hidden);
            if (hidden == 0)
                break;
        }
        Level();
        Figures.Show(placed, (cell, one) =>
        {
            cell.Node.Name = one.ID;
            cell.Image.ShowFigure(one.Look, one.Size * FigureSize);
            cell.Image.Color = LightOnPeople;
            cell.Rect.Position = FeetOf(one);
        });
        ComeNear();
        FrameIt();
        StepForward();
    }

    /// <summary>Head or body of this one hide some of what is written there.</summary>
    bool IsBefore(Placed one, SKRect sign)
    {
        if (one.ID == "" || Pictures.Find(one.Look) is not { } size)
            return false;
        var box = BoxOf(one);
        float scale = box.Height / size.Height, eyes = box.Top + size.Eyes.Y * scale, middle = box.Left + size.Eyes.X * scale;
        return sign.Bottom > eyes - HalfHead * scale && sign.Top < box.Bottom && sign.Left < middle + Half * scale && sign.Right > middle - Half * scale;
    }

    SKColor LightOnPeople => setting.Light > 0 ? new SKColor(setting.Light) : Lamplight.Before(House.Sprite, Tint);

    /// <summary>
    /// Some things are seen over the shoulder of the leader: then he stands in front, with his back to us, and not among the others. Not if he is
    /// the one who speaks or does something, or whom the line calls "你".
    /// </summary>
    Actor[] LookOn(Actor[] own, bool hasRoom)
    {
        bool looksOn = hasRoom && own is [{ ID: QuestMessageData.Leader, Pose: null or Bearing.Stands } leader, ..]
            && moment.Speaker != QuestMessageData.Leader && moment.Text.Length > 0 && (moment.IsSaid || !moment.Text.Contains('你'))
            && Others.Any() && moment.DrawForLine(isAsked ? Questions : Lines) == 0;
        Onlooker.Node.Active = looksOn;
        if (!looksOn)
            return own;
        var poses = Quests.GameData.LookingOn;
        Onlooker.ShowFigure(own[0].Paint(poses[moment.DrawForLine(poses.Count, 1)] + "-away", looksRight: false), OnlookerSize);
        Onlooker.Color = Shade(LightOnPeople);
        Onlooker.Rect.Position = new(BesideSheet * (moment.DrawForStory(2, 4) == 0 ? -1 : 1), -BelowScreen);
        return own[1..];
    }

    /// <summary>What is near stands in the shade.</summary>
    static SKColor Shade(SKColor light) => new((byte)(light.Red * .82f), (byte)(light.Green * .8f), (byte)(light.Blue * .8f), light.Alpha);

    /// <summary>Whatever the picture is of stays in it. Ground and houses are as they were painted: what lies behind people may be soft.</summary>
    void ComeNear()
    {
        // Where one has come from far away one reads the signs.
        bool isAtHome = seen?.IsAtHome ?? Map.CurMapID == Map.GameData.HomeMapID;
        List<SKRect> all = [.. placed.Select(BoxOf), .. isAtHome ? [] : signs];
        view = StoryCamera.Find(Nearest, Feet + Step - farther, edge, isForTwo ? Shins : 0, all, signs, View.Width);
        View.Scale = new(view.Zoom);
        View.ScaleAtRest = 1;
        View.Position = new(view.Shift.X, -view.Shift.Y);
        Figures.Rect.ScaleAtRest = view.Zoom;
    }

    /// <summary>
    /// Some pictures are seen past what stands nearest in that land, a trunk or the corner of a roof: at the side on which it hides neither people nor
    /// what is written.
    /// </summary>
    void FrameIt()
    {
        string? thing = picture is null && moment.DrawForLine(Framed, 5) == 0 ? RegionLook.NearOn(land) : null;
        var all = placed.Select(BoxOf).Concat(signs).Select(view.Show).ToList();
        float[] sides = Onlooker.Node.Active ? [-MathF.Sign(Onlooker.Rect.Position.X)] : moment.DrawForLine(2, 6) == 0 ? [1, -1] : [-1, 1];
        float side = thing is null ? 0 : sides.FirstOrDefault(side => !all.Exists(box => StoryCamera.IsFramed(box, side)));
        Near.Node.Active = side != 0;
        if (side == 0)
            return;
        Near.ChangeTo(thing);
        Near.Rect.Size = Near.NativeSize * Backdrop.Size.Y / Place.Height;
        Near.Rect.AnchorMin = Near.Rect.AnchorMax = new((side + 1) / 2, .5f);
        Near.Rect.Position = new(-side * Near.Rect.Width / 2, 0);
        Near.Rect.Scale = new(side, 1);
    }

    /// <summary>A crowd and a wide land are seen from afar. The lines of a picture come nearer one by one, and what is said to a few is nearest.</summary>
    float Nearest
    {
        get
        {
            int people = placed.Count(static one => one.ID != "");
            return picture is not null || Deck is not null || people > Crowd || seen?.IsView == true ? StoryCamera.Wide
                : ahead > 0 ? ahead > 1 ? StoryCamera.Far : StoryCamera.Nearer
                : !moment.IsSaid ? StoryCamera.Distances[moment.DrawForLine(StoryCamera.Distances.Length, 2)]
                : isForTwo ? StoryCamera.Close
                : StoryCamera.Near;
        }
    }

    /// <summary>In the picture as it was painted, from its upper left corner.</summary>
    SKRect BoxOf(Placed one)
    {
        var size = Pictures.Find(one.Look) ?? default;
        float scale = one.Size * FigureSize * Math.Min(1, PersonPictures.Tall / size.Height), foot = -FeetOf(one).Y;
        return new(one.X - size.Width * scale / 2, foot - size.Height * scale, one.X + size.Width * scale / 2, foot);
    }

    /// <summary>The same of what can be read on one that hangs there.</summary>
    /// <param name="corner">Its upper left one.</param>
    static IEnumerable<SKRect> FindWriting(Image image, Vector2 corner)
    {
        if (image.NativeSize.X <= 0)
            return [];
        float scale = image.Rect.Width / image.NativeSize.X;
        return Pictures.FindWriting(image.Sprite!).Select(box => new SKRect(
            corner.X + box.Left * scale, corner.Y + box.Top * scale, corner.X + box.Right * scale, corner.Y + box.Bottom * scale));
    }

    /// <summary>Nothing says who stands where: nobody sits, lies or waits for somebody who is missing, and the ground is the same everywhere.</summary>
    bool CanStandAnyhow(Actor[] own, Actor[] others) =>
        setting == StorySetting.Plain && picture is null && Deck is null && !own.Concat(others).Any(static one => Grouping.IsBound(one));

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
        $"{moment.Mood} {view.Zoom:0.0} " + string.Join(", ", placed.Select(static one => $"{one.ID} {one.Look.Split('_')[1]}".Trim()))
        + string.Concat(FindSmall().Select(static id => $" ! {id} is small"));

    /// <summary>Those who stand and have their eyes more than half a head below those of a neighbour who does.</summary>
    public IEnumerable<string> FindSmall() => placed.Where(one => FindLack(one) > 1).Select(static one => one.ID);

    /// <summary>By so much his eyes are too low for that; 0 or less if they aren't.</summary>
    float FindLack(Placed one)
    {
        if (FindEyes(one) is not var (eyes, halfHead))
            return 0;
        float highest = eyes;
        foreach (var other in placed)
            if (MathF.Abs(other.X - one.X) < Neighbours && FindEyes(other) is var (theirs, _))
                highest = Math.Max(highest, theirs);
        return highest - eyes - halfHead;
    }

    /// <summary>How high they are in the picture, and half a head of him; null for whoever doesn't stand.</summary>
    (float Eyes, float HalfHead)? FindEyes(Placed one)
    {
        if (Pictures.Find(one.Look) is not { Stands: true } size)
            return null;
        float scale = one.Size * FigureSize, step = one.ID == moment.Speaker && Deck is null ? Step : 0;
        return (FeetOf(one).Y + (size.Height - size.Eyes.Y) * scale - step, HalfHead * scale);
    }

    /// <summary>Whoever is short or has stepped forward is seen so much larger that he doesn't look like a child among the others.</summary>
    void Level()
    {
        for (int i = 0; i < placed.Count; i++)
            if (FindLack(placed[i]) is > 0 and var lack)
                placed[i] = placed[i] with { Size = placed[i].Size + lack / (EyeLevel * FigureSize) };
    }

    /// <summary>Whoever reads fast is ahead of him: then his place is somebody else's before he has taken the step.</summary>
    void StepForward()
    {
        step?.Kill();
        int place = !moment.IsSaid || Deck is not null ? -1 : placed.FindIndex(one => one.ID == moment.Speaker);
        if (place < 0 || Figures.GetItemInList(place) is not RectNode figure)
            return;
        step = figure.Move(FeetOf(placed[place]) - new Vector2(0, Step), StepSeconds);
        step.Play();
    }

    static Character? Find(string id) => Entities.GetEntityData(id)?.GetTarget<Character>();
}
