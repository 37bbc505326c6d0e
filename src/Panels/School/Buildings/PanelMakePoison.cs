/*
 * Fills a cauldron with ingredients from a bench, tells what they share and makes a poison of
 * them. ShowIngredients reads the bench anew, rebuilds the tabs and ends in ShowMixture, which
 * filters the list by tab and redraws slots, effects and buttons. Clicks change chosen or tab and
 * then call ShowMixture, so the picture follows from those fields and from the person in Poisoner.
 * Make hands the mixture to Poisons and then reads the bench again.
 */
namespace Songfeng.Panels;

/// <summary>Two or three ingredients go into the cauldron; what they have in common comes out.</summary>
public sealed class PanelMakePoison : PanelBase<PoisonBench>
{
    /// <summary>
    /// Kinds, not pieces: ingredients has what the bench offers, shown the part of it under the
    /// current tab, and chosen what is in the pot, in the order it was put in.
    /// </summary>
    readonly List<ItemInfo> ingredients = [], shown = [], chosen = [];
    ItemList EffectTypeList = null!, ItemList = null!, Chosen = null!;
    Label EffectText = null!, Told = null!;
    Image Figure = null!;
    Node Nothing = null!;
    PoisonerUI Poisoner = null!;
    /// <summary>
    /// Null is the tab under which everything lies.
    /// </summary>
    PoisonEffect? tab;
    /// <summary>
    /// Read when the link in Told is clicked, so it has to be set before Told names the poison.
    /// </summary>
    ItemData? made;
    PoisonBench bench = null!;

    protected override void Init()
    {
        EffectTypeList.Init();
        Chosen.Init();
        ItemList.Init(() => shown, FillThing);
        Poisoner.Init(this, ShowMixture);
        Told.Node.Add<HandleHyperLink>().Clicked = (_, _) => OpenAbove(Panel.ItemTooltip, new(made));
        Container["MakeBtn"].SetButtonOnClick(Make);
        Container["ClearBtn"].SetButtonOnClick(() =>
        {
            chosen.Clear();
            ShowMixture();
        });
    }

    protected override void Show(PoisonBench place)
    {
        bench = place;
        Container["Room"].Sprite = place == PoisonBench.AtHome ? "room_poisonroom" : "room_roadside";
        // Has to come before ShowIngredients, because ShowMixture reads Person and Level, and
        // Person is null until somebody has been shown.
        Poisoner.Show(place);
        chosen.Clear();
        tab = null;
        Told.Text = "";
        Listen(place.Changed, type =>
        {
            if (type == (int)ItemType.ProduceMaterial)
                ShowIngredients();
        });
        ShowIngredients();
        Guides.TryGuide(GuideType.MakePoison);
    }

    protected internal override void KeepUp() => Poisoner.KeepUp();

    /// <summary>By what is known of them; under the first tab lie all.</summary>
    void ShowIngredients()
    {
        ingredients.Clear();
        // Several items at the bench can be of one kind, so Distinct leaves one row for each;
        // poisoned ones don't count as ingredients.
        ingredients.AddRange(bench.Find(ItemType.ProduceMaterial)
            .Where(item => item.Info!.PoisonEffects is not null && !item.IsPoisoned()).Select(item => item.Info!).Distinct());
        // What has run out also leaves the pot, or Make would ask for things that the bench no
        // longer offers.
        chosen.RemoveAll(thing => !ingredients.Contains(thing));
        var known = ingredients.SelectMany(thing => thing.PoisonEffects!.Where(dose => Items.IsPoisonEffectUnlocked(thing.ID, dose.EffectID)))
            .Select(dose => Poisons.GetPoisonEffect(dose.EffectID)).Distinct().ToList();
        // A tab goes when the last ingredient known to have its effect is gone; falling back to
        // null keeps the list from staying empty under a tab that can't be seen.
        if (!known.Contains(tab))
            tab = null;
        EffectTypeList.Show(known.Prepend(null), (cell, effect) =>
        {
            cell["Text"].Text = effect?.GetName() ?? Texts.GetText("Word.All");
            cell.Toggle.SetQuietly(effect == tab);
            cell.SetOnChosen(() =>
            {
                tab = effect;
                ShowMixture();
            });
        });
        EffectTypeList.Node.Active = known.Count > 0;
        Nothing.Active = ingredients.Count == 0;
        ShowMixture();
    }

    void FillThing(Part cell, ItemInfo thing)
    {
        cell.ShowThing(thing);
        cell["Amount"].Text = $"×{bench.Count(thing)}";
        cell["DetailBtn"].SetButtonOnClick(() => OpenAbove(Panel.ItemTooltip, new(thing)));
        cell.Toggle.SetQuietly(chosen.Contains(thing));
        // In a full pot the chosen rows stay open, so that something can be taken out again; the
        // others are refused.
        cell.Allow(chosen.Contains(thing) || chosen.Count < PoisonModel.MostIngredients ? null : "Poison.PotFull");
        cell.SetToggleOnValueChanged(on =>
        {
            if (on)
                chosen.Add(thing);
            else
                chosen.Remove(thing);
            ShowMixture();
        });
    }

    /// <summary>What lies in the cauldron, and as much as is known of what it will do.</summary>
    void ShowMixture()
    {
        shown.Clear();
        // Having the effect isn't enough: it must be unlocked for this very ingredient, so the tab
        // doesn't give away what the player hasn't found out.
        shown.AddRange(ingredients.Where(thing => tab is null
            || thing.PoisonEffects!.Exists(dose => dose.EffectID == tab.ID) && Items.IsPoisonEffectUnlocked(thing.ID, tab.ID)));
        ItemList.SetDynamicTotalCount(shown.Count);
        // There are always MostIngredients slots. With two things chosen, slots 0 and 1 have
        // icons, and a click on a later one does nothing. Taking out slot 0 moves the other thing
        // up into it.
        Chosen.Show(Enumerable.Range(0, PoisonModel.MostIngredients), (slot, index) =>
        {
            slot["Icon"].Sprite = chosen.ElementAtOrDefault(index)?.Icon ?? "";
            slot.SetButtonOnClick(() =>
            {
                if (index >= chosen.Count)
                    return;
                chosen.RemoveAt(index);
                ShowMixture();
            });
        });
        Figure.Sprite = PersonPictures.GetFigure(Poisoner.Person, Poses.Of(DispatchType.MakePoison));
        var mixed = Poisons.Mix(chosen, Poisoner.Level);
        // Too few ingredients are told before nothing shared. The same refusal goes into the text
        // and onto the button, and null opens the button.
        string? refusal = chosen.Count < PoisonModel.LeastCarriers ? "Poison.TakeTwo" : mixed.Count == 0 ? "Poison.NothingShared" : null;
        EffectText.Text = refusal is not null ? Texts.GetText(refusal) : Texts.GetText("Poison.Effects") + Describe(mixed);
        Container["ClearBtn"].Allow(chosen.Count > 0 ? null : "Poison.PotEmpty");
        Container["MakeBtn"].Allow(refusal);
    }

    string Describe(List<SharedEffect> mixed)
    {
        // Unknown effects are left out without a word: of three shared with one known, one line is
        // told. Only when none is known does it say that the mixture is untried.
        var known = mixed.Where(shared => shared.IsKnown)
            .Select(shared => $"\n{shared.Effect.GetName()}　{shared.Effect.GetEffectValueDetail(Poisoner.Level, shared.Factor)}").ToList();
        return known.Count == 0 ? Texts.GetText("Poison.Untried") : string.Concat(known);
    }

    void Make()
    {
        var found = new List<(ItemInfo Ingredient, PoisonEffect Effect)>();
        var maker = Poisoner.Person;
        // The pot is handed over as a copy, so later changes to chosen can't reach it. MakePoison
        // fills found; on null the pot stays as it was.
        if (Poisons.MakePoison(bench, maker, [.. chosen], found) is not { } poison)
        {
            Told.Text = Texts.FormatTextID("Poison.TooTired", maker.Name).In(Inks.Cinnabar);
            return;
        }
        made = poison;
        Told.Text = Texts.FormatTextID("Poison.Made", maker.Name, poison.ID, poison.GetName());
        // Shows the same maker again, for stamina and practice may have changed, before
        // ShowIngredients mixes anew with that level.
        Poisoner.Show(maker);
        ShowIngredients();
        if (found.Count > 0)
            UI.Open(Panel.Message,
                new(Texts.GetText("Poison.Found"), string.Join('\n', found.Select(new_ => $"{new_.Ingredient.GetName()}（{new_.Effect.GetName()}）"))));
    }
}
