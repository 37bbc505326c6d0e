namespace Songfeng.ContentBuilder;

/// <summary>What the tables of the game hold, by the word that scripts have for it.</summary>
static class Known
{
    static readonly Dictionary<string, Predicate<string>> kinds = new()
    {
        ["CharacterExperience"] = id => People.GetChrSetting(ChrSettingType.Experience, id) is not null,
        ["CharacterInfoID"] = id => People.GetAllChrInfoMap().ContainsKey(id),
        ["Characteristic"] = id => People.GetCharacteristic(id) is not null,
        ["CommonRegion"] = id => Estates.GameData.RegionInfoMap.ContainsKey(id),
        ["EntityPlace"] = id => Entities.Places.ContainsKey(id),
        ["EscortCargo"] = id => Agencies.GameData.CargoMap.ContainsKey(id),
        ["FairylandID"] = id => HiddenRealms.GetFairylandInfo(id) is not null,
        ["Family"] = id => Factions.GetAllianceInfo(id) is not null,
        ["FamilyBackground"] = id => People.GetChrSetting(ChrSettingType.Family, id) is not null,
        ["Formula"] = id => Formulas.GetFormula(id) is not null,
        ["InjuryID"] = id => Injuries.GetInjuryInfoByID(id) is not null,
        ["ItemInfo"] = id => Items.TryGetItemInfo(id, out _),
        ["KnowledgeID"] = id => Lore.GetKnowledgeInfoByID(id) is not null,
        ["Map"] = id => Map.GetMapInfo(id) is not null,
        ["MapEntityInfo"] = id => Entities.GetEntityInfo(id) is not null,
        ["MapRegion"] = static id => RegionKey.Find(id) is not null,
        ["MartialID"] = id => Skills.GetSkillInfoByID(id) is not null,
        ["MartialMove"] = id => Skills.FindMove(id) is not null,
        ["ModifierInfoID"] = id => States.GetModifierInfoByID(id) is not null,
        ["PoisonEffect"] = id => Poisons.GetPoisonEffect(id) is not null,
        ["Quest"] = id => Quests.GetQuestInfo(id) is not null,
        ["RandomQuest"] = id => Errands.GetQuestInfo(id) is not null,
        ["Recipe"] = id => Recipes.GetRecipeInfo(id) is not null,
        ["ForestArea"] = id => Forests.Areas.ContainsKey(id),
        ["ForestObject"] = id => Forests.Objects.ContainsKey(id),
        ["Research"] = id => Research.ResearchInfos.ContainsKey(id),
        ["SpecialInteraction"] = id => Deeds.GetSpecialInteraction(id) is not null,
        ["TechFlag"] = id => Research.GameData.FlagMap.ContainsKey(id),
        ["TechValue"] = id => Research.GameData.ValueMap.ContainsKey(id),
        ["Text"] = Texts.ContainsText,
        ["Trigger"] = id => Triggers.GetTrigger(id) is not null,
        ["Formation"] = id => FightTables.GetFormation(id) is not null,
    };

    public static bool Covers(string kind) => kinds.ContainsKey(kind);

    /// <summary>Also true of a kind that has no table.</summary>
    public static bool Has(string kind, string id) => !kinds.TryGetValue(kind, out var isThere) || isThere(id);
}
