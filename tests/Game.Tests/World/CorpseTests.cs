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
        MapModel.Instance.MoveTo("linjiang", "market");
        TestGame.RunUntil(static () => !MapModel.Instance.IsMoving);
        var dead = MapEntityModel.Instance.CreateCorpseEntity((CharacterEntity)MapEntityModel.Instance.GetEntityData("linjiang-grocer")!);
        var offered = new List<GeneralInteraction>();
        dead.GetGeneralInteractions(offered);
        Assert.Contains(offered, static deed => deed.Type == GeneralInteractionType.Decapitate);

        MapModel.Instance.InteractingEntity = dead;
        for (int i = 0; i < 2; i++)
            MapInteractionModel.Instance.GeneralInteraction(GeneralInteractionType.Decapitate);
        Assert.Equal(1, ItemModel.Instance.GetBackpackItemAmount("head"));
    }
}
