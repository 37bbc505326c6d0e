using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class CorpseTests
{
    /// <summary>A proof for whoever wants one can be taken once, and a story hears of it.</summary>
    [Fact]
    public void AHeadIsTakenOnce()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Map.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !Map.IsMoving);
        var dead = Entities.CreateCorpseEntity((CharacterEntity)Entities.GetEntityData("linjiang-grocer")!);
        var offered = new List<GeneralInteraction>();
        dead.GetGeneralInteractions(offered);
        Assert.Contains(offered, static deed => deed.Type == GeneralInteractionType.Decapitate);

        Map.InteractingEntity = dead;
        for (int i = 0; i < 2; i++)
            Deeds.GeneralInteraction(GeneralInteractionType.Decapitate);
        Assert.Equal(1, Items.GetBackpackItemAmount("head"));
    }
}
