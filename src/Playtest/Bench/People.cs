using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Playtest.Bench;

/// <summary>A world full of people of all kinds.</summary>
static class Crowd
{
    /// <summary>Each knows a few others and has things of his own.</summary>
    public static void Make(int count)
    {
        GameRandom.Seed(1);
        string[] kinds = [.. People.GetAllChrInfoMap().Keys];
        for (int i = 0; i < count; i++)
        {
            int id = People.GenerateCharacter(kinds[i % kinds.Length])!.ID;
            for (int known = Math.Max(1, id - 5); known < id; known++)
                Ties.ChangeImpression(id, known, GameRandom.Range(0, 50_000));
        }
    }

    /// <summary>The models in which a person is kept. Each game has its own.</summary>
    public static IModel[] Models => [Items, Modifiers, Channels, People, Ties];
}

sealed class MadePeople() : Figure("people.make", "ms", 150)
{
    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        Crowd.Make(200);
        return Milliseconds(() => Crowd.Make(1000));
    }
}

sealed class CountedStats() : Figure("people.stats", "µs", 10)
{
    public override double Measure()
    {
        const int rounds = 20;
        using var game = new StartedGame(Shown.Nowhere);
        Crowd.Make(1000);
        int count = People.UserData.ChrMap.Count;
        double time = MedianTime(rounds, () =>
        {
            foreach (var person in People.UserData.ChrMap.Values)
                CharacterStatUtility.UpdateAllStat(person);
        });
        Allocated /= count;
        return time * 1000 / count;
    }
}

sealed class SavedPeople() : Figure("people.save", "ms", 100)
{
    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        Crowd.Make(3000);
        return MedianTime(5, () =>
        {
            var save = SaveFiles.None;
            foreach (var model in Crowd.Models)
                model.SaveGame(save);
        });
    }
}

sealed class LoadedPeople() : Figure("people.load", "ms", 400)
{
    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        Crowd.Make(3000);
        var save = SaveFiles.None;
        foreach (var model in Crowd.Models)
            model.SaveGame(save);
        return MedianTime(5, () =>
        {
            foreach (var model in Crowd.Models)
                model.LoadUserData(save);
            foreach (var model in Crowd.Models)
                model.AfterLoadUserData();
        });
    }
}

/// <summary>How much longer reading people takes than reading plain records with the same in them.</summary>
sealed class ReadPeople() : Figure("people.read", "times a plain record", 1.5)
{
    const int Times = 15;

    public override double Measure()
    {
        using var game = new StartedGame(Shown.Nowhere);
        Crowd.Make(3000);
        var save = SaveFiles.None;
        People.SaveGame(save);
        byte[] plain = JsonSerializer.SerializeToUtf8Bytes([.. People.UserData.ChrMap.Values.Select(PlainPerson.Of)], PlainPeople.Default.PlainPersonArray);
        double plainTime = MedianTime(Times, () => JsonSerializer.Deserialize(plain, PlainPeople.Default.PlainPersonArray));
        return MedianTime(Times, () => People.LoadUserData(save)) / plainTime;
    }
}

sealed record PlainStat(int Property, int Value, int Max);

sealed record PlainSkill(string ID, int Level, float Exp);

sealed record PlainPerson(int ID, string InfoID, string Title, string Name,
    int Class, int Gender, int Age, int Nature, string Alliance, int Generation, int[] Worn, int[] Backpack, PlainSkill[] Skills,
    PlainSkill[] Knowledge, string?[] UsedSkills, PlainStat[] Stats, Dictionary<string, List<int>> States, List<string> Traits, string[] Past)
{
    public static PlainPerson Of(Character c) =>
        new(c.ID, c.InfoID, c.Title, c.Name, (int)c.ChrClass, (int)c.Gender, c.Age, (int)c.Nature, c.Alliance, c.Gen, [.. c.EquipMap],
            [.. c.Backpack], [.. c.MartialSkills.Values.Select(Skill)], [.. c.KnowledgeSkills.Values.Select(Skill)], [.. c.EquipMartials], StatsOf(c),
            new(c.ModifierIDMap), c.Characteristics, [.. c.CharacterSettings.Select(past => past.ID)]);

    static PlainSkill Skill(SkillProgress skill) => new(skill.ID, skill.Lvl, skill.Exp);

    static PlainStat[] StatsOf(Character c)
    {
        var stats = new List<PlainStat>();
        foreach (var stat in c.Stats)
            if (stat is not null)
                stats.Add(new((int)stat.Property, stat.CurrentValue, stat.MaxValue));
        return [.. stats];
    }
}

[JsonSerializable(typeof(PlainPerson[]))]
sealed partial class PlainPeople : JsonSerializerContext;

/// <summary>A day in the life of a thousand people, forty of them members of the school.</summary>
sealed class LivedDay() : Figure("people.day", "ms", 150)
{
    public override double Measure() => Live(days: 1).Milliseconds;

    /// <summary>Of so many days the quickest, and the one that left least to the garbage collector.</summary>
    public static (double Milliseconds, double Bytes) Live(int days)
    {
        const int members = 40;
        using var game = new StartedGame(Shown.Nowhere);
        StartedGame.AskNobody();
        game.Begin();
        Crowd.Make(1000);
        foreach (var person in People.UserData.ChrMap.Values.Where(person => person.IsHuman).Take(members).ToList())
            People.AddPlayerChr(person);
        GlobalManager.Instance.StartGame();
        Time.PlayerTimeScale = 5;
        Pass(TimeModel.QuartersPerDay);
        double quickest = double.MaxValue, least = double.MaxValue;
        for (int day = 0; day < days; day++)
        {
            double start = OwnTime.Now;
            long before = GC.GetAllocatedBytesForCurrentThread();
            Pass(TimeModel.QuartersPerDay);
            quickest = Math.Min(quickest, OwnTime.Now - start);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return (quickest, least);
    }

    static void Pass(int quarters)
    {
        for (int end = Time.TotalQuarters + quarters; Time.TotalQuarters < end;)
            Scene.Frame(.1f);
    }
}

sealed class LivedDayMemory() : Figure("people.day.memory", "KB", 3000)
{
    /// <summary>In the first .NET leaves twenty times as much, until it has compiled the code anew, which takes some seconds.</summary>
    const int Days = 80;

    public override double Measure() => LivedDay.Live(Days).Bytes / 1024;
}
