using Microsoft.CodeAnalysis.Operations;

namespace Songfeng.Rules;

/// <summary>
/// <c>CreateItem("rice", 3, true)</c> sends the reader to look up what is true; <c>CreateItem("rice", 3, showLog: true)</c>
/// tells him. Where the call says it already, the name may be missing: <c>SetOpen(true)</c>.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NakedFlag() : HouseRule("A flag says what it is about", "Say what is {1} here: {0}: {1}")
{
    protected override void Watch(AnalysisContext context) =>
        context.RegisterSyntaxNodeAction(Check, SyntaxKind.TrueLiteralExpression, SyntaxKind.FalseLiteralExpression);

    void Check(SyntaxNodeAnalysisContext context)
    {
        if (FindName(context.Node, context.SemanticModel) is { } name)
            context.ReportDiagnostic(Broken(context.Node.GetLocation(), name, context.Node));
    }

    /// <summary>The name that has to stand before a true or false; null if it needs none.</summary>
    public static string? FindName(SyntaxNode flag, SemanticModel model) =>
        flag.Parent is ArgumentSyntax { NameColon: null, Parent: BaseArgumentListSyntax } argument
        && model.GetOperation(argument) is IArgumentOperation { Parameter: { } parameter }
        && parameter.OriginalDefinition.Type.SpecialType == SpecialType.System_Boolean      // not a T that happens to be one
        && !IsPlain(parameter) ? parameter.Name : null;

    /// <summary>Whether the name would only repeat the function's, or say nothing at all.</summary>
    static bool IsPlain(IParameterSymbol parameter)
    {
        string name = parameter.Name.StartsWith("is", StringComparison.Ordinal) ? parameter.Name.Substring(2) : parameter.Name;
        return name is "value" or "on" or "On" || parameter.ContainingSymbol.Name.IndexOf(name, StringComparison.OrdinalIgnoreCase) >= 0;
    }
}
