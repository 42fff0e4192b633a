using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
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

    static readonly Regex storedMark = new(@"\[Stored(\("".*?""\))?\] ");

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
        var kept = new HashSet<string>(names.SelectMany(FormsOf));
        foreach (var line in list.Lines.Where(line => !line.Span.IsEmpty && !kept.Contains(line.ToString())))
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

    /// <summary>A name's present line, and those that it had before it became stored or got a short name, which breaks nothing.</summary>
    static IEnumerable<string> FormsOf(string name) => [name, storedMark.Replace(name, "[Stored] "), storedMark.Replace(name, "")];

    /// <summary>A member's name with its value or declaration. A method has one for each number of arguments that it takes.</summary>
    static IEnumerable<string> NamesOf(ISymbol member)
    {
        var name = member.ToDisplayString(memberFormat);
        return member switch
        {
            IFieldSymbol { IsConst: true } or IMethodSymbol { MethodKind: MethodKind.PropertySet } => [name],
            IFieldSymbol field => [name + DeclarationOf(field, field.Type)],
            IPropertySymbol property => [name + DeclarationOf(property, property.Type)],
            IMethodSymbol method => Enumerable.Range(0, method.Parameters.Length + 1)
                .Where(count => method.Parameters.Skip(count).All(parameter => parameter.IsOptional || parameter.IsParams))
                .Select(count => $"{name}({string.Join(", ", method.Parameters.Take(count).Select(TypeOf))}){DeclarationOf(method, method.ReturnType)}"),
            _ => [name + DeclarationOf(member, null)],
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

    static bool IsStored(ISymbol member) => StoredMarkOf(member) != null;

    /// <summary>The attribute as C# writes it, with the short name that templates may use. Null for a member that isn't stored.</summary>
    static string? StoredMarkOf(ISymbol member)
    {
        var mark = member.GetAttributes().FirstOrDefault(attribute => attribute.AttributeClass?.Name == "StoredAttribute");
        if (mark == null) return null;
        return mark.ConstructorArguments.FirstOrDefault().Value is string shortName ? $"[Stored(\"{shortName}\")]" : "[Stored]";
    }

    /// <summary>What C# writes before a member's name, as far as others depend on it.</summary>
    static string DeclarationOf(ISymbol member, ITypeSymbol? type)
    {
        var typeName = type is { SpecialType: not SpecialType.System_Void } ? type.ToDisplayString(typeFormat) : null;
        string?[] parts = [StoredMarkOf(member), member.IsStatic ? "static" : null, typeName];
        var declaration = string.Join(" ", parts.Where(part => part != null));
        return declaration == "" ? "" : $": {declaration}";
    }

    static string TypeOf(IParameterSymbol parameter)
    {
        var type = parameter.Type.ToDisplayString(typeFormat);
        return parameter.RefKind == RefKind.None ? type : $"{parameter.RefKind.ToString().ToLowerInvariant()} {type}";
    }
}
