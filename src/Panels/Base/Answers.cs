namespace Songfeng.Panels;

/// <summary>
/// Answers to choose from, by a click or by their number. They grow out of the paper and count only when they are there:
/// the hand that turned the lines before them may still be at it.
/// </summary>
sealed class Answers
{
    const float Growing = .6f;

    readonly ItemList list;
    readonly Group group;
    Tween? growing;

    public Answers(ItemList list)
    {
        this.list = list;
        group = list.Node.GetOrAdd<Group>();
        list.Init();
    }

    public int Count => list.Count;

    public void Clear() => list.Clear();

    public Part Add(string text, Action choose)
    {
        if (Count == 0)
            Grow();
        var cell = list.AddRow();
        cell["Text"].Text = text;
        cell["Number"].Text = Count.ToString();
        cell.SetButtonOnClick(() =>
        {
            if (group.Interactable)
                choose();
        });
        return cell;
    }

    /// <summary>The keys 1 to 9 are as good as a click.</summary>
    public void Take(Key key)
    {
        if (list.GetItemInList(key - Key.D1)?.Get<Button>() is { IsUsable: true } answer)
            answer.Click.Raise();
    }

    void Grow()
    {
        growing?.Kill();
        group.Alpha = 0;
        group.Interactable = false;
        growing = group.Fade(1, Growing).OnCompleted(() => group.Interactable = true);
    }
}
