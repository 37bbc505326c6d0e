/*
 * Carries wine through the jars of the cellars. A wine goes from WaitForProduction through Brewing
 * and InTheFermentation to Complete; once bottled, it waits for grain again if its jar is cyclic,
 * or else lies Idle. The timetable handler uses FindCellar to choose a cellar, Work to do the
 * brewing and bottling, and Leave to end it, while Ferment ripens wines with each game update and
 * needs no member. A member's claim on a jar is the ChrID of its wine: Work sets it through Begin,
 * finds the jar by it on later calls, and clears it when a stage is done.
 */
namespace Songfeng.Game.School;

/// <summary>Somebody puts grain into a jar, the wine ripens by itself, and somebody fills it into bottles.</summary>
public sealed class WineWorkshopModel : Model<WineWorkshopModel, WineWorkshopGameData, WineWorkshopUserData>, IBuildingModel
{
    const float LearntInAMinute = .02f;

    public override void InitModel()
    {
        Buildings.AddModel(BuildingType.WineWorkshop, this);
        Schedules.AddHandler(new(DispatchType.MakeWine) { FindPlace = FindCellar, End = Leave, Work = Work });
        EventDispatcher.AddListener(Events.GameUpdate, Ferment);
        // AddBuilding can add to the map that is being walked here, but these cellars are in it
        // already, so just their lists of jars grow.
        EventDispatcher.AddListener(Events.Tech.OnResearchFinish, research =>
        {
            if (GameData.FieldCountResearchIDList.Contains(research))
                foreach (int cellar in UserData.WorkshopDataMap.Keys)
                    AddBuilding(cellar);
        });
    }

    /// <summary>What nobody can make any more has never been begun.</summary>
    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        // WineData.Recipe promises that it isn't null, so a wine without a recipe would break
        // whatever reads its times or its product. The jar stays, empty.
        foreach (var jar in UserData.WorkshopDataMap.Values.SelectMany(static jars => jars))
            if (jar.Wine is { } wine && Recipes.GetRecipeInfo(wine.RecipeID) is null)
                jar.Wine = null;
    }

    public List<WineFieldData> GetFields(int buildingID) => UserData.WorkshopDataMap.GetValueOrDefault(buildingID) ?? [];

    /// <summary>Also when research has brought more jars to a cellar that there is.</summary>
    public void AddBuilding(int buildingID)
    {
        if (!UserData.WorkshopDataMap.TryGetValue(buildingID, out var jars))
            UserData.WorkshopDataMap.Add(buildingID, jars = []);
        // Jars are added here, never taken away: with 3 jars, a value of 5 adds two and a value of
        // 2 leaves all three.
        while (jars.Count < (int)Research.GetValue(IDs.CellarJars))
            jars.Add(new());
        EventDispatcher.Broadcast(Events.WineWorkshop.UpdateFieldList, buildingID);
    }

    public int GetMaxWorkerCount(int buildingID) => (int)Research.GetValue(ProduceModel.GetTypeInfo(buildingID).TechValueWorkerCount);

    public string GetDispatchName(int buildingID, int chrID)
    {
        if (OwnSchool.GetWorkData(chrID)?.Dispatch != DispatchType.MakeWine || FieldOf(buildingID, chrID)?.Wine is not { } wine)
            return People.GetDispatchingNameByChrID(chrID);
        return Texts.FormatTextID(wine.Status == WineStatus.Complete ? "Cellar.Bottling" : "Cellar.Brewing", wine.Product.GetName());
    }

    public void SetWine(int buildingID, int field, string recipeID)
    {
        // A new wine begins as WaitForProduction with nobody at it. Whoever was at the old one
        // loses his claim and looks for another jar at his next Work.
        GetFields(buildingID)[field].Wine = new() { RecipeID = recipeID };
        EventDispatcher.Broadcast(Events.WineWorkshop.UpdateFieldList, buildingID);
    }

    public void RemoveWine(int buildingID, int field)
    {
        GetFields(buildingID)[field].Wine = null;
        EventDispatcher.Broadcast(Events.WineWorkshop.UpdateFieldList, buildingID);
    }

    /// <summary>0 to 1, of what is done with it now.</summary>
    public float GetProgress(WineData wine) => wine.Status switch
    {
        WineStatus.Brewing => wine.WorkProgress / wine.Recipe.WorkToMake,
        WineStatus.InTheFermentation => wine.FermentationTime / wine.Recipe.FermentationTime,
        WineStatus.Complete => 1,
        _ => 0,
    };

    /// <summary>Until it is ripe.</summary>
    public float GetMinutesLeft(int buildingID, WineData wine) => (wine.Recipe.FermentationTime - wine.FermentationTime) / GetSpeed(buildingID);

    /// <summary>
    /// What one update adds to FermentationTime. The property is in percent: a researched value of
    /// 1 and a property of 20 give 1 × (1 + 20 × .01) = 1.2. A building that isn't found adds 0
    /// percent.
    /// </summary>
    static float GetSpeed(int buildingID) =>
        Research.GetValue(IDs.CellarSpeed)
            * (1 + (Buildings.GetBuildingDataByID(buildingID)?.GetProperty(BuildingProperty.FermentationSpeed) ?? 0) * .01f);

    /// <summary>Jars at which there is something to do, while nobody is to go there.</summary>
    public int CountNeglected() => Schedules.GetFreeHands(DispatchType.MakeWine).Any() ? 0
        : UserData.WorkshopDataMap.Sum(static cellar => cellar.Value.Count(jar => NeedsHands(cellar.Key, jar)));

    /// <summary>What has been begun goes on. What hasn't waits for all that goes into it.</summary>
    static bool NeedsHands(int buildingID, WineFieldData jar) =>
        jar.Wine?.Status is WineStatus.Brewing or WineStatus.Complete || jar.IsAwaited && ProduceModel.HasAllFor(buildingID, jar.Wine!.Recipe);

    static int? FindCellar(Character member) =>
        Buildings.FindPlace(BuildingType.WineWorkshop, member,
            static (cellar, who) => (Instance.FieldOf(cellar, who.ID) ?? Instance.FindField(cellar, who)) is not null);

    WineFieldData? FieldOf(int buildingID, int chrID)
    {
        foreach (var jar in GetFields(buildingID))
            if (jar.Wine?.ChrID == chrID)
                return jar;
        return null;
    }

    /// <summary>The first at which there is something to do for him, and nobody who does it.</summary>
    WineFieldData? FindField(int buildingID, Character member)
    {
        // Skill is asked for just where grain goes in. Anybody can go on with a brew that was laid
        // down, or bottle a ripe wine.
        foreach (var jar in GetFields(buildingID))
            if (jar.Wine is { ChrID: WineData.None } wine && (!jar.IsAwaited || ProduceModel.IsSkilled(member, wine.Recipe)) && NeedsHands(buildingID, jar))
                return jar;
        return null;
    }

    /// <summary>
    /// Status and WorkProgress stay as they are, so the next one goes on where he stopped, and no
    /// materials are taken twice.
    /// </summary>
    void Leave(Character member)
    {
        foreach (var jar in UserData.WorkshopDataMap.Values.SelectMany(static jars => jars))
            if (jar.Wine?.ChrID == member.ID)
                jar.Wine.ChrID = WineData.None;
    }

    float Work(Character member, float speed)
    {
        int cellar = member.Work!.DispatchBuildingID;
        // Without a jar this call just claims one and returns 0. Work counts from the next call,
        // when FieldOf finds the claim.
        if (FieldOf(cellar, member.ID) is not { Wine: { } wine } jar)
        {
            if (FindField(cellar, member)?.Wine is { } next)
                Begin(cellar, next, member);
            return 0;
        }
        member.LearnFromWork(DispatchType.MakeWine, LearntInAMinute);
        int load = wine.Status == WineStatus.Brewing ? wine.Recipe.WorkToMake : GameData.BottlingWork;
        if ((wine.WorkProgress += speed) < load)
            return wine.WorkProgress / load;
        if (wine.Status == WineStatus.Brewing)
        {
            wine.Status = WineStatus.InTheFermentation;
            // A cyclic jar uses the same WineData again, and the time from its last round would
            // make the wine ripe at once.
            wine.FermentationTime = 0;
        }
        else
            Bottle(cellar, jar, wine);
        // Brewing and bottling share this counter, so bottling would otherwise start with the work
        // of brewing. Any surplus is dropped: with a load of 100, 99.5 + 1 ends as 0, not .5.
        wine.WorkProgress = 0;
        wine.ChrID = WineData.None;
        Tell(cellar, member);
        return 1;
    }

    static void Begin(int cellar, WineData wine, Character member)
    {
        wine.ChrID = member.ID;
        // Materials are taken once, at the change to Brewing. FindField has just checked that they
        // are there, and a wine taken up halfway skips this.
        if (wine.Status is WineStatus.WaitForProduction or WineStatus.Idle)
        {
            Items.TakeMaterials(wine.Recipe);
            wine.Status = WineStatus.Brewing;
        }
        Tell(cellar, member);
    }

    static void Bottle(int cellar, WineFieldData jar, WineData wine)
    {
        int amount = ProduceModel.CountMade(wine.Recipe);
        Items.CreateItemInInventory(wine.Recipe.ItemInfoID, amount, 0, showLog: false);
        BuildingModel.Say(cellar, "Cellar.Bottled", amount, wine.Product.GetName());
        // The wine stays in the jar either way. An Idle one is awaited again as soon as the jar is
        // made cyclic.
        wine.Status = jar.Cyclic ? WineStatus.WaitForProduction : WineStatus.Idle;
    }

    static void Tell(int cellar, Character member)
    {
        EventDispatcher.Broadcast(Events.WineWorkshop.UpdateFieldList, cellar);
        EventDispatcher.Broadcast(Events.Character.UpdateDispatch, member.ID);
    }

    void Ferment()
    {
        foreach (var (cellar, jars) in UserData.WorkshopDataMap)
        {
            float speed = GetSpeed(cellar);
            // The condition itself adds the time, and just to wines that ferment. With a speed of
            // 1.5 and a FermentationTime of 7, the wine is ripe at the fifth update, at 7.5.
            foreach (var jar in jars)
                if (jar.Wine is { Status: WineStatus.InTheFermentation } wine && (wine.FermentationTime += speed) >= wine.Recipe.FermentationTime)
                {
                    wine.Status = WineStatus.Complete;
                    EventDispatcher.Broadcast(Events.WineWorkshop.UpdateFieldList, cellar);
                }
        }
    }
}
