namespace Songfeng.Panels;

/// <summary>Whom one can go through, whom to begin with, what may be done with them, and which page is open if not the first.</summary>
public sealed record PersonSheet(List<int> People, int First, CharacterDetailUIType Mode = CharacterDetailUIType.Normal, string? Page = null);

/// <summary>The sheet of a person, page by page, and a list to go through others.</summary>
public sealed class PanelCharacterDetailWithList : PanelBase<PersonSheet>
{
    const string First = "Basic";

    public const string Martial = "Martial", Channel = "Channel", Things = "Prop", Worn = "Equip";

    /// <summary>The page of whom somebody knows, and what he remembers.</summary>
    public const string Past = "Contact";

    static readonly Dictionary<string, Func<Node, SheetPage>> makers = new()
    {
        [First] = PanelTemplates.CreatePart<BasicPage>,
        [Martial] = PanelTemplates.CreatePart<MartialPage>,
        ["Knowledge"] = PanelTemplates.CreatePart<KnowledgePage>,
        [Worn] = PanelTemplates.CreatePart<EquipPage>,
        [Things] = PanelTemplates.CreatePart<PropPage>,
        [Past] = PanelTemplates.CreatePart<ContactPage>,
        [Channel] = PanelTemplates.CreatePart<ChannelPage>,
    };

    readonly Dictionary<string, SheetPage> pages = [];
    ItemList ChrList = null!;
    Node Pages = null!;
    List<int> people = [];
    CharacterDetailUIType mode;
    int chrID;
    string page = First;

    protected override void Init()
    {
        ChrList.Init(() => people, FillPerson);
        foreach (string name in makers.Keys)
            Container[$"Slips/{name}"].SetOnChosen(() => Turn(name));
    }

    protected override void Show(PersonSheet sheet)
    {
        page = sheet.Page ?? First;
        Container[$"Slips/{page}"].Toggle.SetQuietly(true);
        foreach (var each in pages.Values)
            each.Forget();
        Refresh(sheet);
        Listen(Events.Character.OnNameChanged, OnNameChanged);
        Listen(Events.Character.RemovePlayerChr, OnQuit);
    }

    protected override void Refresh(PersonSheet sheet)
    {
        people = [.. sheet.People];
        chrID = sheet.First;
        mode = sheet.Mode;
        people.RemoveAll(IsGone);
        ChrList.SetDynamicTotalCount(people.Count);
        ChrList.Reveal(people.IndexOf(chrID));
        Turn(page);
    }

    /// <summary>People come and go while their names stand here.</summary>
    protected override void OnUpdate()
    {
        if (!IsOpen)
            return;
        if (IsGone(chrID))
            Close();
        else if (people.RemoveAll(IsGone) > 0)
            ChrList.SetDynamicTotalCount(people.Count);
    }

    static bool IsGone(int id) => People.GetChrByID(id) is null;

    void Turn(string name)
    {
        if (People.GetChrByID(chrID) is not { } person)
            return;
        if (!pages.TryGetValue(name, out var next))
        {
            pages[name] = next = makers[name](Pages);
            next.Init();
        }
        page = name;
        foreach (var each in pages.Values)
            each.Node.Active = each == next;
        next.Show(person, mode);
    }

    /// <summary>Whoever was led here wants to spend potential.</summary>
    public void ShowPractice()
    {
        if (pages.GetValueOrDefault(Martial) is MartialPage rack)
            rack.ShowPractice();
    }

    void OnNameChanged(int id)
    {
        if (people.IndexOf(id) is >= 0 and var index && ChrList.GetItem(index) is { } cell)
            FillPerson(Part.Of(cell), id);
    }

    void OnQuit(int id)
    {
        if (id == chrID)
            Close();
    }

    void FillPerson(Part cell, int id)
    {
        if (People.GetChrByID(id) is not { } person)
            return;
        cell["Head"].Image.ChangeTo(PersonPictures.GetPicture(person, head: true));
        cell["Name"].Text = person.Name;
        cell.Toggle.SetQuietly(person.ID == chrID);
        cell.SetToggleOnValueChanged(_ =>
        {
            chrID = person.ID;
            ChrList.SetDynamicTotalCount(people.Count);
            Turn(page);
        });
    }
}
