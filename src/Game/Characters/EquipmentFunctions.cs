namespace Songfeng.Game.Characters;

/// <summary>What people wear and which skills they fight with, and how scripts change that.</summary>
static class EquipmentFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Character);
        table.Int("ItemData GetChrEquipment(Character who, EquipmentPosition position)", "What somebody wears there; nothing if he wears nothing.",
            static (in c) => c.Person(0)?.GetEquip((EquipmentPosition)c.Int(1)) ?? -1);
        table.Int("Amount GetCharacterClothCount(Character who)", "1 if somebody is dressed, else 0.",
            static (in c) => c.Person(0)?.GetCloth() is null ? 0 : 1);
        table.Int("Value GetCharacterTotalEquipWeight(Character who)", "How heavy all is that somebody wears.",
            static (in c) => c.Person(0)?.TotalEquipWeight ?? 0);
        AddChanges(table);
        AddExchanges(table);
        table.In(FunctionCatalog.Martial);
        AddSkills(table);
    }

    static void AddChanges(FunctionTable table)
    {
        table.Action("Null SetEquipment(Character who, ItemInfo kind, ItemQuality quality, BoolValue keepsOld?)",
            "Somebody puts on a new thing of this kind, and keeps the old one or loses it.",
            static (in c) =>
            {
                if (c.Person(0) is { } who && Items.TryGetItemInfo(c.Text(1), out var kind) && kind.Type == ItemType.Equipment)
                    PutOn(who, Items.Make(kind.ID, c.Int(2)), c.BoolIfGiven(3));
            });
        table.Action("Null SetEquipmentFromData(Character who, ItemData model, BoolValue keepsOld)",
            "Somebody puts on a thing just like this one, and keeps the old one or loses it.",
            static (in c) =>
            {
                if (c.Person(0) is { } who && c.Thing(1) is { IsEquipment: true } model)
                    PutOn(who, Items.CloneItemData(model), c.Bool(2));
            });
        table.Action("Null UnsetEquipment(Character who, EquipmentPosition position, BoolValue keeps?)",
            "Somebody takes off what he wears there, and keeps it or loses it.",
            static (in c) =>
            {
                if (c.Person(0) is not { } who || TakeOff(who, (EquipmentPosition)c.Int(1)) is not { } item)
                    return;
                if (c.BoolIfGiven(2))
                    who.PutAway(item);
                else
                    item.Release();
            });
    }

    static void AddExchanges(FunctionTable table)
    {
        // Both have taken it off before anybody puts it on: a thing knows one wearer only.
        table.Action("Null ChangeEquipmentBetweenTwoCharacters(Character one, Character other, EquipmentPosition position)",
            "Two people change what they wear there.",
            static (in c) =>
            {
                if (c.Person(0) is not { } one || c.Person(1) is not { } other || one == other)
                    return;
                var position = (EquipmentPosition)c.Int(2);
                var ofOne = TakeOff(one, position);
                var ofOther = TakeOff(other, position);
                PutOn(one, ofOther, keepsOld: true);
                PutOn(other, ofOne, keepsOld: true);
            });
        table.Action("Null GainEquipmentFromOtherCharacter(Character who, Character giver, EquipmentPosition position)",
            "Somebody puts on what the other wears there.",
            static (in c) =>
            {
                if (c.Person(0) is { } who && c.Person(1) is { } giver && who != giver)
                    PutOn(who, TakeOff(giver, (EquipmentPosition)c.Int(2)), keepsOld: true);
            });
    }

    static void AddSkills(FunctionTable table)
    {
        table.Object("MartialData GetChrSpecificMartial(Character who, MartialID skill)",
            "How far somebody has come with a skill; nothing if he doesn't know it.",
            static (in c) => c.Person(0)?.GetMartialSkillDataByID(c.Text(1)));
        table.Object("MartialData GetSpecificTypeMartial(Character who, MartialType type)", "The skill of this type that somebody uses, or the plain one.",
            static (in c) => c.Person(0)?.GetMartialSkillByType((MartialSkillType)c.Int(1), getDefault: true));
        table.Object("MartialData GetSpecificTypeSecondMartial(Character who, MartialType type)", "The second skill of this type that somebody uses.",
            static (in c) => c.Person(0)?.GetEquippedSecondMartialSkillByType((MartialSkillType)c.Int(1)));
        table.Action("Null SetEquipMartial(Character who, MartialType type, MartialID skill)", "Somebody uses this skill from now on.",
            static (in c) => c.Person(0)?.EquipMartialSkill((MartialSkillType)c.Int(1), c.Text(2)));
        table.Action("Null SetEquipSecondMartial(Character who, MartialType type, MartialID skill)", "Somebody uses this skill as his second one from now on.",
            static (in c) => c.Person(0)?.EquipSecondMartialSkill((MartialSkillType)c.Int(1), c.Text(2)));
        table.Action("Null UnsetEquipedMartial(Character who, MartialType type)", "Somebody no longer uses his skill of this type.",
            static (in c) => c.Person(0)?.UnEquipMartialSkill((MartialSkillType)c.Int(1)));
        table.Action("Null UnsetEquipedSecondMartial(Character who, MartialType type)", "Somebody no longer uses his second skill of this type.",
            static (in c) => c.Person(0)?.UnEquipSecondMartialSkill((MartialSkillType)c.Int(1)));
    }

    /// <summary>Whoever fights has other moves with another weapon.</summary>
    static void PutOn(Character who, ItemData? item, bool keepsOld)
    {
        if (Fight.GetEntityByChrID(who.ID) is { } fighter)
            fighter.Equip(item, equipFromList: false, keepsOld);
        else
            who.EquipItem(item, equipFromList: false, keepsOld);
    }

    static ItemData? TakeOff(Character who, EquipmentPosition position)
    {
        if (who.GetEquipItem(position) is not { } item)
            return null;
        if (Fight.GetEntityByChrID(who.ID) is { } fighter)
            fighter.Unequip(item);
        else
            who.UnEquipItem(item);
        return item;
    }
}
