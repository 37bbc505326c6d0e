/*
 * Carries what a run of scripts is given and what it borrows. A caller takes a Context from
 * ContextModel and puts the event's arguments in by kind, where script calls find them; the lists
 * they ask for are noted here. Dispose ends the run: TakeBack empties the context, returns the
 * lists and keeps it for a later Lend. So neither the context nor a list from it may be held after
 * that.
 */
namespace Songfeng.Game.Script;

/// <summary>What an event tells the scripts that it sets off.</summary>
public enum ContextArgType
{
    ManipulatedItem, ManipulatedItemAmount, TriggerPlayer, CurTrigger, CurDynamicTrigger, LastDynamicTrigger, ClickedDialogID,
    ClickedButtonID, TriggerQuest, TriggerQuestStage, GivenMoney, BattleID, BattleResult, QueueMsgID, LoopInt, LastCreatedDialog,
    FilterCharacter, EnumCharacter, FilterItem, TriggerBuilding, TriggerMapEntity, LastCreatedMapEntity, TriggerMapEntityEvent,
    TriggerQuestEntityEvent, TriggerNPC, MovedCharacter, TriggerPlayerEvent, TriggerMapAction, FilterCharacterEntity,
    EnumCharacterEntity, FilterMapEntity, EnumMapEntity, TriggerBattleEntity, CasterBattleEntity, TargetBattleEntity,
    MurdererBattleEntity, DamageBattleEntity, FilterBattleEntity, EnumBattleEntity, CostMP, BattleActionResult, TriggerMartialType,
    Modifier, EnumModifier, FilterModifier, TriggerErrand, TriggerStableAlliance, ComesLater,
    /// <summary>
    /// Has to stay last: it is the number of kinds, 48 now, and the size of both arrays. The bits
    /// of hasInt have room for 64.
    /// </summary>
    Count,
}

/// <summary>
/// Everything that a run of scripts needs beside its calls. <see cref="ContextModel"/> lends it for a block:
/// <c>using var context = Contexts.Lend();</c>. Nothing of it lasts.
/// </summary>
public sealed class Context : IDisposable
{
    readonly int[] ints = new int[(int)ContextArgType.Count];
    readonly object?[] objects = new object?[(int)ContextArgType.Count];
    readonly Dictionary<int, FunctionReturnData> cacheByNumber = [];
    readonly Dictionary<string, FunctionReturnData> cacheByName = [];
    readonly List<ListPool<int>.Lent> intLists = [];
    readonly List<ListPool<string>.Lent> stringLists = [];
    readonly List<ListPool<object>.Lent> objectLists = [];
    /// <summary>
    /// One bit for each kind, set while a number is there, which tells a given 0 from none. The
    /// shifts need 1ul: with an int, CostMP (39) would land on bit 7, that of ClickedButtonID.
    /// </summary>
    ulong hasInt;

    internal bool IsLent { get; set; }

    /// <summary>The actions that are left in this run are passed over.</summary>
    public bool Skip { get; set; }

    public void SetIntArg(ContextArgType kind, int value)
    {
        ints[(int)kind] = value;
        hasInt |= 1ul << (int)kind;
    }

    public void SetObjectArg(ContextArgType kind, object? value) => objects[(int)kind] = value;

    public bool TryGetIntArg(ContextArgType kind, out int value)
    {
        value = ints[(int)kind];
        return (hasInt & 1ul << (int)kind) != 0;
    }

    public int GetIntArg(ContextArgType kind, int otherwise) => TryGetIntArg(kind, out int value) ? value : otherwise;

    /// <summary>
    /// Null if nothing was set, and also if what is there is no T.
    /// </summary>
    public T? GetObjectArg<T>(ContextArgType kind) where T : class => objects[(int)kind] as T;

    void RemoveIntArg(ContextArgType kind)
    {
        ints[(int)kind] = 0;
        hasInt &= ~(1ul << (int)kind);
    }

    /// <summary>Puts one of a list where the calls inside find it: a number or an object.</summary>
    internal void Set<T>(ContextArgType kind, T value)
    {
        if (value is int number)
            SetIntArg(kind, number);
        else
            SetObjectArg(kind, value);
    }

    internal (bool Has, int Number, object? Object) Keep(ContextArgType kind) => (TryGetIntArg(kind, out int number), number, objects[(int)kind]);

    /// <summary>
    /// Takes what Keep gave, so that a list walked inside another of the same kind can hand the
    /// outer one its place back. The number is removed first: if there was none before, the last
    /// one set would otherwise still count as given.
    /// </summary>
    internal void Restore(ContextArgType kind, (bool Has, int Number, object? Object) kept)
    {
        RemoveIntArg(kind);
        if (kept.Has)
            SetIntArg(kind, kept.Number);
        objects[(int)kind] = kept.Object;
    }

    public void CacheObj(int key, FunctionReturnData value) => cacheByNumber[key] = value;

    public void CacheObj(string? key, FunctionReturnData value)
    {
        if (!string.IsNullOrEmpty(key))
            cacheByName[key] = value;
    }

    public FunctionReturnData GetObjCache(int key) => cacheByNumber.GetValueOrDefault(key);

    public FunctionReturnData GetObjCache(string? key) => string.IsNullOrEmpty(key) ? default : cacheByName.GetValueOrDefault(key);

    /// <summary>A list that a script may answer with; it goes back when the run ends.</summary>
    public List<int> GetIntList() => Borrow(intLists);

    public List<string> GetStringList() => Borrow(stringLists);

    /// <summary>
    /// GetList comes here for every T but int and string, and its cast holds only for object, since
    /// a List&lt;object&gt; is no list of another class.
    /// </summary>
    public List<object> GetObjectList() => Borrow(objectLists);

    /// <summary>One of the three above.</summary>
    internal List<T> GetList<T>() =>
        (List<T>)(object)(typeof(T) == typeof(int) ? GetIntList() : typeof(T) == typeof(string) ? GetStringList() : GetObjectList());

    public void Dispose() => Contexts.TakeBack(this);

    internal void Clear()
    {
        Skip = false;
        hasInt = 0;
        Array.Clear(ints);
        Array.Clear(objects);
        cacheByNumber.Clear();
        cacheByName.Clear();
        GiveBack(intLists);
        GiveBack(stringLists);
        GiveBack(objectLists);
    }

    static List<T> Borrow<T>(List<ListPool<T>.Lent> lent)
    {
        var list = ListPool<T>.Lend();
        lent.Add(list);
        return list;
    }

    static void GiveBack<T>(List<ListPool<T>.Lent> lent)
    {
        foreach (var list in lent)
            list.Dispose();
        // Without this the next Clear would give the same lists back a second time.
        lent.Clear();
    }
}

/// <summary>Lends contexts to whoever sets off scripts.</summary>
public sealed class ContextModel : ModelBase<ContextModel>
{
    readonly Stack<Context> idle = [];

    public Context Lend()
    {
        var context = idle.TryPop(out var free) ? free : new();
        context.IsLent = true;
        return context;
    }

    internal void TakeBack(Context context)
    {
        // A second Dispose stops here. Otherwise the context would be in idle twice, and two
        // borrowers would write into the same one.
        if (!context.IsLent)
            return;
        context.IsLent = false;
        // Before the push, as Lend hands out an idle context just as it is.
        context.Clear();
        idle.Push(context);
    }
}
