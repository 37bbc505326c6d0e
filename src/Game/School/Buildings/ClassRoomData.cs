namespace Songfeng.Game.School;

/// <summary>What a book about a martial art is: all of its moves, or what one has to mind while practising.</summary>
public enum MartialWriteType
{
    Record,
    Summary,
}

/// <summary>A book that is to be written.</summary>
public sealed class WriteData
{
    /// <summary>So much work makes a book.</summary>
    public const float Whole = 100;

    public string MartialID { get; init; } = "";
    public MartialWriteType WriteType { get; init; }
    public float Progress { get; set; }

    /// <summary>Null while it lies there.</summary>
    public int? WorkerChrID { get; set; }
}

public sealed class ClassRoomUserData
{
    /// <summary>What is to be written in each room, the first before the others.</summary>
    public Dictionary<int, List<WriteData>> WorkListMap = [];

    /// <summary>Quarters until somebody reads aloud again.</summary>
    public int ReadingMsgInterval;
}
