namespace Songfeng.Game.World;

public sealed class TalkGameData
{
    public List<TalkLine> Lines = [];
}

public sealed class TalkUserData
{
    /// <summary>The lines that the player has heard.</summary>
    public RestingWords HeardMap = [];

    /// <summary>Where the party fought last, on which day, and how it ended.</summary>
    public string FightMapID = "";
    public int FightDay;
    public bool HasWon;

    /// <summary>Somebody looked on who took no part.</summary>
    public bool WasSeen;

    /// <summary>What people talk about, and the last day on which they do. What concerns somebody alone has his number behind it.</summary>
    public readonly Dictionary<string, int> TalkOfMap = [];

    /// <summary>Who has said a line last, and when: for some years it is his, and what nobody has ever said comes first.</summary>
    public readonly Dictionary<string, SaidLine> SaidMap = [];
}

/// <param name="Lost">Of whom it was, if it was about one of the dead, or to whom, if one says it once in a life: from then on it belongs to these two.</param>
/// <param name="About">Which of the others it named: he doesn't say it of the next one.</param>
public sealed record SaidLine(int ChrID, int Day, string? Lost = null, int About = 0);

/// <summary>
/// What people have to say: first what the player hasn't heard for two seasons, of that what nobody has ever said and fits best,
/// and nothing twice in a week; to a newcomer, not in a year, and among themselves, not in three. What one has said another says
/// only years later, or before he says the same thing again.
/// </summary>
public sealed partial class TalkModel : Model<TalkModel, TalkGameData, TalkUserData>
{
    const int Week = 7, YearsOfOwn = 3, YearsOfSigns = 2, ThreeSeasons = 3 * TimeModel.DaysPerSeason, MostRest = 60;

    /// <summary>Words of love that would do on any day come often, too.</summary>
    const int Plain = 3;

    const float LeastChance = .6f, ChatChance = .37f;

    /// <summary>What has ever been told counts so much, or who is seen once a year greets with what fits best each time.</summary>
    const float Retold = .1f;

    /// <summary>Out of his own life somebody speaks sooner than as one of the street.</summary>
    const float OfHisOwn = 3;

    const string Chat = "among", Welcoming = "welcome", Rumour = "rumour";

    /// <summary>What one sees of somebody who sits down beside another who is sad.</summary>
    public const string Comfort = "comfort";

    /// <summary>What members say while they mourn, and in the days after that.</summary>
    static readonly string[] ofMourning = ["after=" + Mourning, "after=" + Sorrow, "after=" + Loss],
        ofStillness = [.. ofMourning, "after=" + Stillness, "after=" + Bereaved, "after=" + Friendless, "after=" + Fallen,
            "after=" + Wedding, "after=" + LaterWedding];

    static readonly string[] greetings = ["greet"], ownGreetings = ["greet", Chat];

    /// <summary>What the leader sees of somebody's love.</summary>
    static readonly string[] signs = ["hint", "chore", "wait", "told", "sign", "bedside", "letter"];

    /// <summary>What is said of those who belong together, by themselves or by others.</summary>
    static readonly string[] ofCouples = ["after=" + Wedding, "after=" + LaterWedding, "after=" + Married, "after=" + Promised, "beside=beloved"];

    /// <summary>What somebody says to the leader whom he loves. They see each other every day.</summary>
    static readonly string[] endearments = ["thinks=beloved", "thinks=sweetheart", "thinks=spouse"];

    /// <summary>What one says to another once in a life, and how he is answered.</summary>
    static readonly string[] vows = ["woo", "accept", "refuse", "think", "propose", "consent", "stay", "go", "part"];

    public static readonly string[] Topics = ["greet", "ask", Rumour, "bye", Chat, Welcoming, "back", "fright", .. vows, .. signs, Comfort];

    /// <summary>The topics of who is asked what there is to know.</summary>
    public static readonly string[] News = ["ask", Rumour];

    public IReadOnlyList<TalkLine> Lines => GameData.Lines;

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.OnDoubleHourChanged, LetMembersChat);
        EventDispatcher.AddListener(Events.Character.AddPlayerChr, newcomer =>
        {
            if (Time.Today == 0)
                return;
            RememberAbout(newcomer, "newcomer", Week);
            Remember("arrived", Week, newcomer);
        });
        EventDispatcher.AddListener(Events.Building.FinishBuilding, id =>
        {
            // A house bought in town was built by others.
            if (Buildings.GetBuildingDataByID(id)?.MapID == Map.GameData.HomeMapID)
                Remember(Built, DaysOfPride);
        });
    }

    /// <summary>A greeting; whoever has no new one tells what he has heard.</summary>
    public TalkLine? Greet(CharacterEntity speaker) =>
        Choose(speaker, speaker.Character?.IsJoinedSchool == true ? ownGreetings : greetings) ?? Choose(speaker, News);

    /// <summary>What he says to the leader now, with its words in brackets. Null if he has nothing new.</summary>
    public TalkLine? Choose(CharacterEntity speaker, params ReadOnlySpan<string> topics)
    {
        TalkLine? best = null;
        (bool IsRested, bool IsHis, float Score) most = default;
        string himself = "who=" + speaker.Character?.InfoID;
        foreach (var line in GetFitting(speaker, topics))
        {
            int rest = UserData.HeardMap.GetRest(line.ID);
            var score = (rest >= MostRest, !IsOfAnother(line.ID, speaker.TargetID),
                line.Points * Math.Min(rest, MostRest) * line.Weight * (UserData.SaidMap.ContainsKey(line.ID) ? Retold : 1)
                    * (line.Names(himself) ? OfHisOwn : 1) * GameRandom.Range(LeastChance, 1f));
            if (score.CompareTo(most) > 0)
            {
                best = line;
                most = score;
            }
        }
        if (best is not null)
        {
            UserData.HeardMap.Use(best.ID);
            MakeHis(best.ID, speaker.TargetID, FindLost(best, speaker.TargetID), FindNamed(speaker, best)?.ID ?? 0);
            RememberSaying(best, speaker.TargetID);
        }
        return best;
    }

    /// <summary>
    /// What one says to whom he loves, or has to answer, in words that nobody has used before, if there are any left. Else what the leader sees of
    /// somebody's love, by the day and by what has happened: no words of it come back for two years, and when there are no others there is nothing
    /// to see.
    /// </summary>
    public string ChooseForTwo(string topic, Character who, Character other)
    {
        bool isSaid = vows.Contains(topic);
        int since = isSaid ? 0 : Time.Today - YearsOfSigns * TimeModel.DaysPerYear;
        var fitting = GetFittingForTwo(topic, who, other);
        var fresh = fitting.FindAll(line => DayOf(line) < since);
        if (fresh.Count == 0 && isSaid && fitting.MinBy(DayOf) is { } oldest)
            fresh.Add(oldest);
        if (fresh.MaxBy(static line => MathF.Pow(GameRandom.Range(0f, 1f), 1f / (Plain + line.Points))) is not { } best)
            return "";
        MakeHis(best.ID, who.ID, isSaid ? other.Name : null);
        return ScriptTexts.Fill(best.Text, who, other, signs.Contains(topic) ? who.ID : other.ID);
    }

    /// <summary>The last day on which anybody has said it, as far as that is remembered.</summary>
    int DayOf(TalkLine line) => UserData.SaidMap.GetValueOrDefault(line.ID)?.Day ?? int.MinValue;

    /// <summary>How somebody puts something: always the same way, and if there are enough of them, one that nobody else has used for years.</summary>
    public string ChooseWay(string textID, int chrID) => ChooseWay(Texts.GetLines(textID), chrID);

    public string ChooseWay(IEnumerable<string> ways, int chrID)
    {
        string words = ways.GroupBy(LastUsed).MinBy(static alike => alike.Key)!.ToList().GetRandomValue()!;
        MakeHis(words, chrID);
        return words;

        int LastUsed(string way) => UserData.SaidMap.GetValueOrDefault(way) is not { } said ? 0 : said.ChrID == chrID ? -1 : said.Day + 1;
    }

    bool IsOfAnother(string words, int chrID) => UserData.SaidMap.TryGetValue(words, out var said) && said.ChrID != chrID && !IsForgotten(said);

    bool IsRemembered(string words) => UserData.SaidMap.TryGetValue(words, out var said) && !IsForgotten(said);

    static bool HasRested(SaidLine said) => Time.Today - said.Day > YearsOfOwn * TimeModel.DaysPerYear;

    static bool IsForgotten(SaidLine said) => said.Lost is null && HasRested(said);

    void MakeHis(string words, int chrID, string? lost = null, int about = 0) =>
        UserData.SaidMap[words] = new(chrID, Time.Today, lost, about);

    /// <summary>Whom of his dead he speaks of with it; null if it is about the living.</summary>
    static string? FindLost(TalkLine line, int chrID) =>
        line.Names("after=" + Fallen) ? Ties.FindMissed(chrID)?.Name
        : line.Names("after=" + Bereaved) || line.Names("after=" + Friendless) ? Ties.FindMostMissed(chrID)?.Name
        : null;

    /// <summary>What one has told of one of the dead only he tells again, years later, and of nobody else. Older games didn't always keep of whom.</summary>
    bool MayRecall(string words, int chrID, string lost) => !UserData.SaidMap.TryGetValue(words, out var said)
        || said.ChrID == chrID && (said.Lost ?? lost) == lost && HasRested(said);

    /// <summary>Somebody is about to say these words. False if the player has heard them in so many days.</summary>
    public bool TryHear(string words, int rest = Week)
    {
        if (UserData.HeardMap.GetRest(words) <= rest)
            return false;
        UserData.HeardMap.Use(words);
        return true;
    }

    /// <summary>Somebody who may say it, at whatever time.</summary>
    public CharacterEntity? FindSpeaker(TalkLine line) =>
        Entities.GetAllEntityDataMap().Values.OfType<CharacterEntity>().FirstOrDefault(one => one.Character is { IsLeader: false } person
            && Describe(one, person) is var situation && line.Conditions.All(words =>
                !words[0].StartsWith("who=", StringComparison.Ordinal) || Array.Exists(words, situation.Contains)));

    public bool HasNews(CharacterEntity speaker) => GetFitting(speaker, News).Count > 0;

    /// <summary>One of the members who are at home makes room for a new one: who, and with what words.</summary>
    public (Character? Host, string Answer) ChooseWelcome(Character newcomer)
    {
        var hosts = People.GetPlayerChrIDList().Where(id => id != newcomer.ID).Select(Entities.GetEntityByChrID).OfType<CharacterEntity>()
            .Where(static member => member is { State: EntityState.Normal, Character: { IsLeader: false, IsSleeping: false } }
                && member.LocationID == Map.GameData.HomeMapID).ToList();
        return hosts.GetRandomValue() is { } host && Choose(host, Welcoming) is { } line ? (host.Character, line.Text) : (null, "");
    }

    /// <summary>
    /// Four or five times a day one of them says something to another, where the player can hear it. If nothing has
    /// happened there is nothing to say.
    /// </summary>
    static void LetMembersChat()
    {
        if (!Records.HasNews || Triggers.IsQuietDay && !Instance.IsSchoolMourning || Time.IsTimeToSleep || GameRandom.Range(0f, 1f) > ChatChance)
            return;
        var together = new List<CharacterEntity>();
        foreach (int id in People.GetPlayerChrIDList())
            if (Entities.GetEntityByChrID(id) is { State: EntityState.Normal, Character: { IsLeader: false, IsSleeping: false } } member
                && member.LocationID == Map.CurMapID
                && People.GetPlayerChrIDList().Exists(other => other != id
                    && Entities.GetEntityByChrID(other) is { Character.IsSleeping: false } near
                    && near.LocationID == member.LocationID
                    && near.RegionID == member.RegionID))
                together.Add(member);
        together.GetRandomValue()?.Chat();
    }

    /// <summary>It speaks of what one sees at work in the open, and of no hour.</summary>
    static bool IsByDaylight(TalkLine line) =>
        Array.Exists(outdoors, line.Names) && !Array.Exists(Hours, hour => line.Names("when=" + hour));

    /// <summary>It is between these two alone, wherever they are.</summary>
    List<TalkLine> GetFittingForTwo(string topic, Character who, Character other)
    {
        if (Entities.GetEntityByChrID(who.ID) is not { } speaker)
            return [];
        var situation = Describe(speaker, who);
        situation.UnionWith(shared.Where(known => known.Value(who, other)).Select(static known => "shared=" + known.Key));
        return GameData.Lines.FindAll(line => line.Say == topic && line.Fits(situation));
    }

    List<TalkLine> GetFitting(CharacterEntity speaker, ReadOnlySpan<string> topics)
    {
        var fitting = new List<TalkLine>();
        if (speaker.Character is not { } person)
            return fitting;
        var situation = Describe(speaker, person);
        // In a cell there is no road to speak of, nor any sky.
        bool isLockedUp = person.IsTraveling && Crimes.IsInPrison, isAway = person.IsTraveling && !isLockedUp;
        bool isDark = Time.PartOfDay is PartOfDay.Evening or PartOfDay.Night;
        string[]? kept = !person.IsJoinedSchool ? null : IsSchoolMourning ? ofMourning : IsStill(person.ID) ? ofStillness : null;
        bool isToLeader = topics.Contains(greetings[0]);
        var around = speaker.PlaceAround;
        // Beasts and heads of schools say only what is theirs.
        string[]? named = !person.IsHuman ? ["who=" + person.InfoID, "who=" + FindKind(person)]
            : person.InfoID.EndsWith("-leader", StringComparison.Ordinal) ? ["who=" + person.InfoID] : null;
        foreach (var line in GameData.Lines)
            if (topics.Contains(line.Say) && IsFresh(line, person.ID, isToLeader) && SuitsPlace(line) && line.Fits(situation) && SuitsSpeaker(line))
                fitting.Add(line);
        return fitting;

        bool SuitsPlace(TalkLine line) => (!isLockedUp || line.Names("where=prison"))
            && (!isAway || line.Away || line.Say == Rumour || line.Names($"where={Journey}") || line.Names($"where={Afoot}"))
            && (around != PlaceState.Ablaze || line.Names($"where={Fire}"))
            && (around != PlaceState.BurntDown || line.Say != greetings[0] || line.Names($"where={Ashes}"))
            && !(isDark && IsByDaylight(line));

        bool SuitsSpeaker(TalkLine line) => (line.Beside is null || FindNamed(speaker, line) is not null)
            && (kept is null || line.Say == "fright" || line.Say == Welcoming && kept == ofStillness || Array.Exists(kept, line.Names))
            && !(isToLeader && line.IsAmongThem)
            && (named is null || Array.Exists(named, line.Names));
    }

    /// <summary>The player hasn't heard it for long enough, and it is nobody else's.</summary>
    bool IsFresh(TalkLine line, int speaker, bool isToLeader) =>
        UserData.HeardMap.GetRest(line.ID) > (line.Say switch
        {
            Welcoming => RestingWords.Longest,
            Chat => ThreeSeasons,
            _ => Array.Exists(endearments, line.Names) ? RestingWords.Longest : Week,
        })
        // They would rather be silent among themselves than say it again.
        && (line.Say != Chat || !(isToLeader ? IsOfAnother(line.ID, speaker) : IsRemembered(line.ID)))
        && (FindLost(line, speaker) is not { } lost || MayRecall(line.ID, speaker, lost))
        // It was said of an earlier wedding.
        && !(Array.Exists(ofCouples, line.Names) && DayOf(line) >= Time.Today - YearsOfSigns * TimeModel.DaysPerYear);
}
