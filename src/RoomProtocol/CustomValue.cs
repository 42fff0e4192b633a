namespace RoomProtocol;

/// <summary>A value of one of the game's own types as it travels: its type code and its bytes.</summary>
public sealed record CustomValue(byte Code, byte[] Payload);
