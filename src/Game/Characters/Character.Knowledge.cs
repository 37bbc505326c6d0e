/*
 * Keeps the level and experience of each knowledge of a person and lets them grow through work,
 * reading or paid explanation. Work goes through UpdateSchoolKnowledgeExp, reading and
 * ConsultKnowledge through PracticeKnowledge, and both end in GainExp on the entry that
 * LearnKnowledgeSkill finds or makes. ChangeKnowledgeSkillLevel sets a level directly and then
 * calls OnKnowledgeLevelChanged, which carries the new level over to wit, martial skills, HP and
 * MP. LearnKnowledgeSkill doesn't check prerequisites: CanImproveKnowledgeSkill has to be asked
 * for that.
 */
namespace Songfeng.Game.Characters;

/// <summary>What a person knows, reads and works at.</summary>
public sealed partial class Character
{
    /// <summary>
    /// What isn't in here counts as level 0.
    /// </summary>
    public OrderedDictionary<string, KnowledgeSkillData> KnowledgeSkills { get; } = [];

    /// <summary>The wit that reading has given.</summary>
    public int LiterateAddition { get; internal set; }

    /// <summary>
    /// Null for an empty ID as well as for what he hasn't learned.
    /// </summary>
    public KnowledgeSkillData? GetKnowledgeData(string? knowledgeID) =>
        string.IsNullOrEmpty(knowledgeID) ? null : KnowledgeSkills.GetValueOrDefault(knowledgeID);

    public int GetKnowledgeLevel(string? knowledgeID) => GetKnowledgeData(knowledgeID)?.Lvl ?? 0;

    /// <summary>What he knows most of, the best first, as it stands beside whoever asks to be taken in.</summary>
    public string TellKnowledge()
    {
        const int most = 4;
        // Equal levels keep the order in which they were learned, since the sorting is stable.
        return string.Join('　', KnowledgeSkills.Values.OrderByDescending(static known => known.Lvl).Take(most)
            .Select(static known => $"{Knowledge.GetKnowledgeInfoByID(known.ID)?.GetName()} {known.Lvl}"));
    }

    /// <summary>Otherwise it tells what must be known first.</summary>
    public bool CanLearnKnowledge(string knowledgeID, out string prerequisiteID)
    {
        // What he doesn't know at all compares as null and so fails, even against a required level
        // of 0. The first gap found is the one told; an unknown knowledge ID has no requirements
        // and passes.
        foreach (var (id, level) in Knowledge.GetKnowledgeInfoByID(knowledgeID)?.Required(PrerequisiteType.KnowledgeLevel) ?? [])
            if (!(GetKnowledgeData(id)?.Lvl >= level))
            {
                prerequisiteID = id;
                return false;
            }
        prerequisiteID = "";
        return true;
    }

    public bool CanImproveKnowledgeSkill(string? skillID, bool needBook, bool showLog)
    {
        if (Knowledge.GetKnowledgeInfoByID(skillID) is not { } knowledge)
            return false;
        var known = GetKnowledgeData(knowledge.ID);
        // Prerequisites matter only for the first step; whoever has the entry already isn't asked
        // again.
        if (known is null && !CanLearnKnowledge(knowledge.ID, out _))
            return false;
        int level = known?.Lvl ?? 0;
        if (level >= KnowledgeSkillData.MaxLevel)
        {
            if (showLog)
                RecordModel.Say(RecordType.System, "Consult.Mastered", knowledge.GetName());
            return false;
        }
        // The other knowledge must be strictly ahead: to get beyond level 30 here he needs at
        // least 31 there, and to begin at 0 at least 1.
        foreach (var (id, _) in knowledge.Required(PrerequisiteType.KnowledgeLimit))
            if (!(GetKnowledgeData(id)?.Lvl > level))
            {
                if (showLog && Knowledge.GetKnowledgeInfoByID(id) is { } other)
                    RecordModel.Say(RecordType.System, "Consult.HeldBack", other.GetName(), knowledge.GetName());
                return false;
            }
        // With needBook there must be a book for just this level and it must have been collected;
        // a level without a book means no.
        return !needBook || knowledge.BookFor(level) is { } book && Knowledge.HasCollectKnowledgeBook(book.InfoID);
    }

    /// <summary>
    /// Safe to call repeatedly: it returns the entry that is there, and only a new one sends the
    /// event.
    /// </summary>
    public KnowledgeSkillData LearnKnowledgeSkill(string skillID)
    {
        if (KnowledgeSkills.TryGetValue(skillID, out var known))
            return known;
        KnowledgeSkills.Add(skillID, known = new(skillID));
        EventDispatcher.Broadcast(Events.Character.UpdateKnowledgeList, ID);
        return known;
    }

    public void ChangeKnowledgeSkillLevel(string knowledgeID, int amount, ValueAlterMode alterMode)
    {
        if (Knowledge.GetKnowledgeInfoByID(knowledgeID) is null)
            return;
        // Kept between 0 and MaxLevel whatever the mode yields: 5 less 8 gives 0, and he forgets
        // it altogether.
        int now = Math.Clamp(alterMode.Apply(GetKnowledgeLevel(knowledgeID), amount), 0, KnowledgeSkillData.MaxLevel);
        if (now == 0)
        {
            KnowledgeSkills.Remove(knowledgeID);
            EventDispatcher.Broadcast(Events.Character.OnKnowledgeRemoved, ID, knowledgeID);
        }
        else
        {
            if (!KnowledgeSkills.TryGetValue(knowledgeID, out var known))
                KnowledgeSkills.Add(knowledgeID, known = new(knowledgeID));
            known.Lvl = now;
            // Experience gathered towards the next level is lost, even if the level stays the
            // same.
            known.Exp = 0;
        }
        // After a removal too, so that whatever rested on the knowledge is worked out without it.
        OnKnowledgeLevelChanged(knowledgeID);
    }

    public void OnKnowledgeLevelChanged(string knowledgeID)
    {
        if (knowledgeID == People.GameData.LiterateID && IsJoinedSchool)
        {
            // Only the difference goes into wit: if the addition was 12 and is now 15, wit gains
            // 3. LiterateAddition therefore has to match what wit already contains.
            int old = LiterateAddition;
            LiterateAddition = CharacterStatUtility.CalcLiterateAddition(this);
            GetStat(CharacterPropertyType.Wit)?.ChangeConstant(LiterateAddition - old);
            OnStatRawValueChanged(CharacterPropertyType.Wit);
        }
        EventDispatcher.Broadcast(Events.Character.OnKnowledgeChanged, ID, knowledgeID);
        // The index of a slot is its martial skill type. Only slots whose skill draws on this
        // knowledge have their stats updated.
        for (int type = 0; type < equipMartials.Length; type++)
            if (GetMartialSkillDataByID(equipMartials[type])?.Info?.ImpactKnowledge?.KnowledgeID == knowledgeID)
                CharacterStatUtility.UpdateStats(Skills.GetSkillTypeInfo((MartialSkillType)type).EquipProperties, this);
        // HP and MP come last, after wit and the martial skills have their new values.
        CharacterStatUtility.UpdateStat(CharacterPropertyType.HP, this);
        CharacterStatUtility.UpdateStat(CharacterPropertyType.MP, this);
    }

    /// <summary>Work teaches what it needs.</summary>
    public void LearnFromWork(DispatchType dispatchType, float factor = 1, float extraExp = 0)
    {
        if (People.GetDispatchInfo(dispatchType).RequiredKnowledge is { Length: > 0 } knowledge)
            UpdateSchoolKnowledgeExp(knowledge, factor, extraExp);
    }

    /// <summary>
    /// The entry is made even if no experience follows. Without school info only extraExp counts.
    /// </summary>
    public void UpdateSchoolKnowledgeExp(string knowledgeID, float factor, float extraExp = 0)
    {
        var known = LearnKnowledgeSkill(knowledgeID);
        float taught = (Knowledge.GetSchoolKnowledgeInfo(knowledgeID)?.WorkExp ?? 0) * factor + extraExp;
        // Rounded up, so that small gains aren't lost: 3 for work that he hates gives 1.5, which
        // becomes 2. At the highest level nothing is added.
        if (known.Lvl < KnowledgeSkillData.MaxLevel)
            known.GainExp(this, (int)MathF.Ceiling(taught * Liking(knowledgeID)));
    }

    public float GetWorkSpeed(DispatchType dispatchType)
    {
        var job = People.GetDispatchInfo(dispatchType);
        // Base speed plus a share that grows with the level of the knowledge the job needs; a job
        // that needs none gets 0 for the level.
        float speed = job.BaseWorkSpeed + job.SkillEffectFactor * GetKnowledgeLevel(job.RequiredKnowledge) / KnowledgeSkillData.LevelsPerStep;
        // Efficiency is a percentage: 120 makes the speed 1.2 times as high.
        return speed * GetCurrentValue(CharacterPropertyType.WorkEfficiency) * .01f;
    }

    public void PracticeKnowledge(string? knowledgeID, float minute, float expFactor, bool needBook, bool setLearningKnowledgeID)
    {
        if (Knowledge.GetKnowledgeInfoByID(knowledgeID) is not { } knowledge || needBook && knowledge.KnowledgeBooks.Count == 0)
            return;
        // The entry has to exist here, because its level decides which book is needed.
        var known = LearnKnowledgeSkill(knowledge.ID);
        var book = knowledge.BookFor(known.Lvl);
        // Unlike CanImproveKnowledgeSkill, this lets a level pass that has no book; it then counts
        // with a factor of 1 below.
        if (needBook && book is not null && !Knowledge.HasCollectKnowledgeBook(book.InfoID))
            return;
        // Everything multiplies, so a single zero, such as no minutes, means no gain. Time and wit
        // weigh in directly, efficiency as a percentage; the fraction is cut off when the gain is
        // handed on.
        float gain = (book?.Factor ?? 1) * (People.GameData.DefaultPotentialGain * minute * GetCurrentValue(CharacterPropertyType.Wit))
            * (GetCurrentValue(CharacterPropertyType.WorkEfficiency) * .01f) * 50 * Knowledge.GetKnowledgeRankData(known.Rank).PracticeFactor
            * expFactor * Liking(knowledge.ID);
        // When GainExp returns false, the reader turns to the next knowledge that he has a book
        // for, or to none.
        if (!known.GainExp(this, (int)gain, needBook: needBook) && setLearningKnowledgeID)
            SetLearningKnowledgeID(GetNextReadableKnowledgeID());
    }

    public string? GetNextReadableKnowledgeID()
    {
        // The order of CollectedKnowledge decides, not the level or his liking.
        foreach (string id in Knowledge.CollectedKnowledge)
            if (CanImproveKnowledgeSkill(id, needBook: true, showLog: false))
                return id;
        return null;
    }

    public void SetLearningKnowledgeID(string? knowledgeID)
    {
        // Only whoever has PlayerData can have a subject set; for others not even the events are
        // sent.
        if (PlayerData is null)
            return;
        PlayerData.KnowledgeID = knowledgeID;
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, ID);
        // The event carries an empty string where no knowledge is chosen.
        EventDispatcher.Broadcast(Events.Character.OnKnowledgeChanged, ID, knowledgeID ?? "");
    }

    /// <summary>Lets somebody explain it, for potential. Returns how much was spent.</summary>
    public int ConsultKnowledge(string knowledgeID, int maxIncreaseLvl)
    {
        float start = Potential, cost = People.GameData.DefaultPotentialGain;
        // He needs the full cost to begin. A cost of 0 is refused too, because the loop below
        // would then never use up his potential.
        if (start < cost || cost <= 0)
        {
            RecordModel.Say(RecordType.System, "Consult.NoPotential", Name);
            return 0;
        }
        // The same object that PracticeKnowledge raises, so the loop can read the new level from
        // it.
        var known = LearnKnowledgeSkill(knowledgeID);
        while (maxIncreaseLvl > 0 && Potential > 0)
        {
            int before = known.Lvl;
            // Each round pays for one minute, the last one with what is left: 25 at a cost of 10
            // goes to 15, 5 and 0, and 25 is returned.
            Potential = MathF.Max(0, Potential - cost);
            PracticeKnowledge(knowledgeID, 1, 1, needBook: false, setLearningKnowledgeID: false);
            // Asked after the practice, so one round is paid for before the first check.
            if (!CanImproveKnowledgeSkill(knowledgeID, needBook: false, showLog: false))
                break;
            // Only levels gained use up the limit. A round that brings experience alone leaves it
            // as it is, and one that brings several levels may overshoot it.
            maxIncreaseLvl -= known.Lvl - before;
        }
        return (int)(start - Potential);
    }

    /// <summary>What one likes is learned half as fast again, what one hates half as fast.</summary>
    float Liking(string knowledgeID) => (GetKnowledgeFavorFlag(knowledgeID) + 1) * .5f;
}
