using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Tells what is written as it should be, and what nobody would ever meet, or take for something else. That can wait: authors look
/// at a state before anything brings it.
/// </summary>
static partial class UnmetStep
{
    static readonly (string Kind, string Table, string Why)[] kinds =
    [
        ("ModifierInfoID", "ModifierInfo/ModifierInfo", "nobody ever gets into this state: a thing, a move or AddModifier has to bring it"),
        ("ItemInfo", "ItemInfo/ItemInfo", "nobody ever gets it: it is on no shelf, in no recipe and in no reward"),
    ];

    public static void Run(Build build)
    {
        foreach (var (kind, table, why) in kinds)
            foreach (string id in Known.All(kind)!)
                if (!build.Found.IsBrought(kind, id) && !CodeStep.Names(id))
                    build.AddProblem(table, id, why, canWait: true);
        var taught = Recipes.GameData.TechUnlockMap.Values.SelectMany(static all => all)
            .Concat(Items.ItemInfoMap.Values.Select(static book => book.ContainRecipe)).ToHashSet();
        foreach (string recipe in Recipes.GameData.RecipeInfoMap.Keys.Where(id => !taught.Contains(id)))
            build.AddProblem("Recipe", $"RecipeInfoMap.{recipe}",
                "nobody ever learns it: TechUnlockMap says which research teaches it, or a book has it as its ContainRecipe", canWait: true);
        TellSame(build, "ItemInfo/ItemInfo", Items.ItemInfoMap.Select(static thing => (thing.Key, thing.Value.GetName())));
        TellSame(build, "ItemInfo/ItemInfo", Items.ItemInfoMap.Select(static book => (book.Key, book.Value.ContainRecipe ?? book.Value.ContainMartial ?? "")),
            "it teaches");
        TellSame(build, "QuestInfo/QuestInfo", Quests.QuestInfos.Select(static quest => (quest.Key, quest.Value.GetName())));
        TellSame(build, "Martial/MartialInfo", Skills.GetAllMartialSkillInfos().Select(static skill => (skill.Key, skill.Value.GetName())));
        // Whoever comes again and again, a little better each time, has one name.
        TellSame(build, "Character/ChrInfo", People.GetAllChrInfoMap().Values.DistinctBy(static person => (Stage().Replace(person.ID, ""), person.GetName()))
            .Select(static person => (person.ID, person.GetName())));
        foreach (var (id, errand) in Errands.GetAllQuestInfoMap())
            if (errand.Weight == 0 && !errand.CheckAttributes(ErrandAttribute.AllianceQuest))
                build.AddProblem("Errand/ErrandInfo", id, "nobody ever asks for it: Weight", canWait: true);
        foreach (var (table, member, stories) in (ReadOnlySpan<(string, string, IEnumerable<string>)>)
            [("Music", "StoryMusic", Music.GameData.StoryMusic.Keys), ("StorySetting", "Stories", Quests.Settings.Stories.Keys)])
            foreach (string story in stories)
                if (Quests.GetQuestInfo(story) is null && Triggers.GetTrigger(story) is null && !CodeStep.Names(story)
                    && !build.Found.Made("QueueMessage").Contains(story))
                    build.AddProblem(table, $"{member}.{story}",
                        Spelling.Correct("story", story, Quests.QuestInfos.Keys.Concat(build.Found.Made("QueueMessage"))), canWait: true);
        TellSame(build, "Building", Buildings.GameData.BuildingInfoMap
            .Select(static building => ($"{nameof(Buildings.GameData.BuildingInfoMap)}.{building.Key}", building.Value.GetName())));
        TellSame(build, "Fixture/FixtureInfo", build.Found.Things.Select(static found => found.Thing).OfType<FixtureInfo>()
            .Where(static kind => kind.ID.StartsWith("building-", StringComparison.Ordinal))
            .Select(static kind => (kind.ID, kind.Words.GetText("DefaultName"))));
        TellUnchanged(build);
        TellSame(build, "Festival", Festivals.GameData.FestivalInfoMap.Select(static feast => ($"FestivalInfoMap.{feast.Key}", feast.Value.GetName())));
    }

    /// <summary>What was copied keeps its name, and what it teaches, until somebody thinks of another.</summary>
    static void TellSame(Build build, string table, IEnumerable<(string Path, string Name)> all, string what = "it is called")
    {
        foreach (var same in all.GroupBy(static one => one.Name).Where(static same => same.Key != ""))
            foreach (var (path, name) in same.Skip(1))
                build.AddProblem(table, path, $"{what} {name}, like '{same.First().Path}'", canWait: true);
    }

    /// <summary>What was copied says the same until its author writes something else. Those in a row, "-2" and "-3", may.</summary>
    static void TellUnchanged(Build build)
    {
        const int aLine = 11;
        var told = new HashSet<string>();
        var all = build.Found.Things.Where(static found => found.Thing is TableEntry)
            .Select(static found => (found.Table, found.Path, ((TableEntry)found.Thing).Words))
            .Concat(build.Found.AllTriggers.Where(static found => found.Trigger.LanguageData is not null)
                .Select(static found => (found.Table, found.Path, Words: found.Trigger.LanguageData!)));
        foreach (var same in all.SelectMany(static entry => TextsIn(entry.Words).Select(text => (entry.Table, entry.Path, Text: text)))
            .Where(static one => Filled().Replace(one.Text, "").Length >= aLine).GroupBy(static one => (one.Table, one.Text)))
            if (same.DistinctBy(static one => Row().Replace(one.Path, "")).ToArray() is [var first, var copy] && told.Add(copy.Table + copy.Path))
                build.AddProblem(copy.Table, copy.Path, $"its text “{copy.Text}” is still that of '{first.Path.Split('.')[^1]}'", canWait: true);
    }

    static IEnumerable<string> TextsIn(LanguageData words) => words.Map.Values.Concat((words.ChildMap ?? []).Values.SelectMany(TextsIn));

    /// <summary>What the game puts there.</summary>
    [GeneratedRegex(@"<[^>]*>|\[[^\]]*\]")]
    private static partial Regex Filled();

    [GeneratedRegex(@"(-\d+)+$")]
    private static partial Regex Row();

    /// <summary>"-2" behind the id of somebody.</summary>
    [GeneratedRegex(@"-\d+$")]
    private static partial Regex Stage();
}
