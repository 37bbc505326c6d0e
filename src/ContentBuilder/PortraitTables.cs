using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Songfeng.Art.Portraits;

namespace Songfeng.ContentBuilder;

/// <summary>Writes the data that the game makes portraits from, out of what the painters know.</summary>
static class PortraitTables
{
    const int Male = 0, Female = 1, Beast = 2, Eunuch = 3, Dummy = 4, Genders = 5;

    static readonly JsonSerializerOptions form = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>In the order of the editor's rows; the rest follows one of these.</summary>
    static readonly PortraitLayer[] chosen =
    [
        PortraitLayer.ForeHair, PortraitLayer.Face, PortraitLayer.LEyebrow, PortraitLayer.LEye, PortraitLayer.Nose,
        PortraitLayer.Mouth, PortraitLayer.Beard, PortraitLayer.Cloth,
    ];

    public static void Write(string content)
    {
        Write("CIC", new()
        {
            ["EmptyPng"] = "empty.png",
            ["ShadowImageMap"] = EachGender(g => Shade(g)),
            ["ShadowSetMap"] = EachGender(ShadeSet),
            ["PartConfigDict"] = Table(PortraitLayers.Order, layer => layer.ToString(), Part),
            ["HairDataMap"] = Table(People(PortraitLayer.ForeHair), hair => hair, Hair),
            ["LinedFaces"] = new JsonArray([.. People(PortraitLayer.Face).Where(face => PartName.Parse(face)?.Age == Ageing.Mature).Distinct()
                .Select(face => (JsonNode)face)]),
            ["OldParts"] = new JsonArray([.. PortraitLayers.Order.SelectMany(People).Where(name => PartName.Parse(name)?.Style == "old").Distinct()
                .Select(part => (JsonNode)part)]),
            ["LightBeards"] = new JsonArray([.. People(PortraitLayer.Beard).Where(name => RandomLook.LightBeards.Contains(PartName.Parse(name)?.Style))
                .Select(beard => (JsonNode)beard)]),
        });
        foreach (var layer in PortraitLayers.Order)
            Write($"CL/{layer}", new() { ["SpLongNameLists"] = List(g => new JsonArray([.. Names(layer, g).Select(name => (JsonNode)name)])) });
        Write("CL/SpNameInPair", Table(People(PortraitLayer.LEye).Concat(People(PortraitLayer.LEyebrow)), left => left, left => PartLists.Pair(left)));
        Write("CL/SpNameOld", Table(
            PortraitLayers.Order.SelectMany(People).Where(name => PartLists.Aged(name) is not null), name => name, name => PartLists.Aged(name)));

        void Write(string file, JsonObject data)
        {
            string path = Path.Combine(content, "data", file + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, data.ToJsonString(form) + "\n");
        }
    }

    static IEnumerable<string> People(PortraitLayer layer) => Names(layer, Male).Concat(Names(layer, Female));

    static string[] Names(PortraitLayer layer, int gender) => gender switch
    {
        Male or Eunuch => PartLists.Names(layer, woman: false),
        Female => PartLists.Names(layer, woman: true),
        // every kind of animal has its own picture, which only its template knows
        _ => layer != PortraitLayer.Face ? [] : gender == Beast ? [Shade(gender)] : ["beast_dummy.png"],
    };

    static string Shade(int gender) => gender switch
    {
        Female => "shade_woman.png",
        Beast => "shade_beast.png",
        Dummy => "shade_dummy.png",
        _ => "shade_man.png",
    };

    static JsonObject ShadeSet(int gender) => new()
    {
        ["IsShadow"] = true,
        ["Gender"] = $"{(GenderType)gender}",
        ["PartDict"] = new JsonObject
        {
            [$"{PortraitLayer.Face}"] = new JsonArray(Shade(gender), 1, 0, 0),
        },
    };

    static JsonObject Part(PortraitLayer layer)
    {
        var (size, x, y) = RandomLook.Play(layer);
        var middle = layer.Middle();
        int row = Array.IndexOf(chosen, layer);
        return new()
        {
            ["Layer"] = Array.IndexOf(PortraitLayers.Order, layer) * 5,
            ["SortIdx"] = row >= 0 ? row : chosen.Length,
            ["Unselectable"] = row < 0,
            // young people are made without a beard; the years bring it
            ["ForbidRandom"] = layer == PortraitLayer.Beard,
            ["Nullable"] = layer is PortraitLayer.Beard or PortraitLayer.MiddleHair or PortraitLayer.BackHair,
            ["SizeRatioMin"] = Math.Round(1 - size, 2),
            ["SizeRatioMax"] = Math.Round(1 + size, 2),
            ["PosRatioXMin"] = 0 - x,
            ["PosRatioXMax"] = x,
            ["PosRatioYMin"] = 0 - y,
            ["PosRatioYMax"] = y,
            ["PartDatas"] = List(gender => new JsonObject
            {
                ["RelatedPosCenter"] = new JsonObject { ["x"] = gender is Beast or Dummy ? 0 : middle.X, ["y"] = gender is Beast or Dummy ? 0 : middle.Y },
                ["HidePart"] = layer == PortraitLayer.Beard && gender is not (Male or Eunuch),
            }),
        };
    }

    static JsonObject Hair(string fore)
    {
        var hair = new JsonObject();
        if (PartLists.Matching(fore, PortraitLayer.MiddleHair) is { } middle)
            hair["MiddleHair"] = middle;
        if (PartLists.Matching(fore, PortraitLayer.BackHair) is { } back)
            hair["BackHair"] = back;
        return hair;
    }

    static JsonArray List(Func<int, JsonNode> entry) => new([.. Enumerable.Range(0, Genders).Select(entry)]);

    static JsonObject EachGender(Func<int, JsonNode> entry) => Table(Enumerable.Range(0, Genders), static gender => $"{(GenderType)gender}", entry);

    static JsonObject Table<T>(IEnumerable<T> rows, Func<T, string> key, Func<T, JsonNode?> value) =>
        new(rows.Select(row => KeyValuePair.Create(key(row), value(row))));
}
