/*
 * Registers the functions by which scripts read and steer an errand. Each entry pairs a signature
 * with a small function that takes its arguments from the call by position; where the first is an
 * errand, Quest fetches it. Readers look up a slot in the lists of the errand or its template, and
 * a missing errand or slot gives an empty value or -1. Actions hand the work to Errands, except
 * for hiding a region, which changes the errand's own list here.
 */
namespace Songfeng.Game.Stories;

/// <summary>How scripts find the errand that they are about, and who and what belongs to it. What there isn't is 0 or empty.</summary>
static class ErrandFunctions
{
    /// <summary>
    /// The order of arguments in a signature must match the numbers its function reads, such as
    /// errand 0 and slot 1, so change both together.
    /// </summary>
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Errand);
        table.Object("Errand GetCurErrand()", "The errand that the running script is about.",
            static (in c) => c.Context.GetObjectArg<ErrandData>(ContextArgType.TriggerErrand));
        table.Object("Errand GetErrandByTrigger(DynamicTrigger id)", "The errand to which a trigger belongs that was added for it.",
            static (in c) => Errands.GetQuestDataByTriggerID(c.Int(0)));
        // ElementAtOrDefault would give 0 for a missing slot, but TriggerList marks none with -1,
        // so the range is tested by hand. The cast catches negative slots too: -1 becomes
        // 4294967295, beyond any count.
        table.Int("DynamicTrigger GetErrandAddedTrigger(Errand errand, Value slot)",
            "The trigger in this slot of the errand, as it was added for it.",
            static (in c) => Quest(c)?.TriggerList is { } list && c.Int(1) is var i && (uint)i < list.Count ? list[i] : -1);
        // This reads the template through Info and gives the id of the trigger's definition, not
        // the number of the one added for this errand.
        table.Text("Trigger GetErrandTrigger(Errand errand, Value slot)", "The trigger in this slot of the errand.",
            static (in c) => Quest(c)?.Info?.TriggerList.ElementAtOrDefault(c.Int(1))?.TriggerID ?? "");
        table.Text("Family GetErrandAlliance(Errand errand, Value slot)", "The faction in this slot of the errand.",
            static (in c) => Quest(c)?.AllianceIDList.ElementAtOrDefault(c.Int(1)) ?? "");
        table.Text("MapEntityData GetErrandEntity(Errand errand, Value slot)", "The person in this slot of the errand.",
            static (in c) => Quest(c)?.EntityList.ElementAtOrDefault(c.Int(1))?.ID ?? "");
        table.Text("MapRegion GetErrandMapRegion(Errand errand, Value slot)", "The region in this slot of the errand.",
            static (in c) => Quest(c)?.MapRegionList.ElementAtOrDefault(c.Int(1)) is { } place ? RegionKey.Of(place.MapID, place.RegionID) : "");
        table.Object("ErrandItemData GetErrandItem(Errand errand, Value slot)",
            "The thing in this slot of the errand, with how many are wanted.",
            static (in c) => Quest(c)?.QuestItemDataList.ElementAtOrDefault(c.Int(1)));
        table.Int("Amount GetErrandItemAmount(ErrandItemData thing)", "How many of the thing the errand is about.",
            static (in c) => c.Object<ErrandItemData>(0)?.Amount ?? 0);
        table.Int("ItemData GetErrandItemData(ErrandItemData thing)", "The very thing that the errand is about.",
            static (in c) => c.Object<ErrandItemData>(0)?.ItemDataID ?? 0);
        table.Text("ItemInfo GetErrandItemInfoID(ErrandItemData thing)", "The kind of thing that the errand is about.",
            static (in c) => c.Object<ErrandItemData>(0)?.ItemInfoID ?? "");

        table.Action("Null SetErrandStage(Errand errand, ErrandStage stage)", "The errand goes on with this stage.",
            static (in c) => Errands.SetQuestStage(Quest(c), c.Int(1)));
        table.Action("Null RemoveErrand(Errand errand)", "The errand is forgotten.", static (in c) => Errands.RemoveQuest(Quest(c)?.ID ?? 0));
        table.Action("Null SetErrandTrace(Errand errand, BoolValue on)",
            "The errand stands among what the player is after, or with false, no longer.",
            static (in c) =>
            {
                if (Quest(c) is { } errand)
                    Errands.Trace(errand, c.Bool(1));
            });
        table.Action("Null SetErrandRegionHide(Errand errand, Value slot)", "The player is no longer shown the region in this slot of the errand.",
            static (in c) =>
            {
                if (Quest(c)?.MapRegionList is not { } places || c.Int(1) is var i && (uint)i >= places.Count)
                    return;
                // A MapRegion can't be changed in place, so a copy takes its slot. Removing it
                // would shift the numbers by which stages name later places.
                places[i] = places[i] with { Hide = true };
                // This follows the change, so that listeners find the new flag.
                EventDispatcher.Broadcast(Events.TraceLog.UpdateAllTrace);
            });
    }

    static ErrandData? Quest(in Call c) => c.Object<ErrandData>(0);
}
