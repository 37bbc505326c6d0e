namespace Songfeng.Game.School;

/// <summary>How the other schools think of this one.</summary>
public sealed partial class SchoolModel
{
    /// <summary>Neither friend nor foe as long as they have had nothing to do with each other.</summary>
    public int GetAllianceRelation(string allianceID) => UserData.RelationMap.GetValueOrDefault(allianceID);

    public void ChangeAllianceRelationValue(string allianceID, int value, ValueAlterMode mode, bool showMsg)
    {
        if (Alliances.GetAllianceInfo(allianceID) is not { } alliance)
            return;
        var tables = Alliances.GameData;
        int before = GetAllianceRelation(allianceID);
        int now = Math.Clamp(mode.Apply(before, value), tables.FriendlinessInterval[0], tables.FriendlinessInterval[1]);
        UserData.RelationMap[allianceID] = now;
        if (alliance.IsFamily && now <= tables.InvadeRelationValue)
            Guides.GuideLater(GuideType.FamilyBecomeEnemy);
        // At the bounds nothing changes any more.
        if (!showMsg || now == before && mode != ValueAlterMode.Set)
            return;
        var level = Alliances.GetRelationInfo(now);
        bool isOther = level != Alliances.GetRelationInfo(before);
        if (mode != ValueAlterMode.Set || isOther)
            RecordModel.Gain($"Relation.{(mode == ValueAlterMode.Set ? "" : mode == ValueAlterMode.Increase ? "Better" : "Worse")}{(isOther ? "Now" : "")}",
                alliance.GetName(), Math.Abs(now - before), level.GetName());
    }

    /// <summary>One is kind and the other isn't.</summary>
    public bool IsOpposedTo(AllianceInfo school) => school.Moral * Moral < 0;

    /// <summary>Between those good will wears off.</summary>
    void ReduceRelations()
    {
        foreach (string id in UserData.RelationMap.Keys.ToArray())
            if (UserData.RelationMap[id] > 0 && Alliances.GetAllianceInfo(id) is { IsFamily: true } school && IsOpposedTo(school))
                UserData.RelationMap[id] = Math.Max(0, UserData.RelationMap[id] - GameData.RelationReduceValue);
    }
}
