using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Data;

/// <summary>
/// Reads enumerations by name, "IsWeapon, Salable", as people write them, beside the numbers of saved games. In what people
/// write, a number without a name is a slip of the pen.
/// </summary>
sealed class EnumConverter : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type))!;

    sealed class Of<T> : JsonConverter<T> where T : struct, Enum
    {
        static readonly JsonConverter<T> numbers = (JsonConverter<T>)JsonSerializerOptions.Default.GetConverter(typeof(T));

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? Parse(reader.GetString()!, options) : Known(numbers.Read(ref reader, type, options), options);

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            IsStrict(options) ? Parse(reader.GetString()!, options) : numbers.ReadAsPropertyName(ref reader, type, options);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => numbers.Write(writer, value, options);

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            numbers.WriteAsPropertyName(writer, value, options);

        static T Parse(string text, JsonSerializerOptions options) => Enum.TryParse<T>(text, out var value) ? Known(value, options) : throw Unknown(text);

        /// <summary>What has no name shows itself as a number. No flag at all needs none.</summary>
        static T Known(T value, JsonSerializerOptions options) =>
            !IsStrict(options)
            || char.IsLetter(value.ToString()[0])
            || Convert.ToInt64(value) == 0 && typeof(T).IsDefined(typeof(FlagsAttribute), inherit: false)
                ? value : throw Unknown(value.ToString());

        static bool IsStrict(JsonSerializerOptions options) => options.UnmappedMemberHandling == JsonUnmappedMemberHandling.Disallow;

        static JsonException Unknown(string text) => new($"'{text}' is no {typeof(T).Name}: {string.Join(", ", Enum.GetNames<T>())}");
    }
}
