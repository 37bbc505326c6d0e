namespace Songfeng.Game.Stories;

/// <summary>Where people stand in the pictures of stories.</summary>
public sealed class StorySettingGameData
{
    /// <summary>By what is seen: rooms that are there for one table, and what people stand on.</summary>
    public Dictionary<string, StorySettingInfo> InPlace = [];

    /// <summary>By story, for those with a picture of their own.</summary>
    public Dictionary<string, StorySettingInfo> Stories = [];
}

/// <summary>Where people stand as long as nobody says otherwise.</summary>
public enum UsualPlaces
{
    AnyGround,
    Yard,
    Table,
    Boat,
}

/// <summary>What is otherwise than usual in one picture; the rest stands where it always does.</summary>
public sealed class StorySettingInfo
{
    public UsualPlaces Like;

    /// <summary>Nothing between the quotes takes away what the usual places have.</summary>
    public string? Pose, Table, Mood, Board, Stain;

    /// <summary>Red, green and blue, "FFEEE0".</summary>
    public string? Light;

    public float[]? Own, Others, Depths;
    public float? Step, Between, Shrinks;
    public bool? IsOpen;

    /// <summary>Each with how far away it is.</summary>
    public float[][]? Water;
    public Dictionary<string, float[]>? Spots;
}
