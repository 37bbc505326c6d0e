namespace Songfeng.Art.Portraits;

/// <summary>Makes up people: the same seed is always the same person.</summary>
public static class RandomLook
{
    /// <summary>How far parts may stray in size and place, from one person to the next.</summary>
    public static (float Size, float X, float Y) Play(PortraitLayer layer) => layer switch
    {
        PortraitLayer.LEye or PortraitLayer.REye => (.05f, 2, 2),
        PortraitLayer.LEyebrow or PortraitLayer.REyebrow => (0, 0, 3),
        PortraitLayer.Nose or PortraitLayer.Mouth => (.06f, 0, 2),
        _ => default,
    };

    static readonly string[] youngWomensHair = ["cloud", "wreath", "braid", "fallen", "tail"],
        youngMensHair = ["swept", "tail", "band"];

    /// <summary>They leave the chin bare.</summary>
    public static readonly string[] LightBeards = ["shaven", "stubble", "moustache", "whiskers"];

    public static Look Create(int seed, bool woman, int years)
    {
        var random = new Random(Scatter((uint)seed));
        var look = new Look();
        bool old = years >= 60;

        string face = Pick(PortraitLayer.Face, part => part.Age == (years is >= 36 and < 50 or >= 66 ? Ageing.Mature : Ageing.Young));
        look[PortraitLayer.Face] = new(years >= 50 ? PartLists.Aged(face) : face);

        string[] tooYoung = woman ? youngWomensHair : youngMensHair;
        string hair = Pick(PortraitLayer.ForeHair, part => years < 55 || !tooYoung.Contains(part.Style));
        foreach (var layer in new[] { PortraitLayer.ForeHair, PortraitLayer.MiddleHair, PortraitLayer.BackHair })
            if ((layer == PortraitLayer.ForeHair ? hair : PartLists.Matching(hair, layer)) is { } sprite)
                look[layer] = new(Older(sprite));

        look[PortraitLayer.Cloth] = new(Pick(PortraitLayer.Cloth, _ => true));
        foreach (var layer in new[] { PortraitLayer.Nose, PortraitLayer.Mouth, PortraitLayer.LEye, PortraitLayer.LEyebrow })
        {
            string sprite = Pick(layer, part => old || part.Style != "old");
            var (size, x, y) = Play(layer);
            var part = look[layer] = new(Older(sprite), 1 + Stray(size), Stray(x), Stray(y));
            if (layer is PortraitLayer.LEye or PortraitLayer.LEyebrow)
                look[layer + 1] = part with { Sprite = PartLists.Pair(part.Sprite!), X = -part.X };
        }
        if (!woman && random.NextDouble() < (years - 16) / 22.0)
            look[PortraitLayer.Beard] = new(Older(Pick(PortraitLayer.Beard, part => years > 30 || LightBeards.Contains(part.Style))));
        return look;

        string Older(string sprite) =>
            old ? PartLists.Aged(sprite) ?? sprite
            : years >= 50 && PartName.Parse(sprite) is { Layer: not (PortraitLayer.Cloth or PortraitLayer.Nose) } part
                ? (part with { Age = Ageing.Ageing }).ToString()
            : sprite;

        // neighbouring seeds would give people who resemble each other
        static int Scatter(uint x)
        {
            x = (x ^ x >> 16) * 0x85EBCA6B;
            x = (x ^ x >> 13) * 0xC2B2AE35;
            return (int)(x ^ x >> 16);
        }

        float Stray(float range) => (float)(random.NextDouble() * 2 - 1) * range;

        string Pick(PortraitLayer layer, Func<PartName, bool> suits)
        {
            string[] names = [.. PartLists.Names(layer, woman).Where(name => suits(PartName.Parse(name)!.Value))];
            return names[random.Next(names.Length)];
        }
    }
}
