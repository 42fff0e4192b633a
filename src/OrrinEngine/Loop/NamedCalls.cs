/*
 * Looks up methods by reflection, from the component's own class up to, but not including,
 * SceneBehaviour. Find compiles a parameterless match to a delegate and caches it by type and
 * name, and a miss as null. Call tries that first if there is no argument, then searches for a
 * method with one fitting parameter, a search that is repeated at each call.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace OrrinEngine;

/// <summary>Finds and calls component methods by name, private ones and those of base classes too.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class NamedCalls
{
    static readonly ConcurrentDictionary<(Type, string), Action<SceneBehaviour>?> plain = new();

    public static Action<SceneBehaviour>? Find(SceneBehaviour behaviour, string method) =>
        plain.GetOrAdd((behaviour.GetType(), method), static key => Compile(key.Item1, key.Item2));

    public static bool Call(SceneBehaviour behaviour, string method, object? argument)
    {
        if (argument == null && Find(behaviour, method) is { } call)
        {
            Callback.Run(behaviour, call);
            return true;
        }

        var match = Methods(behaviour.GetType(), method).FirstOrDefault(m => Takes(m, argument));
        if (match == null) return false;
        // Without this flag, Callback.Run would get a TargetInvocationException instead of the
        // method's own exception.
        Callback.Run(behaviour, b => match.Invoke(b, BindingFlags.DoNotWrapExceptions, null, [argument], null));
        return true;
    }

    /// <summary>A delegate for a method with one argument, found by name.</summary>
    public static Action<T>? Bind<T>(SceneBehaviour behaviour, string method) =>
        Methods(behaviour.GetType(), method)
            .FirstOrDefault(m => m.ReturnType == typeof(void) && m.GetParameters() is [var only] && only.ParameterType.IsAssignableFrom(typeof(T)))
            ?.CreateDelegate<Action<T>>(behaviour);

    /// <summary>
    /// Null fits only reference types; even a nullable such as int? is a value type and is refused.
    /// </summary>
    static bool Takes(MethodInfo method, object? argument) =>
        method.GetParameters() is [var only] &&
        (argument == null ? !only.ParameterType.IsValueType : only.ParameterType.IsInstanceOfType(argument));

    static Action<SceneBehaviour>? Compile(Type type, string name)
    {
        var method = Methods(type, name).FirstOrDefault(m => m.GetParameters().Length == 0);
        if (method == null) return null;
        var target = Expression.Parameter(typeof(SceneBehaviour));
        // The delegate takes the base type, so the target is cast to the class that declares the
        // method. A return value is dropped.
        return Expression.Lambda<Action<SceneBehaviour>>(
            Expression.Call(Expression.Convert(target, method.DeclaringType!), method), target).Compile();
    }

    static IEnumerable<MethodInfo> Methods(Type type, string name)
    {
        // Goes class by class because GetMethods on a derived type omits private methods of its
        // bases. The most derived come first, so an override or a hiding method wins in
        // FirstOrDefault.
        for (Type? t = type; t != null && t != typeof(SceneBehaviour); t = t.BaseType)
            foreach (var method in t.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.Name == name && !method.ContainsGenericParameters)
                    yield return method;
    }
}
