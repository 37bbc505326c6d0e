using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class GiftTests
{
    /// <summary>What is taken changes hands to the last piece, what isn't stays in the bags, and what is liked counts more.</summary>
    [Fact]
    public void AGiftIsTakenForWhatItIs()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var who = (CharacterEntity)MapEntityModel.Instance.GetEntityData("linjiang-grocer")!;
        var (self, items) = (who.Character!, ItemModel.Instance);
        self.Characteristics.Clear();
        var trait = CharacterModel.Instance.Characteristics.First(one => one.Value.FavorItemType > 0 && Gift(one.Value.FavorItemType) is not null);
        string liked = Gift(trait.Value.FavorItemType)!.ID;

        int plain = Give(liked, 3, taken: 3);
        self.Characteristics.Add(trait.Key);
        Assert.InRange(Give(liked, 3, taken: 3), plain * 2 - 1, plain * 2 + 1);
        self.ChrClass = CharacterClass.Bonze;
        Assert.Equal(0, Give(items.ItemInfoMap.Values.First(kind => kind.SubType == 20).ID, 3, taken: 0));

        items.Money = 500;
        int had = who.GetMoney();
        who.OnGivenItem(null, 200);
        Assert.Equal((300, had + 200), (items.Money, who.GetMoney()));

        ItemInfo? Gift(int kind) => items.ItemInfoMap.Values.FirstOrDefault(info => info.SubType == kind && info.MaxStack > 3 && !info.CheckAttributes(ItemInfoAttributes.Useable) && info.GetProperty(ItemProperty.Value) is > 5 and < 100);

        int Give(string thing, int amount, int taken)
        {
            var opinion = SocialContactModel.Instance.GetSocialData(self.ID).GetOrAddRelation(CharacterModel.Instance.LeaderChrID);
            opinion.Impression = 0;
            items.CreateItemInBackpack(thing, 5, 0, false);
            var list = items.GetBackpackList(items.ItemInfoMap[thing].Type);
            int before = Owned(self.Backpack), bags = items.GetBackpackItemAmount(thing);
            who.OnGivenItem(items.GetItemDataByID(list.First(id => items.GetItemDataByID(id)!.InfoID == thing)), amount);
            Assert.Equal((before + taken, bags - taken), (Owned(self.Backpack), items.GetBackpackItemAmount(thing)));
            return opinion.Impression;

            int Owned(List<int> ids) => ids.Select(items.GetItemDataByID).Where(item => item?.InfoID == thing).Sum(item => item!.Amount);
        }
    }

    /// <summary>Who knows more of poisons than it took to mix one smells it, and turns on the giver if he isn't of the peaceful kind.</summary>
    [Theory]
    [InlineData("idle-scholar", 50, true, false)]
    [InlineData("idle-scholar", 150, false, true)]
    [InlineData("linjiang-grocer", 150, false, false)]
    public void APoisonedGiftIsSmelled(string kind, int knowledge, bool isTaken, bool endsInAFight)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var (items, leader, made) = (ItemModel.Instance, CharacterModel.Instance.LeaderChrID, new List<MapEntityData>());
        MapModel.Instance.DispatchedChrIDList.Add(leader);
        MapEntityModel.Instance.CreateEntityData(kind, 1, made);
        var who = (CharacterEntity)made[0];
        MapModel.Instance.MoveEntity(MapModel.Instance.CurMapID, MapModel.Instance.CurRegionID, who);
        who.Character!.LearnKnowledgeSkill("poison").Lvl = knowledge;
        items.CreateItemInBackpack("mushroom", 1, 0, false);
        var gift = items.GetItemDataByID(items.GetBackpackList(items.ItemInfoMap["mushroom"].Type)[0])!;
        gift.ContainPoison = new() { SkillLevel = 100, EmpoisonChrID = leader };

        who.OnGivenItem(gift, 1);

        Assert.Equal((isTaken, endsInAFight), (who.Character.Backpack.Contains(gift.ID), MapModel.Instance.Battle is not null));
    }
}
