using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Script;

public enum FunctionValueType
{
    Function = 0,
    Int = 1,
    Float = 2,
    String = 3,
    Bool = 4,
    Variable = 5,
}

/// <summary>
/// A call of a script function. Triggers and formulas share their calls between all runs: nobody changes one while it
/// runs. Authors may write it as <see cref="ScriptText"/>.
/// </summary>
[JsonConverter(typeof(Converter))]
public sealed class CustomFunction
{
    public string? FuncType;

    /// <summary>The text that tells the player why this condition keeps something from happening.</summary>
    public string? FailedTextID;
    public List<FunctionArg> ArgList = [];

    /// <summary>What the call remembers; saved with it.</summary>
    public Dictionary<int, int>? IntCacheValues;

    /// <summary>Found by the interpreter at the first run.</summary>
    internal ScriptFunction? Handler;

    /// <summary>What is called, as it was declared; null if there is no such function.</summary>
    public ScriptFunction? Function => Handler ?? FunctionModel.Functions.Find(FuncType);

    /// <summary>Something went wrong in it, once at least.</summary>
    [JsonIgnore]
    public bool HasFailed { get; internal set; }

    public FunctionArg? GetArg(int index) => index < ArgList.Count ? ArgList[index] : null;

    /// <summary>The first argument for a parameter of this type; null if it has none.</summary>
    public FunctionArg? GetArg(string type) => FindArg(type, isNew: false);

    /// <summary>Names what of this type comes about by the call; null if nothing does.</summary>
    public FunctionArg? GetNew(string type) => FindArg(type, isNew: true);

    FunctionArg? FindArg(string type, bool isNew)
    {
        var parameters = Function?.Parameters ?? [];
        foreach (var arg in ArgList)
            if (arg.ParamIndex < parameters.Length && parameters[arg.ParamIndex] is var parameter
                && parameter.ArgType == type && (parameter.IsNew || !isNew))
                return arg;
        return null;
    }

    public FunctionReturnData Execute(Context? context) => FunctionModel.Execute(this, context);

    public CustomFunction Clone() => new()
    {
        FuncType = FuncType,
        FailedTextID = FailedTextID,
        ArgList = ArgList,
        IntCacheValues = IntCacheValues is null ? null : new(IntCacheValues),
    };

    /// <summary>Why the condition fails, if its author has given a reason: a text of the trigger, or one that all share.</summary>
    public string? GetReason(LanguageData texts, Context context)
    {
        if (string.IsNullOrEmpty(FailedTextID))
            return null;
        string text = texts.GetText(FailedTextID) is { Length: > 0 } own ? own : Texts.GetText(FailedTextID);
        return ScriptTexts.Fill(text, context);
    }

    sealed class Converter : JsonConverter<CustomFunction>
    {
        sealed class Members
        {
            public string? FuncType, FailedTextID;
            public List<FunctionArg> ArgList = [];
            public Dictionary<int, int>? IntCacheValues;
        }

        public override CustomFunction Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.String)
                try
                {
                    return ScriptText.ReadCall(reader.GetString()!);
                }
                catch (FormatException e)
                {
                    throw new JsonException(e.Message);
                }
            var read = JsonSerializer.Deserialize<Members>(ref reader, options)!;
            return new() { FuncType = read.FuncType, FailedTextID = read.FailedTextID, ArgList = read.ArgList, IntCacheValues = read.IntCacheValues };
        }

        public override void Write(Utf8JsonWriter writer, CustomFunction call, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, new Members
        {
            FuncType = call.FuncType, FailedTextID = call.FailedTextID, ArgList = call.ArgList, IntCacheValues = call.IntCacheValues,
        }, options);
    }
}

/// <summary>One argument: a value, the name of a variable, or another call.</summary>
[JsonConverter(typeof(Converter))]
public sealed class FunctionArg
{
    public FunctionValueType ValueType;

    /// <summary>Which parameter it fills. Some parameters take any number of arguments.</summary>
    public int ParamIndex;
    public int SortIdx;
    public int IntValue;
    public float FloatValue;
    public bool BoolValue;
    public string? StringValue;
    public CustomFunction? FunctionValue;

    public FunctionReturnData GetValue(Context? context) => ValueType switch
    {
        FunctionValueType.Function => FunctionValue!.Execute(context),
        FunctionValueType.Int => IntValue,
        FunctionValueType.Float => FloatValue,
        FunctionValueType.String => StringValue,
        FunctionValueType.Bool => BoolValue,
        FunctionValueType.Variable => Triggers.GetVariableValue(StringValue),
        _ => 0,
    };

    /// <summary>Short: {"fields": [kind, parameter, order], "value": ...}; or with every part by its name.</summary>
    sealed class Converter : JsonConverter<FunctionArg>
    {
        public override FunctionArg Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // The value can only be read when its kind is known, and authors may write it first.
            using var document = JsonDocument.ParseValue(ref reader);
            var json = document.RootElement;
            var arg = new FunctionArg();
            JsonElement value;
            bool hasValue;
            if (json.TryGetProperty("fields", out var fields))
            {
                if (fields.GetArrayLength() < 3)
                    throw new JsonException("An argument needs kind, parameter and order.");
                arg.ValueType = (FunctionValueType)fields[0].GetInt32();
                arg.ParamIndex = fields[1].GetInt32();
                arg.SortIdx = fields[2].GetInt32();
                hasValue = json.TryGetProperty("value", out value);
            }
            else
            {
                arg.ValueType = (FunctionValueType)Number("ValueType");
                arg.ParamIndex = Number("ParamIndex");
                arg.SortIdx = Number("SortIdx");
                hasValue = json.TryGetProperty("Value", out value);
            }
            if (!hasValue || value.ValueKind == JsonValueKind.Null)
                return arg;
            switch (arg.ValueType)
            {
                case FunctionValueType.Function: arg.FunctionValue = value.Deserialize<CustomFunction>(options); break;
                case FunctionValueType.Int: arg.IntValue = value.GetInt32(); break;
                case FunctionValueType.Float: arg.FloatValue = value.GetSingle(); break;
                case FunctionValueType.Bool: arg.BoolValue = value.GetBoolean(); break;
                case FunctionValueType.String or FunctionValueType.Variable: arg.StringValue = value.GetString(); break;
            }
            return arg;

            int Number(string name) => json.TryGetProperty(name, out var number) ? number.GetInt32() : 0;
        }

        public override void Write(Utf8JsonWriter writer, FunctionArg arg, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            writer.WriteStartArray("fields");
            writer.WriteNumberValue((int)arg.ValueType);
            writer.WriteNumberValue(arg.ParamIndex);
            writer.WriteNumberValue(arg.SortIdx);
            writer.WriteEndArray();
            writer.WritePropertyName("value");
            object? value = arg.ValueType switch
            {
                FunctionValueType.Function => arg.FunctionValue,
                FunctionValueType.Int => arg.IntValue,
                FunctionValueType.Float => arg.FloatValue,
                FunctionValueType.Bool => arg.BoolValue,
                _ => arg.StringValue,
            };
            JsonSerializer.Serialize(writer, value, value?.GetType() ?? typeof(object), options);
            writer.WriteEndObject();
        }
    }
}
