namespace Songfeng.Game.World;

/// <summary>What scripts do to the land and to the party on it, and what they hear of its way.</summary>
static class MapFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Map);
        table.Action("Null AddMapFlag(MapFlag flag)", static (in c) => MapModel.Instance.AddFlag(c.Text(0)!));
        table.Action("Null RemoveMapFlag(MapFlag flag)", static (in c) => MapModel.Instance.RemoveFlag(c.Text(0)!));
        table.Action("Null Teleport(MapRegion region)", static (in c) =>
        {
            if (c.Text(0)?.Split('/') is [var map, var region])
                MapModel.Instance.MoveTo(map, region);
        });
    }
}
