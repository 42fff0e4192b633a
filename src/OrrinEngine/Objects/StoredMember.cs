using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace OrrinEngine;

/// <summary>One <see cref="StoredAttribute"/> field or property: what templates set and copies take over.</summary>
public sealed class StoredMember
{
    static readonly ConcurrentDictionary<Type, StoredMember[]> known = new();

    readonly Func<object, object?> get;
    readonly Action<object, object?> set;

    StoredMember(MemberInfo member)
    {
        Name = member.Name;
        Type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
        var owner = Expression.Parameter(typeof(object));
        var value = Expression.Parameter(typeof(object));
        var place = Expression.MakeMemberAccess(Expression.Convert(owner, member.DeclaringType!), member);
        get = Expression.Lambda<Func<object, object?>>(Expression.Convert(place, typeof(object)), owner).Compile();
        set = Expression.Lambda<Action<object, object?>>(Expression.Assign(place, Expression.Convert(value, Type)), owner, value).Compile();
    }

    public string Name { get; }

    public Type Type { get; }

    public object? Get(object owner) => get(owner);

    public void Set(object owner, object? value) => set(owner, value);

    /// <summary>All stored members of a class, those of its base classes first.</summary>
    public static IReadOnlyList<StoredMember> Of(Type type) => known.GetOrAdd(type, Find);

    static StoredMember[] Find(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var levels = new Stack<Type>();
        for (Type? t = type; t != null; t = t.BaseType) levels.Push(t);
        return levels
            .SelectMany(level => level.GetMembers(own))
            .Where(member => member.IsDefined(typeof(StoredAttribute), inherit: false))
            .Select(member => new StoredMember(member))
            .ToArray();
    }
}
