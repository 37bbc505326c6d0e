namespace Songfeng.Game.School;

public sealed class ClinicGameData
{
    /// <summary>By how bad a hurt is.</summary>
    public List<float> RecoverFactor = [];
    [Names("Text")]
    public List<string> InjuryLevelTextList = [];

    /// <summary>By how far its treatment is.</summary>
    [Names("Text")]
    public List<string> InjuryStatusTextList = [];

    /// <summary>The work of one treatment, what it brings, and what each step of 25 levels adds.</summary>
    public int TreatWorkload, BaseTreatValue, IncreaseTreatValue;

    /// <summary>What a doctor takes, the first before the others, and how much each helps.</summary>
    [Names("ItemInfo")]
    public OrderedDictionary<string, float> MedicineEffectValueMap = [];
}

/// <summary>What a doctor is at: a hurt or a poison of somebody.</summary>
public sealed class ClinicDoctorData
{
    public int PatientID, PoisonID = -1;
    public string? InjuryID;
    public string UsedMedicineID = "";
    public float Progress;
}

public sealed class ClinicUserData
{
    public Dictionary<int, ClinicDoctorData> DoctorDataMap = [];

    /// <summary>Who lies in bed; null when somebody does something else than before.</summary>
    internal List<Character>? Lying;
}

/// <summary>The hurt lie in bed, here or at home, and doctors go from one to the next. What was treated heals by itself, and faster.</summary>
public sealed class ClinicModel : Model<ClinicModel, ClinicGameData, ClinicUserData>, IBuildingModel
{
    const int Places = 4, Beds = 3, LearntFromOne = 2;
    const float InAnyBed = 1.3f;

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.Clinic, this);
        Schedules.AddHandler(new(DispatchType.SeeDoctor) { FindPlace = member => CanBeHelped(member) ? FindBed(member) : null, Activity = DispatchType.Lying });
        Schedules.AddHandler(new(DispatchType.Lying) { FindPlace = FindBed, Work = Lie, End = GetUp });
        Schedules.AddHandler(new(DispatchType.MedicalCare) { FindPlace = FindWork, End = StopTreatment, Work = Treat });
        EventDispatcher.AddListener(Events.Character.UpdateDispatch, _ => UserData.Lying = null);
    }

    public int GetMaxWorkerCount(int buildingID) => Places;

    /// <summary>Of the sick what ails them most, and of doctors whom they treat.</summary>
    public string GetDispatchName(int buildingID, int chrID) => People.GetChrByID(chrID) switch
    {
        { Work.Dispatch: DispatchType.Lying } patient when FindWorst(patient).Name is { } what => what,
        { Work.Dispatch: DispatchType.MedicalCare } when UserData.DoctorDataMap.TryGetValue(chrID, out var treatment) =>
            Texts.FormatTextID("Clinic.Treats", People.GetChrByID(treatment.PatientID)?.Name),
        _ => People.GetDispatchingNameByChrID(chrID),
    };

    /// <summary>What a treatment by somebody of this level is worth.</summary>
    public int CalcTreatEffect(int medicineLevel, string medicineID) =>
        (int)MathF.Ceiling(GameData.MedicineEffectValueMap.GetValueOrDefault(medicineID)
            * (GameData.BaseTreatValue + GameData.IncreaseTreatValue * (medicineLevel / KnowledgeSkillData.LevelsPerStep)));

    /// <summary>How much faster somebody heals because he lies in bed, and by what stands beside it.</summary>
    public static float GetRecoverBonus(WorkData? work) => work?.Dispatch != DispatchType.Lying ? 1
        : InAnyBed * Research.GetValue(IDs.RecoverySpeed)
            * (1 + (Buildings.GetBuildingDataByID(work.DispatchBuildingID)?.GetProperty(BuildingProperty.InjuryRecover) ?? 0) * .01f);

    public void OnDiscipleQuitSchool(int chrID) => UserData.DoctorDataMap.Remove(chrID);

    /// <summary>Where there is no bed for him in the clinic, he lies at home.</summary>
    static int? FindBed(Character member) =>
        IsIll(member) ? Buildings.FindPlace(BuildingType.Clinic, member, HasBed) ?? Houses.GetHouseByChrID(member.ID) ?? WorkData.Nowhere : null;

    /// <summary>However many are hurt, the doctor has to get in. The leader's word counts more.</summary>
    static bool HasBed(int clinic, Character member) =>
        member.IsLeader || member.Work is { Schedule: DispatchType.Lying } work && work.ScheduleBuildingID == clinic
        || People.GetChrListBySchedule(DispatchType.Lying).Count(id => OwnSchool.GetWorkData(id)!.ScheduleBuildingID == clinic) < Beds;

    /// <summary>The bar tells how far the worst of it has healed.</summary>
    static float Lie(Character member, float speed) => 1 - (float)FindWorst(member).Progress / InjuryData.MostProgress;

    static void GetUp(Character member)
    {
        if (!IsIll(member))
            BuildingModel.Say(member.Work!.ScheduleBuildingID, "Clinic.Recovered", member.Name);
    }

    /// <summary>Whoever comes for the doctor alone goes back to work when all of it has been treated, or when there is no medicine.</summary>
    bool CanBeHelped(Character member)
    {
        if (!IsIll(member) || Buildings.GetAvailableBuilding(BuildingType.Clinic) is null)
            return false;
        return IsTreated(member) || member.NeedTreat() && FindMedicine() is not null;
    }

    /// <summary>A doctor is with him, or on his way.</summary>
    bool IsTreated(Character member)
    {
        foreach (var treatment in UserData.DoctorDataMap.Values)
            if (treatment.PatientID == member.ID)
                return true;
        return false;
    }

    /// <summary>Everybody who could treat them asks each minute, so they are looked for once.</summary>
    List<Character> Lying => UserData.Lying ??= [.. People.Members.Where(static member => member.IsBedridden)];

    /// <summary>He doesn't only rest. The leader never does.</summary>
    static bool WantsDoctor(Character patient) =>
        patient.IsLeader || Schedules.GetScheduleData(patient.ID)?.IsOn(DispatchType.SeeDoctor) == true;

    static bool IsIll(Character member) => member.InjuryMap.Count > 0 || member.PoisonList.Count > 0;

    static (int Progress, string? Name) FindWorst(Character patient)
    {
        (int Progress, string? Name) worst = (0, null);
        foreach (var injury in patient.InjuryMap.Values)
            if (injury.Progress > worst.Progress)
                worst = (injury.Progress, injury.Info?.GetName());
        foreach (int id in patient.PoisonList)
            if (Poisons.GetPoison(id) is { } poison && poison.Progress > worst.Progress)
                worst = (poison.Progress, poison.Effect?.GetName());
        return worst;
    }

    /// <summary>
    /// Somebody dies, and nobody at work can come at once: then others see to him who rest, strike or lie in bed with little. They stay until it
    /// is done, or each would open a medicine and leave. Whoever is badly hurt himself stays in bed, whoever dies.
    /// </summary>
    public bool IsCalled(Character member)
    {
        bool isNeeded = GetTreatment(member) is { } treatment
            ? Poisons.GetPoison(treatment.PoisonID)?.Effect?.Deadly == true
            : member.Work is { OffWork: true } or { Schedule: DispatchType.Lying or DispatchType.Strike }
                && FindDeadliest(except: member) is not null && FindMedicine() is not null
                && !IsTreated(member) && !Forests.IsOut(member.ID) && !Schedules.GetHands(DispatchType.MedicalCare).Any(CanCome);
        if (!isNeeded)
            return false;
        foreach (var hurt in member.InjuryMap.Values)
            if (hurt.GetLevel() > 1)
                return false;
        return true;
    }

    /// <summary>Nobody gets up from his bed for less.</summary>
    int? FindWork(Character member) =>
        (member.Work?.Schedule != DispatchType.Lying && !IsDying(member) || IsCalled(member))
        && Buildings.FindPlace(BuildingType.Clinic, member) is { } clinic
        && (GetTreatment(member) is not null || FindPatient() is not null && KnowsMost(member))
            ? clinic
            : null;

    /// <summary>Then he lies down before he sees to the wounds of others. The leader does as he is told.</summary>
    static bool IsDying(Character doctor) =>
        !doctor.IsLeader && WantsDoctor(doctor) && doctor.PoisonList.Exists(static id => Poisons.GetPoison(id)?.QuartersLeft is not null);

    /// <summary>Nobody who could come at once is a better doctor.</summary>
    static bool KnowsMost(Character member)
    {
        string? medicine = People.GetDispatchInfo(DispatchType.MedicalCare).RequiredKnowledge;
        int level = member.GetKnowledgeLevel(medicine);
        if (!member.IsLeader)
            foreach (var other in Schedules.GetHands(DispatchType.MedicalCare))
                if (other.GetKnowledgeLevel(medicine) > level && CanCome(other))
                    return false;
        return true;
    }

    /// <summary>At once, of those who are to.</summary>
    static bool CanCome(Character doctor) =>
        doctor.Work is { OffWork: false } work
        && People.GetDispatchInfo(work.Dispatch).ControlBySchedule
        && !Instance.UserData.DoctorDataMap.ContainsKey(doctor.ID)
        && !Forests.IsOut(doctor.ID);

    /// <summary>What he is at. It is over when the patient has got up, or what ailed him has gone by itself.</summary>
    ClinicDoctorData? GetTreatment(Character doctor)
    {
        if (!UserData.DoctorDataMap.TryGetValue(doctor.ID, out var treatment))
            return null;
        if (People.GetChrByID(treatment.PatientID) is { Work.Schedule: DispatchType.Lying } patient
            && (treatment.InjuryID is { } injury ? patient.InjuryMap.ContainsKey(injury) : patient.PoisonList.Contains(treatment.PoisonID)))
            return treatment;
        StopTreatment(doctor);
        return null;
    }

    /// <summary>
    /// Somebody lies there with something that nobody has looked at, no doctor is with him, and there is a medicine. What kills comes first.
    /// </summary>
    ClinicDoctorData? FindPatient()
    {
        if (Lying.Count == 0 || FindMedicine() is not { } medicine)
            return null;
        if (FindDeadliest() is { } deadly)
            return new() { PatientID = deadly.TargetID, PoisonID = deadly.ID, UsedMedicineID = medicine };
        foreach (var patient in Lying)
        {
            if (!WantsDoctor(patient) || IsTreated(patient))
                continue;
            foreach (var injury in patient.InjuryMap.Values)
                if (injury.Status == InjuryStatus.Untreated)
                    return new() { PatientID = patient.ID, InjuryID = injury.ID, UsedMedicineID = medicine };
            foreach (int poison in patient.PoisonList)
                if (Poisons.GetPoison(poison)?.Status == InjuryStatus.Untreated)
                    return new() { PatientID = patient.ID, PoisonID = poison, UsedMedicineID = medicine };
        }
        return null;
    }

    /// <summary>The poison of which somebody dies soonest; null if nobody does.</summary>
    Poison? FindDeadliest(Character? except = null)
    {
        Poison? deadliest = null;
        int least = int.MaxValue;
        foreach (var patient in Lying)
            if (patient != except && patient.PoisonList.Count > 0 && WantsDoctor(patient) && !IsTreated(patient))
                foreach (int id in patient.PoisonList)
                    if (Poisons.GetPoison(id) is { QuartersLeft: { } left } poison && left < least)
                        (deadliest, least) = (poison, left);
        return deadliest;
    }

    string? FindMedicine()
    {
        foreach (string kind in GameData.MedicineEffectValueMap.Keys)
            if (Items.GetInventoryItemAmount(kind, exceptPoisonedItem: true) > 0)
                return kind;
        return null;
    }

    /// <summary>How many lie there and can't be treated.</summary>
    public int CountWithoutMedicine() => FindMedicine() is not null ? 0 : Lying.Count(static patient => WantsDoctor(patient) && patient.NeedTreat());

    float Treat(Character doctor, float speed)
    {
        if (GetTreatment(doctor) is not { } treatment)
        {
            if (FindPatient() is not { } next)
                return 0;
            UserData.DoctorDataMap.Add(doctor.ID, next);
            Items.ConsumeInventoryItemByInfoID(next.UsedMedicineID, 1, exceptPoisoned: true);
            SetStatus(next, InjuryStatus.Treating, 0);
            EventDispatcher.Broadcast(Events.Character.UpdateDispatch, doctor.ID);
            return 0;
        }
        if (People.GetChrByID(treatment.PatientID)?.Work?.Dispatch != DispatchType.Lying)
            return treatment.Progress / GameData.TreatWorkload;
        if ((treatment.Progress += speed) < GameData.TreatWorkload)
            return treatment.Progress / GameData.TreatWorkload;
        UserData.DoctorDataMap.Remove(doctor.ID);
        int level = doctor.GetKnowledgeLevel(People.GetDispatchInfo(DispatchType.MedicalCare).RequiredKnowledge);
        if (SetStatus(treatment, InjuryStatus.Treated, CalcTreatEffect(level, treatment.UsedMedicineID)) is { } what)
            BuildingModel.Say(doctor.Work!.DispatchBuildingID, treatment.InjuryID is null ? "Clinic.PoisonTreated" : "Clinic.Treated",
                People.GetChrByID(treatment.PatientID)?.Name, what);
        doctor.LearnFromWork(DispatchType.MedicalCare, LearntFromOne);
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, doctor.ID);
        // Whoever got up for it lies down again before he sees to anybody else.
        if (!doctor.IsLeader && Poisons.GetPoison(treatment.PoisonID)?.Effect?.Deadly == true && FindBed(doctor) is { } bed)
            Schedules.ScheduleChr(doctor.ID, DispatchType.Lying, bed);
        return 1;
    }

    /// <summary>What he hasn't finished waits for another. The medicine is gone.</summary>
    void StopTreatment(Character doctor)
    {
        if (UserData.DoctorDataMap.Remove(doctor.ID, out var treatment))
            SetStatus(treatment, InjuryStatus.Untreated, 0);
    }

    /// <summary>The name of the hurt; null if it has gone meanwhile.</summary>
    static string? SetStatus(ClinicDoctorData treatment, InjuryStatus status, int effect)
    {
        if (treatment.InjuryID is { } injuryID)
        {
            if (People.GetChrByID(treatment.PatientID)?.InjuryMap.GetValueOrDefault(injuryID) is not { } injury)
                return null;
            injury.Status = status;
            injury.TreatEffect = effect;
            return injury.Info?.GetName();
        }
        if (Poisons.GetPoison(treatment.PoisonID) is not { } poison)
            return null;
        poison.Status = status;
        poison.TreatEffect = effect;
        return poison.Effect?.GetName();
    }
}
