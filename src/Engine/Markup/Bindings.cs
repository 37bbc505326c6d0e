using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Songfeng.Engine;

/// <summary>
/// Which parts of a template go into which fields of the component that works with them. A field takes the node or the
/// component that its type names; a list or array takes every part bound to it, in the order of the file.
/// </summary>
public sealed class Bindings : Component
{
    static readonly ConcurrentDictionary<(Type, string), FieldInfo?> fields = [];

    /// <summary>A part, or a plain value, for a field of the host.</summary>
    public readonly record struct Binding(string Field, Node? Target, string? Value, int Line);

    Binding[] all = [];

    internal void Add(Binding binding) => all = [.. all, binding];

    public ReadOnlySpan<Binding> All => all;

    protected internal override void OnCopied(CopyMap map) =>
        all = Array.ConvertAll(all, b => b with { Target = map.Of(b.Target) });

    /// <summary>Fills the host's fields. The problem tells what cannot be filled; then the rest is filled all the same.</summary>
    public void Apply(Component host, Action<Binding, string> problem)
    {
        foreach (var group in all.GroupBy(b => b.Field))
        {
            var first = group.First();
            if (Find(host.GetType(), group.Key) is not { } field)
                problem(first, $"{host.GetType().Name} has no field '{group.Key}'");
            else
                try
                {
                    field.SetValue(host, ValueFor(field.FieldType, [.. group]));
                }
                catch (FormatException e)
                {
                    problem(first, $"'{group.Key}': {e.Message}");
                }
        }
    }

    static FieldInfo? Find(Type type, string name) => fields.GetOrAdd((type, name), static key =>
    {
        for (var t = key.Item1; t is not null && t != typeof(Component); t = t.BaseType)
            if (t.GetField(key.Item2, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) is { } field)
                return field;
        return null;
    });

    static object ValueFor(Type type, Binding[] bindings)
    {
        var element = type.IsArray ? type.GetElementType()
            : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
            : null;
        if (element is null)
            return bindings.Length == 1 ? One(type, bindings[0]) : throw new FormatException("only a list takes several parts");
        var list = Array.CreateInstance(element, bindings.Length);
        for (int i = 0; i < bindings.Length; i++)
            list.SetValue(One(element, bindings[i]), i);
        return type.IsArray ? list : Activator.CreateInstance(type, (IEnumerable)list)!;
    }

    static object One(Type type, Binding binding)
    {
        if (binding.Value is { } text)
            return type == typeof(string) ? text
                : type == typeof(float) ? Values.Number(text)
                : type == typeof(int) ? (int)Values.Number(text)
                : type == typeof(bool) ? Values.Flag(text)
                : type == typeof(SkiaSharp.SKColor) ? Values.Color(text)
                : throw new FormatException($"a {type.Name} cannot be written as text");
        var node = binding.Target!;
        if (type.IsInstanceOfType(node))
            return node;
        foreach (var component in node.Components)
            if (type.IsInstanceOfType(component))
                return component;
        throw new FormatException($"'{node.Name}' is no {type.Name}");
    }
}
