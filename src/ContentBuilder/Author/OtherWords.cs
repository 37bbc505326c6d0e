using System.Text.RegularExpressions;
using Songfeng.Panels;

namespace Songfeng.ContentBuilder.Author;

/// <summary>What stands in tables and is spelt like an id, but means something else: a picture, an hour of the day, a trade.</summary>
sealed class OtherWords
{
    const string People = "Character/ChrInfo";

    /// <summary>Members that also hold other words, and the tables of which they can name an entry.</summary>
    static readonly Dictionary<string, string[]> mixed = new()
    {
        ["where"] = ["Map/MapInfo"],
        ["who"] = ["Alliance/", People, "Character/Characteristics", "Knowledge/", "Martial/"],
        ["say"] = [], ["Picture"] = [], ["Front"] = [], ["Pose"] = [],
    };

    readonly NewName name;
    readonly HashSet<string> members;
    readonly Regex meantInSeen;

    public OtherWords(AuthorsFiles files, NewName name)
    {
        this.name = name;
        string id = name.Old;
        members = [.. mixed.Where(word => !word.Value.Any(table => files.Has(table, id))).Select(static word => word.Key)];
        // "smith" means every smith, as long as there is another one; a trait or a faction means nobody else.
        if (!mixed["who"].Any(table => table != People && files.Has(table, id))
            && files.IDs.Any(other => other != id && TalkModel.GetTrades(other).Contains(id) && files.Has(People, other)))
            members.Add("who");
        // What can be painted by this name is a thing there, and behind somebody stands his pose.
        Pictures.Source ??= new Measures();
        string start = """(?<=[",] ?""", end = """(?=[ ,"])""", word = Regex.Escape(id);
        bool isSomebody = new Seen(id).People.Exists(one => one.ID == id);
        meantInSeen = new($"{start}){word}(?=/)|{start}flag-){word}{end}" + (isSomebody ? $"|{start}){word}{end}" : ""));
    }

    /// <summary>What is to be seen has several words, and each may mean something else.</summary>
    public void ChangeSeen(JsonText table)
    {
        foreach (var part in table.Root.All.Where(IsSeen))
            if (table[part.At] is var text && meantInSeen.Replace(text, name.New) is var changed && changed != text)
                table.Replace(part.At, changed);
    }

    public bool Include(JsonPart part, bool isKey) =>
        // The members of what people say are small words, too.
        isKey ? part.Around?.Around?.Key == "Lines"
        : IsSeen(part) || members.Contains(part.Key) || part.Around?.Key == "TradePoses" || TalkModel.GetWords(part.Key).Contains(name.Old);

    /// <summary>Beside its line, or by the key of a text that code tells.</summary>
    static bool IsSeen(JsonPart part) => part.Text is not null && (part.Key == "Seen" || part.Around?.Key == "Seen");
}
