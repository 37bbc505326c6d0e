namespace Songfeng.Game.Battle;

/// <summary>What a blow does when it lands, and what it costs both.</summary>
public static partial class Blow
{
    const float RankStep = .06f, LeastFactor = .01f, WorthTelling = .05f;
    const int MostTargets = 4;

    /// <summary>From here on it hurts: the whole way of one move on one target, from the trial to the last answer.</summary>
    public static void Land(BattleEntity self, BattleEntity target)
    {
        var action = self.CurrentAction;
        var move = action.AtkMoveInfo!;
        var skill = action.AtkMartialData!.Info!;
        Perform(self, target);
        var result = self.GetResultData(target.ID);
        TakeEffects(self, target, result, beforeDamage: true);
        bool isAttack = Skills.GetSkillTypeInfo(move.SkillType).IsAttackType;
        if (result.Has(BattleActionResult.Dodge))
        {
            TellEscape(skill.TellMove(move.ID, "MissDesc") is { Length: > 0 } missed ? missed : DodgeLine(target), Battles.GameData.DodgeTextID, self, target);
            Shout(target, Battles.GameData.DodgeTextID);
            target.React(BattleEntityState.Dodge, self);
        }
        else if ((result.Result & (BattleActionResult.Parry | BattleActionResult.ForceResist)) != 0)
        {
            bool isParried = result.Has(BattleActionResult.Parry), isResisted = result.Has(BattleActionResult.ForceResist);
            if (isParried && !result.Has(BattleActionResult.ForceEffect) || isResisted && !result.Has(BattleActionResult.PoZhao))
                TellStopped(self, target, skill, move, isParried, isResisted);
            else if (result.TotalDamage > 0)
                Hurt(self, target, result);
            if (isParried)
                Shout(target, Battles.GameData.ParryTextID);
            if (isResisted)
                Shout(target, Battles.GameData.ForceResistTextID);
            if (isAttack)
                Collide(self, self.Character.GetWeapon(), target, isParried ? target.Character.GetWeapon() : target.Character.GetArmor());
            target.React(BattleEntityState.Parry, self);
        }
        else
        {
            if (result.TotalDamage > 0)
                Hurt(self, target, result);
            else
            {
                Fight.TellFresh(skill.TellMove(move.ID, "HitDesc"), self, target);
                if (result.HealHP >= 1)
                    target.RestoreHP(result.HealHP, showMsg: true);
            }
            if (result.TargetEffectType == BattleActionEffectType.Bad)
                target.React(BattleEntityState.Hurt, self);
        }
        if (isAttack && result.Has(BattleActionResult.PoZhao))
        {
            Poison(self.Character.GetWeapon(), self, target, "Fight.PoisonedWeapon");
            if (move.SkillType == MartialSkillType.Fist)
                Poison(target.Character.GetArmor(), target, self, "Fight.PoisonedArmour");
            Collide(self, self.Character.GetWeapon(), target, target.Character.GetArmor());
        }
        foreach (var state in result.PostSelfModifierList)
            self.AddModifier(self, state.ID, state.Rounds, state.Stack);
        foreach (var state in result.PostTargetModifierList)
            target.AddModifier(self, state.ID, state.Rounds, state.Stack, result);
        TakeEffects(self, target, result, beforeDamage: false);
        action.IgnoreDefence = action.IgnoreHuajin = false;
        if (result.TotalDamage > 0)
        {
            BattleManager.Fire(CustomFunctionType.GenericEntitySpecificMovesDamage, self, self, target, result);
            TellCondition(self, target);
        }
        if (move.IsDamageMove)
            CombatSources.Defend(target, self, CombatEffectTriggerType.AfterPerform);
        if (result.TotalDamage > 0 && target.DrawsCounter(self))
            target.PrepareCounter(self, 1);
        Fight.EndParagraph(action.AttackBodyPart?.GetName(target.Character.Gender == GenderType.Animal));
    }

    /// <summary>Everything that makes a blow lighter or heavier for this target, and what follows from what is left.</summary>
    static void Hurt(BattleEntity self, BattleEntity target, BattleActionResultData result)
    {
        var action = self.CurrentAction;
        var attacker = self.Character;
        var defender = target.Character;
        var skill = action.AtkMartialData!;
        var move = action.AtkMoveInfo!;
        int spent = 0;
        if (defender.HasState(ModifierState.Invulnerable))
            Avoid(physical: true, force: true, "Battle.NoHarm", "Battle.ShowNoHarm");
        else
        {
            if (result.PhysicalDamage > 0 && defender.HasState(ModifierState.AvoidPhysicalDamage))
                Avoid(physical: true, force: false, "Battle.OuterAvoided", "Battle.ShowOuterAvoided");
            if (result.ForceDamage > 0 && defender.HasState(ModifierState.AvoidForceDamage))
                Avoid(physical: false, force: true, "Battle.InnerAvoided", "Battle.ShowInnerAvoided");
            if (result.TotalDamage > 0)
            {
                if (defender.HasState(ModifierState.BalanceDamage))
                    result.PhysicalDamage = result.ForceDamage = result.TotalDamage / 2;
                float crowd = GetCrowdFactor(action.Targets.Count);
                if (move.CheckEffectType(MoveEffectType.Special))
                    result.Scale(crowd);
                else
                    spent = Weigh(self, target, result, crowd);
                Take(self, target, result);
                Follow(self, target, result, spent);
            }
        }
        BreakStates(defender);

        void Avoid(bool physical, bool force, string line, string shown)
        {
            result.PhysicalDamage = physical ? 0 : result.PhysicalDamage;
            result.ForceDamage = force ? 0 : result.ForceDamage;
            Fight.Tell(Texts.FormatNextLine(line), self, target);
            EventDispatcher.Broadcast(Events.Battle.Shout, target.ID, Texts.GetText(shown));
        }
    }

    /// <summary>The more it meets, the lighter it is for each.</summary>
    static float GetCrowdFactor(int targets) => 1.15f - .15f * Math.Clamp(targets, 1, MostTargets);

    /// <summary>Mastery, nature, luck, rank and armour. The answer is the force that the target has spent to dissolve a part.</summary>
    static int Weigh(BattleEntity self, BattleEntity target, BattleActionResultData result, float crowd)
    {
        float factor = GetMastery(self, target, crowd) * self.CurrentAction.AttackBodyPart!.DamageFactor;
        if (result.Has(BattleActionResult.Critical))
        {
            int more = self.Character.GetCurrentValue(CharacterPropertyType.CritHitDamage);
            Fight.Tell(Texts.FormatTextID("Battle.CriticalHit", more), self, target);
            EventDispatcher.Broadcast(Events.Battle.Shout, self.ID, Texts.GetText("Battle.Critical"));
            factor *= more * .01f;
        }
        (result.PhysicalDamage, result.ForceDamage, result.HuajinDamage, int cost) = Soften(self, target, result.PhysicalDamage * factor,
            result.ForceDamage * factor);
        if (cost > 0)
        {
            target.Character.ChangeStatRawValue(CharacterPropertyType.MP, -cost);
            EventDispatcher.Broadcast(Events.Battle.Shout, target.ID, Texts.FormatTextID("Battle.ShowDissolved", cost));
        }
        return cost;
    }

    /// <summary>By how much he is the better one, his skill the right one, and his rank the higher.</summary>
    static float GetMastery(BattleEntity self, BattleEntity target, float factor)
    {
        var action = self.CurrentAction;
        factor = GetAdvantage(self.Character, target.Character, action.AtkMartialData!.Info!, action.AtkMoveInfo!, factor);
        return MathF.Max(LeastFactor, factor * ((self.Character.Rank - target.Character.Rank) * RankStep + 1));
    }

    /// <summary>What a factor becomes by how much more the attacker knows, and by the natures of both skills.</summary>
    internal static float GetAdvantage(Character attacker, Character defender, MartialSkillInfo skill, MartialMoveInfo move, float factor)
    {
        factor += Lead(CharacterPropertyType.ForceAttainment, .001f);
        if (Skills.GetSkillTypeInfo(move.SkillType).RelateAttainment is var attainment and not CharacterPropertyType.None)
            factor += Lead(attainment, .0015f);
        var feature = Skills.GameData.MartialFeatureList[skill.Feature];
        if (feature.DamageProperty != CharacterPropertyType.None)
            factor += attacker.GetCurrentValue(feature.DamageProperty) * .01f;
        return factor * (1 + feature.DamageFactorMap.GetValueOrDefault(defender.GetAtkMartialSkill()?.Info?.Feature ?? -1));

        // Who is ahead gains more than he loses who is behind.
        float Lead(CharacterPropertyType property, float loss)
        {
            int lead = Math.Clamp(attacker.GetCurrentValue(property) - defender.GetCurrentValue(property), -100, 100);
            return lead * (lead > 0 ? .002f : loss);
        }
    }

    /// <summary>What armour lets through, and what of that isn't dissolved at the cost of inner force.</summary>
    static (float Physical, float Force, int Dissolved, int Cost) Soften(BattleEntity self, BattleEntity target, float physical, float force)
    {
        var action = self.CurrentAction;
        var attacker = self.Character;
        var defender = target.Character;
        float half = action.IgnoreDefence || attacker.HasState(ModifierState.IgnoreDefence) ? .5f : 1;
        physical *= Through(CharacterPropertyType.Def);
        force *= Through(CharacterPropertyType.ForceDef);
        if (attacker.HasState(ModifierState.Toujin)
            || action.IgnoreHuajin
            || defender.GetCurrentValue(CharacterPropertyType.Huajin) is not (>= 1 and var share))
            return (physical, force, 0, 0);
        float soaked = MathF.Ceiling(physical * share * .01f), soakedForce = MathF.Ceiling(force * share * .01f);
        int cost = (int)MathF.Ceiling((physical + force) * share * .006f);
        return defender.GetCurrentValue(CharacterPropertyType.MP) >= cost
            ? (physical - soaked, force - soakedForce, (int)(soaked + soakedForce), cost)
            : (physical, force, 0, 0);

        float Through(CharacterPropertyType defence) => 1 - CharacterStatUtility.CalcDefDamageReduction(defender.GetCurrentValue(defence) * half);
    }

    static void Take(BattleEntity self, BattleEntity target, BattleActionResultData result)
    {
        var move = self.CurrentAction.AtkMoveInfo!;
        var skill = self.CurrentAction.AtkMartialData!.Info!;
        string inner = Injuries.GameData.InnerInjuryID;
        int type = Battles.GetDamageType(move.DamageType, self.Character.GetWeapon());
        // A wooden sword doesn't cut, and a wooden man doesn't bleed.
        bool isFlesh = target.Character.Gender != GenderType.Robot;
        bool isAsTold = isFlesh && (type == move.DamageType || move.SkillType == MartialSkillType.Hidden);
        string line = isAsTold ? skill.TellMove(move.ID, "HitDesc") : "";
        Fight.TellFresh(line, self, target);
        float part = result.PhysicalDamage / target.Character.GetMaxValue(CharacterPropertyType.HP);
        if (result.PhysicalDamage > 0)
        {
            if (isFlesh && line.Length == 0 && Battles.GetDamageTypeDesc(type, part) is { } hurt)
                Fight.TellFresh(Texts.FormatNextLine(hurt), self, target);
            result.PhysicalDamage = target.ReceiveDamage(self, result.PhysicalDamage, BattleDamageType.WaiGong,
                Battles.GetMoveDamageTypeInfo(type)?.InjuryID);
        }
        else if (line.Length == 0 && result.Has(BattleActionResult.Parry))
        {
            TellEscape(ParryLine(self, target), Battles.GameData.ParryTextID, self, target);
            if (result.ForceDamage > 0 && isFlesh)
                Fight.TellFresh(Texts.FormatNextLine(move.SkillType == MartialSkillType.Hidden ? "Battle.DartPassed" : "Battle.InnerPassed"), self, target);
        }
        if (result.ForceDamage > 0)
            result.ForceDamage = target.ReceiveDamage(self, result.ForceDamage, BattleDamageType.NeiGong, inner);
        else if (line.Length == 0 && result.Has(BattleActionResult.ForceResist))
            TellEscape(ForceResistLine(isDart: false), Battles.GameData.ForceResistTextID, self, target);
    }

    static void Follow(BattleEntity self, BattleEntity target, BattleActionResultData result, int spent)
    {
        var attacker = self.Character;
        var move = self.CurrentAction.AtkMoveInfo!;
        float total = result.TotalDamage;
        if (!target.Character.HasState(ModifierState.NotGainSP) && GameRandom.Value < WrathChance)
            target.SP = MathF.Min(target.SP + Wrath, Battles.GameData.SPMax);
        if ((move.GetProperty(MartialMoveProperty.HPRecover) + attacker.GetCurrentValue(CharacterPropertyType.GainHP)) * .01f
            + result.GainHPFactor is > 0 and var life
            && total > 0)
        {
            int gained = (int)MathF.Ceiling(life * total);
            self.RestoreHP(gained, showMsg: false);
            Fight.Tell(Texts.GetText("Battle.DrainsLife"), self, target, gained);
        }
        if (attacker.GetCurrentValue(CharacterPropertyType.GainMP) * .01f + result.GainMPFactor is > 0 and var force && total > 0)
        {
            int gained = (int)MathF.Ceiling(force * total);
            self.RestoreMP(gained, showMsg: false);
            Fight.Tell(Texts.GetText("Battle.DrainsForce"), self, target, gained);
        }
        if (target.Character.GetCurrentValue(CharacterPropertyType.DamageReturn) is >= 1 and var thorns
            && total > 0
            && !attacker.HasState(ModifierState.AvoidDamageReturn))
        {
            float returned = MathF.Ceiling(total * thorns * .01f);
            self.ReceiveDamage(target, returned, BattleDamageType.Return, Injuries.GameData.InnerInjuryID,
                showMsg: returned > WorthTelling * attacker.GetMaxValue(CharacterPropertyType.HP));
        }
        if (result.LostMP >= 1)
            target.ReduceMP(result.LostMP, showMsg: true);
        if (result.HuajinDamage >= 1)
            Fight.Tell(Texts.FormatTextID("Battle.Absorbs", spent, result.HuajinDamage), self, target);
        if (total == 0)
            Fight.Tell(Texts.FormatNextLine("Fight.NothingFelt"), self, target);
    }

    /// <summary>Some states are gone with a blow, or wear thinner.</summary>
    static void BreakStates(Character defender)
    {
        for (int i = defender.ModifierIDMap.Count - 1; i >= 0; i--)
            if (defender.ModifierIDMap.GetAt(i) is { Value.Count: > 0 } held && Modifiers.GetModifierInfoByID(held.Key) is { DamageRemoveCount: not 0 } state)
            {
                if (state.DamageRemoveCount < 0)
                    defender.RemoveModifier(held.Key);
                else
                    defender.RemoveModifier(defender.FirstModifier(held.Key), state.DamageRemoveCount);
            }
    }

    /// <summary>What meets wears out, and may break.</summary>
    static void Collide(BattleEntity self, ItemData? weapon, BattleEntity target, ItemData? other)
    {
        if (weapon?.OnCollision(other) == true)
            Fight.RecordBrokenEquipment(self, weapon);
        if (other?.OnCollision(weapon) == true)
            Fight.RecordBrokenEquipment(target, other);
    }

    static void Poison(ItemData? item, BattleEntity poisoner, BattleEntity victim, string line)
    {
        if (item?.HitWithPoison(poisoner.Character.ID, victim.Character) == true)
            Fight.Tell(Texts.GetText(line), poisoner, victim);
    }

    static void TellStopped(BattleEntity self, BattleEntity target, MartialSkillInfo skill, MartialMoveInfo move, bool isParried, bool isResisted)
    {
        string missed = skill.TellMove(move.ID, "MissDesc");
        if (isParried)
            TellEscape(missed.Length > 0 ? missed : ParryLine(self, target), Battles.GameData.ParryTextID, self, target);
        if (isResisted && (missed.Length == 0 || !isParried))
            TellEscape(missed.Length > 0 ? missed : ForceResistLine(!isParried && move.SkillType == MartialSkillType.Hidden),
                Battles.GameData.ForceResistTextID, self, target);
    }

    /// <summary>How a blow came to nothing. Of what has been read of late a word is enough.</summary>
    static void TellEscape(string line, string word, BattleEntity self, BattleEntity target)
    {
        if (!Fight.TellFresh(line, self, target))
            Fight.Tell(Texts.FormatTextID("Battle.InShort.Escape", Texts.GetText(word)), self, target);
    }

    /// <summary>How he looks now, if it isn't as he looked before. Wood looks like wood.</summary>
    static void TellCondition(BattleEntity self, BattleEntity target)
    {
        // Only who has nothing left has nothing left.
        int left = (int)Math.Ceiling(
            100.0 * target.Character.GetCurrentValue(CharacterPropertyType.HP) / Math.Max(1, target.Character.GetMaxValue(CharacterPropertyType.HP)));
        if (Battles.GetDamageStatus(left) is not { } condition || condition == target.ToldCondition || target.Character.Gender == GenderType.Robot)
            return;
        target.ToldCondition = condition;
        string look = Texts.FormatNextLine(target.Character.IsHuman ? condition.DescID : condition.BeastDescID);
        if (!Fight.TellFresh(look, self, target) && left == 0)
            Fight.Tell(Texts.FormatNextLine("Battle.InShort.Falls"), self, target);
    }

    /// <summary>What rises beside him.</summary>
    static void Shout(BattleEntity who, string textID) => EventDispatcher.Broadcast(Events.Battle.Shout, who.ID, Texts.GetText(textID));

    static string DodgeLine(BattleEntity target) =>
        OwnLine(target.Character.GetMartialSkillByType(MartialSkillType.Dodge, getDefault: true), MartialSkillType.Dodge) ?? Any(Battles.GameData.DodgeMsg);

    /// <summary>How his own skill tells that he evades or parries.</summary>
    static string? OwnLine(MartialSkillData? skill, MartialSkillType type) =>
        skill?.GetRandomNormalMove(type) is { } move && skill.Info!.TellMove(move.ID, "CastDesc") is { Length: > 0 } line ? line : null;

    static string ParryLine(BattleEntity self, BattleEntity target)
    {
        var tables = Battles.GameData;
        if (!target.Character.IsHuman)
            return Any(tables.BeastParryMsg);
        bool isArmed = target.Character.GetWeapon()?.IsSeenInHand == true;
        return self.CurrentAction.AtkMoveInfo!.SkillType == MartialSkillType.Hidden
            ? Any(isArmed ? tables.WeaponParryHiddenMsg : tables.UnarmedParryHiddenMsg)
            : OwnLine(target.Character.GetUsingParrySkill(getBasicSkill: true) is { Info.IsBasic: false } own ? own : null, MartialSkillType.Parry)
                ?? Any(isArmed ? tables.WeaponParryMsg : tables.UnarmedParryMsg);
    }

    /// <param name="isDart">Force alone has stopped it. Else only the force behind it has met some.</param>
    static string ForceResistLine(bool isDart) =>
        Texts.GetLines(isDart ? "Battle.DartResisted" : "Battle.InnerResisted").GetRandomValue()!;

    static string Any(List<string> lines) => lines.GetRandomValue() is { } line ? Texts.FormatNextLine(line) : "";
}
