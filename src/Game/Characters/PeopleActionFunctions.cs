namespace Songfeng.Game.Characters;

/// <summary>What scripts do to somebody, and what they make of him.</summary>
static class PeopleActionFunctions
{
    /// <summary>In a fight everybody sees how somebody loses life or force, or regains it.</summary>
    static readonly (CharacterPropertyType Pool, Action<BattleEntity, int>? Restore, Action<BattleEntity, int>? Reduce)[] pools =
    [
        (CharacterPropertyType.HP, static (fighter, value) => fighter.RestoreHP(value, showMsg: true), static (fighter, value) =>
            fighter.ReduceHP(value)),
        (CharacterPropertyType.MP, static (fighter, value) => fighter.RestoreMP(value, showMsg: true), static (fighter, value) =>
            fighter.ReduceMP(value, showMsg: true)),
        (CharacterPropertyType.Stamina, null, null),
        (CharacterPropertyType.Hunger, null, null),
    ];

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Character);
        AddHealth(table);
        AddSkills(table);
        AddIdentity(table);
        table.Action("Null SetCharacterFlag(Character who, new CharacterFlag flag, Value value)", "Keeps a number for a person under the name of this flag.",
            static (in c) =>
            {
                if (c.Person(0) is { } who)
                    Triggers.SetCharacterFlag(who.ID, c.Text(1), c.Int(2));
            });
        table.Action("Null RemoveCharacterFlag(Character who, CharacterFlag flag)", "Forgets the number that is kept for a person under the name of this flag.",
            static (in c) => Triggers.RemoveCharacterFlag(c.Int(0), c.Text(1)));
    }

    static void AddHealth(FunctionTable table)
    {
        foreach (var (pool, restore, reduce) in pools)
            table.Action($"Null ChangeSpecificCharacter{pool}(BoolValue restores, Character who, Value amount)",
                $"Somebody regains so much {pool}, or with false, loses it.", (in c) =>
            {
                if (c.Person(1) is not { } who || c.Int(2) is not (> 0 and var amount))
                    return;
                if ((c.Bool(0) ? restore : reduce) is { } tell && Fight.GetEntityByChrID(who.ID) is { } fighter)
                    tell(fighter, amount);
                else
                    who.ChangeStatRawValue(pool, c.Bool(0) ? amount : -amount);
            });
        table.Action("Null FeedCharacter(Character who)", "Somebody has eaten his fill.", static (in c) =>
        {
            if (c.Person(0) is { } who)
                who.ChangeStatRawValue(CharacterPropertyType.Hunger, who.GetMaxValue(CharacterPropertyType.Hunger));
        });
        table.Action("Null AddInjury(Character who, InjuryID injury, Value progress)", "Somebody gets an injury, or it gets worse by so much.", static (in c) =>
        {
            if (c.Person(0) is { } who && c.Int(2) is > 0 and var progress)
                who.AddInjury(c.Text(1)!, progress);
        });
        table.Action("Null RecoverInjury(Character who, InjuryID injury, Value progress)",
            "An injury of somebody gets better by so much, and goes when nothing of it is left.",
            static (in c) =>
            {
                if (c.Person(0) is not { } who || who.GetInjuryData(c.Text(1)) is not { } injury || c.Int(2) is not (> 0 and var progress))
                    return;
                who.RecoverInjury(injury.ID, progress);
                if (injury.Progress < 1)
                    who.RemoveInjury(injury.ID);
            });
        table.Action("Null RecoverCharacter(Character who)",
            "Somebody is as well as ever, without injuries and poison, and all that he wears is whole, unless he is fighting.",
            static (in c) =>
            {
                if (c.Person(0) is { } who && Fight.GetEntityByChrID(who.ID) is null)
                    who.Recover(clearInjuryAndPoison: true, refreshEquipment: true);
            });
        table.Action("Null AddModifier(Character who, ModifierInfoID state, Limit minutes)",
            "Brings somebody into a state for so many minutes; -1 is for good.",
            static (in c) => c.Person(0)?.AddModifier(c.Text(1), c.Int(2), 1));
    }

    static void AddSkills(FunctionTable table)
    {
        table.Action("Null ModifySpecificCharacterAttribute(Character who, ChrProperty property, ValueAlterMode how, Value amount)",
            "Somebody has more, less or so much of a property.",
            static (in c) =>
                c.Person(0)?.ChangeAttribute((CharacterPropertyType)c.Int(1), c.Int(3), (ValueAlterMode)c.Int(2)));
        table.Action("Null ModifySpecificCharacterMartial(Character who, MartialID skill, ValueAlterMode how, Value levels)",
            "Somebody's martial skill is so many levels better, worse, or at this one.",
            static (in c) =>
                c.Person(0)?.ChangeMartialSkillLevel(c.Text(1) ?? "", c.Int(3), (ValueAlterMode)c.Int(2)));
        table.Action("Null ModifySpecificCharacterAllMartial(Character who, ValueAlterMode how, Value levels)",
            "All of somebody's martial skills are so many levels better, worse, or at this one.",
            static (in c) =>
            {
                if (c.Person(0) is not { } who)
                    return;
                var how = (ValueAlterMode)c.Int(1);
                int levels = c.Int(2);
                foreach (string skill in who.MartialSkills.Keys.ToArray())
                    who.ChangeMartialSkillLevel(skill, levels, how);
            });
        table.Action("Null ImitateCharacter(Character who, Character model)", "Somebody fights as the other does from now on. His own skills are forgotten.",
            static (in c) =>
            {
                if (c.Person(1) is { } model)
                    c.Person(0)?.Imitate(model);
            });
        table.Action("Null ModifySpecificCharacterKnowledge(Character who, KnowledgeID knowledge, ValueAlterMode how, Value levels)",
            "Somebody's knowledge is so many levels better, worse, or at this one.",
            static (in c) =>
                c.Person(0)?.ChangeKnowledgeSkillLevel(c.Text(1) ?? "", c.Int(3), (ValueAlterMode)c.Int(2)));
        table.Action("Null AddSpecificCharacterKowledgeExp(Character who, KnowledgeID knowledge, Amount amount)",
            "Somebody gets so much further with a knowledge, and begins with it if he hasn't yet.",
            static (in c) =>
            {
                if (c.Person(0) is { } who && Knowledge.GetKnowledgeInfoByID(c.Text(1)) is { } knowledge)
                    who.LearnKnowledgeSkill(knowledge.ID).GainExp(who, c.Int(2));
            });
        table.Action("Null SetCharacterPotential(Character who, ValueAlterMode how, FloatValue amount)", "Somebody has more, less or so much potential.",
            static (in c) =>
            {
                if (c.Person(0) is { } who)
                    who.AddPotential(((ValueAlterMode)c.Int(1)).Apply(who.Potential, c.Float(2)) - who.Potential);
            });
        table.Action("Null SetCharacterZhenqi(Character who, ValueAlterMode how, FloatValue amount)", "Somebody has more, less or so much true qi.",
            static (in c) =>
            {
                if (c.Person(0) is { } who && Channels.GetChannelRootData(who.ID) is { } meridians)
                    Channels.SetZhenqi(who.ID, ((ValueAlterMode)c.Int(1)).Apply(meridians.Zhenqi, c.Float(2)));
            });
    }

    static void AddIdentity(FunctionTable table)
    {
        table.Action("Null SetCharacterName(Character who, StringValue name)", "Somebody other than the leader is called so from now on.", static (in c) =>
        {
            // What the leader is called is for the player, or for SetLeaderName.
            if (c.Person(0) is { IsLeader: false } who && c.Text(1) is { Length: > 0 } name)
                who.Rename(ScriptTexts.Fill(name, c.Context));
        });
        table.Action("Null ModifySpecificCharacterAge(Character who, ValueAlterMode how, Value years)",
            "Somebody is so many years older, younger, or at this age.",
            static (in c) =>
            {
                if (c.Person(0) is not { } who)
                    return;
                who.Age = Math.Max(1, ((ValueAlterMode)c.Int(1)).Apply(who.Age, c.Int(2)));
                CharacterStatUtility.UpdateAllStat(who);
            });
        table.Action("Null SetCharacterGender(Character who, Gender gender)", "Somebody is a man or a woman from now on.", static (in c) =>
        {
            if (c.Person(0) is { } who)
                who.Gender = (GenderType)c.Int(1);
        });
        table.Action("Null ModifySpecificCharacterNature(Character who, Nature nature)", "Changes somebody's nature.", static (in c) =>
        {
            if (c.Person(0) is not { } who || (ChrNature)c.Int(1) is var nature && nature == who.Nature)
                return;
            who.Nature = nature;
            CharacterStatUtility.UpdateAllStat(who);
        });
        table.Action("Null AddChrsetting(Character who, CharacterExperience experience)", "Somebody has been through this, with all that it leaves behind.",
            static (in c) => c.Person(0)?.GoThrough(c.Text(1) ?? ""));
        table.Action("Null SetCharacterTonsure(Character who, BoolValue isMonk)", "A man becomes a monk, or with false, leaves the temple.",
            static (in c) => c.Person(0)?.Tonsure(c.Bool(1)));
        table.Action("Null SetCharacterAlliance(Character who, Family alliance)", "Somebody belongs to this faction from now on.", static (in c) =>
        {
            if (c.Person(0) is { } who)
                Alliances.ChangeSides(who, c.Text(1) ?? "");
        });
        table.Action("Null SetCharacterAllianceGeneration(Character who, Value generation)",
            "Changes the generation to which somebody outside the school belongs in his own.",
            static (in c) =>
            {
                if (c.Person(0) is not { IsJoinedSchool: false } who)
                    return;
                who.Gen = Math.Clamp(c.Int(1), 0, Character.MostGenerations);
                CharacterStatUtility.UpdateAllStat(who);
            });
    }
}
