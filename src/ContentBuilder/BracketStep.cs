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
    /// <param name="IsSaid">Whatever any script can say is known, too.</param>
    readonly record struct Place(Regex Path, string Words, bool IsSaid = false);

    static readonly Place[] places =
    [
        new(new("^(Map|MapEntity|Errand|Talk)/"), "", IsSaid: true),
        new(new("^ModifierInfo/.*/Texts/Desc$"), "NAME Target DURATION", IsSaid: true),
        new(new("^ModifierInfo/.*/Texts/(Effect|Remove)Desc$"), Fight),
        new(new("^ModifierInfo/.*/Texts/[^/]+/"), "", IsSaid: true),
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
        new(new("^Stable/"), "NAME MAP", IsSaid: true),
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
                if (FindUnknown(PathOf(file, part), part.Text!) is { } written)
                    build.Problems.Add(file, text.AsSpan(..part.At.Start).Count((byte)'\n') + 1,
                        $"nobody knows what {written} means in {(part.Key == "" ? part.Around!.Key : part.Key)}");
        }
    }

    static string? FindUnknown(string path, string text)
    {
        var place = Array.Find(places, place => place.Path.IsMatch(path));
        string[] words = place.Words?.Split(' ') ?? [];
        return Bracketed().Matches(text).Where(found => !words.Contains(found.Groups[1].Value) && !(place.IsSaid && !ScriptTexts.UnknownIn(found.Value).Any()))
            .Select(static found => found.Value).FirstOrDefault();
    }

    /// <summary>"Map/MapInfo/linjiang/Texts/gate/Name", whatever file of the table it stands in.</summary>
    static string PathOf(string file, JsonPart part) => part.Around is { } around ? $"{PathOf(file, around)}/{part.Key}"
        : file.Split('/') is [_, var table, var kind, _, ..] ? $"{table}/{kind}" : file["data/".Length..^".json".Length];

    /// <summary>Without its number: "[DURATION0]", "[SUBMOVE=1]".</summary>
    [GeneratedRegex(@"\[([$A-Za-z][^\]=\d]*)=?\d*\]")]
    private static partial Regex Bracketed();
}
