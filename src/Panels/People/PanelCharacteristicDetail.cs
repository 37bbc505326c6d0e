namespace Songfeng.Panels;

public sealed record CharacteristicDetailArgs(string Person, Characteristic Trait);

/// <summary>A trait: what it is like about somebody, what it changes, and what such people like.</summary>
public sealed class PanelCharacteristicDetail : PanelNote<CharacteristicDetailArgs>
{
    protected override void Tell(CharacteristicDetailArgs about, Note note)
    {
        var (person, trait) = about;
        note.Name = trait.Name;
        note.Desc = trait.GetDesc(person);
        note.AddAll((trait.Properties ?? []).Select(property => property.GetDetail()));
        foreach (var (text, kind) in (ReadOnlySpan<(string, ItemKind)>)[("Sheet.Likes", trait.FavorItemType), ("Sheet.Hates", trait.HateItemType)])
            if (Items.GetSubItemTypeInfo(kind) is { } type)
                note.Add(Text(text), type.GetName());
    }
}
