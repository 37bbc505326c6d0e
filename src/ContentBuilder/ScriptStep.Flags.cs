using System.Collections.Frozen;

namespace Songfeng.ContentBuilder;

/// <summary>A flag is there once it is set: whoever asks for one that nobody ever sets has misspelt it.</summary>
partial class ScriptStep
{
    static readonly FrozenDictionary<string, string[]> setters = new (string[] Setters, string[] Askers)[]
    {
        (["SetEntityFlag", "CreateMapEntityWithFlag"],
            ["CheckEntityFlag", "RemoveEntityFlag", "RemoveRegionEntityWithFlag", "GetCharacterEntityListWithFlagInRegion"]),
        (["SetCharacterFlag"], ["GetCharacterFlag", "RemoveCharacterFlag"]),
        (["SetCountdownFlag"], ["CheckCountdownFlag", "GetCountdownFlagValue", "RemoveCountdownFlag"]),
        (["AddMapFlag"], ["CheckMapFlag", "RemoveMapFlag"]),
    }.SelectMany(static family => family.Askers, static (family, asker) => (asker, family.Setters))
        .ToFrozenDictionary(static pair => pair.asker, static pair => pair.Setters);

    void CheckFlag(CustomFunction call, ScriptFunction function, string where)
    {
        if (!setters.TryGetValue(function.Name, out var from)
            || call.GetArg(Array.FindIndex(function.Parameters, static parameter => parameter.Name == "flag"))
                is not { ValueType: FunctionValueType.String, StringValue: { } flag })
            return;
        // Some are put together: "flag linjiang/ferry" for each region where one has been.
        if (!found.IsWritten(flag)
            && !CodeStep.Names("CountdownFlag", flag)
            && !Array.Exists(from, setter => found.IsTold(setter, flag))
            && !found.TextsFor("Concat").Any(start => start != "" && flag.StartsWith(start, StringComparison.Ordinal)))
            problem(where, $"nobody ever sets the flag '{flag}'; '{Spelling.Nearest(flag, from.SelectMany(found.TextsFor))}' is the nearest");
    }
}
