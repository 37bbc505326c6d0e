using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Item;

/// <summary>A game that knows a herb, a sword and money.</summary>
static class FewThings
{
    const string Kinds = """
        { "DataMap": {
          "herb": { "Type": "ProduceMaterial", "MaxStack": 20, "Properties": { "Weight": 4, "Value": 8, "ItemUnit": 0, "ResourceType": 5 } },
          "coin": { "Type": "Other", "MaxStack": 1000, "Attributes": "IsMoney", "Properties": { "Weight": 0, "Value": 1, "ItemUnit": 0 } },
          "sword": { "Type": "Equipment", "Attributes": "IsWeapon, NoRandomProperty", "Properties": { "Weight": 7, "Value": 100, "ItemUnit": 0, "EquipType": 0, "Tenacity": 20 } } } }
        """;

    const string Qualities = """
        { "MoneyID": "coin", "EquipmentTypeInfos": [{ "CanEnchase": true }],
          "QualityInfos": [{}, { "EnchaseHoleCount": 5, "EffectValueMap": { "Durability": 2, "Value": 1.5 } }],
          "RandomPropertyMap": { "heavy": { "Type": "Special", "SpecialType": "Heavy" }, "light": { "Type": "Special", "SpecialType": "Light" },
                                 "dear": { "Type": "Special", "SpecialType": "Valuable" } } }
        """;

    public static TestGame Game()
    {
        var game = new TestGame(("data/ItemInfo/ItemInfo.json", Kinds), ("data/Item/Item.json", Qualities));
        game.Begin();
        return game;
    }
}
