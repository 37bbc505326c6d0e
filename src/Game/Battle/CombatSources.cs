namespace Songfeng.Game.Battle;

/// <summary>
/// What a fighter has that acts by itself: skills, each once, then things with what is set into them and their traits, then states. Of each
/// source all rows are tested first, and those that pass act in their order.
/// </summary>
static class CombatSources
{
    public static void Attack(BattleEntity self, BattleEntity target)
    {
        Strike(self, target, CombatEffectTriggerType.LuckyStrike);
        Strike(self, target, CombatEffectTriggerType.Strike);
    }

    static void Strike(BattleEntity self, BattleEntity target, CombatEffectTriggerType when)
    {
        var character = self.Character;
        var skill = self.CurrentAction.AtkMartialData;
        var force = character.GetEquippedMartialSkillByType(MartialSkillType.Force);
        var dodge = character.GetEquippedMartialSkillByType(MartialSkillType.Dodge);
        bool isOwn = self.CurrentAction.AtkMoveInfo is { } move && character.GetEquippedMartialSkillByType(move.SkillType) == skill;
        GoThrough(self, target, when, [isOwn ? skill : null, force == skill ? null : force, dodge == skill || dodge == force ? null : dodge]);
    }

    public static void Defend(BattleEntity self, BattleEntity? attacker, CombatEffectTriggerType when)
    {
        var character = self.Character;
        var dodge = character.GetEquippedMartialSkillByType(MartialSkillType.Dodge);
        var force = character.GetEquippedMartialSkillByType(MartialSkillType.Force);
        var parry = character.GetUsingParrySkill(getBasicSkill: true);
        GoThrough(self, attacker, when,
            [dodge, parry is { Info.IsBasic: false } && parry != dodge ? parry : null, force == dodge || force == parry ? null : force]);
    }

    static void GoThrough(BattleEntity self, BattleEntity? other, CombatEffectTriggerType when, ReadOnlySpan<MartialSkillData?> skills)
    {
        bool isStrike = when >= CombatEffectTriggerType.Strike;
        foreach (var skill in skills)
            if (skill?.Info is { } info)
                Try(skill.ID, Rows(info.AttackEffectList, info.DefenceEffectList), skill.Chokepoint);
        foreach (int worn in self.Character.EquipMap)
            if (Items.GetItemDataByID(worn) is { } item)
            {
                Try(item.InfoID, Rows(item.Info?.AttackEffectList, item.Info?.DefenceEffectList), onePerName: true);
                if (item.EnchaseList is { Count: > 0 } gems)
                    TryGems(item.InfoID, gems);
                foreach (var trait in item.RandomPropertyList ?? [])
                    if (RowOf(trait) is { } row)
                        Try(trait.ID, [row]);
            }
        for (int i = 0; i < self.Character.ModifierIDMap.Count; i++)
            if (self.Character.ModifierIDMap.GetAt(i) is { Value.Count: > 0 } held
                && Modifiers.GetModifierInfoByID(held.Key) is { } state
                && !state.HasFlag(ModifierFlags.HideInBattle)
                && Rows(state.AttackEffectList, state.DefenceEffectList) is { } rows)
                foreach (int id in held.Value.ToArray())
                    Try(state.ID, rows, stateID: id);

        // Most have none, and are done with at once.
        IReadOnlyList<CombatEffect>? Rows(List<AttackEffect>? striking, List<DefenceEffect>? struck)
        {
            IReadOnlyList<CombatEffect>? rows = isStrike ? striking : struck;
            return rows is { Count: > 0 } ? rows : null;
        }

        CombatEffect? RowOf(RandomPropertyData trait) => trait.Info switch
        {
            AttackEffectProperty striking when isStrike => striking.GetAttackEffect(trait.Value),
            DefenceEffectProperty struck when !isStrike => struck.GetDefenceEffect(trait.Value),
            _ => null,
        };

        void Try(string source, IReadOnlyList<CombatEffect>? rows, int choke = 0, bool onePerName = false, int stateID = -1)
        {
            if (rows is null)
                return;
            using var passing = ListPool<CombatEffect>.Lend();
            Select((source, false), rows, choke, onePerName, passing, stateID);
            Act((source, false), passing, stateID);
        }

        void TryGems(string source, List<string> gems)
        {
            using var passing = ListPool<CombatEffect>.Lend();
            foreach (string gem in gems)
                if (Items.TryGetItemInfo(gem, out var set) && Rows(set.AttackEffectList, set.DefenceEffectList) is { } rows)
                    Select((source, true), rows, 0, onePerName: true, passing);
            Act((source, true), passing);
        }

        void Select((string ID, bool IsSetIn) source, IReadOnlyList<CombatEffect> rows, int choke, bool onePerName, List<CombatEffect> passing,
            int stateID = -1)
        {
            for (int i = 0; i < rows.Count; i++)
                if (rows[i] is var row
                    && row.When == when
                    && (row.MostTimes == 0 || CountOf(source, row) < row.MostTimes)
                    && row.CheckCondition(self, other, choke, stateID))
                    Take(passing, row, onePerName);
        }

        int CountOf((string ID, bool IsSetIn) source, CombatEffect row) => self.EffectCounts.GetValueOrDefault((source, row.ID, row.Name));

        void Act((string ID, bool IsSetIn) source, List<CombatEffect> passing, int stateID = -1)
        {
            foreach (var row in passing)
            {
                row.ApplyEffect(self, other, stateID);
                if (row.MostTimes > 0)
                    self.EffectCounts[(source, row.ID, row.Name)] = CountOf(source, row) + 1;
            }
        }
    }

    /// <summary>A thing has one row of each name; the first of the highest flag stays.</summary>
    static void Take(List<CombatEffect> passing, CombatEffect row, bool onePerName)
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
