using System.Collections.Concurrent;
using System.Reflection;

namespace Songfeng.Engine;

/// <summary>
/// The lists, queues, sets and dictionaries in the fields of a component. A plain copy of it would hold the very same ones, and
/// what is put into one would be in all.
/// </summary>
static class OwnLists
{
    static readonly HashSet<Type> kinds =
        [typeof(List<>), typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>), typeof(Dictionary<,>), typeof(SortedDictionary<,>)];

    static readonly ConcurrentDictionary<Type, FieldInfo[]> fieldsOfType = [];

    /// <summary>The copy gets its own, with the same in them.</summary>
    internal static void Give(Component copy)
    {
        foreach (var field in fieldsOfType.GetOrAdd(copy.GetType(), FindFields))
            if (field.GetValue(copy) is { } shared)
                field.SetValue(copy, Again(shared));
    }

    static object Again(object list)
    {
        object again = Activator.CreateInstance(list.GetType(), list)!;
        // A stack made from another one is upside down.
        return list.GetType().GetGenericTypeDefinition() == typeof(Stack<>) ? Activator.CreateInstance(list.GetType(), again)! : again;
    }

    static FieldInfo[] FindFields(Type type)
    {
        List<FieldInfo> found = [];
        for (var t = type; t != typeof(Component); t = t.BaseType!)
            found.AddRange(t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(static field => field.FieldType.IsGenericType && kinds.Contains(field.FieldType.GetGenericTypeDefinition())));
        return [.. found];
    }
}
