using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace OrrinEngine.Analyzers;

/// <summary>Suppresses the warning "never assigned" for stored fields, because they get their values from files.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StoredFieldSuppressor : DiagnosticSuppressor
{
    static readonly SuppressionDescriptor[] rules =
    [
        new("ORRIN002", "CS0649", "Set by templates and scene files"),
        new("ORRIN003", "IDE0044", "Set by templates and scene files"),
    ];

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = [.. rules];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            if (diagnostic.Location.SourceTree is not { } tree) continue;
            var node = tree.GetRoot(context.CancellationToken).FindNode(diagnostic.Location.SourceSpan);
            var field = context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken);
            if (field?.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "StoredAttribute") == true)
                context.ReportSuppression(Suppression.Create(rules.First(rule => rule.SuppressedDiagnosticId == diagnostic.Id), diagnostic));
        }
    }
}
