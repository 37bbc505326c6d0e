using System.Diagnostics;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>Plays scores while they are being written: a sound file and a picture of each, and its measures.</summary>
static class ListenCommand
{
    public static int Run(string content, IEnumerable<string> names, string folder)
    {
        if (!names.Any())
            return TellWhere(new(content, "", checkOnly: true));
        Directory.CreateDirectory(folder);
        foreach (string name in names)
        {
            string scores = Path.Combine(content, SoundStep.Folder);
            string path = File.Exists(name) ? name : Path.Combine(scores, Path.ChangeExtension(name, ".txt"));
            if (!File.Exists(path))
            {
                var known = Directory.GetFiles(scores).Select(static score => Path.GetFileNameWithoutExtension(score));
                Console.Error.WriteLine(Spelling.Correct("sound", name, known));
                return 1;
            }
            try
            {
                var time = Stopwatch.StartNew();
                var score = Score.Read(File.ReadAllText(path));
                var parts = new List<string>();
                var recording = Performance.Play(score, (part, track) => parts.Add($"{part} {Mastering.Loudness(track, track, score.IsEffect):0}"));
                long played = time.ElapsedMilliseconds;
                string file = Path.Combine(folder, Path.GetFileNameWithoutExtension(path));
                byte[] ogg = OggFile.Write(recording, "");
                long written = time.ElapsedMilliseconds - played;
                File.WriteAllBytes(file + ".ogg", ogg);
                File.WriteAllBytes(file + ".png", SoundPicture.Draw(recording));
                Console.WriteLine($"{file}.ogg: {recording.Samples / (double)Filter.Rate:0.0} s, {ogg.Length / 1024} kB, "
                    + $"loudness {Mastering.Loudness(recording.Left, recording.Right, score.IsEffect):0.0}, "
                    + (score.IsEffect ? $"loudest after {Mastering.FindLoudest(recording):0.00} s, " : "")
                    + $"highest {recording.Left.Concat(recording.Right).Max(Math.Abs):0.00}, "
                    + $"played in {played} ms, written in {written} ms; loudness of {string.Join(", ", parts)}");
                if (score.Sections.Count > 1)
                    Console.WriteLine($"    {string.Join(", ", Sections(score, recording))}");
            }
            catch (ScoreException e)
            {
                Console.Error.WriteLine($"{path}:{e.Line}: {e.Message}");
                return 1;
            }
        }
        return 0;
    }

    /// <summary>Every sound, and where the game plays it.</summary>
    static int TellWhere(Build build)
    {
        foreach (var places in SoundStep.Heard(build).GroupBy(place => place.Name).OrderBy(places => places.Key, StringComparer.Ordinal))
        {
            Console.WriteLine(places.Key);
            foreach (var (_, file, line, text) in places.DistinctBy(place => (place.File, place.Line)))
                Console.WriteLine($"    {Path.GetRelativePath(".", Path.Combine(build.Content, file))}:{line}: {text}");
        }
        return 0;
    }

    /// <summary>When each section begins, and how loud it is.</summary>
    static IEnumerable<string> Sections(Score score, Recording recording)
    {
        for (int n = 0; n < score.Sections.Count; n++)
        {
            int from = Sample(n), to = n + 1 < score.Sections.Count ? Sample(n + 1) : recording.Samples;
            double loudness = Mastering.Loudness(recording.Left[from..to], recording.Right[from..to], loudestMoment: false);
            yield return $"{score.Sections[n].Name} {from / (double)Filter.Rate:0.0} s {loudness:0.0}";
        }

        int Sample(int section) => Math.Min(recording.Samples, (int)(Performance.Time(score, score.Sections[section].Beat) * Filter.Rate));
    }
}
