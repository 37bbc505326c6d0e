using System.Text;
using Songfeng.ContentBuilder.Author;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Data;

/// <summary>Ids change, and nothing else does.</summary>
public sealed class NewNameTests
{
    [Theory]
    [InlineData("dog", "hound", """
        { // the dog of the inn
          "dog": { "Name": "dog-day", "Near": ["dog", "hot dog"], "Call": "Feed('dog', 'dogs', 'dog/3')" },
        }
        """, """
        { // the dog of the inn
          "hound": { "Name": "dog-day", "Near": ["hound", "hot hound"], "Call": "Feed('hound', 'dogs', 'hound/3')" },
        }
        """)]
    [InlineData("town/gate", "town/arch", """
        { "town": { "StartRegionID": "gate", "NearestCity": "hill", "Rooms": { "gate": { "LocationID": "hill", "RegionID": "gate" } } },
          "hill": { "MapCenterID": "gate", "NearestCity": "town", "Rooms": { "gate": { "LocationID": "town", "RegionID": "gate" } },
            "Go": "Go('town/gate', 'hill/gate')" },
          "Wolf": [1, "gate", 0, "hill", "gate", "town", "gate"], "HomeMapID": "town", "HomeExitRegionID": "gate", "MapID": "hill", "RegionID": "gate" }
        """, """
        { "town": { "StartRegionID": "arch", "NearestCity": "hill", "Rooms": { "arch": { "LocationID": "hill", "RegionID": "gate" } } },
          "hill": { "MapCenterID": "gate", "NearestCity": "town", "Rooms": { "gate": { "LocationID": "town", "RegionID": "arch" } },
            "Go": "Go('town/arch', 'hill/gate')" },
          "Wolf": [1, "gate", 0, "hill", "gate", "town", "arch"], "HomeMapID": "town", "HomeExitRegionID": "arch", "MapID": "hill", "RegionID": "gate" }
        """)]
    [InlineData("well", "pump", """
        { "town": { "Rooms": { "well": { "LocationID": "town", "RegionID": "well" } } }, "well": { "Sound": "well.ogg", "Where": "town/well, well" } }
        """, """
        { "town": { "Rooms": { "well": { "LocationID": "town", "RegionID": "well" } } }, "pump": { "Sound": "well.ogg", "Where": "town/well, pump" } }
        """)]
    public void OnlyWhatMeansItIsCalledOtherwise(string old, string now, string before, string after)
    {
        var table = new JsonText(Encoding.UTF8.GetBytes(before));
        new NewName(old, now, ["town"]).Change(table);
        Assert.Equal(after, Encoding.UTF8.GetString(table.Changed()));
    }

    /// <summary>In a school of many years things have such numbers, too.</summary>
    [Fact]
    public void ANumberIsAWordOnlyWhereItIsMeantSo()
    {
        var saved = SaveFiles.None;
        saved.Write("Road", new Dictionary<string, string> { ["Story"] = "4000" });
        saved.Write("Things", new Dictionary<string, string> { ["4000"] = "bowl" });
        saved.Change([new("4000", "Road.Rain", File: "Road")]);
        Assert.Equal("Road.Rain", saved.Read<Dictionary<string, string>>("Road")!["Story"]);
        Assert.Equal("bowl", saved.Read<Dictionary<string, string>>("Things")!["4000"]);
    }

    [Fact]
    public void WhatWasRenamedTwiceIsFoundFromEachOfItsNames()
    {
        string content = Directory.CreateTempSubdirectory().FullName, data = Path.Combine(content, "data"), names = Path.Combine(data, "Renames.json");
        Directory.CreateDirectory(data);
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        File.WriteAllText(names, "[]");
        File.WriteAllText(Path.Combine(data, "Map.json"), """{ "town": { "RegionDataDict": { "gate": {}, "wall": {} } } }""");

        Assert.Null(NamingCommands.Rename(content, "town/gate", "town/arch"));
        Assert.Equal("there is a 'town/wall' already", NamingCommands.Rename(content, "town/arch", "town/wall"));
        Assert.Null(NamingCommands.Rename(content, "town", "city"));
        Assert.Null(NamingCommands.Rename(content, "city", "town"));
        Assert.Null(NamingCommands.Rename(content, "town", "port"));

        var all = Json.Read<List<NewName>>(File.ReadAllBytes(names));
        string[] saved = ["town/gate", "town/arch", "city/arch"];
        Assert.All(saved.Index(), one => Assert.Equal("port/arch", all!.Skip(one.Index).Aggregate(one.Item, static (text, name) => name.In(text))));
        Directory.Delete(content, recursive: true);
    }

    /// <summary>Else people would stand in the well from then on, and nobody would be told.</summary>
    [Fact]
    public void PeopleKeepTheirPlacesInAStoryThatGetsAnotherName()
    {
        string content = Directory.CreateTempSubdirectory().FullName, places = Path.Combine(content, "data", "StorySetting.json");
        foreach (var (file, text) in ((string, string)[])[("data/StorySetting.json", """{ "Stories": { "ask-well": { "Own": [800] } } }"""),
            ("data/Asked.json", """{ "ask-well": { "mActions": [] } }"""), ("data/Renames.json", "[]"), ("texts/all.json", "{}")])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, file))!);
            File.WriteAllText(Path.Combine(content, file), text);
        }
        Assert.Null(NamingCommands.Rename(content, "ask-well", "ask-pit"));
        Assert.Equal("""{ "Stories": { "ask-pit": { "Own": [800] } } }""", File.ReadAllText(places));
        Directory.Delete(content, recursive: true);
    }

    /// <summary>What comes of the answers, and what is remembered of them; another question keeps its own name.</summary>
    [Fact]
    public void AQuestionTakesAlongWhatIsCalledAfterIt()
    {
        string content = Directory.CreateTempSubdirectory().FullName, asked = Path.Combine(content, "data", "Asked.json");
        Directory.CreateDirectory(Path.Combine(content, "data"));
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        File.WriteAllText(Path.Combine(content, "data", "Renames.json"), "[]");
        File.WriteAllText(asked, """
            {
              "ask-pear": { "mActions": ["CreateDialog('ask-pear', 'a')", "DelayTrigger(9, 'ask-pear-later')"] },
              "ask-pear-later": { "mConditions": ["StringIsInStringList($said, 'ask-pear-3')"], "mActions": [] },
              "ask-pear-tree": { "mActions": ["CreateDialog('ask-pear-tree', 'b')"] }
            }
            """);
        Assert.Null(NamingCommands.Rename(content, "ask-pear", "ask-plum"));
        Assert.Equal("""
            {
              "ask-plum": { "mActions": ["CreateDialog('ask-plum', 'a')", "DelayTrigger(9, 'ask-plum-later')"] },
              "ask-plum-later": { "mConditions": ["StringIsInStringList($said, 'ask-plum-3')"], "mActions": [] },
              "ask-pear-tree": { "mActions": ["CreateDialog('ask-pear-tree', 'b')"] }
            }
            """, File.ReadAllText(asked));
        Assert.Equal(3, Json.Read<List<NewName>>(File.ReadAllBytes(Path.Combine(content, "data", "Renames.json"))).Count);
        Directory.Delete(content, recursive: true);
    }

    /// <summary>Somebody may be called like what others do or hold.</summary>
    [Theory]
    [InlineData("sweep", "broom", "town/gate, broom sweep, man sweep, sweep-2, flag-broom")]
    [InlineData("town", "city", "city/gate, sweep sweep, man sweep, sweep-2, flag-sweep")]
    [InlineData("rope", "cord", "town/gate, sweep sweep, man sweep, sweep-2, flag-sweep")]
    public void InWhatIsSeenOnlyPeopleAndPlacesHaveIDs(string old, string now, string seen)
    {
        string content = Directory.CreateTempSubdirectory().FullName, told = Path.Combine(content, "data", "Told.json");
        Directory.CreateDirectory(Path.Combine(content, "data"));
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        File.WriteAllText(Path.Combine(content, "data", "Renames.json"), "[]");
        File.WriteAllText(Path.Combine(content, "data", "All.json"), """{ "sweep": {}, "town": {}, "rope": {} }""");
        File.WriteAllText(told, """{ "Seen": { "Line": "town/gate, sweep sweep, man sweep, sweep-2, flag-sweep" } }""");
        Assert.Null(NamingCommands.Rename(content, old, now));
        Assert.Equal($$$"""{ "Seen": { "Line": "{{{seen}}}" } }""", File.ReadAllText(told));
        Directory.Delete(content, recursive: true);
    }

    /// <summary>Moods, poses, syllables, flashes, trades and regions are called like traits, questions, pasts, things and people.</summary>
    [Theory]
    [InlineData("calm", "calm")]
    [InlineData("walk", "walk walk-home")]
    [InlineData("fan", "fan")]
    [InlineData("stone", "stone")]
    [InlineData("smith", "smith")]
    [InlineData("well", "well")]
    public void WhatIsOnlySpeltAlikeStaysAsItIs(string id, string renamed)
    {
        const string Words = """
            { "Moods": { "calm": { "Leader": ["walk"] } }, "Deeds": { "walk": ["走"], "walk-away": ["走了"] }, "Held": { "stone": ["石头"] },
              "Sounds": { "fan": "凡" }, "TradePoses": { "smith": "walk" }, "Lives.Mind.smith": "火小了。",
              "blade": { "Flash": "stone" }, "ask-well": { "Seen": "town/well, calm, man walk-away, stone", "SeenAfter": { "1": "calm" } },
              "town": { "RegionDataDict": { "well": {}, "gate": { "ExitInfoList": [{ "LocationID": "town", "RegionID": "well" }] } } } }
            """;
        foreach (bool isRemoved in (bool[])[false, true])
        {
            string content = Directory.CreateTempSubdirectory().FullName, names = Path.Combine(content, "data", "Renames.json");
            foreach (var (file, text) in ((string, string)[])[("data/Words.json", Words), ("data/Renames.json", "[]"), ("texts/all.json", "{}"),
                ("data/Character/ChrInfo/all.json", """{ "smith": {}, "town-smith": {} }"""),
                ("data/All.json", """
                    { "calm": {}, "fan": {}, "stone": {}, "well": {}, "walk": { "mActions": ["ExecuteTrigger('walk-home')"] }, "walk-home": { "mActions": [] } }
                    """)])
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, file))!);
                File.WriteAllText(Path.Combine(content, file), text);
            }
            Assert.Null(isRemoved ? RemoveCommand.Run(content, id) : NamingCommands.Rename(content, id, "another"));
            Assert.Equal(Words, File.ReadAllText(Path.Combine(content, "data", "Words.json")));
            Assert.Equal(isRemoved ? "" : renamed, string.Join(' ', Json.Read<List<NewName>>(File.ReadAllBytes(names))!.Select(static name => name.Old)));
            Directory.Delete(content, recursive: true);
        }
    }

    /// <summary>What code or a painter knows by its name; a comment, a tool or a picture of something else is no reason.</summary>
    [Fact]
    public void OnlyWhatCodeKnowsKeepsItsName()
    {
        string content = Directory.CreateTempSubdirectory().FullName;
        foreach (string folder in (string[])["data", "texts"])
            foreach (string file in Directory.GetFiles(Path.Combine(WholeGame.Content(), folder), "*.json", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(content, Path.GetRelativePath(WholeGame.Content(), file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        string?[] answers = [.. from id in (string[])["book-record", "FavorFood", "greens", "linjiang-smith", "rope", "night"]
                                select NamingCommands.Rename(content, id, id.ToLowerInvariant() + "-again")];
        Assert.Equal(
        [
            "the game's own code knows it by this name: IDs.WrittenRecord", "the game's own code knows it by this name: IDs.FavorFood",
            "its picture is called so: 'plot_greens_0'", null, null, null,
        ], answers);
        Directory.Delete(content, recursive: true);
    }

    [Fact]
    public void ASavedGameFollowsOnlyTheNamesThatAreNewerThanItself()
    {
        using var game = new TestGame(("data/Renames.json", """[{ "Old": "a", "New": "b" }]"""));
        game.Begin();
        Triggers.SetCountdownFlag("a", 100);
        TestGame.Run(Archives.SaveAutoData());
        var saved = Archives.CurArchiveData!;

        Load();
        Assert.Equal((true, false), (HasFlag("a"), HasFlag("b")));
        saved.AutoSlots[^1].Renames = 0;
        Load();
        Assert.Equal((false, true), (HasFlag("a"), HasFlag("b")));

        void Load() => TestGame.Run(Archives.LoadSlot(saved.ID, saved.AutoSlots[^1].Index, auto: true));

        static bool HasFlag(string name) => Triggers.CheckCountdownFlag(name);
    }
}
