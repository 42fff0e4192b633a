/*
 * Fixes the flag of a record at two bytes and exposes the base class's Bits as a typed enum, for
 * plain and for dictionary records.
 */
namespace Zarn.Nexo;

/// <summary>A record with up to 16 properties.</summary>
[PublicApi]
public abstract class ShortNetworkData : NetworkData
{
    public ShortNDataObjectFlag Flag { get => (ShortNDataObjectFlag)Bits; set => Bits = (uint)value; }

    /// <summary>
    /// Two bytes allow indexes 0 to 15; SetFullFlag shifts by 32 - 16 = 16 and gets 0xFFFF.
    /// </summary>
    private protected override int FlagLength => LengthOfShortFlag;
}

/// <inheritdoc cref="ShortNetworkData"/>
public abstract class ShortNetworkData<TKey, TValue>(int capacity = 0) : NetworkData<TKey, TValue>(capacity) where TKey : notnull
{
    public ShortNDataObjectFlag Flag { get => (ShortNDataObjectFlag)Bits; set => Bits = (uint)value; }

    private protected override int FlagLength => LengthOfShortFlag;
}
