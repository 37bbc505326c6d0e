namespace Songfeng.Game.Stories;

/// <summary>
/// What an answer costs: whatever the scripts that it sets off take out of the purse, the storehouse and the bags, and a bed for
/// whoever joins the school. Nobody has to write it down twice, and nobody gives what he hasn't got. What befalls somebody by the
/// way is lost, and no price.
/// </summary>
public sealed class Price
{
    delegate void Rule(Price price, in Call call);

    static readonly Dictionary<string, Rule> rules = new()
    {
        ["ConditionalControl"] = static (price, in c) => price.AddAll(c, c.All(0) ? 1 : 2),
        ["ExecuteTrigger"] = static (price, in c) => price.Add(Triggers.GetTrigger(c.Text(0)), c.Context),
        ["ConsumeMoney"] = static (price, in c) => price.money += c.Int(0),
        ["RemoveInventoryItem"] = static (price, in c) => Take(price.stored, c),
        ["RemoveBackpackItem"] = static (price, in c) => Take(price.packed, c),
        ["EnrollEntity"] = static (price, in _) => price.beds++,
    };

    readonly OrderedDictionary<string, int> stored = [], packed = [];
    readonly HashSet<Trigger> read = [];
    long money;
    int beds;

    /// <summary>The scripts that read prices; whatever takes something inside of others can't be told beforehand.</summary>
    public static bool Reads(string? function) => function is not null && rules.ContainsKey(function);

    /// <summary>Everything that this event would set off now.</summary>
    public Price After(CustomFunctionType eventType, Context context)
    {
        foreach (var trigger in Triggers.FindAnswering(eventType, context))
            Add(trigger, context);
        return this;
    }

    /// <summary>Once: some set themselves off again.</summary>
    public void Add(Trigger? trigger, Context context)
    {
        if (trigger is null || !read.Add(trigger) || !Triggers.CheckCondition(trigger, showFailedMsg: false, context))
            return;
        foreach (var action in trigger.Actions)
            Add(action, context);
    }

    /// <summary>What is missing, as the player reads it; null if it can be paid.</summary>
    public string? WhyNot() => money > Items.Money ? Texts.FormatTextID("Money.Needed", money)
        : FindShort(stored, static thing => Items.GetInventoryItemAmount(thing)) is { } kept ? Texts.FormatTextID("Answer.NotStored", kept)
        : FindShort(packed, static thing => Items.GetBackpackItemAmount(thing)) is { } carried ? Texts.FormatTextID("Answer.NotPacked", carried)
        : beds > SchoolModel.CountFreeHouses() ? Texts.GetText("Join.NoHouse")
        : null;

    /// <param name="refusal">Why the answer can't be given whatever there is.</param>
    internal AnswerTerms GetTerms(string? refusal) => new(Tell(), refusal ?? WhyNot());

    /// <summary>Money and things, as they stand on a bill.</summary>
    string Tell() => string.Join('、', stored.Concat(packed).Where(static thing => thing.Value > 0 && Items.TryGetItemInfo(thing.Key, out _))
        .Select(static thing => Items.GetItemNameWithUnitByInfo(Items.ItemInfoMap[thing.Key], thing.Value))
        .Prepend(money > 0 ? Items.GetMoneyText((int)Math.Min(money, int.MaxValue)) : "").Where(static part => part != ""));

    static string? FindShort(OrderedDictionary<string, int> wanted, Func<string, int> count)
    {
        foreach (var (thing, amount) in wanted)
            if (amount > count(thing))
                return Items.ItemInfoMap.GetValueOrDefault(thing)?.GetName();
        return null;
    }

    static void Take(OrderedDictionary<string, int> from, in Call call)
    {
        string thing = call.Text(1) ?? "";
        from[thing] = from.GetValueOrDefault(thing) + call.Int(0);
    }

    void AddAll(in Call call, int parameter)
    {
        foreach (var arg in call.Node.ArgList)
            if (arg.ParamIndex == parameter && arg.FunctionValue is { } action)
                Add(action, call.Context);
    }

    void Add(CustomFunction action, Context context)
    {
        if (rules.TryGetValue(action.FuncType ?? "", out var rule))
            rule(this, new(action, context));
    }
}
