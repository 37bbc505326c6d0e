namespace Songfeng.Game.Society;

/// <summary>What people remember of their days, by the numbers that saved games have for it. Newer memories have keys in words.</summary>
public static class Memories
{
    public const string Talked = "60007";
    public const string TalkedAsFriends = "Memory.TalkedAsFriends";
    public const string Avoided = "Memory.Avoided";
    public const string Worked = "60004";
    public const string Trained = "60032";
    public const string Meditated = "60031";
    public const string Found = "60016";
    public const string FoundByRoad = "60045";
    public const string LostByRoad = "60046";
    public const string SpoiltByRoad = "60047";
    public const string HadAccident = "60054";
    public const string FellIll = "60055";
    public const string DidGood = "60010";
    public const string LetGo = "60011";
    public const string Repented = "60065";
    public const string GaveGift = "60060";
    public const string GotGift = "60061";
    public const string PaidCompliment = "60014";
    public const string HeardCompliment = "60015";
    public const string FlatteredIdly = "60012";
    public const string IgnoredFlattery = "60013";
    public const string TalkedAllNight = "60077";
    public const string PlayedAllNight = "Memory.PlayedAllNight";
    public const string WonSparring = "60028";
    public const string LostSparring = "60029";
    public const string WonBet = "60056";
    public const string LostBet = "60057";
    public const string WonAtDice = "60049";
    public const string LostAtDice = "60050";
    public const string HeardMusic = "60033";
    public const string GaveTip = "60076";
    public const string SawDoctor = "60051";
    public const string VisitedFriend = "60064";
    public const string Performed = "60075";
    public const string PreachedWell = "60071";
    public const string PreachedIdly = "60073";
    public const string HeardSermon = "60072";
    public const string IgnoredSermon = "60074";
    public const string Read = "624";
    public const string LearnedFromBook = "642";
    public const string AtePoison = "60002";
    public const string FoundLove = "60035";
    public const string ReturnedLove = "60036";
    public const string WasDeclined = "60037";
    public const string Declined = "60038";
    public const string Married = "60039";
    public const string Divorced = "60043";
    public const string BrokeUp = "60044";
    public const string HadToShare = "Love.HadToShare";
    public const string Quarrelled = "60048";
    public const string Comforted = "Love.Comforted";
    public const string WasComforted = "Love.WasComforted";
    public const string TookLiking = "60034";
    public const string TookName = "60042";
    public const string LeftSchool = "60053";
    public const string WasDismissed = "60052";
    public const string WonRevenge = "60008";
    public const string LostRevenge = "60009";
    public const string Stole = "60018";
    public const string WasStolenFrom = "60019";
    public const string WasCaughtStealing = "60020";
    public const string CaughtThief = "60021";
    public const string Robbed = "60022";
    public const string WasRobbed = "60023";
    public const string FailedToRob = "60026";
    public const string BeatRobber = "60027";
    public const string TookRevenge = "60058";
    public const string SufferedRevenge = "60059";
    public const string Punished = "60066";
    public const string WasPunished = "60067";
    public const string FailedToPunish = "60068";
    public const string BeatPunisher = "60069";
    public const string HiredKillers = "60078";
    public const string WasStruck = "Memory.WasStruck";
    public const string TastedPoison = "Memory.TastedPoison";
    public const string SawHeadOfOwn = "Memory.SawHeadOfOwn";
    public const string SawOwnBeaten = "60081";
    public const string SawOwnKilled = "60082";
    public const string SawFellowBeaten = "60062";
    public const string SawFellowKilled = "60063";
    public const string FoundedSchool = "Memory.Founded";
    public const string JoinedSchool = "Memory.Joined";
    public const string FirstWords = "Joins.Memory";
    public const string HeldGate = "Memory.HeldGate";
    public const string Contest = "Memory.Contest";
    public const string WonContest = "Memory.WonContest";
    public const string WonDuel = "Memory.WonDuel";
    public const string LostDuel = "Memory.LostDuel";
    public const string ClosedCase = "Memory.ClosedCase";
    public const string CaughtWanted = "Memory.CaughtWanted";
    public const string CaughtBeast = "Memory.CaughtBeast";
    public const string WonTournament = "Memory.WonTournament";
    public const string FellAtGate = "Memory.FellAtGate";
    public const string DiedOfPoison = "Memory.DiedOfPoison";
    public const string Died = "Memory.Died";

    /// <summary>What makes somebody's life his own. Of everything else only the latest is remembered.</summary>
    static readonly HashSet<string> lasting =
    [
        FoundedSchool, JoinedSchool, FirstWords, HeldGate, Contest, WonContest, WonDuel, LostDuel, ClosedCase, CaughtWanted, CaughtBeast, WonTournament,
        LeftSchool, WasDismissed, TookName, FoundLove, ReturnedLove, Married, Divorced, BrokeUp, TookRevenge, SufferedRevenge, SawOwnKilled, FellAtGate,
        DiedOfPoison, Died,
    ];

    /// <summary>What comes again and again in a long life: of each the first and the latest make it up.</summary>
    static readonly HashSet<string> repeated = [HeldGate, Contest, WonDuel, LostDuel, ClosedCase, CaughtWanted, CaughtBeast];

    /// <summary>How somebody has died, and where he lies: all who knew him say the same of it.</summary>
    static readonly HashSet<string> deaths = [FellAtGate, DiedOfPoison, Died];

    /// <summary>What two have settled with each other neither of them tells the other as news.</summary>
    static readonly HashSet<string> closed = [WasDeclined, Declined, BrokeUp, Divorced, HadToShare, FoundLove, ReturnedLove, Married];

    public static bool IsLasting(string memory) => lasting.Contains(memory);

    public static bool IsRepeated(string memory) => repeated.Contains(memory);

    public static bool IsDeath(string memory) => deaths.Contains(memory);

    public static bool IsClosed(string memory) => closed.Contains(memory);
}
