using System.Numerics;

namespace Songfeng.Panels;

/// <summary>A building from which people go out: the places that they can go to. A click sends everybody there from now on.</summary>
public abstract class PanelAreas : PanelBuilding
{
    /// <param name="Finds">Pictures of what one finds there.</param>
    /// <param name="Left">How much of it.</param>
    /// <param name="HasMain">Also of what most go there for.</param>
    protected readonly record struct Area(string ID, string Name, string Desc, string Front, IEnumerable<string?> Finds, int Left, bool HasMain, bool IsChosen);

    const int MostFinds = 7, Little = 100, InRow = 3;

    /// <summary>The cards of a single row have all the height, and larger pictures.</summary>
    static readonly Vector2 card = new(328, 168), tall = new(328, 328);

    const float PictureWidth = 240, PictureAbove = -6, TallPictureWidth = 330, TallPictureAbove = 24, PictureShape = 8 / 15f;

    /// <summary>The heads of those who are there overlap a little, and more if they wouldn't fit otherwise.</summary>
    const float HeadWidth = 52, HeadsApart = 42;

    ItemList AreaItemList = null!;

    protected abstract IEnumerable<Area> GetAreas();

    /// <summary>Whether people go there by themselves.</summary>
    protected abstract bool AutoSchedule { get; set; }

    /// <summary>The menu from which one person is sent elsewhere.</summary>
    protected abstract PanelKey<MenuArgs<List<int>>> Menu { get; }

    /// <summary>Where somebody is, or goes next.</summary>
    protected abstract string GetAreaOf(int chrID);

    /// <summary>What he has with him, each on a line of its own.</summary>
    protected virtual string GetBag(int chrID) => "";

    /// <summary>Who works here goes there the next time.</summary>
    protected abstract void Send(int chrID, string areaID);

    protected override void Init()
    {
        base.Init();
        AreaItemList.Init();
        Workers.Outside = (id => NameOf(GetAreaOf(id)), GetBag, (id, arrow) => UI.Open(Menu, new(arrow, [id])));
        Container["AutoOnToggle"].SetToggleOnValueChanged(on => Open(AutoSchedule | on));
        Container["AutoOffToggle"].SetToggleOnValueChanged(off => Open(AutoSchedule & !off));
    }

    void Open(bool isOpen)
    {
        AutoSchedule = isOpen;
        Workers.IsClosed = !isOpen;
        Workers.Show(Building);
    }

    protected override void Fill()
    {
        Listen(Events.Inventory.OnInventoryChanged, _ => ShowAreas());
        Listen(Events.Character.UpdateDispatch, _ => ShowAreas());
        Container["AutoOnToggle"].Toggle.SetQuietly(AutoSchedule);
        Container["AutoOffToggle"].Toggle.SetQuietly(!AutoSchedule);
        Open(AutoSchedule);
        ShowAreas();
    }

    protected static bool IsChosenByMost(Func<int, string> choice, string areaID)
    {
        var members = People.GetPlayerChrIDList();
        return 2 * members.Count(id => choice(id) == areaID) > members.Count;
    }

    string NameOf(string areaID) => GetAreas().First(area => area.ID == areaID).Name;

    void ShowAreas()
    {
        var people = new List<int>();
        Buildings.GetWorkers(Building.ID, people);
        Area[] areas = [.. GetAreas()];
        bool isTall = areas.Length <= InRow;
        AreaItemList.Node.Get<Grid>()!.Cell = isTall ? tall : card;
        AreaItemList.Show(areas, (cell, area) =>
        {
            var (picture, width) = (cell["Picture"].Rect, isTall ? TallPictureWidth : PictureWidth);
            picture.Size = new(width, width * PictureShape);
            picture.Position = new(0, isTall ? TallPictureAbove : PictureAbove);
            Fill(cell, area, people.FindAll(id => GetAreaOf(id) == area.ID));
        });
    }

    void Fill(Part cell, Area area, List<int> people)
    {
        cell["Picture"].Sprite = RegionLook.Outdoors("front_" + area.Front);
        cell["Name"].Text = area.Name;
        cell["Left"].Text = area.Left == 0 ? Texts.GetText("Areas.Empty")
            : area.HasMain ? Texts.FormatTextID("Areas.Left", area.Left) : Texts.GetText("Areas.NoTrees");
        cell["Left"].Label.Color = area.Left == 0 ? Inks.Soft : area.Left < Little || !area.HasMain ? Inks.Cinnabar : Inks.Ochre;
        cell["Mark"].Active = area.IsChosen;
        var heads = cell["Workers"].ItemList;
        heads.Init();
        float apart = Math.Min(HeadsApart, (heads.Rect.Width - HeadWidth) / Math.Max(1, people.Count - 1));
        heads.Node.Get<Row>()!.Spacing = new(apart - HeadWidth);
        heads.Show(people, static (head, id) => head.Sprite = PersonPictures.GetPicture(People.GetChrByID(id), head: true));
        var finds = cell["Finds"].ItemList;
        finds.Init();
        finds.Show(area.Finds.Distinct().Take(MostFinds), static (find, icon) => find.Sprite = icon);
        cell.ToolTip.Explain(area.Desc);
        cell.SetButtonOnClick(() =>
        {
            foreach (int id in People.GetPlayerChrIDList())
                Send(id, area.ID);
            ShowAreas();
        });
    }
}
