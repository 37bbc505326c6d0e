using Songfeng.Game.Script;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class WitnessTests
{
    /// <summary>Guards help a townsman, bystanders think less of the leader, and a school never forgives the first blow.</summary>
    [Theory]
    [InlineData("linjiang-grocer", 2, null)]
    [InlineData("zhifei-2", 1, -50)]
    public void WhoSeesAnAttackTakesSides(string struck, int against, int? relation)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var map = MapModel.Instance;
        map.MoveTo("yangtangpu", "woods");
        TestGame.RunUntil(() => !map.IsMoving);
        SchoolModel.Instance.ChangeAllianceRelationValue("zhifei", 5, ValueAlterMode.Set, showMsg: false);
        var victim = Bring(struck);
        Bring("linjiang-guard");
        var stranger = Bring("idle-scholar");
        GlobalManager.Panels = new AlwaysYes();

        map.InteractingEntity = victim;
        MapInteractionModel.Instance.GeneralInteraction(GeneralInteractionType.Hit);

        Assert.Equal(against, map.Battle!.Enemies.Count);
        Assert.True(SocialContactModel.Instance.FindSocialData(stranger.TargetID)!.GetImpression(CharacterModel.Instance.LeaderChrID) < 0);
        Assert.Equal(relation ?? 5, SchoolModel.Instance.GetAllianceRelation("zhifei"));

        CharacterEntity Bring(string kind)
        {
            var made = new List<MapEntityData>();
            MapEntityModel.Instance.CreateEntityData(kind, 1, made);
            map.MoveEntity(map.CurMapID, map.CurRegionID, made[0]);
            return (CharacterEntity)made[0];
        }
    }

    sealed class AlwaysYes : PanelHost
    {
        public override void Ask(string content, bool canRefuse, Action<bool> answer) => answer(true);
    }
}
