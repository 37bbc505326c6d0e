namespace Songfeng.Game.School;

/// <summary>What somebody is measured in when he is made for the school.</summary>
public enum CharacterPointType
{
    Attribute = 0,
    Knowledge = 1,
    Martial = 2,
}

public sealed class SchoolGameData
{
    /// <summary>What is told before and after the first steps.</summary>
    public List<PrologueDesc> FirstSceneTexts = [], SecondSceneTexts = [];

    /// <summary>By point type and level.</summary>
    public List<List<CharacterPointInfo>> PointInfoTable = [];
    public List<float> PointLevelProbability = [];
    public OrderedDictionary<string, int> InitialItemMap = [];

    /// <summary>What the founder and the first followers have.</summary>
    public List<CharacterPointInfo> LeaderPointsSet = [], DisciplePointsSet = [];
    public int DismissalLostPrestige, BetrayLostPrestige;

    /// <summary>The least and the most that a school can be known for.</summary>
    public int MinPrestige, MaxPrestige = 10_000;
}

/// <summary>A page of a prologue.</summary>
public sealed record PrologueDesc(int Type, string TextID);

public sealed class SchoolUserData
{
    public string SchoolName = "", LeaderSurname = "", LeaderPersonalName = "";
    public int Prestige;
    public bool NewbieMode;
    public Dictionary<int, WorkData> WorkDataMap = [];
}
