using SkiaSharp;

namespace Songfeng.Playtest.Drive;

/// <summary>Every region of the land with so many people in it, as the party would see it, many on each sheet.</summary>
static class PlaceSheets
{
    const int Across = 5, Down = 6, Width = 288, Height = 190, Letter = 17;

    /// <summary>What the notes at its sides leave free of a scene.</summary>
    static readonly SKRect seen = new(400, 170, 1520, 170 + 1120f * Height / Width);

    /// <param name="name">The files are called so and numbered; each picture bears the ids of its place.</param>
    public static void Take(Player player, string name, int count)
    {
        var people = Gather(count);
        var root = new RectNode("Places", Stage.Root).Fill();
        var ground = new RectNode("Ground", root).Add(new Image());
        ground.Node.Add(new Backdrop());
        var scene = PanelTemplates.CreatePart<RegionScene>(new RectNode("View", root).Fill());
        scene.Init();
        (string Place, string Region)[] all =
            [.. Map.GetAllMapInfos().Values.SelectMany(static place => place.RegionDataDict.Keys, static (place, region) => (place.ID, region))];
        foreach (var (place, region) in all)
            Map.SetRegionExplored(place, region);
        using var font = new SKFont(SKTypeface.Default, Letter);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var strip = new SKPaint { Color = new(0xA0000000) };
        foreach (var (page, places) in all.Chunk(Across * Down).Index())
        {
            using var sheet = SKSurface.Create(new SKImageInfo(Across * Width, (places.Length + Across - 1) / Across * Height));
            foreach (var (i, (place, region)) in places.Index())
            {
                foreach (var one in people)
                    Map.MoveEntity(place, region, one);
                if (Map.GetRegionInfo(place, region) is not { } there)
                    continue;
                ground.Sprite = RegionLook.GetGround(place, there);
                scene.Enter(place, there);
                player.Wait(.4);
                using var screen = SKImage.FromEncodedData(player.See());
                var cell = SKRect.Create(i % Across * Width, i / Across * Height, Width - 2, Height - 2);
                var part = new SKRect(seen.Left * Stage.Scale, seen.Top * Stage.Scale, seen.Right * Stage.Scale, seen.Bottom * Stage.Scale);
                sheet.Canvas.DrawImage(screen, part, cell, new SKSamplingOptions(SKCubicResampler.Mitchell));
                sheet.Canvas.DrawRect(cell with { Top = cell.Bottom - Letter - 4 }, strip);
                sheet.Canvas.DrawText($"{place} {region}", cell.Left + 4, cell.Bottom - 5, SKTextAlign.Left, font, ink);
            }
            using var picture = sheet.Snapshot();
            player.Keep($"{name}-{page + 1:00}.jpg", picture.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray());
        }
        root.Destroy();
    }

    /// <summary>The leader and strangers; whoever else is about on the land is hidden.</summary>
    static List<MapEntityData> Gather(int count)
    {
        foreach (var place in Map.GetAllMapInfos().Values)
            foreach (var one in Entities.GetMapEntities(place.ID).OfType<CharacterEntity>())
                one.State = EntityState.Hide;
        var people = new List<MapEntityData> { Entities.GetEntityByChrID(People.LeaderChrID)! };
        people[0].State = EntityState.Normal;
        Entities.CreateEntityData("town-0", count - 1, people);
        return people;
    }
}
