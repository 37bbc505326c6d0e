using static Songfeng.Game.Characters.SelectCharacterArgs;

namespace Songfeng.Panels;

/// <summary>Cards of people to choose from. Those who are chosen stand once more below, in order.</summary>
public sealed class PanelSelectCharacter : PanelBase<SelectCharacterArgs>
{
    const int InRow = 5, LeastInRow = 3, MostHeads = 9, NoLimit = 100;

    /// <summary>A card with its gap, a row with its gap, and what the window has around them.</summary>
    const float Card = 284, Row = 348, Sides = 60, Foot = 208;
    const float Pale = .42f;

    ItemList ChrItemList = null!, Chosen = null!;
    Label Title = null!, SelectCount = null!;
    Node None = null!;
    readonly List<Candidate> chosen = [];
    List<Candidate> people = [];
    SelectCharacterArgs asked = null!;

    /// <summary>Nobody is kept in a room without a door.</summary>
    bool CanLeave => asked.CanCancel || people.TrueForAll(person => person.Refusal is not null);

    /// <summary>Of one that is wanted, another takes the place.</summary>
    bool CanAdd => asked.MaxCount == 1 || chosen.Count < asked.MaxCount;

    protected override void Init()
    {
        ChrItemList.Init(() => people, FillCard);
        Chosen.Init();
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
        Container["OKBtn"].SetButtonOnClick(OnConfirm);
    }

    protected override void Refresh(SelectCharacterArgs question) => Show(question);

    protected override void Show(SelectCharacterArgs question)
    {
        asked = question;
        people = asked.GetCandidates();
        chosen.Clear();
        chosen.AddRange(asked.Propose(people));
        Title.Text = Texts.GetText(asked.Title is { Length: > 0 } title ? title : "Pick.Title");
        Container["CloseBtn"].Active = CanLeave;
        Container["OKBtn"].Caption = Texts.GetText(asked.MaxCount == 1 ? "Pick.One" : "Pick.Many");
        None.Active = people.Count == 0;
        FitWindow();
        ChrItemList.SetDynamicTotalCount(people.Count, resetPos: true);
        ShowChosen();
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
        int inRow = Math.Clamp(people.Count, 1, InRow), wide = people.Count > InRow ? InRow : Math.Max(inRow, LeastInRow);
        Container["bg"].Rect.Size = new(wide * Card + Sides, Foot + (people.Count > InRow ? 740 : Row));
        float aside = (wide - inRow) * Card / 2;
        ChrItemList.Rect.Fill(34 + aside, 58, 32 + aside, 142);
        ChrItemList.CellsInLine = inRow;
        ChrItemList.ReSetPageSize();
    }

    void FillCard(Part card, Candidate person)
    {
        if (!IsOpen)
            return;
        bool isChosen = chosen.Contains(person);
        string? refusal = isChosen ? null : person.Refusal ?? (CanAdd ? null : Texts.FormatTextID("Pick.Enough", Texts.GetChineseAmount(asked.MaxCount)));
        card["ImageItem"].Sprite = CharacterImageItem.GetPicture(person.Person);
        card["Name"].Text = person.Person.GetGroupOrName();
        card["Name"].Label.Color = isChosen ? Inks.Cinnabar : Label.Ink;
        card["extra"].Text = person.Refusal ?? person.Text;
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
        // Two clicks on the one who is wanted say all.
        bool isMeant = asked.MaxCount == 1 && EventSystem.IsDoubleClick;
        if ((on || isMeant) && asked.MaxCount == 1)
            chosen.Clear();
        if (on || isMeant)
            chosen.Add(person);
        else
            chosen.Remove(person);
        ChrItemList.SetDynamicTotalCount(people.Count);
        ShowChosen();
        if (isMeant)
            OnConfirm();
    }

    void ShowChosen()
    {
        int places = asked.MaxCount <= MostHeads ? asked.MaxCount : 0;
        Chosen.Show(Enumerable.Range(0, places), (place, i) =>
        {
            var person = i < chosen.Count ? chosen[i] : null;
            place["Free"].Active = person is null;
            place["Head"].Sprite = CharacterImageItem.GetPicture(person?.Person, head: true);
            place.SetButtonOnClick(person is null ? null : () => Choose(person, false));
        });
        SelectCount.Text = asked.MaxCount < NoLimit ? $"{chosen.Count}/{asked.MaxCount}" : $"{chosen.Count}/*";
        Container["OKBtn"].Active = chosen.Count > 0;
    }
}
