/*
 * Walks the building types, the shared looks, the kinds of work and the building properties, and
 * holds each against tables, models, painters, panels and texts that other code looks up by name.
 * Faults are gathered as problems under the path of the table entry at fault, so that one run can
 * tell of many. A building and its work are checked from both ends: from the building's row to a
 * handler, and from the handler back to a room and a timetable.
 */
using Songfeng.Art;

namespace Songfeng.ContentBuilder;

/// <summary>
/// Checks that a building has all that it is made of, and its work all that brings people there. What was forgotten fails
/// nowhere: the building is never on the list, or nobody ever comes.
/// </summary>
public sealed class BuildingStep(Build build)
{
    /// <summary>
    /// View goes to GetPicture; Painter is only named in the message, as a path below src/Art.
    /// </summary>
    static readonly (string View, string Painter)[] views =
        [("place", "Places/SchoolPlaces.cs"), ("front", "Fronts/LandFronts.cs"), ("room", "Places/OpenRooms.cs")];

    /// <summary>What needs no building, or whatever is there.</summary>
    static readonly DispatchType[] anywhere = [DispatchType.Build, DispatchType.Clear, DispatchType.SeeDoctor, DispatchType.Lying];

    public static void Run(Build build)
    {
        var step = new BuildingStep(build);
        // A type with neither row nor model passes unreported; only a model without a row is a
        // fault here.
        foreach (var type in Enum.GetValues<BuildingType>())
            if (Buildings.GetBuildingInfoByID(type) is { } info)
                step.CheckBuilding(info);
            else if (Buildings.GetModel(type) is { } model)
                build.AddProblem("Building", $"BuildingInfoMap.{type}", $"{model.GetType().Name} keeps it, but it has no row");
        step.CheckLooks(Buildings.GameData.Looks, nameof(BuildingGameData.Looks));
        foreach (var work in Enum.GetValues<DispatchType>())
            step.CheckWork(work);
        foreach (var property in Enum.GetValues<BuildingProperty>())
            step.CheckText($"Building{property}");
    }

    void CheckBuilding(BuildingInfo info)
    {
        foreach (var (member, text) in (ReadOnlySpan<(string, string)>)
        [
            (nameof(info.NameID), info.NameID), (nameof(info.DescID), info.DescID), (nameof(info.SummaryID), info.SummaryID),
        ])
            if (text == "")
                Problem($"it has no {member}");
        // Without this id only its absence is reported, as the fixture and the three pictures are
        // looked up only once there is one.
        if (info.EnvObjID == "")
            Problem($"it has no {nameof(info.EnvObjID)}, which stands for it on the land");
        else
        {
            // The id may be that of an entity, and then the fixture is looked up by its TargetID;
            // otherwise the id itself is taken.
            if (Fixtures.GetEnvObjInfo(Entities.GetEntityInfo(info.EnvObjID)?.TargetID ?? info.EnvObjID) is null)
                Problem($"'{info.EnvObjID}' is missing in Fixture/FixtureInfo");
            foreach (var (view, painter) in views)
                if (info.GetPicture(view) is var picture && Painter.Find(picture) is null)
                    Problem($"nobody can paint '{picture}'; src/Art/{painter} is one place for it");
        }

        CheckLooks(info.Looks, $"BuildingInfoMap.{info.ID}.{nameof(info.Looks)}");

        // A building that can move leaves its ground behind, so no region of the home map may bear
        // the same name as the building. One with ForbidMove may share it.
        string home = Map.GameData.HomeMapID;
        if (!info.ForbidMove && Map.GetMapInfo(home) is { } land)
            foreach (string site in land.RegionDataDict.Keys)
                if (land.Words[site]?.GetText("Name") == info.GetName())
                    build.AddProblem("Map/MapInfo", $"{home}.Texts.{site}.Name",
                        $"the free ground would still be called '{info.GetName()}' when that has moved");

        // What only the founders leave behind needs no more.
        if (Buildings.GetModel(info.ID) is null && Buildings.GameData.BuildingDataMap.Values.Any(first => first.InfoID == info.ID))
            return;
        // GetMethod on a class finds public methods of it and its base classes, but not a default
        // body in the interface. A model that leaves GetMaxWorkerCount to IBuildingModel is
        // therefore reported, though only if the building has Work.
        if (Buildings.GetModel(info.ID) is null)
            Problem($"no model keeps it: one has to call AddModel(BuildingType.{info.ID}, this), and to stand in src/Game/Framework/GlobalManager.Models.cs");
        else if (info.Work is not null && Buildings.GetModel(info.ID)!.GetType().GetMethod(nameof(IBuildingModel.GetMaxWorkerCount)) is null)
            Problem($"its model has no {nameof(IBuildingModel.GetMaxWorkerCount)}, so there is room for nobody");
        if (info.TotalProgress == 0)
            Problem($"it has no {nameof(info.TotalProgress)}, the work that it takes to build it");
        // Any one of the three is enough: a count, a tech that gives one, or a region of the
        // estates that holds this type.
        if (info.MaxCount == 0 && string.IsNullOrEmpty(info.MaxCountTech) && !Estates.GameData.RegionBuildingTypeMap.ContainsValue(info.ID))
            Problem($"it has neither {nameof(info.MaxCount)} nor {nameof(info.MaxCountTech)}, so nobody can build it");
        // Each test needs the one before it, so only the first fault of a panel is told.
        if (info.Panel == "")
            Problem($"it has no {nameof(info.Panel)}");
        else if (Panels.Panel.Find(info.Panel) is not (PanelKey<int> or PanelKey))
            Problem($"src/Panels/Base/Panel.cs has no line for its panel: PanelKey<int> {info.Panel} = new();");
        else if (!build.Files("panels", $"Panel{info.Panel}.xml").Any())
            Problem($"its panel needs both a class and a file, Panel{info.Panel}.cs and .xml");
        // No handler at all and a handler without FindPlace count alike; a building without Work
        // needs neither.
        if (info.Work is { } work && Schedules.GetHandler(work)?.FindPlace is null)
            Problem($"nobody finds his way to its work: a model has to call AddHandler(new(DispatchType.{work}) {{ FindPlace = ... }})");

        void Problem(string what) => build.AddProblem("Building", $"BuildingInfoMap.{info.ID}", what);
    }

    /// <summary>
    /// Serves the shared list and that of each building; where is the path put before the index, so
    /// a bad Inside in the second shared look is reported at Looks[1].Inside.
    /// </summary>
    void CheckLooks(List<BuildingLook> looks, string where)
    {
        for (int i = 0; i < looks.Count; i++)
        {
            var look = looks[i];
            // Each kind is painted twice, from the place and from the front, so one forgotten kind
            // can give two problems.
            foreach (string kind in look.Outside ?? [])
            {
                Check(nameof(look.Outside), "place_", kind);
                Check(nameof(look.Outside), "front_", kind);
            }
            Check(nameof(look.Inside), "room_", look.Inside);
            Check(nameof(look.Cover), "front_gate_", look.Cover);
            // One story with such a scene is enough, since a look doesn't say which story it
            // belongs to.
            if (look.Before is { } end && !Quests.QuestInfos.Keys.Any(story => Painter.Find($"scene_{story}_{end}") is not null))
                Problem(nameof(look.Before), $"no story has a picture 'scene_..._{end}'");

            // Null means that the look sets nothing there, and is no fault.
            void Check(string member, string family, string? name)
            {
                if (name is not null && Painter.Find(family + name) is null)
                    Problem(member, $"nobody can paint '{family}{name}'; '{Spelling.Nearest(family + name, Painter.Names)}' is the nearest");
            }

            void Problem(string member, string what) => build.AddProblem("Building", $"{where}[{i}].{member}", what);
        }
    }

    void CheckWork(DispatchType work)
    {
        // Null if there is no row. The property patterns below don't match null, so a missing row
        // is reported once and not again for its speed or schedule.
        var info = People.GameData.DispatchInfoMap.GetValueOrDefault(work);
        if (info is not { NameID.Length: > 0 })
            Problem("this work has no row with a name");
        // Work that nobody can find the way to needs none of what follows; if a building has it as
        // its Work, CheckBuilding reports the missing handler.
        if (Schedules.GetHandler(work) is not { FindPlace: not null } handler)
            return;
        if (info is { BaseWorkSpeed: 0 })
            Problem($"it has no {nameof(info.BaseWorkSpeed)}, so nothing comes of it");
        if (info is { ControlBySchedule: false })
            Problem($"it has no {nameof(info.ControlBySchedule)}, so nobody who has begun ever stops");
        // Looking just like somebody who does nothing is taken as a sign that the activity has no
        // pose of its own.
        if (Panels.Poses.Of(handler.Activity) == Panels.Poses.Of(DispatchType.None))
            Problem("src/Panels/School/Buildings/Poses.cs doesn't say how somebody looks who does it");
        if (ScheduleModel.GetRoom(work) is null && !anywhere.Contains(work))
            Problem($"no building in Building.json has it as its {nameof(BuildingInfo.Work)}");
        var timetable = Schedules.GameData;
        if (!timetable.ScheduleTypeList.Contains(work))
            build.AddProblem("Schedule", nameof(timetable.ScheduleTypeList), $"{work} is missing, so nobody is ever sent there");
        if (timetable.ScheduleInfoMap.GetValueOrDefault(work) is not { NameText.Length: > 0 })
            build.AddProblem("Schedule", $"{nameof(timetable.ScheduleInfoMap)}.{work}", "this work has no row with a name");
        CheckText($"Schedule.About.{work}");

        void Problem(string what) => build.AddProblem("Character", $"DispatchInfoMap.{work}", what);
    }

    void CheckText(string key)
    {
        // The key is put together from an enum name, so a new member of the enum needs a new text.
        // Null stands where other steps give a line, as a missing text has none.
        if (!Texts.ContainsText(key))
            build.Problems.Add("texts", null, $"there is no text '{key}'");
    }
}
