namespace Songfeng.Game.Item;

/// <summary>Things and money that change hands together, and are told in one breath: 一把铁剑、三包金疮药、二十文.</summary>
public sealed class Goods
{
    /// <summary>By name: nobody tells alike things apart.</summary>
    readonly OrderedDictionary<string, (ItemInfo Kind, int Amount)> all = [];

    public bool IsEmpty => all.Count == 0;

    public void Add(ItemData item, int amount)
    {
        if (item.Info is { } kind)
            Add(item.GetName(), kind, amount);
    }

    public void Add(string itemInfoID, int amount)
    {
        if (Items.TryGetItemInfo(itemInfoID, out var kind))
            Add(kind.GetName(), kind, amount);
    }

    public void AddMoney(int amount) => Add(Items.GameData.MoneyID, amount);

    public void Add(Goods others)
    {
        foreach (var (name, (kind, amount)) in others.all)
            Add(name, kind, amount);
    }

    /// <summary>These are somebody else's now.</summary>
    public void Remove(Goods taken)
    {
        foreach (var (name, (kind, amount)) in taken.all)
            if (all.TryGetValue(name, out var known))
                if (known.Amount > amount)
                    all[name] = (kind, known.Amount - amount);
                else
                    all.Remove(name);
    }

    public override string ToString() => string.Join('、', all.Select(static thing =>
        thing.Value.Kind.CheckAttributes(ItemInfoAttributes.IsMoney)
            ? Items.GetMoneyText(thing.Value.Amount)
            : Items.WithUnit(thing.Value.Kind, thing.Value.Amount, thing.Key)));

    void Add(string name, ItemInfo kind, int amount)
    {
        if (amount > 0)
            all[name] = (kind, all.GetValueOrDefault(name).Amount + amount);
    }
}
