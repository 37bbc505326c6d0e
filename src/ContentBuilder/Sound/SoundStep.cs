using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text;
using System.Text.RegularExpressions;
using Songfeng.Panels;

namespace Songfeng.ContentBuilder.Sound;

/// <summary>Plays every score that has changed, or whose players have, and tells which sounds the game will miss.</summary>
public static partial class SoundStep
{
    public const string Folder = "sounds";

    public static void Run(Build build)
    {
        byte[] players = Players();
        var played = new ConcurrentDictionary<string, byte[]>();
        // The longest first, so that nobody waits for one that began last.
        Parallel.ForEach(
            Partitioner.Create(build.Files(Folder, "*.txt").OrderByDescending(file => build.Read(file).Length),
                EnumerablePartitionerOptions.NoBuffering), file =>
                {
                    string text = build.Read(file), name = Path.GetFileNameWithoutExtension(file) + ".ogg";
                    string stamp = Convert.ToHexString(XxHash128.Hash([.. players, .. Encoding.UTF8.GetBytes(text)]));
                    try
                    {
                        if (build.InPackage(name) is { } finished && OggFile.IsMadeFrom(finished, stamp))
                            played[name] = finished;
                        else
                            played[name] = Score.Read(text) is var score && build.ChecksOnly ? [] : OggFile.Write(Performance.Play(score), stamp);
                    }
                    catch (ScoreException e)
                    {
                        played[name] = [];
                        build.Problems.Add(file, e.Line, e.Message);
                    }
                });
        foreach (var (name, ogg) in played)
            build.Pack(name, ogg);
        foreach (var (where, line, name) in Asked(build))
            if (!played.ContainsKey(name))
                build.Problems.Add(where, line, $"nobody plays '{name}': there is no {Folder}/{Path.ChangeExtension(name, ".txt")}");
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

    /// <summary>Every sound that a table, a panel or the game's code names.</summary>
    static IEnumerable<(string Where, int? Line, string Name)> Asked(Build build)
    {
        foreach (string file in build.Files("data", "*.json").Concat(build.Files("panels", "*.xml")))
            foreach (var (number, line) in build.Read(file).Split('\n').Index())
                foreach (Match match in Quoted().Matches(line))
                    yield return (file, number + 1, match.Groups[1].Value);

        foreach (var (folder, type) in ((string, Type)[])[("src/Game", typeof(AudioManager)), ("src/Panels", typeof(PanelBase))])
        {
            using var program = new PEReader(File.OpenRead(type.Assembly.Location));
            var code = program.GetMetadataReader();
            for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = code.GetNextHandle(text))
                if (code.GetUserString(text) is var name && name.EndsWith(".ogg", StringComparison.Ordinal))
                    yield return (folder, null, name);
        }
    }

    [GeneratedRegex("\"([^\"]+\\.ogg)\"")]
    private static partial Regex Quoted();
}
