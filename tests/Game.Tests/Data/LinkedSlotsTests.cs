using System.Diagnostics;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Data;

/// <summary>Saved games that somebody else has made, with links, pipes and devices in them.</summary>
public sealed class LinkedSlotsTests
{
    /// <summary>
    /// The player lists it, loads what can be loaded, saves everywhere, and deletes it. What a link leads to stays as it was.
    /// </summary>
    [Theory]
    [InlineData("Auto", "link", true, false)]
    [InlineData("Auto", "pipe", true, false)]
    [InlineData("Manual", "link", false, true)]
    [InlineData("Manual", "dangling", false, true)]
    [InlineData("Manual", "device", false, true)]
    [InlineData("Temp", "link", true, true)]
    [InlineData("Temp", "dangling", true, true)]
    [InlineData("Temp", "letter", true, true)]
    [InlineData("Auto", "letter", true, false)]
    [InlineData("Manual/0", "letter", false, true)]
    [InlineData("Archieve.json", "folder", true, true)]
    [InlineData("Archieve.json", "file", true, true)]
    [InlineData("Archieve.json", "pipe", true, true)]
    [InlineData("Manual/0", "link", false, true)]
    [InlineData("Manual/0", "pipe", false, true)]
    [InlineData("Manual/0.aside", "link", true, true)]
    [InlineData("Auto/0.gone", "link", true, true)]
    [InlineData("Manual/0/ArchiveSlot.json", "pipe", false, true)]
    [InlineData("Manual/0/ArchiveSlot.json", "endless", false, true)]
    [InlineData("Manual/0/Time.json", "file", false, true)]
    [InlineData("Manual/0/Time.json", "pipe", false, true)]
    [InlineData("Manual/0/Time.json", "device", false, true)]
    public void WhatIsNoFolderOrFileOfItsOwnCostsItsSlotAndNothingElse(string where, string what, bool isManualLeft, bool isAutoLeft)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux() || what is "link" or "file" or "dangling" or "letter" or "folder", "There are no pipes here.");
        using var game = new TestGame();
        game.Begin();
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.SaveAutoData());
        string id = Archives.CurArchiveData!.ID, photos = Path.Combine(game.Folder, "photos");
        FillAlbum(photos);
        Put(what, UserFolder.At("User", id, where), photos);
        string before = Tell(photos);

        Archives.FindArchives();
        var archive = Assert.Single(Archives.ArchiveDataMap.Values);
        Assert.Equal((isManualLeft, isAutoLeft), (CanLoad(auto: false), CanLoad(auto: true)));
        game.Panels.Messages.Clear();
        if (Archives.CurArchiveData is null)
            game.Begin();
        for (int i = 0; i < 6; i++)
            TestGame.Run(Archives.SaveAutoData());
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.SaveData(1));
        Archives.FindArchives();
        archive = Assert.Single(Archives.ArchiveDataMap.Values);
        Assert.Empty(game.Panels.Messages);
        Assert.True(CanLoad(auto: false) && CanLoad(auto: true));
        if (what is "letter" or "folder")
            Assert.Contains("亲启", Directory.GetFiles(UserFolder.At("User", id), "*", SearchOption.AllDirectories).Select(File.ReadAllText));
        Archives.DeleteManualSlot(id, 1);
        Archives.DeleteArchive(id);
        Assert.Equal(before, Tell(photos));

        bool CanLoad(bool auto)
        {
            int told = game.Panels.Messages.Count;
            TestGame.Run(Archives.LoadSlot(id, auto ? archive.AutoSlots.LastOrDefault()?.Index ?? 0 : 0, auto));
            return game.Panels.Messages.Count == told;
        }
    }

    /// <summary>It would keep the game from starting.</summary>
    [Fact]
    public async Task SettingsThatAreAPipeAreLeftOut()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "There are no pipes here.");
        using var game = new TestGame();
        Put("pipe", Path.Combine(Directory.CreateDirectory(UserFolder.Path).FullName, "GUS"), game.Folder);
        GlobalUserSettingManager.Forget();
        var end = TestContext.Current.CancellationToken;
        await Task.Run(static () => Assert.True(GlobalUserSettingManager.Setting.AutoSave), end).WaitAsync(TimeSpan.FromSeconds(20), end);
    }

    /// <summary>Years of photos look like slots, and there is a saved game among them.</summary>
    static void FillAlbum(string photos)
    {
        foreach (string year in (string[])["0", "1", "2018", "2019", "2020", "2021", "2022", "0.gone", "0.aside"])
            File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(photos, year)).FullName, "spring.jpg"), year);
    }

    static string Tell(string folder) =>
        string.Join('\n', Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order().Select(file => $"{file} {File.ReadAllText(file)}"));

    /// <summary>What lay there is gone. A file lies beside the photos as it was.</summary>
    static void Put(string what, string path, string photos)
    {
        string kept = Path.Combine(photos, Path.GetFileName(path));
        if (File.Exists(path))
            File.Move(path, what == "file" ? kept : path + "~");
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        string? target = what switch { "link" => photos, "dangling" => photos + "~", "file" => kept, "endless" => "/dev/zero", _ => null };
        if (what == "folder")
            path = Path.Combine(Directory.CreateDirectory(path).FullName, "letter.txt");
        if (target is not null)
            File.CreateSymbolicLink(path, target);
        else if (what is "letter" or "folder")
            File.WriteAllText(path, "亲启");
        else
            Process.Start(what == "pipe" ? "mkfifo" : "mknod", what == "pipe" ? [path] : [path, "c", "1", "5"]).WaitForExit();
    }
}
