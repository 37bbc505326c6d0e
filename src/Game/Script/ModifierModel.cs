namespace Songfeng.Game.Script;

public sealed class ModifierGameData
{
    /// <summary>The states that the game itself brings, by what they are for.</summary>
    public Dictionary<string, string> StaticModifierIDMap = [];
    [Names("Text")]
    public Dictionary<ModifierState, int> ModifierStateDescMap = [];
}

public sealed class ModifierUserData
{
    public Dictionary<int, Modifier> ModifierMap = [];
    public int CurModifierID = -1;
}

/// <summary>States that act on somebody for a time.</summary>
public sealed partial class ModifierModel : ModelBase<ModifierModel>
{
    ModifierGameData gameData = new();
    ModifierUserData userData = new();

    public OrderedDictionary<string, ModifierInfo> ModifierInfoMap { get; private set; } = [];

    public override void LoadGameData()
    {
        Tables.LoadGame<ModifierGameData>(FileStem, table => gameData = table);
        Tables.LoadEntries<ModifierInfo>("ModifierInfo/ModifierInfo", map => ModifierInfoMap = map);
    }

    public override void LoadUserData(SaveFiles saved) => userData = saved.Read<ModifierUserData>(FileStem) ?? new();

    public override void UnloadUserData() => userData = new();

    public override void SaveGame(SaveFiles save) => save.Write(FileStem, userData);

    public Modifier GenerateModifier(string infoID)
    {
        var modifier = new Modifier { ID = ++userData.CurModifierID, InfoID = infoID };
        userData.ModifierMap.Add(modifier.ID, modifier);
        return modifier;
    }

    public Modifier? GetModifier(int modifierID) => userData.ModifierMap.GetValueOrDefault(modifierID);

    public void RemoveModifier(int modifierID) => userData.ModifierMap.Remove(modifierID);

    public ModifierInfo? GetModifierInfoByID(string? id) => string.IsNullOrEmpty(id) ? null : ModifierInfoMap.GetValueOrDefault(id);

    /// <summary>Null when there is no state for it; then nothing comes of giving it to somebody.</summary>
    public string? GetStaticModifierID(string? key) => string.IsNullOrEmpty(key) ? null : gameData.StaticModifierIDMap.GetValueOrDefault(key);

    public string GetModifierStateDesc(ModifierState state) =>
        gameData.ModifierStateDescMap.TryGetValue(state, out int text) ? Texts.GetText(text) : "";

    /// <summary>After loading: only what somebody is in.</summary>
    internal void KeepOnly(HashSet<int> held)
    {
        foreach (int id in userData.ModifierMap.Keys.Where(id => !held.Contains(id)).ToArray())
            userData.ModifierMap.Remove(id);
    }
}
