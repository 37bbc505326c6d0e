using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Item;

/// <summary>A game that knows a herb, a sword and money.</summary>
static class FewThings
{
    const string Kinds = """
        { "DataMap": {
          "herb": { "Type": 0, "MaxStack": 20, "Properties": { "Weight": 4, "Value": 8, "ItemUnit": 0, "ResourceType": 5 } },
          "coin": { "Type": 1, "MaxStack": 1000, "Attributes": 64, "Properties": { "Weight": 0, "Value": 1, "ItemUnit": 0 } },
          "sword": { "Type": 2, "Attributes": 1025, "Properties": { "Weight": 7, "Value": 100, "ItemUnit": 0, "EquipType": 0, "Tenacity": 20 } } } }
        """;

    const string Qualities = """
        { "MoneyID": "coin", "EquipmentTypeInfos": [{ "CanEnchase": true }],
          "QualityInfos": [{}, { "EnchaseHoleCount": 5, "EffectValueMap": { "0": 2, "1": 1.5 } }],
          "RandomPropertyMap": { "heavy": { "Type": 1, "SpecialType": 0 }, "light": { "Type": 1, "SpecialType": 1 },
                                 "dear": { "Type": 1, "SpecialType": 2 } } }
        """;

    public static TestGame Game()
    {
        var game = new TestGame(("data/ItemInfo/ItemInfo.json", Kinds), ("data/Item/Item.json", Qualities));
        game.Begin();
        return game;
    }
}
