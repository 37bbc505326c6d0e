/*
 * Stands for a thing fixed to its place, whose on or off is kept in its fixture data while lock
 * and contents are kept here. Switch is the way from off to on and back, with messages and events,
 * and Gather builds on it to hand over the contents. Reset turns the thing off, locks and refills
 * it without going through Switch. GetGeneralInteractions reads the same state to decide what can
 * be done with it now.
 */
using System.Text.Json;

namespace Songfeng.Game.World;

/// <summary>A well, a chest, a door, a herb: what belongs to its place, off or on, and what lies in it.</summary>
public sealed class EnvironmentEntity : MapEntityData
{
    /// <summary>Of what can be locked. It locks itself when it is as at first.</summary>
    public bool UnLocked;
    public readonly List<int> BackPackList = [];

    public override MapEntityType Type => MapEntityType.Fixture;

    /// <summary>
    /// The single thing, found by TargetID; Kind is found by the TargetID of Info instead and
    /// serves as a fallback for the name.
    /// </summary>
    public FixtureData? Object => Fixtures.GetEnvObjData(TargetID);

    /// <summary>What holds for all of its kind.</summary>
    public FixtureInfo? Kind => Fixtures.GetEnvObjInfo(Info?.TargetID);

    public bool IsOn => Object?.IsOn == true;

    /// <summary>A lamp is put out by hand. A bell falls silent by itself, and nobody has a word for doing that.</summary>
    bool CanBeSwitchedOff => IsOn && Object!.Text("SwitchOffOperationName") != "";

    /// <summary>One can reach into it.</summary>
    public bool IsOpen => !NeedUnLock() && (IsOn || Info?.HaveFunctionValue(EntityFunctionType.Switchable) != true);

    /// <summary>What comes filled is filled anew, and whatever lay in it would be gone.</summary>
    bool IsFilledAnew => Info?.ItemPools is not null;

    /// <summary>Whoever looks in sees something.</summary>
    public bool ShowsContents => IsOpen && BackPackList.Count > 0 && Info?.HaveFunctionValue(EntityFunctionType.Container) == true;

    public override bool HasMoreToSee => base.HasMoreToSee || Info?.HaveProperty(EntityProperty.BountyBoard) == true || ShowsContents;

    /// <summary>A shop of the school is called after what it sells, a house after whoever lives there.</summary>
    public override string GetName() =>
        (Info?.HaveProperty(EntityProperty.SchoolBuilding) == true ? Buildings.GetBuildingByRegionID(LocationID, RegionID) : null) switch
        {
            { InfoID: BuildingType.SchoolShop, IsFinished: true } shop => SchoolShops.GetName(shop.ID),
            { InfoID: BuildingType.House, IsFinished: true } house => house.GetName(),
            _ => Object?.GetName() ?? Kind?.Words.GetText("DefaultName") ?? "",
        };

    public override string GetFullName() => InfoID == Buildings.GameData.InConstructionEntityID ? Texts.GetText("Building.Unfinished") + GetName() : GetName();

    protected override string Describe() => Object?.GetDesc() ?? "";

    public override T? GetTarget<T>() where T : class => Object as T;

    public override List<int> GetBackpackList() => BackPackList;

    /// <summary>
    /// Without fixture data not even the base is set up. It is filled only the first time, as later
    /// the contents come from the saved game.
    /// </summary>
    public override void Init(bool firstTime)
    {
        if (Object is null)
            return;
        base.Init(firstTime);
        if (firstTime)
            RandomBackpack();
    }

    /// <summary>
    /// What has no lock never needs unlocking, whatever UnLocked says.
    /// </summary>
    public bool NeedUnLock() => !UnLocked && Info?.HaveFunctionValue(EntityFunctionType.Locked) == true;

    public void SetLockState(bool setLock)
    {
        if (Info?.HaveFunctionValue(EntityFunctionType.Locked) != true)
            return;
        UnLocked = !setLock;
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
    }

    public void Switch(bool isOn)
    {
        // Switching to the state it already has ends here, so message and event come once for each
        // change.
        if (Object is not { } data || data.IsOn == isOn)
            return;
        data.IsOn = isOn;
        // Sent after IsOn is set, so that whoever listens reads the new state.
        EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
        // An errand may count what is still on.
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
        if (isOn)
            CheckToReset();
        Tell(isOn ? "SwitchOnMessage" : "SwitchOffMessage");
        FireEvent(isOn ? EntityEvent.SwitchToOn : EntityEvent.SwitchToOff, People.LeaderChrID);
    }

    /// <summary>
    /// If it is already on, Switch does nothing but the contents are still given. Once on,
    /// gathering is no longer offered until it is off again.
    /// </summary>
    public void Gather()
    {
        Switch(true);
        GiveAll();
    }

    public override void Reset(bool isDead)
    {
        base.Reset(isDead);
        if (Object is not { } data)
            return;
        data.IsOn = false;
        ReturnHome();
        RandomBackpack();
        UnLocked = false;
        // Remembered because UpdateAppearStatus may change State, and the two are compared below.
        var before = State;
        Info?.UpdateAppearStatus(this);
        bool isSeen = IsBesideParty;
        // Three outcomes: a changed State shows or hides it, so from Hide to Normal sends true;
        // one that stayed Normal is redrawn and tells its message; one that stayed anything else
        // does nothing more.
        if (State != before)
        {
            if (isSeen)
                EventDispatcher.Broadcast(Events.Map.ShowEntity, ID, State == EntityState.Normal);
        }
        else if (State == EntityState.Normal)
        {
            if (isSeen)
                EventDispatcher.Broadcast(Events.Map.RefreshEntityItem, ID);
            Tell("SwitchOffMessage");
            // Not the event that Switch fires, which is SwitchToOff. This one comes even if the
            // thing was off before the reset.
            FireEvent(EntityEvent.SwitchOff, People.LeaderChrID);
        }
    }

    public override void Release(bool isDead)
    {
        RemoveContents();
        Fixtures.RemoveEnvObjData(TargetID);
    }

    /// <summary>
    /// Takes the key of a text in the fixture data, not the text itself. Nothing is told away from
    /// the party or when the text is missing or empty.
    /// </summary>
    void Tell(string key)
    {
        if (!IsBesideParty || Object?.Text(key) is not { Length: > 0 } lines)
            return;
        // Each line of the text is one choice, so "a\nb" gives two. The key joins message and
        // InfoID, so things with the same InfoID share it, while on and off have their own.
        string line = Texts.GetNext($"{key}.{InfoID}", lines.Split('\n'));
        Records.AddRecord(CustomColor.Normal, line);
        EventDispatcher.Broadcast(Events.Map.ThingTells, ID, line);
    }

    public override void GetGeneralInteractions(List<GeneralInteraction> interactions)
    {
        interactions.AddRange(Interactions.GetOffered(Interactions.GameData.EnvironmentInteractionList, this));
        // What is kept for an errand offers only the interactions added above, none that come from
        // its functions.
        if (Errands.IsKeptForLater(ID))
            return;
        // A locked chest drops putting in, taking out, gathering and switching on; unlocking is
        // offered only while something awaits the Unlock event. What is Switchable must be
        // unlocked and on before one can reach into it.
        foreach (var interaction in Interactions.GetOfferedByFunctions(this))
            if (interaction.Type switch
            {
                GeneralInteractionType.PutIn => IsOpen && !IsFilledAnew,
                GeneralInteractionType.TakeOut => IsOpen,
                GeneralInteractionType.Gather or GeneralInteractionType.SwitchOn => !IsOn && !NeedUnLock(),
                GeneralInteractionType.SwitchOff => CanBeSwitchedOff,
                GeneralInteractionType.UnLock => NeedUnLock() && IsAwaited(EntityEvent.Unlock),
                _ => true,
            })
                interactions.Add(interaction);
    }

    /// <summary>
    /// The thing's own word wins if it has one. An empty word, or any other type of interaction,
    /// falls back to the base name.
    /// </summary>
    public override string GetInteractionName(GeneralInteraction interaction) => interaction.Type switch
    {
        GeneralInteractionType.Gather or GeneralInteractionType.SwitchOn => Object?.Text("SwitchOnOperationName"),
        GeneralInteractionType.SwitchOff => Object?.Text("SwitchOffOperationName"),
        _ => null,
    } is { Length: > 0 } own ? own : base.GetInteractionName(interaction);

    protected override InteractionGlobalAttachType AttachType => InteractionGlobalAttachType.Environment;

    /// <summary>
    /// The flag 0 fits always, 1 only while off, 2 only while on; any other number withholds the
    /// interaction. The base must agree as well.
    /// </summary>
    protected override bool Offers(SpecialInteraction interaction) =>
        base.Offers(interaction) && interaction.AvailableSwitchFlag switch { 0 => true, 1 => !IsOn, 2 => IsOn, _ => false };

    /// <summary>
    /// IsOn is not written here, as it belongs to the fixture data. Key 3 is left out when nothing
    /// lies inside.
    /// </summary>
    internal override void WriteParts(Utf8JsonWriter writer)
    {
        writer.WriteNumber("2", UnLocked ? 1 : 0);
        Contents.Write(writer, "3", BackPackList);
    }

    /// <summary>
    /// False means that the key is not one of this class. For key 2 only 1 means unlocked.
    /// </summary>
    internal override bool ReadPart(int key, ref Utf8JsonReader reader)
    {
        switch (key)
        {
            case 2: UnLocked = reader.GetInt32() == 1; return true;
            case 3: Contents.Read(ref reader, BackPackList); return true;
            default: return false;
        }
    }
}
