using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using static Songfeng.Game.Characters.CharacterImagePartType;

namespace Songfeng.Game.Characters;

/// <summary>One part of a face: a picture, and how it is moved and sized. Saved as [picture, size, x, y].</summary>
[JsonConverter(typeof(Converter))]
public record struct CharacterImagePart(string? SPName, float SizeRatio, Vector2 PosOffset)
{
    sealed class Converter : JsonConverter<CharacterImagePart>
    {
        public override CharacterImagePart Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            reader.Read();
            string? name = reader.GetString();
            reader.Read();
            float size = reader.GetFinite();
            reader.Read();
            float x = reader.GetFinite();
            reader.Read();
            float y = reader.GetFinite();
            reader.Read();
            return new(name is null ? null : string.Intern(name), size, new(x, y));
        }

        public override void Write(Utf8JsonWriter writer, CharacterImagePart part, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            writer.WriteStringValue(part.SPName);
            writer.WriteNumberValue(part.SizeRatio);
            writer.WriteNumberValue(part.PosOffset.X);
            writer.WriteNumberValue(part.PosOffset.Y);
            writer.WriteEndArray();
        }
    }
}

/// <summary>Somebody's face.</summary>
public sealed class CharacterImageSet
{
    const float Half = .5f;

    /// <summary>What each dye looks like from afar: blue, green, earthen, violet, dark or red.</summary>
    const string Hues = "bgevdbrevegv";

    static readonly (CharacterImagePartType Left, CharacterImagePartType Right)[] pairs = [(LEye, REye), (LEyebrow, REyebrow)];

    public bool IsShadow;

    /// <summary>A whole picture instead of parts; the player may have brought it.</summary>
    public string? CustomSP;
    public GenderType Gender;
    public OrderedDictionary<CharacterImagePartType, CharacterImagePart> PartDict = [];

    /// <summary>Every part may differ from the usual a little.</summary>
    public static CharacterImageSet GetRandom(GenderType gender, int age)
    {
        var set = Empty(gender);
        set.Random(age);
        return set;
    }

    public CharacterImageSet Clone()
    {
        var copy = (CharacterImageSet)MemberwiseClone();
        copy.PartDict = new(PartDict);
        return copy;
    }

    public void Random(int age)
    {
        GrowHair();
        RandomFace(age);
        foreach (var part in (ReadOnlySpan<CharacterImagePartType>)[Nose, Mouth, Cloth, Beard])
            RandomData(part, age);
        RandomPair(LEye, REye, age);
        RandomPair(LEyebrow, REyebrow, age);
    }

    void RandomFace(int age)
    {
        const int middleOfLife = 36;
        var all = CharacterImages.GetNames(Face, Gender);
        var right = all.Where(face => CharacterImages.StandardConfig.LinedFaces.Contains(face) == age >= middleOfLife).ToList();
        if (PartDict.ContainsKey(Face))
            SetSP(Face, (right.Count > 0 ? right : all).GetRandomValue()); // beasts have one face for life
    }

    /// <summary>The right eye and brow go with the left ones.</summary>
    public void MatchPairs()
    {
        foreach (var (left, right) in pairs)
            if (PartDict.TryGetValue(right, out var part))
                PartDict[right] = part with { SPName = CharacterImages.GetPairSpName(GetSP(left)) };
    }

    /// <summary>The other eye or brow comes to lie where this left one does, seen in a mirror.</summary>
    public void MirrorPair(CharacterImagePartType part)
    {
        foreach (var (left, right) in pairs)
            if (left == part && PartDict.TryGetValue(right, out var other))
                PartDict[right] = other with { SizeRatio = PartDict[left].SizeRatio, PosOffset = PartDict[left].PosOffset * new Vector2(-1, 1) };
    }

    public void Shave()
    {
        foreach (var part in (ReadOnlySpan<CharacterImagePartType>)[ForeHair, MiddleHair, BackHair])
            SetSP(part, null);
    }

    /// <summary>An old man who wears his hair down would else be taken for a woman.</summary>
    public void LetBeardGrow()
    {
        var all = CharacterImages.GetNames(Beard, Gender);
        var light = CharacterImages.StandardConfig.LightBeards;
        if (GetSP(BackHair) is not null && GetSP(Beard) is { } beard && light.Contains(beard))
            SetSP(Beard, all.Where(other => !light.Contains(other)).Reverse().ElementAt(all.IndexOf(beard)));
    }

    public void GrowHair()
    {
        RandomSP(ForeHair);
        MatchHair();
    }

    /// <summary>The colour of clothes, by the name of their picture: the same for dyes that one would mix up.</summary>
    public static char? HueOf(string? cloth) =>
        cloth?.Split('_', '-') is [_, _, _, var dye, ..] && int.TryParse(dye, out int number) ? Hues.ElementAtOrDefault(number) : null;

    /// <summary>He likes another colour than the other, if both would wear the same.</summary>
    public void DyeUnlike(CharacterImageSet other)
    {
        if (HueOf(GetSP(Cloth)) is not { } hue || HueOf(other.GetSP(Cloth)) != hue)
            return;
        var all = CharacterImages.GetNames(Cloth, Gender);
        PartDict[Cloth] = PartDict[Cloth] with { SPName = all.Skip(all.IndexOf(GetSP(Cloth)!)).Concat(all).First(cloth => HueOf(cloth) != hue) };
    }

    /// <summary>From afar one knows people by their hair and hats: he wears something that fewest of the others do, his own if none of them does.</summary>
    /// <param name="isKnown">People may have seen him before, in a game that is older, too: each time it has to be the same.</param>
    public void DressHairUnlike(IEnumerable<CharacterImageSet> others, bool isKnown = false)
    {
        if (GetSP(ForeHair) is not { } own)
            return;
        var worn = others.Select(static other => other.GetSP(ForeHair)).OfType<string>().CountBy(StyleOf).ToDictionary();
        if (!worn.ContainsKey(StyleOf(own)))
            return;
        var all = CharacterImages.GetNames(ForeHair, Gender);
        int at = all.IndexOf(own);
        var rarest = all.Skip(at).Concat(all.Take(at)).GroupBy(hair => worn.GetValueOrDefault(StyleOf(hair))).MinBy(static hair => hair.Key)!.ToList();
        GameRandom.Aside(() => SetSP(ForeHair, isKnown ? rarest[0] : rarest.GetRandomValue()));
        MatchHair();

        // Of whatever colour, and of women apart from men.
        static string StyleOf(string hair) => string.Join('_', hair.Split('_').Take(3));
    }

    public string? GetSP(CharacterImagePartType part) => PartDict.GetValueOrDefault(part).SPName;

    /// <summary>In its usual place and size.</summary>
    void SetSP(CharacterImagePartType part, string? name)
    {
        if (PartDict.ContainsKey(part))
            PartDict[part] = new(name, 1, default);
    }

    public void RandomSP(CharacterImagePartType part)
    {
        if (PartDict.ContainsKey(part))
            SetSP(part, CharacterImages.GetNames(part, Gender).GetRandomValue());
    }

    void RandomData(CharacterImagePartType part, int age)
    {
        const int old = 60;
        if (!PartDict.ContainsKey(part))
            return;
        var config = CharacterImages.GetConfig(part);
        var onlyOld = CharacterImages.StandardConfig.OldParts;
        var names = CharacterImages.GetNames(part, Gender).Where(name => age >= old || !onlyOld.Contains(name)).ToList();
        if (names.Count == 0 || config.ForbidRandom)
        {
            SetSP(part, null);
            return;
        }
        bool varies = GameRandom.Value < Half;
        int drawn = GameRandom.Range(config.Nullable ? -1 : 0, names.Count);
        PartDict[part] = new(
            drawn < 0 ? null : names[drawn],
            varies ? GameRandom.Range(config.SizeRatioMin, config.SizeRatioMax) : 1,
            varies ? new(GameRandom.Range(config.PosRatioXMin, config.PosRatioXMax), GameRandom.Range(config.PosRatioYMin, config.PosRatioYMax)) : default);
    }

    static CharacterImageSet Empty(GenderType gender)
    {
        var set = new CharacterImageSet { Gender = gender };
        for (var part = ForeHair; part < Count; part++)
            if (CharacterImages.GetConfig(part).Has(gender))
                set.PartDict.Add(part, new(null, 1, default));
        return set;
    }

    /// <summary>The hair at the sides and the back goes with that over the brow.</summary>
    public void MatchHair()
    {
        var style = GetSP(ForeHair) is { } fore ? CharacterImages.StandardConfig.HairDataMap.GetValueOrDefault(fore) : null;
        SetSP(MiddleHair, style?.MiddleHair);
        SetSP(BackHair, style?.BackHair);
    }

    /// <summary>Half the faces are even; the others have a little of their own on the other side.</summary>
    void RandomPair(CharacterImagePartType left, CharacterImagePartType right, int age)
    {
        RandomData(left, age);
        if (!PartDict.TryGetValue(left, out var one))
            return;
        RandomData(right, age);
        if (!PartDict.TryGetValue(right, out var other))
            return;
        PartDict[right] = GameRandom.Value < Half
            ? one with { SPName = CharacterImages.GetPairSpName(one.SPName), PosOffset = one.PosOffset with { X = -one.PosOffset.X } }
            : other with { SPName = CharacterImages.GetPairSpName(one.SPName) };
    }
}
