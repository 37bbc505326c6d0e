namespace Songfeng.Game.Item;

/// <summary>How things are made, and which ways the school knows: from research and from books.</summary>
public sealed class RecipeModel : Model<RecipeModel, RecipeGameData, RecipeUserData>
{
    /// <summary>From this grade on a dish is more than a meal.</summary>
    const int Fine = 2;

    public override void InitModel() => EventDispatcher.AddListener(Events.Tech.OnResearchFinish, CollectAll);

    protected override void Use(RecipeGameData table)
    {
        foreach (var (id, recipe) in table.RecipeInfoMap)
            recipe.ID = id;
    }

    /// <summary>A research may teach more today than when it was done.</summary>
    public override void AfterLoadUserData()
    {
        foreach (var known in UserData.CollectedRecipeMap.Values)
            known.RemoveAll(id => GetRecipeInfo(id) is null);
        foreach (string research in Research.ResearchInfos.Keys)
            if (Research.IsCompleted(research))
                CollectAll(research);
    }

    public RecipeInfo? GetRecipeInfo(string? recipeID) => recipeID is null ? null : GameData.RecipeInfoMap.GetValueOrDefault(recipeID);

    public RecipeTypeInfo GetRecipeTypeInfo(RecipeType type) => GameData.TypeInfoMap[type];

    /// <summary>What the school can make in rooms of this type. Not to be changed.</summary>
    public IReadOnlyList<string> GetCollectedRecipeList(RecipeType type) => UserData.CollectedRecipeMap.GetValueOrDefault(type) ?? [];

    public bool HasCollected(string? recipeID) => GetRecipeInfo(recipeID) is { } recipe && GetCollectedRecipeList(recipe.RecipeType).Contains(recipe.ID);

    /// <summary>False when there is no such recipe, or the school has it.</summary>
    public bool Collect(string? recipeID)
    {
        if (GetRecipeInfo(recipeID) is not { } recipe || HasCollected(recipe.ID))
            return false;
        if (!UserData.CollectedRecipeMap.TryGetValue(recipe.RecipeType, out var known))
            UserData.CollectedRecipeMap.Add(recipe.RecipeType, known = []);
        known.Add(recipe.ID);
        return true;
    }

    /// <summary>What the school makes of it, by name; of a long list only so many.</summary>
    public string GetUses(ItemInfo material, int most = int.MaxValue)
    {
        string[] products =
        [
            .. from known in UserData.CollectedRecipeMap.Values
               from id in known
               let recipe = GameData.RecipeInfoMap[id]
               where recipe.Materials.ContainsKey(material.ID) && Items.ItemInfoMap.ContainsKey(recipe.ItemInfoID)
               select Items.ItemInfoMap[recipe.ItemInfoID].GetName(),
        ];
        return products.Length <= most ? string.Join('、', products) : Texts.FormatTextID("Thing.Among", string.Join('、', products.Take(most)), products.Length);
    }

    /// <summary>The rooms in which the school could make it, by name, and the research or the book that it has to learn it from before.</summary>
    public IEnumerable<(string Room, string? LearntFrom)> GetMakers(ItemInfo thing) => (
        from recipe in GameData.RecipeInfoMap.Values
        where recipe.ItemInfoID == thing.ID
        let learntFrom = HasCollected(recipe.ID) ? null : GetTeacher(recipe.ID)
        from room in Buildings.GameData.BuildingInfoMap.Values
        where room.RecipeType == recipe.RecipeType
        select (room.GetName(), learntFrom)).Distinct();

    /// <summary>What the school would make it of, and has too little of; nothing if it can make it, or doesn't know how.</summary>
    public List<(ItemInfo? Thing, string Name, int Amount)> FindLacking(ItemInfo thing)
    {
        var ways = GameData.RecipeInfoMap.Values.Where(recipe => recipe.ItemInfoID == thing.ID && HasCollected(recipe.ID))
            .Select(static recipe => Items.FindMissing(recipe.Materials, money: 0).ToList()).ToList();
        return ways.MinBy(static missing => missing.Count) ?? [];
    }

    /// <summary>Where it could be made now of what lies in store; null if nowhere.</summary>
    public BuildingData? FindRoom(ItemInfo thing) => (
        from recipe in GameData.RecipeInfoMap.Values
        where recipe.ItemInfoID == thing.ID && HasCollected(recipe.ID) && !Items.FindMissing(recipe.Materials, money: 0).Any()
        from room in Buildings.GetAllBuildingData()
        where room.IsFinished && room.Info.RecipeType == recipe.RecipeType
        select room).FirstOrDefault();

    /// <summary>A fine dish that no kitchen knows how to make.</summary>
    public bool IsRarity(ItemInfo dish) => dish.Grade >= Fine && !GameData.RecipeInfoMap.Values.Any(recipe => recipe.ItemInfoID == dish.ID);

    string? GetTeacher(string recipeID) =>
        GameData.TechUnlockMap.FirstOrDefault(taught => taught.Value.Contains(recipeID)).Key is { } research
            ? Research.ResearchInfos.GetValueOrDefault(research)?.GetName()
            : Items.ItemInfoMap.Values.FirstOrDefault(book => book.ContainRecipe == recipeID)?.GetName();

    void CollectAll(string researchID)
    {
        foreach (string recipe in GameData.TechUnlockMap.GetValueOrDefault(researchID) ?? [])
            Collect(recipe);
    }
}
