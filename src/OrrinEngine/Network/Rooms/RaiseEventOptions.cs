using RoomProtocol;

namespace OrrinEngine;

/// <summary>Null stands for the default: the event goes to the other members.</summary>
public sealed record RaiseEventOptions(EventReceivers Receivers);
