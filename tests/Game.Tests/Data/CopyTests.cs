using Songfeng.ContentBuilder.Author;

namespace Songfeng.Game.Tests.Data;

/// <summary>Whoever copies something has all that belongs to it, and nothing that only names it.</summary>
public sealed class CopyTests
{
    static readonly (string File, string Text)[] files =
    [
        ("data/People", """
            {
              "smith": { "Name": "铁匠" }
            }
            """),
        ("data/Shop", """
            {
              "ShopInfoMap": {
                "smith": { "Type": "Smith" }
              },
              "Debts": { "smith": 5 }
            }
            """),
        ("data/Things", """
            {
              "soup": { "Icon": "icon_soup.png" },
              "tea": {}
            }
            """),
        ("data/Recipe", """
            {
              "RecipeInfoMap": {
                "soup": { "ItemInfoID": "soup", "Materials": { "tea": 1 } },
                "bun": { "Materials": { "soup": 1 } }
              }
            }
            """),
        ("data/Farm", """
            {
              "CropInfoMap": {
                "1": { "ID": 1, "ItemInfoID": "tea", "SeedID": "tea" },
                "4": { "ID": 4, "ItemInfoID": "rice", "SeedID": "tea" }
              }
            }
            """),
        ("data/Land", """
            {
              "town": {
                "Texts": {
                  "gate": { "Name": "门" }
                },
                "RegionDataDict": {
                  "gate": { "ExitInfoList": [{ "LocationID": "hill", "RegionID": "gate" }] }
                }
              },
              "hill": { "RegionDataDict": { "gate": {} } }
            }
            """),
        ("data/Festival", """
            {
              "FestivalInfoMap": {
                "1": { "ID": 1, "Story": "tide", "EveningTriggerID": "tide-evening" }
              }
            }
            """),
        ("data/Stories", """
            {
              "tide": {
                "QuestStageMap": {}
              }
            }
            """),
        ("data/Asked", """
            {
              "ask-pear": { "mActions": ["CreateDialog('ask-pear', 'a')", "DelayTrigger(9, 'ask-pear-later')", "Ask('ask-pear-tree')"] },
              "ask-pear-later": { "mActions": [] },
              "eaten": { "mEvents": ["DialogClickEvent('ask-pear')"], "mActions": ["AddStringValue(Concat('ask-pear-', 1), $said)"] },
              "ask-pear-tree": { "mActions": ["CreateDialog('ask-pear-tree', 'b')"] },
              "first-year": {
                "mActions": [
                  "AddStringValue('ask-pear', $questions)"
                ]
              },
              "tide-evening": { "mActions": ["SetQuestStage('tide', 1)"] }
            }
            """),
        ("data/BountyInfo", """
            {
              "soup": { "MaxLevel": 1 }
            }
            """),
        ("data/Errands", """
            {
              "SpawnMapIDList": [
                "town",
                "hill"
              ]
            }
            """),
        ("data/Talk", """
            { "Lines": [
              { "id": "smith-rain", "say": "greet", "text": "煤湿了。" },
              { "id": "smith-wind", "say": "greet", "text": "煤跑了。" }
            ] }
            """),
        ("texts/festivals", """
            {
              "Festival.tide.Start": "潮来了。"
            }
            """),
    ];

    /// <summary>Whoever wants one evening of a copied festival has the others away with all that comes of them.</summary>
    [Fact]
    public void AStageGoesWithWhatOnlyFollowsFromIt()
    {
        string content = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        string file = Path.Combine(Directory.CreateDirectory(Path.Combine(content, "data")).FullName, "all.json");
        File.WriteAllText(file, """
            {
              "tide": { "Texts": { "1": {}, "2": {}, "21": {}, "22": {}, "3": {} }, "QuestStageMap": {
                "1": { "Options": [{ "LinkStage": 2 }, { "LinkStage": 3 }] },
                "2": { "Options": [{ "LinkStage": 21 }, { "LinkStage": 3 }] },
                "21": { "NextStage": 22 },
                "22": { "NextStage": 3 },
                "3": {}
              } },
              "tide-21": { "mEvents": ["QuestEvent('tide', 21)"] },
              "tide-3": { "mEvents": ["QuestEvent('tide', 3)"] },
              "ebb-21": { "mEvents": ["QuestEvent('ebb', 21)"] }
            }
            """);
        Assert.Null(RemoveCommand.Run(content, "tide/2"));
        Assert.Equal("""
            {
              "tide": { "Texts": { "1": {}, "3": {} }, "QuestStageMap": {
                "1": { "Options": [ { "LinkStage": 3 }] },
                "3": {}
              } },
              "tide-3": { "mEvents": ["QuestEvent('tide', 3)"] },
              "ebb-21": { "mEvents": ["QuestEvent('ebb', 21)"] }
            }
            """, File.ReadAllText(file));
        Assert.NotNull(RemoveCommand.Run(content, "tide/2"));
        Directory.Delete(content, recursive: true);
    }

    /// <summary>Where a festival is held instead, only its author knows.</summary>
    [Fact]
    public void APlaceGoesWithTheWaysToItAndWhoStoodThere()
    {
        string content = Directory.CreateTempSubdirectory().FullName;
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        string land = Path.Combine(Directory.CreateDirectory(Path.Combine(content, "data")).FullName, "Land.json");
        string people = Path.Combine(content, "data", "MapEntityData.json"), festival = Path.Combine(content, "data", "Festival.json");
        File.WriteAllText(land, """
            { "hill": { "RegionDataDict": { "gate": {}, "top": {} } },
              "town": { "RegionDataDict": {
                "gate": { "ExitInfoList": [{ "LocationID": "hill", "RegionID": "gate" }, { "LocationID": "town", "RegionID": "well" }] },
                "well": { "ExitInfoList": [{ "LocationID": "hill", "RegionID": "gate" }, { "LocationID": "hill", "RegionID": "top" }] } } } }
            """);
        File.WriteAllText(people, """{ "hermit": { "LocationID": "hill", "RegionID": "top" }, "smith": { "LocationID": "town", "RegionID": "gate" } }""");
        const string Held = """{ "FestivalInfoMap": { "1": { "ID": 1, "MapID": "hill", "RegionID": "top" } } }""";
        File.WriteAllText(festival, Held);
        Assert.Null(RemoveCommand.Run(content, "hill"));
        Assert.Equal("""
            {
              "town": { "RegionDataDict": {
                "gate": { "ExitInfoList": [ { "LocationID": "town", "RegionID": "well" }] },
                "well": { "ExitInfoList": [] } } } }
            """, File.ReadAllText(land));
        Assert.Equal("""{ "smith": { "LocationID": "town", "RegionID": "gate" } }""", File.ReadAllText(people));
        Assert.Equal(Held, File.ReadAllText(festival));
        Directory.Delete(content, recursive: true);
    }

    /// <summary>
    /// Without a movement of its own a move looks as all with its weapon do. What else is to be seen where somebody was only its author can say.
    /// A row that is about nothing else goes as a whole, but ranks count by their place.
    /// </summary>
    [Theory]
    [InlineData("full-swing", """{ "full-swing": { "Keys": {} }, "blade": { "Movement": "full-swing", "Flash": "stone" } }""",
        """{ "blade": { "Flash": "stone" } }""")]
    [InlineData("jailer", """{ "jailer": { "Name": "牢头" }, "cell": { "Seen": "cell, jailer", "SeenAfter": { "1": "jailer", "2": "dog" } } }""",
        """{ "cell": { "Seen": "cell, jailer", "SeenAfter": { "2": "dog" } } }""")]
    [InlineData("bite", """
        { "bite": {}, "salve": { "InjuryList": [{ "InjuryID": "cut", "TreatValue": 2 }, { "InjuryID": "bite", "TreatValue": 1 }] },
          "dog": { "AttackEffectList": [{ "Name": "咬", "InjuryID": "bite" }], "MemberPrestigeList": [{ "TemplateID": "bite", "Generation": 0 }, {}] },
          "tower": { "TowerEnemyModifiers": [{ "ModifierInfoID": "bite", "GroupID": "blow" }] } }
        """, """
        { "salve": { "InjuryList": [{ "InjuryID": "cut", "TreatValue": 2 }] },
          "dog": { "AttackEffectList": [{ "Name": "咬" }], "MemberPrestigeList": [{ "Generation": 0 }, {}] },
          "tower": { "TowerEnemyModifiers": [] } }
        """)]
    public void WhatIsTakenOutGoesOutOfOtherRowsToo(string id, string before, string after) =>
        Assert.Equal(after, Change(before, content => Assert.Null(RemoveCommand.Run(content, id))));

    /// <summary>What is called 2 is something else in each table.</summary>
    [Fact]
    public void WhatGoesByANumberIsNeitherCopiedNorTakenOut()
    {
        const string Fields = """{ "CropInfoMap": { "1": { "ID": 1 }, "2": { "ID": 2 } } }""";
        Assert.Equal(Fields, Change(Fields, static content =>
            Assert.Equal(("'2' is no id", "'2' is no id"), (CopyCommand.Run(content, "2", "tea"), RemoveCommand.Run(content, "2")))));
    }

    /// <summary>How the only table there is reads afterwards.</summary>
    static string Change(string table, Action<string> command)
    {
        string content = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(content, "data", "All.json");
        foreach (string folder in (string[])["data", "texts"])
            Directory.CreateDirectory(Path.Combine(content, folder));
        File.WriteAllText(file, table);
        command(content);
        string changed = File.ReadAllText(file);
        Directory.Delete(content, recursive: true);
        return changed;
    }

    [Theory]
    [InlineData("smith", "nailer", """
        "nailer": { "Name": "铁匠" }
        "nailer": { "Type": "Smith" }
        """)]
    [InlineData("soup", "stew", """
        "stew": { "Icon": "icon_soup.png" }
        "stew": { "ItemInfoID": "stew", "Materials": { "tea": 1 } }
        """)]
    [InlineData("tea", "mint", """
        "mint": {}
        "5": { "ID": 5, "ItemInfoID": "mint", "SeedID": "mint" }
        """)]
    [InlineData("town/gate", "town/arch", """
        "arch": { "Name": "门" }
        "arch": { "ExitInfoList": [{ "LocationID": "hill", "RegionID": "gate" }] }
        """)]
    [InlineData("tide", "ebb", """
        "2": { "ID": 2, "Story": "ebb", "EveningTriggerID": "ebb-evening" }
        "ebb": {
        "LooksLike": "tide"
        "ebb-evening": { "mActions": ["SetQuestStage('ebb', 1)"] }
        "Festival.ebb.Start": "潮来了。"
        """)]
    [InlineData("ask-pear", "ask-plum", """
        "ask-plum": { "mActions": ["CreateDialog('ask-plum', 'a')", "DelayTrigger(9, 'ask-plum-later')", "Ask('ask-pear-tree')"] }
        "ask-plum-later": { "mActions": [] }
        "ask-plum-eaten": { "mEvents": ["DialogClickEvent('ask-plum')"], "mActions": ["AddStringValue(Concat('ask-plum-', 1), $said)"] }
        "AddStringValue('ask-plum', $questions)"
        """)]
    [InlineData("hill", "moor", """
        "moor": { "RegionDataDict": { "gate": {} } }
        "moor"
        """)]
    [InlineData("smith-rain", "smith-snow", """
        { "id": "smith-snow", "say": "greet", "text": "煤湿了。" }
        """)]
    [InlineData("RecipeInfoMap/soup", "stew", """
        "stew": { "ItemInfoID": "stew", "Materials": { "tea": 1 } }
        """)]
    [InlineData("BountyInfo/soup", "stew", """
        "stew": { "MaxLevel": 1 }
        """)]
    public void TheCopyIsWholeAndCanBeTakenBack(string id, string copy, string added)
    {
        string content = Directory.CreateTempSubdirectory().FullName;
        foreach (var (file, text) in files)
        {
            Directory.CreateDirectory(Path.Combine(content, Path.GetDirectoryName(file)!));
            File.WriteAllText(Path.Combine(content, file + ".json"), text);
        }
        Assert.Null(CopyCommand.Run(content, id, copy));
        Assert.Equal(added.Split('\n'), files.SelectMany(file => Lines(File.ReadAllText(Path.Combine(content, file.File + ".json"))).Except(Lines(file.Text))));
        Assert.Null(RemoveCommand.Run(content, copy));
        Assert.Equal(files.Select(static file => file.Text), files.Select(file => File.ReadAllText(Path.Combine(content, file.File + ".json"))));
        Directory.Delete(content, recursive: true);

        static IEnumerable<string> Lines(string text) => text.Split('\n').Select(static line => line.Trim(' ', ','));
    }
}
