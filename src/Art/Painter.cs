using Songfeng.Art.Controls;
using Songfeng.Art.Fighters;
using Songfeng.Art.Forge;
using Songfeng.Art.Fronts;
using Songfeng.Art.Icons;
using Songfeng.Art.People;
using Songfeng.Art.Places;
using Songfeng.Art.Portraits;
using Songfeng.Art.Scenery;

namespace Songfeng.Art;

/// <summary>
/// What a picture measures in canvas units (the whole screen is 1920 x 1080 of them).
/// A picture of <see cref="AnySize"/> is a frame or control, painted at the size of its widget because stretched
/// brush lines look wrong. <see cref="Bleed"/> is how far shadow and ragged edge reach beyond the box on every side.
/// An <see cref="Opaque"/> one leaves no part of its box bare. One that stands on a point has its upper left
/// <see cref="Corner"/> there. Somebody who breathes has a <see cref="Waist"/>, so far below the upper edge,
/// and a ground or a house on which people stand otherwise than before it a <see cref="Floor"/> for the feet of the last of them.
/// A place whose name is written on a <see cref="Stone"/>, no higher than people are, has the middle of it there.
/// On an <see cref="IsWide"/> ground people can also stand near the lower edge.
/// Furniture says how tall they are: as their feet are below its <see cref="Horizon"/>, see <see cref="PeopleSeen.InStory"/>.
/// A person has <see cref="Eyes"/>, seen or not, so far from the upper left of the box, and <see cref="Stands"/> or does something else.
/// Whoever fights touches others with his <see cref="Tip"/>, and is touched at his <see cref="Breast"/>; both are told as the eyes are.
/// </summary>
public readonly record struct PictureInfo(
    float Width, float Height, float Bleed = 0, bool AnySize = false, bool Opaque = false, SKPoint Corner = default, float Waist = 0,
    float Floor = 0, float Stone = 0, SKPoint Eyes = default, bool Stands = false, bool IsWide = false,
    SKPoint Tip = default, SKPoint Breast = default, float Horizon = 0)
{
    /// <summary>In a box so wide; the same as the widget reckons with that shows it.</summary>
    public float BleedAt(float width) => AnySize || Width <= 0 ? Bleed : MathF.Round(Bleed * width / Width);
}

/// <summary>A kind of picture, told by the first word of its name.</summary>
public interface IPictureFamily
{
    /// <summary>Every picture, or where parts of names combine freely, each part at least once.</summary>
    IEnumerable<string> Names { get; }

    /// <summary>Null when this family has no such picture.</summary>
    PictureInfo? Find(string name);

    /// <summary>Paints the box (0, 0, width, height); the canvas is scaled and moved past the bleed already.</summary>
    void Paint(SKCanvas canvas, string name, float width, float height);
}

/// <summary>Paints every picture of the game from its name alone. Safe to call from any thread.</summary>
public static class Painter
{
    static readonly Dictionary<string, IPictureFamily> families = new()
    {
        ["battle"] = new LitPictures(BattleGrounds.Pictures, BattleGrounds.Shine, puddles: BattleGrounds.Puddles),
        ["cell"] = BattleCells.Pictures,
        ["track"] = Trodden.Pictures,
        ["ui"] = ControlPictures.Pictures,
        ["icon"] = IconFamily.Pictures,
        ["ink"] = new InkFamily(),
        ["far"] = new FarPictures(),
        ["turned"] = new TurnedPictures(),
        ["modifier"] = IconFamily.Pictures,
        ["star"] = IconFamily.Pictures,
        ["place"] = new LitPictures(PlaceFamily.Pictures, PlaceFamily.Shine, hasLamps: static _ => true, blossoms: FrontFamily.BlossomTime),
        ["front"] = new LitPictures(FrontFamily.Pictures, FrontFamily.Shine, Dirt.All,
            hasLamps: FrontFamily.HasLamps, blossoms: FrontFamily.BlossomTime, known: ["front_mainhall", "front_road"]),
        ["scene"] = new LitPictures(Lands.Pictures, Lands.Shine, stars: Lands.Stars, clouds: Lands.Clouds, puddles: Lands.Puddles,
            known: ["scene_room-guestroom", "scene_town_spring"]),
        ["near"] = new LitPictures(NearThings.Pictures, NearThings.ShineAlone),
        ["feast"] = Festivities.Pictures,
        ["burning"] = new Burning(),
        ["title"] = TitleScene.Pictures,
        ["portrait"] = new PortraitPictures(),
        ["head"] = new HeadPictures(),
        ["figure"] = new Townsfolk(),
        ["animal"] = Animals.Pictures,
        ["beside"] = BesidePeople.Pictures,
        ["fighter"] = new FighterPictures(),
        ["chart"] = new BodyChart(),
        ["channel"] = new Channel(),
        ["reach"] = new Reach(),
        ["drift"] = Drifting.Pictures,
        ["world"] = new WorldLand(),
        ["boughs"] = new Boughs(),
        ["bouts"] = new BoutTree(),
        ["room"] = new RoomFamily(),
        ["plot"] = Plots.Pictures,
        ["vat"] = Vats.Pictures,
        ["forge"] = Smithy.Pictures,
        ["iron"] = new HotIron(),
        ["smith"] = new Smith(),
        ["sword"] = new Swords(),
        ["written"] = new Calligraphy(),
        ["beast"] = Beasts.Pictures,
        ["shade"] = Shades.Pictures,
        ["empty"] = Shades.Nothing,
        ["forehair"] = new PartPictures(PortraitLayer.ForeHair),
        ["midhair"] = new PartPictures(PortraitLayer.MiddleHair),
        ["backhair"] = new PartPictures(PortraitLayer.BackHair),
        ["face"] = new PartPictures(PortraitLayer.Face),
        ["lbrow"] = new PartPictures(PortraitLayer.LEyebrow),
        ["rbrow"] = new PartPictures(PortraitLayer.REyebrow),
        ["leye"] = new PartPictures(PortraitLayer.LEye),
        ["reye"] = new PartPictures(PortraitLayer.REye),
        ["nose"] = new PartPictures(PortraitLayer.Nose),
        ["mouth"] = new PartPictures(PortraitLayer.Mouth),
        ["beard"] = new PartPictures(PortraitLayer.Beard),
        ["cloth"] = new PartPictures(PortraitLayer.Cloth),
    };

    /// <summary>What the gallery shows.</summary>
    public static IEnumerable<string> Names => families.Values.Distinct().SelectMany(f => f.Names);

    /// <summary>Whether and how large; the ending ".png" may be left out.</summary>
    public static PictureInfo? Find(string name) => Family(ref name)?.Find(name);

    /// <summary>The picture of a box of this size in canvas units, with its bleed, at so many pixels a unit.</summary>
    public static SKImage Paint(string name, float width, float height, float scale)
    {
        var family = Family(ref name);
        if (family?.Find(name) is not { } info)
            throw new ArgumentException($"Nobody can paint '{name}'.", nameof(name));
        float bleed = info.BleedAt(width);
        return Strips.Paint(Pixels(width), Pixels(height), canvas =>
        {
            canvas.Scale(scale);
            canvas.Translate(bleed, bleed);
            family.Paint(canvas, name, width, height);
        }, info.Opaque);

        // A hundredth of a pixel is a rounding error, not worth a bare line at the edge.
        int Pixels(float units) => Math.Max(1, (int)MathF.Ceiling((units + 2 * bleed) * scale - .01f));
    }

    /// <summary>Where something is written on a picture of its own size.</summary>
    public static IReadOnlyList<SKRect> FindWriting(string name) => LookThrough(name)?.Writing ?? [];

    /// <summary>Where something stands by itself on a picture of its own size, which can be left out.</summary>
    public static IReadOnlyList<(SKRect Box, bool IsAlive)> FindLoose(string name) => LookThrough(name)?.Loose ?? [];

    /// <summary>Animals on a picture of its own size, and what they are, as in "ox-lying".</summary>
    public static IReadOnlyList<(SKRect Box, string Kind)> FindAnimals(string name) => LookThrough(name)?.Animals ?? [];

    /// <summary>
    /// Small things and furniture on a ground with a <see cref="PictureInfo.Horizon"/>, and how many times as large each is as beside whoever stands there.
    /// </summary>
    public static IEnumerable<(string Thing, float Times)> CompareSizes(string name) =>
        Find(name) is { Horizon: > 0 and var horizon, Floor: var wall }
            ? LookThrough(name)!.Sizes.Select(one =>
                (one.Thing, one.Size / TrueSizes.Beside((PeopleSeen.InStory with { Horizon = horizon }).TallAt(Math.Max(wall, one.Foot)), one.Thing)))
            : [];

    static Survey? LookThrough(string name)
    {
        if (Family(ref name) is not { } family || family.Find(name) is not { } info)
            return null;
        using var survey = new Survey(info.Width, info.Height);
        family.Paint(survey, name, info.Width, info.Height);
        return survey;
    }

    static IPictureFamily? Family(ref string name)
    {
        if (name.EndsWith(".png", StringComparison.Ordinal))
            name = name[..^4];
        int end = name.IndexOf('_');
        return families.GetValueOrDefault(end < 0 ? name : name[..end]);
    }
}
