using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Zarn;

/// <summary>Finds and copies the marked values of planes and weapons, whatever their class.</summary>
static class PropertySet
{
    [KeptState("A cache of what reflection or the compiler found.")]
    static readonly ConcurrentDictionary<Type, Member[]> members = new();

    /// <summary>Sets all values from a flat JSON object. Missing and invalid ones become 0.</summary>
    /// <returns>The object, for values that are read in another way.</returns>
    public static Dictionary<string, object?> Read(object set, string json)
    {
        var values = Json.Parse(json) as Dictionary<string, object?> ?? [];
        foreach (var (property, _) in MembersOf(set))
            property.SetValue(set, property.PropertyType == typeof(float)
                ? DataUtil.TryGetFloat(values, property.Name)
                : ToIntegral(DataUtil.TryGetInt(values, property.Name), property.PropertyType));

        return values;
    }

    /// <summary>Adds all changed values that pilots and skills can influence to a table.</summary>
    public static void CollectDiff<T>(T from, T to, Dictionary<int, object?> attrDic, int attrKeySeg) where T : notnull
    {
        foreach (var (property, number) in MembersOf(from))
            if (number is { } known && property.GetValue(to) is float value && EfxAttrUtils.HasDiff((float)property.GetValue(from)!, value))
                attrDic[EfxAttrUtils.MakeAttrKey(attrKeySeg, known)] = value;
    }

    /// <summary>Applies the values for a segment. Unknown numbers and values of other types are ignored.</summary>
    public static void MergeDiff(object set, Dictionary<int, object?> attrDic, int attrKeySeg)
    {
        foreach (var (property, number) in MembersOf(set))
            if (number is { } known && attrDic.TryGetValue(EfxAttrUtils.MakeAttrKey(attrKeySeg, known), out var value) && value is float)
                property.SetValue(set, value);
    }

    /// <summary>Copies all values except ids and amounts.</summary>
    public static void CopyDynamic<T>(T from, T to) where T : notnull => Copier<T>.Copy(from, to);

    /// <summary>Compiles the copy functions in advance, so that a pilot's first skill doesn't stall a frame.</summary>
    public static void Prepare()
    {
        CopyDynamic(new PlaneProperty(), new());
        CopyDynamic(new MissileProperty(), new());
        CopyDynamic(new CannonProperty(), new());
        CopyDynamic(new DecoyProperty(), new());
    }

    static Member[] MembersOf(object set) => members.GetOrAdd(set.GetType(), type =>
        [.. type.GetProperties().Select(property => new Member(property, property.GetCustomAttribute<EfxAttrAttribute>()?.Number))]);

    static object ToIntegral(int value, Type type) => type.IsEnum ? Enum.ToObject(type, value) : value;

    /// <summary>Copies all values by compiled code. Skills do that whenever they start or end, and reflection would box each value.</summary>
    static class Copier<T>
    {
        public static readonly Action<T, T> Copy = Compile();

        static Action<T, T> Compile()
        {
            var (from, to) = (Expression.Parameter(typeof(T)), Expression.Parameter(typeof(T)));
            var assignments = typeof(T).GetProperties().Where(property => property.Name is not ("Id" or "CoatId" or "Count"))
                .Select(property => Expression.Assign(Expression.Property(to, property), Expression.Property(from, property)));
            return Expression.Lambda<Action<T, T>>(Expression.Block(assignments), from, to).Compile();
        }
    }

    /// <param name="Number">Null for values that never change during a battle.</param>
    readonly record struct Member(PropertyInfo Property, int? Number);
}
