/*
 * Shows the forging of one weapon step by step, behind a model that is already further on. The
 * handlers that Show registers take down the values of their moment and queue a step with Then;
 * GoOn plays steps as long as wait has run out, and OnUpdate counts wait down and calls GoOn
 * again. Perform, Fire and TakeOut call the model first and GoOn afterwards, so whatever was
 * queued during the call starts at once. ShowAll and Name switch between the two views: the table
 * for working, the scroll for a finished weapon.
 */
namespace Songfeng.Panels;

/// <summary>
/// Forging by hand. The model decides at once what a blow does, but what it tells is shown one after the other, each when the one
/// before has been seen; until then nobody can strike again.
/// </summary>
public sealed partial class PanelForge : PanelBase<SmithyData>
{
    const float BlowLasts = 1, CrackLasts = .7f;
    const int LinesUnfolded = 10;

    ForgeScene Scene = null!;
    ForgeScroll Scroll = null!;
    ItemList OnIron = null!, Fires = null!, Parts = null!;
    Node Table = null!;
    /// <summary>
    /// Steps not yet shown, oldest first. Lasts is the time that must pass after a step is shown
    /// before the next may start.
    /// </summary>
    readonly Queue<(float Lasts, Action Show)> told = [];
    readonly List<string> lines = [];
    SmithyData smithy = null!;
    /// <summary>
    /// What is left of the last step's time. GoOn overwrites it, so the bit by which it fell below
    /// zero isn't carried over.
    /// </summary>
    float wait;

    /// <summary>Something is still being shown.</summary>
    bool IsBusy => wait > 0 || told.Count > 0;

    protected override void Init()
    {
        Scroll.Init();
        MakeNotes();
        Container["DispatchChrBtn"].SetButtonOnClick(ChooseSmith);
        Container["ProductBtn"].SetButtonOnClick(ChooseWeapon);
        Container["Fire"].SetButtonOnClick(Light);
        Container["Done"].SetButtonOnClick(TakeOut);
        Container["CloseBtn"].SetButtonOnClick(OnCancel);
        Container["Range"].ToolTip.Explain(Texts.GetText("Forge.RangeMeans"));
        Container["MessageRoot"].SetButtonOnClick(() => Container["Older"].Active ^= true);
        Container["Lines"].Node.Add<HandleHyperLink>().Clicked = (_, link) => ShowWeapon(link);
    }

    protected override void Show(SmithyData data)
    {
        smithy = data;
        // Lines and steps left from an earlier showing must go, or they would play into this one.
        lines.Clear();
        told.Clear();
        wait = 0;
        Container["Older"].Active = false;
        Container["MessageRoot"].Active = false;
        // A message takes no time itself, but it waits behind any blow queued before it. An empty
        // colour leaves the line without a tag.
        Listen(Events.Smithy.DisplayMessage, (colour, line) => Then(0, () => AddLine(colour.Length > 0 ? $"<color={colour}>{line}</color>" : line)));
        Listen(Events.Smithy.DisplayHyperLinkMessage, (colour, line) => Then(0, () => AddLine($"<color={colour}>{line}</color>")));
        Listen(Events.Smithy.UpdatePart, OnStruck);
        Listen(Events.Smithy.UpdateTemperature, () =>
        {
            // Read now and not inside the step: when the step is shown, the model's temperature
            // may already be another.
            int heat = smithy.CurrentTemperature;
            Then(0, () =>
            {
                Scene.Glow(heat);
                ShowHeat(heat);
            });
        });
        // This one skips the queue, so the smith is shown as he is now even while earlier steps
        // wait.
        Listen(Events.Smithy.UpdateStamina, () => ShowSmith(smithy.Smith));
        Listen(Events.Smithy.UpdateCriticalLabel, on => Then(0, () => Scene.Hope(on)));
        Listen(Events.Smithy.Reset, () => Then(0, ShowAll));
        Listen(Events.Smithy.ShowEditRoot, () => Then(0, Name));
        ShowAll();
        // Must follow ShowAll, which hides the scroll that Name opens.
        if (smithy.Weapon is not null)
            Name();
    }

    /// <summary>Nobody leaves hot iron.</summary>
    public override void OnCancel()
    {
        // With the fire lit the panel never closes here. The reason is told only while there is no
        // weapon and nothing is being shown; otherwise the press is passed over in silence.
        if (smithy.Fired)
        {
            if (smithy.Weapon is null && !IsBusy)
                GlobalManager.Panels.Tell(Texts.GetText("Smithy.CannotLeave"));
            return;
        }
        Smithies.Leave(smithy);
        Close();
    }

    /// <summary>What the red button says.</summary>
    public override void OnConfirm()
    {
        // The order matters: an open scroll comes before everything, then an unlit fire. With the
        // fire lit and no quality reached yet, the button does nothing.
        if (Scroll.Node.Active)
            Scroll.Finish();
        else if (!smithy.Fired)
            Light();
        else if (Smithies.GetQuality(smithy) is not null)
            TakeOut();
    }

    protected override void OnUpdate()
    {
        // IsBusy is asked before wait is lowered, so the frame in which the last step ends still
        // reaches GoOn, which unlocks the operations.
        if (!IsOpen || !IsBusy)
            return;
        wait -= Clock.UnscaledDelta;
        GrowParts();
        GoOn();
    }

    void Then(float lasts, Action show) => told.Enqueue((lasts, show));

    void GoOn()
    {
        // Steps of length 0 run through in one go, a longer one stops the loop. With a blow (1), a
        // crack (.7) and a message (0) queued, the blow shows now, the crack after 1, the message
        // .7 later, and then the operations are free.
        while (wait <= 0 && told.TryDequeue(out var next))
        {
            wait = next.Lasts;
            next.Show();
        }
        Container["Operations"].CanvasGroup.Interactable = !IsBusy;
        if (!IsBusy)
            ShowNotes();
    }

    /// <summary>Nothing happens while something is still being shown.</summary>
    public void Perform(SmithyOperationType type)
    {
        if (IsBusy)
            return;
        // Kept to compare afterwards: bellows and quenching are shown only if the operation really
        // changed the heat in their direction.
        int heat = smithy.CurrentTemperature;
        Smithies.PerformOperation(type, smithy);
        if (type == SmithyOperationType.Blast && smithy.CurrentTemperature > heat)
            Scene.Blow();
        else if (type == SmithyOperationType.Cooldown && smithy.Fired && smithy.CurrentTemperature < heat)
            Scene.Quench();
        GoOn();
    }

    void OnStruck(int part, int gain, bool isGood)
    {
        // Value, percent and the crack are settled now, since further blows may change the part
        // before this step is shown. Only a value above MaxForgeValue cracks; one that just
        // reaches it holds.
        int value = smithy.PartValues[part];
        int percent = smithy.GetPercent(part);
        bool breaks = smithy.PartValues[part] > smithy.MaxForgeValue;
        Then(BlowLasts, () =>
        {
            Scene.Strike(part, gain, percent, isGood);
            Grow(part, value);
        });
        if (breaks)
            Then(CrackLasts, () => Scene.Break(part));
    }

    void ChooseSmith() => OpenAbove(Panel.SelectCharacter, new()
    {
        Work = DispatchType.Smith,
        Callback = chosen =>
        {
            Smithies.ScheduleChr(smithy, chosen[0]);
            ShowAll();
        },
    });

    void ChooseWeapon() => OpenAbove(Panel.SelectRecipe, new(RecipeType.Weapon, recipe =>
    {
        smithy.RecipeID = recipe.ID;
        ShowAll();
    }, IsAtOnce: true));

    /// <summary>The red button leads through all that is missing.</summary>
    void Light()
    {
        // Each press does only the first thing still missing: smith, then recipe, then fire. The
        // question about strength comes only for a base temperature above 0.
        if (IsBusy)
            return;
        if (smithy.Smith is null)
            ChooseSmith();
        else if (smithy.Recipe is null)
            ChooseWeapon();
        else if (smithy.BaseTemperature > 0)
            AskToFire(smithy.Smith);
        else
            Fire();
    }

    /// <summary>Who hasn't the strength to finish it begins only if the player knows.</summary>
    void AskToFire(Character smith)
    {
        // Just enough is enough: 12 blows where 12 are wanted begin without a question, 11 ask
        // first.
        int blows = Smithies.CountBlows(smith), wanted = Smithies.CountWantedBlows(smithy);
        if (blows < wanted)
            UI.Confirm(Texts.FormatTextID("Forge.AskWeak", smith.Name, Number(blows), Number(wanted)), Fire);
        else
            Fire();
    }

    void Fire()
    {
        Smithies.Fire(smithy);
        ShowAll();
        // Needed even if nothing was queued, because GoOn also sets whether the operations can be
        // used.
        GoOn();
    }

    void TakeOut()
    {
        // Once there is a weapon it can't be taken out a second time.
        if (IsBusy || smithy.Weapon is not null)
            return;
        UI.Confirm(Texts.GetText(Smithies.GetQuality(smithy) is null ? "Forge.AskUnfinished" : "Smithy.AskTakeOut"), () =>
        {
            Smithies.FinishSmithing(smithy);
            GoOn();
        });
    }

    void Name()
    {
        Table.Active = false;
        Scene.Show(smithy);
        Scroll.Show(smithy);
    }

    void ShowAll()
    {
        Table.Active = true;
        Scroll.Node.Active = false;
        Scene.Show(smithy);
        TakeParts();
        ShowNotes();
    }

    void AddLine(string line)
    {
        lines.Add(line);
        Container["MessageRoot"].Active = true;
        Container["Message"].Text = line;
        // All lines are kept, but only the last ten are unfolded: of 14 the fifth to the
        // fourteenth.
        Container["Lines"].Text = string.Join('\n', lines.TakeLast(LinesUnfolded));
    }

    static void ShowWeapon(string link)
    {
        // A link that is no number, or whose item can't be found, opens nothing.
        if (int.TryParse(link, out int id) && Items.GetItemDataByID(id) is { } weapon)
            UI.Open(Panel.ItemTooltip, new(weapon));
    }
}
