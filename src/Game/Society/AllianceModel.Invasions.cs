namespace Songfeng.Game.Society;

/// <summary>What of the school is measured before it is attacked.</summary>
public enum IntruderContrastType
{
    Wealth = 0,
    Prestige = 1,
}

/// <summary>Who comes to a school below a measure, and what it is known for if it beats them.</summary>
public sealed class IntruderInfo
{
    public int BonusPrestige, ContrastValue;

    /// <summary>The first is their leader.</summary>
    [Names("CharacterInfoID")]
    public OrderedDictionary<string, IntruderData> IntruderDataMap = [];
}

/// <param name="Level">Of each of their skills.</param>
public sealed record IntruderData(int Count, int Level);

/// <summary>Who attacks the school, and with whom.</summary>
partial class AllianceModel
{
    /// <summary>From then on robbers leave the school alone, and some come because it is so different.</summary>
    const int Grown = 2;

    /// <summary>Whoever thinks so well of the school puts up with how different it is.</summary>
    const int Friendly = 50;

    /// <summary>One of those who want to; null if there is none, or if the player has his hands full.</summary>
    public Invasion? TryInvade()
    {
        if (!Map.IsAtPeace
            || Quests.Messages.Count > 0
            || infos.Values.Where(WantsToInvade).ToList().GetRandomValue() is not { } enemy)
            return null;
        int measure = enemy.IntruderContrastType == IntruderContrastType.Wealth ? OwnSchool.GetAllWealth() : OwnSchool.GetPrestige();
        int row = enemy.IntruderList.FindIndex(row => row.ContrastValue > measure);
        return new() { AllianceID = enemy.ID, IntruderIdx = row < 0 ? enemy.IntruderList.Count - 1 : row };
    }

    /// <summary>Out of enmity; or for being good or evil where the school isn't, as long as there is no friendship.</summary>
    public bool WantsToInvade(AllianceInfo who)
    {
        bool isGrown = OwnSchool.GetSchoolLevel() >= Grown;
        return who.IntruderList.Count > 0 && (who.IsFamily || !isGrown)
            && (IsEnemy(who) || OwnSchool.GetAllianceRelation(who.ID) < Friendly && isGrown && OwnSchool.IsOpposedTo(who) && !HasMadePeace(who));
    }

    static bool HasMadePeace(AllianceInfo who)
    {
        if (who.PeaceTriggerID is null)
            return false;
        using var context = Contexts.Lend();
        return Triggers.CheckCondition(who.PeaceTriggerID, showFailedMsg: false, context);
    }

    /// <summary>It can ask the school for something, or bring it good wishes.</summary>
    public bool WishesWell(AllianceInfo who) => GetRelationInfo(OwnSchool.GetAllianceRelation(who.ID)).Level >= 0 && !WantsToInvade(who);

    public bool IsEnemy(AllianceInfo who) => OwnSchool.GetAllianceRelation(who.ID) <= GameData.InvadeRelationValue;

    /// <summary>They stand before the gate, their leader first.</summary>
    public List<int> Invade(AllianceInfo enemy, int row)
    {
        var intruders = new List<int>();
        foreach (var (template, data) in enemy.IntruderList[Math.Min(row, enemy.IntruderList.Count - 1)].IntruderDataMap)
            for (int i = 0; i < data.Count; i++)
                if (People.GenerateCharacter(template) is { } intruder)
                {
                    intruder.TrainAll(data.Level);
                    intruders.Add(intruder.ID);
                }
        return intruders;
    }
}
