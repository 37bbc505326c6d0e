namespace Songfeng.Game.Script;

/// <summary>What scripts remember between events: variables, flags of people and things, and values for this session.</summary>
public sealed partial class TriggerModel
{
    readonly Dictionary<string, FunctionReturnData> globalCache = [];

    /// <summary>The thing or person on the map that a script created last.</summary>
    public string? LastCreatedEntityID { get => UserData.LastCreatedEntityID; set => UserData.LastCreatedEntityID = value; }

    public TriggerVariableInfo? GetVariableInfo(string? id) => string.IsNullOrEmpty(id) ? null : GameData.VariableMap.GetValueOrDefault(id);

    /// <summary>Null for a variable that never got a value.</summary>
    public TriggerVariableData? GetVariable(string? id) => id is null ? null : UserData.TriggerVariableMap.GetValueOrDefault(id);

    public TriggerVariableData AddVariable(string? id)
    {
        ArgumentException.ThrowIfNullOrEmpty(id);
        if (GetVariable(id) is { } variable)
            return variable;
        UserData.TriggerVariableMap.Add(id, variable = new() { ID = id });
        return variable;
    }

    /// <summary>Keeps the value in the way in which the variable was declared. One that isn't declared stays as it is.</summary>
    public void SetVariableValue(string? id, FunctionReturnData value)
    {
        if (GetVariableType(id) is not { } storage)
            return;
        var variable = AddVariable(id);
        switch (storage)
        {
            case TriggerVariableValueType.Int: variable.IntValue = value.IntValue; break;
            case TriggerVariableValueType.Float: variable.FloatValue = value.FloatValue; break;
            case TriggerVariableValueType.Bool: variable.BoolValue = value.BoolValue; break;
            case TriggerVariableValueType.String: variable.StringValue = value.StringValue; break;
            case TriggerVariableValueType.IntList: variable.IntList = Replace(variable.IntList, value.ObjectValue); break;
            case TriggerVariableValueType.StringList: variable.StringList = Replace(variable.StringList, value.ObjectValue); break;
        }
    }

    /// <summary>A list is the variable's own: who changes it changes the variable.</summary>
    public FunctionReturnData GetVariableValue(string? id)
    {
        if (GetVariableType(id) is not { } storage)
            return default;
        return storage switch
        {
            TriggerVariableValueType.Int => GetVariable(id)?.IntValue ?? 0,
            TriggerVariableValueType.Float => GetVariable(id)?.FloatValue ?? 0,
            TriggerVariableValueType.Bool => GetVariable(id)?.BoolValue ?? false,
            TriggerVariableValueType.String => GetVariable(id)?.StringValue,
            TriggerVariableValueType.IntList => FunctionReturnData.Of(AddVariable(id).IntList ??= []),
            _ => FunctionReturnData.Of(AddVariable(id).StringList ??= []),
        };
    }

    public void SetCharacterFlag(int chrID, string? flag, int value) => Set(UserData.CharacterFlagValueMap, chrID, flag, value);

    public void RemoveCharacterFlag(int chrID, string? flag) => Remove(UserData.CharacterFlagValueMap, chrID, flag);

    public int GetCharacterFlagValue(int chrID, string? flag) => Get(UserData.CharacterFlagValueMap, chrID, flag);

    public void SetEntityFlag(string? entityID, string? flag)
    {
        if (string.IsNullOrEmpty(entityID) || string.IsNullOrEmpty(flag))
            return;
        if (!UserData.EntityFlagMap.TryGetValue(entityID, out var flags))
            UserData.EntityFlagMap.Add(entityID, flags = []);
        flags.Add(flag);
    }

    public void RemoveEntityFlag(string? entityID, string? flag)
    {
        if (entityID is not null && flag is not null && UserData.EntityFlagMap.TryGetValue(entityID, out var flags) && flags.Remove(flag) && flags.Count == 0)
            UserData.EntityFlagMap.Remove(entityID);
    }

    /// <summary>Nothing is remembered of those who are no more.</summary>
    public void ForgetEntities(Predicate<string> isGone)
    {
        foreach (string id in UserData.EntityFlagMap.Keys.Concat(UserData.EntityCustomValueMap.Keys).Where(id => isGone(id)).ToArray())
        {
            RemoveEntityFlags(id);
            RemoveEntityCustomValues(id);
        }
    }

    public void RemoveEntityFlags(string entityID) => UserData.EntityFlagMap.Remove(entityID);

    public bool CheckEntityFlag(string? entityID, string? flag) =>
        entityID is not null && flag is not null && UserData.EntityFlagMap.GetValueOrDefault(entityID)?.Contains(flag) == true;

    public void SetEntityCustomValue(string? entityID, string? name, int value)
    {
        if (!string.IsNullOrEmpty(entityID))
            Set(UserData.EntityCustomValueMap, entityID, name, value);
    }

    public void RemoveEntityCustomValue(string? entityID, string? name)
    {
        if (entityID is not null)
            Remove(UserData.EntityCustomValueMap, entityID, name);
    }

    public void RemoveEntityCustomValues(string entityID) => UserData.EntityCustomValueMap.Remove(entityID);

    public int GetEntityCustomValue(string? entityID, string? name) => entityID is null ? 0 : Get(UserData.EntityCustomValueMap, entityID, name);

    /// <summary>A flag that lapses so many quarters of an hour from now.</summary>
    public void SetCountdownFlag(string? flag, int countdown)
    {
        if (!string.IsNullOrEmpty(flag))
            UserData.CountdownFlagMap[flag] = countdown + Time.TotalQuarters;
    }

    public void RemoveCountdownFlag(string? flag)
    {
        if (flag is not null)
            UserData.CountdownFlagMap.Remove(flag);
    }

    /// <summary>A fight is only imagined: what triggers would do to the world beyond it, they leave.</summary>
    internal static bool IsAside { get; private set; }

    /// <summary>Whatever is flagged so meanwhile, afterwards it is as before.</summary>
    internal void Aside(Action what)
    {
        var flags = UserData.CountdownFlagMap;
        IsAside = true;
        UserData.CountdownFlagMap = new(flags);
        try
        {
            what();
        }
        finally
        {
            UserData.CountdownFlagMap = flags;
            IsAside = false;
        }
    }

    /// <summary>The clock goes back to the first morning, and what was to last a while from the night before would last a year.</summary>
    public void ForgetCountdowns() => UserData.CountdownFlagMap.Clear();

    public bool CheckCountdownFlag(string? flag) => flag is not null && UserData.CountdownFlagMap.ContainsKey(flag);

    public int GetCountdownValue(string? flag) =>
        flag is not null && UserData.CountdownFlagMap.TryGetValue(flag, out int end) ? Math.Max(0, end - Time.TotalQuarters) : 0;

    /// <summary>Kept until a game is loaded. Lists are copied: those of a run are lent to the next.</summary>
    public void CacheObj(string? key, FunctionReturnData value)
    {
        if (string.IsNullOrEmpty(key))
            return;
        globalCache[key] = value.ObjectValue switch
        {
            List<int> list => FunctionReturnData.Of(new List<int>(list)),
            List<string> list => FunctionReturnData.Of(new List<string>(list)),
            _ => value,
        };
    }

    public FunctionReturnData GetCacheObj(string? key) => string.IsNullOrEmpty(key) ? default : globalCache.GetValueOrDefault(key);

    public void RemoveCacheObj(string? key)
    {
        if (key is not null)
            globalCache.Remove(key);
    }

    /// <summary>What a variable keeps; null if no table declares it.</summary>
    TriggerVariableValueType? GetVariableType(string? id) =>
        GetVariableInfo(id) is { } info ? GameData.TriggerVariableTypeInfoMap[info.Type].VariableValueType : null;

    /// <summary>As what argument its value serves, "Character"; null if no table declares it.</summary>
    public string? GetArgumentType(string? id) =>
        GetVariableInfo(id) is { } info ? GameData.TriggerVariableTypeInfoMap[info.Type].FunctionArgType : null;

    static List<T> Replace<T>(List<T>? old, object? value)
    {
        T[] items = value is List<T> list ? [.. list] : []; // it may be the very list that is replaced
        old ??= [];
        old.Clear();
        old.AddRange(items);
        return old;
    }

    static void Set<K>(OrderedDictionary<K, Dictionary<string, int>> map, K owner, string? name, int value) where K : notnull
    {
        if (string.IsNullOrEmpty(name))
            return;
        if (!map.TryGetValue(owner, out var values))
            map.Add(owner, values = []);
        values[name] = value;
    }

    static void Remove<K>(OrderedDictionary<K, Dictionary<string, int>> map, K owner, string? name) where K : notnull
    {
        if (name is not null && map.TryGetValue(owner, out var values) && values.Remove(name) && values.Count == 0)
            map.Remove(owner);
    }

    static int Get<K>(OrderedDictionary<K, Dictionary<string, int>> map, K owner, string? name) where K : notnull =>
        name is not null && map.TryGetValue(owner, out var values) ? values.GetValueOrDefault(name) : 0;
}
