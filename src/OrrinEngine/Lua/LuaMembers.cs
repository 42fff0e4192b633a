/*
 * Turns a C# type and a member name into the number of a stub that Lua can call. Reader, Writer,
 * Constructor and Operator first look in their dictionaries; on a miss they search by reflection,
 * leave the stub to LuaCompiler and store its number. Hide and LuaAccess decide what scripts may
 * see, and those checks run when a member is resolved, not when a stored stub is called. Prepare
 * runs the same paths ahead of use for a known set of names.
 */
using System.Collections;
using System.Reflection;

namespace OrrinEngine;

/// <summary>Resolves members of C# types by reflection and compiles their stubs on first use.</summary>
[KeptState("A cache of what reflection or the compiler found.")]
static class LuaMembers
{
    static readonly Dictionary<(Type, string, bool), LuaMember> readers = [];
    static readonly Dictionary<(Type, string, bool), int> writers = [];
    static readonly Dictionary<Type, int?> constructors = [];
    static readonly Dictionary<(Type, string), int?> operators = [];
    /// <summary>
    /// Entries are a full type name and a member, with or without parameter types, as Hide writes
    /// them and IsHidden looks them up.
    /// </summary>
    static readonly HashSet<string> hidden = [];

    public static readonly int ToText = LuaStubs.Add(static L =>
    {
        LuaWrite.String(L, LuaRead.Any(L, 1)?.ToString());
        return 1;
    });

    /// <summary>
    /// One stub serves all collections, since it goes through ICollection rather than the concrete
    /// type.
    /// </summary>
    public static readonly int Count = LuaStubs.Add(static L =>
    {
        LuaWrite<int>.Write(L, LuaRead.Object<ICollection>(L, 1)!.Count);
        return 1;
    });

    /// <summary>
    /// Without parameters the entry covers all overloads of the name, not just the one that takes
    /// none. It must be added before the member is first resolved, because a stored stub is
    /// returned without asking again.
    /// </summary>
    public static void Hide(string type, string member, IReadOnlyCollection<string> parameters) =>
        hidden.Add(parameters.Count == 0 ? $"{type}.{member}" : $"{type}.{member}({string.Join(",", parameters)})");

    public static bool HasStatic(Type type, string name) => type.GetMember(name, Where(isStatic: true)).Any(member => !IsHidden(member));

    public static LuaMember Reader(Type type, string name, bool isStatic)
    {
        // Only successes are stored; a closed type or a missing member throws anew each time.
        if (readers.TryGetValue((type, name, isStatic), out var known)) return known;
        Demand(type);
        var where = Where(isStatic);
        LuaMember member;
        // Properties come before fields and methods. One whose getter isn't public falls through
        // to the other two searches, and ends in the exception of FindMethods if they find
        // nothing.
        if (FindProperty(type, name, where) is { CanRead: true } property && property.GetMethod!.IsPublic && !IsHidden(property.GetMethod))
            member = new LuaMember(LuaStubs.Add(LuaCompiler.Group([property.GetMethod], type, 1)), IsMethod: false);
        else if (FindField(type, name, where) is { } field)
            member = new LuaMember(LuaStubs.Add(LuaCompiler.ReadField(field, type)), IsMethod: false);
        else
            member = new LuaMember(LuaStubs.Add(LuaCompiler.Group(FindMethods(type, name, isStatic), type, 1)), IsMethod: true);

        return readers[(type, name, isStatic)] = member;
    }

    /// <summary>Compiles the constructor, the indexer, the readers of those members that have one of the names, and the writers of the assigned ones.</summary>
    public static void Prepare(Type type, IReadOnlySet<string> names, IReadOnlySet<string> assigned)
    {
        Constructor(type);
        foreach (var isStatic in (ReadOnlySpan<bool>)[false, true])
            foreach (var member in type.GetMembers(Where(isStatic)))
            {
                // Reader throws for what it can't resolve, so the member is tested first.
                // Overloads share a name and therefore a stub: the first one compiles the group,
                // the others find it stored.
                if ((names.Contains(member.Name) || member.Name is "get_Item" or "set_Item") && IsReadable(member) && !IsHidden(member))
                    Reader(type, member.Name, isStatic);
                if (assigned.Contains(member.Name) && IsWritable(member))
                    Writer(type, member.Name, isStatic);
            }

        static bool IsReadable(MemberInfo member) => member is MethodInfo method && LuaCompiler.IsCallable(method) || member is FieldInfo { IsLiteral: false }
            || (member is PropertyInfo { GetMethod.IsPublic: true } property && property.GetIndexParameters().Length == 0);
    }

    /// <summary>
    /// Keeps Prepare from asking Writer for a member that it would refuse with an exception.
    /// </summary>
    static bool IsWritable(MemberInfo member) => member switch
    {
        PropertyInfo { SetMethod.IsPublic: true } property => property.GetIndexParameters().Length == 0 && !IsHidden(property) && !IsHidden(property.SetMethod),
        FieldInfo { IsInitOnly: false, IsLiteral: false } field => !IsHidden(field) && !LuaAccess.IsReadOnly(field),
        _ => false,
    };

    public static int Writer(Type type, string name, bool isStatic)
    {
        if (writers.TryGetValue((type, name, isStatic), out var known)) return known;
        Demand(type);
        var where = Where(isStatic);
        LuaStub stub;
        if (FindProperty(type, name, where) is { CanWrite: true } property && property.SetMethod!.IsPublic && !IsHidden(property.SetMethod))
            stub = LuaCompiler.Write(property, property.PropertyType, isStatic, type);
        else if (FindField(type, name, where) is { IsInitOnly: false, IsLiteral: false } field && !LuaAccess.IsReadOnly(field))
            stub = LuaCompiler.Write(field, field.FieldType, isStatic, type);
        else
            throw new MissingMemberException($"{type.Name} has no member \"{name}\" to write to.");

        return writers[(type, name, isStatic)] = LuaStubs.Add(stub);
    }

    /// <summary>
    /// Arrays get a stub of their own. Other types use the getter, which Reader finds as a method;
    /// the copy with IsMethod off says that the stub yields the value itself, while the stored
    /// entry stays a method.
    /// </summary>
    public static LuaMember ItemReader(Type type) => type.IsArray
        ? new LuaMember(LuaStubs.Add(LuaCompiler.ReadElement(type)), IsMethod: false)
        : Reader(type, ItemMethod(type, "get_"), isStatic: false) with { IsMethod = false };

    /// <summary>
    /// The setter is looked up with Reader, not Writer, because it is called as a method that takes
    /// the index and the value.
    /// </summary>
    public static int ItemWriter(Type type) => type.IsArray
        ? LuaStubs.Add(LuaCompiler.WriteElement(type))
        : Reader(type, ItemMethod(type, "set_"), isStatic: false).Stub;

    /// <summary>The stub behind <c>Class(...)</c>, whose first argument is the class table. Null for types that scripts can't construct.</summary>
    public static int? Constructor(Type type)
    {
        // A stored null is an answer too, so types without a constructor are searched only once.
        if (constructors.TryGetValue(type, out var known)) return known;
        if (LuaAccess.IsHidden(type)) return constructors[type] = null;
        LuaStub? stub = null;
        // Structs come before the search for constructors because they can be made without
        // declaring one. An enum has no constructors and ends up null. In the last case the
        // arguments start at index 2, behind the class table.
        if (type.IsGenericTypeDefinition) stub = LuaGenerics.MakeClass;
        else if (type.IsValueType && !type.IsEnum && !type.IsPrimitive) stub = LuaCompiler.MakeStruct(type);
        else if (!type.IsAbstract && ConstructorsOf(type) is { Length: > 0 } all && LuaAccess.IsOpen(type)) stub = LuaCompiler.Group(all, type, 2);
        return constructors[type] = stub == null ? null : LuaStubs.Add(stub);
    }

    /// <summary>The stub behind an operator, by the name of its method; null if the type doesn't have it.</summary>
    public static int? Operator(Type type, string method)
    {
        // The method is the compiler's name for the operator, such as op_Addition. Both operands
        // are ordinary arguments, hence the start at index 1.
        if (operators.TryGetValue((type, method), out var known)) return known;
        var overloads = type.GetMember(method, MemberTypes.Method, Where(isStatic: true)).Cast<MethodBase>().ToArray();
        return operators[(type, method)] = overloads.Length == 0 ? null : LuaStubs.Add(LuaCompiler.Group(overloads, type, 1));
    }

    public static ConstructorInfo[] ConstructorsOf(Type type) => Array.FindAll(type.GetConstructors(), constructor => !IsHidden(constructor));

    /// <summary>
    /// FlattenHierarchy adds the public static members of base classes, which reflection otherwise
    /// leaves out.
    /// </summary>
    static BindingFlags Where(bool isStatic) => BindingFlags.Public | BindingFlags.FlattenHierarchy | (isStatic ? BindingFlags.Static : BindingFlags.Instance);

    /// <summary>The most derived property of that name, since a derived class may hide its base's.</summary>
    static PropertyInfo? FindProperty(Type type, string name, BindingFlags where)
    {
        // Goes up one class at a time, since GetProperty can throw for an ambiguous match when a
        // derived class redeclares a property with another type. If the property found is hidden
        // the search ends there, so the base's version doesn't show through.
        for (Type? t = type; t != null; t = t.BaseType)
            if (t.GetProperties(where | BindingFlags.DeclaredOnly).FirstOrDefault(p => p.Name == name && p.GetIndexParameters().Length == 0) is { } found)
                return IsHidden(found) ? null : found;

        return null;
    }

    static FieldInfo? FindField(Type type, string name, BindingFlags where) => type.GetField(name, where) is { } found && !IsHidden(found) ? found : null;

    static MethodBase[] FindMethods(Type type, string name, bool isStatic)
    {
        var methods = type.GetMember(name, MemberTypes.Method, Where(isStatic)).Cast<MethodBase>();
        // Extension methods join the type's own methods in one group, so overload resolution
        // chooses among them all.
        if (!isStatic) methods = methods.Concat(LuaExtensions.Find(type, name));
        return methods.Where(method => !IsHidden(method)).ToArray() is { Length: > 0 } found ? found : throw new MissingMemberException($"{type.Name} has no member \"{name}\".");
    }

    static bool IsHidden(MemberInfo member)
    {
        if (LuaAccess.IsHidden(member)) return true;
        // Cutting off the four characters of get_ or set_ turns get_Range into Range, so one entry
        // hides a property together with its accessors.
        var isAccessor = member is MethodBase { IsSpecialName: true } && (member.Name.StartsWith("get_") || member.Name.StartsWith("set_"));
        // The declaring type counts, so an inherited member is hidden by an entry for the base
        // class, not for the derived one.
        var name = $"{member.DeclaringType?.FullName}.{(isAccessor ? member.Name[4..] : member.Name)}";
        return hidden.Contains(name) || member is MethodBase method &&
            hidden.Contains($"{name}({string.Join(",", method.GetParameters().Select(p => p.ParameterType.FullName))})");
    }

    /// <summary>
    /// The indexer's name comes from the type's default member, as it need not be Item: for string
    /// this gives get_Chars.
    /// </summary>
    static string ItemMethod(Type type, string prefix) =>
        type.GetDefaultMembers().OfType<PropertyInfo>().FirstOrDefault() is { } item ? prefix + item.Name : throw new MissingMemberException($"{type.Name} has no items.");

    /// <summary>
    /// Runs before anything is compiled for the type, and throws so that the script gets a reason
    /// instead of a missing member.
    /// </summary>
    static void Demand(Type type)
    {
        if (!LuaAccess.IsOpen(type)) throw new UnauthorizedAccessException($"{type.Name} is closed to scripts.");
    }
}
