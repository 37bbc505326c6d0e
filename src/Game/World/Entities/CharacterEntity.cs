using System.Text.Json;

namespace Songfeng.Game.World;

/// <summary>A person or an animal that stands on the land: who it is, what it carries, how it falls and wakes.</summary>
public sealed partial class CharacterEntity : MapEntityData
{
    const int FewestCoins = 200, MostCoins = 250, CoinsPerRank = 50;

    /// <summary>What stands before the name of somebody who is at something.</summary>
    static readonly string[] statusTexts = ["", "Doing.Sleeping", "Doing.Practising", "Doing.Sitting", "Doing.Gambling", "Doing.Working",
        "Doing.Repenting", "Doing.Performing"];

    Character? character;

    /// <summary>The coins that he counted last.</summary>
    ItemData? purse;

    /// <summary>Attacks the party on sight.</summary>
    public bool ActiveAttack;

    /// <summary>Those of one number help each other; 0 is alone.</summary>
    public int Team;

    public override MapEntityType Type => MapEntityType.Character;

    /// <summary>Asked for by everything that happens to him, so it is looked up once for each who takes the place.</summary>
    public Character? Character => character is { IsGone: false } known && known.ID == TargetID ? known : character = People.GetChrByID(TargetID);

    /// <summary>How he lives; null for whoever has no will of his own.</summary>
    public Mind? Mind { get; internal set; }

    /// <summary>He sees and hears nobody, be he at home or on the land.</summary>
    public bool IsAsleep => Character?.IsSleeping == true || Mind?.Status == AIStatus.Sleeping && !FightsFire;

    /// <summary>Where it burns nobody of the land goes on with what he was at.</summary>
    public bool FightsFire => PlaceAround == PlaceState.Ablaze;

    /// <summary>What a fire has made of the place where he stands, as far as he minds: who comes along with the party doesn't.</summary>
    public PlaceState PlaceAround => Character is { IsHuman: true } && !IsOneOfUs
        ? Map.StateOf(LocationID, RegionID) : PlaceState.Whole;

    public override string GetName() => Character?.Name ?? People.GetChrInfoByID(Info?.TargetID)?.GetName() ?? "";

    public override string GetFullName() => Character is not { } character ? GetName() : GetStatus() + character.GetFullName();

    /// <summary>By his name, what others call him or what he does for a living.</summary>
    public bool IsCalled(string word) => Character?.GetFullName().Contains(word) == true;

    protected override string Describe() =>
        Character?.Info?.GetDesc() is { Length: > 0 } told ? told : Character?.GetLooks() ?? "";

    public override T? GetTarget<T>() where T : class => Character as T;

    public override List<int>? GetBackpackList() => Character?.Backpack;

    /// <summary>Members of the school, and those of the land who live by a will of their own.</summary>
    public bool HaveAI => Character is { IsHuman: true } character && (character.IsJoinedSchool || Info?.HaveProperty(EntityProperty.HaveAI) == true);

    /// <summary>He has an inn, a forge, a boat, and stays with it.</summary>
    public bool KeepsPlace => !Dynamic && Character is { IsHuman: true } && Info?.HaveProperty(EntityProperty.NoActiveAttack) == true;

    /// <summary>He belongs to the school or goes with the party, and no longer keeps the hours of his trade.</summary>
    public bool IsOneOfUs => Character is { IsJoinedSchool: true } || Entities.IsFollower(ID);

    public override void Init(bool firstTime)
    {
        if (Character is not { } character)
            return;
        base.Init(firstTime);
        if (!firstTime)
        {
            character.Backpack.RemoveAll(static id => Items.GetItemDataByID(id)?.Info is null);
            // Older games have hidden some of ours when their old hours were over.
            if (State == EntityState.Hide && IsOneOfUs)
                Info?.UpdateAppearStatus(this);
        }
        else if (!character.IsJoinedSchool)
        {
            Provide(character);
            if (!LivesOnRoad
                && Alliances.GetAllianceInfo(character.Alliance) is { } alliance
                && (alliance.IsFamily || alliance.IsClan || alliance.ID == Alliances.GameData.IdleManAllianceID))
                AddMoney(GameRandom.Range(FewestCoins, MostCoins) + character.Gen * CoinsPerRank);
        }
        beat = GameRandom.Range(0, Beat);
    }

    /// <summary>Members are well again; of others somebody new takes the place.</summary>
    public override void Reset(bool isDead)
    {
        base.Reset(isDead);
        if (Character is { IsJoinedSchool: true })
        {
            Recover();
            return;
        }
        Entities.Unlink(this);
        People.RemoveChr(TargetID, isDead);
        if (People.GenerateCharacter(Info?.TargetID ?? "") is not { } successor)
        {
            Entities.AddToDestructionList(ID, isDead);
            return;
        }
        TargetID = successor.ID;
        Entities.Link(this);
        base.ReturnHome();
        Provide(successor);
        var before = State;
        Info?.UpdateAppearStatus(this);
        if (State != EntityState.Normal || !IsBesideParty)
            return;
        EventDispatcher.Broadcast(Events.Map.ShowEntity, ID, true);
        if (before != EntityState.Normal)
            MeetPlayer();
    }

    bool LivesOnRoad => Info?.HaveProperty(EntityProperty.MovesOn) == true;

    /// <summary>What he has with him. On the roads nobody is rich, else it would be a trade to wait for them there.</summary>
    void Provide(Character character)
    {
        RandomBackpack();
        if (LivesOnRoad)
            foreach (var worn in character.WornItems)
                worn.Batter();
    }

    public override void Recover()
    {
        base.Recover();
        Character?.Recover(clearInjuryAndPoison: true, refreshEquipment: true);
        State = EntityState.Normal;
        Refresh();
    }

    public override void Release(bool isDead) => People.RemoveChr(TargetID, isDead);

    /// <summary>Comes to, and goes his way if he has one. A story that wakes him tells it itself.</summary>
    public void Awake(bool byTrigger)
    {
        State = EntityState.Normal;
        RemoveTemporaryValue(EntityTempValue.WakeUpTime);
        if (!byTrigger && IsBesideParty)
            Tell(Words(Info?.GetAwakeDesc(), "Wake.Human", "Wake.Animal", "Wake.Machine"));
        Refresh();
        if (!byTrigger)
        {
            if (IsBesideParty && !MovesOn)
                MeetPlayer();
            FireEvent(EntityEvent.Awake, People.LeaderChrID);
        }
        if (MovesOn && !GoToPractise())
            Leave();
    }

    /// <param name="enough">Nobody counts on from here: people ask themselves all day long whether they can pay something.</param>
    public int GetMoney(int enough = int.MaxValue)
    {
        var bag = GetBackpackList() ?? [];
        if (purse?.Amount >= enough && bag.Contains(purse.ID))
            return purse.Amount;
        int sum = 0;
        foreach (int id in bag)
            if (Items.GetItemDataByID(id) is { } item && item.InfoID == Items.GameData.MoneyID && (sum += (purse = item).Amount) >= enough)
                break;
        return sum;
    }

    /// <summary>Who has less loses all he has.</summary>
    public void CostMoney(int cost)
    {
        while (cost > 0 && GetBackpackList() is { } backpack && Coins(backpack) is { } coins)
            if (cost < coins.Amount)
            {
                coins.Amount -= cost;
                return;
            }
            else
            {
                cost -= coins.Amount;
                backpack.Remove(coins.ID);
                Items.RemoveItem(coins.ID);
            }
    }

    /// <summary>He takes one of what he carries, for better or worse.</summary>
    public void UseItemWithoutCheck(ItemData item)
    {
        if (Character is not { } character)
            return;
        character.ApplyItemEffect(item, showMsg: false);
        ConsumeItem(item);
    }

    /// <summary>One less of what he carries.</summary>
    public void ConsumeItem(ItemData item)
    {
        if (item.Amount > 1)
            item.Amount--;
        else
            Character?.RemoveBackpackItem(item.ID);
    }

    /// <summary>The word before his name that tells what he is at; nothing if he just stands there.</summary>
    public string GetStatus()
    {
        if (CheckState(EntityState.Comatose))
            return Texts.GetText("Doing.Unconscious");
        if (Character is not { } character)
            return "";
        if (character.IsJoinedSchool)
            return character.Work?.Dispatch is { } job and not (DispatchType.None or DispatchType.Travel)
                ? $"<<color=#00ff00>{People.GetDispatchInfo(job).GetName()}</color>>"
                : "";
        if (Entities.IsFollower(ID))
            return Texts.GetText("Doing.Following");
        if (FightsFire)
            return Texts.GetText("Doing.CarryingWater");
        return Mind?.Status is { } status and not AIStatus.Normal ? Texts.GetText(statusTexts[(int)status]) : "";
    }

    protected override InteractionGlobalAttachType AttachType =>
        Character?.IsJoinedSchool == true ? InteractionGlobalAttachType.Player : InteractionGlobalAttachType.Character;

    internal override void WriteParts(Utf8JsonWriter writer)
    {
        writer.WriteNumber("2", ActiveAttack ? 1 : 0);
        writer.WriteNumber("3", Team);
    }

    internal override bool ReadPart(int key, ref Utf8JsonReader reader)
    {
        switch (key)
        {
            case 2: ActiveAttack = reader.GetInt32() == 1; return true;
            case 3: Team = reader.GetInt32(); return true;
            default: return false;
        }
    }
}
