namespace Songfeng.Game.Item;

/// <summary>Lets through things of some grades and kinds.</summary>
public sealed class ItemFilter
{
    /// <summary>From the plainest to the rarest.</summary>
    const int Grades = 5;

    public HashSet<int> GradeSet { get; } = [];
    public HashSet<ItemKind> SubTypeSet { get; } = [];

    /// <summary>Everything passes.</summary>
    public void Reset()
    {
        GradeSet.UnionWith(Enumerable.Range(0, Grades));
        SubTypeSet.UnionWith(Items.GameData.SubItemTypeInfoMap.Keys);
    }

    public bool IsOpen => GradeSet.Count == Grades && SubTypeSet.Count == Items.GameData.SubItemTypeInfoMap.Count;

    public static int GradeOf(ItemInfo kind) => Math.Clamp(kind.Grade, 0, Grades - 1);

    public bool Admits(ItemData item) => item.Info is { } kind && GradeSet.Contains(GradeOf(kind)) && SubTypeSet.Contains(kind.SubType);
}
