/*
 * Gives scripts two stores to keep values in: one in the Context of the run and one in Triggers,
 * which outlasts it. The run's store takes a number or a text as its key, the global one only a
 * text. Each store can be written by an action or by a condition, and read by a function that
 * returns the value as it was kept.
 */
namespace Songfeng.Game.Script.Functions;

/// <summary>
/// Values that are worked out once and read again: for the rest of the run, or (global) until a game is loaded. The
/// conditions among them always hold, so that a list of conditions can keep what the actions need.
/// </summary>
static class CacheFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Common);
        // The value is worked out here, once; later reads take what was kept and don't run the
        // argument again.
        table.Action("Null CacheObj(Value key, Any value)", "Keeps a value under this number until the run ends.",
            static (in c) => c.Context.CacheObj(c.Int(0), c.Arg(1)));
        table.Action("Null CacheObjWithStringKey(StringValue key, Any value)", "Keeps a value under this name until the run ends.",
            static (in c) => c.Context.CacheObj(c.Text(0), c.Arg(1)));
        table.Action("Null CacheGlobalObj(StringValue key, Any value)", "Keeps a value under this name until a game is loaded.",
            static (in c) => Triggers.CacheObj(c.Text(0), c.Arg(1)));
        // Only the global store has a function to forget a single value.
        table.Action("Null RemoveGlobalObj(StringValue key)", "Forgets the value that is kept under this name until a game is loaded.",
            static (in c) => Triggers.RemoveCacheObj(c.Text(0)));
        table.Bool("SingleCondition CacheObjCondition(Value key, Any value)", "Keeps a value under this number until the run ends. It always holds.",
            static (in c) =>
            {
                // Keeping is a side effect of asking the condition, so it has to be asked before
                // anything reads the key.
                c.Context.CacheObj(c.Int(0), c.Arg(1));
                return true;
            });
        table.Bool("SingleCondition CacheObjConditionWithStringKey(StringValue key, Any value)",
            "Keeps a value under this name until the run ends. It always holds.",
            static (in c) =>
            {
                c.Context.CacheObj(c.Text(0), c.Arg(1));
                return true;
            });
        table.Bool("SingleCondition CacheGlobalObjCondition(StringValue key, Any value)",
            "Keeps a value under this name until a game is loaded. It always holds.",
            static (in c) =>
            {
                // Writes to Triggers and not to the Context, so runs that come later find the
                // value too.
                Triggers.CacheObj(c.Text(0), c.Arg(1));
                return true;
            });
        // Added with Any because the kind depends on what was kept. The reader must ask for that
        // same kind: a kept int read as a float counts 0.
        table.Any("Any GetCacheObj(Value key)", "The value that the run keeps under this number.", static (in c) => c.Context.GetObjCache(c.Int(0)));
        table.Any("Any GetCacheObjWithStringKey(StringValue key)", "The value that the run keeps under this name.",
            static (in c) => c.Context.GetObjCache(c.Text(0)));
        // Must be given the same text as the function that kept the value; the stores of the run
        // aren't searched.
        table.Any("Any GetCacheGlobalObj(StringValue key)", "The value that is kept under this name until a game is loaded.",
            static (in c) => Triggers.GetCacheObj(c.Text(0)));
    }
}
