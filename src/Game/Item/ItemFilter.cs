namespace Songfeng.Game.Item;

/// <summary>Lets through things of some grades and kinds.</summary>
public sealed class ItemFilter
{
    const int Grades = ItemInfo.HighestGrade + 1;

    public HashSet<int> GradeSet { get; } = [];
    public HashSet<ItemKind> SubTypeSet { get; } = [];

    /// <summary>Everything passes.</summary>
    public void Reset()
    {
        GradeSet.UnionWith(Enumerable.Range(0, Grades));
        SubTypeSet.UnionWith(Items.GameData.SubItemTypeInfoMap.Keys);
    }

    public bool IsOpen => GradeSet.Count == Grades && SubTypeSet.Count == Items.GameData.SubItemTypeInfoMap.Count;

    public bool Admits(ItemData item) => item.Info is { } kind && GradeSet.Contains(kind.Grade) && SubTypeSet.Contains(kind.SubType);
}
