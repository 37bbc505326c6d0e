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

    /// <summary>How far they get in each of their skills at most, unless they are their school's choice.</summary>
    public int Level;

    /// <summary>How many of each kind, their leader first.</summary>
    [Names("CharacterInfoID")]
    public OrderedDictionary<string, int> IntruderMap = [];
}

/// <summary>Who attacks the school, and with whom.</summary>
partial class AllianceModel
{
    /// <summary>From then on robbers leave the school alone, and some come because it is so different.</summary>
    const int Grown = 2;

    /// <summary>Whoever thinks so well of the school puts up with how different it is, and with its friends.</summary>
    const int Friendly = 50;

    /// <summary>Who thinks so little of others can't see anybody at their table.</summary>
    const int Loathed = -20;

    /// <summary>Of whoever has such a name the great schools want to know whether he is better; that is in the fourth year.</summary>
    const int Renowned = 1200;

    /// <summary>
    /// So much more of their life the best of the school would keep at the gate, see <see cref="Rivals"/>. It lies between these, for
    /// whoever attacks has only heard of them.
    /// </summary>
    static readonly (float Least, float Most) usual = (.35f, .7f), challenge = (-.05f, .25f);

    /// <summary>Of those who want to whoever came longest ago; null if there is none, or if the player has his hands full.</summary>
    public Invasion? TryInvade()
    {
        if (!Map.IsAtPeace || Quests.Messages.Count > 0)
            return null;
        var challenger = FindChallenger();
        if ((challenger ?? infos.Values.Where(WantsToInvade).ToLookup(who => GetAllianceData(who.ID).LastRaid)
            .MinBy(static since => since.Key)?.ToList().GetRandomValue()) is not { } enemy)
            return null;
        GetAllianceData(enemy.ID).LastRaid = Time.Today;
        if (challenger is not null)
            GetAllianceData(challenger.ID).LastChallenge = Time.GameDateTime.Years;
        int measure = enemy.IntruderContrastType == IntruderContrastType.Wealth ? OwnSchool.GetAllWealth() : OwnSchool.GetPrestige();
        int row = enemy.IntruderList.FindIndex(row => row.ContrastValue > measure);
        return new()
        {
            AllianceID = enemy.ID, IntruderIdx = row < 0 ? enemy.IntruderList.Count - 1 : row, IsChallenge = challenger is not null,
            CauseID = challenger is null ? TakeCause(enemy) : null,
        };
    }

    /// <summary>Of those that hold today one for which they have never come, or else not for longest.</summary>
    string? TakeCause(AllianceInfo who)
    {
        var former = GetAllianceData(who.ID).FormerCauses;
        if (who.Causes.Where(Holds).ToLookup(former.IndexOf).MinBy(static since => since.Key)?.ToList().GetRandomValue() is not { } cause)
            return null;
        former.Remove(cause);
        former.Add(cause);
        return cause;
    }

    /// <summary>Once a year one of the great schools has a reason of its own, which no present talks away: whoever had it longest ago.</summary>
    AllianceInfo? FindChallenger()
    {
        if (OwnSchool.GetPrestige() < Renowned)
            return null;
        int year = Time.GameDateTime.Years;
        var schools = GetSchools().Where(static school => school.IntruderList.Count > 0 && !HasMadePeace(school))
            .ToLookup(school => GetAllianceData(school.ID).LastChallenge);
        return schools.Contains(year) ? null : schools.MinBy(static since => since.Key)?.ToList().GetRandomValue();
    }

    /// <summary>Out of enmity; or for what the school is, or with whom it keeps company, as long as there is no friendship.</summary>
    public bool WantsToInvade(AllianceInfo who) => who.IntruderList.Count > 0 && !(who.ShunsGrown && IsGrown)
        && (IsEnemy(who) || IsPutOff(who) || FindLoathedFriend(who) is not null);

    /// <summary>So much of what they lack lies in the storehouse that they would leave the school alone for it.</summary>
    public bool CanAppease(AllianceInfo who)
    {
        if (OwnSchool.IsOpposedTo(who) || GetDemand(who.ID) is not var (wanted, amount))
            return false;
        int present = Math.Min(amount, Items.GetInventoryItemAmount(wanted.ID, exceptPoisonedItem: true));
        int then = OwnSchool.GetAllianceRelation(who.ID) + Weigh(who, present).Worth;
        return then >= Friendly || then > GameData.InvadeRelationValue && FindLoathedFriend(who) is null;
    }

    /// <summary>A friend of the school whom they can't stand.</summary>
    public AllianceInfo? FindLoathedFriend(AllianceInfo who) => !MayQuarrel(who) ? null : GetSchools().FirstOrDefault(friend =>
        OwnSchool.GetAllianceRelation(friend.ID) >= Friendly && GetRelation(who.ID, friend.ID) <= Loathed);

    /// <summary>One is kind and the other isn't.</summary>
    static bool IsPutOff(AllianceInfo who) => MayQuarrel(who) && OwnSchool.IsOpposedTo(who);

    static bool MayQuarrel(AllianceInfo who) => IsGrown && OwnSchool.GetAllianceRelation(who.ID) < Friendly && !HasMadePeace(who);

    static bool IsGrown => OwnSchool.GetSchoolLevel() >= Grown;

    static bool HasMadePeace(AllianceInfo who) => who.PeaceTriggerID is { } peace && Holds(peace);

    static bool Holds(string triggerID)
    {
        using var context = Contexts.Lend();
        return Triggers.CheckCondition(triggerID, showFailedMsg: false, context);
    }

    /// <summary>It can ask the school for something, or bring it good wishes, also if it doesn't like its friends.</summary>
    public bool WishesWell(AllianceInfo who) => GetRelationInfo(OwnSchool.GetAllianceRelation(who.ID)).Level >= 0 && !IsPutOff(who);

    public bool IsEnemy(AllianceInfo who) => OwnSchool.GetAllianceRelation(who.ID) <= GameData.InvadeRelationValue;

    /// <summary>
    /// They stand before the gate, their leader first, and no more of them than those who can meet them. For whom the best would be too
    /// much, lesser ones are enough.
    /// </summary>
    public void Muster(Invasion coming) => Muster(coming, SchoolModel.GetBestDefenders(byName: true));

    public void Muster(Invasion coming, List<int> defenders)
    {
        var forces = coming.Alliance!.IntruderList;
        var (least, most) = coming.IsChallenge ? challenge : usual;
        int count = defenders.Count == 0 ? Battles.GameData.TeamMemberMaxCount : defenders.Count;
        float lead = GameRandom.Range(least, most);
        for (coming.IntruderIdx = Math.Min(coming.IntruderIdx, forces.Count - 1); ; coming.IntruderIdx--)
        {
            var force = forces[coming.IntruderIdx];
            foreach (string template in force.IntruderMap.SelectMany(static kind => Enumerable.Repeat(kind.Key, kind.Value)).Take(count))
                if (People.GenerateCharacter(template) is { } intruder)
                    coming.Intruders.Add(intruder.ID);
            if (Rivals.Train(coming.Intruders, defenders, lead, coming.IsChallenge ? MartialSkillData.MaxLevel : force.Level) || coming.IntruderIdx == 0)
                return;
            foreach (int id in coming.Intruders)
                People.RemoveChr(id, isDead: false);
            coming.Intruders.Clear();
        }
    }
}
