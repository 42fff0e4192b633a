namespace OrrinEngine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,

    /// <summary>The system took the finger away; nothing should come of it.</summary>
    Cancelled,
}
