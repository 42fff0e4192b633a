/*
 * Fixes the flag of a record at one byte and exposes the base class's Bits as a typed enum, for
 * plain and for dictionary records.
 */
namespace Zarn.Nexo;

/// <summary>A record with up to 8 properties.</summary>
[PublicApi]
public abstract class ByteNetworkData : NetworkData
{
    public ByteNDataObjectFlag Flag { get => (ByteNDataObjectFlag)Bits; set => Bits = (uint)value; }

    /// <summary>
    /// One byte allows indexes 0 to 7; SetFullFlag shifts by 32 - 8 = 24 and gets 0xFF.
    /// </summary>
    private protected override int FlagLength => 1;
}

/// <inheritdoc cref="ByteNetworkData"/>
public abstract class ByteNetworkData<TKey, TValue>(int capacity = 0) : NetworkData<TKey, TValue>(capacity) where TKey : notnull
{
    public ByteNDataObjectFlag Flag { get => (ByteNDataObjectFlag)Bits; set => Bits = (uint)value; }

    private protected override int FlagLength => 1;
}
