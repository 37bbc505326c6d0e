/*
 * Starts the game without a screen and prints the texts of its items and martial skills. Item and
 * Skill both go through Print, which differs only in the table and the two functions it is given:
 * Row for the list, Text for a single id. Start, Blocks and Plain serve other commands as well.
 */
using System.Text.RegularExpressions;

namespace Songfeng.Playtest.Commands;

/// <summary>Prints what a player would read about things and skills; without an id, a line about each.</summary>
static partial class ReadCommand
{
    /// <summary>
    /// The table is passed as a function, so that it is asked for only after Start has loaded the
    /// game.
    /// </summary>
    public static int Item(string[] words) => Print(words, () => Items.ItemInfoMap, Row, Text);

    public static int Skill(string[] words) => Print(words, Skills.GetAllMartialSkillInfos, Row, Text);

    /// <summary>The game with its tables, at the title and without a screen.</summary>
    internal static void Start()
    {
        Tables.UsePackage();
        // Read only for what reading it sets going. The tables are chosen before it, and frames
        // are then run until the game says it is ready.
        _ = GlobalManager.Instance;
        while (!GameStart.IsReady)
            Scene.Frame(.1f);
    }

    /// <summary>
    /// Answers 0 if something was printed and 1 for an unknown id; more than one word is refused
    /// before the game is started.
    /// </summary>
    static int Print<T>(string[] words, Func<IReadOnlyDictionary<string, T>> all, Func<T, string> row, Func<T, string> text)
    {
        if (words.Length > 1)
            throw new UsageException("One id is enough.");
        Start();
        if (words is not [var id])
        {
            foreach (var entry in all().Values)
                Console.WriteLine(Plain(row(entry)));
            return 0;
        }
        if (!all().TryGetValue(id, out var wanted))
        {
            Console.Error.WriteLine($"There is no '{id}'. Without an id, all are listed.");
            return 1;
        }
        Console.WriteLine(Plain(text(wanted)));
        return 0;
    }

    /// <summary>
    /// Line breaks in the details become blanks, so they don't split the row.
    /// </summary>
    static string Row(ItemInfo item) => string.Join('\t', item.ID, item.GetName(), Items.GetSubItemTypeInfo(item.SubType)?.GetName(), item.Grade,
        item.GetProperty(ItemProperty.Value), item.GetProperty(ItemProperty.Weight), item.GetExtraDetail(out _).Replace('\n', ' '));

    static string Text(ItemInfo item)
    {
        // The caption comes with the details and is dropped if these are empty, so no heading
        // stands alone.
        string extra = item.GetExtraDetail(out string caption);
        return Blocks(item.GetName(), $"{item.GetKindText()}　{Items.GetMoneyText(item.GetProperty(ItemProperty.Value))}", item.GetBaseDetail(),
            item.GetDesc(), item.GetMaterialDetail(), extra.Length > 0 ? $"{caption}\n{extra}" : "", item.GetReadableContent());
    }

    static string Row(MartialSkillInfo skill) => string.Join('\t', skill.ID, skill.GetName(), Types(skill), skill.GetGradeName(),
        string.Join(' ', skill.Properties.Select(lent => $"{Skills.GetMartialPropertyName(lent.Key)}{lent.Value}")));

    /// <summary>
    /// Each move is one block; its name, description and cast text are joined by single line
    /// breaks, and empty ones are left out.
    /// </summary>
    static string Text(MartialSkillInfo skill) => Blocks([
        $"{skill.GetName()}（{Types(skill)}，{skill.GetGradeName()}）",
        skill.GetDesc(),
        string.Join('\n', skill.Properties.Select(lent => $"{Skills.GetMartialPropertyName(lent.Key)}：{lent.Value}")),
        skill.GetRequirementsText().TrimEnd('\n'),
        skill.GetChokepointText(),
        .. skill.MovesInfoMap.Values.Select(move =>
            string.Join('\n', new[] { $"【{skill.GetMovesText(move.ID, "Name")}】", move.GetDesc(skill, null), skill.GetMovesText(move.ID, "CastDesc") }
                .Where(line => line.Length > 0))),
    ]);

    static string Types(MartialSkillInfo skill) => string.Join('、', skill.TypeList.Select(type => Skills.GetSkillTypeInfo(type).GetName()));

    /// <summary>
    /// "a", "" and "b" give a and b with one blank line between, as empty blocks are dropped before
    /// joining.
    /// </summary>
    internal static string Blocks(params IEnumerable<string> blocks) => string.Join("\n\n", blocks.Where(block => block.Length > 0));

    /// <summary>
    /// "&lt;color=red&gt;剑&lt;/color&gt;" becomes "剑". A "&lt;" that no small letter follows, with
    /// or without a slash, is left as it is, as in "a &lt; b".
    /// </summary>
    internal static string Plain(string text) => Tag().Replace(text, "");

    [GeneratedRegex("</?[a-z][^>]*>")]
    private static partial Regex Tag();
}
