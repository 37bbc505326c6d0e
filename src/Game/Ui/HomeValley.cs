using System.Numerics;
using SkiaSharp;

namespace Songfeng.Game.Ui;

/// <summary>What stands in the valley, each with its name below it.</summary>
public sealed class HomeValley : Component
{
    const float Width = 190, Height = 120, Label = 40;

    /// <summary>Picture, key of the name, and the middle of the ground line on the reference screen.</summary>
    static readonly (string Picture, string Name, float X, float Y)[] places =
    [
        ("place_pinewoods", "Valley.Woods", 610, 350), ("place_library", "Valley.Library", 960, 350), ("place_well", "Valley.Well", 1300, 350),
        ("place_mainhall", "Valley.Hall", 610, 515), ("place_training", "Valley.Yard", 960, 515), ("place_kitchen", "Valley.Kitchen", 1300, 515),
        ("place_house", "Valley.Houses", 610, 680), ("place_gate", "Valley.Gate", 960, 680), ("place_ferry", "Valley.Ferry", 1300, 680),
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

    Image Build((string Picture, string Name, float X, float Y) place)
    {
        var (picture, name, x, y) = place;
        // They keep their places around the middle when the window has another shape.
        var spot = new RectNode(picture, Node) { AnchorMin = new(.5f, 1), AnchorMax = new(.5f, 1), Pivot = new(.5f, 0), Position = new(x - Stage.Reference.X / 2, -y), Size = new(Width, Height) };
        var text = new RectNode("Name", spot) { AnchorMin = new(.5f, 0), AnchorMax = new(.5f, 0), Pivot = new(.5f, 1), Position = new(0, -2), Size = new(Width + 60, Label) };
        text.Add(new Label { Text = LocalizationManager.Instance.GetText(name), Size = 28, Bold = true, Align = Align.Middle, Halo = 8 });
        return spot.Add(new Image { Sprite = picture });
    }
}
