namespace Songfeng.Panels;

/// <summary>Tells a story line by line, each under the picture of what it tells. A click hurries it on, and after the last line ends it.</summary>
public sealed class PanelPrologue : PanelBase<PrologueArgs>
{
    const float LinePerSecond = 3, LineDuration = 1.5f, MaskTime = .8f;

    /// <summary>With the picture the lines beneath it go; each of their signs takes so long to be read.</summary>
    const float SecondsPerSign = .12f;

    ItemList DescItemList = null!;
    Label NextText = null!;
    Image PrologueMask = null!;
    StoryScene Scene = null!;

    List<PrologueDesc> lines = [];
    Action? goOn;
    Tween? appearing;
    int next;
    float waited, unread;

    protected override void Init()
    {
        DescItemList.Init();
        Container["ClickMask"].SetButtonOnClick(OnMaskClick);
    }

    protected override void Show(PrologueArgs story)
    {
        (lines, goOn) = story;
        next = 0;
        waited = 0;
        PrologueMask.Node.GetOrAdd<Group>().Alpha = 0;
        NextText.Node.Active = false;
        DescItemList.Clear();
        BringNext();
    }

    protected override void Hide()
    {
        goOn = null;
        appearing = null;
    }

    protected override void OnUpdate()
    {
        if (!IsOpen || next >= lines.Count || (waited += Clock.Delta) < LinePerSecond + (lines[next].Seen is null ? 0 : unread))
            return;
        BringNext();
    }

    void BringNext()
    {
        waited = 0;
        if (next >= lines.Count)
            return;
        var line = lines[next++];
        string text = Texts.ReplaceParam(Texts.GetText(line.TextID), "School", OwnSchool.UserData.SchoolName);
        if (line.Seen is { } seen)
        {
            Scene.Show(seen, text);
            DescItemList.Clear();
            unread = 0;
        }
        var cell = DescItemList.AddRow();
        unread += text.Length * SecondsPerSign;
        cell["DescText"].Text = text;
        cell.CanvasGroup.Alpha = 0;
        appearing = cell.CanvasGroup.Fade(1, LineDuration);
        appearing.Play();
        NextText.Node.Active = next == lines.Count;
    }

    void OnMaskClick()
    {
        if (appearing is { IsPlaying: true })
        {
            appearing.Complete();
            BringNext();
        }
        else if (next < lines.Count)
            BringNext();
        else if (goOn is { } action)
        {
            goOn = null;
            PrologueMask.Node.GetOrAdd<Group>().Fade(1, MaskTime).OnCompleted(() =>
            {
                action();
                Close();
            }).Play();
        }
    }

    public override void OnConfirm() => OnMaskClick();

    public override void OnKey(Key key)
    {
        if (key == Key.Space)
            OnMaskClick();
    }

    /// <summary>The story isn't broken off.</summary>
    public override void OnCancel() { }
}
