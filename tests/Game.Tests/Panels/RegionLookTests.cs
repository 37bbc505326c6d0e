using SkiaSharp;
using Songfeng.Art;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>One sees by a house whether somebody lives there, and behind a fight where it is fought.</summary>
public sealed class RegionLookTests : IDisposable
{
    readonly WholeGame game = new();

    public RegionLookTests()
    {
        WholeGame.Found();
        Pictures.Source = new Paintings();
    }

    public void Dispose()
    {
        Pictures.Source = null;
        game.Dispose();
    }

    [Theory]
    [InlineData(22, "night", "dark")]
    [InlineData(12, "", "")]
    public void OnlyWhereSomebodyLivesAreWindowsLit(int hour, string livedIn, string empty)
    {
        var house = Buildings.GetBuildingDataByID(WholeGame.Build(BuildingType.House))!;
        var saved = SaveFiles.None;
        saved.Write("Time", new TimeUserData { GameNow = hour * 3600 });
        Time.LoadUserData(saved);

        Houses.SetHouseOwner(house.ID, People.LeaderChrID);
        Assert.Equal(livedIn, Light());
        Houses.SetHouseOwner(house.ID, null);
        Assert.Equal(empty, Light());

        string Light() => RegionLook.GetSite(house.MapID, house.RegionID).Split('_', 3).ElementAtOrDefault(2) ?? "";
    }

    [Fact]
    public void BehindAFightStandsThePlaceBetweenItsNeighbours()
    {
        string[] seen = [.. RegionLook.GetRow("linjiang", "market").Select(static front => front.Split('_', '-')[1])];
        Assert.Equal(("ferry", "market", "citygate"), (seen[1], seen[2], seen[3]));
        Assert.Empty(RegionLook.GetRow("shita", "cave"));
    }

    sealed class Paintings : IPictureSource
    {
        public IEnumerable<string> Names => Painter.Names;

        public Movement? FindMovement(string movement, string who) => null;

        public PictureSize? Find(string name) =>
            Painter.Find(name) is { } size ? new PictureSize(size.Width, size.Height, size.Bleed, size.AnySize, size.Corner) : null;

        public SKImage Paint(string name, float width, float height, float scale) => Painter.Paint(name, width, height, scale);
    }
}
