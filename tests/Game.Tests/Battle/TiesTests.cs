/*
 * Starts battles in a whole game and counts the stacks of the states that `EnterBattle` gives a
 * fighter for his social ties. The ties are written into `Ties` before the fight, and the state is
 * read through the character's `ModifierIDMap`. In the test of couples it must also be gone once
 * the fight is over.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Battle;

/// <summary>What a marriage and a grudge are worth in a fight.</summary>
public sealed class TiesTests
{
    /// <summary>
    /// With the mate's impression at 70,000, raising his own from 40,000 to 60,000 turns one stack
    /// into two, so the mate's warmth alone doesn't earn the second.
    /// </summary>
    [Theory]
    [InlineData(59, 0, 0, "MarrySad", 2)]
    [InlineData(0, 40_000, 70_000, "MarryHappy", 1)]
    [InlineData(0, 60_000, 70_000, "MarryHappy", 2)]
    public void CouplesFightAsTheyLive(int hatred, int mine, int others, string feeling, int stacks)
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var people = Enumerable.Range(0, 3).Select(_ => People.GenerateCharacter("disciple")!).ToArray();
        var one = people[0];
        var other = people[1];
        var stranger = people[2];
        Ties.GetSocialData(one.ID).MateID = other.ID;
        Ties.GetSocialData(other.ID).MateID = one.ID;
        var relation = Ties.GetSocialData(one.ID).GetOrAddRelation(other.ID);
        relation.Hatred = hatred;
        relation.Impression = mine;
        Ties.GetSocialData(other.ID).SetImpression(one.ID, others);

        string state = Modifiers.GetStaticModifierID(feeling)!;
        for (int fight = 0; fight < 2; fight++) // the second begins as the first did
        {
            Fight.EnterBattle(new(BattleType.Compete, "", [one.ID, other.ID], [stranger.ID]));
            Assert.Equal(stacks, Modifiers.GetModifier(one.ModifierIDMap[state][0])!.Stack);
            Fight.Over(BattleResult.PlayerWin);
            Fight.Exit();
            Assert.False(one.HaveModifier(state));
        }
        // The mate stays out this time: being married isn't enough, both have to be in the fight.
        Fight.EnterBattle(new(BattleType.Compete, "", [one.ID], [stranger.ID]));
        Assert.False(one.HaveModifier(state));
        Fight.ForceToExit();
    }

    [Fact]
    public void NobodyGivesHisAllForALeaderWhomHeHates()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var member = People.Members.First(static member => !member.IsLeader);
        // Just the member's side of the tie is set; the leader needn't hate him back.
        Ties.GetSocialData(member.ID).GetOrAddRelation(People.LeaderChrID).Hatred = 59;
        Fight.EnterBattle(new(BattleType.Compete, "", [member.ID], [People.GenerateCharacter("disciple")!.ID]));
        Assert.Equal(2, Modifiers.GetModifier(member.ModifierIDMap[Modifiers.GetStaticModifierID(IDs.Hatred)!][0])!.Stack);
        Fight.ForceToExit();
    }
}
