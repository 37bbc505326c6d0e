namespace Songfeng.Game.Characters;

/// <summary>Who handles poison, and out of what: members at home and the storehouse, or on the way the party and its bags.</summary>
public sealed class PoisonBench
{
    public static readonly PoisonBench AtHome = new(isAtHome: true), OnTheWay = new(isAtHome: false);

    readonly bool isAtHome;

    PoisonBench(bool isAtHome) => this.isAtHome = isAtHome;

    /// <summary>Tells of which type something has come or gone.</summary>
    public EventKey<int> Changed => isAtHome ? Events.Inventory.OnInventoryChanged : Events.Inventory.OnBackpackChanged;

    /// <summary>Who knows most of it; null if nobody can.</summary>
    public Character? Best => FindAble().FirstOrDefault();

    /// <summary>Who can, the best first, however much others would like to.</summary>
    public IEnumerable<Character> FindAble() => AskWho(static _ => { }).GetCandidates().Where(static one => one.Refusal is null)
        .Select(static one => one.Person).OrderByDescending(static one => one.GetKnowledgeLevel(Poisons.GameData.PoisonKnowledgeID));

    public SelectCharacterArgs AskWho(Action<Character> callback) => new()
    {
        Work = DispatchType.MakePoison,
        ChrIDList = isAtHome ? null : Map.DispatchedChrIDList,
        Callback = chosen => callback(People.GetChrByID(chosen[0])!),
    };

    /// <summary>What lies there, best first: all of it, or only one type.</summary>
    public List<ItemData> Find(ItemType? only = null) => Items.GetThings(inBackpack: !isAtHome, only);

    /// <summary>What nobody has put on anything yet.</summary>
    public IEnumerable<ItemData> FindPoisons() => Find(ItemType.Medicine).Where(PoisonModel.IsPoison);

    /// <summary>What those who are here have on them.</summary>
    public IEnumerable<ItemData> FindWorn() =>
        (isAtHome ? People.Members.Where(static member => member.IsInSchool) : Map.Party)
        .SelectMany(static member => member.EquipMap.ToArray()).Select(Items.GetItemDataByID).OfType<ItemData>();

    /// <summary>Nobody mixes what is poisoned already.</summary>
    public int Count(ItemInfo ingredient) => isAtHome
        ? Items.GetInventoryItemAmount(ingredient.ID, exceptPoisonedItem: true)
        : Items.GetBackpackItemAmount(ingredient.ID, exceptPoisonedItem: true);

    internal void Use(ItemInfo ingredient)
    {
        if (isAtHome)
            Items.ConsumeInventoryItemByInfoID(ingredient.ID, 1, exceptPoisoned: true);
        else
            Items.ConsumeBackpackItemByInfoID(ingredient.ID, 1, exceptPoisoned: true, showMsg: false);
    }

    internal void Add(ItemData thing)
    {
        if (isAtHome)
            Items.AddInventoryItem(thing, 1);
        else
            Items.AddBackpackItem(thing, 1, showMsg: false);
    }
}
