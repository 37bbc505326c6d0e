using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Songfeng.Rules.Tests;

/// <summary>What a rule objects to stands between « and »; the rest of the code must please it.</summary>
public sealed class HouseRuleTests
{
    [Theory]
    [InlineData("""Sell("rice", «true»); Sell("rice", showLog: true);""")]
    [InlineData("""SetOpen(true); Switch(false); Keep(true); var pair = ("rice", true);""")]
    public void FlagsSayWhatTheyAreAbout(string code) => Check(new NakedFlag(), $$"""
        class Shop
        {
            void Sell(string what, bool showLog) { {{code}} }
            void SetOpen(bool open) { }
            void Switch(bool isOn) { }
            void Keep<T>(T what) { }
        }
        """);

    [Theory]
    [InlineData("«(a, b, c) = (a + 1, 2, 3)»; «var (d, e, f) = (a, b, c)»;")]
    [InlineData("(a, b) = (1, 2); (a, b, c) = (b, c, a); (a, b, c) = (1, a + b, 2); (a, b, c) = Turned;")]
    public void OnlyWhatChangesAtOnceIsAssignedAtOnce(string code) => Check(new PackedAssignment(), $$"""
        class Dice
        {
            void Turn(int a, int b, int c) { {{code}} }
            (int, int, int) Turned => (3, 2, 1);
        }
        """);

    [Fact]
    public void TheFirstLetterTellsWhoSeesAMember() => Check(new FirstLetter(), """
        class «till»
        {
            const int Most = 3, «least» = 1;
            static int coins, «Notes»;
            string Label = null!;
            public int «price»;
            int «sold» => coins;
        }
        """);

    [Fact]
    public void FilesBeginWithWhatTheyNeed()
    {
        Check(new UnusedUsing(), "using System;\n«using System.Text;»\nnamespace Shop;\nclass Till { Action? open; }");
        Check(new NamespaceBlock(), "namespace «Shop.Street» { class Till { } }");
    }

    [Fact]
    public void LinesEndInTimeUnlessATextNeedsThem() => Check(new LongLine(), """"
        class Letter // just short enough
        {
            string from = "the carpenter"«;»
            string text = """
                This line is as long as it has to be.
                """;
        }
        """");

    static void Check(DiagnosticAnalyzer rule, string marked)
    {
        string code = marked.Replace("«", "").Replace("»", "");
        var compilation = CSharpCompilation.Create("code", [CSharpSyntaxTree.ParseText(code)],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)]);
        var found = compilation.WithAnalyzers([rule], new AnalyzerOptions([], new Options())).GetAnalyzerDiagnosticsAsync().Result;
        Assert.Equal(
            Regex.Matches(marked, "«(.*?)»").Select(match => match.Groups[1].Value),
            found.Select(one => one.Location.SourceSpan).Order().Select(span => code.Substring(span.Start, span.Length)));
    }

    /// <summary>An .editorconfig with short lines.</summary>
    sealed class Options : AnalyzerConfigOptionsProvider
    {
        public override AnalyzerConfigOptions GlobalOptions { get; } = new Short();
        public override AnalyzerConfigOptions GetOptions(SyntaxTree tree) => GlobalOptions;
        public override AnalyzerConfigOptions GetOptions(AdditionalText textFile) => GlobalOptions;

        sealed class Short : AnalyzerConfigOptions
        {
            public override bool TryGetValue(string key, [NotNullWhen(true)] out string? value) => (value = key == "max_line_length" ? "33" : null) is not null;
        }
    }
}
