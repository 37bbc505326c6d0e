namespace Songfeng.Game.Characters;

/// <summary>The martial skills of a person.</summary>
public sealed partial class Character
{
    /// <summary>By type: the skill that is used, and the one that is held ready beside it.</summary>
    readonly string?[] equipMartials = new string?[(int)MartialSkillType.Count], secondEquipMartials = new string?[(int)MartialSkillType.Count];

    public OrderedDictionary<string, MartialSkillData> MartialSkills { get; } = [];

    public ReadOnlySpan<string?> EquipMartials => equipMartials;

    public ReadOnlySpan<string?> SecondEquipMartials => secondEquipMartials;

    /// <summary>How well he fights, 0 to 11.</summary>
    public int Rank { get; private set; }

    public MartialSkillData? GetMartialSkillDataByID(string? skillID) => skillID is null ? null : MartialSkills.GetValueOrDefault(skillID);

    public MartialSkillData? GetEquippedMartialSkillByType(MartialSkillType type) => GetMartialSkillDataByID(equipMartials[(int)type]);

    public MartialSkillData? GetEquippedSecondMartialSkillByType(MartialSkillType type) => GetMartialSkillDataByID(secondEquipMartials[(int)type]);

    public MartialSkillData? GetBasicMartialSkillByType(MartialSkillType type) => GetMartialSkillDataByID(Skills.FindBasicSkill(type));

    /// <summary>The one in use, else the basic one; at last, if wanted, the stand-in that everybody has.</summary>
    public MartialSkillData? GetMartialSkillByType(MartialSkillType type, bool getDefault) =>
        GetEquippedMartialSkillByType(type) ?? GetBasicMartialSkillByType(type) ?? (getDefault ? Skills.GetDefaultBasicMartialSkill(type) : null);

    /// <summary>The finest special skill of a type. Those of the lowest grade are not worth choosing.</summary>
    string? GetMaxLevelSpecialMartialID(MartialSkillType type)
    {
        MartialSkillInfo? best = null;
        foreach (var skill in MartialSkills.Values)
            if (skill.Info is { IsBasic: false } info && info.TypeList.Contains(type) && info.Grade > (best?.Grade ?? 0))
                best = info;
        return best?.ID;
    }

    /// <summary>The basic skill counts half beside the one in use.</summary>
    public int GetMartialSkillEffectiveLevel(MartialSkillType type) =>
        (GetBasicMartialSkillByType(type)?.Lvl ?? 0) / 2 + (GetEquippedMartialSkillByType(type)?.Lvl ?? 0);

    /// <summary>What the weapon in his hand calls for.</summary>
    public MartialSkillType GetAtkMartialSkillType() => GetWeapon()?.Info is { } weapon
        ? Skills.GetTypeByWeaponType(weapon.GetProperty(ItemProperty.EquipType))
        : MartialSkillType.Fist;

    public MartialSkillData? GetAtkMartialSkill() => GetMartialSkillByType(GetAtkMartialSkillType(), getDefault: true);

    /// <summary>The kinds of weapon that he fights with about as well as with the best; none if he has learned no way to fight.</summary>
    public List<ItemKind> GetMatchedWeaponTypes()
    {
        var known = new List<(ItemKind Weapon, float Score)>();
        for (var type = MartialSkillType.Fist; type < MartialSkillType.Count; type++)
            if (GetMartialSkillByType(type, getDefault: false) is { Info: { } info } skill)
                known.Add((Skills.GetSkillTypeInfo(type).WeaponSubType, Skills.GameData.RankFactorTable[info.Grade] * skill.Lvl));
        float enough = GetAboutAsGood(known.Select(static one => one.Score).DefaultIfEmpty().Max());
        return [.. known.Where(one => one.Score >= enough).Select(static one => one.Weapon)];
    }

    /// <summary>The least score that is about as good as the best: masters don't mind a little less, others do.</summary>
    internal static float GetAboutAsGood(float best)
    {
        const float masterly = 150, little = 50;
        return best < masterly ? best : best - little;
    }

    /// <summary>The first blow that the skill knows; no move if it knows none.</summary>
    public (MartialSkillData? Skill, MartialMoveInfo? Move) GetAtkMartialMove()
    {
        var type = GetAtkMartialSkillType();
        var skill = GetMartialSkillByType(type, getDefault: true);
        return (skill, skill?.Info?.GetMovesInfoIDList(type) is [var first, ..] ? skill.Info.GetMoveInfo(first) : null);
    }

    /// <summary>
    /// A way to parry that is bound to another weapon is of no use; then the skill of the weapon in hand may help, or the
    /// basic one.
    /// </summary>
    public MartialSkillData? GetUsingParrySkill(bool getBasicSkill)
    {
        if (GetEquippedMartialSkillByType(MartialSkillType.Parry) is { Info: { } parry } equipped)
        {
            var attack = GetAtkMartialSkillType();
            if (parry.TypeList.Count == 1 || parry.TypeList.Contains(attack) || !parry.TypeList.Exists(type => type >= MartialSkillType.Fist))
                return equipped;
            if (GetEquippedMartialSkillByType(attack) is { Info: { } fought } skill && fought.TypeList.Contains(MartialSkillType.Parry))
                return skill;
        }
        return getBasicSkill ? GetBasicMartialSkillByType(MartialSkillType.Parry) ?? Skills.GetDefaultBasicMartialSkill(MartialSkillType.Parry) : null;
    }

    public int GetMoveDamageFactor(string martialID, int moveID)
    {
        int sum = 0;
        foreach (var item in WornItems)
            sum += item.GetMartialRandomPropertyValue(martialID, moveID);
        return sum;
    }

    public bool CanLearnMartial(string martialID) => Skills.GetSkillInfoByID(martialID) is { } skill && !FindLacks(skill).Any();

    /// <summary>All that keeps him from learning it, in words; null if nothing does.</summary>
    public string? WhyNotLearn(MartialSkillInfo skill) =>
        string.Join('\n', FindLacks(skill).Select(static lack => Texts.FormatTextID(lack.Key, lack.About))) is { Length: > 0 } all ? all : null;

    IEnumerable<(string Key, string? About)> FindLacks(MartialSkillInfo skill)
    {
        if (!skill.GenderFlag.Matches(Gender))
            yield return ("Skill.WrongGender", null);
        if (!skill.NatureFlag.Matches(Nature))
            yield return ("Skill.WrongNature", null);
        foreach (var wanted in skill.PropertyRequirements ?? [])
            if (!wanted.Check(this))
                yield return ("Skill.Lacks", People.GetPropertyName(wanted.PropertyType));
        foreach (var (id, level) in skill.Required(PrerequisiteType.MartialLevel))
            if (!(GetMartialSkillDataByID(id)?.Lvl >= level))
                yield return ("Skill.LevelTooLow", Skills.GetSkillInfoByID(id)?.GetName());
        foreach (var (id, level) in skill.Required(PrerequisiteType.KnowledgeLevel))
            if (GetKnowledgeLevel(id) < level)
                yield return ("Skill.LevelTooLow", Knowledge.GetKnowledgeInfoByID(id)?.GetName());
    }

    /// <summary>They learn it beside what each practises, and go on with that. Of many it is told in one line.</summary>
    public static void LearnBeside(IReadOnlyList<Character> pupils, MartialSkillInfo skill)
    {
        foreach (var pupil in pupils)
        {
            var (practised, isChosen) = (pupil.PlayerData?.TrainingMartialID, pupil.PlayerData?.IsTrainingChosen == true);
            pupil.LearnMartialSkill(skill.ID, showLog: pupils.Count == 1);
            if (pupil.CanImproveMartialSkill(practised))
                pupil.SetTrainingMartialID(practised, isChosen);
        }
        if (pupils.Count < 2)
            return;
        string names = string.Join('、', pupils.Select(static pupil => pupil.Name));
        RecordModel.Say(RecordType.School, "Skill.HaveLearned", pupils.Count, skill.GetColorName(), names);
        Triggers.TellOf(PlayerEvent.Learn);
    }

    /// <summary>What he has nothing better for, he uses from now on, and trains it next unless the player wants something else.</summary>
    public MartialSkillData LearnMartialSkill(string skillID, bool showLog)
    {
        if (MartialSkills.TryGetValue(skillID, out var known))
            return known;
        var learned = new MartialSkillData(skillID);
        MartialSkills.Add(skillID, learned);
        if (showLog)
        {
            RecordModel.Say(RecordType.School, IsLeader ? "Skill.HasLearned" : "Skill.MemberLearned", Name, learned.Info?.GetColorName());
            Triggers.TellOf(PlayerEvent.Learn);
        }
        EventDispatcher.Broadcast(Events.Character.OnMartialAdded, ID, skillID);
        if (learned.Info is { IsBasic: false } skill)
            foreach (var type in skill.TypeList)
                if (equipMartials[(int)type] is null)
                    EquipMartialSkill(type, skillID);
        OnMartialSkillLevelChanged(skillID, 0, 1);
        if (PlayerData is { IsTrainingChosen: false } && Array.IndexOf(equipMartials, skillID) >= 0 && CanImproveMartialSkill(skillID))
            SetTrainingMartialID(skillID);
        return learned;
    }

    /// <summary>Whether practice can still help. What stands in the way is only told to members of the school.</summary>
    public bool CanImproveMartialSkill(string? skillID) =>
        GetMartialSkillDataByID(skillID) is { Info: { } skill } data && FindHindrance(data, skill) is null;

    /// <summary>The same in words: what keeps him from getting better at it; null if nothing does.</summary>
    public string? WhyNotImprove(string skillID) =>
        GetMartialSkillDataByID(skillID) is { Info: { } skill } data && FindHindrance(data, skill) is var (key, about)
            ? Texts.FormatTextID(key, Name, about) : null;

    (string Key, string? About)? FindHindrance(MartialSkillData data, MartialSkillInfo skill)
    {
        if (data.Lvl >= MartialSkillData.MaxLevel)
            return ("Skill.Mastered", skill.GetName());
        if (!skill.GenderFlag.Matches(Gender))
            return ("Skill.WrongGender", null);
        if (!skill.NatureFlag.Matches(Nature))
            return ("Skill.WrongNature", null);
        if (skill.ConversionFactor <= 0)
            return ("Skill.NotByPractice", skill.GetName());
        if (IsStuck(data))
            return ("Skill.NeedsBreakthrough", skill.GetName());
        foreach (var (id, _) in skill.Required(PrerequisiteType.MartialLimit))
            if (!(GetMartialSkillDataByID(id)?.Lvl > data.Lvl))
                return ("Skill.HeldBack", Skills.GetSkillInfoByID(id)?.GetName());
        return null;
    }

    public void ChangeMartialSkillLevel(string martialSkillID, int amount, ValueAlterMode alterMode)
    {
        if (Skills.GetSkillInfoByID(martialSkillID) is null)
            return;
        int old = GetMartialSkillDataByID(martialSkillID)?.Lvl ?? 0, now = alterMode.Apply(old, amount);
        if (now <= 0)
        {
            RemoveMartialSkill(martialSkillID);
            return;
        }
        if (!MartialSkills.TryGetValue(martialSkillID, out var skill))
            MartialSkills.Add(martialSkillID, skill = new(martialSkillID));
        skill.Lvl = now;
        skill.Exp = 0;
        OnMartialSkillLevelChanged(martialSkillID, old, skill.Lvl);
    }

    /// <summary>He has come so far in everything that he knows.</summary>
    /// <param name="least">And at least as far as people of this kind.</param>
    public void TrainAll(int level, CharacterInfo? least = null)
    {
        foreach (string skill in MartialSkills.Keys.ToArray())
            ChangeMartialSkillLevel(skill, Math.Max(level, least?.MartialSkillMap.GetValueOrDefault(skill)?.Lvl ?? 0), ValueAlterMode.Set);
    }

    /// <summary>He fights as somebody of this kind does, and knows what his skills ask for.</summary>
    /// <param name="level">How far he is in a skill in which such people are as far as told.</param>
    internal void FightAs(CharacterInfo model, Func<MartialSkillInfo, int, int> level)
    {
        foreach (var (id, entry) in model.MartialSkillMap)
        {
            if (Skills.GetSkillInfoByID(id) is not { } skill)
                continue;
            MartialSkills[id] = new(id, level(skill, entry.Lvl));
            if (skill.ImpactKnowledge is not { KnowledgeID.Length: > 0 } needed)
                continue;
            if (KnowledgeSkills.TryGetValue(needed.KnowledgeID, out var known))
                known.Lvl = Math.Max(known.Lvl, needed.MaxLvl);
            else
                KnowledgeSkills.Add(needed.KnowledgeID, new(needed.KnowledgeID, needed.MaxLvl));
        }
        UseSkillsOf(model);
    }

    /// <summary>He holds the same ready as people of this kind do.</summary>
    internal void UseSkillsOf(CharacterInfo model)
    {
        foreach (var (type, id) in model.EquipMartialSkillMap)
            PutMartial(type, id, second: false);
        foreach (var (type, id) in model.SecondEquipMartialSkillMap)
            PutMartial(type, id, second: true);
    }

    public void RemoveMartialSkill(string? martialID)
    {
        if (string.IsNullOrEmpty(martialID) || !MartialSkills.Remove(martialID))
            return;
        foreach (string?[] slots in (ReadOnlySpan<string?[]>)[equipMartials, secondEquipMartials])
            for (int i = 0; i < slots.Length; i++)
                if (slots[i] == martialID)
                    slots[i] = null;
        UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(this);
        EventDispatcher.Broadcast(Events.Character.OnMartialRemoved, ID, martialID);
    }

    public void OnMartialSkillLevelChanged(string martialID, int lastLevel, int curLevel)
    {
        if (Skills.GetSkillInfoByID(martialID) is not { } skill)
            return;
        if (IsJoinedSchool)
            foreach (var type in skill.TypeList)
                if (Outgrows(type, skill, lastLevel, curLevel))
                    EquipMartialSkill(type, martialID);
        if (lastLevel == MartialSkillData.MaxLevel || curLevel == MartialSkillData.MaxLevel)
            CharacterStatUtility.UpdateAllStat(this);
        else
            foreach (var type in skill.TypeList)
            {
                var row = Skills.GetSkillTypeInfo(type);
                if (equipMartials[(int)type] != martialID)
                {
                    CharacterStatUtility.UpdateStats(row.EffectProperties, this);
                    continue;
                }
                CharacterStatUtility.UpdateStats(row.EquipProperties, this);
                UpdateMartialModifier();
            }
        UpdateMartialRank();
        EventDispatcher.Broadcast(Events.Character.OnMartialChanged, ID, martialID);
    }

    /// <summary>
    /// Between these levels of a finer skill he comes as far in it as in the one that he uses, or two fifths as far as in one of the plainest.
    /// Further he may not get for years, if both stand before the same bottleneck. Nobody asks again afterwards, so what the player puts back
    /// stays. Each way to parry is good for something else.
    /// </summary>
    bool Outgrows(MartialSkillType type, MartialSkillInfo finer, int lastLevel, int curLevel)
    {
        if (type == MartialSkillType.Parry
            || secondEquipMartials[(int)type] == finer.ID
            || GetEquippedMartialSkillByType(type) is not { Info: { } info } used
            || info.Grade >= finer.Grade)
            return false;
        int enough = info.Grade == 0 ? Math.Max(1, used.Lvl * 2 / 5) : used.Lvl;
        return lastLevel < enough && curLevel >= enough;
    }

    public void EquipMartialSkill(MartialSkillType martialSkillPos, string? martialSkillID)
    {
        if (!CanEquip(martialSkillPos, martialSkillID) || equipMartials[(int)martialSkillPos] == martialSkillID)
            return;
        equipMartials[(int)martialSkillPos] = martialSkillID;
        CharacterStatUtility.UpdateAllStat(this);
    }

    public void EquipSecondMartialSkill(MartialSkillType martialSkillPos, string? martialSkillID)
    {
        if (CanEquip(martialSkillPos, martialSkillID))
            secondEquipMartials[(int)martialSkillPos] = martialSkillID;
    }

    public bool UnEquipMartialSkill(MartialSkillType martialSkillPos)
    {
        if (equipMartials[(int)martialSkillPos] is null)
            return false;
        equipMartials[(int)martialSkillPos] = null;
        CharacterStatUtility.UpdateAllStat(this);
        return true;
    }

    public bool UnEquipSecondMartialSkill(MartialSkillType martialSkillPos)
    {
        bool had = secondEquipMartials[(int)martialSkillPos] is not null;
        secondEquipMartials[(int)martialSkillPos] = null;
        return had;
    }

    /// <summary>People are measured by weapon, body and breath together, beasts by claw and leap.</summary>
    public void UpdateMartialRank()
    {
        Span<float> best = stackalloc float[(int)MartialSkillType.Count];
        best.Clear();
        var factors = Skills.GameData.RankFactorTable;
        foreach (var skill in MartialSkills.Values)
            if (skill.Info is { } info)
                foreach (var type in info.TypeList)
                    best[(int)type] = MathF.Max(best[(int)type], factors[info.Grade] * skill.Lvl);
        float weapon = 0;
        foreach (float value in best[(int)MartialSkillType.Fist..])
            weapon = MathF.Max(weapon, value);
        float level = Gender == GenderType.Animal
            ? (weapon + best[(int)MartialSkillType.Dodge]) * .5f
            : (weapon + best[(int)MartialSkillType.Dodge] + best[(int)MartialSkillType.Force]) / 3;
        Rank = MartialSkillModel.GetSkillRankByLevel((int)MathF.Ceiling(level));
    }

    /// <summary>While a person is made or read, nothing is worked out yet.</summary>
    internal void PutMartial(MartialSkillType type, string skillID, bool second) => (second ? secondEquipMartials : equipMartials)[(int)type] = skillID;

    bool CanEquip(MartialSkillType type, string? id) => GetMartialSkillDataByID(id)?.Info?.TypeList.Contains(type) == true;

    /// <summary>A bottleneck is before him that practice alone doesn't pass.</summary>
    public bool IsStuck(MartialSkillData skill) => skill.ReachedChokePoint() && !CanPass(skill.Info!.GetChokepointInfo(skill.Chokepoint)!);

    /// <summary>What he has to have, and hasn't, to pass the bottleneck at which he is stuck.</summary>
    public string TellLacking(MartialSkillData skill) => MartialSkillInfo.TellNeeds(skill.Info!.GetChokepointInfo(skill.Chokepoint)!, this);

    internal bool HasOpen(int channel) => Channels.GetChannelRootData(ID)?.IsChannelOn(channel) == true;

    bool CanPass(MartialChokepointInfo choke)
    {
        foreach (int channel in choke.RelyChannels ?? [])
            if (!HasOpen(channel))
                return false;
        foreach (var wanted in choke.PropertyRequirements ?? [])
            if (!wanted.Check(this))
                return false;
        return true;
    }
}
