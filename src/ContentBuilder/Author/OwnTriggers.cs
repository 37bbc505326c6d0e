using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder.Author;

/// <summary>
/// The triggers that belong to a question or a quest: those that hear its answers, and what these set off under names that
/// begin like it. A copy has its own.
/// </summary>
sealed class OwnTriggers
{
    static readonly string[] asking = [.. FunctionModel.Functions.Making("Dialog").Select(static function => function.Name + '(')];

    readonly NewName name;
    readonly HashSet<string> ids;
    readonly Regex beginning;

    public OwnTriggers(AuthorsFiles files, NewName name)
    {
        this.name = name;
        ids = [.. files.IDs];
        beginning = new($"(?<=['\"]){Regex.Escape(name.Old)}-[a-z0-9-]*");
        var hears = new Regex($@"^(?:DialogClick|Quest|QuestEntity)Event\('{Regex.Escape(name.Old)}'");
        var triggers = files.All().SelectMany(static file => file.Table.Root.Parts
            .Where(static part => part["mEvents"] is not null || part["mActions"] is not null).Select(part => (file.Table, Trigger: part))).ToList();
        var texts = new Queue<string>(files.Entries(name.Old).Concat(files.RowsOf(name.Old)).Select(static entry => entry.Table[entry.Entry.At]));
        foreach (var (table, trigger) in triggers)
            if (trigger["mEvents"]?.Parts.Exists(waited => hears.IsMatch(waited.Text ?? "")) == true)
                Add(table, trigger);
        while (texts.TryDequeue(out string? text))
            foreach (Match named in beginning.Matches(text))
                foreach (var (table, trigger) in triggers.Where(one => one.Trigger.Key == named.Value && !Asks(one.Table[one.Trigger.At])))
                    Add(table, trigger);

        // Another question is another story.
        static bool Asks(string trigger) => Array.Exists(asking, call => trigger.Contains(call, StringComparison.Ordinal));

        void Add(JsonText table, JsonPart trigger)
        {
            if (trigger.Key != name.Old && Names.TryAdd(trigger.Key, trigger.Key.StartsWith(name.Old + '-', StringComparison.Ordinal)
                ? name.New + trigger.Key[name.Old.Length..] : $"{name.New}-{trigger.Key}"))
                texts.Enqueue(table[trigger.At]);
        }
    }

    /// <summary>What they will be called.</summary>
    public Dictionary<string, string> Names { get; } = [];

    /// <summary>
    /// What is called after it and has to be called otherwise with it: triggers, and what scripts remember, "ask-pear-3".
    /// </summary>
    public IEnumerable<NewName> CalledAfter(AuthorsFiles files) => files.All().SelectMany(file => beginning.Matches(file.Table[..]))
        .Select(static word => word.Value).Distinct().Where(word => Names.ContainsKey(word) || !ids.Contains(word))
        .Select(word => new NewName(word, name.New + word[name.Old.Length..]));

    /// <summary>
    /// The text as the copy has it. What is remembered of "ask-pear" begins like it, "ask-pear-3"; "ask-pear-tree" may be
    /// another question.
    /// </summary>
    public string In(string text)
    {
        text = beginning.Replace(text, word => Names.GetValueOrDefault(word.Value)
            ?? (ids.Contains(word.Value) ? word.Value : name.New + word.Value[name.Old.Length..]));
        foreach (var (old, now) in Names)
            text = new NewName(old, now).In(text);
        return name.In(text);
    }
}
