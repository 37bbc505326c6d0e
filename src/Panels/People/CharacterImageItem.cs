using System.Globalization;
using System.Text;

namespace Songfeng.Panels;

/// <summary>The name of the picture that shows somebody: his face as it is now, in what he wears.</summary>
public static class CharacterImageItem
{
    const int OldFace = 50, Old = 60;

    /// <summary>The whole portrait, or the head alone for small places.</summary>
    public static string GetPicture(Character? character, bool head = false) => character is null ? "" : GetPicture(
        CharacterModel.Instance.GetChrImage(character.ID), character.GetCloth()?.InfoID, character.Age, forceShow: false, head);

    /// <param name="forceShow">Also for a player who has asked not to see faces.</param>
    public static string GetPicture(CharacterImageSet set, string? clothInfoID, int age, bool forceShow, bool head = false)
    {
        if (!forceShow && GlobalUserSettingManager.Setting.HideCharacterImage)
            set = CharacterImageManager.Instance.GetShadowSet(set.Gender);
        if ((set.IsShadow ? set.GetSP(CharacterImagePartType.Face) : set.CustomSP) is { } whole)
            return head ? "head_" + whole : whole;
        var name = new StringBuilder(head ? "head_" : "portrait_");
        int start = name.Length;
        string? worn = ItemModel.Instance.TryGetItemInfo(clothInfoID, out var cloth) ? cloth.ClothSpName : null;
        for (var part = CharacterImagePartType.ForeHair; part < CharacterImagePartType.Count; part++)
        {
            var own = set.PartDict.GetValueOrDefault(part);
            if (part == CharacterImagePartType.Cloth && !string.IsNullOrEmpty(worn))
                own = new(worn, 1, default);
            else if (age >= Old || part == CharacterImagePartType.Face && age >= OldFace)
                own.SPName = CharacterImageManager.Instance.GetOldAgeSpName(own.SPName) ?? own.SPName;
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
