/*
 * Takes the reported warnings one by one, finds the symbol declared at the warning's location and
 * suppresses the warning if that symbol qualifies. The rules array supplies both the supported
 * suppressions and the choice of the matching one, so a further warning needs just an entry there.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace OrrinEngine.Analyzers;

/// <summary>
/// Suppresses warnings about stored fields, which get their values from files, and about the names of the fields "_privateNameProperty",
/// which bindings find by these names.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StoredFieldSuppressor : DiagnosticSuppressor
{
    static readonly SuppressionDescriptor[] rules =
    [
        new("ORRIN002", "CS0649", "Set by templates and scene files"),
        new("ORRIN003", "IDE0044", "Set by templates and scene files"),
        new("ORRIN007", "IDE1006", "Found under this name by templates, scene files and bindings"),
    ];

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = [.. rules];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            // Without a syntax tree there is no declaration to look up.
            if (diagnostic.Location.SourceTree is not { } tree) continue;
            var node = tree.GetRoot(context.CancellationToken).FindNode(diagnostic.Location.SourceSpan);
            // Null if the node at that place declares nothing; the warning then stays.
            var field = context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken);
            // The attribute suffices for any of the three warnings, the name pattern just for
            // IDE1006: an unmarked _privateSpeedProperty still gets CS0649. First finds a rule
            // because the compiler passes in only warnings with supported IDs.
            if (field != null && (IsStored(field) || diagnostic.Id == "IDE1006" && IsBound(field)))
                context.ReportSuppression(Suppression.Create(rules.First(rule => rule.SuppressedDiagnosticId == diagnostic.Id), diagnostic));
        }
    }

    static bool IsStored(ISymbol field) => field.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "StoredAttribute");

    static bool IsBound(ISymbol field) => field.Name.StartsWith("_private") && field.Name.EndsWith("Property");
}
