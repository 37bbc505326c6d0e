namespace Songfeng.Game.World;

/// <summary>What somebody answers when the leader talks to him.</summary>
partial class CharacterEntity
{
    const int TalksThatCount = 5, FavorPerCharm = 4, TalkAction = 0;
    const float LearntFromTalk = .5f, ContactFactor = .002f, Talkative = 150, Usual = 100, Taciturn = 50;
    const string Contact = "contact";

    public void OnTalk(Character player)
    {
        if (Character is not { } character)
            return;
        if (SchoolModel.Instance.IsEnrollChr(TargetID))
        {
            AskToJoin(character);
            return;
        }
        if (BountyModel.Instance.Submit(this))
            return;
        if (MartialCompeteModel.Instance.GetTalkMsg(TargetID) is { } nervous)
            Say(nervous, character);
        else if (OwnWords() is { } own)
            Say(own, character);
        else if (TellOfLife() is { } news)
            Say(news, character);
        else if (TalkModel.Instance.Greet(this) is { } line)
            Say(line, character);
        else
            Tell(character.IsHuman ? LocalizationManager.Instance.FormatTextID("Talk.About", LocalizationManager.Instance.GetText("Lives.ChatOfWeather")) : LocalizationManager.Instance.GetText("Talk.Animal"));
        if (character.IsHuman)
            WinFavor(player, character);
    }

    /// <summary>Advice or a rumour.</summary>
    public void TellNews()
    {
        if (Character is not { } character)
            return;
        if (TalkModel.Instance.Choose(this, TalkModel.News) is { } news)
            Say(news, character);
        else
            RecordModel.Say("Talk.KnowsNothing", GetName());
    }

    /// <summary>The leader turns to go. Not everybody has something left to say.</summary>
    public void SayGoodbye() => SayOneOf("bye");

    /// <summary>He sees somebody being struck. False if he is speechless.</summary>
    public bool CryOut() => SayOneOf("fright");

    /// <summary>To whoever of his own people stands beside him.</summary>
    public bool Chat() => SayOneOf("among");

    bool SayOneOf(string topic)
    {
        if (Character is not { } character || TalkModel.Instance.Choose(this, topic) is not { } line)
            return false;
        Say(line, character);
        return true;
    }

    /// <summary>One of the questions that one can ask here.</summary>
    public void Answer(InquiryData question)
    {
        RecordModel.Instance.AddRecord(CustomColor.Cyan, LocalizationManager.Instance.FormatTextID("Talk.Ask", GetName(), question.Question));
        if (Character is { } character && question.Answers?.Where(static answer => answer != "").ToList() is { Count: > 0 } answers)
            Say(string.Join('\n', answers), character);
        if (string.IsNullOrEmpty(question.TriggerID))
            return;
        var context = ContextModel.Instance.GetContext();
        context.SetObjectArg(ContextArgType.TriggerMapEntity, this);
        context.SetIntArg(ContextArgType.TriggerPlayer, CharacterModel.Instance.LeaderChrID);
        TriggerModel.Instance.ExecuteIgnoreEvent(question.TriggerID, false, context, false);
        ContextModel.Instance.Recycle(context);
    }

    public void Say(string text)
    {
        if (Character is { } character)
            Say(text, character);
    }

    /// <summary>It stands over his head for a moment, and stays in the log. What animals do is told as it is.</summary>
    void Say(string text, Character character)
    {
        text = ScriptTexts.Fill(text, character, CharacterModel.Instance.GetLeader());
        RecordModel.Instance.AddRecord(CustomColor.Normal, character.IsHuman ? LocalizationManager.Instance.FormatTextID("Talk.Says", GetName(), text) : text);
        EventDispatcher.Broadcast(Events.Map.EntitySays, ID, text);
    }

    /// <summary>The place that it tells of is on the map from then on.</summary>
    void Say(TalkLine line, Character character)
    {
        Say(line.text, character);
        MapModel.Instance.HearOf(line.leads);
    }

    /// <summary>One of the lines that only he has; null if he has none.</summary>
    public string? OwnWords() => Info?.Texts["Reply"]?.Map.Values.ToList().GetRandomValue();

    void AskToJoin(Character character)
    {
        var texts = LocalizationManager.Instance;
        var dialog = new DialogData
        {
            DialogID = $"Enroll{TargetID}", ChrID = TargetID,
            Content = texts.FormatLine("Join.Ask", TargetID, GetName(), texts.GetSelfPoliteAppellation(character.Addressed), SchoolModel.Instance.UserData.SchoolName),
        };
        dialog.ContentMap[0] = new() { Text = texts.GetText("Join.Accept"), Action = () => SchoolModel.Instance.EnrollChr(TargetID) };
        dialog.ContentMap[1] = new() { Text = texts.GetText("Join.Decline"), Action = () => SchoolModel.Instance.RejectChr(TargetID) };
        dialog.ContentMap[2] = new() { Text = texts.GetText("Join.Later"), Action = static () => { } };
        GlobalManager.Panels.OpenUnique(PanelEnum.Dialog, dialog);
    }

    /// <summary>The first talks of a day do, more or less by how the two natures go together.</summary>
    void WinFavor(Character player, Character character)
    {
        int talks = TempValues.GetValueOrDefault(EntityTempValue.TalkTimes);
        if (talks >= TalksThatCount || Info?.HaveProperty(EntityProperty.NoContact) == true)
            return;
        SetTemporaryValue(EntityTempValue.TalkTimes, talks + 1);
        player.UpdateSchoolKnowledgeExp(Contact, LearntFromTalk, 1, 0);
        int match = CharacterModel.Instance.GameData.CharacterNatureTable[(int)player.Nature].FactorMap.GetValueOrDefault(character.Nature);
        if (CanEnroll() && match switch { 4 => "Talk.Close", 2 => "Talk.Plain", 1 => "Talk.Dull", _ => null } is { } how)
            Tell(LocalizationManager.Instance.GetText(how));
        var talking = SchoolModel.Instance.GameData.EnrollActionList[TalkAction];
        float openness = character.ContainCharacteristicFlag(CharacteristicFlags.LikeTalking) ? Talkative
            : character.ContainCharacteristicFlag(CharacteristicFlags.HateTalking) ? Taciturn : Usual;
        int skill = (int)MathF.Ceiling((player.GetKnowledgeLevel(Contact) * ContactFactor + 1) * openness * talking.Factor);
        int favor = match * (talking.BaseFavor + player.GetCurrentValue(CharacterPropertyType.Appearance) * FavorPerCharm + skill);
        if (character.GetCurrentValue(CharacterPropertyType.Moral) * SchoolModel.Instance.Moral < 0)
            favor /= 2;
        if (HaveAI)
            SocialContactModel.Instance.GetSocialData(player.ID).GetOrAddRelation(character.ID);
        ChangeImpressionOfLeader(favor, ignoreFactor: false);
    }
}
