using SkiaSharp;

namespace Songfeng.Playtest.Drive;

/// <summary>
/// Every window of the game as the school that plays sees it, four on each sheet. Those that nobody can open in this school are
/// written to the console.
/// </summary>
sealed class WindowSheets(Player player, ContactSheets sheets)
{
    const double UntilItRests = 1.2;

    /// <summary>The parts of the screen that pictures show have the shape of a cell, with some of what lies around the window.</summary>
    const float Width = 1920, Height = 1080, Margin = 30, Least = 1200;

    /// <summary>They are the same in all buildings.</summary>
    static readonly string[] common = ["PanelDecoration", "PanelBuildingRecord"];

    static readonly string[] sheetPages = ["Basic", "Martial", "Knowledge", "Equip", "Prop", "Contact", "Channel"];

    /// <summary>They are there before the school is, stay on top of all others, or show a fight.</summary>
    static readonly PanelKeyBase[] apart =
        [Panel.Login, Panel.CreateSchool, Panel.Battle, Panel.BattleOver, Panel.AutoSave, Panel.Loading, Panel.Main, Panel.Record, Panel.FloatingMsg,
            Panel.Gallery, Panel.Console, Panel.QuestMessage, Panel.EntityDetail];

    readonly HashSet<string> taken = [];

    public static void Take(Player player, string name)
    {
        using var sheets = new ContactSheets(player, name, new(0, 0, Width, Height), across: 2, down: 2, width: Least);
        using var still = Time.HoldTime();
        Given.AskNothing();
        player.MoveTo(default);
        new WindowSheets(player, sheets).TakeAll();
    }

    void TakeAll()
    {
        foreach (string page in (string[])["ChrToggle", "TipsToggle", "TraceToggle"])
        {
            UI.Open(Panel.Main)!.Container[page].Toggle.IsOn = true;
            player.Wait(UntilItRests);
            sheets.Take($"Main {page}");
        }
        foreach (var panel in Panel.All.OfType<PanelKey>().Except(apart).Cast<PanelKey>())
            Take(panel.Name, () => UI.Open(panel));
        foreach (var (type, info) in Buildings.GameData.BuildingInfoMap)
            if (Panel.Find(info.Panel) is PanelKey<int> room)
                TakePages(type, room);
        var members = People.GetPlayerChrIDList();
        int second = members.ElementAtOrDefault(1);
        foreach (string page in sheetPages)
            Take($"sheet {page}", () => UI.Open(Panel.CharacterDetailWithList, new(members, second, Page: page)));
        var stranger = Given.Stranger("town-1");
        foreach (string page in sheetPages)
            Take($"stranger {page}", () => UI.Open(Panel.CharacterDetailWithList, new([stranger.TargetID], stranger.TargetID, Page: page)));
        TakeQuestions(People.GetChrByID(second)!, stranger);
        TakeDeeds(People.GetChrByID(second)!, stranger);
    }

    void TakePages(BuildingType type, PanelKey<int> room)
    {
        bool isInTown = Buildings.GetModel(type) is ITownHouse;
        if (!isInTown && Buildings.GetAvailableBuilding(type) is null && Buildings.FreeSite is null)
        {
            Console.WriteLine($"There is no land for the {type}.");
            return;
        }
        int id = isInTown ? Given.FindTownHouse(type) : Given.FindBuilding(type);
        var panel = UI.Open(room, id)!;
        string[] pages = [.. panel.Container["Pages"].Node.Children.ToArray().Select(static page => page.Name)];
        panel.Close();
        foreach (string page in pages)
        {
            Buildings.GetBuildingDataByID(id)!.OpenPage = page;
            bool isThere = UI.Open(room, id)!.Container["Pages"][page].Active;
            panel.Close();
            if (isThere && (!common.Contains(page) || taken.Add(page)))
                Take($"{type} {page}", () => UI.Open(room, id));
        }
    }

    void TakeQuestions(Character member, CharacterEntity stranger)
    {
        Take("Confirm", static () => { GlobalManager.Panels.Confirm("白菜还在地里长着。真铲了？〔铲了/留着〕", static () => { }); return UI.GetTopPopUp(); });
        Take("EditAmount", static () => UI.Open(Panel.EditAmount, new(1, 1, 40, 1, "松木", static _ => { })));
        Take("EditString", () => UI.Open(Panel.EditString, new() { Title = "备注", Value = member.Name, ConfirmAction = static _ => { } }));
        Take("Message", static () => UI.Open(Panel.Message, new("禀报", "灶房的烟囱通了。")));
        Take("SelectCharacter fight", static () => UI.Open(Panel.SelectCharacter, SchoolModel.AskForDefenders(static _ => { })));
        Take("SelectCharacter work", static () => UI.Open(Panel.SelectCharacter, new() { Callback = static _ => { }, Work = DispatchType.KeepShop }));
        Take("SelectCrop", static () => UI.Open(Panel.SelectCrop, static _ => true));
        foreach (var type in Enum.GetValues<RecipeType>())
            Take($"SelectRecipe {type}", () => UI.Open(Panel.SelectRecipe, new(type, static _ => { })));
        Take("SelectBuilding", static () => UI.Open(Panel.SelectBuilding, Buildings.FreeSite!));
        Take("SelectKnowledge", () => UI.Open(Panel.SelectKnowledge, new([.. Knowledge.GetAllKnowledgeSkillInfos().Keys.Take(6)], member, static _ => { })));
        Take("KnowledgeInfo", () => UI.Open(Panel.KnowledgeInfo, new(Knowledge.GetAllKnowledgeSkillInfos().Values.First(), null)));
        Take("SelectEquipMartial", () => UI.Open(Panel.SelectEquipMartial, new(member, MartialSkillType.Sword, IsMain: true, static () => { })));
        Take("MartialList write", () => UI.Open(Panel.MartialList,
            new() { MartialIDList = member.MartialSkills.Keys, Character = member, Learned = true, MaxCount = 1, Callback = static _ => { } }));
        Take("CharacterImageConfig", () => UI.Open(Panel.CharacterImageConfig, new(People.GetChrImage(member.ID).Clone(), member.Age, static _ => { })));
        Take("give", () => UI.Open(Panel.SelectBackpack,
            new() { For = stranger, AlsoFromInventory = true, Callback = static (_, _) => { }, MoneyCallback = static _ => { } }));
        Take("Book", static () => UI.Open(Panel.Book, new("灶房的账", "初一，米三斗。\n初二，米两斗半。\n初三，碗少了一只。")));
    }

    void TakeDeeds(Character member, CharacterEntity stranger)
    {
        List<int> two = [People.LeaderChrID, member.ID];
        Take("Schedule", static () => UI.Open(Panel.Schedule, null));
        Take("MartialList", static () => UI.Open(Panel.MartialList, null));
        Take("Location", static () => UI.Open(Panel.Location, null));
        Take("SmallMap", static () => UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID)));
        Take("SmallMap town", static () => UI.Open(Panel.SmallMap, new("linjiang")));
        Take("Errand", static () => UI.Open(Panel.Errand, null));
        foreach (var resource in Enum.GetValues<ResourceType>())
            Take($"ResourceDetail {resource}", () => UI.Open(Panel.ResourceDetail, resource));
        Take("TravelPrepare", static () => UI.Open(Panel.TravelPrepare, new(Map.GameData.StartLocationID, static _ => { })));
        Take("BackpackPrepare", () => UI.Open(Panel.BackpackPrepare, new(two, Map.GameData.StartLocationID)));
        Take("StablePrepare", () => UI.Open(Panel.StablePrepare, [member.ID]));
        Take("RegionShop", static () => UI.Open(Panel.RegionShop, "linjiang"));
        Take("Trade", static () => UI.Open(Panel.Trade, "linjiang-grocer"));
        Take("Gamble", static () =>
            Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().FirstOrDefault(static one => Gambles.GetGambleData(one.ID) is not null) is { } banker
                ? UI.Open(Panel.Gamble, banker)
                : null);
        Take("SelectStolenItem", () => UI.Open(Panel.SelectStolenItem, new(stranger, static _ => { })));
        Take("Poisoning", () => UI.Open(Panel.Poisoning, stranger));
        Take("MakePoison", static () => UI.Open(Panel.MakePoison, PoisonBench.AtHome));
        Take("Empoison", static () => UI.Open(Panel.Empoison, PoisonBench.AtHome));
        Take("Forge", static () => UI.Open(Panel.Forge, Smithies.GetSmithyData(Given.FindBuilding(BuildingType.Smithy))));
        Take("AllianceGiftGiving", static () => UI.Open(Panel.AllianceGiftGiving, new(Alliances.GetSchools().Last(), static () => { })));
        var enemies = Enumerable.Range(0, 3).Select(static _ => Given.Stranger("town-0").TargetID).ToList();
        Take("MapEnemyMessage", () => UI.Open(Panel.MapEnemyMessage, new(BattleType.Kill, "", two, enemies)));
    }

    void Take(string what, Func<PanelBase?> open)
    {
        // A story may have begun meanwhile, which lies over everything.
        Step.ReadToTheEnd(player);
        var before = UI.GetTopPopUp();
        PanelBase? panel = null;
        try
        {
            panel = open();
            player.Wait(UntilItRests);
        }
        catch (Exception e) when (e is not StepException)
        {
            Console.WriteLine($"{what}: {e.Message}");
        }
        if (panel is { IsOpen: true } && panel != before)
            sheets.Take(what, FindSeen(panel));
        else
            Console.WriteLine($"{what} doesn't open.");
        while (UI.GetTopPopUp() is { } top && top != before)
            top.Close();
        player.Wait(.5);
    }

    /// <summary>The window with all that hangs on it, in the shape of the screen.</summary>
    static SKRect FindSeen(PanelBase panel)
    {
        if (panel.Container.Find("bg")?.Node is not RectNode sheet)
            return new(0, 0, Width, Height);
        var box = sheet.CanvasBox;
        if (panel.Container.Find("Slips")?.Node is RectNode { IsLive: true } slips)
            box.Union(slips.CanvasBox);
        box.Inflate(Margin, Margin * 2);
        float width = Math.Clamp(Math.Max(box.Width, box.Height * Width / Height), Least, Width), height = width * Height / Width;
        return SKRect.Create(Math.Clamp(box.MidX - width / 2, 0, Width - width), Math.Clamp(box.MidY - height / 2, 0, Height - height), width, height);
    }
}
