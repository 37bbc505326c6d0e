/*
 * Carries out the actions that need no skill, and foretells what they would bring. Settle does the
 * chosen one and returns the next state: Action, or Idle when surrender or escape has ended the
 * fight. RestGain and EscapeChance only reckon; they share WholeBreath and Barring with the deeds,
 * so a change there shifts both the forecast and the outcome. FindBestWeapon compares weapons by
 * trying them on in turn.
 */
namespace Songfeng.Game.Battle;

/// <summary>What everybody can do, whatever he has learned.</summary>
partial class BattleEntity
{
    BattleEntityState Settle(CommonBattleAction action)
    {
        switch (action.Type)
        {
            case CommonBattleActionType.Rest:
                // This must be settled before anything is restored, because RestGain goes by what
                // he lacks now. Whoever hasn't moved has rested in any case.
                HasRested = !Moved || RestGain is not (0, 0);
                if (HasRested)
                    Fight.Tell(Texts.FormatNextLine(action.DescID, Name), this, this);
                if (HasRested && RestGain.Life == 0 && IsHeldBack)
                    Fight.Tell(Texts.GetText("Battle.HeldBack"), this, this);
                var (life, force) = WholeBreath;
                RestoreHP(life, showMsg: true);
                RestoreMP(force, showMsg: true);
                break;
            case CommonBattleActionType.ChangeWeapon:
                // No weapon changes hands here; the line names what he holds by now.
                string held = Character.GetWeapon()?.GetName() ?? Texts.GetText("Battle.BareHands");
                Fight.Tell(Texts.FormatNextLine(action.DescID, Name, held), this, this);
                break;
            case CommonBattleActionType.Wait:
                if (!IsSelfWilled)
                    Fight.CountWait();
                Fight.Tell(Texts.FormatNextLine(action.DescID, Name), this, this);
                break;
            case CommonBattleActionType.Surrender:
                Fight.Tell(Texts.FormatNextLine(action.DescID, Name), this, this);
                return Leave(BattleResult.PlayerSurrender);
            case CommonBattleActionType.Escape:
                Fight.Tell(Texts.FormatNextLine(action.DescID, Name), this, this);
                // Null means that the way is free; a text is the reason why he stays, and then his
                // action goes on as usual.
                if (FindWayOut() is not { } obstacle)
                    return Leave(BattleResult.PlayerEscape);
                Fight.Tell(obstacle, this, this);
                EventDispatcher.Broadcast(Events.Battle.Shout, ID, Texts.GetText("Battle.ShowCaught"));
                break;
        }
        return BattleEntityState.Action;
    }

    /// <summary>With which of these he would be best against those who still stand; null if there are none.</summary>
    public ItemData? FindBestWeapon(IEnumerable<ItemData> weapons)
    {
        int[] standing = [.. Fight.Entities.Where(other => other.Team != Team && other.IsAlive).Select(static other => other.Character.ID)];
        (float Lead, ItemData? Weapon) best = default;
        try
        {
            Character.TryOn(weapons, (weapon, he) =>
            {
                // CalcLead knows people by their ID, so the one with the weapon on trial stands in
                // the common map for the while. The finally puts the real one back even if the
                // reckoning throws.
                People.UserData.ChrMap[he.ID] = he;
                // The first weapon is taken whatever its lead, as the lead may be below the 0 that
                // best starts with. On a tie the earlier one stays.
                if (weapon is not null && BattleManager.CalcLead([he.ID], standing, isExact: true) is var lead && (best.Weapon is null || lead > best.Lead))
                    best = (lead, weapon);
            });
        }
        finally
        {
            People.UserData.ChrMap[Character.ID] = Character;
        }
        return best.Weapon;
    }

    /// <summary>His last rest was one. Whoever has only come nearer, and lacks nothing, has got nothing from it.</summary>
    public bool HasRested { get; private set; }

    /// <summary>What a rest would give back to him as he is now.</summary>
    public (int Life, int Force) RestGain => (Gain(CharacterPropertyType.HP, CharacterPropertyType.HPRecover, WholeBreath.Life),
        Gain(CharacterPropertyType.MP, CharacterPropertyType.MPRecover, WholeBreath.Force));

    /// <summary>What there is in a rest: half for whoever has walked before.</summary>
    (int Life, int Force) WholeBreath
    {
        get
        {
            // The halving comes before the rounding up. With a maximum of 1010 life a rest holds
            // 130.3, so 131, and after a walk 65.15, so 66.
            float ease = Moved ? .5f : 1;
            return ((int)MathF.Ceiling((Character.GetMaxValue(CharacterPropertyType.HP) * .03f + 100) * ease),
                (int)MathF.Ceiling((Character.GetMaxValue(CharacterPropertyType.MP) * .08f + 100) * ease));
        }
    }

    /// <summary>How likely he gets away.</summary>
    public float EscapeChance
    {
        get
        {
            if (!Fight.BattleData!.HasWayOut)
                return 0;
            float chance = 1;
            int dodge = Character.GetCurrentValue(CharacterPropertyType.DodgeChance);
            // The chances multiply: a dodge of 30 against 10 and 30 gives .75 * .5 = .375.
            // Math.Max keeps two dodges of 0 from dividing by zero.
            foreach (var other in Barring())
                chance *= (float)dodge / Math.Max(1, dodge + other.Character.GetCurrentValue(CharacterPropertyType.DodgeChance));
            return chance;
        }
    }

    /// <summary>
    /// Ends the whole fight with this result; the Leave that takes a bool is another matter, and
    /// settles what one fighter carries away.
    /// </summary>
    static BattleEntityState Leave(BattleResult result)
    {
        Fight.EndParagraph();
        Fight.Over(result);
        return BattleEntityState.Idle;
    }

    /// <summary>He has to slip past every opponent who still stands. Null if he gets away, else what keeps him.</summary>
    string? FindWayOut()
    {
        int dodge = Character.GetCurrentValue(CharacterPropertyType.DodgeChance);
        // One draw for each opponent, and the first that fails stops him. Whether there is a way
        // out at all is asked last, so even without one he may be told of an opponent instead.
        foreach (var other in Barring())
            if (GameRandom.Range(0, dodge + other.Character.GetCurrentValue(CharacterPropertyType.DodgeChance)) >= dodge)
                return Texts.ReplaceParam(Texts.GetText("Battle.EscapeBlocked"), "ENTITY", other.Name);
        return Fight.BattleData!.HasWayOut ? null : Texts.GetText("Battle.NoWayOut");
    }

    /// <summary>
    /// With nobody barring him, EscapeChance stays 1 and FindWayOut draws nothing; HasWayOut still
    /// decides.
    /// </summary>
    IEnumerable<BattleEntity> Barring() =>
        Fight.GetEntityCount(Team) == 1 && Character.HasState(ModifierState.MustEscape)
            ? []
            : Fight.Entities.Where(other => other.Team != Team && other.IsAlive);
}
