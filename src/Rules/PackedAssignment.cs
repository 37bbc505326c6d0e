namespace Songfeng.Rules;

/// <summary>
/// <c>(name, age, home) = (FindName(), 18, null)</c> makes the reader count which value belongs to whom. A pair may stay
/// together, <c>(x, y) = (3, 4)</c>, and so may what has to change at once.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PackedAssignment() : HouseRule("A value stands beside its name", "Give each of these {0} values a line of its own, beside its name")
{
    protected override void Watch(AnalysisContext context) => context.RegisterSyntaxNodeAction(Check, SyntaxKind.ExpressionStatement);

    void Check(SyntaxNodeAnalysisContext context)
    {
        if (context.Node is ExpressionStatementSyntax { Expression: AssignmentExpressionSyntax assignment }
            && assignment.Right is TupleExpressionSyntax { Arguments.Count: > 2 } values
            && assignment.Left is TupleExpressionSyntax or DeclarationExpressionSyntax && !IsExchange(assignment.Left, values))
            context.ReportDiagnostic(Broken(assignment.GetLocation(), values.Arguments.Count));
    }

    /// <summary>Whether a value is made of something that was assigned before it.</summary>
    static bool IsExchange(ExpressionSyntax names, TupleExpressionSyntax values) =>
        names is TupleExpressionSyntax { Arguments: var targets }
        && values.Arguments.Where((value, i) =>
            targets.Take(i).Any(target => value.DescendantNodes().Any(part => SyntaxFactory.AreEquivalent(part, target.Expression)))).Any();
}
