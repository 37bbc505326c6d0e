using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>
/// Whoever opens a window and presses Enter before he has chosen anything is none the poorer for it; whatever he finds grey there tells
/// him why, and all that is written there can be read.
/// </summary>
public sealed class EnterTests : IDisposable
{
    /// <summary>They are there before the school is, or end it, or stay on top of all others.</summary>
    static readonly PanelKeyBase[] apart = [Panel.Login, Panel.CreateSchool, Panel.Battle, Panel.BattleOver, Panel.AutoSave, Panel.Loading, Panel.Option];

    readonly WholeGame game = new();
    readonly List<string> opened = [], lost = [], silent = [], unread = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void EnterAloneCostsNothing()
    {
        WholeGame.Found();
        using var still = Time.HoldTime(); // people eat and cook otherwise
        GiveThemPlenty();
        var leader = People.GetLeader()!;
        var stranger = WholeGame.Bring("town-1");
        foreach (var panel in Panel.All.OfType<PanelKey>().Where(static panel => !apart.Contains(panel)))
            Try(panel.Name, () => UI.Open(panel));
        foreach (var type in Enum.GetValues<BuildingType>())
            if (Buildings.GetBuildingInfoByID(type) is { } info && Panel.Find(info.Panel) is PanelKey<int> room && Buildings.GetModel(type) is not ITownHouse)
                TryPages(type, room);
        foreach (string page in (string[])["Basic", "Martial", "Knowledge", "Equip", "Prop", "Contact", "Channel"])
            Try(page, () => UI.Open(Panel.CharacterDetailWithList, new(People.GetPlayerChrIDList(), leader.ID, CharacterDetailUIType.Normal, page)));
        Try("gift", () => UI.Open(Panel.SelectBackpack, new()
        {
            For = stranger, AlsoFromInventory = true, Callback = static (item, amount) => Items.ConsumeStack(item.ID, amount),
            MoneyCallback = static money => Items.AddMoney(-money, showMsg: false),
        }));
        Try("theft", () => UI.Open(Panel.SelectStolenItem, new(stranger, static _ => Items.AddMoney(-1, showMsg: false))));
        Try("gate", static () => UI.Open(Panel.SelectCharacter, SchoolModel.AskForDefenders(static _ => Items.AddMoney(-1, showMsg: false))));
        Try("poison", () => UI.Open(Panel.Poisoning, stranger));
        Try("pedlar", () =>
        {
            Shops.Announce("linjiang-grocer", new(Items.ItemInfoMap["songsheng"], 1, IsSold: true));
            return UI.Open(Panel.Trade, "linjiang-grocer");
        });
        Try("site", static () => UI.Open(Panel.SelectBuilding, Buildings.FreeSite!));
        Try("crop", static () => UI.Open(Panel.SelectCrop, static _ => true));
        Try("recipe", static () => UI.Open(Panel.SelectRecipe, new(RecipeType.Dispensary, static _ => { })));
        Try("ride", () => UI.Open(Panel.StablePrepare, [People.GetPlayerChrIDList()[1]]));
        Try("goods", static () => UI.Open(Panel.BackpackPrepare, new([.. Map.DispatchedChrIDList], Map.GameData.StartLocationID)));
        Assert.True(opened.Count > 60, string.Join(' ', opened));
        Assert.True(lost.Count == 0, string.Join('\n', lost));
        Assert.True(silent.Count == 0, string.Join('\n', silent));
        Assert.True(unread.Count == 0, string.Join('\n', unread));
    }

    /// <summary>There is something for every red button.</summary>
    static void GiveThemPlenty()
    {
        Items.AddMoney(100_000, showMsg: false);
        foreach (var thing in Items.ItemInfoMap.Values.Where(static thing => thing.Type != ItemType.Task))
            Items.CreateItemInInventory(thing.ID, thing.Type == ItemType.ProduceMaterial ? 12_345 : 5, 0, showLog: false);
        // One trait each: for more the list of what can be worn has no room, and some are told to the end only under the pointer.
        foreach (var item in Items.GetThings(inBackpack: false, ItemType.Equipment))
            if (item.RandomPropertyList is { Count: > 1 } traits)
                traits.RemoveRange(1, traits.Count - 1);
        foreach (string thing in (string[])["food-bun", "songsheng"])
            Items.CreateItemInBackpack(thing, 1, 0, showMsg: false);
        foreach (var member in People.Members)
        {
            member.Potential = 100;
            Channels.GetChannelRootData(member.ID)!.Zhenqi = 100;
        }
    }

    void TryPages(BuildingType type, PanelKey<int> room)
    {
        int id = Buildings.GetFinished(type) is [var there, ..] ? there.ID : WholeGame.Build(type);
        var panel = UI.Open(room, id)!;
        string[] pages = [.. panel.Container["Pages"].Node.Children.ToArray().Select(static page => page.Name)];
        panel.Close();
        foreach (string page in pages)
        {
            Buildings.GetBuildingDataByID(id)!.OpenPage = page;
            Try($"{type}, {page}", () => UI.Open(room, id));
        }
    }

    void Try(string what, Func<PanelBase?> open)
    {
        var before = Count();
        var panel = open();
        Wait();
        if (panel is null || UI.GetTopPopUp() != panel)
        {
            UI.CloseAll();
            return;
        }
        opened.Add(what);
        silent.AddRange(FindSilent(panel.Node).Select(widget => $"{what}: {widget}"));
        unread.AddRange(TextFaults.Find(panel.Node).Select(fault => $"{what}: {fault}"));
        Input.Push(new(InputKind.KeyDown) { Key = Key.Enter });
        Wait();
        var after = Count();
        if (before.Where(one => after.GetValueOrDefault(one.Key) < one.Value).Select(static one => one.Key).ToList() is { Count: > 0 } gone)
            lost.Add($"{what}: {string.Join(' ', gone.Take(9))}");
        UI.CloseAll();

        static void Wait()
        {
            for (int i = 0; i < 6; i++)
                Scene.Frame(.2f);
        }
    }

    /// <summary>Widgets that can't be used, and don't say why.</summary>
    static IEnumerable<Node> FindSilent(Node node) => !node.Active ? []
        : node.Children.ToArray().SelectMany(FindSilent).Concat(node.Get<Selectable>() is { IsUsable: false, Refusal: null } ? [node] : []);

    /// <summary>All that the school has, and what its people have saved up.</summary>
    static Dictionary<string, float> Count()
    {
        var all = Items.GetThings(inBackpack: true).Concat(Items.GetThings(inBackpack: false)).GroupBy(static item => item.InfoID)
            .ToDictionary(static kind => kind.Key, static kind => (float)kind.Sum(static item => item.Amount));
        all["money"] = Items.Money;
        all["people"] = People.Members.Count(static member => member.IsInSchool);
        foreach (var member in People.Members)
        {
            all[$"potential of {member.Name}"] = member.Potential;
            all[$"qi of {member.Name}"] = Channels.GetChannelRootData(member.ID)!.Zhenqi;
        }
        return all;
    }
}
