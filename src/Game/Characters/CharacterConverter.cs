using System.Text.Json;

namespace Songfeng.Game.Characters;

/// <summary>Thousands of people are saved, each with seventy values.</summary>
sealed class CharacterConverter : NumberedConverter<Character>
{
    public CharacterConverter()
    {
        Member(0, static (writer, key, c, _) => writer.WriteNumber(key, c.ID), null);
        Member(1, static (writer, key, c, _) => writer.WriteString(key, c.InfoID), null);
        Member(2, static c => c.Title, static (c, text) => c.Title = text);
        Member(3, static c => c.Name, static (c, text) => c.Name = text);
        Member(4, static c => c.LaityName, static (c, text) => c.LaityName = text);
        Member(5, static c => (int)c.ChrClass, static (c, number) => c.ChrClass = (CharacterClass)number);
        // The gender stands before the age, which depends on it.
        Member(7, static c => (int)c.Gender, static (c, number) => c.Gender = (GenderType)number);
        Member(6, static c => c.Age, static (c, number) => c.Age = number);
        Member(8, static c => (int)c.Nature, static (c, number) => c.Nature = (ChrNature)number);
        Member(9, static c => c.Alliance, static (c, text) => c.Alliance = string.Intern(text));
        Member(10, static c => c.Group, static (c, text) => c.Group = text);
        Member(11, static c => c.Gen, static (c, number) => c.Gen = number);
        Member(12, static (writer, key, c, _) =>
        {
            if (c.Betrayed)
                writer.WriteBoolean(key, true);
        }, static (ref reader, c, _) => c.Betrayed = reader.GetBoolean());
        Member(13, static (writer, key, c, _) =>
        {
            writer.WriteStartArray(key);
            foreach (int item in c.EquipMap)
                writer.WriteNumberValue(item);
            writer.WriteEndArray();
        }, static (ref reader, c, _) =>
        {
            for (var position = EquipmentPosition.Weapon; reader.Read() && reader.TokenType != JsonTokenType.EndArray; position++)
                c.PutEquip(position, reader.GetInt32());
        });
        Part(14, static c => c.Backpack, static (c, items) => c.Backpack.AddRange(items));
        Skills(15, static c => c.MartialSkills, static id => new MartialSkillData(id), static skill => skill.Info is not null);
        Skills(16, static c => c.KnowledgeSkills, static id => new KnowledgeSkillData(id),
            static known => Knowledge.GetKnowledgeInfoByID(known.ID) is not null);
        Slots(17, second: false);
        Slots(18, second: true);
        Part<List<InjuryData>>(19, static c => [.. c.InjuryMap.Values], static (c, injuries) =>
        {
            foreach (var injury in injuries)
                if (injury.Info is not null)
                    c.InjuryMap[injury.ID] = injury;
        });
        Part(20, static c => c.PoisonList, static (c, poisons) => c.PoisonList.AddRange(poisons));
        Member(21, static (writer, key, c, _) =>
        {
            writer.WriteStartArray(key);
            foreach (var stat in c.Stats)
                if (stat?.IsWorthSaving == true)
                {
                    writer.WriteNumberValue((int)stat.Property);
                    stat.Export(writer);
                }
            writer.WriteEndArray();
        }, static (ref reader, c, _) =>
        {
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            {
                var property = (CharacterPropertyType)reader.GetInt32();
                reader.Read();
                if (People.GetPropertyInfo(property) is { } info)
                    c.SetStat(property, CharacterStat.Convert(ref reader, info));
                else
                    reader.Skip();
            }
        });
        Part(22, static c => c.ModifierIDMap, static (c, states) =>
        {
            foreach (var (state, ids) in states)
                c.ModifierIDMap[string.Intern(state)] = ids;
        });
        Part(23, static c => c.ChangedConsts, static (c, changes) => Copy(changes, c.ChangedConsts));
        Part(24, static c => c.ChangedFactors, static (c, changes) => Copy(changes, c.ChangedFactors));
        Part(25, static c => c.ItemUsedCountMap, static (c, counts) => Copy(counts, c.ItemUsedCountMap));
        Part(26, static c => c.Characteristics, static (c, traits) => c.Characteristics.AddRange(traits));
        Part(27, static c => c.CharacterSettings, static (c, past) => c.CharacterSettings.AddRange(past));
        Member(28, static (writer, key, c, _) => writer.WriteNumber(key, c.Potential), static (ref reader, c, _) => c.Potential = reader.GetFinite());
        Part(29, static c => c.PlayerData, static (c, data) => c.PlayerData = data);
    }

    protected override Character Make(ref Utf8JsonReader reader)
    {
        reader.ReadPart(out _);
        int id = reader.GetInt32();
        reader.ReadPart(out _);
        return new(id, string.Intern(reader.GetString()!));
    }

    /// <summary>What nobody can learn any more is forgotten.</summary>
    void Skills<TSkill>(int number, Func<Character, IDictionary<string, TSkill>> of, Func<string, TSkill> make, Func<TSkill, bool> isKnown)
        where TSkill : SkillProgress =>
            Member(number, (writer, key, c, _) =>
            {
                if (of(c) is not { Count: > 0 } skills)
                    return;
                writer.WriteStartArray(key);
                foreach (var skill in skills.Values)
                    skill.Export(writer);
                writer.WriteEndArray();
            }, (ref reader, c, _) =>
            {
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    if (SkillProgress.Convert(ref reader, make) is var skill && isKnown(skill))
                        of(c)[skill.ID] = skill;
            });

    void Slots(int number, bool second) => Member(number, (writer, key, c, _) =>
    {
        writer.WriteStartArray(key);
        foreach (string? skill in second ? c.SecondEquipMartials : c.EquipMartials)
            writer.WriteStringValue(skill);
        writer.WriteEndArray();
    }, (ref reader, c, _) =>
    {
        for (var slot = MartialSkillType.Force; reader.Read() && reader.TokenType != JsonTokenType.EndArray; slot++)
            if (reader.GetString() is { } skill)
                c.PutMartial(slot, string.Intern(skill), second);
    });

    static void Copy<TKey>(Dictionary<TKey, int> from, Dictionary<TKey, int> to) where TKey : notnull
    {
        foreach (var (key, value) in from)
            to[key] = value;
    }
}
