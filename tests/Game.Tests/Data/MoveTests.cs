using Songfeng.ContentBuilder.Author;

namespace Songfeng.Game.Tests.Data;

public sealed class MoveTests
{
    /// <summary>Where there is a gate already, the second has a name that still tells what it looks like.</summary>
    [Fact]
    public void CoachAndBoatsMoveWithTheirRegion()
    {
        string content = Directory.CreateTempSubdirectory().FullName, land = Path.Combine(content, "data", "Map.json");
        Directory.CreateDirectory(Path.Combine(content, "data"));
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        File.WriteAllText(Path.Combine(content, "data", "Renames.json"), "[]");
        File.WriteAllText(Path.Combine(content, "data", "Places.json"), """
            {
              "town": { "Texts": { "wall": {} }, "RegionDataDict": { "gate": {}, "wall": {} } },
              "hill": { "Texts": { "gate": {} }, "RegionDataDict": { "gate": {} } }
            }
            """);
        File.WriteAllText(land, """
            {
              "StableInfoMap": {
                "town": { "Location": "town", "Region": "gate", "CostMap": { "port": 5 } },
                "port": { "Location": "port", "Region": "quay", "CostMap": { "town": 5 } }
              },
              "FerryInfoMap": {
                "town": { "gate": { "LocationID": "port", "RegionID": "quay" }, "wall": { "LocationID": "port", "RegionID": "quay" } },
                "port": { "quay": { "LocationID": "town", "RegionID": "gate" } }
              }
            }
            """);
        Assert.Null(MoveCommand.Run(content, "town/gate", "hill"));
        Assert.Equal("""
            {
              "StableInfoMap": {
                "hill": { "Location": "hill", "Region": "gate-1", "CostMap": { "port": 5 } },
                "port": { "Location": "port", "Region": "quay", "CostMap": { "hill": 5 } }
              },
              "FerryInfoMap": {
                "town": { "wall": { "LocationID": "port", "RegionID": "quay" } },
                "hill": { "gate-1": { "LocationID": "port", "RegionID": "quay" } },
                "port": { "quay": { "LocationID": "hill", "RegionID": "gate-1" } }
              }
            }
            """, File.ReadAllText(land));
        Directory.Delete(content, recursive: true);
    }
}
