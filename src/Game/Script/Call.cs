namespace Songfeng.Game.Script;

/// <summary>What a running function sees of its call: the arguments, each worked out when it is asked for.</summary>
public readonly ref struct Call(CustomFunction node, Context? context)
{
    public Context Context => context ?? throw new InvalidOperationException("Nothing has set this off.");

    public CustomFunction Node => node;

    public int Count => node.ArgList.Count;

    /// <exception cref="ArgumentException">The call has no such argument. The interpreter then answers with nothing.</exception>
    public FunctionReturnData Arg(int index) =>
        (node.GetArg(index) ?? throw new ArgumentException($"argument {index} is missing")).GetValue(context);

    public int Int(int index) => Arg(index).IntValue;

    public float Float(int index) => Arg(index).FloatValue;

    public bool Bool(int index) => Arg(index).BoolValue;

    /// <summary>A last argument that authors may leave out: then it is false.</summary>
    public bool BoolIfGiven(int index) => index < Count && Bool(index);

    /// <summary>The same for a text: then there is none.</summary>
    public string? TextIfGiven(int index) => index < Count ? Text(index) : null;

    public string? Text(int index) => Arg(index).StringValue;

    public T? Object<T>(int index) where T : class => Arg(index).ObjectValue as T;

    /// <summary>Whether all conditions that fill this parameter hold; the first that fails ends it.</summary>
    public bool All(int parameter)
    {
        foreach (var arg in node.ArgList)
            if (arg.ParamIndex == parameter && !arg.GetValue(context).BoolValue)
                return false;
        return true;
    }

    public bool Any(int parameter)
    {
        foreach (var arg in node.ArgList)
            if (arg.ParamIndex == parameter && arg.GetValue(context).BoolValue)
                return true;
        return false;
    }

    /// <summary>Goes through a list; the calls inside find the one that it is at as what the function <see cref="ScriptFunction.Gives"/>.</summary>
    public Walk<T> Through<T>(IEnumerable<T>? list) => new(Context, list, node.Function!.Gives!.Value);

    /// <summary>Those for whom all conditions that fill this parameter hold.</summary>
    public List<T> Matching<T>(IEnumerable<T>? list, int parameter)
    {
        var matching = Context.GetList<T>();
        foreach (var one in Through(list))
            if (All(parameter))
                matching.Add(one);
        return matching;
    }

    /// <summary>Whether all conditions that fill this parameter hold for one of them.</summary>
    public bool AnyMatches<T>(IEnumerable<T>? list, int parameter)
    {
        foreach (var _ in Through(list))
            if (All(parameter))
                return true;
        return false;
    }

    /// <summary>The same for each of them; also when there is nobody.</summary>
    public bool AllMatch<T>(IEnumerable<T>? list, int parameter)
    {
        foreach (var _ in Through(list))
            if (!All(parameter))
                return false;
        return true;
    }

    /// <summary>Runs all actions that fill this parameter for each of them.</summary>
    public void DoForEach<T>(IEnumerable<T>? list, int parameter)
    {
        foreach (var _ in Through(list))
            Do(parameter);
    }

    /// <summary>Runs all actions that fill this parameter.</summary>
    public void Do(int parameter)
    {
        foreach (var arg in node.ArgList)
            if (arg.ParamIndex == parameter)
                arg.GetValue(context);
    }
}
