using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace OrrinEngine;

/// <summary>Makes objects of a class known only at run time, as fast as a written constructor call.</summary>
static class ObjectFactory
{
    static readonly ConcurrentDictionary<Type, Func<object>> makers = new();

    public static object Create(Type type) => makers.GetOrAdd(type, Compile)();

    static Func<object> Compile(Type type) =>
        Expression.Lambda<Func<object>>(Expression.Convert(Expression.New(type), typeof(object))).Compile();
}
