/*
 * Keeps the people of the running game together with the tables they are made from. LoadGameData
 * reads the tables, and Use spreads the main one over arrays indexed by enum number, which the
 * getters read. A saved game comes in through LoadUserData, and AfterLoadUserData then checks the
 * people and sorts them into buckets. Faces are kept beside UserData under a name of their own, so
 * loading, saving and unloading each handle them separately.
 */
namespace Songfeng.Game.Characters;

/// <summary>Some of the members who travel together.</summary>
public sealed class TravelGroup
{
    public List<int> ChrIDList = [];
}

public sealed class CharacterUserData
{
    /// <summary>
    /// Older saves are filled up to this number on loading, but lowering it takes no group away
    /// from a save that has more.
    /// </summary>
    public const int Groups = 4;

    /// <summary>The school's members in the order in which they joined, the leader too.</summary>
    public List<int> PlayerChrIDList = [];
    /// <summary>
    /// LastGroupID is an index into TravelGroups, not an id, and is brought back into range on
    /// loading.
    /// </summary>
    public int NextChrID = 1, LeaderChrID, LastGroupID;
    /// <summary>
    /// Keeps the order of entry, so a walk that draws random numbers, like RestoreLand, takes
    /// people in a settled order.
    /// </summary>
    public OrderedDictionary<int, Character> ChrMap = [];

    /// <summary>What the player has been told, the oldest first.</summary>
    public List<HeardPast> HeardPasts = [];
    /// <summary>
    /// Select makes a new object for each group; a repeated single one would put the same members
    /// into all four.
    /// </summary>
    public List<TravelGroup> TravelGroups = [.. Enumerable.Range(0, Groups).Select(_ => new TravelGroup())];

    /// <summary>Older games lack it: in them the wicked have repented, and people of the land have learnt from each other for years without end.</summary>
    public bool KeepsCharacter;
}

/// <summary>Everybody in the world, by id.</summary>
public sealed partial class CharacterModel : Model<CharacterModel, CharacterGameData, CharacterUserData>
{
    const string ImagesFile = "ChrImages";

    /// <summary>By property: asked for with every change of a value.</summary>
    readonly CharacterProperty?[] properties = new CharacterProperty?[Character.PropertyCount];
    /// <summary>
    /// One slot more than the highest number, so gaps between the enum's numbers do no harm; a slot
    /// without a row stays null.
    /// </summary>
    readonly DispatchInfo?[] activities = new DispatchInfo?[(int)Enum.GetValues<DispatchType>().Max() + 1];
    /// <summary>
    /// Sized by how many values there are, so they must be numbered from 0 without gaps: with 0, 1
    /// and 5 there would be three slots, and 5 would fall outside.
    /// </summary>
    readonly int[] constants = new int[Enum.GetValues<PlayerConstantProperty>().Length];
    /// <summary>
    /// One slot each for Family (0) and Experience (1); a further type needs another slot here, or
    /// LoadGameData fails when it stores the table.
    /// </summary>
    readonly OrderedDictionary<string, CharacterSetting>[] settings = [[], []];
    OrderedDictionary<string, CharacterInfo> infos = [];
    Dictionary<int, CharacterImageSet> images = [];

    public new CharacterUserData UserData => base.UserData;

    public OrderedDictionary<string, Characteristic> Characteristics { get; private set; } = [];

    public int LeaderChrID { get => UserData.LeaderChrID; set => UserData.LeaderChrID = value; }

    public IReadOnlyDictionary<string, CharacterInfo> GetAllChrInfoMap() => infos;

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.GameUpdate, GameUpdate);
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, OnQuarterChanged);
        EventDispatcher.AddListener(Events.Time.OnDayChanged, LookBack);
    }

    public override void LoadGameData()
    {
        CharacterImages.Init();
        base.LoadGameData();
        Tables.LoadGame<OrderedDictionary<string, Characteristic>>("Character/Characteristics", map => Characteristics = map);
        // The file name is built from the enum name, as in ChrSetting_Family, so renaming a value
        // means renaming its table.
        foreach (var type in Enum.GetValues<ChrSettingType>())
            Tables.LoadGame<OrderedDictionary<string, CharacterSetting>>($"Character/ChrSetting_{type}", map => settings[(int)type] = map);
        Tables.LoadEntries<CharacterInfo>("Character/ChrInfo", map => infos = map);
    }

    protected override void Use(CharacterGameData table)
    {
        // The arrays outlive a reload, so they are emptied first; otherwise a row missing from the
        // new table would live on from the old one.
        Array.Clear(properties);
        foreach (var (property, info) in table.ChrPropertyInfoMap)
        {
            // The row learns its property from its key; stats and GetShownProperties read it from
            // there.
            info.Property = property;
            properties[(int)property] = info;
        }
        Array.Clear(activities);
        foreach (var (type, info) in table.DispatchInfoMap)
            activities[(int)type] = info;
        Array.Clear(constants);
        foreach (var (property, value) in table.PlayerConstantValueMap)
            constants[(int)property] = value;
    }

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        images = saved.Read<Dictionary<int, CharacterImageSet>>(ImagesFile) ?? [];
        // Until version 1.2 there were three.
        while (UserData.TravelGroups.Count < CharacterUserData.Groups)
            UserData.TravelGroups.Add(new());
        // Has to follow the filling up: with four groups a saved 7 becomes 3, while with no groups
        // the upper bound would be -1 and Clamp would throw.
        UserData.LastGroupID = Math.Clamp(UserData.LastGroupID, 0, UserData.TravelGroups.Count - 1);
    }

    public override void UnloadUserData()
    {
        base.UnloadUserData();
        images = [];
        // The buckets are filled from the people of one game and must not carry them into the
        // next.
        ClearBuckets();
    }

    public override void SaveGame(SaveFiles save)
    {
        base.SaveGame(save);
        save.Write(ImagesFile, images);
    }

    public Character? GetChrByID(int chrID) => UserData.ChrMap.GetValueOrDefault(chrID);

    public Character? GetLeader() => GetChrByID(LeaderChrID);

    /// <summary>
    /// This is the saved list itself, so whoever changes it changes the membership and its order.
    /// </summary>
    public List<int> GetPlayerChrIDList() => UserData.PlayerChrIDList;

    /// <summary>The people of the school, in the order in which they came.</summary>
    public IEnumerable<Character> Members => UserData.PlayerChrIDList.Select(GetChrByID).OfType<Character>();

    /// <summary>
    /// A dictionary throws on a null key, so an absent id is answered before the lookup.
    /// </summary>
    public CharacterInfo? GetChrInfoByID(string? chrID) => string.IsNullOrEmpty(chrID) ? null : infos.GetValueOrDefault(chrID);

    public OrderedDictionary<string, CharacterSetting> GetChrSettings(ChrSettingType type) => settings[(int)type];

    public CharacterSetting? GetChrSetting(ChrSettingType type, string? id) => string.IsNullOrEmpty(id) ? null : settings[(int)type].GetValueOrDefault(id);

    public Characteristic? GetCharacteristic(string? id) => string.IsNullOrEmpty(id) ? null : Characteristics.GetValueOrDefault(id);

    /// <summary>
    /// As an unsigned number None (-1) becomes huge and fails the check, so it gives null instead
    /// of an index error.
    /// </summary>
    public CharacterProperty? GetPropertyInfo(CharacterPropertyType property) => (uint)property < Character.PropertyCount ? properties[(int)property] : null;

    /// <summary>What players see of a kind, the most telling first.</summary>
    public IEnumerable<CharacterPropertyType> GetShownProperties(ChrPropertyCategory category) => GameData.ChrPropertyInfoMap.Values
        .Where(info => info.Category == category && info.HasFlag(ChrPropertyFlags.ShowUI))
        .Select(static info => info.Property);

    public string GetPropertyName(CharacterPropertyType key) => GetPropertyInfo(key)?.GetName() ?? "None";

    public GenderTypeInfo? GetGenderTypeInfo(GenderType gender) => GameData.GenderTypeInfoMap.GetValueOrDefault(gender);

    public CharacterNature GetCharacterNature(ChrNature type) => GameData.CharacterNatureTable[(int)type];

    /// <summary>
    /// The type must have a row in the table; where that is uncertain, ask DispatchInfoMap, as
    /// CharacterSetting.GetTip does.
    /// </summary>
    public DispatchInfo GetDispatchInfo(DispatchType dispatchType) => activities[(int)dispatchType]!;

    public int GetConstantValue(PlayerConstantProperty prop) => constants[(int)prop];

    /// <summary>The first that is no higher, of a list from whole to dying.</summary>
    public CharacterHPStatusInfo GetHPStatusInfo(int hpPercent) => GameData.HPStatusList.Find(row => row.HPPercent <= hpPercent) ?? GameData.HPStatusList[0];

    public BodyPart GetRandomBodyPart() => GameData.BodyPartList.GetRandomValue()!;

    /// <summary>His own face, that of his template, or a shade.</summary>
    public CharacterImageSet GetChrImage(int chrID) => GetOwnImage(chrID)
        ?? GetChrByID(chrID)?.Info?.ImageSet
        ?? CharacterImages.GetShadowSet(GetChrByID(chrID)?.Gender ?? GenderType.Male);

    public CharacterImageSet? GetOwnImage(int chrID) => images.GetValueOrDefault(chrID);

    public void SetChrImage(int chrID, CharacterImageSet imageSet) => images[chrID] = imageSet;

    /// <summary>How fine a face can look: the farther its parts are from their places, the less.</summary>
    public static (int Min, int Max) GetAppearanceRangeFromImageSet(CharacterImageSet? imageSet)
    {
        const int finest = 50, spread = 7;
        float value = finest;
        // Each part has a cost for place, counted once per axis, and one for size. An eye at its
        // limits in everything loses 6 * 2 + 6 = 18 points; all six parts together lose 68, more
        // than the 50 there are.
        foreach (var (part, place, size) in (ReadOnlySpan<(CharacterImagePartType, float, float)>)
            [(CharacterImagePartType.LEyebrow, 2, 2), (CharacterImagePartType.REyebrow, 2, 2), (CharacterImagePartType.LEye, 6, 6),
                (CharacterImagePartType.REye, 6, 6), (CharacterImagePartType.Nose, 4, 2), (CharacterImagePartType.Mouth, 4, 2)])
        {
            // No image set, or a single missing part, gives (0, 0), which no complete face can
            // get.
            if (imageSet?.PartDict.TryGetValue(part, out var own) != true)
                return (0, 0);
            var config = CharacterImages.GetConfig(part);
            // A size of 1 is the natural one, so 1 is taken off to measure it like an offset. With
            // limits of 0.8 and 1.2, a nose of size 1.1 is halfway and loses 1 point.
            value -= place * (Off(own.PosOffset.X, config.PosRatioXMin, config.PosRatioXMax) + Off(own.PosOffset.Y, config.PosRatioYMin, config.PosRatioYMax))
                + size * Off(own.SizeRatio - 1, config.SizeRatioMin - 1, config.SizeRatioMax - 1);
        }
        int most = Math.Clamp((int)value, 1, finest);
        // The lower end stays at 1 or more: 50 gives 43 to 50, but 7 gives 1 to 7.
        return (most > spread ? most - spread : 1, most);

        // The share of the way to the limit on the same side, positive in both directions and
        // above 1 beyond the limit. A side whose limit is 0 costs nothing, which also avoids
        // dividing by zero.
        static float Off(float offset, float min, float max) => offset > 0 && max > 0 ? offset / max : offset < 0 && min < 0 ? offset / min : 0;
    }
}
