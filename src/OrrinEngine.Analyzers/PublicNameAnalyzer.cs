using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace OrrinEngine.Analyzers;

/// <summary>Keeps the names that a project lists in <c>PublicNames.txt</c>: those of public types and members, and of stored fields.</summary>
/// <remarks>
/// Microsoft.CodeAnalysis.PublicApiAnalyzers would refuse new names of parameters and protected members, too, which no script or template can notice,
/// and it misses private stored fields.
/// </remarks>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class PublicNameAnalyzer : DiagnosticAnalyzer
{
    const string ListFile = "PublicNames.txt";

    static readonly DiagnosticDescriptor lost = new(
        "ORRIN008", "A name that others may use is gone",
        "'{0}' is gone or has changed. Scripts and templates that others write may use it, even if it is misspelt or nothing here does, so restore it. " +
        "CONTRIBUTING.md says more under \"Names and texts that stay\".",
        "Compatibility", DiagnosticSeverity.Error, isEnabledByDefault: true, customTags: WellKnownDiagnosticTags.CompilationEnd);

    /// <summary>Only <c>.ci/list-names</c> enables it.</summary>
    static readonly DiagnosticDescriptor added = new(
        "ORRIN009", "A public name is not listed yet", "'{0}' is not listed yet",
        "Compatibility", DiagnosticSeverity.Warning, isEnabledByDefault: false, customTags: WellKnownDiagnosticTags.CompilationEnd);

    static readonly SymbolDisplayFormat typeFormat = new(
        typeQualificationStyle: SymbolDisplayTypeQualificationStyle.NameAndContainingTypesAndNamespaces,
        genericsOptions: SymbolDisplayGenericsOptions.IncludeTypeParameters,
        miscellaneousOptions: SymbolDisplayMiscellaneousOptions.UseSpecialTypes | SymbolDisplayMiscellaneousOptions.ExpandValueTuple);

    static readonly SymbolDisplayFormat memberFormat = typeFormat
        .WithMemberOptions(SymbolDisplayMemberOptions.IncludeContainingType | SymbolDisplayMemberOptions.IncludeConstantValue);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [lost, added];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationAction(Check);
    }

    static void Check(CompilationAnalysisContext context)
    {
        var file = context.Options.AdditionalFiles.FirstOrDefault(file => Path.GetFileName(file.Path) == ListFile);
        if (file?.GetText(context.CancellationToken) is not { } list) return;

        var names = new HashSet<string>(TypesIn(context.Compilation.Assembly.GlobalNamespace).SelectMany(NamesOf));
        foreach (var line in list.Lines.Where(line => !line.Span.IsEmpty && !names.Contains(line.ToString())))
            context.ReportDiagnostic(Diagnostic.Create(lost, Location.Create(file.Path, line.Span, list.Lines.GetLinePositionSpan(line.Span)), line.ToString()));

        foreach (var name in names.Except(list.Lines.Select(line => line.ToString())))
            context.ReportDiagnostic(Diagnostic.Create(added, Location.None, name));
    }

    static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceOrTypeSymbol place) =>
        place.GetMembers().OfType<INamespaceOrTypeSymbol>().SelectMany(inner => inner is INamedTypeSymbol type ? TypesIn(type).Prepend(type) : TypesIn(inner));

    static IEnumerable<string> NamesOf(INamedTypeSymbol type)
    {
        var members = type.GetMembers().Where(member => IsPublic(member) && IsNamed(member) || IsStored(member)).SelectMany(NamesOf);
        return IsPublic(type) ? members.Prepend(type.ToDisplayString(typeFormat)) : members;
    }

    /// <summary>A member's name with its type or value. A method has one for each number of arguments that it takes.</summary>
    static IEnumerable<string> NamesOf(ISymbol member)
    {
        var name = member.ToDisplayString(memberFormat);
        return member switch
        {
            IFieldSymbol { IsConst: true } or IMethodSymbol { MethodKind: MethodKind.PropertySet } => [name],
            IFieldSymbol field => [$"{name}: {field.Type.ToDisplayString(typeFormat)}"],
            IPropertySymbol property => [$"{name}: {property.Type.ToDisplayString(typeFormat)}"],
            IMethodSymbol method => Enumerable.Range(0, method.Parameters.Length + 1)
                .Where(count => method.Parameters.Skip(count).All(parameter => parameter.IsOptional || parameter.IsParams))
                .Select(count => $"{name}({string.Join(", ", method.Parameters.Take(count).Select(TypeOf))}){ResultOf(method)}"),
            _ => [name],
        };
    }

    static bool IsPublic(ISymbol? symbol) => symbol == null || symbol.DeclaredAccessibility == Accessibility.Public && IsPublic(symbol.ContainingType);

    /// <summary>False for what the compiler adds, and for overrides, which can go without anybody missing their name.</summary>
    static bool IsNamed(ISymbol member) => !member.IsOverride && member switch
    {
        IMethodSymbol { MethodKind: MethodKind.Constructor } => true,
        IMethodSymbol { MethodKind: MethodKind.PropertySet } setter => !setter.IsInitOnly,
        IMethodSymbol { MethodKind: not (MethodKind.Ordinary or MethodKind.UserDefinedOperator) } or INamedTypeSymbol => false,
        _ => !member.IsImplicitlyDeclared,
    };

    static bool IsStored(ISymbol member) => member.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "StoredAttribute");

    static string TypeOf(IParameterSymbol parameter)
    {
        var type = parameter.Type.ToDisplayString(typeFormat);
        return parameter.RefKind == RefKind.None ? type : $"{parameter.RefKind.ToString().ToLowerInvariant()} {type}";
    }

    static string ResultOf(IMethodSymbol method) => method.ReturnsVoid ? "" : $": {method.ReturnType.ToDisplayString(typeFormat)}";
}
