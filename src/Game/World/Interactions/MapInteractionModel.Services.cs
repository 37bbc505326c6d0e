namespace Songfeng.Game.World;

/// <summary>What people do for the party: a bed, a doctor, a passage, a game, and what they know.</summary>
partial class MapInteractionModel
{
    const int TaughtAtOnce = 10, LevelsByTrust = 100, LevelsPerTrust = 50;

    static void Lodge(CharacterEntity who, Character leader) =>
        AskPrice(GeneralInteractionType.Lodging, who, price => Map.Lodge(who, price));

    static void Bet(CharacterEntity who, Character leader) => GlobalManager.Panels.Open(Panel.Gamble, who);

    static IEnumerable<int> GetPatients() => FindPresent().Where(static one => one.NeedTreat()).Select(static one => one.ID);

    /// <summary>Whoever comes up the mountain looks at everybody who lies there.</summary>
    static IEnumerable<Character> FindPresent() =>
        (Map.IsTraveling ? Map.DispatchedChrIDList : People.GetDispatchableChrList(leaderForbid: false)).Select(People.GetChrByID).OfType<Character>();

    static void Treat(CharacterEntity who, Character leader)
    {
        var patients = GetPatients().ToList();
        AskPrice(GeneralInteractionType.Treat, who, price =>
        {
            if (patients.Count == 1)
                Cure(who, patients[0], price);
            else
                GlobalManager.Panels.Open(Panel.SelectCharacter, new()
                {
                    ChrIDList = patients,
                    ExtraTextFunc = static patient => patient.TellAilments(),
                    Rating = static patient => patient.GetUrgency(),
                    Callback = chosen => Cure(who, chosen[0], price),
                });
        });
    }

    static void Cure(CharacterEntity doctor, int patientID, int price)
    {
        if (!IsStillHere(doctor) || Items.Money < price || People.GetChrByID(patientID) is not { } patient || !patient.NeedTreat())
            return;
        Items.AddMoney(-price, showMsg: true);
        RecordModel.Say("Doctor.Pulse", doctor.GetName(), patient.Name);
        RecordModel.Say("Doctor.Medicine", doctor.GetName(), patient.Name);
        RecordModel.Say("Doctor.Done", doctor.GetName());
        patient.BeTreated(Clinics.CalcTreatEffect(doctor.Character!.GetKnowledgeLevel(People.GetDispatchInfo(DispatchType.MedicalCare).RequiredKnowledge),
            Clinics.GameData.MedicineEffectValueMap.GetAt(0).Key));
    }

    /// <summary>Where he goes and for how much is said before anybody gets in. Whoever can't pay is taken along all the same.</summary>
    static void Ship(MapEntityData boatman, Character leader)
    {
        if (Map.GetFerry(boatman) is not { } ferry)
        {
            boatman.FireEvent(EntityEvent.Ship, leader.ID);
            return;
        }
        GlobalManager.Panels.Confirm(DescribeFerry(ferry) + Texts.GetText("Boat.Board"), () =>
        {
            if (!IsStillHere(boatman))
                return;
            Map.SetOutWith(ferry.LocationID, () =>
            {
                bool pays = Items.Money >= ferry.Cost;
                if (pays && ferry.Cost > 0)
                    Items.AddMoney(-ferry.Cost, showMsg: true);
                string line = Texts.GetText(!pays ? "Boat.LetAboard" : ferry.Cost == 0 ? "Boat.Boarded" : "Boat.Paid")
                    + (ferry.MoveToBoat ? Texts.GetText("Boat.SetsOff") : "");
                Records.AddRecord(CustomColor.Normal, Texts.ReplaceParam(line, "ENTITY", boatman.GetName()));
                Map.TakeFerry(ferry);
            });
        });
    }

    static string DescribeFerry(FerryInfo ferry) => Texts.FormatTextID(ferry.Cost == 0 ? "Boat.Free" : "Boat.Fare",
        Map.GetMapInfo(ferry.LocationID)!.GetName(), Items.GetMoneyText(ferry.Cost));

    /// <summary>The player says what he wants to know, and is taught some of it or told why not.</summary>
    static void Consult(CharacterEntity who, Character leader) =>
        GlobalManager.Panels.Open(Panel.SelectKnowledge,
            new(who.GetTeachable().Select(static knowledge => knowledge.ID).ToList(), who.Character, id => Consult(who, leader, id), "Consult.What"));

    static void Consult(CharacterEntity who, Character leader, string knowledgeID)
    {
        if (!IsStillHere(who) || who.Character is not { } teacher || Knowledge.GetKnowledgeInfoByID(knowledgeID) is not { } knowledge)
            return;
        int trust = Ties.FindSocialData(teacher.ID)?.GetImpression(leader.ID) ?? 0;
        int known = leader.GetKnowledgeLevel(knowledgeID), knows = teacher.GetKnowledgeLevel(knowledgeID);
        int trusted = LevelsByTrust + (knowledge.FavorFactor > 0 ? (trust - knowledge.RequiredFavor) / knowledge.FavorFactor * LevelsPerTrust : 0);
        string you = ScriptTexts.GetRespect(teacher, leader);
        if (trust < knowledge.RequiredFavor)
            Refuse("Consult.Stranger", you);
        else if (leader.GetKnowledgeData(knowledgeID) is null && !leader.CanLearnKnowledge(knowledgeID, out string missing))
            Refuse("Consult.LacksBasics", you, Knowledge.GetKnowledgeInfoByID(missing)?.GetName(), knowledge.GetName());
        else if (!leader.CanImproveKnowledgeSkill(knowledgeID, needBook: false, showLog: true))
            return;
        else if (known >= knows)
            Refuse("Consult.KnowsNoMore", you, knowledge.GetName());
        else if (known >= knowledge.MaxTeachLevel)
            Refuse("Consult.NoMoreToSay");
        else if (known >= trusted)
            Refuse("Consult.TrustsNoMore");
        else if (Allows(knowledge.TriggerID))
            GlobalManager.Panels.Open(Panel.InteractionProgress, new()
            {
                Texts = [Texts.FormatTextID("Consult.Begins", who.GetName(), knowledge.GetName())],
                FinishCallback = () =>
                    Learn(who, leader, knowledge, Math.Min(TaughtAtOnce, Math.Min(trusted, Math.Min(knows, knowledge.MaxTeachLevel)) - known)),
            });

        bool Allows(string? triggerID)
        {
            using var context = who.GetContext(leader.ID);
            return Triggers.CheckCondition(triggerID, showFailedMsg: true, context);
        }

        void Refuse(string why, params ReadOnlySpan<string?> words) => RecordModel.Say(why, [who.GetName(), .. words]);
    }

    static void Learn(CharacterEntity teacher, Character leader, KnowledgeSkillInfo knowledge, int levels)
    {
        if (leader.ConsultKnowledge(knowledge.ID, levels) is not (> 0 and var spent))
            return;
        RecordModel.Say("Consult.Explained", teacher.GetName(), knowledge.GetName());
        RecordModel.Say("Consult.Learned", spent, knowledge.GetName(), leader.GetKnowledgeLevel(knowledge.ID));
    }

    /// <summary>Names the price, and serves if the player agrees and can still pay. Whoever serves takes the money.</summary>
    /// <param name="warning">What else it costs, told before the price.</param>
    static void AskPrice(GeneralInteractionType type, CharacterEntity who, Action<int> serve, string warning = "")
    {
        var service = Instance.GetGeneralInteraction(type)!;
        string question = type == GeneralInteractionType.Treat ? "Service.PriceEach" : "Service.Price";
        GlobalManager.Panels.Confirm(warning + Texts.FormatTextID(question, Items.GetMoneyText(service.Cost), service.GetName()), () =>
        {
            if (!IsStillHere(who) || Items.Money < service.Cost)
                return;
            Talks.Meet(who.TargetID);
            serve(service.Cost);
        });
    }
}
