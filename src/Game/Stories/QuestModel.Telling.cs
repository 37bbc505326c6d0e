namespace Songfeng.Game.Stories;

/// <summary>What has yet to be told and asked. It waits until the player has ears for it.</summary>
partial class QuestModel
{
    /// <summary>The first lines are being told, or wait.</summary>
    public Queue<QuestMessageData> Messages { get; } = [];

    /// <summary>The first line comes from a saved game, in which it may have been told already.</summary>
    public bool IsResumed { get; set; }

    /// <summary>The first question is on the screen, or waits.</summary>
    public Queue<DialogData> Dialogs { get; } = [];

    /// <summary>Somebody is being told or asked something, or will be.</summary>
    public bool IsTelling => Messages.Count + Dialogs.Count > 0;

    /// <summary>Held while a story waits until the player has time for it, so that the hour for which it was written is still there.</summary>
    IDisposable? waiting;

    /// <summary>Takes the story up where it waits, or where the game was saved. Nothing is asked before all has been told.</summary>
    public void GoOn()
    {
        if (Messages.Count > 0)
            GlobalManager.Panels.Open(Panel.QuestMessage);
        else if (Dialogs.Count > 0)
            GlobalManager.Panels.Open(Panel.Dialog, null);
    }

    /// <summary>The question that gets its answer right now. What this leads to may ask the same anew.</summary>
    DialogData? answered;

    /// <summary>Nobody asks again while the same question still waits.</summary>
    public void Ask(DialogData dialog)
    {
        if (Dialogs.Any(waiting => waiting != answered && waiting.DialogID == dialog.DialogID))
            return;
        if (Messages.Count == 0 && GlobalManager.Panels.CanInterrupt)
            GlobalManager.Panels.Open(Panel.Dialog, dialog);
        else
        {
            Dialogs.Enqueue(dialog);
            Wait();
        }
    }

    /// <summary>An answer is given.</summary>
    /// <returns>What the chronicle tells of it, besides sums; nothing if it leads to a story or another question, which tells more.</returns>
    public IReadOnlyList<string> Answer(DialogData question, int id, Action answer)
    {
        if (question.ContentMap.GetValueOrDefault(id)?.Doubt is { } doubt)
        {
            GlobalManager.Panels.Confirm(doubt, () =>
            {
                WriteDown(question, id);
                answer();
            });
            return [];
        }
        WriteDown(question, id);
        var told = new List<string>();
        var chronicle = new Listening()
            .To(Events.Map.AddMessage, (_, text) => told.Add(text))
            .To(Events.Record.AddRecord, (_, title, text) =>
            {
                if (title != Records.GetTitle(RecordType.System))
                    told.Add(text);
            });
        int others = Messages.Count + Dialogs.Count;
        answered = question;
        try
        {
            answer();
        }
        finally
        {
            answered = null;
            chronicle.End();
        }
        return Messages.Count + Dialogs.Count == others ? told : [];
    }

    /// <summary>Without both, whoever reads the chronicle finds what came of nothing.</summary>
    static void WriteDown(DialogData question, int id)
    {
        if (question.ContentMap.GetValueOrDefault(id) is not { IsWayBack: false } answer)
            return;
        string asked = question.Content.Split('\n')[0];
        Records.AddRecord(CustomColor.Normal, People.GetChrByID(question.ChrID) is { } asker ? $"{asker.Name}：{asked}" : asked);
        Records.AddRecord(CustomColor.Normal, Texts.FormatTextID("Quest.Chosen", answer.Text));
        Records.EndLine();
    }

    /// <summary>It is read where the question was asked, before anything else is told.</summary>
    public void TellOutcome(DialogData question, int answer, IReadOnlyList<string> told)
    {
        var lines = new QuestMessageData
        {
            ID = question.DialogID, Trigger = question.Trigger, Asker = question.ChrID, IsWritten = true,
            Others = Entities.GetEntityByChrID(question.ChrID) is { } asker ? [asker.ID] : [],
        };
        lines.Texts.Enqueue(new("", string.Join('\n', told), question.Seen ?? Scenes.FindSeenAfter(Triggers.GetTrigger(question.Trigger), answer)));
        int others = Messages.Count;
        Messages.Enqueue(lines);
        for (; others > 0; others--)
            Messages.Enqueue(Messages.Dequeue());
        GoOn();
    }

    protected override void OnLateUpdate() => GoOnIfHeard();

    void ListenToStories()
    {
        EventDispatcher.AddListener(Events.QuestMessage.AddMessageData, Tell);
        EventDispatcher.AddListener(Events.Dialog.CreateButton, AddAnswer);
    }

    /// <param name="trigger">Which one tells it, if one does. What is seen beside the line is up to it, also in another's story.</param>
    public void Tell(string? id, string speaker, string text, string? trigger)
    {
        // Lines without a name belong to no others.
        if (id is not null && Messages.FirstOrDefault(told => told.ID == id) is { } begun)
        {
            begun.Texts.Enqueue(new(speaker, text, Scenes.FindSeen(Triggers.GetTrigger(trigger))));
            return;
        }
        var lines = new QuestMessageData { ID = id, Trigger = trigger };
        lines.Texts.Enqueue((speaker, text));
        Tell(lines);
    }

    /// <summary>What code tells, with what is seen beside it.</summary>
    public StoryLine GetLine(string textID, params ReadOnlySpan<object?> args) =>
        new("", Texts.FormatNextLine(textID, args), GameData.Seen.GetValueOrDefault(textID));

    void Tell(QuestMessageData lines)
    {
        Messages.Enqueue(lines);
        GoOnIfHeard();
    }

    void AddAnswer(string dialogID, int id, string text)
    {
        if (FindQuestion(dialogID) is { } dialog)
            dialog.ContentMap[id] = new() { Text = text };
    }

    /// <summary>The same question may be asked anew while it is being answered.</summary>
    DialogData? FindQuestion(string dialogID) => Dialogs.LastOrDefault(waiting => waiting.DialogID == dialogID);

    /// <summary>Null for what nobody asks.</summary>
    public Character? FindAsker(string dialogID) => People.GetChrByID(FindQuestion(dialogID)?.ChrID ?? 0);

    /// <summary>What the player brings about himself is told at once; whatever comes by itself waits for a pause.</summary>
    public void GoOnIfHeard()
    {
        if (IsTelling && GlobalManager.Panels.CanInterrupt)
            GoOn();
        Wait();
    }

    void Wait()
    {
        if (IsTelling && GlobalManager.Panels is { CanInterrupt: false, IsPlayerBusy: true })
        {
            waiting ??= Time.HoldTime();
            return;
        }
        waiting?.Dispose();
        waiting = null;
    }
}
