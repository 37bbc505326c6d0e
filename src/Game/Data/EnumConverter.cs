using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Data;

/// <summary>
/// Reads enumerations by name, "IsWeapon, Salable", as people write them, beside the numbers of saved games. In what people
/// write, a number is a slip of the pen.
/// </summary>
sealed class EnumConverter : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(type))!;

    sealed class Of<T> : JsonConverter<T> where T : struct, Enum
    {
        const int MostTold = 12;

        static readonly JsonConverter<T> numbers = (JsonConverter<T>)JsonSerializerOptions.Default.GetConverter(typeof(T));

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.String)
                return Parse(reader.GetString()!, options);
            var value = numbers.Read(ref reader, type, options);
            return IsStrict(options) ? throw Unknown(value.ToString("D")) : value;
        }

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            IsStrict(options) ? Parse(reader.GetString()!, options) : numbers.ReadAsPropertyName(ref reader, type, options);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => numbers.Write(writer, value, options);

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            numbers.WriteAsPropertyName(writer, value, options);

        static T Parse(string text, JsonSerializerOptions options) =>
            Enum.TryParse<T>(text, out var value) && !(IsStrict(options) && IsNumber(text)) ? value : throw Unknown(text);

        static bool IsNumber(string text) => text.AsSpan().TrimStart() is ['-' or '+' or (>= '0' and <= '9'), ..];

        static bool IsStrict(JsonSerializerOptions options) => options.UnmappedMemberHandling == JsonUnmappedMemberHandling.Disallow;

        static JsonException Unknown(string text)
        {
            string[] names = Enum.GetNames<T>();
            if (Enum.TryParse<T>(text, out var meant) && !IsNumber(meant.ToString()))
                return new($"{text} is written \"{meant}\"");
            string wrong = text.Split(',', StringSplitOptions.TrimEntries).First(word => !names.Contains(word));
            return new(Spelling.Correct(typeof(T).Name, wrong, names) + (names.Length <= MostTold ? $" of {string.Join(", ", names)}" : ""));
        }
    }
}
