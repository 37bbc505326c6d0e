namespace Songfeng.Game.Society;

/// <summary>
/// Now and then a school that thinks no ill of this one invites somebody to a contest of skill. It takes two days, and
/// the more he knows, the better his place.
/// </summary>
partial class AllianceModel
{
    /// <summary>Each half step of a craft counts in a contest, up to so many: a master of the eighth year may come first.</summary>
    const int MostHalfSteps = 24;
    const int Go = 0, Decline = 1;

    /// <summary>How the first two places are told.</summary>
    static readonly string[] prized = ["Contest.First", "Contest.Second"];
    const int DaysOfTalk = 20;

    /// <summary>So many quarters an invitation waits for a free day.</summary>
    const int MostPatience = 384;

    void UpdateContests()
    {
        int quarter = Time.TotalQuarters, minute = Time.TotalMinutes;
        foreach (var (id, contest) in UserData.CompeteDataMap.ToArray())
            if (minute >= contest.EndTime)
            {
                UserData.CompeteDataMap.Remove(id);
                Finish(id, contest);
            }
            else if (People.GetChrByID(id)?.Work is { } work)
                work.Progress = 1 - (contest.EndTime - minute) / (float)GameData.TotalCompeteProgress;
        if (quarter < UserData.NextCompeteTime)
            return;
        if (UserData.NextCompeteTime > 0 && UserData.Invitation is null
            && GetSchools().Where(WishesWell).ToList().GetRandomValue() is { } host)
        {
            if (!Triggers.TryVisit(UserData.NextCompeteTime + MostPatience))
                return;
            var seldom = Knowledge.GameData.SkillCompeteNameMap.Keys.GroupBy(CountInvitations).MinBy(static alike => alike.Key)!;
            string about = seldom.ToList().GetRandomValue()!;
            Texts.Turns[GetAskID(about)] = seldom.Key + 1;
            Quests.Ask(Invite(UserData.Invitation = new(host.ID, about, Turn: seldom.Key)));
        }
        UserData.NextCompeteTime = quarter + GameRandom.Range(GameData.CompeteIntervalMin, GameData.CompeteIntervalMax);
    }

    /// <summary>An invitation from before the game was saved still waits for an answer.</summary>
    public override void AfterLoadUserData()
    {
        if (UserData.Invitation is { } waiting && GetAllianceInfo(waiting.AllianceID) is not null
            && Knowledge.GameData.SkillCompeteNameMap.ContainsKey(waiting.KnowledgeID))
            Quests.Dialogs.Enqueue(Invite(waiting));
    }

    /// <summary>To each contest as often as to the others, and each has something of its own to be told.</summary>
    static int CountInvitations(string knowledgeID) => Texts.Turns.GetValueOrDefault(GetAskID(knowledgeID));

    static string GetAskID(string knowledgeID) => $"{Knowledge.GameData.SkillCompeteNameMap[knowledgeID]}.Ask";

    DialogData Invite(ContestInvitation invitation)
    {
        var host = GetAllianceInfo(invitation.AllianceID)!;
        string knowledgeID = invitation.KnowledgeID;
        return new()
        {
            DialogID = "AllianceSkillCompete", Content = Texts.FormatTextID("Contest.Ask",
                Texts.FormatLine(GetAskID(knowledgeID), invitation.Turn, host.GetName()), GetReward(0), GetReward(GameData.CompeteReward.Count - 1)),
            ContentMap =
            {
                [Go] = new()
                {
                    Text = Texts.GetText("Contest.Go"), WhyNot = GetFree().Count == 0 ? "Contest.NobodyFree" : null, Action = () => Choose(invitation, host),
                },
                [Decline] = new() { Text = Texts.GetText("Contest.Decline"), Action = Refuse },
            },
        };

        void Refuse()
        {
            UserData.Invitation = null;
            RecordModel.Say(RecordType.School, "Contest.Declined", host.GetName(), Knowledge.GetSkillCompeteName(knowledgeID));
        }
    }

    /// <summary>Whoever invites a school that everybody knows sees to the prizes.</summary>
    int GetReward(int rank) => (int)(GameData.CompeteReward[rank] * GetPrestigeInfo(OwnSchool.GetPrestige()).PurseFactor);

    static List<int> GetFree() => People.GetDispatchableChrList(leaderForbid: true);

    /// <summary>Who turns back from the list is asked again: he hasn't said no.</summary>
    void Choose(ContestInvitation invitation, AllianceInfo host) => GlobalManager.Panels.Open(Panel.SelectCharacter, new()
    {
        ChrIDList = GetFree(), Title = "Contest.Who",
        ExtraTextFunc = who => SelectCharacterArgs.Describe(who, invitation.KnowledgeID, who.GetKnowledgeFavorFlag(invitation.KnowledgeID)),
        Rating = who => who.GetKnowledgeLevel(invitation.KnowledgeID),
        Callback = chosen =>
        {
            UserData.Invitation = null;
            Send(chosen[0], host, invitation.KnowledgeID);
        },
        TurnedBack = () => Quests.Ask(Invite(invitation)),
    });

    public void Send(int chrID, AllianceInfo host, string knowledgeID)
    {
        if (People.GetChrByID(chrID) is not { Work.Dispatchable: true } who)
            return;
        UserData.CompeteDataMap[chrID] = new(host.ID, knowledgeID, Time.TotalMinutes + GameData.TotalCompeteProgress);
        Schedules.ScheduleChr(chrID, DispatchType.Outing, WorkData.Nowhere);
        RecordModel.Say(RecordType.Quest, "Contest.Away", who.Name, host.GetName(), Knowledge.GetSkillCompeteName(knowledgeID));
    }

    void Finish(int chrID, AllianceCompeteData contest)
    {
        if (People.GetChrByID(chrID) is not { IsJoinedSchool: true } who)
            return;
        int skill = Math.Min(2 * who.GetKnowledgeLevel(contest.KnowledgeID) / KnowledgeSkillData.LevelsPerStep, MostHalfSteps);
        int worst = GameData.CompeteReward.Count - 1;
        int rank = Math.Clamp((int)(worst * GameRandom.Range(1 - .05f * skill, 1 - .04f * skill)), 0, worst), money = GetReward(rank);
        Schedules.UnScheduleChr(chrID);
        Items.AddMoney(money, showMsg: true);
        string host = GetAllianceInfo(contest.AllianceID)?.GetName() ?? "", about = Knowledge.GetSkillCompeteName(contest.KnowledgeID);
        RecordModel.Say(RecordType.Quest, prized.ElementAtOrDefault(rank) ?? "Contest.Placed", who.Name, host, about, 1 << rank, money);
        OwnSchool.ChangePrestige(GameData.CompeteRewardPrestige[rank], showMsg: true);
        if (rank > 0)
        {
            Ties.AddRecord(chrID, Memories.Contest, host, about, Texts.GetChineseNumber(1 << rank));
            return;
        }
        Ties.AddRecord(chrID, Memories.WonContest, host, about);
        MainHallModel.WriteDown(Texts.FormatTextID("Hall.WonContest", who.Name, host, about));
        Talks.Remember("craft", DaysOfTalk);
    }
}
