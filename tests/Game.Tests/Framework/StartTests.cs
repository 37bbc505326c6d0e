namespace Songfeng.Game.Tests.Framework;

public class StartTests
{
    [Theory]
    [InlineData("data/Time.json", "{ \"TimeScale\": 240 }")]
    [InlineData("data/Record.json", "{ \"RecordTitles\": [1, ")]
    [InlineData("texts/all.json", "no texts at all")]
    [MeantToFail]
    public void ABrokenTableEndsInAMessage(string file, string text)
    {
        Host.Current = new();
        using var game = new TestGame((file, text));
        Scene.Frame(.1f);
        Assert.Equal("游戏数据错误，请尝试更新或重新安装游戏", Assert.Single(game.Panels.Messages));
        Assert.DoesNotContain(Panel.Login, game.Panels.Opened);
        Assert.Contains(Panel.Error, game.Panels.Opened);
        Assert.NotEmpty(Directory.GetFiles(UserFolder.At("reports")));
        game.Panels.WhenRead!();
        Assert.True(Host.Current.HasQuit);
        Host.Current = new();
    }

    /// <summary>Whatever goes wrong each minute would else cover the whole game.</summary>
    [Fact, MeantToFail]
    public void ThePlayerReadsOfAnErrorOnce()
    {
        using var game = new TestGame();
        for (int i = 0; i < 3; i++)
            try
            {
                throw new InvalidOperationException();
            }
            catch (InvalidOperationException e)
            {
                Log.Error($"broken {i} times", e);
            }
        Scene.Frame(.1f);
        Assert.Single(game.Panels.Opened, Panel.Error);
    }

    [Fact]
    public void ModelsStandInTheirOrderAndAllAreLoaded()
    {
        using var game = new TestGame();
        Assert.IsType<MusicModel>(GlobalManager.ModelList[0]);
        Assert.IsType<TimeModel>(GlobalManager.ModelList[1]);
        Assert.IsType<AimModel>(GlobalManager.ModelList[^1]);
        // One more is the tables of texts.
        Assert.Equal(GlobalManager.ModelList.Count + 1, GlobalManager.CurProgress);
        Assert.Equal(GlobalManager.MaxProgress, GlobalManager.CurProgress);
        Assert.Equal(Panel.Login, Assert.Single(game.Panels.Opened));
    }

    [Theory]
    [InlineData(null, 1, 10, true)]
    [InlineData("{ \"SaveInterval\": 5, \"MusicVolume\": 0.5 }", .5, 10, true)]
    [InlineData("{ \"SaveInterval\": 30, \"ShowCharacterGroup\": false }", 1, 30, false)]
    [InlineData("{ \"SaveInt", 1, 10, true)]
    public void SettingsThatCannotBeReadAreTheUsualOnes(string? file, float music, int interval, bool groups)
    {
        using var game = new TestGame();
        Directory.CreateDirectory(UserFolder.Path);
        if (file is not null)
            File.WriteAllText(UserFolder.At("GUS"), file);
        GlobalUserSettingManager.Forget();
        var setting = GlobalUserSettingManager.Setting;
        Assert.Equal((music, interval, groups), (setting.MusicVolume, setting.SaveInterval, setting.ShowCharacterGroup));
        setting.HideCharacterImage = true;
        GlobalUserSettingManager.Save();
        GlobalUserSettingManager.Forget();
        Assert.True(GlobalUserSettingManager.Setting.HideCharacterImage);
    }
}
