namespace Songfeng.Game.Martial;

/// <summary>Which martial skills the player may look at, and how many he may choose.</summary>
public sealed class MartialListArgs
{
    public required IEnumerable<string> MartialIDList;

    /// <summary>For whom; without anybody all can be chosen.</summary>
    public Character? Character;

    /// <summary>He has learned them all: then the list tells how far he is.</summary>
    public bool Learned;

    /// <summary>0 to look only.</summary>
    public int MaxCount;
    public Action<List<string>>? Callback;
}
