using Songfeng.Game.School;

namespace Songfeng.Game.Society;

partial class AllianceModel
{
    /// <summary>The party has struck one of its people. The first time is enough to make an enemy of a school; at its own gate it counts twice.</summary>
    public void OnMemberHitByPlayer(string allianceID, int generation)
    {
        if (GetAllianceInfo(allianceID) is not { IsFamily: true } school)
            return;
        if (SchoolModel.Instance.GetAllianceRelation(allianceID) is >= 0)
            SchoolModel.Instance.ChangeAllianceRelationValue(allianceID, GameData.InvadeRelationValue, ValueAlterMode.Set, showMsg: true);
        else
            SchoolModel.Instance.ChangeAllianceRelationValue(allianceID,
                GameData.HitConstant * (generation + 1) / GameData.MaxGenerationCount * (MapModel.Instance.CurMapID == school.FamilyMapID ? 2 : 1), ValueAlterMode.Decrease, showMsg: true);
    }
}
