using System.Diagnostics.Tracing;
using System.Reflection;
using System.Reflection.Emit;

namespace Songfeng.Playtest.Bench;

/// <summary>
/// Takes down every method that is compiled while the program runs, for the compiler of releases. By itself it leaves out
/// what is only called by way of an interface or a base class, like most that collections of our own types do, and players
/// would wait for that in the middle of a frame.
/// </summary>
sealed class MetMethods : EventListener
{
    const EventKeywords Compiling = (EventKeywords)0x10;
    const uint MadeWhileRunning = 1;

    // What the runtime calls a method, and how it finds it. The public way refuses those of generic classes.
    static readonly FieldInfo known = typeof(RuntimeMethodHandle).GetField("m_value", BindingFlags.Instance | BindingFlags.NonPublic)!;
    static readonly MethodInfo find = typeof(object).GetType().GetMethod("GetMethodBase", BindingFlags.Static | BindingFlags.NonPublic, [known.FieldType])!;

    readonly HashSet<nint> met = [];

    /// <summary>In the form in which the compiler wants it: a library whose code names one method after the other.</summary>
    public void Write(string file)
    {
        // The last are told a moment later.
        Thread.Sleep(1000);
        var library = new PersistedAssemblyBuilder(new("played"), typeof(object).Assembly);
        var module = library.DefineDynamicModule("played");
        var methods = Define("Methods");
        var code = methods.GetILGenerator();
        lock (met)
            foreach (var method in met.Select(Find).Where(IsLeftOut).OrderBy(static method => $"{method.DeclaringType} {method}", StringComparer.Ordinal))
            {
                code.Emit(OpCodes.Ldtoken, method is ConstructorInfo made
                    ? module.GetMethodMetadataToken(made)
                    : module.GetMethodMetadataToken((MethodInfo)method));
                code.Emit(OpCodes.Pop);
            }
        code.Emit(OpCodes.Ret);

        code = Define("AssemblyDictionary").GetILGenerator();
        code.Emit(OpCodes.Ldstr, "songfeng");
        code.Emit(OpCodes.Ldtoken, methods);
        code.Emit(OpCodes.Pop);
        code.Emit(OpCodes.Ret);
        module.CreateGlobalFunctions();
        library.Save(file);

        MethodBuilder Define(string name) => module.DefineGlobalMethod(name, MethodAttributes.Public | MethodAttributes.Static, typeof(void), []);
    }

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (eventSource.Name == "Microsoft-Windows-DotNETRuntime")
            EnableEvents(eventSource, EventLevel.Verbose, Compiling);
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        if (eventData is not { EventName: "MethodLoadVerbose_V2", Payload: [ulong id, _, _, _, _, uint flags, ..] } || (flags & MadeWhileRunning) != 0)
            return;
        lock (met)
            met.Add((nint)id);
    }

    static MethodBase Find(nint id) => (MethodBase)find.Invoke(null, [known.GetValue(RuntimeMethodHandle.FromIntPtr(id))])!;

    /// <summary>Our own code is compiled anyway, as long as it doesn't depend on a type.</summary>
    static bool IsLeftOut(MethodBase method) =>
        method.IsGenericMethod || method.DeclaringType is not { IsGenericType: false } type
        || !type.Assembly.GetName().Name!.StartsWith("songfeng", StringComparison.OrdinalIgnoreCase);
}
