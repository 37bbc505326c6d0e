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
        { "town": { "Start": "gate", "Rooms": { "gate": { "LocationID": "hill", "RegionID": "gate" } } },
          "hill": { "Start": "gate", "Rooms": { "gate": { "LocationID": "town", "RegionID": "gate" } }, "Go": "Go('town/gate', 'hill/gate')" } }
        """, """
        { "town": { "Start": "arch", "Rooms": { "arch": { "LocationID": "hill", "RegionID": "gate" } } },
          "hill": { "Start": "gate", "Rooms": { "gate": { "LocationID": "town", "RegionID": "arch" } }, "Go": "Go('town/arch', 'hill/gate')" } }
        """)]
    public void OnlyWhatMeansItIsCalledOtherwise(string old, string now, string before, string after)
    {
        var table = new JsonText(Encoding.UTF8.GetBytes(before));
        new NewName(old, now).Change(table);
        Assert.Equal(after, Encoding.UTF8.GetString(table.Changed()));
    }

    [Fact]
    public void WhatWasRenamedTwiceIsFoundFromEachOfItsNames()
    {
        string content = Directory.CreateTempSubdirectory().FullName, data = Path.Combine(content, "data"), names = Path.Combine(data, "Renames.json");
        Directory.CreateDirectory(data);
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        File.WriteAllText(names, "[]");
        File.WriteAllText(Path.Combine(data, "Map.json"), """{ "town": { "Rooms": { "gate": {} } } }""");

        Assert.Null(NamingCommands.Rename(content, "town/gate", "town/arch"));
        Assert.Null(NamingCommands.Rename(content, "town", "city"));
        Assert.Null(NamingCommands.Rename(content, "city", "town"));
        Assert.Null(NamingCommands.Rename(content, "town", "port"));

        var all = Json.Read<List<NewName>>(File.ReadAllBytes(names));
        string[] saved = ["town/gate", "town/arch", "city/arch"];
        Assert.All(saved.Index(), one => Assert.Equal("port/arch", all!.Skip(one.Index).Aggregate(one.Item, static (text, name) => name.In(text))));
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
