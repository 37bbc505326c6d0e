using System.Runtime.InteropServices;

namespace Songfeng.Panels;

/// <summary>The region where the party stands, in the light of the season and the hour, and who and what is there.</summary>
public sealed class PanelMap : PanelBase<Paint>
{
    const string Indent = "　　";
    const float Gone = .4f;

    /// <summary>Nobody sees somebody change places and clicks so soon after it: he means whoever stood there before.</summary>
    const double Aiming = .15;

    /// <summary>The note about the place is as long as what there is to see.</summary>
    const float Tallest = 658, AboveList = 252, PerRow = 44;

    Image Ground = null!;
    RegionStage Stage = null!;
    Node Sky = null!;
    RectNode Here = null!;
    Label TitleText = null!, DescText = null!, CountText = null!;
    ItemList EntityList = null!;
    FallingWeather weather = null!;
    RoadView Road = null!;
    readonly List<string> seen = [], present = [];

    /// <summary>The list as it was until it changed, and when that was.</summary>
    string[] before = [];
    double changed;
    int direction = -1;
    bool isOld, isHeld;

    /// <summary>The party is elsewhere, and one still sees it where it was: what somebody says there meanwhile is heard on arrival.</summary>
    bool isComing;
    (string ID, string Words)? greeting;
    MapEntityData? chosen;

    protected override void Init()
    {
        weather = Sky.Add(new FallingWeather());
        Stage.Init(TakeWay, Pick, EnterHouse);
        EntityList.Init(() => seen, ShowEntityItem);
        Road.Init();
        Container["PlaceBtn"].SetButtonOnClick(() => UI.Open(Panel.SmallMap, new(Map.CurMapID)));
    }

    /// <summary>The first region is drawn when the party enters the land.</summary>
    protected override void Show(Paint paint)
    {
        Listen(Events.Main.UpdateTime, UpdateLook);
        Listen(Events.Main.UpdateWeather, UpdateLook);
        Listen(Events.Map.PlayerMoveAnim, way =>
        {
            direction = way;
            Sounds.PlayAudio("step.ogg", .5f);
        });
        Listen(Events.Map.UpdateMapOnMove, Enter);
        Listen(Events.Map.UpdateExit, isTransfer =>
        {
            if (isTransfer)
                Enter();
            else
                isOld = true;
        });
        Listen(Events.Map.ShowEntity, (_, _) => isOld = true);
        Listen(Events.Map.EntitySays, (id, words) =>
        {
            if (isComing)
                greeting = (id, words);
            else
                Stage.Say(id, words);
        });
        Listen(Events.Map.RefreshEntityItem, id => isOld |= MayBeHere(Entities.GetEntityData(id)));
        Listen(Events.Map.UpdateCurrentRegions, (_, _) => isOld = true);
        Listen(Events.Character.UpdatePlayerChrList, () => isOld = true); // they are called otherwise
        Listen(Events.TraceLog.UpdateAllTrace, () => isOld = true);
        Listen(Events.Character.UpdateDispatch, id => isOld |= MayBeHere(Entities.GetEntityByChrID(id)));
        Here.Active = true;
        isComing = false;
        greeting = null;
        Stage.Clear();
        Road.Node.Active = false; // the last game may have been left on it
    }

    /// <summary>When the school is no more, the land alone is left, in ink.</summary>
    protected override void Refresh(Paint paint)
    {
        if (paint != Paint.Ink)
            return;
        StopListening();
        UI.Close(Panel.Main);
        UI.Close(Panel.Record);
        UI.Close(Panel.EntityDetail);
        Ground.ChangeTo("ink_" + Land);
        Stage.Clear();
        Here.Active = isOld = isComing = false;
        weather.Weather = default;
    }

    /// <summary>Who is nowhere any more may have been here.</summary>
    static bool MayBeHere(MapEntityData? entity) => entity is null || entity.IsBesideParty;

    protected override void OnUpdate()
    {
        if (isComing && Stage.IsReady)
            Arrive();
    }

    /// <summary>However much has happened in a frame, it is drawn once.</summary>
    protected override void OnLateUpdate()
    {
        isOld |= isHeld && !EventSystem.IsOver(EntityList.Node);
        if (isComing || !isOld && chosen == Map.InteractingEntity || !Stage.IsReady)
            return;
        isOld = false;
        chosen = Map.InteractingEntity;
        Ground.ChangeTo(Land);
        RegionLook.PaintNextFloor();
        Stage.ShowNow();
        ShowHere(resetPos: false);
    }

    void Enter()
    {
        if (Map.IsOnRoad)
            Road.Walk();
        isComing = !Stage.IsReady;
        if (!isComing)
            Arrive();
    }

    void Arrive()
    {
        isComing = false;
        Stage.Enter(direction);
        direction = -1;
        UpdateLook();
        isOld = false;
        ShowHere(resetPos: true);
        if (greeting is var (id, words))
            Stage.Say(id, words);
        greeting = null;
    }

    /// <summary>Whoever clicks twice as he is used to wants to go one step.</summary>
    static void TakeWay(int direction)
    {
        if (!Map.IsMoving || !EventSystem.IsDoubleClick)
            Map.TakeWay(direction);
    }

    void Pick(MapEntityData entity)
    {
        Map.InteractingEntity = entity;
        UI.Open(Panel.EntityDetail);
    }

    static void EnterHouse() => FindDoor(Map.CurMapID, Map.GetCurRegionInfo()!.ID)?.Invoke();

    /// <summary>
    /// What stands there is seen from the inside; what lies there can be cleared, and where nothing is, something can be built. Null where a
    /// click on the house does nothing.
    /// </summary>
    internal static Action? FindDoor(string map, string region) =>
        Buildings.GetBuildingByRegionID(map, region) is { } building ? () => Buildings.OpenBuildingUI(building.ID)
        : Obstacles.GetObstacleByRegionID(map, region) is { } obstacle ? () => UI.Open(Panel.Obstacle, obstacle.EntityID)
        : map == Map.GameData.HomeMapID && Buildings.IsFree(map, region) ? () => UI.Open(Panel.SelectBuilding, region)
        : null;

    void ShowHere(bool resetPos)
    {
        if (Map.GetCurRegionInfo() is not { } region || Map.GetCurLocation() is not { } place)
            return;
        TitleText.Text = Texts.FormatTextID("Map.Place", place.GetRegionName(region.ID), place.GetName());
        DescText.Text = Indent + (TellFire() ?? TellSleeper(Map.CurMapID, region) ?? place.GetRegionDesc(region.ID));
        present.Clear();
        foreach (var entity in region.GetEntities())
            if (entity.State is not (EntityState.Hide or EntityState.Dead))
                present.Add(entity.ID);
        Entities.Sort(present);
        CountText.Text = present.Count.ToString();
        // Under the pointer nobody changes places: who comes stands last, and who has gone leaves a pale name.
        isHeld = !resetPos && EventSystem.IsOver(EntityList.Node);
        string[] old = [.. seen];
        if (!isHeld)
            seen.Clear();
        foreach (string id in present)
            if (!seen.Contains(id))
                seen.Add(id);
        if (resetPos)
            before = [];
        else if (!old.AsSpan().SequenceEqual(CollectionsMarshal.AsSpan(seen)))
            (before, changed) = (old, Clock.Now);
        EntityList.SetDynamicTotalCount(seen.Count, resetPos);
        Here.Height = Math.Min(Tallest, AboveList + PerRow * seen.Count);
    }

    static string? TellFire() => Map.StateHere is not PlaceState.Whole and var state ? Texts.GetText($"Map.{state}") : null;

    /// <summary>Whoever was sent here, or comes at night to buy something, and finds nobody reads when to come back.</summary>
    public static string? TellSleeper(string map, RegionInfo region)
    {
        foreach (var entity in region.GetEntities())
            if (entity is CharacterEntity { State: EntityState.Hide, Info.TimeTableList: [{ Probability: 100 } hours, ..] } sleeper
                && !sleeper.TempValues.ContainsKey(EntityTempValue.ShowFlag)
                && (!Time.AreDoorsOpen && Shops.GetShopInfo(sleeper.InfoID) is not null || IsSought(sleeper)))
                return Texts.FormatTextID(sleeper.Character?.IsHuman == false ? "Map.Hides" : "Map.Sleeps",
                    sleeper.GetName(), Texts.GetChineseHour(hours.DateTime.Hours));
        return null;

        // A task that names somebody else who lives here isn't about them.
        bool IsSought(CharacterEntity sleeper) => Trace.To(map, region.ID).SelectMany(static trace => trace.Places)
            .Any(place => place.MapID == map && place.RegionID == region.ID && (place.Name == "" || place.Name == sleeper.GetName()));
    }

    void ShowEntityItem(Part cell, string id)
    {
        bool isHere = present.Contains(id);
        cell.CanvasGroup.Alpha = isHere ? 1 : Gone;
        cell.Allow(isHere ? null : "Map.HasLeft");
        var entity = Entities.GetEntityData(id);
        var person = entity?.GetTarget<Character>();
        cell["Kind"].Sprite = entity is null ? "" : IconOf(entity);
        cell["Name"].Text = entity is null ? "" : NameOf(entity);
        cell["Role"].Text = person is null ? "" : RoleOf(person);
        if (entity is null)
            return;
        cell.ToolTip.Explain(entity.GetDesc);
        cell.ToolTip.Spared = Here;
        cell.SetButtonOnClick(() => Choose(id));
        var pointer = UIEnterExitListener.Get(cell.Node);
        pointer.Entered = (_, _) => Stage.Point(entity, true);
        pointer.Left = (_, _) => Stage.Point(entity, false);
        cell.SetOnRightClick((_, _) =>
        {
            if (entity is ItemEntity thing)
                thing.PickedUp(thing.Item?.Amount ?? 0);
        });
    }

    void Choose(string id)
    {
        if (Clock.Now - changed < Aiming && before.ElementAtOrDefault(seen.IndexOf(id)) is { } meant)
            id = meant;
        if (present.Contains(id) && Entities.GetEntityData(id) is { } entity)
            Pick(entity);
        else
            UI.ShowFloating(Texts.GetText("Map.HasLeft"));
    }

    /// <summary>Its seal, or what kind it is.</summary>
    public static string IconOf(MapEntityData entity) =>
        RegionScene.MarkOf(entity) is { Length: > 0 } mark ? "icon_" + mark : Entities.GameData.EntityTypeTextureNames[(int)entity.Type];

    /// <summary>What strangers are at stands before their names; of members it is their role.</summary>
    public static string NameOf(MapEntityData entity) => entity is not CharacterEntity { Character: { } person } who ? entity.GetFullName()
        : (person.IsJoinedSchool ? "" : who.GetStatus()) + person.GetGroupOrName();

    public static string RoleOf(Character person) => Conduct.SleepsInBed(person) ? Texts.GetText("World.Abed")
        : person.Work is not null && !OwnSchool.IsLastNight && !Conduct.IsStrolling(person) ? People.GetDispatchingNameByChrID(person.ID)
        : person.GetTitle();

    void UpdateLook()
    {
        if (isComing)
            return;
        Ground.ChangeTo(Land);
        weather.Weather = RegionLook.Sky;
        isOld = true;
    }

    /// <summary>The picture of the land around the party at this hour.</summary>
    public static string Land => Map.GetCurRegionInfo() is { } region ? RegionLook.GetGround(Map.CurMapID, region) : "";
}
