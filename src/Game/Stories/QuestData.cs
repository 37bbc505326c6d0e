namespace Songfeng.Game.Stories;

/// <summary>How far a written quest has come.</summary>
public sealed class QuestData
{
    public string ID = "";

    /// <summary>The last one that has been told to its end.</summary>
    public int Stage;

    public bool IsOver;

    /// <summary>Whom and what places scripts point out besides those of the stage.</summary>
    public List<string> ExtraTraceEntityIDList = [];
    public List<QuestPlace> ExtraTracePosList = [];
}

public sealed record QuestPlace(string MapID, string RegionID);
