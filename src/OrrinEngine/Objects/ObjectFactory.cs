using System.Collections.Concurrent;

namespace OrrinEngine;

/// <summary>Makes objects of a class known only at run time, nearly as fast as a written constructor call.</summary>
/// <remarks>Compiled expressions and the runtime's activator take ten times as long to make the first one of each class.</remarks>
[KeptState("A cache of what reflection or the compiler found.")]
static class ObjectFactory
{
    static readonly ConcurrentDictionary<Type, Func<object>> makers = new();

    public static object Create(Type type) => makers.GetOrAdd(type, FindMaker)();

    static Func<object> FindMaker(Type type) =>
        typeof(Maker<>).MakeGenericType(type).GetMethod(nameof(Maker<object>.New))!.CreateDelegate<Func<object>>();

    static class Maker<T> where T : new()
    {
        public static object New() => new T()!;
    }
}
