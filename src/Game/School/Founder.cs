namespace Songfeng.Game.School;

/// <summary>Somebody who may be among the founders. He has no name in the world before the school stands.</summary>
public sealed class Founder(Character character, CharacterImageSet face, List<CharacterPointInfo> points)
{
    public Character Character => character;

    public CharacterImageSet Face { get; set; } = face;

    public string Surname { get; set; } = "";

    public string PersonalName { get; set; } = "";

    /// <summary>The player has written his name.</summary>
    internal bool IsNamed { get; set; }

    public string FullName => Surname + PersonalName;

    /// <summary>Where he comes from.</summary>
    public CharacterSetting? Family => character.CharacterSettings.Count > 0 ? character.CharacterSettings[0].Setting : null;

    internal List<CharacterPointInfo> Points => points;

    /// <summary>What the player sees: the levels with what his past has taught him, one part after the other.</summary>
    public int KnowledgeLevel(string id) => character.CharacterSettings.Aggregate(character.GetKnowledgeLevel(id),
        (level, past) => Math.Clamp(level + (past.Setting?.KnowledgeMap?.GetValueOrDefault(id) ?? 0), 0, KnowledgeSkillData.MaxLevel));

    /// <summary>With what his past and his traits give him.</summary>
    public int Talent(CharacterPropertyType property)
    {
        int value = character.GetStat(property)?.RawValue ?? 0;
        var gifts = character.CharacterSettings.Select(static past => past.Setting?.Properties)
            .Concat(character.Characteristics.Select(static trait => People.GetCharacteristic(trait)?.Properties));
        foreach (var given in gifts.SelectMany(static list => list ?? []))
            if (given.Property == property && !given.IsFactor)
                value += given.Value.GetValue(null);
        return People.GetPropertyInfo(property)?.Clamp(value) ?? value;
    }
}
