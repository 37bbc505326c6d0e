namespace Songfeng.Game.World;

/// <summary>What scripts give people to talk about.</summary>
static class TalkFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Message);
        table.Action("Null PeopleTalkOf(StringValue what, Value days)", static (in c) => TalkModel.Instance.Remember(c.Text(0) ?? "", c.Int(1)));
    }
}
