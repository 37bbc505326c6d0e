namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells what is written as it should be, and what nobody would ever meet, or take for something else. That can wait: authors look
/// at a state before anything brings it.
/// </summary>
static class UnmetStep
{
    static readonly (string Kind, string Table, string Why)[] kinds =
    [
        ("ModifierInfoID", "ModifierInfo/ModifierInfo", "nobody ever gets into this state: a thing, a move or AddModifier has to bring it"),
        ("ItemInfo", "ItemInfo/ItemInfo", "nobody ever gets it: it is on no shelf, in no recipe and in no reward"),
    ];

    public static void Run(Build build)
    {
        foreach (var (kind, table, why) in kinds)
            foreach (string id in Known.All(kind)!)
                if (!build.Found.IsBrought(kind, id) && !CodeStep.Names(id))
                    build.AddProblem(table, id, why, canWait: true);
        foreach (var same in Items.ItemInfoMap.Values.GroupBy(static thing => thing.GetName()).Where(static same => same.Key != ""))
            foreach (var copy in same.Skip(1))
                build.AddProblem("ItemInfo/ItemInfo", copy.ID, $"'{same.First().ID}' is called {same.Key}, too", canWait: true);
    }
}
