namespace OrrinEngine;

/// <summary>A recogniser's result for one frame.</summary>
public enum Recognition
{
    InProgress,

    /// <summary>The fingers make another gesture. The next attempt begins after all fingers were lifted.</summary>
    Failed,

    /// <summary>The gesture is complete. The next one can begin in the next frame.</summary>
    Recognized,
}
