namespace Songfeng.Playtest.Effects;

/// <summary>All that a game holds at one moment: what is saved of it, and the numbers of its people as they count just then.</summary>
sealed class Moment(SaveFiles saved)
{
    /// <summary>What each file is read as. Faces and thoughts are no effects.</summary>
    static readonly Dictionary<string, Type> files = new(
        from model in GlobalManager.ModelList
        let state = FindState(model.GetType())
        where state is not null
        select KeyValuePair.Create(model.FileStem, state))
    {
        ["Time"] = typeof(TimeUserData),
        ["ItemList"] = typeof(Dictionary<int, ItemData>),
    };

    static readonly CharacterPropertyType[] properties = Enum.GetValues<CharacterPropertyType>();

    readonly SortedDictionary<string, string> prints = saved.Fingerprints();
    readonly Dictionary<string, object?> read = [];

    public IEnumerable<string> Files => files.Keys;

    public Dictionary<int, string> Names { get; } = People.UserData.ChrMap.ToDictionary(static person => person.Key, static person => person.Value.Name);

    /// <summary>By person: as much as there is of each property, and as much as there can be.</summary>
    public Dictionary<int, int[]> Numbers { get; } = People.UserData.ChrMap.ToDictionary(static person => person.Key, static person =>
        (int[])[.. properties.Select(person.Value.GetCurrentValue), .. properties.Select(person.Value.GetMaxValue)]);

    public static string[] NumberNames { get; } =
        [.. properties.Select(static property => $"{property}"), .. properties.Select(static property => $"most {property}")];

    public bool IsSame(string file, Moment other) => prints.GetValueOrDefault(file) == other.prints.GetValueOrDefault(file);

    public object? Read(string file)
    {
        if (!read.TryGetValue(file, out object? state))
            read[file] = state = typeof(SaveFiles).GetMethod(nameof(SaveFiles.Read))!.MakeGenericMethod(files[file]).Invoke(saved, [file]);
        return state;
    }

    static Type? FindState(Type? model)
    {
        while (model is not null && !(model.IsGenericType && model.GetGenericTypeDefinition() == typeof(Model<,>)))
            model = model.BaseType;
        return model?.GetGenericArguments()[1];
    }
}
