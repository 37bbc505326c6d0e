using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class PeaceTests
{
    const int ForFriendship = 0, ForTheSchool = 1;

    /// <summary>
    /// Somebody forgives one of the party for the leader's sake, who is less dear to him then, or for that of a school that everybody
    /// knows, which is less famous then.
    /// </summary>
    [Theory]
    [InlineData(ForFriendship, 80_000, 0, true)]
    [InlineData(ForFriendship, 60_000, 0, false)]
    [InlineData(ForTheSchool, 0, 2000, true)]
    [InlineData(ForTheSchool, 0, 1999, false)]
    public void AGoodWordMakesPeace(int plea, int liking, int prestige, bool isPeace)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        GlobalManager.Panels = new Chooser();
        int leader = People.LeaderChrID, hated = People.GetPlayerChrIDList().First(id => id != leader);
        Map.MoveTo("linjiang", "inn");
        TestGame.RunUntil(static () => !Map.IsMoving);
        Map.DispatchedChrIDList.Add(hated);
        var hater = Thinkers.Settle("town-0").AIEntity;
        var heart = Ties.GetSocialData(hater.TargetID);
        heart.SetImpression(leader, liking);
        Ties.ChangeHatred(hater.TargetID, hated, 20);
        OwnSchool.ChangePrestige(prestige - OwnSchool.GetPrestige(), showMsg: false);

        Map.InteractingEntity = hater;
        Interactions.GeneralInteraction(GeneralInteractionType.MediateHatred);
        Quests.Dialogs.Dequeue().ContentMap.GetValueOrDefault(plea)?.Action?.Invoke();

        Assert.Equal(isPeace ? 0 : 20, heart.GetHatred(hated));
        Assert.Equal((isPeace && plea == ForFriendship, isPeace && plea == ForTheSchool),
            (heart.GetImpression(leader) < liking, OwnSchool.GetPrestige() < prestige));
    }

    /// <summary>Takes the first who can be chosen.</summary>
    sealed class Chooser : NobodyAnswers
    {
        protected override bool Open(PanelKeyBase panel, object? what)
        {
            if (what is SelectCharacterArgs question)
                question.Callback([question.ChrIDList!.First()]);
            return base.Open(panel, what);
        }
    }
}
