using System.Collections.Immutable;

namespace Songfeng.Rules;

/// <summary>
/// A rule of this house that the compiler keeps. Its name is that of its class, also in .editorconfig, which says whether
/// it counts; its words tell whoever breaks it what to do.
/// </summary>
public abstract class HouseRule : DiagnosticAnalyzer
{
    readonly DiagnosticDescriptor rule;

    protected HouseRule(string title, string words) => rule = new(GetType().Name, title, words, "House", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public sealed override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public sealed override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        Watch(context);
    }

    /// <summary>Asks to be shown what the rule is about.</summary>
    protected abstract void Watch(AnalysisContext context);

    protected Diagnostic Broken(Location where, params object[] words) => Diagnostic.Create(rule, where, words);
}
