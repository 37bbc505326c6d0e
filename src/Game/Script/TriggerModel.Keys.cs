using System.Globalization;
using System.Runtime.InteropServices;

namespace Songfeng.Game.Script;

/// <summary>
/// The keys by which events find their triggers: "[QuestEvent][bandits][3]". A trigger's event node gives the
/// particulars that it waits for, the context of an event those that are so.
/// </summary>
public sealed partial class TriggerModel
{
    /// <summary>Writes the particulars behind the event's name.</summary>
    public ref struct KeyParts(List<char> key)
    {
        public readonly void Add(ReadOnlySpan<char> text)
        {
            key.Add('[');
            key.AddRange(text);
            key.Add(']');
        }

        public readonly void Add(int number)
        {
            Span<char> digits = stackalloc char[11];
            number.TryFormat(digits, out int length, provider: CultureInfo.InvariantCulture);
            Add(digits[..length]);
        }

        public readonly void Add<E>(E name) where E : struct, Enum => Add(name.ToString());

        /// <summary>A part for each step of "location/region"; none for an empty path.</summary>
        public readonly void AddPath(string? path)
        {
            if (!string.IsNullOrEmpty(path))
                foreach (string step in path.Split('/'))
                    Add(step);
        }
    }

    public delegate void Particulars(in KeyParts key, Context context);

    /// <summary>What is so when an event comes. The rooms whose events these are add theirs.</summary>
    public static Dictionary<CustomFunctionType, Particulars> Facts { get; } = new()
    {
        [CustomFunctionType.PlayerEvent] = static (in key, c) => key.Add((PlayerEvent)c.GetIntArg(ContextArgType.TriggerPlayerEvent, 0)),
        [CustomFunctionType.MapActionEvent] = static (in key, c) => key.Add((MapActionType)c.GetIntArg(ContextArgType.TriggerMapAction, 0)),
        [CustomFunctionType.AnyEntityEvent] = static (in key, c) => key.Add((EntityEvent)c.GetIntArg(ContextArgType.TriggerMapEntityEvent, 0)),
        [CustomFunctionType.SpecificEntityEvent] = static (in key, c) =>
        {
            key.Add(c.GetObjectArg<MapEntityData>(ContextArgType.TriggerMapEntity)?.ID);
            key.Add((EntityEvent)c.GetIntArg(ContextArgType.TriggerMapEntityEvent, 0));
        },
        [CustomFunctionType.ItemReadEvent] = WhichThing,
        [CustomFunctionType.ItemUsedEvent] = WhichThing,
        [CustomFunctionType.DialogClickEvent] = static (in key, c) => key.Add(c.GetObjectArg<string>(ContextArgType.ClickedDialogID)),
        [CustomFunctionType.QueueMessageEnd] = static (in key, c) => key.Add(c.GetObjectArg<string>(ContextArgType.QueueMsgID)),
        [CustomFunctionType.QuestEvent] = static (in key, c) =>
        {
            key.Add(c.GetObjectArg<string>(ContextArgType.TriggerQuest));
            key.Add(c.GetIntArg(ContextArgType.TriggerQuestStage, 0));
        },
        [CustomFunctionType.QuestEntityEvent] = static (in key, c) =>
        {
            key.Add(c.GetObjectArg<string>(ContextArgType.TriggerQuest));
            key.Add(c.GetObjectArg<MapEntityData>(ContextArgType.TriggerMapEntity)?.ID);
            key.Add((QuestEntityEvent)c.GetIntArg(ContextArgType.TriggerQuestEntityEvent, 0));
        },
        [CustomFunctionType.BattleEvent] = static (in key, c) =>
        {
            key.Add(c.GetObjectArg<string>(ContextArgType.BattleID));
            key.Add((BattleResult)c.GetIntArg(ContextArgType.BattleResult, 0));
        },
        [CustomFunctionType.TimeElapsedEvent] = static (in key, _) => key.Add(Time.TotalQuarters),
    };

    static void WhichThing(in KeyParts key, Context context) =>
        key.Add(Items.GetItemDataByID(context.GetIntArg(ContextArgType.ManipulatedItem, -1))?.InfoID);

    /// <summary>The first part of each event's key, and all of it where there are no particulars: those of time come every quarter.</summary>
    static readonly string[] eventNames = [.. Enum.GetValues<CustomFunctionType>().Select(type => $"[{type}]")];

    /// <summary>The key of the event that is looked up.</summary>
    readonly List<char> sought = [];

    /// <summary>Dialogs, messages and battles of the game's own content go by these names.</summary>
    public static string Scoped(string? name) => Own + name;

    /// <summary>The name as tables write it.</summary>
    public static string? Unscoped(string? name) => name?.StartsWith(Own, StringComparison.Ordinal) == true ? name[Own.Length..] : name;

    const string Own = "0_";

    /// <summary>The key for which this event node waits; empty if it names no event.</summary>
    static string GenerateRegisterEventKey(CustomFunction triggerEvent, Context? context)
    {
        if (triggerEvent.Function is not { ReturnType: ArgumentType.Event } waited)
            return "";
        var text = new List<char>();
        var key = new KeyParts(text);
        key.Add(waited.Name);
        // Events that compare, as those of time do, are heard by all who wait for them and judged one by one.
        if (!Array.Exists(waited.Parameters, p => p.ArgType == "ComparisonOperator"))
            for (int i = 0; i < waited.Parameters.Length; i++)
                AddWanted(key, waited.Parameters[i].ArgType, triggerEvent.GetArg(i)?.GetValue(context) ?? default);
        return new(CollectionsMarshal.AsSpan(text));
    }

    static void AddWanted(in KeyParts key, string type, FunctionReturnData value)
    {
        switch (type)
        {
            case "MapRegion" or "MartialMove":
                key.AddPath(value.StringValue);
                break;
            case "Dialog" or "QueueMessage" or "BattleID":
                key.Add(Scoped(value.StringValue));
                break;
            default:
                key.Add(ArgumentType.KindOf(type) == ValueKind.Text ? value.StringValue : ArgumentType.WordOf(type, value.IntValue));
                break;
        }
    }

    /// <summary>Somebody's state is renewed each minute, and hardly anybody waits for that: so no event makes a text of its key.</summary>
    (OrderedDictionary<Trigger, List<CustomFunction>>? Fixed, OrderedDictionary<int, List<CustomFunction>>? Dynamic) FindWaiters(
        CustomFunctionType eventType, Context context)
    {
        sought.Clear();
        sought.AddRange(eventNames[(int)eventType]);
        Facts.GetValueOrDefault(eventType)?.Invoke(new(sought), context);
        ReadOnlySpan<char> key = CollectionsMarshal.AsSpan(sought);
        registered.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var waiters);
        registeredDynamic.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var dynamics);
        return (waiters, dynamics);
    }

    static int Number(CustomFunction node, int arg, Context? context) => node.GetArg(arg)?.GetValue(context).IntValue ?? 0;
}
