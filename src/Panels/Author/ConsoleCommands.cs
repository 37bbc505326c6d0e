namespace Songfeng.Panels;

/// <summary>Lines that an author types to bring the game to where he wants to look at it. They change the running game like play does.</summary>
static class ConsoleCommands
{
    /// <summary>The answer is what keeps it from being done; null if it was.</summary>
    static readonly (string Words, Func<string[], string?> Run)[] all =
    [
        ("moveto PLACE", Do(static words => Move(words[1], Map.GetMapInfo(words[1])?.StartRegionID))),
        ("moveto PLACE REGION", Do(static words => Move(words[1], words[2]))),
        ("setplayerknowledge INDEX KNOWLEDGE LEVEL", Do(static words =>
        {
            var member = People.Members.ElementAtOrDefault(Number(words[1]));
            member?.ChangeKnowledgeSkillLevel(words[2], Number(words[3]), ValueAlterMode.Set);
        })),
        ("addinventory AMOUNT THING", Do(static words => Items.CreateItemInInventory(words[2], Number(words[1]), 0, showLog: false))),
        ("addbackpack AMOUNT THING", Do(static words => Items.CreateItemInBackpack(words[2], Number(words[1]), 0, showMsg: true))),
        ("allresearch", Do(static _ => Research.CompleteAll())),
        ("tryinvade", static _ => OwnSchool.TrySeeIntruders() ? null : Texts.GetText("Desk.NobodyComes")),
        ("allbuilding", Do(static _ => BuildEverything())),
    ];

    /// <summary>What a word of a command has to be.</summary>
    static readonly Dictionary<string, string> kinds = new() { ["PLACE"] = "Map", ["KNOWLEDGE"] = "KnowledgeID", ["THING"] = "ItemInfo" };

    /// <summary>What keeps it from being done; null if it was.</summary>
    public static string? Run(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var (written, run) = Array.Find(all, command => IsMeant(command.Words.Split(' '), words));
        if (run is null)
            return Texts.FormatTextID("Desk.Nothing", string.Join('\n', all.Select(static command => command.Words)));
        string[] wanted = written.Split(' ');
        string? fault = wanted.Select((word, i) => word == "REGION" ? Known.WhyNot("MapRegion", $"{words[1]}/{words[i]}")
            : kinds.TryGetValue(word, out string? kind) ? Known.WhyNot(kind, words[i]) : null).FirstOrDefault(static why => why is not null);
        return fault ?? run(words);
    }

    static Func<string[], string?> Do(Action<string[]> change) => words =>
    {
        change(words);
        return null;
    };

    static bool IsMeant(string[] wanted, string[] said) => wanted.Length == said.Length && wanted[0] == said[0];

    static int Number(string word) => int.TryParse(word, out int number) ? number : 0;

    static void Move(string place, string? region)
    {
        if (region is not null && Map.GetRegionInfo(place, region) is not null)
            Map.MoveTo(place, region);
    }

    /// <summary>One of each on the free sites, whatever lies there and whatever it costs. Houses in town are bought there.</summary>
    static void BuildEverything()
    {
        var home = Map.GameData.HomeMapID;
        Obstacles.ClearAll();
        foreach (var type in Buildings.GameData.BuildingInfoMap.Keys.Where(type => Buildings.GetBuildingCount(type) == 0).ToArray())
            if (Buildings.GetModel(type) is not ITownHouse
                && Buildings.FreeSite is { } free
                && Buildings.AddBuilding(type, home, free) is { } begun)
                Buildings.FinishBuilding(begun);
    }
}
