using System.Runtime.InteropServices;

namespace Songfeng.Panels;

/// <summary>The note about the place where the party stands: what it is like, and who and what is there.</summary>
public sealed class PlaceNote : Component, IPanelPart
{
    const string Indent = "　　";
    const float Gone = .4f;

    /// <summary>Nobody sees somebody change places and clicks so soon after it: he means whoever stood there before.</summary>
    const double Aiming = .15;

    /// <summary>It is as long as what there is to see.</summary>
    const float Tallest = 658, AboveList = 252, PerRow = 44;

    Label TitleText = null!, DescText = null!, CountText = null!;
    ItemList EntityList = null!;
    readonly List<string> seen = [], present = [];
    Action<MapEntityData> picked = null!;
    Action<MapEntityData, bool> pointed = null!;

    /// <summary>The list as it was until it changed, and when that was.</summary>
    string[] before = [];
    double changed;
    bool isHeld;

    /// <summary>The pointer held the names in their places, and has gone.</summary>
    public bool IsLeft => isHeld && !EventSystem.IsOver(EntityList.Node);

    /// <summary>Called with whoever was clicked, and with whomever the player begins or ceases to point at.</summary>
    public void Init(Action<MapEntityData> picked, Action<MapEntityData, bool> pointed)
    {
        this.picked = picked;
        this.pointed = pointed;
        EntityList.Init(() => seen, ShowEntityItem);
        Part.Of(Node)["PlaceBtn"].SetButtonOnClick(static () => UI.Open(Panel.SmallMap, new(Map.CurMapID)));
    }

    /// <param name="isNew">The party has just come here.</param>
    public void Show(bool isNew)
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
        isHeld = !isNew && EventSystem.IsOver(EntityList.Node);
        string[] old = [.. seen];
        if (!isHeld)
            seen.Clear();
        foreach (string id in present)
            if (!seen.Contains(id))
                seen.Add(id);
        if (isNew)
            before = [];
        else if (!old.AsSpan().SequenceEqual(CollectionsMarshal.AsSpan(seen)))
            (before, changed) = (old, Clock.Now);
        EntityList.SetDynamicTotalCount(seen.Count, resetPos: isNew);
        Rect.Height = Math.Min(Tallest, AboveList + PerRow * seen.Count);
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
        cell.ToolTip.Spared = Rect;
        cell.SetButtonOnClick(() => Choose(id));
        var pointer = UIEnterExitListener.Get(cell.Node);
        pointer.Entered = (_, _) => pointed(entity, true);
        pointer.Left = (_, _) => pointed(entity, false);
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
            picked(entity);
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
}
