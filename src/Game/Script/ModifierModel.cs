namespace Songfeng.Game.Script;

public sealed class ModifierGameData
{
    /// <summary>The states that the game itself brings, by what they are for.</summary>
    public Dictionary<string, string> StaticModifierIDMap = [];
    [Names("Text")]
    public Dictionary<ModifierState, string> ModifierStateDescMap = [];
}

public sealed class ModifierUserData
{
    public Dictionary<int, Modifier> ModifierMap = [];
    public int CurModifierID = -1;
}

/// <summary>States that act on somebody for a time.</summary>
public sealed class ModifierModel : Model<ModifierModel, ModifierGameData, ModifierUserData>
{
    public OrderedDictionary<string, ModifierInfo> ModifierInfoMap { get; private set; } = [];

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<ModifierInfo>("ModifierInfo/ModifierInfo", map => ModifierInfoMap = map);
    }

    /// <summary>What a state brings about is a trigger like all others, and waits for this state alone.</summary>
    public override void AfterLoadGameData()
    {
        foreach (var state in ModifierInfoMap.Values)
            foreach (var (what, trigger) in state.TriggerMap ?? [])
            {
                trigger.ID = $"{state.ID}/{what}";
                trigger.Enable = true;
                trigger.Events = [ScriptText.ReadCall($"{what}('{state.ID}')")];
                trigger.LanguageData = state.Words[$"{what}"];
                Triggers.Add(trigger);
            }
    }

    /// <summary>Something has happened to somebody through a state that he is in.</summary>
    public static void Tell(CustomFunctionType what, Modifier state)
    {
        if (!Triggers.IsAwaited(what))
            return;
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.Modifier, state.ID);
        Triggers.TriggerEvent(what, context);
    }

    public Modifier GenerateModifier(string infoID)
    {
        var modifier = new Modifier { ID = ++UserData.CurModifierID, InfoID = infoID };
        UserData.ModifierMap.Add(modifier.ID, modifier);
        return modifier;
    }

    /// <summary>The same again under an id of its own.</summary>
    internal Modifier CloneModifier(Modifier origin)
    {
        var modifier = new Modifier
        {
            ID = ++UserData.CurModifierID, InfoID = origin.InfoID, Stack = origin.Stack, Duration = origin.Duration, EndTime = origin.EndTime,
            CasterID = origin.CasterID, OwnerID = origin.OwnerID, EffectCount = origin.EffectCount, TotalDamage = origin.TotalDamage,
            ValuesOverTime = origin.ValuesOverTime is { } values ? [.. values] : null,
            CustomValues = origin.CustomValues is { } remembered ? new(remembered) : null,
        };
        modifier.CacheValues.AddRange(origin.CacheValues);
        UserData.ModifierMap.Add(modifier.ID, modifier);
        return modifier;
    }

    public Modifier? GetModifier(int modifierID) => UserData.ModifierMap.GetValueOrDefault(modifierID);

    public void RemoveModifier(int modifierID) => UserData.ModifierMap.Remove(modifierID);

    public ModifierInfo? GetModifierInfoByID(string? id) => string.IsNullOrEmpty(id) ? null : ModifierInfoMap.GetValueOrDefault(id);

    /// <summary>Null when there is no state for it; then nothing comes of giving it to somebody.</summary>
    public string? GetStaticModifierID(string? key) => string.IsNullOrEmpty(key) ? null : GameData.StaticModifierIDMap.GetValueOrDefault(key);

    public string GetModifierStateDesc(ModifierState state) =>
        GameData.ModifierStateDescMap.TryGetValue(state, out string? text) ? Texts.GetText(text) : "";

    internal int LastID => UserData.CurModifierID;

    /// <summary>As if none had come since this one.</summary>
    internal void ForgetAfter(int modifierID)
    {
        while (UserData.CurModifierID > modifierID)
            RemoveModifier(UserData.CurModifierID--);
    }

    /// <summary>After loading: only what somebody is in.</summary>
    internal void KeepOnly(HashSet<int> held)
    {
        foreach (int id in UserData.ModifierMap.Keys.Where(id => !held.Contains(id)).ToArray())
            UserData.ModifierMap.Remove(id);
    }
}
