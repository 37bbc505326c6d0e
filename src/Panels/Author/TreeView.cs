namespace Songfeng.Panels;

/// <summary>Branches below each other, which fold. A click lets one happen, a double click tells where it is written.</summary>
sealed class TreeView
{
    const float Indent = 30, Folded = 90, Text = 44;

    readonly ItemList rows;
    readonly Action<string?> answer;
    readonly List<(Branch Branch, int Depth)> shown = [];
    IReadOnlyList<Branch> roots = [];
    Routine? clicked;

    /// <param name="answer">Is told what there is to read; null if it is to be seen in the game.</param>
    public TreeView(ItemList rows, Action<string?> answer)
    {
        this.rows = rows;
        this.answer = answer;
        rows.Init(() => shown, ShowRow);
    }

    public void Show(IReadOnlyList<Branch> branches)
    {
        roots = branches;
        rows.ResetContentPosition();
        Fold();
    }

    void Fold()
    {
        shown.Clear();
        foreach (var root in roots)
            Add(root, 0);
        rows.SetDynamicTotalCount(shown.Count);
    }

    void Add(Branch branch, int depth)
    {
        shown.Add((branch, depth));
        if (branch.IsOpen)
            foreach (var next in branch.Next)
                Add(next, depth + 1);
    }

    void ShowRow(Part row, (Branch Branch, int Depth) entry)
    {
        var (branch, depth) = entry;
        float left = depth * Indent;
        row["Fold"].Active = branch.Next.Count > 0;
        row["Fold"].Rect.Position = new(left, 0);
        row["Arrow"].Rect.Rotation = branch.IsOpen ? 0 : Folded;
        row["Text"].Rect.PlaceAt(left + Text, 0, row.Rect.Width - left - Text, row.Rect.Height);
        row["Text"].Text = branch.IsOpen ? branch.Head : branch.Text;
        // What can be read to its end needs no slip, which would lie on the rows below.
        row.ToolTip.Explain(row["Text"].Label.PreferredWidth > row["Text"].Rect.Width ? branch.Text : null);
        row["Fold"].SetButtonOnClick(() =>
        {
            branch.IsOpen = !branch.IsOpen;
            Fold();
        });
        row.SetButtonOnClick(() => Click(branch));
    }

    void Click(Branch branch)
    {
        clicked?.Stop();
        if (EventSystem.IsDoubleClick)
            answer(branch.Where() ?? Texts.GetText("Desk.Nowhere"));
        else if (branch.Tell is { } tell)
            clicked = rows.StartRoutine(TellUnlessTwice(tell));
    }

    IEnumerator<Wait> TellUnlessTwice(Func<string?> tell)
    {
        yield return Wait.Seconds((float)EventSystem.Glance);
        answer(tell());
    }
}
