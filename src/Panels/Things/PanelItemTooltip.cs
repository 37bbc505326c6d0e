namespace Songfeng.Panels;

/// <summary>Beside the pointer: a thing, or a kind of thing.</summary>
public sealed class PanelItemTooltip : PanelNote
{
    protected override void Tell(object?[] about, Note note)
    {
        var item = about[0] as ItemData;
        if ((item?.Info ?? about[0] as ItemInfo) is not { } info)
            return;
        (note.Name, note.Kind, note.Desc) = (item?.GetName() ?? info.GetName(), info.GetKindText(), item?.GetDesc() ?? info.GetDesc());
        foreach (var (caption, text) in ItemDetail.Sections(info, item))
        {
            note.Add(caption);
            note.AddAll(text.Split('\n'));
        }
        note.Add(Text("Thing.Price"), ItemDetail.Price(info, item));
    }
}
