namespace Songfeng.Game.Characters;

/// <summary>How a person gets better at fighting.</summary>
public sealed partial class Character
{
    const int StepsOnTheWay = 60, StepsOfBottleneck = 100;

    /// <summary>What talent and attainment make of an hour of practice.</summary>
    float GetPracticeEfficiency(MartialSkillInfo martialSkillInfo)
    {
        if (martialSkillInfo.TypeList is [MartialSkillType.Parry])
            return 1;
        int efficiency = 0, efficiencies = 0, attainment = 0, attainments = 0;
        foreach (var type in martialSkillInfo.TypeList)
        {
            var row = Skills.GetSkillTypeInfo(type);
            if (row.RelatedEfficiency != CharacterPropertyType.None)
            {
                efficiency += GetCurrentValue(row.RelatedEfficiency);
                efficiencies++;
            }
            if (row.RelateAttainment != CharacterPropertyType.None)
            {
                attainment += GetCurrentValue(row.RelateAttainment);
                attainments++;
            }
        }
        return (efficiencies == 0 ? 1 : (float)efficiency / efficiencies * .01f)
            + (attainments == 0 ? 0 : MathF.Min((float)attainment / attainments, 300) * .004f);
    }

    /// <summary>Trains what the player has chosen for him; if nobody has, after each level what lags behind.</summary>
    public void Practice(float minute)
    {
        if (GetMartialSkillDataByID(PlayerData?.TrainingMartialID) is not { } skill)
            return;
        int before = GetStanding(skill);
        if (!PractiseFor(skill.ID, minute) || GetStanding(skill) > before && !PlayerData!.IsTrainingChosen)
            SetTrainingMartialID(GetNextTrainMartialID());
    }

    /// <summary>False if he gets no further with it.</summary>
    public bool PractiseFor(string? martialID, float minutes) =>
        GetMartialSkillDataByID(martialID) is { Info: { } skill } data
            && data.GainExp(this, (int)(Yield(skill) * People.GameData.DefaultPotentialGain * minutes * PracticeFactor(data)));

    /// <summary>What keeps the player from having him spend potential on it, in words; null if nothing does.</summary>
    public string? WhyNotPractise(string martialID) =>
        Potential < 1 ? Texts.FormatTextID("Practice.PotentialGone", Name) : WhyNotImprove(martialID);

    /// <summary>Spends potential, up to so many levels. A bottleneck on the way ends it: whoever wants to begin with that one says so.</summary>
    public bool Practice(string martialID, int maxIncreaseLvl)
    {
        if (WhyNotPractise(martialID) is not null)
            return false;
        var skill = MartialSkills[martialID];
        PractiseAndTell(skill, Math.Min(maxIncreaseLvl, skill.NextHalt - skill.Lvl), int.MaxValue);
        return true;
    }

    /// <summary>Spends all potential on what the player has chosen for him, and then level by level on what lags behind.</summary>
    public void PracticeByHimself()
    {
        while (GetOwnPractice() is { } next)
            SpendPotential(MartialSkills[next], levels: 1, int.MaxValue);
    }

    /// <summary>What he would spend potential on if nobody told him; null if he has none, or nothing to practise.</summary>
    public string? GetOwnPractice() =>
        Potential < 1 ? null
        : PlayerData is { IsTrainingChosen: true, TrainingMartialID: { } chosen } && CanImproveMartialSkill(chosen) ? chosen
        : GetNextTrainMartialID();

    /// <summary>A rest on the way is short.</summary>
    public void PracticeInMap(string martialID)
    {
        if (Potential < 1)
            RecordModel.Say(RecordType.System, "Practice.TooLittlePotential");
        else if (CanImproveMartialSkill(martialID))
            PractiseAndTell(MartialSkills[martialID], int.MaxValue, StepsOnTheWay);
    }

    /// <summary>Of what he fights with whatever lags behind; once nothing of that gets better, the first of the rest.</summary>
    public string? GetNextTrainMartialID()
    {
        if (FightsWith().Where(skill => CanImproveMartialSkill(skill.ID)).MinBy(GetStanding) is { } weakest)
            return weakest.ID;
        foreach (string id in MartialSkills.Keys)
            if (CanImproveMartialSkill(id))
                return id;
        return null;
    }

    /// <summary>
    /// A bottleneck takes as long as a hundred levels, and counts as so many while he works his way through. So he turns to something else in
    /// between: else nothing would grow for months.
    /// </summary>
    static int GetStanding(MartialSkillData skill) => skill.Lvl + (skill.ReachedChokePoint() ? (int)(StepsOfBottleneck * skill.PartOfLevel) : 0);

    /// <summary>What he uses, and what lies below it.</summary>
    internal IEnumerable<MartialSkillData> FightsWith()
    {
        foreach (var type in (MartialSkillType[])[GetAtkMartialSkillType(), MartialSkillType.Force, MartialSkillType.Dodge, MartialSkillType.Parry])
            foreach (var skill in (MartialSkillData?[])[GetEquippedMartialSkillByType(type), GetBasicMartialSkillByType(type)])
                if (skill is not null)
                    yield return skill;
    }

    /// <summary>Why there is nothing for him to practise: a bottleneck to be passed first, or he has come to the end of all that he knows.</summary>
    public string GetStandstill() => Texts.GetText(FindStuckSkill() is null ? "Idle.NoSkill" : "Idle.Stuck");

    /// <summary>Of all that he knows the first that gets no better before its bottleneck is passed.</summary>
    public MartialSkillData? FindStuckSkill() => MartialSkills.Values.FirstOrDefault(skill => skill.Info is not null && IsStuck(skill));

    /// <param name="byPlayer">It stays so until there is nothing more to gain, whatever else he learns.</param>
    public void SetTrainingMartialID(string? martialID, bool byPlayer = false)
    {
        // Who has nothing to practise looks for it each minute.
        if (PlayerData is null || (PlayerData.TrainingMartialID, PlayerData.IsTrainingChosen) == (martialID, byPlayer))
            return;
        PlayerData.IsTrainingChosen = byPlayer;
        PlayerData.TrainingMartialID = martialID;
        EventDispatcher.Broadcast(Events.Character.OnMartialChanged, ID, martialID ?? "");
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, ID);
    }

    public string GetTrainingMartialID() => PlayerData?.TrainingMartialID ?? "";

    void PractiseAndTell(MartialSkillData data, int levels, int steps)
    {
        float start = Potential;
        int before = data.Lvl;
        SpendPotential(data, levels, steps);
        // Before a bottleneck a level takes years.
        RecordModel.Say(data.Lvl > before ? "Practice.Done" : "Practice.Closer", Name, (int)(start - Potential), data.Info!.GetName(), data.Lvl);
    }

    void SpendPotential(MartialSkillData data, int levels, int steps)
    {
        float yield = Yield(data.Info!);
        for (bool goesOn = true; goesOn && steps > 0 && levels > 0 && Potential > 0; steps--)
        {
            int before = data.Lvl;
            Potential = MathF.Max(0, Potential - 1);
            goesOn = data.GainExp(this, (int)MathF.Ceiling(yield * PracticeFactor(data)), levels);
            if (levels != int.MaxValue)
                levels -= data.Lvl - before;
        }
    }

    /// <summary>The level to which he would come if he spent potential on so many, as well as he learns now, and what they would cost him.</summary>
    public (int Level, int Price) ForeseePractice(string martialID, int levels)
    {
        var skill = MartialSkills[martialID];
        return ForeseePractice(martialID, Potential, Math.Min(skill.Lvl + levels, skill.NextHalt));
    }

    (int Level, int Price) ForeseePractice(string martialID, float potential, int highest = MartialSkillData.MaxLevel)
    {
        var skill = MartialSkills[martialID];
        float exp = skill.Exp, yield = Yield(skill.Info!), left = potential;
        var then = new MartialSkillData(martialID, skill.Lvl);
        for (; left > 0 && then.Lvl < highest && FindHindrance(then, skill.Info!) is null; left--)
            for (exp += MathF.Ceiling(yield * PracticeFactor(then)); then.Lvl < highest && exp >= then.GetRequireExp(); then.Lvl++)
                exp -= then.GetRequireExp();
        return (then.Lvl, (int)(potential - MathF.Max(0, left)));
    }

    /// <summary>So much potential takes him to the next one.</summary>
    public int GetPriceOfLevel(MartialSkillData skill) =>
        (int)MathF.Ceiling((skill.GetRequireExp() - skill.Exp) / MathF.Ceiling(Yield(skill.Info!) * PracticeFactor(skill)));

    float Yield(MartialSkillInfo skill) =>
        GetPracticeEfficiency(skill) * GetCurrentValue(CharacterPropertyType.WorkEfficiency) * .01f
            * (skill.ConversionFactor * GetCurrentValue(CharacterPropertyType.Wit)) * 40
            * (IsJoinedSchool ? TrainingRooms.GetSummaryFactor(skill.ID) : 1);

    static float PracticeFactor(MartialSkillData data) => Skills.GetSkillRankData(data.Rank).PracticeFactor;
}
