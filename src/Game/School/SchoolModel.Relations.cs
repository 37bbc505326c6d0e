namespace Songfeng.Game.School;

/// <summary>How the other schools think of this one.</summary>
public sealed partial class SchoolModel
{
    /// <summary>Neither friend nor foe as long as they have had nothing to do with each other.</summary>
    public int GetAllianceRelation(string allianceID) => UserData.RelationMap.GetValueOrDefault(allianceID);

    public void ChangeAllianceRelationValue(string allianceID, int value, ValueAlterMode mode, bool showMsg)
    {
        if (Factions.GetAllianceInfo(allianceID) is not { } alliance)
            return;
        var tables = Factions.GameData;
        int before = GetAllianceRelation(allianceID);
        int now = Math.Clamp(mode.Apply(before, value), tables.FriendlinessInterval[0], tables.FriendlinessInterval[1]);
        UserData.RelationMap[allianceID] = now;
        if (alliance.IsFamily && now <= tables.InvadeRelationValue)
            Hints.GuideLater(GuideType.FamilyBecomeEnemy);
        if (!showMsg)
            return;
        if (mode != ValueAlterMode.Set)
            Tell(mode == ValueAlterMode.Increase ? "Relation.Better" : "Relation.Worse", value);
        if (Factions.GetRelationInfo(now) is var level && level != Factions.GetRelationInfo(before))
            Tell("Relation.Changed", level.GetName());

        void Tell(string textID, object what) => Chronicle.AddRecord(RecordType.School,
            Texts.ReplaceParam(Texts.FormatTextID(textID, what), "Alliance", alliance.GetName()));
    }

    /// <summary>One is kind and the other isn't.</summary>
    public bool IsOpposedTo(AllianceInfo school) => school.Moral * Moral < 0;

    /// <summary>Between those good will wears off.</summary>
    void ReduceRelations()
    {
        foreach (string id in UserData.RelationMap.Keys.ToArray())
            if (UserData.RelationMap[id] > 0 && Factions.GetAllianceInfo(id) is { IsFamily: true } school && IsOpposedTo(school))
                UserData.RelationMap[id] = Math.Max(0, UserData.RelationMap[id] - GameData.RelationReduceValue);
    }
}
