/*
 * Tests behaviour trees that are written as JSON. Plant reads a text into a tree over one shared
 * set of tasks, and a Behaviour lives by that tree for one Dog, a Tick at a time. The tasks are
 * static, so whatever they remember belongs in the dog: its fields decide what succeeds, and its
 * Log shows what was done and in which order.
 */
using System.Text.Json;

namespace Songfeng.Engine.Tests;

public sealed class BehaviourTests
{
    sealed class Dog
    {
        public readonly List<string> Log = [];
        /// <summary>
        /// The names of the tasks that succeed, found as parts of this text; empty means that Bark,
        /// Dig and Fetch all fail.
        /// </summary>
        public string Works = "";
        public int Left;
    }

    static readonly BehaviourTasks<Dog> tasks = Tasks();

    static BehaviourTasks<Dog> Tasks()
    {
        var tasks = new BehaviourTasks<Dog>();
        foreach (string name in (string[])["Bark", "Dig", "Fetch"])
            tasks.Add(name, dog =>
            {
                dog.Log.Add(name);
                return dog.Works.Contains(name);
            });
        // Writes nothing to the Log, so a test sees only what such a condition lets through.
        tasks.Add<DayOfWeek>("Is", static (_, day) => day == DayOfWeek.Monday);
        // With Left = 2 it answers Running twice and Success the third time; with 0 it is done in
        // the tick in which it began.
        tasks.AddLasting("Sleep", static dog => dog.Left-- > 0 ? BehaviourResult.Running : BehaviourResult.Success, static dog =>
        {
            dog.Log.Add("lies down");
            return true;
        }, static dog => dog.Log.Add("gets up"));
        return tasks;
    }

    /// <summary>
    /// Without a list the first problem throws, so a slip in a test's own tree can't pass
    /// unnoticed.
    /// </summary>
    static BehaviourTree<Dog> Plant(string text, List<string>? problems = null) =>
        new(JsonSerializer.Deserialize<BehaviourText>(text)!, tasks, (at, what) => (problems ?? throw new InvalidDataException(what)).Add($"{at}: {what}"));

    [Theory]
    [InlineData("""["Bark", "Dig", "Fetch"]""", "Bark", "Bark Dig")]
    [InlineData("""{ "first": ["Bark", "Dig", "Fetch"] }""", "Dig", "Bark Dig")]
    [InlineData("""[{ "not": "Bark" }, "Dig"]""", "", "Bark Dig")]
    [InlineData("""{ "first": [["Is(Sunday)", "Bark"], ["Is(Monday)", "Dig"]] }""", "Dig", "Dig")]
    [InlineData("""["Sleep", "Dig"]""", "", "lies down gets up Dig")]
    public void ATreeDoesWhatItSays(string text, string works, string done)
    {
        var life = new Behaviour<Dog>(Plant(text), new() { Works = works });
        life.Tick();
        Assert.Equal(done, string.Join(' ', life.Who.Log));
    }

    /// <summary>Whatever has to wait is begun once and ended once, also when it was saved in the midst of it.</summary>
    [Fact]
    public void ALongTaskGoesOnWhereItWas()
    {
        var tree = Plant("""{ "any": [{ "first": ["Bark", ["Is(Monday)", "Sleep", "Dig"]] }] }""");
        var life = new Behaviour<Dog>(tree, new() { Left = 2 });
        life.Tick();
        life.Tick();
        // Bark stands there once: the second tick went straight on with Sleep instead of trying
        // the tree from its beginning.
        Assert.Equal(["Bark", "lies down"], life.Who.Log);

        var later = new Behaviour<Dog>(tree, new());
        // The new dog has Left = 0, so Sleep ends at the next tick. That "lies down" is missing
        // from his Log shows that resuming doesn't begin the task again.
        later.Resume(life.GetPath(), life.Doing!);
        later.Tick();
        Assert.Equal(["gets up", "Dig"], later.Who.Log);

        life.Restart();
        // Restarting ends the task that was under way, so its "gets up" is third in the Log and
        // the next Bark has index 3.
        Assert.Equal("gets up", life.Who.Log[^1]);
        life.Tick();
        Assert.Equal("Bark", life.Who.Log[3]);

        // The tree has changed since: he begins anew.
        later.Resume([0, 1, 1], "Snore");
        Assert.Null(later.Doing);
    }

    /// <summary>Each of them comes first now and then, and all are tried.</summary>
    [Fact]
    public void AnyOrderWillDo()
    {
        var tree = Plant("""{ "any": ["Bark", "Dig", "Fetch"] }""");
        var first = new HashSet<string>();
        for (int i = 0; i < 100; i++)
        {
            // This dog's Works is empty, so every task fails and the tree has to go on to all
            // three.
            var life = new Behaviour<Dog>(tree, new());
            life.Tick();
            Assert.Equal(3, life.Who.Log.Distinct().Count());
            first.Add(life.Who.Log[0]);
        }
        // If each came first equally often, a hundred rounds would hardly ever miss one.
        Assert.Equal(3, first.Count);
    }

    [Theory]
    [InlineData("""["Brak"]""", "1: there is no task 'Brak'; 'Bark' is the nearest")]
    [InlineData("""["Is(Mondya)"]""", "1: there is no DayOfWeek 'Mondya'; 'Monday' is the nearest")]
    [InlineData("""["Is"]""", "1: Is wants a DayOfWeek in brackets")]
    [InlineData("""["Dig(3)"]""", "1: Dig takes no argument")]
    [InlineData("""{ "frist": ["Dig"] }""", "0: there is no way to join tasks 'frist'; 'first' is the nearest")]
    public void ASlipOfThePenIsFound(string text, string problem)
    {
        var problems = new List<string>();
        Plant(text, problems);
        // Exactly one problem: a slip must not call forth others.
        Assert.Equal([problem], problems);
    }

    [Fact]
    public void LivingMakesNoGarbage()
    {
        // Is(Sunday) keeps Bark from running, as its growing Log would be garbage of the test's
        // own.
        var life = new Behaviour<Dog>(Plant("""{ "first": [["Is(Sunday)", "Bark"], { "any": ["Is(Sunday)", "Is(Monday)"] }] }"""), new());
        Assert.True(Garbage.Ends(life.Tick));
    }
}
