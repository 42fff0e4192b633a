namespace OrrinEngine;

/// <summary>Where a gesture that goes on for a while stands.</summary>
public enum GesturePhase
{
    None,
    Started,
    Updated,
    Ended,
}
