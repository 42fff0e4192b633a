/*
 * Decides whether a type counts as an engine object by following base classes, type parameter
 * constraints or a computed set of interfaces. Contains picks the route by the kind of type. The
 * interface set needs a walk through the types of several assemblies, so a Lazy puts that off
 * until an interface is first asked about, then keeps the result for later questions.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace OrrinEngine.Analyzers;

/// <summary>Which types stand for engine objects: their classes, type parameters bound to them, and interfaces that only they implement.</summary>
sealed class EngineTypes
{
    readonly INamedTypeSymbol engineObject;
    readonly Lazy<HashSet<ISymbol>> interfaces;

    public EngineTypes(Compilation compilation, INamedTypeSymbol engineObject)
    {
        this.engineObject = engineObject;
        interfaces = new Lazy<HashSet<ISymbol>>(() => FindInterfaces(compilation));
    }

    /// <summary>
    /// Constraints are followed recursively: with T : U and U : EngineObject, T counts too.
    /// </summary>
    public bool Contains(ITypeSymbol type) => type switch
    {
        ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(Contains),
        { TypeKind: TypeKind.Interface } => interfaces.Value.Contains(type.OriginalDefinition),
        _ => IsEngineObject(type),
    };

    bool IsEngineObject(ITypeSymbol type)
    {
        for (ITypeSymbol? t = type; t != null; t = t.BaseType)
            if (SymbolEqualityComparer.Default.Equals(t, engineObject))
                return true;

        return false;
    }

    HashSet<ISymbol> FindInterfaces(Compilation compilation)
    {
        var found = new HashSet<ISymbol>(SymbolEqualityComparer.Default);
        var others = new HashSet<ISymbol>(SymbolEqualityComparer.Default);
        var home = engineObject.ContainingAssembly;
        // An assembly that doesn't reference the engine's is left out, and with it the interfaces
        // declared there, such as IDisposable.
        var assemblies = compilation.SourceModule.ReferencedAssemblySymbols.Append(compilation.Assembly)
            .Where(assembly => SymbolEqualityComparer.Default.Equals(assembly, home) || assembly.Modules.Any(module => module.ReferencedAssemblies.Any(name => name.Name == home.Name)))
            .ToArray();
        foreach (var type in assemblies.SelectMany(assembly => TypesIn(assembly.GlobalNamespace)))
            foreach (var contract in type.AllInterfaces)
                if (assemblies.Contains(contract.ContainingAssembly, SymbolEqualityComparer.Default))
                    (IsEngineObject(type) ? found : others).Add(contract.OriginalDefinition);

        // One implementing class or struct outside the engine's hierarchy disqualifies an
        // interface, because a null test on it may then be meant for that other type. An interface
        // that nothing implements is in neither set, so Contains answers false for it.
        found.ExceptWith(others);
        return found;
    }

    static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceOrTypeSymbol place)
    {
        foreach (var member in place.GetMembers())
        {
            // Interfaces aren't yielded, but the walk below still enters them, since they can hold
            // nested classes.
            if (member is INamedTypeSymbol { TypeKind: TypeKind.Class or TypeKind.Struct } type) yield return type;
            if (member is INamespaceOrTypeSymbol inner)
                foreach (var nested in TypesIn(inner))
                    yield return nested;
        }
    }
}
