namespace Songfeng.Panels;

/// <summary>A building from which people go out: the places that they can go to. A click sends everybody there from now on.</summary>
public abstract class PanelAreas : PanelBuilding
{
    /// <param name="Finds">Pictures of what one finds there, and how much is left, if that can be told.</param>
    protected readonly record struct Area(string ID, string Name, string Desc, string Front, IEnumerable<string?> Finds, string Left, bool IsChosen);

    const int MostFinds = 7;

    ItemList mAreaItemList = null!;

    protected abstract IEnumerable<Area> GetAreas();

    /// <summary>Whether people go there by themselves.</summary>
    protected abstract bool AutoSchedule { get; set; }

    /// <summary>The menu from which one person is sent elsewhere; and where he is, with what.</summary>
    protected abstract PanelEnum Menu { get; }
    protected abstract string Tell(int chrID);

    /// <summary>Who works here goes there the next time.</summary>
    protected abstract void Send(int chrID, string areaID);

    protected override void Init(object?[] args)
    {
        base.Init(args);
        mAreaItemList.Init();
        (People.About, People.Redirect) = (Tell, (chrID, arrow) => UIManager.Instance.OpenUnique(Menu, arrow, new List<int> { chrID }));
        Container["AutoOnToggle"]!.SetToggleOnValueChanged(on => AutoSchedule |= on);
        Container["AutoOffToggle"]!.SetToggleOnValueChanged(off => AutoSchedule &= !off);
    }

    protected override void Fill()
    {
        Listen(Events.Inventory.OnInventoryChanged, _ => ShowAreas());
        Container["AutoOnToggle"]!.Toggle!.SetQuietly(AutoSchedule);
        Container["AutoOffToggle"]!.Toggle!.SetQuietly(!AutoSchedule);
        ShowAreas();
    }

    protected static bool IsChosenByMost(Func<int, string> choice, string areaID)
    {
        var members = CharacterModel.Instance.GetPlayerChrIDList();
        return 2 * members.Count(id => choice(id) == areaID) > members.Count;
    }

    void ShowAreas() => mAreaItemList.Show(GetAreas(), (cell, area) =>
    {
        cell["Picture"]!.Image!.Sprite = "front_" + area.Front;
        cell["Name"]!.Text!.Text = area.Name;
        cell["Left"]!.Text!.Text = area.Left;
        cell["Mark"]!.Active = area.IsChosen;
        var finds = cell["Finds"]!.ItemList!;
        finds.Init();
        finds.Show(area.Finds.Distinct().Take(MostFinds), static (find, icon) => find.Image!.Sprite = icon);
        cell.ToolTip.Init(PanelEnum.ToolTip, area.Desc);
        cell.SetButtonOnClick(() =>
        {
            foreach (int id in CharacterModel.Instance.GetPlayerChrIDList())
                Send(id, area.ID);
            ShowAreas();
        });
    });
}
