using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells words in brackets that players would read as they are written, "[PD]" in the description of a thing: each place of the tables has
/// a row here with what the game puts there, and all others have none. Stories and triggers are looked at with their scripts.
/// </summary>
static partial class BracketStep
{
    const string Fight = "Attacker Defender AtkWeapon DefWeapon BodyPart";

    /// <param name="Path">The end of the way that leads there, with the table before it.</param>
    /// <param name="Told">Whatever any script can tell so is known, too.</param>
    readonly record struct Place(Regex Path, string Words, Telling? Told = null);

    static readonly Place[] places =
    [
        new(new(@"^Map/|^Errand/.*/Texts/(?>(\d+/)?)(?!AskDesc|DialogTitle|[a-z])"), "", Telling.ByNobody),
        new(new("^(MapEntity|Errand|Talk)/"), "", Telling.ToSomebody),
        new(new("^ModifierInfo/.*/Texts/Desc$"), "NAME Target DURATION", Telling.ByNobody),
        new(new("^ModifierInfo/.*/Texts/(Effect|Remove)Desc$"), Fight),
        new(new("^ModifierInfo/.*/Texts/[^/]+/"), "", Telling.ToSomebody),
        new(new(@"^Martial/MartialInfo/.*/Texts/\d+/(Desc|\d+)$"), "HV PD FD CHOKE DURATION MODIFIER SUBMOVE"),
        new(new(@"^Martial/MartialInfo/.*/Texts/\d+/"), Fight),
        new(new("/EffectMsgList/"), Fight),
        new(new("/(Attack|Defence)?Effect(Properties|List)/.*Desc$"), "MODIFIER DURATION"),
        new(new("^ItemInfo/.*/EffectiveUseDesc$"), "PLAYER ITEM"),
        new(new("^Poison/.*/DeadDesc$"), "NAME IT"),
        new(new("^Bounty/BountyInfo/.*/Desc$"), "MAP REGION"),
        new(new("^Character/Characteristics/.*/Desc$"), "ENTITY"),
        new(new("^MapInteraction/.*/DelayTexts/"), "PLAYER ENTITY ITEM"),
        new(new("^MapInteraction/"), "PLAYER ENTITY"),
        new(new("^Stable/"), "NAME MAP Alliance", Telling.ByNobody),
    ];

    static readonly string[] scripted = ["data/QuestInfo/", "data/Trigger/"];

    public static void Run(Build build)
    {
        foreach (string file in build.Files("data", "*.json"))
        {
            if (Array.Exists(scripted, folder => file.StartsWith(folder, StringComparison.Ordinal)))
                continue;
            var (text, table) = build.ReadTable(file);
            foreach (var part in table.Root.All.Where(static part => part.IsChinese && part.Text!.Contains('[')))
                if (FindFault(PathOf(file, part), part.Text!) is { } fault)
                    build.Problems.Add(file, text.AsSpan(..part.At.Start).Count((byte)'\n') + 1,
                        $"{fault} in {(part.Key == "" ? part.Around!.Key : part.Key)}");
        }
    }

    static string? FindFault(string path, string text)
    {
        var place = Array.Find(places, place => place.Path.IsMatch(path));
        string[] words = place.Words?.Split(' ') ?? [];
        var told = path.Split('/') is ["MapEntity", _, var id, ..] ? TellingOf(id) : place.Told;
        return Bracketed().Matches(text).Where(found => !words.Contains(found.Groups[1].Value)).Select(static found => found.Value)
            .Select(word => told is { } telling && !ScriptTexts.UnknownIn(word).Any() ? FindEmpty(word, telling).FirstOrDefault()
                : $"nobody knows what {word} means")
            .FirstOrDefault(static fault => fault is not null);
    }

    /// <summary>Players would read a hole there.</summary>
    public static IEnumerable<string> FindEmpty(string text, Telling telling) => ScriptTexts.EmptyIn(text, telling).Select(word => telling switch
    {
        Telling.ToNobody => $"it is said to nobody, so there is no [{word}]",
        Telling.ByThing => $"a thing says it, and has no [{word}]",
        _ => $"nobody says it, so there is no [{word}]",
    });

    /// <summary>Somebody or something on the land says it, or the leader. Whom only a script brings is taken for somebody.</summary>
    public static Telling TellingOf(string id) => id == "" ? Telling.ByNobody
        : id == QuestMessageData.Leader ? Telling.ToNobody
        : Entities.GetEntityInfo(Entities.Places.GetValueOrDefault(id)?.InfoID ?? id) is { Type: not MapEntityType.Character } ? Telling.ByThing
        : Telling.ToSomebody;

    /// <summary>"Map/MapInfo/linjiang/Texts/gate/Name", whatever file of the table it stands in.</summary>
    static string PathOf(string file, JsonPart part) => part.Around is { } around ? $"{PathOf(file, around)}/{part.Key}"
        : file.Split('/') is [_, var table, var kind, _, ..] ? $"{table}/{kind}" : file["data/".Length..^".json".Length];

    /// <summary>Without its number: "[DURATION0]", "[SUBMOVE=1]".</summary>
    [GeneratedRegex(@"\[([$A-Za-z][^\]=\d]*)=?\d*\]")]
    private static partial Regex Bracketed();
}
