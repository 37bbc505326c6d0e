using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Songfeng.Game.Tests.Framework;

/// <summary>
/// Nothing that was saved is ever lost. The environment variables SONGFENG_KILLS and SONGFENG_DAMAGES ask for longer runs.
/// </summary>
public class SaveSafetyTests
{
    const string SaverFolder = "SONGFENG_SAVER_FOLDER", SaverCount = "SONGFENG_SAVER_COUNT";
    const int Slots = 3;

    static int Rounds(string variable, int usual) => int.TryParse(Environment.GetEnvironmentVariable(variable), out int n) ? n : usual;

    /// <summary>This program, started with a folder in the environment, saves into it again and again until it is killed.</summary>
    [ModuleInitializer]
    internal static void SaveUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(SaverFolder) is not { } folder)
            return;
        var game = new TestGame(folder);
        if (GlobalManager.HasError)
            Environment.Exit(1);
        if (Archives.ArchiveDataMap.Values.FirstOrDefault() is { } archive)
            TestGame.Run(Archives.LoadSlot(archive.ID, 0, auto: false));
        else
            game.Begin();
        for (int count = int.Parse(Environment.GetEnvironmentVariable(SaverCount)!); ; count++)
        {
            Scene.Frame(.1f);
            // The log tells the time, so that files of two saves cannot pass for one.
            Records.AddRecord(CustomColor.Normal, $"{count} {Time.NowGame}");
            TestGame.Run(Archives.SaveData(count % Slots));
            Console.WriteLine(count);
        }
    }

    [Fact]
    public void AKilledSaveLeavesTheOldStateOrTheNew()
    {
        using var game = new TestGame();
        var random = new Random(7);
        int next = 0, rounds = Rounds("SONGFENG_KILLS", 3), cutShort = 0;
        for (int round = 0; round < rounds; round++)
        {
            int done = SaveAndKill(game.Folder, next, TimeSpan.FromMilliseconds(random.Next(50)));
            string[] folders = Directory.GetDirectories(UserFolder.Path, "*", SearchOption.AllDirectories);
            cutShort += folders.Any(folder => folder.EndsWith("Temp") || folder.EndsWith(".aside")) ? 1 : 0;
            Archives.FindArchives();
            var archive = Assert.Single(Archives.ArchiveDataMap.Values);
            for (int slot = 0; slot < Slots; slot++)
            {
                TestGame.Run(Archives.LoadSlot(archive.ID, slot, auto: false));
                Assert.Empty(game.Panels.Messages);
                string[] line = Records.Lines[^1].Text.Split(' ');
                Assert.Equal(Time.NowGame, double.Parse(line[1]));
                int count = int.Parse(line[0]);
                Assert.Equal(slot, count % Slots);
                Assert.InRange(count, done - Slots + 1, done + 1);
                next = Math.Max(next, count + 1);
            }
            Assert.InRange(next, done + 1, done + 2);
        }
        TestContext.Current.SendDiagnosticMessage($"{rounds} kills, {cutShort} in the middle of a save, {next} saves");
    }

    /// <summary>The number of the last save that the process reported before it died.</summary>
    static int SaveAndKill(string folder, int first, TimeSpan after)
    {
        string program = Path.ChangeExtension(typeof(SaveSafetyTests).Assembly.Location, OperatingSystem.IsWindows() ? "exe" : null)!;
        using var saver = Process.Start(new ProcessStartInfo(program)
        {
            RedirectStandardOutput = true,
            Environment = { [SaverFolder] = folder, [SaverCount] = first.ToString() },
        })!;
        string last = "";
        for (int i = 0; i < Slots; i++)
            last = saver.StandardOutput.ReadLine()!;
        Thread.Sleep(after);
        saver.Kill();
        while (saver.StandardOutput.ReadLine() is { Length: > 0 } line)
            last = line;
        saver.WaitForExit();
        return int.Parse(last);
    }

    [Fact]
    public void DamagedFilesAreToldAndLeftAlone()
    {
        using var game = new TestGame();
        var random = new Random(7);
        game.Begin();
        for (int slot = 0; slot < 2; slot++)
        {
            Scene.Frame(.1f);
            Records.AddRecord(CustomColor.Red, $"{slot} {Time.NowGame}");
            TestGame.Run(Archives.SaveData(slot));
        }
        string[] files = Directory.GetFiles(UserFolder.Path, "*.json", SearchOption.AllDirectories);
        var whole = files.ToDictionary(f => f, File.ReadAllBytes);
        int told = 0, rounds = Rounds("SONGFENG_DAMAGES", 60);
        for (int round = 0; round < rounds; round++)
        {
            string file = files[random.Next(files.Length)];
            byte[] damaged = Damage(whole[file], whole[files[random.Next(files.Length)]], random);
            File.WriteAllBytes(file, damaged);

            Archives.FindArchives();
            var archive = Assert.Single(Archives.ArchiveDataMap.Values);
            game.Panels.Messages.Clear();
            for (int slot = 0; slot < 2; slot++)
            {
                Assert.NotNull(archive.ManualSlots[slot]);
                int before = game.Panels.Messages.Count;
                TestGame.Run(Archives.LoadSlot(archive.ID, slot, auto: false));
                if (game.Panels.Messages.Count == before)
                    Assert.Equal($"{slot} {Time.NowGame}", Records.Lines[^1].Text);
                else
                    Assert.NotNull(Archives.CurArchiveData); // the running game goes on
            }
            // One broken file costs one saved game at most.
            Assert.InRange(game.Panels.Messages.Count, 0, 1);
            told += game.Panels.Messages.Count;
            Assert.Equal(damaged, File.ReadAllBytes(file));
            File.WriteAllBytes(file, whole[file]);
        }
        Assert.True(told > rounds / 3);
        TestContext.Current.SendDiagnosticMessage($"{rounds} damaged files, {told} told, the others did no harm");
    }

    static byte[] Damage(byte[] file, byte[] other, Random random)
    {
        byte[] damaged = [.. file];
        switch (random.Next(4))
        {
            case 0:
                return damaged[..random.Next(damaged.Length)];
            case 1:
                return other;
            case 2:
                random.NextBytes(damaged.AsSpan(random.Next(damaged.Length)));
                return damaged;
            default:
                damaged[random.Next(damaged.Length)] ^= (byte)(1 << random.Next(8));
                return damaged;
        }
    }
}
