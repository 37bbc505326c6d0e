namespace Songfeng.Game.Characters;

[Flags]
public enum CharacteristicFlags
{
    Emulative = 1,
    Envy = 2,
    LikeTalking = 4,
    HateTalking = 8,
    LikeCompete = 16,
    HateCompete = 32,
    Unforgiving = 64,
    Loyal = 128,
    Cold = 256,
    Ebullient = 512,
}

/// <summary>A trait of somebody's character.</summary>
public sealed class Characteristic
{
    public string Name = "", Desc = "";
    public bool CanRandom;
    public List<AdditionalProperty>? Properties;

    /// <summary>Traits that nobody has beside it.</summary>
    [Names("Characteristic")]
    public List<string> MutexList = [];
    public CharacteristicFlags Flags;

    /// <summary>The sub-type of things that is liked or disliked.</summary>
    public ItemKind FavorItemType = ItemKind.None, HateItemType = ItemKind.None;
    [Names("KnowledgeID")]
    public string? FavorKnowledge, HateKnowledge;

    /// <summary>States that turn into others here; "null" into none.</summary>
    public Dictionary<string, string>? ReplaceModifierMap;

    /// <summary>Only people who could join the school have it, and never those of these factions.</summary>
    public bool OnlyIdleMan;
    [Names("Family")]
    public List<string> ExclusiveAllianceIDs = [];

    public bool CheckFlag(CharacteristicFlags flag) => (Flags & flag) == flag;

    /// <summary>What it is like about somebody.</summary>
    public string GetDesc(string name) => Texts.ReplaceParam(Desc, "ENTITY", name);
}
