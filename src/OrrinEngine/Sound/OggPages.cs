using System.Buffers.Binary;

namespace OrrinEngine;

/// <summary>Checks the container of an Ogg file (RFC 3533). The native decoder ignores the checksums and can crash on damaged data.</summary>
static class OggPages
{
    // Offsets in a page header. The header is followed by one length byte for each segment, and then by the segments.
    const int Flags = 5;
    const int Sequence = 18;
    const int Checksum = 22;
    const int SegmentCount = 26;
    const int HeaderSize = 27;

    const byte EndOfStream = 4;
    const uint Polynomial = 0x04C11DB7;

    static readonly uint[] crcTable = [.. Enumerable.Range(0, 256).Select(CrcOfByte)];

    /// <exception cref="InvalidDataException">A page is damaged or missing.</exception>
    public static void Verify(ReadOnlySpan<byte> file)
    {
        for (var (number, isLast) = (0, false); !isLast; number++)
        {
            var page = FirstPage(file);
            if (ChecksumOf(page) != BinaryPrimitives.ReadUInt32LittleEndian(page[Checksum..]) || number != BinaryPrimitives.ReadInt32LittleEndian(page[Sequence..]))
                throw new InvalidDataException($"The sound is damaged: page {number} is missing or fails its checksum.");

            isLast = (page[Flags] & EndOfStream) != 0;
            file = file[page.Length..];
        }

        if (!file.IsEmpty) throw new InvalidDataException("The sound is damaged: there is data after its last page.");
    }

    /// <summary>The content of an Ogg file's pages, without their headers. The file must be valid.</summary>
    /// <param name="skip">Pages to leave out at the beginning.</param>
    public static ReadOnlySpan<byte> ReadContent(ReadOnlySpan<byte> file, int skip)
    {
        var content = new byte[file.Length];
        var length = 0;
        for (var number = 0; !file.IsEmpty; number++)
        {
            var page = FirstPage(file);
            file = file[page.Length..];
            if (number < skip) continue;
            var carried = page[(HeaderSize + page[SegmentCount])..];
            carried.CopyTo(content.AsSpan(length));
            length += carried.Length;
        }

        return content.AsSpan(0, length);
    }

    static ReadOnlySpan<byte> FirstPage(ReadOnlySpan<byte> file)
    {
        var size = HeaderSize;
        if (size <= file.Length) size += file[SegmentCount];
        if (size <= file.Length)
            foreach (var segment in file[HeaderSize..size])
                size += segment;

        return size <= file.Length ? file[..size] : throw new InvalidDataException("The sound is damaged: it is cut short.");
    }

    internal static uint ChecksumOf(ReadOnlySpan<byte> page) => Crc(Crc(Crc(0, page[..Checksum]), [0, 0, 0, 0]), page[SegmentCount..]);

    static uint Crc(uint crc, ReadOnlySpan<byte> bytes)
    {
        foreach (var next in bytes) crc = crc << 8 ^ crcTable[crc >> 24 ^ next];
        return crc;
    }

    static uint CrcOfByte(int value)
    {
        var crc = (uint)value << 24;
        for (var bit = 0; bit < 8; bit++) crc = crc << 1 ^ (crc >> 31) * Polynomial;
        return crc;
    }
}
