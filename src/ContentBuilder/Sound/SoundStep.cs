using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>Plays every score that has changed, or whose players have, and tells which sounds the game will miss, and which it never plays.</summary>
public static partial class SoundStep
{
    public const string Folder = "sounds";

    /// <summary>What a blow sounds like on its way, whoever strikes it: each is as loud as the others.</summary>
    const string Stroke = "stroke_", StrokeLevel = "level -5";

    /// <summary>So many take long enough to say so.</summary>
    const int Many = 20;

    /// <summary>What a piece of two minutes takes while it is played, and what all together may.</summary>
    const long BytesOfPiece = 300 << 20, MostBytes = 5L << 28;

    /// <summary>As many are played at once as memory allows.</summary>
    static ParallelOptions Together => new()
    {
        MaxDegreeOfParallelism = (int)Math.Clamp(
            Math.Min(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 2, MostBytes) / BytesOfPiece, 1, Environment.ProcessorCount),
    };

    public static void Run(Build build)
    {
        byte[] players = Players();
        var played = new ConcurrentDictionary<string, byte[]>();
        var scores = build.Files(Folder, "*.txt").AsParallel().Select(file =>
        {
            string text = build.Read(file), name = Path.GetFileNameWithoutExtension(file) + ".ogg";
            string stamp = Convert.ToHexString(XxHash128.Hash([.. players, .. Encoding.UTF8.GetBytes(text)]));
            if (build.InPackage(name) is { } finished && OggFile.IsMadeFrom(finished, stamp))
                played[name] = finished;
            return (File: file, Name: name, Text: text, Stamp: stamp);
        }).ToList();
        // The longest first, so that nobody waits for one that began last.
        var waiting = scores.Where(score => !played.ContainsKey(score.Name)).OrderByDescending(score => score.Text.Length).ToList();
        if (waiting.Count >= Many && !build.ChecksOnly)
            Console.WriteLine($"content: {waiting.Count} pieces and sounds are played into files, once. "
                + $"That takes some {120 / Together.MaxDegreeOfParallelism} seconds, and longer beside other programs.");
        Parallel.ForEach(Partitioner.Create(waiting, EnumerablePartitionerOptions.NoBuffering), Together, score =>
        {
            try
            {
                var read = Score.Read(score.Text);
                if (build.ChecksOnly)
                {
                    played[score.Name] = [];
                    return;
                }
                build.PackAtOnce(score.Name, played[score.Name] = OggFile.Write(Performance.Play(read), score.Stamp));
                // What one piece leaves behind would stay until there are ten of them.
                GC.Collect();
            }
            catch (ScoreException e)
            {
                played[score.Name] = [];
                build.Problems.Add(score.File, e.Line, e.Message);
            }
        });
        foreach (var (name, ogg) in played)
            build.Pack(name, ogg);
        var heard = Heard(build).ToLookup(place => place.Name);
        foreach (var place in heard.SelectMany(places => places))
            if (!played.ContainsKey(place.Name))
                build.Problems.Add(place.File, place.Line, $"nobody plays '{place.Name}': there is no {ScoreOf(place.Name)}");
        foreach (var score in scores.Where(static score => score.Name.StartsWith(Stroke, StringComparison.Ordinal)))
            if (!score.Text.Split('\n').Contains(StrokeLevel))
                build.Problems.Add(score.File, null, $"a stroke has '{StrokeLevel}', or it is louder or softer than others");
        foreach (var place in heard.SelectMany(places => places).Where(static place => SaysStroke().IsMatch($"{place.File} {place.Text}")))
            if (!place.Name.StartsWith(Stroke, StringComparison.Ordinal))
                build.Problems.Add(place.File, place.Line, $"'{place.Name}' is written for yard and counter: a move sounds like a '{Stroke}...'");
        // Much is heard only because the code says so.
        foreach (string name in build.Sources.Count > 0 ? played.Keys : [])
            if (!heard.Contains(name))
                build.Problems.Add(ScoreOf(name), null, $"nobody hears it: no table, no panel and no code names '{name}'");

        static string ScoreOf(string sound) => $"{Folder}/{Path.ChangeExtension(sound, ".txt")}";
    }

    /// <summary>What the sound of all scores depends on: the source of instruments, room and notation.</summary>
    static byte[] Players()
    {
        var hash = new XxHash128();
        var assembly = Assembly.GetExecutingAssembly();
        foreach (string name in assembly.GetManifestResourceNames().Order(StringComparer.Ordinal))
            hash.Append(assembly.GetManifestResourceStream(name)!);
        return hash.GetCurrentHash();
    }

    /// <summary>Wherever a table, a panel or the game's code names a sound; the text is that of the line.</summary>
    public static IEnumerable<(string Name, string File, int Line, string Text)> Heard(Build build)
    {
        var files = build.Files("data", "*.json").Concat(build.Files("panels", "*.xml")).Select(file => (Path: file, Text: build.Read(file)))
            .Concat(build.Sources.Where(source => InGame().IsMatch(source.Path)).Select(source => (source.Path, Text: source.Code)));
        foreach (var (path, text) in files)
            foreach (var (number, line) in text.Split('\n').Index())
                foreach (Match match in Quoted().Matches(line))
                    yield return (match.Groups[1].Value, path, number + 1, line.Trim());
    }

    [GeneratedRegex("\"([^\"]+\\.ogg)\"")]
    private static partial Regex Quoted();

    [GeneratedRegex("^data/Martial/.*\"Sound\": ")]
    private static partial Regex SaysStroke();

    [GeneratedRegex("^../src/(Game|Panels)/")]
    private static partial Regex InGame();
}
