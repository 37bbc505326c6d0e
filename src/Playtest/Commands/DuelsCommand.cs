/*
 * Prints one table after the other: schools by rank, weapons by grade, one rank against the next,
 * practised disciples against newcomers, and grown parties in the mazes. Row sets each kind
 * against each other one through Wins, which makes two new people for each duel, asks for the
 * forecast and has LetFight play it. These two also fill the shared counters that the last line
 * sums up, so it has to come after the tables; the fights in the mazes are not in them.
 */
using System.Diagnostics;

namespace Songfeng.Playtest.Commands;

/// <summary>Lets thousands of duels be fought and prints who wins: the tables of docs/balance.md.</summary>
static partial class DuelsCommand
{
    /// <summary>
    /// The rank above the five numbered ones; Member makes the leader of a school for it.
    /// </summary>
    internal const int Head = 6;

    /// <summary>
    /// Headings and the beginnings of kinds at once: Member puts a rank or "-leader" behind them.
    /// </summary>
    internal static readonly string[] Schools = ["zhifei", "zhoushan", "manshan", "niansidu", "chizhen", "kuye", "lu", "sanfen"];

    /// <summary>鹿家 has nine ranks: those that are about as far on as the others', and by how many levels they are not.</summary>
    static readonly (int Rank, int Levels)[] ranksOfLu = [(0, 0), (2, -12), (3, 3), (5, -9), (6, 6), (8, -6)];

    /// <summary>By grade: what is fought with, and the skill for it.</summary>
    static readonly Dictionary<string, (string Skill, string Weapon)[]> weapons = new()
    {
        ["剑"] = [("zhifei-sword", "saoye"), ("zhifei-sword-2", "gaizi")],
        ["刀"] = [("niansidu-blade", "huiduo"), ("niansidu-blade-2", "chaichuan")],
        ["棍"] = [("zhoushan-staff", "changshao"), ("zhoushan-staff-2", "menshuan")],
        ["枪"] = [("lu-staff", "langya-fork"), ("lu-staff-2", "langya-fork")],
        ["拳"] = [("chizhen-fist", "dating"), ("chizhen-fist-2", "tongzhi")],
        ["暗器"] = [("kuye-hidden", "guazi"), ("kuye-hidden-2", "meihe")],
    };

    /// <summary>
    /// The first two grow with each duel in LetFight, the third with each call of Wins, however
    /// many duels that has.
    /// </summary>
    static int fights, turns, pairs;
    /// <summary>
    /// Sum over the calls of Wins of how far forecast and outcome lay apart, as a share of the
    /// duels.
    /// </summary>
    static double missed;

    public static int Run(string[] words)
    {
        int count = ManyFights.Begin(words, 50, "A number says how often each pair fights.");
        var time = Stopwatch.StartNew();

        Console.WriteLine($"| rank | {string.Join(" | ", Schools)} | worst pair |");
        for (int i = 1; i <= Head; i++)
        {
            int rank = i;
            Row(rank == Head ? "heads" : $"{rank}", Schools, count, school => Member(school, rank));
        }
        Console.WriteLine($"\n| grade | {string.Join(" | ", weapons.Keys)} | worst pair |");
        foreach (int grade in (int[])[1, 2])
            Row($"{grade}", [.. weapons.Keys], count, kind => Armed(kind, grade));
        Console.WriteLine("\n| one rank more | wins |");
        for (int i = 0; i < Head - 1; i++)
        {
            int rank = i;
            double wins = 0;
            // All 64 pairs, a school against itself too, hence an eighth of the duels for each: 50
            // gives 6, so 384 in a row of the table. Wins gives a share, so the sum is divided by
            // 8 twice.
            foreach (string one in Schools)
                foreach (string other in Schools)
                    wins += Wins(() => Member(one, rank + 1), () => Member(other, rank), Math.Max(count / 8, 1));
            Console.WriteLine($"| {rank + 1} against {rank} | {100 * wins / Schools.Length / Schools.Length:0} |");
        }
        Console.WriteLine("\n| days of practice | wins against a newcomer | levels |\n|---|---|---|");
        foreach (int days in (int[])[10, 30, 60, 120])
            Console.WriteLine($"| {days} | {100 * Wins(() => Trained(days), () => Make("disciple"), count):0} "
                + $"| {Trained(days).MartialSkills.Values.Average(static skill => skill.Lvl):0} |");
        FightBelow(count);
        Console.WriteLine(
            $"\n{fights} fights of {(double)turns / fights:0} turns in {time.Elapsed.TotalSeconds:0} s; the forecast is {100 * missed / pairs:0} points off");
        return 0;
    }

    /// <summary>
    /// Each pair meets once and its outcome counts for both, so a kind's figure is its average
    /// against all the others. The worst pair is the one farthest from even.
    /// </summary>
    static void Row(string title, string[] kinds, int count, Func<string, Character> make)
    {
        var wins = new double[kinds.Length];
        double most = 0d;
        string worst = "";
        for (int a = 0; a < kinds.Length; a++)
            for (int b = a + 1; b < kinds.Length; b++)
            {
                double won = Wins(() => make(kinds[a]), () => make(kinds[b]), count);
                wins[a] += won;
                wins[b] += 1 - won;
                if (Math.Max(won, 1 - won) > most)
                    (most, worst) = won > .5 ? (won, $"{kinds[a]} beats {kinds[b]}") : (1 - won, $"{kinds[b]} beats {kinds[a]}");
            }
        Console.WriteLine($"| {title} | {string.Join(" | ", wins.Select(won => $"{100 * won / (kinds.Length - 1):0}"))} | {worst} {100 * most:0} |");
    }

    /// <summary>How many of such duels the first wins; besides, how far the forecast is from it.</summary>
    static double Wins(Func<Character> one, Func<Character> other, int count)
    {
        double wins = 0, foreseen = 0;
        for (int i = 0; i < count; i++)
        {
            int a = one().ID, b = other().ID;
            // Asked before the fight, while both are still unhurt.
            foreseen += BattleManager.PredictBattle([a], [b]) ? 1 : 0;
            // The first stands on the player's side in every other duel, so that what a side is
            // worth evens out.
            wins += LetFight(a, b, isOurs: i % 2 == 0) ? 1 : 0;
            // Both were made for this duel alone; kept, they would pile up by the thousand.
            People.RemoveChr(a, isDead: false);
            People.RemoveChr(b, isDead: false);
        }
        pairs++;
        // Compares sums, so misses in both directions cancel out: 50 duels foreseen as won, of
        // which 30 are, make .4, or 40 points.
        missed += Math.Abs(wins - foreseen) / count;
        return wins / count;
    }

    static bool LetFight(int one, int other, bool isOurs)
    {
        Fight.EnterBattle(isOurs ? new(BattleType.Compete, "", [one], [other]) : new(BattleType.Compete, "", [other], [one]));
        while (Fight.StartedBattle)
            Fight.Step(10);
        fights++;
        turns += Fight.Entities.Sum(entity => entity.CurrentTurn);
        // Read as (Result == PlayerWin) == isOurs. If the first stands on the other side, whatever
        // is not PlayerWin counts as his win.
        bool hasWon = Fight.Result == BattleResult.PlayerWin == isOurs;
        Fight.Exit();
        return hasWon;
    }

    /// <summary>
    /// Takes ranks from 1 to Head. Everybody but the riders of lu comes as the tables make him.
    /// </summary>
    internal static Character Member(string school, int rank)
    {
        if (rank == Head)
            return Make($"{school}-leader");
        if (school != "lu")
            return Make($"{school}-{rank}");
        // Rank 1 becomes lu-2 with 12 levels less in each skill, rank 2 becomes lu-3 with 3 more.
        // The changed levels are why he has to go through Ready.
        var rider = Make($"{school}-{ranksOfLu[rank].Rank}");
        foreach (var skill in rider.MartialSkills.Values)
            skill.Lvl += ranksOfLu[rank].Levels;
        return Ready(rider);
    }

    /// <summary>Everybody the same but for the weapon and the skill that goes with it.</summary>
    static Character Armed(string kind, int grade)
    {
        var (skill, weapon) = weapons[kind][grade - 1];
        // Grade 1 starts from zhifei-2, grade 2 from zhifei-3.
        var fighter = Make($"zhifei-{grade + 1}");
        // His sword skills go, whatever he is to fight with, so that no kind keeps an advantage.
        // The array is needed because removing changes what is being walked through.
        foreach (string known in fighter.MartialSkills.Keys.Where(id => id.Contains("sword")).ToArray())
            fighter.RemoveMartialSkill(known);
        // Grade 1 gives 110 for the basic skill and 85 for the other, grade 2 gives 160 and 135.
        int level = 60 + 50 * grade;
        var type = Skills.GetSkillInfoByID(skill)!.TypeList[0];
        fighter.ChangeMartialSkillLevel(Skills.GetBasicMartialSkillID(type), level, ValueAlterMode.Set);
        fighter.ChangeMartialSkillLevel(skill, level - 25, ValueAlterMode.Set);
        fighter.EquipMartialSkill(type, skill);
        fighter.EquipItem(Items.Make(weapon, quality: 0), equipFromList: false, reserveTakenDownItem: false);
        return Ready(fighter);
    }

    /// <summary>A disciple who has practised what he knows, in turn, for so many days.</summary>
    static Character Trained(int days)
    {
        const int minutesPerDay = 240;
        var disciple = Make("disciple");
        string[] known = [.. disciple.MartialSkills.Keys];
        // One skill a day, in turn: with three skills, ten days give the first four and the others
        // three each.
        for (int day = 0; day < days; day++)
            disciple.PractiseFor(known[day % known.Length], minutesPerDay);
        return Ready(disciple);
    }

    /// <summary>
    /// For kinds known to exist; an unknown one gives null, which is not caught here.
    /// </summary>
    static Character Make(string kind) => People.GenerateCharacter(kind)!;

    /// <summary>
    /// To be called after skills or weapons were changed by hand. Rank and stats are reckoned anew
    /// first, and recovering comes last so that it goes by the new stats.
    /// </summary>
    static Character Ready(Character fighter)
    {
        fighter.UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(fighter);
        fighter.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
        return fighter;
    }
}
