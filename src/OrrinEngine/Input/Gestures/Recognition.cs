namespace OrrinEngine;

/// <summary>What a recogniser makes of the fingers in a frame.</summary>
public enum Recognition
{
    InProgress,

    /// <summary>The fingers make another gesture. The next attempt waits until all fingers are lifted.</summary>
    Failed,

    /// <summary>It is complete. The next one may begin in the next frame.</summary>
    Recognized,
}
