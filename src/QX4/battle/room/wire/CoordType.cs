/*
 * Writes a Coord to a stream as six big-endian floats and reads it back. CustomTypes registers
 * both methods as a pair, so their order and size must agree.
 */
using Zarn;
using Bytes = Zarn.Nexo.Protocol;

namespace Nexo;

/// <summary>The binary format of a <see cref="Coord"/>: position, then angles.</summary>
public static class CoordType
{
    /// <summary>
    /// Two vectors of three 4-byte floats: 2 * 3 * 4 = 24.
    /// </summary>
    const short Size = 24;

    public static short SerializeCoord(Stream stream, object value)
    {
        var coord = (Coord)value;
        stream.Write(Bytes.SerializeVector3(coord.Position));
        stream.Write(Bytes.SerializeVector3(coord.Angle));
        return Size;
    }

    /// <exception cref="InvalidDataException">The length is not 24.</exception>
    public static object DeserializeCoord(Stream stream, short length)
    {
        // Checked before reading, so a wrong length consumes nothing from the stream.
        if (length != Size) throw new InvalidDataException($"A Coord has {Size} bytes, not {length}.");
        var (bytes, offset) = (new byte[Size], 0);
        stream.ReadExactly(bytes);
        // Arguments are evaluated left to right, so the offset runs from 0 over 12 to 24 and the
        // position comes first.
        return new Coord(Bytes.DeserializeVector3(bytes, ref offset), Bytes.DeserializeVector3(bytes, ref offset));
    }
}
