/*
 * Lets code that knows a collection only as a Type build and copy it. Of looks up a description,
 * and Find chooses one of three nested generic classes on the first request. Reflection is needed
 * just for that choice; afterwards Make and Copy work with the real item types through casts.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>Makes and copies arrays, lists, sets and dictionaries whose type is known only at run time.</summary>
abstract class StoredCollection(Type item, Type? key = null)
{
    /// <summary>
    /// Null results are stored as well, so an unsupported type is examined once and not at each
    /// request.
    /// </summary>
    [KeptState("A cache of what reflection or the compiler found.")]
    static readonly ConcurrentDictionary<Type, StoredCollection?> known = new();

    /// <summary>
    /// For a dictionary this is the type of the values.
    /// </summary>
    public Type Item { get; } = item;

    /// <summary>The type of a dictionary's keys.</summary>
    public Type? Key { get; } = key;

    /// <summary>Creates the collection. Keys are used for dictionaries only.</summary>
    public abstract object Make(IReadOnlyList<(object? Key, object? Value)> items);

    /// <summary>
    /// Returns a new collection. Items go through copyItem unless their type is plain, in which
    /// case they are taken over as they are.
    /// </summary>
    public abstract object Copy(object original, Func<object?, object?> copyItem);

    /// <summary>The description of a collection type; null if the type can't be created from a file.</summary>
    public static StoredCollection? Of(Type type) => known.GetOrAdd(type, Find);

    static StoredCollection? Find(Type type)
    {
        // Arrays come first because they have no parameterless constructor and would fail the next
        // test. That test also turns away interfaces, so IList<int> gives null.
        if (type.IsArray) return Create(typeof(OfArray<>), type.GetElementType()!);
        if (type.IsAbstract || type.GetConstructor(Type.EmptyTypes) == null) return null;
        // Dictionaries must be tried before lists, as they are also collections of key-value
        // pairs. Dictionary<string, int> gives Key string and Item int.
        if (Arguments(type, typeof(IDictionary<,>)) is [var key, var value]) return Create(typeof(OfMap<,,>), type, key, value);
        return Arguments(type, typeof(ICollection<>)) is [var item] ? Create(typeof(OfList<,>), type, item) : null;
    }

    /// <summary>
    /// Searches the implemented interfaces, so a class derived from List&lt;int&gt; is recognized
    /// too.
    /// </summary>
    static Type[]? Arguments(Type type, Type contract) =>
        type.GetInterfaces().FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == contract)?.GetGenericArguments();

    static StoredCollection Create(Type kind, params Type[] arguments) =>
        (StoredCollection)Activator.CreateInstance(kind.MakeGenericType(arguments))!;

    /// <summary>True for types that are copied completely by an assignment.</summary>
    public static bool IsPlain<T>() => typeof(T) == typeof(string) || !RuntimeHelpers.IsReferenceOrContainsReferences<T>();

    sealed class OfArray<T>() : StoredCollection(typeof(T))
    {
        public override object Make(IReadOnlyList<(object? Key, object? Value)> items) => items.Select(item => (T)item.Value!).ToArray();

        /// <summary>
        /// A clone suffices for plain items; others are converted one by one, in order.
        /// </summary>
        public override object Copy(object original, Func<object?, object?> copyItem) =>
            IsPlain<T>() ? ((T[])original).Clone() : Array.ConvertAll((T[])original, item => (T)copyItem(item)!);
    }

    sealed class OfList<TList, T>() : StoredCollection(typeof(T)) where TList : ICollection<T>, new()
    {
        public override object Make(IReadOnlyList<(object? Key, object? Value)> items)
        {
            var list = new TList();
            // What happens to duplicates is up to TList: a List keeps them, a HashSet drops them.
            foreach (var (_, value) in items) list.Add((T)value!);
            return list;
        }

        public override object Copy(object original, Func<object?, object?> copyItem)
        {
            var list = new TList();
            foreach (var item in (TList)original) list.Add(IsPlain<T>() ? item : (T)copyItem(item)!);
            return list;
        }
    }

    sealed class OfMap<TMap, TKey, T>() : StoredCollection(typeof(T), typeof(TKey)) where TMap : IDictionary<TKey, T>, new()
    {
        public override object Make(IReadOnlyList<(object? Key, object? Value)> items)
        {
            var map = new TMap();
            // With a Dictionary, a repeated or null key throws here.
            foreach (var (key, value) in items) map.Add((TKey)key!, (T)value!);
            return map;
        }

        public override object Copy(object original, Func<object?, object?> copyItem)
        {
            var map = new TMap();
            // Keys and values are judged separately: with string keys and object values, copyItem
            // sees the values only.
            foreach (var (key, value) in (TMap)original)
                map.Add(IsPlain<TKey>() ? key : (TKey)copyItem(key)!, IsPlain<T>() ? value : (T)copyItem(value)!);

            return map;
        }
    }
}
