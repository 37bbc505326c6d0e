using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

/// <summary>What a marriage and a grudge are worth in a fight.</summary>
public sealed class TiesTests
{
    [Theory]
    [InlineData(59, 0, 0, "MarrySad", 2)]
    [InlineData(0, 40_000, 70_000, "MarryHappy", 1)]
    [InlineData(0, 60_000, 70_000, "MarryHappy", 2)]
    public void CouplesFightAsTheyLive(int hatred, int mine, int others, string feeling, int stacks)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var people = Enumerable.Range(0, 3).Select(_ => CharacterModel.Instance.GenerateCharacter("disciple")!).ToArray();
        var (one, other, stranger) = (people[0], people[1], people[2]);
        var contacts = SocialContactModel.Instance;
        (contacts.GetSocialData(one.ID).MateID, contacts.GetSocialData(other.ID).MateID) = (other.ID, one.ID);
        var relation = contacts.GetSocialData(one.ID).GetOrAddRelation(other.ID);
        (relation.Hatred, relation.Impression) = (hatred, mine);
        contacts.GetSocialData(other.ID).SetImpression(one.ID, others);

        string state = ModifierModel.Instance.GetStaticModifierID(feeling)!;
        for (int fight = 0; fight < 2; fight++) // the second begins as the first did
        {
            BattleManager.Instance.EnterBattle(new(BattleType.Compete, "", [one.ID, other.ID], [stranger.ID]));
            Assert.Equal(stacks, ModifierModel.Instance.GetModifier(one.ModifierIDMap[state][0])!.Stack);
            BattleManager.Instance.Over(BattleResult.PlayerWin);
            BattleManager.Instance.Exit();
            Assert.False(one.HaveModifier(state));
        }
        BattleManager.Instance.EnterBattle(new(BattleType.Compete, "", [one.ID], [stranger.ID]));
        Assert.False(one.HaveModifier(state));
        BattleManager.Instance.ForceToExit();
    }
}
