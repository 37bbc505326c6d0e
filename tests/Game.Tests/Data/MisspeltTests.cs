using System.Text.RegularExpressions;
using Songfeng.ContentBuilder;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Data;

/// <summary>Whoever writes another letter than he meant is told where.</summary>
public sealed class MisspeltTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("songfeng").FullName;

    /// <summary>One of each kind that the game's tables name in others.</summary>
    [Fact]
    public void WhateverATableNamesIsMissed()
    {
        var found = new FoundInTables();
        Tables.TableRead += found.Find;
        using (new WholeGame())
            Tables.TableRead -= found.Find;
        foreach (string file in Directory.GetFiles(WholeGame.Content(), "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(content, Path.GetRelativePath(WholeGame.Content(), file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        string[] wrong =
        [
            .. from name in found.Names
               where !int.TryParse(name.ID, out _)
               group name by name.Kind into kind
               select kind.Select(name => Misspell(name.Table, name.Path.Split('.')[^1], name.ID.Split('/')[^1])).FirstOrDefault(word => word is not null)
                   ?? $"any {kind.Key}",
        ];
        Scene.Reset(); // the builder starts it by itself
        var build = new Build(content, "", checkOnly: true);
        Builder.RunSteps(build);
        var told = new StringWriter();
        build.Problems.Print(told);
        Assert.All(wrong, word => Assert.Matches($@"\.json:\d+: .*{Regex.Escape(word)}'", told.ToString()));
        Assert.True(wrong.Length > 20);
    }

    [Fact]
    public void ACommaThatIsMissingAndANameThatStandsTwiceHaveTheirLine()
    {
        Write("data/ItemInfo/ItemInfo/cakes.json", "{\n  \"bun\": { \"Icon\": \"a\"\n    \"Type\": 1 }\n}\n");
        Write("data/Shop.json", "{\n  \"ShopInfoMap\": {\n    \"smith\": {},\n    \"smith\": {}\n  }\n}\n");
        var build = new Build(content, "", checkOnly: true);
        Assert.False(Builder.RunSteps(build));
        var told = new StringWriter();
        build.Problems.Print(told);
        Assert.Matches(@"cakes\.json:3: .*\n.*Shop\.json:4: 'smith' stands here a second time", told.ToString());
    }

    /// <summary>The wrong word; null if the member doesn't name this by itself.</summary>
    string? Misspell(string table, string member, string id)
    {
        string path = Path.Combine(content, "data", table);
        var named = new Regex($$"""(?<="{{member}}":[\[{\s]*(?:"\w+":\s*\[)?"{{Regex.Escape(id)}})(?=")""");
        foreach (string file in File.Exists(path + ".json") ? [path + ".json"]
            : Directory.Exists(path) ? Directory.GetFiles(path, "*.json", SearchOption.AllDirectories) : [])
            if (File.ReadAllText(file) is var text && named.IsMatch(text))
            {
                File.WriteAllText(file, named.Replace(text, "-lost", 1));
                return id + "-lost";
            }
        return null;
    }

    void Write(string file, string text)
    {
        string path = Path.Combine(content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Dispose()
    {
        Scene.Reset();
        Directory.Delete(content, recursive: true);
    }
}
