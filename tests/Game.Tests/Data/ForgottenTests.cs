using System.Text.RegularExpressions;
using Songfeng.ContentBuilder;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Data;

/// <summary>What code and content want of each other, and one of them has forgotten: the builder tells it, and not the player.</summary>
public sealed class ForgottenTests
{
    [Fact]
    public void APartThatAPanelAsksForIsMissedWhereItBelongs()
    {
        using var project = new Project(
            ("src/Panels/Rooms.cs", """
                public abstract class PanelBuilding
                {
                    void Fill() => (Container["Title"]!.Active, Container["Words"]!.Active, row["Name"]!.Active) = (true, true, true);
                }
                sealed class PanelClinic
                {
                    void Fill() => (Container["Bed"]!.Active, Container["Title"]!.Active, row["Name"]!.Active) = (names["Nobody"]?.Active == true, true, true);
                }
                """),
            ("content/panels/frames/room.xml", """
                <frame>
                  <text name="Title"/>
                  <text name="Wordz"/>
                  <column items="true"><node><text name="Name"/></node></column>
                  <slot/>
                </frame>
                """),
            ("content/panels/School/PanelQuietroom.xml", """<panel><use frame="room"/></panel>"""),
            ("content/panels/School/PanelClinic.xml", """
                <panel><use frame="room">
                  <node name="Beds"/>
                </use></panel>
                """));
        Assert.Equal("""
            content/panels/School/PanelClinic.xml:2: there is no part 'Bed', for which Rooms.cs:7 asks; 'Beds' is the nearest
            content/panels/frames/room.xml:3: there is no part 'Words', for which Rooms.cs:3 asks; 'Wordz' is the nearest
            """, project.Check(PanelStep.Run, "there is no part"));
    }

    [Fact]
    public void CodeAndTextsMustKnowWhatTheyNameOfEachOther()
    {
        using var project = new Project(
            ("src/Game/Apiary.cs", """
                /// <summary>See <see cref="Hive.Queen"/>.</summary>
                static readonly EventKey Swarm = new("Apiary.Swarm");
                void Gather() => Buildings.Say(id, "Apiary.Gathered", Read("Apiary.json"), Texts.GetText("Minus"));
                string Tell() => Texts.GetText("Honey") + Texts.GetText(128001) + thing.Texts.GetText("Own");
                string Count() => Texts.GetText($"Number.{bees}") + Texts.GetText($"Hive.{state}") + Texts.GetText($"First{day}") + Texts.GetText($"Last{day}");
                string Fill(string text) => text.Replace("[BEE]", queen) + hive["Bee"];
                string Now() => Texts.FormatTextID("Time.HourAndQuarter", Ask("one, two", 3)) + Texts.FormatTextID("Time.ShortDate", 1, Ask(), 3);
                """),
            ("content/texts/bees.json", """
                { "Swarm": "[BEE]飞了。",
                  "Apiary": "[BEA]回来了。", "Hum": "[BEE]，[BEE]，[Bee]。",
                  "Honey.Price": "{0:money}，{1:mony}" }
                """),
            ("content/panels/PanelApiary.xml", """
                <panel>
                  <text text="@Minus"/><text text="@Apiary.Title"/>
                  <use frame="building"><node name="Minus"/><node name="HivesRoot"/></use>
                </panel>
                """));
        using var game = new TestGame();
        Assert.Equal("""
            src/Game/Apiary.cs:3: there is no text 'Apiary.Gathered'
            src/Game/Apiary.cs:4: the text 128001 is named by its number; give it a key in words
            src/Game/Apiary.cs:4: there is no text 'Honey'
            src/Game/Apiary.cs:5: there is no text that begins with 'Hive.'
            src/Game/Apiary.cs:5: there is no text that begins with 'Last'
            content/panels/PanelApiary.xml:2: there is no text 'Apiary.Title'
            content/panels/PanelApiary.xml:3: there is no text 'HivesRoot' for the slip of this page
            content/texts: Time.HourAndQuarter: it has a place {1}, and the game puts nothing there
            content/texts/bees.json:2: nobody knows what [BEA] means
            content/texts/bees.json:2: nobody knows what [Bee] means
            content/texts/bees.json:3: nobody knows how to write {1:mony}
            """, project.Check(TextStep.Run, "Apiary", "bees", "has a place"));
    }

    [Fact]
    public void ATextThatNobodyAsksForIsTold()
    {
        using var project = new Project(
            ("src/Game/Bee.cs", """string Tell(int i) => Words.GetText("Desc") + Words.GetText($"hum{i}");"""),
            ("content/data/Bees.json", """
                { "queen": { "Sting": "ouch", "Wakes": "ShowPrompt(GetTriggerText('woken-up'))", "Texts": { "Desc": "不出门。", "woken-up": "谁？",
                    "Decs": "出门。",
                    "ouch": "疼。", "0": "嗡。", "hum2": "嗡嗡。",
                    "hive": { "Desc": "满了。",
                      "ham2": "空了。" } } } }
                """));
        Assert.Equal("""
            content/data/Bees.json:2: nobody reads the text 'Decs'
            content/data/Bees.json:4: nobody reads the text 'hive'
            content/data/Bees.json:5: nobody reads the text 'ham2'
            """, project.Check(UnreadStep.Run, "Bees"));
    }

    /// <summary>
    /// Of one kind of building there is only the row, of another not even that, and of a kind of work only the model.
    /// All else has what it needs.
    /// </summary>
    [Fact]
    public void EachStepThatANewBuildingStillNeedsIsNamed()
    {
        using var game = new WholeGame();
        const DispatchType work = DispatchType.Escort, endless = DispatchType.MakeWine;
        Buildings.GameData.BuildingInfoMap[BuildingType.Ranch] = new() { ID = BuildingType.Ranch, Work = DispatchType.Strike };
        Buildings.GameData.BuildingInfoMap[BuildingType.Clinic].EnvObjID = "building-apiary";
        Buildings.GameData.BuildingInfoMap[BuildingType.House].Looks[0] = new(If: null, Outside: ["westyrad"], Inside: null, Before: "lang", Cover: null);
        Buildings.AddModel(BuildingType.Clinic, new Deserted());
        Buildings.GameData.BuildingInfoMap.Remove(BuildingType.Stable);
        Schedules.AddHandler(new(work) { FindPlace = _ => null });
        People.GameData.DispatchInfoMap.Remove(work);
        People.GameData.DispatchInfoMap[endless] = new() { NameID = "Work.MakeWine" };
        var build = new Build(WholeGame.Content(), "", checkOnly: true);
        BuildingStep.Run(build);
        Assert.Equal("""
            content/data/Building.json: BuildingInfoMap.Ranch: it has neither MaxCount nor MaxCountTech, so nobody can build it
            content/data/Building.json: BuildingInfoMap.Ranch: it has no DescID
            content/data/Building.json: BuildingInfoMap.Ranch: it has no EnvObjID, which stands for it on the land
            content/data/Building.json: BuildingInfoMap.Ranch: it has no NameID
            content/data/Building.json: BuildingInfoMap.Ranch: it has no Panel
            content/data/Building.json: BuildingInfoMap.Ranch: it has no SummaryID
            content/data/Building.json: BuildingInfoMap.Ranch: it has no TotalProgress, the work that it takes to build it
            content/data/Building.json: BuildingInfoMap.Ranch: no model keeps it: one has to call AddModel(BuildingType.Ranch, this), and to stand in src/Game/Framework/GlobalManager.Models.cs
            content/data/Building.json: BuildingInfoMap.Ranch: nobody finds his way to its work: a model has to call AddHandler(new(DispatchType.Strike) { FindPlace = ... })
            content/data/Building.json: BuildingInfoMap.House.Looks[0].Before: no story has a picture 'scene_..._lang'
            content/data/Building.json: BuildingInfoMap.House.Looks[0].Outside: nobody can paint 'front_westyrad'; 'front_westyard' is the nearest
            content/data/Building.json: BuildingInfoMap.House.Looks[0].Outside: nobody can paint 'place_westyrad'; 'place_westyard' is the nearest
            content/data/Building.json: BuildingInfoMap.Clinic: 'building-apiary' is missing in Fixture/FixtureInfo
            content/data/Building.json: BuildingInfoMap.Clinic: its model has no GetMaxWorkerCount, so there is room for nobody
            content/data/Building.json: BuildingInfoMap.Clinic: nobody can paint 'front_apiary'; src/Art/Fronts/LandFronts.cs is one place for it
            content/data/Building.json: BuildingInfoMap.Clinic: nobody can paint 'place_apiary'; src/Art/Places/SchoolPlaces.cs is one place for it
            content/data/Building.json: BuildingInfoMap.Clinic: nobody can paint 'room_apiary'; src/Art/Places/OpenRooms.cs is one place for it
            content/data/Building.json: BuildingInfoMap.Stable: StableModel keeps it, but it has no row
            content/data/Character.json: DispatchInfoMap.Escort: no building in Building.json has it as its Work
            content/data/Character.json: DispatchInfoMap.Escort: src/Panels/School/Buildings/Poses.cs doesn't say how somebody looks who does it
            content/data/Character.json: DispatchInfoMap.Escort: this work has no row with a name
            content/data/Character.json: DispatchInfoMap.MakeWine: it has no BaseWorkSpeed, so nothing comes of it
            content/data/Character.json: DispatchInfoMap.MakeWine: it has no ControlBySchedule, so nobody who has begun ever stops
            content/data/Schedule.json: ScheduleTypeList: Escort is missing, so nobody is ever sent there
            content/data/Schedule.json: ScheduleInfoMap.Escort: this work has no row with a name
            content/texts: there is no text 'Schedule.About.Escort'
            """, Regex.Replace(Project.Tell(build, ""), @":\d+:", ":")); // the lines of the game's own tables change
    }

    [Fact]
    public void ABuildThatFailsLeavesThePackageAsItWas()
    {
        using var game = new TestGame();
        Scene.Reset(); // the builder starts it by itself
        string package = Directory.CreateDirectory(Path.Combine(game.Folder, "package")).FullName, map = Path.Combine(package, "map");
        File.WriteAllText(map, "yesterday's");
        Assert.Equal(1, Builder.Run(game.Folder, package, checkOnly: false));
        Assert.Equal([map], Directory.GetFiles(package, "*", SearchOption.AllDirectories));
    }

    sealed class Deserted : IBuildingModel;

    /// <summary>A folder with a little code and content.</summary>
    sealed class Project : IDisposable
    {
        readonly string folder = Directory.CreateTempSubdirectory("songfeng").FullName;

        public Project(params (string File, string Text)[] files)
        {
            foreach (var (file, text) in files)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
                File.WriteAllText(Path.Combine(folder, file), text);
            }
        }

        public string Check(Action<Build> step, params string[] about)
        {
            var build = new Build(Path.Combine(folder, "content"), "", checkOnly: true);
            step(build);
            return Tell(build, about);
        }

        public static string Tell(Build build, params string[] about)
        {
            var told = new StringWriter();
            build.Problems.Print(told, "content");
            return string.Join('\n', told.ToString().Split('\n').Where(line => about.Any(line.Contains))).Trim();
        }

        public void Dispose() => Directory.Delete(folder, recursive: true);
    }
}
