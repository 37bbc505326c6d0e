namespace Songfeng.ContentBuilder;

/// <summary>What the tables of the game hold, by the word that scripts have for it.</summary>
static class Known
{
    static readonly Dictionary<string, Predicate<string>> kinds = new()
    {
        ["CharacterExperience"] = id => CharacterModel.Instance.GetChrSetting(ChrSettingType.Experience, id) is not null,
        ["CharacterInfoID"] = id => CharacterModel.Instance.GetAllChrInfoMap().ContainsKey(id),
        ["Characteristic"] = id => CharacterModel.Instance.GetCharacteristic(id) is not null,
        ["CommonRegion"] = id => CommonRegionModel.Instance.GameData.RegionInfoMap.ContainsKey(id),
        ["EntityPlace"] = MapEntityModel.Instance.Places.ContainsKey,
        ["EscortCargo"] = id => EscortAgencyModel.Instance.GameData.CargoMap.ContainsKey(id),
        ["FairylandID"] = id => FairylandModel.Instance.GetFairylandInfo(id) is not null,
        ["Family"] = id => AllianceModel.Instance.GetAllianceInfo(id) is not null,
        ["FamilyBackground"] = id => CharacterModel.Instance.GetChrSetting(ChrSettingType.Family, id) is not null,
        ["Formular"] = id => FormularModel.Instance.GetFormular(id) is not null,
        ["InjuryID"] = id => InjuryModel.Instance.GetInjuryInfoByID(id) is not null,
        ["ItemInfo"] = id => ItemModel.Instance.TryGetItemInfo(id, out _),
        ["KnowledgeID"] = id => KnowledgeModel.Instance.GetKnowledgeInfoByID(id) is not null,
        ["Map"] = id => MapModel.Instance.GetMapInfo(id) is not null,
        ["MapEntityInfo"] = id => MapEntityModel.Instance.GetEntityInfo(id) is not null,
        ["MapRegion"] = static id => RegionKey.Find(id) is not null,
        ["MartialID"] = id => MartialSkillModel.Instance.GetSkillInfoByID(id) is not null,
        ["MartialMove"] = id => MartialSkillModel.Instance.FindMove(id) is not null,
        ["ModifierInfoID"] = id => ModifierModel.Instance.GetModifierInfoByID(id) is not null,
        ["PoisonEffect"] = id => PoisonModel.Instance.GetPoisonEffect(id) is not null,
        ["Quest"] = id => QuestModel.Instance.GetQuestInfo(id) is not null,
        ["RandomQuest"] = id => RandomQuestModel.Instance.GetQuestInfo(id) is not null,
        ["Recipe"] = id => RecipeModel.Instance.GetRecipeInfo(id) is not null,
        ["ForestArea"] = id => ForestModel.Instance.Areas.ContainsKey(id),
        ["ForestObject"] = id => ForestModel.Instance.Objects.ContainsKey(id),
        ["Research"] = id => TechnologyModel.Instance.ResearchInfos.ContainsKey(id),
        ["SpecialInteraction"] = id => MapInteractionModel.Instance.GetSpecialInteraction(id) is not null,
        ["TechFlag"] = id => TechnologyModel.Instance.GameData.FlagMap.ContainsKey(id),
        ["TechValue"] = id => TechnologyModel.Instance.GameData.ValueMap.ContainsKey(id),
        ["Text"] = LocalizationManager.Instance.ContainsText,
        ["Trigger"] = id => TriggerModel.Instance.GetTrigger(id) is not null,
        ["ZhenFa"] = id => BattleModel.Instance.GetZhenFa(id) is not null,
    };

    public static bool Covers(string kind) => kinds.ContainsKey(kind);

    /// <summary>Also true of a kind that has no table.</summary>
    public static bool Has(string kind, string id) => !kinds.TryGetValue(kind, out var isThere) || isThere(id);
}
