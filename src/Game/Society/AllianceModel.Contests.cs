namespace Songfeng.Game.Society;

/// <summary>Now and then a school that thinks no ill of this one invites somebody to a contest of skill. It takes two days, and the more he knows, the better his place.</summary>
partial class AllianceModel
{
    /// <summary>Each of so many levels counts in a contest, up to a master's.</summary>
    const int LevelsThatCount = 25, MostLevels = 24, Champion = 1;
    const int Go = 0, Decline = 1;

    void UpdateContests()
    {
        int quarter = TimeModel.Instance.TotalQuarters, minute = TimeModel.Instance.TotalMinutes;
        foreach (var (id, contest) in mUserData.CompeteDataMap.ToArray())
            if (minute >= contest.EndTime)
            {
                mUserData.CompeteDataMap.Remove(id);
                Finish(id, contest);
            }
            else if (CharacterModel.Instance.GetChrByID(id)?.Work is { } work)
                work.Progress = 1 - (contest.EndTime - minute) / (float)GameData.TotalCompeteProgress;
        if (quarter < mUserData.NextCompeteTime)
            return;
        if (mUserData.NextCompeteTime > 0 && GetSchools().Where(static school => Instance.GetRelationInfo(SchoolModel.Instance.GetAllianceRelation(school.ID)).Level >= 0).ToList().GetRandomValue() is { } host)
        {
            if (!TriggerModel.Instance.TryAsk())
                return;
            AllianceCompeteSkill(host, KnowledgeModel.Instance.GameData.SkillCompeteNameMap.Keys.ToList().GetRandomValue()!);
        }
        mUserData.NextCompeteTime = quarter + GameRandom.Range(GameData.CompeteIntervalMin, GameData.CompeteIntervalMax);
    }

    void AllianceCompeteSkill(AllianceInfo host, string knowledgeID)
    {
        var texts = LocalizationManager.Instance;
        QuestModel.Instance.Ask(new()
        {
            DialogID = "AllianceSkillCompete", Content = texts.FormatTextID("Contest.Ask", host.GetName(), KnowledgeModel.Instance.GetSkillCompeteName(knowledgeID)),
            ContentMap =
            {
                [Go] = new() { Text = texts.GetText("Contest.Go"), Action = () => SkillCompeteAgree(host, knowledgeID) },
                [Decline] = new() { Text = texts.GetText("Contest.Decline"), Action = static () => { } },
            },
        });
    }

    void SkillCompeteAgree(AllianceInfo host, string knowledgeID) => GlobalManager.Panels.OpenUnique(PanelEnum.SelectCharacter, new SelectCharacterArgs
    {
        ChrIDList = CharacterModel.Instance.GetDispatchableChrList(null, leaderForbid: true), Title = "Contest.Who",
        ExtraTextFunc = who => LocalizationManager.Instance.FormatTextID("Pick.Skill", KnowledgeModel.Instance.GetKnowledgeInfoByID(knowledgeID)!.GetName(), who.GetKnowledgeLevel(knowledgeID), ""),
        Rating = who => who.GetKnowledgeLevel(knowledgeID),
        Callback = chosen => Send(chosen[0], host, knowledgeID),
    });

    public void Send(int chrID, AllianceInfo host, string knowledgeID)
    {
        if (CharacterModel.Instance.GetChrByID(chrID) is not { Work.Dispatchable: true } who)
            return;
        mUserData.CompeteDataMap[chrID] = new(host.ID, knowledgeID, TimeModel.Instance.TotalMinutes + GameData.TotalCompeteProgress);
        ScheduleModel.Instance.UnScheduleChr(chrID);
        CharacterModel.Instance.ScheduleChr(chrID, DispatchType.Outing, WorkData.Nowhere);
        RecordModel.Say(RecordType.School, "Contest.Away", who.Name, host.GetName(), KnowledgeModel.Instance.GetSkillCompeteName(knowledgeID));
    }

    void Finish(int chrID, AllianceCompeteData contest)
    {
        if (CharacterModel.Instance.GetChrByID(chrID) is not { IsJoinedSchool: true } who)
            return;
        int skill = Math.Min(who.GetKnowledgeLevel(contest.KnowledgeID) / LevelsThatCount, MostLevels), worst = GameData.CompeteReward.Count - 1;
        int rank = Math.Clamp((int)(worst * GameRandom.Range(1 - .05f * skill, 1 - .04f * skill)), 0, worst), money = GameData.CompeteReward[rank];
        CharacterModel.Instance.UnScheduleChr(chrID);
        ItemModel.Instance.AddMoney(money, true);
        RecordModel.Say(RecordType.Quest, rank <= Champion ? "Contest.Won" : "Contest.Placed", who.Name, GetAllianceInfo(contest.AllianceID)?.GetName(),
            KnowledgeModel.Instance.GetSkillCompeteName(contest.KnowledgeID), 1 << rank, money);
        SchoolModel.Instance.ChangePrestige(GameData.CompeteRewardPrestige[rank], showMsg: true);
    }
}
