namespace Songfeng.Game.World;

/// <summary>The words that hold for somebody here and now, each behind its field: "who=smith", "when=rain".</summary>
partial class TalkModel
{
    const string Met = "met", Journey = "journey", Afoot = "afoot", Fire = "fire", Ashes = "ashes", Rebuilding = "rebuilding";
    const int Old = 55, Young = 25, Liked = 20_000, Friend = 50_000, Famous = 250, NewDays = 30, GoodMood = 4, LowMood = 2, RanksAhead = 2;

    /// <summary>From the second year of the school to this one people have something new to say each year.</summary>
    const int LastDeck = 12;

    /// <summary>Of a season: what has just begun, and what comes to an end.</summary>
    const int EarlyDays = 10, NewYear = 27;

    /// <summary>The parts of a day as lines call them.</summary>
    public static readonly string[] Hours = [.. Enum.GetNames<PartOfDay>().Select(static part => part.ToLowerInvariant())];

    /// <summary>By field, the words that are neither in a table nor in one below.</summary>
    public static readonly Dictionary<string, string[]> OwnWords = new()
    {
        ["who"] = ["player", "woman", "man", "old", "young", "settled"],
        ["where"] = [Journey, Afoot, Fire, Ashes, Rebuilding],
        ["when"] = ["spring", "summer", "autumn", "winter", .. Hours, "early", "newyear", "eve", "fullmoon",
            "year2", "year3", "year4", "year5", "year6", "year7", .. Enumerable.Range(2, LastDeck - 1).Select(static year => $"school{year}")],
        ["feels"] = ["glad", "low"],
        ["thinks"] = ["stranger", "newface", "liked", "friend", "willing", "hated", "beloved", "sweetheart", "spouse"],
        ["after"] = ["founded", "famous", "won", "lost", "yesterday", "newcomer", "arrived", "gift", "play", "contest", "champion", "craft", "tower",
            Victory, Defeat, Returned, Built, Sorrow, Mourning, Stillness, Beaten, Fallen, Bereaved, Friendless, Loss, Widowed, Wedding, LaterWedding, Married,
            Promised, Parted, Former],
    };

    /// <summary>What one of the school can be to another who stands beside him.</summary>
    static readonly Dictionary<string, Func<Character, Character, bool>> company = new()
    {
        // What friends say of each other would sound like more between a man and a woman of whom one belongs to somebody else.
        ["friend"] = static (self, other) => Ties.FindSocialData(self.ID)?.GetRelation(other.ID)?.IsCloseFriend == true
            && (self.Gender == other.Gender || IsFree(self) && IsFree(other)),
        ["beloved"] = static (self, other) => Ties.IsDevoted(self, other) && Ties.IsDevoted(other, self),
        ["enemy"] = static (self, other) => Ties.FindSocialData(self.ID)?.GetHatred(other.ID) >= CompanyTasks.Hated,
        // Of all who are so far ahead one looks up to the same one each day.
        ["teacher"] = static (self, other) => other == People.Members.Where(one => !one.IsLeader && one.Rank >= self.Rank + RanksAhead)
            .MaxBy(one => Ties.FindSocialData(self.ID)?.GetRelation(one.ID)?.GetActualImpression() ?? 0),
        ["hurt"] = static (_, other) => other.InjuryMap.Values.Any(static injury => injury.Info?.Type != InjuryType.Disease),
        ["ill"] = static (_, other) => other.InjuryMap.Values.Any(static injury => injury.Info?.Type == InjuryType.Disease),
        // Who has come home with him hasn't waited for him.
        [Returned] = static (self, other) => Talks.IsTalkOf($"{Returned} {other.ID}") && !Talks.IsTalkOf($"{Returned} {self.ID}"),
    };

    /// <summary>What two people have lived through with each other, as the first remembers it, and how the other is now.</summary>
    static readonly Dictionary<string, Func<Character, Character, bool>> shared = new()
    {
        ["sparred"] = static (self, other) => Remembers(self, other, Memories.WonSparring, Memories.LostSparring),
        ["gate"] = static (self, other) => Ties.GetSocialData(self.ID).Records.Exists(own => own.Text == Memories.HeldGate
            && Ties.GetSocialData(other.ID).Records.Exists(his => his.Text == own.Text && his.Time == own.Time)),
        ["comforted"] = static (self, other) => Remembers(self, other, Memories.WasComforted),
        ["gift"] = static (self, other) => Remembers(self, other, Memories.GotGift),
        ["quarrelled"] = static (self, other) => Remembers(self, other, Memories.Quarrelled),
        ["hurt"] = static (_, other) => other.InjuryMap.Count > 0,
        [Victory] = static (_, other) => Talks.IsTalkOf($"{Victory} {other.ID}"),
        [Defeat] = static (_, other) => Talks.IsTalkOf($"{Defeat} {other.ID}"),
    };

    static bool Remembers(Character self, Character other, params ReadOnlySpan<string> what) =>
        Ties.GetSocialData(self.ID).RecallWith(other.Name, what) is not null;

    static bool IsFree(Character who) => Ties.FindSocialData(who.ID)?.IsFree != false;

    /// <summary>In the order in which the tables have them.</summary>
    public static readonly string[] Seasons = ["spring", "summer", "autumn", "winter"];

    /// <summary>By the weather: what a new one is called, lines call it, too.</summary>
    public static readonly string[] Skies = [.. Enum.GetValues<Weather>().Select(static weather => weather switch
    {
        Weather.Rainy => "rain",
        Weather.Windy => "wind",
        _ => weather.ToString().ToLowerInvariant(),
    })];

    /// <summary>Of each row just one holds at a time.</summary>
    public static readonly string[][] Alternatives = [Seasons, Hours, Skies];

    /// <summary>Townsfolk without a door of their own here.</summary>
    static readonly string[] unsettled = ["beggar", "peddler", "boatman", "foreigner"];

    /// <summary>Where members work, by what they do. Who is treated there doesn't speak like the doctor.</summary>
    static readonly Dictionary<DispatchType, string> rooms = new()
    {
        [DispatchType.None] = "gate", [DispatchType.Cooking] = "kitchen", [DispatchType.Dining] = "table", [DispatchType.Cultivate] = "farm",
        [DispatchType.CutDown] = "woods",
        [DispatchType.Hunt] = "woods", [DispatchType.Gather] = "woods", [DispatchType.Mine] = "mine", [DispatchType.Build] = "site",
        [DispatchType.Clear] = "site",
        [DispatchType.MedicalCare] = "clinic", [DispatchType.Smith] = "smithy",
        [DispatchType.Process] = "workshop", [DispatchType.Tailor] = "workshop", [DispatchType.Handwork] = "workshop", [DispatchType.Reading] = "library",
        [DispatchType.Writing] = "library", [DispatchType.Technology] = "library", [DispatchType.Train] = "training",
        [DispatchType.MakeWine] = "workshop", [DispatchType.Alchemy] = "workshop", [DispatchType.KeepShop] = "counter", [DispatchType.Show] = "stage",
    };

    static readonly string[] outdoors = ["where=farm", "where=woods", "where=site"];

    /// <summary>All words of the tables here, by field.</summary>
    public static IEnumerable<string> GetWords(string field) => OwnWords.GetValueOrDefault(field, [])
        .Concat(field switch
        {
            "where" => rooms.Values,
            "when" => Festivals.GameData.FestivalInfoMap.Values.Select(static feast => feast.Story).Concat(Skies),
            "beside" => company.Keys,
            "shared" => shared.Keys,
            _ => Enumerable.Empty<string>(),
        });

    /// <summary>Of whom he says it: what he has said of one he doesn't say of another.</summary>
    public Character? FindNamed(CharacterEntity speaker, TalkLine line) => line.Beside is not { } what ? null
        : FindBeside(speaker, what, UserData.SaidMap.GetValueOrDefault(line.ID) is { } said && said.ChrID == speaker.TargetID && !IsForgotten(said)
            ? said.About : 0);

    /// <summary>A member beside him who is that to him; null if there is none.</summary>
    /// <param name="only">Nobody else will do; 0 for anybody.</param>
    static Character? FindBeside(CharacterEntity speaker, string what, int only = 0) => speaker.Character is not { IsJoinedSchool: true } self ? null
        : People.Members.FirstOrDefault(other => other != self && (only == 0 || other.ID == only) && other is { IsLeader: false, IsSleeping: false }
            && Entities.GetEntityByChrID(other.ID) is { } near && near.LocationID == speaker.LocationID && near.RegionID == speaker.RegionID
            && company[what](self, other));

    /// <summary>"linjiang-innkeeper" is an innkeeper, too, and "fugitive-2" a fugitive.</summary>
    public static IEnumerable<string> GetTrades(string kind)
    {
        yield return kind.Split('-')[0];
        for (; kind != ""; kind = kind.Split('-', 2) is [_, var rest] ? rest : "")
            yield return kind;
    }

    public HashSet<string> Describe(CharacterEntity speaker, Character person)
    {
        var now = new Situation();
        TellWho(now, person);
        TellWhere(now, speaker, person);
        TellWhen(now, speaker, person);
        TellFeelings(now, person);
        TellThoughts(now, speaker, person);
        // Nobody speaks of the others all day.
        if (!IsTalkOf($"{Named} {person.ID}"))
            foreach (string what in company.Keys)
                now.When("beside", FindBeside(speaker, what) is not null, what);
        TellNews(now, speaker, person);
        return now;
    }

    /// <summary>The bear that knocks at doors is a bear, and behaves like one: what a beast is, its picture tells.</summary>
    static string? FindKind(Character beast) => People.GetChrImage(beast.ID)?.CustomSP?.Split('_', '.') is [_, var kind, ..] ? kind : null;

    static void TellWho(Situation now, Character person)
    {
        now.Is("who", person.IsJoinedSchool ? "player" : person.Alliance);
        // Whoever has joined the school has left his trade, and speaks of us as we do.
        if (!person.IsJoinedSchool || !person.IsHuman)
            foreach (string trade in GetTrades(person.InfoID))
                now.Is("who", trade);
        if (!person.IsHuman)
            now.Is("who", FindKind(person));
        now.Is("who", person.Gender == GenderType.Female ? "woman" : "man");
        foreach (string trait in person.Characteristics)
            now.Is("who", trait);
        now.Is("who", person.KnowledgeSkills.Values.MaxBy(static known => known.Lvl)?.ID);
        now.Is("who", person.MartialSkills.Values.Where(static known => known.Info is { IsBasic: true })
            .MaxBy(static known => known.Lvl)?.ID);
        now.When("who", person.Age >= Old, "old");
        now.When("who", person.Age <= Young, "young");
        now.When("who", person.Alliance == Alliances.GameData.CivilianID && !unsettled.Any(trade => now.Contains("who=" + trade)), "settled");
    }

    static void TellWhere(Situation now, CharacterEntity speaker, Character person)
    {
        now.Is("where", speaker.LocationID);
        now.Is("where", person is { IsJoinedSchool: true, Work.Dispatch: not DispatchType.Travel and var work }
            ? rooms.GetValueOrDefault(work)
            : speaker.RegionID.Split('-')[0]);
        now.When("where", person.IsTraveling && !Crimes.IsInPrison, Journey);
        now.When("where", person.IsTraveling && !Map.IsUnderRoof, Afoot);
        now.Is("where", speaker.PlaceAround switch
        {
            PlaceState.Ablaze => Fire,
            PlaceState.BurntDown => Ashes,
            PlaceState.Rebuilding => Rebuilding,
            _ => null,
        });
    }

    static void TellWhen(Situation now, CharacterEntity speaker, Character person)
    {
        var date = Time.GameDateTime;
        // In the snow that never melts nobody speaks of mosquitoes, nor of the rain below.
        bool isAsBelow = Time.Season == Season.Winter || Map.GetRegionInfo(speaker.LocationID, speaker.RegionID)?.IsWhiteAllYear != true;
        now.When("when", isAsBelow, Time.Season.ToString().ToLowerInvariant());
        now.When("when", date.Days <= EarlyDays, "early");
        now.When("when", isAsBelow && (!person.IsTraveling || !Map.IsUnderRoof), Skies[(int)Time.Weather]);
        now.Is("when", Hours[(int)Time.PartOfDay]);
        foreach (var feast in Festivals.GetCurrentFestivals())
            now.Is("when", feast.Story);
        now.When("when", Time.Moon == TimeModel.FullMoon, "fullmoon");
        now.When("when", Time.Season == Season.Winter && date.Days >= NewYear, "newyear");
        now.When("when", Time.Season == Season.Winter && date.Days == TimeModel.DaysPerSeason, "eve");
        // Who speaks of last year at home was there himself.
        int years = person.IsJoinedSchool ? Ties.GetYearsHere(person) + 1 : date.Years;
        for (int year = 2; year <= years; year++)
            now.Is("when", $"year{year}");
        for (int year = 2; year <= Math.Min(date.Years, LastDeck); year++)
            now.Is("when", $"school{year}");
    }

    static void TellFeelings(Situation now, Character person)
    {
        // Of a no that has passed between him and the leader he says nothing to anybody.
        bool isSettled = Ties.FindSocialData(person.ID)?.DeclinedSet.Contains(People.LeaderChrID) == true;
        foreach (var (state, held) in person.ModifierIDMap)
            now.When("feels", held.Count > 0 && !(isSettled && state == Modifiers.GetStaticModifierID(IDs.ChaseFailed)), state);
        int mood = People.GameData.MoodsModifierList.FindIndex(person.HaveModifier);
        now.When("feels", mood >= GoodMood, "glad");
        now.When("feels", mood is >= 0 and <= LowMood, "low");
    }

    /// <summary>Of the leader.</summary>
    void TellThoughts(Situation now, CharacterEntity speaker, Character person)
    {
        var opinion = Ties.FindSocialData(person.ID)?.GetRelation(People.LeaderChrID);
        int? met = UserData.TalkOfMap.TryGetValue($"{Met} {person.ID}", out int until) ? until - Ages : null;
        now.When("thinks", opinion is null && met is null, "stranger");
        now.When("thinks", met == Time.Today, "newface");
        now.When("thinks", opinion?.GetActualImpression() >= Liked, "liked");
        now.When("thinks", opinion?.GetActualImpression() >= Friend, "friend");
        // He would come if he were invited now. Whoever has no opinion yet gets none by being asked.
        now.When("thinks", opinion is not null && speaker.CanEnroll() && !Quests.IsNeeded(speaker.ID) && OwnSchool.WhyNotJoin(person) is null
            && SchoolModel.CountFreeHouses() > 0, "willing");
        now.When("thinks", opinion?.Hatred > 0, "hated");
        bool isDevoted = People.GetLeader() is { } leader && Ties.IsDevoted(person, leader);
        now.When("thinks", isDevoted, "beloved");
        now.When("thinks", isDevoted, Ties.GetSocialData(person.ID).MateID > 0 ? "spouse" : "sweetheart");
    }

    /// <summary>What has happened, as far as it is any of his business.</summary>
    void TellNews(Situation now, CharacterEntity speaker, Character person)
    {
        now.When("after", Time.Today is >= 0 and < NewDays, "founded");
        now.When("after", Ties.HasJustLostLove(person.ID), Stillness);
        // Who has married the leader doesn't speak of it as the others do.
        int? mate = Ties.FindSocialData(People.LeaderChrID)?.MateID;
        now.When("after", mate > 0 && mate != person.ID && !IsTalkOf(Teased), Ties.IsOnlyPromised ? Promised : Married);
        now.When("after", person.IsJoinedSchool && !IsTalkOf(Recalled) && Ties.FindMissed(person.ID) is not null, Fallen);
        // Whoever loves again keeps the old love to himself.
        if (person.IsJoinedSchool && !IsTalkOf($"{Longed} {person.ID}") && Ties.FindMostMissed(person.ID) is { } missed)
            now.When("after", !missed.WasLoved || IsFree(person), missed.WasLoved ? Bereaved : Friendless);
        now.When("after", mate is null or 0 && !IsTalkOf(Comforted) && Ties.HasJustLostLove(People.LeaderChrID), Loss);
        now.When("after", Ties.FindLostLove(People.LeaderChrID) is { WasSpouse: true }, Widowed);
        now.When("after", OwnSchool.GetPrestige() >= Famous, "famous");
        // Townspeople speak of it from the next day on, if one of them saw it, and not to somebody who has dead to mourn.
        bool condoles = !person.IsJoinedSchool && Ties.NameFallen(Week).Length > 0;
        now.When("after", condoles, Mourning);
        int ago = Time.Today - UserData.FightDay;
        now.When("after", UserData.FightMapID == speaker.LocationID && (person.IsJoinedSchool ? ago <= 1
            : UserData.WasSeen && ago is > 0 and <= Week && !condoles),
            UserData.HasWon ? "won" : "lost");
        now.When("after", ago == 1, "yesterday");
        string his = $" {person.ID}";
        foreach (var (what, last) in UserData.TalkOfMap)
            if (last >= Time.Today && !(what is Wedding or LaterWedding && mate == person.ID)
                && !(what.StartsWith(Parted, StringComparison.Ordinal) && IsTalkOf(Consoled))
                && (!what.Contains(' ') || what.EndsWith(his, StringComparison.Ordinal)))
                now.Is("after", what.Split(' ')[0]);
    }

    sealed class Situation : HashSet<string>
    {
        public void Is(string field, string? word) => Add($"{field}={word}");

        public void When(string field, bool holds, string word)
        {
            if (holds)
                Is(field, word);
        }
    }
}
