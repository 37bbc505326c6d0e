namespace Songfeng.Game.Script;

/// <summary>Runs calls of script functions.</summary>
public sealed partial class FunctionModel : ModelBase<FunctionModel>
{
    // Deeper than any author nests; what comes here calls itself for ever.
    const int DeepestCall = 200;

    static int depth, deepest = DeepestCall;
    static bool isEnding;

    /// <summary>A function that fails is logged and answers nothing; so does one that there isn't.</summary>
    public static FunctionReturnData Execute(CustomFunction node, Context? context)
    {
        if ((node.Handler ??= Functions.Find(node.FuncType)) is not { } function
            || function.IsAction && (isEnding || context is { Skip: true } || TriggerModel.IsAside && !function.StaysInFight))
            return default;
        if (depth >= deepest)
        {
            // From now on all calls are too deep: one that calls itself twice would be at it for ever.
            Log.ErrorOnce($"{node.FuncType} is called inside itself without end.");
            deepest = 0;
            return default;
        }
        depth++;
        try
        {
            return function.Run(new Call(node, context));
        }
        catch (Exception e)
        {
            // Once for each call: some are made every quarter of an hour.
            if (!node.HasFailed)
                Log.Warning($"{node.FuncType}: {e.Message}\n{e.StackTrace}");
            node.HasFailed = true;
            return default;
        }
        finally
        {
            if (--depth == 0)
            {
                deepest = DeepestCall;
                isEnding = false;
            }
        }
    }

    /// <summary>No more actions, until what runs now has come to its end.</summary>
    internal static void EndRun(string why)
    {
        Log.ErrorOnce(why);
        isEnding = depth > 0;
    }
}
