using Songfeng.ContentBuilder;
using Songfeng.ContentBuilder.Sound;

namespace Songfeng.Game.Tests.Sound;

public sealed class SoundStepTests
{
    [Fact]
    public void EverythingThatTheGamePlaysIsFitForEars()
    {
        string root = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(root, "content")))
            root = Path.GetDirectoryName(root)!;
        // Beside the package of the work tree, so that nothing is played twice.
        string package = Path.Combine(root, "out", "package");
        var build = new Build(Path.Combine(root, "content"), package, checkOnly: false);
        SoundStep.Run(build);
        var told = new StringWriter();
        build.Problems.Print(told);
        Assert.Equal("", told.ToString());
        build.Write();

        var wrong = build.Files("sounds", "*.txt").AsParallel().Select(file =>
        {
            var clip = new AudioClip(file, File.ReadAllBytes(Path.Combine(package, Path.GetFileNameWithoutExtension(file) + ".ogg")));
            using var reader = new AudioReader(clip, 0, loop: true);
            int length = (int)clip.Samples * clip.Channels, second = clip.Rate * clip.Channels;
            var heard = new float[length + second];
            reader.Read(heard);
            float highest = heard.Max(Math.Abs), seam = Jump(heard, length - 8, length + 8), usual = Jump(heard, length - second / 4, length + second / 4);
            int silent = 0, longest = 0;
            foreach (float sample in heard.AsSpan(0, length))
                longest = Math.Max(longest, silent = Math.Abs(sample) < .0005f ? silent + 1 : 0);
            return highest > .98f ? $"{file} clips"
                : highest < .05f ? $"{file} can't be heard"
                : longest > 4 * second ? $"{file} is silent for {longest / second} seconds"
                : build.Read(file).Contains("\nloop\n") && seam > .01f && seam >= usual ? $"{file} jumps where it closes"
                : "";

            float Jump(float[] wave, int from, int to) => Enumerable.Range(from, to - from).Max(i => Math.Abs(wave[i] - wave[i - clip.Channels]));
        });
        Assert.Empty(wrong.Where(w => w != ""));
    }

    [Theory]
    [InlineData("bar 4\nxiao: 1 2 3 4 | 5 6 7 |", "2: a bar has 3 beats, not 4")]
    [InlineData("xiao: 1 2\nqin: 1 - -", "2: 'qin' has 3 beats here, others 2")]
    [InlineData("horn: 1", "1: nobody plays 'horn'")]
    [InlineData("xiao: 1 9", "1: '9' can't be read")]
    [InlineData("xiao: 1 [56", "1: '[56' can't be read")]
    [InlineData("tempo quick\nxiao: 1", "1: 'tempo' needs a number")]
    [InlineData("order a b\n= a\nxiao: 1", "1: there is no section 'b'")]
    [InlineData("tempo 60", "1: nothing is played")]
    public void MistakesInScoresAreToldWithTheirLine(string score, string problem) =>
        Assert.Contains($"sounds/piece.txt:{problem}", Check(("sounds/piece.txt", score)));

    [Fact]
    public void ASectionKeepsItsTempoToItself()
    {
        string folder = Directory.CreateTempSubdirectory("songfeng").FullName, package = Path.Combine(folder, "package");
        Directory.CreateDirectory(Path.Combine(folder, "sounds"));
        Directory.CreateDirectory(package);
        File.WriteAllText(Path.Combine(folder, "sounds", "piece.txt"),
            "tempo 120\nfree 0\nloop\norder quick slow quick\n= quick\nwood: 1 1 1 1\n= slow\ntempo 60\nwood: 1 1 1 1");
        var build = new Build(folder, package, checkOnly: false);
        SoundStep.Run(build);
        build.Write();
        var clip = new AudioClip("piece.ogg", File.ReadAllBytes(Path.Combine(package, "piece.ogg")));
        Directory.Delete(folder, recursive: true);
        Assert.Equal(8, clip.Seconds, .01f);
    }

    [Fact]
    public void WhatNobodyPlaysAndWhatNobodyHearsIsTold()
    {
        string told = Check(("sounds/bell.txt", "wood: 1"), ("sounds/creak.txt", "wood: 1"), ("sounds/lost.txt", "wood: 1"),
            ("data/Music.json", "{\n\"GameOver\": \"nobody.ogg\" }"), ("panels/Door.xml", "<door sound=\"creak.ogg\"/>"),
            ("../src/Game/Bell.cs", "Play(\"bell.ogg\");\nPlay(\"echo.ogg\");"), ("../src/Desktop/Bench.cs", "Load(\"lost.ogg\")"));
        Assert.Equal("""
            ../src/Game/Bell.cs:2: nobody plays 'echo.ogg': there is no sounds/echo.txt
            data/Music.json:2: nobody plays 'nobody.ogg': there is no sounds/nobody.txt
            sounds/lost.txt: nobody hears it: no table, no panel and no code names 'lost.ogg'

            """, told, ignoreLineEndingDifferences: true);
    }

    static string Check(params (string File, string Text)[] files)
    {
        string root = Directory.CreateTempSubdirectory("songfeng").FullName, folder = Path.Combine(root, "content");
        foreach (var (file, text) in files)
        {
            string path = Path.GetFullPath(Path.Combine(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }
        var build = new Build(folder, "", checkOnly: true);
        SoundStep.Run(build);
        Directory.Delete(root, recursive: true);
        var told = new StringWriter();
        build.Problems.Print(told);
        return told.ToString();
    }
}
