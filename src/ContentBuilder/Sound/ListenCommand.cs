using System.Diagnostics;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>Plays scores while they are being written: a sound file and a picture of each, and its measures.</summary>
static class ListenCommand
{
    public static int Run(string content, IEnumerable<string> names, string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (string name in names)
        {
            string path = File.Exists(name) ? name : Path.Combine(content, SoundStep.Folder, name + ".txt");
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
                    + $"highest {recording.Left.Concat(recording.Right).Max(Math.Abs):0.00}, "
                    + $"played in {played} ms, written in {written} ms; loudness of {string.Join(", ", parts)}");
            }
            catch (ScoreException e)
            {
                Console.Error.WriteLine($"{path}:{e.Line}: {e.Message}");
                return 1;
            }
        }
        return 0;
    }
}
