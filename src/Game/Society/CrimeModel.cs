namespace Songfeng.Game.Society;

public sealed class CrimeGameData
{
    [Names("MapRegion")]
    public string PrisonRegion = "";

    /// <summary>Where whoever is released stands: in the town where he was caught, else at the first.</summary>
    [Names("MapRegion")]
    public List<string> PrisonDoors = [];

    /// <summary>How much worse it is if a constable looks on.</summary>
    public int CriminalForWitness;

    /// <summary>For each who sits there.</summary>
    [Names("MapEntityInfo")]
    public string PrisonFood = "";
}

public sealed class CrimeUserData
{
    /// <summary>The quarter in which the party is released; 0 if it isn't in prison.</summary>
    public int RemainingPrisonTerm;

    /// <summary>Where it was caught.</summary>
    public string LastLocationID = "";

    /// <summary>What was taken from constables who lay there: single things, and how many of each kind that lies in stacks.</summary>
    public readonly List<int> Loot = [];
    public readonly Dictionary<string, int> LootOfKinds = [];
}

/// <summary>
/// What people of the school have on their record, who arrests them for it, and how they pay: with money, or with what they have of it and
/// days in prison.
/// </summary>
public sealed partial class CrimeModel : Model<CrimeModel, CrimeGameData, CrimeUserData>
{
    enum Answer { Pay, GoToPrison, Resist }

    const string Arrest = "Arrest";
    const int FinePerPoint = 200, MostToPayFor = 10, ForResisting = 5;

    static List<int> Party => Map.DispatchedChrIDList;

    public bool IsInPrison => UserData.RemainingPrisonTerm > 0;

    public int Fine => Party.Sum(GetCriminalValue) * FinePerPoint;

    /// <summary>A constable waits for the party's answer; the others leave it to him.</summary>
    static bool IsBeingArrested => Quests.Dialogs.Any(static asked => asked.DialogID == Arrest);

    public override void InitModel()
    {
        StoryEnd.Register(Arrest, OnAnswered);
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, CheckPrison);
    }

    public static bool IsPolice(CharacterEntity who) => who.Character?.Alliance == Alliances.GameData.GovernmentID;

    /// <summary>Only who belongs to the school has a record there.</summary>
    public void AddCriminalValue(int value, params List<int> people)
    {
        if (value <= 0)
            return;
        foreach (int id in people)
            if (People.GetChrByID(id) is { IsJoinedSchool: true } culprit)
                culprit.ChangeStatRawValue(CharacterPropertyType.Criminal, value);
        if (people is [var only])
            RecordModel.Say("Crime.GrowsOfOne", People.GetChrByID(only)?.Name, value);
        else
            RecordModel.Say("Crime.Grows", value);
    }

    /// <summary>A constable comes upon the party. True if he knows somebody's face.</summary>
    public bool CheckFoundCriminal(CharacterEntity police)
    {
        if (!CanArrest(police) || !Party.Exists(static id => GetCriminalValue(id) > 0))
            return false;
        if (IsBeingArrested)
            return true;
        RecordModel.Say("Crime.Found", police.GetName());
        Ask(police);
        return true;
    }

    /// <summary>
    /// These have laid hands on somebody, or on his things. True if he stands under the law and a constable has seen
    /// it: then that one takes care of it.
    /// </summary>
    public bool CrimeInFrontOfPolice(CharacterEntity victim, params List<int> culprits)
    {
        if (FindWitness(victim) is not { } police)
            return false;
        RecordModel.Say("Crime.Seen", police.GetName());
        AddCriminalValue(GameData.CriminalForWitness, culprits);
        if (!IsBeingArrested)
            Ask(police);
        return true;
    }

    /// <summary>The constable who would see it.</summary>
    public CharacterEntity? FindWitness(CharacterEntity victim) =>
        victim.Character?.Alliance is { } side && (side == Alliances.GameData.GovernmentID || side == Alliances.GameData.CivilianID)
            ? Map.GetRegionInfo(victim.LocationID, victim.RegionID)?.GetEntities().OfType<CharacterEntity>().FirstOrDefault(CanArrest)
            : null;

    /// <summary>The law looks for this thing of its own. A stack is only counted: it goes among the party's own.</summary>
    public void LookFor(ItemData stolen)
    {
        if (stolen.Info?.MaxStack > 1)
            UserData.LootOfKinds[stolen.InfoID] = UserData.LootOfKinds.GetValueOrDefault(stolen.InfoID) + stolen.Amount;
        else
            UserData.Loot.Add(stolen.ID);
    }

    public void PayMoney(CharacterEntity police)
    {
        Items.AddMoney(-Fine, showMsg: true);
        RecordModel.Say("Crime.Paid", police.GetName());
        Settle();
    }

    public void ResistArrest(CharacterEntity police)
    {
        RecordModel.Say("Crime.Resisted", police.GetName());
        AddCriminalValue(ForResisting, Party);
        police.FightPlayer();
    }

    /// <summary>Whoever sits in prison is arrested already.</summary>
    bool CanArrest(CharacterEntity who) =>
        !IsInPrison && who is { State: EntityState.Normal, IsAsleep: false } && IsPolice(who) && who.Info?.HaveProperty(EntityProperty.NoActiveAttack) != true;

    static int GetCriminalValue(int chrID) => People.GetChrByID(chrID)?.GetCurrentValue(CharacterPropertyType.Criminal) ?? 0;

    /// <summary>Nobody owes the law anything, nor has anything of its own.</summary>
    void Settle()
    {
        foreach (int id in Party)
            People.GetChrByID(id)?.SetStatRawValue(CharacterPropertyType.Criminal, 0);
        var own = Items.GetThings(inBackpack: true).Concat(Items.GetThings(inBackpack: false))
            .Concat(People.Members.SelectMany(static member => member.EquipMap.ToArray()).Select(Items.GetItemDataByID).OfType<ItemData>());
        var found = new List<string>();
        foreach (var item in own.ToArray())
        {
            // Older games know the stack, but not how many of it were the law's.
            bool isKnown = UserData.Loot.Contains(item.ID);
            int wanted = UserData.LootOfKinds.GetValueOrDefault(item.InfoID), taken = isKnown ? 1 : Math.Min(item.Amount, wanted);
            if (taken == 0)
                continue;
            if (!isKnown)
                UserData.LootOfKinds[item.InfoID] = wanted - taken;
            found.Add(taken == 1 ? item.GetName() : Items.GetItemNameWithUnitByData(item, taken));
            Items.ConsumeStack(item.ID, taken);
        }
        UserData.Loot.Clear();
        UserData.LootOfKinds.Clear();
        if (found.Count > 0)
            RecordModel.Say("Crime.Seized", string.Join('、', found));
    }

    /// <summary>Whoever has done too much can't buy himself off.</summary>
    string? WhyNotPay => Party.Max(GetCriminalValue) > MostToPayFor ? "Crime.TooGuilty" : Items.Money < Fine ? "Crime.TooPoor" : null;

    void Ask(CharacterEntity police)
    {
        var dialog = new DialogData { DialogID = Arrest, ChrID = police.TargetID, Content = Texts.GetText("Crime.Ask") };
        Offer(Answer.Pay, Texts.FormatTextID("Crime.Pay", Fine), WhyNotPay);
        Offer(Answer.GoToPrison, Texts.FormatTextID(FineInPrison == 0 ? "Crime.GoToPrison" : "Crime.PayAndGoToPrison", DaysInPrison, FineInPrison));
        Offer(Answer.Resist, Texts.GetText("Crime.Resist"));
        // A story is told to its end before; nothing else keeps him waiting.
        if (Quests.Messages.Count > 0)
            Quests.Dialogs.Enqueue(dialog);
        else
            GlobalManager.Panels.Open(Panel.Dialog, dialog);

        void Offer(Answer answer, string text, string? whyNot = null) =>
            dialog.ContentMap[(int)answer] = new() { Text = text, WhyNot = whyNot, End = new(Arrest, police.TargetID, (int)answer) };
    }

    /// <summary>Somebody may have spent the money meanwhile.</summary>
    void OnAnswered(int policeID, int answer)
    {
        if (Entities.GetEntityByChrID(policeID) is not { } police)
            return;
        if ((Answer)answer == Answer.Resist)
            ResistArrest(police);
        else if ((Answer)answer == Answer.Pay && WhyNotPay is null)
            PayMoney(police);
        else
            Imprison(police);
    }
}
