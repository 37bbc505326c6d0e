namespace Songfeng.Game.Stories;

/// <summary>Whom or what one finds where.</summary>
/// <param name="Name">Empty where the place alone is meant.</param>
/// <param name="Who">The id by which the land knows him: he may go elsewhere before anybody is there.</param>
public readonly record struct Lead(string Name, string MapID, string RegionID, string Who = "")
{
    public static Lead To(MapEntityData who) => new(who.GetName(), who.LocationID, who.RegionID, who.ID);
}
