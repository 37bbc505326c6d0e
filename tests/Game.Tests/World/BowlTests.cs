/*
 * Checks who drinks a poisoned bowl that the leader hands over, and what the attempt costs. The
 * test puts a scholar beside the leader, sets both skills and the scholar's liking, and tries to
 * poison him twice. Whoever drinks carries the poison, and whoever doesn't becomes an enemy in
 * battle. In both cases one dose, the leader's strength and his good conscience are gone.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class BowlTests
{
    /// <summary>
    /// Serves as the leader's skill and as the poison's, together 200: a drinker who knows 199 is
    /// taken in, one who knows 200 isn't. With no knowledge, a liking of 20,400 is just enough and
    /// 20,000 isn't.
    /// </summary>
    const int Skill = 100;

    /// <summary>Together the poison and who hands it over must be better than the drinker knows, and than he doubts the leader.</summary>
    [Theory]
    [InlineData(100_000, 199, true)]
    [InlineData(100_000, 200, false)]
    [InlineData(20_400, 0, true)]
    [InlineData(20_000, 0, false)]
    public void WhoTrustsTheLeaderDrinks(int liking, int knowledge, bool drinks)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !Map.IsMoving);
        GlobalManager.Panels = new Patient();
        var leader = People.GetLeader()!;
        leader.ChangeKnowledgeSkillLevel("poison", Skill, ValueAlterMode.Set);
        leader.Nature = ChrNature.Honest;
        // Enough for one attempt: the first call brings it to 0, so the second must leave the
        // other of the two doses alone.
        leader.SetStatRawValue(CharacterPropertyType.Stamina, 5000);
        var made = new List<MapEntityData>();
        Entities.CreateEntityData("idle-scholar", 1, made);
        Map.MoveEntity("linjiang", "market", made[0]);
        var drinker = (CharacterEntity)made[0];
        drinker.Character!.ChangeKnowledgeSkillLevel("poison", knowledge, ValueAlterMode.Set);
        Ties.ChangeImpression(drinker.TargetID, leader.ID, liking);
        Items.CreateItemInBackpack("poison-0", 2, 0, showMsg: false);
        // Takes the last medicine in the backpack, which is the one just added, and gives it a
        // known strength.
        var poison = Items.GetItemDataByID(Items.GetBackpackList(ItemType.Medicine)[^1])!;
        poison.ContainPoison = new() { SkillLevel = Skill, Effects = [new("doze", 1)] };

        Interactions.Empoison(drinker, leader, poison);
        Interactions.Empoison(drinker, leader, poison); // too tired for another one

        // Exactly one of the two may come true. Comparing with true turns a missing battle into
        // false.
        Assert.Equal((drinks, !drinks), (drinker.Character.PoisonList.Count > 0, Map.Battle?.Enemies.Contains(drinker.ID) == true));
        Assert.Equal((0, 1), (leader.GetCurrentValue(CharacterPropertyType.Stamina), poison.Amount));
        Assert.True(leader.HaveModifier("guilty-poison"));
    }
}
