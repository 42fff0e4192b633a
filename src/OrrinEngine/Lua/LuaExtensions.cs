/*
 * Looks up the C# extension methods that fit a given type. Find asks Of for each assembly's
 * methods by name, and Fit keeps those whose first parameter accepts the type, with TakeTypes
 * inferring the type arguments of generic ones. An assembly is scanned once; its lookup then stays
 * in the static dictionary for later calls.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>Finds extension methods in the engine and the assemblies built on it, so that scripts can call them as instance methods.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class LuaExtensions
{
    static readonly Dictionary<Assembly, ILookup<string, MethodInfo>> known = [];

    public static IEnumerable<MethodInfo> Find(Type self, string name) =>
        EngineAssemblies.All.SelectMany(assembly => Of(assembly)[name]).Select(method => Fit(method, self)).OfType<MethodInfo>();

    static ILookup<string, MethodInfo> Of(Assembly assembly)
    {
        if (known.TryGetValue(assembly, out var found)) return found;
        // The C# compiler marks both the static class and the method, so testing the class first
        // spares a search through the methods of other types. A name that is missing from the
        // lookup gives an empty sequence, not an error.
        return known[assembly] = assembly.GetExportedTypes()
            .Where(type => type.IsDefined(typeof(ExtensionAttribute)))
            .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static))
            .Where(method => method.IsDefined(typeof(ExtensionAttribute)))
            .ToLookup(method => method.Name);
    }

    /// <summary>The method if it extends the type, else null. A generic method is closed when the type determines all its type arguments.</summary>
    static MethodInfo? Fit(MethodInfo method, Type self)
    {
        var extended = method.GetParameters()[0].ParameterType;
        if (!extended.ContainsGenericParameters) return extended.IsAssignableFrom(self) ? method : null;

        var types = new Type?[method.GetGenericArguments().Length];
        if (extended.IsGenericParameter) types[extended.GenericParameterPosition] = self;
        else if (!TakeTypes(extended, self, types)) return null;
        try
        {
            // A method with type parameters for source and result, called on a List of int, gives
            // [int, null] and is returned open, since the receiver does not settle the result
            // type.
            return types.Contains(null) ? method : method.MakeGenericMethod(types!);
        }
        catch (ArgumentException)
        {
            return null; // the class breaks a constraint of the method
        }
    }

    static bool TakeTypes(Type extended, Type self, Type?[] types)
    {
        if (!extended.IsGenericType) return false;
        var wanted = extended.GetGenericArguments();
        // The first form that matches wins, in the order type, interfaces, base classes.
        IEnumerable<Type> forms = [self, .. self.GetInterfaces()];
        for (var type = self.BaseType; type != null; type = type.BaseType) forms = forms.Append(type);
        foreach (var form in forms)
        {
            if (!form.IsGenericType || form.GetGenericTypeDefinition() != extended.GetGenericTypeDefinition()) continue;
            var given = form.GetGenericArguments();
            // Fixed arguments must be equal. An IDictionary of string and T takes T = int from a
            // Dictionary of string and int, but passes over one of int and int.
            if (wanted.Where((type, i) => !type.IsGenericParameter && type != given[i]).Any()) continue;
            for (var i = 0; i < wanted.Length; i++)
                if (wanted[i].IsGenericParameter)
                    types[wanted[i].GenericParameterPosition] = given[i];

            return true;
        }

        return false;
    }
}
