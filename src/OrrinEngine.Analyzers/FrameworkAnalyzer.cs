/*
 * Looks up the symbol behind each simple name in a file of the framework folder and reports those
 * that the same assembly declares wholly elsewhere. It works on one semantic model at a time and
 * keeps no state between files. Folder membership is judged by file path alone, for the using file
 * and the declaring files alike.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace OrrinEngine.Analyzers;

/// <summary>Keeps the game's lowest layer, the folder <c>src/QX4/framework</c>, from using code of the game's other folders.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FrameworkAnalyzer : DiagnosticAnalyzer
{
    const string Folder = "/QX4/framework/";

    static readonly DiagnosticDescriptor rule = new(
        "ORRIN006", "The framework uses nothing above it", "'{0}' is declared outside src/QX4/framework: move it here, or this code there",
        "Design", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSemanticModelAction(Check);
    }

    static void Check(SemanticModelAnalysisContext context)
    {
        var (tree, game) = (context.SemanticModel.SyntaxTree, context.SemanticModel.Compilation.Assembly);
        if (!IsInFramework(tree)) return;
        foreach (var name in tree.GetRoot(context.CancellationToken).DescendantNodes().OfType<SimpleNameSyntax>())
        {
            var symbol = context.SemanticModel.GetSymbolInfo(name, context.CancellationToken).Symbol;
            // Namespaces are skipped because they can span folders. An unresolved name has no
            // assembly, so it is skipped here too, which is why the symbol below can't be null.
            if (symbol is INamespaceSymbol || !SymbolEqualityComparer.Default.Equals(symbol?.ContainingAssembly, game)) continue;
            // One declaration inside the folder is enough, so a partial type with a part there may
            // be used.
            if (!symbol!.Locations.Any(place => IsInFramework(place.SourceTree)))
                context.ReportDiagnostic(Diagnostic.Create(rule, name.GetLocation(), symbol.Name));
        }
    }

    /// <summary>
    /// The slashes around the folder keep out neighbours: "/QX4/framework/A.cs" matches,
    /// "/QX4/frameworks/A.cs" doesn't. The comparison is case-sensitive, and a symbol location
    /// without a syntax tree gives false.
    /// </summary>
    static bool IsInFramework(SyntaxTree? tree) => tree?.FilePath.Replace('\\', '/').Contains(Folder) == true;
}
