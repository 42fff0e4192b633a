using System.Buffers.Binary;

namespace OrrinEngine;

/// <summary>
/// Checks the texts in the second header of a Vorbis stream (who made it, title and so on). The native decoder reserves memory for as many
/// as the header announces, and crashes when that fails.
/// </summary>
static class VorbisComments
{
    const int FirstText = 7; // behind the header's name

    /// <param name="packets">The stream from its second page on, which begins with this header.</param>
    /// <exception cref="InvalidDataException">A length or the number of texts is wrong.</exception>
    public static void Verify(ReadOnlySpan<byte> packets)
    {
        if (!packets.StartsWith("\u0003vorbis"u8)) throw Damaged();
        var rest = SkipText(packets[FirstText..]);
        var count = ReadNumber(rest);
        rest = rest[sizeof(uint)..];
        for (var i = 0u; i < count; i++) rest = SkipText(rest);
        if (!rest.StartsWith("\u0001\u0005vorbis"u8)) throw Damaged(); // an end mark, and the next header
    }

    static ReadOnlySpan<byte> SkipText(ReadOnlySpan<byte> rest)
    {
        var length = ReadNumber(rest);
        rest = rest[sizeof(uint)..];
        return length <= rest.Length ? rest[(int)length..] : throw Damaged();
    }

    static uint ReadNumber(ReadOnlySpan<byte> rest) => BinaryPrimitives.TryReadUInt32LittleEndian(rest, out var number) ? number : throw Damaged();

    static InvalidDataException Damaged() => new("The sound is damaged: its comment header is broken.");
}
