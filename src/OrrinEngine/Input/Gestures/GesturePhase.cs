namespace OrrinEngine;

/// <summary>The phase of a continuous gesture.</summary>
public enum GesturePhase
{
    None,
    Started,
    Updated,
    Ended,
}
