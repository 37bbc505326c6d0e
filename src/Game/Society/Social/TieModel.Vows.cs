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
    /// Somebody tells the leader what he feels, or asks for the leader's hand. Whoever hears a no doesn't come again, whoever is asked to wait
    /// does, some weeks later.
    /// </summary>
    public void AskLeader(Character suitor, bool proposes)
    {
        GetSocialData(suitor.ID).SetTime(SocialTimeEnum.NextWooLeader, Time.TotalMinutes + GameData.WooLeaderTime.GetValue());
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

    public static bool HasAskedLeader(ChrSocialData suitor) => Time.TotalMinutes < suitor.GetTime(SocialTimeEnum.NextWooLeader);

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

    /// <summary>The leader opens his heart, and hears at once what becomes of it.</summary>
    public void Confess(Character leader, Character loved)
    {
        var confession = Ask("woo", leader, loved);
        bool returnsIt = Chase(leader.ID, loved.ID);
        Tell(loved, confession, returnsIt ? "accept" : "refuse", returnsIt ? "Love.Returned" : "Love.NotReturned");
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

    static StoryLine Ask(string topic, Character leader, Character loved) =>
        new(QuestMessageData.Leader, Talks.ChooseForTwo(topic, leader, loved), Quests.GameData.Seen["Love.Invite"]);

    /// <summary>It is said once in a life, so one sees it; from far away comes a letter.</summary>
    /// <param name="asked">What the leader has just said.</param>
    /// <param name="end">What follows on the answer, and is seen with it.</param>
    static void Tell(Character loved, StoryLine asked, string topic, string end)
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
        told.Texts.Enqueue(asked);
        var last = Quests.GetLine(end, loved.Name);
        told.Texts.Enqueue(new(who, answer, last.Seen));
        told.Texts.Enqueue(last);
        EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, told);
    }

    /// <summary>One can talk with him; else it takes a letter.</summary>
    static bool IsNear(Character who) =>
        Entities.GetEntityByChrID(who.ID) is { IsBesideParty: true } || who.IsInSchool && !Map.IsTraveling;
}
