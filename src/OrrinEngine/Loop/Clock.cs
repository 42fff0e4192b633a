namespace OrrinEngine;

public enum Clock
{
    /// <summary>Game time. In a pause it nearly stands still.</summary>
    Scaled,

    /// <summary>Time between frames without the time scale. A frame counts as at most a third of a second.</summary>
    Unscaled,

    Real,
}
