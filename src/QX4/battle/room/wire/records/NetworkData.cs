using System.Reflection;

namespace Zarn.Nexo;

/// <summary>Base of records that send only the properties with a value. A flag has one bit for each property.</summary>
public abstract class NetworkData
{
    public const int LengthOfShortFlag = 2;
    public const int LengthOfIntFlag = 4;

    static readonly Dictionary<Type, int> sizes = new()
    {
        [typeof(Vector3)] = 12,
        [typeof(float)] = 4,
        [typeof(int)] = 4,
        [typeof(short)] = 2,
        [typeof(byte)] = 1,
        [typeof(byte[])] = 4,
    };

    private protected uint Bits { get; set; }

    /// <summary>The length of the flags in bytes.</summary>
    private protected abstract int FlagLength { get; }

    /// <summary>The writable public properties with an <see cref="NDataOrderAttribute"/>, in its order.</summary>
    [PublicApi]
    public static List<PropertyInfo> GetPropertyInfos(Type type) =>
    [
        .. type.GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(property => property.CanWrite && property.IsDefined(typeof(NDataOrderAttribute)))
            .OrderBy(property => property.GetCustomAttribute<NDataOrderAttribute>()!.Order),
    ];

    /// <exception cref="NotSupportedException">Records cannot hold the property's type.</exception>
    public static int GetPropertySize(PropertyInfo property) => property.PropertyType switch
    {
        var type when sizes.TryGetValue(type, out var size) => size,
        { IsEnum: true } => 1,
        { IsArray: true } => 0,
        var type => throw new NotSupportedException($"type:{type.Name} Not Support "),
    };

    /// <summary>The size in bytes of the flag and all properties with a value.</summary>
    public static int GetSize(NetworkData record, IEnumerable<PropertyInfo> properties) =>
        record.FlagLength + properties.Where((_, i) => record.HasData(i)).Sum(GetPropertySize);

    /// <summary>Marks a property as having a value.</summary>
    public static void SetCheck(NetworkData record, int order) => record.Bits |= record.Bit(order);

    /// <summary>The value of the i-th ordered property.</summary>
    [PublicApi]
    public abstract object? GetVal(int i);

    [PublicApi]
    public virtual bool HasData() => Bits != 0;

    [PublicApi]
    public virtual void ClearFlag() => Bits = 0;

    [PublicApi]
    public virtual void SetFullFlag() => Bits = uint.MaxValue >> (32 - FlagLength * 8);

    public virtual bool HasData(int i) => (Bits & Bit(i)) != 0;

    uint Bit(int i) => i >= 0 && i < FlagLength * 8 ? 1u << i : 0;
}
