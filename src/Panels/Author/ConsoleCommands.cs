namespace Songfeng.Panels;

/// <summary>Lines that an author types to bring the game to where he wants to look at it. They change the running game like play does.</summary>
static class ConsoleCommands
{
    static readonly (string Words, Action<string[]> Run)[] all =
    [
        ("moveto PLACE", static words => Move(words[1], Map.GetMapInfo(words[1])?.StartRegionID)),
        ("moveto PLACE REGION", static words => Move(words[1], words[2])),
        ("setplayerknowledge INDEX KNOWLEDGE LEVEL", static words =>
        {
            var members = People.GetPlayerChrIDList();
            if (Number(words[1]) is var index && index >= 0 && index < members.Count)
                People.GetChrByID(members[index])?.ChangeKnowledgeSkillLevel(words[2], Number(words[3]), ValueAlterMode.Set);
        }),
        ("addinventory AMOUNT THING", static words => Items.CreateItemInInventory(words[2], Number(words[1]), 0, showLog: false)),
        ("addbackpack AMOUNT THING", static words => Items.CreateItemInBackpack(words[2], Number(words[1]), 0, showMsg: true)),
        ("allresearch", static _ => Research.CompleteAll()),
        ("tryinvade", static _ => OwnSchool.UserData.NextInvadeTime = Time.TotalQuarters + 1),
        ("allbuilding", static _ => BuildEverything()),
    ];

    public static string Help => string.Join('\n', all.Select(static command => command.Words));

    /// <summary>False if nothing is called so, or not with so many words.</summary>
    public static bool Run(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var command = Array.Find(all, command => command.Words.Split(' ') is var wanted && wanted.Length == words.Length && wanted[0] == words[0]);
        command.Run?.Invoke(words);
        return command.Run is not null;
    }

    static int Number(string word) => int.TryParse(word, out int number) ? number : 0;

    static void Move(string place, string? region)
    {
        if (region is not null && Map.GetRegionInfo(place, region) is not null)
            Map.MoveTo(place, region);
    }

    /// <summary>One of each on the free sites, whatever lies there and whatever it costs.</summary>
    static void BuildEverything()
    {
        var home = Map.GameData.HomeMapID;
        Obstacles.ClearAll();
        foreach (var type in Buildings.GameData.BuildingInfoMap.Keys.Where(type => Buildings.GetBuildingCount(type) == 0).ToArray())
            if (Map.GetRegions(home).FirstOrDefault(site => Buildings.IsFree(home, site.ID)) is { } free
                && Buildings.AddBuilding(type, home, free.ID) is { } begun)
                Buildings.FinishBuilding(begun);
    }
}
