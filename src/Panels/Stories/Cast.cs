namespace Songfeng.Panels;

/// <summary>Who is in the picture of a story: the leader and those of his people who stand by him, and the others of whom it tells.</summary>
sealed class Cast
{
    /// <summary>Of the picture, and between neighbours and at its ends.</summary>
    const float Middle = Stage.Middle, Shoulder = 150, Edge = 60;

    readonly List<string> told = [];

    /// <summary>Those of the school of whom the lines tell: they stand beside the leader.</summary>
    readonly HashSet<int> concerned = [];

    string? story;
    Seen? seen;
    StorySetting setting = StorySetting.Plain;
    bool isWedding;

    /// <summary>Whoever of the school asks the leader something stands before him.</summary>
    public int Asker { get; set; }

    /// <summary>Nobody has been told of yet.</summary>
    public void Begin(string? story, Seen? seen, StorySetting setting, bool isWedding)
    {
        this.story = story;
        this.seen = seen;
        this.setting = setting;
        this.isWedding = isWedding;
        concerned.Clear();
        told.Clear();
    }

    /// <summary>Who has been there stays.</summary>
    /// <param name="lines">What is told beside this picture: who only speaks when something else is seen comes then.</param>
    public void Bring(IEnumerable<string> others, StoryLine[] lines)
    {
        told.RemoveAll(static id => Find(id) is null);
        concerned.UnionWith(others.Select(static id => Find(id)?.ID ?? 0).Concat(lines.SelectMany(static line => RecordModel.FindNamed(line.Text))));
        foreach (string id in others.Concat(lines.Select(static line => line.EntityID)))
            if (!told.Contains(id) && Find(id) is { } who && !Own.Contains(who))
                told.Add(id);
    }

    /// <summary>Another number for each story.</summary>
    public int DrawLot(int member) => Chance.Mix(member, story ?? "");

    /// <summary>Where those of the school stand.</summary>
    public float[] Places => seen is not null && setting.IsOpen && told.Count == 0 && !Invited.Any() ? StorySetting.Around.Own
        : Map.IsTraveling && Entities.HasMate && setting.Own.Length > 0 ? [.. setting.Own, FindPlaceBeside(setting.Own)]
        : setting.Own;

    /// <summary>For a companion: at the outer end of the row, or at its inner one where the picture ends.</summary>
    static float FindPlaceBeside(float[] row)
    {
        var (outer, inner, step) = row[0] < Middle ? (row.Min(), row.Max(), -Shoulder) : (row.Max(), row.Min(), Shoulder);
        return outer + step is > Edge and < Middle * 2 - Edge and var x ? x : inner - step;
    }

    /// <summary>The leader first, and who of his stands by him: others in each story, and the same as long as it lasts.</summary>
    IEnumerable<Character> Own => isWedding ? Wedding.Couple
        : (Map.IsTraveling ? Entities.GetCompany().Select(People.GetChrByID).OfType<Character>() : People.Members.Where(Attends)).Union(Beloved)
        .Where(member => member.ID != Asker && !Invited.Any(one => Find(one.ID) == member))
        .OrderByDescending(static member => member.IsLeader).ThenByDescending(member => concerned.Contains(member.ID))
        .ThenByDescending(static member => Entities.IsMate(member.ID)).ThenBy(member => seen?.IsOfFirst == true ? 0 : DrawLot(member.ID))
        .Skip(First).Take(Math.Min(Places.Length + setting.Behind.Sum(static row => row.Length), (seen?.Most ?? int.MaxValue) + First));

    /// <summary>Whom the leader loves stands beside him in what concerns them, of whatever school.</summary>
    IEnumerable<Character> Beloved => People.GetLeader() is not { } leader ? []
        : Ties.GetSocialData(leader.ID).Partners.Where(concerned.Contains).Select(People.GetChrByID).OfType<Character>();

    /// <summary>Of all who could be there.</summary>
    int First => seen?.IsWithoutLeader == true ? 1 : 0;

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

    public IEnumerable<Actor> ActOwn(Moment moment) => Own.Select((member, place) => new Actor(
        member.IsLeader ? QuestMessageData.Leader : Entities.GetEntityByChrID(member.ID)?.ID ?? "", member,
        isWedding ? moment.Speaker == QuestMessageData.Couple ? "bow" : "stand" : seen?.PoseOf(place + First) ?? (place == 0 ? setting.Pose : null),
        seen?.IsApart(place + First) == true, isWedding));

    /// <summary>
    /// Whoever speaks, unless his author gives him something else to do, and who is there besides. Who drinks to a couple steps up,
    /// and who has done so makes room.
    /// </summary>
    public IEnumerable<Actor> ActOthers()
    {
        var invited = Invited.ToList();
        return (isWedding ? Enumerable.Reverse(told) : told).Where(id => invited.Find(one => one.ID == id).Pose is null)
            .Select(id => (ID: id, Pose: isWedding && !Wedding.IsHost(id) ? "drink" : seen?.PoseOfAsker(isGuest: Find(id) is { Work: null })))
            .Concat(invited.Where(one => one.Pose is not null || !told.Contains(one.ID)))
            .Select(static one => new Actor(one.ID, one.ID == QuestMessageData.Leader ? People.GetLeader() : Find(one.ID), one.Pose));
    }

    /// <summary>Whom the author wants to be there, whether they have joined the school or not; the leader may have gone to stand between them.</summary>
    IEnumerable<(string ID, string? Pose)> Invited => (seen?.People ?? [])
        .Where(static one => Seen.IsStranger(one.ID) || one.ID == QuestMessageData.Leader || Find(one.ID) is not null);

    static Character? Find(string id) => Entities.GetEntityData(id)?.GetTarget<Character>();
}
