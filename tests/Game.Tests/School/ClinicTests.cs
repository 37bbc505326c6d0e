using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

public sealed class ClinicTests
{
    static readonly string[] medicines = ["herb", "med-wound", "med-bruise", "med-all"];

    static Character[] Members => [.. People.Members];

    static int Medicine => medicines.Sum(static kind => Items.GetInventoryItemAmount(kind));

    /// <summary>One medicine and some hours of a doctor, and what was bad heals in days. Without medicine the doctors do something else.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheHurtAreTreatedOnce(bool hasMedicine)
    {
        using var game = new WholeGame();
        var patient = Admit("bruise", 80_000);
        if (!hasMedicine)
            foreach (string kind in medicines)
                Items.ConsumeInventoryItemByInfoID(kind, Items.GetInventoryItemAmount(kind), exceptPoisoned: true);
        int before = Medicine;
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 16);
        Assert.Equal(DispatchType.Lying, patient.Work!.Schedule);
        Assert.Equal(hasMedicine ? InjuryStatus.Treated : InjuryStatus.Untreated, patient.InjuryMap["bruise"].Status);
        Assert.Equal(hasMedicine ? before - 1 : 0, Medicine);
        Assert.DoesNotContain(Members, static member => member.Work!.Schedule == DispatchType.MedicalCare);
    }

    /// <summary>Who stays in bed heals faster, in the clinic fastest; and who knows more of medicine has done more for him.</summary>
    [Fact]
    public void ABedAndAGoodDoctorHelp()
    {
        using var game = new WholeGame();
        var patient = Admit("bruise", 80_000);
        int clinic = Buildings.GetFinished(BuildingType.Clinic)[0].ID, home = Houses.GetHouseByChrID(patient.ID)!.Value;
        int up = Heal(DispatchType.Train, home), inBed = Heal(DispatchType.Lying, home), inClinic = Heal(DispatchType.Lying, clinic);
        Assert.True(up < inBed && inBed < inClinic, $"{up} {inBed} {inClinic}");
        Assert.True(Clinics.CalcTreatEffect(300, "med-wound") > Clinics.CalcTreatEffect(100, "med-wound"));

        int Heal(DispatchType work, int place)
        {
            People.DispatchChr(patient.ID, work, place);
            return patient.GetInjuryRecoverSpeed(patient.InjuryMap["bruise"]);
        }
    }

    /// <summary>The timetable says whether somebody lets himself be treated, and whether he stays in bed until it has healed.</summary>
    [Theory]
    [InlineData(true, false, InjuryStatus.Treated, false)]
    [InlineData(false, true, InjuryStatus.Untreated, true)]
    public void SomeWantADoctorAndSomeOnlyRest(bool seesDoctor, bool rests, InjuryStatus status, bool isInBed)
    {
        using var game = new WholeGame();
        var patient = Admit("bruise", 80_000);
        var timetable = Schedules.GetScheduleData(patient.ID)!;
        timetable.Set(DispatchType.SeeDoctor, seesDoctor);
        timetable.Set(DispatchType.Lying, rests);
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 16);
        Assert.Equal((status, isInBed), (patient.InjuryMap["bruise"].Status, patient.Work!.Schedule == DispatchType.Lying));
    }

    /// <summary>What heals while the doctor is still at it keeps him no longer. The medicine has been opened.</summary>
    [Fact]
    public void ADoctorWithoutPatientGoesBackToWork()
    {
        using var game = new WholeGame();
        var patient = Admit("bruise", 80_000);
        int before = Medicine;
        TestGame.RunUntil(static () =>
            Array.Exists(Members, static member => member.Work!.Progress is > .1f and < 1 && member.Work.Dispatch == DispatchType.MedicalCare));
        patient.RemoveInjury("bruise");
        int now = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes > now + 2);
        Assert.DoesNotContain(Members, static member => member.Work!.Schedule is DispatchType.MedicalCare or DispatchType.Lying);
        Assert.Equal(before - 1, Medicine);
    }

    /// <summary>Whatever one patient has, one comes for it: who knows most.</summary>
    [Fact]
    public void TheBestDoctorComesAlone()
    {
        using var game = new WholeGame();
        var patient = Admit("bruise", 80_000);
        foreach (string hurt in (string[])["sprain", "cut", "burn"])
            patient.AddInjury(hurt, 80_000);
        Members[3].ChangeKnowledgeSkillLevel("medicine", 300, ValueAlterMode.Set);
        var doctors = new HashSet<string>();
        EventDispatcher.AddListener(Events.GameUpdate, () => doctors.UnionWith(People.GetChrListBySchedule(DispatchType.MedicalCare)
            .Select(static id => People.GetChrByID(id)!.Name)));
        TestGame.RunUntil(static () => Time.GameDateTime.Hours == 12);
        Assert.Equal([Members[3].Name], doctors);
    }

    /// <summary>A poison that kills comes before all wounds, also his own, and also the best doctor's. One that only weakens waits for its turn.</summary>
    [Theory]
    [InlineData("gut", true)]
    [InlineData("soft", false)]
    public void WhatKillsIsTreatedFirst(string kind, bool isFirst)
    {
        using var game = new WholeGame();
        var hurt = Admit("bruise", 80_000);
        var poisoned = Members[2];
        poisoned.AddInjury("cut", 80_000);
        poisoned.AddPoison(-1, new PoisonEffectData(kind, 1));
        poisoned.ChangeKnowledgeSkillLevel("medicine", 300, ValueAlterMode.Set);
        Schedules.GetScheduleData(Members[3].ID)!.Set(DispatchType.MedicalCare, false);
        var poison = Poisons.GetPoison(poisoned.PoisonList[0])!;
        TestGame.RunUntil(() => hurt.InjuryMap["bruise"].Status == InjuryStatus.Treated || poison.Status == InjuryStatus.Treated);
        Assert.Equal(isFirst, poison.Status == InjuryStatus.Treated);
    }

    /// <summary>After a bad day all the hurt lie down, whoever has no bed on the floor, and there is room in the clinic for the one who can help.</summary>
    [Fact]
    public void ManyPatientsLeaveRoomForTheDoctor()
    {
        using var game = new WholeGame();
        Admit("bruise", 80_000);
        for (int i = 0; i < 2; i++)
            People.AddPlayerChr(People.GenerateCharacter("disciple")!);
        foreach (var hurt in Members[2..6])
            hurt.AddInjury("bruise", 80_000);
        foreach (var member in Members)
            Schedules.GetScheduleData(member.ID)!.TrainTime = 0;
        TestGame.RunUntil(static () => Members[6].Work!.Dispatch == DispatchType.MedicalCare);
        Assert.All(Members[1..6], static patient => Assert.Equal(DispatchType.Lying, patient.Work!.Schedule));
    }

    /// <summary>A doctor is ill himself, and nobody else knows how to help: he stays in bed.</summary>
    [Fact]
    public void NobodyGetsUpToTreatHimself()
    {
        using var game = new WholeGame();
        var doctor = Admit("bruise", 80_000);
        foreach (var member in Members)
            Schedules.GetScheduleData(member.ID)!.Set(DispatchType.MedicalCare, member == doctor);
        TestGame.RunUntil(() => doctor.Work!.Dispatch == DispatchType.Lying);
        var seen = new HashSet<DispatchType>();
        EventDispatcher.AddListener(Events.GameUpdate, () => seen.Add(doctor.Work!.Schedule));
        int now = Time.TotalMinutes;
        TestGame.RunUntil(() => Time.TotalMinutes > now + 10);
        Assert.Equal([DispatchType.Lying], seen);
    }

    /// <summary>For somebody who dies the only doctor comes all the same, unless he is badly hurt himself, and stays until it is done. Others wait.</summary>
    [Theory]
    [InlineData("scratch", true)]
    [InlineData("off work", true)]
    [InlineData("strike", true)]
    [InlineData("wound", false)]
    public void ADyingManCallsTheDoctor(string state, bool comes)
    {
        using var game = new WholeGame();
        var doctor = Admit("bruise", state == "wound" ? 95_000 : 30_000);
        foreach (var member in Members)
            Schedules.GetScheduleData(member.ID)!.Set(DispatchType.MedicalCare, member == doctor);
        if (state is "off work" or "strike")
            doctor.RemoveInjury("bruise");
        if (state == "off work")
            doctor.SetStatRawValue(CharacterPropertyType.Stress, People.GetConstantValue(PlayerConstantProperty.StressHighThreshold));
        if (state == "strike")
            WholeGame.Dishearten(doctor);
        TestGame.RunUntil(() => doctor.Work!.OffWork || doctor.Work.Schedule is DispatchType.Lying or DispatchType.Strike);
        Members[2].AddPoison(-1, new PoisonEffectData("gut", 1));
        Members[3].AddInjury("sprain", 50_000);
        var poison = Poisons.GetPoison(Members[2].PoisonList[0])!;
        int before = Medicine, evening = Time.TotalMinutes + 8 * 60;
        TestGame.RunUntil(() => Time.TotalMinutes > evening);
        Assert.Equal((comes ? InjuryStatus.Treated : InjuryStatus.Untreated, comes ? 1 : 0), (poison.Status, before - Medicine));
    }

    /// <summary>Whoever has no bed lies down in the main hall, and not on the site where he was hurt.</summary>
    [Fact]
    public void TheSickWithoutABedLieInTheHall()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        Time.PlayerTimeScale = 5;
        var patient = Members[1];
        Houses.SetHouseOwner(Houses.GetHouseByChrID(patient.ID)!.Value, null);
        string home = Map.GameData.HomeMapID;
        var site = Buildings.AddBuilding(BuildingType.Clinic, home, Buildings.FreeSite!)!;
        Schedules.ScheduleChr(patient.ID, DispatchType.Build, site.ID);
        patient.AddInjury("bruise", 80_000);
        TestGame.RunUntil(() => patient.Work!.Dispatch == DispatchType.Lying);
        Assert.Equal(Buildings.GetFinished(BuildingType.MainHall)[0].RegionID, Entities.GetEntityByChrID(patient.ID)!.RegionID);
    }

    /// <summary>A bruise passes, and so does a poison that somebody has treated. One that nobody treats grows, whatever passes beside it.</summary>
    [Theory]
    [InlineData(false, InjuryStatus.Untreated)]
    [InlineData(true, InjuryStatus.Treated)]
    [InlineData(false, InjuryStatus.Treated, InjuryStatus.Untreated)]
    public void OfAPoisonThatNobodyTreatsNoEndIsPromised(bool ends, params InjuryStatus[] poisons)
    {
        using var game = new WholeGame();
        var patient = Admit("bruise", 30_000);
        foreach (var (kind, status) in new[] { "soft", "gut" }.Zip(poisons))
        {
            patient.AddPoison(-1, new PoisonEffectData(kind, 1));
            Poisons.GetPoison(patient.PoisonList[^1])!.Status = status;
        }
        var list = UI.Open(Panel.Clinic, Buildings.GetFinished(BuildingType.Clinic)[0].ID)!.Container["Sick"].Node;
        Scene.Frame(.1f);
        Assert.Contains(Read(list), words => words.StartsWith(ends ? "还要" : "自己好不了"));

        static IEnumerable<string> Read(Node node) => node.Children.ToArray().SelectMany(Read).Append(node.Get<Label>()?.Text ?? "");
    }

    static Character Admit(string hurt, int progress)
    {
        WholeGame.Found();
        Time.PlayerTimeScale = 5;
        WholeGame.Build(BuildingType.Clinic);
        Members[1].AddInjury(hurt, progress);
        return Members[1];
    }
}
