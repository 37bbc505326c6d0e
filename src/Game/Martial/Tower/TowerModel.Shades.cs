namespace Songfeng.Game.Martial;

/// <summary>Who sits on the cushions: everybody fights as one of the great schools does.</summary>
partial class TowerModel
{
    const int FineQuality = 3;

    static readonly CharacterPropertyType[] talents = [CharacterPropertyType.Strength, CharacterPropertyType.Agility, CharacterPropertyType.Vigour,
        CharacterPropertyType.Wit];

    /// <summary>Such as sit on a cushion of this floor that nobody keeps; nobody sees them.</summary>
    List<int> DrawShades(TowerStageInfo floor)
    {
        var shades = new List<int>();
        var taken = new HashSet<string>();
        for (int count = (floor.Count ?? GameData.EnemyCountEachWave).GetValue(); count > 0; count--)
        {
            var kind = GetEnemyInfo(Chance.GetRandomIdxByWeight(floor.EnemyProbabilityList, 1));
            var shade = People.GenerateCharacter(kind.EntityInfoID)!;
            InitEnemy(shade, floor, kind, taken);
            shades.Add(shade.ID);
        }
        return shades;
    }

    /// <param name="taken">What only one on a cushion may have, and somebody has.</param>
    void InitEnemy(Character shade, TowerStageInfo floor, TowerEnemyInfo kind, HashSet<string> taken)
    {
        if (Alliances.DrawMember(shade.Gen) is not { } model)
            return;
        if (kind.IsMirror && People.GetLeader() is { } leader)
            Mirror(shade, leader);
        shade.FightAs(model, (skill, level) => skill.Grade == kind.MartialGrade ? kind.MartialLevel : level);
        if (model.Preset?.WeaponList?.GetRandomValue() is { } usual && Items.TryGetItemInfo(usual, out var weapon)
            && GetWeaponID(weapon.GetProperty(ItemProperty.EquipType), kind.WeaponLevel) is { } own)
            shade.EquipItem(Items.Make(own, FineQuality), equipFromList: false, reserveTakenDownItem: false);
        if (floor.DifficultyModifierStack > 0)
            shade.AddModifier(GameData.DifficultyModifierID, Modifier.Lasting, floor.DifficultyModifierStack);
        Bless(shade, Chance.GetRandomIdxByWeight(kind.BuffCountProbabilityList, 1), taken);
        if (model.Preset is { } preset)
            Grow(shade, preset.PropertyPoint);
        CharacterStatUtility.UpdateAllStat(shade);
        shade.UpdateMartialRank();
        foreach (var type in Skills.GameData.SkillTypeInfoMap.Values)
            if (type.RelateAttainment != CharacterPropertyType.None && kind.Attainment - shade.GetCurrentValue(type.RelateAttainment) is > 0 and var missing)
                shade.ChangeAttribute(type.RelateAttainment, missing, ValueAlterMode.Increase);
        shade.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
    }

    static void Mirror(Character shade, Character leader)
    {
        shade.Gender = leader.Gender;
        shade.Age = leader.Age;
        People.SetChrImage(shade.ID, People.GetChrImage(leader.ID).Clone());
        shade.EquipItem(Items.Make(leader.GetCloth()?.InfoID, quality: 0), equipFromList: false, reserveTakenDownItem: false);
    }

    /// <summary>One reads beside his name what helps him.</summary>
    void Bless(Character shade, int count, HashSet<string> taken)
    {
        var fitting = GameData.TowerEnemyModifiers.FindAll(blessing => !taken.Contains(blessing.ModifierInfoID));
        var names = new List<string>();
        for (; count > 0 && fitting.GetRandomValue() is { } blessing; count--)
        {
            shade.AddModifier(blessing.ModifierInfoID, Modifier.Lasting, 1);
            names.Add(Modifiers.GetModifierInfoByID(blessing.ModifierInfoID)!.GetColorName());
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
        var best = asked.Where(static one => talents.Contains(one.PropertyType))
            .OrderByDescending(static one => one.Value)
            .Select(static one => one.PropertyType)
            .FirstOrDefault(CharacterPropertyType.Strength);
        foreach (var talent in talents)
            shade.SetStatRawValue(talent, talent == best ? points.Max : (points.Amount - points.Max + 2) / 3);
    }
}
