namespace Songfeng.ContentBuilder;

/// <summary>
/// How far the best of an ordinary school have come in their eighth year; docs/balance.md has it year by year. Whatever asks for more is
/// there for nobody.
/// </summary>
static class Reach
{
    /// <summary>What somebody has learnt by then who has spent half of his days on it.</summary>
    public const int Craft = 200;

    static readonly Dictionary<CharacterPropertyType, int> best = new()
    {
        [CharacterPropertyType.Strength] = 70, [CharacterPropertyType.Agility] = 70, [CharacterPropertyType.Vigour] = 70, [CharacterPropertyType.Wit] = 70,
        [CharacterPropertyType.Appearance] = 45, [CharacterPropertyType.Lucky] = 8, [CharacterPropertyType.MP] = 4000,
    };

    public static string? Judge(PropertyRequirement asked) =>
        IsForMore(asked.CompareType) && best.TryGetValue(asked.PropertyType, out int most) ? Judge($"{asked.PropertyType}", asked.Value, most) : null;

    public static string? Judge(KnowledgeRequirement asked) => IsForMore(asked.CompareType) ? Judge(asked.KnowledgeID, asked.Value, Craft) : null;

    public static string? Judge(FestivalLesson lesson) => Judge(nameof(lesson.MP), lesson.MP, best[CharacterPropertyType.MP]);

    static bool IsForMore(CompareType how) => how is CompareType.Larger or CompareType.LargerEqual or CompareType.Equal;

    static string? Judge(string what, int asked, int most) => asked > most ? $"nobody has so much {what}: {asked}, and {most} is the most to ask for" : null;
}
