namespace Songfeng.Game.Society;

/// <summary>How people find each other.</summary>
public sealed partial class SocialContactModel
{
    const int LoversPain = 10_000, MatesPain = 25_000, HappyMinutes = DayMinutes;

    /// <summary>One has opened his heart to the other, who feels the same. Whoever loved one of them before thinks less of him.</summary>
    public void OnChaseSuccess(int selfID, int targetID)
    {
        if (selfID == targetID || CharacterModel.Instance.GetChrByID(selfID) is not { IsHuman: true, Age: >= Character.AdultAge } self
            || CharacterModel.Instance.GetChrByID(targetID) is not { IsHuman: true, Age: >= Character.AdultAge } target)
            return;
        Disappoint(selfID, targetID);
        Disappoint(targetID, selfID);
        var (own, other) = (GetSocialData(selfID), GetSocialData(targetID));
        own.GetOrAddRelation(targetID).Hatred = other.GetOrAddRelation(selfID).Hatred = 0;
        own.SetImpression(targetID, Math.Max(own.GetImpression(targetID), GameData.ChaseAgreeImpressionMin));
        SetRelation(selfID, targetID, target.Gender == GenderType.Male ? "b" : "g", false, false);
        self.AddStaticModifier("ChaseSuccess", HappyMinutes, 1);
        AddRecord(selfID, Memories.FoundLove, target.Name);
        AddRecord(targetID, Memories.ReturnedLove, self.Name);
    }

    void Disappoint(int chrID, int newLoverID)
    {
        var data = GetSocialData(chrID);
        foreach (int lover in data.LoverList)
            if (lover != newLoverID)
                ChangeImpression(lover, chrID, -LoversPain);
        if (data.MateID > 0 && data.MateID != newLoverID)
            ChangeImpression(data.MateID, chrID, -MatesPain);
    }
}
