namespace Songfeng.Panels;

/// <summary>The filter, what lies there, and who hears that it lets others through.</summary>
public sealed record ItemFilterArgs(ItemFilter Filter, List<ItemData> There, Action Changed);

/// <summary>Which things a list is to show: by how rare they are and by kinds, as far as any lie there.</summary>
public sealed class PanelItemFilter : PanelBase<ItemFilterArgs>
{
    ItemList Grades = null!, Kinds = null!;
    ItemFilter filter = null!;
    int[] grades = [];
    ItemKind[] kinds = [];
    Action changed = null!;

    protected override void Init()
    {
        Grades.Init();
        Kinds.Init();
        Container["AllBtn"].SetButtonOnClick(() => Change(filter.Reset));
    }

    protected override void Show(ItemFilterArgs asked)
    {
        filter = asked.Filter;
        changed = asked.Changed;
        var there = asked.There.Select(static item => item.Info!).ToList();
        grades = [.. there.Select(static kind => kind.Grade).Distinct().Order()];
        kinds = [.. there.Select(static info => info.SubType).Distinct().Order()];
        Fill();
    }

    void Fill()
    {
        Show(Grades, filter.GradeSet, grades, grade => Texts.GetText($"Filter.Grade{grade}"));
        Show(Kinds, filter.SubTypeSet, kinds, static kind => Items.GetSubItemTypeInfo(kind)!.GetName());
    }

    void Show<T>(ItemList list, HashSet<T> admitted, T[] all, Func<T, string> name) => list.Show(all, (cell, one) =>
    {
        cell["Text"].Text = name(one);
        cell.Toggle.SetQuietly(admitted.Contains(one));
        cell.SetToggleOnValueChanged(_ => Change(() => Flip(admitted, all, one)));
    });

    /// <summary>The first click leaves only this one; who takes away the last one gets all back.</summary>
    static void Flip<T>(HashSet<T> admitted, T[] all, T one)
    {
        if (all.All(admitted.Contains))
        {
            admitted.ExceptWith(all);
            admitted.Add(one);
        }
        else if (!admitted.Remove(one))
            admitted.Add(one);
        if (!all.Any(admitted.Contains))
            admitted.UnionWith(all);
    }

    void Change(Action change)
    {
        change();
        Fill();
        changed();
    }
}
