/*
 * Reports null tests whose tested value has an engine type. At the start of a compilation it looks
 * up the engine's base class and creates one EngineTypes, which the checks of that compilation
 * share. Check then maps an operation to the type it tests and the sign shown in the message; a
 * null type means that there is nothing to report. The helpers return null for a value that comes
 * from OrNull, which is how the permitted form gets through.
 */
using System.Collections.Concurrent;
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace OrrinEngine.Analyzers;

/// <summary>Refuses null tests on engine objects: a destroyed one is not null, and only <c>x.Exists()</c> knows.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ExistenceAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new(
        "ORRIN001", "A destroyed engine object is not null", "'{0}' does not see a destroyed {1}: ask x.Exists(), or put x.OrNull() before it",
        "Reliability", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            // A compilation that doesn't know the engine registers no check and costs nothing
            // more.
            if (start.Compilation.GetTypeByMetadataName("OrrinEngine.EngineObject") is not { } engineObject) return;
            var types = new EngineTypes(start.Compilation, engineObject);
            start.RegisterOperationAction(operation => Check(operation, types),
                OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment,
                OperationKind.ConstantPattern, OperationKind.RecursivePattern, OperationKind.Binary);
        });
    }

    static void Check(OperationAnalysisContext context, EngineTypes types)
    {
        // The pattern "{ }" tests for null just as "is null" does, and so does "{ Name: ... }".
        // With a type before the braces it is a type test, which isn't reported here.
        var (tested, sign) = context.Operation switch
        {
            IConditionalAccessOperation access => (TypeOf(access.Operation), "?."),
            ICoalesceOperation coalesce => (TypeOf(coalesce.Value), "??"),
            ICoalesceAssignmentOperation assignment => (TypeOf(assignment.Target), "??="),
            IConstantPatternOperation { Value.ConstantValue: { HasValue: true, Value: null } } pattern => (MatchedBy(pattern), "is null"),
            IRecursivePatternOperation { Syntax: RecursivePatternSyntax { Type: null } } pattern => (MatchedBy(pattern), "is { }"),
            IBinaryOperation { OperatorKind: BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals } binary => (ComparedWithNull(binary), "== null"),
            _ => (null, ""),
        };
        if (tested != null && types.Contains(tested))
            context.ReportDiagnostic(Diagnostic.Create(rule, context.Operation.Syntax.GetLocation(), sign, tested.Name));
    }

    static ITypeSymbol? MatchedBy(IPatternOperation pattern)
    {
        // The null pattern can sit inside others. For "x.OrNull() is not null" the climb goes from
        // the constant through the negation to the is expression, whose value comes from OrNull,
        // so the result is null. Where the climb ends elsewhere, as in a switch arm, the pattern's
        // input type decides.
        IOperation? whole = pattern;
        while (whole is IPatternOperation) whole = whole.Parent;
        return whole is IIsPatternOperation match && TypeOf(match.Value) == null ? null : pattern.InputType;
    }

    /// <summary>
    /// Null may stand on either side, so "null == x" is found as well as "x == null".
    /// </summary>
    static ITypeSymbol? ComparedWithNull(IBinaryOperation binary) =>
        IsNull(binary.RightOperand) ? TypeOf(binary.LeftOperand) : IsNull(binary.LeftOperand) ? TypeOf(binary.RightOperand) : null;

    /// <summary>
    /// HasValue must be tested too: an operand that isn't constant also has a null Value.
    /// </summary>
    static bool IsNull(IOperation operation) => operation.ConstantValue is { HasValue: true, Value: null };

    /// <summary>The type of a compared value. Null for the result of <c>OrNull</c>, which may be compared because it is null for destroyed objects.</summary>
    static ITypeSymbol? TypeOf(IOperation operation)
    {
        while (operation is IConversionOperation { IsImplicit: true } conversion) operation = conversion.Operand;
        // Implicit conversions are removed first, so that an OrNull result is still recognised
        // after conversion to a base type or interface. An explicit cast stays and its target type
        // is what gets judged.
        return operation is IInvocationOperation { TargetMethod.Name: "OrNull" } ? null : operation.Type;
    }
}
