namespace Songfeng.Rules;

/// <summary>
/// Names begin with a capital, but a private field begins small: so each line tells what others can see. A part that the XML
/// of a panel fills, <c>Label Content = null!;</c>, has the name that it has there.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FirstLetter()
    : HouseRule("The first letter tells who sees a member", "Call this {0}: private fields begin small, everything else with a capital")
{
    protected override void Watch(AnalysisContext context) =>
        context.RegisterSymbolAction(Check, SymbolKind.NamedType, SymbolKind.Method, SymbolKind.Property, SymbolKind.Event, SymbolKind.Field);

    void Check(SymbolAnalysisContext context)
    {
        var named = context.Symbol;
        if (named.IsImplicitlyDeclared || !named.CanBeReferencedByName)
            return;
        bool isSmall = named is IFieldSymbol { IsConst: false, DeclaredAccessibility: Accessibility.Private };
        char first = named.Name[0], right = isSmall ? char.ToLowerInvariant(first) : char.ToUpperInvariant(first);
        if (first != right && !(isSmall && IsFilledByXml(named)))
            context.ReportDiagnostic(Broken(named.Locations[0], right + named.Name.Substring(1)));
    }

    static bool IsFilledByXml(ISymbol field) =>
        field.DeclaringSyntaxReferences[0].GetSyntax() is VariableDeclaratorSyntax { Initializer.Value: PostfixUnaryExpressionSyntax { Operand: LiteralExpressionSyntax value } }
        && value.IsKind(SyntaxKind.NullLiteralExpression);
}
