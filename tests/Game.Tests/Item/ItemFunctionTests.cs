using Songfeng.Game.Tests.Framework;
using Songfeng.Game.Tests.Script;

namespace Songfeng.Game.Tests.Item;

public sealed class ItemFunctionTests : IDisposable
{
    readonly WholeGame game = new();

    public ItemFunctionTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThingsComeAndGo()
    {
        const string presents = "GetItemDataListInBackpackByType(Other)";
        Calls.Expect(
            ("CreateInventoryItem(4, 'gift-fan', 0, false)", "nothing"),
            ("CreateInventoryItem(4, 'gift-box', 0, false)", "nothing"),
            ("CreateInventoryItem(4, 'gift-cake', 0, false)", "nothing"),
            ("GetOwnedItemAmountBySubType(41)", "12"),
            ("ConsumItemBySubType(7, 41, false)", "nothing"), // the finest first
            ("GetOwnedItemAmount('gift-box')", "0"),
            ("GetOwnedItemAmount('gift-fan')", "1"),
            ("GetOwnedItemAmount('gift-cake')", "4"),

            // What has a name of its own isn't lost among others of its kind.
            ("CreateBackpackItem(2, 'gift-cake', 0)", "nothing"),
            ($"SetItemCustomName(GetItemDataFromListByIndex({presents}, 0), '寿糕')", "nothing"),
            ("CreateBackpackItem(3, 'gift-cake', 0)", "nothing"),
            ($"GetItemDataListAmount({presents})", "2"),
            ($"GetItemDataName(GetItemDataFromListByIndex({presents}, 1))", "寿糕"),
            ($"ForItemGroupDoAction({presents}, RemoveBackpackItemData(2, GetFilterItem()))", "nothing"),
            ("CheckBackpackItem('gift-cake', =, 1)", "true"),

            // Nobody carries a forest.
            ("TryCreateBackpackItem(100000, 'wood', 0)", "nothing"),
            ("TryCreateBackpackItem(2, 'wood', 0)", "nothing"),
            ("CheckBackpackItem('wood', =, 2)", "true"),

            ("AddToItemInfoListVariable(true, 'rice', 'seen')", "nothing"),
            ("AddItemInfo('rice', ItemInfoListVariableValue('seen'))", "nothing"),
            ("AddItemInfo('wood', ItemInfoListVariableValue('seen'))", "nothing"),
            ("ItemInfoListVariableValue('seen')", "[rice, wood]"),
            ("GetItemInfoFromListByIndex(ItemInfoListVariableValue('seen'), 2)", ""));
    }

    [Fact]
    public void WhatIsWornChangesHands()
    {
        int one = People.LeaderChrID, other = People.GetPlayerChrIDList().First(id => id != one);
        Calls.Expect(
            ($"UnsetEquipment({other}, Weapon, false)", "nothing"),
            ($"SetEquipment({one}, 'songsheng', 1, false)", "nothing"),
            ($"ChangeEquipmentBetweenTwoCharacters({one}, {other}, Weapon)", "nothing"),
            ($"GetChrEquipment({one}, Weapon)", "-1"),
            ($"GetItemProperty(GetChrEquipment({other}, Weapon), WearerID)", $"{other}"),
            ($"GainEquipmentFromOtherCharacter({one}, {other}, Weapon)", "nothing"),
            ($"GetItemProperty(GetChrEquipment({one}, Weapon), WearerID)", $"{one}"),
            ($"UnsetEquipment({one}, Weapon, true)", "nothing"),
            ("GetOwnedItemAmount('songsheng')", "1"),
            // Nothing said of what becomes of the old one: it is lost.
            ($"SetEquipment({one}, 'songsheng', 1)", "nothing"),
            ($"UnsetEquipment({one}, Weapon)", "nothing"),
            ($"GetChrEquipment({one}, Weapon)", "-1"),
            ("GetOwnedItemAmount('songsheng')", "1"));
    }

    [Fact]
    public void ThingsLieInOthersBags()
    {
        const string carried = "GetItemDataListInEntity('guest')", first = "GetItemDataFromListByIndex(GetItemDataListInBackpackByType(Other), 0)";
        Calls.Expect(
            ("CreateMapEntityWithID(GetPlayerMapRegion(), 'guest', 'disciple')", "nothing"),
            ("PickEntityBackpack('guest')", "nothing"),
            ("RemoveBackpackItem(99, 'gift-cake')", "nothing"),
            ("CreateEntityBackpackItem('guest', 'gift-cake', 0, 25)", "nothing"), // more than a stack
            ("RemoveEntityBackpackItem('guest', 'gift-cake', 21)", "nothing"),
            ("GetEnvObjSpecificItemAmount('guest', 'gift-cake')", "4"),
            ($"MoveItemToPlayerBackpack('guest', 3, GetItemDataFromListByIndex({carried}, 0))", "nothing"),
            ("GetBackpackItemAmount('gift-cake')", "3"),
            ($"MoveItemToEntityBackpack(9, {first}, 'guest')", "nothing"),
            ("GetEnvObjSpecificItemAmount('guest', 'gift-cake')", "4"),
            ("PickEntityBackpack('guest')", "nothing"),
            ($"GetItemDataListAmount({carried})", "0"),
            ("GetBackpackItemAmount('gift-cake')", "4"));
    }
}
