/*
 * Fixes the flag of a record at four bytes and exposes the base class's Bits as a typed enum, for
 * plain and for dictionary records.
 */
namespace Zarn.Nexo;

/// <summary>A record with up to 32 properties.</summary>
[PublicApi]
public abstract class IntNetworkData : NetworkData
{
    public IntNDataObjectFlag Flag { get => (IntNDataObjectFlag)Bits; set => Bits = (uint)value; }

    /// <summary>
    /// Four bytes fill Bits completely: SetFullFlag shifts by 32 - 32 = 0 and keeps all 32 bits.
    /// </summary>
    private protected override int FlagLength => LengthOfIntFlag;
}

/// <inheritdoc cref="IntNetworkData"/>
public abstract class IntNetworkData<TKey, TValue>(int capacity = 0) : NetworkData<TKey, TValue>(capacity) where TKey : notnull
{
    public IntNDataObjectFlag Flag { get => (IntNDataObjectFlag)Bits; set => Bits = (uint)value; }

    private protected override int FlagLength => LengthOfIntFlag;
}
