using System.Buffers;
using System.Buffers.Text;
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using SkiaSharp;

namespace Songfeng.Game.Data;

/// <summary>
/// How all data files are written: public fields and properties by name, nulls left out, enumerations as numbers.
/// A type with a form of its own names its converter with <see cref="JsonConverterAttribute"/>.
/// </summary>
public static class Json
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        MaxDepth = 100,
        Converters = { new FloatConverter(), new DoubleConverter(), new VectorConverter(), new ColourConverter(), new EnumConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FillReadOnlyCollections, LeaveOutNulls, RefuseHoles } },
    };

    /// <summary>For what people write: a member that the type doesn't have is a slip of the pen.</summary>
    static readonly JsonSerializerOptions strict = new(Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <summary>Behind it stands, in the message of a failure, where in the text it is.</summary>
    public const string PathWord = "Path: ";

    /// <exception cref="JsonException">The text is no JSON or doesn't fit the type.</exception>
    public static T Read<T>(ReadOnlySpan<byte> text, bool allMembersKnown = false)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text.StartsWith("\uFEFF"u8) ? text[3..] : text, allMembersKnown ? strict : Options)
                ?? throw new JsonException("There is nothing in it.");
        }
        catch (JsonException e) when (e.Path is not null && !e.Message.Contains(PathWord, StringComparison.Ordinal))
        {
            throw new JsonException($"{e.Message} {PathWord}{e.Path}", e);
        }
    }

    public static void Write<T>(IBufferWriter<byte> target, T data)
    {
        using var writer = new Utf8JsonWriter(target, new() { Encoder = Options.Encoder, MaxDepth = Options.MaxDepth });
        JsonSerializer.Serialize(writer, data, Options);
    }

    /// <summary>A collection that stands in a read-only field would be written, but not read.</summary>
    static void FillReadOnlyCollections(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (member.AttributeProvider is FieldInfo { IsInitOnly: true } && member.PropertyType != typeof(string)
                && member.PropertyType.IsAssignableTo(typeof(IEnumerable)))
                member.ObjectCreationHandling = JsonObjectCreationHandling.Populate;
    }

    /// <summary>What can't be null keeps what it has when a file says so.</summary>
    static void LeaveOutNulls(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (member is { ObjectCreationHandling: JsonObjectCreationHandling.Populate, Get: not null })
                member.Set ??= static (_, _) => { };
            else if (member is { Set: { } set, IsSetNullable: false, PropertyType.IsValueType: false })
                member.Set = (owner, value) =>
                {
                    if (value is not null)
                        set(owner, value);
                };
    }

    /// <summary>Whatever has a key is there: all code counts on it.</summary>
    static void RefuseHoles(JsonTypeInfo type)
    {
        if (type is { Kind: JsonTypeInfoKind.Dictionary, ElementType.IsValueType: false })
            type.OnDeserialized = static map =>
            {
                foreach (object? value in ((IDictionary)map).Values)
                    if (value is null)
                        throw new JsonException("There is nothing under one of the keys.");
            };
    }

    /// <summary>Files changed by hand may hold numbers that are too large to be one, and could never be written again.</summary>
    public static float GetFinite(this ref Utf8JsonReader reader) => reader.GetSingle() is var value && float.IsFinite(value) ? value : 0;

    /// <summary>
    /// Of an object whose parts go by numbers, stands before the value of the next; false at its end. A part with another
    /// name is -1.
    /// </summary>
    public static bool ReadPart(this ref Utf8JsonReader reader, out int part)
    {
        part = -1;
        if (!reader.Read() || reader.TokenType != JsonTokenType.PropertyName)
            return false;
        if (!Utf8Parser.TryParse(reader.ValueSpan, out part, out int length) || length < reader.ValueSpan.Length)
            part = -1;
        return reader.Read();
    }

    /// <summary>JSON has no infinity, and one wrong figure must not cost the whole file.</summary>
    static T Finite<T>(T value) where T : IFloatingPointIeee754<T>
    {
        if (T.IsFinite(value))
            return value;
        Log.Error($"{value} cannot be written and becomes 0");
        return T.Zero;
    }

    sealed class FloatConverter : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetFinite();

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(Finite(value));
    }

    sealed class DoubleConverter : JsonConverter<double>
    {
        public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetDouble();

        public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(Finite(value));
    }

    /// <summary>An object of numbers by one-letter names.</summary>
    abstract class LettersConverter<T>(string letters) : JsonConverter<T>
    {
        protected abstract T Make(ReadOnlySpan<float> numbers);

        protected abstract void Split(T value, Span<float> numbers);

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject)
                throw new JsonException($"An object of {string.Join(", ", letters.ToCharArray())} is wanted.");
            Span<float> numbers = stackalloc float[letters.Length];
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                int at = letters.IndexOf(reader.GetString()!);
                reader.Read();
                if (at >= 0)
                    numbers[at] = reader.GetFinite();
                else
                    reader.Skip();
            }
            return Make(numbers);
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            Span<float> numbers = stackalloc float[letters.Length];
            Split(value, numbers);
            writer.WriteStartObject();
            for (int i = 0; i < letters.Length; i++)
                writer.WriteNumber(letters.AsSpan(i, 1), Finite(numbers[i]));
            writer.WriteEndObject();
        }
    }

    sealed class VectorConverter() : LettersConverter<Vector2>("xy")
    {
        protected override Vector2 Make(ReadOnlySpan<float> n) => new(n[0], n[1]);

        protected override void Split(Vector2 v, Span<float> n)
        {
            n[0] = v.X;
            n[1] = v.Y;
        }
    }

    sealed class ColourConverter() : LettersConverter<SKColorF>("rgba")
    {
        protected override SKColorF Make(ReadOnlySpan<float> n) => new(n[0], n[1], n[2], n[3]);

        protected override void Split(SKColorF c, Span<float> n)
        {
            n[0] = c.Red;
            n[1] = c.Green;
            n[2] = c.Blue;
            n[3] = c.Alpha;
        }
    }
}
