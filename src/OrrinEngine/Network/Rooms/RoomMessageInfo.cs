namespace OrrinEngine;

/// <summary>Sender, time and delay of a received state.</summary>
/// <param name="Sender">The sender's actor number.</param>
/// <param name="Timestamp">When it was sent, in seconds of <see cref="RoomClient.RoomTime"/>.</param>
/// <param name="Ping">The sender's round trip in milliseconds.</param>
public readonly record struct RoomMessageInfo(int Sender, double Timestamp, int Ping);
