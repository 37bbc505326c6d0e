namespace Songfeng.Game.Tests.Data;

/// <summary>Every piece lasts a second.</summary>
public class AudioTests
{
    static Framework.TestGame Start()
    {
        var game = new Framework.TestGame(("data/Audio.json", """{ "GameBgmList": ["pine.ogg", "brook.ogg"], "Gameover": "end.ogg" }"""));
        Package.Folder = game.Folder;
        foreach (string name in (string[])["pine.ogg", "brook.ogg", "gong.ogg", "drums.ogg", "end.ogg"])
            File.Copy(Path.Combine(AppContext.BaseDirectory, "Data", "second.ogg"), Path.Combine(game.Folder, name));
        return game;
    }

    static string Playing() => string.Join(' ', AudioManager.Instance.Node.Components.ToArray().OfType<AudioSource>().Where(s => s.IsPlaying).Select(s => s.Clip!.Name));

    [Fact]
    public void PiecesTakeTurnsAndABattleInterruptsThem()
    {
        using var game = Start();
        var audio = AudioManager.Instance;
        var heard = new List<string>();
        void Listen(float seconds)
        {
            for (float t = 0; t < seconds - .05f; t += .1f)
                Scene.Frame(.1f);
            heard.Add(Playing());
        }
        audio.PlayGameBGM();
        Listen(.5f);
        Listen(1);
        Listen(5);

        audio.PauseGameBGM();
        audio.PlayMusic("gong.ogg", loop: false, () => audio.PlayMusic("drums.ogg", loop: true));
        Listen(.5f);
        Listen(1);
        Listen(9);
        audio.PlayGameBGM();
        Listen(.2f);
        audio.PlayGameOverMusic();
        Listen(3);
        // A battle begins with its second music even if the first is missing.
        audio.PlayMusic("missing.ogg", loop: false, () => audio.PlayAudio("gong.ogg"));
        audio.StopAllMusic();
        audio.PlayMusic("missing.ogg", loop: false, () => audio.PlayAudio("gong.ogg"));
        Listen(.2f);
        Assert.Equal(["brook.ogg", "", "pine.ogg", "gong.ogg", "drums.ogg", "drums.ogg", "pine.ogg", "end.ogg", "gong.ogg"], heard);
    }

    [Fact]
    public void ManySoundsNeverSilenceTheMusic()
    {
        using var game = Start();
        AudioManager.Instance.PlayMusic("drums.ogg", loop: true);
        for (int i = 0; i < 40; i++)
            AudioManager.Instance.PlayAudio("gong.ogg");
        Assert.Equal(32, Playing().Split(' ').Length);
        Assert.Contains("drums.ogg", Playing());
    }
}
