/*
 * Describes the marked members of a class so that their values can be read, set and copied by name
 * or in bulk. Of and the public Find share one cached array per type, which the private Find fills
 * by reflection. Fields are accessed through reflection, properties through the delegates of
 * StoredProperty.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace OrrinEngine;

/// <summary>A field or property marked <see cref="StoredAttribute"/>, which templates set and copies take over.</summary>
public sealed class StoredMember
{
    [KeptState("A cache of what reflection or the compiler found.")]
    static readonly ConcurrentDictionary<Type, StoredMember[]> known = new();

    /// <summary>
    /// Either this or property is set, never both; the accessors choose by testing property for
    /// null.
    /// </summary>
    readonly FieldInfo? field;
    /// <summary>
    /// Lazy, so that listing a class's members doesn't create delegates for properties nobody
    /// touches.
    /// </summary>
    readonly Lazy<StoredProperty>? property;

    StoredMember(MemberInfo member)
    {
        Name = member.Name;
        ShortName = member.GetCustomAttribute<StoredAttribute>()!.ShortName;
        if (member is PropertyInfo info)
        {
            // A private setter is enough. The exception leaves GetOrAdd without an entry, so each
            // later request for the type throws again.
            if (info.SetMethod == null) throw new InvalidOperationException($"{member.DeclaringType}.{Name} is stored but can't be set.");
            Type = info.PropertyType;
            property = new Lazy<StoredProperty>(() => StoredProperty.Of(info));
        }
        else
        {
            field = (FieldInfo)member;
            Type = field.FieldType;
        }
    }

    public string Name { get; }

    public string? ShortName { get; }

    public Type Type { get; }

    public object? Get(object owner) => property != null ? property.Value.Get(owner) : field!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (property != null)
            property.Value.Set(owner, value);
        else
            field!.SetValue(owner, value);
    }

    /// <param name="copyValue">Copies a value that the two objects can't share.</param>
    internal void Copy(object from, object to, Func<object?, object?> copyValue)
    {
        // A plain property value bypasses copyValue, while a field's value goes through it
        // whatever its type, so copyValue must accept boxed numbers, strings and null.
        if (property != null)
            property.Value.Copy(from, to, copyValue);
        else
            field!.SetValue(to, copyValue(field.GetValue(from)));
    }

    /// <summary>All stored members of a class, those of its base classes first.</summary>
    public static IReadOnlyList<StoredMember> Of(Type type) => known.GetOrAdd(type, Find);

    /// <summary>Finds a member by its name in a file; case does not matter.</summary>
    public static StoredMember? Find(Type type, string name)
    {
        var members = known.GetOrAdd(type, Find);
        // Goes backwards because base members come first: if a derived class reuses a name, its
        // own member wins. A null short name matches nothing.
        for (var i = members.Length - 1; i >= 0; i--)
            if (members[i].Name.Equals(name, StringComparison.OrdinalIgnoreCase) || name.Equals(members[i].ShortName, StringComparison.OrdinalIgnoreCase))
                return members[i];

        return null;
    }

    static StoredMember[] Find(Type type)
    {
        // Reflection on a derived class leaves out the private fields of its bases, so each level
        // is asked for its own members. This is how the private "enabled" of SceneBehaviour is
        // found for its subclasses.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var levels = new Stack<Type>();
        // The stack reverses the walk: object is pushed last and therefore read first.
        for (Type? t = type; t != null; t = t.BaseType) levels.Push(t);
        return levels
            .SelectMany(level => level.GetMembers(own))
            .Where(member => member.IsDefined(typeof(StoredAttribute), inherit: false))
            .Select(member => new StoredMember(member))
            .ToArray();
    }
}
