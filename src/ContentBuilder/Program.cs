using Songfeng.ContentBuilder;
using Songfeng.ContentBuilder.Sound;
using Songfeng.Game.Script;

string command = args.FirstOrDefault() ?? "help";
string Option(string name, string otherwise) =>
    Array.IndexOf(args, name) is var at and >= 0 && at + 1 < args.Length ? args[at + 1] : otherwise;

string content = Path.GetFullPath(Option("--content", "content"));
string package = Path.GetFullPath(Option("--out", Path.Combine("out", "package")));

switch (command)
{
    case "build":
        return Builder.Run(content, package, checkOnly: false);
    case "check":
        return Builder.Run(content, package, checkOnly: true);
    case "listen":
        return ListenCommand.Run(content, args.Skip(1).TakeWhile(a => a[0] != '-'), Path.GetFullPath(Option("--out", Path.Combine("out", "listen"))));
    case "portraits":
        PortraitTables.Write(content);
        return 0;
    case "icon":
        ProgramIcon.Write(Path.GetFullPath(Option("--out", Path.Combine("src", "Desktop", "Release"))));
        return 0;
    case "functions":
        foreach (var group in FunctionModel.Functions.All.GroupBy(f => f.Catalog))
            Console.WriteLine($"{group.Key}\n    {string.Join("\n    ", group.Select(f => f.Head))}");
        return 0;
    default:
        Console.WriteLine("""
            songfeng-content build [--content DIR] [--out DIR]   checks content/ and packs it for the game
            songfeng-content check [--content DIR]               only checks
            songfeng-content listen NAME... [--out DIR]          plays scores of content/sounds into files, with a picture of each
            songfeng-content functions                           lists what scripts can call and what triggers can wait for
            songfeng-content portraits [--content DIR]           writes the portrait lists anew after a change of their painters
            songfeng-content icon [--out DIR]                    writes the program's icon anew after a change of its painter
            """);
        return command == "help" ? 0 : 2;
}
