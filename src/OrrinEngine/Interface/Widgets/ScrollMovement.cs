namespace OrrinEngine;

/// <summary>What a scroll view does at the ends of its content.</summary>
public enum ScrollMovement
{
    /// <summary>Lets the content go anywhere.</summary>
    Unrestricted,

    /// <summary>Lets it be pulled beyond its end and springs back.</summary>
    Elastic,

    Clamped,
}
