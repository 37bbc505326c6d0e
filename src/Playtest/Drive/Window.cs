namespace Songfeng.Playtest.Drive;

/// <summary>A window of the game as the school that plays can open it; nothing opens if it lacks what the window is about.</summary>
sealed record Window(string Name, Func<PanelBase?> Open)
{
    /// <summary>They are the same in all buildings.</summary>
    static readonly string[] common = ["PanelDecoration", "PanelBuildingRecord"];

    static readonly string[] sheetPages = ["Basic", "Martial", "Knowledge", "Equip", "Prop", "Contact", "Channel"];

    /// <summary>They are there before the school is, stay on top of all others, or show a fight.</summary>
    static readonly PanelKeyBase[] apart =
        [Panel.Login, Panel.CreateSchool, Panel.Battle, Panel.BattleOver, Panel.AutoSave, Panel.Loading, Panel.Main, Panel.Record, Panel.FloatingMsg,
            Panel.Gallery, Panel.Console, Panel.QuestMessage, Panel.EntityDetail];

    static CharacterEntity? guest;

    /// <summary>The second in the school, or whoever is left.</summary>
    static Character Member => People.Members.ElementAtOrDefault(1) ?? People.GetLeader()!;

    static CharacterEntity Guest =>
        guest is { State: EntityState.Normal } && Entities.GetEntityData(guest.ID) == guest ? guest : guest = Given.Stranger("town-1");

    /// <summary>Every window. The school gets each building when its turn has come.</summary>
    public static IEnumerable<Window> All()
    {
        foreach (var panel in Panel.All.OfType<PanelKey>().Except(apart).Cast<PanelKey>())
            yield return new(panel.Name, () => UI.Open(panel));
        var seen = new HashSet<string>();
        foreach (var (type, info) in Buildings.GameData.BuildingInfoMap)
            if (Panel.Find(info.Panel) is PanelKey<int> room)
                foreach (var page in Pages(type, room, seen))
                    yield return page;
        foreach (string page in sheetPages)
            yield return new($"sheet {page}", () => UI.Open(Panel.CharacterDetailWithList, new(People.GetPlayerChrIDList(), Member.ID, Page: page)));
        foreach (string page in sheetPages)
            yield return new($"stranger {page}", () => UI.Open(Panel.CharacterDetailWithList, new([Guest.TargetID], Guest.TargetID, Page: page)));
        foreach (var window in questions.Concat(deeds))
            yield return window;
    }

    static IEnumerable<Window> Pages(BuildingType type, PanelKey<int> room, HashSet<string> seen)
    {
        bool isInTown = Buildings.GetModel(type) is ITownHouse;
        if (!isInTown && Buildings.GetAvailableBuilding(type) is null && Given.FindSite() is null)
        {
            Console.WriteLine($"There is no land for the {type}.");
            yield break;
        }
        int id = isInTown ? Given.FindTownHouse(type) : Given.FindBuilding(type);
        var panel = UI.Open(room, id)!;
        string[] pages = [.. panel.Container["Pages"].Node.Children.ToArray().Select(static page => page.Name)];
        panel.Close();
        foreach (string page in pages)
        {
            if (Open() is not { } open)
                yield break;
            bool isThere = open.Container["Pages"][page].Active;
            open.Close();
            if (isThere && (!common.Contains(page) || seen.Add(page)))
                yield return new($"{type} {page}", Open);

            PanelBase? Open()
            {
                if (Buildings.GetBuildingDataByID(id) is not { } building)
                    return null;
                building.OpenPage = page;
                return UI.Open(room, id);
            }
        }
    }

    static readonly Window[] questions =
    [
        new("Confirm", static () => { GlobalManager.Panels.Confirm("白菜还在地里长着。真铲了？〔铲了/留着〕", static () => { }); return UI.GetTopPopUp(); }),
        new("EditAmount", static () => UI.Open(Panel.EditAmount, new(1, 1, 40, 1, "松木", static _ => { }))),
        new("EditString", static () => UI.Open(Panel.EditString, new() { Title = "备注", Value = Member.Name, ConfirmAction = static _ => { } })),
        new("Message", static () => UI.Open(Panel.Message, new("禀报", "灶房的烟囱通了。"))),
        new("SelectCharacter fight", static () => UI.Open(Panel.SelectCharacter, SchoolModel.AskForDefenders(static _ => { }))),
        new("SelectCharacter work", static () => UI.Open(Panel.SelectCharacter, new() { Callback = static _ => { }, Work = DispatchType.KeepShop })),
        new("SelectCrop", static () => UI.Open(Panel.SelectCrop, static _ => true)),
        .. Enum.GetValues<RecipeType>().Select(static type => new Window($"SelectRecipe {type}",
            () => PanelSelectRecipe.WhyEmpty(type) is null ? UI.Open(Panel.SelectRecipe, new(type, static _ => { })) : null)),
        // Where no land is left it opens as for somebody who was too slow.
        new("SelectBuilding", static () => UI.Open(Panel.SelectBuilding, Given.FindSite() ?? Map.GetRegions(Map.GameData.HomeMapID).First().ID)),
        new("SelectKnowledge", static () =>
            UI.Open(Panel.SelectKnowledge, new([.. Knowledge.GetAllKnowledgeSkillInfos().Keys.Take(6)], Member, static _ => { }))),
        new("KnowledgeInfo", static () => UI.Open(Panel.KnowledgeInfo, new(Knowledge.GetAllKnowledgeSkillInfos().Values.First(), null))),
        new("SelectEquipMartial", static () => UI.Open(Panel.SelectEquipMartial, new(Member, MartialSkillType.Sword, IsMain: true, static () => { }))),
        new("MartialList write", static () => UI.Open(Panel.MartialList,
            new() { MartialIDList = Member.MartialSkills.Keys, Character = Member, Learned = true, MaxCount = 1, Callback = static _ => { } })),
        new("CharacterImageConfig", static () =>
            UI.Open(Panel.CharacterImageConfig, new(People.GetChrImage(Member.ID).Clone(), Member.Age, static _ => { }))),
        new("give", static () => UI.Open(Panel.SelectBackpack,
            new() { For = Guest, AlsoFromInventory = true, Callback = static (_, _) => { }, MoneyCallback = static _ => { } })),
        new("Book", static () => UI.Open(Panel.Book, new("灶房的账", "初一，米三斗。\n初二，米两斗半。\n初三，碗少了一只。"))),
    ];

    static readonly Window[] deeds =
    [
        new("Schedule", static () => UI.Open(Panel.Schedule, null)),
        new("MartialList", static () => UI.Open(Panel.MartialList, null)),
        new("Location", static () => UI.Open(Panel.Location, null)),
        new("SmallMap", static () => UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID))),
        new("SmallMap town", static () => UI.Open(Panel.SmallMap, new("linjiang"))),
        new("Errand", static () => UI.Open(Panel.Errand, null)),
        .. Enum.GetValues<ResourceType>().Select(static resource =>
            new Window($"ResourceDetail {resource}", () => UI.Open(Panel.ResourceDetail, resource))),
        new("TravelPrepare", static () => UI.Open(Panel.TravelPrepare, new(Map.GameData.StartLocationID, static _ => { }))),
        new("BackpackPrepare", static () => UI.Open(Panel.BackpackPrepare, new([People.LeaderChrID, Member.ID], Map.GameData.StartLocationID))),
        new("StablePrepare", static () => UI.Open(Panel.StablePrepare, [Member.ID])),
        new("RegionShop", static () => UI.Open(Panel.RegionShop, "linjiang")),
        new("Trade", static () => UI.Open(Panel.Trade, "linjiang-grocer")),
        new("Gamble", static () =>
            Entities.GetMapEntities("linjiang").OfType<CharacterEntity>().FirstOrDefault(static one => Gambles.GetGambleData(one.ID) is not null) is { } banker
                ? UI.Open(Panel.Gamble, banker)
                : null),
        new("SelectStolenItem", static () => UI.Open(Panel.SelectStolenItem, new(Guest, static _ => { }))),
        new("Poisoning", static () => UI.Open(Panel.Poisoning, Guest)),
        new("MakePoison", static () => UI.Open(Panel.MakePoison, PoisonBench.AtHome)),
        new("Empoison", static () => UI.Open(Panel.Empoison, PoisonBench.AtHome)),
        new("Forge", static () => UI.Open(Panel.Forge, Smithies.GetSmithyData(Given.FindBuilding(BuildingType.Smithy)))),
        new("AllianceGiftGiving", static () => UI.Open(Panel.AllianceGiftGiving,
            new(Alliances.GetSchools().OrderBy(static school => Alliances.GetDemand(school.ID) is not null).Last(), static () => { }))),
        new("MapEnemyMessage", static () => UI.Open(Panel.MapEnemyMessage,
            new(BattleType.Kill, "", [People.LeaderChrID, Member.ID], [.. Enumerable.Range(0, 3).Select(static _ => Given.Stranger("town-0").TargetID)]))),
    ];
}
