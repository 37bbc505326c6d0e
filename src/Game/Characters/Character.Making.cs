namespace Songfeng.Game.Characters;

/// <summary>What chance makes of a new person.</summary>
public sealed partial class Character
{
    const int MostDrawnTraits = 3;

    /// <summary>Gives a new person his body: stats, meridians, a place in the world.</summary>
    public void Init()
    {
        if (Info is not { } template)
            return;
        if (!template.NeedRandomName)
            Name = template.GetName();
        People.GiveBucket(this);
        Channels.AddChr(ID, template);
        CreateMissingStats();
        if (template.Preset is null && PlayerData is null && GetStat(CharacterPropertyType.Moral) is { } moral)
            moral.SetCurrentRawValue((int)MathF.Ceiling(GameRandom.Range(-.5f, .5f) * moral.CurrentValue));
        Ties.GetSocialData(ID);
    }

    /// <summary>Where he comes from and what he has been through: as his template says, or as chance has it.</summary>
    public void DrawBackground()
    {
        CharacterSettings.Clear();
        if (Info is not { } template)
            return;
        if (template.RandomChrSetting)
            foreach (var type in Enum.GetValues<ChrSettingType>())
            {
                if (People.DrawPast(type, this, isBeginning: false) is { } id)
                    CharacterSettings.Add(new(type, id));
            }
        else
            CharacterSettings.AddRange(template.CharacterSettings ?? []);
    }

    /// <summary>What the background has left him with: things, skills and knowledge.</summary>
    public void ApplyBackground()
    {
        foreach (var data in CharacterSettings)
            if (data.Setting is { } setting)
                Apply(setting);
    }

    /// <summary>He has been through something else. Nothing of the old past is left, and his traits go with the new one.</summary>
    internal void ChangePast(int index, string id)
    {
        if (CharacterSettings[index].Setting is { } old)
            TakeBack(old);
        CharacterSettings[index] = CharacterSettings[index] with { ID = id };
        if (CharacterSettings[index].Setting is { } setting)
            Apply(setting);
        RandomCharacteristics();
        UpdateMartialRank();
    }

    void TakeBack(CharacterSetting setting)
    {
        foreach (var (position, model) in setting.EquipMap ?? [])
            if (GetEquipItem(position) is { } thing && thing.InfoID == model.InfoID)
                thing.Release();
        foreach (var (id, level) in setting.MartialSkillMap ?? [])
            if (MartialSkills.TryGetValue(id, out var skill) && skill.Lvl == level)
            {
                if (Info?.MartialSkillMap.GetValueOrDefault(id) is { } usual)
                    skill.Lvl = usual.Draw();
                else
                    RemoveMartialSkill(id);
            }
        foreach (var (id, change) in setting.KnowledgeMap ?? [])
            ChangeKnowledge(id, -change);
    }

    void Apply(CharacterSetting setting)
    {
        foreach (var (position, model) in setting.EquipMap ?? [])
            if (equips[(int)position] == Nothing)
                Dress(position, Items.Make(model.InfoID, model.Quality));
        foreach (var (id, level) in setting.MartialSkillMap ?? [])
            if (MartialSkills.TryGetValue(id, out var skill))
                skill.Lvl = Math.Max(skill.Lvl, level);
            else if (Skills.GetSkillInfoByID(id) is not null)
                MartialSkills.Add(id, new(id, level));
        foreach (var (id, change) in setting.KnowledgeMap ?? [])
            ChangeKnowledge(id, change);
    }

    void ChangeKnowledge(string id, int change)
    {
        int level = GetKnowledgeLevel(id) + change;
        if (level < 1)
            KnowledgeSkills.Remove(id);
        else if (KnowledgeSkills.TryGetValue(id, out var known))
            known.Lvl = level;
        else
            KnowledgeSkills.Add(id, new(id, level));
    }

    /// <summary>Some traits come with the background, a few by chance. Traits that exclude each other do so both ways.</summary>
    public void RandomCharacteristics()
    {
        Characteristics.Clear();
        var barred = new HashSet<string>();
        foreach (var data in CharacterSettings)
        {
            foreach (string id in data.Setting?.InclusiveCharacteristics ?? [])
                if (!barred.Contains(id) && !Characteristics.Contains(id) && GoesWithTraits(id))
                    Characteristics.Add(id);
            barred.UnionWith(data.Setting?.ExclusiveCharacteristics ?? []);
        }
        if (Characteristics.Count >= MostDrawnTraits)
            return;
        bool canEnroll = Info?.CanEnroll == true;
        var candidates = People.Characteristics.Where(trait => trait.Value.CanRandom && !barred.Contains(trait.Key) && (canEnroll || !trait.Value.OnlyIdleMan)
            && !trait.Value.ExclusiveAllianceIDs.Contains(Alliance)).Select(trait => trait.Key).ToList();
        for (int count = GameRandom.Range(1, MostDrawnTraits + 1 - Characteristics.Count); count > 0; count--)
        {
            candidates.RemoveAll(id => Characteristics.Contains(id) || !GoesWithTraits(id));
            if (candidates.GetRandomValue() is not { } drawn)
                break;
            Characteristics.Add(drawn);
        }
    }

    bool GoesWithTraits(string id)
    {
        if (People.GetCharacteristic(id) is not { } trait)
            return false;
        foreach (string own in Characteristics)
            if (trait.MutexList.Contains(own) || People.GetCharacteristic(own)?.MutexList.Contains(id) == true)
                return false;
        return true;
    }

    /// <summary>Points of the three kinds become talents, knowledge and basic skills.</summary>
    public void SpendPoints(List<CharacterPointInfo> sets)
    {
        SetTalents(CharacterModel.Split(sets[(int)CharacterPointType.Attribute], People.GameData.TalentPropertyList.Count));
        var schoolKnowledge = Knowledge.GameData.SchoolKnowledgeIDList;
        var levels = CharacterModel.Split(sets[(int)CharacterPointType.Knowledge], schoolKnowledge.Count);
        KnowledgeSkills.Clear();
        for (int i = 0; i < levels.Count; i++)
            if (levels[i] > 0)
                KnowledgeSkills.Add(schoolKnowledge[i], new(schoolKnowledge[i], levels[i]));
        levels = CharacterModel.Split(sets[(int)CharacterPointType.Martial], (int)MartialSkillType.Count);
        for (int type = 0; type < levels.Count; type++)
        {
            string basic = Skills.GetBasicMartialSkillID((MartialSkillType)type);
            if (!MartialSkills.TryGetValue(basic, out var skill))
                MartialSkills.Add(basic, skill = new(basic));
            skill.Lvl = levels[type];
            if (GetEquippedMartialSkillByType((MartialSkillType)type) is { } equipped)
                equipped.Lvl = levels[type];
        }
    }

    public void SetTalents(List<int> values)
    {
        var talents = People.GameData.TalentPropertyList;
        for (int i = 0; i < values.Count; i++)
            GetStat(talents[i])?.SetCurrentRawValue(values[i]);
    }

    /// <summary>The finest skill of every type comes into use.</summary>
    public void EquipBestSkills()
    {
        for (var type = MartialSkillType.Force; type < MartialSkillType.Count; type++)
            if (GetMaxLevelSpecialMartialID(type) is { } id)
                equipMartials[(int)type] = id;
        CharacterStatUtility.UpdateAllStat(this);
        UpdateMartialRank();
    }
}
