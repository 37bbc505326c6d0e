namespace Songfeng.Playtest.Drive;

/// <summary>
/// Somebody who plays without much thought: he builds what he can spare the money for, takes everybody in, gives each room
/// something to do and sends everybody to all work that there is. What comes up he agrees to, see <see cref="Days"/>.
/// </summary>
static class UsualPlayer
{
    const int Meals = 40, Kept = 5, KindsInRoom = 4, Plenty = 10;

    /// <summary>With less in store nothing to eat is saved up for anything.</summary>
    const int DaysOfFood = 10;

    /// <summary>Never spent at home, for each who eats there; while there is enough in store, less of it.</summary>
    const int Purse = 40, SmallPurse = 20;

    /// <summary>What the clerk of 三分堂 comes for on this day of each season; later he asks for more than anybody keeps back.</summary>
    static readonly int[] dues = [60, 200, 500, 700];
    const int DueDay = 25, DaysToSave = 10;

    /// <summary>In this order, the first that he can pay.</summary>
    static readonly BuildingType[] plan =
    [
        BuildingType.Farm, BuildingType.Forest, BuildingType.Mine, BuildingType.Clinic, BuildingType.Dispensary, BuildingType.ClassRoom,
        BuildingType.Workshop, BuildingType.TailorRoom, BuildingType.HandworkRoom, BuildingType.QuietRoom, BuildingType.Smithy,
        BuildingType.Stable, BuildingType.EscortAgency,
    ];

    static readonly DispatchType[] outside = [DispatchType.CutDown, DispatchType.Mine, DispatchType.CutDown, DispatchType.Gather, DispatchType.Hunt];

    public static void Morning(Manner manner)
    {
        foreach (int id in OwnSchool.GetEnrollList().ToArray())
            if (manner.Welcomes && SchoolModel.CountFreeHouses() > 0)
                OwnSchool.EnrollChr(id);
        Wisher.Morning();
        Build();
        Scholar.Think();
        Sow();
        foreach (var building in Buildings.GetAllBuildingData())
            if (building is { IsFinished: true, Info.RecipeType: { } type } && Buildings.GetModel(building.InfoID) is ProduceModel)
                Order(building, type);
        SendToWork();
        Scholar.Teach();
        Trader.Morning();
        Earner.SendOut(hires: manner.Earns);
        if (manner.Loves)
            Suitor.Morning();
    }

    /// <summary>Everybody helps in the rooms, and each has one thing to do outside.</summary>
    static void SendToWork()
    {
        var members = People.GetPlayerChrIDList();
        for (int i = 0; i < members.Count; i++)
        {
            ChooseGrounds(members[i]);
            if (Schedules.GetScheduleData(members[i]) is { } timetable)
                foreach (var work in Schedules.GameData.ScheduleTypeList)
                    timetable.Set(work, People.GetChrByID(members[i])!.CanWork(work) && (!outside.Contains(work) || FindOutside(i) == work));
        }
    }

    /// <summary>What runs short is fetched first, and nobody breaks stone that nobody needs.</summary>
    static DispatchType FindOutside(int member)
    {
        const int little = 150, much = 1500;
        if (member % 3 == 0 && (Items.GetInventoryItemAmount("wood") < little || Forests.GetAreas().Any(static woods => CountMissing(woods) > 0)))
            return DispatchType.CutDown;
        bool isOreMissing = Mines.GetAreas().Keys.Any(static mine => GetMissingShare(mine) > 0);
        if (member % 3 == 1 && isOreMissing)
            return DispatchType.Mine;
        var usual = outside[member % outside.Length];
        return usual == DispatchType.Mine && Items.GetInventoryItemAmount("stone") > much && !isOreMissing ? DispatchType.Gather : usual;
    }

    /// <summary>Everybody goes to the woods and the mine that have most of what is missing.</summary>
    static void ChooseGrounds(int member)
    {
        if (Forests.GetAreas().MaxBy(CountMissing) is { } woods && CountMissing(woods) > 0)
            Forests.SetChosenArea(member, woods);
        string mine = Mines.GetAreas().Keys.MaxBy(GetMissingShare) is { } best && GetMissingShare(best) > 0 ? best : Mines.GameData.DefaultAreaID;
        if (Mines.GetChrScheduleArea(member) != mine)
            Mines.SetChrScheduleArea(member, mine);
    }

    /// <summary>So many trees stand there that give wood for which somebody waits.</summary>
    static int CountMissing(string woods) => Forests.GetLeft(woods)
        .Where(static left => Forests.Objects[left.Key] is { WorkType: 0 } tree && tree.ProductList.Exists(static wood => Needs.IsMissing(wood.ItemInfoID)))
        .Sum(static left => left.Value);

    static float GetMissingShare(string mine)
    {
        var ores = Mines.GameData.AreaInfoMap[mine].OreMap;
        return (float)ores.Where(static ore => Needs.IsMissing(ore.Key)).Sum(static ore => ore.Value) / ores.Sum(static ore => ore.Value);
    }

    /// <summary>Where there is no room, or no wood or stone for what he wants, something that lies about is cleared away.</summary>
    static void Build()
    {
        var buildings = Buildings.GetAllBuildingData();
        if (buildings.Any(building => !building.IsFinished))
            return;
        var wanted = plan.Where(type => Buildings.GetBuildingCount(type) == 0);
        if (SchoolModel.CountFreeHouses() == 0)
            wanted = wanted.Prepend(BuildingType.House);
        // Those who wait for a bed will eat, too, and wheat takes its time.
        int waiting = SchoolModel.CanHouse ? OwnSchool.GetEnrollList().Count : 0;
        if (People.GetPlayerChrIDList().Count + waiting > FarmModel.CountFed())
            wanted = wanted.Prepend(BuildingType.Farm);
        var home = Map.GameData.HomeMapID;
        var possible = Buildings.GetBuildable()
            .Where(static info => Buildings.GetLack(info) is null && CanSpare(info.Cost))
            .Select(static info => info.ID).ToHashSet();
        if (wanted.Where(possible.Contains).ToList() is [var next, ..] && Buildings.FreeSite is { } free)
            Buildings.AddBuilding(next, home, free);
        else if (Obstacles.GetCurrent() is null && Obstacles.GetAllObstacles() is [var inTheWay, ..])
            Obstacles.SetClear(inTheWay.EntityID, true);
    }

    /// <summary>There is bread to buy, and the clerk will be paid, too.</summary>
    public static bool CanSpare(int cost) => cost == 0 || Spare >= cost;

    /// <summary>For something new he also gives half of what he has.</summary>
    public static bool CanTry(int cost) => CanSpare(cost) || cost <= (Items.Money - Due) / 2;

    public static int Spare =>
        Items.Money - Due - (KitchenModel.GetDaysOfFood() < DaysOfFood ? Purse : SmallPurse) * People.GetPlayerChrIDList().Count;

    /// <summary>What he puts by for the clerk, some days before.</summary>
    static int Due
    {
        get
        {
            var today = Time.GameDateTime;
            int season = (today.Years - 1) * dues.Length + today.Months - 1;
            return today.Days is > DueDay - DaysToSave and <= DueDay ? dues[Math.Min(season, dues.Length - 1)] : 0;
        }
    }

    /// <summary>
    /// Greens on the first field of each farm. On the others what somebody waits for, if there is enough to eat; else food, or where
    /// there is nothing of that to sow, whatever brings most in a day.
    /// </summary>
    public static void Sow()
    {
        bool isHungry = KitchenModel.GetDaysOfFood() < DaysOfFood;
        var crops = Farms.GameData.CropInfoMap.Values.Where(static crop => crop.Ripens)
            .OrderByDescending(static crop => KitchenModel.CountRationsOf(crop.ItemInfoID) > 0)
            .ThenByDescending(static crop => (float)crop.Harvest / crop.GrowTime).ToArray();
        foreach (var farm in Buildings.GetFinished(BuildingType.Farm))
            for (int i = 0; i < Farms.GetFields(farm.ID).Count; i++)
            {
                var before = Farms.GetFields(farm.ID)[i].Crop;
                if (before is { Status: not (CropState.StopGrowing or CropState.WaitSeeding) })
                    continue;
                var possible = crops.Where(crop => (i > 0 || crop.ItemInfoID == "greens") && Items.GetInventoryItemAmount(crop.SeedID) > 0);
                var next = (isHungry ? null : possible.FirstOrDefault(IsNeeded)) ?? possible.FirstOrDefault();
                if (next is not null && (next != before?.Chosen || before.Status == CropState.StopGrowing))
                    Farms.Sow(farm.ID, i, next);
            }
    }

    static bool IsNeeded(CropInfo crop) => Needs.Count(crop.ItemInfoID) > Items.GetInventoryItemAmount(crop.ItemInfoID) + CountGrowing(crop);

    static int CountGrowing(CropInfo crop) => crop.Harvest * Buildings.GetFinished(BuildingType.Farm)
        .Sum(farm => Farms.GetFields(farm.ID).Count(field => field.Crop?.Info == crop));

    /// <summary>
    /// A few of each of the first things that the school knows, and what somebody waits for. Of meals more, and all for
    /// which there is plenty.
    /// </summary>
    static void Order(BuildingData room, RecipeType type)
    {
        bool isKitchen = type == RecipeType.Cooking;
        bool isHungry = isKitchen && KitchenModel.GetDaysOfFood() < DaysOfFood;
        var known = Recipes.GetCollectedRecipeList(type);
        foreach (string recipe in isKitchen
            ? known.Where(static recipe => HasPlenty(recipe) || CountNeeded(recipe) > 0)
            : known.Take(KindsInRoom).Union(known.Where(IsAskedFor)).Union(known.Where(static recipe => CountNeeded(recipe) > 0))
                .Union(known.Where(static recipe => CountForSale(recipe) > 0 && HasPlenty(recipe))).ToArray())
            if (!Produce.GetProduceData(room.ID).ProductList.Exists(product => product.RecipeID == recipe))
                Produce.AddProduct(room.ID, recipe, Kept);
        foreach (var product in Produce.GetProduceData(room.ID).ProductList)
        {
            Furnish(room.ID, Recipes.GetRecipeInfo(product.RecipeID)!);
            int needed = CountNeeded(product.RecipeID);
            product.PlannedAmount = needed
                + (needed == 0 && !isHungry && UsesNeeded(product.RecipeID) ? 0 : (isKitchen ? Meals : Kept) + CountForSale(product.RecipeID));
            product.PlanType = ProducePlanType.Remain;
        }
    }

    /// <summary>What there is of it in store takes its place in the room.</summary>
    static void Furnish(int roomID, RecipeInfo recipe)
    {
        foreach (string furnishing in recipe.RelyDecorations.Where(furnishing => !Buildings.HasDecoration(roomID, furnishing)))
            if (Items.GetInventoryList(ItemType.Decoration).ToArray().FirstOrDefault(id => Items.GetItemDataByID(id)?.InfoID == furnishing) is > 0 and var id)
                Buildings.AddDecorationItem(roomID, id);
    }

    /// <summary>What is being saved up for something isn't used for anything else.</summary>
    static bool UsesNeeded(string recipe) => Recipes.GetRecipeInfo(recipe)!.Materials.Any(static need =>
        Needs.Count(need.Key) is > 0 and var saved && Items.GetInventoryItemAmount(need.Key) < saved + need.Value);

    static int CountForSale(string recipe) => Trader.CountForSale(Items.ItemInfoMap[Recipes.GetRecipeInfo(recipe)!.ItemInfoID]);

    static int CountNeeded(string recipe) => Needs.Count(Recipes.GetRecipeInfo(recipe)!.ItemInfoID);

    static bool IsAskedFor(string recipe) =>
        Items.ItemInfoMap.TryGetValue(Recipes.GetRecipeInfo(recipe)!.ItemInfoID, out var thing) && Notes.Count(thing, Notes.IsStory) > 0;

    static bool HasPlenty(string recipe) =>
        Recipes.GetRecipeInfo(recipe)!.Materials.All(static need => Items.GetInventoryItemAmount(need.Key, exceptPoisonedItem: true) > Plenty * need.Value);
}
