namespace Songfeng.Game.Society;

/// <summary>What one can bet on; in this order the first that fits the dice wins.</summary>
public enum BetType
{
    /// <summary>The pair that the banker has thrown first.</summary>
    FirstPrize,
    EvenDouble,
    Seven,
    OddSum,
    Nothing,
}

/// <param name="Odds">A stake that wins comes back so many times.</param>
public sealed record OddsInfo(string NameID, string DescID, int Odds)
{
    public string GetName() => Texts.GetText(NameID);

    public string GetDesc() => Texts.GetText(DescID);
}

public sealed record DicePair(int A, int B)
{
    const int Faces = 6;

    public static DicePair Throw() => new(GameRandom.Range(1, Faces + 1), GameRandom.Range(1, Faces + 1));

    public BetType GetWinner(DicePair firstPrize) =>
        this == firstPrize || this == new DicePair(firstPrize.B, firstPrize.A) ? BetType.FirstPrize
        : A == B && A % 2 == 0 ? BetType.EvenDouble
        : A + B == 7 ? BetType.Seven
        : (A + B) % 2 == 1 ? BetType.OddSum
        : BetType.Nothing;
}

/// <summary>The leader's; he has paid it already.</summary>
public sealed record BettorData(BetType BetType, int Stake);

/// <summary>The game of one banker.</summary>
public sealed class GambleData
{
    /// <summary>What comes in the next quarter, by its place in the round.</summary>
    public int Step;
    public DicePair FirstPrizeNumbers = new(1, 1), Result = new(1, 1);
    public BettorData? Bettor;

    /// <summary>What the player had on the table when he went away, as long as nobody has told him what became of it.</summary>
    public int Left;
}

public sealed class GambleGameData
{
    public Dictionary<BetType, OddsInfo> OddsMap = [];
}

public sealed class GambleUserData
{
    /// <summary>By the banker, as one of the land.</summary>
    public OrderedDictionary<string, GambleData> GambleDataMap = [];

    public int Won;

    /// <summary>What the player has taken from them lately; they tell each other, and each day earn some of it back.</summary>
    public int Taken;
}

/// <summary>Dice. Bankers play round after round, a step each quarter, whether anybody looks on or not.</summary>
public sealed class GambleModel : Model<GambleModel, GambleGameData, GambleUserData>
{
    const int MostStake = 500;

    /// <summary>So much they can lose before they keep their hands in their sleeves, and in so many days they have it again.</summary>
    const int Till = 400, DaysToFill = 5;

    /// <summary>A round. Bets are taken from when the first pair lies there until the cup is shaken.</summary>
    static readonly Action<CharacterEntity, GambleData>[] round = [Begin, Wait, Wait, Shake, Open, Settle];

    static readonly int shaking = Array.IndexOf(round, Shake);

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, GoOn);
        EventDispatcher.AddListener(Events.Time.OnDayChanged, () => UserData.Taken = Math.Max(0, UserData.Taken - FullTill / DaysToFill));
        EventDispatcher.AddListener(Events.MapEntity.Destructed, gone => UserData.GambleDataMap.Remove(gone.ID));
    }

    /// <summary>Every banker has a game, and nobody else.</summary>
    public override void AfterLoadUserData()
    {
        var games = UserData.GambleDataMap;
        UserData = new() { Won = UserData.Won, Taken = UserData.Taken };
        foreach (var (id, entity) in Entities.GetAllEntityDataMap())
            if (entity.Info?.HaveFunctionValue(EntityFunctionType.Banker) == true)
                UserData.GambleDataMap.Add(id, games.GetValueOrDefault(id) ?? new());
    }

    /// <summary>By the player in all; below 0 he has lost.</summary>
    public int Won => UserData.Won;

    public GambleData? GetGambleData(string bankerID) => UserData.GambleDataMap.GetValueOrDefault(bankerID);

    public OddsInfo GetOdds(BetType type) => GameData.OddsMap[type];

    /// <summary>Why he takes no bet now, as the key of what he says; null if he does.</summary>
    public string? GetRefusal(string bankerID) => GetGambleData(bankerID) switch
    {
        { Bettor: not null } => "Dice.Already",
        { Step: > 0 and var step } when step <= shaking => null,
        _ => "Dice.NotNow",
    };

    /// <summary>Like merchants they have more at hand the more is heard of the school.</summary>
    static int FullTill => (int)(Till * Alliances.GetPrestigeInfo(OwnSchool.GetPrestige()).PurseFactor);

    /// <summary>Nobody takes a bet that he couldn't pay: however often somebody wins, there is no more in it than in an honest day's work.</summary>
    public int GetMostStake(BetType type) => Math.Clamp((FullTill - UserData.Taken) / Math.Max(1, GetOdds(type).Odds - 1), 0, MostStake);

    /// <summary>False if he doesn't take it, or if the purse doesn't hold so much.</summary>
    public bool Bet(string bankerID, BetType type, int stake)
    {
        if (GetRefusal(bankerID) is not null || stake < 1 || stake > GetMostStake(type))
            return false;
        if (Items.Money < stake)
        {
            RecordModel.Say(RecordType.System, "Dice.TooPoor", stake);
            return false;
        }
        GetGambleData(bankerID)!.Bettor = new(type, stake);
        Items.AddMoney(-stake, showMsg: false);
        UserData.Won -= stake;
        UserData.Taken -= stake;
        RecordModel.Say("Dice.Placed", stake, GetOdds(type).GetName());
        return true;
    }

    /// <summary>Whoever is called away begins anew when he is back; what lies on the table stays there.</summary>
    void GoOn()
    {
        foreach (var (id, game) in UserData.GambleDataMap)
            if (Entities.GetEntityData(id) is CharacterEntity { State: EntityState.Normal, Character.IsJoinedSchool: false } banker)
            {
                if (game.Left > 0 && IsWatched(banker))
                {
                    RecordModel.Say("Dice.Left", banker.GetName(), game.Left);
                    game.Left = 0;
                }
                round[game.Step](banker, game);
                game.Step = (game.Step + 1) % round.Length;
            }
            else
                game.Step = 0;
    }

    static void Begin(CharacterEntity banker, GambleData game)
    {
        game.FirstPrizeNumbers = DicePair.Throw();
        Tell(banker, "Dice.Cup");
        Tell(banker, "Dice.First");
        Show(banker, game.FirstPrizeNumbers);
        Tell(banker, "Dice.FirstIs", game.FirstPrizeNumbers);
        Tell(banker, "Dice.Bets");
    }

    static void Wait(CharacterEntity banker, GambleData game) { }

    static void Shake(CharacterEntity banker, GambleData game)
    {
        Tell(banker, "Dice.Hands");
        Tell(banker, "Dice.StillIs", game.FirstPrizeNumbers);
        Tell(banker, "Dice.Shakes");
    }

    static void Open(CharacterEntity banker, GambleData game)
    {
        game.Result = DicePair.Throw();
        Tell(banker, "Dice.Opens");
        Show(banker, game.Result);
    }

    /// <summary>Who has left has left his money, too, and hears so when he is back.</summary>
    static void Settle(CharacterEntity banker, GambleData game)
    {
        var winner = game.Result.GetWinner(game.FirstPrizeNumbers);
        Tell(banker, "Dice.Result", game.Result, Instance.GetOdds(winner).GetName());
        if (game.Bettor is { } bet && IsWatched(banker))
        {
            int won = bet.BetType == winner ? bet.Stake * Instance.GetOdds(winner).Odds : 0;
            RecordModel.Say(RecordType.System, won > 0 ? "Dice.Won" : "Dice.Lost", won,
                Texts.GetChineseNumber(game.Result.A), Texts.GetChineseNumber(game.Result.B),
                Instance.GetOdds(winner).GetName(), Instance.GetOdds(bet.BetType).GetName());
            Items.AddMoney(won, showMsg: false);
            Instance.UserData.Won += won;
            Instance.UserData.Taken += won;
            if (won > 0)
                Sounds.PlayAudio("gong.ogg");
        }
        else if (game.Bettor is { } left)
            game.Left += left.Stake;
        game.Bettor = null;
    }

    static bool IsWatched(CharacterEntity banker) => banker.IsBesideParty;

    /// <summary>He speaks to whoever stands before him or has a bet on the table, not to passers-by.</summary>
    static bool IsHeard(CharacterEntity banker) =>
        IsWatched(banker) && (Map.InteractingEntity == banker || Instance.GetGambleData(banker.ID)?.Bettor is not null);

    static void Tell(CharacterEntity banker, string line, DicePair? pair = null, string? prize = null)
    {
        if (IsHeard(banker))
            Records.AddRecord(CustomColor.Teal,
                Texts.FormatTextID(line, banker.GetName(), Texts.GetChineseNumber(pair?.A ?? 0), Texts.GetChineseNumber(pair?.B ?? 0), prize));
    }

    static void Show(CharacterEntity banker, DicePair pair)
    {
        string[] faces = Texts.GetLines("Dice.Faces");
        if (IsHeard(banker))
            Records.AddRecord(CustomColor.Normal, faces[pair.A - 1] + faces[pair.B - 1]);
    }
}
