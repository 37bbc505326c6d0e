namespace Songfeng.Game.Society;

partial class AllianceModel
{
    /// <summary>The party has struck one of its people. At its own gate it counts twice.</summary>
    public void OnMemberHitByPlayer(string allianceID, int generation) =>
        Resent(allianceID, generation, GameData.HitConstant, Map.CurMapID == GetAllianceInfo(allianceID)?.FamilyMapID ? 2 : 1, crimes: 1);

    public void OnMemberKilledByPlayer(string allianceID, int generation) => Resent(allianceID, generation, GameData.KillConstant, 1, crimes: 5);

    /// <summary>
    /// The first time is enough to make an enemy of a school; after that it counts by how high the victim stood. Who
    /// has no school has the law.
    /// </summary>
    void Resent(string allianceID, int generation, int offence, int times, int crimes)
    {
        if (GetAllianceInfo(allianceID) is not { } victims)
            return;
        if (!victims.IsFamily)
        {
            Crimes.AddCriminalValue(victims.GainCriminalValue * crimes, [.. Map.DispatchedChrIDList]);
            return;
        }
        if (OwnSchool.GetAllianceRelation(allianceID) > GameData.InvadeRelationValue)
            OwnSchool.ChangeAllianceRelationValue(allianceID, GameData.InvadeRelationValue, ValueAlterMode.Set, showMsg: true);
        else
            OwnSchool.ChangeAllianceRelationValue(allianceID, offence * (generation + 1) / GameData.MaxGenerationCount * times,
                ValueAlterMode.Decrease, showMsg: true);
    }
}
