namespace Songfeng.Game.School;

/// <summary>The rooms in which things are made from recipes: what is to be made there, and who makes it.</summary>
public sealed class ProduceModel : Model<ProduceModel, ProduceGameData, ProduceUserData>, IBuildingModel
{
    public const int MostPlanned = 999;
    const float LearntFromFailure = .5f;

    /// <summary>What can be begun in each room, whoever comes, as long as nothing has changed on which it depends.</summary>
    readonly Dictionary<int, List<PendingProduct>> possible = [];

    /// <summary>Of which of them this is known.</summary>
    readonly HashSet<int> looked = [];
    (int Minute, int Stock, int Schedule) possibleAt;

    public override void InitModel()
    {
        AddRoom(BuildingType.Kitchen, DispatchType.Cooking, BuildingProperty.CookSpeed, static _ => KitchenModel.ArePotsEmpty);
        AddRoom(BuildingType.Dispensary, DispatchType.Alchemy, BuildingProperty.AlchemySpeed);
        AddRoom(BuildingType.TailorRoom, DispatchType.Tailor, BuildingProperty.TailorSpeed);
        AddRoom(BuildingType.HandworkRoom, DispatchType.Handwork, BuildingProperty.HandworkSpeed);
        AddRoom(BuildingType.Workshop, DispatchType.Process, BuildingProperty.ProcessSpeed);
        EventDispatcher.AddListener(Events.Produce.UpdateProductList, _ => looked.Clear());
    }

    void AddRoom(BuildingType type, DispatchType work, BuildingProperty speed, Func<Character, bool>? isUrgent = null)
    {
        Buildings.AddModel(type, this);
        Schedules.AddHandler(new(work) { FindPlace = member => Buildings.FindPlace(type, member, HasWork), IsUrgent = isUrgent, Work = Make, Speed = speed });
    }

    /// <summary>What nobody can make any more is forgotten.</summary>
    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (var room in UserData.ProduceDataMap.Values)
        {
            room.ProductList.RemoveAll(product => Recipes.GetRecipeInfo(product.RecipeID) is null);
            foreach (var (chrID, piece) in room.DispatchedChrMap)
                if (Recipes.GetRecipeInfo(piece.RecipeID) is null)
                    room.DispatchedChrMap.Remove(chrID);
        }
    }

    /// <summary>Of a finished room.</summary>
    public ProduceData GetProduceData(int buildingID)
    {
        if (UserData.ProduceDataMap.TryGetValue(buildingID, out var room))
            return room;
        room = UserData.ProduceDataMap[buildingID] = new();
        foreach (var (recipe, amount) in GameData.FirstProductMap.GetValueOrDefault(Buildings.GetBuildingDataByID(buildingID)!.InfoID) ?? [])
            room.ProductList.Add(new() { RecipeID = recipe, PlannedAmount = amount, PlanType = ProducePlanType.Remain });
        return room;
    }

    public static RecipeTypeInfo GetTypeInfo(int buildingID) =>
        Recipes.GetRecipeTypeInfo(Buildings.GetBuildingDataByID(buildingID)!.Info.RecipeType!.Value);

    public int GetMaxWorkerCount(int buildingID) => (int)Research.GetValue(GetTypeInfo(buildingID).TechValueWorkerCount);

    public string GetDispatchName(int buildingID, int chrID)
    {
        var type = GetTypeInfo(buildingID);
        if (OwnSchool.GetWorkData(chrID)?.Dispatch != type.Dispatch)
            return People.GetDispatchingNameByChrID(chrID);
        return GetProduceData(buildingID).DispatchedChrMap.TryGetValue(chrID, out var piece) && ProductOf(piece.RecipeID) is { } product
            ? Texts.FormatTextID(type.DispatchWorkText, product.GetName())
            : Texts.GetText(type.DispatchFreeText);
    }

    /// <summary>What somebody has begun and not finished.</summary>
    public IEnumerable<RecipeInfo> GetPieces(int chrID) => UserData.ProduceDataMap.Values
        .Select(room => room.DispatchedChrMap.GetValueOrDefault(chrID)).OfType<ProduceWorkData>()
        .Select(static piece => Recipes.GetRecipeInfo(piece.RecipeID)!);

    /// <summary>He goes on with nothing that he has begun.</summary>
    public void Forget(int chrID)
    {
        foreach (int buildingID in UserData.ProduceDataMap.Keys)
            Forget(buildingID, chrID);
    }

    /// <summary>Nobody goes on with it: the material lies in the storehouse again, and it is still to be made.</summary>
    void Forget(int buildingID, int chrID)
    {
        var room = UserData.ProduceDataMap[buildingID];
        if (!room.DispatchedChrMap.Remove(chrID, out var piece))
            return;
        foreach (var (material, amount) in Recipes.GetRecipeInfo(piece.RecipeID)!.Materials)
            Items.CreateItemInInventory(material, amount, 0, showLog: false);
        WantAgain(room, piece.RecipeID);
        EventDispatcher.Broadcast(Events.Produce.UpdateProductList, buildingID);
    }

    /// <summary>It was begun, but nothing came of it.</summary>
    static void WantAgain(ProduceData room, string recipeID)
    {
        if (room.ProductList.Find(product => product.RecipeID == recipeID) is { PlanType: ProducePlanType.Once } order)
            order.PlannedAmount++;
    }

    /// <summary>What is on the list already is wanted so many times more, or, where a store of it is kept, so much of it from now on.</summary>
    public void AddProduct(int buildingID, string recipeID, int amount)
    {
        var list = GetProduceData(buildingID).ProductList;
        if (list.Find(product => product.RecipeID == recipeID) is not { } known)
            list.Add(new() { RecipeID = recipeID, PlannedAmount = amount });
        else
            known.PlannedAmount = Math.Min(known.PlanType == ProducePlanType.Remain ? amount : known.PlannedAmount + amount, MostPlanned);
        EventDispatcher.Broadcast(Events.Produce.UpdateProductList, buildingID);
    }

    /// <summary>Whether more of it should be made than there is and is under way.</summary>
    public bool NeedProduce(PendingProduct product)
    {
        if (product.PlanType != ProducePlanType.Remain)
            return product.PlanType == ProducePlanType.Repeat || product.PlannedAmount > 0;
        var recipe = product.Recipe;
        int missing = product.PlannedAmount - Items.GetInventoryItemAmount(recipe.ItemInfoID);
        if (missing <= 0)
            return false;
        foreach (var (buildingID, room) in UserData.ProduceDataMap)
            foreach (var (chrID, piece) in room.DispatchedChrMap)
                // Who went away may never come back to what he began.
                if (piece.RecipeID == product.RecipeID && OwnSchool.GetWorkData(chrID)?.ScheduleBuildingID == buildingID)
                    missing -= CountMade(recipe);
        return missing > 0;
    }

    /// <summary>Some of it is to be made, or is being made.</summary>
    public bool IsOrdered(string thing) => UserData.ProduceDataMap.Values.Any(room =>
        room.ProductList.Exists(product => product.Recipe.ItemInfoID == thing && NeedProduce(product))
        || room.DispatchedChrMap.Values.Any(piece => Recipes.GetRecipeInfo(piece.RecipeID)!.ItemInfoID == thing));

    /// <summary>So many of a material are wanted for what is to be made; of what is made without end, for the next time.</summary>
    public int CountPlanned(string material)
    {
        int wanted = 0;
        foreach (var room in UserData.ProduceDataMap.Values)
            foreach (var product in room.ProductList)
                if (product.Recipe.Materials.TryGetValue(material, out int each) && NeedProduce(product))
                    wanted += each * (product.PlanType == ProducePlanType.Once ? product.PlannedAmount : 1);
        return wanted;
    }

    /// <summary>What the rooms wait for.</summary>
    public IEnumerable<ItemInfo> FindMissing() => UserData.ProduceDataMap.Values.SelectMany(static room => room.ProductList).Where(NeedProduce)
        .SelectMany(static product => GetLacks(product.Recipe, buildingID: null)).Select(static material => Items.ItemInfoMap[material]);

    /// <summary>Whoever has begun it and does something else now; null if nobody has.</summary>
    public Character? GetAbsentMaker(int buildingID, string recipeID) => GetProduceData(buildingID).DispatchedChrMap
        .Where(piece => piece.Value.RecipeID == recipeID && OwnSchool.GetWorkData(piece.Key)?.ScheduleBuildingID != buildingID)
        .Select(static piece => People.GetChrByID(piece.Key)).FirstOrDefault();

    /// <summary>Everything is there to make it now. Members ask each minute, so no list is made of what isn't.</summary>
    public static bool HasAllFor(int buildingID, RecipeInfo recipe)
    {
        foreach (string thing in recipe.RelyDecorations)
            if (!Buildings.HasDecoration(buildingID, thing))
                return false;
        foreach (var (material, amount) in recipe.Materials)
            if (IsShort(material, amount))
                return false;
        return true;
    }

    /// <summary>All that is missing to make it now in this building; without one only what comes out of the storehouse counts.</summary>
    public static IEnumerable<string> GetLacks(RecipeInfo recipe, int? buildingID) =>
        recipe.RelyDecorations.Where(thing => buildingID is { } room && !Buildings.HasDecoration(room, thing))
            .Concat(recipe.Materials.Where(static needed => IsShort(needed.Key, needed.Value)).Select(static needed => needed.Key));

    /// <summary>For so many times there is enough in the storehouse. What the fields are sown with is left.</summary>
    /// <param name="used">So much of it is meant for something else.</param>
    public static int CountPossible(RecipeInfo recipe, Dictionary<string, int>? used = null)
    {
        int times = int.MaxValue;
        foreach (var (thing, amount) in recipe.Materials)
            times = Math.Min(times, (Items.GetInventoryItemAmount(thing, exceptPoisonedItem: true)
                - Farms.GetSeedReserve(thing) - (used?.GetValueOrDefault(thing) ?? 0)) / amount);
        return Math.Max(0, times);
    }

    /// <summary>What the fields are sown with is left.</summary>
    static bool IsShort(string material, int amount) =>
        Items.GetInventoryItemAmount(material, exceptPoisonedItem: true) < amount + Farms.GetSeedReserve(material);

    /// <summary>What is made again and again, in whatever room, and takes such a material away from an order, and from whoever saves it for a house.</summary>
    public IEnumerable<PendingProduct> GetRivals(Func<string, bool> isMaterial) =>
        from room in UserData.ProduceDataMap.Values
        from product in room.ProductList
        where product.PlanType != ProducePlanType.Once && product.Recipe.Materials.Keys.Any(isMaterial)
        select product;

    public static bool IsSkilled(Character member, RecipeInfo recipe) =>
        recipe.RequiredSkillLevel == 0 || member.GetKnowledgeLevel(Recipes.GetRecipeTypeInfo(recipe.RecipeType).RequiredKnowledge) >= recipe.RequiredSkillLevel;

    static bool HasWork(int buildingID, Character member) =>
        Instance.GetProduceData(buildingID).DispatchedChrMap.ContainsKey(member.ID) || Instance.FindProduct(buildingID, member) is not null;

    /// <summary>Everybody asks each minute, and only what he knows is his own.</summary>
    PendingProduct? FindProduct(int buildingID, Character member)
    {
        foreach (var product in GetPossible(buildingID))
            if (IsSkilled(member, product.Recipe))
                return product;
        return null;
    }

    /// <summary>The first before the others.</summary>
    List<PendingProduct> GetPossible(int buildingID)
    {
        var now = (Time.TotalMinutes, Items.StockState, Buildings.ScheduleState);
        if (possibleAt != now)
        {
            possibleAt = now;
            looked.Clear();
        }
        if (!possible.TryGetValue(buildingID, out var products))
            possible[buildingID] = products = [];
        if (!looked.Add(buildingID))
            return products;
        products.Clear();
        var room = GetProduceData(buildingID);
        var work = GetTypeInfo(buildingID).Dispatch;
        // Others do it now, and no pot waits for whoever isn't sent to it any more.
        foreach (int maker in room.DispatchedChrMap.Keys)
            if (Schedules.GetScheduleData(maker)?.Keeps(work) == false)
                Forget(buildingID, maker);
        foreach (var product in room.ProductList)
            if (HasAllFor(buildingID, product.Recipe) && NeedProduce(product))
                products.Add(product);
        if (work == DispatchType.Cooking && KitchenModel.IsRunningLow)
        {
            MakeDo(buildingID, products);
            PutMealsFirst(products);
        }
        return products;
    }

    /// <summary>Before anybody goes hungry, the cook makes something of what there is, whatever the list says.</summary>
    static void MakeDo(int buildingID, List<PendingProduct> products)
    {
        foreach (string id in Recipes.GetCollectedRecipeList(RecipeType.Cooking))
            if (Recipes.GetRecipeInfo(id) is { } recipe && HasAllFor(buildingID, recipe) && KitchenModel.IsFood(ProductOf(id)))
                products.Add(new() { RecipeID = id, PlanType = ProducePlanType.Repeat });
    }

    /// <summary>Tea and cakes wait until everybody can eat. Whoever can cook no meal makes them as before.</summary>
    static void PutMealsFirst(List<PendingProduct> products)
    {
        int at = 0;
        for (int left = products.Count; left > 0; left--)
            if (KitchenModel.IsFood(ProductOf(products[at].RecipeID)))
                at++;
            else
            {
                products.Add(products[at]);
                products.RemoveAt(at);
            }
    }

    float Make(Character member, float speed)
    {
        int buildingID = member.Work!.DispatchBuildingID;
        var room = GetProduceData(buildingID);
        if (!room.DispatchedChrMap.TryGetValue(member.ID, out var piece))
        {
            Begin(buildingID, room, member);
            return 0;
        }
        var recipe = Recipes.GetRecipeInfo(piece.RecipeID)!;
        piece.CurrentWorkAmount += speed;
        if (piece.CurrentWorkAmount < recipe.WorkToMake)
            return piece.CurrentWorkAmount / recipe.WorkToMake;
        room.DispatchedChrMap.Remove(member.ID);
        Finish(buildingID, recipe, member);
        return 1;
    }

    void Begin(int buildingID, ProduceData room, Character member)
    {
        if (FindProduct(buildingID, member) is not { } product)
            return;
        room.DispatchedChrMap.Add(member.ID, new() { RecipeID = product.RecipeID });
        Items.TakeMaterials(product.Recipe);
        if (product.PlanType == ProducePlanType.Once)
            product.PlannedAmount--;
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, member.ID);
        EventDispatcher.Broadcast(Events.Produce.UpdateProductList, buildingID);
    }

    /// <summary>How many come out at a time.</summary>
    public static int CountMade(RecipeInfo recipe) =>
        recipe.Amount + (int)Research.GetValue(Recipes.GetRecipeTypeInfo(recipe.RecipeType).TechValueProductCount);

    void Finish(int buildingID, RecipeInfo recipe, Character member)
    {
        if (ProductOf(recipe.ID) is not { } product)
            return;
        var type = Recipes.GetRecipeTypeInfo(recipe.RecipeType);
        int level = member.GetKnowledgeLevel(type.RequiredKnowledge);
        bool hasWorked = GameRandom.Value > type.FailRate[Math.Min(level / KnowledgeSkillData.LevelsPerStep, type.FailRate.Count - 1)];
        if (hasWorked)
        {
            int amount = CountMade(recipe);
            if (ItemModel.HasQuality(product))
                for (int i = 0; i < amount; i++)
                    Items.CreateItemInInventory(product.ID, 1,
                        GetQuality((level - recipe.RequiredSkillLevel) / KnowledgeSkillData.LevelsPerStep), showLog: false);
            else
                Items.CreateItemInInventory(product.ID, amount, 0, showLog: false);
            Kitchens.NoteCooked(product, amount);
            Tell(type.FinishText, Items.GetItemNameWithUnitByInfo(product, amount));
        }
        else
        {
            Tell(type.FailedText, product.GetName());
            if (type.FailProductID is { } rest)
                Items.CreateItemInInventory(rest, 1, 0, showLog: false);
            WantAgain(GetProduceData(buildingID), recipe.ID);
        }
        member.LearnFromWork(type.Dispatch, hasWorked ? 1 : LearntFromFailure);
        EventDispatcher.Broadcast(Events.Produce.UpdateProductList, buildingID);

        void Tell(string text, string what) => Buildings.AddRecord(buildingID, Texts.FormatTextID(text, member.Name, what));
    }

    int GetQuality(int stepsBeyond)
    {
        var weights = GameData.QualityLevelRatios[Math.Clamp(stepsBeyond, 0, GameData.QualityLevelRatios.Count - 1)];
        return Chance.GetRandomIdxByWeight(weights, weights.Sum());
    }

    static ItemInfo? ProductOf(string recipeID) => Items.ItemInfoMap.GetValueOrDefault(Recipes.GetRecipeInfo(recipeID)!.ItemInfoID);
}
