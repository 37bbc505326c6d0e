namespace Songfeng.Playtest.Drive;

/// <summary>Year by year, how far the best of the school have come: what tables may ask for.</summary>
sealed class TalentDiary
{
    static readonly CharacterPropertyType[] talents =
        [CharacterPropertyType.Strength, CharacterPropertyType.Agility, CharacterPropertyType.Vigour, CharacterPropertyType.Wit];

    readonly List<string> years = [];

    public void EndOfYear()
    {
        int[] crafts =
        [
            .. Knowledge.GameData.SchoolKnowledgeIDList.Select(static craft => People.Members.Max(member => member.GetKnowledgeLevel(craft))).Order(),
        ];
        years.Add($"{PlayedYear.Yesterday.Years,4}  {talents.Min(Best),7}  {Best(CharacterPropertyType.Lucky),4}  {Best(CharacterPropertyType.Appearance),5}  "
            + $"{Best(CharacterPropertyType.MP),11}  {string.Join(' ', crafts)}");
    }

    public IEnumerable<string> Tell() => ["year  talents  luck  looks  inner force  crafts", .. years];

    static int Best(CharacterPropertyType property) => People.Members.Max(member => member.GetCurrentValue(property));
}
