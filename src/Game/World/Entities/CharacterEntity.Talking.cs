namespace Songfeng.Game.World;

/// <summary>What somebody answers when the leader talks to him.</summary>
partial class CharacterEntity
{
    const int TalksThatCount = 5, FavorPerCharm = 4, TalkAction = 0;
    internal const float LearntFromTalk = .5f;
    const float ContactFactor = .002f, Talkative = 150, Usual = 100, Taciturn = 50;

    public void OnTalk(Character player)
    {
        if (Character is not { } character)
            return;
        if (OwnSchool.IsEnrollChr(TargetID))
        {
            AskToJoin(character, Texts.Format(Talks.ChooseWay("Join.Ask", TargetID),
                GetName(), Texts.GetSelfPoliteAppellation(character.Addressed), OwnSchool.UserData.SchoolName));
            return;
        }
        if (Bounties.Submit(this) || MumblesInSleep())
            return;
        if (Tournament.GetTalkMsg(TargetID) is { } nervous)
            Say(nervous, character);
        else if (OwnWords() is { } own)
            Say(own, character);
        else if (TellOfLife() is { } news)
            Say(news, character);
        else if (Talks.Greet(this) is { } line)
            Say(line);
        else
            Tell(character.IsHuman ? Texts.FormatTextID("Talk.About", Texts.FormatNextLine("Lives.ChatOfWeather")) : Texts.FormatNextLine("Talk.Animal"));
        if (character.IsHuman)
            WinFavor(player, character);
    }

    /// <summary>Whoever is asleep says something, but not to the leader.</summary>
    bool MumblesInSleep()
    {
        if (IsAsleep)
            Tell(Texts.FormatNextLine("Talk.InSleep"));
        return IsAsleep;
    }

    /// <summary>Advice or a rumour.</summary>
    public void TellNews()
    {
        if (Character is null || MumblesInSleep())
            return;
        if (Talks.Choose(this, TalkModel.News) is { } news)
            Say(news);
        else
            RecordModel.Say("Talk.KnowsNothing", GetName());
    }

    /// <summary>
    /// The leader turns to go. Not everybody has something left to say, whoever comes along stays, and a fight or a story is no parting.
    /// </summary>
    public void SayGoodbye()
    {
        if (!Entities.IsFollower(ID) && Map.Battle is null && !Quests.IsTelling)
            SayOneOf("bye");
    }

    /// <summary>He sees somebody being struck. False if he is speechless.</summary>
    public bool CryOut() => SayOneOf("fright");

    /// <summary>To whoever of his own people stands beside him.</summary>
    public bool Chat() => SayOneOf("among");

    bool SayOneOf(string topic)
    {
        if (Talks.Choose(this, topic) is not { } line)
            return false;
        Say(line);
        return true;
    }

    /// <summary>In the words of the leader.</summary>
    public string Ask(InquiryData question) => ScriptTexts.Fill(question.Question, People.GetLeader(), Character);

    /// <summary>One of the questions that one can ask here.</summary>
    public void Answer(InquiryData question)
    {
        Records.AddRecord(CustomColor.Cyan, Texts.FormatTextID("Talk.Ask", GetName(), Ask(question)));
        if (Character is { } character && question.Answers?.Where(static answer => answer != "").ToList() is { Count: > 0 } answers)
            Say(string.Join('\n', answers), character);
        if (string.IsNullOrEmpty(question.TriggerID))
            return;
        using var context = Contexts.Lend();
        context.SetObjectArg(ContextArgType.TriggerMapEntity, this);
        context.SetIntArg(ContextArgType.TriggerPlayer, People.LeaderChrID);
        Triggers.ExecuteIgnoreEvent(question.TriggerID, showFailedMsg: false, context, ignoreCondition: false);
    }

    public void Say(string text)
    {
        if (Character is { } character)
            Say(text, character);
    }

    /// <summary>Nobody calls the place by its name where he stands, and nobody goes there.</summary>
    public string SpokenHere(string words)
    {
        if (Map.GetMapInfo(LocationID) is not { } map)
            return words;
        string place = Texts.FormatTextID("Place.Of", map.GetName(), map.GetRegionName(RegionID));
        return words.Replace(Texts.FormatTextID("Place.To", place), Texts.GetText("Place.ToHere"), StringComparison.Ordinal)
            .Replace(place, Texts.GetText("Place.Here"), StringComparison.Ordinal);
    }

    /// <summary>It stands over his head for a moment, and stays in the log. What animals do is told as it is.</summary>
    void Say(string text, Character character, Character? about = null)
    {
        text = SpokenHere(ScriptTexts.Fill(text, character, People.GetLeader(), about?.ID ?? People.LeaderChrID));
        string it = character.GetPersonalPronoun();
        Records.AddRecord(CustomColor.Normal, character.IsHuman ? Texts.FormatTextID("Talk.Says", GetName(), text)
            : text.StartsWith(it, StringComparison.Ordinal) ? GetName() + text[it.Length..] : text);
        Records.EndLine(); // what comes of it isn't part of his words
        Talks.Meet(character.ID);
        EventDispatcher.Broadcast(Events.Map.EntitySays, ID, text);
    }

    /// <summary>The place that it tells of is on the map from then on.</summary>
    public void Say(TalkLine line)
    {
        if (Character is not { } character)
            return;
        Say(line.Text, character, Talks.FindNamed(this, line));
        Map.HearOf(line.Leads);
    }

    /// <summary>One of the lines that only he has; null if he has none.</summary>
    public string? OwnWords(string moment = "Reply") => Info?.Words[moment]?.Map.Values.ToList().GetRandomValue();

    /// <summary>The house is done that he has waited for.</summary>
    public void AskForBed()
    {
        if (Character is { } character)
            AskToJoin(character, Talks.ChooseWay("Join.BedReady", TargetID));
    }

    void AskToJoin(Character character, string words)
    {
        var dialog = new DialogData
        {
            DialogID = $"Enroll{TargetID}", ChrID = TargetID, Content = words,
            Weighs = character.TellKnowledge(),
        };
        dialog.ContentMap[0] = new()
        {
            Text = Texts.GetText("Join.Accept"), Terms = new("", SchoolModel.WhyNoBed()),
            Action = () => OwnSchool.EnrollChr(TargetID),
        };
        dialog.ContentMap[2] = DialogAnswer.Later("Join.Later", OwnSchool.TellPatience());
        dialog.ContentMap[1] = new()
        {
            Text = Texts.GetText("Join.Decline"), Doubt = Texts.FormatTextID("Join.AskToDecline", character.Name),
            Action = () => OwnSchool.Decline(TargetID),
        };
        Quests.Ask(dialog);
    }

    /// <summary>The first talks of a day do, each half as much as the one before, and all by how the two natures go together.</summary>
    void WinFavor(Character player, Character character)
    {
        int talks = TempValues.GetValueOrDefault(EntityTempValue.TalkTimes);
        if (talks >= TalksThatCount || Info?.HaveProperty(EntityProperty.NoContact) == true)
            return;
        SetTemporaryValue(EntityTempValue.TalkTimes, talks + 1);
        player.UpdateSchoolKnowledgeExp(IDs.Contact, LearntFromTalk);
        int match = People.GameData.CharacterNatureTable[(int)player.Nature].FactorMap.GetValueOrDefault(character.Nature);
        // How the two get along is told once a day, until he likes the leader as much as anybody can.
        if (talks == 0 && CanEnroll() && LikingForLeader < ChrRelation.MostImpression
            && match switch { 4 => "Talk.Close", 2 => "Talk.Plain", 1 => "Talk.Dull", _ => null } is { } how)
            Tell(Texts.FormatNextLine(how));
        int favor = match * CalcTalkFavor(player, character) >> talks;
        if (character.GetCurrentValue(CharacterPropertyType.Moral) * OwnSchool.Moral < 0)
            favor /= 2;
        if (HaveAI)
            Ties.GetSocialData(player.ID).GetOrAddRelation(character.ID);
        ChangeImpressionOfLeader(favor, ignoreFactor: false);
    }

    /// <summary>What a listener likes about a talk before the two natures count: good looks, fine words, and talking as such.</summary>
    internal static int CalcTalkFavor(Character speaker, Character listener)
    {
        var talking = OwnSchool.GameData.EnrollActionList[TalkAction];
        float openness = listener.ContainCharacteristicFlag(CharacteristicFlags.LikeTalking) ? Talkative
            : listener.ContainCharacteristicFlag(CharacteristicFlags.HateTalking) ? Taciturn : Usual;
        int skill = (int)MathF.Ceiling((speaker.GetKnowledgeLevel(IDs.Contact) * ContactFactor + 1) * openness * talking.Factor);
        return talking.BaseFavor + speaker.GetCurrentValue(CharacterPropertyType.Appearance) * FavorPerCharm + skill;
    }
}
