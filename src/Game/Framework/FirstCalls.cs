using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Songfeng.Game.Framework;

/// <summary>
/// A release comes compiled, but .NET still has to find every method when it is first called, and on the first morning of a school those
/// are thousands. So a worker has them found while the player looks at the title; else the first frames would take half as long again.
/// </summary>
public static class FirstCalls
{
    /// <summary>
    /// A release leaves some ten to be compiled. Who meets more has none before him: there everything would have to be, which takes longer
    /// than anybody looks at a title.
    /// </summary>
    const int MostToCompile = 50;

    static Task? search;

    /// <summary>Done when all are found.</summary>
    public static Task Search => search ?? Task.CompletedTask;

    /// <summary>Those of the engine, the game and its panels. No frame waits for what workers paint with.</summary>
    public static void Find()
    {
        Assembly[] own = [typeof(Scene).Assembly, typeof(FirstCalls).Assembly, GlobalManager.Panels.GetType().Assembly];
        search ??= Task.Run(() => Array.ForEach(own, FindAll));
    }

    /// <summary>By their numbers: objects that describe them all would fill 25 MB. None of their code runs.</summary>
    static unsafe void FindAll(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out byte* start, out int length))
            return;
        var metadata = new MetadataReader(start, length);
        long most = JitInfo.GetCompiledMethodCount(currentThread: true) + MostToCompile;
        foreach (var type in metadata.TypeDefinitions.Select(metadata.GetTypeDefinition).Where(static type => type.GetGenericParameters().Count == 0))
            foreach (var method in type.GetMethods())
                if (JitInfo.GetCompiledMethodCount(currentThread: true) > most)
                    return;
                else if (metadata.GetMethodDefinition(method) is { RelativeVirtualAddress: not 0 } found && found.GetGenericParameters().Count == 0)
                    Find(assembly.ManifestModule, MetadataTokens.GetToken(method));
    }

    static void Find(Module module, int method)
    {
        try
        {
            RuntimeHelpers.PrepareMethod(module.ModuleHandle.GetRuntimeMethodHandleFromMetadataToken(method));
        }
        catch (Exception e)
        {
            Log.Warning($"{module.Name} has a method that can't be called here: {e.Message}");
        }
    }
}
