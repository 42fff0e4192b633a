namespace RoomProtocol;

/// <summary>The first byte of a message. docs/rooms.md has the layouts.</summary>
public enum MessageKind : byte
{
    /// <summary>A client's request; its code is an <see cref="RoomProtocol.Operation"/>.</summary>
    Operation,

    /// <summary>The reply to an operation; its number is a <see cref="RoomError"/> or 0.</summary>
    Answer,

    /// <summary>A change in the room; its code is a <see cref="RoomProtocol.Notice"/>, its number the member concerned.</summary>
    Notice,

    /// <summary>A game event. Its number is the <see cref="EventReceivers"/> on the way to the server and the sender on the way back.</summary>
    Event,

    /// <summary>The states of the sender's views; unreliable.</summary>
    State,

    /// <summary>A request for the room's time, or the reply; unreliable.</summary>
    Clock,

    /// <summary>A part of a message that does not fit into a datagram. The rest of it is the message's own bytes.</summary>
    Part,

    LastPart,
}
