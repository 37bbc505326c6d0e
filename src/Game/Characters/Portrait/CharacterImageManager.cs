namespace Songfeng.Game.Characters;

/// <summary>Everything that faces are put together from.</summary>
public sealed class CharacterImageManager : Singleton<CharacterImageManager>
{
    readonly CharacterPartImageList[] lists = new CharacterPartImageList[(int)CharacterImagePartType.Count];
    Dictionary<string, string> pairs = [], aged = [];

    public CharacterImageConfig StandardConfig { get; private set; } = new();

    public void Init()
    {
        Tables.LoadGame<CharacterImageConfig>("CIC", config => StandardConfig = config);
        for (var part = CharacterImagePartType.ForeHair; part < CharacterImagePartType.Count; part++)
        {
            int index = (int)part;
            Tables.LoadGame<CharacterPartImageList>($"CL/{part}", list => lists[index] = list);
        }
        Tables.LoadGame<Dictionary<string, string>>("CL/SpNameInPair", map => pairs = map);
        Tables.LoadGame<Dictionary<string, string>>("CL/SpNameOld", map => aged = map);
    }

    public CharacterImagePartConfig GetConfig(CharacterImagePartType part) => StandardConfig.PartConfigDict[part];

    public List<string> GetNames(CharacterImagePartType part, GenderType gender) => lists[(int)part].SpLongNameLists[(int)gender];

    /// <summary>The face of somebody whose face is not known.</summary>
    public CharacterImageSet GetShadowSet(GenderType gender) =>
        StandardConfig.ShadowSetMap.GetValueOrDefault(gender) ?? StandardConfig.ShadowSetMap[GenderType.Male];

    /// <summary>The right eye or brow that belongs to a left one.</summary>
    public string? GetPairSpName(string? name) => name is null ? null : pairs.GetValueOrDefault(name);

    /// <summary>The same part of a face that has grown old.</summary>
    public string? GetOldAgeSpName(string? name) => name is null ? null : aged.GetValueOrDefault(name);
}
