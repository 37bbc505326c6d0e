namespace Songfeng.Engine;

/// <summary>How one scene takes the place of another.</summary>
public static partial class Scene
{
    static SceneStart? current;
    static (SceneStart Start, Action? Loaded)? coming;

    /// <summary>
    /// All that lives goes, and this begins: at once, or before the next frame if one is running or a worker still looks at what there
    /// was. Of two only the last comes.
    /// </summary>
    /// <param name="loaded">Is called when all of it is there, so never for one that fails or that another takes the place of.</param>
    public static void Load(SceneStart start, Action? loaded = null)
    {
        coming = (start, loaded);
        if (Rests.IsSet && look is not { IsCompleted: false })
            BeginComing();
    }

    /// <summary>The same for a player, who leaves the one in which he is.</summary>
    public static void GoTo(SceneStart start)
    {
        if (current is null)
            Load(start);
        else
            current.Leave(() => Load(start));
    }

    static void BeginComing()
    {
        var (start, loaded) = coming!.Value;
        coming = null;
        // The first one finds what was made ready for it.
        if (current is not null)
        {
            var screen = Stage.Screen;
            Clear();
            Stage.Use(screen);
        }
        current = start;
        new Node(start.GetType().Name).Add(start).StartRoutine(Follow(start, loaded));
    }

    static IEnumerator<Wait> Follow(SceneStart start, Action? loaded)
    {
        Log.Info($"{start.GetType().Name} begins");
        using var steps = start.Begin();
        while (!start.IsDestroyed && steps.MoveNext())
            yield return steps.Current;
        if (start.IsDestroyed)
            yield break;
        Log.Info($"{start.GetType().Name} is there");
        loaded?.Invoke();
    }
}
