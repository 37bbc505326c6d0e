namespace Songfeng.Panels;

/// <summary>
/// Answers to choose from, by a click or by their number. They grow out of the paper and count when they are there: the hand may
/// still be at what lay before them. One that has turned page after page and hasn't moved since is given time to read.
/// </summary>
sealed class Answers
{
    const float Growing = (float)EventSystem.Glance, Gap = 24, Widest = 900;

    readonly ItemList list;
    readonly Group group;
    Tween? growing;
    double turned = double.NegativeInfinity;

    /// <summary>The player has turned the last page, or gone on clicking, after no more than a glance.</summary>
    bool isSkipped;

    /// <summary>The number that was pressed while they grew.</summary>
    Key? pressed;

    public Answers(ItemList list)
    {
        this.list = list;
        group = list.Node.GetOrAdd<Group>();
        list.Init();
    }

    public int Count => list.Count;

    public void Clear()
    {
        list.Clear();
        pressed = null;
    }

    public void Add(string text, AnswerTerms terms, Action choose)
    {
        if (Count == 0)
            Grow();
        var cell = list.AddRow();
        cell["Text"].Text = text;
        // What the words say themselves isn't said twice, and what can't be given says why.
        cell["Price"].Text = terms.Refusal ?? (text.Contains(terms.Price) ? "" : terms.Price);
        float room = cell["Price"].Text == "" ? 0 : Math.Min(cell["Price"].Label.PreferredWidth, cell["Price"].Rect.Width) + Gap;
        var words = cell["Text"].Rect;
        words.OffsetMax = words.OffsetMax with { X = cell["Price"].Rect.Position.X - room };
        // Beside the words lies the paper, on which one clicks to read on.
        cell.Rect.Width = Math.Min(Widest, words.OffsetMin.X + cell["Text"].Label.PreferredWidth - words.OffsetMax.X);
        cell.AllowSaying(terms.Refusal);
        cell["Number"].Text = Count.ToString();
        cell.SetButtonOnClick(() =>
        {
            if (!group.Interactable)
                return;
            UI.ReadOn(EventSystem.Doing?.Key ?? Key.None);
            choose();
        });
    }

    /// <summary>
    /// The keys 1 to 9 are as good as a click, once a hand that meant to stop the time with them, or to answer what was asked before, has
    /// seen what has come. Whoever has read up to the question may be quicker than the answers; whoever has skipped pages sees them first.
    /// </summary>
    public void Take(Key key)
    {
        if (key is < Key.D1 or > Key.D9 || UI.IsUnread || UI.IsOneTooMany(key))
            return;
        if (group.Interactable)
            Answer(key);
        else if (!isSkipped)
            pressed = key;
    }

    void Answer(Key key)
    {
        if (Take(key - Key.D1))
            UI.ReadOn(key);
    }

    /// <summary>The player has turned a page.</summary>
    public void ReadOn()
    {
        isSkipped = Clock.Now - turned < EventSystem.Glance;
        turned = Clock.Now;
    }

    /// <param name="place">The first is 0.</param>
    /// <returns>False if there is none, or it can't be given; then it says why.</returns>
    public bool Take(int place)
    {
        if (list.GetItemInList(place) is not { } answer)
            return false;
        bool isGiven = answer.Get<Button>()!.IsUsable;
        Part.Of(answer).Press();
        return isGiven;
    }

    void Grow()
    {
        EventSystem.Surprise(EventSystem.Patience);
        growing?.Kill();
        group.Alpha = 0;
        group.Interactable = false;
        growing = group.Fade(1, Growing).OnCompleted(() =>
        {
            group.Interactable = true;
            if (pressed is { } key)
                Answer(key);
        });
    }
}
