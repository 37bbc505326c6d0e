namespace Songfeng.Panels;

/// <summary>Which things a list is to show: by how rare they are and by kinds, as far as any lie there.</summary>
public sealed class PanelItemFilter : PanelBase
{
    ItemList Grades = null!, Kinds = null!;
    ItemFilter filter = null!;
    int[] grades = [];
    ItemKind[] kinds = [];
    Action changed = null!;

    protected override void Init(object?[] args)
    {
        Grades.Init();
        Kinds.Init();
        Container["AllBtn"]!.SetButtonOnClick(() => Change(filter.Reset));
        Container["CloseBtn"]!.SetButtonOnClick(Close);
    }

    /// <summary>The filter, what lies there, and who hears that it lets others through.</summary>
    protected override void Show(object?[] args)
    {
        (filter, changed) = ((ItemFilter)args[0]!, (Action)args[2]!);
        var there = ((IEnumerable<ItemData>)args[1]!).Select(static item => item.Info!).ToList();
        grades = [.. there.Select(ItemFilter.GradeOf).Distinct().Order()];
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
        cell["Text"]!.Text!.Text = name(one);
        cell.Toggle!.SetQuietly(admitted.Contains(one));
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
