namespace Songfeng.Game.Tests.Data;

/// <summary>Every piece lasts a second.</summary>
public class AudioTests
{
    static Framework.TestGame Start()
    {
        var game = new Framework.TestGame(("data/Music.json", """{ "GameBgmList": [{ "Pieces": ["pine.ogg", "brook.ogg"] }], "GameOver": "end.ogg" }"""));
        Package.Folder = game.Folder;
        Provide("pine.ogg", "brook.ogg", "gong.ogg", "drums.ogg", "end.ogg");
        return game;
    }

    static void Provide(params string[] names)
    {
        foreach (string name in names)
            File.Copy(Path.Combine(AppContext.BaseDirectory, "Data", "second.ogg"), Path.Combine(Package.Folder, name));
    }

    static string Playing() => string.Join(' ', Sounds.Node.Components.ToArray().OfType<AudioSource>().Where(s => s.IsPlaying).Select(s => s.Clip!.Name));

    [Fact]
    public void PiecesTakeTurnsAndABattleInterruptsThem()
    {
        using var game = Start();
        var heard = new List<string>();
        void Listen(float seconds)
        {
            for (float t = 0; t < seconds - .05f; t += .1f)
                Scene.Frame(.1f);
            heard.Add(Playing());
        }
        Sounds.PlayGameBGM();
        Listen(.5f);
        Listen(1);
        // Who reads a book meanwhile isn't left in silence.
        using (Clock.Stops.Take())
            Listen(30);

        Sounds.PauseGameBGM();
        Sounds.PlayMusic("gong.ogg", loop: false, () => Sounds.PlayMusic("drums.ogg", loop: true));
        Listen(.5f);
        Listen(1);
        Listen(9);
        // Whoever has won hears the tune of it alone.
        Sounds.PlayMusic("brook.ogg", loop: false);
        Listen(.2f);
        Sounds.PlayGameBGM();
        Listen(.2f);
        Sounds.PlayGameOverMusic();
        Listen(3);
        // A battle begins with its second music even if the first is missing.
        Sounds.PlayMusic("missing.ogg", loop: false, () => Sounds.PlayAudio("gong.ogg"));
        Sounds.StopAllMusic();
        Sounds.PlayMusic("missing.ogg", loop: false, () => Sounds.PlayAudio("gong.ogg"));
        Listen(.2f);
        Assert.Equal(["brook.ogg", "", "pine.ogg", "gong.ogg", "drums.ogg", "drums.ogg", "brook.ogg", "pine.ogg", "end.ogg", "gong.ogg"], heard);
    }

    /// <summary>Whoever loads the game in which his friend still lives isn't left with the tune of the mourners.</summary>
    [Fact]
    public void ThePieceOfAStoryEndsWithItsGame()
    {
        using var game = Start();
        Music.GameData.StoryMusic["death"] = "gong.ogg";
        game.Begin();
        Framework.TestGame.Run(Archives.SaveData(0));
        Sounds.PlayForStory("death");
        Assert.Equal("gong.ogg", Playing());
        Framework.TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal("", Playing());
    }

    /// <summary>Rain goes on until the weather changes, nobody hears it in a fight, and the bell rings once in the morning.</summary>
    [Fact]
    public void TheWorldIsHeardBesideTheMusic()
    {
        using var game = new Framework.WholeGame();
        Framework.WholeGame.Found();
        Music.GameData.Surroundings = [new() { Sound = "rain.ogg", Weather = Weather.Rainy, Loop = true }, new() { Sound = "bell.ogg", IsNight = false }];
        Music.GameData.GameBgmList = [];
        Package.Folder = Directory.CreateTempSubdirectory("songfeng").FullName;
        Provide("rain.ogg", "bell.ogg");
        Time.StopTime();
        Time.SetWeather(Weather.Rainy);
        Sounds.PlayGameBGM();
        Assert.Equal("bell.ogg rain.ogg", Listen(.6f));
        Assert.Equal("rain.ogg", Listen(9));
        Sounds.PauseGameBGM();
        Assert.Equal("", Listen(3));
        Sounds.PlayGameBGM();
        Assert.Equal("rain.ogg", Listen(3));
        Time.SetWeather(Weather.Sunny);
        Assert.Equal("", Listen(3));
        Directory.Delete(Package.Folder, recursive: true);

        static string Listen(float seconds)
        {
            for (float t = 0; t < seconds; t += .1f)
                Scene.Frame(.1f);
            return Playing();
        }
    }

    /// <summary>Cicadas are summer's, and no hammer is heard where nobody forges.</summary>
    [Fact]
    public void OnlyWhatGoesOnIsHeard()
    {
        using var game = new Framework.WholeGame();
        Framework.WholeGame.Found();
        Ambience cicadas = new() { Season = Season.Summer }, hammer = new() { Work = DispatchType.Smith }, wind = new() { Floor = 10 };
        Assert.False(wind.IsNow(), "It is heard high up in the tower.");
        Assert.Equal((false, false), (cicadas.IsNow(), hammer.IsNow()));
        var saved = SaveFiles.None;
        saved.Write(Time.FileStem, new TimeUserData { GameNow = 40 * 86400 });
        Time.LoadUserData(saved);
        People.DispatchChr(People.LeaderChrID, DispatchType.Smith, WorkData.Nowhere);
        Assert.Equal((true, true), (cicadas.IsNow(), hammer.IsNow()));
    }

    /// <summary>But where hours fly, and nights with them, a piece is heard to its end.</summary>
    [Theory]
    [InlineData(1, "gong.ogg")]
    [InlineData(3, "pine.ogg")]
    public void TheNightDoesNotWaitForATuneOfTheDay(int pace, string expected)
    {
        using var game = new Framework.WholeGame();
        Framework.WholeGame.Found();
        Music.GameData.Surroundings = [];
        Music.GameData.GameBgmList = [new() { IsNight = true, Pieces = ["gong.ogg"] }, new() { IsNight = false, Pieces = ["pine.ogg"] }];
        Package.Folder = Directory.CreateTempSubdirectory("songfeng").FullName;
        Provide("gong.ogg", "pine.ogg");
        Time.PlayerTimeScale = pace;
        Sounds.PlayGameBGM();
        Scene.Frame(.1f);
        Time.PassUntil(22);
        foreach (var source in Sounds.Node.Components.ToArray().OfType<AudioSource>())
            source.Volume = 1;
        for (int i = 0; i < 5; i++)
            Scene.Frame(.1f);
        Assert.Equal(expected == "pine.ogg", Sounds.Node.Components.ToArray().OfType<AudioSource>().First(static source => source.IsPlaying).Volume == 1);
        Directory.Delete(Package.Folder, recursive: true);
    }

    [Fact]
    public void TheTownDoesNotWaitForATuneOfTheRoadThoughHoursFly()
    {
        using var game = new Framework.WholeGame();
        Framework.WholeGame.Found();
        Music.GameData.Surroundings = [];
        Music.GameData.GameBgmList = [new() { Place = AudioPlace.Town, Pieces = ["gong.ogg"] }, new() { Pieces = ["pine.ogg"] }];
        Package.Folder = Directory.CreateTempSubdirectory("songfeng").FullName;
        Provide("gong.ogg", "pine.ogg");
        Time.PlayerTimeScale = 3;
        Sounds.PlayGameBGM();
        Scene.Frame(.1f);
        Map.MoveTo("linjiang", "inn");
        for (int i = 0; i < 60; i++)
            Scene.Frame(.1f);
        Assert.Equal("gong.ogg", Sounds.Node.Components.ToArray().OfType<AudioSource>().First().Clip!.Name);
        Directory.Delete(Package.Folder, recursive: true);
    }

    [Fact]
    public void EveryPieceHasItsTurnThoughOtherMomentsComeBetween()
    {
        using var game = new Framework.WholeGame();
        Framework.WholeGame.Found();
        Music.GameData.GameBgmList = [new() { Weather = Weather.Rainy, Pieces = ["gong.ogg"] }, new() { Pieces = ["pine.ogg", "harp.ogg", "drums.ogg"] }];
        Package.Folder = Directory.CreateTempSubdirectory("songfeng").FullName;
        Provide("gong.ogg", "pine.ogg", "harp.ogg", "drums.ogg");
        var heard = new HashSet<string>();
        for (int i = 0; i < 6; i++)
        {
            Time.SetWeather(i % 2 == 0 ? Weather.Sunny : Weather.Rainy);
            heard.Add(Music.GetNextGameBGM()!.Name);
        }
        Assert.Equal(4, heard.Count);
        Directory.Delete(Package.Folder, recursive: true);
    }

    [Fact]
    public void ManySoundsNeverSilenceTheMusic()
    {
        using var game = Start();
        Sounds.PlayMusic("drums.ogg", loop: true);
        for (int i = 0; i < 40; i++)
        {
            Provide($"{i}.ogg");
            Sounds.PlayAudio($"{i}.ogg");
        }
        Assert.Equal(32, Playing().Split(' ').Length);
        Assert.Contains("drums.ogg", Playing());
    }

    /// <summary>One stroke that meets six is not six times as loud, and the player's setting counts for what already sounds.</summary>
    [Fact]
    public void WhatSoundsAtOnceIsHeardAsOne()
    {
        using var game = Start();
        Sounds.StopAll();
        Sounds.PlayAudio("gong.ogg");
        Sounds.PlayAudio("gong.ogg");
        Assert.Equal("gong.ogg", Playing());
        Sounds.PlayAudio("drums.ogg");
        Assert.Equal([1, .71f], Volumes());
        GlobalUserSettingManager.Setting.SoundVolume = .5f;
        Sounds.LoadAudioSetting();
        Assert.Equal([.5f, .35f], Volumes());

        static IEnumerable<float> Volumes() => Sounds.Node.Components.ToArray().OfType<AudioSource>()
            .Where(static source => source.IsPlaying).Select(static source => MathF.Round(source.Volume, 2));
    }

    /// <summary>A wedding has its own piece; after a story that has none the others go on.</summary>
    [Fact]
    public void AStoryHasItsPiece()
    {
        using var game = Start();
        Music.GameData.StoryMusic["wedding"] = "drums.ogg";
        Sounds.PlayGameBGM();
        Scene.Frame(.1f);
        string before = Playing();
        Sounds.PlayForStory("errand");
        Assert.Equal(before, Playing());
        Sounds.PlayForStory("wedding");
        Assert.Equal("drums.ogg", Playing());
    }

    [Fact]
    public void AButtonClicksUnlessSomethingElseIsHeardOfIt()
    {
        using var game = Start();
        Provide("click.ogg");
        Assert.Equal("click.ogg", Press(() => { }));
        Assert.Equal("gong.ogg", Press(() => Sounds.PlayAudio("gong.ogg")));

        static string Press(Action deed)
        {
            Sounds.StopAll();
            var button = new RectNode("Button").Add<Button>();
            button.Click.Add(deed);
            EventSystem.Focus(button);
            Input.Push(new(InputKind.KeyDown) { Key = Key.Enter });
            Scene.Frame(.1f);
            return Playing();
        }
    }
}
