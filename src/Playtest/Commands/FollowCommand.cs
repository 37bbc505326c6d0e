/*
 * Founds a school from a seed, lets the land live through days of game time and prints what people
 * do meanwhile. Run lets one day pass before it looks anybody up, then lists all, follows one mind
 * or follows the whole crowd. Both ways of following hand the clock to LiveDay, which steps the
 * scene hour by hour. Follow prints from listeners that fire during those steps, while FollowAll
 * has its figures gathered by a callback after each hour and printed after each day.
 */
using Songfeng.Playtest.Bench;
using Songfeng.Playtest.Drive;

namespace Songfeng.Playtest.Commands;

/// <summary>Prints what somebody on the land does with his days, like a diary. The same seed makes the same days.</summary>
static class FollowCommand
{
    const int HoursOfDay = 24, Crowd = 500;

    public static int Run(string[] words)
    {
        // Two words are refused, as an id needs its number of days. That number is only tested
        // here and parsed again further down, where it can no longer fail. Zero or less passes,
        // and the loops over the days then don't run.
        if (words.Length is not (1 or 3) || !int.TryParse(words[0], out int seed) || words.Length == 3 && !int.TryParse(words[2], out _))
            throw new UsageException(
                "A number makes the world; the id, or \"all\", says whom to follow, "
                + "and another number for how many days. Without them, all people are listed.");
        PlaceCommand.BeginSchool(seed);
        // Within a day everybody has come who lives on the land.
        LiveDay();
        if (words is not [_, var id, var days])
        {
            foreach (var person in Entities.GetAllEntityDataMap().Values
                .OfType<CharacterEntity>()
                .Where(static person => Minds.GetMind(person.ID) is not null))
                Console.WriteLine($"{person.ID}\t{ReadCommand.Plain(person.GetFullName())}\t"
                    + $"{Alliances.GetAllianceInfo(person.Character!.Alliance)?.GetName()}\t{Entities.GetPlaceName(person.TargetID)}");
            return 0;
        }
        if (id == "all")
        {
            FollowAll(int.Parse(days));
            return 0;
        }
        if (Minds.GetMind(id) is not { } life)
        {
            Console.Error.WriteLine($"There is no '{id}'. Without an id, all are listed.");
            return 1;
        }
        Follow(life, int.Parse(days));
        return 0;
    }

    static void Follow(Mind life, int days)
    {
        var person = life.AIEntity;
        string place = "", work = "";
        life.IsWatched = true;
        // This listener prints each line it is sent without asking whose it is; here only this one
        // life is marked as watched. Memories are compared with the person's TargetID instead, as
        // they may be anybody's.
        EventDispatcher.AddListener(Events.MapEntity.Watched, (_, line) => Write(line));
        EventDispatcher.AddListener(Events.Character.AddContactRecord, (who, memory) =>
        {
            if (who == person.TargetID)
                Write(memory.Tell());
        });
        if (life.AIType == EntityAIType.Disciple)
            EventDispatcher.AddListener(Events.Time.LateGameUpdate, () =>
            {
                // Looked at on every late update, but written only when the name differs from the
                // last one.
                if (People.GetDispatchingNameByChrID(person.TargetID) is var now && now != work)
                    Write(work = now);
            });
        Console.WriteLine(ReadCommand.Plain($"{person.GetFullName()}，{Alliances.GetAllianceInfo(person.Character!.Alliance)?.GetName()}"));
        for (int day = 1; day <= days; day++)
        {
            UsualPlayer.Morning(Manner.All[0]);
            Console.WriteLine($"\n第{day}天　{person.GetMoney()}文");
            LiveDay();
        }

        void Write(string line)
        {
            // The place gets a line of its own, before the event, and only if it has changed since
            // the last line written.
            if (Entities.GetPlaceName(person.TargetID) is var now && now != place)
                Console.WriteLine($"　　　{place = now}");
            // Minute 1510 is shown as 01:10, for 1510 / 60 is 25, and 25 % 24 is 1.
            Console.WriteLine($"{Time.TotalMinutes / 60 % 24:00}:{Time.TotalMinutes % 60:00} {ReadCommand.Plain(line)}");
        }
    }

    static void FollowAll(int days)
    {
        LivingLand.Fill(Crowd);
        var all = new AllLives();
        for (int day = 1; day <= days; day++)
        {
            LiveDay(all.LookAround);
            all.PrintDay(day);
            // A last day that also ends a year prints the deeds once, not twice.
            if (day % TimeModel.DaysPerYear == 0 || day == days)
                all.PrintDeeds();
        }
        all.PrintPlaces();
    }

    static void LiveDay(Action? eachHour = null)
    {
        Time.PlayerTimeScale = 5;
        for (int hour = 0; hour < HoursOfDay; hour++)
        {
            // Each hour is reckoned from where the clock stands, so minutes that a frame runs over
            // are not taken off the next one.
            for (int end = Time.TotalMinutes + 60; Time.TotalMinutes < end;)
                Scene.Frame(.05f);
            eachHour?.Invoke();
        }
    }
}
