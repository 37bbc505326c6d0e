namespace Songfeng.Rules;

/// <summary>A file belongs to one namespace and says so in one line, so that nothing in it is indented for that.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NamespaceBlock() : HouseRule("A file says its namespace in one line", "Write \"namespace {0};\" for the whole file, without braces")
{
    protected override void Watch(AnalysisContext context) => context.RegisterSyntaxNodeAction(Check, SyntaxKind.NamespaceDeclaration);

    void Check(SyntaxNodeAnalysisContext context)
    {
        var name = ((NamespaceDeclarationSyntax)context.Node).Name;
        context.ReportDiagnostic(Broken(name.GetLocation(), name));
    }
}
