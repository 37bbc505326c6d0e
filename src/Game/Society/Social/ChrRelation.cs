using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Society;

/// <summary>What somebody thinks of another, and how they are kin. Saved as [impression, hatred, codes …].</summary>
[JsonConverter(typeof(Converter))]
public sealed class ChrRelation
{
    public const int MostImpression = 100_000, MostHatred = 100;

    /// <summary>A hundredth of the highest impression, as players read it.</summary>
    public const int Percent = MostImpression / 100;
    const int GriefStep = 40_000, Heartfelt = 60_000;

    int impression, hatred;

    /// <summary>Chains that lead to the other: "f,m" is the father's mother.</summary>
    public List<string> RelationList { get; } = [];

    public int Impression { get => impression; set => impression = Math.Clamp(value, 0, MostImpression); }

    public int Hatred { get => hatred; set => hatred = Math.Clamp(value, 0, MostHatred); }

    public bool IsRelative => RelationList.Count > 0;

    /// <summary>Related by blood or marriage; lovers aren't.</summary>
    public bool IsKin => RelationList is [not ("b" or "g"), ..];

    public bool IsFriend => hatred == 0 && impression >= Ties.GameData.MinRelativeImpression;

    /// <summary>Whoever dies is mourned by those to whom he was that.</summary>
    public bool IsDear => IsRelative || IsFriend;

    /// <summary>A friend whom one looks for in a crowd.</summary>
    public bool IsCloseFriend => hatred == 0 && impression > Heartfelt;

    /// <summary>Hatred spoils what one thinks of somebody, slowly at first, then all at once.</summary>
    public int GetActualImpression() => (int)((1 - hatred switch { <= 40 => hatred * .01f, <= 80 => .9f, _ => 1 }) * impression);

    /// <summary>How many times over somebody grieves when the other is gone.</summary>
    public int Grief => GetActualImpression() / GriefStep + 1;

    public void Add(string code)
    {
        if (!RelationList.Contains(code))
            RelationList.Add(code);
    }

    sealed class Converter : JsonConverter<ChrRelation>
    {
        public override ChrRelation Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var relation = new ChrRelation();
            reader.Read();
            relation.Impression = reader.GetInt32();
            reader.Read();
            relation.Hatred = reader.GetInt32();
            while (reader.Read() && reader.TokenType == JsonTokenType.String)
                relation.RelationList.Add(string.Intern(reader.GetString()!));
            return relation;
        }

        public override void Write(Utf8JsonWriter writer, ChrRelation relation, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            writer.WriteNumberValue(relation.impression);
            writer.WriteNumberValue(relation.hatred);
            foreach (string code in relation.RelationList)
                writer.WriteStringValue(code);
            writer.WriteEndArray();
        }
    }
}
