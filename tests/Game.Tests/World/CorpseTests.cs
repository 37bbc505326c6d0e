/*
 * Checks what can be done with a dead body: taking its head and closing its eyes, each of which
 * ends the offer for good. FindDead prepares every test by bringing the party to the market,
 * making a corpse of the grocer and marking it as the one being dealt with. The tests then act
 * through Interactions and compare what the corpse offers, or what the backpack holds, before and
 * after.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class CorpseTests
{
    /// <summary>A proof for whoever wants one can be taken once, and a story hears of it.</summary>
    [Fact]
    public void AHeadIsTakenOnce()
    {
        using var game = new WholeGame();
        var dead = FindDead();
        var offered = new List<GeneralInteraction>();
        dead.GetGeneralInteractions(offered);
        Assert.Contains(offered, static deed => deed.Type == GeneralInteractionType.Decapitate);

        // Null means that nothing speaks against the deed. After it the same call has to give a
        // reason.
        Assert.Null(MapInteractionModel.WhyNot(GeneralInteractionType.Decapitate, dead));
        // The second try must change nothing, so one head is expected after two deeds.
        for (int i = 0; i < 2; i++)
            Interactions.GeneralInteraction(GeneralInteractionType.Decapitate);
        Assert.Equal(1, Items.GetBackpackItemAmount("head"));
        Assert.Equal(Texts.GetText("Corpse.NoHead"), MapInteractionModel.WhyNot(GeneralInteractionType.Decapitate, dead));
    }

    /// <summary>Once, and not where there are none any more.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheEyesOfTheDeadCanBeClosed(bool hasHead)
    {
        using var game = new WholeGame();
        var dead = FindDead();
        var offered = new List<string>();
        dead.GetSpecialInteractions(offered);
        Assert.Contains("close-eyes", offered);
        // Both ways must end the offer: the eyes are closed already, or the head that had them is
        // gone.
        if (hasHead)
            Interactions.DoSpecialInteraction(Interactions.GetSpecialInteraction("close-eyes")!, dead);
        else
            Interactions.GeneralInteraction(GeneralInteractionType.Decapitate);
        // The corpse adds to the list it is given, so the old offer has to go first or it would
        // still be found.
        offered.Clear();
        dead.GetSpecialInteractions(offered);
        Assert.DoesNotContain("close-eyes", offered);
    }

    /// <summary>Only a fresh head is known to everybody, and bones have none to take.</summary>
    [Theory]
    [InlineData(0, true, 1)]
    [InlineData(1, false, 1)]
    [InlineData(2, false, 0)]
    public void AHeadDoesNotKeep(int decay, bool isKnown, int heads)
    {
        using var game = new WholeGame();
        var dead = FindDead();
        // Decay must be set before the head is taken, as the name is looked for on the head and
        // not on the corpse.
        dead.Corpse!.Decaying = decay;
        Interactions.GeneralInteraction(GeneralInteractionType.Decapitate);
        var taken = Items.GetThings(inBackpack: true);
        taken.RemoveAll(static thing => thing.InfoID != "head");
        // At decay 0 the head bears a name, at 1 it has none, and at 2 the list is empty, so
        // Exists is false as well.
        Assert.Equal((isKnown, heads), (taken.Exists(static head => head.SelfMadeData!.PartOfChrName is { Length: > 0 }), taken.Count));
    }

    /// <summary>
    /// Callers need the return value as well as the side effect: GeneralInteraction is told no
    /// target and works on Map.InteractingEntity, which is set here.
    /// </summary>
    static CorpseEntity FindDead()
    {
        WholeGame.Found();
        Map.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !Map.IsMoving);
        var dead = Entities.CreateCorpseEntity((CharacterEntity)Entities.GetEntityData("linjiang-grocer")!);
        Map.InteractingEntity = dead;
        return dead;
    }
}
