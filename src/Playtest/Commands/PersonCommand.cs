/*
 * Makes people by chance from the game's tables and prints each as a text of several blocks. Run
 * starts the game, seeds chance and picks a kind for each person; Sheet gathers what is to be
 * told, with Line for the one-line parts. Parts with nothing in them come out as empty strings,
 * which ReadCommand.Blocks leaves away.
 */
namespace Songfeng.Playtest.Commands;

/// <summary>Prints the sheets of people whom chance makes. The same seed makes the same ones.</summary>
static class PersonCommand
{
    static readonly CharacterPropertyType[] pools = [CharacterPropertyType.HP, CharacterPropertyType.MP, CharacterPropertyType.Stamina];

    public static int Run(string[] words)
    {
        int count = 1;
        // The count stays 1 if no second word is given. A word that is no number, or is less than
        // 1, ends in the exception.
        if (words.Length is not (1 or 2) || !int.TryParse(words[0], out int seed) || words.Length == 2 && (!int.TryParse(words[1], out count) || count < 1))
            throw new UsageException("A whole number makes the person; another says how many.");
        ReadCommand.Start();
        // Seeded after the start and right before the first draw, so that chance used up while
        // starting can't shift the people.
        GameRandom.Seed(seed);
        // Animals and kinds without a preset are left out. The draw picks from this list, so
        // adding, removing or reordering kinds gives other people for the same seed.
        var kinds = People.GetAllChrInfoMap().Values
            .Where(kind => kind.Gender != GenderType.Animal && kind.Preset is not null)
            .Select(kind => kind.ID).ToList();
        for (int i = 0; i < count; i++)
            Console.WriteLine(ReadCommand.Plain(Sheet(People.GenerateCharacter(kinds.GetRandomValue()!)!)) + "\n");
        return 0;
    }

    static string Sheet(Character person)
    {
        // The order here is the order on the sheet. Settings and characteristics that are null are
        // skipped by OfType, and a channel is named only if at least one of its points is open.
        return ReadCommand.Blocks(
            string.Join('\n', person.GetFullName(), $"年龄 {person.Age}", $"{People.GetGenderTypeInfo(person.Gender)?.GetName()}，"
                + $"{People.GetCharacterNature(person.Nature).GetName()}，武功{Skills.GetSkillRankName(person.Rank)}", person.GetLooks()),
            string.Join('\n', person.CharacterSettings.Select(past => past.Setting)
                .OfType<CharacterSetting>()
                .Select(past => past.GetDesc(person.Name, person.GetPersonalPronoun()))),
            string.Join('\n', person.Characteristics.Select(People.GetCharacteristic)
                .OfType<Characteristic>()
                .Select(trait => $"{trait.Name}：{trait.GetDesc(person.Name)}")),
            Line("根器", People.GameData.TalentPropertyList.Select(talent => $"{People.GetPropertyName(talent)}{person.GetCurrentValue(talent)}")),
            Line("气象", pools.Select(pool => $"{People.GetPropertyName(pool)}{person.GetStatText(pool)}")),
            Line("武学", person.MartialSkills.Values.OrderByDescending(skill => skill.Lvl).Select(skill => $"{skill.Info!.GetName()}{skill.Lvl}")),
            Line("学识", person.KnowledgeSkills.Values.OrderByDescending(known => known.Lvl)
                .Select(known => $"{Knowledge.GetKnowledgeInfoByID(known.ID)!.GetName()}{known.Lvl}")),
            Line("经脉", Channels.GameData.ChannelInfoMap
                .Select(channel => (channel.Value.Name, Open: channel.Value.AcupointList.Count(point => Channels.GetChannelRootData(person.ID)!.IsOn(point))))
                .Where(channel => channel.Open > 0).Select(channel => $"{channel.Name}通{channel.Open}穴")),
            Line("穿戴", Worn(person)));
    }

    static List<string> Worn(Character person)
    {
        var names = new List<string>();
        foreach (var item in person.WornItems)
            names.Add(item.GetName());
        return names;
    }

    static string Line(string title, IEnumerable<string> parts) => string.Join('，', parts) is { Length: > 0 } all ? $"{title}　{all}" : "";
}
