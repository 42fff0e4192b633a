namespace OrrinEngine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,

    /// <summary>The system interrupted the touch. It should have no effect.</summary>
    Cancelled,
}
