using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The story is told line by line, with the face of whoever speaks. What has been told can be read again in the chronicle.</summary>
public sealed class PanelQuestMessage : PanelBase
{
    const float Low = 20, High = 28, BobTime = .5f;

    static readonly SKColorF voice = new SKColor(0xFF00C8C8);

    Label EntityName = null!, Content = null!;
    Image Portrait = null!;
    Node EntityNameGO = null!, Face = null!;
    RectNode Next = null!, Paper = null!, Words = null!, Told = null!;
    ItemList OptionList = null!;
    StoryScene Scene = null!;
    Button SkipBtn = null!;
    GrowingSheet sheet = null!;
    Answers answers = null!;
    Tween? tween;

    /// <summary>The first line that waits is on the screen. It goes when the next one comes, so that a saved game goes on with it.</summary>
    bool isTold;

    /// <summary>What is shown again in a saved game has been written down already.</summary>
    bool isNew;

    static Queue<QuestMessageData> Messages => Quests.Messages;

    protected override void Init()
    {
        answers = new(OptionList);
        sheet = new(Paper, Words);
        Container["ClickMask"].SetButtonOnClick(ReadOn);
        Scene.TurnsPage += Advance;
        SkipBtn.Click.Set(Skip);
    }

    protected override void Show()
    {
        isTold = false;
        ClearOptions();
        Scene.Begin(Messages.TryPeek(out var first) ? first : null);
        // Whoever was spoken to is seen in the story, unless it comes by itself. What the player works at stays as it is, and so does whoever he answers.
        if (EventSystem.Doing is not null && first is not { IsWritten: true })
            UI.CloseSlips();
        Next.Position = Next.Position with { Y = Low };
        // By whole units: a story may wait for long, and each step is drawn.
        tween = Tweens.To(static () => Low, y => Next.Position = Next.Position with { Y = MathF.Round(y) }, High, BobTime, Next).Loop();
        if (Messages.Count > 0)
            Advance();
    }

    /// <summary>Opened once more, it goes on with what it tells.</summary>
    protected override void Refresh() { }

    protected override void Hide() => tween?.Kill();

    void ReadOn()
    {
        UI.ReadOn(EventSystem.Doing?.Key ?? Key.None);
        answers.ReadOn();
        Advance();
    }

    /// <summary>
    /// The next line, or the end of those that belong together and the beginning of others. Only an answer goes on from
    /// answers, if there is a choice.
    /// </summary>
    void Advance()
    {
        if (answers.Count > 0)
        {
            if (Messages.TryPeek(out var told) && told.Answer is not null)
                answers.Take(0);
            return;
        }
        while (Messages.TryPeek(out var lines))
        {
            var options = Quests.GetOptions(lines);
            // The line that wants an answer stays with the answers.
            if (isTold && (lines.Texts.Count > 1 || options.Count == 0))
            {
                lines.Texts.Dequeue();
                isTold = false;
            }
            if (!isTold && lines.Texts.TryPeek(out var line))
            {
                isTold = true;
                Scene.Bring(lines);
                ShowContent(line.EntityID, Quests.GetMessage(lines)?.Name ?? "", line.Text, lines.IsWritten);
                if (isNew)
                    Quests.OnLineTold(lines);
                if (lines is { Texts.Count: 1, Answer: { } answer })
                    ShowAnswer(answer);
                SkipBtn.Rect.Active = lines.ID == TournamentModel.Story && Tournament.CanSkip;
                return;
            }
            if (options.Count > 0)
            {
                ShowOptions(lines, options);
                return;
            }
            Messages.Dequeue();
            End(lines);
        }
        Close();
        EventSystem.Surprise(EventSystem.Glance);
        Quests.GoOn();
        if (!Quests.IsTelling)
            EventSystem.EndReading();
    }

    /// <summary>The player doesn't care for bouts among strangers.</summary>
    void Skip()
    {
        Messages.Dequeue();
        isTold = false;
        Tournament.SkipAhead();
        Advance();
    }

    void ShowOptions(QuestMessageData lines, IReadOnlyList<QuestOption> options)
    {
        var quest = Quests.GetQuestInfo(lines.ID)!;
        int stage = lines.QuestStage!.Value;
        foreach (var (option, terms) in options.Zip(Quests.GetTerms(lines)))
        {
            string text = QuestModel.GetAnswer(quest, stage, option);
            answers.Add(text, terms, () => Choose(option, text));
        }
        Next.Active = false;
        sheet.Fit(Told);
    }

    /// <summary>There is only one thing to say.</summary>
    void ShowAnswer(string text)
    {
        answers.Add(text, new("", null), () =>
        {
            ClearOptions();
            Advance();
        });
        Next.Active = false;
        sheet.Fit(Told);
    }

    void Choose(QuestOption option, string text)
    {
        // Without it, whoever reads the chronicle finds a reply to nothing.
        Records.AddRecord(CustomColor.Normal, Texts.FormatTextID("Quest.Chosen", text));
        ClearOptions();
        isTold = false;
        Quests.Choose(option);
        Advance();
    }

    void ClearOptions()
    {
        answers.Clear();
        Next.Active = true;
    }

    static void End(QuestMessageData lines)
    {
        if (lines.QuestStage is not null)
        {
            Quests.FinishStage(lines);
            return;
        }
        if ((lines.End is { } end ? end.Happen : lines.Callback) is { } action)
        {
            action();
            return;
        }
        // What has come of an answer bears the name of its question: that isn't told anew.
        if (lines.IsWritten)
            return;
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.QueueMsgID, lines.ID);
        Triggers.TriggerEvent(CustomFunctionType.QueueMessageEnd, context);
    }

    void ShowContent(string entityID, string name, string content, bool isWritten)
    {
        var entity = Entities.GetEntityData(entityID);
        var speaker = entityID == QuestMessageData.Leader ? People.GetLeader() : entity?.GetTarget<Character>();
        if (name.Length == 0)
            name = speaker?.Name ?? entity?.GetName() ?? "";
        if (name.Length == 0)
            content = RecordModel.CallLeaderYou(content);
        Content.Text = content;
        EntityNameGO.Active = name.Length > 0;
        EntityName.Text = name;
        Face.Active = speaker is not null;
        Portrait.ChangeTo(PersonPictures.GetPicture(speaker));
        sheet.Fit(Told);
        string said = name.Length > 0 ? $"{name}：{content}" : content;
        isNew = !isWritten && (!Quests.IsResumed || Records.Lines is not [.., var last] || last.Text != RecordModel.CallLeaderYou(said));
        Quests.IsResumed = false;
        if (isNew)
            Records.AddRecord(name.Length > 0 ? voice : CustomColor.Normal, said);
    }

    public override void OnConfirm() => ReadOn();

    public override void OnKey(Key key)
    {
        if (key == Key.Space)
            ReadOn();
        else
        {
            answers.Take(key);
            base.OnKey(key);
        }
    }

    /// <summary>A story isn't broken off.</summary>
    public override void OnCancel() { }
}
