/*
 * Turns the state of the smithy into the panel's notes, gauges, buttons and forecasts. MakeNotes
 * builds the rows and ties them to Perform; it has to run before anything is shown, since rows are
 * looked up by index. TakeParts copies the part values and the perfect value, and must come before
 * ShowNotes, because percentages are divided by perfect, which is 0 until then. Grow and GrowParts
 * move a single gauge while a blow is shown, and ShowNotes fills in everything from the model,
 * except that gauges are drawn from the copied values.
 */
using System.Globalization;
using SkiaSharp;
using static Songfeng.Game.School.SmithyOperationType;

namespace Songfeng.Panels;

/// <summary>What the notes say. Each tells beforehand what its blow can do, so that whoever breaks a sword knew it.</summary>
public sealed partial class PanelForge
{
    /// <summary>
    /// A full gauge stands for MostShown percent, so 100 percent lies at five sixths of the track,
    /// about 187 of 224.
    /// </summary>
    const float GaugeTop = 54, GaugeHeight = 490, Track = 224, TrackLeft = 16, LeastMark = 10, MostShown = 120;

    /// <summary>A note that has only one thing to say, and one that tells of somebody or something.</summary>
    const float Strip = 60, Whole = 128;

    /// <summary>Percents that still count as right.</summary>
    const int EnoughFrom = 80, FewBlows = 2;

    static readonly SKColor good = Inks.Malachite, fair = Inks.Ochre, bad = Inks.Cinnabar, quiet = Inks.Soft;

    /// <summary>
    /// The order matters: MakeNotes adds one button per entry, and ShowFire pairs fireButtons[i]
    /// with fires[i].
    /// </summary>
    static readonly (SmithyOperationType Type, string Icon)[] fires = [(AddCoal, "icon_coal"), (Blast, "icon_bellows"), (Cooldown, "icon_ladle")];

    /// <summary>What the gauges show while a part grows.</summary>
    readonly float[] shown = new float[SmithyData.PartCount];
    /// <summary>
    /// The index in notes is the number of the part, as in shown and PartValues.
    /// </summary>
    readonly List<Part> notes = [], fireButtons = [];
    (int Part, float From, int To) growing;

    /// <summary>The model may have another piece in mind already when the last blow on this one is shown.</summary>
    int perfect;

    /// <summary>
    /// The text key of the refusal, or null when the fire burns and nothing is refused.
    /// </summary>
    string? NotLit => smithy.Fired ? null : "Smithy.NotLit";

    static string Text(string key, params ReadOnlySpan<object?> about) => Texts.FormatTextID(key, about);

    static string Number(int number) => Texts.GetChineseAmount(number);

    void MakeNotes()
    {
        foreach (var list in (ReadOnlySpan<ItemList>)[OnIron, Fires, Parts])
            list.Init();
        foreach (var (type, icon) in fires)
        {
            var button = Fires.AddRow();
            fireButtons.Add(button);
            button["Icon"].Sprite = icon;
            Bind(button, button["Name"], type);
        }
        for (int i = 0; i < SmithyData.PartCount; i++)
        {
            // The handlers need a copy of their own: a for loop has a single i, which would be
            // PartCount by the time somebody clicks.
            int part = i;
            var note = Parts.AddRow();
            note["About"].Text = Texts.GetText(Smithies.GameData.OperationMap[ForgeTop + part].DescID);
            var iron = OnIron.AddRow();
            notes.Add(note);
            // Adding the part number to ForgeTop works only while the operations for the parts
            // follow one another in the enum, in the order of the parts.
            note["Forge"].SetButtonOnClick(() => Perform(ForgeTop + part));
            iron.SetButtonOnClick(() => Perform(ForgeTop + part));
            note.SetOnPointerEnter((_, _) => Scene.AimAt(part));
            iron.SetOnPointerEnter((_, _) => Scene.AimAt(part));
        }
        Bind(Container["RandomForge"], Container["RandomForge/Text"], RandomForge);
        Container["Wild/About"].Text = Texts.GetText(Smithies.GameData.OperationMap[RandomForge].DescID);
    }

    void Bind(Part button, Part name, SmithyOperationType type)
    {
        var operation = Smithies.GameData.OperationMap[type];
        name.Text = Texts.GetText(operation.NameID);
        button.ToolTip.Explain(Texts.GetText(operation.DescID));
        button.SetButtonOnClick(() => Perform(type));
    }

    /// <summary>
    /// Brings the gauges level with the model and ends any growth. The perfect value is held at 1
    /// or more because it is a divisor.
    /// </summary>
    void TakeParts()
    {
        growing = default;
        perfect = Math.Max(1, smithy.PerfectForgeValue);
        for (int part = 0; part < shown.Length; part++)
            shown[part] = smithy.PartValues[part];
    }

    /// <summary>
    /// Starts from what the gauge shows, not from the model, so it doesn't jump. The target is in
    /// the units of PartValues, not in percent.
    /// </summary>
    void Grow(int part, int to) => growing = (part, shown[part], to);

    void GrowParts()
    {
        // A target of 0 means that nothing grows, as after TakeParts.
        var (part, from, to) = growing;
        if (to == 0)
            return;
        // As wait falls from BlowLasts to 0 the value goes from the old one to the new: from 40 to
        // 60 it is 50 at half time. Once wait is 0 further calls leave it at the target.
        shown[part] = float.Lerp(to, from, Math.Clamp(wait / BlowLasts, 0, 1));
        ShowGauge(part);
    }

    void ShowNotes()
    {
        var smith = smithy.Smith;
        ShowSmith(smith);
        ShowWeapon();
        ShowFire(smith);
        // This has to come before ShowOutcome: GetReason reads the name of the worst part from the
        // label that ShowPart fills.
        for (int part = 0; part < notes.Count; part++)
            ShowPart(part, smith);
        ShowWild(smith);
        ShowOutcome(smith);
    }

    void ShowSmith(Character? smith)
    {
        var note = Container["Dispatching"];
        Unfold(note, smith is not null);
        if (smith is null)
            return;
        note["Face"].Sprite = PersonPictures.GetPicture(smith, head: true);
        note["Value"].Text = smith.Name;
        note["SkillLevel"].Text = Text("Forge.Skill", SmithyModel.GetLevel(smith));
        int blows = Smithies.CountBlows(smith);
        note["Blows"].Text = blows == 0 ? Text("Forge.NoBlows") : Text("Forge.Blows", Number(blows));
        note["Blows"].Label.Color = blows <= FewBlows ? bad : fair;
        note["DispatchChrBtn"].Allow(smithy.Fired ? "Forge.TooLate" : null);
        // Whole points, rounded down, whereas ShowCost rounds up; so a remainder of strength is
        // never shown as a point he could spend.
        int now = smith.GetCurrentValue(CharacterPropertyType.Stamina) / SpecialInteraction.StaminaPoint;
        int most = smith.GetMaxValue(CharacterPropertyType.Stamina) / SpecialInteraction.StaminaPoint;
        note["StaminaSlider"].Bar.Set(now, most);
        note["Stamina"].Text = $"{now}/{most}";
    }

    /// <summary>Before there is anything to tell it says only that: what comes next stands on the red button.</summary>
    static void Unfold(Part note, bool isChosen)
    {
        note.Rect.Height = isChosen ? Whole : Strip;
        note["Chosen"].Active = isChosen;
        note["None"].Active = !isChosen;
    }

    void ShowWeapon()
    {
        var note = Container["Smithing"];
        var recipe = smithy.Recipe;
        var product = smithy.Product;
        Unfold(note, product is not null);
        if (recipe is null || product is null)
            return;
        note["Icon"].Sprite = product.Icon;
        note["Value"].Text = product.GetColorlessName();
        // Without heat no number of blows can be told, so the line stays empty; a count of 0 or
        // less means that enough have been struck.
        note["Wanted"].Text = SmithyModel.GetHeat(smithy) == 0 ? ""
            : Smithies.CountWantedBlows(smithy) is > 0 and var wanted ? Text("Forge.Wanted", Number(wanted))
            : Text("Forge.BlownEnough");
        // A smith below the level of the recipe gets a warning in place of the list of materials.
        bool isClumsy = smithy.Smith is { } smith && SmithyModel.GetLevel(smith) < recipe.RequiredSkillLevel;
        note["Materials"].Text = isClumsy ? Text("Forge.Clumsy")
            : string.Join('　', recipe.Materials.Select(need => $"{Items.ItemInfoMap[need.Key].GetColorlessName()} {need.Value}"));
        note["Materials"].Label.Color = isClumsy ? bad : fair;
        note["ProductBtn"].Allow(smithy.Fired ? "Forge.TooLate" : null);
        note["Icon"].ToolTip.Explain(product);
    }

    void ShowFire(Character? smith)
    {
        int stored = Items.GetInventoryItemAmount(Mines.GameData.CoalInfoID), coal = Smithies.GetCoal(smithy);
        Container["CoalInventory"].Text = Text("Forge.Coal", coal, stored);
        Container["Range"].Text = Text("Forge.Range", smithy.BaseTemperature, smithy.MaxTemperature);
        ShowHeat(smithy.CurrentTemperature);
        for (int i = 0; i < fires.Length; i++)
        {
            var type = fires[i].Type;
            var button = fireButtons[i];
            // The last three cases are left for coal alone, and a full fire is told before an
            // empty store. Coal on a burning fire is told as fuller, on an unlit one as warmer.
            button["Effect"].Text = type switch
            {
                Blast => Text("Forge.Warmer", SmithyModel.TemperatureStep),
                Cooldown => Text("Forge.Colder", SmithyModel.TemperatureStep),
                _ when coal >= Smithies.GameData.MaxCoal => Text("Forge.Full"),
                _ when stored == 0 => Text("Forge.NoCoal"),
                _ => Text(smithy.Fired ? "Forge.Fuller" : "Forge.Warmer", Smithies.GameData.CoalTemperature),
            };
            ShowCost(button, type, smith);
            // A missing smith is refused first. Coal has its own refusals and doesn't ask for a
            // fire, since it is needed before lighting; bellows and ladle do.
            button.Allow(smith is null ? "Forge.WantsSmith"
                : type == AddCoal ? coal >= Smithies.GameData.MaxCoal ? "Smithy.CoalFull" : stored == 0 ? "Smithy.CoalUsedUp" : null
                : NotLit);
        }
    }

    void ShowHeat(int temperature)
    {
        Container["Temperature"].Text = temperature.ToString(CultureInfo.InvariantCulture);
        float part = Math.Clamp(temperature / Smithies.HottestTemperature, 0, 1);
        // The marker moves between -35 at the top of the gauge and -525 at the bottom; the clamp
        // above keeps it there for temperatures out of range.
        Container["Now"].Rect.Position = new(46, -(GaugeTop + MathF.Round(GaugeHeight * (1 - part)) - 19));
    }

    /// <summary>Red is what he has no strength for: it would cost the piece.</summary>
    static void ShowCost(Part button, SmithyOperationType type, Character? smith)
    {
        int cost = Smithies.GetCost(type, smith);
        var label = button["Cost"].Label;
        // Rounded up to whole points: if a point were 10, a cost of 11 would be told as 2.
        label.Text = cost == 0 ? Text("Forge.Free") : Text("Forge.Cost", (cost + SpecialInteraction.StaminaPoint - 1) / SpecialInteraction.StaminaPoint);
        label.Color = smith is not null && cost > 0 && !Smithies.HasStrength(type, smith) ? bad : fair;
    }

    /// <summary>Blows are told as the gauges show them.</summary>
    int InPercent(int gain) => (gain * 100 + perfect / 2) / perfect;

    int ShowGauge(int part)
    {
        // The cast comes before the multiplication, so fractions are dropped twice: 41.8 of 60
        // gives 41 * 100 / 60 = 68 percent.
        int percent = (int)shown[part] * 100 / perfect;
        notes[part]["Percentage"].Text = $"{percent}%";
        var full = notes[part]["PartSlider"].Image;
        full.Fill = percent / MostShown;
        full.Sprite = percent >= 100 ? "ui_bar_gold" : percent >= EnoughFrom ? "ui_bar_green" : "ui_bar_fill";
        return percent;
    }

    void ShowPart(int part, Character? smith)
    {
        var note = notes[part];
        int percent = ShowGauge(part), value = smithy.PartValues[part];
        var (least, most) = Smithies.GetGain(smithy, part);
        // Where the weakest and the strongest blow would bring the part, in percent. With 30 of 60
        // done and a gain of 6 to 12 that is 60 to 70.
        int from = (value + least) * 100 / perfect, to = (value + most) * 100 / perfect;
        bool isReady = percent >= 100, isKnown = smithy.Recipe is not null && SmithyModel.GetHeat(smithy) > 0;

        // Without a product the names are those of type 3, the one ForgeScene draws as a sword.
        string name = Text($"Forge.Part{smithy.Product?.GetProperty(ItemProperty.EquipType) ?? 3}.{part}");
        note["PartName"].Text = name;
        note["Forge/Text"].Text = Text("Forge.Strike", name);
        ShowCost(note["Forge"], ForgeTop + part, smith);
        note["Forge"].Allow(NotLit ?? (isReady ? "Smithy.PartDone" : null));
        var next = note["Next"].Rect;
        next.Active = isKnown && !isReady;
        // The band runs from the weakest to the strongest result: 60 to 70 percent gives a left
        // edge of 112 and a width of 19. The left edge stops at 117 percent, where only 6 would
        // remain, and LeastMark widens that to 10, so the mark stays visible.
        float left = MathF.Round(Track * Math.Min(from, MostShown - 3) / MostShown);
        next.Position = new(TrackLeft + left, -64);
        next.Size = new(Math.Max(LeastMark, MathF.Round(Track * Math.Min(to, MostShown) / MostShown) - left), 26);

        note["About"].Active = !isKnown;
        note["Gain"].Text = !isKnown ? ""
            : isReady ? Text("Forge.Ready")
            : InPercent(least) == InPercent(most) ? Text("Forge.SureGain", InPercent(least))
            : Text("Forge.Gain", InPercent(least), InPercent(most));
        // The first case that fits wins, so the graver warnings stand before the milder ones.
        // Breaking is judged by the strongest blow, the rest by the weakest: "too far" means that
        // even the weakest overshoots, while "right" doesn't exclude that a strong one does.
        var (words, colour) = !isKnown ? ("", quiet)
            : isReady ? (Text("Forge.Thin"), quiet)
            : smith is not null && !Smithies.HasStrength(ForgeTop + part, smith) ? (Text("Forge.Weak"), bad)
            : value + most > smithy.MaxForgeValue ? (Text("Forge.Breaks"), bad)
            : from > SmithyData.RightTo ? (Text("Forge.TooFar"), bad)
            : from >= SmithyData.RightFrom ? (Text("Forge.Right"), good)
            : from >= EnoughFrom ? (Text("Forge.Enough"), good)
            : (Text("Forge.TooLittle"), fair);
        note["Forecast"].Text = words;
        note["Forecast"].Label.Color = colour;
    }

    void ShowWild(Character? smith)
    {
        var (least, most) = Smithies.GetRandomGain(smithy);
        int breaking = Smithies.CountBreakingPairs(smithy);
        bool isKnown = smithy.Recipe is not null && SmithyModel.GetHeat(smithy) > 0;
        Container["Wild/About"].Active = !isKnown;
        Container["WildGain"].Text = isKnown ? Text("Forge.WildGain", InPercent(least), InPercent(most)) : "";
        bool isWeak = smith is not null && !Smithies.HasStrength(RandomForge, smith);
        // The count is part of the text key, so each number CountBreakingPairs can return needs
        // its own text. Lack of strength is told before any risk of breaking.
        Container["WildForecast"].Text = isKnown ? Text(isWeak ? "Forge.Weak" : $"Forge.Wild{breaking}") : "";
        Container["WildForecast"].Label.Color = isWeak || breaking > 0 ? bad : Label.Ink;
        ShowCost(Container["RandomForge"], RandomForge, smith);
        Container["RandomForge"].Allow(NotLit);
    }

    void ShowOutcome(Character? smith)
    {
        Container["Fire"].Active = !smithy.Fired;
        Container["Done"].Active = smithy.Fired;
        Container["OutcomeText"].Text = Text(smithy.Fired ? "Forge.Now" : "Forge.Cold");
        var verdict = Container["Verdict"].Label;
        if (smithy.Fired)
        {
            // No quality means that the piece would be scrap as it is now.
            var quality = Smithies.GetQuality(smithy);
            verdict.Text = quality is null ? Text("Forge.Scrap").In(bad) : Items.GetQualityInfo(quality.Value).GetName();
            // Nobody makes scrap of it by a key.
            Container["Done"].Button.Style = Styles.Find(quality is null ? "button" : "main");
            Container["Reason"].Text = GetReason(smith);
            return;
        }
        string? refusal = PanelSelectRecipe.WhyEmpty(RecipeType.Weapon);
        // Names the first thing still missing, in the order in which the player has to provide it.
        string step = refusal is not null ? "Forge.WantsRecipe"
            : smith is null ? "Forge.WantsSmith"
            : smithy.Recipe is null ? "Forge.WantsWeapon"
            : smithy.BaseTemperature == 0 ? "Forge.WantsCoal"
            : "Forge.CanLight";
        verdict.Text = Text(step);
        // Each step needs a second text under its key with "Why" added, such as
        // Forge.WantsCoalWhy.
        Container["Reason"].Text = Text(step + "Why");
        // Only the lack of a recipe blocks this button. For the other steps it stays open, and its
        // label names what to do next.
        Container["Fire"].Allow(refusal);
        Container["Fire/Text"].Text = Text(step == "Forge.WantsSmith" ? "Forge.Find" : smithy.Recipe is null ? "Forge.Choose" : "Forge.Light");
    }

    /// <summary>The part that decides, and what luck can add.</summary>
    string GetReason(Character? smith)
    {
        // A part below the least value scores more than perfect, so it outranks parts that are
        // merely off: with perfect 60, one at 20 that is too low scores 100, one at 75 only 15.
        // Among several that are too low the lowest wins.
        int worst = Enumerable.Range(0, SmithyData.PartCount).MaxBy(part =>
            smithy.PartValues[part] < smithy.LeastForgeValue ? 2 * perfect - smithy.PartValues[part] : Math.Abs(smithy.PartValues[part] - perfect));
        // Negative when short, positive when over, and cut towards zero: 199 of 200 gives 0 and is
        // told as perfect.
        int off = (smithy.PartValues[worst] - perfect) * 100 / perfect;
        string name = notes[worst]["PartName"].Text;
        if (smithy.PartValues[worst] < smithy.LeastForgeValue)
            return smithy.GetPercent(worst) < 10 ? Text("Forge.Untouched", name) : Text("Forge.ScrapWhy", name, Number(smithy.GetPercent(worst) / 10));
        string how = off == 0 ? Text("Forge.Perfect") : Text(off < 0 ? "Forge.Off" : "Forge.OverBy", name, Number(Math.Abs(off)));
        return smith is not null && Smithies.GetExtraQualityChance(smith) is > 0 and var luck ? how + Text("Forge.Luck", (int)MathF.Round(luck * 100)) : how;
    }
}
