using System.Text.RegularExpressions;
using Songfeng.Panels;

namespace Songfeng.ContentBuilder.Author;

/// <summary>What stands in tables and is spelt like an id, but means something else: a picture, an hour of the day, a trade.</summary>
sealed class OtherWords
{
    const string People = "Character/ChrInfo", Moods = "Moods", TradePoses = "TradePoses";

    /// <summary>Lists of moods, poses, hours, pictures, what people hold and how names sound: nothing in them is an id.</summary>
    static readonly HashSet<string> lists =
        [Moods, "Speaking", "LookingOn", "Hours", "Deeds", "Held", "Skies", "InPlace", "Spots", "Outside", "Sounds", "Misheard"];

    /// <summary>Members that also hold other words, and the tables of which they can name an entry.</summary>
    static readonly Dictionary<string, string[]> mixed = new()
    {
        ["where"] = ["Map/MapInfo"],
        ["who"] = ["Alliance/", People, "Character/Characteristics", "Knowledge/", "Martial/"],
        ["GroupID"] = ["Errand/"],
        ["say"] = [], ["Picture"] = [], ["Front"] = [], ["Pose"] = [], ["Mood"] = [],
    };

    readonly NewName name;
    readonly HashSet<string> members;
    readonly bool isTrade, isKind, isSomebody;
    readonly Regex meantInSeen;

    public OtherWords(AuthorsFiles files, NewName name)
    {
        this.name = name;
        string id = name.Old;
        members = [.. mixed.Where(word => !word.Value.Any(table => files.Has(table, id))).Select(static word => word.Key)];
        // "smith" means every smith, as long as there is another one; a trait or a faction means nobody else.
        isTrade = files.IDs.Any(other => other != id && TalkModel.GetTrades(other).Contains(id) && files.Has(People, other));
        isKind = isTrade || !files.Has(People, id);
        if (isTrade && !mixed["who"].Any(table => table != People && files.Has(table, id)))
            members.Add("who");
        if (NamesStep.Flashes.Contains(id))
            members.Add("Flash");
        // What can be painted by this name is a thing there, and behind somebody stands his pose.
        Pictures.Source ??= new Measures();
        string start = """(?<=[",] ?""", end = """(?=[ ,"])""", word = Regex.Escape(id);
        isSomebody = new Seen(id).People.Exists(one => one.ID == id) && !files.All().Any(file => file.Table.Root[Moods]?[id] is not null);
        meantInSeen = new($"{start}){word}(?=/)|{start}flag-){word}{end}" + (isSomebody ? $"|{start}){word}{end}" : ""));
    }

    /// <summary>What is to be seen has several words, and each may mean something else.</summary>
    public void ChangeSeen(JsonText table)
    {
        foreach (var part in table.Root.All.Where(IsSeen))
            if (table[part.At] is var text && meantInSeen.Replace(text, name.New) is var changed && changed != text)
                table.Replace(part.At, changed);
    }

    public bool Include(JsonPart part, bool isKey) => name.IsRegion(part, isKey) || IsListed(part) || (isKey ? IsOtherKey(part)
        : IsSeen(part) && !IsOnly(part) || members.Contains(part.Key) || part.Around?.Key == TradePoses
            || TalkModel.GetWords(part.Key).Contains(name.Old));

    /// <summary>The members of what people say are small words, too, and how one works is told for his whole trade, or for a kind of place.</summary>
    bool IsOtherKey(JsonPart part) => part.Around?.Around?.Key == "Lines"
        || isTrade && part.Around?.Key == TradePoses
        || isKind && part.Key.StartsWith("Lives.", StringComparison.Ordinal);

    public static bool IsList(string member) => lists.Contains(member);

    static bool IsListed(JsonPart part) => part.Around is { } around && (IsList(around.Key) || IsListed(around));

    /// <summary>Only he is to be seen there.</summary>
    bool IsOnly(JsonPart part) => isSomebody && part.Text == name.Old;

    /// <summary>Beside its line, or by the key of a text that code tells.</summary>
    static bool IsSeen(JsonPart part) => part.Text is not null && (part.Key is "Seen" || part.Around?.Key is "Seen" or "SeenAfter");
}
