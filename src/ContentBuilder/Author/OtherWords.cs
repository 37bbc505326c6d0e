namespace Songfeng.ContentBuilder.Author;

/// <summary>What stands in tables and is spelt like an id, but means something else: a picture, an hour of the day, a trade.</summary>
sealed class OtherWords
{
    const string People = "Character/ChrInfo";

    /// <summary>Members that also hold other words, and the tables of which they can name an entry.</summary>
    static readonly Dictionary<string, string[]> mixed = new()
    {
        ["Seen"] = ["MapEntity/MapEntityData", "Map/MapInfo"],
        ["where"] = ["Map/MapInfo"],
        ["who"] = ["Alliance/", People, "Character/Characteristics", "Knowledge/", "Martial/"],
        ["say"] = [], ["Picture"] = [], ["Front"] = [], ["Pose"] = [],
    };

    readonly string id;
    readonly HashSet<string> members;

    public OtherWords(AuthorsFiles files, string id)
    {
        this.id = id;
        members = files.Has("", id) ? [.. mixed.Where(word => !word.Value.Any(table => files.Has(table, id))).Select(static word => word.Key)] : [];
        // "smith" means every smith, as long as there is another one; a trait or a faction means nobody else.
        if (!mixed["who"].Any(table => table != People && files.Has(table, id))
            && files.IDs.Any(other => other != id && TalkModel.GetTrades(other).Contains(id) && files.Has(People, other)))
            members.Add("who");
    }

    public bool Include(JsonPart part, bool isKey) =>
        // The members of what people say are small words, too.
        isKey ? part.Around?.Around?.Key == "Lines"
        : members.Contains(part.Key) || part.Around?.Key == "TradePoses" || TalkModel.GetWords(part.Key).Contains(id);
}
