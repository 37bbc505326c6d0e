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
    /// <summary>So many names the list shows at once: of more one can look for somebody.</summary>
    const int AtOnce = 11;

    /// <summary>Where their list begins, alone and below the search, and where it ends.</summary>
    const float Top = 46, BelowSearch = 104, Foot = 896;

    ItemList ChrList = null!;
    PeopleSearch Search = null!;
    Node Pages = null!;

    /// <summary>All whom one can go through, and those whose names the player looks for.</summary>
    List<int> people = [], shown = [];
    CharacterDetailUIType mode;
    int chrID;
    string page = First;

    protected override void Init()
    {
        ChrList.Init(() => shown, FillPerson);
        Search.Init(() => ShowNames(fromStart: true));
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
        Search.Forget();
        ShowNames();
        ChrList.Reveal(shown.IndexOf(chrID));
        Turn(page);
    }

    void ShowNames(bool fromStart = false)
    {
        bool areMany = Search.Node.Active = people.Count > AtOnce;
        if (!areMany)
            Search.Forget();
        float top = areMany ? BelowSearch : Top;
        ChrList.Rect.PlaceAt(ChrList.Rect.Position.X, top, ChrList.Rect.Width, Foot - top);
        ChrList.ReSetPageSize();
        shown = Search.Find(people, static id => People.GetChrByID(id)!, static _ => false);
        Container["Nobody"].Active = shown.Count == 0;
        ChrList.SetDynamicTotalCount(shown.Count, fromStart);
    }

    /// <summary>People come and go while their names stand here.</summary>
    protected override void OnUpdate()
    {
        if (!IsOpen)
            return;
        if (IsGone(chrID))
            Close();
        else if (people.RemoveAll(IsGone) > 0)
            ShowNames();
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
        if (shown.IndexOf(id) is >= 0 and var index && ChrList.GetItem(index) is { } cell)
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
            ChrList.SetDynamicTotalCount(shown.Count);
            Turn(page);
        });
    }
}
