namespace Songfeng.Game.World;

/// <summary>What the player can do to somebody or something on the map.</summary>
public sealed partial class MapInteractionModel : ModelBase<MapInteractionModel>
{
    MapInteractionGameData mGameData = new();
    OrderedDictionary<string, SpecialInteraction> mSpecialInteractionMap = [];

    public MapInteractionGameData GameData => mGameData;

    public GeneralInteraction? GetGeneralInteraction(GeneralInteractionType type) => mGameData.GeneralInteractionMap.GetValueOrDefault(type);

    public SpecialInteraction? GetSpecialInteraction(string? id) => string.IsNullOrEmpty(id) ? null : mSpecialInteractionMap.GetValueOrDefault(id);

    public override void LoadGameData()
    {
        DataManager.Instance.LoadGame<MapInteractionGameData>(mName, table => mGameData = table);
        DataManager.Instance.LoadGame<BuildPackData<SpecialInteraction>>("MapInteraction/MapInteractionInfo", pack =>
        {
            foreach (var (id, interaction) in pack.DataMap)
                interaction.ID = id;
            mSpecialInteractionMap = pack.DataMap;
        });
    }
}
