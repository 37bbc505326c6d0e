using System.Globalization;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Framework;

/// <summary>One school's story with all its saved games.</summary>
public sealed class ArchiveData
{
    /// <summary>The name of its folder.</summary>
    [JsonIgnore]
    public string ID = "";
    public string SchoolName = "";
    public string LeaderName = "";
    public bool NewbieMode;

    /// <summary>Those that the player saves, by number; null where nothing is.</summary>
    [JsonIgnore]
    public readonly ArchiveSlotData?[] ManualSlots = new ArchiveSlotData?[ArchiveModel.MaxSlotCount];

    /// <summary>Those that the game saves by itself, the oldest first.</summary>
    [JsonIgnore]
    public readonly List<ArchiveSlotData> AutoSlots = [];

    /// <summary>Numbers of automatic slots only grow. -1 when there was none.</summary>
    [JsonIgnore]
    public int MaxAutoSlotID = -1;

    /// <summary>Its header can't be read; the next save writes it anew.</summary>
    [JsonIgnore]
    public bool IsDamaged;

    public ArchiveSlotData? GetSlotData(bool auto, int index) =>
        auto ? AutoSlots.Find(s => s.Index == index) : ManualSlots.ElementAtOrDefault(index);
}

/// <summary>What the lists tell about one saved game.</summary>
public sealed class ArchiveSlotData
{
    internal const string MinuteFormat = "yyyy-MM-dd HH:mm";

    public int Index;
    public string SchoolName = "";
    public string LeaderName = "";

    /// <summary>The date of the player's calendar, as text, by the clock of wherever that was.</summary>
    public string SaveTime = "";

    /// <summary>The same moment wherever and whenever clocks are set. Games that only have the text get it from there.</summary>
    public DateTime SavedAt;

    /// <summary>By the clock of wherever the player is now. Empty if nobody knows.</summary>
    public string SavedHere => SavedAt == default ? "" : SavedAt.ToLocalTime().ToString(MinuteFormat, CultureInfo.InvariantCulture);

    /// <summary>The date of the game's calendar, as text.</summary>
    public string GameTime = "";
    public GlobalConfig Version = GlobalConfigManager.VersionConfig;

    /// <summary>Where the party was, and how many the school had, for whoever comes back after a while.</summary>
    public string Memory = "";

    /// <summary>The player's own note.</summary>
    public string? Comment;

    /// <summary>The files of the saved game, and what each must look like.</summary>
    public SortedDictionary<string, string> Files = [];

    /// <summary>So many of the game's changed ids the saved game knows.</summary>
    public int Renames;

    /// <summary>There is a saved game, but not even this much can be read.</summary>
    [JsonIgnore]
    public bool IsDamaged;
}
