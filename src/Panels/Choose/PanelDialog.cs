namespace Songfeng.Panels;

/// <summary>Somebody asks something, and the player chooses an answer. Several wait for each other.</summary>
public sealed class PanelDialog : PanelBase<DialogData?>
{
    const int NoAnswer = 0;
    const float AnswerMargin = 8, BesideFace = 300, Alone = 40;

    Image Portrait = null!;
    Node CharacterImageRoot = null!;
    Label TitleText = null!, WhoText = null!, Purse = null!;
    ItemList ButtonList = null!;
    ScrollView Talk = null!;
    RectNode Sheet = null!, Room = null!, Who = null!;
    StoryScene Scene = null!;
    GrowingSheet sheet = null!;
    Answers answers = null!;
    float leastAnswer;

    /// <summary>The player has opened the sheet of whoever asks.</summary>
    bool isSeen;

    static Queue<DialogData> DialogQueue => Quests.Dialogs;

    protected override void Init()
    {
        answers = new(ButtonList);
        leastAnswer = ButtonList.Template!.Height;
        sheet = new(Sheet, Room);
        Listen(Events.Dialog.CreateButton, (dialogID, _, _) => ShowAnswers(dialogID));
        Container["detail"].SetButtonOnClick(() =>
        {
            isSeen = true;
            OpenAbove(Panel.CharacterDetailWithList,
                new(new List<int> { DialogQueue.Peek().ChrID }, DialogQueue.Peek().ChrID, CharacterDetailUIType.ReadOnly));
        });
    }

    /// <summary>Others may have waited for it to open.</summary>
    protected override void Show(DialogData? asked)
    {
        if (asked is not null)
            DialogQueue.Enqueue(asked);
        ShowFirst();
    }

    protected override void Refresh(DialogData? asked)
    {
        if (asked is not null)
            DialogQueue.Enqueue(asked);
        if (asked is null || DialogQueue.Count == 1)
            ShowFirst();
    }

    /// <summary>Who asks names the answers in the same breath. Where none came, the player can only agree.</summary>
    protected override void OnLateUpdate()
    {
        if (IsOpen && answers.Count == 0 && DialogQueue.TryPeek(out var dialog))
            AddButton(dialog, NoAnswer, Texts.GetText("Word.Confirm"), new("", null));
    }

    void ShowFirst()
    {
        if (!DialogQueue.TryPeek(out var dialog))
        {
            Close();
            // What the answer has opened is waited for.
            if (UI.GetTopPopUp() is null)
                EventSystem.EndReading();
            return;
        }
        Scene.Ask(dialog);
        Purse.Text = dialog.Weighs ?? Texts.FormatTextID("Things.Purse", Items.GetMoneyText(Items.Money));
        var speaker = People.GetChrByID(dialog.ChrID);
        TitleText.Text = speaker is null ? RecordModel.CallLeaderYou(dialog.Content) : dialog.Content;
        WhoText.Text = (speaker is null ? null : Introduce(speaker)) ?? dialog.Title ?? Texts.GetText("Dialog.Title");
        CharacterImageRoot.Active = speaker is not null;
        Who.Position = Who.Position with { X = speaker is null ? Alone : BesideFace };
        Portrait.ChangeTo(PersonPictures.GetPicture(speaker));
        answers.Clear();
        foreach (var ((id, answer), terms) in dialog.ContentMap.Zip(QuestModel.GetTerms(dialog)))
            AddButton(dialog, id, answer.Text, terms);
        sheet.Fit(Talk);
        Scene.StandBehind(Sheet);
    }

    /// <summary>Who comes from another school says so: what he hears is heard there.</summary>
    static string Introduce(Character speaker) =>
        !speaker.IsJoinedSchool && Alliances.GetAllianceInfo(speaker.Alliance) is { IsFamily: true } school
            ? Texts.FormatTextID("Dialog.From", school.GetName(), speaker.Name) : speaker.Name;

    void AddButton(DialogData dialog, int id, string text, AnswerTerms terms)
    {
        answers.Add(text, terms, () => Answer(dialog, id));
        // As high as their lines, whose length is known when the sheet has been arranged.
        sheet.Fit(Talk);
        for (int i = 0; i < answers.Count; i++)
            if (ButtonList.GetItemInList(i) is RectNode answer)
                answer.Height = Math.Max(leastAnswer, Part.Of(answer)["Text"].Label.PreferredHeight + AnswerMargin);
        sheet.Fit(Talk);
    }

    /// <summary>There is another one.</summary>
    void ShowAnswers(string dialogID)
    {
        if (IsOpen && DialogQueue.TryPeek(out var dialog) && dialog.DialogID == dialogID)
            ShowFirst();
    }

    void Answer(DialogData dialog, int id)
    {
        // Who was looked at before the answer isn't what the player goes on with.
        if (isSeen)
            UI.Close(Panel.CharacterDetailWithList);
        isSeen = false;
        bool isTold = false;
        try
        {
            var told = Quests.Answer(dialog, id, () => Act(dialog, id));
            // A fight or another window that has opened goes on by itself, and what was asked without a picture is told without one.
            isTold = told.Count > 0 && Scene.Node.Active && UI.GetTopPopUp() == this;
            if (isTold)
                Quests.TellOutcome(dialog, id, told);
        }
        finally
        {
            // What the answer has led to was asked behind it, and comes next.
            DialogQueue.TryDequeue(out _);
            if (isTold)
                StartRoutine(GoOnBehind());
            else
                ShowFirst();
        }
    }

    /// <summary>The picture stays until the same one has come before it.</summary>
    IEnumerator<Wait> GoOnBehind()
    {
        for (float t = 0; t <= ComingTime; t += Clock.UnscaledDelta)
            yield return Wait.Frame;
        ShowFirst();
    }

    static void Act(DialogData dialog, int id)
    {
        var answer = dialog.ContentMap.GetValueOrDefault(id);
        if ((answer?.End is { } end ? end.Happen : answer?.Action) is { } action)
        {
            action();
            return;
        }
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.ClickedDialogID, dialog.DialogID);
        context.SetIntArg(ContextArgType.ClickedButtonID, id);
        Triggers.TriggerEvent(CustomFunctionType.DialogClickEvent, context);
    }

    public override void OnKey(Key key)
    {
        answers.Take(key);
        base.OnKey(key);
    }

    /// <summary>Whoever asks wants an answer, if it is only that the player will think about it.</summary>
    public override void OnCancel()
    {
        if (DialogQueue.TryPeek(out var dialog))
            answers.Take(dialog.ContentMap.Values.ToList().FindIndex(static answer => answer.IsWayBack));
    }
}
