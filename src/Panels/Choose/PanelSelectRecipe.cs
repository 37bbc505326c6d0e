namespace Songfeng.Panels;

/// <param name="IsAtOnce">It is begun now, so all that it needs has to be there.</param>
public sealed record SelectRecipeArgs(RecipeType Type, Action<RecipeInfo> Callback, bool IsAtOnce = false);

/// <summary>The book of what the school can make in rooms of one type: left the recipes, right what the chosen one needs.</summary>
public sealed class PanelSelectRecipe : PanelBase<SelectRecipeArgs>
{
    const int Plenty = 1000, MostUses = 5;
    const float Folded = 90, LeastDays = .1f, Pale = .4f;

    readonly HashSet<ItemKind> folded = [];
    ItemList TypeList = null!, MaterialList = null!, Decorations = null!;
    Label InfoTitle = null!, RequiredLevelText = null!, DescText = null!, PropertyList = null!, FermentationText = null!;
    Node ContentRoot = null!, DecorationRoot = null!;
    ILookup<ItemKind, RecipeInfo> known = null!;
    List<ItemKind> kinds = null!;
    RecipeInfo? chosen, ownChoice;
    Action<RecipeInfo> callback = null!;
    bool isAtOnce;

    /// <summary>Why there is no use in opening it; null if the school knows how to make any of these.</summary>
    public static string? WhyEmpty(RecipeType type) => Recipes.GetCollectedRecipeList(type).Count == 0 ? "Recipe.None" : null;

    protected override void Init()
    {
        foreach (var list in (ReadOnlySpan<ItemList>)[TypeList, MaterialList, Decorations])
            list.Init();
        Container["ConfirmBtn"].SetButtonOnClick(OnConfirm);
        Container["ConfirmBtn"].WaitForChoice(() => ownChoice == chosen);
    }

    /// <summary>The type of the recipes, and who hears which one it is.</summary>
    protected override void Show(SelectRecipeArgs choice)
    {
        (var type, callback, isAtOnce) = choice;
        known = Recipes.GetCollectedRecipeList(type).Select(Recipes.GetRecipeInfo).OfType<RecipeInfo>()
            .ToLookup(static recipe => Items.ItemInfoMap[recipe.ItemInfoID].SubType);
        kinds = Recipes.GetRecipeTypeInfo(type).SubItemTypeList.FindAll(known.Contains);
        folded.Clear();
        ownChoice = null;
        // The first that could be made at once, so that the page beside them isn't empty.
        var all = kinds.SelectMany(kind => known[kind]).ToList();
        Choose(all.Find(static recipe => PanelProduce.TellLacks(recipe) is null) ?? all.FirstOrDefault());
        // At the anvil nothing can be chosen ahead.
        if (!isAtOnce)
            Guides.TryGuide(GuideType.Collect);
    }

    public override void OnConfirm()
    {
        if (chosen is null)
            return;
        Close();
        callback(chosen);
    }

    /// <summary>By kinds of things, as far as the school can make any.</summary>
    void ShowSections()
    {
        TypeList.Show(kinds, (section, kind) =>
        {
            bool isOpen = !folded.Contains(kind);
            section["TypeName"].Text = Items.GetSubItemTypeInfo(kind)?.GetName() ?? "";
            section["Many"].Text = Texts.FormatTextID("Recipe.Many", known[kind].Count());
            section["Arrow"].Rect.Rotation = isOpen ? 0 : Folded;
            section["TypeToggle"].SetButtonOnClick(() => Fold(kind));
            var recipes = section["Recipes"].ItemList;
            recipes.Init();
            recipes.Show(isOpen ? known[kind] : [], ShowRow);
        });
    }

    void Fold(ItemKind kind)
    {
        if (!folded.Remove(kind))
            folded.Add(kind);
        ShowSections();
    }

    void ShowRow(Part row, RecipeInfo recipe)
    {
        row.ShowRecipe(recipe, PanelProduce.TellLacks(recipe));
        row.Toggle.SetQuietly(recipe == chosen);
        row.SetToggleOnValueChanged(_ => Choose(ownChoice = recipe));
    }

    void Choose(RecipeInfo? recipe)
    {
        chosen = recipe;
        ContentRoot.Active = recipe is not null;
        ShowSections();
        if (recipe is null)
            return;
        var product = Items.ItemInfoMap[recipe.ItemInfoID];
        Container["ConfirmBtn"].AllowSaying(isAtOnce && !Items.CheckRecipeMaterial(recipe) ? Texts.FormatTextID("Smithy.NoMaterial", product.GetName()) : null);
        Container["ConfirmBtn"].Caption = Texts.GetText(isAtOnce || PanelProduce.TellLacks(recipe) is null ? "Recipe.This" : "Recipe.Later");
        Container["Dish"].Sprite = product.Icon;
        InfoTitle.Text = product.GetName();
        DescText.Text = product.GetDesc();
        PropertyList.Text = WhatFor(product, ProduceModel.CountMade(recipe));
        RequiredLevelText.Text = $"{recipe.GetSkillText()}　{Texts.GetText("Thing.Price")} {ItemDetail.Price(product, null)}".TrimStart();
        MaterialList.Show(recipe.Materials, (cell, need) =>
        {
            int there = Items.GetInventoryItemAmount(need.Key, exceptPoisonedItem: true);
            var material = Items.ItemInfoMap[need.Key];
            cell["Icon"].Sprite = material.Icon;
            cell["Icon"].CanvasGroup.Alpha = there < need.Value ? Pale : 1;
            cell["Slot"].ToolTip.Init(Panel.ItemTooltip, new(material));
            cell["Name"].Text = material.GetName();
            cell["Text"].Text = there >= Plenty ? $"*/{need.Value}"
                : there < need.Value ? $"{there.ToString().In(Inks.Cinnabar)}/{need.Value}"
                : $"{there}/{need.Value}";
        });
        DecorationRoot.Active = recipe.RelyDecorations.Count > 0;
        Decorations.Show(recipe.RelyDecorations, (chip, id) => chip["Text"].Text = Items.ItemInfoMap[id].GetName());
        FermentationText.Node.Active = recipe.FermentationTime > 0;
        FermentationText.Text = Texts.FormatTextID("Cellar.Days",
            MathF.Max(LeastDays, (float)recipe.FermentationTime / TimeModel.MinutesPerDay / Research.GetValue(IDs.CellarSpeed)).ToString("0.#"));
    }

    /// <summary>How many come of it at once, and what they do for whoever has them, or else what can be made of them.</summary>
    static string WhatFor(ItemInfo product, int amount)
    {
        string many = amount > 1 ? Texts.FormatTextID("Recipe.AtOnce", Items.GetItemNameWithUnitByInfo(product, amount)) : "";
        string[] good = product.GetExtraDetail(out _) is { Length: > 0 } does ? [does.Replace('\n', '　')]
            : [Say("Thing.Makes", Recipes.GetUses(product, MostUses)), Say("Thing.Opens", Research.GetUses(product))];
        return string.Join("   ", good.Prepend(many).Where(static part => part.Length > 0));

        string Say(string what, string names) => names.Length > 0 ? $"{Texts.GetText(what)}：{names}" : "";
    }
}
