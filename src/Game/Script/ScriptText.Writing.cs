using System.Globalization;

namespace Songfeng.Game.Script;

partial struct ScriptText
{
    /// <summary>The call as an author would write it.</summary>
    public static string Write(CustomFunction call)
    {
        var parameters = call.Function?.Parameters ?? [];
        var args = call.ArgList.ToLookup(static arg => arg.ParamIndex);
        int count = call.ArgList.Select(static arg => arg.ParamIndex + 1).DefaultIfEmpty().Max();
        var written = Enumerable.Range(0, count).Select(i =>
        {
            string[] values = [.. args[i].Select(arg => Write(arg, parameters.ElementAtOrDefault(i).ArgType ?? ""))];
            return values is [var one] ? one : $"[{string.Join(", ", values)}]";
        });
        return $"{call.FuncType}({string.Join(", ", written)})" + (string.IsNullOrEmpty(call.FailedTextID) ? "" : $" else {Quote(call.FailedTextID)}");
    }

    static string Write(FunctionArg arg, string type) => arg.ValueType switch
    {
        FunctionValueType.Function => Write(arg.FunctionValue!),
        FunctionValueType.Variable => '$' + arg.StringValue,
        FunctionValueType.Int => ArgumentType.WordOf(type, arg.IntValue),
        FunctionValueType.Float => arg.FloatValue.ToString("0.0#####", CultureInfo.InvariantCulture),
        FunctionValueType.Bool => arg.BoolValue ? "true" : "false",
        _ => Quote(arg.StringValue ?? ""),
    };

    static string Quote(string text) => $"'{text.Replace("'", "''")}'";
}
