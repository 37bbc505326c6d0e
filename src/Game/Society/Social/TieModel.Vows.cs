namespace Songfeng.Game.Society;

/// <summary>What is asked once in a life, by the leader or of him, and how it is answered. What they say is in the tables of talk.</summary>
public sealed partial class TieModel
{
    const string LoveAccepted = "love-accepted", LoveDeclined = "love-declined", LovePutOff = "love-put-off",
        ProposalAccepted = "proposal-accepted", ProposalDeclined = "proposal-declined";

    void RegisterAnswers()
    {
        StoryEnd.Register(LoveAccepted, suitor => Answer(suitor, "accept", who => OnChaseSuccess(who.ID, LeaderID)));
        StoryEnd.Register(LoveDeclined, suitor => Answer(suitor, "refuse", who => Decline(who.ID, LeaderID)));
        StoryEnd.Register(LovePutOff, suitor => Answer(suitor, "think", static _ => { }));
        StoryEnd.Register(ProposalAccepted, suitor => Answer(suitor, "consent", who => OnMarrySuccess(who.ID, LeaderID, withoutWitness: true),
            (who, leader) => CanMarry(who, leader) && GetSocialData(leader.ID).MateID == 0));
        StoryEnd.Register(ProposalDeclined, suitor => Answer(suitor, "refuse", who => Decline(who.ID, LeaderID)));
        RegisterAnswersToStraying();
    }

    /// <summary>
    /// Somebody tells the leader what he feels, or asks for the leader's hand. Not every day comes one. Whoever hears a no doesn't come again,
    /// whoever is asked to wait does.
    /// </summary>
    public void AskLeader(Character suitor, bool proposes)
    {
        GetSocialData(LeaderID).SetTime(SocialTimeEnum.NextWooLeader, Time.TotalMinutes + GameData.WooLeaderTime.GetValue());
        var question = Quests.GetLine(proposes ? "Love.ProposesToYou" : "Love.CourtsYou", suitor.Name,
            Talks.ChooseForTwo(proposes ? "propose" : "woo", suitor, People.GetLeader()!));
        Quests.Ask(new()
        {
            DialogID = (proposes ? "proposal-" : "love-") + suitor.ID,
            Content = question.Text + ForetellPain(suitor.ID) + Texts.GetText("Love.AsksOnce"),
            ChrID = suitor.ID,
            Weighs = "",
            Seen = question.Seen,
            ContentMap =
            {
                [0] = new() { Text = Texts.GetText(proposes ? "Love.YesMarry" : "Love.Yes"), End = new(proposes ? ProposalAccepted : LoveAccepted, suitor.ID) },
                [2] = new() { Text = Texts.GetText("Love.Wait"), End = new(LovePutOff, suitor.ID) },
                [1] = new() { Text = Texts.GetText("Love.No"), End = new(proposes ? ProposalDeclined : LoveDeclined, suitor.ID) },
            },
        });
    }

    public bool IsLeaderAsked => Time.TotalMinutes < GetSocialData(LeaderID).GetTime(SocialTimeEnum.NextWooLeader);

    /// <summary>The suitor may be gone by now, or one of them may have found somebody else meanwhile: then the answer comes too late.</summary>
    void Answer(int suitorID, string topic, Action<Character> takeEffect, Func<Character, Character, bool>? canStill = null)
    {
        if (People.GetChrByID(suitorID) is not { } suitor || People.GetLeader() is not { } leader || !CanLove(suitor, leader))
            return;
        if (canStill?.Invoke(suitor, leader) == false)
        {
            RecordModel.Say(RecordType.School, "Love.TooLate", suitor.Name);
            return;
        }
        RecordModel.Say(RecordType.School, "Love.YouSay", suitor.Name, Talks.ChooseForTwo(topic, leader, suitor));
        takeEffect(suitor);
    }

    /// <summary>The leader opens his heart. Whoever is only just won thinks it over for some days.</summary>
    public void Confess(Character leader, Character loved)
    {
        const int easily = 15, fewestDays = 3, mostDays = 6;
        // Who speaks of love himself lays the white aside.
        var own = GetSocialData(leader.ID);
        own.SetTime(SocialTimeEnum.Mourning, Math.Min(own.GetTime(SocialTimeEnum.Mourning), Time.TotalMinutes + MourningMinutes));
        var confession = Ask("woo", leader, loved);
        if (WeighCourtship(leader, loved) is >= 0 and < easily)
        {
            GetSocialData(loved.ID).SetTime(SocialTimeEnum.AnswersLeader,
                Time.TotalMinutes + GameRandom.Range(fewestDays, mostDays) * TimeModel.MinutesPerDay);
            Tell(loved, confession, "think", "Love.Thinks");
        }
        else
            TellAnswer(leader, loved, confession);
    }

    public void Propose(Character leader, Character lover)
    {
        var proposal = Ask("propose", leader, lover);
        if (CanMarry(lover, leader) && OnMarrySuccess(leader.ID, lover.ID, withoutWitness: true))
            Tell(lover, proposal, "consent", "Love.SaysYes");
    }

    /// <summary>The leader ends it, to the other's face, and hears what there is to say.</summary>
    /// <param name="end">The text of what becomes of the two.</param>
    public static void TellParting(Character leader, Character other, string end)
    {
        string seen = Quests.GameData.Seen["Love.LeavesYou"], you = Texts.GetText("Word.You");
        var told = new QuestMessageData { Others = [Entities.GetEntityByChrID(other.ID)!.ID], Callback = static () => { } };
        told.Texts.Enqueue(new(QuestMessageData.Leader, Talks.ChooseForTwo("part", leader, other), seen));
        told.Texts.Enqueue(new("", Texts.FormatNextLine(end, you, other.Name), seen));
        told.Texts.Enqueue(new("", Texts.FormatNextLine(GetFarewell(other), other.Name, you), seen));
        EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, told);
    }

    public bool IsThinking(Character who) => GetSocialData(who.ID).GetTime(SocialTimeEnum.AnswersLeader) > 0;

    /// <summary>Those who have thought about it long enough come in the morning, or write. Nobody does while he mourns.</summary>
    void HearAnswers()
    {
        if (People.GetLeader() is not { } leader || IsMourning(GetSocialData(leader.ID)))
            return;
        foreach (var data in UserData.ChrSocialMap.Values.Where(static data => data.GetTime(SocialTimeEnum.AnswersLeader) is > 0 and var due
            && due <= Time.TotalMinutes).ToList())
        {
            data.SetTime(SocialTimeEnum.AnswersLeader, 0);
            if (People.GetChrByID(data.ChrID) is { } loved && CanLove(leader, loved) && !data.Loves(leader.ID))
                TellAnswer(leader, loved, confession: null);
        }
    }

    static StoryLine Ask(string topic, Character leader, Character loved) =>
        new(QuestMessageData.Leader, Talks.ChooseForTwo(topic, leader, loved), Quests.GameData.Seen["Love.Invite"]);

    void TellAnswer(Character leader, Character loved, StoryLine? confession)
    {
        bool returnsIt = Chase(leader.ID, loved.ID);
        Tell(loved, confession, returnsIt ? "accept" : "refuse", returnsIt ? "Love.Returned" : "Love.NotReturned");
    }

    /// <summary>It is said once in a life, so one sees it; from far away comes a letter.</summary>
    /// <param name="asked">What the leader has just said; null if that was some days ago.</param>
    /// <param name="end">What follows on the answer, and is seen with it.</param>
    static void Tell(Character loved, StoryLine? asked, string topic, string end)
    {
        string answer = Talks.ChooseForTwo(topic, loved, People.GetLeader()!);
        if (!IsNear(loved))
        {
            string letter = Texts.FormatNextLine("Love.Letter", loved.Name, answer);
            Records.AddRecord(RecordType.School, letter);
            GlobalManager.Panels.Tell(letter);
            return;
        }
        string who = Entities.GetEntityByChrID(loved.ID)!.ID;
        var told = new QuestMessageData { Others = [who], Callback = static () => { } };
        if (asked is { } question)
            told.Texts.Enqueue(question);
        var last = Quests.GetLine(end, loved.Name);
        told.Texts.Enqueue(new(who, answer, last.Seen));
        told.Texts.Enqueue(last);
        EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, told);
    }

    /// <summary>One can talk with him; else it takes a letter.</summary>
    static bool IsNear(Character who) =>
        Entities.GetEntityByChrID(who.ID) is { IsBesideParty: true } || who.IsInSchool && !Map.IsTraveling;
}
