using System.Buffers;

namespace RoomProtocol;

/// <summary>A copy of a message that waits for another thread. Dispose it once.</summary>
public readonly struct PooledBytes : IDisposable
{
    readonly byte[]? array;
    readonly int length;

    public PooledBytes(ReadOnlySpan<byte> bytes)
    {
        array = ArrayPool<byte>.Shared.Rent(length = bytes.Length);
        bytes.CopyTo(array);
    }

    /// <param name="rented">An array from the shared pool, to which it is returned.</param>
    internal PooledBytes(byte[] rented, int length) => (array, this.length) = (rented, length);

    public ReadOnlySpan<byte> Span => array.AsSpan(0, length);

    public void Dispose()
    {
        if (array != null) ArrayPool<byte>.Shared.Return(array);
    }
}
