using Songfeng.ContentBuilder;

namespace Songfeng.Game.Tests.Framework;

/// <summary>The game as it is played, with its own content, at the title and without a screen.</summary>
sealed class WholeGame : IDisposable
{
    /// <summary>What ./test has just built, or else built for the first test that needs it.</summary>
    static readonly Lazy<string> built = new(() =>
    {
        if (Environment.GetEnvironmentVariable("SONGFENG_PACKAGE") is { } package)
            return package;
        string folder = Directory.CreateTempSubdirectory("songfeng").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        var build = new Build(Content(), folder, checkOnly: false);
        Builder.RunSteps(build);
        var told = new StringWriter();
        build.Problems.Print(told);
        Assert.Equal("", told.ToString());
        build.Write();
        Scene.Reset(); // the builder has started the game from what it built
        Pictures.Source = null; // and its own knows pictures without painting any
        return folder;
    });

    readonly string folder = Directory.CreateTempSubdirectory("songfeng").FullName, package = Package.Folder;

    public WholeGame()
    {
        GameRandom.Seed(7); // the same people each time
        UserFolder.Path = folder;
        GlobalUserSettingManager.Forget();
        Package.Folder = built.Value;
        TimeSlice.Length = TimeSpan.MaxValue;
        Scene.Load(new GameStart());
        TestGame.RunUntil(() => GameStart.IsReady);
    }

    /// <summary>A school without anybody in it, and without panels.</summary>
    public static void Begin()
    {
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        GlobalManager.Instance.StartGame();
    }

    /// <summary>The same before the player's eyes: what is told and asked opens its windows.</summary>
    public static void BeginOnScreen()
    {
        TestGame.Run(Archives.LoadOnStart());
        UI.CloseAll();
        Archives.BeginArchive("松风", "沈青", newbieMode: false);
        GlobalManager.Instance.StartGame();
    }

    /// <summary>A school of five on its first morning.</summary>
    /// <param name="genders">Of the leader and those behind him, where it matters.</param>
    public static void Found(params GenderType[] genders)
    {
        GlobalManager.Panels = new();
        TestGame.Run(Archives.LoadOnStart());
        new Founding(genders).Found("听松", newbieMode: false);
        Founding.BeginLife();
    }

    /// <summary>For a season nothing happens by itself: nobody is hurt at work, finds or loses something, or comes to ask.</summary>
    public static void KeepQuiet()
    {
        foreach (string flag in (string[])[IDs.Quiet, IDs.Asked, "told", "spared"])
            Triggers.SetCountdownFlag(flag, TimeModel.DaysPerSeason * TimeModel.QuartersPerDay);
    }

    /// <summary>One of this kind, where the party is.</summary>
    public static CharacterEntity Bring(string kind)
    {
        var made = new List<MapEntityData>();
        Entities.CreateEntityData(kind, 1, made);
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, made[0]);
        return (CharacterEntity)made[0];
    }

    /// <summary>He has come so far in breath, steps and fists, and knows nothing else.</summary>
    public static void Master(Character person, int level)
    {
        person.MartialSkills.Clear();
        foreach (string skill in (string[])["basic-force", "basic-dodge", "basic-fist"])
            person.MartialSkills.Add(skill, new(skill, level));
        person.UpdateMartialRank();
    }

    /// <summary>He has more on his mind than he can bear, and nobody's death is among it.</summary>
    public static void Dishearten(Character member)
    {
        foreach (string sorrow in (string[])["divorced", "friend-left", "heartbroken", "bad-meal", "compete-lose"])
            member.AddModifier(sorrow, 10 * TimeModel.MinutesPerDay, stack: 3);
    }

    /// <summary>One more building at home, finished; its number. When all sites are taken, ways lead to more.</summary>
    public static int Build(BuildingType type)
    {
        string home = Map.GameData.HomeMapID;
        if (Buildings.FreeSite is null)
            foreach (var exit in Map.GetRegions(home).SelectMany(static region => region.ExitInfoList))
                if (exit.ShowFlag is { Length: > 0 } flag)
                    Map.AddFlag(flag);
        var building = Buildings.AddBuilding(type, home, Buildings.FreeSite!)!;
        Buildings.FinishBuilding(building);
        return building.ID;
    }

    public void Dispose()
    {
        Scene.Reset();
        EventDispatcher.Cleanup();
        GlobalManager.Panels = new();
        TimeSlice.Length = TimeSpan.FromMilliseconds(8);
        Package.Folder = package;
        Directory.Delete(folder, recursive: true);
    }

    public static string Content()
    {
        var up = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(up!.FullName, "content")))
            up = up.Parent;
        return Path.Combine(up.FullName, "content");
    }
}
