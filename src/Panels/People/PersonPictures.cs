using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The name of the picture that shows somebody: his face as it is now, in what he wears.</summary>
public static partial class PersonPictures
{
    const int OldFace = 50, Old = 60;
    const string Portrait = "portrait_";

    /// <summary>As tall as anybody in a street.</summary>
    public const float Tall = 184;

    static readonly SKColor shade = new(0xA07F88B0);

    /// <summary>Cuts that have one colour, whoever wears them: a lotus-green skirt is green, and black is worn at night.</summary>
    static readonly string[] undyed = ["monk", "dao", "straw", "inner", "round", "lady", "cross", "scarf"];

    /// <summary>Their names are long, and everybody in sight is asked for his whenever one of them moves.</summary>
    static readonly ConditionalWeakTable<Character, KnownLook> looks = [];

    /// <param name="Shown">On what it depends. Whoever gets another face gets another set.</param>
    sealed record KnownLook((CharacterImageSet Face, string? Worn, bool HasOldFace, bool IsOld) Shown, string? Name);

    [GeneratedRegex("cloth_[^|@]*")]
    static partial Regex ClothPart { get; }

    [GeneratedRegex(@"face_[^|@]*_3\b")]
    static partial Regex OldestFace { get; }

    /// <summary>Poses in which nobody is on his feet, animals neither.</summary>
    static readonly string[] fallen = ["lie", "sick"];

    static readonly string[] weapons = ["fists", "sword", "blade", "staff", "hidden"], tame = ["dog", "horse", "donkey", "ox", "deer", "monkey"],
        fighting = ["wolf", "dog", "tiger", "bear", "horse", "donkey", "ox", "deer", "monkey", "dummy", "cook"];

    /// <summary>The whole portrait, or the head alone for small places.</summary>
    public static string GetPicture(Character? character, bool head = false) => character is null ? "" : GetPicture(
        People.GetChrImage(character.ID), GetWorn(character), character.Age, forceShow: false, head);

    /// <summary>The colour of his figure where everything is in this light.</summary>
    public static SKColor TintOf(Character character, SKColor light) => character.IsShade ? shade : light;

    /// <summary>So much larger than in a street is a grown person on the ground of a story whose feet are so far down.</summary>
    public static float SizeAt(float feet) => SizeBelow(feet - 330);

    /// <summary>The same on any ground for feet so far below its horizon.</summary>
    public static float SizeBelow(float horizon) => 300 / Tall * horizon / 432;

    /// <summary>Somebody in one of the poses of people, an animal as it is; so much larger than in a street.</summary>
    public static void ShowFigure(this Image image, Character character, string pose, float scale) => image.ShowFigure(FigureOf(character, pose), scale);

    /// <param name="picture">One of <see cref="FigureOf"/>.</param>
    public static void ShowFigure(this Image image, string picture, float scale)
    {
        if (picture != image.Sprite)
            image.ChangeTo(picture);
        if (Pictures.Find(picture) is { } size)
            image.Rect.Size = new Vector2(size.Width, size.Height) * (scale * Fit(picture, size.Height));
    }

    /// <summary>What fights is no higher than people; a thing is as high as it is.</summary>
    public static float Fit(string picture, float height) => picture.StartsWith("beside_", StringComparison.Ordinal) ? 1 : Math.Min(1, Tall / height);

    /// <summary>The picture of somebody in one of the poses of people, or of an animal as it is.</summary>
    public static string FigureOf(Character character, string pose, bool looksRight = false)
    {
        string beast = GetBeast(character), side = looksRight ? "-r" : "";
        return GetLook(character) is { } look ? FigureIn(look, pose, looksRight)
            : fallen.Contains(pose) && fighting.Contains(beast) ? $"fighter_lie-0{side}_{beast}"
            : tame.Contains(beast) ? $"animal_{beast}{side}"
            : fighting.Contains(beast) ? $"fighter_idle-0{side}_{beast}"
            : "beast_" + beast;
    }

    /// <param name="look">One of <see cref="GetLook"/>, also of somebody who has left the world since.</param>
    public static string FigureIn(string look, string pose, bool looksRight) => $"figure_{pose}{(looksRight ? "-r" : "")}_{look}";

    /// <summary>What the clothes look like from afar: the same for dyes that one would mix up. Animals have none.</summary>
    /// <param name="figure">One of <see cref="FigureOf"/> or <see cref="GetLook"/>.</param>
    public static char? HueOf(string figure) => CharacterImageSet.HueOf(ClothPart.Match(figure).Value);

    /// <summary>Whoever looks so old leans on a stick when he just stands there.</summary>
    /// <param name="look">One of <see cref="GetLook"/>.</param>
    public static bool HasStick(string look) => OldestFace.IsMatch(look);

    /// <summary>The same in the red of his own wedding.</summary>
    public static string InRed(Character character, string pose, bool looksRight) =>
        ClothPart.Replace(FigureOf(character, pose, looksRight), character.Gender == GenderType.Female ? "cloth_f_brocade_6-2_0" : "cloth_m_brocade_6-2_0");

    /// <summary>The shadow of somebody, which may do something else than he.</summary>
    public static string ShadowOf(Character character, string pose, bool looksRight)
    {
        string figure = FigureOf(character, pose, looksRight);
        int look = figure.IndexOf('_', figure.IndexOf('_') + 1) + 1;
        return figure.Insert(look, "shadow-");
    }

    /// <summary>The pose of people that shows what somebody fights with.</summary>
    public static string GetStance(Character character) => GetWeapon(character) is "hidden" ? "spar" : GetWeapon(character);

    /// <summary>A spear is learned as a staff, but it stabs.</summary>
    static string GetWeapon(Character character) => character.GetWeapon()?.Info?.Icon is "icon_spear.png" or "icon_fork.png" ? "spear"
        : weapons[Math.Max(0, character.GetAtkMartialSkillType() - MartialSkillType.Fist)];

    /// <summary>Who moves in a <see cref="FighterView"/>, armed as he is; "" for animals that don't fight.</summary>
    public static string GetFighter(Character character) =>
        GetLook(character) is { } look ? $"{GetWeapon(character)}_{look}" : IfFighting(GetBeast(character)) ?? "";

    static string? IfFighting(string beast) => fighting.Contains(beast) ? beast : null;

    /// <summary>Face, hair and clothes, as the pictures of people take them; null for animals.</summary>
    public static string? GetLook(Character character)
    {
        var face = People.GetChrImage(character.ID);
        string? worn = GetWorn(character);
        var shown = (face, worn, character.Age >= OldFace, character.Age >= Old);
        if (looks.TryGetValue(character, out var known) && known.Shown == shown)
            return known.Name;
        string picture = GetPicture(face, worn, character.Age, forceShow: true);
        string? name = picture.StartsWith(Portrait, StringComparison.Ordinal) ? picture[Portrait.Length..] : null;
        looks.AddOrUpdate(character, new(shown, name));
        return name;
    }

    /// <summary>What is left of an animal looks as it fell; null for whoever doesn't fight.</summary>
    public static string? GetFallen(CorpseData corpse) =>
        IfFighting(BeastIn(People.GetChrInfoByID(corpse.ChrInfoID)?.ImageSet?.CustomSP)) is { } beast ? $"fighter_lie-0_{beast}" : null;

    /// <summary>Whoever has no coat on stands there in a plain inner robe.</summary>
    static string? GetWorn(Character character) => character.GetCloth() is { } coat ? coat.Info?.ClothSpName
        : character.Gender == GenderType.Female ? "cloth_f_inner_9-5_0" : "cloth_m_inner_9-5_0";

    /// <summary>Which animal this is, as in "ox"; null for people.</summary>
    public static string? GetKind(string infoID) =>
        People.GetChrInfoByID(infoID) is { Gender: GenderType.Animal } info ? BeastIn(info.ImageSet?.CustomSP) : null;

    static string GetBeast(Character character) => BeastIn(People.GetChrImage(character.ID).CustomSP);

    static string BeastIn(string? picture) => Path.GetFileNameWithoutExtension(picture ?? "").Replace("beast_", "");

    /// <summary>From head to foot, doing something.</summary>
    public static string GetFigure(Character character, string pose) => $"figure_{pose}_{GetPicture(character, head: true)["head_".Length..]}";

    /// <summary>Two people who have bought the same jacket had it dyed as each of them likes it.</summary>
    static string Dye(string worn, string? own) =>
        worn.Split('_') is [_, _, var cut, var dyes, _] && !undyed.Contains(cut) && own?.Split('_') is [_, _, _, var liked, _]
            ? worn.Replace($"_{dyes}_", $"_{liked}_") : worn;

    /// <param name="worn">The picture of his coat; without one he wears what was drawn with his face.</param>
    /// <param name="forceShow">Also for a player who has asked not to see faces.</param>
    public static string GetPicture(CharacterImageSet set, string? worn, int age, bool forceShow, bool head = false)
    {
        if (!forceShow && GlobalUserSettingManager.Setting.HideCharacterImage)
            set = CharacterImages.GetShadowSet(set.Gender);
        if ((set.IsShadow ? set.GetSP(CharacterImagePartType.Face) : set.CustomSP) is { } whole)
            return head ? "head_" + whole : whole;
        var name = new StringBuilder(head ? "head_" : Portrait);
        int start = name.Length;
        for (var part = CharacterImagePartType.ForeHair; part < CharacterImagePartType.Count; part++)
        {
            var own = set.PartDict.GetValueOrDefault(part);
            if (part == CharacterImagePartType.Cloth && !string.IsNullOrEmpty(worn))
                own = new(Dye(worn, own.SPName), 1, default);
            else if (age >= Old || part == CharacterImagePartType.Face && age >= OldFace)
                own.SPName = CharacterImages.GetOldAgeSpName(own.SPName) ?? own.SPName;
            if (string.IsNullOrEmpty(own.SPName))
                continue;
            if (name.Length > start)
                name.Append('|');
            name.Append(own.SPName.AsSpan(0, own.SPName.Length - (own.SPName.EndsWith(".png") ? 4 : 0)));
            float size = MathF.Round(own.SizeRatio, 3), x = 0 + MathF.Round(own.PosOffset.X, 2), y = 0 + MathF.Round(own.PosOffset.Y, 2);
            if ((size, x, y) != (1, 0, 0))
                name.Append(CultureInfo.InvariantCulture, $"@{size},{x},{y}");
        }
        return name.ToString();
    }
}
