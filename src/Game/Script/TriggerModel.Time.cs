namespace Songfeng.Game.Script;

public sealed partial class TriggerModel
{
    const string ElapsedTime = nameof(CustomFunctionType.ElapsedTimeEvent);

    /// <summary>The delayed trigger that a script created last; 0 for none.</summary>
    public int LastCreateDelayTriggerID { get => UserData.LastCreateDelayTriggerID; set => UserData.LastCreateDelayTriggerID = value; }

    /// <summary>Runs or switches a trigger so many quarters of an hour from now, once.</summary>
    public DelayTrigger AddDelayTrigger(DelayTriggerType type, int delay, string triggerID, bool enableFlag = false)
    {
        var delayed = new DelayTrigger
        {
            Type = type,
            ID = UserData.NextDelayTriggerID++,
            QuarterTime = Time.TotalQuarters + delay,
            TriggerID = triggerID,
            SetEnabled = enableFlag,
        };
        UserData.DelayTriggers.Add(delayed);
        return delayed;
    }

    /// <summary>Only for those that run something.</summary>
    public void RemoveDelayTrigger(int id) => UserData.DelayTriggers.RemoveAll(d => d.ID == id && d.Type == DelayTriggerType.Execute);

    /// <summary>Waits for a trigger's events, and these beside them, with their arguments as they are now.</summary>
    public DynamicTrigger AddDynamicTrigger(string triggerID, Context context, List<CustomFunction>? events)
    {
        var trigger = GetTrigger(triggerID) ?? throw new ArgumentException($"there is no trigger '{triggerID}'");
        var dynamic = new DynamicTrigger { ID = UserData.NextDynamicTriggerID++, TriggerID = triggerID };
        foreach (var node in (events ?? []).Concat(trigger.Events))
        {
            var own = node.Clone();
            if (own.FuncType == ElapsedTime)
                own.IntCacheValues = new() { [1] = Number(own, 1, context) };
            dynamic.Events.Add(own);
            dynamic.RegisteredEventKeys.Add(GenerateRegisterEventKey(own, context));
        }
        UserData.DynamicTriggerMap.Add(dynamic.ID, dynamic);
        RegisterDynamicTrigger(dynamic);
        return dynamic;
    }

    DynamicTrigger? GetDynamicTrigger(int id) => UserData.DynamicTriggerMap.GetValueOrDefault(id);

    public void RemoveDynamicTrigger(int id)
    {
        if (!UserData.DynamicTriggerMap.Remove(id, out var dynamic))
            return;
        foreach (string key in dynamic.RegisteredEventKeys)
            Forget(registeredDynamic, key, id);
    }

    /// <summary>The clock tells of each new quarter of an hour, and of the first of a new game.</summary>
    public void FireTimeEvents()
    {
        using var context = Contexts.Lend();
        TriggerEvent(CustomFunctionType.TimeElapsedEvent, context);
        TriggerEvent(CustomFunctionType.ElapsedTimeEvent, context);
        TriggerEvent(CustomFunctionType.TimeEvent, context);
    }

    void RegisterDynamicTrigger(DynamicTrigger dynamic)
    {
        foreach (var (node, key) in dynamic.Events.Zip(dynamic.RegisteredEventKeys))
            if (string.IsNullOrEmpty(key))
                continue;
            else if (EventOf(key) is null)
                Log.Warning($"'{dynamic.TriggerID}' waits for {key}, which has another name by now: it won't come.");
            else
                Wait(registeredDynamic, key, dynamic.ID, node);
    }

    /// <summary>The events of time compare the clock with what they wait for; for all others the key says enough.</summary>
    static bool Fits(CustomFunctionType type, CustomFunction node, Context context)
    {
        int now = Time.TotalQuarters;
        return type switch
        {
            CustomFunctionType.TimeEvent =>
                Comparing.Compare(now, Time.CalcTotalQuarters(Number(node, 1, context)), (CompareType)Number(node, 0, context)),
            CustomFunctionType.ElapsedTimeEvent =>
                Comparing.Compare(now, node.IntCacheValues?.GetValueOrDefault(1) ?? 0, (CompareType)Number(node, 0, context)),
            _ => true,
        };
    }

    void OnQuarterChanged()
    {
        int now = Time.TotalQuarters;
        var flags = UserData.CountdownFlagMap;
        for (int i = flags.Count - 1; i >= 0; i--)
            if (flags.GetAt(i).Value <= now)
                flags.RemoveAt(i);

        // Found first: what runs may add others, and remove those that are due as well.
        using var due = ListPool<DelayTrigger>.Lend();
        var delayed = UserData.DelayTriggers;
        for (int i = delayed.Count - 1; i >= 0; i--)
            if (delayed[i].QuarterTime <= now)
                due.Add(delayed[i]);
        foreach (var d in due)
        {
            if (!delayed.Remove(d))
                continue;
            if (d.Type == DelayTriggerType.Switch)
            {
                SetTriggerState(d.TriggerID, d.SetEnabled);
                continue;
            }
            using var context = Contexts.Lend();
            ExecuteIgnoreEvent(d.TriggerID, showFailedMsg: false, context, ignoreCondition: false);
        }
        CheckTriggerSwitch();
    }
}
