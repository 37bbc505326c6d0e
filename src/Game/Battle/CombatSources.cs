namespace Songfeng.Game.Battle;

/// <summary>
/// What a fighter has that acts by itself: skills, each once, then things with what is set into them and their traits, then states. Of each
/// source all rows are tested first, and those that pass act in their order.
/// </summary>
static class CombatSources
{
    static readonly List<AttackEffect> none = [];
    static readonly List<DefenceEffect> unanswered = [];

    /// <summary>Blows that are sure to hurt come first, then everything else.</summary>
    public static void Attack(BattleEntity self, BattleEntity target)
    {
        Attack(self, target, isCritical: true);
        Attack(self, target, isCritical: false);
    }

    static void Attack(BattleEntity self, BattleEntity target, bool isCritical)
    {
        var character = self.Character;
        var (skill, force, dodge) = (self.CurrentAction.AtkMartialData, character.GetEquippedMartialSkillByType(MartialSkillType.Force), character.GetEquippedMartialSkillByType(MartialSkillType.Dodge));
        if (skill is not null && self.CurrentAction.AtkMoveInfo is { } move && character.GetEquippedMartialSkillByType(move.SkillType) == skill)
            Strike(skill.Info?.AttackEffectList, skill.Chokepoint);
        if (force is not null && force != skill)
            Strike(force.Info?.AttackEffectList, force.Chokepoint);
        if (dodge is not null && dodge != skill && dodge != force)
            Strike(dodge.Info?.AttackEffectList, dodge.Chokepoint);
        foreach (int worn in character.EquipMap)
            if (Items.GetItemDataByID(worn) is { } item)
            {
                Strike(item.Info?.AttackEffectList, 0, onePerName: true);
                using var passing = ListPool<AttackEffect>.Lend();
                foreach (string gem in item.EnchaseList ?? [])
                    Select(Items.TryGetItemInfo(gem, out var set) ? set.AttackEffectList : null, 0, true, passing);
                Act(passing);
                foreach (var trait in item.RandomPropertyList ?? [])
                    if ((trait.Info as AttackEffectProperty)?.GetAttackEffect(trait.Value) is { } row)
                        Strike([row], 0);
            }
        for (int i = 0; i < character.ModifierIDMap.Count; i++)
            if (character.ModifierIDMap.GetAt(i) is { Value.Count: > 0 } held && States.GetModifierInfoByID(held.Key) is { } state && !state.HasFlag(ModifierFlags.HideInBattle))
                Strike(state.AttackEffectList, 0);

        void Strike(List<AttackEffect>? rows, int choke, bool onePerName = false)
        {
            if (rows is not { Count: > 0 })
                return;
            using var passing = ListPool<AttackEffect>.Lend();
            Select(rows, choke, onePerName, passing);
            Act(passing);
        }

        void Select(List<AttackEffect>? rows, int choke, bool onePerName, List<AttackEffect> passing)
        {
            foreach (var row in rows ?? none)
                if (row.EffectType == AttackEffectType.CriticalAttack == isCritical && row.CheckCondition(self, target, choke))
                    Take(passing, row, onePerName);
        }

        void Act(List<AttackEffect> passing)
        {
            foreach (var row in passing)
                row.ApplyEffect(self, target);
        }
    }

    public static void Defend(BattleEntity self, BattleEntity? attacker, CombatEffectTriggerType moment)
    {
        var character = self.Character;
        var (dodge, parry, force) = (character.GetEquippedMartialSkillByType(MartialSkillType.Dodge), character.GetUsingParrySkill(true), character.GetEquippedMartialSkillByType(MartialSkillType.Force));
        if (dodge is not null)
            Answer(dodge.ID, dodge.Info?.DefenceEffectList, dodge.Chokepoint);
        if (parry is { Info.IsBasic: false } && parry != dodge)
            Answer(parry.ID, parry.Info.DefenceEffectList, parry.Chokepoint);
        if (force is not null && force != dodge && force != parry)
            Answer(force.ID, force.Info?.DefenceEffectList, force.Chokepoint);
        foreach (int worn in character.EquipMap)
            if (Items.GetItemDataByID(worn) is { } item)
            {
                Answer(item.InfoID, item.Info?.DefenceEffectList, 0, onePerName: true);
                using var passing = ListPool<DefenceEffect>.Lend();
                foreach (string gem in item.EnchaseList ?? [])
                    Select((item.InfoID, true), Items.TryGetItemInfo(gem, out var set) ? set.DefenceEffectList : null, 0, true, passing);
                Act((item.InfoID, true), passing);
                foreach (var trait in item.RandomPropertyList ?? [])
                    if ((trait.Info as DefenceEffectProperty)?.GetDefenceEffect(trait.Value) is { } row)
                        Answer(trait.ID, [row], 0);
            }
        for (int i = 0; i < character.ModifierIDMap.Count; i++)
            if (character.ModifierIDMap.GetAt(i) is { Value.Count: > 0 } held && States.GetModifierInfoByID(held.Key) is { } state && !state.HasFlag(ModifierFlags.HideInBattle))
                Answer(state.ID, state.DefenceEffectList, 0);

        void Answer(string source, List<DefenceEffect>? rows, int choke, bool onePerName = false)
        {
            if (rows is not { Count: > 0 })
                return;
            using var passing = ListPool<DefenceEffect>.Lend();
            Select((source, false), rows, choke, onePerName, passing);
            Act((source, false), passing);
        }

        void Select((string ID, bool IsSetIn) source, List<DefenceEffect>? rows, int choke, bool onePerName, List<DefenceEffect> passing)
        {
            foreach (var row in rows ?? unanswered)
                if (row.TriggerType == moment && (row.TriggerCount == 0 || self.EffectCounts.GetValueOrDefault((source.ID, source.IsSetIn, row.ID)) < row.TriggerCount) && row.CheckCondition(self, attacker, choke))
                    Take(passing, row, onePerName);
        }

        void Act((string ID, bool IsSetIn) source, List<DefenceEffect> passing)
        {
            foreach (var row in passing)
            {
                row.ApplyEffect(self, attacker);
                if (row.TriggerCount > 0)
                    self.EffectCounts[(source.ID, source.IsSetIn, row.ID)] = self.EffectCounts.GetValueOrDefault((source.ID, source.IsSetIn, row.ID)) + 1;
            }
        }
    }

    /// <summary>A thing has one row of each name; the first of the highest flag stays.</summary>
    static void Take<T>(List<T> passing, T row, bool onePerName) where T : CombatEffect
    {
        if (onePerName)
            for (int i = 0; i < passing.Count; i++)
                if (passing[i].Name == row.Name)
                {
                    if (row.Flag > passing[i].Flag)
                        passing[i] = row;
                    return;
                }
        passing.Add(row);
    }
}
