namespace Songfeng.Game.Stories;

/// <summary>
/// What an answer costs: whatever the scripts that it sets off take out of the purse, the storehouse and the bags, and a bed for
/// whoever joins the school. Each function declares its own <see cref="Cost"/>, so nobody has to write it down twice, and nobody
/// gives what he hasn't got. What befalls somebody by the way is lost, and no price.
/// </summary>
public sealed class Price
{
    /// <summary>Of what is taken, but can't be told beforehand. Nothing of that kind may stand behind an answer.</summary>
    public static readonly Cost Untold = static (_, in _) => { };

    readonly OrderedDictionary<string, int> stored = [], packed = [];
    readonly HashSet<Trigger> read = [];
    long money;
    int beds;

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
        var outer = TriggerModel.Enter(trigger, context);
        foreach (var action in trigger.Actions)
            Add(action, context);
        TriggerModel.Leave(outer, context);
    }

    /// <summary>All actions that fill this parameter of a call.</summary>
    public void AddActions(in Call call, int parameter)
    {
        foreach (var arg in call.Node.ArgList)
            if (arg.ParamIndex == parameter && arg.FunctionValue is { } action)
                Add(action, call.Context);
    }

    public void AddMoney(int amount) => money += amount;

    /// <summary>Out of the storehouse.</summary>
    public void AddStored(string? thing, int amount) => Add(stored, thing, amount);

    /// <summary>Out of the party's bags.</summary>
    public void AddPacked(string? thing, int amount) => Add(packed, thing, amount);

    /// <summary>For one more who lives in the school.</summary>
    public void AddBed() => beds++;

    /// <summary>What is missing, as the player reads it; null if it can be paid.</summary>
    public string? WhyNot() => money > Items.Money ? Texts.FormatTextID("Money.Needed", money)
        : FindShort(stored, static thing => Items.GetInventoryItemAmount(thing)) is { } kept ? Texts.FormatTextID("Answer.NotStored", kept)
        : FindShort(packed, static thing => Items.GetBackpackItemAmount(thing)) is { } carried ? Texts.FormatTextID("Answer.NotPacked", carried)
        : beds > 0 ? SchoolModel.WhyNoBed(beds)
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

    static void Add(OrderedDictionary<string, int> wanted, string? thing, int amount)
    {
        if (thing is not null)
            wanted[thing] = wanted.GetValueOrDefault(thing) + amount;
    }

    void Add(CustomFunction action, Context context)
    {
        var call = new Call(action, context);
        action.Function?.Costs?.Invoke(this, call);
        action.Function?.Leads?.Invoke(this, call);
    }
}
