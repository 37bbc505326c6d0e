namespace Songfeng.Game.World;

public sealed class TalkGameData
{
    public List<TalkLine> Lines = [];
}

public sealed class TalkUserData
{
    /// <summary>The day on which the player last heard each line.</summary>
    public readonly Dictionary<string, int> HeardMap = [];

    /// <summary>Where the party fought last, on which day, and how it ended.</summary>
    public string FightMapID = "";
    public int FightDay;
    public bool HasWon;
}

/// <summary>What people have to say: first what fits best, then what has rested longest, and nothing twice in a week.</summary>
public sealed partial class TalkModel : ModelBase<TalkModel>
{
    const int Week = 7, MostRest = 60, MinutesPerDay = 1440;
    const float LeastChance = .6f;

    static readonly string[] greetings = ["greet"], ownGreetings = ["greet", "among"];

    /// <summary>The topics of who is asked what there is to know.</summary>
    public static readonly string[] News = ["ask", "rumour"];

    TalkGameData mGameData = new();
    TalkUserData mUserData = new();

    static int Today => TimeModel.Instance.TotalMinutes / MinutesPerDay;

    public override void LoadGameData() => DataManager.Instance.LoadGame<TalkGameData>(mName, table => mGameData = table);

    public override void LoadUserData(SaveFiles saved) => mUserData = saved.Read<TalkUserData>(mName) ?? new();

    public override void UnloadUserData() => mUserData = new();

    public override void SaveGame(SaveFiles save) => save.Write(mName, mUserData);

    public void RememberFight(bool hasWon) => (mUserData.FightMapID, mUserData.FightDay, mUserData.HasWon) = (MapModel.Instance.CurMapID, Today, hasWon);

    /// <summary>A greeting; whoever has no new one tells what he has heard.</summary>
    public TalkLine? Greet(CharacterEntity speaker) => Choose(speaker, speaker.Character?.IsJoinedSchool == true ? ownGreetings : greetings) ?? Choose(speaker, News);

    /// <summary>What he says to the leader now, with its words in brackets. Null if he has nothing new.</summary>
    public TalkLine? Choose(CharacterEntity speaker, params ReadOnlySpan<string> topics)
    {
        TalkLine? best = null;
        float most = 0;
        foreach (var line in GetFitting(speaker, topics))
        {
            float score = line.Points * Math.Min(GetRest(line), MostRest) * line.weight * GameRandom.Range(LeastChance, 1f);
            if (score > most)
                (best, most) = (line, score);
        }
        if (best is not null)
            mUserData.HeardMap[best.id] = Today;
        return best;
    }

    public bool HasNews(CharacterEntity speaker, params ReadOnlySpan<string> topics) => GetFitting(speaker, topics).Count > 0;

    List<TalkLine> GetFitting(CharacterEntity speaker, ReadOnlySpan<string> topics)
    {
        var fitting = new List<TalkLine>();
        if (speaker.Character is not { } person)
            return fitting;
        var situation = Describe(speaker, person);
        // Beasts and heads of schools say only what is theirs.
        string? named = person.IsHuman && !person.InfoID.EndsWith("-leader", StringComparison.Ordinal) ? null : "who=" + person.InfoID;
        foreach (var line in mGameData.Lines)
            if (topics.Contains(line.say) && GetRest(line) > Week && line.Fits(situation) && (named is null || line.Names(named)))
                fitting.Add(line);
        return fitting;
    }

    /// <summary>Days since the player heard it last.</summary>
    int GetRest(TalkLine line) => mUserData.HeardMap.TryGetValue(line.id, out int day) ? Today - day : MostRest;
}
