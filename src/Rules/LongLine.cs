using Microsoft.CodeAnalysis.Text;

namespace Songfeng.Rules;

/// <summary>Code is read without scrolling sideways: <c>max_line_length</c> of .editorconfig says how far a line may go.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LongLine() : HouseRule("A line fits on the screen", "Break this line, or give a part of it a name: it has {0} characters, {1} are the most")
{
    protected override void Watch(AnalysisContext context) => context.RegisterSyntaxTreeAction(Check);

    void Check(SyntaxTreeAnalysisContext context)
    {
        var options = context.Options.AnalyzerConfigOptionsProvider.GetOptions(context.Tree);
        if (!options.TryGetValue("max_line_length", out string? words) || !int.TryParse(words, out int most))
            return;
        foreach (var line in context.Tree.GetText(context.CancellationToken).Lines)
            if (line.Span.Length > most && !IsInsideText(line.Start))
                context.ReportDiagnostic(Broken(Location.Create(context.Tree, TextSpan.FromBounds(line.Start + most, line.End)), line.Span.Length, most));

        // A text of several lines would be another one if it were broken elsewhere.
        bool IsInsideText(int start) =>
            context.Tree.GetRoot(context.CancellationToken).FindToken(start) is var token && token.SpanStart < start && token.Span.End > start;
    }
}
