using System.Globalization;

namespace Songfeng.Engine;

/// <summary>
/// Everything that trees can ask of somebody, by name. Most tasks are over at once: they answer whether they worked. Those
/// that last say after each tick whether they go on, and may have a beginning and an end.
/// </summary>
public sealed class BehaviourTasks<T>
{
    readonly Dictionary<string, (Type? Argument, Func<string, object?, BehaviourNode<T>> Make)> tasks = [];

    public void Add(string name, Func<T, bool> act) =>
        tasks.Add(name, (null, (_, _) => new BehaviourDeed<T>(act)));

    /// <summary>With an argument: a number, a text or a word of an enumeration.</summary>
    public void Add<A>(string name, Func<T, A, bool> act) =>
        tasks.Add(name, (typeof(A), (_, argument) => new BehaviourDeed<T, A>(act, (A)argument!)));

    /// <param name="begin">False if he can't even begin.</param>
    /// <param name="end">However it ends.</param>
    public void AddLasting(string name, Func<T, BehaviourResult> goOn, Func<T, bool>? begin = null, Action<T>? end = null) =>
        tasks.Add(name, (null, (call, _) => new BehaviourLeaf<T>(call, goOn, begin, end)));

    internal BehaviourNode<T> Find(string call, Action<string> problem)
    {
        string[] words = call.TrimEnd(')').Split('(', 2, StringSplitOptions.TrimEntries);
        if (!tasks.TryGetValue(words[0], out var task))
            problem(Spelling.Correct("task", words[0], tasks.Keys));
        else if (task.Argument is null != words is [_])
            problem(task.Argument is null ? $"{words[0]} takes no argument" : $"{words[0]} wants a {task.Argument.Name} in brackets");
        else if (task.Argument is null)
            return task.Make(call, null);
        else if (Read(task.Argument, words[1]) is { } argument)
            return task.Make(call, argument);
        else
            problem(task.Argument.IsEnum
                ? Spelling.Correct(task.Argument.Name, words[1], Enum.GetNames(task.Argument))
                : $"{words[0]} wants a {task.Argument.Name}, not '{words[1]}'");
        return new BehaviourDeed<T>(static _ => false);
    }

    static object? Read(Type type, string text)
    {
        if (type.IsEnum)
            return char.IsLetter(text.FirstOrDefault()) && Enum.TryParse(type, text, out object? word) ? word : null;
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return null;
        }
    }
}
