using System.Buffers;

namespace RoomProtocol;

/// <summary>Puts the long messages of one connection together from the parts in which <see cref="Transport"/> sends them.</summary>
/// <remarks>
/// LiteNetLib could do this too, but it keeps the parts of any number of messages that never end. Here a sender can leave one unfinished.
/// </remarks>
public sealed class MessageParts
{
    const int MaxParts = 256; // more than any message has: all but the last are full

    readonly List<PooledBytes> parts = [];

    /// <summary>The length of the unfinished message.</summary>
    public int Length { get; private set; }

    /// <param name="received">A whole message, or a part of one. This object disposes the parts.</param>
    /// <returns>False when more parts are to come.</returns>
    /// <exception cref="InvalidDataException">The message is too long.</exception>
    public bool TryRead(PooledBytes received, out PooledBytes message)
    {
        message = received;
        if (received.Span is not [(byte)MessageKind.Part or (byte)MessageKind.LastPart, .. var content]) return true;
        if (parts.Count == MaxParts || Length + content.Length > Message.MaxLength) throw new InvalidDataException("a message that is too long");

        parts.Add(received);
        Length += content.Length;
        if (received.Span[0] == (byte)MessageKind.Part) return false;
        message = Join();
        return true;
    }

    PooledBytes Join()
    {
        var (whole, position) = (ArrayPool<byte>.Shared.Rent(Length), 0);
        foreach (var part in parts)
        {
            using (part) part.Span[1..].CopyTo(whole.AsSpan(position));
            position += part.Span.Length - 1;
        }

        parts.Clear();
        Length = 0;
        return new PooledBytes(whole, position);
    }
}
