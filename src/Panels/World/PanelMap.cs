namespace Songfeng.Panels;

/// <summary>The region where the party stands, in the light of the season and the hour, and who and what is there.</summary>
public sealed class PanelMap : PanelBase<Paint>
{
    Image Ground = null!;
    RegionStage Stage = null!;
    Node Sky = null!;
    PlaceNote Here = null!;
    FallingWeather weather = null!;
    RoadView Road = null!;

    /// <summary>What somebody says while the party isn't seen there yet is heard on arrival.</summary>
    readonly List<(string ID, string Words)> said = [];
    int direction = -1;

    /// <summary>Somebody has come or gone, or the party is elsewhere: that is shown as soon as the place is ready to be seen.</summary>
    bool isOld, isComing;

    /// <summary>When a quarter begins, all have much to do: who comes and goes then is shown a frame later.</summary>
    bool isBusy;
    MapEntityData? chosen;

    protected override void Init()
    {
        weather = Sky.Add(new FallingWeather());
        Stage.Init(TakeWay, Pick, EnterHouse);
        Here.Init(Pick, Stage.Point);
        Road.Init();
    }

    /// <summary>The first region is drawn when the party enters the land.</summary>
    protected override void Show(Paint paint)
    {
        Listen(Events.Main.UpdateTime, () =>
        {
            isBusy = !isOld;
            isOld = true;
        });
        Listen(Events.Main.UpdateWeather, () => isOld = true);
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
        Listen(Events.Map.EntitySays, (id, words) => said.Add((id, words)));
        Listen(Events.Map.RefreshEntityItem, id => isOld |= MayBeHere(Entities.GetEntityData(id)));
        Listen(Events.Map.UpdateCurrentRegions, (_, _) => isOld = true);
        Listen(Events.Character.UpdatePlayerChrList, () => isOld = true); // they are called otherwise
        Listen(Events.TraceLog.UpdateAllTrace, () => isOld = true);
        Listen(Events.Character.UpdateDispatch, id => isOld |= MayBeHere(Entities.GetEntityByChrID(id)));
        Here.Node.Active = true;
        isOld = isComing = isBusy = false;
        said.Clear();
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
        Here.Node.Active = false;
        weather.Weather = default;
    }

    /// <summary>Who is nowhere any more may have been here.</summary>
    static bool MayBeHere(MapEntityData? entity) => entity is null || entity.IsBesideParty;

    /// <summary>However much has happened in a frame, it is drawn once.</summary>
    protected override void OnLateUpdate()
    {
        bool isNew = isOld || Here.IsLeft || chosen != Map.InteractingEntity;
        if (!Here.Node.Active || !isNew && said.Count == 0 || !Stage.IsReady)
            return;
        if (isBusy && !isComing)
        {
            isBusy = false;
            return;
        }
        if (isNew)
            ShowAnew();
        foreach (var (id, words) in said)
            Stage.Say(id, words);
        said.Clear();
    }

    void ShowAnew()
    {
        Ground.ChangeTo(Land);
        weather.Weather = RegionLook.Sky;
        if (isComing)
        {
            Stage.Enter(direction);
            direction = -1;
        }
        else
        {
            RegionLook.PaintNextFloor();
            Stage.ShowNow();
        }
        Here.Show(isNew: isComing);
        chosen = Map.InteractingEntity;
        isOld = isComing = false;
    }

    void Enter()
    {
        if (Map.IsOnRoad)
            Road.Walk();
        isOld = isComing = true;
    }

    /// <summary>Whoever clicks twice as he is used to wants to go one step.</summary>
    static void TakeWay(int direction)
    {
        if (!Map.IsMoving || !EventSystem.IsDoubleClick)
            Map.TakeWay(direction);
    }

    internal static void Pick(MapEntityData entity)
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

    /// <summary>The picture of the land around the party at this hour.</summary>
    public static string Land => Map.GetCurRegionInfo() is { } region ? RegionLook.GetGround(Map.CurMapID, region) : "";
}
