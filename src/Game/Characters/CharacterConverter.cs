using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Characters;

/// <summary>
/// Thousands of people are saved, each with seventy values, so everything goes by short numbers and what is empty is left
/// out. The keys never change their meaning; a new one gets the next number.
/// </summary>
sealed class CharacterConverter : JsonConverter<Character>
{
    public override void Write(Utf8JsonWriter writer, Character c, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteNumber("0", c.ID);
        writer.WriteString("1", c.InfoID);
        Text("2", c.Title);
        Text("3", c.Name);
        Text("4", c.LaityName);
        writer.WriteNumber("5", (int)c.ChrClass);
        // The gender stands before the age, which depends on it.
        writer.WriteNumber("7", (int)c.Gender);
        writer.WriteNumber("6", c.Age);
        writer.WriteNumber("8", (int)c.Nature);
        Text("9", c.Alliance);
        Text("10", c.Group);
        writer.WriteNumber("11", c.Gen);
        if (c.Betrayed)
            writer.WriteBoolean("12", true);
        writer.WriteStartArray("13");
        foreach (int item in c.EquipMap)
            writer.WriteNumberValue(item);
        writer.WriteEndArray();
        Part("14", c.Backpack, c.Backpack.Count);
        Skills("15", c.MartialSkills.Values, c.MartialSkills.Count);
        Skills("16", c.KnowledgeSkills.Values, c.KnowledgeSkills.Count);
        Slots("17", c.EquipMartials);
        Slots("18", c.SecondEquipMartials);
        Part("19", c.InjuryMap.Values.ToList(), c.InjuryMap.Count);
        Part("20", c.PoisonList, c.PoisonList.Count);
        writer.WriteStartArray("21");
        foreach (var stat in c.Stats)
            if (stat?.IsWorthSaving == true)
            {
                writer.WriteNumberValue((int)stat.Property);
                stat.Export(writer);
            }
        writer.WriteEndArray();
        Part("22", c.ModifierIDMap, c.ModifierIDMap.Count);
        Part("23", c.ChangedConsts, c.ChangedConsts.Count);
        Part("24", c.ChangedFactors, c.ChangedFactors.Count);
        Part("25", c.ItemUsedCountMap, c.ItemUsedCountMap.Count);
        Part("26", c.Characteristics, c.Characteristics.Count);
        Part("27", c.CharacterSettings, c.CharacterSettings.Count);
        writer.WriteNumber("28", c.Potential);
        if (c.PlayerData is not null)
            Part("29", c.PlayerData, 1);
        writer.WriteEndObject();

        void Text(string key, string value)
        {
            if (value.Length > 0)
                writer.WriteString(key, value);
        }

        void Part<T>(string key, T value, int count)
        {
            if (count == 0)
                return;
            writer.WritePropertyName(key);
            JsonSerializer.Serialize(writer, value, options);
        }

        void Skills(string key, IEnumerable<SkillProgress> skills, int count)
        {
            if (count == 0)
                return;
            writer.WriteStartArray(key);
            foreach (var skill in skills)
                skill.Export(writer);
            writer.WriteEndArray();
        }

        void Slots(string key, ReadOnlySpan<string?> slots)
        {
            writer.WriteStartArray(key);
            foreach (string? skill in slots)
                writer.WriteStringValue(skill);
            writer.WriteEndArray();
        }
    }

    public override Character Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        int id = Next(ref reader).GetInt32();
        var c = new Character(id, string.Intern(Next(ref reader).GetString()!));
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            int key = 0;
            foreach (byte digit in reader.ValueSpan)
                key = key * 10 + digit - '0';
            reader.Read();
            switch (key)
            {
                case 2: c.Title = reader.GetString()!; break;
                case 3: c.Name = reader.GetString()!; break;
                case 4: c.LaityName = reader.GetString()!; break;
                case 5: c.ChrClass = (CharacterClass)reader.GetInt32(); break;
                case 6: c.Age = reader.GetInt32(); break;
                case 7: c.Gender = (GenderType)reader.GetInt32(); break;
                case 8: c.Nature = (ChrNature)reader.GetInt32(); break;
                case 9: c.Alliance = string.Intern(reader.GetString()!); break;
                case 10: c.Group = reader.GetString()!; break;
                case 11: c.Gen = reader.GetInt32(); break;
                case 12: c.Betrayed = reader.GetBoolean(); break;
                case 13:
                    for (var position = EquipmentPosition.Weapon; reader.Read() && reader.TokenType != JsonTokenType.EndArray; position++)
                        c.PutEquip(position, reader.GetInt32());
                    break;
                case 14: c.Backpack.AddRange(Part<List<int>>(ref reader, options)); break;
                case 15:
                    while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                        if (SkillProgress.Convert(ref reader, static skill => new MartialSkillData(skill)) is { Info: not null } martial)
                            c.MartialSkills[martial.ID] = martial;
                    break;
                case 16:
                    while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                        if (SkillProgress.Convert(ref reader, static skill => new KnowledgeSkillData(skill)) is var known
                            && Lore.GetKnowledgeInfoByID(known.ID) is not null)
                            c.KnowledgeSkills[known.ID] = known;
                    break;
                case 17 or 18:
                    for (var slot = MartialSkillType.Force; reader.Read() && reader.TokenType != JsonTokenType.EndArray; slot++)
                        if (reader.GetString() is { } skill)
                            c.PutMartial(slot, string.Intern(skill), second: key == 18);
                    break;
                case 19:
                    foreach (var injury in Part<List<InjuryData>>(ref reader, options))
                        if (injury.Info is not null)
                            c.InjuryMap[injury.ID] = injury;
                    break;
                case 20: c.PoisonList.AddRange(Part<List<int>>(ref reader, options)); break;
                case 21:
                    while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    {
                        var property = (CharacterPropertyType)reader.GetInt32();
                        reader.Read();
                        if (People.GetPropertyInfo(property) is { } info)
                            c.SetStat(property, CharacterStat.Convert(ref reader, info));
                        else
                            reader.Skip();
                    }
                    break;
                case 22:
                    foreach (var (modifier, ids) in Part<OrderedDictionary<string, List<int>>>(ref reader, options))
                        c.ModifierIDMap[string.Intern(modifier)] = ids;
                    break;
                case 23: Copy(Part<Dictionary<CharacterPropertyType, int>>(ref reader, options), c.ChangedConsts); break;
                case 24: Copy(Part<Dictionary<CharacterPropertyType, int>>(ref reader, options), c.ChangedFactors); break;
                case 25: Copy(Part<Dictionary<string, int>>(ref reader, options), c.ItemUsedCountMap); break;
                case 26: c.Characteristics.AddRange(Part<List<string>>(ref reader, options)); break;
                case 27: c.CharacterSettings.AddRange(Part<List<CharacterSettingData>>(ref reader, options)); break;
                case 28: c.Potential = reader.GetFinite(); break;
                case 29: c.PlayerData = Part<PlayerCharacterData>(ref reader, options); break;
                default: reader.Skip(); break;
            }
        }
        return c;
    }

    /// <summary>The value of the next member; the first two always stand in their places.</summary>
    static ref Utf8JsonReader Next(ref Utf8JsonReader reader)
    {
        reader.Read();
        reader.Read();
        return ref reader;
    }

    static T Part<T>(ref Utf8JsonReader reader, JsonSerializerOptions options) where T : notnull => JsonSerializer.Deserialize<T>(ref reader, options)!;

    static void Copy<K>(Dictionary<K, int> from, Dictionary<K, int> to) where K : notnull
    {
        foreach (var (key, value) in from)
            to[key] = value;
    }
}
