namespace Songfeng.Game.World;

/// <summary>How stories open hidden realms and end them.</summary>
static class FairylandFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Map);
        table.Bool("SingleCondition CheckFairylandState(FairylandID realm, FairylandState state)",
            static (in c) => HiddenRealms.GetFairylandData(c.Text(0)) is { } data && (int)data.State == c.Int(1));
        table.Action("Null OpenFairyland(FairylandID realm)", static (in c) => HiddenRealms.OpenFairyland(c.Text(0) ?? ""));
        table.Action("Null FinishFairyland(FairylandID realm)", static (in c) => HiddenRealms.FinishFairyland(c.Text(0) ?? ""));
        table.Action("Null CloseFairyland(FairylandID realm)", static (in c) => HiddenRealms.CloseFairyland(c.Text(0) ?? ""));
    }
}
