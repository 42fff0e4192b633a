/*
 * Checks a class in two phases. CheckType first collects its mutable statics and, while the
 * operations in the class are analysed, records which member uses which. When the class is
 * finished, these records form a graph, and Reachable follows it from the reset methods; state
 * that it doesn't reach is reported. For a generic class a second walk from the static constructor
 * must reach the reset methods. Members pass through Declared before they are recorded, so that
 * accessors, backing fields and their property count as one.
 */
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace OrrinEngine.Analyzers;

/// <summary>
/// Requires every mutable static to be reset by <c>Engine.Reset()</c> or marked <c>[KeptState]</c>, so that no test inherits
/// state from the one before. Mutable means writable, or a read-only collection that starts empty. Reset means used by a
/// <c>[ResetState]</c> method of the same class, directly or through the class's other members.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StaticStateAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor notReset = new(
        "ORRIN004", "Static state survives Engine.Reset()",
        "'{0}' survives Engine.Reset(): reset it in a static [ResetState] method of its class, or mark it [KeptState(\"why\")]",
        "Reliability", DiagnosticSeverity.Error, isEnabledByDefault: true);

    static readonly DiagnosticDescriptor notRegistered = new(
        "ORRIN005", "The engine cannot find a reset method of a generic class",
        "'{0}' is in a generic class: pass it to Engine.AddResetHook in the static constructor",
        "Reliability", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [notReset, notRegistered];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSymbolStartAction(CheckType, SymbolKind.NamedType);
    }

    static void CheckType(SymbolStartAnalysisContext context)
    {
        var type = (INamedTypeSymbol)context.Symbol;
        // An auto-property shows up here as its backing field. Declared turns that into the
        // property, which is where KeptState is written and whose name the message should show.
        var state = type.GetMembers().Where(IsState).Select(Declared).Where(member => !Has(member, "KeptState")).ToArray();
        // Leaving here skips both rules, so the registration of reset methods is checked only in a
        // class with unmarked state.
        if (state.Length == 0 || Has(type, "KeptState")) return;

        // Concurrent execution is enabled, so several threads may add at once.
        var uses = new ConcurrentBag<(ISymbol User, ISymbol Used)>();
        // OriginalDefinition makes a use of Cache<int>.items count for the member items that
        // Cache<T> declares. Reading counts as a use just as writing does.
        context.RegisterOperationAction(
            found => uses.Add((Declared(found.ContainingSymbol), Declared(Target(found.Operation).OriginalDefinition))),
            OperationKind.FieldReference, OperationKind.PropertyReference, OperationKind.EventReference, OperationKind.MethodReference, OperationKind.Invocation);
        context.RegisterSymbolEndAction(end =>
        {
            var usedBy = uses.ToLookup(use => use.User, use => use.Used, SymbolEqualityComparer.Default);
            // ResetInOrder marks a reset method just as ResetState does.
            var hooks = type.GetMembers().Where(member => Has(member, "ResetState") || Has(member, "ResetInOrder")).ToArray();
            // If a [ResetState] method Clear calls Empty, and Empty calls items.Clear(), the walk
            // reaches Clear, Empty and items, so items is not reported.
            var reset = Reachable(hooks, usedBy);
            foreach (var member in state.Where(member => !reset.Contains(member))) Report(notReset, member);
            if (!type.IsGenericType) return;

            // Passing a method as a delegate is recorded as a method reference, so
            // AddResetHook(Clear) in the static constructor makes Clear reachable. Any other use
            // from there counts as well.
            var registered = Reachable(type.StaticConstructors, usedBy);
            foreach (var hook in hooks.Where(hook => !registered.Contains(hook))) Report(notRegistered, hook);

            void Report(DiagnosticDescriptor rule, ISymbol member) => end.ReportDiagnostic(Diagnostic.Create(rule, member.Locations[0], member.Name));
        });
    }

    static HashSet<ISymbol> Reachable(IEnumerable<ISymbol> roots, ILookup<ISymbol, ISymbol> usedBy)
    {
        var reached = new HashSet<ISymbol>(SymbolEqualityComparer.Default);
        // Add returns false for a member reached before, which ends the walk when methods call
        // each other in a circle. A member without recorded uses needs no test, as a lookup gives
        // an empty sequence for a missing key.
        for (var open = new Stack<ISymbol>(roots); open.Count > 0;)
            if (open.Pop() is var member && reached.Add(member))
                foreach (var used in usedBy[member])
                    open.Push(used);

        return reached;
    }

    /// <summary>
    /// So "static int count" and "static readonly List&lt;int&gt; items = []" are state, while a
    /// constant, a read-only table with elements and a writable reference to a WorldObject are not.
    /// An event counts if the compiler writes its accessors, because then it stores its own
    /// handlers.
    /// </summary>
    static bool IsState(ISymbol member) => member.IsStatic && member switch
    {
        IFieldSymbol { IsConst: false } field => field.IsReadOnly ? IsCollection(field.Type) && StartsEmpty(Declared(field)) : !IsInScene(field.Type),
        IEventSymbol happening => happening.AddMethod is { IsImplicitlyDeclared: true },
        _ => false,
    };

    /// <summary>A reset destroys all scene objects, so a reference to one is stale afterwards and reads as none.</summary>
    static bool IsInScene(ITypeSymbol? type) => type is ITypeParameterSymbol parameter
        ? parameter.ConstraintTypes.Any(IsInScene)
        : type != null && (type.Name is "Component" or "WorldObject" || IsInScene(type.BaseType));

    /// <summary>
    /// Generic collections are covered, since IEnumerable&lt;T&gt; inherits this interface. Strings
    /// pass as well, but one set from a literal fails StartsEmpty.
    /// </summary>
    static bool IsCollection(ITypeSymbol type) => type.AllInterfaces.Any(contract => contract.SpecialType == SpecialType.System_Collections_IEnumerable);

    static bool StartsEmpty(ISymbol member)
    {
        var initializer = member.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax() switch
        {
            VariableDeclaratorSyntax field => field.Initializer,
            PropertyDeclarationSyntax property => property.Initializer,
            _ => null,
        };
        // Accepts "[]" and "new" without an initializer in braces; constructor arguments are not
        // looked at. Without an initializer on the declaration, as when the static constructor
        // assigns the field, the answer is false.
        return initializer?.Value is CollectionExpressionSyntax { Elements.Count: 0 } or BaseObjectCreationExpressionSyntax { Initializer: null };
    }

    /// <summary>The property or event behind an accessor or a backing field; any other member itself.</summary>
    static ISymbol Declared(ISymbol member) => (member as IFieldSymbol)?.AssociatedSymbol ?? (member as IMethodSymbol)?.AssociatedSymbol ?? member;

    /// <summary>
    /// The cast relies on the operation kinds registered in CheckType: apart from Invocation, they
    /// are member references. Another kind added there must be handled here.
    /// </summary>
    static ISymbol Target(IOperation operation) => operation is IInvocationOperation call ? call.TargetMethod : ((IMemberReferenceOperation)operation).Member;

    static bool Has(ISymbol member, string attribute) => member.GetAttributes().Any(found => found.AttributeClass?.Name == attribute + "Attribute");
}
