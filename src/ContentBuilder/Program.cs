using Songfeng.ContentBuilder;
using Songfeng.ContentBuilder.Author;
using Songfeng.ContentBuilder.Sound;

string command = args.FirstOrDefault() ?? "help";
string Option(string name, string otherwise) =>
    Array.IndexOf(args, name) is var at and >= 0 && at + 1 < args.Length ? args[at + 1] : otherwise;

string content = Path.GetFullPath(Option("--content", "content"));
string package = Path.GetFullPath(Option("--out", Path.Combine("out", "package")));

// Who checks what he writes may be playing, and his own games and reports are none of a builder's business.
UserFolder.Path = Directory.CreateTempSubdirectory("songfeng").FullName;
AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(UserFolder.Path, recursive: true);

switch (command)
{
    case "build":
        return Builder.Run(content, package, checkOnly: false);
    case "check":
        return Builder.Run(content, package, checkOnly: true);
    case "copy" when args is [_, var old, var copy, ..]:
        return Change(() => CopyCommand.Run(content, old, copy));
    case "rename" when args is [_, var old, var now, ..]:
        return Change(() => NamingCommands.Rename(content, old, now));
    case "remove" when args is [_, var old, ..]:
        return Change(() => RemoveCommand.Run(content, old));
    case "move" when args is [_, var region, var place, ..]:
        return Change(() => MoveCommand.Run(content, region, place));
    case "unused":
        return UnusedCommand.Run(content, calls: args.Contains("functions"));
    case "listen":
        return ListenCommand.Run(content, args.Skip(1).TakeWhile(a => a[0] != '-'), Path.GetFullPath(Option("--out", Path.Combine("out", "listen"))));
    case "portraits":
        PortraitTables.Write(content);
        return 0;
    case "icon":
        ProgramIcon.Write(Path.GetFullPath(Option("--out", Path.Combine("src", "Desktop", "Release"))));
        return 0;
    case "functions" when args is [_, var name, ..]:
        return Find(name);
    case "functions":
        foreach (var group in FunctionModel.Functions.All.GroupBy(f => f.Catalog))
            Console.WriteLine($"{group.Key}\n    {string.Join("\n    ", group.Select(f => $"{f.Head}\n        {f.Tells}"))}");
        return 0;
    case "effects":
        EffectsCommand.Run();
        return 0;
    default:
        Console.WriteLine("""
            songfeng-content build [--content DIR] [--out DIR]   checks content/ and packs it for the game
            songfeng-content check [--content DIR]               only checks
            songfeng-content copy ID NEW                         writes whatever it is a second time, with all that belongs to it, to be changed
            songfeng-content rename ID NEW                       calls it otherwise wherever it is named, also in saved games
            songfeng-content remove ID                           takes it out again, with all that belongs to it and what only names it
            songfeng-content remove QUEST/STAGE                  takes out a stage, with what only follows from there
            songfeng-content move PLACE/REGION PLACE             puts a region and what hangs together with it into another place
            songfeng-content listen NAME... [--out DIR]          plays scores of content/sounds into files, with a picture of each
            songfeng-content listen                              lists every sound with where it is heard
            songfeng-content functions [NAME]                    lists what scripts can call and what triggers can wait for, or tells where one is written
            songfeng-content effects                             lists what effects of a fight can do, from where to where their values go, and when
            songfeng-content unused [functions]                  lists what tables can say, or scripts can call, and none does
            songfeng-content portraits [--content DIR]           writes the portrait lists anew after a change of their painters
            songfeng-content icon [--out DIR]                    writes the program's icon anew after a change of its painter
            """);
        return command == "help" ? 0 : 2;
}

// Part of a name is enough.
int Find(string name)
{
    var all = FunctionModel.Functions.All;
    var found = all.Where(f => f.Name.Contains(name, StringComparison.OrdinalIgnoreCase)).ToList();
    foreach (var function in found)
        Console.WriteLine($"{Path.GetRelativePath(".", function.Place.File)}:{function.Place.Line}: {function.Head}\n    {function.Tells}");
    if (found.Count > 0)
        return 0;
    Console.Error.WriteLine(Spelling.Correct("function", name, all.Select(f => f.Name)));
    return 1;
}

// Whatever doesn't fit any more shows at once.
int Change(Func<string?> change)
{
    try
    {
        if (change() is not { } fault)
            return Builder.Run(content, package, checkOnly: true);
        Console.Error.WriteLine(char.ToUpperInvariant(fault[0]) + fault[1..] + ".");
    }
    catch (FormatException unreadable)
    {
        Console.Error.WriteLine(unreadable.Message);
    }
    return 1;
}
