using RoomProtocol;

namespace OrrinEngine;

/// <summary>Who receives an event. Null stands for the default: all other members.</summary>
public sealed record RaiseEventOptions(EventReceivers Receivers);
