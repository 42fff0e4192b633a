namespace OrrinEngine;

/// <summary>How much the <see cref="RoomClient"/> logs. Dropped messages are logged at every level.</summary>
public enum RoomLogLevel
{
    Off,
    Informational,
}
