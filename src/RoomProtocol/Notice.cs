namespace RoomProtocol;

/// <summary>What the server tells the members of a room about it.</summary>
public enum Notice : byte
{
    Joined,
    Left,
    MasterChanged,
    RoomProperties,
    PlayerProperties,
}
