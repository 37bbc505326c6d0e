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

    TalkGameData mGameData = new();
    TalkUserData mUserData = new();

    static int Today => TimeModel.Instance.TotalMinutes / MinutesPerDay;

    public override void LoadGameData() => DataManager.Instance.LoadGame<TalkGameData>(mName, table => mGameData = table);

    public override void LoadUserData(SaveFiles saved) => mUserData = saved.Read<TalkUserData>(mName) ?? new();

    public override void UnloadUserData() => mUserData = new();

    public override void SaveGame(SaveFiles save) => save.Write(mName, mUserData);

    public void RememberFight(bool hasWon) => (mUserData.FightMapID, mUserData.FightDay, mUserData.HasWon) = (MapModel.Instance.CurMapID, Today, hasWon);

    /// <summary>What he says to the leader now, with its words in brackets. Null if he has nothing new.</summary>
    public TalkLine? Choose(CharacterEntity speaker, params ReadOnlySpan<string> topics)
    {
        if (speaker.Character is not { } person)
            return null;
        var situation = Describe(speaker, person);
        // Beasts and heads of schools say only what is theirs.
        string? named = person.IsHuman && !person.InfoID.EndsWith("-leader", StringComparison.Ordinal) ? null : "who=" + person.InfoID;
        TalkLine? best = null;
        float most = 0;
        foreach (var line in mGameData.Lines)
        {
            int rested = mUserData.HeardMap.TryGetValue(line.id, out int day) ? Today - day : MostRest;
            if (rested <= Week || !topics.Contains(line.say) || !line.Fits(situation) || named is not null && !line.Names(named))
                continue;
            float score = line.Points * Math.Min(rested, MostRest) * line.weight * GameRandom.Range(LeastChance, 1f);
            if (score > most)
                (best, most) = (line, score);
        }
        if (best is not null)
            mUserData.HeardMap[best.id] = Today;
        return best;
    }
}
