namespace Songfeng.Panels;

/// <summary>A room where things are made: what is to be made, and what becomes of it.</summary>
public class PanelProduce : PanelBuilding
{
    /// <summary>A kitchen cooks for days. Of all else one may be enough.</summary>
    const int UsualMeals = 10;

    /// <summary>So many fit below the name of what is to be made. What it needs is listed beside it.</summary>
    const int MostLetters = 10;

    BuildingQueue Queue = null!;

    protected override void Init()
    {
        base.Init();
        Queue.Init(Add, (index, card) => UI.Open(Panel.ProduceMenu, new(Building.ID, Planned[index], card)), Plan);
    }

    protected override void Fill()
    {
        Guides.TryGuide(GuideType.Produce);
        Listen(Events.Produce.UpdateProductList, _ => ShowQueue());
        Listen(Events.Character.UpdateDispatch, _ => ShowQueue());
        Listen(Events.Inventory.OnInventoryChanged, _ => ShowQueue());
        ShowQueue();
    }

    /// <summary>Cooks and doctors have words of their own for their work.</summary>
    protected override string NameOf(Node page) => (page.Name, Building.InfoID) switch
    {
        ("ProduceRoot", BuildingType.Kitchen) => "ProduceRoot.Kitchen",
        ("ProduceRoot", BuildingType.Dispensary) => "ProduceRoot.Dispensary",
        _ => base.NameOf(page),
    };

    List<PendingProduct> Planned => Produce.GetProduceData(Building.ID).ProductList;

    RecipeType Type => Building.Info.RecipeType!.Value;

    void Add() => UI.Open(Panel.SelectRecipe, new(Type, Plan));

    void Plan(RecipeInfo recipe)
    {
        string name = Items.ItemInfoMap[recipe.ItemInfoID].GetName();
        var known = Planned.Find(product => product.RecipeID == recipe.ID);
        if (known?.PlanType == ProducePlanType.Repeat)
        {
            UI.ShowFloating(Texts.FormatTextID("Produce.GoesOn", name));
            return;
        }
        int usual = recipe.RecipeType == RecipeType.Cooking ? UsualMeals : 1;
        if (known?.PlanType == ProducePlanType.Remain)
            usual = known.PlannedAmount;
        else if (ProduceModel.CountPossible(recipe) is > 0 and var enough)
            usual = Math.Min(usual, enough);
        UI.Open(Panel.EditAmount, new(usual, 1, ProduceModel.MostPlanned, 1, AskAmount(recipe),
            amount => Order(recipe, amount), TellMade(recipe, known?.PlanType),
            Texts.FormatTextID("Produce.Dropped", name)));
    }

    void Order(RecipeInfo recipe, int amount)
    {
        Produce.AddProduct(Building.ID, recipe.ID, amount);
        Queue.Reveal(Planned.FindIndex(product => product.RecipeID == recipe.ID));
    }

    internal static string AskAmount(RecipeInfo recipe) => Texts.FormatTextID("Produce.Amount", Items.ItemInfoMap[recipe.ItemInfoID].GetName());

    /// <summary>What so many times bring, where that isn't as many things, and whether there is enough for them; or that a store of it is kept.</summary>
    internal static Func<int, string?> TellMade(RecipeInfo recipe, ProducePlanType? plan)
    {
        int each = ProduceModel.CountMade(recipe), enough = ProduceModel.CountPossible(recipe);
        string unit = Items.GetUnitName(Items.ItemInfoMap[recipe.ItemInfoID]);
        string text = recipe.RecipeType == RecipeType.Cooking ? "Produce.Pots" : "Produce.Times";
        return plan == ProducePlanType.Remain ? static _ => Texts.GetText($"Produce.About{(int)ProducePlanType.Remain}") : Tell;

        string? Tell(int times)
        {
            string[] told =
            [
                each == 1 ? "" : Texts.FormatTextID(text, Texts.GetChineseAmount(times), Texts.GetChineseAmount(times * each), unit),
                times <= enough ? "" : enough == 0 ? Texts.GetText("Produce.NothingThere") : Texts.FormatTextID(text + "There", Texts.GetChineseAmount(enough)),
            ];
            return string.Join('，', told.Where(static part => part.Length > 0)) is { Length: > 0 } all ? all : null;
        }
    }

    protected virtual void ShowQueue()
    {
        var planned = Planned;
        string? refusal = PanelSelectRecipe.WhyEmpty(Type);
        Container["AddBtn"].Allow(refusal);
        Container["NoRecipe"].Active = refusal is not null;
        Queue.Show(Building.ID, [.. planned.Select(Card)]);
        Queue.Suggest(Building.ID, Recipes.GetCollectedRecipeList(Type).Select(Recipes.GetRecipeInfo).OfType<RecipeInfo>()
            .Where(recipe => !planned.Exists(product => product.RecipeID == recipe.ID)));
    }

    QueueCard Card(PendingProduct product)
    {
        var made = Items.ItemInfoMap[product.Recipe.ItemInfoID];
        var (state, warns) = StateOf(product);
        return new(product.Recipe, made.Icon, made.GetName(), TellPlan(product), TellAmount(product), state, warns);
    }

    internal static string TellPlan(PendingProduct product) => Texts.GetText($"Produce.Plan{(int)product.PlanType}");

    /// <summary>Of what goes on for ever, or is done, there is nothing to count.</summary>
    internal static string TellAmount(PendingProduct product) =>
        product.PlanType == ProducePlanType.Repeat || product.PlannedAmount == 0 ? "" : $"×{product.PlannedAmount}";

    /// <summary>Who is at it, or else why nobody is.</summary>
    (string Text, bool Warns) StateOf(PendingProduct product)
    {
        var makers = Produce.GetProduceData(Building.ID).DispatchedChrMap.Where(piece => piece.Value.RecipeID == product.RecipeID).Select(piece => piece.Key)
            .Where(id => OwnSchool.GetWorkData(id)?.ScheduleBuildingID == Building.ID).ToList();
        if (makers.Count > 0)
            return (Text(makers.Count == 1 ? "Produce.Making" : "Produce.Crowd", People.GetChrByID(makers[0])?.GetGroupOrName(), makers.Count), false);
        if (!Produce.NeedProduce(product))
            return product.PlanType != ProducePlanType.Once
                    ? CountMissing(product) is > 0 and var missing ? (Text("Produce.WantedMore", missing), true) : (Text("Produce.Enough"), false)
                : Produce.GetAbsentMaker(Building.ID, product.RecipeID) is { } maker ? (Text("Produce.LeftOff", maker.GetGroupOrName()), true)
                : (Text("Produce.Done"), false);
        if (TellLacks(product.Recipe, Building.ID) is { } lacks)
            return (lacks, true);
        if (Building.Info.Work is { } work && !Schedules.IsOnAnyTimetable(work))
            return (Text("Produce.Nobody"), true);
        return IsTooHard(product.Recipe) ? (Text("Produce.TooHard"), true) : (Text("Produce.Waits"), false);

        static string Text(string key, params ReadOnlySpan<object?> args) => Texts.FormatTextID(key, args);
    }

    /// <summary>Nobody who could be sent knows enough.</summary>
    internal static bool IsTooHard(RecipeInfo recipe) =>
        !People.Members.Any(member => !member.IsLeader && ProduceModel.IsSkilled(member, recipe));

    /// <summary>The store is full, but the hall waits for so many more of them.</summary>
    static int CountMissing(PendingProduct product) =>
        Research.CountWanted(product.Recipe.ItemInfoID) - Items.GetInventoryItemAmount(product.Recipe.ItemInfoID, exceptPoisonedItem: true);

    /// <summary>All that has to be got before it can be made; null if everything is there.</summary>
    internal static string? TellLacks(RecipeInfo recipe, int? buildingID = null)
    {
        // There would be enough of some, but the fields want their share.
        var things = ProduceModel.GetLacks(recipe, buildingID).ToLookup(thing =>
            recipe.Materials.TryGetValue(thing, out int need) && Items.GetInventoryItemAmount(thing, exceptPoisonedItem: true) >= need);
        return things.Count == 0 ? null : things.Contains(false) ? Tell("Produce.Lacks", things[false]) : Tell("Produce.Seeds", things[true]);

        static string Tell(string key, IEnumerable<string> things)
        {
            string[] names = [.. things.Select(static thing => Items.ItemInfoMap[thing].GetName())];
            string all = string.Join('、', names);
            return Texts.FormatTextID(key, all.Length <= MostLetters ? all : Texts.FormatTextID("Produce.AndOthers", names[0], names.Length));
        }
    }
}
