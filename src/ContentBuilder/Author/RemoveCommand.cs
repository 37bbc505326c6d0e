using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder.Author;

/// <summary>
/// Takes out what an id stands for, with all that belongs to it, and wherever a table only names it: a row of a list, a member.
/// What scripts do with it stays: nobody else knows what shall happen there instead, so it is told like any other slip.
/// </summary>
public static class RemoveCommand
{
    /// <summary>Ranks of a school and triggers of an errand are named by their place in these lists, so none may move up.</summary>
    static readonly string[] counted = ["MemberPrestigeList", "TriggerList"];

    public static string? Run(string content, string id)
    {
        var files = new AuthorsFiles(content);
        if (id.Split('/') is [var quest, [>= '0' and <= '9', ..] stage])
            return RemoveStage(files, quest, stage);
        var own = new Belongings(files, id);
        string name = own.Name.Old;
        if (!AuthorsFiles.IsID(name))
            return $"'{name}' is no id";
        if (own.WhyUnclear is { } unclear)
            return unclear;
        if (CodeStep.FindUse(content, name) is { } code)
            return $"the game's own code needs it: {code}";
        int count = TakeOut(files, (file, table) => [.. own.In(file, table).Select(static found => found.Entry), .. own.InLists(table)]);
        if (count == 0)
            return files.WhyNothing(name);
        // As long as something else is called so, nobody can say which of them is meant.
        if (!files.Entries(name).Any())
            foreach (string gone in (string[])[name, .. own.Triggers.Names.Keys])
                Forget(files, new(gone, "", files.PlacesWith(gone)));
        files.Save();
        return null;
    }

    /// <summary>An evening of a festival, or any other stage, with what follows only from there, and what scripts do when it has been told.</summary>
    static string? RemoveStage(AuthorsFiles files, string quest, string stage)
    {
        var links = files.Entries(quest).SelectMany(static found => (found.Entry["QuestStageMap"]?.Parts ?? [])
            .Select(part => (part.Key, Next: LinksIn(part).Select(link => found.Table[link.At]).ToList()))).ToDictionary();
        if (!links.ContainsKey(stage))
            return $"there is no quest '{quest}' with a stage {stage}";
        var gone = new HashSet<string> { stage };
        while (gone.SelectMany(left => links.GetValueOrDefault(left) ?? []).FirstOrDefault(next =>
            !gone.Contains(next) && !links.Any(link => !gone.Contains(link.Key) && link.Value.Contains(next))) is { } lost)
            gone.Add(lost);
        var told = new Regex($@"^QuestEvent\('{Regex.Escape(quest)}', (\d+)\)$");
        TakeOut(files, (_, table) =>
        [
            .. ((string[])["Texts", "QuestStageMap"]).SelectMany(member => table.Root[quest]?[member]?.Parts ?? []).Where(part => gone.Contains(part.Key)),
            .. (table.Root[quest]?["QuestStageMap"]?.Parts ?? []).SelectMany(LinksIn).Where(link => gone.Contains(table[link.At]))
                .Select(static link => link.Key == "LinkStage" ? link.Around! : link),
            .. table.Root.Parts.Where(trigger => trigger["mEvents"]?.Parts is { Count: > 0 } events
                && events.TrueForAll(waited => told.Match(waited.Text ?? "") is { Success: true } read && gone.Contains(read.Groups[1].Value))),
        ]);
        files.Save();
        return null;

        static IEnumerable<JsonPart> LinksIn(JsonPart stage) =>
            (stage["Options"]?.Parts ?? []).Select(static option => option["LinkStage"]).Append(stage["NextStage"]).OfType<JsonPart>();
    }

    static void Forget(AuthorsFiles files, NewName name)
    {
        var others = name.Old.Contains('/') ? null : new OtherWords(files, name);
        TakeOut(files, (file, table) => table.Root.All.Select(part => FindMention(file, part)).OfType<JsonPart>());

        // An exit that leads nowhere is none, and who stood there is gone. Where a story goes on instead only its author knows: it stays as it is.
        JsonPart? FindMention(string file, JsonPart part) =>
            SaysWhere(part) ? part.Around is { Around: not null } row && (row.Key == "" || file.Contains("MapEntityData")) ? row : null
            : part.Text == name.Old && others?.Include(part, isKey: false) != true ? (IsRowOf(part) ? part.Around : part)
            : part.Key == name.Old && others?.Include(part, isKey: true) != true ? part
            : null;

        bool SaysWhere(JsonPart part) => name.Old.Split('/') is [var place, var region]
            ? part.Text == region && RegionInTable.IsText(part, place, out _)
            : part.Text == name.Old && part.Key != "" && part.Around!.Parts.Exists(other =>
                other.Text is not null && RegionInTable.IsText(other, name.Old, out var beside) && beside == part);
    }

    /// <summary>It stands in a row of a list that is about nothing else: so many of it, what it costs, or with which others it goes.</summary>
    static bool IsRowOf(JsonPart part) => part is { Key: not "", Around: { Key: "", Around: { } list } row }
        && !counted.Contains(list.Key) && row.All.All(other => other == part || other.Text is null || other.Key == "GroupID");

    /// <summary>One place after the other: what stood in something that is gone is gone, too.</summary>
    static int TakeOut(AuthorsFiles files, Func<string, JsonText, IEnumerable<JsonPart>> find)
    {
        int count = 0;
        foreach (var (file, first) in files.All())
            for (var table = first; find(file, table).GroupBy(static part => part.Around!).FirstOrDefault() is { Key: var around } gone;
                 table = new(table.Changed()))
            {
                table.ReplaceMembers(around, around.Parts.Except(gone).Select(table.Written));
                files.Keep(file, table);
                count += gone.Count();
            }
        return count;
    }
}
