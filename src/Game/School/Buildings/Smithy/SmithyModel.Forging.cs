/*
 * Carries one piece from lighting the fire to storing the named weapon, with its whole state kept
 * in the SmithyData that is passed in. Fire takes the materials and sets Fired; PerformOperation
 * then admits each action, and hammer blows end in Strike, which can break the piece.
 * FinishSmithing judges the parts and sets WeaponID, which blocks further work until OverSmithing
 * names and stores the weapon. Failure and success both end in RestartSmithy, and changes are
 * broadcast as events.
 */
namespace Songfeng.Game.School;

/// <summary>
/// Heat and hammer. The hotter the iron, the more a blow does and the less certain it is; a part that goes too far breaks, and
/// a smith who drops his hammer has lost the piece, too.
/// </summary>
public sealed partial class SmithyModel
{
    const string Plain = "", Hint = "#ffff00", Alarm = "#ff0000", Joy = "#00ffff";
    public const int TemperatureStep = 20;
    const int Coldest = 10, CooledByBlow = 5, BestQuality = 3, CriticalFactor = 3;

    /// <summary>Lights the fire. From now on the material is used up, whatever comes of it.</summary>
    public void Fire(SmithyData smithy)
    {
        // A second call on a burning fire stops here, so materials can't be taken twice for one
        // piece.
        if (smithy is not { Fired: false, Smith: { } smith })
            return;
        if (smithy.BaseTemperature == 0)
            Say(Hint, "Smithy.NoCoal");
        else if (smithy.Recipe is not { } recipe)
            Say(Hint, "Smithy.NothingChosen");
        else if (!Items.CheckRecipeMaterial(recipe))
            Say(Hint, "Smithy.NoMaterial", smithy.Product?.GetName());
        else
        {
            Items.TakeMaterials(recipe);
            smithy.Fired = true;
            smithy.CurrentTemperature = smithy.BaseTemperature;
            Say(Alarm, "Smithy.Lit", smith.Name);
            EventDispatcher.Broadcast(Events.Smithy.UpdateTemperature);
        }
    }

    /// <summary>
    /// A finished weapon that still waits for its name blocks all operations.
    /// </summary>
    public void PerformOperation(SmithyOperationType type, SmithyData smithy)
    {
        if (smithy is not { Smith: { } smith, WeaponID: SmithyData.Nothing })
            return;
        // Coal comes before the check for fire because it may be added both before and after
        // lighting, and it costs no stamina. For the rest, a smith whose stamina is not above the
        // table's cost loses the whole piece, not just the turn.
        if (type == SmithyOperationType.AddCoal)
            AddCoal(smithy, smith);
        else if (!smithy.Fired)
            Say(Hint, "Smithy.NotLit");
        else if (!HasStrength(type, smith))
            Lose(smithy, "Smithy.TooTired", smith);
        else
            switch (type)
            {
                case SmithyOperationType.Blast: Blast(smithy, smith); break;
                case SmithyOperationType.Cooldown: Cooldown(smithy, smith); break;
                case SmithyOperationType.RandomForge: RandomForge(smithy, smith); break;
                default: Forge(type, smithy, smith); break;
            }
    }

    void AddCoal(SmithyData smithy, Character smith)
    {
        string coal = Mines.GameData.CoalInfoID;
        if (Items.GetInventoryItemAmount(coal) < 1)
            Say(Hint, "Smithy.CoalUsedUp");
        else if (GetCoal(smithy) >= GameData.MaxCoal)
            Say(Plain, "Smithy.CoalFull");
        else
        {
            Items.ConsumeInventoryItemByInfoID(coal, 1, exceptPoisoned: false);
            // Only the base rises. In a burning fire the current heat stays as it is, but
            // MaxTemperature grows with the base, so the bellows can then go further.
            smithy.BaseTemperature += GameData.CoalTemperature;
            Say(Plain, "Smithy.CoalAdded", smith.Name);
            EventDispatcher.Broadcast(Events.Smithy.UpdateTemperature);
        }
    }

    /// <summary>Pumping in vain makes tired, too.</summary>
    void Blast(SmithyData smithy, Character smith)
    {
        // Paid before the check, so pumping at the limit costs stamina as well.
        CostStamina(SmithyOperationType.Blast, smith);
        if (smithy.CurrentTemperature >= smithy.MaxTemperature)
        {
            Say(Hint, "Smithy.BlastInVain", smith.Name);
            return;
        }
        // Capped at the limit: at 90 of 100 a step of 20 gives 100, not 110.
        smithy.CurrentTemperature = Math.Min(smithy.CurrentTemperature + TemperatureStep, smithy.MaxTemperature);
        EventDispatcher.Broadcast(Events.Smithy.UpdateTemperature);
        Say(Alarm, "Smithy.Blast", smith.Name);
    }

    void Cooldown(SmithyData smithy, Character smith)
    {
        // Unlike Blast, this refuses before any stamina is spent.
        if (smithy.CurrentTemperature <= Coldest)
        {
            Say(Hint, "Smithy.TooCold");
            return;
        }
        CostStamina(SmithyOperationType.Cooldown, smith);
        Cool(smithy, TemperatureStep);
        EventDispatcher.Broadcast(Events.Smithy.UpdateTemperature);
        Say(Plain, "Smithy.Cools", smith.Name);
    }

    void Forge(SmithyOperationType type, SmithyData smithy, Character smith)
    {
        // Turns the operation into an index of PartValues, so ForgeTop, ForgeMiddle and
        // ForgeBottom must stay adjacent and in this order in the enum: ForgeBottom gives 2.
        int part = type - SmithyOperationType.ForgeTop;
        if (smithy.GetPercent(part) >= 100)
        {
            Say(Plain, "Smithy.PartDone");
            return;
        }
        // Must be worked out while Critical is still set and before Strike cools the iron. At heat
        // 100 and luck 1 a plain blow gives 50 + 2 = 52; a critical one gives 156, cut to what the
        // part still lacks.
        int gain = GetGain(smithy, part, GameRandom.Range(LeastLuck, MostLuck));
        CostStamina(type, smith);
        bool isGood = smithy.Critical;
        Say(Plain, isGood ? "Smithy.PerfectBlow" : "Smithy.Blow", smith.Name);
        if (isGood)
            SetCritical(smithy, false);
        Strike(smithy, part, gain, isGood);
        // A critical blow doesn't roll for the next one, so the bonus can't renew itself here.
        if (!isGood)
            HopeForCritical(smithy, smith);
    }

    /// <summary>Two blows with all his might, on two parts that lie side by side in the circle.</summary>
    void RandomForge(SmithyData smithy, Character smith)
    {
        Say(Joy, "Smithy.WildBlows", smith.Name);
        CostStamina(SmithyOperationType.RandomForge, smith);
        int first = GameRandom.Range(0, SmithyData.PartCount);
        // Strike clears Fired when the piece breaks, which stops the second blow from landing on
        // an emptied anvil.
        for (int i = 0; i < 2 && smithy.Fired; i++)
        {
            // Uses the full heat, where an aimed blow uses half, and neither applies nor spends
            // Critical. The second blow reckons with iron that the first has already cooled. The
            // modulo wraps, so starting at part 2 goes on to part 0.
            Strike(smithy, (first + i) % SmithyData.PartCount, GetRandomGain(smithy, GameRandom.Range(LeastLuck, MostLuck)), isCritical: false);
            HopeForCritical(smithy, smith);
        }
    }

    static void Strike(SmithyData smithy, int part, int gain, bool isCritical)
    {
        smithy.PartValues[part] += gain;
        Cool(smithy, CooledByBlow);
        EventDispatcher.Broadcast(Events.Smithy.UpdatePart, part, gain, isCritical);
        EventDispatcher.Broadcast(Events.Smithy.UpdateTemperature);
        // Exactly the maximum still holds: with a perfect value of 100, 120 survives and 121
        // breaks. The events go out first, so the last blow is reported before Lose clears the
        // parts.
        if (smithy.PartValues[part] > smithy.MaxForgeValue)
            Lose(smithy, "Smithy.Shattered", smithy.Smith!);
    }

    void HopeForCritical(SmithyData smithy, Character smith)
    {
        // Fired is checked because the blow just struck may have lost the piece.
        if (!smithy.Fired || smithy.Critical || GameRandom.Value >= ByLevel(GameData.CriticalChance, smith))
            return;
        Say(Plain, "Smithy.GoodMoment", smith.Name);
        SetCritical(smithy, true);
    }

    static void SetCritical(SmithyData smithy, bool on)
    {
        smithy.Critical = on;
        EventDispatcher.Broadcast(Events.Smithy.UpdateCriticalLabel, on);
    }

    /// <summary>Out of the fire with it. What isn't forged far enough is no weapon; the others get their quality, and wait for a name.</summary>
    public void FinishSmithing(SmithyData smithy)
    {
        if (smithy is not { Fired: true, WeaponID: SmithyData.Nothing, Smith: { } smith, Recipe: { } recipe, Product: { } product })
            return;
        // Null means at least one part is below LeastForgeValue; the smith still learns a little
        // from it.
        if (GetQuality(smithy) is not { } quality)
        {
            smith.LearnFromWork(DispatchType.Smith, LearntFromFailure);
            Lose(smithy, "Smithy.Failed", smith);
            return;
        }
        Say(Joy, "Smithy.Made", smith.Name, product.GetName());
        // The bonus comes on top of the forged quality, so a flawless piece can reach BestQuality
        // + 1.
        if (GameRandom.Value < GetExtraQualityChance(smith))
            quality++;
        var weapon = Items.Make(product.ID, quality)!;
        // Nobody gets more out of a piece than he understands.
        if (GetLevel(smith) < recipe.RequiredSkillLevel)
        {
            weapon.RandomPropertyList = null;
            weapon.Renew();
        }
        // The weapon exists now but is in no inventory; this ID is the link by which OverSmithing
        // finds it.
        smithy.WeaponID = weapon.ID;
        EventDispatcher.Broadcast(Events.Smithy.ShowEditRoot);
    }

    /// <summary>It has a name and hangs in the storehouse.</summary>
    public void OverSmithing(SmithyData smithy, string name, string desc)
    {
        if (smithy is not { Weapon: { } weapon, Smith: { } smith })
            return;
        People.GetLeader()?.StandApart(name);
        weapon.SelfMadeData = new() { CustomName = name, CustomDesc = desc, PartOfChrID = smith.ID, PartOfChrName = smith.Name };
        Items.AddInventoryItem(weapon, 1);
        EventDispatcher.Broadcast(Events.Smithy.DisplayHyperLinkMessage, Joy, Texts.FormatTextID("Smithy.Stored", smith.Name, weapon.ID, name));
        BuildingModel.Say(smithy.ID, "Smithy.Made", smith.Name, name);
        smith.LearnFromWork(DispatchType.Smith, extraExp: LearntFromValue * weapon.GetFinalProperty(ItemProperty.Value));
        // Comes last because it clears WeaponID and the recipe.
        RestartSmithy(smithy);
    }

    /// <summary>The smith stays; all else begins anew.</summary>
    static void RestartSmithy(SmithyData smithy)
    {
        smithy.Reset();
        EventDispatcher.Broadcast(Events.Smithy.Reset);
    }

    static void Lose(SmithyData smithy, string text, Character smith)
    {
        // Spoken before the restart, since Product is found through RecipeID, which Reset clears.
        Say(Alarm, text, smith.Name, smithy.Product?.GetName());
        RestartSmithy(smithy);
    }

    /// <summary>
    /// Stops at Coldest: 25 less 20 gives 10, not 5.
    /// </summary>
    static void Cool(SmithyData smithy, int by) => smithy.CurrentTemperature = Math.Max(smithy.CurrentTemperature - by, Coldest);

    void CostStamina(SmithyOperationType type, Character smith)
    {
        smith.ChangeStatRawValue(CharacterPropertyType.Stamina, -GetCost(type, smith));
        EventDispatcher.Broadcast(Events.Smithy.UpdateStamina);
    }

    static void Say(string colour, string text, params ReadOnlySpan<object?> about) =>
        EventDispatcher.Broadcast(Events.Smithy.DisplayMessage, colour, Texts.FormatNextLine(text, about));
}
