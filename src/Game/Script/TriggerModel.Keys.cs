using System.Globalization;
using System.Text;

namespace Songfeng.Game.Script;

/// <summary>
/// The keys by which events find their triggers: "[QuestEvent][bandits][3]". A trigger's event node gives the
/// particulars that it waits for, the context of an event those that are so.
/// </summary>
public sealed partial class TriggerModel
{
    /// <summary>Writes the particulars behind the event's name.</summary>
    public ref struct KeyParts(StringBuilder key)
    {
        public readonly void Add(string? text) => key.Append('[').Append(text).Append(']');

        public readonly void Add(int number) => key.Append('[').Append(CultureInfo.InvariantCulture, $"{number}").Append(']');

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

    delegate void Wanted(in KeyParts key, CustomFunction node, Context? context);

    /// <summary>What is so when an event comes. The rooms whose events these are add theirs.</summary>
    public static Dictionary<CustomFunctionType, Particulars> Facts { get; } = new()
    {
        [CustomFunctionType.PlayerEvent] = static (in key, c) => key.Add((PlayerEvent)c.GetIntArg(ContextArgType.TriggerPlayerEvent, 0)),
        [CustomFunctionType.MapActionEvent] = static (in key, c) => key.Add((MapActionType)c.GetIntArg(ContextArgType.TriggerMapAction, 0)),
        [CustomFunctionType.AnyEntityEvent] = static (in key, c) => key.Add((EntityEvent)c.GetIntArg(ContextArgType.TriggerMapEntityEvent, 0)),
        [CustomFunctionType.DialogClickEvent] = static (in key, c) => key.Add(c.GetObjectArg<string>(ContextArgType.ClickedDialogID)),
        [CustomFunctionType.QueueMessageEnd] = static (in key, c) => key.Add(c.GetObjectArg<string>(ContextArgType.QueueMsgID)),
        [CustomFunctionType.QuestEvent] = static (in key, c) =>
        {
            key.Add(c.GetObjectArg<string>(ContextArgType.TriggerQuest));
            key.Add(c.GetIntArg(ContextArgType.TriggerQuestStage, 0));
        },
        [CustomFunctionType.BattleEvent] = static (in key, c) =>
        {
            key.Add(c.GetObjectArg<string>(ContextArgType.BattleID));
            key.Add((BattleResult)c.GetIntArg(ContextArgType.BattleResult, 0));
        },
        [CustomFunctionType.TimeElapsedEvent] = static (in key, _) => key.Add(TimeModel.Instance.TotalQuarters),
    };

    static readonly Wanted oneText = static (in key, node, c) => key.Add(Text(node, 0, c)),
        onePath = static (in key, node, c) => key.AddPath(Text(node, 0, c)),
        oneNumber = static (in key, node, c) => key.Add(Number(node, 0, c)),
        scoped = static (in key, node, c) => key.Add(Scoped(Text(node, 0, c)));

    static readonly Dictionary<CustomFunctionType, Wanted> wants = new()
    {
        [CustomFunctionType.EnterMapnEvent] = oneText,
        [CustomFunctionType.LeaveMapnEvent] = oneText,
        [CustomFunctionType.PlayerEvent] = static (in key, node, c) => key.Add((PlayerEvent)Number(node, 0, c)),
        [CustomFunctionType.PlayerLeaveEvent] = onePath,
        [CustomFunctionType.PlayerMoveEvent] = onePath,
        [CustomFunctionType.ItemReadEvent] = oneText,
        [CustomFunctionType.ItemUsedEvent] = oneText,
        [CustomFunctionType.MapActionEvent] = static (in key, node, c) => key.Add((MapActionType)Number(node, 0, c)),
        [CustomFunctionType.MapActionWithPositionEvent] = static (in key, node, c) =>
        {
            if (Text(node, 0, c) is not { Length: > 0 } path)
                return;
            key.AddPath(path);
            key.Add((MapActionType)Number(node, 1, c));
        },
        [CustomFunctionType.AnyEntityEvent] = static (in key, node, c) => key.Add((EntityEvent)Number(node, 0, c)),
        [CustomFunctionType.SpecificEntityEvent] = static (in key, node, c) =>
        {
            key.Add(Text(node, 0, c));
            key.Add((EntityEvent)Number(node, 1, c));
        },
        [CustomFunctionType.DialogClickEvent] = scoped,
        [CustomFunctionType.QueueMessageEnd] = scoped,
        [CustomFunctionType.QuestEvent] = static (in key, node, c) =>
        {
            key.Add(Text(node, 0, c));
            key.Add(Number(node, 1, c));
        },
        [CustomFunctionType.BattleEvent] = static (in key, node, c) =>
        {
            key.Add(Scoped(Text(node, 0, c)));
            key.Add((BattleResult)Number(node, 1, c));
        },
        [CustomFunctionType.GenericEntitySpecificMovesCasted] = onePath,
        [CustomFunctionType.GenericEntitySpecificMovesDamage] = onePath,
        [CustomFunctionType.GenericEntitySpecificMovesPerformed] = onePath,
        [CustomFunctionType.GenericEntitySpecificMovesStart] = onePath,
        [CustomFunctionType.GenericEnttiySpecificMovesCommand] = onePath,
        [CustomFunctionType.MartialBattleStart] = NumberAndText,
        [CustomFunctionType.MartialDeath] = NumberAndText,
        [CustomFunctionType.MartialTurnEnd] = NumberAndText,
        [CustomFunctionType.MartialTurnStart] = NumberAndText,
        [CustomFunctionType.ModifierAdded] = oneText,
        [CustomFunctionType.ModifierCostMP] = oneText,
        [CustomFunctionType.ModifierDeath] = oneText,
        [CustomFunctionType.ModifierOver] = oneText,
        [CustomFunctionType.ModifierRefresh] = oneText,
        [CustomFunctionType.ModifierTurnEnd] = oneText,
        [CustomFunctionType.ModifierTurnStart] = oneText,
        [CustomFunctionType.SpecificBuildingDone] = oneNumber,
        [CustomFunctionType.SpecificBuildingStart] = oneNumber,
        [CustomFunctionType.QuestEntityEvent] = static (in key, node, c) =>
        {
            key.Add(Text(node, 0, c));
            key.Add(Text(node, 1, c));
            key.Add((QuestEntityEvent)Number(node, 2, c));
        },
        [CustomFunctionType.TimeElapsedEvent] = oneNumber,
    };

    static void NumberAndText(in KeyParts key, CustomFunction node, Context? context)
    {
        key.Add(Number(node, 0, context));
        key.Add(Text(node, 1, context));
    }

    /// <summary>Dialogs, messages and battles of the game's own content go by these names.</summary>
    public static string Scoped(string? name) => "0_" + name;

    /// <summary>The key for which this event node waits; empty if it names no event.</summary>
    public static string GenerateRegisterEventKey(CustomFunction triggerEvent, Context? context)
    {
        if (!Enum.TryParse<CustomFunctionType>(triggerEvent.FuncType, out var type))
            return "";
        var key = new StringBuilder().Append('[').Append(type).Append(']');
        if (wants.TryGetValue(type, out var want))
            want(new(key), triggerEvent, context);
        return key.ToString();
    }

    public static string GenerateTriggerEventKey(CustomFunctionType eventType, Context context)
    {
        var key = new StringBuilder().Append('[').Append(eventType).Append(']');
        if (Facts.TryGetValue(eventType, out var facts))
            facts(new(key), context);
        return key.ToString();
    }

    static string? Text(CustomFunction node, int arg, Context? context) => node.GetArg(arg)?.GetValue(context).StringValue;

    static int Number(CustomFunction node, int arg, Context? context) => node.GetArg(arg)?.GetValue(context).IntValue ?? 0;
}
