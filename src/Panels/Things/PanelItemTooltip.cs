namespace Songfeng.Panels;

/// <summary>A thing, or a kind of thing.</summary>
/// <param name="For">He is being dressed, so it matters what it would make of him, and not whom else it would suit.</param>
public sealed record ItemTooltipArgs(ItemInfo? Info, ItemData? Item = null, Character? For = null)
{
    public ItemTooltipArgs(ItemData? item) : this(item?.Info, item) { }
}

/// <summary>Beside the pointer: a thing, or a kind of thing.</summary>
public sealed class PanelItemTooltip : PanelNote<ItemTooltipArgs>
{
    protected override void Tell(ItemTooltipArgs about, Note note)
    {
        var (info, item, wearer) = about;
        if (info is null)
            return;
        note.Name = item?.GetName() ?? info.GetName();
        note.Kind = info.GetKindText();
        note.Desc = item?.GetDesc() ?? info.GetDesc();
        note.Add(string.Join('　', ItemDetail.Marks(info, item)));
        if (item is not null && wearer?.IsJoinedSchool == true && new Fitting(wearer, [item])[item] is { Count: > 0 } changes)
        {
            note.Head(Texts.FormatTextID("Wear.Changes", wearer.Name));
            note.AddAll(changes.Select(static change => change.Tell()));
        }
        foreach (var (caption, text) in ItemDetail.Sections(info, item))
        {
            if (wearer is not null && caption == Text("Thing.Gainers"))
                continue;
            note.Head(caption);
            note.AddAll(text.Split('\n'));
        }
        note.Add(Text("Thing.Price"), ItemDetail.Price(info, item));
    }
}
