namespace Songfeng.Game.Data;

/// <summary>
/// The member of a table names entries of others, by the word that scripts have for their kind: [Names("ItemInfo")]. The
/// content builder tells if one is missing. What is called ...NameID or ...DescID needs no [Names("Text")].
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string kind) : Attribute
{
    public string Kind => kind;
}
