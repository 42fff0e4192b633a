namespace RoomProtocol;

/// <summary>Who gets an event in a room without a plugin. A plugin decides that itself.</summary>
public enum EventReceivers : short
{
    Others,
    All,
    MasterClient,
}
