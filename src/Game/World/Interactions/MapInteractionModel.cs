namespace Songfeng.Game.World;

/// <summary>What the player can do to somebody or something on the map.</summary>
public sealed partial class MapInteractionModel : ModelBase<MapInteractionModel>
{
    /// <summary>Whoever was beaten so often while he lay there can't be woken.</summary>
    const int BeatenTwice = 2;

    OrderedDictionary<string, SpecialInteraction> specialInteractionMap = [];

    public MapInteractionGameData GameData { get; private set; } = new();

    /// <summary>What all of some kinds offer, without being told to.</summary>
    public List<SpecialInteraction> GlobalInteractions { get; } = [];

    /// <summary>Those of a list that an entity offers by its definition and state.</summary>
    public IEnumerable<GeneralInteraction> GetOffered(List<GeneralInteractionType> types, MapEntityData entity)
    {
        foreach (var type in types)
            if (deeds.ContainsKey(type)
                && GetGeneralInteraction(type) is { } interaction
                && entity.Info is { } info
                && interaction.IsOffered(info, entity.State)
                && (type != GeneralInteractionType.Investigate || entity.HasMoreToSee))
                yield return interaction;
    }

    /// <summary>Those that the functions of an entity bring.</summary>
    public IEnumerable<GeneralInteraction> GetOfferedByFunctions(MapEntityData entity) =>
        (entity.Info?.EntityFunctionMap?.Keys ?? Enumerable.Empty<EntityFunctionType>())
            .SelectMany(function =>
                Entities.GameData.EntityFunctionDataMap.GetValueOrDefault(function) is { } data ? GetOffered(data.ContainInteractions, entity) : []);

    /// <summary>What it costs or asks for and what comes of it, so that one knows before; "" if that is nothing.</summary>
    public static string GetHint(GeneralInteraction interaction, MapEntityData entity) =>
        JoinHints(interaction.StaminaCost, GetNeeds(interaction, entity), interaction.Tooltip is { } tip ? Texts.GetText(tip) : "");

    /// <summary>The strength that a deed takes, and whatever else there is to say of it.</summary>
    internal static string JoinHints(int stamina, params IEnumerable<string> others) =>
        string.Join('\n', others.Prepend(stamina > 0 ? Texts.FormatTextID("Deed.Stamina", stamina / SpecialInteraction.StaminaPoint) : "")
            .Where(static line => line != ""));

    static string GetNeeds(GeneralInteraction interaction, MapEntityData entity) => interaction.Type switch
    {
        GeneralInteractionType.Invite => SchoolModel.GetEnrollNeeds(entity.GetTarget<Character>()!),
        // Else nobody would know why an innkeeper can't be asked to come along.
        GeneralInteractionType.Chase when entity is CharacterEntity { HaveAI: false } => Texts.FormatTextID("Companion.KeepsPlace", entity.GetName()),
        GeneralInteractionType.InviteMate => GetCompanionNeeds((CharacterEntity)entity),
        GeneralInteractionType.Marry => Ties.ForetellPain(entity.TargetID).TrimStart(),
        GeneralInteractionType.Ship when Map.GetFerry(entity) is { } ferry => DescribeFerry(ferry),
        GeneralInteractionType.Gather when entity is EnvironmentEntity { Kind: { RequiredTool.Length: > 0 } plant } =>
            Texts.FormatTextID("Gather.NeedsTool", Items.ItemInfoMap[plant.RequiredTool].GetName()),
        GeneralInteractionType.UnLock when !Errands.IsLookedFor(entity.ID) => Texts.GetText("Lock.Needs"),
        _ => interaction.Cost > 0 ? Items.GetMoneyText(interaction.Cost) : "",
    };

    public GeneralInteraction? GetGeneralInteraction(GeneralInteractionType type) => GameData.GeneralInteractionMap.GetValueOrDefault(type);

    public SpecialInteraction? GetSpecialInteraction(string? id) => string.IsNullOrEmpty(id) ? null : specialInteractionMap.GetValueOrDefault(id);

    public override void LoadGameData()
    {
        Tables.LoadGame<MapInteractionGameData>(FileStem, table => GameData = table);
        Tables.LoadGame<BuildPackData<SpecialInteraction>>("MapInteraction/MapInteractionInfo", pack =>
        {
            foreach (var (id, interaction) in pack.DataMap)
                interaction.ID = id;
            specialInteractionMap = pack.DataMap;
            GlobalInteractions.AddRange(pack.DataMap.Values.Where(interaction => interaction.AttachType != 0));
        });
    }
}
