namespace Songfeng.Game.Society;

/// <summary>A school, a clan or a gang; also those who belong nowhere.</summary>
public sealed class AllianceInfo : TableEntry
{
    /// <summary>One of the great schools, and one whose members are kin.</summary>
    public bool IsFamily, IsJiazu;
    public int Prestige, Moral;
}

public sealed class AllianceGameData
{
    /// <summary>Where people belong whose faction is no more.</summary>
    [Names("Family")]
    public string QuestAllianceID = "";

    /// <summary>The free people: who leaves the school is one of them.</summary>
    public string FreeAllianceID = "";

    /// <summary>The least and the most that any school can be known for.</summary>
    public int[] PrestigeInterval = [0, 10_000];
}
