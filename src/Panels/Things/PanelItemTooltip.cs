namespace Songfeng.Panels;

/// <summary>A thing, or a kind of thing.</summary>
public sealed record ItemTooltipArgs(ItemInfo? Info, ItemData? Item = null)
{
    public ItemTooltipArgs(ItemData? item) : this(item?.Info, item) { }
}

/// <summary>Beside the pointer: a thing, or a kind of thing.</summary>
public sealed class PanelItemTooltip : PanelNote<ItemTooltipArgs>
{
    protected override void Tell(ItemTooltipArgs about, Note note)
    {
        var (info, item) = about;
        if (info is null)
            return;
        note.Name = item?.GetName() ?? info.GetName();
        note.Kind = info.GetKindText();
        note.Desc = item?.GetDesc() ?? info.GetDesc();
        foreach (var (caption, text) in ItemDetail.Sections(info, item))
        {
            note.Add(caption);
            note.AddAll(text.Split('\n'));
        }
        note.Add(Text("Thing.Price"), ItemDetail.Price(info, item));
    }
}
