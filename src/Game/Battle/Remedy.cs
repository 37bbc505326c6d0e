namespace Songfeng.Game.Battle;

/// <summary>
/// What would help most against people who are better: something that lies ready to be worn, a season of practice, a book, or one more to
/// come along. Each is tried on doubles, and the one that brings both sides closest together is told.
/// </summary>
public sealed class Remedy
{
    /// <summary>Two double hours a day.</summary>
    const int MinutesOfPractice = 240 * TimeModel.DaysPerSeason;

    /// <summary>What helps less than this isn't worth a word.</summary>
    const float Least = 1.02f;

    /// <summary>Neither side is better.</summary>
    const float Even = 1;

    readonly int[] ours, theirs;
    readonly Character best;

    /// <summary>They have come for the name of the school, and practise as much as it does: a season changes nothing.</summary>
    readonly bool arePrepared;

    /// <summary>
    /// Those who could come along another time; to the gate only who is at home now, and not the leader, with whom everything would be at stake.
    /// </summary>
    readonly IEnumerable<Character> company;
    float lead;
    string? words;

    Remedy(BattleData fight, Character best)
    {
        this.best = best;
        (ours, theirs) = (Living(fight.Players), Living(fight.Enemies));
        arePrepared = fight.Type == BattleType.Kill
            && Array.Exists(theirs, static id => Entities.GetEntityByChrID(id)?.Info?.HaveProperty(EntityProperty.Rival) == true);
        company = fight.Type == BattleType.Invade
            ? People.GetDispatchableChrList(leaderForbid: true).Select(static id => People.GetChrByID(id)!)
            : People.Members;

        static int[] Living(IEnumerable<int> side) => [.. side.Where(static id => People.GetChrByID(id) is not null)];
    }

    /// <summary>For the best of the school who are in it, for one line; null if nothing would change it.</summary>
    public static string? Tell(BattleData fight)
    {
        if (fight.Players.Select(People.GetChrByID).OfType<Character>().Where(static one => one.IsJoinedSchool).MaxBy(static one => one.Rank) is not { } best)
            return null;
        var remedy = new Remedy(fight, best);
        Character.Aside(remedy.Find);
        // Nobody trains for a season because he was promised a victory that is still far.
        return remedy.words is { } words ? Texts.FormatTextID(remedy.lead >= Even ? "Remedy.Wins" : "Remedy.Closer", words) : null;
    }

    void Find()
    {
        List<Character> all = [.. ours.Concat(theirs).Select(static id => People.GetChrByID(id)!)];
        // Those who are prepared are so for a usual party: only with more than that it is better off.
        int missing = arePrepared ? Math.Max(1, CharacterEntity.UsualParty + 1 - ours.Length) : 1;
        Character[] others = [.. company.Except(all).OrderByDescending(static member => member.Rank).Take(missing)];
        all.AddRange(others);
        var things = Items.GetThings(inBackpack: !best.IsInSchool, ItemType.Equipment);
        var better = Outfitting.FindBest(best, things, new(best, things)).ToList();
        var books = new NextSkill(best).Find().DistinctBy(static book => book.Skill).ToDictionary();
        string who = best.IsLeader ? "" : best.Name;
        try
        {
            foreach (var one in all)
                Stand(one.MakeLikeness());
            lead = Least * Weigh();
            if (others.Length == missing && (arePrepared || theirs.Length > ours.Length) && ours.Length < Battles.GameData.TeamMemberMaxCount)
                Try(BattleManager.CalcLead([.. ours, .. others.Select(static other => other.ID)], theirs, isExact: true),
                    () => Texts.GetText(missing > 1 ? "Remedy.SomeMore" : "Remedy.OneMore"));
            best.TryOn(better, (item, he) =>
            {
                if (item is not null)
                    Try(Weigh(he), () => Texts.FormatTextID("Remedy.Wear", who, item.GetColorlessName()));
            });
            if (arePrepared)
                return;
            best.TryPractice(best.FightsWith().Select(static skill => skill.ID).Concat(books.Keys), MinutesOfPractice, (skill, he) =>
                Try(Weigh(he), () => books.TryGetValue(skill.ID, out string? where)
                    ? Texts.FormatTextID("Remedy.Learn", who, skill.GetName(), where)
                    : Texts.FormatTextID("Remedy.Practise", who, skill.GetName())));
        }
        finally
        {
            foreach (var one in all)
                People.UserData.ChrMap[one.ID] = one;
        }
    }

    void Try(float reached, Func<string> tell)
    {
        if (reached > lead)
            (lead, words) = (reached, tell());
    }

    float Weigh(Character he)
    {
        Stand(he);
        return Weigh();
    }

    float Weigh() => BattleManager.CalcLead(ours, theirs, isExact: true);

    /// <summary>As he is when he is well.</summary>
    static void Stand(Character one)
    {
        one.SetStatRawValue(CharacterPropertyType.HP, one.GetMaxValue(CharacterPropertyType.HP));
        People.UserData.ChrMap[one.ID] = one;
    }
}
