namespace Songfeng.Game.Script;

public sealed partial class TriggerModel
{
    // Content that answers its own event again and again is stopped here.
    const int MostNested = 16;

    /// <summary>Who waits under a key: a trigger (or a dynamic one) and which of its event nodes.</summary>
    readonly Dictionary<string, OrderedDictionary<Trigger, List<CustomFunction>>> registered = [];
    readonly Dictionary<string, OrderedDictionary<int, List<CustomFunction>>> registeredDynamic = [];

    /// <summary>How many keys wait for each event: where none does, nothing has to be looked up.</summary>
    readonly int[] waiting = new int[Enum.GetValues<CustomFunctionType>().Length];
    readonly OrderedDictionary<string, bool> switched = [];
    int nested, running;

    /// <summary>The event that is being answered, or -1.</summary>
    public int TriggeringEventType { get; private set; } = -1;

    /// <summary>Any trigger waits for it; else nobody needs to tell it with all its particulars.</summary>
    public bool IsAwaited(CustomFunctionType eventType) => waiting[(int)eventType] > 0;

    /// <summary>Something has happened. True if any trigger acts on it.</summary>
    public bool TriggerEvent(CustomFunctionType eventType, Context context)
    {
        if (waiting[(int)eventType] == 0)
        {
            CheckTriggerSwitch();
            return false;
        }
        if (nested >= MostNested)
        {
            FunctionModel.EndRun($"Triggers answer {eventType} with itself without end.");
            return false;
        }
        int outer = TriggeringEventType;
        TriggeringEventType = (int)eventType;
        nested++;
        using var runs = ListPool<(Trigger Trigger, int Times, int Dynamic)>.Lend();
        try
        {
            FindRuns(eventType, context, runs);
            // What runs is settled before anything acts: actions may switch, add and remove triggers.
            foreach (var (trigger, times, dynamic) in runs)
                Run(trigger, times, dynamic, context);
            return runs.Count > 0;
        }
        finally
        {
            TriggeringEventType = outer;
            nested--;
            CheckTriggerSwitch();
        }
    }

    /// <summary>The player has done something that triggers can wait for.</summary>
    public void TellOf(PlayerEvent what)
    {
        using var context = Contexts.Lend();
        context.SetIntArg(ContextArgType.TriggerPlayerEvent, (int)what);
        TriggerEvent(CustomFunctionType.PlayerEvent, context);
    }

    /// <summary>Whether any trigger waits for it, whatever else it asks for.</summary>
    public bool IsAwaited(CustomFunctionType eventType, Context context) =>
        FindWaiters(eventType, context) is var (triggers, added) && (added is not null || triggers?.Keys.Any(IsOn) == true);

    /// <summary>Which triggers would act on it if it happened now.</summary>
    public List<Trigger> FindAnswering(CustomFunctionType eventType, Context context)
    {
        using var runs = ListPool<(Trigger Trigger, int Times, int Dynamic)>.Lend();
        FindRuns(eventType, context, runs);
        return [.. runs.Select(static run => run.Trigger)];
    }

    /// <summary>An id without trigger counts as fulfilled.</summary>
    public bool CheckCondition(string? triggerID, bool showFailedMsg, Context context) => CheckCondition(GetTrigger(triggerID), showFailedMsg, context);

    public bool CheckCondition(Trigger? trigger, bool showFailedMsg, Context context)
    {
        if (FindFailed(trigger, context) is not { } failed)
            return true;
        if (showFailedMsg && failed.GetReason(trigger!.GetLanguageData(), context) is { } why)
        {
            Records.AddRecord(CustomColor.Normal, why);
            EventDispatcher.Broadcast(Events.Record.AddFloatText, why);
        }
        return false;
    }

    /// <summary>Why it isn't fulfilled, as the player reads it; null if it is. An author who gives no reason leaves it at a shrug.</summary>
    public string? WhyNot(string? triggerID, Context context) => GetTrigger(triggerID) is { } trigger && FindFailed(trigger, context) is { } failed
        ? failed.GetReason(trigger.GetLanguageData(), context) ?? Texts.GetText("Deed.NotNow")
        : null;

    /// <summary>The first condition that doesn't hold.</summary>
    static CustomFunction? FindFailed(Trigger? trigger, Context context)
    {
        if (trigger is null)
            return null;
        var outer = Enter(trigger, context);
        try
        {
            foreach (var condition in trigger.Conditions)
                if (!condition.Execute(context).BoolValue)
                    return condition;
            return trigger.Actions.Find(BringsMember);
        }
        finally
        {
            Leave(outer, context);
        }
    }

    /// <summary>Whoever has joined the school doesn't stand before its gate as a stranger once more.</summary>
    static bool BringsMember(CustomFunction action) => action.GetNew("MapEntityData") is { } who
        && Entities.GetEntityData(who.StringValue) is CharacterEntity { Character.IsJoinedSchool: true };

    public void ExecuteAction(Trigger trigger, Context context)
    {
        if (running >= MostNested)
        {
            FunctionModel.EndRun($"The trigger '{trigger.ID}' sets itself off without end.");
            return;
        }
        if (running++ == 0)
            Records.EndLine();
        var outer = Enter(trigger, context);
        foreach (var action in trigger.Actions)
        {
            action.Execute(context);
            if (context.Skip)
                break;
        }
        context.Skip = false;
        Leave(outer, context);
        running--;
    }

    /// <summary>Runs a trigger whatever its events and its switch are. False if there is none or its conditions fail.</summary>
    public bool ExecuteIgnoreEvent(string? triggerID, bool showFailedMsg, Context context, bool ignoreCondition)
    {
        if (GetTrigger(triggerID) is not { } trigger || !ignoreCondition && !CheckCondition(trigger, showFailedMsg, context))
            return false;
        ExecuteAction(trigger, context);
        return true;
    }

    /// <summary>From now on calls are about this one: its texts, its name. The answer is the one that they were about.</summary>
    internal static Trigger? Enter(Trigger trigger, Context context)
    {
        var outer = context.GetObjectArg<Trigger>(ContextArgType.CurTrigger);
        context.SetObjectArg(ContextArgType.CurTrigger, trigger);
        return outer;
    }

    internal static void Leave(Trigger? outer, Context context)
    {
        context.SetObjectArg(ContextArgType.CurTrigger, outer);
        // What the next one brings doesn't wait for what this one has yet to tell.
        if (outer is null)
            context.SetObjectArg(ContextArgType.ComesLater, null);
    }

    void FindRuns(CustomFunctionType type, Context context, List<(Trigger, int, int)> runs)
    {
        var (waiters, dynamics) = FindWaiters(type, context);
        // One event may be told twice, and those of the tables were added by nobody.
        context.SetIntArg(ContextArgType.CurDynamicTrigger, -1);
        if (waiters is not null)
            foreach (var (trigger, nodes) in waiters)
                if (IsOn(trigger) && Times(trigger, nodes) is > 0 and var times)
                    runs.Add((trigger, times, -1));
        if (dynamics is not null)
            foreach (var (id, nodes) in dynamics)
            {
                // Its conditions may ask for it, too.
                context.SetIntArg(ContextArgType.CurDynamicTrigger, id);
                if (GetDynamicTrigger(id) is { } dynamic
                    && GetTrigger(dynamic.TriggerID) is { } trigger
                    && Times(trigger, nodes) is > 0 and var times)
                    runs.Add((trigger, times, id));
            }

        // Each event node that fits means one run; the conditions are tested once.
        int Times(Trigger trigger, List<CustomFunction> nodes)
        {
            int times = 0;
            foreach (var node in nodes)
            {
                if (!Fits(type, node, context))
                    continue;
                if (times == 0 && !CheckCondition(trigger, showFailedMsg: false, context))
                    return 0;
                times++;
            }
            return times;
        }
    }

    void Run(Trigger trigger, int times, int dynamic, Context context)
    {
        bool isDynamic = dynamic >= 0;
        if (isDynamic && GetDynamicTrigger(dynamic) is null)
            return;
        context.SetIntArg(ContextArgType.CurDynamicTrigger, dynamic);
        for (int i = 0; i < times; i++)
        {
            ExecuteAction(trigger, context);
            if (!trigger.AutoDisable)
                continue;
            if (isDynamic)
                RemoveDynamicTrigger(dynamic);
            else
                SetTriggerState(trigger.ID, enable: false);
        }
    }

    void RegisterEvent(Trigger trigger)
    {
        UnRegisterEvent(trigger);
        foreach (var node in trigger.Events)
            if (GenerateRegisterEventKey(node, null) is { Length: > 0 } key)
                Wait(registered, key, trigger, node);
    }

    void UnRegisterEvent(Trigger trigger)
    {
        foreach (var node in trigger.Events)
            Forget(registered, GenerateRegisterEventKey(node, null), trigger);
    }

    /// <summary>Who waits is on, unless he was switched off since the event that is being answered.</summary>
    bool IsOn(Trigger waiter) => switched.Count == 0 || IsTriggerEnabled(waiter.ID);

    void Wait<T>(Dictionary<string, OrderedDictionary<T, List<CustomFunction>>> index, string key, T id, CustomFunction node) where T : notnull
    {
        if (!index.TryGetValue(key, out var waiters))
        {
            index[key] = waiters = [];
            waiting[(int)EventOf(key)!]++;
        }
        if (!waiters.TryGetValue(id, out var nodes))
            waiters.Add(id, nodes = []);
        nodes.Add(node);
    }

    void Forget<T>(Dictionary<string, OrderedDictionary<T, List<CustomFunction>>> index, string key, T id) where T : notnull
    {
        if (!index.TryGetValue(key, out var waiters) || !waiters.Remove(id) || waiters.Count > 0)
            return;
        index.Remove(key);
        waiting[(int)EventOf(key)!]--;
    }

    /// <summary>Null if there is no such event: saved games keep the names of those that something waits for.</summary>
    static CustomFunctionType? EventOf(string key) =>
        Enum.TryParse<CustomFunctionType>(key.AsSpan(1, key.IndexOf(']') - 1), out var type) ? type : null;

    /// <summary>Triggers that were switched begin or cease to wait for events.</summary>
    void CheckTriggerSwitch()
    {
        // Not while an outer event still walks its lists.
        if (nested > 0 || switched.Count == 0)
            return;
        foreach (var (id, on) in switched)
            if (GetTrigger(id) is not { } trigger)
                continue;
            else if (on)
                RegisterEvent(trigger);
            else
                UnRegisterEvent(trigger);
        switched.Clear();
    }
}
