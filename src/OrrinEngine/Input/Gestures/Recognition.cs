namespace OrrinEngine;

/// <summary>What a recogniser makes of the fingers in a frame.</summary>
public enum Recognition
{
    InProgress,

    /// <summary>It is something else; the next try waits until all fingers were lifted.</summary>
    Failed,

    /// <summary>It is complete. The next one may begin in the next frame.</summary>
    Recognized,
}
