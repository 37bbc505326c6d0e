namespace Songfeng.Game.World;

/// <summary>People choose for themselves what they fight with and what they wear.</summary>
partial class CharacterEntity
{
    /// <summary>By type. Everybody arms himself each morning, one after the other, so all use the same.</summary>
    static readonly (float Score, string? ID)[] best = new (float, string?)[(int)MartialSkillType.Count], second = new (float, string?)[best.Length];

    /// <summary>The dearest by position.</summary>
    static readonly (int Value, ItemData? Item)[] chosen = new (int, ItemData?)[Enum.GetValues<EquipmentPosition>().Length];

    /// <summary>
    /// The best skill of each type, and the second best of those that one fights with; then the dearest things that he
    /// wears or carries and that suit them.
    /// </summary>
    public void CheckMartialAndEquip()
    {
        if (Character is not { } character)
            return;
        Span<ItemKind> weapons = stackalloc ItemKind[(int)MartialSkillType.Count];
        ChooseGear(character, weapons[..ChooseSkills(character, weapons)]);
    }

    /// <summary>The answer is how many kinds of weapon he can fight with about as well as with the best.</summary>
    static int ChooseSkills(Character character, Span<ItemKind> weapons)
    {
        Array.Clear(best);
        Array.Clear(second);
        float most = 0;
        foreach (var skill in character.MartialSkills.Values)
        {
            if (skill.Info is not { IsBasic: false } info)
                continue;
            float score = Skills.GameData.RankFactorTable[info.Grade] * skill.Lvl;
            foreach (var type in info.TypeList)
            {
                bool fights = Skills.GetSkillTypeInfo(type).IsAttackType;
                if (fights)
                    most = MathF.Max(most, score);
                ref var first = ref best[(int)type];
                if (first.ID is null || score > first.Score)
                {
                    if (fights && first.ID is not null)
                        second[(int)type] = first;
                    first = (score, skill.ID);
                }
                else if (fights && (second[(int)type].ID is null || score > second[(int)type].Score))
                    second[(int)type] = (score, skill.ID);
            }
        }
        float enough = Character.GetAboutAsGood(most);
        int count = 0;
        for (var type = MartialSkillType.Force; type < MartialSkillType.Count; type++)
        {
            if (best[(int)type] is not (var score, { } chosen))
                continue;
            character.EquipMartialSkill(type, chosen);
            if (second[(int)type].ID is { } other)
                character.EquipSecondMartialSkill(type, other);
            if (Skills.GetSkillTypeInfo(type) is { IsAttackType: true } row && score >= enough)
                weapons[count++] = row.WeaponSubType;
        }
        return count;
    }

    /// <summary>What he wears already stays unless something dearer turns up. What is broken he leaves in the bag.</summary>
    static void ChooseGear(Character character, ReadOnlySpan<ItemKind> weapons)
    {
        Array.Fill(chosen, (-1, null));
        for (var position = EquipmentPosition.Weapon; position <= EquipmentPosition.Armor; position++)
            if (character.GetEquipItem(position) is { Info: { } worn } item && (position != EquipmentPosition.Weapon || weapons.Contains(worn.SubType)))
                chosen[(int)position] = (worn.GetProperty(ItemProperty.Value), item);
        foreach (int id in character.Backpack)
            if (Items.GetItemDataByID(id) is { Info: { Type: ItemType.Equipment } kind } item
                && Items.GetEquipmentTypeInfo(kind.GetProperty(ItemProperty.EquipType)) is { EquipPos: var position }
                && (position != (int)EquipmentPosition.Weapon || weapons.Contains(kind.SubType))
                && kind.GetProperty(ItemProperty.Value) > chosen[position].Value
                && item.GetFinalProperty(ItemProperty.Durability) > 0)
                chosen[position] = (kind.GetProperty(ItemProperty.Value), item);
        foreach (var (_, item) in chosen)
            character.EquipItem(item, equipFromList: true, reserveTakenDownItem: true);
    }
}
