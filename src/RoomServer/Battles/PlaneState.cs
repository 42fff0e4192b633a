using System.Buffers.Binary;

namespace RoomServer;

/// <summary>What the server understands of the states that clients stream of planes: a byte with the number of deaths comes first, then the position.</summary>
static class PlaneState
{
    const int PositionOffset = 1;

    /// <returns>Null if there is none. Clients may send anything.</returns>
    public static Vector3? FindPosition(ReadOnlySpan<byte> values)
    {
        if (values.Length < PositionOffset + 3 * sizeof(float)) return null;
        var position = new Vector3(Number(values, 0), Number(values, 1), Number(values, 2));
        return float.IsFinite(position.LengthSquared()) ? position : null;
    }

    static float Number(ReadOnlySpan<byte> values, int index) => BinaryPrimitives.ReadSingleLittleEndian(values[(PositionOffset + index * sizeof(float))..]);
}
