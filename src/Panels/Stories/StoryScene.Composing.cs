using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Who is seen beside a line, where everybody stands, and from how near.</summary>
partial class StoryScene
{
    enum Shot
    {
        OfAll,
        /// <summary>Somebody and the leader: nobody else is seen.</summary>
        OfTwo,
        /// <summary>At a feast those of whom the last line tells, from near: the leader is the one who sees them.</summary>
        OfOthers,
    }

    /// <summary>So much nearer than others stands whom the leader loves, and his shadow.</summary>
    const float Together = 140;

    /// <summary>The part of a person that nobody misses.</summary>
    const float Shins = .34f;

    /// <summary>At a feast a board beside those whom it is about has larger letters than this.</summary>
    const float FarSign = 30;

    /// <summary>Nobody minds half of somebody smaller than this.</summary>
    const float FarPerson = 200;

    /// <summary>So many guests leave room for one who looks on from behind.</summary>
    const int FewGuests = 3;

    /// <summary>So few words aren't said to everybody.</summary>
    const int FewWords = 18;

    /// <summary>Where a couple bows to each other.</summary>
    static readonly float[] bowing = [815, 1105];

    Shot shot;

    void Arrange()
    {
        Actor[] own = [.. cast.ActOwn(moment)], others = [.. cast.ActOthers()];
        List<string> things = [.. seen?.GetThings(own.Length) ?? []];
        (own, others) = ToldDeeds.Show(moment, isOutcome, own, others, things);
        bool isFree = CanStandAnyhow(own, others);
        shot = ahead > 0 || others.Length == 0 || things.Count > 1 ? Shot.OfAll
            : isFree && IsForTwo(own, others) ? Shot.OfTwo
            : isFeast && IsForThem(own, others) ? Shot.OfOthers
            : Shot.OfAll;
        own = shot switch { Shot.OfTwo => own[..Math.Min(1, own.Length)], Shot.OfOthers => [], _ => own };
        if (isFree && others.Length is > 0 and <= FewGuests)
            own = Onlooker.TakeFrom(own, moment, isAsked, around.Light);
        else
            Onlooker.Leave();
        signs = [.. around.FindWriting(Place.Size)];
        if (Floor.IsOnDeck)
        {
            // Whoever of the school only looks on makes room for guests, and nobody misses the last of these.
            own = FindCompanies(own).FirstOrDefault(company => FindPlaces(company, others, things).Others.Length >= others.Length) ?? FindCompanies(own).Last();
            others = [.. others.Take(FindPlaces(own, others, things).Others.Length)];
        }
        var places = FindPlaces(own, others, things);
        bool isTight = around.Picture is not null || Floor.IsOnDeck;
        Compose(
            from company in FindCompanies(own)
            from way in Formation.FindWays(places, moment, company.Length, others.Length, isFree, things.Count == 0, isTight ? null : around.IsFlat)
            select (way, company), others, things);
        ShowPicture();
    }

    void ShowPicture()
    {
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

    /// <summary>What is said in a few words, or moves whoever hears it, is between one guest and the leader.</summary>
    bool IsForTwo(Actor[] own, Actor[] others) => moment.IsSaid && others.Length == 1
        && own.Skip(1).All(static one => one.Pose is null or Bearing.Stands)
        && (moment.Text.Length <= FewWords || moment.Mood is not (QuestModel.Calm or QuestModel.Puzzled));

    /// <summary>What one has come to see, with nobody of the school doing anything about it.</summary>
    bool IsForThem(Actor[] own, Actor[] others) => around.Picture is not null && others.Length < 3
        && own.All(one => one.Pose is null || one.Pose == setting.Pose) && moment.Speaker != QuestMessageData.Leader;

    /// <summary>Where the story has places for all of them.</summary>
    StorySetting FindPlaces(Actor[] own, Actor[] others, IReadOnlyList<string> things)
    {
        var places = setting with { Own = moment.Speaker == QuestMessageData.Couple ? bowing : cast.Places };
        if (Floor.IsOnDeck)
            return Formation.OnDeck(places, own.Length, isWaiting: seen?.Most == 0, hasThing: things.Count > 0);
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
        List<SKRect> all = [.. tableau.Boxes, .. isAtHome || shot == Shot.OfOthers ? [] : signs];
        float nearest = shot == Shot.OfOthers ? StoryCamera.Near
            : around.IsView ? StoryCamera.Wide
            : StoryCamera.FindNearest(moment, tableau.People, ahead, shot == Shot.OfTwo, setting.Board is not null);
        // What lies there does so at their feet.
        float hidden = shot == Shot.OfTwo && tableau.All.All(static one => one.ID != "") ? Shins : 0;
        // Nobody reads the boards of far houses then.
        List<SKRect> whole = shot != Shot.OfOthers ? [.. signs, .. around.FindLiving(Place.Size)]
            : [.. signs.Where(static sign => sign.Height > FarSign), .. around.FindLiving(Place.Size).Where(static one => one.Height > FarPerson)];
        view = StoryCamera.Find(nearest, StoryGround.Feet + Step - farther, edge, hidden, all, whole, View.Width);
        View.Scale = new(view.Zoom);
        View.ScaleAtRest = 1;
        View.Position = new(view.Shift.X, -view.Shift.Y);
        Figures.Rect.ScaleAtRest = view.Zoom;
    }

    /// <summary>
    /// Nothing says who stands where: nobody sits, lies or waits for somebody who is missing, nor will do so when he has got his answer, and the
    /// ground is the same everywhere.
    /// </summary>
    bool CanStandAnyhow(Actor[] own, Actor[] others) =>
        !isSettled && setting == StorySetting.Plain && around.Picture is null && !Floor.IsOnDeck && seen?.HasLikeness != true
        && !own.Concat(others).Any(static one => Grouping.IsBound(one));

    static bool IsDear(Actor one) => one.Who is { } who && Ties.FindSocialData(People.LeaderChrID)?.Loves(who.ID) == true;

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
