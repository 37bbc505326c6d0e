namespace Songfeng.Game.Martial;

/// <summary>Who sits on the cushions: everybody fights as one of the great schools does.</summary>
partial class WudaoModel
{
    const int FineQuality = 3;

    static readonly CharacterPropertyType[] talents = [CharacterPropertyType.LvLi, CharacterPropertyType.ShenFa, CharacterPropertyType.GenGu, CharacterPropertyType.WuXing];

    /// <param name="taken">What only one on a cushion may have, and somebody has.</param>
    public void InitEnemy(Character shade, WudaoStageInfo floor, WudaoEnemyInfo kind, HashSet<string> taken)
    {
        var members = AllianceModel.Instance.GetSchools().Select(static school => school.MemberPrestList).Where(static list => list.Count > 0).ToList().GetRandomValue();
        if (members is null || CharacterModel.Instance.GetChrInfoByID(members[Math.Clamp(shade.Gen, 0, members.Count - 1)].TemplateID) is not { } model)
            return;
        if (kind.IsMirror && CharacterModel.Instance.GetLeader() is { } leader)
            Mirror(shade, leader);
        Teach(shade, model, kind);
        if (model.Preset?.WeaponList?.GetRandomValue() is { } usual && ItemModel.Instance.TryGetItemInfo(usual, out var weapon)
            && GetWeaponID(weapon.GetProperty(ItemProperty.EquipType), kind.WeaponLevel) is { } own)
            shade.EquipItem(ItemModel.Instance.Make(own, FineQuality), equipFromList: false, reserveTakenDownItem: false);
        if (floor.DifficultyModifierStack > 0)
            shade.AddModifier(GameData.DifficultyModifierID, Modifier.Lasting, floor.DifficultyModifierStack);
        Bless(shade, Chance.GetRandomIdxByWeight(kind.BuffCountProbabilityList, 1), taken);
        if (model.Preset is { } preset)
            Grow(shade, preset.PropertyPoint);
        CharacterStatUtility.UpdateAllStat(shade);
        shade.UpdateMartialRank();
        foreach (var type in MartialSkillModel.Instance.GameData.SkillTypeInfoMap.Values)
            if (type.RelateAttainment != CharacterPropertyType.None && kind.Attainment - shade.GetCurrentValue(type.RelateAttainment) is > 0 and var missing)
                shade.ChangeAttribute(type.RelateAttainment, missing, ValueAlterMode.Increase);
        shade.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
    }

    static void Mirror(Character shade, Character leader)
    {
        (shade.Gender, shade.Age) = (leader.Gender, leader.Age);
        CharacterModel.Instance.SetChrImage(shade.ID, CharacterModel.Instance.GetChrImage(leader.ID).Clone());
        shade.EquipItem(ItemModel.Instance.Make(leader.GetCloth()?.InfoID, quality: 0), equipFromList: false, reserveTakenDownItem: false);
    }

    static void Teach(Character shade, CharacterInfo model, WudaoEnemyInfo kind)
    {
        foreach (var (id, entry) in model.MartialSkillMap)
        {
            if (MartialSkillModel.Instance.GetSkillInfoByID(id) is not { } skill)
                continue;
            shade.MartialSkills[id] = new(id, skill.Grade == kind.MartialGrade ? kind.MartialLevel : entry.Lvl);
            if (skill.ImpactKnowledge is not { KnowledgeID.Length: > 0 } needed)
                continue;
            if (shade.KnowledgeSkills.TryGetValue(needed.KnowledgeID, out var known))
                known.Lvl = Math.Max(known.Lvl, needed.MaxLvl);
            else
                shade.KnowledgeSkills.Add(needed.KnowledgeID, new(needed.KnowledgeID, needed.MaxLvl));
        }
        foreach (var (type, id) in model.EquipMartialSkillMap)
            shade.PutMartial(type, id, second: false);
        foreach (var (type, id) in model.SecondEquipMartialSkillMap)
            shade.PutMartial(type, id, second: true);
    }

    /// <summary>One reads beside his name what helps him.</summary>
    void Bless(Character shade, int count, HashSet<string> taken)
    {
        var fitting = GameData.WudaoEnemyModifiers.FindAll(blessing => !taken.Contains(blessing.ModifierInfoID));
        var names = new List<string>();
        for (; count > 0 && fitting.GetRandomValue() is { } blessing; count--)
        {
            shade.AddModifier(blessing.ModifierInfoID, Modifier.Lasting, 1);
            names.Add(ModifierModel.Instance.GetModifierInfoByID(blessing.ModifierInfoID)!.GetColorName());
            if (blessing.IsUnique)
                taken.Add(blessing.ModifierInfoID);
            fitting.RemoveAll(other => other == blessing || blessing.GroupID is { } group && other.GroupID == group);
        }
        if (names.Count > 0)
            shade.Title = string.Join(' ', names);
    }

    /// <summary>He is best at what his way of fighting asks for.</summary>
    static void Grow(Character shade, CharacterPointInfo points)
    {
        var asked = shade.GetAtkMartialSkill()?.Info?.ChokepointInfos is [{ PropertyRequirements: { } wanted }, ..] ? wanted : [];
        var best = asked.Where(static one => talents.Contains(one.PropertyType)).OrderByDescending(static one => one.Value).Select(static one => one.PropertyType).FirstOrDefault(CharacterPropertyType.LvLi);
        foreach (var talent in talents)
            shade.SetStatRawValue(talent, talent == best ? points.Max : (points.Amount - points.Max + 2) / 3);
    }
}
