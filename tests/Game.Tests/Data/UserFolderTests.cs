namespace Songfeng.Game.Tests.Data;

public class UserFolderTests
{
    /// <summary>The moments between two renames are too short to be met by killing.</summary>
    [Theory]
    [InlineData("3.old", "3:3.old")]
    [InlineData("3 3.old", "3:3")]
    [InlineData("3.gone 4", "4:4")]
    [InlineData("3.old.gone 3", "3:3")]
    public void WhatWasCutShortIsEnded(string left, string expected)
    {
        string root = Directory.CreateTempSubdirectory("songfeng").FullName;
        foreach (string folder in left.Split(' '))
            File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(root, folder)).FullName, "from"), folder);

        UserFolder.Tidy(root);

        Assert.Equal(expected, string.Join(' ', Directory.GetDirectories(root).Select(f => $"{Path.GetFileName(f)}:{File.ReadAllText(Path.Combine(f, "from"))}")));
        Directory.Delete(root, true);
    }
}
