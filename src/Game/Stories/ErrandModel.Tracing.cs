using System.Text.RegularExpressions;

namespace Songfeng.Game.Stories;

/// <summary>What the player is told of an errand, and where it leads him.</summary>
partial class ErrandModel
{
    /// <summary>The player writes it down, or strikes it out. Places of which he hears are on his map from then on.</summary>
    public void Trace(ErrandData quest, bool on)
    {
        quest.Tracing = on;
        if (on)
            foreach (var lead in GetTracePlaces(quest))
                Map.HearOf(lead.MapID);
        EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
    }

    /// <summary>What people tell of when they are asked: what nobody has seen to yet, and what goes on openly.</summary>
    public IEnumerable<ErrandData> GetHeard() =>
        Running.Where(static quest => quest.Info is { } info
            && info.CheckAttributes(ErrandAttribute.Ask)
            && (quest.FinishedStage.Count == 0 || info.GetStage(quest.Stage)?.Hide == false));

    /// <summary>
    /// In the words of whoever is asked, where those are who want something, and to whom it goes on by now; each in another way, and nobody as
    /// somebody else has just put it.
    /// </summary>
    public IEnumerable<string> TellWhere(ErrandData quest, MapEntityData teller)
    {
        var ways = GameData.SingleMapRegionDescTextList;
        if (quest.EntityList.Exists(one => Entities.GetEntityData(one.ID)?.LocationID == teller.LocationID))
            ways = [.. ways.Except(GameData.FromAfarTextList)];
        int told = 0, manner = 0, answer = quest.ID << 16 ^ teller.TargetID;
        // Whoever only looks into the window doesn't move chance.
        GameRandom.Aside(() => manner = ways.IndexOf(Talks.ChooseWay(ways, answer)));
        var next = quest.Info!.GetStage(quest.TraceStage)?.TraceEntityList;
        for (int i = 0; i < quest.EntityList.Count; i++)
            if ((quest.Info.EntityInfoList[i].AskPos || next?.Contains(i) == true)
                && quest.GetEntity(i) is { } entity && Map.GetMapInfo(entity.LocationID) is { } map)
            {
                string line = Texts.GetText(entity == teller ? "Errand.Myself"
                    : entity.IsInSight ? "Errand.Beside"
                    : ways[(manner + told++) % ways.Count]);
                yield return Texts.ReplaceParam(Texts.ReplaceParam(Texts.ReplaceParam(line, "ENTITY", entity.GetName()), "MAP", map.GetName()),
                    "REGION", map.GetRegionName(entity.RegionID));
            }
    }

    /// <summary>However it ends, whoever does it gets money for it, as its scripts have it.</summary>
    public static bool IsPaid(ErrandData quest) => quest.Info is { } info && info.QuestStages.Where(static stage => stage.EndStage)
        .All(end => BringsMoney(Triggers.GetTrigger(info.TriggerList.ElementAtOrDefault(end.FinishTriggerIdx)?.TriggerID)));

    static bool BringsMoney(Trigger? trigger) => trigger?.Actions
        .SelectMany(static action => Triggers.GetTrigger(action.GetArg("Trigger")?.StringValue)?.Actions ?? [action])
        .Any(static action => action.GetArg("ItemInfo")?.StringValue == Items.GameData.MoneyID) == true;

    public static string GetTraceTitle(ErrandData quest) => quest.Fill(quest.Info?.Words.GetText("TraceTitle") ?? "");

    /// <summary>What he has to do next, and when, if somebody is seldom to be met.</summary>
    public static string GetTraceDesc(ErrandData quest) =>
        quest.Info is not { } info ? "" : quest.Fill(FindReady(quest, info)
                ?? (quest.TraceStage >= 0 ? info.GetStageText(quest.TraceStage, "TraceLog")
                    : info.Words.GetText(IsLostThingFound(quest) ? "FoundDesc" : "TraceDesc")))
            + string.Concat(GetTracedPeople(quest).Select(static one => one.Info?.GetShortHours(one.GetName())));

    /// <summary>What a stage has to say when all is done that it waited for.</summary>
    static string? FindReady(ErrandData quest, ErrandInfo info) =>
        (from stage in info.QuestStages.Index()
         let words = info.GetStageText(stage.Index, "TraceReady")
         where words != "" && CanFollow(quest, stage.Index) && IsFulfilled(quest, info, stage.Item.EventTriggerIdx)
         select words).FirstOrDefault();

    /// <summary>What lay somewhere on the land is in the party's bags.</summary>
    static bool IsLostThingFound(ErrandData quest) => quest.Info!.RandomItemList.Index().Any(slot =>
        slot.Item.PlaceType == ErrandItemPlaceType.MapRegion
        && quest.QuestItemDataList.ElementAtOrDefault(slot.Index) is { } lost && Items.GetBackpackItemAmount(lost.ItemInfoID) >= lost.Amount);

    /// <summary>How long there is time for it, in days while there are some; empty if that doesn't matter.</summary>
    public static string GetTimeText(ErrandData quest) =>
        quest.RemainTime is > 0 and var left ? Texts.FormatTextID("Errand.Left", TimeModel.GetTimeLeft(left)) : "";

    /// <summary>Whom and what he finds where, also by night, when the shops are closed.</summary>
    public static IEnumerable<Lead> GetTracePlaces(ErrandData quest)
    {
        if (quest.Info is not { } info)
            yield break;
        foreach (var entity in GetTracedPeople(quest))
            yield return Lead.To(entity);
        var stage = info.GetStage(quest.TraceStage);
        if (stage is { TraceEntityList.Count: > 0 } || IsLostThingFound(quest))
            yield break;
        for (int i = 0; i < quest.MapRegionList.Count; i++)
            if ((stage?.TracePosList.Contains(i) ?? info.MapRegionList[i].TracePos) && quest.MapRegionList[i] is { Hide: false } place)
                yield return FindAwaited(quest, place) is { } who ? Lead.To(who) : new("", place.MapID, place.RegionID);
    }

    /// <summary>To whom he was to go next, or where to if nobody waits there.</summary>
    static string GetNextGoal(ErrandData quest) => GetTracePlaces(quest)
        .Select(static goal => goal.Name.Length > 0 ? goal.Name : Map.GetMapInfo(goal.MapID)?.GetRegionName(goal.RegionID) ?? "")
        .FirstOrDefault(quest.EntityList.Select(static one => one.Name).FirstOrDefault(""));

    /// <summary>With whom it goes on there.</summary>
    static MapEntityData? FindAwaited(ErrandData quest, MapRegion place) => Enumerable.Range(0, quest.EntityList.Count).Select(quest.GetEntity)
        .FirstOrDefault(one => one is not null && one.LocationID == place.MapID && one.RegionID == place.RegionID && Errands.IsLookedFor(one.ID));

    static IEnumerable<MapEntityData> GetTracedPeople(ErrandData quest)
    {
        var stage = quest.Info!.GetStage(quest.TraceStage);
        for (int i = 0; i < quest.EntityList.Count; i++)
            if ((stage?.TraceEntityList.Contains(i) ?? quest.Info.EntityInfoList[i].AskPos)
                && quest.GetEntity(i) is { } entity
                && !entity.CheckState(EntityState.Dead))
                yield return entity;
    }
}

/// <summary>Puts who and what an errand is about into its texts: "把&lt;ITEM=0>送到&lt;ENTITYPOS=1>".</summary>
public static partial class ErrandTexts
{
    /// <summary>Somebody or something of the land says it to the leader, or nobody does.</summary>
    public static string Fill(this ErrandData quest, string text, MapEntityData? speaker = null) => quest.FillSlots(ScriptTexts.FillAsSaid(text, speaker));

    /// <summary>The leader says it to whoever has asked.</summary>
    public static string FillAnswer(this ErrandData quest, string text, MapEntityData? asker) =>
        quest.FillSlots(ScriptTexts.Fill(text, People.GetLeader(), asker?.GetTarget<Character>()));

    /// <summary>Of several lines that of its scene. What stands for nothing stays as it is, and names as they were typed: they come last.</summary>
    static string FillSlots(this ErrandData quest, string text) =>
        Slot().Replace(ChooseScene(text.Split('\n'), quest.Scene), word => Find(quest, word.Groups[1].Value, word.Groups[2].Value[0] - '0') ?? word.Value);

    static string ChooseScene(string[] lines, int scene) => lines[scene % lines.Length];

    /// <summary>The slots that a text names, each with what is wanted of it.</summary>
    public static IEnumerable<(string Word, int Slot)> SlotsIn(string text) =>
        Slot().Matches(text).Select(static word => (word.Groups[1].Value, word.Groups[2].Value[0] - '0'));

    static string? Find(ErrandData quest, string word, int slot) => word switch
    {
        "ENTITY" => quest.EntityList.ElementAtOrDefault(slot)?.Name,
        "IT" => quest.EntityList.ElementAtOrDefault(slot)?.GenderName,
        "ENTITYPOS" => quest.GetEntity(slot) is { } entity ? NameOf(entity.LocationID) + NameOf(entity.LocationID, entity.RegionID) : null,
        "ITEM" => quest.QuestItemDataList.ElementAtOrDefault(slot) is { } thing && Items.TryGetItemInfo(thing.ItemInfoID, out var kind)
            ? NameOf(kind, thing.Amount, Items.GetItemDataByID(thing.ItemDataID)?.GetName() ?? kind.GetName())
            : null,
        "MAP" => quest.MapRegionList.ElementAtOrDefault(slot) is { } place ? NameOf(place.MapID) : null,
        "REGION" => quest.MapRegionList.ElementAtOrDefault(slot) is { } place ? NameOf(place.MapID, place.RegionID) : null,
        // How many of its kind are still on: lamps that burn.
        "LIT" => quest.GetEntity(slot) is { } first
            ? Texts.GetChineseAmount(quest.EntityList.Count(one => Entities.GetEntityData(one.ID) is EnvironmentEntity { IsOn: true } thing
                && thing.InfoID == first.InfoID))
            : null,
        "SAID" => quest.Said,
        "Alliance" => Alliances.GetAllianceInfo(quest.AllianceIDList.ElementAtOrDefault(slot))?.GetName(),
        _ => null,
    };

    static string NameOf(ItemInfo kind, int amount, string name) => kind.CheckAttributes(ItemInfoAttributes.IsMoney) ? Items.GetMoneyText(amount)
        : amount > 1 ? Items.WithUnit(kind, amount, name)
        : name;

    static string NameOf(string mapID) => Map.GetMapInfo(mapID)?.GetName() ?? "";

    static string NameOf(string mapID, string regionID) => Map.GetMapInfo(mapID)?.GetRegionName(regionID) ?? "";

    [GeneratedRegex("<([A-Za-z]+)=([0-9])>")]
    private static partial Regex Slot();
}
