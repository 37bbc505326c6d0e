namespace Songfeng.Game.Faction;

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
}
