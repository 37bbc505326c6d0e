namespace Songfeng.Game.Society;

/// <summary>Shops and prices.</summary>
public sealed partial class ShopModel : ModelBase<ShopModel>
{
    ShopGameData mGameData = new();

    /// <summary>The shop of whoever has this definition; null if he keeps none.</summary>
    public ShopInfo? GetShopInfo(string? entityInfoID) => string.IsNullOrEmpty(entityInfoID) ? null : mGameData.ShopInfoMap.GetValueOrDefault(entityInfoID);

    public override void LoadGameData() => DataManager.Instance.LoadGame<ShopGameData>(mName, table => mGameData = table);
}
