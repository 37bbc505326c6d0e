using Songfeng.Game.Script;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

public sealed class WitnessTests
{
    /// <summary>Guards help a townsman, bystanders think less of the leader, and a school never forgives the first blow.</summary>
    [Theory]
    [InlineData("linjiang-grocer", true, 5)]
    [InlineData("zhifei-2", false, -50)]
    public void WhoSeesAnAttackTakesSides(string struck, bool isGuarded, int relation)
    {
        using var game = new WholeGame();
        WholeGame.Found();
        var map = MapModel.Instance;
        map.MoveTo("linjiang", "citygate-north");
        TestGame.RunUntil(() => !map.IsMoving);
        SchoolModel.Instance.ChangeAllianceRelationValue("zhifei", 5, ValueAlterMode.Set, showMsg: false);
        var victim = Bring(struck);
        var (guard, stranger, leader) = (Bring("linjiang-guard"), Bring("idle-scholar"), CharacterModel.Instance.LeaderChrID);
        SocialContactModel.Instance.ChangeImpression(stranger.TargetID, leader, 5000);
        GlobalManager.Panels = new AlwaysYes();

        map.InteractingEntity = victim;
        MapInteractionModel.Instance.GeneralInteraction(GeneralInteractionType.Hit);

        Assert.Equal(isGuarded, map.Battle!.Enemies.Contains(guard.ID));
        Assert.Equal(3000, SocialContactModel.Instance.GetSocialData(stranger.TargetID).GetImpression(leader));
        Assert.Equal(relation, SchoolModel.Instance.GetAllianceRelation("zhifei"));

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
