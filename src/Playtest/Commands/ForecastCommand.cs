/*
 * Measures how well the forecast of a fight agrees with its outcome. Run takes one kind of fight
 * or all of them, and FightOut draws two sides for each fight, rehearses them for the forecast and
 * then has GrownParty.Wins fight it out. What was said and what came of it go into an Outcome,
 * which Tell counts by the word foretold and TellPrice by the wounded foretold. All fights share
 * one world, so people are made for a single fight and removed after it.
 */
using System.Diagnostics;

namespace Songfeng.Playtest.Commands;

using Sides = (List<int> Ours, List<int> Theirs);
using Outcome = (Prospect Said, bool IsWon, int Told, int Hurt, int Ours, float Life);

/// <summary>
/// Foretells fights of each kind, lets them be fought, and prints how many in a hundred are won after each word, and what a victory costs
/// after so many wounded were foretold.
/// </summary>
static class ForecastCommand
{
    const int Defenders = 5, Floors = 15;

    /// <summary>Where one side is far better, anybody could foretell it.</summary>
    const float Worse = .3f, Better = 3;

    /// <summary>Whoever loses there doesn't come back, and is told so: his word promises more.</summary>
    static readonly string[] atGate = ["raids", "challenges"];

    static readonly string[] beasts = ["wolf", "bear", "tiger"], robbers = ["bully", "bandit", "river-thief", "bandit-chief", "hired-killer"];

    /// <summary>
    /// Each entry makes new people whenever it is called, which is once for a fight and once more
    /// for every draw that was too uneven. The schools stand under their own names, beside the
    /// kinds named here.
    /// </summary>
    static readonly Dictionary<string, Func<GrownParty, Sides>> kinds = new(
        DuelsCommand.Schools.Select(static school => KeyValuePair.Create(school, (GrownParty party) => Meet(party, school))))
    {
        ["our worn swords"] = static party => Armed(party, ours: true, static sword => sword.SetProperty(ItemProperty.Durability, GameRandom.Range(1, 12))),
        ["our poison"] = static party => Armed(party, ours: true, Poison),
        ["their poison"] = static party => Armed(party, ours: false, Poison),
        ["beasts"] = static party => (party.Gather(GameRandom.Range(1, 4)), Gang(beasts)),
        ["robbers"] = static party => (party.Gather(GameRandom.Range(1, 4)), Gang(robbers)),
        ["raids"] = static party => (party.Gather(Defenders), Raiders(DuelsCommand.Schools.GetRandomValue()!)),
        ["challenges"] = static party => Challenge(party.Gather(Defenders)),
        ["tower"] = static party => (party.Gather(), TowerCommand.Enter(GameRandom.Range(1, Floors + 1)).GetRandomValue()!),
    };

    public static int Run(string[] words)
    {
        // All words after the first make up one name, so "50 our poison" needs no quotes. A kind
        // can only be chosen after a number.
        string[] chosen = words.Length < 2 ? [.. kinds.Keys] : [string.Join(' ', words[1..])];
        if (!kinds.ContainsKey(chosen[0]))
            throw new UsageException(Spelling.Correct("kind of fight", chosen[0], kinds.Keys));
        // Only the first word is passed on, since Begin refuses more than one. An unknown kind has
        // been turned away by then, before a world is loaded.
        int count = ManyFights.Begin(words is [var first, ..] ? [first] : [], 200, "A number says how many fights of each kind there are.");
        var time = Stopwatch.StartNew();
        var all = new List<Outcome>();
        Console.WriteLine($"| | {string.Join(" | ", Enum.GetValues<Prospect>())} |");
        foreach (string kind in chosen)
        {
            var draw = kinds[kind];
            var told = atGate.Contains(kind) ? BattleType.Invade : BattleType.Kill;
            // The list makes the fights happen here, once. Left as a query, they would be fought
            // anew each time Tell or AddRange went through them.
            var fights = Enumerable.Range(0, count).Select(_ => FightOut(told, () => draw(GrownParty.All.GetRandomValue()!))).ToList();
            Tell(kind, fights);
            all.AddRange(fights);
        }
        Tell("all", all);
        TellPrice(all.FindAll(static fight => fight.IsWon));
        Console.WriteLine($"{time.Elapsed.TotalSeconds:0} s");
        return 0;
    }

    static void Tell(string kind, List<Outcome> fights)
    {
        // A cell holds the share won and, in brackets, the number of fights: 7 won of 12 gives "58
        // (12)", cut and not rounded. It stays blank if the word never fell, which also avoids
        // dividing by zero.
        var cells = Enum.GetValues<Prospect>().Select(said => fights.Where(fight => fight.Said == said).ToList())
            .Select(static alike => alike.Count == 0 ? "" : $"{100 * alike.Count(static fight => fight.IsWon) / alike.Count} ({alike.Count})");
        Console.WriteLine($"| {kind} | {string.Join(" | ", cells)} |");
    }

    static void TellPrice(List<Outcome> victories)
    {
        Console.WriteLine("| wounded foretold | victories | so many were | of a hundred people hurt | life lost |");
        // Take three victories with 1 wounded foretold, in which 1 of 1, 1 of 3 and 2 of 3 were
        // hurt. Two of three were exact, which gives 66; 4 of 7 people were hurt, which gives 57.
        // People are summed over the fights, so a large side weighs more than a small one.
        foreach (var alike in victories.GroupBy(static fight => fight.Told).OrderBy(static told => told.Key))
        {
            int exact = Share(alike.Count(fight => fight.Hurt == alike.Key), alike.Count());
            int hurt = Share(alike.Sum(static fight => fight.Hurt), alike.Sum(static fight => fight.Ours));
            Console.WriteLine($"| {alike.Key} | {alike.Count()} | {exact} | {hurt} | {100 * (1 - alike.Average(static fight => fight.Life)):0} |");
        }

        static int Share(int part, int all) => 100 * part / all;
    }

    static Outcome FightOut(BattleType told, Func<Sides> draw)
    {
        var sides = draw();
        // Sides that are turned down have to be forgotten before the next draw, or their people
        // would stay in the world.
        for (; BattleManager.CalcLead([.. sides.Ours], [.. sides.Theirs]) is < Worse or > Better; sides = draw())
            Forget(sides);
        // Who isn't of the school is never asked for his wounds.
        foreach (int id in sides.Ours)
            (People.GetChrByID(id)!.PlayerData ??= new()).JoinDate = Time.GetShortChineseDate();
        // The forecast is held before the real fight, with the same people, for the fight may
        // leave them wounded.
        var rehearsal = new Rehearsal(new(told, "", sides.Ours, sides.Theirs)).HoldAll();
        int hurt = 0;
        float life = 0;
        // Wins calls this after the last step but before Fight.Exit, while the fighters can still
        // be read. Our side is team 0 there.
        bool isWon = GrownParty.Wins(sides.Ours, sides.Theirs, () =>
        {
            var ours = Fight.Entities.Where(static one => one.Team == 0).ToList();
            hurt = ours.Count(static one => one.GetWounds(isFriendly: false).Count > 0);
            // Health below zero counts as none, so nobody pulls the average under what a fallen
            // one gives. 30 of 120 is .25.
            life = ours.Average(static one => Math.Max(0, one.Character.GetCurrentValue(CharacterPropertyType.HP))
                / (float)one.Character.GetMaxValue(CharacterPropertyType.HP));
        });
        Forget(sides);
        return (rehearsal.Prospect, isWon, rehearsal.Wounded, hurt, sides.Ours.Count, life);
    }

    /// <summary>
    /// Leaves the tower after every kind of fight, whether or not it was entered, so that a single
    /// clean-up serves them all.
    /// </summary>
    static void Forget(Sides sides)
    {
        GrownParty.Forget(sides.Ours.Concat(sides.Theirs));
        TowerCommand.Leave();
    }

    /// <summary>One or three of a school, of whatever rank.</summary>
    static Sides Meet(GrownParty party, string school)
    {
        // Both sides get the same number, and all of the other school share the one rank drawn
        // here.
        int count = GameRandom.Range(0, 2) == 0 ? 1 : 3, rank = GameRandom.Range(0, DuelsCommand.Head + 1);
        return (party.Gather(count), [.. Enumerable.Range(0, count).Select(_ => DuelsCommand.Member(school, rank).ID)]);
    }

    static Sides Armed(GrownParty party, bool ours, Action<ItemData> change)
    {
        // Alters the weapons of one side only. Whoever carries none fights as he is.
        var sides = Meet(party, DuelsCommand.Schools.GetRandomValue()!);
        foreach (int id in ours ? sides.Ours : sides.Theirs)
            if (People.GetChrByID(id)!.GetWeapon() is { } weapon)
                change(weapon);
        return sides;
    }

    static void Poison(ItemData weapon)
    {
        const int level = 200;
        // The weapon bears one effect picked by chance, and how often it works is reckoned from
        // the same level that is written on it.
        weapon.ContainPoison = new()
        {
            SkillLevel = level, EmpoisonChrID = People.LeaderChrID, RemainTimes = Poisons.CalcEffectTimes(level),
            Effects = [new(Poisons.Effects.ToList().GetRandomValue()!.ID, 1)],
        };
    }

    static List<int> Raiders(string school)
    {
        var raid = new Invasion { AllianceID = school, IntruderIdx = GameRandom.Range(0, 6) };
        // The intruders are read only after the muster; then all of them are trained to one common
        // level.
        Alliances.Muster(raid);
        int level = GameRandom.Range(30, 350);
        foreach (int id in raid.Intruders)
            People.GetChrByID(id)!.TrainAll(level);
        return raid.Intruders;
    }

    /// <summary>The choice of a great school has heard of them.</summary>
    static Sides Challenge(List<int> defenders)
    {
        var challenge = new Invasion { AllianceID = DuelsCommand.Schools.GetRandomValue()!, IntruderIdx = GameRandom.Range(3, 7), IsChallenge = true };
        // The defenders are handed to the muster, unlike in a raid, and the intruders keep the
        // skills they come with.
        Alliances.Muster(challenge, defenders);
        return (defenders, challenge.Intruders);
    }

    static List<int> Gang(string[] kinds)
    {
        // Drawn once, so a gang is of one kind throughout.
        string kind = kinds.GetRandomValue()!;
        return [.. Enumerable.Range(0, GameRandom.Range(1, 6)).Select(_ => People.GenerateCharacter(kind)!.ID)];
    }
}
