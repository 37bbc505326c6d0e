namespace Songfeng.Game.Society;

/// <summary>What needs the player's attention.</summary>
public enum TipType
{
    FoodUseUp,
    FoodLack,
    KitchenUnDispatch,
    Recruit,
    NeedMedicine,
    FarmRipe,
    FarmLackSeed,
    ChrInjury,
    ChrLowhunger,
    ChrLowStamina,
    ChrLowLoyalty,
    UnAssignHouse,
    LackTool,
    ChrIdle,
    MaxZhenqi,
    UnusedPotential,
    ConstructionUnDispatch,
    FarmUnDispatch,
    FarmStopGrowing,
    WineWorkshopUnDispatch,
    ResearchUnDispatch,
    ForestUnDispatch,
    FarmBare,
    NoResearch,
    MuchStone,
}

/// <summary>A notice, and whom it is about.</summary>
public sealed class TipData(TipType type)
{
    public TipType Type => type;

    /// <summary>2 can't wait, 0 is only worth knowing.</summary>
    public int Urgency => type <= TipType.ChrInjury ? 2 : type <= TipType.LackTool ? 1 : 0;

    /// <summary>How many: people, or what is left.</summary>
    public int Amount { get; internal set; }

    public List<int> ChrIDList { get; } = [];

    public string GetText() => LocalizationManager.Instance.FormatTextID($"Tip.{type}", Amount);
}

/// <summary>Short notices on the main screen. Once a second of running time it looks who wants what.</summary>
public sealed partial class TipsModel : ModelBase<TipsModel>
{
    /// <summary>So many days are left to harvest, to hunt or to buy before anybody is hungry.</summary>
    const int FewDaysOfFood = 5;

    const int MoreThanAScratch = 1;

    /// <summary>With so much of it a beginner's skill grows by a rank or two at once.</summary>
    const int MuchPotential = 300;

    /// <summary>With so much of it the leader can take a dozen levels at once.</summary>
    const int EnoughPotential = 50;

    /// <summary>More stone than any two buildings take.</summary>
    const int EnoughStone = 400;

    /// <summary>Those that are about things.</summary>
    static readonly (TipType Type, Func<int> Count)[] things =
    [
        (TipType.KitchenUnDispatch, static () => KitchenModel.IsDeserted ? 1 : 0),
        (TipType.Recruit, static () => SchoolModel.CanHouse ? SchoolModel.Instance.GetEnrollList().Count : 0),
        (TipType.ConstructionUnDispatch, static () => BuildingModel.Instance.GetIdleSiteCount()),
        (TipType.FarmUnDispatch, static () => FarmModel.Instance.CountNeglected()),
        (TipType.FarmRipe, static () => FarmModel.Instance.CountUnreaped()),
        (TipType.FarmLackSeed, static () => FarmModel.Instance.CountWithoutSeed()),
        (TipType.FarmStopGrowing, static () => FarmModel.Instance.CountFrozen()),
        (TipType.WineWorkshopUnDispatch, static () => WineWorkshopModel.Instance.CountNeglected()),
        (TipType.ResearchUnDispatch, static () => TechnologyModel.Instance.CountNeglected()),
        (TipType.ForestUnDispatch, static () => ForestModel.IsDeserted ? 1 : 0),
        (TipType.FarmBare, static () => FarmModel.Instance.CountBare()),
        (TipType.NoResearch, static () => TechnologyModel.Instance.IsIdle ? 1 : 0),
        (TipType.MuchStone, static () => ItemModel.Instance.GetResourceCount(ResourceType.Stone) > EnoughStone ? 1 : 0),
        (TipType.NeedMedicine, static () => ClinicModel.Instance.CountWithoutMedicine()),
    ];

    readonly TipData[] all = [.. Enum.GetValues<TipType>().Select(type => new TipData(type))];
    float sinceLast;

    /// <summary>The most urgent first.</summary>
    public IEnumerable<TipData> Live => all.Where(tip => tip.Amount > 0);

    /// <summary>Who has left is no longer spoken of, even while time stands, nor who has had his answer.</summary>
    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Character.RemovePlayerChr, _ => Evaluate());
        EventDispatcher.AddListener(Events.MainHall.UpdateEnrollList, Evaluate);
    }

    public override void UnloadUserData()
    {
        foreach (var tip in all)
        {
            tip.Amount = 0;
            tip.ChrIDList.Clear();
        }
    }

    protected override void OnUpdate()
    {
        if (!TimeModel.Instance.Running || (sinceLast += TimeModel.Instance.DeltaTime) < 1)
            return;
        sinceLast = 0;
        Evaluate();
    }

    void Evaluate()
    {
        if (CharacterModel.Instance.GetLeader()?.Potential >= EnoughPotential)
            GuideModel.Instance.GuideLater(GuideType.Potential);
        bool changed = false;
        int food = KitchenModel.GetDaysOfFood();
        changed |= Set(TipType.FoodUseUp, food == 0 ? 1 : 0) | Set(TipType.FoodLack, food <= FewDaysOfFood ? food : 0);
        foreach (var (type, count) in things)
            changed |= Set(type, count());
        for (var type = TipType.ChrInjury; type <= TipType.UnusedPotential; type++)
        {
            var tip = all[(int)type];
            int found = 0;
            foreach (int id in CharacterModel.Instance.GetPlayerChrIDList())
            {
                if (CharacterModel.Instance.GetChrByID(id) is not { Work: { } work } member || !Concerns(type, member, work))
                    continue;
                if (found < tip.ChrIDList.Count)
                {
                    changed |= tip.ChrIDList[found] != id;
                    tip.ChrIDList[found] = id;
                }
                else
                    tip.ChrIDList.Add(id);
                found++;
            }
            tip.ChrIDList.RemoveRange(found, tip.ChrIDList.Count - found);
            changed |= Set(type, found);
        }
        if (changed)
            EventDispatcher.Broadcast(Events.Tips.UpdateTips);
    }

    bool Set(TipType type, int amount)
    {
        var tip = all[(int)type];
        bool changed = tip.Amount != amount;
        tip.Amount = amount;
        return changed;
    }

    static bool Concerns(TipType type, Character member, WorkData work)
    {
        var people = CharacterModel.Instance;
        return type switch
        {
            TipType.ChrInjury => member.NeedTreat(MoreThanAScratch),
            TipType.ChrLowhunger => member.IsHungry,
            TipType.ChrLowStamina => member.GetCurrentValue(CharacterPropertyType.Stamina) < people.GetConstantValue(PlayerConstantProperty.StaminaUseUpThreshold),
            TipType.ChrLowLoyalty => member.GetCurrentValue(CharacterPropertyType.Mood) <= people.GetConstantValue(PlayerConstantProperty.MoodLowThreshold),
            TipType.UnAssignHouse => HouseModel.Instance.GetHouseByChrID(member.ID) is null,
            TipType.LackTool => people.GetDispatchInfo(work.Dispatch).RequiredTool is { Length: > 0 } tool
                && member.GetEquipItem(EquipmentPosition.Tool)?.InfoID != tool && ItemModel.Instance.GetInventoryItemAmount(tool) == 0,
            TipType.ChrIdle => work is { Schedule: DispatchType.None, Dispatch: DispatchType.None, OffWork: false },
            TipType.MaxZhenqi => ChannelModel.Instance.GetChannelRootData(member.ID)?.Zhenqi >= people.GameData.MaxZhenqi,
            TipType.UnusedPotential => member.Potential >= MuchPotential,
            _ => false,
        };
    }
}
