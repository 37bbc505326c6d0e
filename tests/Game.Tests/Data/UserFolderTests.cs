using System.Diagnostics;

namespace Songfeng.Game.Tests.Data;

public class UserFolderTests
{
    /// <summary>The moments between two renames are too short to be met by killing.</summary>
    [Theory]
    [InlineData("3.aside", "3:3.aside")]
    [InlineData("3 3.aside", "3:3")]
    [InlineData("3.old Temp", "3:3.old Temp:Temp")]
    [InlineData("3.old", "3.old:3.old")]
    [InlineData("3 3.old 1798.old Temp", "1798.old:1798.old 3:3 3.old:3.old Temp:Temp")]
    [InlineData("3.gone 4", "4:4")]
    [InlineData("3.aside.gone 3", "3:3")]
    public void WhatWasCutShortIsEnded(string left, string expected)
    {
        string root = Directory.CreateTempSubdirectory("songfeng").FullName;
        foreach (string folder in left.Split(' '))
            File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(root, folder)).FullName, "from"), folder);

        UserFolder.Tidy(root, Path.Combine(root, "Temp"));

        Assert.Equal(expected,
            string.Join(' ', Directory.GetDirectories(root).Order().Select(f => $"{Path.GetFileName(f)}:{File.ReadAllText(Path.Combine(f, "from"))}")));
        Directory.Delete(root, recursive: true);
    }

    /// <summary>What is left of an old save and can't be deleted doesn't make the new one fail, nor those after it.</summary>
    [Fact]
    public void ANewFolderStandsWhateverHoldsTheOldOne()
    {
        string root = Directory.CreateTempSubdirectory("songfeng").FullName, target = Path.Combine(root, "3");
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(target).FullName, "held"), "");
        Assert.SkipUnless(OperatingSystem.IsLinux() && Hold(Path.Combine(target, "held"), "+i"), "Files can't be held here.");

        for (int save = 0; save < 3; save++)
        {
            string finished = Directory.CreateDirectory(Path.Combine(root, "Temp")).FullName;
            File.WriteAllText(Path.Combine(finished, "from"), $"{save}");
            UserFolder.ReplaceFolder(finished, target);
            Assert.Equal($"{save}", File.ReadAllText(Path.Combine(target, "from")));
        }

        string held = Assert.Single(Directory.GetFiles(root, "held", SearchOption.AllDirectories));
        Assert.True(Hold(held, "-i"));
        UserFolder.Tidy(root, "");
        Assert.Equal([target], Directory.GetDirectories(root));
        Directory.Delete(root, recursive: true);
    }

    static bool Hold(string path, string how)
    {
        using var chattr = Process.Start("chattr", [how, path]);
        chattr.WaitForExit();
        return chattr.ExitCode == 0;
    }

    /// <summary>A saved game that somebody else has made can't have the game write over a file of the player's.</summary>
    [Fact]
    public void ALinkInASavedGameLeadsNowhere()
    {
        string root = Directory.CreateTempSubdirectory("songfeng").FullName;
        string letter = Path.Combine(root, "letter.txt"), header = Path.Combine(root, "header.json");
        File.WriteAllText(letter, "亲启");
        File.CreateSymbolicLink(header + ".new", letter);
        File.CreateSymbolicLink(header, letter);
        UserFolder.Replace(header, "{}"u8);
        Assert.Equal("亲启", File.ReadAllText(letter));
        Assert.Equal("{}", File.ReadAllText(header));
        Directory.Delete(root, recursive: true);
    }

    [Fact]
    public void OneCopyOfTheGameAtATimeWritesHere()
    {
        string before = UserFolder.Path, root = Directory.CreateTempSubdirectory("songfeng").FullName;
        UserFolder.Path = Path.Combine(root, "first");
        using (var first = UserFolder.Claim())
        {
            // A disk in the network locks nothing else.
            Assert.True(Assert.IsType<FileStream>(first).CanWrite);
            Assert.Null(UserFolder.Claim());
        }
        using (var next = UserFolder.Claim())
        {
            Assert.NotNull(next);
            // Another account keeps its saved games in the same place.
            string saved = UserFolder.At("User");
            UserFolder.Path = Directory.CreateDirectory(Path.Combine(root, "second")).FullName;
            Directory.CreateSymbolicLink(UserFolder.At("User"), saved);
            Assert.Null(UserFolder.Claim());
        }
        Directory.Delete(root, recursive: true);
        UserFolder.Path = before;
    }

    [Fact]
    public void AFolderThatCannotBeMovedKeepsNoOtherFromItsPlace()
    {
        string root = Directory.CreateTempSubdirectory("songfeng").FullName;
        foreach (string folder in (string[])["1.aside", "2.aside", "3.aside"])
            Directory.CreateDirectory(Path.Combine(root, folder));
        string[] held = [Path.Combine(root, "1.aside"), Path.Combine(root, "3.aside")];
        Assert.SkipUnless(OperatingSystem.IsLinux() && held.All(static folder => Hold(folder, "+i")), "Folders can't be held here.");

        UserFolder.Tidy(root, "");

        Assert.Equal(["1.aside", "2", "3.aside"], Directory.GetDirectories(root).Select(Path.GetFileName).Order());
        Assert.All(held, static folder => Hold(folder, "-i"));
        Directory.Delete(root, recursive: true);
    }
}
