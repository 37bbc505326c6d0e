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

    public static T Instance => HasInstance ? instance! : new Node(typeof(T).Name).Add<T>();

    public static bool HasInstance => instance is { IsDestroyed: false };

    protected override void OnCreate()
    {
        if (!HasInstance)
            instance = (T)this;
    }
}
