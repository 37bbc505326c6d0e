namespace Songfeng.Rules;

/// <summary>
/// The first lines of a file tell what it has to do with. The compiler knows which of them nothing needs, but keeps it to
/// itself; it only looks at all if it writes documentation too.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class UnusedUsing() : HouseRule("A file names only what it uses", "Delete this line: nothing here needs it")
{
    const string Unneeded = "CS8019";

    protected override void Watch(AnalysisContext context) => context.RegisterSemanticModelAction(Check);

    void Check(SemanticModelAnalysisContext context)
    {
        var file = (CompilationUnitSyntax)context.SemanticModel.SyntaxTree.GetRoot(context.CancellationToken);
        if (file.Usings.Count == 0)
            return;
        foreach (var found in context.SemanticModel.GetDiagnostics(null, context.CancellationToken).Where(found => found.Id == Unneeded))
            context.ReportDiagnostic(Broken(found.Location));
    }
}
