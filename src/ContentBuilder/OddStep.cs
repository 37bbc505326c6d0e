using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells what is worth far more than all others of its kind, by what the game reckons with, and a description that no window holds. It
/// may be meant so; then the next one like it is nothing odd any more.
/// </summary>
static partial class OddStep
{
    /// <summary>So many times the next one, and at least so much more.</summary>
    const float Longer = 1.6f;
    const int More = 100, LongerBy = 12;

    /// <summary>So many times what a day at the best other thing of the kind brings, and what somebody gets done in a day.</summary>
    const float Dearer = 2, Poorer = 5;
    const int WorkOfADay = 614;

    /// <summary>Fewer of a kind have nothing in common.</summary>
    const int Several = 10;

    static readonly string[] texts = ["Name", "Desc", "Title", "NickName"];

    public static void Run(Build build)
    {
        foreach (var kind in build.Found.Things.Where(static found => found.Thing is TableEntry).GroupBy(static found => (found.Table, found.Thing.GetType())))
            foreach (string text in texts)
                TellHighest(build, kind.Select(found => (found.Table, found.Path, ((TableEntry)found.Thing).Words.GetText(text).Length)), Longer, LongerBy,
                    (length, other) => $"{text} has {length} signs, and the longest other one {other}: it won't fit everywhere");
        foreach (var (id, person) in People.GetAllChrInfoMap())
        {
            if (person.ImageSet is { CustomSP: null } face && (face.Gender != person.Gender
                || face.PartDict.Values.Any(part => part.SPName?.Contains(person.Gender == GenderType.Female ? "_m_" : "_f_") == true)))
                build.AddProblem("Character/ChrInfo", id, "its pictures are those of the other gender: ImageSet, or Gender", canWait: true);
            if (person.Gender == GenderType.Male && Her().IsMatch(person.GetDesc()))
                build.AddProblem("Character/ChrInfo", id, "it says 她 of a man: Gender", canWait: true);
            else if (person.Gender == GenderType.Female && His().IsMatch(person.GetDesc()))
                build.AddProblem("Character/ChrInfo", id, "it says 他 of a woman: Gender", canWait: true);
        }
        foreach (var kind in Recipes.GameData.RecipeInfoMap.GroupBy(static recipe => recipe.Value.RecipeType))
        {
            var earnings = kind.Select(static recipe => ("Recipe", $"RecipeInfoMap.{recipe.Key}", EarningOf(recipe.Value))).ToList();
            TellHighest(build, earnings, Dearer, More,
                (earned, other) => $"a day's work at it earns {earned} coins, and at the best other one of its kind {other}: Amount, Materials, WorkToMake");
            int usual = earnings.Select(static one => one.Item3).Order().ElementAt(earnings.Count / 2);
            // What costs more than it is worth is made for its use.
            foreach (var (table, path, earned) in earnings.Where(one => one.Item3 > 0 && one.Item3 * Poorer < usual))
                build.AddProblem(table, path,
                    $"a day's work at it earns {earned} coins, and at others of its kind {usual}: Amount, Materials, WorkToMake", canWait: true);
        }
        TellHighest(build, Farms.GameData.CropInfoMap.Select(static crop => ("Farm", $"CropInfoMap.{crop.Key}", EarningOf(crop.Value))), Dearer, More / 10,
            (earned, other) => $"a day on the field is worth {earned} coins, and with the best other crop {other}: Harvest, GrowTime");
        foreach (var kind in build.Found.Things.Where(found => !found.Path.EndsWith($".{Items.GameData.MoneyID}", StringComparison.Ordinal))
            .GroupBy(static found => found.Thing.GetType()).Where(static kind => kind.Count() >= Several))
            foreach (var member in FoundInTables.MembersOf(kind.Key))
                if (FoundInTables.KindOf(member) == "ItemInfo")
                    TellHighest(build, kind.Select(found => (found.Table, found.Path, WorthOf(member.Get!(found.Thing)))), Dearer, More,
                        (value, other) => $"{member.Name} is worth {value} coins, and that of the dearest other one {other}");
    }

    /// <summary>Of so many things of each kind.</summary>
    static int WorthOf(object? things) => (things as IEnumerable<KeyValuePair<string, int>>)?.Sum(static some => ValueOf(some.Key) * some.Value) ?? 0;

    /// <summary>In a day, by what all of it is worth.</summary>
    static int EarningOf(RecipeInfo recipe) =>
        (ValueOf(recipe.ItemInfoID) * recipe.Amount - WorthOf(recipe.Materials)) * WorkOfADay / Math.Max(1, recipe.WorkToMake);

    static int EarningOf(CropInfo crop) => ValueOf(crop.ItemInfoID) * crop.Harvest * TimeModel.MinutesPerDay / Math.Max(1, crop.GrowTime);

    static int ValueOf(string thing) => Items.ItemInfoMap.GetValueOrDefault(thing)?.GetProperty(ItemProperty.Value) ?? 0;

    /// <summary>Of nobody else: "比她响" speaks of another one.</summary>
    [GeneratedRegex("^[^他]*(?<![比跟和给])她[^他]*$")]
    private static partial Regex Her();

    /// <summary>A clause begins with him, and it isn't "他们".</summary>
    [GeneratedRegex("^(?:[^她]*[，。；：！？])?他(?!们)[^她]*$")]
    private static partial Regex His();

    static void TellHighest(Build build, IEnumerable<(string Table, string Path, int Value)> all, float times, int more, Func<int, int, string> tell)
    {
        if (all.OrderByDescending(static one => one.Value).Take(2).ToArray() is [var first, var next]
            && next.Value > 0 && first.Value > next.Value * times && first.Value > next.Value + more)
            build.AddProblem(first.Table, first.Path, tell(first.Value, next.Value), canWait: true);
    }
}
