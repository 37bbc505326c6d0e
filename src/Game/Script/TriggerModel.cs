namespace Songfeng.Game.Script;

/// <summary>
/// Lets authored content answer to what happens. Rooms announce an event with what they know of it; the triggers that
/// wait for just that are found by a key made of the event's name and its particulars.
/// </summary>
public sealed partial class TriggerModel : Model<TriggerModel, TriggerGameData, TriggerUserData>
{
    OrderedDictionary<string, Trigger> triggers = [];

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, OnQuarterChanged);
        EventDispatcher.AddListener(Events.NewGameStepOne, FireTimeEvents);
    }

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadGame<BuildPackData<Trigger>>("Trigger/Triggers", pack =>
        {
            triggers = pack.DataMap;
            foreach (var (id, trigger) in triggers)
            {
                trigger.ID = id;
                trigger.LanguageData = pack.TextMap.GetValueOrDefault(id);
            }
        }, optional: true);
    }

    protected override void Use(TriggerGameData table)
    {
        if (table.VariableMap.Values.FirstOrDefault(v => !table.TriggerVariableTypeInfoMap.ContainsKey(v.Type)) is { } variable)
            throw new InvalidDataException($"The variable '{variable.ID}' is of a type that there isn't.");
    }

    public override void LoadUserData(SaveFiles saved)
    {
        globalCache.Clear();
        base.LoadUserData(saved);
    }

    /// <summary>Finds out which triggers wait for events, and forgets what belongs to triggers that are gone.</summary>
    public override void AfterLoadUserData()
    {
        registered.Clear();
        registeredDynamic.Clear();
        Array.Clear(waiting);
        switched.Clear();
        var switches = UserData.TriggerSwitchMap;
        foreach (string id in switches.Keys.Where(id => !triggers.ContainsKey(id)).ToArray())
            switches.Remove(id);
        foreach (var trigger in triggers.Values)
        {
            if (trigger.Ignore)
                continue;
            if (!switches.TryGetValue(trigger.ID, out bool on) && (on = trigger.Enable))
                switches.Add(trigger.ID, true);
            if (on)
                RegisterEvent(trigger);
        }
        foreach (var dynamic in UserData.DynamicTriggerMap.Values.ToArray())
            if (triggers.ContainsKey(dynamic.TriggerID))
                RegisterDynamicTrigger(dynamic);
            else
                UserData.DynamicTriggerMap.Remove(dynamic.ID);
    }

    /// <summary>It belongs to an entry of another table.</summary>
    public void Add(Trigger trigger) => triggers.Add(trigger.ID, trigger);

    public Trigger? GetTrigger(string? triggerID) => string.IsNullOrEmpty(triggerID) ? null : triggers.GetValueOrDefault(triggerID);

    public IReadOnlyCollection<Trigger> GetAllTriggers() => triggers.Values;

    public bool IsTriggerEnabled(string? key) => key is not null && UserData.TriggerSwitchMap.GetValueOrDefault(key);

    /// <summary>It counts for events from the end of the one that is being answered.</summary>
    public void SetTriggerState(string key, bool enable)
    {
        if (IsTriggerEnabled(key) != enable)
            switched[key] = enable;
        UserData.TriggerSwitchMap[key] = enable;
    }
}
