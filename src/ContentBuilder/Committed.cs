using System.Diagnostics;
using System.Text;
using Songfeng.ContentBuilder.Author;

namespace Songfeng.ContentBuilder;

/// <summary>What authors write as it was last committed. Without git there is nothing to compare, and everything counts as it is.</summary>
public sealed class Committed(Build build)
{
    /// <summary>Those that are otherwise now, by their files. A new one was empty.</summary>
    public IReadOnlyDictionary<string, JsonText> Tables => field ??= Changed.Where(static file => file.EndsWith(".json", StringComparison.Ordinal))
        .ToDictionary(static file => file, file => new JsonText(Show(file) is { Length: > 0 } known ? known : [.. "{}"u8]));

    public IEnumerable<(string File, string[] Lines)> Panels =>
        Changed.Where(static file => file.EndsWith(".xml", StringComparison.Ordinal)).Select(file => (file, Lines(Show(file))));

    /// <summary>What has another id since is called so everywhere.</summary>
    public NewName[] Renames => field ??= Show($"data/{NamingCommands.Renames}") is { Length: > 0 } known
        ? [.. Archives.Renames.Skip(new JsonText(known).Root.Parts.Count)] : [];

    IReadOnlyList<string> Changed => field ??=
    [
        .. Lines([
            .. Ask("diff", "--name-only", "--relative", "HEAD", "--", "data", "texts", "panels"),
            .. Ask("ls-files", "--others", "--exclude-standard", "--", "data", "texts", "panels"),
        ]).Where(file => File.Exists(Path.Combine(build.Content, file))),
    ];

    byte[] Show(string file) => Ask("show", $"HEAD:./{file}");

    static string[] Lines(byte[] text) => Encoding.UTF8.GetString(text).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Nothing if it fails.</summary>
    byte[] Ask(params string[] words)
    {
        try
        {
            using var git = Process.Start(new ProcessStartInfo("git", words)
            {
                WorkingDirectory = build.Content, RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
            var complaint = git.StandardError.ReadToEndAsync();
            var answer = new MemoryStream();
            git.StandardOutput.BaseStream.CopyTo(answer);
            git.WaitForExit();
            _ = complaint.Result;
            return git.ExitCode == 0 ? answer.ToArray() : [];
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return [];
        }
    }
}
