using System.Numerics;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What stands in the valley, each with its name below it.</summary>
public sealed class HomeValley : Component
{
    const float Width = 190, Height = 120, Label = 40;

    /// <summary>Picture, region, and the middle of the ground line on the reference screen.</summary>
    static readonly (string Picture, string Region, float X, float Y)[] places =
    [
        ("place_pinewoods", "pinewoods", 610, 350), ("place_library", "31", 960, 350), ("place_well", "well", 1300, 350),
        ("place_mainhall", "1", 610, 515), ("place_training", "0", 960, 515), ("place_kitchen", "2", 1300, 515),
        ("place_house", "5", 610, 680), ("place_gate", "3", 960, 680), ("place_ferry", "ferry", 1300, 680),
    ];

    const int Yard = 4;

    static readonly SKColor moonlight = new(0xFFB9C0E2);

    Image[] pictures = [];

    /// <summary>By night everything is a little blue.</summary>
    public void Light(bool night)
    {
        foreach (var picture in pictures)
            picture.Color = night ? moonlight : SKColors.White;
    }

    protected override void OnCreate()
    {
        var spots = Array.ConvertAll(places, place => new Vector2(place.X - Stage.Reference.X / 2, place.Y - Height / 2));
        new RectNode("Paths", Node).Fill().Add(new ValleyPaths { Places = [spots[Yard], .. spots[..Yard], .. spots[(Yard + 1)..]] });
        pictures = Array.ConvertAll(places, Build);
    }

    Image Build((string Picture, string Region, float X, float Y) place)
    {
        var (picture, region, x, y) = place;
        var home = MapModel.Instance.GetMapInfo(MapModel.Instance.GameData.HomeMapID);
        // They keep their places around the middle when the window has another shape.
        var spot = new RectNode(picture, Node) { AnchorMin = new(.5f, 1), AnchorMax = new(.5f, 1), Pivot = new(.5f, 0), Position = new(x - Stage.Reference.X / 2, -y), Size = new(Width, Height) };
        var text = new RectNode("Name", spot) { AnchorMin = new(.5f, 0), AnchorMax = new(.5f, 0), Pivot = new(.5f, 1), Position = new(0, -2), Size = new(Width + 60, Label) };
        text.Add(new Label { Text = home?.GetRegionName(region) ?? "", Size = 28, Bold = true, Align = Align.Middle, Halo = 8 });
        var image = spot.Add(new Image { Sprite = picture });
        spot.Add<ToolTip>().Init(PanelEnum.ToolTip, home?.GetRegionDesc(region));
        return image;
    }
}
