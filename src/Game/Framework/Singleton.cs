using System.Runtime.CompilerServices;

namespace Songfeng.Game.Framework;

/// <summary>An object that is there once, from its first use to the end.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    public static T Instance { get; } = new();
}

/// <summary>A component that is there once, on a node of its own. Asking for it makes it.</summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>, new()
{
    static T? instance;

    public static T Instance
    {
        // Every rule asks for models all the time. Without what makes them this is a look at one field.
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => instance is { IsDestroyed: false } there ? there : Make();
    }

    public static bool HasInstance => instance is { IsDestroyed: false };

    /// <summary>Another answers for it meanwhile.</summary>
    protected static void StandIn(T other, Action meanwhile)
    {
        var own = instance;
        instance = other;
        try
        {
            meanwhile();
        }
        finally
        {
            instance = own;
        }
    }

    static T Make() => new Node(typeof(T).Name).Add<T>();

    protected override void OnCreate()
    {
        if (!HasInstance)
            instance = (T)this;
    }
}
