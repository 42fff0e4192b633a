/*
 * Finds out by reflection, once per component class, which SceneBehaviour callbacks the class
 * overrides and its execution order. Of returns the cached set, and the constructor fills the
 * names first because the flags are looked up in them.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace OrrinEngine;

/// <summary>The execution order of a component class, and which callbacks it overrides.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
sealed class CallbackSet
{
    static readonly ConcurrentDictionary<Type, CallbackSet> known = new();

    readonly HashSet<string> overridden = [];

    CallbackSet(Type type)
    {
        Order = type.GetCustomAttribute<ExecutionOrderAttribute>(inherit: true)?.Order ?? StepOrder.Default;
        // Walks up to SceneBehaviour, so overrides inherited from classes in between count too.
        // The type must derive from SceneBehaviour, or the walk runs into null. Methods that
        // merely hide a callback with "new" have another base definition and don't count.
        for (var t = type; t != typeof(SceneBehaviour); t = t.BaseType!)
        {
            foreach (var method in t.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.IsVirtual && method.GetBaseDefinition().DeclaringType == typeof(SceneBehaviour))
                    overridden.Add(method.Name);
        }

        HasStart = Overrides(nameof(SceneBehaviour.OnStart));
        // One of the four is enough.
        HearsContacts = Overrides(nameof(SceneBehaviour.OnTriggerEnter)) || Overrides(nameof(SceneBehaviour.OnTriggerStay)) ||
            Overrides(nameof(SceneBehaviour.OnTriggerExit)) || Overrides(nameof(SceneBehaviour.OnContact));
        HasRectChanged = Overrides(nameof(SceneBehaviour.OnRectChanged));
        HasChildrenChanged = Overrides(nameof(SceneBehaviour.OnChildrenChanged));
    }

    public int Order { get; }

    public bool HasStart { get; }

    public bool HearsContacts { get; }

    public bool HasRectChanged { get; }

    public bool HasChildrenChanged { get; }

    public bool Overrides(string callback) => overridden.Contains(callback);

    /// <summary>
    /// Threads that race may build a set twice, but all get the one that was stored.
    /// </summary>
    public static CallbackSet Of(Type type) => known.GetOrAdd(type, t => new CallbackSet(t));
}
