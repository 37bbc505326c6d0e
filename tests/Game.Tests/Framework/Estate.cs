using System.Text.RegularExpressions;

namespace Songfeng.Game.Tests.Framework;

/// <summary>All that the school owns, wherever it is: stored, packed, worn, carried, away with somebody, or in the work that he has begun.</summary>
static class Estate
{
    /// <summary>The answer is what the log has told of it. Whatever the school has more or less afterwards must stand there, to the piece.</summary>
    public static string Account(Action deed)
    {
        var before = Count();
        int told = Records.Lines.Count;
        string last = Records.Lines[^1].Text;
        deed();
        var after = Count();
        ReadOn();
        string news = string.Join('\n', Records.Lines.Skip(told).Select(static line => line.Text).Prepend(Records.Lines[told - 1].Text.Replace(last, "")));
        Assert.All(before.Keys.Union(after.Keys), thing =>
        {
            int changed = Math.Abs(after.GetValueOrDefault(thing) - before.GetValueOrDefault(thing));
            // One may be told of here, and the others there.
            Assert.True(changed <= Enumerable.Range(1, changed).Sum(part => part * Regex.Count(news, Regex.Escape(Name(thing, part)))),
                $"{Name(thing, changed)} isn't told: {news}");
        });
        return news;
    }

    /// <summary>What matters less than the story of it is told when that has been read, in the course of the morning.</summary>
    public static void ReadOn()
    {
        const int tenInTheMorning = 10 * 3600;
        TestGame.SetTime(tenInTheMorning);
        EventDispatcher.Broadcast(Events.Time.UpdateQuarter);
    }

    static string Name(string thing, int amount)
    {
        var goods = new Goods();
        goods.Add(thing, amount);
        return goods.ToString();
    }

    public static SortedDictionary<string, int> Count()
    {
        var sum = new SortedDictionary<string, int>(StringComparer.Ordinal) { [Items.GameData.MoneyID] = Items.Money };
        AddAll(Items.GetThings(inBackpack: false).Concat(Items.GetThings(inBackpack: true)));
        foreach (var member in People.Members)
        {
            AddIDs(member.EquipMap.ToArray().Concat(member.Backpack));
            foreach (var (material, amount) in Produce.GetPieces(member.ID).SelectMany(static piece => piece.Materials))
                Add(material, amount);
            if (Forests.GetWorkData(member.ID) is { } woods)
                AddIDs(woods.FoodList);
            if (Stables.GetWorkData(member.ID) is { } ride)
            {
                AddIDs(ride.FoodList.Concat(ride.Backpack));
                Add(Items.GameData.MoneyID, ride.Wallet);
            }
        }
        return sum;

        void AddIDs(IEnumerable<int> ids) => AddAll(ids.Select(Items.GetItemDataByID).OfType<ItemData>());

        void AddAll(IEnumerable<ItemData> things)
        {
            foreach (var thing in things)
                Add(thing.InfoID, thing.Amount);
        }

        void Add(string thing, int amount)
        {
            if (amount > 0 || sum.ContainsKey(thing))
                sum[thing] = sum.GetValueOrDefault(thing) + amount;
        }
    }
}
