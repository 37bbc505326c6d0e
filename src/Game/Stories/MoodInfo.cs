namespace Songfeng.Game.Stories;

/// <summary>What a line makes of those who hear it: what they do in its picture if its author doesn't say.</summary>
public sealed class MoodInfo
{
    /// <summary>A line with one of them is of this kind. A longer one hides what it holds: where "没笑" stands among others, it is no "笑".</summary>
    public List<string> Words = [];

    /// <summary>Only what happens before their eyes: nobody starts back at what somebody tells.</summary>
    public bool IsOnlySeen;

    /// <summary>How all of them look, an ending of their poses.</summary>
    public string Face = "calm";

    /// <summary>Poses: of the leader, of whom the line may speak, and of the others.</summary>
    public List<string> Leader = [], Others = [];
}
