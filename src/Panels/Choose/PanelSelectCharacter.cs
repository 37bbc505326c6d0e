using static Songfeng.Game.Characters.SelectCharacterArgs;

namespace Songfeng.Panels;

/// <summary>
/// Cards of people to choose from; of many there are rows that can be searched and put in order. Those who are chosen stand once
/// more below.
/// </summary>
public sealed class PanelSelectCharacter : PanelBase<SelectCharacterArgs>
{
    const int MostCards = 5, RowsAcross = 3, LeastInRow = 3, MostHeads = 9, NoLimit = 100;

    /// <summary>A card with its gap, and what the window has around the cards; a row, and what it has around those.</summary>
    const float Card = 284, Sides = 60, Tall = 556, Full = 948, Row = 76, Ends = 258;
    const float Pale = .42f;

    ItemList ChrItemList = null!, Rows = null!, Chosen = null!;
    Label Title = null!, SelectCount = null!, CountText = null!, About = null!, Remark = null!;
    Node None = null!, Seek = null!;
    PeopleSearch Search = null!;
    readonly List<Candidate> chosen = [];
    List<Candidate> people = [], shown = [];
    string about = "";

    /// <summary>Those who are proposed go with a click, but not with Enter alone.</summary>
    bool hasChosen;
    SelectCharacterArgs asked = null!;

    /// <summary>Nobody is kept in a room without a door.</summary>
    bool CanLeave => asked.CanCancel || people.TrueForAll(person => person.Refusal is not null);

    /// <summary>Of one that is wanted, another takes the place.</summary>
    bool CanAdd => asked.MaxCount == 1 || chosen.Count < asked.MaxCount;

    bool AreMany => people.Count > MostCards;

    protected override void Init()
    {
        ChrItemList.Init(() => people, FillCard);
        Rows.Init(() => shown, FillRow);
        Search.Init(() => ShowPeople(fromStart: true));
        Chosen.Init();
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
        Container["OKBtn"].SetButtonOnClick(OnConfirm);
        Container["OKBtn"].WaitForChoice(() => hasChosen);
    }

    protected override void Refresh(SelectCharacterArgs question) => Show(question);

    protected override void Show(SelectCharacterArgs question)
    {
        asked = question;
        people = asked.GetCandidates();
        hasChosen = false;
        chosen.Clear();
        chosen.AddRange(asked.Propose(people));
        Title.Text = asked.Title is { Length: > 0 } title ? Texts.GetText(title)
            : asked.Work != DispatchType.None ? Texts.FormatTextID("Pick.For", People.GetDispatchNameByType(asked.Work))
            : Texts.GetText("Pick.Title");
        Container["CloseBtn"].Active = CanLeave;
        Container["OKBtn"].Caption = Texts.GetText(asked.MaxCount == 1 ? "Pick.One" : "Pick.Many");
        Search.Forget();
        FitWindow();
        FindCommonWord();
        ShowPeople(fromStart: true);
    }

    public override void OnCancel()
    {
        if (!CanLeave)
            return;
        Close();
        asked.TurnedBack?.Invoke();
    }

    public override void OnConfirm()
    {
        if (!IsOpen || chosen.Count == 0)
            return;
        Close();
        asked.Callback([.. chosen.Select(person => person.Person.ID)]);
    }

    /// <summary>A few people need no large window. Less than three stand in its middle.</summary>
    void FitWindow()
    {
        ChrItemList.Node.Active = !AreMany;
        Rows.Node.Active = Seek.Active = AreMany;
        int inRow = Math.Clamp(people.Count, 1, MostCards), wide = AreMany ? MostCards : Math.Max(inRow, LeastInRow);
        int rows = (people.Count + RowsAcross - 1) / RowsAcross;
        Container["bg"].Rect.Size = new(wide * Card + Sides, AreMany ? Math.Clamp(rows * Row + Ends, Tall, Full) : Tall);
        float aside = (wide - inRow) * Card / 2;
        ChrItemList.Rect.Fill(34 + aside, 58, 32 + aside, 142);
        ChrItemList.CellsInLine = inRow;
        ChrItemList.ReSetPageSize();
    }

    /// <summary>What stands before the value of each of them is said once, above all.</summary>
    void FindCommonWord()
    {
        string[] words = [.. people.Select(static person => person.Text[..(person.Text.IndexOf('：') + 1)]).Distinct().Where(static word => word != "")];
        about = AreMany && words.Length == 1 ? words[0] : "";
        About.Text = about.TrimEnd('：');
    }

    void ShowPeople(bool fromStart = false)
    {
        if (AreMany)
            ShowRows(fromStart);
        else
            ChrItemList.SetDynamicTotalCount(people.Count, fromStart);
        None.Active = (AreMany ? shown : people).Count == 0;
        Part.Of(None).Text = Texts.GetText(AreMany ? "Things.NotFound" : "Pick.Nobody");
        ShowChosen();
    }

    void ShowRows(bool fromStart)
    {
        shown = Search.Find(people, static one => one.Person, static one => one.Refusal is not null);
        CountText.Text = Texts.FormatTextID("Pick.Able", people.Count(static person => person.Refusal is null));
        Rows.SetDynamicTotalCount(shown.Count, fromStart);
    }

    /// <summary>What somebody suffers from is said before he is sent away.</summary>
    void FillRow(Part row, Candidate person)
    {
        FillCard(row, person);
        row["Trouble"].Text = person.Person.InjuryMap.Values.MaxBy(static wound => wound.Progress)?.GetBrief() ?? "";
    }

    void FillCard(Part card, Candidate person)
    {
        if (!IsOpen)
            return;
        bool isChosen = chosen.Contains(person);
        string? refusal = isChosen ? null : person.Refusal ?? (CanAdd ? null : Texts.FormatTextID("Pick.Enough", Texts.GetChineseAmount(asked.MaxCount)));
        card["ImageItem"].Sprite = PersonPictures.GetPicture(person.Person, head: AreMany);
        card["Name"].Text = person.Person.GetGroupOrName();
        card["Name"].Label.Color = isChosen ? Inks.Cinnabar : Label.Ink;
        card["extra"].Text = person.Refusal ?? (person.Text.StartsWith(about, StringComparison.Ordinal) ? person.Text[about.Length..] : person.Text);
        card["extra"].Label.Color = person.Refusal is not null || person.Liking == 0 ? Inks.Cinnabar : person.Liking == 2 ? Inks.Malachite : Inks.Ochre;
        card["State"].Text = person.Person.Work is null ? "" : People.GetDispatchingNameByChrID(person.Person.ID);
        card["Sheet"].CanvasGroup.Alpha = refusal is null ? 1 : Pale;
        card["DetailBtn"].SetButtonOnClick(() => OpenAbove(Panel.DiscipleToolTip, person.Person));
        card.Toggle.SetQuietly(isChosen);
        card.AllowSaying(refusal);
        card.SetToggleOnValueChanged(on => Choose(person, on));
    }

    void Choose(Candidate person, bool on)
    {
        hasChosen = true;
        // Two clicks on the one who is wanted say all. Whoever has clicked on and on at what lay here before doesn't mean him.
        bool isMeant = asked.MaxCount == 1 && EventSystem.Doing is { Clicks: 2 };
        if ((on || isMeant) && asked.MaxCount == 1)
            chosen.Clear();
        if (on || isMeant)
            chosen.Add(person);
        else
            chosen.Remove(person);
        ShowPeople();
        if (isMeant)
            OnConfirm();
    }

    void ShowChosen()
    {
        int places = asked.MaxCount <= MostHeads ? Math.Min(asked.MaxCount, people.Count) : Math.Min(chosen.Count, MostHeads);
        Chosen.Show(Enumerable.Range(0, places), (place, i) =>
        {
            var person = i < chosen.Count ? chosen[i] : null;
            place["Free"].Active = person is null;
            place["Head"].Sprite = PersonPictures.GetPicture(person?.Person, head: true);
            place.SetButtonOnClick(person is null ? null : () => Choose(person, false));
        });
        SelectCount.Text = asked.MaxCount < NoLimit ? $"{chosen.Count}/{asked.MaxCount}" : $"{chosen.Count}/*";
        string?[] remarks = [CanAdd ? null : "Pick.Full", chosen.Count > 0 ? asked.Stake : null];
        Remark.Text = string.Join('，', remarks.OfType<string>().Select(static key => Texts.GetText(key)));
        Container["OKBtn"].Allow(chosen.Count > 0 ? null : "Pick.First");
    }
}
