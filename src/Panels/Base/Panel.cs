using System.Reflection;

namespace Songfeng.Panels;

/// <summary>All panels, and what each is told when it opens. Those that the game itself asks for stand in its own Panel.</summary>
public abstract class Panel : Game.Framework.Panel
{
    const BindingFlags Lines = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    /// <summary>Buildings: the id of one.</summary>
    public static readonly PanelKey<int> ClassRoom = new(), Clinic = new(), EscortAgency = new(), Farm = new(), Forest = new(), Gate = new(), House = new(),
        Kitchen = new(), MainHall = new(), PoisonRoom = new(), Produce = new(), Quietroom = new(), SchoolShop = new(), SchoolTheatre = new(), Smithy = new(),
        Stable = new(), Mine = new(), TrainingRoom = new(), WineWorkshop = new(), BuildingConstruction = new(), GoodsSetting = new();

    public static readonly PanelKey<AllianceGiftGivingArgs> AllianceGiftGiving = new();
    public static readonly PanelKey Announcement = new();
    public static readonly PanelKey Archive = new();
    public static readonly PanelKey<Provisions> BackpackPrepare = new();
    public static readonly PanelKey Battle = new();
    public static readonly PanelKey BattleOver = new();
    public static readonly PanelKey<PersonSheet> CharacterDetailWithList = new();
    public static readonly PanelKey<CharacteristicDetailArgs> CharacteristicDetail = new();
    public static readonly PanelKey<ChrSettingInfoArgs> ChrSettingInfo = new();
    public static readonly PanelKey Chronicle = new();
    public static readonly PanelKey<ClassRoomMenuArgs> ClassRoomMenu = new();
    public static readonly PanelKey Console = new();
    public static readonly PanelKey Date = new();
    public static readonly PanelKey<Character> DiscipleToolTip = new();
    public static readonly PanelKey<EditAmountArgs> EditAmount = new();
    public static readonly PanelKey<EditStringArgs> EditString = new();
    public static readonly PanelKey<EnchaseArgs> Enchase = new();
    public static readonly PanelKey<EscortManpowerArgs> EscortManpower = new();
    public static readonly PanelKey Gallery = new(); // every control in every state, for those who draw and write panels
    public static readonly PanelKey Help = new();
    public static readonly PanelKey<InjuryDetailArgs> InjuryDetail = new();
    public static readonly PanelKey Inventory = new();
    public static readonly PanelKey<ItemFilterArgs> ItemFilter = new();
    public static readonly PanelKey<ItemTooltipArgs> ItemTooltip = new();
    public static readonly PanelKey<KnowledgeInfoArgs> KnowledgeInfo = new();
    public static readonly PanelKey MapAction = new();
    public static readonly PanelKey<MartialDetailArgs> MartialDetail = new();
    public static readonly PanelKey<Modifier> ModifierInfo = new();
    public static readonly PanelKey<MovesInfoArgs> MovesInfo = new();
    public static readonly PanelKey<Action<string, bool>> NameSchool = new(); // takes the name, and whether the first years are easy
    public static readonly PanelKey<string> Obstacle = new(); // the id by which it lies on the land
    public static readonly PanelKey Option = new();
    public static readonly PanelKey PointsDetail = new();
    public static readonly PanelKey<Poison> PoisonDetail = new();
    public static readonly PanelKey<ProduceMenuArgs> ProduceMenu = new();
    public static readonly PanelKey<PromptData> Prompt = new();
    public static readonly PanelKey<PropertyDetailArgs> PropertyDetail = new();
    public static readonly PanelKey<RecipeDetailArgs> RecipeDetail = new();
    public static readonly PanelKey<ResourceType> ResourceDetail = new();
    public static readonly PanelKey SaveArchive = new();
    public static readonly PanelKey<DispatchType?> Schedule = new(); // somebody is wanted for this work, if there is any
    public static readonly PanelKey<SelectBattleWeaponArgs> SelectBattleWeapon = new();
    public static readonly PanelKey<string> SelectBuilding = new(); // the region at home
    public static readonly PanelKey<Func<CropInfo, bool>> SelectCrop = new(); // takes the crop, or refuses it
    public static readonly PanelKey<MenuArgs<int>> SelectEnum = new(); // the shop
    public static readonly PanelKey<SelectEquipMartialArgs> SelectEquipMartial = new();
    public static readonly PanelKey<MenuArgs<List<int>>> SelectForest = new(), SelectMineArea = new(); // who is to go
    public static readonly PanelKey<SelectMedicineArgs> SelectMedicine = new();
    public static readonly PanelKey<SelectRecipeArgs> SelectRecipe = new();
    public static readonly PanelKey<MenuArgs<List<BuildingData>>> SelectShop = new(); // the houses that the school has in towns
    public static readonly PanelKey<SelectStringArgs> SelectString = new();
    public static readonly PanelKey Setting = new();
    public static readonly PanelKey<SmallMapArgs> SmallMap = new();
    public static readonly PanelKey<SocialTooltipArgs> SocialTooltip = new();
    public static readonly PanelKey<List<int>> StablePrepare = new(); // who travels
    public static readonly PanelKey<string> ToolTip = new();

    public static IEnumerable<PanelKeyBase> All => typeof(Panel).GetFields(Lines).Select(static line => line.GetValue(null)).OfType<PanelKeyBase>();

    /// <summary>By the name that tables and scripts have for it.</summary>
    public static PanelKeyBase? Find(string name) => FieldOf(name)?.GetValue(null) as PanelKeyBase;

    /// <summary>What a panel is told when there are only words to say it.</summary>
    internal static object? Read(PanelKeyBase kind, Type type, string words)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string) && words.Length > 0)
            return words;
        if (type == typeof(int) && int.TryParse(words, out int number))
            return number;
        if (type.IsEnum && Enum.TryParse(type, words, out object? word))
            return word;
        bool canBeNothing = new NullabilityInfoContext().Create(FieldOf(kind.Name)!).GenericTypeArguments[0].ReadState == NullabilityState.Nullable;
        return words.Length == 0 && canBeNothing ? null : throw new ArgumentException($"The panel {kind} has to be told a {type.Name}.");
    }

    static FieldInfo? FieldOf(string name) => typeof(Panel).GetField(name, Lines);
}
