namespace Songfeng.Panels;

/// <summary>A thing, or a kind of thing.</summary>
/// <param name="IsForOne">Somebody is being dressed, so it doesn't matter whom else it would suit.</param>
public sealed record ItemTooltipArgs(ItemInfo? Info, ItemData? Item = null, bool IsForOne = false)
{
    public ItemTooltipArgs(ItemData? item) : this(item?.Info, item) { }
}

/// <summary>Beside the pointer: a thing, or a kind of thing.</summary>
public sealed class PanelItemTooltip : PanelNote<ItemTooltipArgs>
{
    protected override void Tell(ItemTooltipArgs about, Note note)
    {
        var (info, item, isForOne) = about;
        if (info is null)
            return;
        note.Name = item?.GetName() ?? info.GetName();
        note.Kind = info.GetKindText();
        note.Desc = item?.GetDesc() ?? info.GetDesc();
        foreach (var (caption, text) in ItemDetail.Sections(info, item))
        {
            if (isForOne && caption == Text("Thing.Gainers"))
                continue;
            note.Head(caption);
            note.AddAll(text.Split('\n'));
        }
        note.Add(Text("Thing.Price"), ItemDetail.Price(info, item));
    }
}
