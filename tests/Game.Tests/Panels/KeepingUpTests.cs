using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>
/// A window that stays open while people live tells the same as one that has just been opened, whatever the player has chosen in it.
/// </summary>
public sealed class KeepingUpTests : IDisposable
{
    const int Hours = 8;

    readonly WholeGame game = new();
    readonly List<string> outdated = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatHasHappenedStandsInEveryOpenWindow()
    {
        WholeGame.Found();
        GiveThemWork();
        foreach (var type in Enum.GetValues<BuildingType>())
            if (Buildings.GetBuildingInfoByID(type) is { } info && Panel.Find(info.Panel) is PanelKey<int> room && Buildings.GetModel(type) is not ITownHouse)
                LookInto(type, room);
        var members = People.GetPlayerChrIDList();
        var member = People.GetChrByID(members[1])!;
        // He practises only and eats nothing bad: a sheet opens with the tool or the medicine that somebody lacks by then.
        Kitchens.GameData.PoisoningProbability = 0;
        var timetable = Schedules.GetScheduleData(member.ID)!;
        timetable.On.Clear();
        timetable.Set(DispatchType.Train, true);
        foreach (string page in (string[])["Basic", "Martial", "Knowledge", "Equip", "Prop", "Contact", "Channel"])
            Look($"sheet, {page}", () => UI.Open(Panel.CharacterDetailWithList, new(members, member.ID, CharacterDetailUIType.Normal, page))!);
        Look("skills", () => UI.Open(Panel.MartialList, new() { MartialIDList = member.MartialSkills.Keys, Character = member, Learned = true })!);
        Look("arts", static () => UI.Open(Panel.MartialList, null)!);
        Look("timetable", static () => UI.Open(Panel.Schedule, null)!);
        Look("estate", static () => UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID))!);
        Look("food", static () => UI.Open(Panel.ResourceDetail, ResourceType.Food)!);
        Look("money", static () => UI.Open(Panel.ResourceDetail, ResourceType.Money)!);
        Look("date", static () => UI.Open(Panel.Date)!);
        int site = Buildings.AddBuilding(BuildingType.House, Map.GameData.HomeMapID, Buildings.FreeSite!)!.ID;
        Look("site", () => UI.Open(Panel.BuildingConstruction, site)!);
        string stump = Obstacles.GetAllObstacles()[0].EntityID;
        Look("obstacle", () => UI.Open(Panel.Obstacle, stump)!);
        Look("poison", static () => UI.Open(Panel.MakePoison, PoisonBench.AtHome)!);
        Look("frame", OpenMembers);
        Assert.True(outdated.Count == 0, string.Join('\n', outdated));
    }

    /// <summary>Customers come all day, and the keeper has to eat.</summary>
    [Fact]
    public void WhatIsSoldInTownStandsInTheOpenWindow()
    {
        WholeGame.Found();
        var helpers = new Queue<int>(People.GetPlayerChrIDList().Skip(1));
        foreach (string estate in (ReadOnlySpan<string>)["shop-rice", "stage-linjiang"])
        {
            Items.AddMoney(Estates.GameData.RegionInfoMap[estate].Price + 5000, showMsg: false);
            Assert.True(Estates.BuyRegion(estate));
        }
        int shop = Buildings.GetFinished(BuildingType.SchoolShop)[0].ID, theatre = Buildings.GetFinished(BuildingType.SchoolTheatre)[0].ID;
        SchoolShops.SetShopType(shop, SchoolShopType.Food);
        Theatres.AddManPower(theatre, 3);
        ITownHouse.Appoint(shop, DispatchType.KeepShop, helpers.Dequeue());
        ITownHouse.Appoint(theatre, DispatchType.KeepShop, helpers.Dequeue());
        ITownHouse.Appoint(theatre, DispatchType.Show, helpers.Dequeue());
        foreach (var (house, model) in ((int, ITownHouse)[])[(shop, SchoolShops), (theatre, Theatres)])
        {
            Items.CreateItemInInventory("food-bun", 200, 0, showLog: false);
            Items.CreateItemInInventory("wine-osmanthus", 200, 0, showLog: false);
            foreach (var thing in Items.GetThings(inBackpack: false).Where(thing => model.Sells(house, thing.Info!)).ToArray())
                model.AddGoodsItem(house, thing, 100);
            Assert.NotEmpty(model.GetHouse(house)!.GoodsList);
            LookInto(Buildings.GetBuildingDataByID(house)!.InfoID, house == shop ? Panel.SchoolShop : Panel.SchoolTheatre);
            Look("shelf", () => UI.Open(Panel.GoodsSetting, house)!);
        }
        Assert.True(outdated.Count == 0, string.Join('\n', outdated));
    }

    /// <summary>He does nothing new, and yet there is something new to tell about it.</summary>
    [Fact]
    public void TheListSaysWhatSomebodyIdleWaitsForNow()
    {
        WholeGame.Found();
        Time.PlayerTimeScale = 5;
        var member = People.Members.ElementAt(1);
        var timetable = Schedules.GetScheduleData(member.ID)!;
        timetable.On.Clear();
        TestGame.RunUntil(() => member.Work is { Schedule: DispatchType.None, Dispatch: DispatchType.None });
        var frame = OpenMembers();
        Assert.Contains("日程空着", Read(frame));
        timetable.Set(DispatchType.Alchemy, true);
        Assert.Contains("还没有药房", Read(frame));
    }

    static PanelBase OpenMembers()
    {
        var frame = UI.Open(Panel.Main)!;
        frame.Container["ChrToggle"].Toggle.IsOn = true;
        return frame;
    }

    /// <summary>All that they can do, and enough to do it with.</summary>
    static void GiveThemWork()
    {
        foreach (string thing in (ReadOnlySpan<string>)["wood", "stone", "rice", "iron-ore", "coal"])
            Items.CreateItemInInventory(thing, 500, 0, showLog: false);
        foreach (int id in People.GetPlayerChrIDList())
            foreach (var work in Schedules.GameData.ScheduleTypeList)
                Schedules.GetScheduleData(id)?.Set(work, true);
    }

    void LookInto(BuildingType type, PanelKey<int> room)
    {
        int id = Buildings.GetFinished(type) is [var there, ..] ? there.ID : WholeGame.Build(type);
        if (type == BuildingType.Kitchen)
            Produce.AddProduct(id, Recipes.GetCollectedRecipeList(RecipeType.Cooking)[0], 50);
        if (type == BuildingType.Farm)
            Farms.Sow(id, 0, Farms.GameData.CropInfoMap.Values.First(static crop => crop.Ripens));
        var panel = UI.Open(room, id)!;
        string[] pages = [.. panel.Container["Pages"].Node.Children.ToArray().Select(static page => page.Name)];
        panel.Close();
        foreach (string page in pages)
        {
            Buildings.GetBuildingDataByID(id)!.OpenPage = page;
            Look($"{type}, {page}", () => UI.Open(room, id)!);
        }
    }

    void Look(string what, Func<PanelBase> open)
    {
        var panel = open();
        string chosen = Choose(panel, static all => all[GameRandom.Range(0, all.Count)]);
        Time.PlayerTimeScale = 5;
        for (int until = Time.TotalMinutes + Hours * 60; Time.TotalMinutes < until;)
            Scene.Frame(.1f);
        Time.PlayerTimeScale = 0;
        string[] before = Read(panel);
        if (!panel.IsOpen)
            return;
        panel.Close();
        panel = open();
        using (Time.HoldTime())
            Choose(panel, all => all.Contains(chosen) ? chosen : all[0]);
        Time.PlayerTimeScale = 0; // he may have chosen another pace
        string[] now = Read(panel);
        panel.Close();
        if (!before.SequenceEqual(now))
            outdated.Add($"{what}: '{string.Join(' ', before.Except(now).Take(9))}' is '{string.Join(' ', now.Except(before).Take(9))}'");
    }

    /// <summary>Something that can be chosen there, if there is anything, by its place in the panel: lists grow meanwhile.</summary>
    static string Choose(PanelBase panel, Func<List<string>, string> which)
    {
        Scene.Frame(.1f);
        var all = Below(panel.Node).Where(static node => node.Get<Toggle>() is { IsUsable: true }).ToDictionary(PlaceOf);
        if (all.Count == 0)
            return "";
        string chosen = which([.. all.Keys]);
        all[chosen].Get<Toggle>()!.IsOn = true;
        return chosen;

        string PlaceOf(Node node) => node == panel.Node ? "" : $"{PlaceOf(node.Parent!)}/{node.Parent!.Children.IndexOf(node)}";
    }

    static string[] Read(PanelBase panel)
    {
        Scene.Frame(.6f);
        Scene.Frame(.6f);
        return [.. Below(panel.Node).Select(static node => node.Get<Label>()?.Text).OfType<string>()];
    }

    /// <summary>Customers who pass by are no longer there when somebody looks again.</summary>
    static IEnumerable<Node> Below(Node node) => node.Active && node.Get<Guests>() is null ? node.Children.ToArray().SelectMany(Below).Prepend(node) : [];
}
