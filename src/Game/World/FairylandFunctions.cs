namespace Songfeng.Game.World;

/// <summary>How stories open hidden realms and end them.</summary>
static class FairylandFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Map);
        table.Bool("SingleCondition CheckFairylandState(FairylandID realm, FairylandState state)", "Whether the hidden realm is in this state.",
            static (in c) => Fairylands.GetFairylandData(c.Text(0)) is { } data && (int)data.State == c.Int(1));
        table.Action("Null OpenFairyland(FairylandID realm)", "The hidden realm can be entered.", static (in c) => Fairylands.OpenFairyland(c.Text(0) ?? ""));
        table.Action("Null FinishFairyland(FairylandID realm)", "What the hidden realm was open for is done: it closes some time later.",
            static (in c) => Fairylands.FinishFairyland(c.Text(0) ?? ""));
        table.Action("Null CloseFairyland(FairylandID realm)", "Nobody can enter the hidden realm any more.",
            static (in c) => Fairylands.CloseFairyland(c.Text(0) ?? ""));
    }
}
