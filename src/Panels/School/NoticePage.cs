namespace Songfeng.Panels;

/// <summary>The page of notices on the main screen.</summary>
public sealed class NoticePage : Component, IPanelPart
{
    /// <summary>Where the player can do something about it.</summary>
    static readonly Dictionary<TipType, BuildingType> places = new()
    {
        [TipType.Recruit] = BuildingType.MainHall, [TipType.NoResearch] = BuildingType.MainHall, [TipType.FarmBare] = BuildingType.Farm,
        [TipType.FarmLackSeed] = BuildingType.Farm, [TipType.FarmStopGrowing] = BuildingType.Farm,
        [TipType.WineWorkshopUnDispatch] = BuildingType.WineWorkshop, [TipType.NeedMedicine] = BuildingType.Clinic,
        [TipType.FoodUseUp] = BuildingType.Kitchen, [TipType.FoodLack] = BuildingType.Kitchen,
        [TipType.ForestClosed] = BuildingType.Forest, [TipType.ForestBare] = BuildingType.Forest,
        [TipType.MineClosed] = BuildingType.Mine, [TipType.IdleHands] = BuildingType.EscortAgency,
    };

    /// <summary>Of several farms the one with such a field is shown.</summary>
    static readonly Dictionary<TipType, Func<CropData?, bool>> fields = new()
    {
        [TipType.FarmBare] = static crop => crop is null, [TipType.FarmLackSeed] = static crop => crop?.Status == CropState.WaitSeeding,
        [TipType.FarmStopGrowing] = static crop => crop?.Status == CropState.StopGrowing,
    };

    /// <summary>What somebody has to be sent to, in the timetable.</summary>
    static readonly Dictionary<TipType, DispatchType> works = new()
    {
        [TipType.ConstructionUnDispatch] = DispatchType.Build, [TipType.ResearchUnDispatch] = DispatchType.Technology,
        [TipType.ForestUnDispatch] = DispatchType.CutDown, [TipType.KitchenUnDispatch] = DispatchType.Cooking,
        [TipType.FarmUnDispatch] = DispatchType.Cultivate, [TipType.FarmRipe] = DispatchType.Cultivate, [TipType.ChrIdle] = DispatchType.None,
        [TipType.MineUnDispatch] = DispatchType.Mine, [TipType.MuchStone] = DispatchType.Mine, [TipType.MuchWood] = DispatchType.CutDown,
    };

    /// <summary>Which page of somebody's sheet it is about, if not the first.</summary>
    static readonly Dictionary<TipType, string> pages = new()
    {
        [TipType.UnusedPotential] = PanelCharacterDetailWithList.Martial, [TipType.MaxZhenqi] = PanelCharacterDetailWithList.Channel,
        [TipType.ChrInjury] = PanelCharacterDetailWithList.Things, [TipType.ChrStrike] = PanelCharacterDetailWithList.Things,
        [TipType.ChrLowLoyalty] = PanelCharacterDetailWithList.Things, [TipType.LackTool] = PanelCharacterDetailWithList.Worn,
        [TipType.LackWeapon] = PanelCharacterDetailWithList.Worn,
    };

    /// <summary>Seconds after which the hand isn't on its way to any of them.</summary>
    const double Rest = 2;

    ItemList TipItemList = null!;
    Label NoneText = null!;

    /// <summary>As they stand there. What has been seen to leaves its place empty until the hand rests.</summary>
    List<TipData> order = [];
    bool isMixed;

    protected override void OnEnable()
    {
        order = [];
        Tips.Evaluate();
        EventDispatcher.AddListener(Events.Tips.UpdateTips, ShowTipList);
        ShowTipList();
    }

    protected override void OnDisable() => EventDispatcher.RemoveListener(Events.Tips.UpdateTips, ShowTipList);

    void ShowTipList()
    {
        if (TipItemList is null)
            return;
        order.AddRange(Tips.Live.Except(order));
        while (order is [.., { Amount: 0 }])
            order.RemoveAt(order.Count - 1);
        TipItemList.Init();
        TipItemList.Show(order, static (cell, tip) =>
        {
            cell.CanvasGroup.Alpha = tip.Amount > 0 ? 1 : 0;
            cell.CanvasGroup.Interactable = tip.Amount > 0;
            if (tip.Amount > 0)
                ShowNotice(cell, tip);
            else
                cell["Content"].Text = "";
        });
        NoneText.Node.Active = TipItemList.Count == 0;
        isMixed = !order.SequenceEqual(Tips.Live);
    }

    /// <summary>The most urgent comes first again when nobody is about to click. Below a window he wouldn't see it.</summary>
    protected override void OnLateUpdate()
    {
        if (!isMixed || EventSystem.Rested < Rest || UI.GetTopPopUp() is not null)
            return;
        order = [];
        ShowTipList();
    }

    /// <summary>Into a part of the frame "notice".</summary>
    internal static void ShowNotice(Part cell, TipData tip)
    {
        cell["Content"].Label.Tell(Tell(tip));
        cell["Icon"].Sprite = $"icon_tip_{tip.Urgency}";
        cell.ToolTip.Explain(() => Explain(tip));
        cell.SetButtonOnClick(FindRemedy(tip));
    }

    /// <summary>What the player can do about it; null if he can only know.</summary>
    static Action? FindRemedy(TipData tip) => tip.Type == TipType.Homecoming ? HearTravellers
        : tip.Type == TipType.Invasion ? OwnSchool.CanReconcile ? () => GoTo(BuildingType.MainHall, tip.Type) : ShowDefenders
        : tip.Type is TipType.EndsSoon or TipType.Announced ? static () => (UI.Find(Panel.Main) as PanelMain)?.ShowTraces()
        : tip.Type == TipType.UnAssignHouse && !SchoolModel.CanHouse ? () => GoTo(BuildingType.MainHall, tip.Type)
        : tip.Type is TipType.FewFarms or TipType.UnAssignHouse ? static () => UI.Open(Panel.SmallMap, new(Map.GameData.HomeMapID))
        : tip.Type == TipType.ShopUnkept ? static () => LookInto(ITownHouse.Unkept)
        : tip.Type == TipType.ShopEmpty ? static () => LookInto(ITownHouse.Empty)
        : tip.Type == TipType.ChrInjury && IsLeaderToLieDown(tip) ? () => GoTo(BuildingType.Clinic, tip.Type)
        : places.TryGetValue(tip.Type, out var place) ? () => GoTo(place, tip.Type)
        : tip.Type is TipType.MuchStone or TipType.MuchWood ? () => SeeToHeap(tip.Type)
        : works.TryGetValue(tip.Type, out var work) ? () => UI.Open(Panel.Schedule, work)
        : tip.ChrIDList.Count == 0 ? null
        : () => ShowPeople(tip);

    /// <summary>What somebody buys is packed; of what nobody takes any more, less should be brought.</summary>
    static void SeeToHeap(TipType type)
    {
        if (!Map.IsTraveling && CountWorth(type) is not null)
            UI.Open(Panel.Inventory);
        else
            UI.Open(Panel.Schedule, works[type]);
    }

    /// <summary>What a heap that grows would bring; null if that isn't worth the way.</summary>
    static int? CountWorth(TipType type) => MoneyAdvice.CountWorth(type == TipType.MuchStone ? ResourceType.Stone : ResourceType.Wood);

    /// <summary>The others go to bed by themselves.</summary>
    internal static bool IsLeaderToLieDown(TipData tip) =>
        tip.ChrIDList.Contains(People.LeaderChrID) && !Map.IsTraveling && Buildings.GetFinished(BuildingType.Clinic).Count > 0;

    /// <summary>Before those who lack a tool stands who could put one back.</summary>
    static void ShowPeople(TipData tip)
    {
        List<int> people = tip.Type == TipType.LackTool
            ? [.. Tips.MissingTools.SelectMany(FindBearersHere).Select(static bearer => bearer.ID).Union(tip.ChrIDList)]
            : tip.ChrIDList;
        UI.Open(Panel.CharacterDetailWithList, new(people, people[0], CharacterDetailUIType.Normal, pages.GetValueOrDefault(tip.Type)));
        if (tip.Type == TipType.UnusedPotential && !HaveMasteredAll(tip))
            (UI.Find(Panel.CharacterDetailWithList) as PanelCharacterDetailWithList)?.ShowPractice();
    }

    /// <summary>On the road nobody can give back what he carries about.</summary>
    static IEnumerable<Character> FindBearersHere(ItemInfo tool) => TipsModel.FindIdleBearers(tool).Where(static bearer => bearer.IsInSchool);

    /// <summary>What those wear whom everybody would send to the gate.</summary>
    static void ShowDefenders()
    {
        if (SchoolModel.GetBestDefenders() is [var first, ..] all)
            UI.Open(Panel.CharacterDetailWithList, new(all, first, CharacterDetailUIType.Normal, PanelCharacterDetailWithList.Worn));
    }

    /// <summary>They need another book first.</summary>
    static bool HaveMasteredAll(TipData tip) => tip.ChrIDList.Select(People.GetChrByID).OfType<Character>().All(NextSkill.IsWantedBy);

    static string Tell(TipData tip) => tip.Type switch
    {
        TipType.LackTool => TellTools(tip, [.. Tips.MissingTools]),
        TipType.UnusedPotential when HaveMasteredAll(tip) => Texts.FormatTextID("Tip.AllMastered", tip.Amount),
        // Whoever is short of money doesn't think of what lies in heaps.
        TipType.MuchStone when CountWorth(tip.Type) is { } worth => Texts.FormatTextID("Tip.StoneSells", worth),
        TipType.MuchWood when CountWorth(tip.Type) is { } worth => Texts.FormatTextID("Tip.WoodSells", worth),
        _ => tip.GetText(),
    };

    /// <summary>There is only room for two by name; who lacks what stands in the explanation.</summary>
    static string TellTools(TipData tip, ItemInfo[] tools) => tools is [var only] && FindBearersHere(only).FirstOrDefault() is { } bearer
        ? Texts.FormatTextID("Tip.ToolToSpare", People.GetChrByID(tip.ChrIDList[0])?.Name, only.GetName(), bearer.Name)
        : Texts.FormatTextID(tools.Length > 2 ? "Tip.LacksMany" : "Tip.Lacks",
            string.Join('、', tools.Take(2).Select(static tool => tool.GetName())), tools.Length);

    /// <summary>Whom it concerns, and what helps.</summary>
    static string Explain(TipData tip) => string.Join('、', tip.ChrIDList.Select(id => Describe(tip.Type, id)).OfType<string>())
        + (TipAdvice.For(tip) ?? WhyNobody(tip.Type));

    static string WhyNobody(TipType type) => works.TryGetValue(type, out var work) ? Schedules.TellRival(work) ?? Schedules.WhyNobody(work) ?? "" : "";

    static string? Describe(TipType type, int chrID)
    {
        string? name = People.GetChrByID(chrID)?.Name;
        return type switch
        {
            TipType.DeadlyPoison => null,
            TipType.ChrStrike when People.GetChrByID(chrID) is { } striker =>
                Texts.FormatTextID("Tip.WhoStrikes", name, striker.FindWorry()?.GetName(), People.GetPatience(striker)),
            TipType.ChrLowLoyalty when People.GetChrByID(chrID)?.FindWorry() is { } worry => Texts.FormatTextID("Tip.WhoIsSad", name, worry.GetName()),
            TipType.LackWeapon => People.GetChrByID(chrID)?.GetWeapon() is { } weapon ? Texts.FormatTextID("Tip.WhoseBreaks", name, weapon.GetColorlessName())
                : Texts.FormatTextID("Tip.WhoIsUnarmed", name),
            TipType.LackTool => Texts.FormatTextID("Tip.WhoLacks", name,
                string.Join('、', TipsModel.FindMissingTools(chrID).Select(static tool => tool.GetName()))),
            TipType.ChrIdle when People.GetChrByID(chrID) is { } member && Schedules.FindEndedWork(member) is { } ended =>
                Texts.FormatTextID("Tip.WhoseWorkEnded", name, People.GetDispatchNameByType(ended)),
            TipType.ChrIdle => Texts.FormatTextID("Tip.WhoIdles", name, People.GetDispatchingNameByChrID(chrID)),
            _ => name,
        };
    }

    static void LookInto(IEnumerable<int> houses)
    {
        if (houses.FirstOrDefault(WorkData.Nowhere) is var house and not WorkData.Nowhere)
            Buildings.OpenBuildingUI(house);
    }

    static void HearTravellers()
    {
        foreach (var traveller in Tips.HearTravellers())
            UI.Open(Panel.Homecoming, traveller);
    }

    static void GoTo(BuildingType type, TipType about)
    {
        if (Buildings.GetFinished(type) is not [var building, ..] all)
            return;
        if (type == BuildingType.MainHall)
            building.OpenPage = about switch
            {
                TipType.Recruit => PanelMainHall.EnrolmentPage,
                TipType.Invasion => PanelMainHall.SchoolsPage,
                _ => PanelMainHall.ResearchPage,
            };
        else if (fields.TryGetValue(about, out var isMeant))
        {
            building = all.Find(farm => Farms.GetFields(farm.ID).Exists(field => isMeant(field.Crop))) ?? building;
            building.OpenPage = PanelFarm.FieldPage;
        }
        Buildings.OpenBuildingUI(building.ID);
        if (about == TipType.NoResearch)
            (UI.Find(Panel.MainHall) as PanelMainHall)?.ChooseWhatWaits();
    }
}
