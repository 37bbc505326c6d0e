namespace Songfeng.Panels;

/// <summary>A trait: what it is like about somebody, what it changes, and what such people like.</summary>
public sealed class PanelCharacteristicDetail : PanelNote
{
    protected override void Tell(object?[] about, Note note)
    {
        var trait = (Characteristic)about[1]!;
        (note.Name, note.Desc) = (trait.Name, trait.GetDesc((string)about[0]!));
        note.AddAll((trait.Properties ?? []).Select(property => property.GetDetail()));
        foreach (var (text, kind) in (ReadOnlySpan<(string, ItemKind)>)[("Sheet.Likes", trait.FavorItemType), ("Sheet.Hates", trait.HateItemType)])
            if (Items.GetSubItemTypeInfo(kind) is { } type)
                note.Add(Text(text), type.GetName());
    }
}
