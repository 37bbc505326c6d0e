using System.Diagnostics;
using System.IO.Compression;

namespace Songfeng.Playtest.Commands;

/// <summary>Programs of an older commit, to be held against those of today. Each is built once, and kept.</summary>
static class OlderCommit
{
    /// <summary>Whatever is built needs these.</summary>
    static readonly string[] settings = ["src/Rules", "Directory.*", "global.json", ".editorconfig"];

    /// <summary>The folder with the work tree of today's program.</summary>
    public static string Home => Ask(AppContext.BaseDirectory, "git", "rev-parse", "--show-toplevel");

    /// <summary>The folder in which the project of that commit lies when it is built.</summary>
    /// <param name="commit">Any of git's names for it.</param>
    /// <param name="sources">What it is built from.</param>
    /// <param name="beside">What it reads, and finds in the same folder.</param>
    public static string Build(string commit, string project, string[] sources, params string[] beside)
    {
        string home = Home, id = Ask(home, "git", "log", "-1", "--format=%h", commit, "--");
        string built = Path.Combine(home, "out", "older", Path.GetFileName(project), id);
        if (Directory.Exists(built))
            return built;
        string source = Directory.CreateTempSubdirectory("songfeng").FullName, begun = built + ".new";
        try
        {
            Unpack(home, id, source, [.. sources, .. settings]);
            Ask(source, "dotnet", "build", project, "-c", "Release", "-v", "q", "-o", begun, "-p:RunAnalyzers=false");
            if (beside.Length > 0)
                Unpack(home, id, begun, beside);
            Directory.Move(begun, built);
        }
        finally
        {
            Directory.Delete(source, recursive: true);
            // Half of one is of no use.
            if (Directory.Exists(begun))
                Directory.Delete(begun, recursive: true);
        }
        return built;
    }

    static void Unpack(string home, string id, string folder, string[] paths)
    {
        string packed = Path.Combine(folder, "packed.zip");
        Ask(home, "git", ["archive", "--format=zip", "-o", packed, id, .. paths]);
        ZipFile.ExtractToDirectory(packed, folder, overwriteFiles: true);
        File.Delete(packed);
    }

    static string Ask(string folder, string program, params string[] words)
    {
        using var process = Process.Start(new ProcessStartInfo(program, words)
        {
            WorkingDirectory = folder, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        var errors = process.StandardError.ReadToEndAsync();
        string said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? said.Trim()
            : throw new UsageException($"{program} {words[0]} says: {(said + errors.Result).TrimStart().Split('\n')[0].TrimEnd()}");
    }
}
