using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>A window that stays open while days pass tells the same as one that has just been opened.</summary>
public sealed class KeepingUpTests : IDisposable
{
    readonly WholeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatHasHappenedStandsInEveryOpenWindow()
    {
        WholeGame.Found();
        foreach (string thing in (ReadOnlySpan<string>)["wood", "stone", "rice", "iron-ore", "coal"])
            Items.CreateItemInInventory(thing, 500, 0, showLog: false);
        Items.AddMoney(100_000, showMsg: false);
        var stale = new List<string>();
        foreach (int id in People.GetPlayerChrIDList())
            foreach (var work in Timetable.GameData.ScheduleTypeList)
                Timetable.GetScheduleData(id)?.Set(work, true);
        foreach (var type in Enum.GetValues<BuildingType>())
        {
            if (Buildings.GetBuildingInfoByID(type) is not { } info || Panel.Find(info.Panel) is not PanelKey<int> kind
                || Buildings.GetModel(type) is ITownHouse)
                continue;
            int id = Buildings.GetFinished(type) is [var there, ..] ? there.ID : -1;
            try { if (id < 0) id = WholeGame.Build(type); }
            catch (Exception e) { stale.Add($"{type}: {e.Message}"); continue; }
            if (info.RecipeType is { } made && type != BuildingType.Smithy && type != BuildingType.WineWorkshop)
                foreach (string recipe in Recipes.GetCollectedRecipeList(made).Take(3))
                    Workrooms.AddProduct(id, recipe, 5);
            if (type == BuildingType.Farm)
                Farms.Sow(id, 0, Farms.GameData.CropInfoMap.Values.First(static crop => crop.CanGrowIn(Season.Spring)));
            if (UI.Open(kind, id) is not { } room) { stale.Add($"{type} does not open"); continue; }
            string[] pages = [.. room.Container["Pages"].Node.Children.ToArray().Select(static page => page.Name)];
            room.Close();
            foreach (string page in pages)
            {
                Buildings.GetBuildingDataByID(id)!.OpenPage = page;
                Compare($"{type}/{page}", () => UI.Open(kind, id)!);
            }
        }
        var members = People.GetPlayerChrIDList();
        foreach (string page in (string[])["Basic", "Martial", "Knowledge", "Equip", "Prop", "Contact", "Channel"])
            Compare("sheet/" + page, () => UI.Open(Panel.CharacterDetailWithList, new(members, members[1], CharacterDetailUIType.Normal, page))!);
        Compare("schedule", () => UI.Open(Panel.Schedule, null)!);
        Compare("skills", () => UI.Open(Panel.MartialList, null)!);
        Compare("skills of one", () => UI.Open(Panel.MartialList, new()
            { MartialIDList = People.GetChrByID(members[1])!.MartialSkills.Keys, Character = People.GetChrByID(members[1]), Learned = true })!);
        Compare("map", () => UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID))!);
        Compare("food", () => UI.Open(Panel.ResourceDetail, ResourceType.Food)!);
        Compare("money", () => UI.Open(Panel.ResourceDetail, ResourceType.Money)!);
        Compare("date", () => UI.Open(Panel.Date)!);
        Compare("merits", () => UI.Open(Panel.PointsDetail)!);
        Compare("main", () => UI.Open(Panel.Main)!);
        Compare("card", () =>
        {
            Map.InteractingEntity = Entities.GetEntityByChrID(members[1]);
            return UI.Open(Panel.EntityDetail)!;
        });
        Assert.True(stale.Count == 0, string.Join('\n', stale));

        void Compare(string what, Func<PanelBase> open)
        {
            var panel = open();
            var first = Texts(panel);
            TestGame.Live(1);
            Time.PlayerTimeScale = 0;
            Scene.Frame(.6f);
            Scene.Frame(.6f);
            if (!panel.IsOpen)
                return;
            string before = Texts(panel);
            panel.Close();
            Scene.Frame(.1f);
            panel = open();
            Scene.Frame(.6f);
            Scene.Frame(.6f);
            string now = Texts(panel);
            panel.Close();
            if (before != now)
                stale.Add($"{what}: " + string.Join(" | ", before.Split('\n').Zip(now.Split('\n'))
                    .Where(static pair => pair.First != pair.Second).Take(6).Select(static pair => $"'{pair.First}' -> '{pair.Second}'")));
        }
    }

    static string Texts(PanelBase panel)
    {
        var told = new List<string>();
        Collect(panel.Node);
        return string.Join('\n', told);

        void Collect(Node node)
        {
            if (!node.Active)
                return;
            if (node.Get<Label>() is { Text: not "" } label)
                told.Add(label.Text.Replace("\n", " "));
            foreach (var child in node.Children.ToArray())
                Collect(child);
        }
    }
}
