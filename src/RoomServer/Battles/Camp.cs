namespace RoomServer;

/// <summary>A side. Units of camp Null are everybody's enemies.</summary>
enum Camp : byte
{
    Null,
    Red,
    Blue,
}
